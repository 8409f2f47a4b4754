/*
 * Declares the friend window and the row view that shows one friend in it. The dialog is the
 * list's own source: the scroller gets its count, row height and row views from it, and the count
 * comes straight from _FriendItemList. Each row view is filled with a record and a pointer to the
 * dialog.
 */
#pragma once

#include "client/VHNetwork/VHUIDTRecords.h"
#include "client/VHUI/VHUICommon/VHUIButton.h"
#include "client/VHUI/VHUICommon/VHUIDlgBox.h"
#include "client/VHUI/VHUICommon/VHUITribeIcon.h"
#include "engine/ui/ListView.h"

// Named ahead because the row view points to the dialog while the dialog holds a row view.
class VHUIFriendDlg;

class VHUIFriendCellView : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void SetFriendData(const VHUIDT::FRIEND_DATA& row, VHUIFriendDlg* owner);
  void OnClickRemoveFriend();
  void OnClickWhisper();

  engine::Ref<engine::Text> _UserLevelLabel, _UserNameLabel, _UserConnectLabel, _UserGuildNameLabel;
  engine::Ref<VHUIButton> _WhisperBtn, _DeleteFriendBtn;
  engine::Ref<VHUITribeIcon> _TribeIcon;

 private:
  // Static and given the name, so it needs no row: it touches neither _UserName nor _Owner.
  static void RemoveFriendOK(const std::string& name);
  std::string _UserName;
  // Null until an owner is set, and not an owning pointer.
  VHUIFriendDlg* _Owner = nullptr;
};

// The player's friends. Their names are known at once; where each of them is comes one by one.
class VHUIFriendDlg : public VHUIDlgBox, public engine::ListSource {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void OnUpdate() override;

  int GetNumberOfCells() override { return static_cast<int>(_FriendItemList.size()); }
  // The index is ignored, as the rows share one height.
  float GetCellViewSize(int) override { return _CellSize; }
  engine::Component* GetCellView(int index) override;
  void UI_FRIEND_REFRESH();  // the names have changed

  engine::Ref<engine::Text> _FriendCountLabel;
  engine::Ref<VHUIButton> _CloseBtn;
  engine::Ref<engine::GameObject> _EmptyObj;
  engine::Ref<engine::ListView> _Scroller;
  engine::Ref<VHUIFriendCellView> _Row;
  float _CellSize = 92;

 protected:
  void OnOpen() override;
  void RegisterMsgListeners(VHMsnLRT val) override;

 private:
  void R_FRIEND_INFO(int workSort, int index, VHUIDT::FRIEND_DATA& row);
  bool SendFriendDataRefresh();
  void AddOrRefreshFriendData(const VHUIDT::FRIEND_DATA& row);
  void ShowList();

  std::vector<VHUIDT::FRIEND_DATA> _FriendItemList;
  bool _MustAskAgain = false;  // another answer was awaited then
};
