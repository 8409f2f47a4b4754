#pragma once

#include <cstdint>
#include <unordered_map>

#include "engine/graphics/Texture.h"

namespace engine {

// Textures as the graphics driver knows them: premultiplied, with smaller copies of themselves, and
// forgotten when nobody has drawn them for a while.
class GlPictures {
 public:
  GlPictures() = default;
  ~GlPictures();
  GlPictures(const GlPictures&) = delete;
  GlPictures& operator=(const GlPictures&) = delete;

  unsigned Of(const Texture& texture);  // 0 for one without pixels
  // This frame had much to take in already: who can do without that one yet asks for it later.
  bool MustWait(const Texture& texture) const;
  void EndFrame();

 private:
  struct Picture {
    unsigned name;
    std::int64_t last_frame;
  };
  std::unordered_map<std::uint64_t, Picture> pictures_;
  std::int64_t frame_ = 0;
  std::size_t new_bytes_ = 0;  // in this frame
};

}  // namespace engine
