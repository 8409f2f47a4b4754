#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Value.h"
#include "engine/graphics/Texture.h"

namespace engine {

// The sprites of one atlas, by name:
//   {"texture": "icons", "sprites": {"potion": {"area": [0, 0, 64, 64], "border": 8}}}
// The area is in pixels from the top left; without one a sprite is its whole texture, which may be
// one of its own. Textures are read when the first sprite needs them.
class SpriteAtlas {
 public:
  using TextureSource = std::function<std::shared_ptr<const Texture>(const std::string& name)>;

  SpriteAtlas(const Value& atlas, TextureSource textures);
  std::shared_ptr<const Sprite> GetSprite(std::string_view name) const;  // null if there is none
  std::vector<std::string> Names() const;

 private:
  struct Entry {
    std::string texture;
    Sprite description;  // still without its texture
    std::shared_ptr<const Sprite> sprite = nullptr;
  };
  mutable std::map<std::string, Entry, std::less<>> sprites_;
  TextureSource textures_;
};

}  // namespace engine
