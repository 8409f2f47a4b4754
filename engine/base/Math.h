/*
 * Small value types for positions, rotations, colours and areas, with the arithmetic to place
 * things in space. Rotations are quaternions, built from angles by AngleAxis and Euler and applied
 * by Rotate. PlaceMatrix combines position, rotation and scale into a matrix, JoinPlaces chains
 * such matrices and ApplyPlace sends a point through one. Angles are in degrees at the interface
 * and in radians inside.
 */
#pragma once

#include <array>
#include <cmath>
#include <cstdint>

namespace engine {

struct Vec2 {
  float x = 0, y = 0;
  friend Vec2 operator+(Vec2 a, Vec2 b) { return {a.x + b.x, a.y + b.y}; }
  friend Vec2 operator-(Vec2 a, Vec2 b) { return {a.x - b.x, a.y - b.y}; }
  friend Vec2 operator*(Vec2 a, float s) { return {a.x * s, a.y * s}; }
  friend bool operator==(const Vec2&, const Vec2&) = default;
  float Length() const { return std::sqrt(x * x + y * y); }
};

// y is up; facing 0° looks along +z, 90° along +x.
struct Vec3 {
  float x = 0, y = 0, z = 0;
  friend Vec3 operator+(Vec3 a, Vec3 b) { return {a.x + b.x, a.y + b.y, a.z + b.z}; }
  friend Vec3 operator-(Vec3 a, Vec3 b) { return {a.x - b.x, a.y - b.y, a.z - b.z}; }
  friend Vec3 operator-(Vec3 a) { return {-a.x, -a.y, -a.z}; }
  friend Vec3 operator*(Vec3 a, float s) { return {a.x * s, a.y * s, a.z * s}; }
  // Component by component, as for a scale; the scalar product is Dot.
  friend Vec3 operator*(Vec3 a, Vec3 b) { return {a.x * b.x, a.y * b.y, a.z * b.z}; }
  friend bool operator==(const Vec3&, const Vec3&) = default;
  Vec3& operator+=(Vec3 b) { return *this = *this + b; }
  float SqrLength() const { return x * x + y * y + z * z; }
  float Length() const { return std::sqrt(SqrLength()); }
  Vec3 Normalized() const {  // the zero vector stays zero
    const float length = Length();
    // Vectors up to 1e-5 long count as zero too, so there is no division by next to nothing.
    return length > 1e-5f ? *this * (1 / length) : Vec3{};
  }
};

inline float Dot(Vec3 a, Vec3 b) {
  return a.x * b.x + a.y * b.y + a.z * b.z;
}
// The order matters: x with y gives z, y with x gives -z.
inline Vec3 Cross(Vec3 a, Vec3 b) {
  return {a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x};
}

inline constexpr float kPi = 3.14159265f;
inline constexpr float kDegToRad = kPi / 180;

struct Quat {
  float x = 0, y = 0, z = 0, w = 1;
  // Compares numbers, not rotations: a quaternion and its negative turn alike but are unequal
  // here.
  friend bool operator==(const Quat&, const Quat&) = default;
  // The right factor acts first: (a * b).Rotate(v) is a.Rotate(b.Rotate(v)).
  friend Quat operator*(Quat a, Quat b) {
    return {a.w * b.x + a.x * b.w + a.y * b.z - a.z * b.y,
            a.w * b.y - a.x * b.z + a.y * b.w + a.z * b.x,
            a.w * b.z + a.x * b.y - a.y * b.x + a.z * b.w,
            a.w * b.w - a.x * b.x - a.y * b.y - a.z * b.z};
  }
  Quat Inverse() const { return {-x, -y, -z, w}; }  // of a unit quaternion
  // The product q * v * q⁻¹ multiplied out for a unit quaternion, which saves building two
  // products. With another length the result is wrong.
  Vec3 Rotate(Vec3 v) const {
    const Vec3 q{x, y, z};
    const Vec3 t = Cross(q, v) * 2;
    return v + t * w + Cross(q, t);
  }
  // The axis must have length 1, or the result is no unit quaternion as Rotate and Inverse need.
  // 90° about y turns +z to +x.
  static Quat AngleAxis(float degrees, Vec3 axis) {
    const float half = degrees * kDegToRad / 2, s = std::sin(half);
    return {axis.x * s, axis.y * s, axis.z * s, std::cos(half)};
  }
  // Degrees about z, then x, then y.
  static Quat Euler(Vec3 d) {
    return AngleAxis(d.y, {0, 1, 0}) * AngleAxis(d.x, {1, 0, 0}) * AngleAxis(d.z, {0, 0, 1});
  }
  Vec3 ToEuler() const {  // each in 0..360
    // The sine of the turn about x. Rounding can push it slightly past 1, where asin gives NaN,
    // hence the limit. As asin stays within ±90°, other angles may come back for the same
    // rotation: Euler({120, 0, 0}) reads as 60, 180, 180.
    const float sin_x = 2 * (w * x - y * z);
    const float limited = sin_x > 1 ? 1 : sin_x < -1 ? -1 : sin_x;
    Vec3 r;
    r.x = std::asin(limited) / kDegToRad;
    // Within about a quarter of a degree of the vertical, y and z turn about the same line and
    // can't be told apart; z stays 0.
    if (std::fabs(limited) > 0.99999f) {  // looking straight up or down: all turn goes to y
      r.y = 2 * std::atan2(y, w) / kDegToRad;
    } else {
      r.y = std::atan2(2 * (w * y + x * z), 1 - 2 * (x * x + y * y)) / kDegToRad;
      r.z = std::atan2(2 * (w * z + x * y), 1 - 2 * (x * x + z * z)) / kDegToRad;
    }
    // asin and atan2 also give negative angles: -30 becomes 330.
    const auto wrap = [](float a) { return a < 0 ? a + 360 : a; };
    return {wrap(r.x), wrap(r.y), wrap(r.z)};
  }
};

using Matrix = std::array<float, 16>;  // column by column, for column vectors

// Places: matrices whose last row is 0 0 0 1.
inline Matrix PlaceMatrix(Vec3 position, Quat rotation, Vec3 scale) {
  // The columns are the images of the three scaled axes, so scale acts first, then rotation, then
  // the move.
  const Vec3 x = rotation.Rotate({scale.x, 0, 0}), y = rotation.Rotate({0, scale.y, 0}),
             z = rotation.Rotate({0, 0, scale.z});
  return {x.x, x.y, x.z, 0, y.x,        y.y,        y.z,        0,
          z.x, z.y, z.z, 0, position.x, position.y, position.z, 1};
}
// Column c, row r is at m[c * 4 + r]. The point counts as having a fourth component of 1, which is
// how the move in m[12] to m[14] gets added.
inline Vec3 ApplyPlace(const Matrix& m, Vec3 p) {
  return {m[0] * p.x + m[4] * p.y + m[8] * p.z + m[12],
          m[1] * p.x + m[5] * p.y + m[9] * p.z + m[13],
          m[2] * p.x + m[6] * p.y + m[10] * p.z + m[14]};
}
// The inner place acts first: applying the result equals applying `inner`, then `outer`, apart
// from rounding.
inline Matrix JoinPlaces(const Matrix& outer, const Matrix& inner) {
  Matrix out;
  for (int column = 0; column < 4; ++column) {
    const float* in = &inner[column * 4];
    for (int row = 0; row < 3; ++row)
      out[column * 4 + row] = outer[row] * in[0] + outer[4 + row] * in[1] + outer[8 + row] * in[2] +
                              outer[12 + row] * in[3];
    // in[3] is 0 in the first three columns and 1 in the last, so outer's move enters once and the
    // last row can be copied.
    out[column * 4 + 3] = in[3];
  }
  return out;
}

struct Color {
  float r = 1, g = 1, b = 1, a = 1;
  friend bool operator==(const Color&, const Color&) = default;
  // 0xRRGGBB
  static constexpr Color Rgb(std::uint32_t v, float alpha = 1) {
    // 0xFF8000 gives 1, about 0.502 and 0. The top eight bits are ignored, as alpha comes
    // separately.
    return {((v >> 16) & 255) / 255.f, ((v >> 8) & 255) / 255.f, (v & 255) / 255.f, alpha};
  }
};

struct Rect {
  float x = 0, y = 0, width = 0, height = 0;  // x, y: the lower left corner
  friend bool operator==(const Rect&, const Rect&) = default;
  // The right and upper edges are outside, so of two areas side by side one has the point on their
  // border. Zero width or height contains nothing.
  bool Contains(Vec2 p) const {
    return p.x >= x && p.y >= y && p.x < x + width && p.y < y + height;
  }
};

}  // namespace engine
