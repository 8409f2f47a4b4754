#pragma once

#include <array>
#include <cstdint>
#include <span>
#include <string>
#include <unordered_map>
#include <vector>

#include "engine/window/GlPictures.h"
#include "engine/world/Draw.h"

namespace engine {

// Draws the world: one sun with shadows near the camera, light from the sky and the ground, haze
// towards the end of the view, and behind it the sky.
class WorldRenderer {
 public:
  explicit WorldRenderer(GlPictures& pictures);
  ~WorldRenderer();
  WorldRenderer(const WorldRenderer&) = delete;
  WorldRenderer& operator=(const WorldRenderer&) = delete;

  // Into the framebuffer that is bound.
  void Draw(const DrawList& world, int width, int height);
  int Triangles() const { return triangles_; }  // in the last picture, with its shadows

 private:
  struct Buffers {
    bool known = false;  // else still to be made
    unsigned vertex_array = 0, vertices = 0, indices = 0;
    int count = 0;
    Vec3 middle{}, size{};
    float radius = 0;  // of the ball around it that holds all
  };
  struct Program {
    unsigned name = 0;
    int to_clip, back, camera, haze, to_sun, solid, sun_light, from_sky, from_ground, strokes_size;
  };
  struct Visible {
    const DrawItem* item;
    const Buffers* mesh;
    float distance;
    int turn;  // in which the sorts of things are drawn
    int variant = 0;
    unsigned picture = 0, strokes = 0;
    bool mirrored = false;
  };
  struct Instance {  // of a mesh, all of a kind in one call
    Vec3 x, y, z, origin;
    Color color;
  };
  enum Variant {
    kLit = 1,
    kTextured = 2,
    kShadowed = 4,
    kStroked = 8,
    kSmall = 16,
    kVariants = 32
  };

  struct Eye {  // from where things look how large
    Vec3 at;
    float pixels;  // of something 1 high, in the middle of the picture at a distance of 1
    bool orthographic;
    float least;                       // pixels of what is drawn at all
    float care;                        // for shapes; below 1 they are simpler than their size asks
    float PixelsOf(Vec3 place) const;  // of something 1 high there
  };
  struct MeshLevels {  // from the full mesh to the simplest
    std::array<Buffers, 4> levels{};
    std::int64_t last_frame = 0;
  };

  static Program Make(const std::string& fragment, const std::string& switches = {});
  const Program& SurfaceOf(int variant);                           // made when first used
  const Buffers* BuffersOf(const DrawItem& item, const Eye& eye);  // null: not worth drawing
  bool HasTimeFor(const Mesh& mesh);  // to make something of it in this frame
  Buffers Upload(const Mesh& mesh);
  static void Free(const MeshLevels& mesh);
  void FindVisible(const DrawList& world, const Matrix& to_clip, std::uint32_t layers,
                   const Eye& eye);
  Matrix DrawShadows(const DrawList& world, const DrawView& view);
  void DrawView(const DrawList& world, const engine::DrawView& view);
  void SetLight(const DrawList& world, const engine::DrawView& view);
  void DrawHeaven(const DrawList& world, const engine::DrawView& view);
  void DrawSurfaces(std::span<const Visible> alike, const engine::DrawView& view);
  void DrawRims(std::span<const Visible> alike);
  void DrawGlows(std::span<const Visible> alike, const engine::DrawView& view);
  void DrawInstances(const Buffers& mesh);

  GlPictures& pictures_;
  std::array<Program, kVariants> surfaces_{};
  Program plain_{}, glow_{}, heaven_{};
  std::array<MeshLevels, 8> shapes_;
  std::unordered_map<std::uint64_t, MeshLevels> meshes_;
  std::vector<Visible> visible_;
  std::vector<Instance> instances_;
  unsigned instance_buffer_ = 0;
  unsigned shadow_map_ = 0, shadow_framebuffer_ = 0, tiles_ = 0;
  Matrix to_sun_{}, to_clip_{};
  std::array<float, 4> haze_{};  // its colour and strength
  std::int64_t frame_ = 0;
  std::array<Color, 3> light_;  // of the sun, from the sky and the ground
  int height_ = 0, triangles_ = 0;
  std::size_t new_corners_ = 0;  // in this frame
};

}  // namespace engine
