#pragma once

#include <vector>

#include "engine/world/Renderer.h"

// Trees whose crowns come between the camera and the player aren't drawn meanwhile.
class VHTreesInSight {
 public:
  void Initialize(const engine::Scene& zone);
  void Update(engine::Vec3 camera, engine::Vec3 player);

 private:
  struct Tree {
    engine::Ref<engine::Renderer> Look;
    engine::Vec3 Crown;  // its middle
    float Radius;
  };
  void Find(engine::GameObject& object);

  std::vector<Tree> _Trees;
  engine::Vec3 _Camera, _Player;  // of the last look
};
