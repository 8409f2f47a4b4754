#pragma once

#include <array>
#include <map>
#include <span>
#include <string>
#include <utility>
#include <vector>

#include "client/VHDefine/E_COUNTRY_CODE.h"
#include "client/VHDefine/E_LOGIN_TYPE.h"
#include "client/VHGlobalData/AvatarRecords.h"
#include "client/VHGlobalData/ObjectRecords.h"
#include "client/VHGlobalData/SocialRecords.h"
#include "client/VHGlobalData/StateRecords.h"
#include "client/VHGlobalData/TribeRecords.h"
#include "client/VHGlobalData/WorldRecords.h"

struct VH_QUEST_DATA;
struct VH_ZONE_DATA;

// What the client knows of the account that is logged in. The replies of the server fill it,
// screens and rules read it. Setters that take an index throw on one outside their array, unless
// they say that they ignore it. Fields marked "kept" survive Initialize.
class VH_GLOBAL_DATA {
 public:
  // What it asks of the rooms above; each puts its answer in when it is loaded.
  static inline int (*AskWeaponType)(int itemSort) = [](int) { return 0; };
  static inline bool (*AskQuestCompleted)(int questIndex) = [](int) { return false; };
  static inline void (*EmptyChatLists)() = [] {};

  static void Initialize();  // runs at every reset of the application
  static void InitAvatarInfo();
  static void InitLoginInfo();
  static void InitCurZoneInfo();
  static void InitGMInfo();
  static void InitGuildInfo() { G_GUILD_INFO = {}; }
  static void InitPartyInfo() { G_PARTY_INFO = {}; }
  static void InitTribeInfo() { G_TRIBE_INFO = {}; }
  static void InitWorldInfo() { G_WORLD_INFO = {}; }
  static void InitInGameInfo();
  static void InitQuestInfo() { CurQuestIndex = 0; }

  // ---- Login and world selection
  static inline E_COUNTRY_CODE& COUNTRY_CODE = VHCountry::COUNTRY_CODE;  // kept
  static inline VHEnum::E_LOGIN_TYPE LoginType = VHEnum::E_LOGIN_TYPE::EDITOR;
  static inline std::string USER_ID;
  static inline std::string USER_PWD;          // in memory only: never stored, never logged
  static inline std::string SOCIAL_ID;         // kept
  static inline std::string USER_EMAIL;        // kept
  static inline int SelectedServerNumber = 0;  // kept
  static inline int SelectedServerEventExperience = 0;  // kept
  static inline int SelectedServerEventDrop = 0;        // kept
  static inline std::string CurLoginServerIP;           // kept
  static inline int CurLoginServerPort = 0;             // kept
  static inline std::string G_ID;                       // names the account to the zone servers
  static inline int CharBlockInfo = 0;                  // kept
  static inline int PLAYER_LIMIT_NUM = 0;
  static inline int PLAYER_PRESENT_NUM = 0;
  static inline int NetErrorState = 0;  // -1 once a scene has reported the lost connection

  static void SetLoginInfo(VHEnum::E_LOGIN_TYPE loginType, const std::string& userID,
                           const std::string& userPwd, const std::string& socialID,
                           const std::string& userEmail);
  static void SetSelectedServerNumber(int number);  // another world empties the chat lists
  static void SetSelectedServerEventExperince(int value) { SelectedServerEventExperience = value; }
  static void SetSelectedServerEventDrop(int value) { SelectedServerEventDrop = value; }
  static void SetCharBlockInfo(int value) { CharBlockInfo = value; }
  static void SetG_ID(const std::string& id) { G_ID = id; }
  static void SetPlayerNumInfo(int numLimit, int numPresent);

  // ---- Avatars and the local player
  static std::array<::G_AVATAR_INFO, 9> G_AVATAR_INFO;  // slots 0-8, on the wire 1-9
  static ::G_OBJECT_FOR_AVATAR G_OBJECT_FOR_AVATAR;     // the local player's world object
  static inline int MY_OBJECT_INDEX = 0;
  static inline int MY_UNIQUE_NUMEBR = 0;
  static inline bool IS_CHANGEING_NAME_STATE = false;  // kept
  static inline int CHANGEING_AVATAR_NAME_INDEX = -1;  // kept
  static inline int LimitTotalCreateState = 0;         // kept; not 0: no more characters
  static inline int LimitTribe1_CreateState = 0;       // kept
  static inline int LimitTribe2_CreateState = 0;       // kept
  static inline int LimitTribe3_CreateState = 0;       // kept

  static ::G_AVATAR_INFO& CUR_AVATAR() { return G_AVATAR_INFO[_CurAvatarIndex]; }
  static int CurAvatarIndex() { return _CurAvatarIndex; }
  static bool HasAvatarInfo(int slotIndex);
  static bool HasAnyAvatarInfo();
  static void SetAllAvatarInfos(const std::array<::G_AVATAR_INFO, 9>& infos) {
    G_AVATAR_INFO = infos;
  }
  static void SetCurAvatarInfo(const ::G_AVATAR_INFO& info) { CUR_AVATAR() = info; }
  static void SetAvatarObjectInfo(const ::G_OBJECT_FOR_AVATAR& info) { G_OBJECT_FOR_AVATAR = info; }
  static void SetMyAvatarInfo(int objectIndex, int uniqueNumber);
  static void SetCharCreateLimitInfo(int total, int tribe1, int tribe2, int tribe3);
  static std::string GetPrefsAvatarSlotKey() { return USER_ID + "_AVATAR_SLOT"; }
  static void SetCurrAvatarSlotIndex(int slotIndex);  // limited to 0-8; remembered for the account
  static int GetSavedAvatarSlotIndex();
  static void SaveCurSelectAvatarIndex() { CHANGEING_AVATAR_NAME_INDEX = _CurAvatarIndex; }
  static void ClearNameChangeState();
  // The current avatar goes into the world. If another one played last, its mail mark, talks and
  // errands are forgotten.
  static void StartPlaying();

  // ---- The current avatar. An index outside equipment, bag or trade is ignored.
  static void SetCurAvatarEquipInfo(int equipInfoIndex, const ITEM_FACTOR& item);
  static void SetCurAvatarInventoryInfo(int inventoryInfoIndex, const ITEM_FACTOR& item);
  static void SetCurAvatarTradeInfo(int tradeInfoIndex, const ITEM_FACTOR& item);
  static void SetCurAvatarStoreInfo(int storeInfoIndex, const ITEM_FACTOR& item);
  static void SetCurAvatarInventorySilverMoney(const ITEM_FACTOR& money);
  static void SetCurAvatarGoldMoney(const ITEM_FACTOR& money);
  static void SetCurAvatarTradeSilverInfo(int v) { CUR_AVATAR().mTradeSilverMoney = v; }
  static void SetCurAvatarExperience(float v) { CUR_AVATAR().mExperience = v; }
  static void SetCurAvatarLevel(int v) { CUR_AVATAR().mLevel = v; }
  static void SetPetExperience(int v) { CUR_AVATAR().mEquipInfo[0].mExperience = v; }
  static void SetCurAvatarStatPointInfo(int statPoint, int vitality, int ki, int strength,
                                        int wisdom);
  static void SetCurAvatarSkillPoint(int v) { CUR_AVATAR().mSkillPoint = v; }
  static void SetCurAvatarSkillInfo(int slot, int column, int value);
  static void SetHotSkillInfo(int slot, int v) { CUR_AVATAR().mSkillHotkeyInfo.at(slot) = v; }
  static void SetAutoRecoveryRatio(int life, int mana);
  static void SetCurAvatarPotionStat(int sort, int value);     // other sorts than 1-6 are ignored
  static void SetCurAvatarEXPDOubleTime(int sort, int value);  // … than 1-3
  static void SetCurAvatarJackPotNum(int sort, int value);     // … than 1 and 2
  static void SetCurAvatarQigongInfo(int index, int value1, int value2);
  static void SetCurAvatarAutoHuntInfo(int index, int v) {
    CUR_AVATAR().mAutoHuntInfo.at(index) = v;
  }
  static void SetCurAvatarCommuityOptionInfo(int index, int value);
  static void SetFriendInfo(int index, const std::string& name) {
    CUR_AVATAR().mFriendInfo.at(index) = name;
  }
  // Ignores an entry or a socket that isn't there.
  static void SetCurAvatarWeaponCollectionInfo(int entry, int tableIndex, int socket);
  static void SetCurAvatarBattlePassInfo(int type, int order, int value, int status);
  static void SetCurAvatarCumulativeInfo(int v0, int v1, int v2, int v3);
  static void SetCurAvatarZ451KillPlayerPoint(int index, int value);
  static void SetCurAvatarZ101TypeTime(int v) { CUR_AVATAR().mZone101TypeTime = v; }
  static void SetCurAvatarZ126TypeTime(int v) { CUR_AVATAR().mZone126TypeTime = v; }
  static void SetCurAvatarZ171TypeTime(int v) { CUR_AVATAR().mZone171TypeTime = v; }
  static void SetCurAvatarZ851TypeTime(int v) { CUR_AVATAR().mZone851TypeTime = v; }
  static void SetCurAvatarPetDoubleTime(int v) { CUR_AVATAR().mPetDoubleTime = v; }
  static void SetCurAvatarPvpDamageRatio(int v) { CUR_AVATAR().mPVPDamageRatio = v; }
  static void SetCurAvatarPartyName(const std::string& v) { CUR_AVATAR().mPartyName = v; }
  static void SetCurAvatarGuildCreateTime(int v) { CUR_AVATAR().mGuildCreateTime = v; }
  static void SetCurAvatarGuildPermitTime(int v) { CUR_AVATAR().mGuildPermitTime = v; }
  static void SetCurAvatarGuildNameForPermit(const std::string& v) {
    CUR_AVATAR().mGuildNameForPermit = v;
  }
  static void SetCurAvatarGuildEnterTime(int v) { CUR_AVATAR().mGuildEnterTime = v; }
  static void SetCurAvatarGuildLeaveTime(int v) { CUR_AVATAR().mGuildLeaveTime = v; }
  static void SetCurAvatarGuildName(const std::string& v) { CUR_AVATAR().mGuildName = v; }
  static void SetCurAvatarGuildMarkSort(int v) { CUR_AVATAR().mGuildMarkSort = v; }
  static void SetCurAvatarGuildMarkColor(int v) { CUR_AVATAR().mGuildMarkColor = v; }
  static void SetCurAvatarGuildMemberRole(int v) { CUR_AVATAR().mGuildMemberRole = v; }
  static void SetCurAvatarGuildMemberCallName(const std::string& v) {
    CUR_AVATAR().mGuildMemberCallName = v;
  }
  static void SetCurAvatarGuildFlagState(int v) { CUR_AVATAR().mGuildFlagState = v; }
  static void SetCurAvatarTribeVoteDayInfo(int v) { CUR_AVATAR().mTribeVoteDayInfo = v; }

  // ---- Game master and power saving
  static constexpr int GM_MIN_SPEED = 5, GM_MAX_SPEED = 150;
  static inline int GM_SPEED = GM_MIN_SPEED;
  static inline bool PowerSaveMode = false;
  static void SetGMSpeed(int speed);  // limited to the two bounds

  // ---- Current zone
  static inline int CUR_ZONE_NUMBER = 0;
  static inline std::string CUR_ZONE_IP;
  static inline int CUR_ZONE_PORT = 0;
  static inline const VH_ZONE_DATA* CUR_ZONE_DATA = nullptr;
  static inline int CUR_ZONE_MAP_INDEX = 0;  // kept
  static inline float CUR_ZONE_MAX_Y = 0;
  static inline bool CUR_ZONE_FIELD_BOSS_ALIVE = false;  // kept
  static void SetCurZoneInfo(int zoneNumber, const std::string& zoneIP, int zonePort,
                             const VH_ZONE_DATA& zoneData);
  static bool CUR_ZONE_FIELD_EVENTBOSS_ALIVE() { return _CurZoneFieldEventBossAlive; }
  static void SetCUR_ZONE_FIELD_EVENTBOSS_ALIVE(bool alive);  // announces a change

  // ---- Guild, party, tribe and world
  static ::G_GUILD_INFO G_GUILD_INFO;
  static ::G_PARTY_INFO G_PARTY_INFO;
  static ::G_TRIBE_INFO G_TRIBE_INFO;
  static ::G_WORLD_INFO G_WORLD_INFO;
  static inline int TRIBE_POINT_INFO_1 = 0, TRIBE_POINT_INFO_2 = 0, TRIBE_POINT_INFO_3 = 0;  // kept
  static inline std::string NT_1_LeaderName;  // kept; the leader shown in zones of type 94

  static void SetGuildInfo(const ::G_GUILD_INFO& info) { G_GUILD_INFO = info; }
  static void SetPartyInfo(const ::G_PARTY_INFO& info) { G_PARTY_INFO = info; }
  static void SetTribeInfo(const ::G_TRIBE_INFO& info) { G_TRIBE_INFO = info; }
  static void SetWorldInfo(const ::G_WORLD_INFO& info) { G_WORLD_INFO = info; }
  static void SetGuildName(const std::string& name) { G_GUILD_INFO.mGuildName = name; }
  static void SetGuildNoticeInfo(const std::string& notice) { G_GUILD_INFO.mNotice = notice; }
  static void SetGuildScoreInfo(int score1, int score2);
  static void SetGuildMoney(int gold, int silver);
  static void SetGuildMemberLoginTime(int member, int value);  // these three ignore a wrong index
  static void SetGuildMemberLogoutTime(int member, int value);
  static void SetGuildMemberLevelInfo(int member, int value);
  static void SetPartyName(const std::string& name) { G_PARTY_INFO.mPartyName = name; }
  static void SetTribePoint(int point1, int point2, int point3);
  static void SetWorldInfo_Tribe_Stone(int stone, int tribe);  // ignores other stones than 0-3
  static void SetNTLeaderName(const std::string& name) { NT_1_LeaderName = name; }
  static void InitNTLeaderInfo() { NT_1_LeaderName.clear(); }

  // ---- What the local player is about
  static inline int CommunicationTargetIndex = 0;  // partner of a friend, duel or trade exchange
  static inline int CommunicationTargetUniqueNumber = 0;
  static inline bool IsPlayerOccupiedByNetwork = false;  // kept; engaged in such an exchange
  static inline VHDT::AUTO_MOVE_INFO AUTO_MOVE_INFO;
  static inline VHDT::KILLER_INFO KILLER;  // kept
  static void SetCommunicationTargetInfo(int targetIndex, int targetUniqueNumber);
  static void SetIsPlayerOccupiedByNetwork(bool isBusy) { IsPlayerOccupiedByNetwork = isBusy; }
  static void SetKillerInfo(int hitSort, const std::string& avatarName, int tribe,
                            const std::string& guildName);
  static void SET_AUTO_MOVE_INFO(VHEnum::E_AUTO_MOVE_DEST_TYPE destType, int infoIndex,
                                 int destZoneNumber, int destObjIndex, engine::Vec3 destPos,
                                 bool forQuest, bool moveImmediately);
  static void CLEAR_AUTO_MOVE_STATE() { AUTO_MOVE_INFO.IsAutoMoveState = false; }
  static void CLEAR_AUTO_MOVE_ZONE_NUMBER() { AUTO_MOVE_INFO.DestZoneNumber = 0; }

  // ---- Mail
  static int MailCount() { return _MailCount; }  // unread; kept
  static void SetMailCount(int count);           // refreshes the marks every time

  // ---- Quest
  static inline int CurQuestIndex = 0;              // 0 for none
  static inline int CurQuestNeedLevel = 0;          // kept; level that the next quest needs
  static inline bool NPCMeetQuestComplete = false;  // kept
  static bool IsCurQuestReady() { return CurQuestIndex > 0; }
  static void UpdateQuestInfo(int info1, int info2, int info3, int info4, int info5);
  static void ResetCurQuestInfo();  // finds the quest that the current avatar has or may take
  static VHEnum::E_QUEST_STATE GetCurQuestState();
  static bool HasQuestItem(const VH_QUEST_DATA& questData);

  // ---- Rankings (kept)
  static inline std::string Rank1Nickname, Rank2Nickname, Rank3Nickname;
  static void SetRank1UserNickname(const std::string& first, const std::string& second,
                                   const std::string& third);
  static int GetRankPlayer(const std::string& name);  // 1, 2, 3, or -1
  static void SetGlobalEventRank(std::span<const std::string> names, std::span<const int> levels,
                                 std::span<const int> points);  // of the current zone
  static std::vector<EventRankInfo> GetGlobalEventRank(int zoneNumber);
  static void ClearGlobalEventRank() { RankEvents.clear(); }

  // ---- The announced gold sale (kept)
  static inline int GOLD_DISCOUNT_SORT = 0, GOLD_START_HOUR = 0, GOLD_END_HOUR = 0;
  static void SetInstShopInfo(int goldDiscountSort, int startHour, int endHour);

 private:
  static inline int _CurAvatarIndex = 0;
  static inline std::pair<int, std::string> _Played;  // a world's number and a name there
  static inline bool _CurZoneFieldEventBossAlive = false;
  static inline int _MailCount = 0;
  static inline std::map<int, std::vector<EventRankInfo>> RankEvents;  // by zone number
};
