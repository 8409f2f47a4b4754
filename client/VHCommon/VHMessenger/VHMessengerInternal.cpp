/*
 * Keeps a list of handlers for each event, made when the first one registers. Lists that end while
 * a broadcast walks them move to the _Detached chain, and Free later unlinks and deletes them. A
 * dying VHListener is removed from both places, since a walk may still reach it through a detached
 * list.
 */
#include "client/VHCommon/VHMessenger/VHMessengerInternal.h"

#include <algorithm>
#include <stdexcept>

#include "engine/base/Format.h"

// Constant initialization makes both usable by listeners that register while other static objects
// are still being constructed.
constinit std::array<VHMessengerInternal::List*, VH_MSG_ID_COUNT> VHMessengerInternal::EventDic{};
constinit VHMessengerInternal::List* VHMessengerInternal::_Detached = nullptr;

VHListener::~VHListener() {
  // RemoveTarget searches every event, so objects that never registered skip it. RemoveListener
  // leaves the flag set.
  if (_HasRegistered) VHMessengerInternal::RemoveTarget(this);
}

std::string VHHandlerTypeName(VHHandlerType type) {
  const auto bits = static_cast<std::uint64_t>(type);
  // The low byte holds both counts: 0x13 means one reference among three arguments, and 0x02 two
  // arguments by value.
  const auto references = bits >> 4 & 15, count = bits & 15;
  std::string name = references ? engine::Format("VHRefCallback{0}", references) : "VHCallback";
  if (count) name += engine::Format("`{0}", count);
  return name;
}

void VHMessengerInternal::AddListener(VHMsgID id, const VHHandlerBase& handler) {
  if (handler.IsNull()) return;
  List*& list = EventDic.at(static_cast<std::size_t>(id));
  if (!list) list = new List;
  auto& handlers = list->handlers;
  // Registering the same object and method twice has no effect, so an event calls it once.
  if (std::find(handlers.begin(), handlers.end(), handler) != handlers.end()) return;
  // Comparing with the first handler is enough, as each one passed this test on its way in. Calls
  // cast the stored function by argument types, so a list must never mix them.
  if (!handlers.empty() && handlers.front().Type() != handler.Type())
    throw std::runtime_error(
        engine::Format("Attempting to add listener with inconsistent signature for event type {0}."
                       "Current listeners have type {1} and listener being added has type {2}",
                       VHMsgName(id), VHHandlerTypeName(handlers.front().Type()),
                       VHHandlerTypeName(handler.Type())));
  handlers.push_back(handler);
  handler.Target()->_HasRegistered = true;
}

void VHMessengerInternal::RemoveListener(VHMsgID id, const VHHandlerBase& handler) {
  if (handler.IsNull() || !Find(id)) return;
  List*& list = EventDic[static_cast<std::size_t>(id)];
  auto& handlers = list->handlers;
  const auto found = std::find(handlers.begin(), handlers.end(), handler);
  if (found == handlers.end()) return;
  handlers.erase(found);
  if (handlers.empty()) Detach(list);
}

void VHMessengerInternal::RemoveAllListener(VHMsgID id) {
  if (Find(id)) Detach(EventDic[static_cast<std::size_t>(id)]);
}

void VHMessengerInternal::RemoveTarget(VHListener* target) {
  const auto remove_from = [target](List& list) {
    return std::erase_if(list.handlers, [=](const auto& h) { return h.Target() == target; }) > 0;
  };
  for (List*& list : EventDic)
    if (list && remove_from(*list) && list->handlers.empty()) Detach(list);
  // Detached lists are still being walked, so a handler left there could be called on a destroyed
  // object.
  for (List* list = _Detached; list; list = list->next_detached) remove_from(*list);
}

// Ends the event's list. Broadcasts under way go on through it, and see nothing that is added from
// now on; without any, the same memory serves the next listeners.
void VHMessengerInternal::Detach(List*& list) {
  if (list->walks == 0) {
    list->handlers.clear();
    return;
  }
  list->detached = true;
  list->next_detached = _Detached;
  _Detached = list;
  // With the slot empty, the next AddListener makes a fresh list.
  list = nullptr;
}

// The list must be in the _Detached chain, or the search runs off its end. Following the links
// rather than the lists lets the first one be unlinked like any other.
void VHMessengerInternal::Free(List* list) {
  List** link = &_Detached;
  while (*link != list) link = &(*link)->next_detached;
  *link = list->next_detached;
  delete list;
}

void VHMessengerInternal::ThrowNoListener(VHMsgID id) {
  throw std::runtime_error(
      engine::Format("Broadcasting message {0} but no listener found.", VHMsgName(id)));
}

void VHMessengerInternal::ThrowOtherSignature(VHMsgID id) {
  throw std::runtime_error(engine::Format(
      "Broadcasting message {0} but listeners have a different signature than the broadcaster.",
      VHMsgName(id)));
}
