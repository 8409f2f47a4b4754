/*
 * Checks a purchase against what the client knows of the avatar, then sends it to the server. Buy
 * tests the tribe office, the money, the battle pass and the room in the bag, in that order, and
 * the first obstacle ends it with nothing sent. Once all are passed, its result is that of the
 * network call.
 */
#include "client/VHUI/VHUIGame/VHUIStore/VHShopPurchase.h"

#include "client/VHDefine/VHStrID.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHUtils/VHContentUtils/VHInvenUtil.h"
#include "client/VHUtils/VHContentUtils/VHItemUtil.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"
#include "client/VHUtils/VHContentUtils/VHTribeUtil.h"

using VHUIDT::SHOP_ITEM_INFO;
using Shop = VHEnum::E_SHOP_CLASS_TYPE;

namespace {

struct Purse {
  int Money;
  int TooLittle;  // string id
};

Purse PurseFor(VHEnum::E_SHOP_ITEM_COST_TYPE cost) {
  const G_AVATAR_INFO& avatar = VH_GLOBAL_DATA::CUR_AVATAR();
  switch (cost) {
    case VHEnum::E_SHOP_ITEM_COST_TYPE::GOLD_ITEM:
      return {avatar.mGoldMoney, VHStrID::NOT_ENOUGH_GOLD};
    case VHEnum::E_SHOP_ITEM_COST_TYPE::POINT_ITEM:
      return {avatar.mKillPlayerPoint[1], VHStrID::NOT_ENOUGH_KILL_POINTS};
    // Covers silver and any cost type not listed above.
    default:
      return {avatar.mInventorySilverMoney, VHStrID::NOT_ENOUGH_SILVER};
  }
}

bool HasTribeOffice() {
  return VHTribeUtil::IsTribeMaster() || VHTribeUtil::IsTribeSubMaster();
}

// Returns false so that Buy can show the reason and leave in one statement.
bool Refuse(int text) {
  TheRulesScene.ShowCommonMsg(VHStringTable::Get(text));
  return false;
}

}  // namespace

bool VHShopPurchase::Buy(const SHOP_ITEM_INFO& offer, int count) {
  constexpr int kPasses = 5;  // the category of the gold shop that needs no room
  const bool needsRoom = offer.ShopClassType != Shop::GOLD_SHOP || offer.ShopCategory != kPasses;
  // The one refusal without a message: there is nothing to buy.
  if (count <= 0) return false;
  if (offer.ShopClassType == Shop::SILVER_SHOP && VHItemUtil::IsBalSukCar(offer.ItemIndex) &&
      !HasTribeOffice())
    return Refuse(12945_str);
  const auto [money, tooLittle] = PurseFor(offer.CostType);
  // Multiplied in 64 bits, because an int would overflow: 50,000 times 50,000 is 2.5 billion,
  // above its limit of about 2.1 billion.
  if (std::int64_t{offer.Price} * count > money) return Refuse(tooLittle);
  // These items are refused while the avatar's first battle pass entry has status 1; other items
  // of the category go through.
  if (!needsRoom && IsOneOf(offer.ItemIndex, 99735, 99736, 99737, 90284, 90285) &&
      VH_GLOBAL_DATA::CUR_AVATAR().mBattlePassInfo_1[0].mBattlePassStatus == 1) {
    TheRulesScene.ShowErrorMsg(VHStringTable::Get(98130_str));
    return false;
  }
  // Looks for room for the whole purchase: 3 bundles of 10 need a place for 30. Where no room is
  // needed, a negative slot doesn't stop the purchase and is sent as it is.
  const int slot =
      VHInvenUtil::GetAvailableSlotIndexInInven(offer.ItemIndex, offer.ItemDuplication * count);
  if (slot < 0 && needsRoom) return Refuse(10830_str);
  return VH_NETWORK_OBJECT::Instance().T_SHOP_TO_INVENTORY(static_cast<int>(offer.ShopClassType),
                                                           offer.ShopIndex, count, slot);
}
