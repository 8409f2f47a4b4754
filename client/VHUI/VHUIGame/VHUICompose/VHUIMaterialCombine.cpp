/*
 * Lets the player choose one stack of material and asks the server to compose the next material
 * from it. Choose stores the stack and updates both shown items and the button together, so they
 * agree. A press is checked, then OnCombine sends the request. R_INVENTORY_INFO later takes over
 * the reduced stack or clears the tab, and R_USE_INVENTORY_ITEM_OK restores the slot's mark.
 */
#include "client/VHUI/VHUIGame/VHUICompose/VHUIMaterialCombine.h"

#include "client/VHDefine/VHStrID.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHUI/VHUICommon/VHUIScene.h"
#include "client/VHUI/VHUIGame/VHUICompose/VHUIComposeDlg.h"
#include "client/VHUtils/VHContentUtils/VHInvenUtil.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"

COMPONENT(VHUIMaterialCombine);

static constexpr int kPieces = VHComposeUtil::kGroup, kTooFew = 96025_str;

// The result is false in every case, so a caller can show the reason and refuse in one statement,
// as in "send || Refuse(text)".
static bool Refuse(int text) {
  TheRulesScene.ShowCommonMsg(VHStringTable::Get(text));
  return false;
}

void VHUIMaterialCombine::Fields(engine::FieldVisitor& f) {
  f(FIELD(_CombineObjectItems));
  f(FIELD(_CombineNextItems));
  f(FIELD(_CombinebBtn));
}

void VHUIMaterialCombine::OnCreated() {
  _CombinebBtn->onClick = [this] { OnClickCombineBtn(); };
}

void VHUIMaterialCombine::OnDisabled() {
  VHUIComposeTab::OnDisabled();
  // Keeps a touch block from outlasting the tab; there may be no current scene by then.
  if (VHUIScene* scene = VHUIScene::Current()) scene->ActivateTouchBlockObj(false);
}

void VHUIMaterialCombine::RegisterMsgListeners(VHMsnLRT val) {
  using Tab = VHUIMaterialCombine;
  VHRefMessenger1<int, int, ITEM_FACTOR>::RegisterListener(val, VHMsgID::R_INVENTORY_INFO,
                                                           {this, &Tab::R_INVENTORY_INFO});
  VHMessenger<int, int, int, int>::RegisterListener(val, VHMsgID::R_USE_INVENTORY_ITEM_OK,
                                                    {this, &Tab::R_USE_INVENTORY_ITEM_OK});
}

// A slot below 0 means no choice, which empties both places and locks the button. SetItem copies
// what it is given, so the pointer to the local next is fine.
void VHUIMaterialCombine::Choose(const VHSlotRef& stack) {
  _Chosen = stack;
  const bool isChosen = stack.Slot >= 0;
  const ITEM_FACTOR next = VHComposeUtil::GetMaterialNextItemFactor(stack.Item.mIndex);
  _CombineObjectItems->SetItem(isChosen ? &stack.Item : nullptr);
  _CombineNextItems->SetItem(isChosen ? &next : nullptr);
  _CombinebBtn->SetInteractable(isChosen);
}

bool VHUIMaterialCombine::SetOnObjectItem(int slotIndex, const ITEM_FACTOR& itemFactor) {
  const int index = itemFactor.mIndex;
  if (!VHItemRow(index)) return false;
  // A material that counts as a result is refused even if it passes the first test.
  if (!VHComposeUtil::IsMaterialCombineItem(index) ||
      VHComposeUtil::IsMaterialCombineResultItem(index))
    return Refuse(96560_str);
  if (itemFactor.mDuplication < kPieces) return Refuse(kTooFew);
  // With slot 3 chosen, a touch on 5 unmarks 3, chooses 5 and returns true, so the dialog marks 5.
  // A second touch on 5 empties the choice and returns false, so the dialog redraws the slot
  // unmarked.
  const int before = _Chosen.Slot;
  _Owner->SetClickEffect(before, false);
  Choose(before == slotIndex ? VHSlotRef() : VHSlotRef::InBag(slotIndex, itemFactor));
  return before != slotIndex;
}

void VHUIMaterialCombine::OnClickCombineBtn() {
  if (_Chosen.Slot < 0 || _Chosen.Item.mDuplication < kPieces) {
    Refuse(kTooFew);
  } else if (VHInvenUtil::GetEmptySlotCountInInven() == 0) {
    Refuse(VHStrID::BAG_FULL);
  } else {
    OnCombine();
  }
}

bool VHUIMaterialCombine::OnCombine() {
  constexpr int kCompose = 2;
  // The stack was noted when it was touched and the bag may have changed since, so the tab starts
  // over rather than send an outdated slot.
  if (!_Chosen.StillThere()) {
    ResetData();
    return Refuse(VHStrID::NOT_NOW);
  }
  // True says just that the request went out; the outcome arrives in the two listeners below.
  return VH_NETWORK_OBJECT::Instance().T_USE_INVENTORY_ITEM(_Chosen.Slot, -1, -1, kCompose) ||
         Refuse(VHStrID::FAIL_SEND_PACKET);
}

void VHUIMaterialCombine::R_INVENTORY_INFO(int inventoryIndex, int workSort,
                                           ITEM_FACTOR& itemFactor) {
  constexpr int kSpent = 6;
  if (workSort != kSpent || inventoryIndex != _Chosen.Slot) return;
  // Exactly kPieces left is enough for another round, so the stack stays chosen with its new
  // count; one fewer, or another item in the slot, clears the tab.
  if (itemFactor.mDuplication < kPieces || itemFactor.mIndex != _Chosen.Item.mIndex)
    ResetData();
  else
    Choose(VHSlotRef::InBag(inventoryIndex, itemFactor));
}

// Matters when enough pieces were left to keep the stack chosen. After a reset no slot is chosen
// and nothing gets marked.
void VHUIMaterialCombine::R_USE_INVENTORY_ITEM_OK(int /*tResult*/, int tInventoryInfoIndex_1, int,
                                                  int) {
  if (_Chosen.Slot >= 0 && tInventoryInfoIndex_1 == _Chosen.Slot)  // the bag drew it anew
    _Owner->SetClickEffect(_Chosen.Slot, true);
}
