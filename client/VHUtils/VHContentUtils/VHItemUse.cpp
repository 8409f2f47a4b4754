/*
 * Decides what happens when the player uses an item in the bag, and which buttons the bag offers
 * for it. VHItemUse::Of passes the item's row through the list of rules until one returns a
 * verdict, and without one the item is simply used. Rules show their refusals on the scene
 * themselves, so Of is meant for a real attempt and not for asking quietly. Its result tells the
 * caller what to do next, in some cases with a question and a zone sort. VHBagActions::Of and
 * VHBoxRoom don't go through these rules.
 */
#include "client/VHUtils/VHContentUtils/VHItemUse.h"

#include <algorithm>
#include <optional>

#include "client/VHDataTable/VHItemEnhanceDataTable.h"
#include "client/VHDataTable/VHItemUpwardDataTable.h"
#include "client/VHDataTable/VHMissionDungeonDataTable.h"
#include "client/VHDataTable/VHMonsterWaveDataTable.h"
#include "client/VHDataTable/VHSkillDataTable.h"
#include "client/VHDefine/E_EXTRA_SOUND_TYPE.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHGame/VHGameDef/VHGameDef.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHSoundManager/VHSoundManager.h"
#include "client/VHUtils/VHContentUtils/VHBattleUtil.h"
#include "client/VHUtils/VHContentUtils/VHGachaTableUtil.h"
#include "client/VHUtils/VHContentUtils/VHInvenUtil.h"
#include "client/VHUtils/VHContentUtils/VHItemUtil.h"
#include "client/VHUtils/VHContentUtils/VHPCUtil.h"
#include "client/VHUtils/VHContentUtils/VHPetUtil.h"
#include "client/VHUtils/VHContentUtils/VHZoneUtil.h"
#include "engine/base/Format.h"

using engine::Format;
using Sort = VHEnum::E_ITEM_SORT;

namespace {

// A rule has nothing to say, or ends the matter.
using Verdict = std::optional<VHItemUse>;

// Returns a default result, which tells the caller that nothing is left to do. Forbid differs only
// in showing the text as an error.
VHItemUse Refuse(int reason) {
  TheRulesScene.ShowCommonMsg(VHStringTable::Get(reason));
  return {};
}
VHItemUse Forbid(int reason) {
  TheRulesScene.ShowErrorMsg(VHStringTable::Get(reason));
  return {};
}
// Reason 0 means no objection and lets the next rule speak, so 0 can't serve as a message here.
Verdict RefuseIf(int reason) {
  return reason ? Verdict(Refuse(reason)) : std::nullopt;
}
Verdict ForbidIf(int reason) {
  return reason ? Verdict(Forbid(reason)) : std::nullopt;
}

const G_AVATAR_INFO& Me() {
  return VH_GLOBAL_DATA::CUR_AVATAR();
}
bool IsOfOtherTribe(const VH_ITEM_DATA& item) {
  // The item's tribe number is one above RealTribe(): an avatar for whom that returns 1 matches
  // items marked 2.
  return item.mEquipTribe != Me().RealTribe() + 1;
}
bool IsBusy() {
  return TheRulesScene.IsMyPlayerInBattle() || TheRulesScene.IsMyPlayerStunned();
}

// ---- The rules

Verdict NeedsLevel(const VH_ITEM_DATA& item) {
  // This sort also has an upper bound, where 0 means none. With a bound of 100, level 99 passes
  // and level 100 is refused.
  if (item.mSort == Sort::LEVEL_JUMP && item.mPotionType[1] > 0 &&
      Me().mLevel >= item.mPotionType[1])
    return Refuse(96800_str);
  return ForbidIf(Me().mLevel < item.mLevel ? VHStrID::LEVEL_TOO_LOW : 0);
}

Verdict Potion(const VH_ITEM_DATA& item) {
  const G_OBJECT_FOR_AVATAR* player = TheRulesScene.MyPlayer();
  // In a function that returns Verdict, empty braces mean no verdict and the next rule runs.
  // VHItemUse{} is a verdict and ends the matter, so the two can't be swapped.
  if (item.mSort != Sort::POTION || !player) return {};
  const int kind = item.mPotionType[0];
  // Element 1 is compared with element 0 as the amount with its limit. Kinds 1 and 2 are turned
  // down at full life, 3 and 4 at full mana, and kind 5 only when both are full.
  const bool life = player->mLifeInfo[1] >= player->mLifeInfo[0],
             mana = player->mManaInfo[1] >= player->mManaInfo[0];
  return ForbidIf(IsOneOf(kind, 1, 2) && life   ? 12765_str
                  : IsOneOf(kind, 3, 4) && mana ? 12766_str
                  : kind == 5 && life && mana   ? 12742_str
                                                : 0);
}

Verdict StatPotion(const VH_ITEM_DATA& item) {
  if (!VHItemUtil::IsStatItem(item.mIndex)) return {};
  const int reason = VHItemUtil::IsPossibleToUseStatPotion(item.mIndex);
  // Result 0 lets the potion through, 2 has its own message, and other results share one.
  return ForbidIf(reason == 2 ? 100416_str : reason != 0 ? 100417_str : 0);
}

Verdict PetPill(const VH_ITEM_DATA& item) {
  if (item.mSort != Sort::SINGONGDAN) return {};
  const ITEM_FACTOR& pet = Me().mEquipInfo[0];
  // The empty slot is tested first, so the experience is worked out only for a pet that is there.
  return RefuseIf(pet.mIndex <= 0                                               ? 233097_str
                  : VHPetUtil::GetPetExpPer(pet.mIndex, pet.mExperience) >= 100 ? 233098_str
                                                                                : 0);
}

Verdict SkillBook(const VH_ITEM_DATA& item) {
  if (item.mSort != Sort::SKILL_BOOK) return {};
  if (!VHItemUtil::IsAbleToEquipBy_Tribe(item)) return Forbid(100418_str);
  const VH_SKILL_DATA* skill = nullptr;
  // A book whose skill isn't in the table ends here without a message, since the checks below read
  // that row.
  if (!VHSkillDataTable::TRY_GET_SKILL_DATA(item.mGainSkillNumber, skill)) return VHItemUse{};
  if (Me().mSkillPoint < skill->mLearnSkillPoint) return Forbid(100335_str);
  // Element 0 of each learned entry is its skill number. Points were checked before this, so an
  // avatar short of points hears about those even if the skill is known.
  const bool known = std::ranges::any_of(
      Me().mSkillInfo, [&](const auto& skill) { return skill[0] == item.mGainSkillNumber; });
  return ForbidIf(known ? 10469_str : 0);
}

Verdict Scroll(const VH_ITEM_DATA& item) {
  if (VHItemUtil::TryUseIfZoneMoveItem(item.mIndex)) return VHItemUse{.Do = VHItemUse::LEAVE};
  // False ends the matter with nothing left to do, and true passes the item on. The call therefore
  // has to return true for ordinary items as well, or no later rule would see them.
  if (!VHItemUtil::TryUseIfReturnHomeItem(item.mIndex)) return VHItemUse{};
  return {};
}

// Scrolls that change the character itself.
Verdict NewSelf(const VH_ITEM_DATA& item) {
  using U = VHItemUtil;
  constexpr int kNotWhileFighting = 150_str;
  if (IsOneOf(item.mIndex, U::ReNameItem, U::ReNameItem_NA)) {
    if (IsBusy()) return Refuse(kNotWhileFighting);
    // The flag tells the shared check which change is meant: true here for the name, false below
    // for the tribe.
    return VHItemUse{VHPCUtil::IsOkReAvatarTribeOrName(Me(), true) ? VHItemUse::RENAME
                                                                   : VHItemUse::NOTHING};
  }
  if (IsOneOf(item.mIndex, U::ReTribeItem, U::ReTribeItem_NA)) {
    if (!VHPCUtil::IsOkReAvatarTribeOrName(Me(), false)) return VHItemUse{};
    // Changing tribe is possible only in the home town of PureTribe(), which is asked here instead
    // of the RealTribe() used by the other rules.
    if (VHZoneUtil::GetHomeTownZoneNumber(Me().PureTribe()) != VH_GLOBAL_DATA::CUR_ZONE_NUMBER)
      return Refuse(97212_str);
    return VHItemUse{VHItemUse::CHANGE_TRIBE};
  }
  if (IsOneOf(item.mIndex, U::ReAvatarItem, U::ReAvatarItem_NA))
    return IsBusy() ? Refuse(kNotWhileFighting) : VHItemUse{VHItemUse::SELECT_CHARACTER};
  return {};
}

Verdict Asked(const VH_ITEM_DATA& item) {
  if (!IsOneOf(item.mIndex, 99305, 99149)) return {};
  // The item is used as usual, but the result carries a question with the item's name in it.
  return VHItemUse{VHItemUse::USE,
                   Format(VHStringTable::Get(900032_str), VHItemUtil::GetItemName(item))};
}

Verdict OfMyTribe(const VH_ITEM_DATA& item) {
  if (IsBetween(item.mIndex, 99300, 99302))
    return RefuseIf(IsOfOtherTribe(item) ? VHStrID::NO_PERMISSION : 0);
  if (!VHItemUtil::IsBalSukCar(item.mIndex)) return {};
  // The first reason that applies is the one told, so a vehicle of another tribe is refused as
  // such wherever the avatar stands.
  return RefuseIf(IsOfOtherTribe(item)                  ? 92093_str
                  : !VHZoneUtil::IsUseBalSukCarZone()   ? 10714_str
                  : VHZoneUtil::IsWorldWarZone()        ? VHStrID::NOT_IN_WORLD_WAR
                  : !VHZoneUtil::IsUseBalSukCarGround() ? 98109_str
                                                        : 0);
}

VHItemUse Enter(int zoneSort, int question) {
  return {VHItemUse::ENTER_ZONE, VHStringTable::Get(question), zoneSort};
}

Verdict DungeonTicket(const VH_ITEM_DATA& item) {
  if (item.mSort != Sort::INSTANCE_DUNGEON) return {};
  if (VHZoneUtil::IsWorldWarZone()) return Refuse(VHStrID::NOT_IN_THIS_PLACE);
  const auto& world = VH_GLOBAL_DATA::G_WORLD_INFO;
  // Level comes before opening state, so an avatar of the wrong level isn't told that the dungeon
  // is closed. The two refusals also differ in kind: a common message and an error.
  const auto enter = [](bool forMyLevel, bool isOpen, int zoneSort, int question) {
    return !forMyLevel ? Refuse(95646_str)
           : !isOpen   ? Forbid(95110_str)
                       : Enter(zoneSort, question);
  };
  if (IsOneOf(item.mIndex, 90263, 99352))
    return enter(VHMissionDungeonDataTable::IsExistMyZoneLv(Me().mLevel),
                 std::ranges::count(world.mZone301TypeState, 1) > 0, 17, 95107_str);
  if (IsOneOf(item.mIndex, 90273, 90275))
    return enter(VHMonsterWaveDataTable::IsExistMyZoneLv(Me().mLevel),
                 std::ranges::any_of(world.mZone402TypeState,
                                     [](int state) { return IsOneOf(state, 0, 1); }),
                 22, 95144_str);
  return {};
}

Verdict TowerKey(const VH_ITEM_DATA& item) {
  constexpr int kOpen = 2, kZoneSort = 15;
  if (item.mIndex != VHBattleUtil::Zone94_Type_Key) return {};
  const auto& world = VH_GLOBAL_DATA::G_WORLD_INFO;
  // The world's lists are indexed from 0, so the avatar for whom RealTribe() returns 1 reads
  // element 0.
  const int tribe = Me().RealTribe() - 1;
  const int reason =
      VHZoneUtil::IsWorldWarZone()             ? VHStrID::NOT_IN_THIS_PLACE
      : Me().mLevel <= VHGameDef::MAX_SEONG_LV ? VHStrID::LEVEL_TOO_LOW
      : ElementOr(world.mZone094TypeNowPerson, tribe) >= VHBattleUtil::Zone94_Max_Person ? 12364_str
      : ElementOr(world.mZone094TypeState, tribe) != kOpen                               ? 10266_str
                                                                                         : 0;
  return reason ? Refuse(reason) : Enter(kZoneSort, 95111_str);
}

Verdict Insight(const VH_ITEM_DATA& item) {
  // The limit itself still passes; only levels above it are refused.
  const bool tooHigh = item.mSort == Sort::JIGAKSU_SUNG && Me().mLevel > VHGameDef::MAX_SEONG_LV;
  return RefuseIf(tooHigh ? 96800_str : 0);
}

// The first with something to say decides.
constexpr Verdict (*kRules[])(const VH_ITEM_DATA&) = {
    NeedsLevel, Potion, StatPotion, PetPill,       SkillBook, Scroll,
    NewSelf,    Asked,  OfMyTribe,  DungeonTicket, TowerKey,  Insight};

}  // namespace

// The order of the rules shows in the messages: NeedsLevel runs first, so a potion above the
// avatar's level is refused for that even at full life. An item without a table row gives the
// default result, and no rule sees it.
VHItemUse VHItemUse::Of(const ITEM_FACTOR& item) {
  const VHItemRow row = item;
  if (!row) return {};
  for (const auto rule : kRules)
    if (Verdict verdict = rule(*row)) return *verdict;
  return {.Do = USE};
}

void VHItemUse::TellUsed(VHItemRow item) {
  constexpr int kSilentName = 233069;
  if (!item) return;
  const int sort = static_cast<int>(item.Sort());
  // The sorts are compared by number, so renumbering E_ITEM_SORT would change which items are
  // announced. The sound and the last message below have tests of their own and don't depend on
  // this one.
  const bool isTold =
      IsBetween(sort, 76, 80) || IsBetween(sort, 82, 84) || IsBetween(sort, 88, 89) ||
      IsBetween(sort, 93, 97) ||
      (item.Sort() == Sort::SUB_ITEM && !VHItemUtil::IsReturnHomeItem(item->mIndex));
  if (isTold && item->mNameID != kSilentName)
    TheRulesScene.ShowCommonMsg(
        Format(VHStringTable::Get(13305_str), VHItemUtil::GetItemName(item)));
  if (item.Sort() == Sort::POTION) VHSoundManager::PLAY_EXTRA_SOUND(VHEnum::EXTRA_SOUND_503);
  if (item.Sort() == Sort::CHEONG_UN_DAN)
    TheRulesScene.ShowCommonMsg(Format(VHStringTable::Get(99916_str), item->mPotionType[1]));
}

bool VHItemUse::IsQuestItemInUse(VHItemRow item) {
  return item.Sort() == Sort::QUEST && Me().mQuestInfo[1] == 1;
}

// ---- The buttons

VHBagActions VHBagActions::Of(const ITEM_FACTOR& item) {
  const VHItemRow row = item;
  VHBagActions actions;
  if (!row) return actions;
  const Sort sort = row.Sort();
  if (VHItemUtil::IsEquipItem(sort)) {
    // When level or tribe doesn't fit, First keeps its default. CanAbsorb is set apart from that,
    // so a MYSTIC item gets it even if it can't be worn.
    if (VHItemUtil::IsAbleToEquipBy_Level(row) && VHItemUtil::IsAbleToEquipBy_Tribe(row))
      actions.First = EQUIP;
    actions.CanAbsorb = sort == Sort::MYSTIC;
  } else if (VHItemUtil::IsGaChaItem(sort)) {
    actions.First = OPEN;
    // Boxes with one reward can be opened several at a time and sold; other boxes are opened
    // singly.
    const bool one = VHBoxRoom::RewardsOf(item.mIndex) == 1;
    // Of this stack: only it is opened.
    if (one) actions.OpenSeveral = std::min(item.mDuplication, MOST_BOXES);
    actions.CanSell = one;
  } else {
    const bool isMaterial =
        VHItemEnhanceDataTable::IsMaterialItem(item.mIndex) ||
        VHItemUpwardDataTable::IsMaterialItem(item.mIndex) || VHItemUtil::IsSuhobu(item.mIndex) ||
        VHItemUtil::IsTatongMatItem(item.mIndex) ||
        IsOneOf(sort, Sort::TUSIN_TICKET, Sort::EVENT_ITEM, Sort::JEWEL, Sort::MOTOO_ENTRY);
    // Being stackable makes an item usable unless it is a material for something else. LEVEL_JUMP
    // is accepted before both tests.
    if (sort == Sort::LEVEL_JUMP || (VHItemUtil::IsDuplicateItem(row) && !isMaterial))
      actions.First = USE;
  }
  return actions;
}

int VHBoxRoom::RewardsOf(int box) {
  const VH_GACHA_DATA* draw = VHGachaTableUtil::FindDraw(box);
  // A box without a draw counts as giving one reward.
  return draw ? VHGachaTableUtil::GetGachaRewardAmount(draw) : 1;
}

bool VHBoxRoom::CanOpen(VHItemRow box, int count) {
  if (!box) return false;
  if (box.Sort() == Sort::MONEY_BAG) return true;
  // A single box needs a slot for each of its rewards, so one with 3 rewards needs 3. Several at
  // once are offered only for boxes with one reward, so 10 boxes need 10 slots.
  const int needed = count == 1 ? RewardsOf(box->mIndex) : count;
  // At least one empty slot is required, even if the count or the number of rewards is 0.
  return VHInvenUtil::GetEmptySlotCountInInven() >= std::max(needed, 1);
}
