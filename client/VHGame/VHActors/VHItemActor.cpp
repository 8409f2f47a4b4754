/*
 * Shows one dropped item and decides whether the local player may target it or pick it up.
 * Initialize ties the actor to its game and hides it; Set then fills the slot and loads a model by
 * the item's sort, with a glow for higher grades. Off gives both objects back to their pools, and
 * has to come before the next Set, since LoadModel overwrites the references. Ownership is read
 * from ItemInfo, which later action records change.
 */
#include "client/VHGame/VHActors/VHItemActor.h"

#include "client/VHAsset/VHAssetServer.h"
#include "client/VHCommon/VHObjectPool/VHObjectPool.h"
#include "client/VHDataTable/VHItemDataTable.h"
#include "client/VHGame/VHGame.h"
#include "client/VHUtils/VHContentUtils/VHEnhanceUtil.h"
#include "client/VHUtils/VHContentUtils/VHItemUtil.h"
#include "client/VHUtils/VHExtentions.h"

using Drop = VHEnum::E_DROP_ITEM;
using Sort = VHEnum::E_ITEM_SORT;

COMPONENT(VHItemActor);

namespace {

enum Owner { ANYONE = 0, AVATAR = 1, PARTY = 2 };
enum Action { FALLING = 1, FREE = 3 };
constexpr int kGradeGlow = 1500;  // the effect of grade 0

// Sorts that aren't listed come out of Find as D_BOX, which makes ModelOf look at the item's index
// instead.
constexpr std::pair<Sort, Drop> kModelsBySort[] = {
    {Sort::POTION, Drop::D_POTION},
    {Sort::QUEST, Drop::D_BOX2},
    {Sort::SKILL_BOOK, Drop::D_BOOK},
    {Sort::NECKLACE, Drop::D_NECK},
    {Sort::CLOAK, Drop::D_MANG},
    {Sort::CLOTH, Drop::D_TOP},
    {Sort::GLOVES, Drop::D_HAND},
    {Sort::RING, Drop::D_RING},
    {Sort::BOOTS, Drop::D_SHO},
    {Sort::JUNG_SWORD, Drop::D_GUM},
    {Sort::JUNG_KNIFE, Drop::D_DO},
    {Sort::JUNG_MANDOLIN, Drop::D_TUOK},
    {Sort::SAPA_SABER, Drop::D_TEADO},
    {Sort::SAPA_KNIFE, Drop::D_TWIN},
    {Sort::SAPA_MANDOLIN, Drop::D_BIFA},
    {Sort::MAKYO_SABER, Drop::D_BACKDO},
    {Sort::MAKYO_KNIFE, Drop::D_JANGCHANG},
    {Sort::MAKYO_MANDOLIN, Drop::D_KUM},
};
constexpr std::pair<int, Drop> kModelsByItem[] = {{2501, Drop::D_EGG},
                                                  {2502, Drop::D_EGG02},
                                                  {2503, Drop::D_EGG03},
                                                  {2094, Drop::D_WATERMELON_BOX}};

template <class Key>
Drop Find(std::span<const std::pair<Key, Drop>> models, Key key) {
  const auto* found = FirstRow(models, [=](const auto& row) { return row.first == key; });
  return found ? found->second : Drop::D_BOX;
}

Drop ModelOf(const ITEM_FACTOR& item, Sort sort) {
  // Here mDuplication is the amount of money: 499 shows _500_COIN, 500 shows _2500_COIN, and 2500
  // or more shows _2600_COIN.
  if (sort == Sort::GAME_MONEY)
    return item.mDuplication < 500    ? Drop::_500_COIN
           : item.mDuplication < 2500 ? Drop::_2500_COIN
                                      : Drop::_2600_COIN;
  if (sort == Sort::SUB_ITEM) {
    if (item.mIndex == VHEnhanceUtil::EnhanceMaterial_Bon) return Drop::D_JUSEK;
    if (item.mIndex == VHEnhanceUtil::EnhanceMaterial_Bo) return Drop::D_MUKMOK;
    return VHItemUtil::IsStatItem(item.mIndex) ? Drop::D_POTION : Drop::D_BOX;
  }
  const Drop model = Find<Sort>(kModelsBySort, sort);
  // D_BOX doubles as "not found". Item 2501 of an unlisted sort becomes D_EGG, but a listed sort
  // wins over the item's index, and an item in neither table stays a box.
  return model == Drop::D_BOX ? Find<int>(kModelsByItem, item.mIndex) : model;
}

}  // namespace

void VHItemActor::Initialize(VHGame& ownerGame, int clientIndex) {
  _OwnerGame = &ownerGame;
  ClientIndex = clientIndex;
  Owner().SetActive(false);
}

void VHItemActor::Set(int objectIndex, int uniqueNumber, const G_OBJECT_FOR_ITEM& info) {
  Owner().SetActive(true);
  TakeSlot(objectIndex, uniqueNumber);
  ItemInfo = info;
  // Without a row, grade and sort fall back to 0, and the item still gets a model and a slot.
  const VH_ITEM_DATA* row = nullptr;
  VHItemDataTable::TRY_GET_ITEM_DATA(info.mITEM_FACTOR.mIndex, row);
  _OwnerGame->Sound.PLAY_ITEM_DROP_SOUND(ItemInfo);
  LoadModel(row ? static_cast<int>(row->mType) : 0, row ? static_cast<int>(row->mSort) : 0);
}

void VHItemActor::LoadModel(int grade, int kind) {
  _ItemObject = VHAssetServer::CreateDropItemFromPool(
      ModelOf(ItemInfo.mITEM_FACTOR, static_cast<Sort>(kind)));
  if (!_ItemObject) return;
  AttachChildObj(&Owner(), _ItemObject);
  // Collected before the glow is attached, so the outline covers the model's renderers and not
  // those of the effect.
  std::vector<engine::Renderer*> renderers;
  _ItemObject->CollectComponents(renderers);
  _Renderers.assign(renderers.begin(), renderers.end());
  // Grades 0 and 1 have no glow; grade 2 takes effect 1502.
  if (grade < 2) return;
  _Effect = VHAssetServer::CreateEffectFromPool(kGradeGlow + grade);
  if (_Effect) AttachChildObj(_ItemObject, _Effect);
}

void VHItemActor::Off() {
  FreeSlot();
  // The outline goes before the renderers are forgotten and the model returns to its pool, so the
  // next user doesn't get an outlined model.
  _Outline.Hide();
  _Renderers.clear();
  // The effect hangs on the model as its child, so it is given back first.
  for (auto* object : {&_Effect, &_ItemObject}) {
    VHObjectPool::DespawnObject(*object);
    *object = nullptr;
  }
  Owner().SetActive(false);
}

void VHItemActor::R_G_ACTION_INFO_OK(const G_ACTION_INFO& actionInfo) {
  ItemInfo.mG_ACTION_INFO = actionInfo;
  // Other actions leave the owner as it was.
  if (actionInfo.mIndex != FREE) return;
  ItemInfo.mOwnerType = ANYONE;
  ItemInfo.mOwnerName.clear();
}

bool VHItemActor::CHECK_TARGET_POSSIBLE() const {
  const std::string& owner = ItemInfo.mOwnerName;
  const G_OBJECT_FOR_AVATAR& me = _OwnerGame->MyPlayer->AvatarInfo;
  // An empty owner name matches nobody. Without that test, a player without a party, whose party
  // name is empty, would match a party item that has no name.
  if (ItemInfo.mOwnerType == AVATAR) return !owner.empty() && owner == me.mAvatarName;
  if (ItemInfo.mOwnerType == PARTY) return !owner.empty() && owner == me.mPartyName;
  return ItemInfo.mOwnerType == ANYONE;
}

bool VHItemActor::CHECK_PICK_POSSIBLE() const {
  // A falling item can already be targeted, but not picked up.
  return ItemInfo.mG_ACTION_INFO.mIndex != FALLING && CHECK_TARGET_POSSIBLE();
}
