/*
 * Hands out the slots by which references learn that their object is gone. Giving a slot back
 * raises its generation, so older references stop matching before the slot serves another object.
 */
#include "engine/scene/Ref.h"

#include <deque>

namespace engine {
namespace {
RefSlot* free_slots = nullptr;
}

RefSlot* RefSlot::Take() {
  static std::deque<RefSlot>& slots = *new std::deque<RefSlot>;  // references may outlive statics
  if (!free_slots) return &slots.emplace_back();
  RefSlot* slot = free_slots;
  free_slots = slot->next_free;
  return slot;
}

void RefSlot::GiveBack() {
  ++generation;
  next_free = free_slots;
  free_slots = this;
}

Object::Object() : slot_(RefSlot::Take()) {}

Object::~Object() {
  ForgetRefs();
}

void Object::ForgetRefs() {
  if (slot_) slot_->GiveBack();
  slot_ = nullptr;
}

}  // namespace engine
