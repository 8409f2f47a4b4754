/*
 * Turns the ids of the icon table into pictures and puts them into the World as packed textures
 * with atlases that say where each sprite lies. MakeIconPictures groups the rows by atlas and cuts
 * each group into sheets; for each row PutSheet lets PictureOf choose marks and tile by the id,
 * and Paint draws them with rim and light. PictureOf tests single ids and ranges in turn and
 * leaves the rest to BuffPicture, which answers with a question mark for an id it does not know.
 * The pictures for great moments, the guild marks and the national flags are made apart from the
 * icon table's sheets.
 */
#include <algorithm>
#include <cmath>
#include <map>
#include <span>

#include "engine/base/Format.h"
#include "engine/graphics/Png.h"
#include "tools/content/Catalogs.h"
#include "tools/content/Characters.h"
#include "tools/content/ItemSigns.h"
#include "tools/content/Items.h"
#include "tools/content/MenuIcons.h"
#include "tools/content/art/Art.h"
#include "tools/content/art/Glyphs.h"
#include "tools/content/art/Palette.h"

using namespace palette;
using engine::AssetType;
using engine::Color;
using engine::Format;
using engine::Value;

namespace {

// An icon has two pixels for each unit of the plane, and a full row of a sheet is 8 × 64 = 512
// pixels wide.
constexpr int kPixels = 64, kSheetColumns = 8;
// As many rows as columns, so a full sheet is square. PutSheet also derives the number of a
// texture from this.
constexpr std::size_t kIconsOnSheet = kSheetColumns * kSheetColumns;
constexpr engine::Rect kPlane = {0, 0, 32, 32};

// The tile behind a picture tells its kind at a glance: items lie on squares, what one can do and what
// is done to one on discs.
struct Icon {
  // Icons are written as plain braces, so the order of these fields counts: marks alone give a
  // picture without a tile, and a third value of true makes the tile a disc.
  Marks marks;
  Color tile = {0, 0, 0, 0};  // clear for none
  bool round = false;
};

// Signs are drawn in white.
Marks Tinted(const Marks& sign, Color color) {
  return Recolored(sign, kWhite, color);
}

// Lacquer in the colour of the grade, with a worn edge and a glow in its middle.
void PaintTile(Drawing& drawing, const Icon& icon) {
  // Rounded outward by 3.5, the corners at 4 and 28 reach 0.5 and 31.5, so the square nearly fills
  // the plane, as the disc of radius 15.8 does.
  const std::vector<engine::Vec2> square = {{4, 4}, {28, 4}, {28, 28}, {4, 28}};
  // Draws one layer of the tile, mixed towards the lacquer by dark and drawn in from the edge by
  // inset.
  const auto tile = [&](float dark, float inset) {
    const Color color = Mix(icon.tile, kLacquer, dark);
    drawing.Draw(icon.round ? Dot(color, {16, 16}, 15.8f - inset)
                            : Area(color, square, 3.5f - inset));
  };
  // The brighter layer has to come first: the dark one, smaller by 1.1 on each side, leaves a rim
  // of it about two pixels wide.
  tile(0.15f, 0);
  tile(0.8f, 1.1f);
  drawing.Stain({icon.tile.r, icon.tile.g, icon.tile.b, 0.75f}, {16, 18}, 17);
}

// Lit from above, with a dark rim so that it reads on any ground.
Drawing Paint(const Icon& icon, int pixels = kPixels) {
  // The things get a layer of their own, so that the light below falls on them alone and leaves
  // tile and rim as they are.
  Drawing drawing(pixels, pixels, kPlane), things(pixels, pixels, kPlane);
  if (icon.tile.a > 0) PaintTile(drawing, icon);
  // Each mark is copied, darkened and widened by 1.1. All rims are drawn before any of the marks,
  // so a rim shows round the whole picture and never as a dark line across a neighbouring mark.
  for (Mark mark : icon.marks) {
    mark.color = Mix(kLacquer, {0, 0, 0, 1}, 0.4f);
    mark.radius += 1.1f;
    drawing.Draw(mark);
  }
  things.Draw(icon.marks);
  things.Shine([](engine::Vec2 at) {
    // Zero at the centre: 16 - 6.4 - 9.6. At {8, 24} it is 0.7, which gives a warm light of alpha
    // 0.21; at {24, 8} it is -0.7, a shade of about 0.29. Beyond 1 either way the strength stays
    // at its limit.
    const float light = (at.y - at.x * 0.4f - 9.6f) / 16;  // from the upper left
    return light > 0 ? Color{1, 0.97f, 0.88f, std::min(light * 0.3f, 0.3f)}
                     : Color{0.1f, 0.03f, 0.05f, std::min(-light * 0.42f, 0.42f)};
  });
  drawing.Paste(things, 0, 0);
  return drawing;
}

// With another main colour; 0 keeps its own.
Marks GlyphIn(std::string_view name, unsigned color) {
  // The first mark tells which colour to replace, so a drawing that is given another colour must
  // have at least one mark. As 0 means no change, pure black cannot be asked for.
  const Marks& glyph = Glyph(name);
  return color ? Recolored(glyph, glyph.front().color, Color::Rgb(color)) : glyph;
}

// A good with the sign that it carries, where it has its place for one.
Marks Good(std::string_view name, unsigned color, const char* mark) {
  // For each carrier the centre, scale and ink of its sign. The centres follow the shapes in the
  // drawings: the box's is 11.5 high because its lower part spans 5 to 18. The sign is shifted
  // from the centre of the plane, here by {0, -4.5}.
  static constexpr struct {
    std::string_view good;
    engine::Vec2 middle;
    float size;
    Color ink;
  } kPlaces[] = {
      {"box", {16, 11.5f}, 0.5f, kGold},          {"pass", {16, 12.5f}, 0.42f, kPaper},
      {"small pill", {16, 15.5f}, 0.46f, kWhite}, {"fine pill", {16, 15.5f}, 0.46f, kWhite},
      {"rolled scroll", {16, 16}, 0.48f, kInk},   {"manual", {17.8f, 16.5f}, 0.34f, kRed},
      {"two tickets", {16, 16}, 0.4f, kRed},
  };
  Marks good = GlyphIn(name, color);
  if (!mark) return good;
  for (const auto& [carrier, middle, size, ink] : kPlaces)
    if (carrier == name)
      return good +
             Placed(Tinted(Glyph(mark), ink), 0, size, {16, 16}, middle - engine::Vec2{16, 16});
  // A carrier without a place, such as the book with its arrow, gets the sign in its own colours
  // at the lower right, centred on {23.5, 8.5}.
  return good + Placed(Glyph(mark), 0, 0.46f, {16, 16}, {7.5f, -7.5f});  // beside it
}

// Grades count from 1 here, as kGrades is read at grade - 1. PictureOf takes both numbers from the
// id: 2132 is sort 13, grade 2, a sword on the second tile.
Icon ItemPicture(int sort, int grade) {
  struct Look {
    const char* glyph;
    unsigned color = 0;
    const char* mark = nullptr;
  };
  // A colour of 0 or one left out keeps the drawing's own. Sorts may share a drawing and differ by
  // colour or sign, as the gourds of 2, 84 and 95 do.
  static const std::map<int, Look> kLooks = {
      {1, {"silver"}},
      {2, {"gourd", 0x5BB56A}},
      {3, {"bag"}},
      {4, {"token"}},
      {5, {"manual"}},
      {6, {"fan"}},
      {7, {"necklace"}},
      {8, {"cloak"}},
      {9, {"robe"}},
      {10, {"gloves"}},
      {11, {"ring"}},
      {12, {"boots"}},
      {13, {"sword"}},
      {14, {"blade"}},
      {15, {"lute"}},
      {16, {"great sabre"}},
      {17, {"twin swords"}},
      {18, {"mandolin"}},
      {19, {"broad sabre"}},
      {20, {"spear"}},
      {21, {"dark lute"}},
      {22, {"paw"}},
      {28, {"costume"}},
      {75, {"letter"}},
      {76, {"dragon chest"}},
      {77, {"rolled scroll", 0xEE8A3C, "skull"}},
      {78, {"cup"}},
      {79, {"pass", 0x4E8F4B, "mountain"}},
      {80, {"book", 0, "arrow"}},
      {81, {"small pill", 0x9CCBEA, "cloud"}},
      {82, {"pass", 0xD9534A, "tower"}},
      {83, {"two tickets"}},
      {84, {"gourd", 0x4F8FD9}},
      {85, {"gem"}},
      {86, {"map"}},
      {87, {"gift"}},
      {88, {"small pill", 0, "paw"}},
      {89, {"knot"}},
      {90, {"fan", 0x3FA9A5}},
      {91, {"tassel"}},
      {92, {"token", 0xD9534A}},
      {93, {"pass", 0, "gate"}},
      {94, {"pass", 0x9B6BD3, "moon"}},
      {95, {"gourd", 0x9CCBEA}},
      {96, {"fine pill", 0xF2B84B, "star"}},
      {97, {"pass", 0x7D8B9C, "claws"}},
      {98, {"money bag"}},
      {99, {"ticket"}},
      {100, {"chest"}},
  };
  // at throws for a sort without an entry, so a new sort with icons needs a line above first.
  const auto& [glyph, color, mark] = kLooks.at(sort);
  return {Good(glyph, color, mark), kGrades[grade - 1]};
}

// Takes a place counted from 0, unlike ItemPicture: the quotient picks the row of kItemSigns and
// the remainder the grade, so the icons of one sign follow each other by grade.
Icon SignPicture(int icon) {
  const auto& [item, name, color, mark] = kItemSigns[icon / kNumGrades];
  return {Good(name, color, mark), kGrades[icon % kNumGrades]};
}

// The attacks have a sign for each grade, in a colour that gets hotter.
Icon SkillIconPicture(const Skill& skill) {
  // Twelve signs for grades 1 to 12, against six heats below: two grades in a row share a heat, so
  // 1 and 2 are steel, 11 and 12 orange.
  static constexpr const char* kAttacks[] = {"slash",   "chain", "whirl", "mountain",
                                             "waves",   "wing",  "claws", "bolt",
                                             "tempest", "cross", "comet", "infinity"};
  static constexpr Color kHeat[] = {kSteel, kSky, kTeal, kGreen, kGold, kOrange};
  // Three weapons for each tribe, in the order of the tribes. Tribe 2 with weapon 3 reads place (2
  // - 1) * 3 + 3 - 1 = 5, the mandolin.
  static constexpr const char* kWeapons[] = {"sword",       "blade",       "lute",
                                             "great sabre", "twin swords", "mandolin",
                                             "broad sabre", "spear",       "dark lute"};
  static constexpr const char* kTribeSkills[] = {"lotus",     "feather", "arrow", "lock",
                                                 "open lock", "burst",   "guard"};
  static const std::map<int, std::pair<const char*, Color>> kForAll = {
      {76, {"gate", kGold}},    {77, {"heart", kRed}},    {78, {"drop", kBlue}},
      {79, {"cross", kOrange}}, {80, {"shield", kSky}},   {81, {"tempest", kTeal}},
      {82, {"eye", kGold}},     {83, {"flame", kOrange}}, {103, {"wall", kStone}},
      {104, {"wing", kSky}},    {105, {"moon", kWhite}}};
  // Tribe 0 stands for skills open to all. It must be dealt with before kTribes is read at tribe -
  // 1.
  if (skill.tribe == 0) {
    const auto& [sign, color] = kForAll.at(skill.index);
    return {Tinted(Glyph(sign), color), kGold};
  }
  const Color tribe = kTribes[skill.tribe - 1];
  if (skill.weapon > 0) {
    const Marks weapon = Glyph(kWeapons[(skill.tribe - 1) * 3 + skill.weapon - 1]);
    if (skill.grade == 0) return {weapon, tribe};
    const Marks sign = Tinted(Glyph(kAttacks[skill.grade - 1]), kHeat[(skill.grade - 1) / 2]);
    // The weapon is drawn last and small at the lower left, so it stays on top of the sign, which
    // moves a little to the upper right to make room.
    return {
        Placed(sign, 0, 0.9f, {16, 16}, {1, 1.5f}) + Placed(weapon, 0, 0.42f, {16, 16}, {-7, -7}),
        tribe};
  }
  // The first 57 indices are three runs of 19, one for each tribe. Those above are told apart only
  // by being even or odd.
  if (skill.index > 57)
    return {Tinted(Glyph(skill.index % 2 == 0 ? "fist" : "kick"), kGold), tribe};
  // Each run starts again at the lotus: 1 and 20 both give place 0. With seven signs, the skills
  // without a weapon have to be the first seven of their run.
  return {Tinted(Glyph(kTribeSkills[(skill.index - 1) % 19]), kWhite), tribe};
}

// Makes a face from the number alone, so a model looks the same each time. Hair goes by even or
// odd and headwear by the remainder of 3, so these pairs repeat after six models and the coat has
// to tell the rest apart.
Icon Portrait(int model) {
  const Color coat = PersonColor(model), hair = model % 2 == 0 ? kInk : kWhite;
  Marks face = {Dot(hair, {16, 19}, 7.6f),
                Area(coat, {{6, 3}, {26, 3}, {22, 10}, {10, 10}}, 1.4f),
                Area(kSkin, {{12, 13}, {20, 13}, {21, 21}, {11, 21}}, 1.4f),
                Dot(kInk, {13.4f, 17.6f}, 0.9f),
                Dot(kInk, {18.6f, 17.6f}, 0.9f),
                Line(kRed, 0.9f, {{14.6f, 13.8f}, {17.4f, 13.8f}})};
  // Headwear is added last so that it lies over the hair.
  if (model % 3 == 0)
    face.push_back(Area(kGold, {{7, 21.5f}, {25, 21.5f}, {16, 28}}, 0.6f));         // a hat
  if (model % 3 == 1) face.push_back(Dot(hair, {16, 27}, 2.6f));                    // a knot
  if (model % 3 == 2) face.push_back(Line(coat, 2.2f, {{9.5f, 22}, {22.5f, 22}}));  // a band
  return {face, Mix(coat, kWhite, 0.3f)};
}

// The flag fills x from 4 to 28 and y from 8 to 24, and MakeIconPictures cuts out just that part
// for the large flags. Any number other than 1 or 2 gets the last flag.
Marks Flag(int country) {
  const auto stripe = [](Color color, float low, float high) {
    return Area(color, {{4, low}, {28, low}, {28, high}, {4, high}});
  };
  // The stripes are stacked, not set side by side: white over red and blue over white leave bands
  // of about 2.7, 2.6, 5.4, 2.6 and 2.7.
  if (country == 1)
    return {stripe(kRed, 8, 24), stripe(kWhite, 10.7f, 21.3f),
            stripe(Mix(kBlue, kInk, 0.5f), 13.3f, 18.7f)};
  if (country == 2)
    return {stripe(kRed, 8, 24), stripe(Mix(kBlue, kInk, 0.3f), 16, 24),
            Area(kWhite, {{4, 8}, {15, 16}, {4, 24}}), Dot(kGold, {8, 16}, 2)};
  // The blue arc is 3.2 wide at radius 2.8, so its outer edge is at 4.4, flush with the red disc,
  // and it covers the lower half.
  Marks flag = {stripe(kWhite, 8, 24), Dot(kRed, {16, 16}, 4.4f),
                Arc(kBlue, 3.2f, {16, 16}, 2.8f, 180, 360)};
  for (const float x : {8.f, 24.f})
    for (const float y : {11.f, 21.f})
      flag.push_back(Line(kInk, 2, {{x - 1.5f, y}, {x + 1.5f, y}}));
  return flag;
}

// The place in this list is the id less 500000, so a new order would change the signs of guilds.
// The 26 entries end at 500025, a bound that MakeIconPictures repeats as a number and that has to
// grow with the list.
constexpr const char* kGuildSigns[] = {
    "slash", "shield", "lotus", "flame", "mountain", "wing",    "claws", "bolt",    "star",
    "heart", "cloud",  "moon",  "sun",   "gate",     "fist",    "comet", "eye",     "waves",
    "drop",  "tower",  "skull", "burst", "feather",  "tempest", "whirl", "infinity"};

// Each has a sign of its own. Red is for what harms; squares are for what comes from outside a fight.
Icon BuffPicture(int id) {
  struct Buff {
    int id;
    const char* sign;
    Color tile;
  };
  static constexpr Buff kOfFights[] = {
      {620009, "burst", kOrange},   {620010, "fist", kGold},    {620011, "shield", kBlue},
      {620012, "eye", kGreen},      {620013, "feather", kTeal}, {620014, "flame", kViolet},
      {620015, "guard", kViolet},   {620016, "star", kOrange},  {620017, "wing", kSky},
      {620018, "lotus", kGold},     {620019, "skull", kIron},   {620020, "whirl", kTeal},
      {620021, "lock", kBlue},      {620022, "drop", kRed},     {620023, "hourglass", kRed},
      {620024, "arrow down", kRed}, {620025, "shield", kRed},   {620026, "star", kRed},
      {620027, "sun", kGold},       {620028, "tower", kGreen},  {620029, "tempest", kSky},
  };
  static constexpr Buff kOthers[] = {
      {630001, "tower", kOrange}, {630002, "banner", kOrange},   {630003, "sun", kGold},
      {630005, "people", kGreen}, {630006, "gem", kGold},        {630007, "mountain", kTeal},
      {630008, "gate", kViolet},  {630009, "paw", kGold},        {630010, "book", kSky},
      {630011, "gift", kGold},    {630012, "moon", kGold},       {630013, "book", kGreen},
      {630014, "bag", kGreen},    {630015, "skull", kGreen},     {630016, "silver", kGreen},
      {1362, "comet", kGold},     {1378, "dragon chest", kGold}, {1290, "map", kTeal},
      {1556, "hourglass", kTeal},
  };
  const auto is_it = [id](const Buff& buff) { return buff.id == id; };
  const auto fight = std::ranges::find_if(kOfFights, is_it);
  if (fight != std::end(kOfFights)) return {Glyph(fight->sign), fight->tile, true};
  const auto other = std::ranges::find_if(kOthers, is_it);
  // An id in neither table still gets a picture, so a row that was forgotten shows up as a
  // question mark on iron and does not stop the run.
  return other != std::end(kOthers) ? Icon{Glyph(other->sign), other->tile}
                                    : Icon{Glyph("question"), kIron};
}

// The first test that fits wins, so an exact id has to stand before a range that holds it. The
// tables hold finished drawings and are built once, on the first call.
Icon PictureOf(int id) {
  static constexpr const char* kShop[] = {"gift", "gem", "pill", "chest", "scroll", "two tickets"};
  static constexpr const char* kTribeSigns[] = {"cloud", "moon", "lotus"};
  static const std::map<int, Icon> kSingle = {
      {100001, {Tinted(Glyph("portal"), kSky)}},
      {100002, {Tinted(Glyph("call"), kGold)}},
      {100003, {Tinted(Glyph("question"), kGold)}},
      {100004, {Tinted(Glyph("call"), kGold)}},
      {100005, {Tinted(Glyph("question"), kGold)}},
      {600001, {Glyph("gold")}},
      {600002, {Glyph("silver")}},
      {600003, {Glyph("skull")}},
      {610001, {Tinted(Glyph("star"), kGold), kBlue}},
      {610002, {Tinted(Glyph("arrow"), kWhite), kGreen}},
      {710007, {Tinted(Glyph("arrow"), kWhite)}},
      {710008, {Tinted(Glyph("arrow down"), kWhite)}},
  };
  if (const auto single = kSingle.find(id); single != kSingle.end()) return single->second;
  // 640000 gives flag 0, 640001 flag 2 and 640002 flag 1.
  if (id >= 640000 && id <= 640002) return {Flag((640003 - id) % 3)};  // Thailand comes last here
  if (id >= 500000 && id < 500000 + static_cast<int>(std::size(kGuildSigns)))
    return {Glyph(kGuildSigns[id - 500000])};
  if (id >= 510001 && id <= 530003) {  // a tribe's sign, its ground, its flag
    // The last digit is the tribe, from 1 to 3, and the range of ten thousand says which of the
    // three pictures is meant: 520002 is the ground of the second tribe.
    const int tribe = id % 10 - 1;
    const Marks sign = Glyph(kTribeSigns[tribe]);
    if (id < 520000) return {Tinted(sign, kWhite), kTribes[tribe]};
    if (id < 530000)  // the sign lies on it with a tile of its own
      return {
          {Area(Mix(kTribes[tribe], kLacquer, 0.78f), {{4, 4}, {28, 4}, {28, 28}, {4, 28}}, 3)}};
    return {Tinted(Glyph("shield"), kTribes[tribe])};  // a guild's mark lies on it
  }
  if (id == SkillIcon(kPlainAttack)) return {Glyph("twin swords"), kOrange, true};
  if (id > 6000 && id < 7000) {
    // The index is won back from the id and looked up among the skills. The result is used at
    // once, so each id in this range must belong to a skill that is listed.
    Icon icon = SkillIconPicture(*std::ranges::find(Skills(), id - SkillIcon(0), &Skill::index));
    icon.round = true;
    return icon;
  }
  if (id >= kFirstMenuIcon && id < kFirstMenuIcon + kNumMenuIcons) {
    const auto& [name, color] = kMenuIcons[id - kFirstMenuIcon];
    return {GlyphIn(name, color)};
  }
  if (id >= 5000 && id <= 5005) return {Glyph(kShop[id - 5000])};
  if (id > 4000 && id < 4100) return Portrait(id - 4000);
  if (id == kReturnIcon) return {Good("rolled scroll", 0, "gate"), kGrades[0]};
  if (id == kTravelIcon) return {Good("rolled scroll", 0x9CCBEA, "feather"), kGrades[1]};
  // One drawing in growing sizes: a last digit of 0, 1 or 2 gives a scale of 0.78, 0.92 or 1.06.
  if (id >= PotionIcon(false, 0) && id <= PotionIcon(true, 2))
    return {Placed(Glyph(id < PotionIcon(true, 0) ? "potion" : "flask"), 0,
                   0.78f + 0.14f * static_cast<float>(id % 10), {16, 16}),
            kGrades[0]};
  if (id > 2000 && id < 3100) return ItemPicture((id - 2000) / 10, id % 10);
  if (id >= kFirstSignIcon && id <= SignIcon(kNumSigns - 1, kNumGrades))
    return SignPicture(id - kFirstSignIcon);
  return BuffPicture(id);
}

constexpr const char* kAtlases = "ui@texture@atlas";

// For great moments: a glow and rays in white, to be tinted, and a box large enough to look at.
void MakeLightPictures(World& world) {
  // A whole number of rays is needed: the angle jumps from π to -π at the left, and only then does
  // the cosine meet itself there without a seam.
  constexpr int kSize = 256, kNumRays = 14;
  Drawing glow(kSize, kSize, kPlane), rays(kSize, kSize, kPlane);
  const auto light = [](engine::Vec2 at) {  // 1 in the middle, 0 at the rim
    return std::max(0.f, 1 - std::hypot(at.x - 16, at.y - 16) / 16);
  };
  // Squared, the light falls off softly: halfway to the rim it is a quarter, not a half.
  glow.Fill([&](engine::Vec2 at) { return Color{1, 1, 1, light(at) * light(at)}; });
  rays.Fill([&](engine::Vec2 at) {
    // Brought to 0 to 1 and squared below, the wave makes rays narrower than the gaps between
    // them. The factor 1.4 keeps them at full strength up to about 4.6 units from the middle, and
    // they still end at the rim.
    const float wave = std::cos(std::atan2(at.y - 16, at.x - 16) * kNumRays) * 0.5f + 0.5f;
    return Color{1, 1, 1, wave * wave * std::min(light(at) * 1.4f, 1.f)};
  });
  Drawing sheet(3 * kSize, kSize, kPlane);
  sheet.Paste(glow, 0, 0);
  sheet.Paste(rays, kSize, 0);
  sheet.Paste(Paint({Glyph("chest")}, kSize), 2 * kSize, 0);
  world.Put(kAtlases, AssetType::Texture, "light", engine::PackPng(sheet.Picture()));
  Value::Members sprites;
  // The names must come in the order in which the pictures were pasted, as i alone gives each its
  // place.
  for (int i = 0; const char* name : {"glow", "rays", "box"})
    sprites.emplace_back(name, Value::Members{{"area", Value::List{i++ * kSize, 0, kSize, kSize}}});
  world.Put(kAtlases, AssetType::Atlas, "light",
            Value::Members{{"texture", "light"}, {"sprites", sprites}});
}

// One texture of an atlas, with the first of these icons. A client needs few of them at a time, and
// reads only their sheets.
void PutSheet(World& world, const std::string& atlas, std::span<const VH_ICON_DATA> icons,
              Value::Members& sprites) {
  // The caller passes all icons that are left, and this keeps what fits. There must be at least
  // one, or the division by columns below would be by zero.
  icons = icons.first(std::min(icons.size(), kIconsOnSheet));
  // sprites holds those of the earlier sheets, which are all full: 0 gives texture 1, 64 gives
  // texture 2. It has to be read before the loop adds more.
  const std::string texture = Format("{0}_{1}", atlas, sprites.size() / kIconsOnSheet + 1);
  const int count = static_cast<int>(icons.size());
  const int columns = std::min(count, kSheetColumns);
  // The sheet is no larger than it needs to be: ten icons take 8 columns and (10 + 7) / 8 = 2
  // rows, three take one row of 3.
  Drawing sheet(columns * kPixels, (count + columns - 1) / columns * kPixels, kPlane);
  for (int i = 0; i < count; ++i) {
    const int x = i % columns * kPixels, y = i / columns * kPixels;
    sheet.Paste(Paint(PictureOf(icons[i].mIconID)), x, y);
    sprites.emplace_back(
        icons[i].mSpriteName,
        Value::Members{{"texture", texture}, {"area", Value::List{x, y, kPixels, kPixels}}});
  }
  world.Put(kAtlases, AssetType::Texture, texture, engine::PackPng(sheet.Picture()));
}

}  // namespace

void MakeIconPictures(World& world) {
  MakeLightPictures(world);
  // A map, so atlases are made in order of name, while the icons within one keep the order of
  // their rows.
  std::map<std::string, std::vector<VH_ICON_DATA>> atlases;
  for (const VH_ICON_DATA& row : IconRows()) atlases[row.mAtlasName].push_back(row);
  for (const auto& [name, icons] : atlases) {
    Value::Members sprites;
    // A hundred icons make two sheets, of 64 and 36. All add to the same sprites, so the atlas is
    // put only after the last sheet, and each sprite names its own texture.
    for (std::size_t first = 0; first < icons.size(); first += kIconsOnSheet)
      PutSheet(world, name, std::span(icons).subspan(first), sprites);
    world.Put(kAtlases, AssetType::Atlas, name, Value::Members{{"sprites", sprites}});
  }

  // On flags they take the guild's colour, so they are white and have no rim.
  for (const VH_ICON_DATA& row : IconRows()) {
    // Only the ids that have a place in kGuildSigns may go on, since the id is the index below.
    if (row.mIconID < 500000 || row.mIconID > 500025) continue;
    Drawing mark(kPixels, kPixels, kPlane);
    mark.Draw(Glyph(kGuildSigns[row.mIconID - 500000]));
    world.Put("texture@guild_mark", AssetType::Texture, row.mSpriteName,
              engine::PackPng(mark.Picture()));
  }
  for (int country = 0; country < 3; ++country) {
    // The plane is cut to the flag's own rectangle, at four pixels for each unit, so the picture
    // has no empty margin as the icon of the same flag does.
    Drawing flag(96, 64, {4, 8, 24, 16});
    flag.Draw(Flag(country));
    world.Put("texture@national_flag", AssetType::Texture, std::to_string(1000 + country),
              engine::PackPng(flag.Picture()));
  }
}
