/*
 * Builds plants and stones as Props from posts, lumps, faces and sheets, coloured out of a Region.
 * The trees hand a finished Sculpt to TreeOf, which adds the trunk's block and the map data; the
 * low plants and the stones fill their Prop themselves. Irregular shapes come from Chance, called
 * with fixed numbers and loop counters, so nothing is carried over from one call to the next. The
 * seeds are spaced by hand so that the clumps of one prop differ.
 */
#include <algorithm>
#include <cmath>

#include "tools/content/art/Palette.h"
#include "tools/content/art/Props.h"

using engine::Color;
using engine::Vec3;

static Color Deep(Color leaves) {
  // Light leaves and blossoms let more light through.
  const float light = (leaves.r + leaves.g + leaves.b) / 3;
  // The share of the bluish shade falls from 0.46 for black to 0.18 for white; leaves with a mean
  // of 0.5 get 0.32.
  return Mix(leaves, Color::Rgb(0x3A3C5E), 0.46f - 0.28f * light);
}
// The sunny counterpart of Deep. Its share of pale yellow is the same for every colour.
static Color Lit(Color leaves) {
  return Mix(leaves, Color::Rgb(0xFFF2C0), 0.22f);
}

// Finishes a tree. The shape must be complete by now, as it is moved into the Prop before Grounded
// works on it. Only the trunk blocks the way: its box is as wide as given and reaches from 0 to 3,
// so one can walk under the leaves. The crown is just the width on the map.
static Prop TreeOf(Sculpt shape, Color leaves, float crown, float trunk) {
  Prop p{.shape = std::move(shape), .on_map = leaves, .crown = crown, .is_tree = true};
  p.blocks = {{{0, 1.5f, 0}, {trunk, 3, trunk}}};
  p.shape.Grounded(1.2f, 0.3f);
  return p;
}

// A cloud of leaves, with some that stick out.
static void AddLeaves(Sculpt& s, Color leaves, Vec3 at, Vec3 size, int seed) {
  const Color dark = Deep(leaves), light = Lit(leaves);
  s.Lump(dark, light, at, size, seed, false, 0.2f);
  for (int i = 0; i < 9; ++i) {
    // Steps of 2.4 radians spread the leaves around the cloud, and Chance shifts them. With Chance
    // between 0 and 1, the angle up runs from -0.35 to 0.95, so more leaves point up than down.
    const float around = 2.4f * static_cast<float>(i) + 6 * Chance(seed, i),
                up = -0.35f + 1.3f * Chance(seed + 1, i);
    // A vector of length 1, so that multiplying it by the size follows the cloud's own
    // proportions.
    const Vec3 out = {std::cos(around) * std::cos(up), std::sin(up),
                      std::sin(around) * std::cos(up)};
    // Level and square to the leaf's direction but for the 0.3, which tilts it and keeps its
    // length above zero if the leaf points straight up. The foot at 0.44 of the size lies inside
    // the cloud and the tip at 0.6 outside, so no gap shows.
    const Vec3 across = Vec3{-out.z, 0.3f, out.x}.Normalized(), foot = at + out * size * 0.44f;
    const Vec3 tip = at + out * size * 0.6f + Vec3{0, 0.16f, 0};
    const float wide = 0.3f + 0.12f * size.x;
    // Higher leaves are lighter: a direction with y = 0.6 gives 0.5 + 0.3 = 0.8 of the way to the
    // light colour.
    const Color color = Mix(dark, light, std::clamp(0.5f + 0.5f * out.y, 0.f, 1.f));
    s.Face({foot - across * wide, foot + across * wide, tip}, {color, color, light},
           at - Vec3{0, size.y, 0});
  }
}

// The body of both Tree and BlossomTree. The kind picks a row of crowns and must be 0, 1 or 2.
static Prop RoundTree(const Region& r, Color leaves, int kind) {
  Sculpt s;
  const float lean = kind == 1 ? 0.8f : -0.4f;
  s.Post(r.wood, {0, 0, 0}, 0.5f, {lean * 0.4f, 1.8f, 0}, 0.32f, 6);
  // Goes on where the first post ends, with the same thickness of 0.32, so the bend has no step.
  // The side branch starts at 1.7, a little lower, to be rooted inside the trunk.
  s.Post(r.wood, {lean * 0.4f, 1.8f, 0}, 0.32f, {lean, 4.4f, 0.2f}, 0.16f, 5);
  s.Post(r.wood, {lean * 0.4f, 1.7f, 0}, 0.2f, {-lean * 2, 3.8f, 0.4f}, 0.1f, 4);
  // Five clouds for each kind, written out as numbers: they don't follow the lean, so a change
  // there has to be matched here.
  const struct {
    Vec3 at, size;
  } crowns[3][5] = {{{{0.2f, 6, 0}, {3.9f, 2.9f, 3.7f}},
                     {{1.9f, 4.6f, 0.7f}, {3.4f, 2.3f, 3.1f}},
                     {{-1.9f, 4.7f, 0.5f}, {3.4f, 2.4f, 3.2f}},
                     {{0.2f, 4.6f, -1.8f}, {3.3f, 2.3f, 3}},
                     {{0.1f, 4.2f, 1.9f}, {2.8f, 1.7f, 2.4f}}},
                    {{{1.1f, 5.8f, 0.1f}, {3.9f, 2.1f, 3.5f}},
                     {{-1.9f, 4.8f, 0.5f}, {3.7f, 1.9f, 3.3f}},
                     {{3, 4.5f, 0.9f}, {3, 1.7f, 2.8f}},
                     {{0.5f, 4.7f, -1.9f}, {3.3f, 1.8f, 2.8f}},
                     {{0.7f, 4.3f, 2}, {2.8f, 1.4f, 2.4f}}},
                    {{{0, 7.3f, 0}, {2.8f, 3, 2.8f}},
                     {{0.7f, 5.5f, 0.7f}, {3.5f, 2.8f, 3.3f}},
                     {{-0.9f, 5.1f, -0.6f}, {3.5f, 2.8f, 3.3f}},
                     {{1, 4, -1}, {2.9f, 1.9f, 2.7f}},
                     {{-0.6f, 3.7f, 1.2f}, {2.5f, 1.6f, 2.3f}}}};
  // Kind 0 uses the seeds 1 to 5, kind 1 12 to 16 and kind 2 23 to 27. AddLeaves also takes the
  // seed after its own, and the gaps leave room for that.
  int seed = kind * 11;
  for (const auto& [at, size] : crowns[kind]) AddLeaves(s, leaves, at, size, ++seed);
  return TreeOf(std::move(s), leaves, 5.4f, 0.9f);
}

Prop Tree(const Region& r, int kind) {
  return RoundTree(r, kind == 1 ? r.more_leaves : r.leaves, kind);
}
// Has the leaning shape of kind 1, with the flowers' colour in place of leaves.
Prop BlossomTree(const Region& r) {
  return RoundTree(r, r.flowers, 1);
}

// Old pines carry their needles in flat cushions, young ones stand like spires.
Prop Pine(const Region& r, int kind) {
  // Kind 0 is the old pine; any other number gives the young one.
  Sculpt s;
  const Color bark = Mix(r.wood, palette::kInk, 0.15f);
  if (kind == 0) {
    s.Post(bark, {0, 0, 0}, 0.42f, {0.9f, 2.6f, 0}, 0.3f, 6);
    s.Post(bark, {0.9f, 2.6f, 0}, 0.3f, {0.2f, 5, 0.3f}, 0.2f, 5);
    s.Post(bark, {0.2f, 5, 0.3f}, 0.2f, {0.7f, 6.8f, 0}, 0.1f, 4);
    // The side branch ends at 3.7, inside the cushion around 4 that is 1.1 high. Move the two
    // together.
    s.Post(bark, {0.8f, 2.5f, 0}, 0.16f, {2.7f, 3.7f, 0.5f}, 0.08f, 4);
    const struct {
      Vec3 at, size;
    } cushions[] = {{{0.7f, 7, 0}, {3, 1.2f, 2.8f}},
                    {{-0.9f, 5.5f, 0.5f}, {3.6f, 1.2f, 3}},
                    {{2.7f, 4, 0.5f}, {3.2f, 1.1f, 2.8f}},
                    {{0.9f, 4.9f, -1.4f}, {2.8f, 1, 2.4f}}};
    int seed = 40;
    for (const auto& [at, size] : cushions)
      s.Lump(Deep(r.needles), Lit(r.needles), at, size, ++seed, false, 0.2f);
    return TreeOf(std::move(s), r.needles, 5, 0.9f);
  }
  s.Post(bark, {0, 0, 0}, 0.36f, {0, 2.4f, 0}, 0.26f, 5);
  for (int i = 0; i < 4; ++i) {
    const auto n = static_cast<float>(i);
    // The four skirts start at 1.5, 3.2, 4.9 and 6.6 and are each 2.7 high, so the first ends at
    // 4.2, a whole unit above the foot of the second. That overlap hides the stem between them.
    const Vec3 low = {0.1f * n, 1.5f + 1.7f * n, 0};
    const float wide = 2.4f - 0.5f * n;
    // A skirt whose rim lies in the shadow of the one above.
    constexpr int kSides = 7;
    for (int side = 0; side < kSides; ++side) {
      const auto rim = [&](int k) {
        // The remainder makes the corner after the last one equal to corner 0, which closes the
        // ring. Each skirt is turned by 0.4 of a side against the one below, so their edges don't
        // line up.
        const float angle = (static_cast<float>(k % kSides) + 0.4f * n) * 2 * engine::kPi / kSides;
        const float out = wide * (0.86f + 0.28f * Chance(70 + i, k % kSides));
        return low + Vec3{std::cos(angle) * out, 0.5f * Chance(90 + i, k % kSides),
                          std::sin(angle) * out};
      };
      const Vec3 top = low + Vec3{0, 2.7f, 0};
      // The rim is lit and the top dark. The top of the lowest skirt is fully Deep, that of the
      // highest three quarters of the way to the plain needles.
      const Color dark = Mix(Deep(r.needles), r.needles, 0.25f * n);
      s.Face({rim(side), rim(side + 1), top}, {Lit(r.needles), Lit(r.needles), dark}, low);
      // The underside. Its middle is raised by 0.7, which hollows the skirt. It looks the other
      // way, so it gets the top as its last point where the outer face gets the foot.
      s.Face({rim(side), rim(side + 1), low + Vec3{0, 0.7f, 0}}, {Deep(r.needles)}, top);
    }
  }
  return TreeOf(std::move(s), r.needles, 4.2f, 0.8f);
}

Prop Bamboo(const Region& r) {
  Sculpt s;
  const Color stem = Mix(r.leaves, Color::Rgb(0xC9CF7A), 0.55f);
  for (int i = 0; i < 5; ++i) {
    // 2.4 radians is close to the golden angle, and the square root makes the distance grow ever
    // slower: together they fill a disc evenly without rows. The other patches below are laid out
    // alike.
    const float angle = 2.4f * static_cast<float>(i),
                out = 0.35f * std::sqrt(static_cast<float>(i)) * 1.5f;
    const Vec3 foot = {std::cos(angle) * out, 0, std::sin(angle) * out};
    const float high = 6 + 4 * Chance(31, i);
    // The stalks lean outwards: the top is 2.1 times as far from the middle as the foot.
    const Vec3 top = foot * 2.1f + Vec3{0, high, 0};
    s.Post(Mix(stem, r.leaves, 0.5f * Chance(33, i)), foot, 0.1f, top, 0.06f, 4);
    s.Lump(Deep(r.leaves), Lit(r.leaves), top - Vec3{0, 0.6f, 0}, {1.9f, 2.6f, 1.9f}, 50 + i, false,
           0.3f);
    // Every second stalk has a lower bunch. At 0.62 of its height the stalk is 1 + 1.1 * 0.62, or
    // about 1.7 times as far out as its foot, which puts the bunch right on it.
    if (i % 2 == 0)
      s.Lump(Deep(r.leaves), r.leaves, foot * 1.7f + Vec3{0, high * 0.62f, 0}, {1.5f, 1.3f, 1.5f},
             60 + i, false, 0.3f);
  }
  return TreeOf(std::move(s), r.leaves, 4, 1.6f);
}

Prop DeadTree(const Region& r) {
  Sculpt s;
  const Color bark = Mix(r.wood, palette::kInk, 0.3f);
  s.Post(bark, {0, -0.3f, 0}, 0.7f, {0.4f, 1.6f, 0}, 0.4f, 6);
  s.Post(bark, {0.4f, 1.6f, 0}, 0.4f, {-0.1f, 4.2f, 0.3f}, 0.22f, 5);
  // The first three twigs leave the trunk; the fourth starts on the second and the fifth on the
  // third. Moving one of those two means moving its offshoot as well.
  const Vec3 twigs[][2] = {{{-0.1f, 4, 0.3f}, {0.9f, 6.6f, 0.1f}},
                           {{0, 3.6f, 0.3f}, {-2.3f, 5.6f, 0.8f}},
                           {{0.3f, 2.2f, 0}, {2.3f, 4, -0.7f}},
                           {{-1.3f, 4.7f, 0.6f}, {-1.5f, 6.4f, -0.3f}},
                           {{1.6f, 3.4f, -0.4f}, {3.2f, 3.9f, 0.4f}}};
  for (const auto& [from, to] : twigs) s.Post(bark, from, 0.17f, to, 0.03f, 4);
  s.Lump(Deep(r.grass), r.grass, {0.1f, 0.1f, 0.2f}, {2, 0.7f, 1.9f}, 4);
  return TreeOf(std::move(s), bark, 2, 1);
}

// Without blocks one walks through it. The crown puts it on the map and also lets it keep its
// shadow in the scene.
Prop Bush(const Region& r) {
  Prop p{.on_map = r.leaves, .crown = 2};
  p.shape.Lump(Deep(r.leaves), Lit(r.leaves), {0, 0.6f, 0}, {2, 1.5f, 1.8f}, 21);
  p.shape.Lump(Deep(r.more_leaves), Lit(r.more_leaves), {0.9f, 0.4f, 0.5f}, {1.4f, 1.1f, 1.4f}, 22);
  return p;
}

// Blades are lit alike from all sides, or half of them would look black.
static void AddBlade(Sculpt& s, Color color, Vec3 foot, float high, int seed) {
  // The tip leans sideways by 0.2 to 0.7 of the height. The height is how far the tip rises, so a
  // leaning blade is longer than that.
  const float angle = 6.3f * Chance(seed, 1), lean = 0.5f * high * (Chance(seed, 2) + 0.4f);
  const Vec3 along = {std::cos(angle), 0, std::sin(angle)}, across = {-along.z, 0, along.x};
  const Vec3 half = across * (0.035f + high * 0.06f);
  s.Sheet(Shining(color, 0.3f), {foot - half, foot + half, foot + along * lean + Vec3{0, high, 0}});
}

// Eleven tufts of five blades. It has neither blocks nor a crown, so it stops nobody, stays off
// the map and casts no shadow.
Prop GrassPatch(const Region& r, bool blooms) {
  Prop p;
  for (int tuft = 0; tuft < 11; ++tuft) {
    const float angle = 2.4f * static_cast<float>(tuft) + Chance(4, tuft),
                out = 0.95f * std::sqrt(static_cast<float>(tuft));
    const Vec3 foot = {std::cos(angle) * out, -0.05f, std::sin(angle) * out * 1.2f};
    const float high = 0.35f + 0.4f * Chance(7, tuft);
    const Color color = Mix(r.grass, Mix(r.ground, palette::kWhite, 0.1f), 0.6f * Chance(5, tuft));
    for (int blade = 0; blade < 5; ++blade) {
      // Differs for each of the 55 blades as long as the factor equals the number of blades in a
      // tuft.
      const int seed = tuft * 5 + blade;
      const Vec3 aside = {0.16f * (Chance(8, seed) - 0.5f), 0, 0.16f * (Chance(9, seed) - 0.5f)};
      AddBlade(p.shape, Mix(color, r.patches, 0.3f * Chance(3, seed)), foot + aside,
               high * (0.6f + 0.5f * Chance(2, seed)), seed);
    }
    if (!blooms || tuft % 2 != 0) continue;
    for (int flower = 0; flower < 2; ++flower) {
      const Vec3 at = foot + Vec3{0.3f * static_cast<float>(flower) - 0.1f, high * 0.9f, 0.1f};
      // Thin below and wide above, like a cup. As only even tufts get here, tuft + flower gives
      // each flower a tint number of its own.
      p.shape.Post(Shining(Mix(r.flowers, palette::kWhite, 0.5f * Chance(6, tuft + flower)), 0.3f),
                   at, 0.02f, at + Vec3{0, 0.14f, 0}, 0.17f, 5);
    }
  }
  return p;
}

Prop FlowerBed(const Region& r) {
  Prop p;
  p.shape.Post(r.stone, {0, 0, 0}, 1.7f, {0, 0.35f, 0}, 1.6f, 8);
  // The earth ends at 0.4, just above the stone at 0.35, so that their tops don't lie in one plane
  // and flicker.
  p.shape.Post(Mix(r.wood, palette::kInk, 0.2f), {0, 0.3f, 0}, 1.35f, {0, 0.4f, 0}, 1.3f, 8);
  for (int i = 0; i < 9; ++i) {
    const float angle = 2.4f * static_cast<float>(i),
                out = 0.36f * std::sqrt(static_cast<float>(i));
    const Vec3 at = {std::cos(angle) * out, 0.55f, std::sin(angle) * out};
    const Color color = i % 3 == 0   ? r.flowers
                        : i % 3 == 1 ? Mix(r.flowers, palette::kWhite, 0.55f)
                                     : r.leaves;
    p.shape.Lump(Deep(r.leaves), Shining(color, 0.2f), at, {0.75f, 0.6f, 0.75f}, 150 + i, true,
                 0.3f);
  }
  return p;
}

Prop Reeds(const Region& r) {
  Prop p;
  for (int i = 0; i < 18; ++i) {
    const float angle = 2.4f * static_cast<float>(i), out = 0.4f * std::sqrt(static_cast<float>(i));
    // The feet are sunk by 0.6, so less of the reeds shows than their height says.
    const Vec3 foot = {std::cos(angle) * out, -0.6f, std::sin(angle) * out};
    const float high = 1.8f + 1.2f * Chance(3, i);
    AddBlade(p.shape, Mix(r.grass, r.wood, 0.35f * Chance(2, i)), foot, high, 100 + i);
    // Five of the 18 carry a head. For a height of 2.5 it spans 2 to 2.5 above the foot.
    if (i % 4 == 0)
      p.shape.Post(r.wood, foot + Vec3{0, high * 0.8f, 0}, 0.09f,
                   foot + Vec3{0, high * 0.8f + 0.5f, 0}, 0.08f, 4);
  }
  return p;
}

// Six flat leaves that widen upwards, three of them with a flower. Nothing here blocks the way.
Prop Lotus(const Region& r) {
  Prop p;
  for (int i = 0; i < 6; ++i) {
    const float angle = 2.4f * static_cast<float>(i),
                out = 0.95f * std::sqrt(static_cast<float>(i));
    const Vec3 at = {std::cos(angle) * out, 0, std::sin(angle) * out};
    p.shape.Post(Mix(r.leaves, palette::kTeal, 0.3f * Chance(1, i)), at, 0.6f,
                 at + Vec3{0, 0.06f, 0}, 0.7f, 7);
    if (i % 2 == 0)
      p.shape.Post(Shining(Mix(r.flowers, palette::kWhite, 0.25f), 0.3f), at + Vec3{0.2f, 0.1f, 0},
                   0.1f, at + Vec3{0.2f, 0.5f, 0}, 0.34f, 6);
  }
  return p;
}

// ---- Stone

Prop Rock(const Region& r, int kind) {
  Prop p{.on_map = r.stone};
  // Outside of caves the top takes on some of the grass.
  const Color dark = Mix(r.stone, palette::kInk, 0.4f),
              top = Mix(r.stone, r.grass, r.is_cave ? 0 : 0.35f);
  p.shape.Lump(dark, top, {0, 0.5f, 0}, {2.6f, 2.1f, 2.2f}, 80 + kind, true, 0.22f);
  if (kind > 0)
    p.shape.Lump(dark, top, {1.4f, 0.2f, 0.7f}, {1.5f, 1.2f, 1.3f}, 90 + kind, true, 0.22f);
  // Covers the main lump alone and is a bit smaller, so one can step close. The second stone of
  // the other kinds doesn't block.
  p.blocks = {{{0, 0.7f, 0}, {2.1f, 1.4f, 1.8f}}};
  return p;
}

Prop Crag(const Region& r, int kind) {
  Prop p{.on_map = Mix(r.stone, palette::kInk, 0.2f)};
  Sculpt& s = p.shape;
  const Color dark = Mix(r.stone, palette::kInk, 0.35f), top = Mix(r.stone, palette::kWhite, 0.12f);
  const float high = kind == 0 ? 14.f : 9.f;
  // Three lumps that overlap, all measured by the height. For 14, the upper one is centred at 10.1
  // and 7.7 high, so it ends at about 13.9, where the needles sit.
  s.Lump(dark, r.stone, {0, high * 0.12f, 0}, {9, high * 0.6f, 8}, 110 + kind, true, 0.2f);
  s.Lump(dark, top, {0.5f, high * 0.4f, 0.2f}, {6.5f, high * 0.9f, 6}, 120 + kind, true, 0.2f);
  s.Lump(r.stone, top, {-0.3f, high * 0.72f, -0.3f}, {4.8f, high * 0.55f, 4.4f}, 130 + kind, true,
         0.2f);
  if (!r.is_cave) {
    s.Lump(Deep(r.needles), Lit(r.needles), {-0.2f, high, -0.2f}, {4, 1.6f, 3.6f}, 141, false,
           0.25f);
    s.Lump(Deep(r.needles), Lit(r.needles), {2.4f, high * 0.62f, 1.6f}, {2.8f, 1.3f, 2.4f}, 142,
           false, 0.25f);
  }
  p.blocks = {{{0, high / 2, 0}, {6.6f, high, 6}}};
  return p;
}

Prop Stalagmite(const Region& r, int kind) {
  Prop p{.on_map = Mix(r.stone, palette::kInk, 0.2f)};
  Sculpt& s = p.shape;
  const float high = kind == 0 ? 7.f : 4.f;
  const Color dark = Mix(r.stone, palette::kInk, 0.4f);
  s.Post(dark, {0, -0.2f, 0}, 1.9f, {0.1f, high * 0.3f, 0}, 1.1f, 7);
  // Each piece starts at the point and thickness where the last one ended, at 0.3 and 0.7 of the
  // height. Change both ends of a joint together.
  s.Post(r.stone, {0.1f, high * 0.3f, 0}, 1.1f, {0, high * 0.7f, 0.1f}, 0.5f, 7);
  s.Post(Mix(r.stone, palette::kWhite, 0.2f), {0, high * 0.7f, 0.1f}, 0.5f, {0.1f, high, 0}, 0, 6);
  s.Post(r.stone, {1.7f, -0.2f, 0.6f}, 0.9f, {1.8f, high * 0.45f, 0.7f}, 0, 6);
  p.blocks = {{{0.2f, high / 2, 0}, {2.6f, high, 2.4f}}};
  return p;
}

Prop Crystals(const Region& r) {
  Prop p{.on_map = r.light};
  Sculpt& s = p.shape;
  for (int i = 0; i < 5; ++i) {
    // The shards shrink from 3.4 to 1.4. An eighth one would get a height below zero.
    const float angle = 1.9f * static_cast<float>(i), high = 3.4f - 0.5f * static_cast<float>(i);
    const Vec3 out = {std::cos(angle), 0, std::sin(angle)};
    // A shard widens up to its neck at 0.75 of the height and then runs to a point at 1.05 of it:
    // for 3.4 that is 2.55 and 3.57.
    const Vec3 foot = out * 0.3f, neck = foot + out * (0.22f * high) + Vec3{0, high * 0.75f, 0};
    const Color color = Mix(r.light, r.flowers, Chance(12, i));
    s.Post(Shining(Mix(color, palette::kInk, 0.35f), 0.5f), foot, 0.26f, neck, 0.42f, 5);
    s.Post(Shining(color, 0.9f), neck, 0.42f, neck + out * 0.2f + Vec3{0, high * 0.3f, 0}, 0, 5);
  }
  p.gleams = {{{0, 1.8f, 0}, 6}};
  p.blocks = {{{0, 1.5f, 0}, {1.8f, 3, 1.8f}}};
  return p;
}
