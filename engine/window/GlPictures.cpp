#include "engine/window/GlPictures.h"

#include <epoxy/gl.h>

namespace engine {
namespace {

constexpr std::int64_t kKeptFrames = 600;

}  // namespace

GlPictures::~GlPictures() {
  for (const auto& [id, picture] : pictures_) glDeleteTextures(1, &picture.name);
}

unsigned GlPictures::Of(const Texture& texture) {
  if (const auto found = pictures_.find(texture.id); found != pictures_.end()) {
    found->second.last_frame = frame_;
    return found->second.name;
  }
  const std::size_t size = static_cast<std::size_t>(texture.width) * texture.height * 4;
  if (size == 0 || texture.pixels.size() < size) return 0;
  std::vector<std::uint8_t> pixels(texture.pixels.begin(),
                                   texture.pixels.begin() + static_cast<std::ptrdiff_t>(size));
  for (std::size_t i = 0; i < size; i += 4)
    for (std::size_t part = i; part < i + 3; ++part)
      pixels[part] = static_cast<std::uint8_t>((pixels[part] * pixels[i + 3] + 127) / 255);
  Picture picture{0, frame_};
  glGenTextures(1, &picture.name);
  glBindTexture(GL_TEXTURE_2D, picture.name);
  glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, texture.width, texture.height, 0, GL_RGBA,
               GL_UNSIGNED_BYTE, pixels.data());
  glGenerateMipmap(GL_TEXTURE_2D);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR_MIPMAP_NEAREST);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
  return pictures_.emplace(texture.id, picture).first->second.name;
}

void GlPictures::EndFrame() {
  if (++frame_ % 60) return;
  std::erase_if(pictures_, [&](const auto& entry) {
    if (frame_ - entry.second.last_frame < kKeptFrames) return false;
    glDeleteTextures(1, &entry.second.name);
    return true;
  });
}

}  // namespace engine
