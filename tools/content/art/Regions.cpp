/*
 * Defines the palettes, light and view distance with which props and lands are painted. HomeOf
 * holds three fixed base regions. Wood, Marsh and Mountains take a region by value and return a
 * changed copy, so they can be laid over any base; the remaining functions give finished places,
 * most of them a copy of a base with some fields replaced. A field that isn't set there keeps the
 * value of its base, so a change to a home also reaches the places made from it.
 */
#include "tools/content/art/Regions.h"

#include "tools/content/art/Palette.h"

using engine::Color;

static constexpr Color Rgb(std::uint32_t v) {
  return Color::Rgb(v);
}

// The tribe must be 1, 2 or 3. The table is built once, at the first call, and lives until the
// program ends, so the reference stays valid. Whoever wants to change a region has to copy it
// first, as the functions below do.
const Region& HomeOf(int tribe) {
  // The fields have to be named in the order in which Region declares them. Reach and is_cave are
  // left out, so all three homes see 260 far and count as open land.
  static const Region homes[] = {{.ground = Rgb(0x9DB470),
                                  .patches = Rgb(0x88A564),
                                  .path = Rgb(0xDCC8A0),
                                  .hills = Rgb(0x7C9F70),
                                  .stone = Rgb(0xA8AEA6),
                                  .wall = Rgb(0xF0E7D4),
                                  .wood = Rgb(0x6E4C38),
                                  .trim = Rgb(0xB5483C),
                                  .roof = Rgb(0x416A80),
                                  .leaves = Rgb(0x6FA64E),
                                  .more_leaves = Rgb(0x93B956),
                                  .needles = Rgb(0x3F7B5A),
                                  .grass = Rgb(0xA3C76A),
                                  .flowers = Rgb(0xF4B2C2),
                                  .water = Rgb(0x5BA8B5),
                                  .light = Rgb(0xFFCB78),
                                  .haze = Rgb(0xC6DCE0),
                                  .zenith = Rgb(0x6CA6D4),
                                  .sun = {0.61f, 0.54f, 0.40f},
                                  .from_sky = {0.56f, 0.63f, 0.71f},
                                  .from_ground = {0.52f, 0.52f, 0.49f}},
                                 {.ground = Rgb(0x86A07C),
                                  .patches = Rgb(0x72907A),
                                  .path = Rgb(0xCDC2B0),
                                  .hills = Rgb(0x6C848C),
                                  .stone = Rgb(0x9896A2),
                                  .wall = Rgb(0xE6DEDA),
                                  .wood = Rgb(0x4A3C48),
                                  .trim = Rgb(0x6E4A78),
                                  .roof = Rgb(0x4C4A6E),
                                  .leaves = Rgb(0x5E8C72),
                                  .more_leaves = Rgb(0x8E86C0),
                                  .needles = Rgb(0x3B6862),
                                  .grass = Rgb(0x9AB48C),
                                  .flowers = Rgb(0xB49ADC),
                                  .water = Rgb(0x6C92B8),
                                  .light = Rgb(0xFFC890),
                                  .haze = Rgb(0xCCC6DC),
                                  .zenith = Rgb(0x6A80BC),
                                  .sun = {0.60f, 0.49f, 0.42f},
                                  .from_sky = {0.57f, 0.58f, 0.68f},
                                  .from_ground = {0.50f, 0.48f, 0.52f}},
                                 {.ground = Rgb(0xB4A35C),
                                  .patches = Rgb(0xA09650),
                                  .path = Rgb(0xE0C694),
                                  .hills = Rgb(0xA2854E),
                                  .stone = Rgb(0xAA9C8A),
                                  .wall = Rgb(0xF2E2C4),
                                  .wood = Rgb(0x5E3828),
                                  .trim = Rgb(0xB53A2E),
                                  .roof = Rgb(0x5A5254),
                                  .leaves = Rgb(0xDB7B30),
                                  .more_leaves = Rgb(0xC4482E),
                                  .needles = Rgb(0x647E48),
                                  .grass = Rgb(0xCBB060),
                                  .flowers = Rgb(0xF0A03C),
                                  .water = Rgb(0x5A9298),
                                  .light = Rgb(0xFFB860),
                                  .haze = Rgb(0xECD2A8),
                                  .zenith = Rgb(0x84ACC6),
                                  .sun = {0.67f, 0.51f, 0.34f},
                                  .from_sky = {0.54f, 0.57f, 0.65f},
                                  .from_ground = {0.56f, 0.50f, 0.44f}}};
  // Tribes count from 1 and the table from 0.
  return homes[tribe - 1];
}

Region Wood(Region r) {
  // One moss green goes into ground, hills, grass and stone, which draws them together. The ground
  // takes most of it, 0.45, and the stone least, 0.2.
  const Color moss = Rgb(0x4F7A50);
  r.ground = Mix(r.ground, moss, 0.45f);
  r.patches = Mix(r.patches, Rgb(0x5E5A3C), 0.4f);
  r.path = Mix(r.path, Rgb(0x8A7650), 0.5f);
  r.hills = Mix(r.hills, moss, 0.4f);
  r.grass = Mix(r.grass, moss, 0.25f);
  r.stone = Mix(r.stone, moss, 0.2f);
  r.haze = Mix(r.haze, Rgb(0xA9C7A2), 0.45f);
  // Greener light from above, as if it came through leaves.
  r.from_sky = Mix(r.from_sky, {0.5f, 0.6f, 0.54f}, 0.6f);
  // Set outright and not scaled by what came in. If such changes are laid over each other, the
  // last one decides the reach, and the order of the mixing also shows in the colours.
  r.reach = 190;
  return r;
}

Region Marsh(Region r) {
  // Goes into ground, hills and leaves. The second leaves, the needles and the flowers keep their
  // colours.
  const Color mud = Rgb(0x5C6248);
  r.ground = Mix(r.ground, mud, 0.55f);
  r.patches = Mix(r.patches, Rgb(0x47543F), 0.6f);
  r.path = Mix(r.path, Rgb(0x84765A), 0.6f);
  r.hills = Mix(r.hills, mud, 0.5f);
  r.leaves = Mix(r.leaves, mud, 0.35f);
  r.grass = Mix(r.grass, Rgb(0x8C9455), 0.5f);
  r.water = Mix(r.water, Rgb(0x3C5A50), 0.65f);
  r.haze = Mix(r.haze, Rgb(0xA8B8A4), 0.6f);
  r.zenith = Mix(r.zenith, Rgb(0x8AA0A0), 0.6f);
  // Pulls the sun towards a dim, nearly grey light, to suit the mist.
  r.sun = Mix(r.sun, {0.42f, 0.42f, 0.36f}, 0.6f);
  // The shortest view of all regions here.
  r.reach = 140;
  return r;
}

Region Mountains(Region r) {
  // Mixed from the stone and path of the given region, neither of which changes here, so the
  // slopes suit any base.
  const Color scree = Mix(r.stone, r.path, 0.35f);
  r.ground = Mix(r.ground, scree, 0.6f);
  r.patches = Mix(r.patches, r.stone, 0.4f);
  // Starts from the stone: the hills that came in are dropped, whatever they were.
  r.hills = Mix(r.stone, Rgb(0xF4F6F8), 0.55f);  // snow above
  r.haze = Mix(r.haze, Rgb(0xE4ECF2), 0.5f);
  r.zenith = Mix(r.zenith, Rgb(0x4F86C0), 0.5f);
  r.reach = 300;
  return r;
}

// Starts from no home and so sets every field. With is_cave, rocks get no tint of grass and crags
// no needles. The haze is dark, and in such a haze the scene makes its gleams stronger.
Region Cave() {
  return {.ground = Rgb(0x7C7F94),
          .patches = Rgb(0x686F8A),
          .path = Rgb(0xACA49E),
          .hills = Rgb(0x4E5674),
          .stone = Rgb(0x8A8CA4),
          .wall = Rgb(0xB0ACB4),
          .wood = Rgb(0x5A4E58),
          .trim = Rgb(0x4C7C8C),
          .roof = Rgb(0x4E5A78),
          .leaves = Rgb(0x4FA49C),
          .more_leaves = Rgb(0x7C90CC),
          .needles = Rgb(0x4E8890),
          .grass = Rgb(0x62BEB0),
          .flowers = Rgb(0xC09CF8),
          .water = Rgb(0x38A4B0),
          .light = Rgb(0x84F0E4),
          .haze = Rgb(0x3A4A74),
          .zenith = Rgb(0x161A38),
          .sun = {0.34f, 0.36f, 0.40f},
          .from_sky = {0.56f, 0.60f, 0.74f},
          .from_ground = {0.46f, 0.56f, 0.64f},
          .reach = 170,
          .is_cave = true};
}

// The dusk home with a warmer sky and red trim. Stone, walls, wood, hills and the first leaves
// stay as they are there.
Region Lake() {
  Region r = HomeOf(2);
  r.ground = Rgb(0x86A274);
  r.path = Rgb(0xC8BCA4);
  r.trim = Rgb(0xB8483E);
  r.roof = Rgb(0x3F6E74);
  r.flowers = Rgb(0xF0A0B4);
  // Pink like the flowers: Tree uses this colour for its kind 1, so those trees seem to bloom.
  r.more_leaves = Rgb(0xE8A0AC);
  r.water = Rgb(0x5C86A8);
  r.haze = Rgb(0xF2C4A8);
  r.zenith = Rgb(0x6878B4);
  r.sun = {0.62f, 0.46f, 0.34f};
  r.from_sky = {0.58f, 0.56f, 0.64f};
  return r;
}

// Mountains has to come first. Its ground and patches are then replaced, so what stays of it is
// the snowy hills and half the change of haze and zenith that it mixed in.
Region Fortress() {
  Region r = Mountains(HomeOf(1));
  r.ground = Rgb(0x9CA07C);
  r.patches = Rgb(0x8A9070);
  r.wall = Rgb(0xB8B2A4);
  r.roof = Rgb(0x3C4C5E);
  r.trim = Rgb(0x8C3A34);
  // Takes back the 300 that Mountains has set.
  r.reach = 260;
  return r;
}

// The autumn home at a later hour. Leaves, hills and buildings are those of HomeOf(3); the ground
// is duller and the air redder.
Region Arena() {
  Region r = HomeOf(3);
  r.ground = Rgb(0xAC9C74);
  r.patches = Rgb(0x9A8A66);
  r.path = Rgb(0xCDBD9C);
  r.haze = Rgb(0xEEC49C);
  r.zenith = Rgb(0x7C84AC);
  // Red is more than twice as strong as blue, which gives the low sun its colour.
  r.sun = {0.70f, 0.47f, 0.30f};
  r.from_sky = {0.54f, 0.52f, 0.60f};
  return r;
}

// The haze is dark enough for the scene to draw its gleams at the stronger setting. It isn't a
// cave, though, so crags keep their needles and rocks their green.
Region Night() {
  Region r = HomeOf(2);
  r.ground = Rgb(0x6A7670);
  r.patches = Rgb(0x5C686A);
  r.path = Rgb(0xA49A8C);
  r.hills = Rgb(0x465264);
  r.haze = Rgb(0x4A5880);
  r.zenith = Rgb(0x141A3A);
  r.light = Rgb(0xFFA850);
  // Bluish and weak, so it serves as moonlight. The warm tones come from the lanterns and from the
  // ground's light below.
  r.sun = {0.30f, 0.35f, 0.50f};
  r.from_sky = {0.56f, 0.58f, 0.72f};
  r.from_ground = {0.56f, 0.50f, 0.52f};
  r.reach = 200;
  return r;
}

Region Vale() {
  Region r = HomeOf(1);
  r.ground = Rgb(0x94BC78);
  r.patches = Rgb(0xB4C888);
  // With both kinds of leaves pink, every round tree blooms, whichever kind is asked for.
  r.leaves = Rgb(0xF2A8BC);
  r.more_leaves = Rgb(0xF8C8CC);
  r.flowers = Rgb(0xF08CA8);
  r.water = Rgb(0x64BCC0);
  r.haze = Rgb(0xF2DCD8);
  r.zenith = Rgb(0x84BCDC);
  return r;
}

Region Shore() {
  Region r = HomeOf(1);
  // Sand in place of meadow. Plants and buildings are those of the first home.
  r.ground = Rgb(0xDCCB98);
  r.patches = Rgb(0xC8BC84);
  r.path = Rgb(0xEADCB4);
  r.hills = Rgb(0x7FA068);
  r.water = Rgb(0x38A4B4);
  r.haze = Rgb(0xCDE8EA);
  r.zenith = Rgb(0x4C9CD8);
  // One sees farther here than the 260 of that home.
  r.reach = 300;
  return r;
}

// Built on Cave, so is_cave and the reach of 170 carry over, as do the walls, the wood and the
// leaves.
Region Lair() {
  Region r = Cave();
  r.ground = Rgb(0x5C4A4C);
  r.patches = Rgb(0x4C3C42);
  r.path = Rgb(0x84685E);
  r.hills = Rgb(0x3A2A34);
  r.stone = Rgb(0x6C5658);
  r.grass = Rgb(0x8C5A44);
  r.water = Rgb(0xF06A28);  // it isn't water
  r.light = Rgb(0xFFA040);
  // Crystals mix the light with the flowers, so these two together make them glow from orange to
  // red.
  r.flowers = Rgb(0xF05A34);
  r.haze = Rgb(0x5A2C30);
  r.zenith = Rgb(0x1E1018);
  r.sun = {0.45f, 0.30f, 0.26f};
  r.from_sky = {0.70f, 0.60f, 0.62f};
  // More red comes from below than from above, 0.76 against 0.70, as the glow lies on the ground.
  r.from_ground = {0.76f, 0.50f, 0.40f};
  return r;
}
