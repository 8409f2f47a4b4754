/*
 * Runs a compose tab on a VHComposeKind, so that pets, equipment, events, skills and jewels share
 * one class and differ mainly in the kind they hand to it. The dialog offers touched bag items
 * through SetOnObjectItem, asks IsChosen which mark the slot should carry, and asks IsWaiting
 * before it offers anything. The pet tab adds overrides for the jackpot, which follows the result
 * page.
 */
#pragma once

#include "client/VHUI/VHUICommon/VHResultSequence.h"
#include "client/VHUI/VHUIGame/VHUICompose/VHComposeChoice.h"
#include "client/VHUI/VHUIGame/VHUICompose/VHUIComposeTab.h"

// A tab that makes one item of four. Its kind tells which, and by what rules. Their layout is
// "combine_tab".
class VHUICombineTab : public VHUIComposeTab {
 public:
  // The kind is kept by reference, so it must outlive the tab; a temporary would leave _Kind
  // dangling.
  explicit VHUICombineTab(const VHComposeKind& kind) : _Kind(kind), _Choice(kind) {}

  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;

  bool SetOnObjectItem(int slotIndex, const ITEM_FACTOR& itemFactor) override;
  // For a kind taken by piece this stays false even while pieces of the slot are chosen, so the
  // dialog takes the mark off after each touch.
  bool IsChosen(int slotIndex) const override {
    return !_Kind.IsByPiece && _Choice.CountFrom(slotIndex) > 0;
  }
  bool IsWaiting() const override { return _IsWaiting; }
  void OnClickCombineBtn();
  void OnProabilityBtn();

  std::vector<engine::Ref<VHUIComposeShowingItem>> _CombineObjectItems;
  engine::Ref<VHUIButton> _CombinebBtn, _ConfirmAbilityBtn;
  engine::Ref<engine::Text> _CombineCostLabel, _CombinResultLabel, _CombineScoreLabel;
  engine::Ref<engine::Image> _CombineCostImage;
  engine::Ref<engine::GameObject> _WholeEffect;
  std::vector<engine::Ref<engine::GameObject>> _ItemEffects;

 protected:
  void RegisterMsgListeners(VHMsnLRT val) override;
  void Clear() override;
  // Empty rather than pure, so the tabs without a jackpot need no code beyond their kind.
  virtual void OnAsked() {}
  virtual void OnMade(const ITEM_FACTOR& /*item*/) {}

  const VHComposeKind& _Kind;
  VHComposeChoice _Choice;

 private:
  void SetOffObjectItem(int place);
  void OnCombine();
  void Refresh();
  void SetEffects(bool isOn);
  void PlayResult(bool failed);

  void OnReply(int tResult);
  void R_INVENTORY_INFO(int inventoryIndex, int workSort, ITEM_FACTOR& itemFactor);
  void COMBINE_REFRESH(int slotIndex);

  bool _IsWaiting = false;
  int _MadeSlot = -1;  // where the new item lies in the bag
  VHResultSequence _Result;
};

// Pets can also win the jackpot, which shows after the result.
class VHUIPetCombine : public VHUICombineTab {
 public:
  VHUIPetCombine() : VHUICombineTab(VHComposeKind::Pet) {}
  bool Init(VHUIComposeDlg* owner) override;
  // Reached through the result page's OnCloseAction, which the dialog passes to the tab that is
  // current at that moment.
  void OnResultClosed() override { ShowJackPot(); }
  void ShowJackPot();

 protected:
  void RegisterMsgListeners(VHMsnLRT val) override;
  void OnAsked() override;
  void OnMade(const ITEM_FACTOR& item) override;

 private:
  void UI_R_JACKPOT_INFO(std::string msg, int jackpotItemIndex, int jackpotItemNum);

  std::string _JackPotMsg;  // who won; empty: nobody
  int _JackPotItemIndex = -1, _JackPotItemCount = -1;
  int _JackPotMinNum = -1, _JackPotMaxNum = -1;  // of the composition that was asked for last
};

// A struct inherits publicly by default, which the dialog's Tab() needs to convert it to a
// VHUIComposeTab pointer.
struct VHUIEquipCombine : VHUICombineTab {
  VHUIEquipCombine() : VHUICombineTab(VHComposeKind::Equip) {}
};
struct VHUIEventCombine : VHUICombineTab {
  VHUIEventCombine() : VHUICombineTab(VHComposeKind::Event) {}
};
struct VHUISkillCombine : VHUICombineTab {
  VHUISkillCombine() : VHUICombineTab(VHComposeKind::Skill) {}
};
struct VHUIJewelCombine : VHUICombineTab {
  VHUIJewelCombine() : VHUICombineTab(VHComposeKind::Jewel) {}
};
