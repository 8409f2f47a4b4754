/*
 * Turns a DrawList into OpenGL calls, one picture per call of Draw. The first view with
 * perspective gets the shadow map drawn before it, and the surfaces of that view and later ones
 * read it. Both the shadow pass and the view pass let FindVisible fill visible_, with BuffersOf
 * choosing how detailed each mesh is and uploading it when first needed. The pass then sorts
 * visible_, and ForRuns cuts it into runs that share a mesh and its settings. A run fills
 * instances_, which DrawInstances sends in one call and empties. As visible_ points into meshes_,
 * old meshes are freed after the last view.
 */
#include "engine/window/WorldRenderer.h"

#include <epoxy/gl.h>

#include <algorithm>
#include <cmath>
#include <cstddef>
#include <string>
#include <tuple>

#include "engine/window/GlProgram.h"
#include "engine/window/ShapeMesh.h"
#include "engine/window/SimplerMesh.h"
#include "engine/window/WorldShaders.h"

namespace engine {
namespace {

constexpr int kShadowSize = 1024;
constexpr float kShadowReach = 30;    // half the side of the square with shadows, in world units
constexpr float kLeastPixels = 3;     // what looks smaller isn't drawn
constexpr float kLeastShadow = 4.5f;  // in points of the shadow map, which is soft
// What looks that small is drawn with its next simpler shape.
constexpr float kLevelPixels[] = {80, 36, 18};
// Sides are for the built-in shapes, cells for meshes that come with an item. The first of the
// cells isn't read, since level 0 of such a mesh is the full one.
constexpr int kLevelSides[] = {24, 12, 8, 4}, kLevelCells[] = {0, 4, 3, 2};
// Painted things are made of many small ones, and lose those that look smaller than a few pixels.
constexpr float kPaintedPixels[] = {180, 95, 50};
constexpr int kPaintedCells[] = {0, 80, 36, 16};
// What looks smaller, and has no picture on it, needs no more light than at its corners.
constexpr float kSmallPixels = 64;
constexpr std::size_t kSimple = 3 * 40,
                      kHuge = 3 * 600;  // indices of meshes that stay as they are
constexpr float kRimWidth = 0.04f;      // in world units
// A mesh that went unused for so many frames is freed at the end of Draw.
constexpr std::int64_t kKeptFrames = 3600;
// Of new meshes in one frame: more make it last too long, so the rest appears in those that follow.
constexpr std::size_t kNewCorners = 20'000;
// Drawing without a graphics card fills the triangles that were handed over while others are still
// being placed.
constexpr int kHandOver = 25'000;
// Both the light in the shaders and the camera of the shadow map take their direction from here,
// so that shadows fall away from the lit sides.
const Quat kSunTurn = Quat::Euler({52, -35, 0});

// The order of these is the order of drawing, as DrawView sorts by them first. What is kLater is
// taken out before anything is drawn.
enum Turn { kSolid, kRim, kClear, kLater };

// Upload describes this layout to OpenGL by offsets, and the locations there must match those in
// kSurfaceVertex.
struct Vertex {
  Vec3 at, normal;
  Vec2 uv;
  std::array<std::uint8_t, 4> paint;
};

// Clamped first, as a part of 1.2 would give 306, which doesn't fit into a byte.
std::array<std::uint8_t, 4> Bytes(Color c) {
  const auto byte = [](float part) {
    return static_cast<std::uint8_t>(std::lround(std::clamp(part, 0.f, 1.f) * 255));
  };
  return {byte(c.r), byte(c.g), byte(c.b), byte(c.a)};
}

// Matrices are stored column by column, so an element is at column * 4 + row. The product applies
// b first, then a.
Matrix operator*(const Matrix& a, const Matrix& b) {
  Matrix out{};
  for (int column = 0; column < 4; ++column)
    for (int row = 0; row < 4; ++row)
      for (int i = 0; i < 4; ++i) out[column * 4 + row] += a[i * 4 + row] * b[column * 4 + i];
  return out;
}

Vec3 Column(const Matrix& m, int i) {
  return {m[i * 4], m[i * 4 + 1], m[i * 4 + 2]};
}

// Leaves out the bottom row, so it suits matrices that place things, not projections.
Vec3 Apply(const Matrix& m, Vec3 p) {
  return Column(m, 0) * p.x + Column(m, 1) * p.y + Column(m, 2) * p.z + Column(m, 3);
}

float LargestScale(const Matrix& m) {
  return std::sqrt(
      std::max({Column(m, 0).SqrLength(), Column(m, 1).SqrLength(), Column(m, 2).SqrLength()}));
}

struct Sizes {
  float length, thickness;  // the largest and the middle one of three
};
// The second result is the middle one: for 5, 1 and 3 it is max(1, min(5, 3)) = 3. A flat thing
// thus counts with its two large sides and isn't taken for a thin one.
Sizes SizesOf(const Matrix& place, Vec3 size) {
  const float x = Column(place, 0).Length() * size.x, y = Column(place, 1).Length() * size.y,
              z = Column(place, 2).Length() * size.z;
  return {std::max({x, y, z}), std::max(std::min(x, y), std::min(std::max(x, y), z))};
}

template <typename Instance>
Instance At(const Matrix& place, Color color) {
  return {Column(place, 0), Column(place, 1), Column(place, 2), Column(place, 3), color};
}

Color ColorOf(const DrawItem& item) {
  const Color &c = item.look->color, &t = item.tint;
  return {c.r * t.r, c.g * t.g, c.b * t.b, c.a * t.a};
}

// Calls draw(span) for each row of neighbours that are alike.
template <typename T, typename Alike, typename Draw>
void ForRuns(const std::vector<T>& all, const Alike& alike, const Draw& draw) {
  // Each element is compared with the first of its run, and only neighbours are joined, so the
  // caller has to sort first. A A B A gives three runs, and an empty list none.
  for (std::size_t from = 0, to; from < all.size(); from = to) {
    for (to = from + 1; to < all.size() && alike(all[from], all[to]);) ++to;
    draw(std::span(all).subspan(from, to - from));
  }
}

// The sides of what a matrix brings into clip space; normals point inwards.
std::array<Plane, 6> Sides(const Matrix& m) {
  std::array<Plane, 6> planes;
  for (int i = 0; i < 6; ++i) {
    const int row = i / 2;
    const float sign = i % 2 ? -1.f : 1.f;
    // A point is inside where -w <= x <= w, and likewise for y and z. The fourth row plus or minus
    // one of the others is therefore a plane; i = 0 gives x >= -w and i = 1 gives x <= w.
    const auto part = [&](int column) { return m[column * 4 + 3] + sign * m[column * 4 + row]; };
    const Vec3 normal{part(0), part(1), part(2)};
    // Scaled to a normal of length 1, so that distances to the plane can be compared with a radius
    // in world units.
    const float length = std::max(normal.Length(), 1e-9f);
    planes[i] = {normal * (1 / length), part(3) / length};
  }
  return planes;
}

// Where the view ends, or 0 for one without perspective.
float FarEnd(const Matrix& projection) {
  // At the far end clip z equals w. Where w is the depth z itself, that is m[10] * z + m[14] = z,
  // solved for z. With near 1 and far 3, m[10] is 2 and m[14] is -3, which gives -3 / (1 - 2) = 3.
  return projection[11] == 0 ? 0 : projection[14] / (1 - projection[10]);
}

}  // namespace

WorldRenderer::Program WorldRenderer::Make(const std::string& fragment,
                                           const std::string& switches) {
  const unsigned name =
      MakeGlProgram((switches + kSurfaceVertex).c_str(), (switches + fragment).c_str());
  const auto find = [&](const char* uniform) { return glGetUniformLocation(name, uniform); };
  // The order must be that of the fields in Program. A uniform the program doesn't use gets -1,
  // which glUniform calls ignore, so callers may set them all.
  const Program program{name,
                        find("to_clip"),
                        find("back"),
                        find("camera"),
                        find("haze"),
                        find("to_sun"),
                        find("solid"),
                        find("sun_light"),
                        find("from_sky"),
                        find("from_ground"),
                        find("strokes_size")};
  // Negated because the shader wants the way to the sun, while the turned z axis is the way its
  // light goes.
  const Vec3 sun = -kSunTurn.Rotate({0, 0, 1});
  glUseProgram(name);
  glUniform3f(find("sun"), sun.x, sun.y, sun.z);
  // Texture units are fixed: 0 for the picture, which is where samplers start out, 1 for the
  // shadow map and 2 for strokes.
  glUniform1i(find("shadow"), 1);
  glUniform1i(find("strokes"), 2);
  return program;
}

// The variant is a sum of Variant bits and the index into surfaces_. A name of 0 means that it
// wasn't built yet.
const WorldRenderer::Program& WorldRenderer::SurfaceOf(int variant) {
  Program& program = surfaces_[variant];
  if (program.name) return program;
  std::string switches;
  if (variant & kLit) switches += "#define LIT\n";
  if (variant & kTextured) switches += "#define TEXTURED\n";
  // Both shaders call SunAt when SHADOWED is defined, so its source has to stand above them.
  if (variant & kShadowed) switches += std::string("#define SHADOWED\n") + kSunAt;
  if (variant & kStroked) switches += "#define STROKED\n";
  if (variant & kSmall) switches += "#define SMALL\n";
  return program = Make(variant & kSmall ? kSmallFragment : kSurfaceFragment, switches);
}

WorldRenderer::WorldRenderer(GlPictures& pictures) : pictures_(pictures) {
  plain_ = Make(kPlainFragment);
  glow_ = Make(kGlowFragment);
  heaven_ = Make(kHeavenFragment, "#define HEAVEN\n");
  // Must exist before the first Upload, because each vertex array remembers this buffer as the
  // source of its instances.
  glGenBuffers(1, &instance_buffer_);
  for (std::size_t shape = 0; shape < shapes_.size(); ++shape) {
    for (std::size_t level = 0; level < std::size(kLevelSides); ++level)
      shapes_[shape].levels[level] =
          Upload(MakeShapeMesh(static_cast<Shape>(shape), kLevelSides[level]));
  }

  glGenTextures(1, &shadow_map_);
  glBindTexture(GL_TEXTURE_2D, shadow_map_);
  glTexImage2D(GL_TEXTURE_2D, 0, GL_DEPTH_COMPONENT24, kShadowSize, kShadowSize, 0,
               GL_DEPTH_COMPONENT, GL_UNSIGNED_INT, nullptr);
  // The default filter asks for smaller copies of the texture, and this one has a single level, so
  // it couldn't be sampled without this line.
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
  // Makes a lookup through sampler2DShadow return the outcome of a depth comparison; with the
  // linear filter, neighbouring outcomes are blended into a soft edge.
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_COMPARE_MODE, GL_COMPARE_REF_TO_TEXTURE);
  // The caller's framebuffer needn't be 0, so it is remembered and bound again.
  GLint earlier;
  glGetIntegerv(GL_DRAW_FRAMEBUFFER_BINDING, &earlier);
  glGenFramebuffers(1, &shadow_framebuffer_);
  glBindFramebuffer(GL_FRAMEBUFFER, shadow_framebuffer_);
  glFramebufferTexture2D(GL_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_TEXTURE_2D, shadow_map_, 0);
  // There is depth alone in this framebuffer and no colour to draw into.
  glDrawBuffer(GL_NONE);
  glBindFramebuffer(GL_FRAMEBUFFER, static_cast<GLuint>(earlier));

  // Takes the place of the textures' own settings on the units it is bound to. Its wrap mode stays
  // at the default, which repeats, as strokes need: their coordinates are world positions and run
  // far beyond 1.
  glGenSamplers(1, &tiles_);
  glSamplerParameteri(tiles_, GL_TEXTURE_MIN_FILTER, GL_LINEAR_MIPMAP_NEAREST);
  glSamplerParameteri(tiles_, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
}

// Deleting the name 0 does nothing, so variants that weren't built and levels that weren't
// uploaded need no check. The OpenGL context must still be current.
WorldRenderer::~WorldRenderer() {
  for (const Program& program : surfaces_) glDeleteProgram(program.name);
  glDeleteProgram(plain_.name);
  glDeleteProgram(glow_.name);
  glDeleteProgram(heaven_.name);
  for (const MeshLevels& shape : shapes_) Free(shape);
  for (const auto& [id, mesh] : meshes_) Free(mesh);
  glDeleteFramebuffers(1, &shadow_framebuffer_);
  glDeleteTextures(1, &shadow_map_);
  glDeleteSamplers(1, &tiles_);
  glDeleteBuffers(1, &instance_buffer_);
}

// Meshes

WorldRenderer::Buffers WorldRenderer::Upload(const Mesh& mesh) {
  // Known is set even if the mesh turns out empty or has an index out of range. Its count stays 0,
  // so it isn't drawn, and it isn't tried again in each frame.
  Buffers out{.known = true};
  const std::size_t count = mesh.positions.size();
  const bool sound = std::ranges::all_of(mesh.indices, [&](std::uint32_t i) { return i < count; });
  if (count == 0 || !sound) return out;
  const std::vector<Vec3> normals = NormalsOf(mesh);
  std::vector<Vertex> vertices(count);
  Vec3 low = mesh.positions[0], high = low;
  for (std::size_t i = 0; i < count; ++i) {
    const Vec3 p = mesh.positions[i];
    // Texture coordinates and colours count only when there is one for each position; otherwise
    // all corners get the default.
    vertices[i] = {p, normals[i], mesh.uvs.size() == count ? mesh.uvs[i] : Vec2{},
                   Bytes(mesh.colors.size() == count ? mesh.colors[i] : Color())};
    low = {std::min(low.x, p.x), std::min(low.y, p.y), std::min(low.z, p.z)};
    high = {std::max(high.x, p.x), std::max(high.y, p.y), std::max(high.z, p.z)};
  }
  out.middle = (low + high) * 0.5f;
  out.size = high - low;
  // Half the diagonal of the box: a size of 2, 2, 1 has a diagonal of 3 and a radius of 1.5.
  out.radius = out.size.Length() / 2;
  std::vector<std::uint32_t> indices;  // without the triangles that are no more than a line
  // Indices left over at the end that make no whole triangle are skipped: of 7, the first 6 are
  // used. Corners are compared by position, so two different indices at the same place also make a
  // line.
  for (std::size_t i = 0; i + 2 < mesh.indices.size(); i += 3) {
    const std::uint32_t* corner = &mesh.indices[i];
    const Vec3 a = mesh.positions[corner[0]], b = mesh.positions[corner[1]],
               c = mesh.positions[corner[2]];
    if (a != b && b != c && c != a) indices.insert(indices.end(), corner, corner + 3);
  }
  out.count = static_cast<int>(indices.size());
  glGenVertexArrays(1, &out.vertex_array);
  glBindVertexArray(out.vertex_array);
  glGenBuffers(1, &out.vertices);
  glBindBuffer(GL_ARRAY_BUFFER, out.vertices);
  glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(count * sizeof(Vertex)), vertices.data(),
               GL_STATIC_DRAW);
  glGenBuffers(1, &out.indices);
  // The vertex array keeps this binding, so it has to be bound before the index buffer is.
  glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, out.indices);
  glBufferData(GL_ELEMENT_ARRAY_BUFFER,
               static_cast<GLsizeiptr>(indices.size() * sizeof(std::uint32_t)), indices.data(),
               GL_STATIC_DRAW);
  const auto attribute = [](int place, int parts, std::size_t offset) {
    glEnableVertexAttribArray(place);
    glVertexAttribPointer(place, parts, GL_FLOAT, GL_FALSE, sizeof(Vertex),
                          reinterpret_cast<const void*>(offset));
  };
  attribute(0, 3, offsetof(Vertex, at));
  attribute(1, 3, offsetof(Vertex, normal));
  attribute(2, 2, offsetof(Vertex, uv));
  // Location 8, because 3 to 7 belong to the instance. GL_TRUE brings the bytes back to 0..1.
  glEnableVertexAttribArray(8);
  glVertexAttribPointer(8, 4, GL_UNSIGNED_BYTE, GL_TRUE, sizeof(Vertex),
                        reinterpret_cast<const void*>(offsetof(Vertex, paint)));
  // The pointers below refer to the buffer bound now. They stay valid when DrawInstances fills it
  // anew, since its name doesn't change. The offsets rely on Instance being four Vec3 and then the
  // colour, without gaps.
  glBindBuffer(GL_ARRAY_BUFFER, instance_buffer_);
  for (int i = 0; i < 5; ++i) {
    glEnableVertexAttribArray(3 + i);
    glVertexAttribPointer(3 + i, i < 4 ? 3 : 4, GL_FLOAT, GL_FALSE, sizeof(Instance),
                          reinterpret_cast<const void*>(i * sizeof(Vec3)));
    // Moves on once per instance instead of once per corner.
    glVertexAttribDivisor(3 + i, 1);
  }
  return out;
}

// Deletes the OpenGL objects but leaves the entry as it is, so the caller must drop it.
void WorldRenderer::Free(const MeshLevels& mesh) {
  for (const Buffers& buffers : mesh.levels) {
    glDeleteVertexArrays(1, &buffers.vertex_array);
    glDeleteBuffers(1, &buffers.vertices);
    glDeleteBuffers(1, &buffers.indices);
  }
}

// With perspective, size falls with distance: 500 pixels at a distance of 1 are 50 at 10. The
// lower limit avoids a division by zero at the eye itself.
float WorldRenderer::Eye::PixelsOf(Vec3 place) const {
  return orthographic ? pixels : pixels / std::max((place - at).Length(), 1e-6f);
}

bool WorldRenderer::HasTimeFor(const Mesh& mesh) {
  // The limit is checked before the mesh is added, so a mesh larger than the whole allowance still
  // gets its turn. With 19,000 spent, one of 6,000 is made, and the next is refused. If the
  // pictures may not lack anything, there is no limit.
  if (pictures_.MayLack() && new_corners_ >= kNewCorners) return false;
  new_corners_ += mesh.indices.size();
  return true;
}

// Null comes back for what is empty, too small or has to wait for a later frame. The pointer stays
// good while other meshes are added, because an unordered_map doesn't move its elements.
const WorldRenderer::Buffers* WorldRenderer::BuffersOf(const DrawItem& item, const Eye& eye) {
  const bool made = item.shape == Shape::Mesh && item.mesh;
  MeshLevels* mesh = &shapes_[static_cast<std::size_t>(item.shape)];
  if (made) {
    mesh = &meshes_[item.mesh->id];
    if (!mesh->levels[0].known) {
      if (!HasTimeFor(*item.mesh)) return nullptr;
      mesh->levels[0] = Upload(*item.mesh);
    }
    mesh->last_frame = frame_;
  }
  const Buffers& full = mesh->levels[0];
  if (full.count == 0) return nullptr;
  const float pixels = eye.PixelsOf(Apply(item.place, full.middle));
  const Sizes sizes = SizesOf(item.place, full.size);
  // Compares areas, so a long thin thing lasts longer than its thickness suggests. With a least of
  // 3, something 10 by 0.5 pixels has 5, less than 9, and is left out.
  if (sizes.length * sizes.thickness * pixels * pixels < eye.least * eye.least) return nullptr;
  const bool painted = made && !item.mesh->colors.empty();
  // How round a long thing must be doesn't hang on its length.
  const float seen = (painted ? sizes.length : sizes.thickness) * pixels * eye.care;
  const auto& limits = painted ? kPaintedPixels : kLevelPixels;
  // Counts the limits that the size falls below. A seen of 50 gives level 1 without paint (below
  // 80, not 36), but level 2 with paint (below 180 and 95, not 50).
  std::size_t level = 0;
  while (level < std::size(limits) && seen < limits[level]) ++level;
  if (made && (item.mesh->indices.size() <= kSimple || item.mesh->indices.size() > kHuge))
    level = 0;
  Buffers& buffers = mesh->levels[level];
  // The built-in shapes had all their levels uploaded in the constructor, so what comes here has a
  // mesh of its own. While there is no time for the simpler one, the full one is drawn.
  if (!buffers.known) {
    if (!HasTimeFor(*item.mesh)) return &full;
    buffers = Upload(SimplerMesh(*item.mesh, (painted ? kPaintedCells : kLevelCells)[level]));
  }
  return &buffers;
}

// Drawing

void WorldRenderer::Draw(const DrawList& world, int width, int height) {
  ++frame_;
  height_ = height;
  triangles_ = 0;
  new_corners_ = 0;
  glEnable(GL_DEPTH_TEST);
  // Equal depths must pass: the sky is put at the very depth that clearing leaves behind.
  glDepthFunc(GL_LEQUAL);
  glEnable(GL_CULL_FACE);
  glFrontFace(GL_CW);
  // For colours already multiplied by their alpha, as the shaders return them. An alpha of 0 with
  // some colour just adds light, which is how glows work.
  glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
  // Unit 1 gets no sampler, as it would override the comparison mode of the shadow map.
  glBindSampler(0, tiles_);
  glBindSampler(2, tiles_);
  bool shadows = false;
  for (const engine::DrawView& view : world.views) {
    if (!shadows && FarEnd(view.projection) > 0) {
      to_sun_ = DrawShadows(world, view);
      shadows = true;
    }
    // Set for each view, since DrawShadows leaves the viewport at the size of its map.
    glViewport(0, 0, width, height);
    DrawView(world, view);
  }
  glBindSampler(0, 0);
  glBindSampler(2, 0);
  glDisable(GL_CULL_FACE);
  glDisable(GL_DEPTH_TEST);
  // Looked at every 60 frames: a mesh last used in frame 10 is old enough in 3610 and goes in
  // 3660.
  if (frame_ % 60 == 0)
    std::erase_if(meshes_, [&](const auto& entry) {
      if (frame_ - entry.second.last_frame < kKeptFrames) return false;
      Free(entry.second);
      return true;
    });
}

void WorldRenderer::FindVisible(const DrawList& world, const Matrix& to_clip, std::uint32_t layers,
                                const Eye& eye) {
  visible_.clear();
  const std::array<Plane, 6> sides = Sides(to_clip);
  for (const DrawItem& item : world.items) {
    // Each layer is one bit: layers of 5 shows the layers 0 and 2.
    if (!item.shown || !(layers >> item.layer & 1)) continue;
    // Comes before the test against the sides, so things outside the view also get their mesh
    // uploaded and count as using it.
    const Buffers* mesh = BuffersOf(item, eye);
    if (!mesh || mesh->count == 0) continue;
    const Vec3 middle = Apply(item.place, mesh->middle);
    // With the largest scale the ball still holds a thing that is stretched along one axis.
    const float radius = mesh->radius * LargestScale(item.place);
    // Normals point inwards, so a ball is gone once its middle lies further outside than its
    // radius: at -2 with a radius of 3 it stays, at -4 it goes.
    if (std::ranges::any_of(sides,
                            [&](const Plane& side) { return side.Distance(middle) < -radius; }))
      continue;
    const bool clear = item.shape == Shape::Glow || item.look->transparent;
    const int turn = clear ? kClear : item.look->kind == Look::Kind::Outline ? kRim : kSolid;
    const bool small = 2 * radius * eye.PixelsOf(middle) < kSmallPixels;
    visible_.push_back({&item, mesh, (middle - eye.at).SqrLength(), turn, small ? kSmall : 0});
  }
}

Matrix WorldRenderer::DrawShadows(const DrawList& world, const engine::DrawView& view) {
  // The square lies mostly before the camera, and moves by whole points, so that no edge flickers.
  const Vec3 ahead = Vec3{view.view[2], 0, view.view[10]}.Normalized();
  // The middle is 18 units ahead, so that little of the map is spent on what is behind the camera.
  Vec3 middle = view.position + ahead * (kShadowReach * 0.6f);
  const Vec3 x = kSunTurn.Rotate({1, 0, 0}), y = kSunTurn.Rotate({0, 1, 0});
  const float point = 2 * kShadowReach / kShadowSize;
  // One point is 60 / 1024, about 0.0586 units. A middle at 1 along an axis is 17.07 points and
  // moves to 17, or 0.996. The two axes are at right angles, so correcting one leaves the other
  // alone.
  for (const Vec3 axis : {x, y}) {
    const float along = Dot(middle, axis);
    middle += axis * (std::round(along / point) * point - along);
  }
  CameraView sun;
  sun.rotation = kSunTurn;
  sun.near_plane = 0;
  sun.far_plane = 8 * kShadowReach;
  // Half the depth of 240 lies before the middle and half behind it, so things towards the sun
  // from the square cast shadows as well.
  sun.position = middle - kSunTurn.Rotate({0, 0, 1}) * (sun.far_plane / 2);
  sun.aspect = 1;
  sun.orthographic = true;
  sun.orthographic_size = kShadowReach;
  const Matrix to_clip = sun.ProjectionMatrix() * sun.ViewMatrix();

  GLint picture;
  glGetIntegerv(GL_DRAW_FRAMEBUFFER_BINDING, &picture);
  glBindFramebuffer(GL_FRAMEBUFFER, shadow_framebuffer_);
  glViewport(0, 0, kShadowSize, kShadowSize);
  // Clearing the depth obeys this mask.
  glDepthMask(GL_TRUE);
  glClear(GL_DEPTH_BUFFER_BIT);
  glEnable(GL_POLYGON_OFFSET_FILL);
  // Pushes the stored depths a little away from the sun, or lit faces would shade themselves in
  // patches.
  glPolygonOffset(1.5f, 2);
  glUseProgram(plain_.name);
  glUniformMatrix4fv(plain_.to_clip, 1, GL_FALSE, to_clip.data());
  // Sizes are in points of the map, about 17 per unit, whatever the distance. The care of 0.2
  // makes shapes simple: one 2 units thick has 34 points, counts as 6.8 and gets the last level.
  FindVisible(world, to_clip, view.layers, {view.position, 1 / point, true, kLeastShadow, 0.2f});
  std::erase_if(visible_,
                [](const Visible& v) { return v.turn != kSolid || !v.item->casts_shadow; });
  // Order by mesh is enough here, since a shadow needs no other settings.
  std::ranges::sort(visible_, {}, &Visible::mesh);
  ForRuns(
      visible_, [](const Visible& a, const Visible& b) { return a.mesh == b.mesh; },
      [&](std::span<const Visible> alike) {
        for (const Visible& v : alike) instances_.push_back(At<Instance>(v.item->place, {}));
        DrawInstances(*alike[0].mesh);
      });
  glDisable(GL_POLYGON_OFFSET_FILL);
  glBindFramebuffer(GL_FRAMEBUFFER, static_cast<GLuint>(picture));
  glActiveTexture(GL_TEXTURE1);
  glBindTexture(GL_TEXTURE_2D, shadow_map_);
  // The other functions bind their pictures without choosing a unit and rely on 0 being active.
  glActiveTexture(GL_TEXTURE0);
  // From -1..1 to the 0..1 of textures.
  return Matrix{0.5f, 0, 0, 0, 0, 0.5f, 0, 0, 0, 0, 0.5f, 0, 0.5f, 0.5f, 0.5f, 1} * to_clip;
}

void WorldRenderer::DrawView(const DrawList& world, const engine::DrawView& view) {
  const Color& sky = view.background;
  glDepthMask(GL_TRUE);
  if (view.clear == ClearMode::Color) {
    glClearColor(sky.r, sky.g, sky.b, 1);
    glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT);
  } else if (view.clear == ClearMode::Depth) {
    glClear(GL_DEPTH_BUFFER_BIT);
  }
  to_clip_ = view.projection * view.view;
  SetLight(world, view);
  // The scale of the projection times half the height gives pixels per unit at a distance of 1:
  // 1.5 and 800 make 600.
  FindVisible(world, to_clip_, view.layers,
              {view.position, view.projection[5] * static_cast<float>(height_) / 2,
               FarEnd(view.projection) == 0, kLeastPixels, 1});
  for (Visible& v : visible_) {
    const Matrix& place = v.item->place;
    const Look& look = *v.item->look;
    // A negative determinant means that the axes are mirrored, which turns the winding of each
    // triangle round. Such runs are drawn with the other front face, or culling would take the
    // wrong sides.
    v.mirrored = Dot(Cross(Column(place, 0), Column(place, 1)), Column(place, 2)) < 0;
    if (look.texture) v.picture = pictures_.Of(*look.texture);
    if (v.picture) v.variant |= kTextured;
    if (look.strokes) v.strokes = pictures_.Of(*look.strokes);
    if (v.strokes) v.variant |= kStroked;
    const auto is_coming = [&](const auto& t) { return t && pictures_.IsComing(*t); };
    // What waits for its picture is left out of this frame rather than shown without it.
    if (is_coming(look.texture) || is_coming(look.strokes)) v.turn = kLater;
    if (look.kind == Look::Kind::Lit)
      v.variant |= v.item->receives_shadow ? kLit | kShadowed : kLit;
    // The small fragment shader just passes on a colour from the corners, so it can't serve
    // anything with a picture or strokes.
    if (v.picture || v.strokes || look.kind != Look::Kind::Lit) v.variant &= ~kSmall;
  }
  std::erase_if(visible_, [](const Visible& v) { return v.turn == kLater; });
  // Solid things, those alike together and near ones first; then rims; then all that shines
  // through, far ones first.
  const auto kind = [](const Visible& v) {
    return std::tuple(v.turn, v.variant, v.picture, v.strokes, v.mesh, v.mirrored);
  };
  std::ranges::sort(visible_, [&](const Visible& a, const Visible& b) {
    // Blending needs far things first, so distance alone counts here, even if it splits things of
    // a kind into more calls.
    if (a.turn == kClear && b.turn == kClear) return a.distance > b.distance;
    const auto first = kind(a), second = kind(b);
    return first != second ? first < second : a.distance < b.distance;
  });
  const auto alike = [&](const Visible& a, const Visible& b) {
    // These aren't part of the sort, but a run has one value for them and must end where they
    // change.
    return kind(a) == kind(b) && a.item->look->back == b.item->look->back &&
           (a.item->shape == Shape::Glow) == (b.item->shape == Shape::Glow);
  };
  bool heaven = false;  // comes after the solid things, which hide most of it
  ForRuns(visible_, alike, [&](std::span<const Visible> run) {
    if (!heaven && run[0].turn != kSolid) {
      DrawHeaven(world, view);
      heaven = true;
    }
    if (run[0].mirrored) glFrontFace(GL_CCW);
    if (run[0].item->shape == Shape::Glow)
      DrawGlows(run, view);
    else if (run[0].turn == kRim)
      DrawRims(run);
    else
      DrawSurfaces(run, view);
    glFrontFace(GL_CW);
  });
  if (!heaven) DrawHeaven(world, view);
  glDepthMask(GL_TRUE);
  glDisable(GL_BLEND);
}

void WorldRenderer::SetLight(const DrawList& world, const engine::DrawView& view) {
  const bool airy = view.clear == ClearMode::Color;
  const Air air = airy && world.air ? *world.air : Air{.haze = view.background};
  const float reach = air.reach > 0 ? air.reach : FarEnd(view.projection);
  // The shader keeps exp(-(distance * strength)²) of a colour: at half the reach about 53 percent,
  // at its end exp(-2.56), about 8. A strength of 0 means no haze.
  haze_ = {air.haze.r, air.haze.g, air.haze.b, airy && reach > 0 ? 1.6f / reach : 0};
  light_ = {air.sun, air.from_sky, air.from_ground};
}

void WorldRenderer::DrawHeaven(const DrawList& world, const engine::DrawView& view) {
  if (view.clear != ClearMode::Color || !world.air || !world.air->heaven) return;
  glUseProgram(heaven_.name);
  glUniformMatrix4fv(heaven_.to_clip, 1, GL_FALSE, to_clip_.data());
  glDisable(GL_BLEND);
  glDepthMask(GL_FALSE);
  // Moves along with the camera and isn't turned with it, so the sky never comes nearer.
  instances_.push_back({{1, 0, 0}, {0, 1, 0}, {0, 0, 1}, view.position, {}});
  MeshLevels& heaven = meshes_[world.air->heaven->id];
  if (!heaven.levels[0].known) heaven.levels[0] = Upload(*world.air->heaven);
  heaven.last_frame = frame_;
  if (heaven.levels[0].count > 0) DrawInstances(heaven.levels[0]);
}

// Draws what the caller has put into instances_ and empties it, so that the next run starts
// afresh.
void WorldRenderer::DrawInstances(const Buffers& mesh) {
  glBindVertexArray(mesh.vertex_array);
  glBindBuffer(GL_ARRAY_BUFFER, instance_buffer_);
  glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(instances_.size() * sizeof(Instance)),
               instances_.data(), GL_STREAM_DRAW);
  glDrawElementsInstanced(GL_TRIANGLES, mesh.count, GL_UNSIGNED_INT, nullptr,
                          static_cast<int>(instances_.size()));
  const int drawn = mesh.count / 3 * static_cast<int>(instances_.size());
  // Flushes when the sum passes a multiple of kHandOver: from 24,000 to 26,000 the quotient goes
  // from 0 to 1.
  if (triangles_ / kHandOver != (triangles_ + drawn) / kHandOver) glFlush();
  triangles_ += drawn;
  instances_.clear();
}

void WorldRenderer::DrawSurfaces(std::span<const Visible> alike, const engine::DrawView& view) {
  // The first stands for the whole run, whose members share mesh, variant, pictures and back.
  const Visible& first = alike[0];
  const bool solid = first.turn == kSolid;
  const Program& program = SurfaceOf(first.variant);
  glUseProgram(program.name);
  // In the order in which SetLight fills light_.
  const int lights[] = {program.sun_light, program.from_sky, program.from_ground};
  for (std::size_t i = 0; i < light_.size(); ++i)
    glUniform3f(lights[i], light_[i].r, light_[i].g, light_[i].b);
  if (first.picture) glBindTexture(GL_TEXTURE_2D, first.picture);
  if (first.strokes) {
    glActiveTexture(GL_TEXTURE2);
    glBindTexture(GL_TEXTURE_2D, first.strokes);
    glActiveTexture(GL_TEXTURE0);
    glUniform1f(program.strokes_size, first.item->look->strokes_size);
  }
  const Color& back = first.item->look->back;
  glUniformMatrix4fv(program.to_clip, 1, GL_FALSE, to_clip_.data());
  glUniformMatrix4fv(program.to_sun, 1, GL_FALSE, to_sun_.data());
  glUniform4f(program.back, back.r, back.g, back.b, back.a);
  glUniform3f(program.camera, view.position.x, view.position.y, view.position.z);
  glUniform4fv(program.haze, 1, haze_.data());
  glUniform1i(program.solid, solid);
  solid ? glDisable(GL_BLEND) : glEnable(GL_BLEND);
  // What shines through is tested against the depth but leaves none, so it doesn't hide things
  // drawn after it.
  glDepthMask(solid);
  for (const Visible& v : alike) {
    Color color = ColorOf(*v.item);
    if (solid) color.a = 1;
    instances_.push_back(At<Instance>(v.item->place, color));
  }
  DrawInstances(*first.mesh);
}

// First the shapes themselves, in the depth buffer alone; around them shows the inside of larger
// ones.
void WorldRenderer::DrawRims(std::span<const Visible> alike) {
  glUseProgram(plain_.name);
  glUniformMatrix4fv(plain_.to_clip, 1, GL_FALSE, to_clip_.data());
  glDepthMask(GL_TRUE);
  glColorMask(GL_FALSE, GL_FALSE, GL_FALSE, GL_FALSE);
  for (const Visible& v : alike) instances_.push_back(At<Instance>(v.item->place, {}));
  DrawInstances(*alike[0].mesh);
  glColorMask(GL_TRUE, GL_TRUE, GL_TRUE, GL_TRUE);
  for (const Visible& v : alike) {
    Instance larger = At<Instance>(v.item->place, ColorOf(*v.item));
    // Makes each axis kRimWidth longer whatever its scale: one of length 2 is multiplied by 1.02
    // and gets 2.04.
    for (Vec3* axis : {&larger.x, &larger.y, &larger.z})
      *axis = *axis * (1 + kRimWidth / std::max(axis->Length(), 1e-6f));
    const Vec3 m = v.mesh->middle;
    // Keeps the middle of the mesh in its place, as it needn't be at the origin of its
    // coordinates; otherwise the rim would be wider on one side.
    larger.origin = Apply(v.item->place, m) - (larger.x * m.x + larger.y * m.y + larger.z * m.z);
    instances_.push_back(larger);
  }
  glEnable(GL_BLEND);
  // With the front faces culled, just the far inside of the larger shape is left, and the depth
  // drawn before covers it except around the edge.
  glCullFace(GL_FRONT);
  DrawInstances(*alike[0].mesh);
  glCullFace(GL_BACK);
}

void WorldRenderer::DrawGlows(std::span<const Visible> alike, const engine::DrawView& view) {
  glUseProgram(glow_.name);
  glUniformMatrix4fv(glow_.to_clip, 1, GL_FALSE, to_clip_.data());
  const Matrix& v = view.view;
  for (const Visible& glow : alike) {  // turned to the camera
    const float size = LargestScale(glow.item->place);
    // The rows of the view matrix are the camera's axes in the world. The item's own turn is
    // ignored, and its largest scale serves for all three.
    instances_.push_back({Vec3{v[0], v[4], v[8]} * size, Vec3{v[1], v[5], v[9]} * size,
                          Vec3{v[2], v[6], v[10]} * size, Column(glow.item->place, 3),
                          ColorOf(*glow.item)});
  }
  glDepthMask(GL_FALSE);
  glEnable(GL_BLEND);
  DrawInstances(*alike[0].mesh);
}

}  // namespace engine
