/*
 * Makes a flag for each of the three tribes and puts it into the world. MakeShopFlags goes through
 * the tribes, takes the bundle's name from the model number, stores a rising and a sinking clip
 * from RaiseClip and the mesh from FlagMesh, and then a template that refers to them by path. The
 * names given to Put and the paths in the template must therefore change together.
 */
#include "engine/base/Format.h"
#include "tools/content/Lands.h"
#include "tools/content/art/Art.h"
#include "tools/content/art/Model.h"
#include "tools/content/art/Palette.h"
#include "tools/content/art/Sculpt.h"
#include "tools/content/art/Shapes.h"

using engine::AssetType;
using engine::Shape;
using engine::Value;

// Stands behind a shopkeeper's head, in the colour of the tribe, with a coin on it.
static Value FlagMesh(int tribe) {
  // Tribes count from 1 but the colours from 0, so a tribe of 0 would read before the table.
  const engine::Color cloth = palette::kTribes[tribe - 1];
  Sculpt s;
  s.Post(palette::kWood, {0, 1.4f, -0.3f}, 0.05f, {0, 3.9f, -0.3f}, 0.04f, 5);
  s.Box(palette::kWood, {0, 3.75f, -0.3f}, {1.3f, 0.07f, 0.07f});
  s.Box(cloth, {0, 3.2f, -0.3f}, {1.15f, 1, 0.05f});
  s.Box(palette::kWhite, {0, 2.66f, -0.3f}, {1.15f, 0.12f, 0.06f});
  // Two discs, 0.04 before and behind the cloth's middle at z -0.3, each with eight corners an
  // eighth of a turn apart.
  for (const float side : {-0.04f, 0.04f}) {
    std::vector<engine::Vec3> coin;
    for (int i = 0; i < 8; ++i) {
      const float angle = 0.785f * static_cast<float>(i);
      coin.push_back({0.32f * std::cos(angle), 3.25f + 0.32f * std::sin(angle), -0.3f + side});
    }
    s.Face(coin, {palette::kGold}, {0, 3.25f, -0.3f});
  }
  return s.Mesh();
}

static Value RaiseClip(bool up) {
  const auto key = [](double time, double x, double y) { return Value::List{time, x, y, x}; };
  // At 0.35 the rising flag is only 0.4 wide but already 1.1 high, then it settles at 1. The
  // sinking one ends at the 0.05 from which the rising one starts, so either can follow the other
  // without a jump.
  const Value::List scales =
      up ? Value::List{key(0, 0.05, 0.05), key(0.35, 0.4, 1.1), key(0.6, 1, 1)}
         : Value::List{key(0, 1, 1), key(0.25, 0.4, 1), key(0.5, 0.05, 0.05)};
  // The length must equal the time of the last key, and the track bears the name of the child that
  // it scales.
  return Value::Members{{"length", up ? 0.6 : 0.5},
                        {"wrap", "once"},
                        {"tracks", Value::Members{{"Flag", Value::Members{{"scales", scales}}}}}};
}

void MakeShopFlags(World& world) {
  for (int tribe = 1; tribe <= 3; ++tribe) {
    const int model = kFirstShopFlag + tribe - 1;
    const std::string bundle = engine::Format("npc@n_{0:D3}", model),
                      name = engine::Format("n_{0:D3}_000_object", model);
    Value::List clips;
    for (const bool up : {true, false}) {
      const std::string clip = up ? "a_001" : "a_007";
      world.Put(bundle, AssetType::Clip, clip, RaiseClip(up));
      clips.push_back(Value::Members{{"clip", bundle + "/clip/" + clip}});
    }
    world.Put(bundle, AssetType::Mesh, "flag", FlagMesh(tribe));
    const Value cloth =
        Value::Members{{"name", "Flag"},
                       {"Renderer", Value::Members{{"shape", static_cast<int>(Shape::Mesh)},
                                                   {"mesh", bundle + "/mesh/flag"}}}};
    Value::Members flag = {
        {"name", name},
        {"children", Value::List{Value::Members{{"name", "_Anim"},
                                                {"ClipPlayer", Value::Members{{"clips", clips}}},
                                                {"children", Value::List{cloth}}}}}};
    AddRules(flag, "VHPrivateShopFlagObj", {});
    world.Put(bundle, AssetType::Template, name, flag);
  }
}
