#pragma once

#include "tools/content/World.h"
#include "tools/content/art/Land.h"

// Gives a scene the class that moves its doors and signs of victory, and adds those.
void AddMapScript(const Land& land, const std::string& bundle, engine::Value::Members& scene,
                  engine::Value::List& children);
// What those need: motions and meshes.
void PutMapScriptAssets(const Land& land, const std::string& bundle, World& world);
