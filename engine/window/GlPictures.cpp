/*
 * Keeps OpenGL textures, with their mipmap levels, by picture id. Of either asks the level maker
 * to unpack a packed picture and returns 0 for now, or builds and uploads it on the spot. EndFrame
 * then passes finished levels to the driver in the order they became ready, and drops textures
 * long undrawn. The coming flag links the two ways: only a picture that still has it accepts
 * levels from the maker. The destructor calls OpenGL as well, so the context must outlive this
 * object.
 */
#include "engine/window/GlPictures.h"

#include <epoxy/gl.h>

#include <algorithm>
#include <bit>
#include <limits>

#include "engine/base/Log.h"

namespace engine {

static constexpr std::int64_t kKeptFrames = 600;

// More than that in one frame makes it last too long.
static constexpr std::size_t kBytesPerFrame = 1 << 20;

static void TellOfDamage(const std::string& name) {
  LogError("GlPictures.Of> the picture " + name + " is damaged");
}

GlPictures::~GlPictures() {
  for (const auto& [id, picture] : pictures_) glDeleteTextures(1, &picture.name);
  glDeleteTextures(1, &transfer_.name);
}

unsigned GlPictures::Of(const Texture& texture) {
  const auto found = pictures_.find(texture.id);
  if (found != pictures_.end()) {
    found->second.last_frame = frame_;
    // A coming picture has no name yet, so 0 goes out while pictures may lack. Otherwise it is
    // made below at once, and its levels from the maker are dropped when they arrive.
    if (!found->second.coming || may_lack_) return found->second.name;
  }
  Picture picture{0, false, texture.width, texture.height, frame_, texture.name};
  if (texture.unpack && may_lack_) {
    picture.coming = true;
    maker_.Ask(texture.id, texture.unpack, texture.width, texture.height);
  } else {
    const auto levels = MakeLevels(texture.unpack ? texture.unpack() : texture.pixels,
                                   texture.width, texture.height);
    // Not remembered, so the next call tries again, whereas a damaged packed one is kept under the
    // name 0 and isn't unpacked and logged at each draw.
    if (levels.empty() && !texture.unpack) return 0;  // may still get some
    if (levels.empty()) {
      TellOfDamage(texture.name);
    } else {
      Transfer transfer = Begin(picture, levels.data());
      std::size_t no_limit = std::numeric_limits<std::size_t>::max();
      Send(transfer, no_limit);
      picture.name = transfer.name;
    }
  }
  return pictures_.insert_or_assign(texture.id, picture).first->second.name;
}

bool GlPictures::IsComing(const Texture& texture) const {
  const auto found = pictures_.find(texture.id);
  return found != pictures_.end() && found->second.coming;
}

GlPictures::Transfer GlPictures::Begin(const Picture& picture, const std::uint8_t* levels) {
  Transfer transfer{0, 0, picture.width, picture.height, 0, levels};
  glGenTextures(1, &transfer.name);
  glBindTexture(GL_TEXTURE_2D, transfer.name);
  // Levels go down to 1 by 1: a picture of 256 by 64 has bit_width(256) = 9 of them.
  const int count =
      std::bit_width(static_cast<unsigned>(std::max(transfer.width, transfer.height)));
  if (epoxy_has_gl_extension("GL_ARB_texture_storage")) {
    glTexStorage2D(GL_TEXTURE_2D, count, GL_RGBA8, transfer.width, transfer.height);
  } else {
    // Without fixed storage the texture is complete only if every level up to this one has been
    // defined.
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAX_LEVEL, count - 1);
    for (int level = 0; level < count; ++level)
      glTexImage2D(GL_TEXTURE_2D, level, GL_RGBA8, std::max(transfer.width >> level, 1),
                   std::max(transfer.height >> level, 1), 0, GL_RGBA, GL_UNSIGNED_BYTE, nullptr);
  }
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR_MIPMAP_NEAREST);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
  return transfer;
}

bool GlPictures::Send(Transfer& transfer, std::size_t& bytes_left) {
  auto& [name, level, width, height, row, next] = transfer;
  glBindTexture(GL_TEXTURE_2D, name);
  while (bytes_left > 0) {
    const std::size_t row_bytes = static_cast<std::size_t>(width) * 4;
    // At least one row goes even when the budget is smaller, so each round advances. With a whole
    // megabyte left and 1024 pixels across, up to 256 rows go at once.
    const int rows = static_cast<int>(
        std::clamp<std::size_t>(bytes_left / row_bytes, 1, static_cast<std::size_t>(height - row)));
    glTexSubImage2D(GL_TEXTURE_2D, level, 0, row, width, rows, GL_RGBA, GL_UNSIGNED_BYTE, next);
    const std::size_t sent = row_bytes * static_cast<std::size_t>(rows);
    bytes_left -= std::min(bytes_left, sent);
    next += sent;
    row += rows;
    if (row < height) continue;
    if (width == 1 && height == 1) return true;
    ++level;
    width = std::max(width / 2, 1);
    height = std::max(height / 2, 1);
    row = 0;
  }
  return false;
}

void GlPictures::SendPortion() {
  maker_.Take(ready_);
  for (std::size_t bytes_left = kBytesPerFrame; bytes_left > 0 && !ready_.empty();) {
    // transfer_.next points into these levels, so the entry must stay at the front until its last
    // row is sent.
    const auto& [id, levels] = ready_.front();
    const auto found = pictures_.find(id);
    const bool wanted = found != pictures_.end() && found->second.coming;
    if (wanted && !levels.empty()) {
      if (!transfer_.name) transfer_ = Begin(found->second, levels.data());
      if (!Send(transfer_, bytes_left)) return;
      found->second.name = std::exchange(transfer_.name, 0);
    }
    if (wanted && levels.empty()) TellOfDamage(found->second.name_in_log);
    if (wanted) found->second.coming = false;
    glDeleteTextures(1, &transfer_.name);  // begun for somebody who could not wait
    transfer_ = {};
    ready_.pop_front();
  }
}

void GlPictures::EndFrame() {
  SendPortion();
  // Looks only every 60th frame: a picture last drawn in frame 1 survives frame 600, being 599
  // old, and goes in frame 660.
  if (++frame_ % 60) return;
  std::erase_if(pictures_, [&](const auto& entry) {
    if (frame_ - entry.second.last_frame < kKeptFrames) return false;
    glDeleteTextures(1, &entry.second.name);
    return true;
  });
}

}  // namespace engine
