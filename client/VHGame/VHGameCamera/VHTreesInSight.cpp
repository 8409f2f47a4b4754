/*
 * Collects a zone's trees once, then switches a tree's renderer off while its crown, taken as a
 * ball, touches the line from camera to player.
 */
#include "client/VHGame/VHGameCamera/VHTreesInSight.h"

#include <algorithm>

#include "client/VHApp/VHLayer.h"
#include "engine/scene/Engine.h"

using engine::Vec3;

void VHTreesInSight::Initialize(const engine::Scene& zone) {
  _Trees.clear();
  for (engine::GameObject* root : zone.roots) Find(*root);
}

void VHTreesInSight::Find(engine::GameObject& object) {
  constexpr float kHeight = 5, kRadius = 4;  // of a crown
  auto* look = object.Layer() == VHLayer::TREE ? object.GetComponent<engine::Renderer>() : nullptr;
  const float size = object.LocalScale().y;
  if (look)
    _Trees.push_back({look, object.WorldPosition() + Vec3{0, kHeight * size, 0}, kRadius * size});
  for (engine::GameObject* child : object.Children()) Find(*child);
}

void VHTreesInSight::Update(Vec3 camera, Vec3 player) {
  // The crowns are fixed, so with both ends unchanged the last answer stands.
  if (camera == _Camera && player == _Player) return;
  _Camera = camera;
  _Player = player;
  const Vec3 way = player - camera;
  for (const Tree& tree : _Trees) {
    if (!tree.Look) continue;
    const Vec3 to = tree.Crown - camera;
    // The crown's nearest point on the line: 0 is the camera, 1 the player. The clamp ignores the
    // line beyond its ends; 0.01 prevents a division by zero.
    const float part = std::clamp(Dot(way, to) / std::max(way.SqrLength(), 0.01f), 0.f, 1.f);
    const bool hides = (to - way * part).SqrLength() < tree.Radius * tree.Radius;
    if (tree.Look->IsEnabled() == hides) tree.Look->SetEnabled(!hides);
  }
}
