#pragma once

#include "engine/scene/GameObject.h"

// Puts a widget of the overlay over a place in the world, as the game's camera sees it. False, and
// unmoved: the place lies behind the camera.
bool VHPlaceOver(engine::GameObject& widget, engine::Vec3 worldPos);
