#pragma once

#include "tools/content/art/Land.h"

// Gives a scene the class that moves its doors and signs of victory, and adds those.
void AddMapScript(const Land& land, const std::string& bundle, engine::Value::Members& scene,
                  engine::Value::List& children);
// Signs over the portals, which turn to whoever comes near.
engine::Value::List NameBoards(const Land& land, const std::string& bundle);

// What those need.
engine::Value DoorLeaf(const Region& region);  // fills a cube of the size 1
engine::Value DoorClip(bool opens);
engine::Value RingMesh();
engine::Value BoardMesh(int zone);
