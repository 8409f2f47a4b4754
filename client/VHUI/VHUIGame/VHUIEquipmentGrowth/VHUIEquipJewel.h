#pragma once

#include "client/VHUI/VHUIGame/VHUIEquipmentGrowth/VHUIEquipGrowthFundamentalUI.h"
#include "client/VHUI/VHUIGame/VHUIInventory/VHUIInventoryItemInfoPopup.h"
#include "client/VHUtils/VHContentUtils/VHJewelWork.h"
#include "engine/world/Animator.h"

// One of the five sockets of an item.
class VHUIJewelSocket : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);

  void Init(bool isOpen, int jewel, bool isChosen);
  void SetJewelItem(int itemIndex);  // 0: none
  // "open", "close", "equip", "destroy", "unequip"
  void Play(std::string_view effect);

  engine::Ref<VHUIButton> _ThisButton;
  engine::Ref<engine::GameObject> _LockIcon, _ClickEffect;
  engine::Ref<engine::Image> _JewelIcon;
  engine::Ref<engine::Animator> _Effects;
};

// An action with its price, in silver, in gold or both.
class VHUIJewelButton : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  void SetPrice(const VHJewelWork::Price& price);

  engine::Ref<VHUIButton> _Button;
  engine::Ref<engine::GameObject> _Silver, _Gold;
  engine::Ref<engine::Text> _SilverLabel, _GoldLabel;
};

// The tab on which sockets are opened and filled.
class VHUIEquipJewel : public VHUIEquipGrowthFundamentalUI {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;

  void OnInvenItemSelect(const VHSlotRef& item) override;
  void ReSetUI() override;
  bool IsEmpty() const override { return !Work.Object; }
  void SelectSocket(int slot);  // -1: none
  void OnAction(VHJewelWork::E_ACTION action);

  VHJewelWork Work;

  std::vector<engine::Ref<VHUIJewelSocket>> _JewelSocket;
  std::vector<engine::Ref<VHUIJewelButton>> _ActionBtns;  // in the order of E_ACTION
  engine::Ref<engine::Text> _JewelDesCriptionLabel;
  std::vector<engine::Ref<engine::Text>> _JewelAbilityLabel;
  engine::Ref<VHUIInventoryItemInfoPopup> _InventoryItemInfoPopup;  // of the jewel in the socket
  engine::Ref<engine::GameObject> _WholeEffect;

 protected:
  void RegisterMsgListeners(VHMsnLRT val) override;

 private:
  void Draw();
  void DrawJewel();
  void DrawButtons();
  std::string Description() const;
  void SetOnMaterialItemInfo(const VHSlotRef& jewel);

  void R_ITEM_HOLE_OK(int result, int holes);
  void R_ITEM_HOLE_PLUS_OK(int result, int hole, int jewel);
  void R_ITEM_HOLE_MINUS_OK(int result, int hole);
  void OnReply(int result, engine::Task<> effect);
  engine::Task<> PlayEffect_UnlockSocket(int before, int after);
  engine::Task<> PlayEffect_EquipJewel(int jewel, int hole);
  void SetResultItem();

  VHJewelWork::E_ACTION _Sent = VHJewelWork::OPEN;
  bool _IsSent = false;  // a run here has one request
};
