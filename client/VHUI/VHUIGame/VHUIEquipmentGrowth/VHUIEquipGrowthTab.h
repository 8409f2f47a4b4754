#pragma once

#include "client/VHUI/VHUIGame/VHUIEquipmentGrowth/VHUIEquipGrowthFundamentalUI.h"
#include "engine/world/Animator.h"

// A tab that grows one item with the help of another: all but the jewels'. What sets them apart
// stands in a table here and in VHForgeWork.
class VHUIEquipGrowthTab : public VHUIEquipGrowthFundamentalUI {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void OnEnabled() override;

  void OnInvenItemSelect(const VHSlotRef& item) override;
  void ReSetUI() override;
  bool IsEmpty() const override { return !Work.Object && !Work.Material && !Work.Bonus; }
  void OnRightButtonClick();
  void OnFiveImproveBtnClick();  // enhances five times in a row

  VHForgeWork Work;
  int ForgeType = 0;  // of E_FORGE_TYPE

  engine::Ref<VHUIEquipGrowthMaterialItem> _GrowthAddBonustItem;
  engine::Ref<engine::Text> _ContentScriptLabel;  // while nothing lies there
  engine::Ref<engine::Text> _AlertLabel;          // the risk
  engine::Ref<VHUIButton> _LeftBtn, _RightBtn, _FiveImproveBtn;
  engine::Ref<engine::GameObject> _Cost;
  engine::Ref<engine::Image> _CurrencyICon;
  engine::Ref<engine::Text> _RightLabelAmount;
  engine::Ref<engine::Animator> _ResultAnimator;
  engine::Ref<engine::GameObject> _WholeEffect;

 protected:
  void RegisterMsgListeners(VHMsnLRT val) override;

 private:
  struct Row;
  static const Row kRows[];
  const Row& MyRow() const;

  void Draw();
  void DrawObject();
  static void DrawMaterial(VHUIEquipGrowthMaterialItem& place, const VHSlotRef& item,
                           int emptyText);
  void ShowState();  // price, risk and buttons

  void Ask(const VHForgeAnswer& answer, int steps);
  VHRequestRun::Step SendStep();
  void OnReply(int result);
  engine::Task<> ShowResult(int result);
  void UpdateResult(int result);
  void CheckCeleBration() const;

  int _ImproveCount = 0;  // steps still to be asked for
};
