/*
 * Door and effect helpers shared by the maps of the zones. An entry that is null or an index
 * outside its list is passed over, so a scene may leave some out.
 */
#include "client/VHGame/VHMap/VHMap.h"

#include "client/VHUtils/VHContentUtils/VHRules.h"

COMPONENT(VHMap);

static void MoveDoor(engine::ClipPlayer* door, std::string_view clip) {
  if (door) door->Play(clip);
}

void VHMap::Move(const Doors& doors, std::string_view clip) {
  for (const auto& door : doors) MoveDoor(door.Get(), clip);
}

void VHMap::Move(const Doors& doors, int index, std::string_view clip) {
  MoveDoor(ElementOr(doors, index).Get(), clip);
}

void VHMap::Show(const Effects& effects, int index, bool val) {
  VHEffect* effect = ElementOr(effects, index).Get();
  if (!effect) return;
  if (val)
    effect->Play();
  else
    effect->Kill();
}

void VHMap::HideAll(const Effects& effects) {
  // Goes by index so that Show can pass over empty entries.
  for (int i = 0; i < std::ssize(effects); ++i) Show(effects, i, false);
}
