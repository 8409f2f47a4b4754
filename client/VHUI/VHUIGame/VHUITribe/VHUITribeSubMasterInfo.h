/*
 * Declares the list of sub-masters and its row. The dialog is its own list source: it keeps a copy
 * of the members and answers the scroller's questions about count, height and rows from that.
 * Opening the dialog and the server's messages both go through the same refresh.
 */
#pragma once

#include "client/VHUI/VHUICommon/VHUIButton.h"
#include "client/VHUI/VHUICommon/VHUIDlgBox.h"
#include "client/VHUI/VHUICommon/VHUITribeIcon.h"
#include "client/VHUI/VHUIGame/VHUITribe/VHTribeRules.h"
#include "engine/ui/InputField.h"
#include "engine/ui/ListView.h"

class VHUITribeSubMasterCellView : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void SetItem(const UITribeItemData& data);
  void OnExpelSubMasterClick();

  engine::Ref<engine::Text> _UserName, _UserLv, _UserPoint;
  engine::Ref<VHUIButton> _ExpelBtn;
  engine::Ref<VHUITribeIcon> _TribeIcon;

 private:
  // Set by SetItem and sent on dismissal, because the server is told the name and not a row
  // number.
  std::string _SubMasterName;
};

// The sub-masters of the player's tribe. Its master appoints and dismisses them.
class VHUITribeSubMasterInfo : public VHUIDlgBox, public engine::ListSource {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void OnClickSetSubMaster();

  int GetNumberOfCells() override { return static_cast<int>(_TribeSubMasterList.size()); }
  float GetCellViewSize(int) override { return _CellSize; }
  engine::Component* GetCellView(int index) override;

  engine::Ref<engine::InputField> _SetTribeMasterInputField;
  engine::Ref<VHUIButton> _SetTribeSubMasterBtn, _CloseBtn;
  engine::Ref<engine::ListView> _Scroller;
  engine::Ref<VHUITribeSubMasterCellView> _Row;
  float _CellSize = 92;

 protected:
  // The list is rebuilt at each opening, so changes made while the dialog was closed show up.
  void OnOpen() override { R_REFRESH_SUBMASTER(); }
  void RegisterMsgListeners(VHMsnLRT val) override;

 private:
  void R_REFRESH_SUBMASTER();

  std::vector<UITribeItemData> _TribeSubMasterList;
};
