#include "engine/ui/Graphics.h"

#include <algorithm>

#include "engine/ui/Theme.h"

namespace engine {

COMPONENT(Image);
COMPONENT(RawImage);
COMPONENT(Text);

static constexpr Vec2 kAround[] = {{1, 0},  {0.7f, 0.7f},   {0, 1},  {-0.7f, 0.7f},
                                   {-1, 0}, {-0.7f, -0.7f}, {0, -1}, {0.7f, -0.7f}};

void Image::Fields(FieldVisitor& f) {
  Graphic::Fields(f);
  f(FIELD(sprite), optional);
  f(FIELD(radius));
  f(FIELD(outline));
  f(FIELD(shade));
  f(FIELD(fill));
  f(FIELD(fill_from));
}

void Image::Paint(Painter& painter, const Affine2& place, Rect rect, Color color) {
  const float part = std::clamp(fill, 0.f, 1.f);
  if (part == 0) return;
  const Painter::Box box{rect, color, radius, outline, sprite.Get().get(), nullptr, shade};
  if (part == 1) return painter.Draw(place, box);
  Rect shown = rect;
  if (fill_from == FillFrom::Left) shown.width *= part;
  if (fill_from == FillFrom::Bottom) shown.height *= part;
  if (fill_from != FillFrom::Around) {
    painter.PushClip(place, shown);
    painter.Draw(place, box);
    painter.PopClip();
    return;
  }
  // Slices, each clipped out of the whole: enough for the eye on a cooling skill button.
  constexpr int kSlices = 24;
  const Vec2 centre{rect.x + rect.width / 2, rect.y + rect.height / 2};
  const float reach = Vec2{rect.width, rect.height}.Length();
  painter.PushClip(place, rect);
  for (int i = 0; i < kSlices * part; ++i) {
    const float angle = (i + 0.5f) * 360 / kSlices * kDegToRad;
    const float half = reach * std::sin(kPi / kSlices);
    const Vec2 out{std::sin(angle), std::cos(angle)}, side{out.y, -out.x};
    painter.Draw(place * Affine2{side, out, centre},
                 {.rect = {-half / 2, 0, half, reach / 2}, .color = color});
  }
  painter.PopClip();
}

void RawImage::Fields(FieldVisitor& f) {
  Graphic::Fields(f);
  f(FIELD(texture), optional);
}

void RawImage::Paint(Painter& painter, const Affine2& place, Rect rect, Color color) {
  if (texture.Get())
    painter.Draw(place, {.rect = rect, .color = color, .texture = texture.Get().get()});
}

Text::Text() : size(theme::kTextSize) {
  color = theme::kText;
  hit_target = false;
}

void Text::Fields(FieldVisitor& f) {
  Graphic::Fields(f);
  f("text", text_);
  f(FIELD(size));
  f(FIELD(bold));
  f(FIELD(wrap));
  f(FIELD(shrink));
  f(FIELD(align));
  f(FIELD(edge));
}

const std::vector<TextLine>& Text::LinesAt(Vec2 box) const {
  Measured& k = known_;
  if (k.text == text_ && k.box == box && k.size == size && k.bold == bold && k.wrap == wrap &&
      k.shrink == shrink && k.markup == markup && k.fonts == &TheFonts())
    return k.lines;
  k = {text_, box, size, 0, bold, wrap, shrink, markup, &TheFonts(), {}};
  for (float s = size;; s *= 0.92f) {
    k.lines = BreakLines(text_, s, bold, wrap ? std::max(box.x, 1.f) : 0, markup);
    float width = 0;
    k.height = 0;
    for (const TextLine& line : k.lines) {
      width = std::max(width, line.width);
      k.height += line.height;
    }
    const bool fits = width <= box.x + 1 && k.height <= box.y + 1;
    if (!shrink || fits || !(s >= size / 2 && s > 0)) break;
  }
  return k.lines;
}

void Text::Paint(Painter& painter, const Affine2& place, Rect rect, Color color) {
  const auto& lines = LinesAt({rect.width, rect.height});
  float top = rect.y + known_.height + (rect.height - known_.height) * align.y;
  for (const TextLine& line : lines) {
    const float left = rect.x + (rect.width - line.width) * align.x;
    for (const TextRun& run : line.runs) {
      Color shown = run.color.value_or(color);
      if (run.color) shown.a *= color.a;
      const auto draw = [&](Vec2 offset, Color c) {
        painter.DrawText(place, Vec2{left + run.x, top - line.ascent} + offset, run.text, run.size,
                         run.bold, c);
      };
      for (const Vec2 way : kAround)
        if (edge > 0) draw(way * edge, {theme::kInk.r, theme::kInk.g, theme::kInk.b, shown.a});
      draw({}, shown);
    }
    top -= line.height;
  }
}

}  // namespace engine
