#pragma once

#include <cstdint>
#include <deque>
#include <string>
#include <unordered_map>
#include <utility>

#include "engine/graphics/PictureLevels.h"
#include "engine/graphics/Texture.h"

namespace engine {

// Textures as the graphics driver knows them: premultiplied, with smaller copies of themselves, and
// forgotten when nobody has drawn them for a while. Packed ones are unpacked beside the main thread
// and go to the driver in portions, so they come some frames after they were first asked for.
class GlPictures {
 public:
  GlPictures() = default;
  ~GlPictures();
  GlPictures(const GlPictures&) = delete;
  GlPictures& operator=(const GlPictures&) = delete;

  // Whether pictures may be missing from now on until they are ready. Else drawing waits for them.
  void LetLack(bool may_lack) { may_lack_ = may_lack; }
  bool MayLack() const { return may_lack_; }
  unsigned Of(const Texture& texture);  // 0 for one without pixels, or that is still coming
  bool IsComing(const Texture& texture) const;
  void EndFrame();

 private:
  struct Picture {
    unsigned name = 0;
    bool coming = false;
    int width = 0, height = 0;
    std::int64_t last_frame = 0;
    std::string name_in_log;
  };
  struct Transfer {
    unsigned name = 0;  // 0: not begun
    int level = 0, width = 0, height = 0, row = 0;
    const std::uint8_t* next = nullptr;
  };
  static Transfer Begin(const Picture& picture, const std::uint8_t* levels);
  static bool Send(Transfer& transfer, std::size_t& bytes_left);  // true when it is complete
  void SendPortion();

  std::unordered_map<std::uint64_t, Picture> pictures_;
  std::deque<std::pair<std::uint64_t, LevelMaker::Levels>> ready_;
  Transfer transfer_;  // of the first one that is ready
  LevelMaker maker_;
  std::int64_t frame_ = 0;
  bool may_lack_ = false;
};

}  // namespace engine
