/*
 * Draws pictures and texts and finds links in texts. Painting, fitting and link lookup get their
 * lines from Text::Measure, which keeps its last result until the text, the box, the style or the
 * fonts change. Paint and LinkAt also share VisitRuns, so a link is touched where it is drawn.
 */
#include "engine/ui/Graphics.h"

#include <algorithm>
#include <cmath>

#include "engine/ui/EvenLines.h"
#include "engine/ui/Theme.h"

namespace engine {

COMPONENT(Image);
COMPONENT(RawImage);
COMPONENT(Text);

// The theme's colours have names in layouts and in markup.
[[maybe_unused]] static const bool named_colors = [] {
  // Runs once, when the statics are set up; the bool only gives the loop a place to run.
  for (const auto& [name, color] : theme::kNames) NameColor(name, color);
  return true;
}();

// Directions for the copies that form a text's edge. 0.7 is about half the root of two, so the
// diagonal ones lie as far out as the others.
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
  f(FIELD(clockwise));
}

void Image::Paint(Painter& painter, const Affine2& place, Rect rect, Color color) {
  const float part = std::clamp(fill, 0.f, 1.f);
  if (part == 0) return;
  Painter::Box box{rect, color, radius, outline, sprite.Get().get(), nullptr, shade};
  // The sign of the fan carries its direction.
  if (fill_from == FillFrom::Around && part < 1) box.fan = clockwise ? part : -part;
  if (part == 1 || fill_from == FillFrom::Around) return painter.Draw(place, box);
  Rect shown = rect;
  // At a fill of 0.25 a bar of 200 becomes a box of 50 with corners of its own. A sprite is
  // clipped instead, so that it keeps its full width.
  if (fill_from == FillFrom::Left && !sprite.Get()) {  // a bar keeps its round end
    Painter::Box bar = box;
    bar.rect.width *= part;
    return painter.Draw(place, bar);
  }
  if (fill_from == FillFrom::Left) shown.width *= part;
  if (fill_from == FillFrom::Bottom) shown.height *= part;
  painter.PushClip(place, shown);
  painter.Draw(place, box);
  painter.PopClip();
}

void RawImage::Fields(FieldVisitor& f) {
  f(FIELD(texture), optional);
  Graphic::Fields(f);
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
  f("text", text_);
  Graphic::Fields(f);
  f(FIELD(size));
  f(FIELD(bold));
  f(FIELD(wrap));
  f(FIELD(shrink));
  f(FIELD(fit));
  f(FIELD(align));
  f(FIELD(edge));
}

void Text::OnEnabled() {
  // Fields writes text_ directly, past Set, so a text from a layout is fitted here.
  if (fit) Fit();
}

void Text::Set(std::string_view text) {
  if (text_ == text) return;
  text_ = text;
  if (fit) Fit();
}

void Text::Fit() {
  const Measured& measured = Measure({wrap ? SizeOf(Owner()).x : 0, 0});
  UIRect& r = Owner().Rect();
  if (wrap) {
    // Between anchors that lie apart the parent decides the size, so it is left alone.
    if (r.anchor_min.y == r.anchor_max.y) r.size.y = std::ceil(measured.height);
  } else if (r.anchor_min.x == r.anchor_max.x) {
    r.size.x = measured.lines.empty() ? 0 : std::ceil(measured.lines[0].width);
  }
}

float Text::HeightAt(float width) const {
  // Measure would shrink the text to get it into a box without height, so the lines are counted
  // here at full size.
  if (!shrink || fit) return Measure({width, 0}).height;
  float height = 0;
  for (const TextLine& line :
       BreakLines(text_, size, bold, wrap ? std::max(width, 1.f) : 0, markup))
    height += line.height;
  return height;
}

const Text::Measured& Text::Measure(Vec2 box) const {
  const bool may_shrink = shrink && !fit;
  // Only shrinking looks at the height. Without it one result serves boxes of any height, and Fit
  // doesn't cause a new measurement by changing it.
  if (!may_shrink) box = {wrap ? box.x : 0, 0};  // nothing else counts
  Measured& k = known_;
  if (k.text == text_ && k.box == box && k.size == size && k.bold == bold && k.wrap == wrap &&
      k.shrink == may_shrink && k.markup == markup && k.fonts == &TheFonts())
    return k;
  k = {text_, box, size, 0, bold, wrap, may_shrink, markup, &TheFonts(), {}};
  // From 40 the tries go 40, 36.8, 33.9 and so on; the first one below half, about 18.9, is the
  // last, whether it fits or not. The test for s > 0 ends the loop when the size is zero.
  for (float s = size;; s *= 0.92f) {
    k.lines = BreakLines(text_, s, bold, wrap ? std::max(box.x, 1.f) : 0, markup);
    float width = 0;
    k.height = 0;
    for (const TextLine& line : k.lines) {
      width = std::max(width, line.width);
      k.height += line.height;
    }
    const bool fits = width <= box.x + 1 && k.height <= box.y + 1;
    if (!may_shrink || fits || !(s >= size / 2 && s > 0)) {
      // Done once the size is settled. The number of lines stays the same, so k.height is kept.
      if (wrap && align.x == 0.5f && k.lines.size() > 1)
        k.lines = BreakEvenly(text_, s, bold, std::max(box.x, 1.f), markup);
      break;
    }
  }
  return k;
}

template <typename Visit>
void Text::VisitRuns(Rect rect, const Visit& visit) const {
  const Measured& measured = Measure({rect.width, rect.height});
  // In a box of 100 from 0, a text 40 high starts at 40, 70 or 100 for an align.y of 0, 0.5 or 1.
  float top = rect.y + measured.height + (rect.height - measured.height) * align.y;
  for (const TextLine& line : measured.lines) {
    const float left = rect.x + (rect.width - line.width) * align.x - scroll;
    for (const TextRun& run : line.runs) visit(run, Vec2{left + run.x, top - line.ascent}, line);
    top -= line.height;
  }
}

void Text::Paint(Painter& painter, const Affine2& place, Rect rect, Color color) {
  VisitRuns(rect, [&](const TextRun& run, Vec2 at, const TextLine&) {
    Color shown = run.color.value_or(color);
    // A colour from markup replaces the graphic's own but still fades with it.
    if (run.color) shown.a *= color.a;
    const auto draw = [&](Vec2 offset, Color c) {
      painter.DrawText(place, at + offset, run.text, run.size, run.bold, c);
    };
    for (const Vec2 way : kAround)
      if (edge > 0) draw(way * edge, {theme::kInk.r, theme::kInk.g, theme::kInk.b, shown.a});
    draw({}, shown);
  });
}

std::string Text::LinkAt(Vec2 screen_point) const {
  const Vec2 p = ToLocalPoint(Owner(), screen_point);
  std::string link;
  VisitRuns(RectOf(Owner()), [&](const TextRun& run, Vec2 at, const TextLine& line) {
    if (run.link.empty()) return;
    // From the baseline up to the line's top, then down by its height: baseline 100, ascent 30 and
    // height 40 give 90 to 130.
    const Rect area{at.x, at.y + line.ascent - line.height, run.width, line.height};
    if (area.Contains(p)) link = run.link;
  });
  return link;
}

}  // namespace engine
