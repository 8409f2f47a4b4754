#include <array>

#include "client/VHNetwork/VH_NETWORK_OBJECT.h"

template <VHRequestID id, typename... T>
bool VH_NETWORK_OBJECT::Send(const T&... fields) {
  constexpr const VHRequestInfo& request = *FindVHRequest(static_cast<int>(id));
  static_assert(request.size == 4 + (wire::Size<T> + ... + 0));

  if (!_Socket || (_Waits & request.refused)) return false;
  std::array<char, request.size> message;
  char* at = message.data();
  wire::Encode(at, static_cast<int>(id));
  (wire::Encode(at, fields), ...);
  if (!_Socket->Send({message.data(), message.size()})) {
    Close();
    return false;
  }
  _Waits |= request.waits;
  if (request.panel_until) ShowNetProcessIndicator(request.panel_until);
  return true;
}

using ID = VHRequestID;
using Net = VH_NETWORK_OBJECT;
using Text = std::string_view;

// Login, characters and zones
bool Net::T_LOAD(int tVersionValue, VHEnum::E_LOGIN_TYPE tLoginType, Text tI_ID,
                 Text tGOOGLE_IDENTIFIER, Text tPassword, int tWorldNumber, Text tAvatarName,
                 int tZoneSort) {
  return Send<ID::T_LOAD>(tVersionValue, static_cast<int>(tLoginType), wire::Utf8<101>(tI_ID),
                          wire::Utf8<101>(tGOOGLE_IDENTIFIER), wire::Utf8<101>(tPassword),
                          tWorldNumber, wire::Utf8<61>(tAvatarName), tZoneSort);
}
bool Net::T_CREATE_AVATAR(int tSlotNumber, Text tAvatarName, int tTribe, int tGender, int tHead,
                          int tFace, int tWeapon) {
  return Send<ID::T_CREATE_AVATAR>(tSlotNumber, wire::Utf8<61>(tAvatarName), tTribe, tGender, tHead,
                                   tFace, tWeapon);
}
bool Net::T_DELETE_AVATAR(int tSlotNumber) {
  return Send<ID::T_DELETE_AVATAR>(tSlotNumber);
}
bool Net::T_CHANGE_AVATAR_NAME(int tSort, int tSlotNumber, Text tAvatarName, int tGender, int tHead,
                               int tFace) {
  return Send<ID::T_CHANGE_AVATAR_NAME>(tSort, tSlotNumber, wire::Utf8<61>(tAvatarName), tGender,
                                        tHead, tFace);
}
bool Net::T_SET_AVATAR_STATE(int tSlotNumber) {
  return Send<ID::T_SET_AVATAR_STATE>(tSlotNumber);
}
bool Net::T_ZONE_1(int tSlotNumber, int tZoneNumber) {
  return Send<ID::T_ZONE_1>(tSlotNumber, tZoneNumber);
}
bool Net::T_ZONE_2(Text tG_ID) {
  return Send<ID::T_ZONE_2>(wire::Utf8<101>(tG_ID));
}
bool Net::T_LINK(int tLoginType, Text tLINK_ID, Text tGOOGLE_IDENTIFIER) {
  return Send<ID::T_LINK>(tLoginType, wire::Utf8<101>(tLINK_ID),
                          wire::Utf8<101>(tGOOGLE_IDENTIFIER));
}

// Actions and fights
bool Net::T_G_ACTION_INFO_1(const G_ACTION_INFO& tAction) {
  return Send<ID::T_G_ACTION_INFO_1>(tAction);
}
bool Net::T_G_ACTION_INFO_1(int tIndex, float tFront, float tCoord_1_X, float tCoord_1_Y,
                            float tCoord_1_Z, float tCoord_2_X, float tCoord_2_Y, float tCoord_2_Z,
                            float tSpeed, int tSkillIndex, int tTargetObjectSort,
                            int tTargetObjectServerIndex, int tTargetObjectUniqueNumber) {
  return Send<ID::T_G_ACTION_INFO_1>(tIndex, tFront, tCoord_1_X, tCoord_1_Y, tCoord_1_Z, tCoord_2_X,
                                     tCoord_2_Y, tCoord_2_Z, tSpeed, tSkillIndex, tTargetObjectSort,
                                     tTargetObjectServerIndex, tTargetObjectUniqueNumber);
}
bool Net::T_G_ACTION_INFO_2(int tIndex, float tFront, float tCoord_1_X, float tCoord_1_Y,
                            float tCoord_1_Z) {
  return Send<ID::T_G_ACTION_INFO_2>(tIndex, tFront, tCoord_1_X, tCoord_1_Y, tCoord_1_Z);
}
bool Net::T_COORD(float tCoord_1_X, float tCoord_1_Y, float tCoord_1_Z) {
  return Send<ID::T_COORD>(tCoord_1_X, tCoord_1_Y, tCoord_1_Z);
}
bool Net::T_HIT(int tHitState, float tCoord_1_X, float tCoord_1_Y, float tCoord_1_Z,
                int tOtherObjectSort, int tOtherObjectIndex, int tOtherUniqueNumber,
                int tHitActionIndex, int tHitSkillIndex) {
  return Send<ID::T_HIT>(tHitState, tCoord_1_X, tCoord_1_Y, tCoord_1_Z, tOtherObjectSort,
                         tOtherObjectIndex, tOtherUniqueNumber, tHitActionIndex, tHitSkillIndex);
}
bool Net::T_REVIVE(int tZone481TypeReviveSort) {
  return Send<ID::T_REVIVE>(tZone481TypeReviveSort);
}
bool Net::T_ZONE_TELEPORT(int tSort, int tIndex, float tCoord_X, float tCoord_Y, float tCoord_Z) {
  return Send<ID::T_ZONE_TELEPORT>(tSort, tIndex, tCoord_X, tCoord_Y, tCoord_Z);
}

// Items
bool Net::T_USE_INVENTORY_ITEM(int tInventoryInfoIndex_1, int tInventoryInfoIndex_2,
                               int tEquipInfoIndex, int tUseType) {
  return Send<ID::T_USE_INVENTORY_ITEM>(tInventoryInfoIndex_1, tInventoryInfoIndex_2,
                                        tEquipInfoIndex, tUseType);
}
bool Net::T_INVENTORY_TO_EQUIP(int tInventoryInfoIndex, int tEquipInfoIndex) {
  return Send<ID::T_INVENTORY_TO_EQUIP>(tInventoryInfoIndex, tEquipInfoIndex);
}
bool Net::T_EQUIP_TO_INVENTORY(int tEquipInfoIndex, int tInventoryInfoIndex) {
  return Send<ID::T_EQUIP_TO_INVENTORY>(tEquipInfoIndex, tInventoryInfoIndex);
}
bool Net::T_INVENTORY_TO_TRADE(int tInventoryInfoIndex, int tDuplication, int tTradeInfoIndex) {
  return Send<ID::T_INVENTORY_TO_TRADE>(tInventoryInfoIndex, tDuplication, tTradeInfoIndex);
}
bool Net::T_TRADE_TO_INVENTORY(int tTradeInfoIndex, int tDuplication, int tInventoryInfoIndex) {
  return Send<ID::T_TRADE_TO_INVENTORY>(tTradeInfoIndex, tDuplication, tInventoryInfoIndex);
}
bool Net::T_INVENTORY_TO_STORE(int tInventoryInfoIndex, int tDuplication, int tStoreInfoIndex) {
  return Send<ID::T_INVENTORY_TO_STORE>(tInventoryInfoIndex, tDuplication, tStoreInfoIndex);
}
bool Net::T_STORE_TO_INVENTORY(int tStoreInfoIndex, int tDuplication, int tInventoryInfoIndex) {
  return Send<ID::T_STORE_TO_INVENTORY>(tStoreInfoIndex, tDuplication, tInventoryInfoIndex);
}
bool Net::T_INVENTORY_TO_SHOP(int tInventoryInfoIndex, int tDuplication) {
  return Send<ID::T_INVENTORY_TO_SHOP>(tInventoryInfoIndex, tDuplication);
}
bool Net::T_SHOP_TO_INVENTORY(int tShopType, int tShopIndex, int tDuplication,
                              int tInventoryInfoIndex) {
  return Send<ID::T_SHOP_TO_INVENTORY>(tShopType, tShopIndex, tDuplication, tInventoryInfoIndex);
}

// Forge, compose and collection
bool Net::T_ITEM_IMPROVE(int tObjectEquipInfoIndex, int tObjectInventoryInfoIndex,
                         int tStoneInventoryInfoIndex_1, int tStoneInventoryInfoIndex_2) {
  return Send<ID::T_ITEM_IMPROVE>(tObjectEquipInfoIndex, tObjectInventoryInfoIndex,
                                  tStoneInventoryInfoIndex_1, tStoneInventoryInfoIndex_2);
}
bool Net::T_ITEM_MELT(int tObjectEquipInfoIndex, int tObjectInventoryInfoIndex,
                      int tStoneInventoryInfoIndex_1, int tStoneInventoryInfoIndex_2) {
  return Send<ID::T_ITEM_MELT>(tObjectEquipInfoIndex, tObjectInventoryInfoIndex,
                               tStoneInventoryInfoIndex_1, tStoneInventoryInfoIndex_2);
}
bool Net::T_ITEM_UPGRADE(int tObjectEquipInfoIndex, int tObjectInventoryInfoIndex,
                         int tStoneInventoryInfoIndex) {
  return Send<ID::T_ITEM_UPGRADE>(tObjectEquipInfoIndex, tObjectInventoryInfoIndex,
                                  tStoneInventoryInfoIndex);
}
bool Net::T_ITEM_DOWNGRADE(int tObjectEquipInfoIndex, int tObjectInventoryInfoIndex,
                           int tStoneInventoryInfoIndex) {
  return Send<ID::T_ITEM_DOWNGRADE>(tObjectEquipInfoIndex, tObjectInventoryInfoIndex,
                                    tStoneInventoryInfoIndex);
}
bool Net::T_ITEM_WAKEUP(int tObjectEquipInfoIndex, int tObjectInventoryInfoIndex,
                        int tStoneInventoryInfoIndex) {
  return Send<ID::T_ITEM_WAKEUP>(tObjectEquipInfoIndex, tObjectInventoryInfoIndex,
                                 tStoneInventoryInfoIndex);
}
bool Net::T_ITEM_TRANSITION(int tObjectEquipInfoIndex, int tObjectInventoryInfoIndex,
                            int tStoneInventoryInfoIndex) {
  return Send<ID::T_ITEM_TRANSITION>(tObjectEquipInfoIndex, tObjectInventoryInfoIndex,
                                     tStoneInventoryInfoIndex);
}
bool Net::T_ITEM_HOLE(int tObjectEquipInfoIndex, int tObjectInventoryInfoIndex) {
  return Send<ID::T_ITEM_HOLE>(tObjectEquipInfoIndex, tObjectInventoryInfoIndex);
}
bool Net::T_ITEM_HOLE_PLUS(int tObjectEquipInfoIndex, int tObjectInventoryInfoIndex, int tHoleIndex,
                           int tStoneInventoryInfoIndex) {
  return Send<ID::T_ITEM_HOLE_PLUS>(tObjectEquipInfoIndex, tObjectInventoryInfoIndex, tHoleIndex,
                                    tStoneInventoryInfoIndex);
}
bool Net::T_ITEM_HOLE_MINUS(int tObjectEquipInfoIndex, int tObjectInventoryInfoIndex,
                            int tHoleIndex, int tMoneySort) {
  return Send<ID::T_ITEM_HOLE_MINUS>(tObjectEquipInfoIndex, tObjectInventoryInfoIndex, tHoleIndex,
                                     tMoneySort);
}
bool Net::T_PET_COMPOSE(int tInventoryInfoIndex_1, int tInventoryInfoIndex_2,
                        int tInventoryInfoIndex_3, int tInventoryInfoIndex_4) {
  return Send<ID::T_PET_COMPOSE>(tInventoryInfoIndex_1, tInventoryInfoIndex_2,
                                 tInventoryInfoIndex_3, tInventoryInfoIndex_4);
}
bool Net::T_WEAPON_COMPOSE(int tInventoryInfoIndex_1, int tInventoryInfoIndex_2,
                           int tInventoryInfoIndex_3, int tInventoryInfoIndex_4) {
  return Send<ID::T_WEAPON_COMPOSE>(tInventoryInfoIndex_1, tInventoryInfoIndex_2,
                                    tInventoryInfoIndex_3, tInventoryInfoIndex_4);
}
bool Net::T_BOOK_COMPOSE(int tInventoryInfoIndex_1, int tInventoryInfoIndex_2,
                         int tInventoryInfoIndex_3, int tInventoryInfoIndex_4) {
  return Send<ID::T_BOOK_COMPOSE>(tInventoryInfoIndex_1, tInventoryInfoIndex_2,
                                  tInventoryInfoIndex_3, tInventoryInfoIndex_4);
}
bool Net::T_GEM_COMPOSE(int tInventoryInfoIndex_1, int tInventoryInfoIndex_2,
                        int tInventoryInfoIndex_3, int tInventoryInfoIndex_4) {
  return Send<ID::T_GEM_COMPOSE>(tInventoryInfoIndex_1, tInventoryInfoIndex_2,
                                 tInventoryInfoIndex_3, tInventoryInfoIndex_4);
}
bool Net::T_EVENT_COMPOSE(int tInventoryInfoIndex_1, int tInventoryInfoIndex_2,
                          int tInventoryInfoIndex_3, int tInventoryInfoIndex_4) {
  return Send<ID::T_EVENT_COMPOSE>(tInventoryInfoIndex_1, tInventoryInfoIndex_2,
                                   tInventoryInfoIndex_3, tInventoryInfoIndex_4);
}
bool Net::T_REGISTER_WEAPON_COLLECTION(int tTableIndex, int tInventoryInfoIndex_1, int tSocket) {
  return Send<ID::T_REGISTER_WEAPON_COLLECTION>(tTableIndex, tInventoryInfoIndex_1, tSocket);
}

// Growth and settings of the character
bool Net::T_USE_SKILL_POINT(int tSkillPoint, int tSkillNumber) {
  return Send<ID::T_USE_SKILL_POINT>(tSkillPoint, tSkillNumber);
}
bool Net::T_USE_STAT_POINT(int tSort, int tVitality, int tKi, int tStrength, int tWisdom) {
  return Send<ID::T_USE_STAT_POINT>(tSort, tVitality, tKi, tStrength, tWisdom);
}
bool Net::T_USE_ITEM_HOTKEY(int tItemHotkeyInfoIndex) {
  return Send<ID::T_USE_ITEM_HOTKEY>(tItemHotkeyInfoIndex);
}
bool Net::T_SET_ITEM_HOTKEY(int tItemHotkeyInfoIndex, int tItemHotkeyInfoSort,
                            int tItemHotkeyInfoNumber, int tItemHotkeyInfoAutoUse) {
  return Send<ID::T_SET_ITEM_HOTKEY>(tItemHotkeyInfoIndex, tItemHotkeyInfoSort,
                                     tItemHotkeyInfoNumber, tItemHotkeyInfoAutoUse);
}
bool Net::T_SET_SKILL_HOTKEY(int tSkillHotkeySort, int tSkillIndex) {
  return Send<ID::T_SET_SKILL_HOTKEY>(tSkillHotkeySort, tSkillIndex);
}
bool Net::T_AUTO_RECOVERY_RATIO(int tAutoRecoveryLifeRatio, int tAutoRecoveryManaRatio) {
  return Send<ID::T_AUTO_RECOVERY_RATIO>(tAutoRecoveryLifeRatio, tAutoRecoveryManaRatio);
}
bool Net::T_SET_COMMUNITY_OPTION_INFO(int tIndex, int tValue) {
  return Send<ID::T_SET_COMMUNITY_OPTION_INFO>(tIndex, tValue);
}
bool Net::T_SET_AUTO_HUNT_INFO(int tIndex, int tValue) {
  return Send<ID::T_SET_AUTO_HUNT_INFO>(tIndex, tValue);
}
bool Net::T_QUEST(int tSort) {
  return Send<ID::T_QUEST>(tSort);
}
bool Net::T_CHANGE_COSTUME_USE_STATE(int tCostumeViewState) {
  return Send<ID::T_CHANGE_COSTUME_USE_STATE>(tCostumeViewState);
}
bool Net::T_TRY_QIGONG(int tSort, int tQigongInfoIndex, int tUseSpecialItem) {
  return Send<ID::T_TRY_QIGONG>(tSort, tQigongInfoIndex, tUseSpecialItem);
}

// Chat, friends, duels, trades
bool Net::T_CHAT(int tChatType, Text tChatInfo, Text tAvatarName) {
  return Send<ID::T_CHAT>(tChatType, wire::Utf8<101>(tChatInfo), wire::Utf8<61>(tAvatarName));
}
bool Net::T_COMMUNITY(int tSort, int tObjectServerIndex, int tObjectUniqueNumber) {
  return Send<ID::T_COMMUNITY>(tSort, tObjectServerIndex, tObjectUniqueNumber);
}
bool Net::T_NEWS(int tSort, const ITEM_FACTOR& tItem) {
  return Send<ID::T_NEWS>(tSort, tItem.mIndex, tItem.mImprove, tItem.mMelt, tItem.mSocketCount,
                          tItem.mSocketInfo, 0, std::array<int, 5>{});
}

// Party
bool Net::T_PARTY_CREATE(int tMemberNum, int tSerachRule) {
  return Send<ID::T_PARTY_CREATE>(tMemberNum, tSerachRule);
}
bool Net::T_PARTY_OPTION(int tMemberNum, int tSerachRule) {
  return Send<ID::T_PARTY_OPTION>(tMemberNum, tSerachRule);
}
bool Net::T_PARTY_SEARCH() {
  return Send<ID::T_PARTY_SEARCH>();
}
bool Net::T_PARTY_ENTER(Text tPartyName) {
  return Send<ID::T_PARTY_ENTER>(wire::Utf8<61>(tPartyName));
}
bool Net::T_PARTY_LEAVE() {
  return Send<ID::T_PARTY_LEAVE>();
}
bool Net::T_PARTY_BANISH(Text tAvatarName) {
  return Send<ID::T_PARTY_BANISH>(wire::Utf8<61>(tAvatarName));
}

// Guild
bool Net::T_GUILD_CREATE(Text tGuildName, int tMarkSort, int tMarkColor) {
  return Send<ID::T_GUILD_CREATE>(wire::Utf8<61>(tGuildName), tMarkSort, tMarkColor);
}
bool Net::T_GUILD_SEARCH(Text tGuildName) {
  return Send<ID::T_GUILD_SEARCH>(wire::Utf8<61>(tGuildName));
}
bool Net::T_GUILD_PERMIT(Text tGuildName) {
  return Send<ID::T_GUILD_PERMIT>(wire::Utf8<61>(tGuildName));
}
bool Net::T_GUILD_PERMIT_CANCEL() {
  return Send<ID::T_GUILD_PERMIT_CANCEL>();
}
bool Net::T_GUILD_PERMIT_ANSWER(Text tAvatarName, int tAnswer) {
  return Send<ID::T_GUILD_PERMIT_ANSWER>(wire::Utf8<61>(tAvatarName), tAnswer);
}
bool Net::T_GUILD_LEAVE() {
  return Send<ID::T_GUILD_LEAVE>();
}
bool Net::T_GUILD_BANISH(Text tAvatarName) {
  return Send<ID::T_GUILD_BANISH>(wire::Utf8<61>(tAvatarName));
}
bool Net::T_GUILD_EXPAND() {
  return Send<ID::T_GUILD_EXPAND>();
}
bool Net::T_GUILD_MEMBER() {
  return Send<ID::T_GUILD_MEMBER>();
}
bool Net::T_GUILD_NOTICE(Text tNotice) {
  return Send<ID::T_GUILD_NOTICE>(wire::Utf8<241>(tNotice));
}
bool Net::T_GUILD_MEMBER_ROLE(Text tAvatarName, int tRole) {
  return Send<ID::T_GUILD_MEMBER_ROLE>(wire::Utf8<61>(tAvatarName), tRole);
}
bool Net::T_GUILD_MEMBER_CALLNAME(Text tAvatarName, Text tCallName) {
  return Send<ID::T_GUILD_MEMBER_CALLNAME>(wire::Utf8<61>(tAvatarName), wire::Utf8<61>(tCallName));
}
bool Net::T_GUILD_DELEGATION(Text tAvatarName) {
  return Send<ID::T_GUILD_DELEGATION>(wire::Utf8<61>(tAvatarName));
}
bool Net::T_GUILD_MASTER_CHANGE() {
  return Send<ID::T_GUILD_MASTER_CHANGE>();
}
bool Net::T_GUILD_MARK_CHANGE(int tMarkSort, int tMarkColor) {
  return Send<ID::T_GUILD_MARK_CHANGE>(tMarkSort, tMarkColor);
}
bool Net::T_GUILD_WITHDRAW_MONEY() {
  return Send<ID::T_GUILD_WITHDRAW_MONEY>();
}

// Tribe
bool Net::T_REGISTER_TRIBE_VOTE() {
  return Send<ID::T_REGISTER_TRIBE_VOTE>();
}
bool Net::T_CANCEL_REGISTER_TRIBE_VOTE() {
  return Send<ID::T_CANCEL_REGISTER_TRIBE_VOTE>();
}
bool Net::T_DO_TRIBE_VOTE(int tIndex) {
  return Send<ID::T_DO_TRIBE_VOTE>(tIndex);
}
bool Net::T_SET_TRIBE_SUB_MASTER(Text tAvatarName) {
  return Send<ID::T_SET_TRIBE_SUB_MASTER>(wire::Utf8<61>(tAvatarName));
}
bool Net::T_OFF_TRIBE_SUB_MASTER(Text tAvatarName) {
  return Send<ID::T_OFF_TRIBE_SUB_MASTER>(wire::Utf8<61>(tAvatarName));
}
bool Net::T_DEMAND_TRIBE_SAFE_INFO() {
  return Send<ID::T_DEMAND_TRIBE_SAFE_INFO>();
}
bool Net::T_WITHDRAW_TRIBE_SAFE_INFO(int tIndex) {
  return Send<ID::T_WITHDRAW_TRIBE_SAFE_INFO>(tIndex);
}

// Rankings, mail, market, shops and events
bool Net::T_DEMAND_RANK_INFO() {
  return Send<ID::T_DEMAND_RANK_INFO>();
}
bool Net::T_GET_MAILBOX_INFO() {
  return Send<ID::T_GET_MAILBOX_INFO>();
}
bool Net::T_MAILBOX_TO_INVENTORY(int tMailboxInfoIndex, int tInventoryInfoIndex) {
  return Send<ID::T_MAILBOX_TO_INVENTORY>(tMailboxInfoIndex, tInventoryInfoIndex);
}
bool Net::T_MARKET_REGISTER(int tInventoryInfoIndex, int tDuplication, int tGoldMoney) {
  return Send<ID::T_MARKET_REGISTER>(tInventoryInfoIndex, tDuplication, tGoldMoney);
}
bool Net::T_MARKET_SEARCH(int tItemSort) {
  return Send<ID::T_MARKET_SEARCH>(tItemSort);
}
bool Net::T_MARKET_CANCEL(int tMarketInfoIndex) {
  return Send<ID::T_MARKET_CANCEL>(tMarketInfoIndex);
}
bool Net::T_MARKET_BUY(int tMarketInfoIndex, int tPeriod, int tDuplication) {
  return Send<ID::T_MARKET_BUY>(tMarketInfoIndex, tPeriod, tDuplication);
}
bool Net::T_AUCTION(int tGoldMoneySize) {
  return Send<ID::T_AUCTION>(tGoldMoneySize);
}
bool Net::T_DEMAND_SHOP_INFO(int tSort) {
  return Send<ID::T_DEMAND_SHOP_INFO>(tSort);
}
bool Net::T_ATTENDANCE(int tOrder, int tType) {
  return Send<ID::T_ATTENDANCE>(tOrder, tType);
}
bool Net::T_EVENT_REWARD_TO_INVENTORY(int tEventInfoIndex, int tRewardItemIndex, int tDuplication,
                                      int tInventoryInfoIndex) {
  return Send<ID::T_EVENT_REWARD_TO_INVENTORY>(tEventInfoIndex, tRewardItemIndex, tDuplication,
                                               tInventoryInfoIndex);
}
bool Net::T_BUY_BATTLEPASS(int tPassType, int tShopInfoIndex) {
  return Send<ID::T_BUY_BATTLEPASS>(tPassType, tShopInfoIndex);
}
bool Net::T_USE_COUPON(Text tCouponNumber) {
  return Send<ID::T_USE_COUPON>(wire::Utf8<256>(tCouponNumber));
}
