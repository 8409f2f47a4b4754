/*
 * Keeps the list of bag pets chosen as food and sends them to the server one by one. Offer fills
 * the list, the const methods work out price and growth from it, and Start begins a run in which
 * FeedNext sends a request and OnUseReply passes the answer on. While a run lasts, Offer refuses
 * changes, because FeedNext takes pets from the front of the same list.
 */
#include "client/VHUI/VHUIGame/VHUIAbsorb/VHPetMeal.h"

#include <algorithm>

#include "client/VHDataTable/VHPetDataTable.h"
#include "client/VHDefine/E_EXTRA_SOUND_TYPE.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHSoundManager/VHSoundManager.h"
#include "client/VHUtils/VHContentUtils/VHComposeUtil.h"
#include "client/VHUtils/VHContentUtils/VHPetUtil.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"

const ITEM_FACTOR& VHPetMeal::Eater() {
  return VH_GLOBAL_DATA::CUR_AVATAR().mEquipInfo[0];
}

bool VHPetMeal::CanEat() {
  constexpr int kLastThatEats = 2;  // of the models that it grows through
  const ITEM_FACTOR& pet = Eater();
  return HasEater() && VHPetUtil::GetMysticModelNo(
                           VHPetUtil::GetPetGrowth(pet.mIndex, pet.mExperience)) <= kLastThatEats;
}

VHPetMeal::ANSWER VHPetMeal::Offer(int slot, const ITEM_FACTOR& item) {
  if (IsRunning() || !HasEater() || !VHComposeUtil::IsPetCombineItem(item)) return REFUSED;
  // The number of erased entries tells the cases apart: one means that the slot was chosen before,
  // zero lets the pet join the list.
  if (std::erase_if(_Pets, [=](const VHSlotRef& pet) { return pet.Slot == slot; }))
    return GIVEN_BACK;
  _Pets.push_back(VHSlotRef::InBag(slot, item));
  return TAKEN;
}

bool VHPetMeal::IsChosen(int slot) const {
  return std::ranges::count(_Pets, slot, &VHSlotRef::Slot) > 0;
}

std::int64_t VHPetMeal::Price() const {
  // Widened before multiplying, so a long list can't overflow an int.
  return std::int64_t{VHPetUtil::PetAbsorbPrice} * static_cast<std::int64_t>(_Pets.size());
}

bool VHPetMeal::HasDivine() const {
  constexpr int kDivine = 4;
  return std::ranges::any_of(
      _Pets, [](const VHSlotRef& pet) { return VHItemRow(pet.Item).Grade() == kDivine; });
}

std::optional<double> VHPetMeal::GrowthAfter() const {
  const VH_PET_DATA* eater = nullptr;
  if (_Pets.empty() || !VHPetDataTable::TRY_GET_PET_DATA(Eater().mIndex, eater) ||
      eater->mMaxExp <= 0)
    return std::nullopt;
  std::int64_t total = Eater().mExperience;
  for (const VHSlotRef& pet : _Pets)
    total += VHPetUtil::GetAbsorbedExp(pet.Item.mIndex, pet.Item.mExperience);
  // Growth is capped at half: with a maximum of 1000, a total of 300 gives 30 percent and 600
  // gives 50.
  return total > eater->mMaxExp / 2 ? 50 : static_cast<double>(total) * 100 / eater->mMaxExp;
}

// ---- Feeding

bool VHPetMeal::Start(const std::function<void(bool done)>& ended) {
  _Fed = 0;
  _Run.Start([this] { return FeedNext(); },
             [this, ended](bool done) {
               // When nothing was sent, the caller learns it from the return value alone and
               // `ended` stays silent.
               if (_Fed > 0) ended(done);
             });
  return _Fed > 0;
}

VHRequestRun::Step VHPetMeal::FeedNext() {
  constexpr int kFeed = 1;
  using enum VHRequestRun::Step;
  // Checked anew before each request, since the last meal may have made the eater too grown and
  // the bag may have changed.
  if (_Pets.empty() || !CanEat() || !_Pets.front().StillThere()) return NOTHING_LEFT;
  const int slot = _Pets.front().Slot;
  if (!VH_NETWORK_OBJECT::Instance().T_USE_INVENTORY_ITEM(slot, 0, 0, kFeed)) return NOTHING_LEFT;
  // Leaves the list once it is sent, not once it is answered, so IsChosen is false for it from
  // here on.
  _Pets.erase(_Pets.begin());
  _FedSlot = slot;
  ++_Fed;
  VHSoundManager::PLAY_EXTRA_SOUND(VHEnum::ENHANCE_SUCCESS_ETC);
  return SENT;
}

void VHPetMeal::OnUseReply(int result, int bagSlot) {
  // An item was used elsewhere; but a refusal may name any slot.
  const bool isOther = result == 0 && IsBetween(bagSlot, 0, 99) && bagSlot != _FedSlot;
  // While slot 7 is being fed, a success for slot 12 is ignored, but a failure ends the wait
  // whatever slot it names.
  if (!isOther) _Run.OnReply(result == 0);
}
