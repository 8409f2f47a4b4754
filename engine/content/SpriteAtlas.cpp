/*
 * Reads all sprite descriptions at once but fetches a texture only when GetSprite first needs it.
 * The finished sprite is kept in its entry, so later calls share the same object.
 */
#include "engine/content/SpriteAtlas.h"

#include <stdexcept>

namespace engine {

SpriteAtlas::SpriteAtlas(const Value& atlas, TextureSource textures)
    : textures_(std::move(textures)) {
  for (const auto& [name, sprite] : atlas["sprites"].AsMembers()) {
    // The atlas's own texture is the default, which a sprite's "texture" may replace below.
    Entry entry{std::string(atlas["texture"].AsText()), {name, nullptr, {}, 0}};
    sprite["texture"].To(entry.texture);
    sprite["border"].To(entry.description.border);
    const auto& area = sprite["area"].AsList();
    Rect& r = entry.description.area;
    if (!area.empty() && !(area.size() == 4 && area[0].To(r.x) && area[1].To(r.y) &&
                           area[2].To(r.width) && area[3].To(r.height)))
      throw std::runtime_error("the sprite " + name + " needs four numbers as its area");
    sprites_.emplace(name, std::move(entry));
  }
}

std::shared_ptr<const Sprite> SpriteAtlas::GetSprite(std::string_view name) const {
  const auto found = sprites_.find(name);
  if (found == sprites_.end()) return nullptr;
  auto& [texture, description, sprite] = found->second;
  if (!sprite) {
    Sprite made = description;
    made.texture = textures_(texture);
    // Nothing is kept after a failure, so the next call asks the source again.
    if (!made.texture) return nullptr;
    // An entry without an area still has width 0, which stands for the whole texture.
    if (made.area.width <= 0)
      made.area = {0, 0, static_cast<float>(made.texture->width),
                   static_cast<float>(made.texture->height)};
    sprite = std::make_shared<Sprite>(std::move(made));
  }
  return sprite;
}

std::vector<std::string> SpriteAtlas::Names() const {
  std::vector<std::string> names;
  for (const auto& [name, entry] : sprites_) names.push_back(name);
  return names;
}

}  // namespace engine
