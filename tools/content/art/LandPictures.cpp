/*
 * Turns a planned Land into pictures and a sky: the ground from above, the small map, the mesh of
 * the sky and a still view. The land is only read: its region gives the colours, its map number
 * shifts the waves so that lands differ, and its heights, paint and things shape the ground.
 * PaintMiniMap starts from what PaintGround made and adds what only a map shows. HeavenOf builds
 * its mesh with AddDisc and AddRidge, which share Toward for directions and SkyAt for colours.
 * Layers are added from back to front throughout, so the order of the calls matters.
 */
#include <algorithm>
#include <cmath>

#include "tools/content/art/Land.h"
#include "tools/content/art/Palette.h"

using namespace palette;
using engine::Color;
using engine::Vec2;
using engine::Vec3;

// ---- From above

// What stands there darkens the ground, and lanterns light it.
static void PaintShadows(const Land& land, Drawing& ground) {
  // Lanterns show more in a land with dark haze. HeavenOf takes the same limit for night, so the
  // two should change together.
  const float shine = land.region.haze.g < 0.5f ? 0.34f : 0.14f;
  for (const Thing& thing : land.things) {
    const Prop& prop = land.props.at(thing.prop);
    const engine::Quat turn = engine::Quat::Euler({0, thing.turn, 0});
    // From the model's own space to the ground: first the size, then the turn, then the place. The
    // height is dropped, as the picture is flat.
    const auto place = [&](Vec3 at) {
      const Vec3 there = turn.Rotate(at * thing.size);
      return thing.at + Vec2{there.x, there.z};
    };
    if (prop.crown > 0)
      ground.Stain(Color{0.08f, 0.12f, 0.2f, 0.34f}, thing.at, prop.crown * 0.8f * thing.size);
    // The radius is 0.62 of the longer side, a bit more than half, plus 1, so that the shade
    // reaches past the walls. A block of 4 by 2 at size 1 gives 4 * 0.62 + 1 = 3.48.
    for (const Block& block : prop.blocks)
      ground.Stain(Color{0.08f, 0.1f, 0.18f, 0.55f}, place(block.middle),
                   (std::max(block.size.x, block.size.z) * 0.62f + 1) * thing.size);
    for (const Gleam& gleam : prop.gleams) {
      Color light = land.region.light;
      light.a = shine;
      ground.Stain(light, place(gleam.at), 1.5f + gleam.size * thing.size);
    }
  }
}

// The picture covers the whole land with the origin in its middle. First comes the bare ground,
// then the planned paint, then the shore, and last the shadows, so that these also darken roads
// and squares.
Drawing PaintGround(const Land& land, int pixels) {
  const Region& r = land.region;
  const float half = land.size / 2, seed = static_cast<float>(land.map);
  Drawing ground(pixels, pixels, {-half, -half, land.size, land.size});
  ground.Fill([&](Vec2 at) {
    // Each map number moves the pattern by 3 units along x, so that lands with the same region
    // don't get the same patches.
    const float x = at.x + 3 * seed, y = at.y;
    // A sine inside a sine bends the waves, which keeps the patches from lying in a grid. This one
    // stays within -2 and 2, the fine one below within -1 and 1.
    const float broad = std::sin(x * 0.061f + 2 * std::sin(y * 0.037f)) +
                        std::sin(y * 0.073f + 2 * std::sin(x * 0.041f));
    const float fine = std::sin(x * 0.43f + 2 * std::sin(y * 0.29f)) *
                       std::sin(y * 0.39f + 2 * std::sin(x * 0.23f));
    const Color flat =
        Mix(r.ground, r.patches, std::clamp(broad * 0.5f + 0.4f + fine * 0.3f, 0.f, 1.f));
    // Dry spots come only where the fine waves are high and the broad ones low, and cover at most
    // 0.45. With fine 0.8 and broad -0.5 the sum is 0.8 + 0.2 - 0.4 = 0.6, which is cut to 0.45.
    const Color dry =
        Mix(flat, Mix(r.grass, r.path, 0.25f), std::clamp(fine - broad * 0.4f - 0.4f, 0.f, 0.45f));
    // Slopes take the colour of the hills from a height of 2.5 on, and wholly from 11.5.
    return Mix(dry, r.hills, std::clamp((land.Height(at) - 2.5f) / 9, 0.f, 1.f));
  });
  ground.Draw(land.paint);
  if (!land.water.empty())
    ground.Fill([&](Vec2 at) {  // the shore, and what lies below
      const float height = land.Height(at);
      // A clear colour leaves the ground as it was painted above.
      if (height > -0.12f) return Color{0, 0, 0, 0};
      // The colour of the path holds down to -0.5 and turns into dark water by -1.7. The cover
      // itself grows from nothing at -0.12 to full at -0.37, so the shore has a soft edge: at
      // -0.245 it is half.
      Color shore =
          Mix(r.path, Mix(r.water, kInk, 0.35f), std::clamp((-0.5f - height) / 1.2f, 0.f, 1.f));
      shore.a = std::clamp((-0.12f - height) * 4, 0.f, 1.f);
      return shore;
    });
  PaintShadows(land, ground);
  return ground;
}

// PaintGround shows only the bed of the water, so its surface is laid over it here, then the
// things that have a colour for the map. The shadows of the ground picture stay in.
Drawing PaintMiniMap(const Land& land) {
  Drawing map = PaintGround(land, 512);
  if (!land.water.empty())
    map.Fill([&](Vec2 at) {
      Color water = land.region.water;
      // Not quite opaque, so that the shore and the depth still show through.
      water.a = land.Height(at) < Land::kWaterLevel ? 0.85f : 0;
      return water;
    });
  for (const Thing& thing : land.things) {
    const Prop& prop = land.props.at(thing.prop);
    if (prop.on_map.a <= 0) continue;
    // The rim is a wider, darker copy and has to be drawn first, or it would cover the mark.
    const auto draw = [&](Mark mark) {
      Mark rim = mark;
      rim.color = Color{0.1f, 0.1f, 0.16f, 0.45f};
      rim.radius += 0.9f;
      map.Draw(rim);
      map.Draw(mark);
    };
    // A prop with a crown becomes a single dot, and its blocks are skipped.
    if (prop.crown > 0) {
      draw(Dot(prop.on_map, thing.at, prop.crown * 0.45f * thing.size));
      continue;
    }
    for (const Block& block : prop.blocks) {
      // The corners carry the size of the thing already, so Placed gets 1 for it; otherwise the
      // size would count twice. One mark goes in, so [0] is the one that comes out.
      const Vec2 middle = Vec2{block.middle.x, block.middle.z} * thing.size,
                 half = Vec2{block.size.x, block.size.z} * (thing.size / 2);
      const Marks area = {Area(prop.on_map, {middle - half, middle + Vec2{half.x, -half.y},
                                             middle + half, middle + Vec2{-half.x, half.y}})};
      draw(Placed(area, -thing.turn, 1, {}, thing.at)[0]);
    }
  }
  return map;
}

// ---- The sky

static Vec3 Toward(float around, float up) {
  // `around` counts from +z toward +x and `up` from the horizon, both in degrees. Each point lies
  // 100 from the origin, so that the sky is one sphere around the viewer: around 90 and up 0 give
  // {100, 0, 0}.
  const float a = around * engine::kDegToRad, b = up * engine::kDegToRad;
  return Vec3{std::sin(a) * std::cos(b), std::sin(b), std::cos(a) * std::cos(b)} * 100;
}

static void AddRidge(Sculpt& sky, const Land& land, int ridge) {
  const Region& r = land.region;
  const auto n = static_cast<float>(ridge);
  // Ridge 0 is the farthest: highest, closest to the sky's colour and deepest in haze. For ridges
  // 0, 1 and 2 the share of rock over haze is 0.3, 0.5 and 0.7.
  const Color far = Mix(Mix(r.hills, r.zenith, 0.55f - 0.15f * n), kInk, r.is_cave ? 0.35f : 0.08f);
  const Color rock = Mix(r.haze, far, 0.3f + 0.2f * n);
  constexpr int kSteps = 90;
  const auto height = [&](int step) {
    // Step 90 counts as step 0 again, so that the ring closes without a gap. The waves need whole
    // multiples of the angle for the same reason.
    const float a = static_cast<float>(step % kSteps) / kSteps * 2 * engine::kPi,
                seed = static_cast<float>(land.map) + 2.1f * n;
    const float wave = std::sin(3 * a + seed) + 0.7f * std::sin(7 * a + 2 * seed) +
                       0.45f * std::sin(16 * a + seed) +
                       0.5f * (Chance(land.map * 8 + ridge, step % kSteps) - 0.5f);
    // In degrees. With Chance between 0 and 1 the wave stays within about 2.4, so the nearest
    // ridge goes no lower than 6.2 - 6.7 = -0.5, which is still above its feet at -3. Larger waves
    // could turn faces upside down.
    return (11 - 2.4f * n + 2.8f * wave) * (r.is_cave ? 2.2f : 1);
  };
  for (int step = 0; step < kSteps; ++step) {
    const float a = 360.f * static_cast<float>(step) / kSteps, b = a + 360.f / kSteps;
    // Their feet stand in mist.
    sky.Face({Toward(a, -3), Toward(b, -3), Toward(b, height(step + 1)), Toward(a, height(step))},
             {r.haze, r.haze, rock, rock}, Toward(a, 0) * 2);
  }
}

// How the bare sky looks, from the haze up.
static Color SkyAt(const Region& r, float up) {
  // Pairs of a height and the zenith's share there, with straight lines between them. At 15.5,
  // halfway from 9 to 22, the share is halfway from 0.22 to 0.55, so 0.385. HeavenOf cuts its
  // bands at the same heights; change both, or discs won't match the sky behind them.
  constexpr float kHeights[] = {2, 9, 22, 45, 90}, kParts[] = {0, 0.22f, 0.55f, 0.85f, 1};
  if (up <= kHeights[0]) return r.haze;
  // Stops at the last pair, and the clamp below then holds for anything higher.
  std::size_t i = 1;
  while (i + 1 < std::size(kHeights) && up > kHeights[i]) ++i;
  const float part = std::clamp((up - kHeights[i - 1]) / (kHeights[i] - kHeights[i - 1]), 0.f, 1.f);
  return Mix(r.haze, r.zenith, kParts[i - 1] + (kParts[i] - kParts[i - 1]) * part);
}

// Its rim fades into the sky; `clear` tells how much.
static void AddDisc(Sculpt& sky, const Region& r, Color color, float clear, float around, float up,
                    float wide, float high) {
  // A fan of triangles around the middle, with sizes in degrees. The fading is done by mixing
  // colours instead of by transparency: at 1 the rim is the sky's own colour, at 0.1 it stays
  // nearly crisp. A degree of turn gets shorter higher up, so at 60 degrees a disc looks half as
  // wide as at the horizon.
  constexpr int kSides = 12;
  const auto angle = [](int side) { return static_cast<float>(side) * 2 * engine::kPi / kSides; };
  const auto height = [&](int side) { return up + std::sin(angle(side)) * high; };
  for (int i = 0; i < kSides; ++i) {
    const auto edge = [&](int side) {
      return Toward(around + std::cos(angle(side)) * wide, height(side));
    };
    // Each corner takes the sky at its own height, so that the rim also melts in where the sky
    // changes from bottom to top.
    const auto rim = [&](int side) { return Mix(color, SkyAt(r, height(side)), clear); };
    sky.Face({Toward(around, up), edge(i), edge(i + 1)}, {color, rim(i), rim(i + 1)},
             Toward(around, up) * 2);
  }
}

// The dome comes first, then glow and sun or moon, clouds, stars and at last the ridges, which
// hide what is low.
engine::Value HeavenOf(const Land& land) {
  const Region& r = land.region;
  Sculpt sky;
  constexpr float kBands[] = {-80, 2, 9, 22, 45, 90};
  constexpr int kSides = 16;
  for (std::size_t band = 1; band < std::size(kBands); ++band)
    for (int side = 0; side < kSides; ++side) {
      // The lowest band is plain haze, since SkyAt gives that up to 2. In the highest one the
      // upper corners meet at the zenith.
      const float low = kBands[band - 1], high = kBands[band];
      const float a = 360.f * static_cast<float>(side) / kSides, b = a + 360.f / kSides;
      const Color under = SkyAt(r, low), above = SkyAt(r, high);
      // The last argument is a point behind the face. It lies twice as far out here, so that the
      // sky is seen from inside.
      sky.Face({Toward(a, low), Toward(b, low), Toward(b, high), Toward(a, high)},
               {under, under, above, above}, Toward(a, (low + high) / 2) * 2);
    }
  const bool is_night = r.haze.g < 0.5f;
  if (!r.is_cave) {
    const Color glow = Mix(r.haze, is_night ? kSteel : Color::Rgb(0xFFF0C8), 0.55f);
    // The wide glow fades out wholly, and the small disc goes on top of it at the same spot.
    AddDisc(sky, r, Mix(SkyAt(r, 17), glow, 0.7f), 1, 28, 17, 20, 13);
    AddDisc(sky, r, Mix(glow, kWhite, 0.6f), 0.1f, 28, 17, 3.2f, 3.2f);
    for (int cloud = 0; cloud < 16; ++cloud) {
      // 16 steps of 22.5 degrees go once around, and chance only shifts each cloud by up to 14, so
      // they don't gather on one side.
      const float around = 22.5f * static_cast<float>(cloud) + 14 * Chance(land.map, cloud),
                  up = 13 + 26 * Chance(land.map + 1, cloud),
                  size = 6 + 10 * Chance(land.map + 2, cloud);
      const Color white = Mix(Mix(r.haze, kWhite, is_night ? 0.1f : 0.75f), SkyAt(r, up), 0.15f);
      AddDisc(sky, r, white, 0.8f, around, up, size, 1.5f);
      AddDisc(sky, r, white, 0.7f, around + size * 0.3f, up + 1, size * 0.5f, 1.8f);
    }
  }
  // The land's number plays no part in their places, so the stars are the same over each land.
  // From 24 degrees up they stay clear of the ridges, which outside caves reach at most about 11 +
  // 6.7 = 17.7.
  for (int star = 0; is_night && star < 90; ++star)
    AddDisc(sky, r, Mix(r.light, kWhite, 0.5f), 0.6f, 360 * Chance(1, star),
            24 + 50 * Chance(2, star), 0.35f, 0.25f);
  for (int ridge = 0; ridge < 3; ++ridge) AddRidge(sky, land, ridge);
  return sky.Mesh();
}

// ---- A view into the land, for the time of loading

Drawing PaintView(const Land& land) {
  // The picture is laid out in units of 96 by 54 with y upward, so numbers below don't depend on
  // the pixels.
  Drawing view(640, 360, {0, 0, 96, 54});
  const bool is_dark = land.region.haze.r < 0.4f;
  view.Fill([&](Vec2 at) {
    return Mix(land.region.haze, land.region.zenith, std::clamp((at.y - 14) / 40, 0.f, 1.f));
  });
  view.Draw(Dot(Mix(kWhite, kGold, is_dark ? 0.f : 0.35f), {72, 41}, is_dark ? 3 : 4.5f));
  const Color far = Mix(land.region.hills, land.region.zenith, 0.35f);
  for (int range = 0; range < 4; ++range) {  // the nearer, the darker
    const auto n = static_cast<float>(range);
    // The outline starts and ends below and beside the picture, so that its closing edges stay out
    // of sight.
    std::vector<Vec2> ridge = {{-2, -2}};
    for (int x = -2; x <= 98; x += 2) {
      const auto t = static_cast<float>(x) + 31 * n + static_cast<float>(land.map) * 7;
      ridge.push_back({static_cast<float>(x), 31 - 7 * n + (5 - n) * std::sin(t * 0.11f) +
                                                  (3 - n * 0.5f) * std::sin(t * 0.27f + n)});
    }
    ridge.push_back({98, -2});
    view.Draw(Area(Mix(land.region.haze, Mix(far, kInk, 0.1f * n), 0.35f + 0.2f * n), ridge));
  }
  const Color ink = Mix(land.region.hills, kInk, 0.72f);
  view.Draw(Area(ink, {{-2, -2}, {-2, 7}, {30, 4.5f}, {60, 6}, {98, 4}, {98, -2}}));
  const auto pagoda = [&](Vec2 foot, float size) {
    for (int floor = 0; floor < 4; ++floor) {
      // Each of the four floors is 4 high and one narrower than the one below: 5, 4, 3, 2. The
      // roof ends at 4.4, a little over the foot of the next floor, which leaves no gap.
      const float y = foot.y + static_cast<float>(floor) * 4 * size,
                  w = (5 - static_cast<float>(floor)) * size;
      view.Draw(Area(ink, {{foot.x - w * 0.7f, y},
                           {foot.x + w * 0.7f, y},
                           {foot.x + w * 0.7f, y + 3 * size},
                           {foot.x - w * 0.7f, y + 3 * size}}));
      view.Draw(Area(ink, {{foot.x - w * 1.4f, y + 3.2f * size},
                           {foot.x - w, y + 3 * size},
                           {foot.x + w, y + 3 * size},
                           {foot.x + w * 1.4f, y + 3.2f * size},
                           {foot.x + w * 0.6f, y + 4.4f * size},
                           {foot.x - w * 0.6f, y + 4.4f * size}}));
      view.Draw(Dot(kGold, {foot.x, y + 1.5f * size}, 0.45f * size));
    }
  };
  const auto tree = [&](Vec2 foot, float size) {
    view.Draw(Line(ink, 0.8f * size, {foot, foot + Vec2{0, 5} * size}));
    for (int i = 0; i < 3; ++i) {
      // Three triangles, each 4 high but only 2.4 above the last, so they overlap into one crown.
      const Vec2 low = foot + Vec2{0, 3 + 2.4f * static_cast<float>(i)} * size;
      const float w = (3.2f - 0.7f * static_cast<float>(i)) * size;
      view.Draw(Area(ink, {low + Vec2{-w, 0}, low + Vec2{w, 0}, low + Vec2{0, 4 * size}}));
    }
  };
  // Towns are known by the gatehouses among their props; a new name for these must be added here,
  // or the pagodas vanish from the view.
  const bool has_walls = land.props.contains("gatehouse12") || land.props.contains("gatehouse14");
  if (has_walls) {
    pagoda({22, 4}, 1.2f);
    pagoda({38, 4}, 0.7f);
  }
  if (is_dark) {
    for (int i = 0; i < 12; ++i) {
      // The remainder makes uneven lengths without chance: 5, 10, 8, 6, 11 and so on. Points hang
      // from above and rise from below.
      const auto x = static_cast<float>(i * 9), size = 5 + static_cast<float>(i * 5 % 7);
      view.Draw(Area(ink, {{x - 3, 55}, {x + 3, 55}, {x, 54 - size}}));
      view.Draw(Area(ink, {{x + 1, 4}, {x + 6, 4}, {x + 3.5f, 5 + size * 0.8f}}));
    }
  } else {
    for (int i = 0; i < 9; ++i) {
      // With walls the trees start at 56, to the right of both pagodas, and stand closer;
      // otherwise they spread over the whole width.
      const float x = (has_walls ? 56.f : 3.f) + static_cast<float>(i) * (has_walls ? 5.f : 11.f);
      tree({x, 4.5f}, 0.8f + 0.25f * static_cast<float>(i * 3 % 4));
    }
  }
  return view;
}
