/*
 * Builds the figures of monsters, villagers and mounts from simple shapes and stores them with
 * their motion clips. A short description, a Person or a Beast, is turned into a Figure limb by
 * limb, while snakes, spiders, the stone and the cart have builders of their own.
 * MakeCreatureFigures walks through the model numbers, asks for each figure and writes a template
 * and clips under names made from the number. In the builders a limb is opened first and the
 * shapes added next belong to it, so the order of those calls matters.
 */
#include <cmath>

#include "engine/base/Format.h"
#include "tools/content/Lands.h"
#include "tools/content/art/Art.h"
#include "tools/content/art/Drawing.h"
#include "tools/content/art/Figure.h"
#include "tools/content/art/Palette.h"

using namespace palette;
using engine::AssetType;
using engine::Color;
using engine::Format;
using engine::Shape;
using engine::Vec3;

namespace {

enum class Weapon { None, Sword, Spear, Bow, Staff };
enum class Hat { None, Knot, Band, Straw, Helmet, Horns, Hood };

// MonsterFigure fills this by position, as in {kRed, kSkin, kInk, Weapon::Sword, Hat::Horns,
// 1.35f}, so fields up to glows can't change places without changing those lists.
struct Person {
  Color coat, skin, hair;
  Weapon weapon = Weapon::None;
  Hat hat = Hat::None;
  // Widens the trunk, arms and legs but not the head, and leaves heights alone, so a stout person
  // still stands on the ground.
  float girth = 1;
  bool glows = false;   // has no legs and floats
  bool serves = false;  // a pennant tells from afar whom one can talk to
};

struct Beast {
  Color coat, belly;
  float height = 0.6f, length = 1;  // of the back
  // At zero or below, no tail limb is made at all, whatever the number of tails.
  float tail = 0.5f;
  int tails = 1;
  bool tusks = false;
  // An alpha of zero means no mane.
  Color mane = {0, 0, 0, 0};
};

// Places are relative to the shoulder, so this has to be called while an arm is the current limb.
// The blade and the spear point along +z, away from the front of the body.
void AddWeapon(Figure& figure, Weapon weapon) {
  constexpr Vec3 kHand = {0, -0.6f, 0.05f};
  switch (weapon) {
    case Weapon::None:
      return;
    case Weapon::Sword:
      figure.Add(Shape::Box, kSteel, kHand + Vec3{0, 0, 0.5f}, {0.03f, 0.09f, 0.8f});
      figure.Add(Shape::Box, kGold, kHand + Vec3{0, 0, 0.1f}, {0.06f, 0.2f, 0.05f});
      return;
    case Weapon::Spear:
      figure.Add(Shape::Cylinder, kWood, kHand + Vec3{0, 0, 0.3f}, {0.05f, 2, 0.05f}, {90, 0, 0});
      figure.Add(Shape::Cone, kSteel, kHand + Vec3{0, 0, 1.4f}, {0.12f, 0.3f, 0.12f}, {90, 0, 0});
      return;
    case Weapon::Bow:
      figure.Add(Shape::Capsule, kWood, kHand + Vec3{0, 0.3f, 0.12f}, {0.05f, 0.7f, 0.05f},
                 {-20, 0, 0});
      figure.Add(Shape::Capsule, kWood, kHand + Vec3{0, -0.3f, 0.12f}, {0.05f, 0.7f, 0.05f},
                 {20, 0, 0});
      return;
    case Weapon::Staff:
      figure.Add(Shape::Cylinder, kWood, kHand + Vec3{0, 0.2f, 0}, {0.06f, 1.7f, 0.06f});
      figure.Add(Shape::Sphere, kGold, kHand + Vec3{0, 1.1f, 0}, {0.2f, 0.2f, 0.2f});
      return;
  }
}

// Places are relative to the head, which must be the current limb. Only the knot and the hood take
// the given colour, which Make sets to that of the hair; the others have fixed colours.
void AddHat(Figure& figure, Hat hat, Color color) {
  switch (hat) {
    case Hat::None:
      return;
    case Hat::Knot:
      return figure.Add(Shape::Sphere, color, {0, 0.36f, -0.04f}, {0.14f, 0.14f, 0.14f});
    case Hat::Band:
      return figure.Add(Shape::Cylinder, kRed, {0, 0.19f, 0}, {0.31f, 0.05f, 0.31f});
    case Hat::Straw:
      return figure.Add(Shape::Cone, kGold, {0, 0.33f, 0}, {0.66f, 0.22f, 0.66f});
    case Hat::Helmet:
      figure.Add(Shape::Sphere, kIron, {0, 0.2f, -0.01f}, {0.34f, 0.3f, 0.34f});
      return figure.Add(Shape::Cone, kRed, {0, 0.42f, 0}, {0.08f, 0.2f, 0.08f});
    case Hat::Horns:
      for (const float side : {-1.f, 1.f})
        figure.Add(Shape::Cone, kPaper, {side * 0.14f, 0.32f, 0}, {0.08f, 0.24f, 0.08f},
                   {0, 0, side * -25});
      return;
    case Hat::Hood:
      return figure.Add(Shape::Cone, color, {0, 0.24f, -0.04f}, {0.38f, 0.46f, 0.38f}, {-8, 0, 0});
  }
}

// 1.8 high.
Figure Make(const Person& p) {
  Figure figure;
  const float g = p.girth;
  const Color trousers = Mix(p.coat, kInk, 0.5f);
  // The height fits the legs: hips at 0.92 - 0.04 = 0.88, and boots whose soles lie 0.83 + 0.05 =
  // 0.88 below them, so the soles touch the ground at 0.
  figure.Limb("Body", "", {0, 0.92f, 0});
  figure.Add(Shape::Capsule, p.coat, {0, 0.3f, 0}, {0.42f * g, 0.72f, 0.3f * g});
  figure.Add(Shape::Cone, p.coat, {0, -0.08f, 0}, {0.62f * g, 0.6f, 0.5f * g});
  figure.Add(Shape::Cylinder, kGold, {0, 0.1f, 0}, {0.43f * g, 0.07f, 0.34f * g});
  if (p.serves) {
    figure.Add(Shape::Cylinder, kWood, {0.16f, 0.85f, -0.22f}, {0.04f, 1.9f, 0.04f});
    figure.Add(Shape::Box, kWhite, {0.42f, 1.5f, -0.22f}, {0.48f, 0.56f, 0.03f});
    // Thicker than the white cloth, 0.05 against 0.03, so the coloured field shows on both sides
    // and leaves a white border around it.
    figure.Add(Shape::Box, p.coat, {0.42f, 1.5f, -0.22f}, {0.3f, 0.36f, 0.05f});
  }
  figure.Limb("Head", "Body", {0, 0.64f, 0});
  figure.Add(Shape::Sphere, p.skin, {0, 0.12f, 0}, {0.27f, 0.3f, 0.27f});
  figure.Add(Shape::Sphere, p.hair, {0, 0.17f, -0.035f}, {0.3f, 0.28f, 0.28f});
  for (const float side : {-0.055f, 0.055f})
    figure.Add(Shape::Sphere, p.glows ? kGold : kInk, {side, 0.12f, 0.125f},
               {0.035f, 0.045f, 0.03f});
  AddHat(figure, p.hat, p.hair);
  for (const float side : {-1.f, 1.f}) {
    // Limb names are the same for persons, beasts and spiders. MotionClip is told only the motion,
    // the posture and the body height, not which limbs there are, so a new figure should keep to
    // these names.
    figure.Limb(side < 0 ? "ArmL" : "ArmR", "Body", {side * 0.25f * g, 0.5f, 0});
    figure.Add(Shape::Capsule, p.coat, {side * 0.03f, -0.24f, 0}, {0.13f * g, 0.54f, 0.14f * g},
               {0, 0, side * 6});
    figure.Add(Shape::Sphere, p.skin, {side * 0.06f, -0.54f, 0.02f}, {0.11f * g, 0.13f, 0.11f * g});
    // Has to come after the right arm is opened and before the leg is, or the weapon would hang on
    // the leg. It also stands before the check for glowing figures, so that these could carry one
    // too.
    if (side > 0) AddWeapon(figure, p.weapon);
    if (p.glows) continue;
    figure.Limb(side < 0 ? "LegL" : "LegR", "Body", {side * 0.11f * g, -0.04f, 0});
    figure.Add(Shape::Capsule, trousers, {0, -0.42f, 0}, {0.16f * g, 0.86f, 0.17f * g});
    figure.Add(Shape::Box, kInk, {0, -0.83f, 0.05f}, {0.14f * g, 0.1f, 0.28f});
  }
  return figure;
}

Figure Make(const Beast& b) {
  Figure figure;
  const float h = b.height, l = b.length, thick = 0.36f * l;
  figure.Limb("Body", "", {0, h, 0});
  figure.Add(Shape::Capsule, b.coat, {0, 0, 0}, {thick, l, thick * 1.1f}, {90, 0, 0});
  // Slimmer than the coat but set lower, so it shows only underneath. In parts of the thickness,
  // the coat reaches down to 0.55, the belly to 0.16 + 0.45 = 0.61; at the sides it stays hidden,
  // 0.425 against 0.5.
  figure.Add(Shape::Capsule, b.belly, {0, -thick * 0.16f, 0.02f},
             {thick * 0.85f, l * 0.85f, thick * 0.9f}, {90, 0, 0});
  if (b.mane.a > 0)
    figure.Add(Shape::Sphere, b.mane, {0, thick * 0.2f, l * 0.38f},
               {thick * 1.4f, thick * 1.5f, thick * 0.9f});
  const float head = 0.32f * l;
  figure.Limb("Head", "Body", {0, thick * 0.35f, l * 0.48f});
  figure.Add(Shape::Sphere, b.coat, {0, head * 0.2f, head * 0.3f},
             {head, head * 0.95f, head * 1.05f});
  figure.Add(Shape::Sphere, b.belly, {0, head * 0.02f, head * 0.8f},
             {head * 0.5f, head * 0.42f, head * 0.6f});
  figure.Add(Shape::Sphere, kInk, {0, head * 0.1f, head * 1.08f},
             {head * 0.16f, head * 0.14f, head * 0.12f});
  for (const float side : {-1.f, 1.f}) {
    figure.Add(Shape::Cone, b.coat, {side * head * 0.3f, head * 0.72f, head * 0.15f},
               {head * 0.26f, head * 0.4f, head * 0.14f}, {0, 0, side * -14});
    figure.Add(Shape::Sphere, kInk, {side * head * 0.26f, head * 0.34f, head * 0.74f},
               {head * 0.12f, head * 0.15f, head * 0.1f});
    if (b.tusks)
      figure.Add(Shape::Cone, kWhite, {side * head * 0.24f, head * 0.06f, head},
                 {head * 0.1f, head * 0.3f, head * 0.1f}, {30, 0, 0});
    for (const bool front : {true, false}) {
      const bool left = side < 0;
      // Forelegs go by the names of arms, so that four-legged figures have the same limbs as
      // upright ones.
      figure.Limb(front ? (left ? "ArmL" : "ArmR") : (left ? "LegL" : "LegR"), "Body",
                  {side * thick * 0.32f, -thick * 0.1f, (front ? 0.32f : -0.34f) * l});
      // The leg begins a tenth of the thickness below the middle of the body and is exactly as
      // long as that point is high, so it ends on the ground for any height and length.
      const float leg = h - thick * 0.1f;
      figure.Add(Shape::Capsule, b.coat, {0, -leg * 0.5f, 0}, {thick * 0.28f, leg, thick * 0.32f});
    }
  }
  if (b.tail <= 0) return figure;
  figure.Limb("Tail", "Body", {0, thick * 0.25f, -l * 0.48f});
  for (int i = 0; i < b.tails; ++i) {
    // Counts from the middle, so the tails fan out evenly. Nine tails give -4 to 4 and lean from
    // -48 to 48 degrees; a single one gives 0 and stays straight.
    const float side = static_cast<float>(i) - static_cast<float>(b.tails - 1) / 2;
    figure.Add(Shape::Capsule, i % 2 == 0 ? b.coat : b.belly,
               {side * 0.09f * l, b.tail * 0.3f, -b.tail * 0.35f}, {0.1f * l, b.tail, 0.1f * l},
               {-50, 0, side * 12});
  }
  return figure;
}

// It rears up in front and lies on the ground behind.
Figure Snake(Color coat, Color belly, bool crowned) {
  Figure figure;
  figure.Limb("Body", "", {0, 0.3f, 0});
  // The rest of the body trails behind in six balls. The sine makes them wind from side to side,
  // and each is smaller than the one before: the width falls from 0.34 to 0.165.
  for (int i = 0; i < 6; ++i) {
    const float back = static_cast<float>(i);
    figure.Add(Shape::Sphere, i % 2 == 0 ? coat : belly,
               {0.22f * std::sin(back * 1.3f), -0.14f, -0.24f * back - 0.1f},
               {0.34f - 0.035f * back, 0.32f - 0.03f * back, 0.42f});
  }
  figure.Add(Shape::Capsule, coat, {0, 0.24f, 0.12f}, {0.3f, 0.9f, 0.3f}, {12, 0, 0});
  figure.Add(Shape::Capsule, belly, {0, 0.24f, 0.2f}, {0.2f, 0.7f, 0.22f}, {12, 0, 0});
  figure.Limb("Head", "Body", {0, 0.66f, 0.2f});
  figure.Add(Shape::Sphere, coat, {0, 0.06f, 0.12f}, {0.36f, 0.24f, 0.46f});
  for (const float side : {-0.12f, 0.12f}) {
    figure.Add(Shape::Sphere, kGold, {side, 0.12f, 0.26f}, {0.07f, 0.07f, 0.06f});
    // The lean comes from the place of the eye, 0.12 * -120 = -14.4 degrees, so the two horns
    // mirror each other.
    if (crowned)
      figure.Add(Shape::Cone, kGold, {side, 0.26f, 0}, {0.08f, 0.3f, 0.08f}, {-20, 0, side * -120});
  }
  figure.Add(Shape::Box, kRed, {0, 0, 0.4f}, {0.03f, 0.02f, 0.2f});
  return figure;
}

Figure Spider(Color coat) {
  Figure figure;
  figure.Limb("Body", "", {0, 0.55f, 0});
  figure.Add(Shape::Sphere, coat, {0, 0.1f, -0.4f}, {0.8f, 0.7f, 0.9f});
  figure.Add(Shape::Sphere, kRed, {0, 0.42f, -0.45f}, {0.3f, 0.14f, 0.4f});
  figure.Limb("Head", "Body", {0, 0, 0.1f});
  figure.Add(Shape::Sphere, coat, {0, 0, 0.1f}, {0.44f, 0.4f, 0.46f});
  for (const float side : {-0.1f, 0.1f})
    figure.Add(Shape::Sphere, kRed, {side, 0.1f, 0.3f}, {0.08f, 0.08f, 0.06f});
  static constexpr const char* kLegs[] = {"ArmL", "LegL", "ArmR", "LegR"};
  // Eight legs share four limbs. An even leg opens the limb, the odd one after it joins in: 0 and
  // 1 go to ArmL, 2 and 3 to LegL, 4 and 5 to ArmR, 6 and 7 to LegR.
  for (int leg = 0; leg < 8; ++leg) {  // two move together
    // From front to back the legs of one side stand at 0.25, 0.05, -0.15 and -0.35. The limb
    // itself sits at the middle of the body, so this offset has to be in the pieces.
    const float side = leg < 4 ? -1 : 1, along = 0.25f - 0.2f * static_cast<float>(leg % 4);
    if (leg % 2 == 0) figure.Limb(kLegs[leg / 2], "Body", {side * 0.2f, 0, 0});
    figure.Add(Shape::Capsule, coat, {side * 0.28f, 0.14f, along}, {0.08f, 0.68f, 0.08f},
               {0, 0, side * -62});
    figure.Add(Shape::Capsule, coat, {side * 0.68f, -0.13f, along * 1.6f}, {0.06f, 0.85f, 0.06f},
               {0, 0, side * 20});
  }
  return figure;
}

Figure TribeStone() {
  Figure figure;
  // The body is 1 above the ground and the base reaches 0.8 + 0.2 below it, so the stone stands on
  // the ground before and after scaling.
  figure.Limb("Body", "", {0, 1, 0});
  figure.Add(Shape::Cylinder, kStone, {0, -0.8f, 0}, {1.6f, 0.4f, 1.6f});
  figure.Add(Shape::Box, kIron, {0, 0.1f, 0}, {0.8f, 1.6f, 0.6f}, {0, 8, 0});
  figure.Add(Shape::Cone, kIron, {0, 1.1f, 0}, {1, 0.5f, 0.8f});
  figure.Limb("Head", "Body", {0, 0.2f, 0});
  figure.Add(Shape::Sphere, kTeal, {0, 0, 0.25f}, {0.4f, 0.4f, 0.3f});
  return figure;
}

Figure SiegeCart() {
  Figure figure;
  figure.Limb("Body", "", {0, 0.5f, 0});
  figure.Add(Shape::Box, kWood, {0, 0, 0}, {1.2f, 0.2f, 2});
  for (const float side : {-1.f, 1.f}) {
    // A quarter turn around z lays the cylinders on their sides, with the axles across the cart.
    // Their middle is at 0.5 - 0.12 = 0.38 and their radius 0.37, so they just clear the ground.
    for (const float along : {-0.7f, 0.7f})
      figure.Add(Shape::Cylinder, kLeather, {side * 0.66f, -0.12f, along}, {0.74f, 0.12f, 0.74f},
                 {0, 0, 90});
    figure.Add(Shape::Box, kWood, {side * 0.45f, 0.55f, 0}, {0.12f, 1, 0.16f});
  }
  // The throwing beam is the cart's only moving part. As ArmR it bears the name of the limb that
  // holds a person's weapon.
  figure.Limb("ArmR", "Body", {0, 0.95f, 0});
  figure.Add(Shape::Cylinder, kLeather, {0, 0, 0}, {0.12f, 1, 0.12f}, {0, 0, 90});
  figure.Add(Shape::Box, kWood, {0, 0, -0.5f}, {0.14f, 0.14f, 1.8f});
  figure.Add(Shape::Sphere, kStone, {0, 0.2f, -1.3f}, {0.36f, 0.36f, 0.36f});
  return figure;
}

struct Creature {
  Figure figure;
  // Goes to MotionClip along with the body height. Lists that give only a figure leave it true, as
  // for persons, the stone and the cart.
  bool upright = true;
};

constexpr Color kBone = kPaper, kFur = Color::Rgb(0x8A7968), kDark = Color::Rgb(0x3E4250);

// Women come in four skins.
Creature MonsterFigure(int model, int skin) {
  static constexpr Color kDresses[] = {kRose, kTeal, kViolet, kOrange};
  // Scale changes a figure in place, so this takes a copy and hands it back, which lets it stand
  // inside the lists below.
  const auto scaled = [](Figure figure, float factor) {
    figure.Scale(factor);
    return figure;
  };
  switch (model) {
    case 1:
      return {
          Make(Beast{.coat = kFur, .belly = kPaper, .height = 0.28f, .length = 0.8f, .tail = 0.7f}),
          false};
    case 2:
      return {Make(Beast{.coat = kWood,
                         .belly = kLeather,
                         .height = 0.55f,
                         .length = 1.2f,
                         .tail = 0.25f,
                         .tusks = true,
                         .mane = kInk}),
              false};
    case 3:
      return {Make(Person{kLeather, kSkin, kInk, Weapon::Sword, Hat::Band})};
    case 4:
      return {scaled(Make(Person{kRed, kSkin, kInk, Weapon::Sword, Hat::Horns, 1.35f}), 1.8f)};
    case 5:
      return {Make(Beast{
                  .coat = kIron, .belly = kSteel, .height = 0.65f, .length = 1.15f, .tail = 0.6f}),
              false};
    case 6:
      return {
          Make(Beast{.coat = kWood, .belly = kLeather, .height = 0.75f, .length = 1.7f, .tail = 0}),
          false};
    case 7:
      return {Make(Person{kDresses[skin], kSkin, kWood, Weapon::Bow, Hat::Knot, 0.85f})};
    case 8:
      return {scaled(Make(Beast{.coat = kWhite,
                                .belly = kSteel,
                                .height = 0.7f,
                                .length = 1.4f,
                                .tail = 0.9f,
                                .mane = kInk}),
                     1.9f),
              false};
    case 9:
      return {Snake(kLeaf, kPaper, false), false};
    case 10:
      return {Spider(kDark), false};
    case 11:
      // Bone serves as coat, skin and hair alike, which together with the small girth makes a
      // skeleton out of an ordinary person.
      return {Make(Person{kBone, kBone, kBone, Weapon::Sword, Hat::Helmet, 0.75f})};
    case 12:
      return {scaled(Make(Beast{.coat = kOrange,
                                .belly = kWhite,
                                .height = 0.6f,
                                .length = 1.1f,
                                .tail = 1,
                                .tails = 9}),
                     2),
              false};
    case 13:
      return {Make(Person{kStone, kStone, kStone, Weapon::None, Hat::Helmet, 1.4f})};
    case 14:
      return {
          scaled(Make(Person{kOrange, kRed, kGold, Weapon::None, Hat::Horns, 0.9f, true}), 0.8f)};
    case 15:
      // Only about a third of the dress colour goes in, so the four skins stay close to the colour
      // of the sky.
      return {Make(Person{Mix(kSky, kDresses[skin], 0.35f), kWhite, kSteel, Weapon::Staff,
                          Hat::Knot, 0.85f})};
    case 16:
      return {scaled(Make(Person{kStone, kTeal, kLeaf, Weapon::None, Hat::Horns, 1.6f}), 2.2f)};
    case 17:
      return {Make(Person{kInk, kSkin, kInk, Weapon::Sword, Hat::Hood, 0.85f})};
    case 18:
      return {Make(Person{kViolet, kSkin, kDark, Weapon::Staff, Hat::Straw})};
    case 19:
      return {Make(Person{kIron, kSkin, kInk, Weapon::Spear, Hat::Helmet, 1.2f})};
    case 20:
      return {scaled(Snake(kTeal, kGold, true), 3), false};
    case kGatekeeper:
      return {scaled(Make(Person{kBlue, kSkin, kInk, Weapon::Spear, Hat::Helmet, 1.2f}), 1.15f)};
    case kTribeStone:
      return {scaled(TribeStone(), 2.4f)};
    case kSiegeCart:
      return {scaled(SiegeCart(), 1.6f)};
    // A number without a case of its own still gets a figure, so a model new to MonsterModels has
    // something to show.
    default:
      return {scaled(Make(Person{kGreen, kLeaf, kRed, Weapon::Staff, Hat::Horns, 1.2f}), 0.75f)};
  }
}

// Looks follow from the number and repeat every six models, apart from the coat. Model 1 has white
// hair, a staff, a knot and a girth of 0.9; model 2 has dark hair, empty hands, a band and a girth
// of 1.
Figure Villager(int model) {
  static constexpr Hat kHats[] = {Hat::Straw, Hat::Knot, Hat::Band};
  return Make(Person{.coat = PersonColor(model),
                     .skin = kSkin,
                     .hair = model % 2 == 0 ? kInk : kWhite,
                     .weapon = model % 3 == 1 ? Weapon::Staff : Weapon::None,
                     .hat = kHats[model % 3],
                     .girth = model % 2 == 0 ? 1 : 0.9f,
                     .serves = true});
}

// Clips are named by the number of the action, such as a_005. The body height is taken from the
// finished figure, after any scaling, so clips made for one size don't fit another.
void PutClips(World& world, const std::string& bundle,
              std::initializer_list<std::pair<int, Motion>> motions, const Creature& creature) {
  for (const auto& [action, motion] : motions) {
    world.Put(bundle, AssetType::Clip, Format("a_{0:D3}", action),
              MotionClip(motion, creature.upright, creature.figure.BodyHeight()));
  }
}

}  // namespace

void MakeCreatureFigures(World& world) {
  using enum Motion;
  for (const int model : MonsterModels()) {
    const std::string bundle = Format("monster@m_{0:D3}", model);
    // These have to be the models for which MonsterFigure reads the skin; the loop below then
    // keeps it from 0 to 3. The third skin of model 7 is named m_007_002_object.
    const bool is_woman = model == 7 || model == 15;
    for (int skin = 0; skin < (is_woman ? 4 : 1); ++skin) {
      const std::string name = Format("m_{0:D3}_{1:D3}_object", model, skin);
      world.Put(bundle, AssetType::Template, name,
                MonsterFigure(model, skin).figure.Template(name));
    }
    // One set of clips does for all skins, as these differ only in colour. Actions 3 and 4 both
    // get the walk.
    PutClips(world, bundle,
             {{1, Appear}, {2, Stand}, {3, Walk}, {4, Walk}, {5, Attack}, {6, Suffer}, {7, Die}},
             MonsterFigure(model, 0));
  }
  for (int model = 1; model <= kNumNPCModels; ++model) {
    const std::string bundle = Format("npc@n_{0:D3}", model),
                      name = Format("n_{0:D3}_000_object", model);
    world.Put(bundle, AssetType::Template, name, Villager(model).Template(name));
    PutClips(world, bundle, {{1, Stand}, {2, Greet}}, {Villager(model)});
  }
  constexpr Color kMounts[] = {kWood, kWhite, kOrange};
  for (int model = 1; model <= kNumVehicleModels; ++model) {
    // Colours take turns, so models 1 and 4 are both brown. All mounts have the same build, hence
    // the same clips under different names.
    const Creature mount = {Make(Beast{.coat = kMounts[(model - 1) % 3],
                                       .belly = kPaper,
                                       .height = 1,
                                       .length = 1.9f,
                                       .tail = 0.8f,
                                       .mane = kInk}),
                            false};
    const std::string name = Format("b_{0:D3}", model);
    // Template and clips go into separate bundles: for model 1 the template is in b01 and its
    // clips in beast@b_001.
    world.Put(Format("b{0:D2}", model), AssetType::Template, name, mount.figure.Template(name));
    PutClips(world, Format("beast@b_{0:D3}", model), {{1, Stand}, {2, Walk}}, mount);
  }
}
