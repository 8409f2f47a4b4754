/*
 * Declares the popup of applications to the guild: a list source that keeps its own copy of the
 * applicants, and rows that answer for the name they were last given.
 */
#pragma once

#include "client/VHUI/VHUICommon/VHUIButton.h"
#include "client/VHUI/VHUICommon/VHUIPanel.h"
#include "client/VHUI/VHUICommon/VHUITribeIcon.h"
#include "client/VHUI/VHUIGame/VHUIGuild/VHUIGuildParts.h"
#include "engine/ui/ListView.h"

// Somebody who wants to join the guild.
class VHUIGuildApplyCellView : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void SetItem(const std::string& name, int level);

  engine::Ref<VHUITribeIcon> _TribeIcon;
  engine::Ref<engine::Text> _UserNameLabel, _UssrLevelLabel;
  engine::Ref<VHUIButton> _YesBtn, _NoBtn;

 private:
  void OnCliCkYesBtn();
  void OnCliCkNoBtn();
  void Answer(int answer) const;
  // Overwritten when the row is reused. The buttons answer for this name rather than for a list
  // index, so the answer doesn't depend on the order of the list.
  std::string _Nickname;
};

class VHUIGuildApplyScrollController : public engine::Component, public engine::ListSource {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override { _Scroller->SetSource(this); }
  void RefreshInfo();

  int GetNumberOfCells() override { return static_cast<int>(_ListPermitPlayer.size()); }
  float GetCellViewSize(int) override { return _CellSize; }
  engine::Component* GetCellView(int index) override;

  engine::Ref<engine::ListView> _Scroller;
  engine::Ref<VHUIGuildApplyCellView> _Row;
  engine::Ref<engine::Text> _EmptyListLabel;
  float _CellSize = 90;

 private:
  struct PermitPlayerList {
    std::string Nickname;
    int Level;
  };
  // Holds one entry per name and no empty names. The list view's indices point into it, so a
  // change needs a Reload.
  std::vector<PermitPlayerList> _ListPermitPlayer;
};

class VHUIGuildApplyPopup : public VHUIPanel {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  // Refills the list as it shows the popup; activating the object alone would leave the rows of
  // the last refresh.
  void ActivateUI();

  engine::Ref<VHUIGuildApplyScrollController> _ScrollController;
  engine::Ref<VHUIButton> _CloseBtn, _BlockerBtn;

 protected:
  void RegisterMsgListeners(VHMsnLRT val) override;

 private:
  void R_GUILD_PERMIT_ANSWER_OK(int result);
};
