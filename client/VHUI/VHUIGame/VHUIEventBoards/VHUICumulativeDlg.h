/*
 * Declares a dialog that feeds its own list: the scroller asks it for the row count, the height
 * and the views, which it answers from the tiers of the chosen category. A row is redrawn in full
 * by SetTier, which needs the board to show the rewards and pass on taps.
 */
#pragma once

#include "client/VHUI/VHUICommon/VHUIEffectButton.h"
#include "client/VHUI/VHUIGame/VHUIEventBoards/VHUIRewardBoard.h"
#include "engine/ui/ListView.h"

struct VH_ACCUMULATE_PAY_INFO_DATA;

// An amount, how near the player is, and what it brings.
class VHUICumulativeItem : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  void SetTier(const VH_ACCUMULATE_PAY_INFO_DATA& row, VHUIRewardBoard& board);

  engine::Ref<engine::Text> TitleTxt, GagueTxt;
  engine::Ref<engine::Image> GagueImg;
  std::vector<engine::Ref<VHUIInventoryItem>> Items;
  std::vector<engine::Ref<engine::GameObject>> BlockImgs;
};

// Rewards for gold that was bought or spent.
class VHUICumulativeDlg : public VHUIRewardBoard, public engine::ListSource {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void ShowPage(int category);

  int GetNumberOfCells() override { return static_cast<int>(_Tiers.size()); }
  float GetCellViewSize(int) override { return _CellSize; }
  engine::Component* GetCellView(int index) override;

  std::vector<engine::Ref<VHUIForgeEffectButton>> CumulaMenuBtns;
  engine::Ref<engine::Text> TitleTxt, InfoTxt;
  engine::Ref<engine::ListView> _Scroller;
  engine::Ref<VHUICumulativeItem> _Row;
  float _CellSize = 116;

 protected:
  void OnOpen() override;

 private:
  VHUIEffectButtonGroup _ButtonGroup;
  // These are borrowed pointers into the pay table, so its rows must stay in place while the page
  // is shown.
  std::vector<const VH_ACCUMULATE_PAY_INFO_DATA*> _Tiers;
};
