/*
 * Builds the figures of the characters from simple shapes hung on named bones, and stores them in
 * the world as templates. MakeCharacterFigures walks through three tribes and two genders, and for
 * each pair calls the builders with the model numbers that are wanted. Most builders return a
 * ShapeList, which Part turns into the stored value, while Banner and the skeleton put their
 * values together by hand. The wearer decides palette and cut; the model number, often by way of
 * RichnessOf, decides how costly a piece looks.
 */
#include <cmath>
#include <string_view>

#include "client/VHDataTable/VHAssetDataTable/VHPCPartAssetDataTable.h"
#include "tools/content/Items.h"
#include "tools/content/art/Art.h"
#include "tools/content/art/Bones.h"
#include "tools/content/art/Shapes.h"

using engine::Color;
using engine::Value;
using enum Weapon;

// Who wears a part: the colours and the build tell the tribes and the genders apart.
struct Wearer {
  // Both count from 1: tribe goes up to 3, and gender is 1 or 2. The colour tables are indexed
  // with the value less one, so a zero would read before their start.
  int tribe, gender;
  bool Woman() const { return gender == 2; }
};

// The roles matter more than the colours: cloth is the main colour, dark serves belts, trousers
// and grips, light serves collars and fur, and metal is the trim until a piece is rich enough for
// gold.
struct Palette {
  Color cloth, dark, light, metal;
};
static const Palette kPalettes[3] = {
    {Color::Rgb(0x3F86BF), Color::Rgb(0x1F3E5E), Color::Rgb(0xEEF3F5), Color::Rgb(0xD9B35B)},
    {Color::Rgb(0x7B58AC), Color::Rgb(0x35294F), Color::Rgb(0xD9CCE8), Color::Rgb(0xB8C4D0)},
    {Color::Rgb(0xB5303C), Color::Rgb(0x2A1C20), Color::Rgb(0xEBCFA8), Color::Rgb(0xC98A3A)},
};
// The reference points into a static table, so callers may hold on to it.
static const Palette& PaletteOf(Wearer who) {
  return kPalettes[who.tribe - 1];
}

static constexpr Color kSkins[2] = {Color::Rgb(0xE9BE97), Color::Rgb(0xF6D3B8)};
static constexpr Color kLinen = Color::Rgb(0xC9BDA4), kLeather = Color::Rgb(0x5A4030),
                       kWood = Color::Rgb(0x7A4E2E), kGold = Color::Rgb(0xE8BF55),
                       kInk = Color::Rgb(0x1D1B22), kWhite = Color::Rgb(0xF4F1EA);

// What the character screens show: the best of all.
constexpr int kShownClothes = 47, kShownWeapon = 42, kShownDecoration = 25;
// The shown models, 25, 42 and 47, all land on 6, and the uniform counts as 0 because it has no
// rank among the others. Other numbers pass through unchanged: model 3 gives 3. WeaponShapes
// indexes seven blade colours with the result, so a weapon model must be 0 to 6, the uniform's, or
// at least 25.
static int RichnessOf(int model) {  // 0 to 6
  return model >= kShownDecoration ? 6 : model == kUniformModel ? 0 : model;
}

static ShapeList Face(Wearer who, int face) {
  const Color skin = kSkins[who.gender - 1];
  // Every feature below is picked by a remainder of this number, each with its own divisor, so
  // that neighbouring faces differ in several ways without a table of faces.
  const int look = face - 1;
  static constexpr Color kEyes[] = {kInk, Color::Rgb(0x5B3A1E), Color::Rgb(0x2C5A7C),
                                    Color::Rgb(0x3C6B45), Color::Rgb(0x7A2430)};
  const Color eye = kEyes[look % 5];
  // The slant cycles through -4, 3 and 10 degrees. It tilts the whites and the brows together, so
  // the brow keeps following the eye.
  const float tall = who.Woman() ? .043f : .034f, slant = static_cast<float>(look % 3) * 7 - 4;
  ShapeList list;
  list.Add("Head", "capsule", skin, {{0, 0, -.005f}, {.085f, .05f, .085f}});  // the neck
  list.Add("Head", "head", Mix(skin, Color::Rgb(0xFFE0B8), .8f),
           {{0, .15f, .01f}, {who.Woman() ? .94f : 1, 1, 1}});
  const auto pair = [&](const char* shape, Color color, ShapeList::Place place) {
    list.AddPair("Head", "Head", shape, color, place);
  };
  // White, iris and glint lie at depths .09, .099 and .1075, each a little in front of the one
  // before. Moving one of them back alone would bury it in its neighbour.
  pair("sphere", kWhite, {{.04f, .152f, .09f}, {.056f, tall, .03f}, {0, 24, slant}});
  pair("sphere", eye, {{.041f, .151f, .099f}, {.027f, tall * .9f, .018f}, {0, 20, 0}});
  pair("sphere", kWhite, {{.036f, .158f, .1075f}, {.009f, .009f, .005f}});
  // The brow's height is derived from the eye's, so the taller eyes of the women push it up: .16 +
  // .043 * .75 is about .192, against .1855 for the men.
  pair("capsule", kInk,
       {{.044f, .16f + tall * .75f, who.Woman() ? .097f : .101f},
        {.009f, .024f, .01f},
        {0, 24, 90 + slant}});
  pair("sphere", skin, {{.1f, .145f, 0}, {.025f, .05f, .035f}});  // ears
  list.Add("Head", "sphere", skin, {{0, .122f, .113f}, {.018f, .026f, .02f}});
  list.Add("Head", "capsule", who.Woman() ? Color::Rgb(0xC2574F) : Color::Rgb(0xA0644E),
           {{0, .088f, .097f}, {.01f, .014f, .01f}, {0, 0, 90}});
  // Only moustache and beard use this colour; the brows are always ink. Faces 4, 8 and 12 have the
  // grey, but face 4 has neither moustache nor beard, so nothing of it shows there.
  const Color hair = look % 4 == 3 ? Color::Rgb(0x8D8A88) : kInk;
  if (!who.Woman() && look % 3 == 1)
    pair("capsule", hair, {{.02f, .1f, .104f}, {.01f, .014f, .01f}, {0, 12, 72}});
  if (!who.Woman() && look % 3 == 2) {
    list.Add("Head", "sphere", hair, {{0, .03f, .082f}, {.055f, .1f, .045f}, {-8, 0, 0}});
    pair("capsule", hair, {{.022f, .099f, .103f}, {.01f, .015f, .01f}, {0, 12, 66}});
  }
  // This starts at face 7, which among the women of this tribe is the last one and among the men
  // leaves seven painted faces.
  if (who.tribe == 3 && look >= 6)  // war paint
    pair("box", PaletteOf(who).cloth, {{.06f, .112f, .088f}, {.012f, .045f, .006f}, {0, 35, -12}});
  if (who.Woman() && look % 2 == 1)
    list.Add("Head", "sphere", PaletteOf(who).cloth, {{0, .205f, .1f}, {.014f, .02f, .008f}});
  return list;
}

static ShapeList Hair(Wearer who, int head) {
  const Palette& palette = PaletteOf(who);
  static constexpr Color kHairs[3][3] = {
      {Color::Rgb(0x2A2627), Color::Rgb(0x5D3F2A), Color::Rgb(0xD5D2CC)},
      {Color::Rgb(0x2B2536), Color::Rgb(0x6E4A86), Color::Rgb(0xB9B5C9)},
      {Color::Rgb(0x211A1C), Color::Rgb(0x8A2E2A), Color::Rgb(0xC98A4A)}};
  // Six styles come first, then the next colour starts over: head 14 gives 13 % 6 = 1, the high
  // tail, and 13 / 6 % 3 = 2, the third colour. It takes 18 heads to show every style in every
  // colour, so a shorter range ends partway through the third colour.
  const int style = (head - 1) % 6;
  const Color hair = kHairs[who.tribe - 1][(head - 1) / 6 % 3];
  ShapeList list;
  const auto add = [&](const char* shape, Color color, ShapeList::Place place) {
    list.Add("Head", shape, color, place);
  };
  // These shapes cover the skull under every style, and the switch only adds to them. A new style
  // therefore needs no cap of its own.
  add("sphere", hair, {{0, .2f, -.012f}, {.245f, .22f, .246f}});
  add("sphere", hair, {{0, .135f, -.045f}, {.215f, .2f, .17f}});
  list.AddPair("Head", "Head", "sphere", hair,
               {{.047f, .236f, .066f}, {.125f, .055f, .075f}, {0, 28, -26}});
  add("sphere", hair, {{0, .262f, .052f}, {.09f, .05f, .1f}, {30, 0, 0}});
  list.AddPair("Head", "Head", "capsule", hair,
               {{.1f, .175f, .042f}, {.034f, .06f, .045f}, {0, 0, 4}});
  // One width serves both x and z, so the hair at the back keeps its proportions while the length
  // varies freely.
  const auto back = [&](const char* shape, float width, float length, float y) {
    add(shape, hair, {{0, y, -.09f}, {width, length, width}, {10, 0, 0}});
  };
  switch (style) {
    case 0:  // a knot with a pin, or two of them
      if (who.Woman()) {
        list.AddPair("Head", "Head", "sphere", hair, {{.085f, .29f, -.03f}, {.09f, .09f, .09f}});
        list.AddPair("Head", "Head", "sphere", palette.cloth,
                     {{.085f, .25f, -.03f}, {.07f, .03f, .07f}});
        back("hair_long", .9f, .75f, .12f);
      } else {
        add("sphere", hair, {{0, .32f, -.03f}, {.085f, .09f, .085f}});
        add("cylinder", palette.metal, {{0, .29f, -.03f}, {.07f, .035f, .07f}});
        add("capsule", palette.metal, {{0, .3f, -.03f}, {.01f, .09f, .01f}, {0, 0, 90}});
      }
      break;
    case 1:  // a high tail
      add("sphere", palette.cloth, {{0, .29f, -.075f}, {.065f, .05f, .065f}});
      add("tail", hair, {{0, .29f, -.09f}, {1.6f, who.Woman() ? 1.25f : .95f, 1.6f}, {22, 0, 0}});
      break;
    case 2:  // long and loose
      back("hair_long", 1.15f, who.Woman() ? 1.2f : .8f, .16f);
      list.AddPair("Head", "Head", "tail", hair, {{.1f, .16f, .03f}, {.9f, .6f, .9f}, {0, 0, 4}});
      break;
    case 3:  // a headband
      add("cylinder", palette.cloth, {{0, .215f, -.005f}, {.226f, .025f, .226f}, {-8, 0, 0}});
      add("tail", palette.cloth, {{.02f, .2f, -.12f}, {.5f, .55f, .5f}, {14, 0, 12}});
      back("hair_long", .95f, .35f, .13f);
      break;
    case 4:  // plaits, or a bamboo hat
      if (who.Woman()) {
        list.AddPair("Head", "Head", "tail", hair,
                     {{.105f, .12f, -.01f}, {1, .85f, 1}, {-4, 0, 5}});
        list.AddPair("Head", "Head", "sphere", palette.cloth,
                     {{.107f, .12f, -.01f}, {.05f, .04f, .05f}});
      } else {
        add("hat", Color::Rgb(0xB99A5E), {{0, .255f, 0}, {1, 1.1f, 1}});
        back("hair_long", .9f, .4f, .13f);
      }
      break;
    default:  // a crown of the tribe's metal
      add("cylinder", palette.metal, {{0, .27f, -.01f}, {.16f, .03f, .16f}});
      add("cone", palette.metal, {{0, .315f, .06f}, {.035f, .08f, .02f}, {-12, 0, 0}});
      add("sphere", palette.cloth, {{0, .285f, .078f}, {.022f, .03f, .015f}});
      back("hair_long", 1, who.Woman() ? 1.15f : .95f, .14f);
      break;
  }
  return list;
}

// From undyed linen to silk with gold; each tribe has its own cut.
static ShapeList Clothes(Wearer who, int model, const Palette& palette) {
  // The palette comes in separately from the wearer because Costume passes a festive one; skin,
  // cut and tribal details still follow the wearer.
  const int rich = RichnessOf(model);
  const bool woman = who.Woman();
  // Only model 0 is undyed; the uniform also has richness 0 but keeps the tribe's cloth. For the
  // rest the share of dark cycles through 0, .14 and .28, so models 3 and 5 differ in shade, while
  // 3 and 6 have the same cloth and are told apart by their trim and ornaments.
  const Color cloth = rich == 0 && model != kUniformModel
                          ? Mix(kLinen, palette.dark, .3f)
                          : Mix(palette.cloth, palette.dark, static_cast<float>(rich % 3) * .14f);
  // The trim is light up to richness 2, metal at 3 and 4, and gold from 5.
  const Color trim = rich >= 5 ? kGold : rich >= 3 ? palette.metal : palette.light;
  const Color skin = kSkins[who.gender - 1];
  const float slim = woman ? .9f : 1;
  ShapeList list;
  list.Add("Spine", woman ? "bodice" : "torso", cloth, {{0, 0, 0}, {1.08f, 1, .8f}});
  // The collar crosses in front.
  list.AddPair("Spine", "Spine", "box", palette.light,
               {{.036f, .335f, woman ? .104f : .121f}, {.03f, .25f, .03f}, {-17, 10, -21}});
  list.Add("Bip01", "hem", cloth, {{0, .02f, 0}, {1, woman ? 1.15f : 1, .85f}});
  list.Add("Bip01", "cylinder", rich == 0 ? palette.cloth : palette.dark,
           {{0, .06f, 0}, {.29f * slim, .075f, .225f * slim}});
  list.Add("Bip01", "box", trim, {{0, .06f, .112f * slim}, {.05f, .06f, .02f}});
  list.Add("Bip01", "box", trim, {{.035f, -.12f, .176f}, {.035f, .3f, .012f}, {-9, 0, 4}});

  // Women of all tribes and the men of tribe 1 wear the robe in the colour of the cloth. The other
  // men get dark trousers, which match the calves added below.
  const bool wide = who.tribe == 1 || woman;
  list.AddPair("LeftLeg", "RightLeg", wide ? "robe" : "trouser", wide ? cloth : palette.dark,
               {{0, 0, 0}, {slim, woman ? 1.1f : 1, slim}});
  list.AddPair("L_Calf", "R_Calf", "calf", palette.dark, {{0, 0, 0}, {slim, 1, slim}});

  list.AddPair("LeftArm", "RightArm", "upper_sleeve", who.tribe == 2 ? palette.dark : cloth,
               {{0, 0, 0}, {slim, 1, slim}});
  if (who.tribe == 2)  // bound forearms
    list.AddPair("L_ForeArm", "R_ForeArm", "cuff", palette.light, {{0, 0, 0}, {slim, 1, slim}});
  else
    list.AddPair("L_ForeArm", "R_ForeArm", "sleeve", cloth,
                 {{0, 0, 0},
                  who.tribe == 1 ? engine::Vec3{1.15f, 1.1f, 1.15f} : engine::Vec3{.85f, 1, .85f}});
  list.AddPair("LeftHand", "RightHand", "hand", skin, {{0, .01f, 0}, {slim, 1, slim}});

  // The ornaments add up instead of replacing each other: shoulders from 2, bands on the forearms
  // from 4, and the chest and shoulder pieces at 6. A piece of richness 5 has the first two.
  if (rich >= 2) {
    switch (who.tribe) {
      case 1:  // a light scarf over the shoulders
        list.AddPair("Spine", "Spine", "capsule", palette.light,
                     {{.1f, .385f, 0}, {.07f, .1f, .13f}, {0, 0, 66}});
        break;
      case 2:  // fur
        list.AddPair("Spine", "Spine", "sphere", palette.light,
                     {{.09f, .4f, -.015f}, {.17f, .09f, .2f}, {0, 0, -18}});
        break;
      default:  // plates
        list.AddPair("LeftArm", "RightArm", "sphere", palette.metal,
                     {{.015f, .02f, 0}, {.18f, .14f, .19f}, {0, 0, -20}});
        list.AddPair("LeftArm", "RightArm", "sphere", palette.dark,
                     {{.022f, -.035f, 0}, {.17f, .12f, .17f}, {0, 0, -14}});
    }
  }
  if (rich >= 4)
    list.AddPair("L_ForeArm", "R_ForeArm", "cylinder", trim, {{0, -.2f, 0}, {.15f, .02f, .15f}});
  if (rich >= 6) {
    list.Add("Spine", "sphere", trim, {{0, .25f, woman ? .12f : .13f}, {.06f, .06f, .02f}});
    // The type is spelled out in both branches because a conditional expression cannot choose
    // between bare brace lists.
    list.AddPair("LeftArm", "RightArm", who.tribe == 3 ? "horn" : "sphere", trim,
                 who.tribe == 3 ? ShapePlace{{.03f, .06f, 0}, {.9f, .9f, .9f}, {0, 90, -40}}
                                : ShapePlace{{.01f, .05f, 0}, {.1f, .05f, .12f}, {0, 0, -25}});
  }
  return list;
}

static ShapeList Shoes(Wearer who, int model, const Palette& palette) {
  const int rich = RichnessOf(model);
  // Richness 0 covers the uniform too, so its shoes are the same plain leather as those of model
  // 0.
  const Color leather = rich == 0 ? kLeather : Mix(palette.dark, kLeather, .3f);
  const float slim = who.Woman() ? .88f : 1;
  ShapeList list;
  list.AddPair("LeftFoot", "RightFoot", "shoe", leather,
               {{0, -.025f, 0}, {slim, slim, slim}, {90, 0, 0}});
  list.AddPair("L_Calf", "R_Calf", "boot", leather, {{0, 0, 0}, {slim, 1, slim}});
  if (rich >= 2)
    list.AddPair("L_Calf", "R_Calf", "cylinder", rich >= 5 ? kGold : palette.metal,
                 {{0, -.14f, 0}, {.155f * slim, .025f, .155f * slim}});
  return list;
}

static ShapeList Cape(Wearer who, int model) {
  const Palette& palette = PaletteOf(who);
  const int rich = RichnessOf(model);
  // The richness goes through a remainder here, so a cape model beyond 6 still gets a valid
  // colour: model 7 has the same share as model 1, .3.
  const Color cloth = Mix(palette.dark, palette.cloth, static_cast<float>(rich % 3) * .3f);
  ShapeList list;
  list.Add("Cape", "cape", cloth, {{0, 0, -.03f}, {1, 1, .28f}, {-4, 0, 0}});
  list.Add("Cape", "capsule", rich >= 4 ? kGold : palette.metal,
           {{0, 0, 0}, {.05f, .13f, .05f}, {0, 0, 90}});
  return list;
}

// What one sees first of a fighter. Better ones are larger and shine.
static ShapeList WeaponShapes(Weapon weapon, int model, const Palette& palette) {
  const int rich = RichnessOf(model);
  static constexpr Color kBlades[] = {
      Color::Rgb(0xA9A196), Color::Rgb(0xB08D57), Color::Rgb(0xB7BDC4), Color::Rgb(0xDCE6EE),
      Color::Rgb(0x9FD8C4), Color::Rgb(0xF1D98A), Color::Rgb(0xCFEFFF)};
  // Gold starts at 4 here, one step earlier than on clothes.
  const Color blade = kBlades[rich], trim = rich >= 4 ? kGold : palette.metal;
  // Growth is 3 percent a step, from 1 up to 1.18 at richness 6. It is applied to blades,
  // instrument bodies and the spearhead, not to grips, which have to keep fitting the hand.
  const float large = 1 + static_cast<float>(rich) * .03f;
  ShapeList list;
  // The grip is centred at .02, so its lower end, where the knob goes, is half a length below
  // that: a length of .16 puts it at -.06. The guard stays at .085 whatever the length.
  const auto hilt = [&](const char* bone, float length, float guard) {
    list.Add(bone, "cylinder", palette.dark, {{0, .02f, 0}, {.028f, length, .028f}});
    list.Add(bone, "box", trim, {{0, .085f, 0}, {guard, .022f, .04f}});
    list.Add(bone, "sphere", trim, {{0, .02f - length / 2, 0}, {.042f, .042f, .042f}});
  };
  // The guard's width follows the unscaled width of the blade, so flat sabres get a narrow one:
  // .35 gives .0455, where a sword's 1 gives .13. From richness 5 a stone in the tribe's colour
  // sits on the guard.
  const auto bladed = [&](const char* bone, const char* mesh, engine::Vec3 size, float grip) {
    list.Add(bone, mesh, blade, {{0, 0, 0}, size * large});
    hilt(bone, grip, .13f * size.x);
    if (rich >= 5) list.Add(bone, "sphere", palette.cloth, {{0, .085f, .02f}, {.03f, .03f, .03f}});
  };
  // Everything along the neck is a fraction of its length, so the neck, its head and the three
  // strings stay together when one instrument gets a longer neck. The body is placed apart from
  // that and takes its own size.
  const auto lute = [&](const char* body, engine::Vec3 size, Color wood, float neck) {
    list.Add("Lute", body, wood, {{0, -.1f, 0}, size});
    list.Add("Lute", "box", palette.dark, {{0, neck * .5f, 0}, {.045f, neck, .03f}});
    list.Add("Lute", "box", trim, {{0, neck, 0}, {.09f, .05f, .035f}});
    for (const float x : {-.014f, 0.f, .014f})
      list.Add("Lute", "box", kWhite,
               {{x, neck * .32f, .048f}, {.004f, neck * 1.1f, .004f}, {3, 0, 0}});
    if (rich >= 3) list.Add("Lute", "sphere", trim, {{0, -.14f, .045f}, {.06f, .06f, .012f}});
  };
  // There is no default, so a weapon without a case comes out as an empty list. The bone named in
  // a case decides where the weapon hangs, and some weapons share one.
  switch (weapon) {
    case Sword:
      bladed("Sword", "sword", {1, 1, .3f}, .16f);
      list.Add("Sword", "tail", palette.cloth, {{0, -.07f, 0}, {.5f, .35f, .5f}});
      break;
    case Sabre:
      bladed("Sword", "sabre", {.35f, .95f, 1.25f}, .17f);
      break;
    case TwinSwords:
      for (const char* bone : {"L_SSang", "R_SSang"})
        bladed(bone, "sword", {1.1f, .74f, .35f}, .14f);
      break;
    case GreatSabre:
      bladed("Sword", "sabre", {.5f, 1.3f, 2.3f}, .3f);
      break;
    case BroadSabre:
      bladed("L_SSang", "sabre", {.4f, 1.02f, 2}, .18f);
      break;
    case Spear:
      // The shaft is 1.7 long and centred at .1, so its top is at .1 + .85 = .95, where the head
      // and the tassel are placed. Change the length and those heights have to move with it.
      list.Add("R_SSang", "cylinder", kWood, {{0, .1f, 0}, {.03f, 1.7f, .03f}});
      list.Add("R_SSang", "spearhead", blade, {{0, .95f, 0}, engine::Vec3{1, 1.15f, .35f} * large});
      list.Add("R_SSang", "tail", palette.cloth, {{0, .95f, 0}, {1.5f, .32f, 1.5f}});
      list.Add("R_SSang", "cylinder", trim, {{0, .94f, 0}, {.045f, .05f, .045f}});
      break;
    case Zither:
      list.Add("Lute", "box", Mix(kWood, kInk, .3f),
               {{0, 0, 0}, engine::Vec3{.19f, .95f, .045f} * large});
      list.Add("Lute", "box", trim, {{0, .44f, .006f}, {.2f, .03f, .05f}});
      list.Add("Lute", "box", trim, {{0, -.44f, .006f}, {.2f, .03f, .05f}});
      // Five strings, .03 apart, run from -.06 to .06 and so stay within the board, which is at
      // least .19 wide.
      for (int i = -2; i <= 2; ++i)
        list.Add("Lute", "box", kWhite,
                 {{static_cast<float>(i) * .03f, 0, .03f}, {.005f, .86f, .006f}});
      break;
    case Mandolin:
      lute("pear", engine::Vec3{1.05f, 1.15f, .38f} * large, Color::Rgb(0xA8703A), .42f);
      break;
    case Lute:
      lute("sphere", engine::Vec3{.31f, .31f, .1f} * large, Color::Rgb(0x4A2024), .55f);
      break;
  }
  return list;
}

static ShapeList Decoration(Wearer who, int model) {
  // This looks at the model number itself, not at its richness: gold starts at model 3.
  const Color metal = model >= 3 ? kGold : PaletteOf(who).metal, stone = PaletteOf(who).cloth;
  ShapeList list;
  // The remainder picks the kind of ornament, so the shown model 25 is a belt jade like model 1,
  // but in gold.
  if (model % 3 == 1) {  // jade at the belt
    list.Add("Bip01", "cylinder", metal, {{.13f, -.02f, .1f}, {.06f, .015f, .06f}, {90, 0, 0}});
    list.Add("Bip01", "tail", stone, {{.13f, -.05f, .115f}, {.5f, .4f, .5f}});
  } else if (model % 3 == 2) {  // rings behind the shoulders
    list.AddPair("Spine", "Spine", "cylinder", metal,
                 {{.14f, .4f, -.14f}, {.16f, .015f, .16f}, {70, 20, 0}});
  } else {  // a brooch
    list.Add("Spine", "sphere", stone, {{-.08f, .32f, .12f}, {.05f, .05f, .02f}});
  }
  return list;
}

static const Palette kFestive[] = {
    {Color::Rgb(0xF2EEE4), Color::Rgb(0x6E7FA8), Color::Rgb(0xC9D6F2), Color::Rgb(0xC3CCDA)},
    {Color::Rgb(0xE9A63C), Color::Rgb(0x8A3B1E), Color::Rgb(0xFFF0CC), Color::Rgb(0xE8BF55)},
    {Color::Rgb(0x2F8C86), Color::Rgb(0x173E4A), Color::Rgb(0xD5F2E6), Color::Rgb(0xE8BF55)}};

static ShapeList Costume(Wearer who, int model) {
  // The model only chooses the colours, counted from 1. The richness is fixed at 5, which gives
  // gold trim, shoulder pieces and forearm bands but not the ornaments of richness 6. Clothes and
  // shoes end up in a single list because a costume is stored as one part.
  const Palette& palette = kFestive[(model - 1) % std::size(kFestive)];
  ShapeList list = Clothes(who, 5, palette);
  list.Append(Shoes(who, 5, palette));
  return list;
}

// A banner on a pole at the back; its cloth takes the mark.
static Value Banner(Wearer who, const char* component, int rank) {
  // Ranks other than 1 and 2 get the plain size.
  const float large = rank == 1 ? 1.25f : rank == 2 ? 1.1f : 1;
  ShapeList pole;
  pole.Add("Spine", "cylinder", kWood, {{.12f, .5f, -.16f}, {.02f, 1.1f, .02f}});
  pole.Add("Spine", "sphere", rank == 1 ? kGold : PaletteOf(who).metal,
           {{.12f, 1.07f, -.16f}, {.05f, .05f, .05f}});
  ShapeList cloth;
  // The centre moves with the size so that two edges stay put: the inner one at the pole, .12, and
  // the upper one at 1.02. At rank 1 the cloth is .425 wide and .5 high, with its centre at .3325
  // and .77, which leads back to the same edges.
  cloth.Add(
      "Spine", "box", {1, 1, 1, 1},
      {{.12f + .17f * large, 1.02f - .2f * large, -.16f}, engine::Vec3{.34f, .4f, .008f} * large});
  // Pole and cloth become two children with a renderer each, so that the cloth can be changed
  // without touching the pole.
  const auto child = [](const char* name, const ShapeList& shapes) {
    return Value::Members{{"name", name}, {"SkinnedRenderer", shapes.Renderer()}};
  };
  return Value::Members{
      {"name", "Part"},
      {component, Value::Members{}},
      {"children", Value::List{child("Pole", pole), child("FlagRenderer", cloth)}}};
}

// What the masters of a tribe wear over their heads.
static ShapeList MasterMark(Wearer who, int rank) {
  const Color metal = rank == 1 ? kGold : Color::Rgb(0xC9D2DA);
  ShapeList list;
  list.Add("Head", "cylinder", metal, {{0, .29f, 0}, {.24f, .018f, .24f}});
  // Five points stand 72 degrees apart on a circle of .11, just inside the band's edge. The turn
  // stays in degrees for the rotation, while sine and cosine need radians; sine on x and cosine on
  // z put the first point in front, at z = .11.
  for (int i = 0; i < 5; ++i) {
    const float turn = static_cast<float>(i) * 72, angle = turn * engine::kDegToRad;
    list.Add("Head", "cone", metal,
             {{std::sin(angle) * .11f, .33f, std::cos(angle) * .11f},
              {.045f, .08f, .02f},
              {0, turn, 0}});
  }
  list.Add("Head", "sphere", PaletteOf(who).cloth, {{0, .31f, .12f}, {.035f, .035f, .02f}});
  return list;
}

static Value SkeletonBelow(const char* parent) {
  // Turns the flat bone table into a tree: each call scans the whole table for the children of one
  // bone and calls itself for each of them. The table may be in any order, which only settles the
  // order of siblings. A bone whose parent is not in the table is left out, and names must be
  // unique, or children would appear under each bone of that name.
  Value::List bones;
  for (const Bone& bone : kBones) {
    // Without a parent the call collects the roots. Otherwise the bone's own parent is tested for
    // null first, since a string_view must not be made from null, and then the text is compared,
    // not the pointers.
    const bool here =
        parent ? bone.parent && std::string_view(bone.parent) == parent : !bone.parent;
    if (!here) continue;
    // A bone at the end of a chain gets no children entry at all, rather than an empty list.
    Value::Members node = {{"name", bone.name}, {"at", Short(bone.at)}};
    if (Value below = SkeletonBelow(bone.name); !below.AsList().empty())
      node.push_back({"children", std::move(below)});
    bones.push_back(std::move(node));
  }
  return bones;
}

void MakeCharacterFigures(World& world) {
  // Built once before the loops, since every tribe and gender gets the same bones.
  const Value skeleton = Value::Members{{"name", "Skeleton"},
                                        {"VHPCSkeleton", Value::Members{}},
                                        {"ClipPlayer", Value::Members{}},
                                        {"children", SkeletonBelow(nullptr)}};
  for (int tribe = 1; tribe <= 3; ++tribe) {
    for (int gender = 1; gender <= 2; ++gender) {
      const Wearer who{tribe, gender};
      const Palette& palette = PaletteOf(who);
      // The asset table turns tribe, gender, kind and model into a bundle and an asset name, and
      // the part is stored under those. Builders therefore never deal with names, and a new part
      // only needs its kind and model numbers here.
      const auto put = [&](int kind, int model, const Value& part) {
        const VH_ASSET_DATA* asset;
        VHPCPartAssetDataTable::TRY_GET_PC_PART_ASSET_DATA(tribe, false, gender, kind, model,
                                                           asset);
        world.Put(asset->mBundleName, engine::AssetType::Template, asset->mAssetName, part);
      };
      put(0, 0, skeleton);
      // As many as one can choose from.
      static constexpr int kHeads[2][3] = {{15, 15, 13}, {18, 18, 14}};
      // Rows are genders and columns are tribes, the reverse of the order of the loops. The women
      // of tribe 3 have heads 1 to 14 and faces 1 to 7.
      static constexpr int kFaces[2][3] = {{6, 6, 13}, {2, 2, 7}};
      for (int head = 1; head <= kHeads[gender - 1][tribe - 1]; ++head)
        put(1, head, Hair(who, head).Part());
      for (int face = 1; face <= kFaces[gender - 1][tribe - 1]; ++face)
        put(2, face, Face(who, face).Part());
      // Clothes and shoes share their model numbers, so the shown outfit gets shoes under 47 as
      // well.
      for (const int model : {0, 1, 2, 3, 4, 5, kUniformModel, kShownClothes}) {
        put(3, model, Clothes(who, model, palette).Part());
        put(4, model, Shoes(who, model, palette).Part());
      }
      for (int kind = 1; kind <= 3; ++kind) {
        // Kinds 5, 6 and 7 hold the three weapons of a tribe. The shapes do not depend on the
        // gender, but the lookup does, so they are stored once for each.
        for (const int model : {1, 2, 3, 4, 5, kShownWeapon})
          put(4 + kind, model, WeaponShapes(WeaponOf(tribe, kind), model, palette).Part());
      }
      for (int model = 1; model <= kNumGearModels; ++model) put(10, model, Cape(who, model).Part());
      for (const int model : {1, 2, 3, kShownDecoration})
        put(17, model, Decoration(who, model).Part());
      for (int model = 1; model <= 3; ++model) {
        put(23, model, Costume(who, model).Part());
        // The model doubles as the banner's rank, so 1 is the largest. The flag stored under 99
        // takes the middle size and differs in its component.
        put(12, model, Banner(who, "VHGuildFlagObj", model));
      }
      put(12, 99, Banner(who, "VHNationalFlagObj", 2));
      for (const int rank : {1, 2}) put(13, rank, MasterMark(who, rank).Part());
    }
  }
}
