#pragma once

#include <array>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "client/VHCommon/VHSingletonObj.h"
#include "client/VHDefine/E_LOGIN_TYPE.h"
#include "client/VHGlobalData/AvatarRecords.h"
#include "client/VHGlobalData/ObjectRecords.h"
#include "client/VHGlobalData/RankRecords.h"
#include "client/VHGlobalData/ShopRecords.h"
#include "client/VHNetwork/GATE_INFO.h"
#include "client/VHNetwork/VHRequestID.h"
#include "engine/net/Socket.h"
#include "engine/scene/Task.h"

// The client's one connection to the game servers. Requests (T_…) tell whether they were sent: they
// are refused without a connection and while certain replies are awaited. Outcomes come as events.
//
// Anything that fails here, a listener of a reply's event included, is logged and closes the
// connection. Nobody is told: scenes look at IsSocketAlive on every frame.
class VH_NETWORK_OBJECT : public VHSingletonObj<VH_NETWORK_OBJECT> {
 public:
  static constexpr int kUpdateOrder = -100;  // what came is known before anything else updates

  static inline engine::Network* Network = nullptr;  // chosen by the program that runs the client
  static inline void (*ActivateNetProcessPanel)(bool show) = [](bool) {
  };  // of the current scene UI

  VH_NETWORK_OBJECT();
  ~VH_NETWORK_OBJECT() override;

  // ---- Connection
  // 0 connected, 1 the address can't be used, 2 it failed. Closes an earlier connection first. Some
  // servers don't even refuse: gives up after `patience` seconds.
  engine::Task<int> Connect_2(std::string tServerIP, int tServerPort, double patience = 60);
  void Close();
  bool IsSocketAlive() const { return _Socket != nullptr; }
  void OnUpdate() override;  // reads what came and handles every complete message

  // ---- The worlds, as the locator listed them last
  // 0 a list came; 1 bad address, 2 network failure, 3 maintenance, 4 version refused, 5 refused,
  // 6 no worlds. A failed query keeps the entries, with a count of 0.
  engine::Task<int> GetGateInfo();
  std::array<GATE_INFO, 100> mGATE_INFO;
  int mTOTAL_GATE_INFO_NUM = 0;

  // ---- The only copies of what the servers sent
  G_MEMBER_INFO mG_MEMBER_INFO_FOR_PACKET;
  G_RANK_INFO mG_RANK_INFO_FOR_PACKET;
  G_SHOP_SILVER_INFO mG_SHOP_SILVER_INFO_FOR_PACKET;
  G_SHOP_GOLD_INFO mG_SHOP_GOLD_INFO_FOR_PACKET;
  G_SHOP_POINT_INFO mG_SHOP_POINT_INFO_FOR_PACKET;
  G_SHOP_EVENT_INFO mG_SHOP_EVENT_INFO_FOR_PACKET;

  // ---- What is awaited
  bool CHECK_NETWORK_LOCK_FOR_ACTION() const { return _Waits & (VHWait::R | VHWait::A); }
  bool CHECK_NETWORK_LOCK_FOR_ITEM() const { return _Waits & (VHWait::R | VHWait::I); }
  bool CHECK_NETWORK_LOCK_FOR_RESULT() const { return _Waits & VHWait::R; }
  void ClearWait(unsigned waits) { _Waits &= ~waits; }  // for the handlers of replies
  void ShowNetProcessIndicator(int tWaitPacketID);
  void ConditionalHideNetProcessIndicator(int tPacketID);

  // ---- Login, characters and zones. Slots are counted from 1, looks too.
  bool T_LOAD(int tVersionValue, VHEnum::E_LOGIN_TYPE tLoginType, std::string_view tI_ID,
              std::string_view tGOOGLE_IDENTIFIER, std::string_view tPassword, int tWorldNumber,
              std::string_view tAvatarName, int tZoneSort);
  bool T_CREATE_AVATAR(int tSlotNumber, std::string_view tAvatarName, int tTribe, int tGender,
                       int tHead, int tFace, int tWeapon);
  bool T_DELETE_AVATAR(int tSlotNumber);
  // tSort 1 renames, 2 changes the looks.
  bool T_CHANGE_AVATAR_NAME(int tSort, int tSlotNumber, std::string_view tAvatarName, int tGender,
                            int tHead, int tFace);
  bool T_SET_AVATAR_STATE(int tSlotNumber);
  bool T_ZONE_1(int tSlotNumber, int tZoneNumber);
  bool T_ZONE_2(std::string_view tG_ID);
  bool T_LINK(int tLoginType, std::string_view tLINK_ID, std::string_view tGOOGLE_IDENTIFIER);

  // ---- Actions and fights
  bool T_G_ACTION_INFO_1(const G_ACTION_INFO& tAction);
  bool T_G_ACTION_INFO_1(int tIndex, float tFront, float tCoord_1_X, float tCoord_1_Y,
                         float tCoord_1_Z, float tCoord_2_X, float tCoord_2_Y, float tCoord_2_Z,
                         float tSpeed, int tSkillIndex, int tTargetObjectSort,
                         int tTargetObjectServerIndex, int tTargetObjectUniqueNumber);
  bool T_G_ACTION_INFO_2(int tIndex, float tFront, float tCoord_1_X, float tCoord_1_Y,
                         float tCoord_1_Z);
  bool T_COORD(float tCoord_1_X, float tCoord_1_Y, float tCoord_1_Z);
  // tHitState 1: the local player hit the object; 2: it was hit by the object's bullet.
  bool T_HIT(int tHitState, float tCoord_1_X, float tCoord_1_Y, float tCoord_1_Z,
             int tOtherObjectSort, int tOtherObjectIndex, int tOtherUniqueNumber,
             int tHitActionIndex, int tHitSkillIndex);
  bool T_REVIVE(int tZone481TypeReviveSort);  // 0 plain, 1 defence, 2 attack
  bool T_ZONE_TELEPORT(int tSort, int tIndex, float tCoord_X, float tCoord_Y, float tCoord_Z);

  // ---- Items. Slots are counted from 0; -1 is none, or lets the server choose.
  bool T_USE_INVENTORY_ITEM(int tInventoryInfoIndex_1, int tInventoryInfoIndex_2,
                            int tEquipInfoIndex, int tUseType);
  bool T_INVENTORY_TO_EQUIP(int tInventoryInfoIndex, int tEquipInfoIndex);
  bool T_EQUIP_TO_INVENTORY(int tEquipInfoIndex, int tInventoryInfoIndex);
  bool T_INVENTORY_TO_TRADE(int tInventoryInfoIndex, int tDuplication, int tTradeInfoIndex);
  bool T_TRADE_TO_INVENTORY(int tTradeInfoIndex, int tDuplication, int tInventoryInfoIndex);
  bool T_INVENTORY_TO_STORE(int tInventoryInfoIndex, int tDuplication, int tStoreInfoIndex);
  bool T_STORE_TO_INVENTORY(int tStoreInfoIndex, int tDuplication, int tInventoryInfoIndex);
  bool T_INVENTORY_TO_SHOP(int tInventoryInfoIndex, int tDuplication);
  bool T_SHOP_TO_INVENTORY(int tShopType, int tShopIndex, int tDuplication,
                           int tInventoryInfoIndex);

  // ---- Forge, compose and collection. The object lies in one of the first two slots.
  bool T_ITEM_IMPROVE(int tObjectEquipInfoIndex, int tObjectInventoryInfoIndex,
                      int tStoneInventoryInfoIndex_1, int tStoneInventoryInfoIndex_2);
  bool T_ITEM_MELT(int tObjectEquipInfoIndex, int tObjectInventoryInfoIndex,
                   int tStoneInventoryInfoIndex_1, int tStoneInventoryInfoIndex_2);
  bool T_ITEM_UPGRADE(int tObjectEquipInfoIndex, int tObjectInventoryInfoIndex,
                      int tStoneInventoryInfoIndex);
  bool T_ITEM_DOWNGRADE(int tObjectEquipInfoIndex, int tObjectInventoryInfoIndex,
                        int tStoneInventoryInfoIndex);
  bool T_ITEM_WAKEUP(int tObjectEquipInfoIndex, int tObjectInventoryInfoIndex,
                     int tStoneInventoryInfoIndex);
  bool T_ITEM_TRANSITION(int tObjectEquipInfoIndex, int tObjectInventoryInfoIndex,
                         int tStoneInventoryInfoIndex);
  bool T_ITEM_HOLE(int tObjectEquipInfoIndex, int tObjectInventoryInfoIndex);
  bool T_ITEM_HOLE_PLUS(int tObjectEquipInfoIndex, int tObjectInventoryInfoIndex, int tHoleIndex,
                        int tStoneInventoryInfoIndex);
  bool T_ITEM_HOLE_MINUS(int tObjectEquipInfoIndex, int tObjectInventoryInfoIndex, int tHoleIndex,
                         int tMoneySort);  // 1 silver, 2 gold
  bool T_PET_COMPOSE(int tInventoryInfoIndex_1, int tInventoryInfoIndex_2,
                     int tInventoryInfoIndex_3, int tInventoryInfoIndex_4);
  bool T_WEAPON_COMPOSE(int tInventoryInfoIndex_1, int tInventoryInfoIndex_2,
                        int tInventoryInfoIndex_3, int tInventoryInfoIndex_4);
  bool T_BOOK_COMPOSE(int tInventoryInfoIndex_1, int tInventoryInfoIndex_2,
                      int tInventoryInfoIndex_3, int tInventoryInfoIndex_4);
  bool T_GEM_COMPOSE(int tInventoryInfoIndex_1, int tInventoryInfoIndex_2,
                     int tInventoryInfoIndex_3, int tInventoryInfoIndex_4);
  bool T_EVENT_COMPOSE(int tInventoryInfoIndex_1, int tInventoryInfoIndex_2,
                       int tInventoryInfoIndex_3, int tInventoryInfoIndex_4);
  bool T_REGISTER_WEAPON_COLLECTION(int tTableIndex, int tInventoryInfoIndex_1, int tSocket);

  // ---- Growth and settings of the character
  bool T_USE_SKILL_POINT(int tSkillPoint, int tSkillNumber);
  bool T_USE_STAT_POINT(int tSort, int tVitality, int tKi, int tStrength, int tWisdom);
  bool T_USE_ITEM_HOTKEY(int tItemHotkeyInfoIndex);
  bool T_SET_ITEM_HOTKEY(int tItemHotkeyInfoIndex, int tItemHotkeyInfoSort,
                         int tItemHotkeyInfoNumber, int tItemHotkeyInfoAutoUse);
  bool T_SET_SKILL_HOTKEY(int tSkillHotkeySort, int tSkillIndex);  // counted from 1
  bool T_AUTO_RECOVERY_RATIO(int tAutoRecoveryLifeRatio, int tAutoRecoveryManaRatio);
  bool T_SET_COMMUNITY_OPTION_INFO(int tIndex, int tValue);
  bool T_SET_AUTO_HUNT_INFO(int tIndex, int tValue);
  bool T_QUEST(int tSort);  // 1 accept, 2 next step, 3 complete, 4 give up
  bool T_CHANGE_COSTUME_USE_STATE(int tCostumeViewState);
  bool T_TRY_QIGONG(int tSort, int tQigongInfoIndex, int tUseSpecialItem);

  // ---- Chat, friends, duels, trades
  bool T_CHAT(int tChatType, std::string_view tChatInfo, std::string_view tAvatarName);
  bool T_COMMUNITY(int tSort, int tObjectServerIndex, int tObjectUniqueNumber);
  bool T_NEWS(int tSort, const ITEM_FACTOR& tItem);  // asks the server to announce it

  // ---- Party
  bool T_PARTY_CREATE(int tMemberNum, int tSerachRule);
  bool T_PARTY_OPTION(int tMemberNum, int tSerachRule);
  bool T_PARTY_SEARCH();
  bool T_PARTY_ENTER(std::string_view tPartyName);
  bool T_PARTY_LEAVE();
  bool T_PARTY_BANISH(std::string_view tAvatarName);

  // ---- Guild
  bool T_GUILD_CREATE(std::string_view tGuildName, int tMarkSort, int tMarkColor);
  bool T_GUILD_SEARCH(std::string_view tGuildName);
  bool T_GUILD_PERMIT(std::string_view tGuildName);
  bool T_GUILD_PERMIT_CANCEL();
  bool T_GUILD_PERMIT_ANSWER(std::string_view tAvatarName, int tAnswer);
  bool T_GUILD_LEAVE();
  bool T_GUILD_BANISH(std::string_view tAvatarName);
  bool T_GUILD_EXPAND();
  bool T_GUILD_MEMBER();
  bool T_GUILD_NOTICE(std::string_view tNotice);
  bool T_GUILD_MEMBER_ROLE(std::string_view tAvatarName, int tRole);
  bool T_GUILD_MEMBER_CALLNAME(std::string_view tAvatarName, std::string_view tCallName);
  bool T_GUILD_DELEGATION(std::string_view tAvatarName);
  bool T_GUILD_MASTER_CHANGE();
  bool T_GUILD_MARK_CHANGE(int tMarkSort, int tMarkColor);
  bool T_GUILD_WITHDRAW_MONEY();

  // ---- Tribe
  bool T_REGISTER_TRIBE_VOTE();
  bool T_CANCEL_REGISTER_TRIBE_VOTE();
  bool T_DO_TRIBE_VOTE(int tIndex);
  bool T_SET_TRIBE_SUB_MASTER(std::string_view tAvatarName);
  bool T_OFF_TRIBE_SUB_MASTER(std::string_view tAvatarName);
  bool T_DEMAND_TRIBE_SAFE_INFO();
  bool T_WITHDRAW_TRIBE_SAFE_INFO(int tIndex);

  // ---- Rankings, mail, market, shops and events
  bool T_DEMAND_RANK_INFO();
  bool T_GET_MAILBOX_INFO();
  bool T_MAILBOX_TO_INVENTORY(int tMailboxInfoIndex, int tInventoryInfoIndex);
  bool T_MARKET_REGISTER(int tInventoryInfoIndex, int tDuplication, int tGoldMoney);
  bool T_MARKET_SEARCH(int tItemSort);  // 0: the own listings
  bool T_MARKET_CANCEL(int tMarketInfoIndex);
  bool T_MARKET_BUY(int tMarketInfoIndex, int tPeriod, int tDuplication);
  bool T_AUCTION(int tGoldMoneySize);
  bool T_DEMAND_SHOP_INFO(int tSort);  // 1 silver, 2 gold, 3 kill points, 4 event
  bool T_ATTENDANCE(int tOrder, int tType);
  bool T_EVENT_REWARD_TO_INVENTORY(int tEventInfoIndex, int tRewardItemIndex, int tDuplication,
                                   int tInventoryInfoIndex);
  bool T_BUY_BATTLEPASS(int tPassType, int tShopInfoIndex);
  bool T_USE_COUPON(std::string_view tCouponNumber);

 private:
  template <VHRequestID id, typename... T>
  bool Send(const T&... fields);
  void HandleMessages();

  std::unique_ptr<engine::Socket> _Socket;
  int _Attempt = 0;     // changes with every connect and close: a connect under way gives up then
  int _Connection = 0;  // counts the connections made
  unsigned _Waits = 0;
  std::vector<int> _AwaitedReplies;  // these keep the busy panel shown
  std::vector<char> _Received;       // not yet handled: the first _ReceivedSize bytes
  std::size_t _ReceivedSize = 0;
};
