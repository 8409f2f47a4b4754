/*
 * Joins the tabs, the bag and the pop-ups of the compose dialog. Tabs keep a pointer to the dialog
 * and use its short methods to list the bag again, redraw a slot or move a mark. The bag reports
 * touches back through IVHUIIntegratedBagOwner, and the dialog hands them to the current tab.
 */
#pragma once

#include "client/VHUI/VHUICommon/VHUIDlgBox.h"
#include "client/VHUI/VHUICommon/VHUIEffectButton.h"
#include "client/VHUI/VHUIGame/VHUICompose/VHUICombineProbability.h"
#include "client/VHUI/VHUIGame/VHUICompose/VHUICombineTabs.h"
#include "client/VHUI/VHUIGame/VHUICompose/VHUIComposeBag.h"
#include "client/VHUI/VHUIGame/VHUICompose/VHUIMaterialCombine.h"
#include "client/VHUI/VHUIGame/VHUIInventory/VHUIGachaResultPage.h"
#include "client/VHUI/VHUIGame/VHUIInventory/VHUIInventoryItemInfoPopup.h"
#include "client/VHUI/VHUIGame/VHUIInventory/VHUIInventoryJackPot.h"

// Six ways of making one item of several, over one bag. Opened with the number of a tab.
class VHUIComposeDlg : public VHUIDlgBox, public IVHUIIntegratedBagOwner {
 public:
  using TYPE = VHEnum::E_UI_COMBINE_TYPE;

  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  bool OnABB() override;  // closes what lies on top first

  void OpenUI(TYPE type);
  TYPE CurUIType() const { return _CurUIType; }

  // ---- For the tabs
  void OnBagItemClick(int slotIndex, const ITEM_FACTOR& itemFactor) override;
  // Also empties the bag's own selection, so a tab must clear its choice along with it, as
  // ResetData does, or the two disagree.
  void OnClearBag() { _Bag->RefreshBagUIByType(_CurUIType); }
  void OnRestBagItem(int slotIndex, const ITEM_FACTOR& itemFactor) {
    _Bag->RefreshItem(slotIndex, itemFactor);
  }
  // A slot without a cell, such as -1, is ignored, so a tab may pass the slot of an empty choice.
  void SetClickEffect(int slotIndex, bool isOn) { _Bag->SetClickEffect(slotIndex, isOn); }
  void SetOnItemInfoPopup(const ITEM_FACTOR& itemFactor);
  void SetOffItemInfoPopup() { _ItemInfoPopup->Owner().SetActive(false); }

  engine::Ref<VHUIComposeBag> _Bag;
  engine::Ref<VHUIPetCombine> _PetCombine;
  engine::Ref<VHUIEquipCombine> _EquipCombine;
  engine::Ref<VHUIMaterialCombine> _MaterialCombine;
  engine::Ref<VHUISkillCombine> _SkillCombine;
  engine::Ref<VHUIJewelCombine> _JewelCombine;
  engine::Ref<VHUIEventCombine> _EventCombine;
  engine::Ref<VHUIForgeEffectButton> _PetCombineBtn, _EquipCombineBtn, _MaterialCombineBtn,
      _SkillCombineBtn, _JewelComposeBtn, _EventComposeBtn;
  engine::Ref<VHUIInventoryItemInfoPopup> _ItemInfoPopup;
  engine::Ref<VHUICombineProbability> _Probability;
  engine::Ref<VHUIGachaResultPage> _GachaResultPage;
  engine::Ref<VHUIInventoryJackPot> _JackPotResultPage;

 protected:
  void OnOpen() override;
  void OnReopen() override;

 private:
  // A new tab needs this raised, an entry in Tab() and a button at the same place in OnCreated.
  static constexpr int kTabs = 6;
  VHUIComposeTab* Tab(int type) const;  // null for none
  VHUIComposeTab* CurTab() const { return Tab(static_cast<int>(_CurUIType)); }

  VHUIEffectButtonGroup _ButtonGroup;
  TYPE _CurUIType = TYPE::None;
};
