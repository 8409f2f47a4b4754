/*
 * Paints the boxes, sprites and text of the user interface with OpenGL. Draw and DrawText turn
 * shapes into triangles in vertices_ and indices_, while batches_ notes where the texture, clip or
 * fan changes; Flush uploads it all and draws the batches in order. Painting belongs between
 * BeginFrame, which sets size, clip and blending, and EndFrame, which flushes. Letters are kept in
 * one texture, the atlas, which starts anew when it is full. Positions end up in pixels from the
 * bottom left, and colours are premultiplied with their alpha.
 */
#include "engine/window/GlPainter.h"

#include <epoxy/gl.h>

#include <algorithm>
#include <cmath>
#include <cstddef>

#include "engine/window/GlProgram.h"

namespace engine {
namespace {

constexpr int kAtlasSize = 2048;
constexpr float kLargestLetter = 160;             // pixels; above that letters are stretched
constexpr float kLitEdge = 1.6f, kLeastLit = 60;  // units
constexpr int kShifts = 4;                        // letters stand on quarters of a pixel

// to_screen is 2 / size, which takes pixels to OpenGL's -1 to 1: in a width of 1280, pixel 0 lands
// on -1, 640 on 0 and 1280 on 1.
constexpr char kVertexSource[] = R"(
layout(location = 0) in vec2 at;
layout(location = 1) in vec2 uv;
layout(location = 2) in vec4 color;
uniform vec2 to_screen;
out vec2 pass_uv;
out vec4 pass_color;
void main() {
  pass_uv = uv;
  pass_color = color;
  gl_Position = vec4(at * to_screen - 1, 0, 1);
})";

// Plain boxes cover most of a screen. Without a texture to look up they take half the time.
constexpr char kPlainSource[] = R"(
in vec4 pass_color;
out vec4 color;
void main() { color = pass_color; })";

constexpr char kPictureSource[] = R"(
in vec2 pass_uv;
in vec4 pass_color;
uniform sampler2D picture;
out vec4 color;
void main() { color = pass_color * texture(picture, pass_uv); })";

// What lies between the upright edge and the fan's other one, each smoothed over a pixel.
constexpr char kFanSource[] = R"(
in vec2 pass_uv;
in vec4 pass_color;
uniform sampler2D picture;
uniform bool has_picture;
uniform float fan;
uniform mat3x2 to_fan;
out vec4 color;
void main() {
  vec2 at = to_fan * vec3(gl_FragCoord.xy, 1);
  if (fan < 0) at.x = -at.x;
  float angle = abs(fan) * 6.2831853;
  float after_first = at.x, before_last = sin(angle) * at.y - cos(angle) * at.x;
  float inside = abs(fan) < 0.5 ? min(after_first, before_last) : max(after_first, before_last);
  color = pass_color * clamp(inside + 0.5, 0, 1);
  if (has_picture) color *= texture(picture, pass_uv);
})";

// Multiplies the colour with its alpha, as the blending in BeginFrame expects; byte(1) is the
// alpha itself. White at half alpha gives 0.5 * 255 + 0.5 = 128 in all four bytes. Red is the
// lowest byte, so on a little-endian machine it comes first in memory, where the vertex attribute
// reads it.
std::uint32_t Packed(Color c, float visible = 1) {
  const float alpha = std::clamp(c.a * visible, 0.f, 1.f);
  const auto byte = [&](float part) {
    return static_cast<std::uint32_t>(std::clamp(part, 0.f, 1.f) * alpha * 255 + 0.5f);
  };
  return byte(c.r) | byte(c.g) << 8 | byte(c.b) << 16 | byte(1) << 24;
}

// Neither turned nor mirrored. Only then do edges run along the pixels, so that rounding to whole
// ones makes sense.
bool IsUpright(const Affine2& place) {
  return place.x.y == 0 && place.y.x == 0 && place.x.x > 0 && place.y.y > 0;
}

// Whole pixels, at least one, so that no thin line vanishes.
Rect ToPixels(const Affine2& place, Rect r) {
  const Vec2 low = place.Apply({r.x, r.y}), high = place.Apply({r.x + r.width, r.y + r.height});
  // Both edges are rounded by themselves, not the width, so that boxes which share an edge still
  // meet: one that ends at 10.5 and one that starts there both get 11. An edge from 10.2 to 10.4
  // would come out 0 wide and is widened to 1.
  const float x = std::round(low.x), y = std::round(low.y);
  return {x, y, std::max(std::round(high.x) - x, r.width > 0 ? 1.f : 0.f),
          std::max(std::round(high.y) - y, r.height > 0 ? 1.f : 0.f)};
}

// The corners' arcs clockwise from the top of the right upper one, so that points i and size-1-i
// face each other.
std::vector<Vec2>& Ring(std::vector<Vec2>& out, Rect r, float radius, float inset, int steps) {
  // Always gives 4 * steps points, whatever the inset, so that DrawRounded can join two rings
  // point by point. A negative inset lies outside the box.
  out.clear();
  const Vec2 whole{r.width / 2, r.height / 2};
  const Vec2 half{std::max(whole.x - inset, 0.f), std::max(whole.y - inset, 0.f)};
  const Vec2 middle{r.x + whole.x, r.y + whole.y};
  // The radius shrinks with the inset, so that rings keep one centre per corner: radius 8 at inset
  // 0.5 leaves 7.5. A radius of 0 stays sharp at any inset.
  const float rest = radius > 0 ? std::clamp(radius - inset, 0.f, std::min(half.x, half.y)) : 0;
  // An arc that is cut in lies around the corner itself.
  const float reach = inset - radius, first = radius < 0 ? std::asin(inset / reach) : 0;
  // For a negative radius, `reach` grows with the inset, and `first` is the angle at which the arc
  // meets the inset edge. Radius -8 at inset 0.5 reaches 8.5 from the corner, starting at asin(0.5
  // / 8.5).
  for (int corner = 0; corner < 4; ++corner) {
    const Vec2 side{corner < 2 ? 1.f : -1.f, corner == 0 || corner == 3 ? 1.f : -1.f};
    for (int i = 0; i < steps; ++i) {
      const float part = steps > 1 ? static_cast<float>(i) / static_cast<float>(steps - 1) : 0.5f;
      if (radius < 0) {
        // Every second corner is walked backwards, or the ring would no longer run clockwise and
        // its lines would cross.
        const float along = corner % 2 ? 1 - part : part;
        const float angle = first + (kPi / 2 - 2 * first) * along;
        out.push_back({middle.x + side.x * (whole.x - std::cos(angle) * reach),
                       middle.y + side.y * (whole.y - std::sin(angle) * reach)});
        continue;
      }
      const float angle = (static_cast<float>(corner) + part) * kPi / 2;
      out.push_back({middle.x + side.x * (half.x - rest) + std::sin(angle) * rest,
                     middle.y + side.y * (half.y - rest) + std::cos(angle) * rest});
    }
  }
  return out;
}

// The edge of a shaded box, and of any solid one of some size, catches the light.
Color Lit(Color c, float light) {
  // Moves the colour towards a warm white by the share `light`: black at 0.32 becomes 0.32, 0.288,
  // 0.218. Alpha stays.
  return {c.r + (1 - c.r) * light, c.g + (0.9f - c.g) * light, c.b + (0.68f - c.b) * light, c.a};
}

}  // namespace

// A box on its way to becoming triangles. An upright one has its rect already in whole pixels and
// a place that changes nothing; any other keeps canvas units, and its place takes each corner to
// pixels.
struct GlPainter::Shape {
  Affine2 place;  // from `rect` to pixels
  Rect rect;
  float unit, pixel;  // one unit of the canvas and one pixel, as lengths in `rect`
  Color top, bottom;
  Rect uv{};  // from the top left

  // `visible` scales the alpha, which is how the outermost ring fades to nothing. The height is
  // clamped because that ring lies half a pixel outside the rect, where the gradient would
  // overshoot. The texture's v is turned over, as it counts from the top while the rect counts
  // from the bottom.
  Vertex At(Vec2 p, float visible = 1) const {
    const float x = rect.width > 0 ? (p.x - rect.x) / rect.width : 0;
    const float y = rect.height > 0 ? std::clamp((p.y - rect.y) / rect.height, 0.f, 1.f) : 0;
    const Color c{bottom.r + (top.r - bottom.r) * y, bottom.g + (top.g - bottom.g) * y,
                  bottom.b + (top.b - bottom.b) * y, top.a};
    return {place.Apply(p), {uv.x + uv.width * x, uv.y + uv.height * (1 - y)}, Packed(c, visible)};
  }
};

GlPainter::GlPainter(const Typefaces& typefaces, GlPictures& pictures)
    : typefaces_(typefaces), pictures_(pictures) {
  plain_program_ = MakeGlProgram(kVertexSource, kPlainSource);
  picture_program_ = MakeGlProgram(kVertexSource, kPictureSource);
  fan_program_ = MakeGlProgram(kVertexSource, kFanSource);
  glGenVertexArrays(1, &vertex_array_);
  glBindVertexArray(vertex_array_);
  glGenBuffers(1, &vertex_buffer_);
  glGenBuffers(1, &index_buffer_);
  glBindBuffer(GL_ARRAY_BUFFER, vertex_buffer_);
  glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, index_buffer_);
  // The bytes of the colour are normalized, so 255 arrives in the shader as 1. The offset refers
  // to the vertex buffer bound above, and the vertex array remembers all of this for Flush.
  const auto attribute = [](int place, int parts, GLenum type, std::size_t offset) {
    glEnableVertexAttribArray(place);
    glVertexAttribPointer(place, parts, type, type == GL_UNSIGNED_BYTE, sizeof(Vertex),
                          reinterpret_cast<const void*>(offset));
  };
  attribute(0, 2, GL_FLOAT, offsetof(Vertex, at));
  attribute(1, 2, GL_FLOAT, offsetof(Vertex, uv));
  attribute(2, 4, GL_UNSIGNED_BYTE, offsetof(Vertex, color));

  glGenTextures(1, &atlas_);
  glBindTexture(GL_TEXTURE_2D, atlas_);
  glTexImage2D(GL_TEXTURE_2D, 0, GL_R8, kAtlasSize, kAtlasSize, 0, GL_RED, GL_UNSIGNED_BYTE,
               nullptr);
  // The atlas stores one byte of coverage per pixel. Reading it in all four channels lets the
  // picture program draw letters as well: a premultiplied colour times coverage is right in each
  // channel.
  const GLint everywhere[] = {GL_RED, GL_RED, GL_RED, GL_RED};
  glTexParameteriv(GL_TEXTURE_2D, GL_TEXTURE_SWIZZLE_RGBA, everywhere);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
  ClearAtlas();
}

GlPainter::~GlPainter() {
  glDeleteTextures(1, &atlas_);
  glDeleteBuffers(1, &vertex_buffer_);
  glDeleteBuffers(1, &index_buffer_);
  glDeleteVertexArrays(1, &vertex_array_);
  glDeleteProgram(plain_program_);
  glDeleteProgram(picture_program_);
  glDeleteProgram(fan_program_);
}

void GlPainter::BeginFrame(int width, int height) {
  width_ = width;
  height_ = height;
  // The bottom clip is the whole frame. PopClip leaves it in place, so clips_.back() can be used
  // throughout the frame.
  clips_.assign(1, {0, 0, static_cast<float>(width), static_cast<float>(height)});
  glViewport(0, 0, width, height);
  glDisable(GL_DEPTH_TEST);
  glDisable(GL_CULL_FACE);
  glEnable(GL_SCISSOR_TEST);
  glEnable(GL_BLEND);
  // The colours are already multiplied with their alpha, so the source is added as it is.
  glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
}

void GlPainter::EndFrame() {
  Flush();
  // Left on, the last clip would also limit later drawing and even glClear.
  glDisable(GL_SCISSOR_TEST);
}

// Runs at the end of a frame, and in the middle of one when the atlas is full. Emptying the lists
// afterwards makes the next vertex number 0 again.
void GlPainter::Flush() {
  if (batches_.empty()) return;
  // Uniforms belong to a program, so each of the three needs the size for itself.
  for (const unsigned program : {plain_program_, picture_program_, fan_program_}) {
    glUseProgram(program);
    glUniform2f(glGetUniformLocation(program, "to_screen"), 2 / static_cast<float>(width_),
                2 / static_cast<float>(height_));
  }
  glActiveTexture(GL_TEXTURE0);
  // Has to come before the upload of the indices: the index buffer is part of the vertex array's
  // state, so it is the one bound here that gets filled.
  glBindVertexArray(vertex_array_);
  glBindBuffer(GL_ARRAY_BUFFER, vertex_buffer_);
  glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(vertices_.size() * sizeof(Vertex)),
               vertices_.data(), GL_STREAM_DRAW);
  glBufferData(GL_ELEMENT_ARRAY_BUFFER,
               static_cast<GLsizeiptr>(indices_.size() * sizeof(std::uint32_t)), indices_.data(),
               GL_STREAM_DRAW);
  // A batch stores only its first index. It ends where the next one begins, or at the end of the
  // list.
  for (std::size_t i = 0; i < batches_.size(); ++i)
    DrawBatch(batches_[i], i + 1 < batches_.size() ? batches_[i + 1].first : indices_.size());
  vertices_.clear();
  indices_.clear();
  batches_.clear();
}

void GlPainter::DrawBatch(const Batch& batch, std::size_t end) {
  // Nothing is lost in the casts, as PushClip rounds to whole pixels. Like the clips, glScissor
  // counts from the bottom left.
  glScissor(static_cast<int>(batch.clip.x), static_cast<int>(batch.clip.y),
            static_cast<int>(batch.clip.width), static_cast<int>(batch.clip.height));
  if (batch.fan != 1) {
    glUseProgram(fan_program_);
    const auto place = [&](const char* name) { return glGetUniformLocation(fan_program_, name); };
    const Affine2& to = batch.to_fan;
    // A mat3x2 has three columns of two numbers, so the two axes and then the origin follow each
    // other. It takes the shader's gl_FragCoord to the fan's own coordinates.
    const float columns[] = {to.x.x, to.x.y, to.y.x, to.y.y, to.origin.x, to.origin.y};
    glUniform1i(place("has_picture"), batch.texture != 0);
    glUniform1f(place("fan"), batch.fan);
    glUniformMatrix3x2fv(place("to_fan"), 1, GL_FALSE, columns);
  } else {
    glUseProgram(batch.texture ? picture_program_ : plain_program_);
  }
  if (batch.texture) glBindTexture(GL_TEXTURE_2D, batch.texture);
  // With an index buffer bound, the last argument is an offset in bytes, not a pointer.
  glDrawElements(GL_TRIANGLES, static_cast<int>(end - batch.first), GL_UNSIGNED_INT,
                 reinterpret_cast<const void*>(batch.first * sizeof(std::uint32_t)));
}

// Goes on with the last batch if nothing changes, so that a run of letters or plain boxes takes
// one draw call. A fan's batch is never continued, as it has a middle and an angle of its own.
void GlPainter::UseTexture(unsigned texture) {
  if (batches_.empty() || batches_.back().fan != 1 || batches_.back().texture != texture ||
      batches_.back().clip != clips_.back())
    batches_.push_back({texture, clips_.back(), indices_.size()});
}

bool GlPainter::IsClippedAway(Vec2 low, Vec2 high) const {
  const Rect& clip = clips_.back();
  return high.x <= clip.x || high.y <= clip.y || low.x >= clip.x + clip.width ||
         low.y >= clip.y + clip.height;
}

// The corners go round the quad, so both triangles share the diagonal from 0 to 2.
void GlPainter::AddQuad(const Vertex (&corners)[4]) {
  const auto first = static_cast<std::uint32_t>(vertices_.size());
  vertices_.insert(vertices_.end(), corners, corners + 4);
  for (const std::uint32_t i : {0, 1, 2, 0, 2, 3}) indices_.push_back(first + i);
}

// Boxes

void GlPainter::Draw(const Affine2& place, const Box& box) {
  if (box.color.a <= 0 || box.rect.width <= 0 || box.rect.height <= 0 || box.fan == 0) return;
  // The lower limit keeps a box scaled down to nothing from dividing by zero below.
  const float scale = std::max(std::hypot(place.x.x, place.x.y), 1e-3f);
  // Right for a turned box, whose rect stays in canvas units: at a scale of 2, a pixel is half a
  // unit. The upright case below swaps the two, with a unit of 2 and a pixel of 1.
  Shape shape{place, box.rect, 1, 1 / scale, box.color, box.color};
  shape.bottom.r *= 1 - box.shade;
  shape.bottom.g *= 1 - box.shade;
  shape.bottom.b *= 1 - box.shade;
  const bool upright = IsUpright(place);
  if (upright) {
    shape.place = {};
    shape.rect = ToPixels(place, box.rect);
    shape.unit = scale;
    shape.pixel = 1;
  }
  const Rect r = shape.rect;
  const Vec2 corners[] = {
      {r.x, r.y}, {r.x + r.width, r.y}, {r.x + r.width, r.y + r.height}, {r.x, r.y + r.height}};
  Vec2 low = shape.place.Apply(corners[0]), high = low;
  // All four corners count, since any of them can be the outermost once the box is turned.
  for (const Vec2 corner : corners) {
    const Vec2 p = shape.place.Apply(corner);
    low = {std::min(low.x, p.x), std::min(low.y, p.y)};
    high = {std::max(high.x, p.x), std::max(high.y, p.y)};
  }
  // The spare pixel is for the smoothed rim, which reaches a little beyond the rect.
  if (IsClippedAway({low.x - 1, low.y - 1}, {high.x + 1, high.y + 1})) return;

  const Texture* texture = box.sprite ? box.sprite->texture.get() : box.texture;
  const unsigned picture = texture ? pictures_.Of(*texture) : 0;
  // Without a usable picture the box is left out; going on with 0 would paint it as a plain one.
  if (texture && !picture) return;
  if (box.fan != 1) {
    const Vec2 middle{r.x + r.width / 2, r.y + r.height / 2};
    // Leads from pixels around the box's middle to pixels of the frame, and its inverse goes back.
    // In an upright box of 100 by 100 at the origin, pixel 60, 50 becomes 10, 0. Distances there
    // are whole pixels, which the fan's shader needs to smooth its edges over just one.
    const Affine2 from = shape.place * Affine2{{shape.pixel, 0}, {0, shape.pixel}, middle};
    batches_.push_back({picture, clips_.back(), indices_.size(), box.fan, from.Inverse()});
  } else {
    UseTexture(picture);
  }
  if (texture && box.sprite) {
    const float x = 1 / static_cast<float>(texture->width),
                y = 1 / static_cast<float>(texture->height);
    const Rect& area = box.sprite->area;
    // From pixels of the texture to shares of it: an area 32 wide in a texture of 128 gets 0.25.
    shape.uv = {area.x * x, area.y * y, area.width * x, area.height * y};
    if (box.sprite->border > 0) return DrawSprite(shape, *box.sprite);
  } else if (texture) {
    shape.uv = {0, 0, 1, 1};
  }
  // Edges on whole pixels need no smoothing, so four corners will do. A turned box takes the
  // longer way even with sharp corners, for the sake of its rim.
  if (upright && box.radius == 0 && box.outline <= 0) {
    AddQuad(
        {shape.At(corners[0]), shape.At(corners[1]), shape.At(corners[2]), shape.At(corners[3])});
  } else {
    const bool is_large = std::min(r.width, r.height) >= kLeastLit * shape.unit;
    // No light falls on a picture. A shaded box gets the most, an opaque one of at least 60 units
    // on its shorter side gets a little, and the rest get none.
    const float light = texture                        ? 0
                        : box.shade > 0                ? 0.32f
                        : is_large && box.color.a == 1 ? 0.13f
                                                       : 0;
    DrawRounded(shape, box.radius * shape.unit, box.outline * shape.unit, light);
  }
}

// Cuts the sprite into nine parts. The corners keep their size, the sides stretch one way and the
// middle stretches both ways.
void GlPainter::DrawSprite(const Shape& shape, const Sprite& sprite) {
  const Rect& r = shape.rect;
  // In a box too small for two borders, each takes half of it. The whole border of the picture is
  // then squeezed into that.
  const float border = std::min({sprite.border * shape.unit, r.width / 2, r.height / 2});
  const float xs[] = {r.x, r.x + border, r.x + r.width - border, r.x + r.width};
  const float ys[] = {r.y, r.y + border, r.y + r.height - border, r.y + r.height};
  const float u = shape.uv.width * sprite.border / sprite.area.width;
  const float v = shape.uv.height * sprite.border / sprite.area.height;
  const float us[] = {shape.uv.x, shape.uv.x + u, shape.uv.x + shape.uv.width - u,
                      shape.uv.x + shape.uv.width};
  // Runs from the bottom of the sprite to its top, to match ys, which goes upwards while v counts
  // down from the top.
  const float vs[] = {shape.uv.y + shape.uv.height, shape.uv.y + shape.uv.height - v,
                      shape.uv.y + v, shape.uv.y};
  const auto at = [&](int x, int y) {
    Vertex vertex = shape.At({xs[x], ys[y]});
    vertex.uv = {us[x], vs[y]};
    return vertex;
  };
  for (int y = 0; y < 3; ++y)
    for (int x = 0; x < 3; ++x) AddQuad({at(x, y), at(x + 1, y), at(x + 1, y + 1), at(x, y + 1)});
}

// Builds the box from rings of points, one inside the other. The outermost lies half a pixel
// outside and is invisible, the next half a pixel inside and fully visible, so the edge fades over
// one pixel around its true place.
void GlPainter::DrawRounded(const Shape& shape, float radius, float outline, float light) {
  const float rim = shape.pixel / 2;
  const float most = std::min(shape.rect.width, shape.rect.height) / 2;
  radius = std::clamp(radius, -most, most);
  const float pixels = std::abs(radius) / shape.pixel;
  // More points for larger arcs, but growing only with the root: a radius of 16 pixels takes 4 * 2
  // + 1 = 9 per corner. Without a radius one point per corner is enough.
  const int steps = pixels > 0 ? std::clamp(static_cast<int>(std::sqrt(pixels) * 2) + 1, 3, 24) : 1;
  // Kept between calls to save allocating it anew for each ring, which means only one thread may
  // paint.
  static std::vector<Vec2> ring;
  const auto add_ring = [&](const Shape& colors, float inset, float visible) {
    const auto first = static_cast<std::uint32_t>(vertices_.size());
    for (const Vec2 p : Ring(ring, shape.rect, radius, inset, steps))
      vertices_.push_back(colors.At(p, visible));
    return first;
  };
  const auto count = static_cast<std::uint32_t>(steps * 4);
  // Fills the band between two rings with two triangles per pair of neighbours. j starts at the
  // last point, which closes the band.
  const auto join = [&](std::uint32_t a, std::uint32_t b) {
    for (std::uint32_t i = 0, j = count - 1; i < count; j = i++)
      for (const std::uint32_t v : {a + j, a + i, b + i, a + j, b + i, b + j})
        indices_.push_back(v);
  };
  Shape border = shape;
  if (light > 0) {
    border.top = Lit(shape.top, light);
    border.bottom = Lit(shape.bottom, light * 0.5f);
  }
  const auto outside = add_ring(border, -rim, 0);
  auto edge = add_ring(border, rim, 1);
  join(outside, edge);
  if (outline > 0) {
    // At least one whole pixel wide. With a width of 3 pixels the rings lie at -0.5, 0.5, 2.5 and
    // 3.5, so the inner edge fades like the outer one. The return leaves the middle empty.
    const float width = std::max(std::round(outline / shape.pixel), 1.f) * shape.pixel;
    const auto inner = add_ring(border, width - rim, 1), inside = add_ring(border, width + rim, 0);
    join(edge, inner);
    join(inner, inside);
    return;
  }
  if (light > 0) {
    const float width =
        std::max(std::round(kLitEdge * shape.unit / shape.pixel), 1.f) * shape.pixel;
    const auto inner = add_ring(border, width, 1);
    join(edge, inner);
    // A second ring at the same place, this time in the box's own colour. If both shared their
    // points, the light would blur across the whole box instead of ending in a sharp line.
    edge = add_ring(shape, width, 1);
  }
  // Fills the inside with level strips between facing points on the left and right, which works
  // for corners that are cut in as well. A ring of 4 points gives a single strip: 3, 0, 1 and 3,
  // 1, 2.
  for (std::uint32_t i = 0; i + 1 < count / 2; ++i) {
    const std::uint32_t left = edge + count - 1 - i, right = edge + i;
    for (const std::uint32_t v : {left, right, right + 1, left, right + 1, left - 1})
      indices_.push_back(v);
  }
}

// Text

void GlPainter::ClearAtlas() {
  // The texture keeps its old content, and new letters overwrite it. Quads that wait for the old
  // ones must be flushed first, and a Letter got from LetterOf is no longer valid.
  letters_.clear();
  shelf_x_ = shelf_y_ = shelf_height_ = 0;
}

const GlPainter::Letter& GlPainter::LetterOf(const Glyph& glyph, float pixels, int shift) {
  // One number for size, face, shift and glyph, each in bits of its own. The size counts in
  // quarters, so 12.25 pixels become 49, which fits DrawText's rounding to quarters.
  const std::uint64_t key = static_cast<std::uint64_t>(pixels * 4) << 40 |
                            static_cast<std::uint64_t>(glyph.face * kShifts + shift) << 32 |
                            glyph.index;
  if (const auto found = letters_.find(key); found != letters_.end()) return found->second;
  const GlyphBitmap bitmap =
      typefaces_.Render(glyph.face, glyph.index, pixels, static_cast<float>(shift) / kShifts);
  // An empty pixel around each letter, as stretched ones blend in their neighbours.
  const int width = bitmap.width + 2, height = bitmap.height + 2;
  // Letters stand side by side on shelves. A full shelf is closed, and the next begins above its
  // tallest letter.
  if (shelf_x_ + width > kAtlasSize) {
    shelf_x_ = 0;
    shelf_y_ += shelf_height_;
    shelf_height_ = 0;
  }
  if (shelf_y_ + height > kAtlasSize) {
    // Waiting quads still point at the letters about to be overwritten, so they have to be drawn
    // first.
    Flush();
    ClearAtlas();
  }
  // The empty frame moves the letter's corner out by one pixel, to the left and upwards.
  Letter letter{shelf_x_, shelf_y_, width, height, bitmap.left - 1, bitmap.top + 1};
  // A space has no picture. It is remembered without a size, so that it isn't rendered again and
  // DrawText skips it.
  if (bitmap.width == 0 || width > kAtlasSize || height > kAtlasSize) {
    letter.width = letter.height = 0;
    return letters_.emplace(key, letter).first->second;
  }
  // Starts out all zero; the rows are copied in one pixel down and to the right, which leaves the
  // frame empty on all sides.
  std::vector<std::uint8_t> framed(static_cast<std::size_t>(width) * height);
  for (int y = 0; y < bitmap.height; ++y)
    std::copy_n(bitmap.coverage.begin() + static_cast<std::ptrdiff_t>(y) * bitmap.width,
                bitmap.width, framed.begin() + static_cast<std::ptrdiff_t>(y + 1) * width + 1);
  glBindTexture(GL_TEXTURE_2D, atlas_);
  // The rows follow each other without gaps. With OpenGL's usual alignment of 4, any width that
  // isn't a multiple of 4 would come out slanted.
  glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
  glTexSubImage2D(GL_TEXTURE_2D, 0, letter.x, letter.y, width, height, GL_RED, GL_UNSIGNED_BYTE,
                  framed.data());
  shelf_x_ += width;
  shelf_height_ = std::max(shelf_height_, height);
  return letters_.emplace(key, letter).first->second;
}

void GlPainter::DrawText(const Affine2& place, Vec2 at, std::string_view text, float size,
                         bool bold, Color color) {
  const float wanted = size * std::hypot(place.y.x, place.y.y);  // pixels
  if (text.empty() || color.a <= 0 || wanted < 1) return;
  const GlyphLine& line = typefaces_.Set(text, size, bold);
  // Quarter steps keep a slowly growing text from filling the atlas with a new set of letters in
  // every frame: 13.1 pixels are drawn as 13.
  const float drawn = std::min(std::round(wanted * 4) / 4, kLargestLetter);
  // Upright letters go onto the pixel grid at their drawn size. Turned ones and those at the size
  // limit are stretched through `place` instead.
  const bool upright = IsUpright(place) && drawn < kLargestLetter;
  const std::uint32_t packed = Packed(color);
  if (upright) {
    const Vec2 start = place.Apply(at);
    const float width = line.width * size * place.x.x;
    // The letters may reach beyond their line, so there is a margin of one letter size around it,
    // and two above.
    if (IsClippedAway({start.x - wanted, start.y - wanted},
                      {start.x + width + wanted, start.y + wanted * 2}))
      return;
  }
  // Size 10 at a scale of 2 is drawn with 20 pixels, which makes 0.5 units each. Size 400 at a
  // scale of 1 stops at 160 pixels, stretched by 2.5.
  const float stretch = size / drawn;  // from drawn pixels to units of the canvas
  for (const Glyph& glyph : line.glyphs) {
    Vec2 pen = at + Vec2{glyph.x, glyph.y} * size;
    int shift = 0;
    if (upright) {
      pen = place.Apply(pen);
      // Splits the position into a whole pixel and a quarter, which is already rendered into the
      // letter: 10.3 gives 41 quarters, so pixel 10 and shift 1. floor keeps the shift between 0
      // and 3 left of the frame too: -0.3 gives pixel -1 and shift 3.
      const float quarters = std::floor(pen.x * kShifts + 0.5f);
      const float whole = std::floor(quarters / kShifts);
      shift = static_cast<int>(quarters - whole * kShifts);
      pen = {whole, std::round(pen.y)};
    }
    const Letter& letter = LetterOf(glyph, drawn, shift);
    if (letter.width == 0) continue;
    UseTexture(atlas_);  // after a new letter, which may have started the atlas anew
    const float scale = upright ? 1 : stretch;
    const float left = pen.x + static_cast<float>(letter.left) * scale;
    const float top = pen.y + static_cast<float>(letter.top) * scale;
    const float right = left + static_cast<float>(letter.width) * scale;
    const float bottom = top - static_cast<float>(letter.height) * scale;
    const auto corner = [&](float x, float y, int u, int v) {
      const Vec2 uv{static_cast<float>(letter.x + u) / kAtlasSize,
                    static_cast<float>(letter.y + v) / kAtlasSize};
      // An upright letter's corners are pixels already; applying `place` again would move them
      // twice.
      return Vertex{upright ? Vec2{x, y} : place.Apply({x, y}), uv, packed};
    };
    AddQuad({corner(left, bottom, 0, letter.height),
             corner(right, bottom, letter.width, letter.height),
             corner(right, top, letter.width, 0), corner(left, top, 0, 0)});
  }
}

// Clips

void GlPainter::PushClip(const Affine2& place, Rect rect) {
  // A turned clip takes its bounds.
  Vec2 low = place.Apply({rect.x, rect.y}), high = low;
  for (const Vec2 corner : {Vec2{rect.x + rect.width, rect.y}, Vec2{rect.x, rect.y + rect.height},
                            Vec2{rect.x + rect.width, rect.y + rect.height}}) {
    const Vec2 p = place.Apply(corner);
    low = {std::min(low.x, p.x), std::min(low.y, p.y)};
    high = {std::max(high.x, p.x), std::max(high.y, p.y)};
  }
  const Rect& outer = clips_.back();
  // Cut down to the clip around it, so that an inner clip can't show more than the outer one.
  const float x = std::max(std::round(low.x), outer.x), y = std::max(std::round(low.y), outer.y);
  const float right = std::min(std::round(high.x), outer.x + outer.width);
  const float top = std::min(std::round(high.y), outer.y + outer.height);
  // Clips that don't meet get a size of 0, which hides everything. A negative one would be an
  // error for glScissor.
  clips_.push_back({x, y, std::max(right - x, 0.f), std::max(top - y, 0.f)});
}

void GlPainter::PopClip() {
  if (clips_.size() > 1) clips_.pop_back();
}

}  // namespace engine
