/*
 * Looks up the numbered places of a model by a plain search through its list, and hands the fields
 * of both components to the engine's visitor.
 */
#include "client/VHGame/VHAvatar/VHAvatarSocketInfo.h"

#include <algorithm>

COMPONENT(VHAvatarSocketInfo);
COMPONENT(VHAvatarAnimEventHandler);

void VHAvatarSocketInfo::Socket::Fields(engine::FieldVisitor& f) {
  f(FIELD(id));
  f(FIELD(place));
}

void VHAvatarSocketInfo::Fields(engine::FieldVisitor& f) {
  f(FIELD(SocketDic), 0);
}

engine::GameObject* VHAvatarSocketInfo::GetSocketTransform(int socketID) const {
  // The first match wins if an id is listed twice, and a listed socket without a place also gives
  // null.
  const auto found = std::ranges::find(SocketDic, socketID, &Socket::id);
  return found == SocketDic.end() ? nullptr : found->place.Get();
}

engine::Vec3 VHAvatarSocketInfo::GetSocketPos(int socketID) const {
  const engine::GameObject* place = GetSocketTransform(socketID);
  return place ? place->WorldPosition() : engine::Vec3{};
}

void VHAvatarAnimEventHandler::Fields(engine::FieldVisitor& f) {
  f(FIELD(SocketInfo));
}
