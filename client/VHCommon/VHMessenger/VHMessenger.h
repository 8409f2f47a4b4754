#pragma once

#include <array>
#include <string>
#include <tuple>
#include <vector>

#include "client/VHCommon/VHMessenger/VHMessengerInternal.h"

// The event bus: who broadcasts an event calls every handler of it, at once and in the order of
// registration. What hears events is a VHListener and registers itself like this, usually with
// ADD_LISTENER when it is enabled and REMOVE_LISTENER when it is disabled:
//
//   void VHUIMailDlg::RegisterMsgListeners(VHMsnLRT val) {
//     VHMessenger<int>::RegisterListener(val, VHMsgID::R_MAILBOX_TO_INVENTORY_OK,
//                                        {this, &VHUIMailDlg::OnMailTaken});
//   }
//   VHMessenger<int>::Broadcast(VHMsgID::R_MAILBOX_TO_INVENTORY_OK, result);
//
// The arguments are part of an event (VHMsgID.def); others don't compile.

// Records of higher rooms that events carry.
class VHUIDlgBox;
struct C_PartyMemberInfo;
struct G_GUILD_INFO;
struct G_PARTY_INFO;
struct G_RANK_INFO;
struct G_SHOP_EVENT_INFO;
struct G_SHOP_GOLD_INFO;
struct G_SHOP_POINT_INFO;
struct G_SHOP_SILVER_INFO;
struct G_TRIBE_SAFE_INFO;
struct ITEM_FACTOR;
struct MAILBOX_FACTOR;
namespace VHUIDT {
struct AUCTION_INFO;
struct EVENT_INFO;
struct FRIEND_DATA;
struct SHOP_ITEM_INFO;
struct WEAPON_COLLECTION_INFO;
struct WORLD_TOTAL_WAR_INFO;
}  // namespace VHUIDT
namespace engine {
class GameObject;
}
using VHRankRows = std::vector<std::tuple<int, std::string, std::string, int>>;

namespace vh_handler {

inline constexpr auto kTypeOfEvent = [] {
  std::array<VHHandlerType, VH_MSG_ID_COUNT> table{};
#define VH_EVENT(number, name, ...) table[number] = TypeOf<void(__VA_ARGS__)>::value;
#include "client/VHCommon/VHMessenger/VHMsgID.def"
#undef VH_EVENT
  return table;
}();

void ThisEventCarriesOtherArguments();  // only ever named by the compiler, in an error

// void(T...) with its last `References` arguments by reference.
template <std::size_t References, typename Indices, typename... T>
struct SignatureOf;
template <std::size_t References, std::size_t... I, typename... T>
struct SignatureOf<References, std::index_sequence<I...>, T...> {
  using type = void(std::conditional_t<(I + References >= sizeof...(T)), T&, T>...);
};
template <std::size_t References, typename... T>
using Signature = typename SignatureOf<References, std::index_sequence_for<T...>, T...>::type;

template <typename Signature>
class Facade;

template <typename... A>
class Facade<void(A...)> {
 public:
  using Handler = VHHandler<void(A...)>;

  // An event that carries these arguments: an id, checked while compiling. Tables that choose an
  // event at run time hold these.
  class Event {
   public:
    consteval Event(VHMsgID id) : _ID(id) {
      const VHHandlerType known = kTypeOfEvent[static_cast<std::size_t>(id)];
      if (known != VHHandlerType{0} && known != TypeOf<void(A...)>::value)
        ThisEventCarriesOtherArguments();
    }
    constexpr VHMsgID ID() const { return _ID; }

   private:
    VHMsgID _ID;
  };

  static void RegisterListener(VHMsnLRT val, Event event, const Handler& handler) {
    if (val == VHMsnLRT::ADD_LISTENER) VHMessengerInternal::AddListener(event.ID(), handler);
    if (val == VHMsnLRT::REMOVE_LISTENER) VHMessengerInternal::RemoveListener(event.ID(), handler);
  }

  static void Broadcast(Event event, Pass<A>... args,
                        VHMsnMode mode = VHMessengerInternal::DEFAULT_MODE) {
    VHMessengerInternal::Walk walk(event.ID(), TypeOf<void(A...)>::value, mode);
    while (const VHHandlerBase* next = walk.Next()) next->template Call<A...>(args...);
  }

  static void RemoveAllListener(Event event) requires(sizeof...(A) == 1) {
    VHMessengerInternal::RemoveAllListener(event.ID());
  }
};

}  // namespace vh_handler

// All by value.
template <typename... T>
requires(sizeof...(T) <= 5) using VHCallback = VHHandler<void(T...)>;
template <typename... T>
requires(sizeof...(T) <= 5) using VHMessenger = vh_handler::Facade<void(T...)>;

// The last argument by reference: each handler gets the publisher's own variable.
template <typename... T>
requires(sizeof...(T) >= 1 &&
         sizeof...(T) <= 5) using VHRefCallback1 = VHHandler<vh_handler::Signature<1, T...>>;
template <typename... T>
requires(sizeof...(T) >= 1 &&
         sizeof...(T) <=
             5) using VHRefMessenger1 = vh_handler::Facade<vh_handler::Signature<1, T...>>;

// The last two by reference.
template <typename... T>
requires(sizeof...(T) >= 2 &&
         sizeof...(T) <= 4) using VHRefCallback2 = VHHandler<vh_handler::Signature<2, T...>>;
template <typename... T>
requires(sizeof...(T) >= 2 &&
         sizeof...(T) <=
             4) using VHRefMessenger2 = vh_handler::Facade<vh_handler::Signature<2, T...>>;
