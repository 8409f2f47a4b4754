#pragma once

#include "client/VHUI/VHUIGame/VHUICompose/VHComposeKind.h"

// The items that the player has laid on a tab to be composed, up to four, each with the slot of the
// bag that it was taken from. What is asked for is exactly what lies here, or nothing.
class VHComposeChoice {
 public:
  enum ANSWER { TAKEN, GIVEN_BACK, REFUSED, DONT_GO_TOGETHER };
  static constexpr int kPlaces = VHComposeUtil::kGroup;

  explicit VHComposeChoice(const VHComposeKind& kind) : _Kind(kind) {}

  // An item of the bag was touched. A whole one that lies here already goes back; one that doesn't
  // go with the others stays among them.
  ANSWER Offer(int slot, const ITEM_FACTOR& item);
  int TakeOut(int place);  // gives the slot that it came from, -1 for an empty place
  void Clear();

  VHComposeUtil::List Items() const { return _Items; }  // in the order of their choice
  const ITEM_FACTOR* At(int place) const;               // null if nothing lies there
  int CountFrom(int slot) const;
  ITEM_FACTOR LeftInBag(int slot) const;  // what the bag still offers of that stack

  // The text that says why these can't be composed: 0 for a silent refusal, none if they can.
  std::optional<int> Obstacle() const;
  // Whether the bag still holds all that lies here.
  bool IsStillThere() const;
  bool Ask() const;  // the server, to compose them; false if it wasn't sent

 private:
  std::optional<int> Check(VHComposeKind::CHECK check) const;

  const VHComposeKind& _Kind;
  std::vector<std::pair<int, ITEM_FACTOR>> _Items;
  std::vector<int> _Places;  // of the items; they fill from the last to the first
};
