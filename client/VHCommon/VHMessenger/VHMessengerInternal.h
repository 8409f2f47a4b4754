#pragma once

#include <array>
#include <cstdint>
#include <vector>

#include "client/VHCommon/VHMessenger/VHHandler.h"
#include "client/VHCommon/VHMessenger/VHMsgID.h"

enum class VHMsnLRT : std::uint8_t { ADD_LISTENER, REMOVE_LISTENER };
enum class VHMsnMode : std::uint8_t { DONT_REQUIRE_LISTENER, REQUIRE_LISTENER };

// The registry behind the facades of VHMessenger.h: for each event its handlers, in the order of
// registration and all of one type. Main thread only.
class VHMessengerInternal {
 public:
  static inline VHMsnMode DEFAULT_MODE = VHMsnMode::DONT_REQUIRE_LISTENER;

  // Throws if the event's handlers have another type. An equal handler is not added twice.
  static void AddListener(VHMsgID id, const VHHandlerBase& handler);
  static void RemoveListener(VHMsgID id, const VHHandlerBase& handler);
  static void RemoveAllListener(VHMsgID id);
  static void RemoveTarget(VHListener* target);

 private:
  struct List {
    std::vector<VHHandlerBase> handlers;
    int walks = 0;
    bool detached = false;  // no event's list any more: goes with its last walk
    List* next_detached = nullptr;
  };

 public:
  // One broadcast over the live list: what handlers add or remove meanwhile takes effect at once.
  // A handler that removes itself thus moves the next one into its place, which is then passed
  // over.
  class Walk {
   public:
    Walk(VHMsgID id, VHHandlerType type, VHMsnMode mode) : _List(Find(id)) {
      if (!_List) {
        if (mode == VHMsnMode::REQUIRE_LISTENER) ThrowNoListener(id);
        return;
      }
      if (_List->handlers.front().Type() != type) ThrowOtherSignature(id);
      ++_List->walks;
    }
    ~Walk() {
      if (_List && --_List->walks == 0 && _List->detached) Free(_List);
    }
    Walk(const Walk&) = delete;
    Walk& operator=(const Walk&) = delete;

    const VHHandlerBase* Next() {
      return _List && _Index < _List->handlers.size() ? &_List->handlers[_Index++] : nullptr;
    }

   private:
    List* _List;
    std::size_t _Index = 0;
  };

 private:
  // The event's list, or null when nobody listens.
  static List* Find(VHMsgID id) {
    const auto index = static_cast<std::size_t>(id);
    List* list = index < EventDic.size() ? EventDic[index] : nullptr;
    return list && !list->handlers.empty() ? list : nullptr;
  }
  static void Detach(List*& list);
  static void Free(List* list);
  [[noreturn]] static void ThrowNoListener(VHMsgID id);
  [[noreturn]] static void ThrowOtherSignature(VHMsgID id);

  // Never freed: objects may still leave the bus while the process ends.
  static std::array<List*, VH_MSG_ID_COUNT> EventDic;
  static List* _Detached;
};
