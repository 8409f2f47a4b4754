#pragma once

#include "engine/world/Camera.h"
#include "engine/world/ChangeList.h"
#include "engine/world/Renderer.h"

namespace engine {

// Keeps the draw list. Between two pictures only what changed is written again.
class DrawBook {
 public:
  static DrawBook& Get();
  const DrawList& Update();
  void Changed(Renderer& renderer) { changed_.Add(renderer); }
  void Remove(Renderer& renderer);

 private:
  void Write(Renderer& renderer);
  DrawList list_;
  std::vector<std::uint32_t> free_;  // places in the list that nobody uses
  ChangeList<Renderer> changed_;
  Sight sight_;
  std::vector<DrawItem> shapes_;  // scratch of Write
};

}  // namespace engine
