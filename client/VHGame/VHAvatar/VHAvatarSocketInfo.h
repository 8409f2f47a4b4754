#pragma once

#include <vector>

#include "engine/scene/GameObject.h"

// The numbered places of a model where other things can be attached.
class VHAvatarSocketInfo : public engine::Component {
 public:
  struct Socket {
    void Fields(engine::FieldVisitor& f);
    int id = 0;
    engine::Ref<engine::GameObject> place;
  };

  void Fields(engine::FieldVisitor& f);
  engine::GameObject* GetSocketTransform(int socketID) const;  // null: there is none
  engine::Vec3 GetSocketPos(int socketID) const;               // in the world; zero without one

  std::vector<Socket> SocketDic;
};

// Takes the events of a model's clips. Sounds and effects follow from the tables of motions, so
// there is nothing left for it to do.
class VHAvatarAnimEventHandler : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  void PLAY_SOUND(int) {}
  void PLAY_EFFECT(int) {}
  void PLAY_SOCKET_EFFECT(int) {}

  engine::Ref<VHAvatarSocketInfo> SocketInfo;
};
