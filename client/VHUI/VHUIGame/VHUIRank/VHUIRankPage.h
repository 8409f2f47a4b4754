#pragma once

#include <functional>

#include "client/VHUI/VHUICommon/VHUIButton.h"

// Turns the pages of a list: back, "2/5", on. Its layout is the style "pager".
class VHUIRankPage : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;

  void SetPage(int maxPage, std::function<void()> action) {
    SetPage(1, maxPage, std::move(action));
  }
  // Pages count from 1; what lies outside is put right. The action runs when the player turns one.
  void SetPage(int currPage, int maxPage, std::function<void()> action);
  int MaxPage() const { return _MaxPage; }
  int CurrPage() const { return _CurrPage; }

  void OnPrevPageClick() { Turn(-1); }
  void OnNextPageClick() { Turn(1); }

  engine::Ref<VHUIButton> _PrevButton, _NextButton;
  engine::Ref<engine::Text> _PageLabel;

 private:
  void Turn(int by);
  void SetPageLabel();

  std::function<void()> _PageChangeAction;
  int _MaxPage = 1, _CurrPage = 1;
};
