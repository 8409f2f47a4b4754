/*
 * Holds a list of looks and a list of paints that between them need the different programs, and
 * draws one of them per call. DrawNext counts up through the looks with next_, while PaintNext
 * takes paints off the back of its list.
 */
#include "engine/window/FirstLooks.h"

#include "engine/graphics/CameraView.h"

namespace engine {
namespace {

constexpr Color kBlack{0, 0, 0, 1};

// Drivers tell sizes that are powers of 2 from others.
std::shared_ptr<const Texture> Picture(int width, int height) {
  const auto texture = std::make_shared<Texture>();
  texture->width = width;
  texture->height = height;
  texture->pixels.assign(static_cast<std::size_t>(width) * height * 4, 255);
  return texture;
}

}  // namespace

FirstLooks::FirstLooks() {
  const auto even = Picture(4, 4), odd = Picture(3, 3);
  paints_ = {{even},          {Picture(4, 3)}, {Picture(3, 4)},  // the logo is odd
             {nullptr, 0.5f}, {even, 0.5f},    {odd, 0.5f}};
  // One Look is changed step by step and copied at each push_back, so every change builds on those
  // before it. That gives six looks for Lit, four for Unlit and one for Outline, and so 2 + 4 * 11
  // = 46 calls of DrawNext.
  for (const Look::Kind kind : {Look::Kind::Lit, Look::Kind::Unlit, Look::Kind::Outline}) {
    Look look;
    look.kind = kind;
    look.color = kBlack;
    looks_.push_back(look);
    if (kind == Look::Kind::Outline) continue;
    look.texture = even;
    looks_.push_back(look);
    look.transparent = true;
    looks_.push_back(look);
    look.texture = nullptr;
    looks_.push_back(look);
    if (kind == Look::Kind::Unlit) continue;
    look.strokes = even;  // water
    looks_.push_back(look);
    look.transparent = false;  // ground
    look.texture = odd;
    looks_.push_back(look);
  }
  heaven_.positions = {{-1, -1, 1}, {0, 1, 1}, {1, -1, 1}};
  heaven_.colors = {3, kBlack};
  heaven_.indices = {0, 1, 2};
}

void FirstLooks::DrawNext(WorldRenderer& renderer, int width, int height) {
  DrawList world;
  if (next_ > 0) {  // the sky comes first, then a glow
    // Each look takes four steps: both sizes, each without and with shadow. Step 9 has number 7,
    // which is look 1, small and shadowed. Once AreDone is true, a further call would reach past
    // the end of looks_.
    const std::size_t number = next_ > 1 ? next_ - 2 : 0;
    const float size = number % 4 < 2 ? 1 : 0.1f;  // small things have programs of their own
    DrawItem& item = world.items.emplace_back();
    item.shown = true;
    if (next_ == 1) item.shape = Shape::Glow;
    item.look = &looks_[number / 4];
    item.receives_shadow = number % 2;
    item.casts_shadow = next_ == 2;
    item.tint = kBlack;
    item.place = {size, 0, 0, 0, 0, size, 0, 0, 0, 0, size, 0, 0, 0, 5, 1};
  }
  CameraView camera;
  DrawView view{.background = kBlack};
  view.view = camera.ViewMatrix();
  view.projection = camera.ProjectionMatrix();
  world.views = {view};
  if (next_ == 0) world.air = Air{.haze = kBlack, .heaven = &heaven_};
  renderer.Draw(world, width, height);
  ++next_;
}

void FirstLooks::PaintNext(Painter& painter) {
  if (paints_.empty()) return;
  constexpr Color kHint{0, 0, 0, 1 / 1024.f};  // too little to be seen
  const auto& [picture, fan] = paints_.back();
  // GlPainter::Draw skips a box whose alpha is 0. This one passes, yet Packed rounds it to 0.
  painter.Draw({}, {.rect = {0, 0, 1, 1}, .color = kHint, .texture = picture.get(), .fan = fan});
  paints_.pop_back();
}

}  // namespace engine
