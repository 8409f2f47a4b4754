#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "engine/scene/AssetField.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/TextLines.h"

namespace engine {

// A picture, or a plain box without one.
class Image : public Graphic {
 public:
  void Fields(FieldVisitor& f);
  void Paint(Painter& painter, const Affine2& place, Rect rect, Color color) override;

  enum class FillFrom { Left, Bottom, Around };  // Around: a fan from the top

  AssetRef<Sprite> sprite;
  float radius = 0;   // of a box's corners; below zero they are cut in, as a plaque's
  float outline = 0;  // a frame of this width in place of a filled box
  float shade = 0;    // how much darker the lower edge is
  float fill = 1;     // the part of the picture that shows
  FillFrom fill_from = FillFrom::Left;
  bool clockwise = true;
};

// A whole texture, stretched. Shows nothing without one.
class RawImage : public Graphic {
 public:
  void Fields(FieldVisitor& f);
  void Paint(Painter& painter, const Affine2& place, Rect rect, Color color) override;
  AssetRef<Texture> texture;
};

// Text with colour markup, broken at the object's width.
class Text : public Graphic {
 public:
  Text();
  void Fields(FieldVisitor& f);
  void Paint(Painter& painter, const Affine2& place, Rect rect, Color color) override;

  const std::string& Get() const { return text_; }
  void OnEnabled() override;
  void Set(std::string_view text);
  const std::vector<TextLine>& Lines() const { return Measure(SizeOf(Owner())).lines; }

  // What the text takes at its own size, in a box of this width.
  float HeightAt(float width) const;
  void Fit();  // gives the object the height that the text takes, or the width if it can't wrap
  // The id of the <link=id> at this point, or nothing.
  std::string LinkAt(Vec2 screen_point) const;

  float size;
  bool bold = false;
  bool wrap = true;
  bool shrink = true;   // grows smaller, down to half, until it fits
  bool markup = true;   // off: tags show as they stand
  bool fit = false;     // the object follows the text (see Fit), which never shrinks
  Vec2 align{0, 0.5f};  // 0 left and bottom, 1 right and top
  float scroll = 0;     // moves the text to the left
  float edge = 0;       // width of a dark line around the letters: for texts over a picture

 private:
  struct Measured {
    std::string text;
    Vec2 box;
    float size = 0, height = 0;
    bool bold = false, wrap = false, shrink = false, markup = true;
    const Fonts* fonts = nullptr;
    std::vector<TextLine> lines;
  };
  const Measured& Measure(Vec2 box) const;
  // Calls visit(run, left end of its baseline, line) for each run.
  template <typename Visit>
  void VisitRuns(Rect rect, const Visit& visit) const;

  std::string text_;
  mutable Measured known_;
};

}  // namespace engine
