/*
 * Declares a dialog that is its own list source: the scroller asks it for the number, height and
 * view of the rows, and it answers from the steps of the page last shown. ShowPage has to run
 * before there is anything to list, and it replaces the former page's steps as a whole.
 */
#pragma once

#include "client/VHUI/VHUICommon/VHUIEffectButton.h"
#include "client/VHUI/VHUIGame/VHUIEventBoards/VHUIRewardBoard.h"
#include "engine/ui/ListView.h"

struct VH_BATTLE_PASS_DATA;

// A step of a pass.
class VHUIBattlePassSlot : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  void SetStep(const VH_BATTLE_PASS_DATA& row, int step, VHUIRewardBoard& board);

  engine::Ref<engine::Text> StepTxts, StepMissionTxt;
  engine::Ref<engine::GameObject> LockImg, GagueOnObj;
  std::vector<engine::Ref<VHUIInventoryItem>> Items;
  std::vector<engine::Ref<engine::GameObject>> Items_Check;
};

// The battle passes with their steps and rewards. Only the pass that is active shows progress.
class VHUIBattlePassDlg : public VHUIRewardBoard, public engine::ListSource {
 public:
  static constexpr int NUM_PASSES = 5;

  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void ShowPage(int page);

  int GetNumberOfCells() override { return static_cast<int>(_Steps.size()); }
  float GetCellViewSize(int) override { return _CellSize; }
  engine::Component* GetCellView(int index) override;

  std::vector<engine::Ref<VHUIForgeEffectButton>> PassMenuBtns;
  engine::Ref<engine::Text> PassNameTxt, PassInfoTxt, PremiumBuyPriceTxt;
  engine::Ref<engine::ListView> _Scroller;
  engine::Ref<VHUIBattlePassSlot> _Row;
  float _CellSize = 116;

 protected:
  void OnOpen() override;

 private:
  VHUIEffectButtonGroup _ButtonGroup;
  // Points at rows of the battle pass table without owning them, so the table must outlive the
  // page. An index here is the step less 1.
  std::vector<const VH_BATTLE_PASS_DATA*> _Steps;
};
