/*
 * Wires the menu's buttons to dialogs from one table and keeps two marks, for qigong and for the
 * weapon collection. InitWeaponNewMark gathers the items the collection still lacks into _Wanted,
 * and CheckWeaponNewMark looks for one of them among the player's items. Inventory messages repeat
 * only the checks they can affect. The right menu reads the combined result through
 * IsActivateNewMark, so it has to be told to look again after a change here.
 */
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIGameMenu/VHUIMainMenu.h"

#include <algorithm>
#include <any>

#include "client/VHDataTable/VHWeaponCollectionDataTable.h"
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIGameMenu/VHOpenFromMenu.h"
#include "client/VHUtils/VHContentUtils/VHQigongUtil.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"
#include "client/VHUtils/VHContentUtils/VHWeaponCollectionUtil.h"

COMPONENT(VHUIMainMenu);

void VHUIMainMenu::Fields(engine::FieldVisitor& f) {
  f(FIELD(_GuildBtn));
  f(FIELD(_SkillBtn));
  f(FIELD(_ForgeBtn));
  f(FIELD(_FriendBtn));
  f(FIELD(_RankBtn));
  f(FIELD(_WeaponClooectBtn));
  f(FIELD(_OptionBtn));
  f(FIELD(_TatongBtn));
  f(FIELD(_SurpriseEventBtn), engine::optional);
  f(FIELD(_ComposeBtn), engine::optional);
  f(FIELD(_TribeMasterBtn), engine::optional);
  f(FIELD(_AuctionBtn), engine::optional);
  f(FIELD(_BattlePassBtn), engine::optional);
  f(FIELD(_CumulativeBtn), engine::optional);
  f(FIELD(_NewForgeBtn), engine::optional);
  f(FIELD(_QigongNewMark), engine::optional);
  f(FIELD(_WeaponNewMark), engine::optional);
}

void VHUIMainMenu::OnCreated() {
  using enum VHEnum::E_DLG_ID;
  // Static because the click handlers keep a reference to their row long after OnCreated has
  // returned. The value is a std::any, which remembers its exact type: the skill dialog gets a
  // bool and the others an int, so false and 0 can't stand in for each other.
  static const struct {
    engine::Ref<VHUIButton> VHUIMainMenu::*button;
    int refusal;  // in the war of the worlds; 0: none
    VHEnum::E_DLG_ID dialog;
    std::any value;
  } kEntries[] = {
      {&VHUIMainMenu::_GuildBtn, VHStrID::NOT_IN_THIS_PLACE, GUILD, 0},
      {&VHUIMainMenu::_SkillBtn, 0, SKILL, false},
      {&VHUIMainMenu::_ForgeBtn, 0, FORGE, 0},
      {&VHUIMainMenu::_FriendBtn, VHStrID::NOT_IN_WORLD_WAR, FRIEND, 0},
      {&VHUIMainMenu::_RankBtn, VHStrID::NOT_IN_WORLD_WAR, RANK, 0},
      {&VHUIMainMenu::_OptionBtn, 0, OPTION, 0},
      {&VHUIMainMenu::_TatongBtn, 0, QIGONG, 0},
      {&VHUIMainMenu::_SurpriseEventBtn, 0, SURPRISE_STORE, 0},
      {&VHUIMainMenu::_ComposeBtn, 0, COMPOSE, 0},
      {&VHUIMainMenu::_TribeMasterBtn, VHStrID::NOT_IN_THIS_PLACE, TRIBE_VOTE, 0},
      {&VHUIMainMenu::_AuctionBtn, VHStrID::NOT_IN_WORLD_WAR, AUCTION, 0},
      {&VHUIMainMenu::_BattlePassBtn, 0, BATTLE_PASS, 0},
      {&VHUIMainMenu::_CumulativeBtn, 0, CUMULATIVE_EVENT, 0},
      {&VHUIMainMenu::_WeaponClooectBtn, VHStrID::NOT_IN_WORLD_WAR, COLLECTION, 0},
      {&VHUIMainMenu::_NewForgeBtn, 0, FORGE, 5},
  };
  for (const auto& entry : kEntries) {
    const auto& button = this->*entry.button;
    // Optional buttons may be missing from the layout; their rows are skipped.
    if (button)
      button->onClick = [this, &entry] {
        // The menu closes only if the dialog opened. After a refusal it stays, so the player can
        // pick something else.
        if (VHOpenFromMenu(entry.dialog, entry.value, entry.refusal)) Close();
      };
  }
}

void VHUIMainMenu::Initialize() {
  ShowQigongNewMark();
  InitWeaponNewMark();
}

// ---- Marks

bool VHUIMainMenu::IsActivateNewMark() const {
  // The weapon mark has its own flag, so it counts even in a layout without the image. The qigong
  // mark has none and is read from the image.
  return _IsWeaponNewMarkOn || (_QigongNewMark && _QigongNewMark->Owner().IsActiveSelf());
}

void VHUIMainMenu::ShowQigongNewMark() {
  if (_QigongNewMark) _QigongNewMark->Owner().SetActive(VHQigongUtil::IsAbleToTryQigong());
}

void VHUIMainMenu::ShowWeaponNewMark(bool val) {
  _IsWeaponNewMarkOn = val;
  if (_WeaponNewMark) _WeaponNewMark->Owner().SetActive(val);
}

void VHUIMainMenu::InitWeaponNewMark() {
  constexpr int kEveryTribe = 3;
  const G_AVATAR_INFO& avatar = VH_GLOBAL_DATA::CUR_AVATAR();
  _Wanted.clear();
  for (const VH_WEAPON_COLLECTION_DATA& row : VHWeaponCollectionDataTable::WeaponCollectionDic) {
    const int tribe = row.mCollectionInfo[0];
    // Rows count tribes from 0 and RealTribe from 1: a row with 2 fits a RealTribe of 3, and a row
    // with 3 fits everyone. The sum is made in 64 bits so that it can't overflow.
    if (tribe != kEveryTribe && std::int64_t{tribe} + 1 != avatar.RealTribe()) continue;
    const WEAPON_COLLECTION* own =
        FirstRow(avatar.mWeaponCollection, [&](const auto& r) { return r.mIndex == row.mIndex; });
    for (int slot = 0; slot < VHWeaponCollectionUtil::MAX_ITEMS; ++slot) {
      // Skips slots that ask for nothing and those already filled. A player without an entry for
      // this row has own null, so each slot that asks for something counts as open.
      if (row.mListInfo[slot] == 0 || (own && own->mSocket[slot] == 1)) continue;
      const ITEM_FACTOR item = VHWeaponCollectionUtil::GetItemFactor(slot, row);
      // Several rows may want the same item; listing it once saves repeated searches of the bag.
      if (std::ranges::find(_Wanted, item) == _Wanted.end()) _Wanted.push_back(item);
    }
  }
  // Clears the flag first, since CheckWeaponNewMark(false) returns at once while it is set and an
  // outdated mark would stay on.
  ShowWeaponNewMark(false);
  CheckWeaponNewMark(false);
}

void VHUIMainMenu::CheckWeaponNewMark(bool itemRemoved) {
  // Gaining an item can't make a lit mark wrong, so the search is skipped; only a removal calls
  // for a new one.
  if (_IsWeaponNewMarkOn && !itemRemoved) return;
  ShowWeaponNewMark(std::ranges::any_of(_Wanted, [](const ITEM_FACTOR& item) {
    // Filled in by the call and not needed here; only whether the item exists counts.
    int slot;
    return VHWeaponCollectionUtil::IsRealExistCollectionItem(item, slot);
  }));
}

void VHUIMainMenu::UpdateNewMarks_R_INVEN_INFO(int tWorkSort, const ITEM_FACTOR& item) {
  constexpr int kRemoved = 6;
  // Work sort 6 searches again even with the mark on; 5, 7, 9, 10 and those from 15 up can only
  // turn it on.
  if (IsOneOf(tWorkSort, 5, kRemoved, 7, 9, 10) || tWorkSort >= 15)
    CheckWeaponNewMark(tWorkSort == kRemoved);
  // A removal refreshes the qigong mark whatever the item was; other changes do so only for one of
  // the three materials.
  if (tWorkSort == kRemoved ||
      IsOneOf(item.mIndex, VHQigongUtil::QiqongMaterial_Bon, VHQigongUtil::QiqongMaterial_Bo,
              VHQigongUtil::QiqongMaterial_Myung))
    ShowQigongNewMark();
}
