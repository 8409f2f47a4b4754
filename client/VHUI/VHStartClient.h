#pragma once

#include "engine/scene/Engine.h"

// Connects the rooms of the client and asks for its first scene. Before, the program chooses
// window, services, sound, network, preferences, settings and built-in resources.
void VHStartClient(engine::Engine& engine);
