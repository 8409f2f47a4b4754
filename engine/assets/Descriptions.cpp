/*
 * Turns the JSON of clip and atlas assets into plain structs. Both readers parse through
 * ReadDescription, which logs a damaged text and still returns a value, so they go on and end up
 * with defaults or an empty list.
 */
#include "engine/assets/Descriptions.h"

#include <array>

#include "engine/base/Log.h"
#include "engine/base/Value.h"

namespace engine {
namespace {

Value ReadDescription(const Asset& asset) {
  std::string error;
  Value value = ParseJson(asset.Bytes(), &error);
  // Text that isn't an object has no members, and neither has "{}", so both are reported.
  if (value.AsMembers().empty())
    LogError("ReadDescription> " + std::string(asset.Name()) + " is damaged: " + error);
  return value;
}

}  // namespace

ClipInfo ReadClip(const Asset& clip) {
  const Value value = ReadDescription(clip);
  ClipInfo info;
  info.name = clip.Name();
  value["length"].To(info.length);
  value["frameRate"].To(info.frame_rate);
  // Another word, or none, leaves the clip at Once.
  const auto wrap = value["wrap"].AsText();
  if (wrap == "loop") info.wrap = WrapMode::Loop;
  if (wrap == "ping-pong") info.wrap = WrapMode::PingPong;
  return info;
}

std::vector<SpriteInfo> ReadAtlas(const Asset& atlas) {
  const Value value = ReadDescription(atlas);
  std::vector<SpriteInfo> sprites;
  for (const auto& [name, sprite] : value["sprites"].AsMembers()) {
    SpriteInfo& info = sprites.emplace_back();
    info.name = name;
    // The atlas's texture goes in first, so that a sprite's own can replace it on the next line.
    info.texture = value["texture"].AsText();
    sprite["texture"].To(info.texture);
    sprite["border"].To(info.border);
    std::array<float, 4> area{};
    const auto& numbers = sprite["area"].AsList();
    // Numbers left out stay 0 and those after the fourth are ignored: [0, 0, 64] gives 0, 0, 64,
    // 0.
    for (std::size_t i = 0; i < area.size() && i < numbers.size(); ++i) numbers[i].To(area[i]);
    info.area = {area[0], area[1], area[2], area[3]};
  }
  return sprites;
}

}  // namespace engine
