/*
 * Describes the four shops of the store as constant records that hold their type, menus, sorting
 * field and way of listening. A menu is a label with a filter that is asked about an offer. The
 * silver filters capture the avatar's tribe when the menus are built, so they must be built again
 * for another avatar. Listening goes through ListenTo, which ties one message to the store's
 * OnList for the matching list type.
 */
#include "client/VHUI/VHUIGame/VHUIStore/VHShopKind.h"

#include "client/VHDefine/VHStrID.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHUI/VHUIGame/VHUIStore/VHUIStore.h"
#include "client/VHUtils/VHContentUtils/VHItemRow.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"

using Offer = VHUIDT::SHOP_ITEM_INFO;
using Sort = VHEnum::E_ITEM_SORT;
using Shop = VHEnum::E_SHOP_CLASS_TYPE;

namespace {

// Compared with the category that comes with each silver offer, so the numbers can't be changed
// here alone.
enum E_SILVER_SHOP_ITEM_CATEGORY { CONSUME = 0, WEAPON = 1, BODY = 2, TRIBEWEAPON = 3 };

struct WeaponKind {
  int Label;
  Sort Item;
};
// The first index is the tribe less 1; each row pairs a menu's label with the item sort that it
// shows.
constexpr WeaponKind kWeaponsOfTribes[3][3] = {{{10070_str, Sort::JUNG_SWORD},
                                                {10071_str, Sort::JUNG_KNIFE},
                                                {10072_str, Sort::JUNG_MANDOLIN}},
                                               {{10074_str, Sort::SAPA_KNIFE},
                                                {10073_str, Sort::SAPA_SABER},
                                                {10075_str, Sort::SAPA_MANDOLIN}},
                                               {{10076_str, Sort::MAKYO_SABER},
                                                {10077_str, Sort::MAKYO_KNIFE},
                                                {10078_str, Sort::MAKYO_MANDOLIN}}};

VHShopMenu OfCategory(int label, int category) {
  return {label, [category](const Offer& offer) { return offer.ShopCategory == category; }};
}

std::vector<VHShopMenu> SilverMenus() {
  const int avatarTribe = VH_GLOBAL_DATA::CUR_AVATAR().RealTribe();
  // The weapon table has rows for tribes 1 to 3 only. Any other tribe, such as 4, uses the menus
  // of tribe 1 instead of reading past the table.
  const int tribe = IsBetween(avatarTribe, 1, 3) ? avatarTribe : 1;
  std::vector<VHShopMenu> menus = {OfCategory(11758_str, CONSUME)};
  // The filters outlive this loop, so each copies its sort into the capture.
  for (const auto& [label, sort] : kWeaponsOfTribes[tribe - 1])
    menus.push_back({label, [sort = sort](const Offer& offer) {
                       return offer.ShopCategory == WEAPON &&
                              VHItemRow(offer.ItemIndex).Sort() == sort;
                     }});
  for (const auto& [label, sort] :
       {WeaponKind{10084_str, Sort::CLOTH}, {10066_str, Sort::GLOVES}, {10068_str, Sort::BOOTS}})
    menus.push_back({label, [tribe, sort = sort](const Offer& offer) {
                       const VHItemRow item = offer.ItemIndex;
                       // mEquipTribe is one above the tribe number: tribe 2 sees the pieces with
                       // 3. Those with 1 aren't accepted here, unlike in the last menu.
                       return offer.ShopCategory == BODY && item.Sort() == sort &&
                              item->mEquipTribe == tribe + 1;
                     }});
  menus.push_back({12887_str, [avatarTribe](const Offer& offer) {
                     const VHItemRow item = offer.ItemIndex;
                     // Uses the avatar's own tribe, not the fallback: tribe 4 sees items with 1 or
                     // 5. The item is tested first because its row is read next.
                     return offer.ShopCategory == TRIBEWEAPON && item &&
                            IsOneOf(item->mEquipTribe, 1, avatarTribe + 1);
                   }});
  return menus;
}

std::vector<VHShopMenu> GoldMenus() {
  return {OfCategory(99000_str, 1), OfCategory(99001_str, 2), OfCategory(99002_str, 3),
          OfCategory(99003_str, 4), OfCategory(99004_str, 5)};
}

std::vector<VHShopMenu> KillPointMenus() {
  // The single menu takes every offer, whatever its category.
  return {{11758_str, [](const Offer&) { return true; }}};
}

std::vector<VHShopMenu> EventMenus() {
  return {OfCategory(11151_str, 0), OfCategory(11597_str, 1), OfCategory(10220_str, 2)};
}

// List and message are template parameters, not captures, so each instance is a plain function
// that fits the pointer in VHShopKind. The two must belong together, since the message delivers
// exactly this list type.
template <class List, VHMsgID Id>
void ListenTo(VHUIStore& store, VHMsnLRT val) {
  VHRefMessenger1<List>::RegisterListener(val, Id, {&store, &VHUIStore::OnList<List>});
}

}  // namespace

const VHShopKind VHShopKind::Silver = {
    .Type = Shop::SILVER_SHOP,
    .Menus = SilverMenus,
    .Order = &Offer::ShopIndex,
    .Listen = ListenTo<G_SHOP_SILVER_INFO, VHMsgID::R_SHOP_SILVER_INFO_OK>,
    .ShowsMenusWithoutGoods = false,
};
const VHShopKind VHShopKind::Gold = {
    .Type = Shop::GOLD_SHOP,
    .Menus = GoldMenus,
    .Order = &Offer::Order,
    .Listen = ListenTo<G_SHOP_GOLD_INFO, VHMsgID::R_SHOP_GOLD_INFO_OK>,
};
const VHShopKind VHShopKind::KillPoint = {
    .Type = Shop::KILL_POINT_SHOP,
    .Menus = KillPointMenus,
    .Order = &Offer::ShopIndex,
    .Listen = ListenTo<G_SHOP_POINT_INFO, VHMsgID::R_SHOP_POINT_INFO_OK>,
};
// Order stays null, so the offers keep the server's sequence. Asking again every 3 seconds keeps
// the remaining numbers of these offers close to the server's.
const VHShopKind VHShopKind::Event = {
    .Type = Shop::EVENT_SHOP,
    .Menus = EventMenus,
    .Listen = ListenTo<G_SHOP_EVENT_INFO, VHMsgID::R_SHOP_EVENT_INFO_OK>,
    .PollSeconds = 3,
};
