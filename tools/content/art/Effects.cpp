/*
 * Makes the templates for light effects, bullets and things lying on the ground, and the outline
 * material. An effect's number leads to an Effect, a plain set of settings, either from a table or
 * worked out from its digits; EffectNode then turns the settings into a node with particles and
 * glowing pieces. Party effects and bullets are built on top of EffectNode. MakeEffects goes
 * through the catalogues and stores everything under bundle and asset names.
 */
#include <cmath>

#include "client/VHDefine/VHAssetID/VHBulletID.h"
#include "engine/base/Format.h"
#include "tools/content/Catalogs.h"
#include "tools/content/Lands.h"
#include "tools/content/art/Art.h"
#include "tools/content/art/Drawing.h"
#include "tools/content/art/Model.h"
#include "tools/content/art/Palette.h"

using namespace palette;
using engine::AssetType;
using engine::Color;
using engine::Format;
using engine::Shape;
using engine::Value;

namespace {

// Lights that fly up, and perhaps a ring of lights around them.
struct Effect {
  Color color;
  bool loops = false;
  // What a table row leaves out keeps these values, so changing one here changes many effects at
  // once.
  float duration = 0.4f, per_second = 60, lifetime = 0.5f, speed = 2, rise = 1, size = 0.25f;
  // The radius; zero means no ring, and then ring_height has no effect either, as the lights start
  // at the origin.
  float ring = 0, ring_height = 0.1f;
  bool upright = false;  // the ring
  bool blade = false;    // lights stand along it
};

// By number; the first range that holds it counts.
constexpr struct {
  // Both ends belong to the range.
  int first, last;
  Effect effect;
} kEffects[] = {
    {100, 100, {.color = kGold, .loops = true, .per_second = 10, .lifetime = 1, .ring = 5}},
    {200, 200, {.color = kBlue, .loops = true, .per_second = 4, .speed = 0.2f, .ring = 0.9f}},
    {201, 201, {.color = kRed, .loops = true, .per_second = 4, .speed = 0.2f, .ring = 0.9f}},
    {300, 300, {.color = kGold}},
    {301, 301, {.color = kOrange, .per_second = 140, .speed = 3.5f, .size = 0.35f}},
    {302, 303, {.color = kStone, .speed = 3, .rise = -1}},
    {304, 304, {.color = kSky, .speed = 3}},
    {310, 310, {.color = kGold, .duration = 1.5f, .lifetime = 1, .rise = 3, .ring = 1}},
    {311, 312, {.color = kSky, .duration = 1.2f, .lifetime = 1, .rise = 3, .ring = 0.9f}},
    {313,
     317,
     {.color = kGold,
      .loops = true,
      .per_second = 8,
      .lifetime = 1.2f,
      .speed = 0.4f,
      .ring = 0.8f,
      .ring_height = 2.3f}},
    {400, 401, {.color = kWhite, .loops = true, .per_second = 14, .speed = 0.5f, .rise = 0.3f}},
    {500,
     500,
     {.color = kOrange,
      .duration = 0.6f,
      .per_second = 160,
      .lifetime = 0.9f,
      .speed = 6,
      .size = 0.7f}},
    {1502, 1502, {.color = kGreen, .loops = true, .per_second = 8, .lifetime = 1, .speed = 0.2f}},
    {1503, 1503, {.color = kBlue, .loops = true, .per_second = 10, .lifetime = 1, .speed = 0.2f}},
    {1504, 1504, {.color = kViolet, .loops = true, .per_second = 14, .lifetime = 1, .speed = 0.3f}},
    {2011, 2011, {.color = kViolet, .loops = true, .per_second = 12, .lifetime = 1, .rise = -0.4f}},
    {3000, 3000, {.color = kGold, .duration = 1, .lifetime = 1, .rise = 3, .ring = 1.4f}},
    {1001001,
     1001001,
     {.color = kGreen, .loops = true, .per_second = 5, .speed = 0.2f, .ring = 0.5f}},
    {1067001,
     1067001,
     {.color = kSky,
      .loops = true,
      .per_second = 18,
      .lifetime = 1.4f,
      .speed = 0.8f,
      .ring = 1.6f,
      .ring_height = 1.7f,
      .upright = true}},
    {1067002,
     1067002,
     {.color = kViolet,
      .loops = true,
      .per_second = 18,
      .lifetime = 1.4f,
      .speed = 0.8f,
      .ring = 1.6f,
      .ring_height = 1.7f,
      .upright = true}},
};

// Numbers outside the table still get an effect, worked out from the number itself. It must not be
// negative, as remainders of it serve as indices.
Effect EffectOf(int id) {
  for (const auto& [first, last, effect] : kEffects)
    if (id >= first && id <= last) return effect;
  constexpr Color kHues[] = {kSky, kGreen, kGold, kOrange, kRose, kViolet};
  constexpr Color kGears[] = {kWhite, kGreen, kBlue, kViolet, kGold};
  const Color hue = kHues[id % std::size(kHues)];
  // The last digit sets colour and density, the tens decide about the blade. 523 is blue, with 4 +
  // 4 * 3 = 16 lights per second, and 52 % 3 = 1 gives it a blade; 517 is green, with 32 per
  // second, and 51 % 3 = 0 gives it none.
  if (id < 700)  // the glow of gear that was improved, the more the brighter
    return {.color = kGears[(id + 4) % 5],
            .loops = true,
            .per_second = 4 + 4 * static_cast<float>(id % 10),
            .speed = 0.3f,
            .rise = 0.4f,
            .size = 0.14f,
            .blade = id / 10 % 3 != 0};  // of nine weapons, each third makes music
  // Larger numbers, such as 700 and up, all get the same quiet ring and differ only in hue, which
  // repeats every six numbers.
  return {
      .color = hue, .loops = true, .per_second = 12, .lifetime = 1, .speed = 0.6f, .ring = 0.7f};
}

// Takes its own copy of the effect, as the colour is darkened before use. The node lists its name
// first and its children second, and Bullet depends on that order.
Value EffectNode(const std::string& name, Effect effect) {
  // Full brightness becomes 0.65, while an opaque colour stays opaque. The particles and the
  // glowing pieces below both use the darkened colour.
  effect.color = Mix(effect.color, {0, 0, 0, 1}, 0.35f);  // light adds up to white
  Value::List children = {
      Value::Members{{"name", "Lights"},
                     {"at", engine::Vec3{0, effect.ring > 0 ? effect.ring_height : 0, 0}},
                     {"ParticleEffect", Value::Members{{"color", effect.color},
                                                       {"duration", effect.duration},
                                                       {"loop", effect.loops},
                                                       {"per_second", effect.per_second},
                                                       {"lifetime", effect.lifetime},
                                                       {"speed", effect.speed},
                                                       {"rise", effect.rise},
                                                       {"size", effect.size}}}}};
  constexpr int kLights = 14;
  // The condition on the ring stands in the loop, so an effect without one adds no pieces.
  for (int i = 0; effect.ring > 0 && i < kLights; ++i) {
    const float angle = 2 * engine::kPi * static_cast<float>(i) / kLights,
                x = std::cos(angle) * effect.ring, z = std::sin(angle) * effect.ring;
    // For an upright ring the second coordinate goes into the height instead of the depth. A
    // radius of 1.6 around a height of 1.7 spans from 0.1 to 3.3, just above the ground.
    const engine::Vec3 at = effect.upright ? engine::Vec3{x, effect.ring_height + z, 0}
                                           : engine::Vec3{x, effect.ring_height, z};
    children.push_back(PieceNode({Shape::Glow, effect.color, at, engine::Vec3{1, 1, 1} * 0.4f}));
  }
  // Four lights at heights of 0.15, 0.33, 0.51 and 0.69, one above the other along the blade.
  for (int i = 0; effect.blade && i < 4; ++i) {
    children.push_back(PieceNode({Shape::Glow,
                                  effect.color,
                                  {0, 0.15f + 0.18f * static_cast<float>(i), 0},
                                  engine::Vec3{1, 1, 1} * 0.3f}));
  }
  Value::Members node = {{"name", name}, {"children", children}};
  // Both flags follow the same setting, so an effect that loops also plays on awake, and one that
  // doesn't loop has both switched off.
  AddRules(node, "VHParticleEffect", {{"PlayOnAwake", effect.loops}, {"IsLoop", effect.loops}});
  return node;
}

// One light in the middle and one for each of the four others.
Value PartyEffect(const std::string& name, int id) {
  // The id counts from 1, as zero would give an index of -1. Six colours take turns, so ids 1 and
  // 7 are both gold.
  constexpr Color kArrays[] = {kGold, kRed, kBlue, kOrange, kSky, kTeal};
  Value::List places;
  // The first place is the middle one, with a ring twice as wide as the others. All five bear the
  // same name, so only their order tells them apart.
  for (int i = 0; i < 5; ++i) {
    places.push_back(EffectNode("Place", {.color = kArrays[(id - 1) % 6],
                                          .duration = 3,
                                          .per_second = 20,
                                          .lifetime = 1,
                                          .speed = 0.5f,
                                          .rise = 2,
                                          .ring = i == 0 ? 1.6f : 0.8f}));
  }
  Value::Members node = {
      {"name", name},
      {"children", Value::List{Value::Members{{"name", "ChildFx"}, {"children", places}}}}};
  // The node gets this component with no settings of its own.
  AddRules(node, "VHPartySkillEffect", {});
  return node;
}

Value Bullet(const std::string& name, int number) {
  constexpr Color kHues[] = {kOrange, kSky, kGreen, kViolet, kGold, kRose};
  Value node = EffectNode(name, {.color = kHues[number % std::size(kHues)],
                                 .loops = true,
                                 .per_second = 30,
                                 .lifetime = 0.3f,
                                 .speed = 0.4f,
                                 .rise = 0,
                                 .size = 0.3f});
  // Works on copies: the node is taken apart, its children are extended and then put back in
  // second place, where EffectNode lists them.
  Value::Members members = node.AsMembers();
  Value::List children = members[1].second.AsList();
  children.push_back(
      PieceNode({Shape::Glow, kHues[number % std::size(kHues)], {}, {0.7f, 0.7f, 0.7f}}));
  children.push_back(PieceNode({Shape::Sphere, kWhite, {}, {0.16f, 0.16f, 0.3f}}));
  members[1].second = children;
  return members;
}

// The pieces of a thing, laid out around the origin with the ground at 0. The helpers take colours
// and measures, so that similar kinds share one shape.
std::vector<Piece> DropItem(int kind) {
  const auto coins = [](int count, Color color) {
    std::vector<Piece> pile;
    for (int i = 0; i < count; ++i) {
      const auto n = static_cast<float>(i);
      pile.push_back({Shape::Cylinder,
                      color,
                      {0.14f * std::cos(n * 2), 0.03f + 0.03f * n, 0.14f * std::sin(n * 2)},
                      {0.24f, 0.04f, 0.24f}});
    }
    return pile;
  };
  const auto box = [](Color color, Color band) {
    return std::vector<Piece>{{Shape::Box, color, {0, 0.15f, 0}, {0.46f, 0.3f, 0.34f}},
                              {Shape::Box, band, {0, 0.16f, 0}, {0.1f, 0.32f, 0.36f}}};
  };
  const auto bundle = [](Color color) {
    return std::vector<Piece>{{Shape::Sphere, color, {0, 0.12f, 0}, {0.44f, 0.26f, 0.36f}},
                              {Shape::Box, kGold, {0, 0.13f, 0}, {0.06f, 0.28f, 0.38f}}};
  };
  // Guard and grip are placed in proportion to the length. At 0.9 the blade runs from -0.27 to
  // 0.63, with the guard right behind it at -0.288.
  const auto blade = [](Color color, float length) {
    return std::vector<Piece>{
        {Shape::Box, color, {0, 0.06f, length * 0.2f}, {0.09f, 0.04f, length}, {0, 0, 12}},
        {Shape::Box, kGold, {0, 0.06f, -length * 0.32f}, {0.24f, 0.06f, 0.05f}},
        {Shape::Capsule, kWood, {0, 0.06f, -length * 0.42f}, {0.06f, 0.26f, 0.06f}, {90, 0, 0}}};
  };
  const auto lute = [](Color color) {
    return std::vector<Piece>{{Shape::Sphere, color, {0, 0.08f, -0.2f}, {0.4f, 0.16f, 0.5f}},
                              {Shape::Box, kWood, {0, 0.1f, 0.25f}, {0.07f, 0.06f, 0.6f}}};
  };
  const auto egg = [](Color color) {
    return std::vector<Piece>{{Shape::Sphere, color, {0, 0.2f, 0}, {0.32f, 0.42f, 0.32f}}};
  };
  switch (kind) {
    case 1:
      return coins(3, kSteel);
    case 2:
      return coins(7, kSteel);
    case 3:
      return coins(11, kGold);
    case 4:
      return {{Shape::Sphere, kRed, {0, 0.14f, 0}, {0.28f, 0.28f, 0.28f}},
              {Shape::Cylinder, kSky, {0, 0.3f, 0}, {0.1f, 0.14f, 0.1f}},
              {Shape::Cylinder, kWood, {0, 0.39f, 0}, {0.12f, 0.05f, 0.12f}}};
    case 5:
      return {{Shape::Sphere, kTeal, {0, 0.12f, 0}, {0.26f, 0.24f, 0.26f}}};
    case 6:
      return {{Shape::Cylinder, kInk, {0, 0.1f, 0}, {0.2f, 0.2f, 0.2f}},
              {Shape::Sphere, kGold, {0, 0.22f, 0}, {0.14f, 0.14f, 0.14f}}};
    case 8:
      return box(kBlue, kGold);
    case 9:
      return {{Shape::Box, kRed, {0, 0.05f, 0}, {0.34f, 0.08f, 0.44f}},
              {Shape::Box, kPaper, {0.01f, 0.05f, 0}, {0.33f, 0.05f, 0.42f}}};
    case 10:
      return {{Shape::Sphere, kTeal, {0, 0.08f, 0.1f}, {0.14f, 0.14f, 0.14f}},
              {Shape::Cylinder, kGold, {0, 0.03f, -0.06f}, {0.3f, 0.03f, 0.3f}}};
    case 11:
      return bundle(kRed);
    case 12:
      return bundle(kTeal);
    case 13:
      return bundle(kLeather);
    case 14:
      return {{Shape::Cylinder, kGold, {0, 0.1f, 0}, {0.2f, 0.05f, 0.2f}, {90, 0, 0}},
              {Shape::Sphere, kRed, {0, 0.22f, 0}, {0.09f, 0.09f, 0.09f}}};
    case 15:
      return bundle(kWood);
    case 16:
      return blade(kSteel, 0.9f);
    case 17:
      return blade(kIron, 0.8f);
    case 18:
      return lute(kLeather);
    case 19:
      return blade(kSteel, 1.2f);
    case 20:
      return blade(kWhite, 0.7f);
    case 21:
      return lute(kTeal);
    case 22:
      return blade(kIron, 1.1f);
    case 23:
      return {{Shape::Cylinder, kWood, {0, 0.05f, 0}, {0.05f, 1.6f, 0.05f}, {90, 0, 0}},
              {Shape::Cone, kSteel, {0, 0.05f, 0.9f}, {0.12f, 0.26f, 0.12f}, {90, 0, 0}}};
    case 24:
      return lute(kViolet);
    case 25:
      return egg(kWhite);
    case 26:
      return egg(kRose);
    case 27:
      return egg(kGold);
    case 28:
      return box(kLeaf, kRed);
    // Kind 7 and numbers above 28 get a plain wooden box.
    default:
      return box(kWood, kGold);
  }
}

// In the hand these things are smaller; on the ground one has to find them.
std::vector<Piece> Enlarged(std::vector<Piece> pieces) {
  constexpr float kFactor = 1.6f;
  for (Piece& piece : pieces) {
    // Places grow along with the sizes, or the pieces would run into each other. As the ground is
    // at 0, it stays there.
    piece.at = piece.at * kFactor;
    piece.size = piece.size * kFactor;
  }
  return pieces;
}

}  // namespace

void MakeEffects(World& world) {
  for (const VH_EFFECT_DATA& row : EffectRows()) {
    // Party effects are told by the size of their number, and the last two digits are the id from
    // which PartyEffect takes the colour.
    const bool is_party = row.mEffectID > 10000000;
    world.Put(row.mBundleName, AssetType::Template, row.mAssetName,
              is_party ? PartyEffect(row.mAssetName, row.mEffectID % 100)
                       : EffectNode(row.mAssetName, EffectOf(row.mEffectID)));
  }
  for (const int model : MonsterModels()) {
    // The numbers under which PutClips in Creatures.cpp stores a monster's attack and its death.
    // The effect goes into the same bundle as those clips, so model 7 has e007005 and e007007
    // there.
    for (const int motion : {5, 7}) {
      const std::string name = Format("e{0:D3}{1:D3}", model, motion);
      const Effect effect =
          motion == 5
              ? Effect{.color = kGold}
              : Effect{
                    .color = kStone, .duration = 0.8f, .lifetime = 1, .rise = 0.5f, .size = 0.5f};
      world.Put(Format("monster@m_{0:D3}", model), AssetType::Template, name,
                EffectNode(name, effect));
    }
  }

  // Stores a bullet under the same name that its node bears.
  const auto bullet = [&](const std::string& bundle, const std::string& name, int number) {
    world.Put(bundle, AssetType::Template, name, Bullet(name, number));
  };
  bullet("bullet", "default", 0);
  // Here the number stands in the name and also picks the hue, so numbers six apart look alike.
  for (const int number : VHBulletID::MONSTER_BULLET_LIST)
    bullet("bullet", Format("m{0:D3}001", number), number);
  for (int tribe = 1; tribe <= 3; ++tribe) {
    for (const int number : VHBulletID::PC_BULLET_LIST) {
      bullet(Format("character@c_{0:D3}_001_effect", tribe), Format("C{0:D3}{1:D3}", tribe, number),
             number + tribe);
    }
  }
  // A plain grey ball without lights or rules, so it goes through ModelTemplate rather than
  // Bullet.
  const std::string stone = "m_115_005_01_fx";
  world.Put("monster@m_115", AssetType::Template, stone,
            ModelTemplate(stone, {{Shape::Sphere, kStone, {}, {0.7f, 0.7f, 0.7f}}}));

  // Kinds count from 1, as in DropItem. A kind added to the count without a case there still gets
  // a template, with the default box.
  for (int kind = 1; kind <= kNumDropItems; ++kind) {
    world.Put("drop_item", AssetType::Template, DropItemName(kind),
              ModelTemplate(DropItemName(kind), Enlarged(DropItem(kind))));
  }
  world.Put("material", AssetType::Material, "outline",
            Value::Members{{"kind", "outline"}, {"color", kRed}});
}
