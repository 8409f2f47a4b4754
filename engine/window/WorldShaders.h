#pragma once

namespace engine {

// The programs of the WorldRenderer, without their version line. Definitions above them switch on
// what a surface needs: LIT, TEXTURED, SHADOWED, STROKED; HEAVEN lies behind everything. What is SMALL
// gets all its light at the corners, which is much less to do for each face.

// How much of the sun comes to a place on the shadow map; all of it beyond its rim.
inline constexpr char kSunAt[] = R"(
uniform sampler2DShadow shadow;
float SunAt(vec3 place) {
  vec2 rim = abs(place.xy * 2 - 1);
  return mix(textureLod(shadow, place, 0), 1, smoothstep(0.85, 1, max(rim.x, rim.y)));
}
)";

// What changes evenly along a face is reckoned at its corners.
inline constexpr char kSurfaceVertex[] = R"(
layout(location = 0) in vec3 at;
layout(location = 1) in vec3 normal;
layout(location = 2) in vec2 uv;
layout(location = 3) in vec3 place_x;
layout(location = 4) in vec3 place_y;
layout(location = 5) in vec3 place_z;
layout(location = 6) in vec3 origin;
layout(location = 7) in vec4 tint;
layout(location = 8) in vec4 paint;
uniform mat4 to_clip, to_sun;
uniform vec4 haze;
uniform vec3 camera, sun, sun_light, from_sky, from_ground;
uniform float strokes_size;
out vec3 pass_far, pass_light, pass_sun, pass_shadow;
out vec2 pass_uv, pass_strokes;
out vec4 pass_small;
flat out vec4 color;
void main() {
  vec3 place = place_x * at.x + place_y * at.y + place_z * at.z + origin;
  gl_Position = to_clip * vec4(place, 1);
  color = tint;
  pass_far = (place - camera) * haze.a;
  pass_uv = vec2(uv.x, 1 - uv.y);
  pass_strokes = place.xz / strokes_size;
  pass_light = paint.rgb;
#ifdef LIT
  vec3 n = normalize(place_x * (normal.x / dot(place_x, place_x)) +
                     place_y * (normal.y / dot(place_y, place_y)) +
                     place_z * (normal.z / dot(place_z, place_z)));
  pass_light *= mix(vec3(1), mix(from_ground, from_sky, n.y * 0.5 + 0.5), paint.a);
  pass_sun = paint.rgb * sun_light * (max(dot(n, sun), 0) * paint.a);
#ifdef SHADOWED
  pass_shadow = (to_sun * vec4(place + n * 0.05, 1)).xyz;
#else
  pass_light += pass_sun;
#endif
#endif
#ifdef SMALL
  vec3 light = pass_light;
#ifdef SHADOWED
  light += pass_sun * SunAt(pass_shadow);
#endif
  pass_small = vec4(mix(haze.rgb, tint.rgb * light, exp(-dot(pass_far, pass_far))), 1) * tint.a;
#endif
#ifdef HEAVEN
  gl_Position.z = gl_Position.w;  // behind everything
#endif
})";

inline constexpr char kSurfaceFragment[] = R"(
in vec3 pass_far, pass_light, pass_sun, pass_shadow;
in vec2 pass_uv, pass_strokes;
flat in vec4 color;
uniform vec4 back, haze;
uniform sampler2D picture, strokes;
uniform bool solid;
out vec4 result;
void main() {
  vec4 c = vec4(color.rgb * color.a, color.a);
#ifdef TEXTURED
  vec4 t = texture(picture, pass_uv);
  c = vec4(t.rgb * color.rgb, t.a) * color.a;
  c += vec4(back.rgb, 1) * back.a * (1 - t.a);
  if (solid) {
    if (c.a < 0.5) discard;
    c /= c.a;
  }
#endif
#ifdef STROKED
  c.rgb *= texture(strokes, pass_strokes).rgb * 2;
#endif
  vec3 light = pass_light;
#ifdef SHADOWED
  light += pass_sun * SunAt(pass_shadow);
#endif
  result = vec4(mix(haze.rgb * c.a, c.rgb * light, exp(-dot(pass_far, pass_far))), c.a);
})";

inline constexpr char kSmallFragment[] = R"(
in vec4 pass_small;
out vec4 result;
void main() { result = pass_small; })";

inline constexpr char kPlainFragment[] = R"(
flat in vec4 color;
out vec4 result;
void main() { result = vec4(color.rgb * color.a, color.a); })";

inline constexpr char kHeavenFragment[] = R"(
in vec3 pass_light;
out vec4 result;
void main() { result = vec4(pass_light, 1); })";

inline constexpr char kGlowFragment[] = R"(
in vec2 pass_uv;
flat in vec4 color;
out vec4 result;
void main() {
  float near = max(1 - length(pass_uv * 2 - 1), 0);
  result = vec4(color.rgb * color.a * near * near, 0);  // light only adds
})";

}  // namespace engine
