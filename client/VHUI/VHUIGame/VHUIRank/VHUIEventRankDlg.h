/*
 * Declares the dialog that ranks a field's event and the popup with its rewards. The dialog is
 * also the source of its own list: the scroller asks it for the number, the size and the content
 * of the rows. The data comes from the global state, both on opening and after a message from the
 * server.
 */
#pragma once

#include "client/VHGlobalData/StateRecords.h"
#include "client/VHUI/VHUICommon/VHUIButton.h"
#include "client/VHUI/VHUICommon/VHUIDlgBox.h"
#include "client/VHUI/VHUIGame/VHUIRank/VHUIRankItem.h"
#include "engine/ui/ListView.h"

// How much the event of a field gives.
class VHUIEventInfoPopup : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void ActivePopup() { Owner().SetActive(true); }

  engine::Ref<VHUIButton> CloseBtn;
  std::vector<engine::Ref<engine::Text>> _ItemInfoTexts;
};

// The best of the present field's event, and whether its boss still lives.
class VHUIEventRankDlg : public VHUIDlgBox, public engine::ListSource {
 public:
  // The list has this many rows even when fewer players are ranked.
  static constexpr int DataCount = 15;
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  bool OnABB() override;

  int GetNumberOfCells() override { return DataCount; }
  float GetCellViewSize(int) override { return _CellSize; }
  engine::Component* GetCellView(int index) override;

  engine::Ref<VHUIEventInfoPopup> _RankRewardPopup;
  engine::Ref<VHUIButton> _RankRewardBtn, _CloseButton;
  engine::Ref<engine::Text> _MonsterAlive;
  engine::Ref<engine::ListView> _Scroller;
  // Handed to the scroller's TakeRow for each row that is shown.
  engine::Ref<VHUIRankItem> _Row;
  float _CellSize = 70;

 protected:
  void OnOpen() override { ActivateUI(); }
  void RegisterMsgListeners(VHMsnLRT val) override;

 private:
  void ActivateUI();
  void R_NEWS_INFO_EVENTRANK(std::vector<std::string> names, std::vector<int> levels,
                             std::vector<int> points);

  // Sorted by points, highest first; a row's index is its position here.
  std::vector<EventRankInfo> GRank;
};
