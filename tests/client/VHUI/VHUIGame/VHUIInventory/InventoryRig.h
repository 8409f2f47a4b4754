/*
 * Gives the inventory tests, and the rigs derived from it, a small item table, a character and an
 * inventory dialog to act on. A test prepares the avatar's slots with Put, calls Open, and then
 * alternates between player steps (TapBag, Tap) and server packets (Hold, Gain, Used, Sold). What
 * the client did in return is read back as text through Uses, Sales and Banner, which also clear
 * what they report. Open must come before anything that reaches the dialog, because the accessors
 * dereference the reference that it stores.
 */
#pragma once

#include "client/VHUI/VHUIGame/VHUIInventory/VHUIInventoryDlg.h"
#include "tests/client/VHUI/VHUIGame/KeysRig.h"

// The bag's dialog over the player's world; the test plays the server.
struct InventoryRig : KeysRig {
  // Values without an initializer count on from the one above, so kDivineSword is 1003 and kBook
  // is 103. Inserting a name shifts those that follow it in its run.
  enum : int {
    kSword = 1001,  // common
    kLowSword,      // too high for the character
    kDivineSword,
    kRing,
    kPet,
    kPotion = 23,
    kBox = 100,
    kPurse,
    kQuestItem,
    kBook,
  };

  InventoryRig() {
    using enum VHEnum::E_ITEM_SORT;
    using Grade = VHEnum::E_ITEM_GRADE;
    const auto gear = [](int index, VHEnum::E_ITEM_SORT sort, Grade grade, int level, int price) {
      return VH_ITEM_DATA{.mIndex = index,
                          .mNameID = index,
                          .mType = grade,
                          .mSort = sort,
                          .mLevel = level,
                          .mEquipTribe = 1,
                          .mSellCost = price,
                          .mAttackPower = 10};
    };
    const auto thing = [](int index, VHEnum::E_ITEM_SORT sort, int price) {
      return VH_ITEM_DATA{.mIndex = index,
                          .mNameID = index,
                          .mType = Grade::GRADE_1,
                          .mSort = sort,
                          .mSellCost = price,
                          .mStacking = 1};
    };
    std::vector<VH_ITEM_DATA> items = {gear(kSword, SAPA_SABER, Grade::GRADE_1, 1, 100),
                                       gear(kLowSword, SAPA_SABER, Grade::GRADE_1, 90, 200),
                                       gear(kDivineSword, SAPA_SABER, Grade::GRADE_4, 1, 900),
                                       gear(kRing, RING, Grade::GRADE_1, 1, 50),
                                       gear(kPet, MYSTIC, Grade::GRADE_1, 1, 0),
                                       thing(kPotion, POTION, 3),
                                       thing(kBox, GACHA, 1),
                                       thing(kPurse, MONEY_BAG, 1),
                                       thing(kQuestItem, QUEST, 1),
                                       thing(kBook, SKILL_BOOK, 1)};
    // Addresses the potion by its position in the list above, so a row inserted before it needs a
    // new index here.
    items[5].mPotionType[0] = 1;
    rules.Load<VHItemDataTable>(items);
    rules.Load<VHUIAssetDataTable>({{88, "gacha", "ui@layout"},
                                    {120, "inventory", "ui@layout"},
                                    {121, "inventory_storage", "ui@layout"}});
    // Level 10 lies between the 1 that kSword asks for and the 90 of kLowSword.
    rules.avatar.mLevel = 10;
    TheRulesScene.ShowErrorMsg = [this](const std::string& msg) { rules.banners.push_back(msg); };
    // Life is below full, so that using a potion makes sense by default.
    me->AvatarInfo.mLifeInfo = {100, 50};
  }
  // Writes straight into the avatar's data without a packet, so an open dialog isn't told; some
  // tests use this to change a slot behind its back.
  void Put(int slot, int item, int count = 1) {
    rules.avatar.mInventoryInfo[slot] = {.mIndex = item, .mDuplication = count};
  }
  VHUIInventoryDlg& Open() {
    auto* dlg = scene->OpenDlgBox(VHEnum::E_DLG_ID::INVENTORY);
    REQUIRE(dlg);
    Frame();
    return *(_Dlg = dynamic_cast<VHUIInventoryDlg*>(dlg));
  }
  VHUIInventoryDlg& Dlg() { return *_Dlg; }
  VHUIInventoryItemInfoPopup& Popup() { return *_Dlg->_ItemInfoPopup; }
  VHUIDisposeItemPopup& Sale() { return *_Dlg->_DisposeItemPopup; }

  // Switches the bag to the tab of the slot's item first, since the cell is looked up in the list
  // being shown. A slot without a cell ends the test.
  void TapBag(int slot) {
    const VHItemRow row = rules.avatar.mInventoryInfo[slot];
    Dlg()._InventoryBag->OnBagMenuBtnClick(VHBagList::TabOf(row), true);
    VHUIInventoryItem* cell = Dlg()._InventoryBag->CellOf(slot);
    REQUIRE(cell);
    cell->OnItemBtnClick();
  }
  // A hidden button fails the test, but a disabled one swallows the tap silently, as it would for
  // a player.
  static void Tap(const engine::Ref<VHUIButton>& button) {
    REQUIRE(button->IsActive());
    if (button->IsInteractable()) button->onClick();
  }

  // ---- The server
  void Hold(int slot, int item, int count, int work = 6) {  // what the slot holds now
    // An item and count of 0 empty the slot. The work code tells a plain change (6) from a gain
    // (9, see Gain).
    Reply(VHPacketID::R_INVENTORY_INFO, work, slot,
          ITEM_FACTOR{.mIndex = item, .mDuplication = count});
  }
  void Gain(int slot, int item, int count) { Hold(slot, item, count, 9); }
  // A result of 0 means success; anything else plays a refusal.
  void Used(int slot, int result = 0) {
    Reply(VHPacketID::R_USE_INVENTORY_ITEM_OK, result, slot, -1, -1);
  }
  void Sold(int slot, int count, int result = 0) {
    Reply(VHPacketID::R_INVENTORY_TO_SHOP_OK, result, slot, count);
  }
  std::string Uses() { return Sent<4>(VHRequestID::T_USE_INVENTORY_ITEM); }
  std::string Sales() { return Sent<2>(VHRequestID::T_INVENTORY_TO_SHOP); }
  std::string Banner() {
    std::string all;
    // Taking the banners out leaves the list empty, so each call reports just what came since the
    // last one. Two messages read as "a|b|".
    for (const std::string& banner : std::exchange(rules.banners, {})) all += banner + '|';
    return all;
  }

 private:
  engine::Ref<VHUIInventoryDlg> _Dlg;
};
