#pragma once

#include "client/VHCommon/VHMessenger/VHMessenger.h"
#include "client/VHGame/VHEffect/VHEffect.h"
#include "engine/world/ClipPlayer.h"

// What moves and changes in a zone by its own rules. It stands on a root object of the zone's scene
// and hears the events of the zone's war or dungeon.
class VHMap : public engine::Component, public VHListener {
 public:
  using Doors = std::vector<engine::Ref<engine::ClipPlayer>>;
  using Effects = std::vector<engine::Ref<VHEffect>>;

  void OnEnabled() override { RegisterMsgListeners(VHMsnLRT::ADD_LISTENER); }
  void OnDisabled() override { RegisterMsgListeners(VHMsnLRT::REMOVE_LISTENER); }
  virtual void Initialize() {}  // once the game scene is there

 protected:
  virtual void RegisterMsgListeners(VHMsnLRT) {}

  static void Move(const Doors& doors, std::string_view clip);  // "open" or "close"
  // Of one in a list, if it is there.
  static void Move(const Doors& doors, int index, std::string_view clip);
  static void Show(const Effects& effects, int index, bool val);
  static void HideAll(const Effects& effects);
};
