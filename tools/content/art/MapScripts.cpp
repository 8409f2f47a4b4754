/*
 * Builds the moving parts of a scene: doors with their clips, rings of light at the goals, a
 * barrier with fog, and the signs over portals. AddMapScript hangs the nodes into the scene and
 * collects fields that name them by path, then adds the land's script with those fields. The nodes
 * refer to meshes and clips only by name, and the mesh and clip functions further down make what
 * they refer to. So names of nodes, fields, tracks and meshes have to agree across these
 * functions.
 */
#include "tools/content/art/MapScripts.h"

#include <algorithm>
#include <cmath>

#include "client/VHApp/VHLayer.h"
#include "engine/base/Format.h"
#include "engine/world/Draw.h"
#include "tools/content/Lands.h"
#include "tools/content/art/Model.h"
#include "tools/content/art/Palette.h"
#include "tools/content/art/Shapes.h"

using engine::Format;
using engine::Shape;
using engine::Value;
using engine::Vec3;

namespace {

constexpr char kFloors[] = "VHMapZone94Type";  // opens each leaf of a door by itself
constexpr char kRoom[] = "VHMapZone451Type";

Value Leaf(const Door& door, float side, const std::string& bundle) {
  // The leaf's node sits at the outer edge of the door and its panel half a leaf inward, so that
  // turning the node swings the panel like a hinge. For a door 6 wide, LeafL is at -3 and its
  // panel's middle at -3 + 1.5 = -1.5, covering -3 to 0. DoorClip finds the leaves by these names.
  const float half = door.width / 2;
  return Value::Members{
      {"name", side < 0 ? "LeafL" : "LeafR"},
      {"at", Short({side * half, 0, 0})},
      {"children", Value::List{Value::Members{
                       {"name", "Panel"},
                       {"layer", VHLayer::FBX},
                       {"at", Short({-side * half / 2, door.height / 2, 0})},
                       {"scale", Short({half, door.height, 0.5f})},
                       {"Renderer", Value::Members{{"shape", static_cast<int>(Shape::Mesh)},
                                                   {"mesh", bundle + "/mesh/door_leaf"}}},
                       {"BoxCollider", Value::Members{}}}}}};
}

Value::List Doors(const Land& land, const std::string& bundle) {
  const Value clips = Value::List{Value::Members{{"clip", bundle + "/clip/open"}},
                                  Value::Members{{"clip", bundle + "/clip/close"}}};
  Value::List doors;
  // Each node has a player of its own, so it can move without the others.
  const auto add = [&](const Door& door, Value::List leaves) {
    doors.push_back(Value::Members{{"name", "Door"},
                                   {"at", Short({door.at.x, 0, door.at.y})},
                                   {"turn", Short({0, door.turn, 0})},
                                   {"ClipPlayer", Value::Members{{"clips", clips}}},
                                   {"children", std::move(leaves)}});
  };
  for (const Door& door : land.doors) {
    const Value left = Leaf(door, -1, bundle), right = Leaf(door, 1, bundle);
    // One door becomes two nodes at the same place here, left before right. The clip has a track
    // for both leaves, and each node holds just one of them.
    if (land.script == kFloors) {
      add(door, {left});
      add(door, {right});
    } else {
      add(door, {left, right});
    }
  }
  return doors;
}

// Rings of light that grow, one picture after the other.
Value Rings(const char* name, engine::Vec2 at, engine::Color color, bool loops) {
  // Each frame is a node of its own, wider than the one before: 8 / 24 across at first and 8 at
  // last. The colour goes from nearly white to the full one. Rings that don't loop also rise, from
  // about 0.5 to 5.3. The same count goes into TotNumFrames, so that it matches the children.
  constexpr int kFrames = 24;
  Value::List frames;
  for (int frame = 0; frame < kFrames; ++frame) {
    const float part = static_cast<float>(frame + 1) / kFrames;
    frames.push_back(Value::Members{
        {"name", "Frame"},
        {"at", Short({0, loops ? 0.3f : 0.3f + 5 * part, 0})},
        {"scale", Short({8 * part, 0.5f, 8 * part})},
        {"Renderer", Value::Members{{"shape", static_cast<int>(Shape::Mesh)},
                                    {"mesh", "material/mesh/ring"},
                                    {"color", Mix(color, palette::kWhite, 0.6f * (1 - part))},
                                    {"casts_shadow", false}}}});
  }
  Value::Members child = {
      {"name", "Rings"},
      {"children", Value::List{Value::Members{{"name", "Renderers"}, {"children", frames}}}}};
  AddRules(child, "VHMeshEffectChild", {{"IsLoop", loops}});
  Value::Members effect = {
      {"name", name},
      {"active", false},
      {"at", Short({at.x, 0, at.y})},
      {"children",
       Value::List{Value::Members{{"name", "ChildFx"}, {"children", Value::List{child}}}}}};
  AddRules(effect, "VHMeshEffect",
           {{"TotNumFrames", kFrames}, {"IsLoop", loops}, {"PlayOnAwake", loops}});
  return effect;
}

}  // namespace

// A land without a script gets nothing. The script's component is added at the very end, when the
// fields are complete.
void AddMapScript(const Land& land, const std::string& bundle, Value::Members& scene,
                  Value::List& children) {
  if (land.script.empty()) return;
  Value::Members fields;
  const auto group = [&](const char* name, const char* field, Value::List list) {
    if (list.empty()) return;
    children.push_back(Value::Members{{"name", name}, {"children", std::move(list)}});
    fields.emplace_back(field, std::string(name) + "/*");
  };
  group("Doors", land.script == kRoom ? "_DoorAnimaton" : "_DoorAnimators", Doors(land, bundle));
  Value::List taken, won;
  for (std::size_t i = 0; i < land.goals.size(); ++i) {
    // A single goal is gold; several take the tribes' colours in the order of land.goals, starting
    // over after the third.
    const engine::Color color = land.goals.size() == 1 ? palette::kGold : palette::kTribes[i % 3];
    taken.push_back(Rings("Taken", land.goals[i], color, true));
    won.push_back(Rings("Won", land.goals[i], color, false));
  }
  if (land.script == "VHMapZon38Type") {
    children.push_back(taken[0]);
    children.push_back(won[0]);
    fields.emplace_back("_Zone38_OccupayEffect", "Taken");
    fields.emplace_back("_Zone38_OccupaySucessEffect", "Won");
  } else if (land.script == kFloors) {
    // Only the looping rings are used for this script.
    group("Points", "_8FloorPointObj", taken);
  } else {
    group("Taken", "_Zone49_Type_OccupayEffect", taken);
    group("Won", "_Zone49_Type_WinEfect", won);
  }
  if (land.script == kRoom) {
    // at() throws if a land with this script was planned without a door.
    const Door& door = land.doors.at(0);
    // Half the door's height, because the barrier's box is centred on its place and so fills the
    // opening from the ground up.
    const Vec3 at = {door.at.x, door.height / 2, door.at.y};
    children.push_back(Value::Members{
        {"name", "Barrier"},
        {"layer", VHLayer::BULLET_ONLY},
        {"at", Short(at)},
        {"BoxCollider", Value::Members{{"size", Short({door.width, door.height, 1})}}}});
    Value::List clouds;
    for (int i = 0; i < 9; ++i)
      clouds.push_back(Value::Members{
          {"name", "Cloud"},
          {"at", Short(Vec3{-4 + static_cast<float>(i), -1.5f + static_cast<float>(i % 3), 0.5f})},
          {"scale", Short({5, 5, 5})},
          {"Renderer", Value::Members{{"shape", static_cast<int>(Shape::Glow)},
                                      {"color", engine::Color{0.3f, 0.32f, 0.36f}},
                                      {"casts_shadow", false}}}});
    children.push_back(Value::Members{{"name", "Fog"}, {"at", Short(at)}, {"children", clouds}});
    // These must stay the names of the two nodes added above.
    fields.emplace_back("_DoorCollider", "Barrier");
    fields.emplace_back("_Fog", "Fog");
  }
  AddRules(scene, land.script, std::move(fields));
}

// A sign in the colour of the land that a portal leads to, with a roof for towns, a tree for fields
// and a peak for all that lies below ground.
Value BoardMesh(int zone) {
  // The zone must be one of Zones(), since what is found is used straight away. A tribe of 0 means
  // none and gives gold.
  const auto found = std::ranges::find(Zones(), zone, &Zone::number);
  const engine::Color land = found->tribe ? palette::kTribes[found->tribe - 1] : palette::kGold;
  Sculpt s;  // both sides are alike, however it turns
  s.Box(palette::kWood, {0, 1.2f, 0}, {2.3f, 2.2f, 0.1f});
  s.Box(palette::kPaper, {0, 1.2f, 0}, {2, 1.9f, 0.16f});
  s.Box(land, {0, 0.45f, 0}, {2, 0.4f, 0.2f});
  // Callers give only x and y. The picture is put on both sides at 0.1 from the middle, just in
  // front of the paper, which ends at 0.08. The point behind each face lies inside the board, so
  // both look outward.
  const auto part = [&](engine::Color color, std::vector<Vec3> corners) {
    for (const float side : {-0.1f, 0.1f}) {
      for (Vec3& corner : corners) corner.z = side;
      s.Face(corners, {color}, corners[0] - Vec3{0, 0, side});
    }
  };
  // Asked first, so a dungeon gets the peak whatever its tribe.
  if (found->type == VHEnum::E_ZONE_TYPE::DUNGEON) {
    part(palette::kInk, {{-0.8f, 0.75f}, {0.1f, 1.95f}, {0.8f, 0.75f}});
  } else if (zone == kMarket || (found->tribe && zone == TownOf(found->tribe))) {
    part(palette::kRed, {{-0.85f, 1.35f}, {-0.4f, 1.85f}, {0.4f, 1.85f}, {0.85f, 1.35f}});
    part(palette::kInk, {{-0.5f, 0.75f}, {-0.5f, 1.35f}, {0.5f, 1.35f}, {0.5f, 0.75f}});
  } else {
    part(palette::kWood, {{-0.1f, 0.75f}, {-0.1f, 1.3f}, {0.1f, 1.3f}, {0.1f, 0.75f}});
    part(palette::kLeaf, {{-0.6f, 1.15f}, {0, 2}, {0.6f, 1.15f}});
  }
  return s.Mesh();
}

// One sign for each way, high above its portal. Its mesh is named after the zone it leads to, so
// the bundle needs a BoardMesh under that name for each zone in land.ways.
Value::List NameBoards(const Land& land, const std::string& bundle) {
  Value::List boards;
  for (const auto& [at, zone] : land.ways) {
    Value::Members board = {
        {"name", "MapName"},
        {"at", Short({at.x, 6.2f, at.y})},
        {"turn", Short({0, std::atan2(at.x, at.y) / engine::kDegToRad, 0})},
        {"children",
         Value::List{Value::Members{
             {"name", "_NameObject"},
             {"Renderer", Value::Members{{"shape", static_cast<int>(Shape::Mesh)},
                                         {"mesh", Format("{0}/mesh/to{1}", bundle, zone)}}}}}}};
    AddRules(board, "VHMapNameObj", {});
    boards.push_back(std::move(board));
  }
  return boards;
}

Value RingMesh() {
  // An open band without top or bottom, 1 in radius at the foot and 0.9 at a height of 1. Rings()
  // scales it, so its size there is the radius of the ring.
  Sculpt ring;
  constexpr int kSides = 24;
  for (int side = 0; side < kSides; ++side) {
    const auto point = [&](int i, float out, float up) {
      const float angle = static_cast<float>(i) * 2 * engine::kPi / kSides;
      return Vec3{std::cos(angle) * out, up, std::sin(angle) * out};
    };
    ring.Sheet(Shining(palette::kWhite), {point(side, 1, 0), point(side + 1, 1, 0),
                                          point(side + 1, 0.9f, 1), point(side, 0.9f, 1)});
  }
  return ring.Mesh();
}

// The pattern is the same to the left and right, so that both leaves of a door can share this
// mesh.
Value DoorLeaf(const Region& r) {
  Sculpt leaf;
  leaf.Box(r.trim, {}, {1, 1, 0.5f});
  for (const float y : {-0.38f, 0.f, 0.38f}) {
    leaf.Box(r.wood, {0, y, 0}, {1, 0.08f, 0.9f});
    for (const float x : {-0.3f, 0.f, 0.3f})
      leaf.Box(palette::kGold, {x, y + 0.19f, 0}, {0.07f, 0.05f, 0.8f});
  }
  return leaf.Mesh();
}

Value DoorClip(bool opens) {
  constexpr float kSeconds = 1.6f, kWide = 100;  // degrees
  // A key is the time and then the turns about x, y and z. After 70% of the time 5/6 of the way is
  // done, so the leaf slows down at the end. Opening, the right leaf goes from 0 to 83.3 at 1.12
  // seconds and to 100 at 1.6; closing, it has 16.7 left by then. The other leaf takes the
  // opposite sign, so that both swing to the same side.
  const auto turns = [&](float side) {
    const float from = opens ? 0 : side * kWide, to = opens ? side * kWide : 0;
    return Value::Members{
        {"turns", Value::List{Value::List{0, 0, from, 0},
                              Value::List{kSeconds * 0.7f, 0, (from + 5 * to) / 6, 0},
                              Value::List{kSeconds, 0, to, 0}}}};
  };
  return Value::Members{{"length", kSeconds},
                        {"wrap", "once"},
                        {"tracks", Value::Members{{"LeafL", turns(-1)}, {"LeafR", turns(1)}}}};
}
