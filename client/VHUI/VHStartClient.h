#pragma once

#include "client/VHApp/VHSceneName.h"
#include "engine/scene/Engine.h"

// Connects the rooms of the client and asks for the first scene. Before, the program chooses
// window, services, sound, network, preferences, settings and built-in resources.
void VHStartClient(engine::Engine& engine, std::string_view firstScene = VHSceneName::START);
