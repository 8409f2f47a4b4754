/*
 * Takes the player from the login into a zone: first the account with its avatars, then changes to
 * single slots, then the address of a zone server, and at last the full state on entry. Successful
 * loads and entries read the whole message first, end the wait, set what is derived from the
 * records and broadcast last, so that listeners find everything in place.
 */
#include "client/VHNetwork/VHReplies.h"

// Long records go straight into the state: a message that is too short fails before it is written.
static void R_LOAD_OK(Net& net, Message& m) {
  // Read on its own, because nothing after it is read when the login is refused.
  const int result = m.Get();
  if (result != 0) {
    net.ClearWait(R);
    VHMessenger<int>::Broadcast(Event::R_LOAD_OK, result);
    // Comes after the broadcast, so the listeners get the reason before the connection closes.
    net.Close();
    return;
  }
  int limit, present;
  std::array<int, 4> creation;
  m.Read(limit, present, net.mG_MEMBER_INFO_FOR_PACKET, wire::Cp949<101>(State::G_ID),
         State::G_AVATAR_INFO, creation, State::G_WORLD_INFO, State::G_TRIBE_INFO);
  net.ClearWait(R);
  State::SetPlayerNumInfo(limit, present);
  State::SetCharBlockInfo(net.mG_MEMBER_INFO_FOR_PACKET.mBlockInfo);
  State::SetCharCreateLimitInfo(creation[0], creation[1], creation[2], creation[3]);
  VHMessenger<int>::Broadcast(Event::R_LOAD_OK, result);
}

// A slot by its number on the wire, 1 to 9. Unsigned, so that no number overflows.
static G_AVATAR_INFO& Slot(int number) {
  // 1 gives index 0. 0 wraps round to 4294967295, for which at() throws.
  return State::G_AVATAR_INFO.at(number - 1u);
}

// Of a refusal only the result counts: its record need not be an avatar's. Gives the slot, counted
// from 0.
static int ReadSlot(Message& m) {
  const int number = m.Get();
  m.Read(Slot(number));
  return number - 1;
}

static void R_CREATE_AVATAR_OK(Net& net, Message& m) {
  const int result = m.Get();
  // A new avatar becomes the current one; a refusal leaves the selection alone.
  if (result == 0) State::SetCurrAvatarSlotIndex(ReadSlot(m));
  net.ClearWait(R);
  VHMessenger<int>::Broadcast(Event::R_CREATE_AVATAR_OK, result);
}

static void R_CHANGE_AVATAR_NAME_OR_SHAPE_OK(Net& net, Message& m) {
  const int result = m.Get();
  // The record in the slot is replaced, but the selection stays, so the returned index isn't
  // needed.
  if (result == 0) ReadSlot(m);
  net.ClearWait(R);
  VHMessenger<int>::Broadcast(Event::R_CHANGE_AVATAR_NAME_OR_SHAPE_OK, result);
}

// Has no result in front. The wait ends before the slot is looked up, so a bad number, which
// throws, can't leave it standing.
static void R_DELETE_AVATAR_OK(Net& net, Message& m) {
  const auto [number, time] = m.Get<std::array<int, 2>>();
  net.ClearWait(R);
  Slot(number).mDeleteTime = time;
  VHMessenger<int>::Broadcast(Event::R_DELETE_AVATAR_OK, time);
}

// Stores nothing: the listeners get the result with the address, and have to check it themselves.
static void R_ZONE_1_OK(Net& net, Message& m) {
  const auto [result, zone] = m.Get<std::array<int, 2>>();
  const std::string address = m.Text<engine::TextCodec::Cp949, 16>();
  const int port = m.Get();
  net.ClearWait(R);
  VHMessenger<int, int, std::string, int>::Broadcast(Event::R_ZONE_1_OK, result, zone, address,
                                                     port);
}

static void R_ZONE_2_OK(Net& net, Message& m) {
  std::array<int, 2> players, me;
  std::array<int, 3> points;
  m.Read(players, State::G_WORLD_INFO, State::G_TRIBE_INFO, State::CUR_AVATAR(),
         State::G_PARTY_INFO, State::G_GUILD_INFO, me, State::G_OBJECT_FOR_AVATAR, points);
  net.ClearWait(R);
  State::SetPlayerNumInfo(players[0], players[1]);
  State::SetTribePoint(points[0], points[1], points[2]);
  State::SetMyAvatarInfo(me[0], me[1]);
  // Has to follow the read, since the quest depends on the avatar that has just come in.
  State::ResetCurQuestInfo();
  State::ClearNameChangeState();
  VHMessenger<>::Broadcast(Event::R_ZONE_2_OK);
}

// Messages that need no action are listed with Ignore rather than left out.
static constexpr VHReply kReplies[] = {
    {ID::R_CHECK_SOCKET, Ignore},
    {ID::R_LOAD_OK, R_LOAD_OK},
    {ID::R_CREATE_AVATAR_OK, R_CREATE_AVATAR_OK},
    {ID::R_DELETE_AVATAR_OK, R_DELETE_AVATAR_OK},
    {ID::R_ZONE_1_OK, R_ZONE_1_OK},
    {ID::R_ZONE_2_OK, R_ZONE_2_OK},
    {ID::R_CHANGE_AVATAR_NAME_OR_SHAPE_OK, R_CHANGE_AVATAR_NAME_OR_SHAPE_OK},
    {ID::R_SET_AVATAR_STATE_OK, Clear<R>},
    {ID::R_LINK_OK, Clear<R>},
    {ID::R_NEW_USER_STATE, Ignore},
};
const std::span<const VHReply> VHLoginReplies = kReplies;
