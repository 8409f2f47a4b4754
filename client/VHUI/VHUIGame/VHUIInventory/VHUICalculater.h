#pragma once

#include "client/VHUI/VHUICommon/VHUIButton.h"
#include "client/VHUI/VHUIGame/VHUIInventory/VHCalculaterValues.h"

// The pad on which a player enters a count and, for sales, a price. It shows itself over its
// screen, answers once and hides. Its layout is "keypad".
//
// The answer belongs to the item that the pad was opened for: keep that in the callback, never what
// is selected by then.
class VHUICalculater : public engine::Component {
 public:
  using E_TAB = VHCalculaterValues::E_TAB;
  using E_CALCULATER_FROM = VHCalculaterValues::E_CALCULATER_FROM;

  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void OnDisabled() override { _OnComplete = nullptr; }  // hidden with its screen: no answer

  // 0, or three of them, when the player cancels. Sales with a price answer with count, silver and
  // gold, all others with one number.
  void Initialize(int itemDulication, E_CALCULATER_FROM isFrom,
                  std::function<void(int)> onComplete);
  void Initialize(int itemDulication, E_CALCULATER_FROM isFrom,
                  std::function<void(int, int, int)> onComplete);

  void OnCountTabClick(int index);
  void OnNumberBtnClick(int num);
  void OnMaxBtnClick();
  void OnBackBtnClick();
  void OnCancleBtnClick() { Answer(0, 0, 0); }
  void OnOkBtnClick();

  std::vector<engine::Ref<engine::GameObject>> _CountObj, _SelectedObj;
  std::vector<engine::Ref<VHUIButton>> _CountBtns, _CalculateBtns;
  std::vector<engine::Ref<engine::Text>> _CountTxt;
  engine::Ref<engine::GameObject> _Window;
  engine::Ref<VHUIButton> _MaxBtn, _BackBtn, _CancleBtn, _OkBtn;

 private:
  void Answer(int count, int silver, int gold);
  void ShowValues();

  VHCalculaterValues _Values;
  std::function<void(int, int, int)> _OnComplete;
};
