/*
 * Keeps the items laid on a compose tab, checks them by the rules of its VHComposeKind and sends
 * their bag slots to the server. _Items and _Places run in parallel: the same position in both
 * means the same item, so they must grow and shrink together. Offer and TakeOut change the choice,
 * Obstacle and IsStillThere test it, and Ask comes last.
 */
#include "client/VHUI/VHUIGame/VHUICompose/VHComposeChoice.h"

#include <algorithm>

#include "client/VHDefine/VHStrID.h"
#include "client/VHUtils/VHContentUtils/VHInvenUtil.h"
#include "client/VHUtils/VHContentUtils/VHSlotRef.h"

VHComposeChoice::ANSWER VHComposeChoice::Offer(int slot, const ITEM_FACTOR& item) {
  if (!VHItemRow(item) || !_Kind.Takes(item)) return REFUSED;
  if (_Kind.IsByPiece) {
    // Pieces of one stack may lie here several times, so only an empty stack is refused and no
    // earlier touch is looked for.
    if (item.mDuplication < 1) return REFUSED;
  } else {
    const auto same = std::ranges::find(_Items, slot, &std::pair<int, ITEM_FACTOR>::first);
    if (same != _Items.end()) {
      TakeOut(_Places[same - _Items.begin()]);
      return GIVEN_BACK;
    }
  }
  if (_Items.size() == kPlaces) return REFUSED;
  // Takes the highest free place: 3 first, then 2. If place 2 is emptied later, the next item goes
  // there. The check for a full choice above guarantees that the loop finds a gap.
  int place = kPlaces - 1;
  while (At(place)) --place;
  _Items.emplace_back(slot, item);
  _Places.push_back(place);
  // The item has been added by now whatever the answer, so the caller has to clear the choice
  // after DONT_GO_TOGETHER.
  return !_Kind.GoTogether || _Kind.GoTogether(_Items) ? TAKEN : DONT_GO_TOGETHER;
}

int VHComposeChoice::TakeOut(int place) {
  const auto at = std::ranges::find(_Places, place);
  if (at == _Places.end()) return -1;
  const auto item = _Items.begin() + (at - _Places.begin());
  const int slot = item->first;
  _Items.erase(item);
  _Places.erase(at);
  return slot;
}

void VHComposeChoice::Clear() {
  _Items.clear();
  _Places.clear();
}

// The pointer leads into _Items and is good only until the choice changes.
const ITEM_FACTOR* VHComposeChoice::At(int place) const {
  const auto at = std::ranges::find(_Places, place);
  return at == _Places.end() ? nullptr : &_Items[at - _Places.begin()].second;
}

int VHComposeChoice::CountFrom(int slot) const {
  return static_cast<int>(std::ranges::count(_Items, slot, &std::pair<int, ITEM_FACTOR>::first));
}

// Counts from the bag as it is now: a stack of 5 with 2 pieces lying here leaves 3. An empty item
// comes back if the slot holds nothing.
ITEM_FACTOR VHComposeChoice::LeftInBag(int slot) const {
  const ITEM_FACTOR* now = VHSlotRef::InBag(slot, {}).Now();
  if (!now) return {};
  ITEM_FACTOR left = *now;
  left.mDuplication -= CountFrom(slot);
  return left;
}

std::optional<int> VHComposeChoice::Check(VHComposeKind::CHECK check) const {
  const auto refuse = [](bool refused, int text) {
    return refused ? std::optional(text) : std::nullopt;
  };
  switch (check) {
    case VHComposeKind::COUNT:
      return refuse(_Items.size() < kPlaces, _Kind.TooFew);
    case VHComposeKind::ROOM:
      return refuse(VHInvenUtil::GetEmptySlotCountInInven() == 0, VHStrID::BAG_FULL);
    case VHComposeKind::RECIPE:
      // HasRecipe may be null, so a kind without one must leave RECIPE out of its Checks.
      return refuse(!_Kind.HasRecipe(_Items), _Kind.NoRecipe);
    case VHComposeKind::MONEY: {
      // Without a price the amount is 0 in silver.
      const VHComposePrice price = _Kind.Price(_Items).value_or(VHComposePrice());
      return price.IsGold
                 ? refuse(!VHInvenUtil::HaveEnoughGoldMoney(price.Amount), VHStrID::NOT_ENOUGH_GOLD)
                 : refuse(!VHInvenUtil::HaveEnoughSilverMoney(price.Amount),
                          VHStrID::NOT_ENOUGH_SILVER);
    }
    case VHComposeKind::DONE:
      break;
  }
  return std::nullopt;
}

// The first check that refuses decides the text, so the order in the kind matters. A text of 0
// still counts as an obstacle, because the optional holds a value.
std::optional<int> VHComposeChoice::Obstacle() const {
  for (const auto check : _Kind.Checks)
    if (const auto text = Check(check)) return text;
  return std::nullopt;
}

bool VHComposeChoice::IsStillThere() const {
  return std::ranges::all_of(_Items, [this](const auto& entry) {
    const VHSlotRef there = VHSlotRef::InBag(entry.first, entry.second);
    // For pieces the count matters too: three laid here from a stack that has shrunk to two are no
    // longer all there.
    return there.StillThere() && (!_Kind.IsByPiece || there.CountNow() >= CountFrom(entry.first));
  });
}

bool VHComposeChoice::Ask() const {
  // The four reads below need a full choice. The slots go out in the order of choosing, not of the
  // places.
  if (_Items.size() != kPlaces) return false;
  return (VH_NETWORK_OBJECT::Instance().*_Kind.Ask)(_Items[0].first, _Items[1].first,
                                                    _Items[2].first, _Items[3].first);
}
