#pragma once

#include <string>
#include <vector>

#include "engine/assets/Bundle.h"
#include "engine/base/Math.h"

namespace engine {

enum class WrapMode { Once, Loop, PingPong };

// {"length": 1.5, "wrap": "loop", "frameRate": 30}: wrap is "once", "loop" or "ping-pong".
struct ClipInfo {
  std::string name;
  float length = 1;  // seconds
  WrapMode wrap = WrapMode::Once;
  float frame_rate = 30;
};

// {"texture": "icons", "sprites": {"icon_1": {"area": [0, 0, 64, 64], "border": 8}}}: a sprite may
// name a texture of its own; without an area it is the whole of it.
struct SpriteInfo {
  std::string name, texture;
  Rect area;  // in pixels from the top left; no width: the whole texture
  float border = 0;
};

// What can't be read is named in the log, and the defaults above stand in for it.
ClipInfo ReadClip(const Asset& clip);
std::vector<SpriteInfo> ReadAtlas(const Asset& atlas);

}  // namespace engine
