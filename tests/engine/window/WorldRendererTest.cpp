/*
 * Renders small worlds with WorldRenderer and checks the pixels or the number of triangles drawn.
 * Each case fills a DrawList with items and a view taken from a CameraView, draws it into the
 * shared window and, where colours matter, reads the picture back. The items point to looks and
 * meshes that are locals of the test, so these must live until the last Draw. The camera stays at
 * its default place and sees what lies at positive z.
 */
#include "engine/window/WorldRenderer.h"

#include <doctest/doctest.h>

#include <algorithm>
#include <cmath>

#include "engine/window/SimplerMesh.h"
#include "tests/engine/window/Screen.h"

using namespace engine;

namespace {

// The size is on the diagonal and the position in the last four numbers, so the matrix is stored
// column by column.
Matrix At(Vec3 p, float size) {
  return {size, 0, 0, 0, 0, size, 0, 0, 0, 0, size, 0, p.x, p.y, p.z, 1};
}

}  // namespace

TEST_CASE("a view shows the near before the far, on its layers only, from every side") {
  Screen& screen = TheScreen();
  WorldRenderer renderer(screen.pictures);
  Look red, green, blue, glass;
  // Unlit, so that the colours come out exactly as given and can be compared for equality.
  red.kind = green.kind = blue.kind = glass.kind = Look::Kind::Unlit;
  red.color = {1, 0, 0, 1};
  green.color = {0, 1, 0, 1};
  blue.color = {0, 0, 1, 1};
  glass.color = {1, 1, 1, 0.5f};
  glass.transparent = true;

  // A triangle of a mesh, whose front looks at the camera; an index beyond its end must not draw.
  Mesh mesh, damaged;
  mesh.positions = damaged.positions = {{-1, -1, 0}, {0, 1, 0}, {1, -1, 0}};
  mesh.indices = {0, 1, 2};
  damaged.indices = {0, 1, 7};

  DrawList world;
  // The reference returned points into the vector and holds only until the next add, so mesh is
  // set at once.
  const auto add = [&](Shape shape, const Look& look, Vec3 at, float size,
                       int layer = 0) -> DrawItem& {
    DrawItem item;
    item.shown = true;
    item.shape = shape;
    item.look = &look;
    item.layer = layer;
    item.place = At(at, size);
    return world.items.emplace_back(item);
  };
  add(Shape::Box, green, {0, 0, 20}, 8);
  add(Shape::Sphere, red, {0, 0, 10}, 4);
  add(Shape::Box, blue, {0, 0, 5}, 4, 3);  // before all, on another layer
  add(Shape::Mesh, blue, {5, 0, 10}, 1).mesh = &mesh;
  // Nearer than the blue triangle at the same place. Seeing blue there proves that the damaged
  // mesh was left out.
  add(Shape::Mesh, red, {5, 0, 9}, 1).mesh = &damaged;
  add(Shape::Box, glass, {-5, 0, 10}, 2);
  // Not marked as shown, so the renderer must step over it.
  world.items.emplace_back();  // a free place

  CameraView camera;
  camera.aspect = 2;
  camera.far_plane = 1e6f;  // too far for haze
  // Layers are bits: 1 lets in layer 0 alone, so the blue box on layer 3 stays hidden although it
  // is the nearest.
  DrawView view{.background = {0, 0, 0, 1}, .layers = 1};
  view.view = camera.ViewMatrix();
  view.projection = camera.ProjectionMatrix();
  world.views = {view};

  screen.window->BeginPicture(true);
  renderer.Draw(world, 200, 100);
  screen.window->ReadPicture(screen.picture);
  // Finds the pixel of a point in the world. The viewport runs from 0 to 1 with y upwards and the
  // rows run downwards, hence 1 - seen.y.
  const auto at = [&](Vec3 point) {
    const Vec3 seen = camera.WorldToViewport(point);
    return screen.picture.Pixel(static_cast<int>(seen.x * 200),
                                static_cast<int>((1 - seen.y) * 100));
  };
  CHECK(at({0, 0, 10}) == Color{1, 0, 0, 1});
  // The green box reaches from z 16 to 24, so this is a point on its front, beside the red sphere.
  CHECK(at({3, 3, 16}) == Color{0, 1, 0, 1});
  CHECK(at({5, 0, 10}) == Color{0, 0, 1, 1});
  // White glass of alpha 0.5 over black gives one half.
  CHECK(at({-5, 0, 10}).r == doctest::Approx(0.5).epsilon(0.02));
  CHECK(at({-8, 0, 10}) == Color{0, 0, 0, 1});
}

TEST_CASE("far things have simpler shapes, and what is smaller than two pixels isn't drawn") {
  Screen& screen = TheScreen();
  WorldRenderer renderer(screen.pictures);
  // A wavy sheet, of more triangles than a small picture needs.
  Mesh sheet;
  constexpr std::uint32_t kSide = 16;
  for (std::uint32_t i = 0; i < kSide * kSide; ++i) {
    const auto x = static_cast<float>(i % kSide), y = static_cast<float>(i / kSide);
    sheet.positions.push_back({x / 15 - 0.5f, y / 15 - 0.5f, std::sin(x) * 0.05f});
    // The last column and row begin no square, as its corners would lie beyond the sheet. The
    // other 15 * 15 points give two triangles each, 450 in all.
    if (i % kSide != kSide - 1 && i / kSide != kSide - 1)
      for (const std::uint32_t corner : {0u, kSide, kSide + 1, 0u, kSide + 1, 1u})
        sheet.indices.push_back(i + corner);
  }
  const Look look;
  CameraView camera;
  camera.aspect = 2;
  DrawView view;
  view.view = camera.ViewMatrix();
  view.projection = camera.ProjectionMatrix();
  // Draws one thing of size 1 at the given distance and returns how many triangles that took.
  const auto triangles = [&](Shape shape, float distance) {
    DrawItem item;
    item.shown = true;
    item.shape = shape;
    item.look = &look;
    item.casts_shadow = false;
    item.mesh = &sheet;
    item.place = At({0, 0, distance}, 1);
    screen.window->BeginPicture(true);
    renderer.Draw({{item}, {view}}, 200, 100);
    return renderer.Triangles();
  };
  for (const Shape shape : {Shape::Sphere, Shape::Mesh}) {
    // Near by, nearly all 450 triangles of the sheet are wanted; at 14 fewer than 20 must do, but
    // not none.
    const int near = triangles(shape, 1), far = triangles(shape, 14);
    CHECK(near > 400);
    CHECK(far > 0);
    CHECK(far < 20);
    CHECK(triangles(shape, 60) == 0);
  }

  sheet.colors.assign(sheet.positions.size(), {1, 0, 0, 1});
  // The first 128 points turn blue and the other 128 stay red, so the border between the colours
  // runs across the sheet.
  std::fill_n(sheet.colors.begin(), sheet.colors.size() / 2, Color{0, 0, 1, 1});
  const Mesh simple = SimplerMesh(sheet, 4);
  // The sheet has 1350 indices, so fewer than 337 may remain.
  CHECK(simple.indices.size() < sheet.indices.size() / 4);
  // Compares exactly: points whose colours were mixed while simplifying would not count for either
  // colour.
  for (const Color color : {sheet.colors.front(), sheet.colors.back()})
    CHECK(std::ranges::count(simple.colors, color) > 9);
}

TEST_CASE("corners have colours, shine by themselves, and stand before the sky of their air") {
  Screen& screen = TheScreen();
  WorldRenderer renderer(screen.pictures);
  const Look lit;
  Mesh panel, heaven;
  panel.positions = {{-1, -1, 0}, {0, 1, 0}, {1, -1, 0}};
  // Three equal colours, not a list of two. Their alpha is 0, and with all light black below, the
  // panel can be green only by shining itself.
  panel.colors = {3, Color{0, 1, 0, 0}};
  // Lies at z 30 while the panel is at 60. The panel must still cover it, so the sky may not win
  // by depth.
  heaven.positions = {{-90, -90, 30}, {0, 90, 30}, {90, -90, 30}};  // nearer than the far panel
  heaven.colors = {3, Color{0, 0, 1, 1}};
  for (Mesh* mesh : {&panel, &heaven}) mesh->indices = {0, 1, 2};

  DrawList world;
  DrawItem item;
  item.shown = true;
  item.shape = Shape::Mesh;
  item.mesh = &panel;
  item.look = &lit;
  item.place = At({0, 0, 60}, 10);
  world.items = {item};
  // Refers to the air inside world, so changing it later affects the next picture.
  Air& air = world.air.emplace();
  air.haze = {1, 0, 0, 1};
  air.reach = 1e6f;
  air.sun = air.from_sky = air.from_ground = {0, 0, 0};
  air.heaven = &heaven;
  CameraView camera;
  camera.aspect = 2;
  DrawView view{.background = {0, 0, 0, 1}};
  view.view = camera.ViewMatrix();
  view.projection = camera.ProjectionMatrix();
  world.views = {view};

  // Draws anew at each call, so changes to world made between the checks take effect.
  const auto pixel = [&](int x, int y) {
    screen.window->BeginPicture(true);
    renderer.Draw(world, 200, 100);
    screen.window->ReadPicture(screen.picture);
    return screen.picture.Pixel(x, y);
  };
  CHECK(pixel(100, 50) == Color{0, 1, 0, 1});
  // Beside the panel, where the sky shows.
  CHECK(pixel(60, 50) == Color{0, 0, 1, 1});
  // The panel at 60 is now beyond the reach and takes on the red of the haze entirely.
  air.reach = 20;  // the panel is gone in the haze
  CHECK(pixel(100, 50) == Color{1, 0, 0, 1});
  world.views[0].clear = ClearMode::Depth;  // a picture over that of another camera has no air
  CHECK(pixel(60, 50) != Color{0, 0, 1, 1});
}
