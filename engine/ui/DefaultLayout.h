#pragma once

#include <string>
#include <string_view>

#include "engine/scene/GameObject.h"

namespace engine {

// A plain, usable screen for a component that has no drawn layout: its declared fields become
// labelled widgets in a flowing panel. To be called while a scene is built (Engine::BuildInto).
GameObject& MakeDefaultLayout(const ComponentType& type);

// Gives each component of a tree the widgets that its layout lacks.
void CompleteLayout(GameObject& root);

// "_BuyCountBtn" → "Buy count"
std::string CaptionOf(std::string_view field);

}  // namespace engine
