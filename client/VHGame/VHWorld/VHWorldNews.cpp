/*
 * Turns announcements into a line on the scene, an event for the panels or, in a few cases, a call
 * into another part of VHGame. A handler that names an item, monster or zone in a line first looks
 * it up and shows nothing if the tables don't know it. It then hands a line id and its texts to
 * Show, which finds the row for that id. The texts carry no names, only positions, so their order
 * is part of what a handler promises. Handlers that only broadcast do so without a lookup. Nothing
 * is remembered from one announcement to the next.
 */
#include "client/VHGame/VHWorld/VHWorldNews.h"

#include <algorithm>
#include <optional>

#include "client/VHDataTable/VHBroadcastMsgTable.h"
#include "client/VHDataTable/VHItemDataTable.h"
#include "client/VHDataTable/VHMonsterDataTable.h"
#include "client/VHDataTable/VHZoneDataTable.h"
#include "client/VHDefine/E_BRODCAST_MSG_TYPE.h"
#include "client/VHDefine/E_EXTRA_SOUND_TYPE.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHGame/VHGame.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHUI/VHUICommon/VHUIScene.h"
#include "client/VHUtils/VHContentUtils/VHItemUtil.h"
#include "client/VHUtils/VHContentUtils/VHMonsterUtil.h"
#include "client/VHUtils/VHContentUtils/VHTribeUtil.h"
#include "client/VHUtils/VHContentUtils/VHZoneUtil.h"
#include "client/VHUtils/VHContentUtils/VH_ITEM_DATA_EXTENSIONS.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"

using engine::Format;
using State = VH_GLOBAL_DATA;
using namespace VHEnum;

namespace {

using Args = std::vector<std::string>;

// False when the table doesn't know the line.
bool Show(VHUIScene* scene, int id, Args args = {}) {
  const VH_BROADCAST_MSG_DATA* row = nullptr;
  // A null scene counts as a failure too, so callers can pass VHUIScene::Current() without a test
  // of their own.
  if (!scene || !VHBroadcastMsgTable::TRY_GET_BROADCAST_MESSAGE_DATA(id, row)) return false;
  scene->ShowBroadcastMsg(row, std::move(args));
  return true;
}

// For callers that need neither the result nor a test for a missing scene: IVHGameUI::Instance
// must exist here. A line that the table lacks is dropped silently.
void Show(int id, Args args = {}) {
  Show(&IVHGameUI::Instance->Scene(), id, std::move(args));
}

// Null for an unknown item. Some callers read the row, others use it only as the test that the
// item may be announced.
const VH_ITEM_DATA* ItemRow(const ITEM_FACTOR& item) {
  const VH_ITEM_DATA* row = nullptr;
  return VHItemDataTable::TRY_GET_ITEM_DATA(item.mIndex, row) ? row : nullptr;
}

// Empty when the index is unknown, so that callers can drop the whole announcement instead of
// showing a line without a name.
std::optional<std::string> MonsterName(int monsterIndex) {
  const VH_MONSTER_DATA* row = nullptr;
  if (!VHMonsterDataTable::TRY_GET_MONSTER_DATA(monsterIndex, row)) return std::nullopt;
  return VHMonsterUtil::GetMonsterName(row);
}

// Only the result of the lookup counts; the row is thrown away.
bool IsZone(int zoneNumber) {
  const VH_ZONE_DATA* row = nullptr;
  return VHZoneDataTable::TRY_GET_ZONE_DATA(zoneNumber, row);
}

// An attack on what a tribe owns; only its members hear of it.
void ShowAttack(int id, int tribe, const std::string& guildName, const std::string& avatarName,
                int zoneNumber, int monsterIndex) {
  const VH_ZONE_DATA* zone = nullptr;
  // Both lookups must succeed before anything else: the zone's row tells whose property was
  // attacked, and the line needs the monster's name.
  const auto monster = MonsterName(monsterIndex);
  if (!monster || !VHZoneDataTable::TRY_GET_ZONE_DATA(zoneNumber, zone)) return;
  // The owner is the tribe of the zone, not the parameter tribe, which is the attacker's and
  // serves only for names and colours below.
  if (State::CUR_AVATAR().mTribe[0] != static_cast<int>(zone->mTribeType)) return;
  // An attacker without a guild goes by the name of the tribe.
  const std::string attacker = guildName.empty() ? VHTribeUtil::GetTribeName(tribe) : guildName;
  // A missing avatar name still takes its place as an empty text, so the line gets four texts in
  // either case.
  Show(id, {VHZoneUtil::GetMapName(zoneNumber), *monster,
            VHTribeUtil::GetTribeColorWithName(tribe, attacker),
            avatarName.empty() ? "" : VHTribeUtil::GetTribeColorWithName(tribe, avatarName)});
}

// The one value of damageSort that picks the "destroyed" line; any other value gives the
// "attacked" line.
constexpr int kDestroyed = 3;  // in place of damage

}  // namespace

// ---- Items and rankings

void VHWorldNews::R_NEWS_INFO_GetPetComPoseItem(const std::string& avatarName,
                                                const ITEM_FACTOR& item) {
  if (ItemRow(item)) Show(PET_COMPOSED, {avatarName, VH_ITEM_DATA_EXTENSIONS::GetItemName(item)});
}

void VHWorldNews::R_NEWS_INFO_EnhanceAppeal(const std::string& avatarName,
                                            const ITEM_FACTOR& item) {
  if (const VH_ITEM_DATA* row = ItemRow(item))
    Show(ENHANCE_APPEAL,
         {avatarName, VHStringTable::Get(row->mNameID), std::to_string(item.mImprove)});
}

void VHWorldNews::R_NEWS_INFO_GetItemGrade4(const std::string& avatarName,
                                            const ITEM_FACTOR& item) {
  const VH_ITEM_DATA* row = ItemRow(item);
  if (!row) return;
  const engine::Color c = VHItemUtil::GetItemGradeBorderColor(row);
  // Scales a part from 0..1 to 0..255 and rounds to the nearest: 0.5 gives 127.5, plus 0.5 is 128,
  // hex 80. A part above 1 would need three hex digits and break the eight-digit code built below.
  const auto byte = [](float part) { return static_cast<int>(part * 255 + 0.5f); };
  // The third text is the colour of the item's grade as RRGGBBAA: red 1, green 0.5, blue 0, alpha
  // 1 become FF8000FF.
  Show(GET_ITEM_GRADE4,
       {avatarName, VH_ITEM_DATA_EXTENSIONS::GetItemName(item),
        Format("{0:X2}{1:X2}{2:X2}{3:X2}", byte(c.r), byte(c.g), byte(c.b), byte(c.a))});
}

void VHWorldNews::R_NEWS_INFO_CharRanking(int sort, int rank, const std::string& avatarName,
                                          const ITEM_FACTOR& item) {
  // Sort 1 is the character ranking and 2 the war ranking; other sorts are ignored, as is an
  // unknown item.
  if ((sort != 1 && sort != 2) || !ItemRow(item)) return;
  Show(sort == 1 ? CHAR_RANKING : WAR_RANKING,
       {std::to_string(rank), avatarName, VH_ITEM_DATA_EXTENSIONS::GetItemName(item),
        Format("{0:n0}", item.mDuplication)});
}

void VHWorldNews::R_NEWS_INFO_ITEM_COLLECTION_ALL_CLEAR(const std::string& avatarName) {
  // Goes through the current scene, which may be null; then, as with an empty name, nothing is
  // shown.
  if (!avatarName.empty()) Show(VHUIScene::Current(), ITEM_COLLECTION_ALL_CLEAR, {avatarName});
}

// Of the two sums only silver reaches the line; tribe and gold are ignored.
void VHWorldNews::R_NEWS_INFO_GuildRanking(int rank, int, const std::string& guildName, int,
                                           int silver) {
  Show(GUILD_RANKING, {std::to_string(rank), guildName, Format("{0:N0}", silver)});
}

void VHWorldNews::R_NEWS_INFO_JackpotInfo(int tribe1, int, const std::string&,
                                          const std::string& avatarName, int itemIndex,
                                          int itemNum) {
  const VH_ITEM_DATA* row = nullptr;
  if (!VHItemDataTable::TRY_GET_ITEM_DATA(itemIndex, row))
    return engine::LogError(
        Format("##### [mIndex:[{0}]]-아이템 데이터가 잘못되었습니다.", itemIndex));
  // Coloured before the branch because both ways use it. The comparison below needs the plain
  // avatarName, since the coloured text wouldn't equal the player's own name.
  const std::string winner = VHTribeUtil::GetTribeColorWithName(tribe1, avatarName);
  // The winner gets an event with the raw index and number in place of the line that the others
  // see.
  if (avatarName == State::CUR_AVATAR().mAvatarName)
    VHMessenger<std::string, int, int>::Broadcast(VHMsgID::UI_R_JACKPOT_INFO, winner, itemIndex,
                                                  itemNum);
  else
    Show(JACKPOT, {winner, VHStringTable::Get(row->mNameID), Format("{0:n0}", itemNum)});
}

void VHWorldNews::R_NEWS_INFO_JackpotResult() {
  IVHGameUI::Instance->Scene().ShowCommonMsg(VHStringTable::Get(233078_str));
}

// ---- Wars

void VHWorldNews::UpdatePortal(const std::array<int, 3>& guardCounts) {
  // Hands over the address of the caller's array, not a copy.
  _Game.Portals.UpdatePortal(&guardCounts);
}

void VHWorldNews::R_NEWS_INFO_GuardTowerState(int tribe1, int, const std::string& guildName,
                                              const std::string& avatarName, int zoneNumber,
                                              int damageSort, int monsterIndex) {
  // damageSort comes before monsterIndex here, but after it in R_NEWS_INFO_TribeStone_State. Both
  // are ints, so the compiler won't notice a mix-up.
  ShowAttack(damageSort == kDestroyed ? GUARD_TOWER_DESTROYED : GUARD_TOWER_ATTACKED, tribe1,
             guildName, avatarName, zoneNumber, monsterIndex);
}

void VHWorldNews::R_NEWS_INFO_TribeStone_State(int tribe1, int, const std::string& guildName,
                                               const std::string& avatarName, int zoneNumber,
                                               int monsterIndex, int damageSort) {
  ShowAttack(damageSort == kDestroyed ? TRIBE_STONE_DESTROYED : TRIBE_STONE_ATTACKED, tribe1,
             guildName, avatarName, zoneNumber, monsterIndex);
}

void VHWorldNews::R_NEWS_INFO_ZONE49_OCCUPY(int tribe, const std::string& guildName,
                                            const std::string& avatarName, int sort) {
  VHMessenger<int, std::string, std::string, int>::Broadcast(VHMsgID::R_NEWS_INFO_ZONE49_OCCUPY,
                                                             tribe, guildName, avatarName, sort);
}

void VHWorldNews::R_NEWS_INFO_ZONE91_OCCUPY(int tribe, const std::string& guildName,
                                            const std::string& avatarName, int sort) {
  VHMessenger<int, std::string, std::string, int>::Broadcast(VHMsgID::R_NEWS_INFO_ZONE91_OCCUPY,
                                                             tribe, guildName, avatarName, sort);
}

void VHWorldNews::R_NEWS_INFO_TribeWar_RankInfo(VHRankRows& rows) {
  using Ranks = VHRefMessenger1<VHRankRows>;
  // The same rows go to three panels in turn, under one id each. They are passed as a modifiable
  // reference, so a listener that changed them would change what the next one sees.
  Ranks::Broadcast(VHMsgID::R_NEWS_INFO_ZONE49_UI_RANK, rows);
  Ranks::Broadcast(VHMsgID::R_NEWS_INFO_ZONE160_UI_RANK, rows);
  Ranks::Broadcast(VHMsgID::R_NEWS_INFO_ZONE481_UI_RANK, rows);
}

void VHWorldNews::R_NEWS_INFO_TribeWar_RankInfo_World(VHRankRows& rows) {
  VHRefMessenger1<VHRankRows>::Broadcast(VHMsgID::R_NEWS_INFO_ZONE801_UI_RANK, rows);
}

void VHWorldNews::R_NEWS_INFO_TribeWar_10TimesKillInfo(int, const std::string&,
                                                       const std::string& avatarName, int point) {
  // One line for each full ten, which needs the ids from KILLS_10 to KILLS_100 to be consecutive:
  // 10 gives KILLS_10, 37 gives KILLS_10 + 2, and a high count such as 250 stays at KILLS_100.
  // Below 10 the sum would fall before KILLS_10, hence the test. The text shows the exact points,
  // 37 and not 30. The plus sign makes an int of KILLS_100, because std::min wants two arguments
  // of one type.
  if (point >= 10)
    Show(std::min(KILLS_10 - 1 + point / 10, +KILLS_100), {avatarName, std::to_string(point)});
}

void VHWorldNews::R_NEWS_INFO_FOR_MY_WORLD_RANK(int rank) {
  // The sound accompanies the line and is skipped when the line can't be shown; the event below
  // goes out either way.
  if (Show(VHUIScene::Current(), MY_WORLD_RANK, {std::to_string(rank)}))
    _Game.Sound.PLAY_EXTRA_SOUND(WAR_COUNTING);
  VHMessenger<int>::Broadcast(VHMsgID::R_NEWS_INFO_FOR_MY_WORLD_RANK, rank);
}

void VHWorldNews::R_ZONE_851_TYPE_TIME_INFO(int time) {
  // Acts only once the time has run out; a positive time is ignored.
  if (time <= 0) _Game.WorldWarHop.ReturnToOriZone();
}

// ---- Bosses, dungeons, pedlars and the auction in the field

void VHWorldNews::R_BOSS_DAMAGE_INFO(int sort, int totalDamage) {
  if (sort == 1) Show(VHUIScene::Current(), BOSS_DAMAGE, {Format("{0:n0}", totalDamage)});
}

void VHWorldNews::R_NEWS_INFO_FieldBossAlarm(int zoneNumber, int monsterIndex,
                                             bool isSpawnOrKilled) {
  const auto monster = MonsterName(monsterIndex);
  // An unknown zone also silences the news of a kill, although that line doesn't name the zone.
  if (!monster || !IsZone(zoneNumber)) return;
  if (isSpawnOrKilled)
    Show(FIELD_BOSS_SPAWNED, {VHZoneUtil::GetMapName(zoneNumber), *monster});
  else
    Show(FIELD_BOSS_KILLED, {*monster});
}

void VHWorldNews::R_NEWS_INFO_LDdungeonTime(int maxTime, int remainTime) {
  VHMessenger<int, int>::Broadcast(VHMsgID::UI_SENG_SA_DONG_TIME, maxTime, remainTime);
}

void VHWorldNews::R_NEWS_INFO_FieldBobusangAlarm(int zoneNumber) {
  // The zone only has to be known; its name isn't part of the line.
  if (IsZone(zoneNumber)) Show(FIELD_BOBUSANG);
}

void VHWorldNews::R_NEWS_INFO_BobusangRankInfo(const std::vector<std::string>& names,
                                               const std::vector<int>& levels,
                                               const std::vector<int>& points) {
  VHMessenger<std::vector<std::string>, std::vector<int>, std::vector<int>>::Broadcast(
      VHMsgID::R_NEWS_INFO_BOBUSANG_OCCUPY, names, levels, points);
}

void VHWorldNews::R_NEWS_INFO_FieldAuctionItemInfo(int auctionIndex, ITEM_FACTOR& item, int state) {
  // State 0 just opens the panel; the item and the auction's index aren't passed on then.
  if (state == 0)
    IVHGameUI::Instance->OpenFieldAuctionPanel();
  else
    VHRefMessenger1<int, int, ITEM_FACTOR>::Broadcast(VHMsgID::UI_FIELD_AUCTION_ITEM_INFO, state,
                                                      auctionIndex, item);
}

void VHWorldNews::R_NEWS_INFO_FieldAuction(int time, int price, const std::string& avatarName,
                                           ITEM_FACTOR& item, int auctionState) {
  // The state comes first in the event though it is the last parameter. State, time and price are
  // all ints, so listeners must keep to this order.
  VHRefMessenger1<int, int, int, std::string, ITEM_FACTOR>::Broadcast(
      VHMsgID::UI_FIELD_AUCTION, auctionState, time, price, avatarName, item);
}
