/*
 * Converts picture files to textures of four bytes a pixel and back, with SDL surfaces in between.
 * Failed decoding gives a null pointer; writing gives a message, or an empty string on success.
 */
#include "engine/window/Picture.h"

#include <SDL_image.h>

#include <algorithm>

namespace engine {
namespace {

struct FreeSurface {
  void operator()(SDL_Surface* surface) const { SDL_FreeSurface(surface); }
};
using Surface = std::unique_ptr<SDL_Surface, FreeSurface>;

}  // namespace

std::shared_ptr<Texture> DecodePicture(std::string_view bytes) {
  SDL_RWops* stream = SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size()));
  if (!stream) return nullptr;
  // The 1 makes the loader close the stream, even when it fails.
  const Surface read(IMG_Load_RW(stream, 1));
  const Surface rgba(read ? SDL_ConvertSurfaceFormat(read.get(), SDL_PIXELFORMAT_RGBA32, 0)
                          : nullptr);
  if (!rgba) return nullptr;
  auto picture = std::make_shared<Texture>();
  picture->width = rgba->w;
  picture->height = rgba->h;
  picture->pixels.reserve(static_cast<std::size_t>(rgba->w) * rgba->h * 4);
  // Copied row by row, since the surface may pad its rows beyond width times 4 while the texture
  // has no gaps.
  for (int y = 0; y < rgba->h; ++y) {
    const auto* row = static_cast<const std::uint8_t*>(rgba->pixels) +
                      static_cast<std::ptrdiff_t>(y) * rgba->pitch;
    picture->pixels.insert(picture->pixels.end(), row,
                           row + static_cast<std::ptrdiff_t>(rgba->w) * 4);
  }
  return picture;
}

std::string WritePng(const std::string& path, const Texture& picture) {
  // Borrows the pixels instead of copying them; the cast only suits SDL's signature, as saving
  // just reads them.
  const Surface surface(SDL_CreateRGBSurfaceWithFormatFrom(
      const_cast<std::uint8_t*>(picture.pixels.data()), picture.width, picture.height, 32,
      picture.width * 4, SDL_PIXELFORMAT_RGBA32));
  if (surface && IMG_SavePNG(surface.get(), path.c_str()) == 0) return {};
  return "can't write " + path + ": " + SDL_GetError();
}

}  // namespace engine
