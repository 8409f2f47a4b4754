#pragma once

#include <cstdint>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "engine/ui/Paint.h"
#include "engine/window/GlPictures.h"
#include "engine/window/Typefaces.h"

namespace engine {

// Draws the user interface with OpenGL: all letters from one texture, all boxes as plain triangles.
// Edges that run along the pixels lie exactly on them; all others are smoothed by a rim one pixel
// wide.
class GlPainter : public Painter {
 public:
  GlPainter(const Typefaces& typefaces, GlPictures& pictures);
  ~GlPainter() override;
  GlPainter(const GlPainter&) = delete;
  GlPainter& operator=(const GlPainter&) = delete;

  void BeginFrame(int width, int height);  // of the framebuffer that is bound
  void EndFrame();

  void Draw(const Affine2& place, const Box& box) override;
  void DrawText(const Affine2& place, Vec2 at, std::string_view text, float size, bool bold,
                Color color) override;
  void PushClip(const Affine2& place, Rect rect) override;
  void PopClip() override;

 private:
  struct Vertex {
    Vec2 at, uv;
    std::uint32_t color;  // premultiplied
  };
  struct Shape;        // a box on its way to triangles
  struct Batch {       // what one call draws
    unsigned texture;  // 0: none
    Rect clip;
    std::size_t first;  // of its indices
    float fan = 1;      // of the one box that it draws then, as in Box
    Affine2 to_fan{};   // from pixels to around its middle
  };
  struct Letter {
    int x, y, width, height;  // in the atlas
    int left, top;
  };

  void DrawSprite(const Shape& shape, const Sprite& sprite);
  void DrawRounded(const Shape& shape, float radius, float outline, float light);
  void AddQuad(const Vertex (&corners)[4]);  // in order around it
  bool IsClippedAway(Vec2 low, Vec2 high) const;
  void UseTexture(unsigned texture);
  const Letter& LetterOf(const Glyph& glyph, float pixels, int shift);
  void ClearAtlas();
  void DrawBatch(const Batch& batch, std::size_t end);
  void Flush();

  const Typefaces& typefaces_;
  GlPictures& pictures_;
  int width_ = 0, height_ = 0;

  std::vector<Vertex> vertices_;
  std::vector<std::uint32_t> indices_;
  std::vector<Rect> clips_;  // in pixels, each inside the one before
  std::vector<Batch> batches_;
  unsigned plain_program_ = 0, picture_program_ = 0, fan_program_ = 0;
  unsigned vertex_array_ = 0, vertex_buffer_ = 0, index_buffer_ = 0;

  unsigned atlas_ = 0;
  int shelf_x_ = 0, shelf_y_ = 0, shelf_height_ = 0;
  std::unordered_map<std::uint64_t, Letter> letters_;
};

}  // namespace engine
