#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/Math.h"
#include "engine/graphics/CameraView.h"
#include "engine/graphics/Texture.h"

// What a frame of the 3D world looks like, as plain lists: whoever draws reads them and nothing
// else.

namespace engine {

// Triangles in memory. Whoever draws may keep what it made of them under `id`, which no other mesh
// ever has.
struct Mesh {
  Mesh();
  std::string name;
  std::vector<Vec3> positions, normals;  // as many normals as positions, or none
  std::vector<Vec2> uvs;                 // the same; (0, 0) is the texture's lower left corner
  std::vector<Color> colors;  // the same; tint the look. A corner with alpha 0 shines by itself
  std::vector<std::uint32_t> indices;  // three for each triangle, clockwise seen from the front
  const std::uint64_t id;
};

// Each stands around its origin, 1 wide and 1 high; only the capsule, with its round ends, is 2
// high. A plane lies flat with its face up. A glow is a soft round spot of light that always faces
// the camera, unlit and transparent whatever its look says.
enum class Shape { Mesh, Box, Sphere, Capsule, Cylinder, Cone, Plane, Glow };

// How a surface looks.
struct Look {
  enum class Kind {
    Lit,
    Unlit,
    Outline,  // only a rim of `color` around the shape, seen from every side
  };
  Kind kind = Kind::Lit;
  Color color;                             // tints the texture
  std::shared_ptr<const Texture> texture;  // may be missing
  Color back{0, 0, 0, 0};                  // shines through where the texture is clear
  bool transparent = false;                // drawn after all solid things, far ones first
  // Lies over a lit texture like brush strokes, again and again along the ground: grey leaves the
  // colour as it is.
  std::shared_ptr<const Texture> strokes;
  float strokes_size = 16;  // of one copy, in world units
};

struct DrawItem {
  bool shown = false;  // the list keeps the places of items that are gone for new ones
  bool casts_shadow = true, receives_shadow = true;
  int layer = 0;
  Shape shape = Shape::Box;
  const Mesh* mesh = nullptr;  // of Shape::Mesh
  const Look* look = nullptr;  // never null in a shown item
  Color tint;                  // on top of the look's colour
  Matrix place{};              // from the shape to the world
};

enum class ClearMode { Color, Depth, Nothing };  // Depth keeps the picture of the cameras before

// One camera's picture.
struct DrawView {
  ClearMode clear = ClearMode::Color;
  Color background;
  std::uint32_t layers = ~0u;  // an item is drawn if the bit of its layer is set
  Vec3 position;
  Matrix view{}, projection{};  // world to view to clip space, with a depth of -1 (near) to 1 (far)
};

// The light of a place, and what lies behind all that stands there. Seen by the cameras that clear
// to a colour.
struct Air {
  Color haze;       // what far things fade to
  float reach = 0;  // beyond that nothing is seen; 0: as far as the camera reaches
  Color sun = {0.68f, 0.62f, 0.52f}, from_sky = {0.52f, 0.57f, 0.66f},
        from_ground = {0.34f, 0.32f, 0.33f};
  const Mesh* heaven = nullptr;  // around the camera, in its corners' colours
};

struct DrawList {
  std::vector<DrawItem> items;
  std::vector<DrawView> views;  // in drawing order
  std::optional<Air> air;       // without it, haze has the colour of the background
};

// The world as it stands now, for the canvas's screen. Valid until the next frame.
const DrawList& DrawWorld();

}  // namespace engine
