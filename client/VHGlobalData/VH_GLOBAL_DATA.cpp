/*
 * Keeps the client's shared state in static members: login, avatars, zone, guild, quest, mail and
 * ranks. Initialize puts it in its starting state, then setters copy in new values, many of them
 * into the avatar that CUR_AVATAR gives, so the slot must be chosen before they run. Some setters
 * also broadcast a message to tell listeners of the change. The quest functions derive their
 * answers from the avatar's quest numbers and the quest table.
 */
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"

#include <algorithm>

#include "client/VHCommon/VHMessenger/VHMessenger.h"
#include "client/VHDataTable/VHItemDataTable.h"
#include "client/VHDataTable/VHQuestDataTable.h"
#include "client/VHDataTable/VHZoneDataTable.h"
#include "engine/services/Preferences.h"

// Member and record type share one name. Inside the class's functions the bare name means the
// member, so the type has to be written with a leading :: there.
std::array<G_AVATAR_INFO, 9> VH_GLOBAL_DATA::G_AVATAR_INFO;
G_OBJECT_FOR_AVATAR VH_GLOBAL_DATA::G_OBJECT_FOR_AVATAR;
G_GUILD_INFO VH_GLOBAL_DATA::G_GUILD_INFO;
G_PARTY_INFO VH_GLOBAL_DATA::G_PARTY_INFO;
G_TRIBE_INFO VH_GLOBAL_DATA::G_TRIBE_INFO;
G_WORLD_INFO VH_GLOBAL_DATA::G_WORLD_INFO;

namespace {

// Writes only where the list has the index.
template <typename List, typename Value>
void PutIfThere(List& list, int index, const Value& value) {
  if (index >= 0 && index < static_cast<int>(list.size())) list[index] = value;
}

// Writes the field that `sort`, counted from 1, stands for, if there is one.
void PutBySort(int sort, int value, std::initializer_list<int*> fields) {
  // The order of the list is the numbering: sort 1 is its first field. A sort of 0 or one past the
  // end writes nothing.
  if (sort >= 1 && sort <= static_cast<int>(fields.size())) *fields.begin()[sort - 1] = value;
}

}  // namespace

// Reads the saved GM speed through InitGMInfo, so the preferences must be usable before this is
// called.
void VH_GLOBAL_DATA::Initialize() {
  G_ID.clear();
  PLAYER_LIMIT_NUM = 100;
  PLAYER_PRESENT_NUM = 0;
  NetErrorState = 0;
  PowerSaveMode = false;
  InitAvatarInfo();
  InitGuildInfo();
  InitPartyInfo();
  InitTribeInfo();
  InitLoginInfo();
  InitInGameInfo();
  InitQuestInfo();
  InitCurZoneInfo();
  InitWorldInfo();
  InitGMInfo();
}

void VH_GLOBAL_DATA::InitAvatarInfo() {
  MY_OBJECT_INDEX = MY_UNIQUE_NUMEBR = 0;
  // Cleared one at a time, so the temporary is a single record of roughly 30 KB and not all nine
  // at once.
  for (auto& avatar : G_AVATAR_INFO) avatar = {};
  // Set directly and not through SetCurrAvatarSlotIndex, which would overwrite the saved slot with
  // 0.
  _CurAvatarIndex = 0;
  G_OBJECT_FOR_AVATAR = {};
}

void VH_GLOBAL_DATA::InitLoginInfo() {
  LoginType = VHEnum::E_LOGIN_TYPE::EDITOR;
  USER_ID.clear();
  USER_PWD.clear();
}

void VH_GLOBAL_DATA::InitCurZoneInfo() {
  CUR_ZONE_NUMBER = CUR_ZONE_PORT = 0;
  CUR_ZONE_IP.clear();
  // Null until SetCurZoneInfo is called, so readers have to allow for that.
  CUR_ZONE_DATA = nullptr;
  CUR_ZONE_MAX_Y = 0;
}

void VH_GLOBAL_DATA::InitGMInfo() {
  // Going through SetGMSpeed brings a stored number outside the limits back into range.
  SetGMSpeed(engine::ThePreferences().GetInt("GM_SPEED", GM_MIN_SPEED));
}

void VH_GLOBAL_DATA::InitInGameInfo() {
  // -1 for both numbers stands for no target.
  SetCommunicationTargetInfo(-1, -1);
  AUTO_MOVE_INFO.Clear();
}

void VH_GLOBAL_DATA::SetLoginInfo(VHEnum::E_LOGIN_TYPE loginType, const std::string& userID,
                                  const std::string& userPwd, const std::string& socialID,
                                  const std::string& userEmail) {
  LoginType = loginType;
  USER_ID = userID;
  USER_PWD = userPwd;
  SOCIAL_ID = socialID;
  USER_EMAIL = userEmail;
}

void VH_GLOBAL_DATA::SetSelectedServerNumber(int number) {
  // Chat is dropped only on a real change; choosing the same server again keeps it.
  if (number != SelectedServerNumber) EmptyChatLists();
  SelectedServerNumber = number;
}

void VH_GLOBAL_DATA::SetPlayerNumInfo(int numLimit, int numPresent) {
  PLAYER_LIMIT_NUM = numLimit;
  PLAYER_PRESENT_NUM = numPresent;
}

bool VH_GLOBAL_DATA::HasAvatarInfo(int slotIndex) {
  // The bounds are tested before the slot is read, so any index may be asked about, -1 included.
  return slotIndex >= 0 && slotIndex < 9 && !G_AVATAR_INFO[slotIndex].mAvatarName.empty();
}

bool VH_GLOBAL_DATA::HasAnyAvatarInfo() {
  return std::any_of(G_AVATAR_INFO.begin(), G_AVATAR_INFO.end(),
                     [](const auto& avatar) { return !avatar.mAvatarName.empty(); });
}

void VH_GLOBAL_DATA::SetMyAvatarInfo(int objectIndex, int uniqueNumber) {
  MY_OBJECT_INDEX = objectIndex;
  MY_UNIQUE_NUMEBR = uniqueNumber;
}

void VH_GLOBAL_DATA::SetCharCreateLimitInfo(int total, int tribe1, int tribe2, int tribe3) {
  LimitTotalCreateState = total;
  LimitTribe1_CreateState = tribe1;
  LimitTribe2_CreateState = tribe2;
  LimitTribe3_CreateState = tribe3;
}

void VH_GLOBAL_DATA::SetCurrAvatarSlotIndex(int slotIndex) {
  // An index outside the nine slots goes to the nearest one: 12 becomes 8, -1 becomes 0. The
  // clamped index is the one saved.
  _CurAvatarIndex = std::clamp(slotIndex, 0, 8);
  engine::ThePreferences().SetInt(GetPrefsAvatarSlotKey(), _CurAvatarIndex);
}

int VH_GLOBAL_DATA::GetSavedAvatarSlotIndex() {
  // Returned as stored, without a check that the slot still holds an avatar; HasAvatarInfo answers
  // that.
  return engine::ThePreferences().GetInt(GetPrefsAvatarSlotKey());
}

void VH_GLOBAL_DATA::ClearNameChangeState() {
  CHANGEING_AVATAR_NAME_INDEX = -1;
  IS_CHANGEING_NAME_STATE = false;
}

// Clears what belongs to one character's session, but only if the server or the avatar's name
// differs from the last call. Coming back with the same pair therefore keeps chat, killer and mail
// count. The server and the avatar slot must be set before, since the pair is built from them.
void VH_GLOBAL_DATA::StartPlaying() {
  std::pair played(SelectedServerNumber, CUR_AVATAR().mAvatarName);
  if (played == _Played) return;
  _Played = std::move(played);
  InitNTLeaderInfo();
  IsPlayerOccupiedByNetwork = NPCMeetQuestComplete = false;
  KILLER = {};
  EmptyChatLists();
  SetMailCount(0);
}

void VH_GLOBAL_DATA::SetCurAvatarEquipInfo(int equipInfoIndex, const ITEM_FACTOR& item) {
  constexpr int kWeaponSlot = 5;
  const VH_ITEM_DATA* data = nullptr;
  // Only the weapon slot changes the avatar's weapon type. If the item table doesn't know the
  // item, the old type stays, while the item itself is still stored below.
  if (equipInfoIndex == kWeaponSlot && VHItemDataTable::TRY_GET_ITEM_DATA(item.mIndex, data)) {
    CUR_AVATAR().mWeapon = AskWeaponType(static_cast<int>(data->mSort));
  }
  PutIfThere(CUR_AVATAR().mEquipInfo, equipInfoIndex, item);
}

void VH_GLOBAL_DATA::SetCurAvatarInventoryInfo(int inventoryInfoIndex, const ITEM_FACTOR& item) {
  PutIfThere(CUR_AVATAR().mInventoryInfo, inventoryInfoIndex, item);
}

void VH_GLOBAL_DATA::SetCurAvatarTradeInfo(int tradeInfoIndex, const ITEM_FACTOR& item) {
  PutIfThere(CUR_AVATAR().mTradeInfo, tradeInfoIndex, item);
}

void VH_GLOBAL_DATA::SetCurAvatarStoreInfo(int storeInfoIndex, const ITEM_FACTOR& item) {
  // Unlike the equipment, inventory and trade setters, which ignore a bad index, at() throws
  // std::out_of_range here. The skill, qigong, community option and Z451 setters do the same.
  CUR_AVATAR().mStoreInfo.at(storeInfoIndex) = item;
}

void VH_GLOBAL_DATA::SetCurAvatarInventorySilverMoney(const ITEM_FACTOR& money) {
  CUR_AVATAR().mInventorySilverMoney = money.mDuplication;
}

void VH_GLOBAL_DATA::SetCurAvatarGoldMoney(const ITEM_FACTOR& money) {
  CUR_AVATAR().mGoldMoney = money.mDuplication;
}

void VH_GLOBAL_DATA::SetCurAvatarStatPointInfo(int statPoint, int vitality, int ki, int strength,
                                               int wisdom) {
  auto& avatar = CUR_AVATAR();
  avatar.mStatPoint = statPoint;
  avatar.mVitality = vitality;
  avatar.mKi = ki;
  avatar.mStrength = strength;
  avatar.mWisdom = wisdom;
}

void VH_GLOBAL_DATA::SetCurAvatarSkillInfo(int slot, int column, int value) {
  CUR_AVATAR().mSkillInfo.at(slot).at(column) = value;
}

void VH_GLOBAL_DATA::SetAutoRecoveryRatio(int life, int mana) {
  CUR_AVATAR().mAutoRecoveryLifeRatio = life;
  CUR_AVATAR().mAutoRecoveryManaRatio = mana;
}

void VH_GLOBAL_DATA::SetCurAvatarPotionStat(int sort, int value) {
  auto& a = CUR_AVATAR();
  // Sort 3, for example, writes mStrengthPotion; 0 and 7 write nothing. Reordering this list would
  // send values to the wrong potion.
  PutBySort(sort, value,
            {&a.mLifePotion, &a.mManaPotion, &a.mStrengthPotion, &a.mWisdomPotion,
             &a.mElementAttackPotion, &a.mElementDefensePotion});
}

void VH_GLOBAL_DATA::SetCurAvatarEXPDOubleTime(int sort, int value) {
  auto& a = CUR_AVATAR();
  // Sort 2 is mEXP010Time, which stands between the two double times.
  PutBySort(sort, value, {&a.mEXPDoubleTime, &a.mEXP010Time, &a.mSungEXPDoubleTime});
}

void VH_GLOBAL_DATA::SetCurAvatarJackPotNum(int sort, int value) {
  PutBySort(sort, value, {&CUR_AVATAR().mJackpotNum, &CUR_AVATAR().mJackpotNum_2});
}

void VH_GLOBAL_DATA::SetCurAvatarQigongInfo(int index, int value1, int value2) {
  CUR_AVATAR().mQigongInfo.at(index) = {value1, value2};
}

void VH_GLOBAL_DATA::SetCurAvatarCommuityOptionInfo(int index, int value) {
  CUR_AVATAR().mCommunityOptionInfo.at(index) = value;
}

void VH_GLOBAL_DATA::SetCurAvatarWeaponCollectionInfo(int entry, int tableIndex, int socket) {
  auto& list = CUR_AVATAR().mWeaponCollection;
  if (entry < 0 || entry >= static_cast<int>(list.size())) return;
  // Both indexes are checked before the first write, so a bad socket doesn't leave a row with a
  // new index and no socket filled. Filled sockets are only added here, one per call.
  if (socket < 0 || socket >= static_cast<int>(list[entry].mSocket.size())) return;
  list[entry].mIndex = tableIndex;
  list[entry].mSocket[socket] = 1;
}

void VH_GLOBAL_DATA::SetCurAvatarBattlePassInfo(int type, int order, int value, int status) {
  CUR_AVATAR().mBattlePassInfo_1[0] = {type, order, value, status};
}

void VH_GLOBAL_DATA::SetCurAvatarCumulativeInfo(int v0, int v1, int v2, int v3) {
  CUR_AVATAR().mGoldEventInfo = {v0, v1, v2, v3};
}

void VH_GLOBAL_DATA::SetCurAvatarZ451KillPlayerPoint(int index, int value) {
  CUR_AVATAR().mZ451_KillPlayerPoint.at(index) = value;
}

void VH_GLOBAL_DATA::SetGMSpeed(int speed) {
  // Applies to the running client only; the preference that InitGMInfo reads isn't written.
  GM_SPEED = std::clamp(speed, GM_MIN_SPEED, GM_MAX_SPEED);
}

void VH_GLOBAL_DATA::SetCurZoneInfo(int zoneNumber, const std::string& zoneIP, int zonePort,
                                    const VH_ZONE_DATA& zoneData) {
  CUR_ZONE_NUMBER = zoneNumber;
  CUR_ZONE_IP = zoneIP;
  CUR_ZONE_PORT = zonePort;
  // Keeps the address, not a copy: zoneData must stay alive and in place until another zone is set
  // or InitCurZoneInfo clears the pointer.
  CUR_ZONE_DATA = &zoneData;
  CUR_ZONE_MAX_Y = zoneData.mMaxY;
  CUR_ZONE_MAP_INDEX = zoneData.mMapIndex;
  CUR_ZONE_FIELD_BOSS_ALIVE = false;
  // Goes through the setter so that listeners hear of it if the last zone's event boss was still
  // marked alive.
  SetCUR_ZONE_FIELD_EVENTBOSS_ALIVE(false);
}

void VH_GLOBAL_DATA::SetCUR_ZONE_FIELD_EVENTBOSS_ALIVE(bool alive) {
  if (alive == _CurZoneFieldEventBossAlive) return;
  // Stored before the broadcast, so a listener that reads the flag sees the new value. An
  // unchanged value sends no message.
  _CurZoneFieldEventBossAlive = alive;
  VHMessenger<bool>::Broadcast(VHMsgID::ZONE_EVENT_MONSTER_ALIVE, alive);
}

void VH_GLOBAL_DATA::SetGuildScoreInfo(int score1, int score2) {
  // The third score isn't touched.
  G_GUILD_INFO.mScore[0] = score1;
  G_GUILD_INFO.mScore[1] = score2;
}

void VH_GLOBAL_DATA::SetGuildMoney(int gold, int silver) {
  G_GUILD_INFO.mGoldMoney = gold;
  G_GUILD_INFO.mSilverMoney = silver;
}

void VH_GLOBAL_DATA::SetGuildMemberLoginTime(int member, int value) {
  PutIfThere(G_GUILD_INFO.mMemberLoginTime, member, value);
}

void VH_GLOBAL_DATA::SetGuildMemberLogoutTime(int member, int value) {
  PutIfThere(G_GUILD_INFO.mMemberLogoutTime, member, value);
}

void VH_GLOBAL_DATA::SetGuildMemberLevelInfo(int member, int value) {
  PutIfThere(G_GUILD_INFO.mMemberLevel, member, value);
}

void VH_GLOBAL_DATA::SetTribePoint(int point1, int point2, int point3) {
  TRIBE_POINT_INFO_1 = point1;
  TRIBE_POINT_INFO_2 = point2;
  TRIBE_POINT_INFO_3 = point3;
}

void VH_GLOBAL_DATA::SetWorldInfo_Tribe_Stone(int stone, int tribe) {
  auto& w = G_WORLD_INFO;
  // Stone 0 is the monster stone and 1 to 3 are the tribes' stones; the value stored is the tribe
  // passed in. Other stone numbers are ignored.
  int* const owners[] = {&w.mMonsterStone, &w.mTribeStone_1, &w.mTribeStone_2, &w.mTribeStone_3};
  if (stone >= 0 && stone < 4) *owners[stone] = tribe;
}

void VH_GLOBAL_DATA::SetCommunicationTargetInfo(int targetIndex, int targetUniqueNumber) {
  CommunicationTargetIndex = targetIndex;
  CommunicationTargetUniqueNumber = targetUniqueNumber;
}

void VH_GLOBAL_DATA::SetKillerInfo(int hitSort, const std::string& avatarName, int tribe,
                                   const std::string& guildName) {
  KILLER = {hitSort, avatarName, tribe, guildName};
}

void VH_GLOBAL_DATA::SET_AUTO_MOVE_INFO(VHEnum::E_AUTO_MOVE_DEST_TYPE destType, int infoIndex,
                                        int destZoneNumber, int destObjIndex, engine::Vec3 destPos,
                                        bool forQuest, bool moveImmediately) {
  // Replaces any pending move as a whole. The values follow the member order of the struct, and
  // the leading true marks the move as pending.
  AUTO_MOVE_INFO = {true,         destType, infoIndex, destZoneNumber,
                    destObjIndex, destPos,  forQuest,  moveImmediately};
}

void VH_GLOBAL_DATA::SetMailCount(int count) {
  _MailCount = count;
  // Sent on every call, even if the count is the same.
  VHMessenger<>::Broadcast(VHMsgID::UPDATE_NEW_MARKS);
}

void VH_GLOBAL_DATA::UpdateQuestInfo(int info1, int info2, int info3, int info4, int info5) {
  CUR_AVATAR().mQuestInfo = {info1, info2, info3, info4, info5};
  // The mark belonged to the previous quest state. CurQuestIndex isn't worked out again here;
  // ResetCurQuestInfo does that.
  NPCMeetQuestComplete = false;
}

// Finds the quest to show from the avatar's progress. With quest numbers {4, 0} nothing is taken,
// so step 5 is looked up; with {5, 1} step 5 is already taken and is looked up itself.
// CurQuestIndex stays 0 if there is no such quest or the level is too low.
void VH_GLOBAL_DATA::ResetCurQuestInfo() {
  CurQuestIndex = CurQuestNeedLevel = 0;
  const auto& avatar = CUR_AVATAR();
  const int progress = avatar.mQuestInfo[0];
  const bool taken = avatar.mQuestInfo[1] != 0;
  // Unsigned, because adding 1 to the largest int would overflow, which is undefined for signed
  // numbers.
  const unsigned step = progress + (taken ? 0u : 1u);  // any number may come from the server
  const VH_QUEST_DATA* quest =
      VHQuestDataTable::GET_QUEST_DATA(avatar.RealTribe(), static_cast<int>(step));
  // A row with no next quest counts as no quest, so both values stay 0.
  if (!quest || quest->mNextIndex == 0) return;
  // Set before the level test, so the needed level is known even while the quest is still out of
  // reach. A quest already taken skips that test.
  CurQuestNeedLevel = quest->mLevel;
  if (taken || avatar.mLevel >= quest->mLevel) CurQuestIndex = quest->mIndex;
}

VHEnum::E_QUEST_STATE VH_GLOBAL_DATA::GetCurQuestState() {
  using enum VHEnum::E_QUEST_STATE;
  if (!IsCurQuestReady()) return NONE;
  // Only 1 counts as accepted; whether it is complete is then asked of AskQuestCompleted.
  if (CUR_AVATAR().mQuestInfo[1] != 1) return READY;
  return AskQuestCompleted(CurQuestIndex) ? COMPLETE : ACCEPT;
}

// Sorts 2 and 6 name the item in mSolution[1], the others in mSolution[0]. Sort 2 also sets the
// amount, in mSolution[2]; otherwise one is enough. If 10 are needed and two slots hold 6 each,
// the answer is false, as the slots aren't added up.
bool VH_GLOBAL_DATA::HasQuestItem(const VH_QUEST_DATA& questData) {
  const bool second = questData.mSort == 2 || questData.mSort == 6;
  const int item = questData.mSolution[second ? 1 : 0];
  const int needed = questData.mSort == 2 ? questData.mSolution[2] : 1;
  const auto& bag = CUR_AVATAR().mInventoryInfo;  // only the first slot with the item counts
  const auto found =
      std::find_if(bag.begin(), bag.end(), [&](const auto& slot) { return slot.mIndex == item; });
  return found != bag.end() && found->mDuplication >= needed;
}

void VH_GLOBAL_DATA::SetRank1UserNickname(const std::string& first, const std::string& second,
                                          const std::string& third) {
  Rank1Nickname = first;
  Rank2Nickname = second;
  Rank3Nickname = third;
}

int VH_GLOBAL_DATA::GetRankPlayer(const std::string& name) {
  // Tested from first to third, so a name held twice gets the better rank. -1 means not among the
  // three.
  return name == Rank1Nickname ? 1 : name == Rank2Nickname ? 2 : name == Rank3Nickname ? 3 : -1;
}

void VH_GLOBAL_DATA::SetGlobalEventRank(std::span<const std::string> names,
                                        std::span<const int> levels, std::span<const int> points) {
  // Filed under the zone the player is in now, so SetCurZoneInfo must have run for that zone
  // first. The zone's earlier list is replaced.
  auto& ranks = RankEvents[CUR_ZONE_NUMBER];
  ranks.clear();
  // The shortest list decides: 10 names, 10 levels and 8 points give 8 rows.
  const auto count = std::min({names.size(), levels.size(), points.size()});
  for (std::size_t i = 0; i < count; ++i) ranks.push_back({names[i], levels[i], points[i]});
}

std::vector<EventRankInfo> VH_GLOBAL_DATA::GetGlobalEventRank(int zoneNumber) {
  // find adds no empty entry for an unknown zone, as [] would. The caller gets a copy, which later
  // updates don't change.
  const auto found = RankEvents.find(zoneNumber);
  return found == RankEvents.end() ? std::vector<EventRankInfo>() : found->second;
}

void VH_GLOBAL_DATA::SetInstShopInfo(int goldDiscountSort, int startHour, int endHour) {
  GOLD_DISCOUNT_SORT = goldDiscountSort;
  GOLD_START_HOUR = startHour;
  GOLD_END_HOUR = endHour;
}
