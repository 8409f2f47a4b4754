#pragma once

#include "client/VHCommon/VHMessenger/VHListening.h"
#include "client/VHGame/VHEffect/VHEffect.h"
#include "engine/world/ClipPlayer.h"

// What moves and changes in a zone by its own rules. It stands on a root object of the zone's scene
// and hears the events of the zone's war or dungeon.
class VHMap : public VHListening<engine::Component> {
 public:
  using Doors = std::vector<engine::Ref<engine::ClipPlayer>>;
  using Effects = std::vector<engine::Ref<VHEffect>>;

  virtual void Initialize() {}  // once the game scene is there

 protected:
  static void Move(const Doors& doors, std::string_view clip);  // "open" or "close"
  // Of one in a list, if it is there.
  static void Move(const Doors& doors, int index, std::string_view clip);
  static void Show(const Effects& effects, int index, bool val);
  static void HideAll(const Effects& effects);
};
