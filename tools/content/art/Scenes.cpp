/*
 * Turns each planned Land into the assets of its scene: ground tiles, pictures, the mesh to walk
 * on, props and the tree of nodes. MakeScenes splits this into four parts for each land and runs
 * them in parallel; a part only reads its land and returns Files, which are put into the World
 * afterwards. The parts never see each other's results and are tied by names alone: a mesh or
 * material that SceneOf refers to must be made under the very same name in MakeGround or
 * MakeThings.
 */
#include <algorithm>
#include <cmath>

#include "client/VHApp/VHLayer.h"
#include "engine/base/Format.h"
#include "engine/graphics/Png.h"
#include "engine/nav/BuildNavMesh.h"
#include "engine/world/Draw.h"
#include "tools/content/Lands.h"
#include "tools/content/art/Art.h"
#include "tools/content/art/Land.h"
#include "tools/content/art/MapScripts.h"
#include "tools/content/art/Palette.h"
#include "tools/content/art/Parallel.h"
#include "tools/content/art/Shapes.h"

using namespace palette;
using engine::AssetType;
using engine::Color;
using engine::Format;
using engine::Shape;
using engine::Value;
using engine::Vec2;
using engine::Vec3;

namespace {

// An asset on its way to the World. The jobs return these so that none of them has to touch the
// World itself.
struct File {
  std::string bundle;
  AssetType type;
  std::string name, bytes;
};
using Files = std::vector<File>;

// Map 7 becomes z007. Scene, walking mesh, mini map and loading picture all bear this name, and
// the bundle is built from it.
std::string NameOf(const Land& land) {
  return Format("z{0:D3}", land.map);
}

std::string Json(const Value& value) {
  return engine::WriteJson(value, false);
}

Value Group(const char* name, Value::List children) {
  return Value::Members{{"name", name}, {"children", std::move(children)}};
}

// ---- The ground, in tiles, so that those behind the camera aren't drawn

constexpr int kTiles = 4;  // along each side
// The number of cells must be a multiple of kTiles. With 130 cells a tile would get 32, and the
// last two rows and columns would be missing.
constexpr int kTileCells = Land::kCells / kTiles;

// Column and row run from 0 up to and including kCells, so the land is centred on the origin: for
// a size of 200 from -100 to 100. The y of a Vec2 is the z of the world.
Vec3 GroundCorner(const Land& land, int column, int row) {
  const float cell = land.size / Land::kCells;
  const Vec2 at = {static_cast<float>(column) * cell - land.size / 2,
                   static_cast<float>(row) * cell - land.size / 2};
  return {at.x, land.Height(at), at.y};
}

// Two triangles for each cell, as Land::Height has them.
std::vector<std::uint32_t> GroundIndices(std::uint32_t cells) {
  std::vector<std::uint32_t> indices;
  for (std::uint32_t row = 0; row < cells; ++row)
    for (std::uint32_t column = 0; column < cells; ++column) {
      // A row of cells has one corner more than it has cells. With 2 cells a side, the first cell
      // of row 1 has i = 3 and up = 6 and gives the triangles 3, 6, 7 and 3, 7, 4. The corners
      // must therefore be stored row by row. The diagonal has to stay the one Land::Height uses,
      // or things would float or sink.
      const std::uint32_t i = row * (cells + 1) + column, up = i + cells + 1;
      indices.insert(indices.end(), {i, up, up + 1, i, up + 1, i + 1});
    }
  return indices;
}

Value GroundTile(const Land& land, int tile) {
  // Tiles are counted along x first: of 4 by 4, tile 6 is column 2 in row 1.
  const int left = tile % kTiles * kTileCells, low = tile / kTiles * kTileCells;
  Value::List positions, normals, uvs;
  const auto add = [](Value::List& list, std::initializer_list<float> numbers) {
    for (const float n : numbers) list.emplace_back(std::round(static_cast<double>(n) * 1e3) / 1e3);
  };
  // Takes in the corners on both borders. Neighbours compute the same place and normal for a
  // shared corner, so no seam shows.
  for (int row = low; row <= low + kTileCells; ++row)
    for (int column = left; column <= left + kTileCells; ++column) {
      const Vec3 at = GroundCorner(land, column, row);
      const float step = land.size / Land::kCells;
      // The height one step before minus the height one step after. Over the distance of two steps
      // this gives the normal: where the ground climbs by 1 for each unit along x and the step is
      // 1, it is (-2, 2, 0), leaning back against the climb. At the rim, Height is asked for
      // places one step outside the land.
      const auto slope = [&](Vec2 way) {
        return land.Height(Vec2{at.x, at.z} - way) - land.Height(Vec2{at.x, at.z} + way);
      };
      const Vec3 normal = Vec3{slope({step, 0}), 2 * step, slope({0, step})}.Normalized();
      add(positions, {at.x, at.y, at.z});
      add(normals, {normal.x, normal.y, normal.z});
      // From 0 to 1 over the whole land and not over the tile, since all tiles share one picture
      // of the ground.
      add(uvs, {at.x / land.size + 0.5f, at.z / land.size + 0.5f});
    }
  // The numbers count from the tile's own first corner, so they are alike for all tiles.
  const auto indices = GroundIndices(kTileCells);
  return Value::Members{{"positions", positions},
                        {"normals", normals},
                        {"uvs", uvs},
                        {"indices", Value::List(indices.begin(), indices.end())}};
}

Files MakeGround(const Land& land, const std::string& bundle) {
  // The strokes lie in a bundle common to all lands, which MakeScenes fills at its end.
  Files files = {
      {bundle, AssetType::Texture, "ground", engine::PackPng(PaintGround(land, 768).Picture())},
      {bundle, AssetType::Material, "ground",
       Json(Value::Members{{"texture", "ground"}, {"strokes", "material/texture/strokes"}})},
      {bundle, AssetType::Mesh, "heaven", MeshBytes(HeavenOf(land))}};
  for (int tile = 0; tile < kTiles * kTiles; ++tile)
    files.push_back(
        {bundle, AssetType::Mesh, Format("ground{0}", tile), MeshBytes(GroundTile(land, tile))});
  return files;
}

// Leaves the scene's bundle unused, as the pictures go into two bundles of the interface. The
// parameter is there to fit the list of parts in MakeScenes.
Files MakePictures(const Land& land, const std::string&) {
  return {{"ui@texture@mini_map", AssetType::Texture, NameOf(land),
           engine::PackPng(PaintMiniMap(land).Picture())},
          {"ui@texture@loading", AssetType::Texture, NameOf(land),
           engine::PackPng(PaintView(land).Picture())}};
}

// ---- Where one can walk

constexpr Block kPerson = {{0, 0.75f, 0}, {1, 1.5f, 1}};

// Nobody walks in the water, out of the land or through what and who stands there.
Files MakeNavMesh(const Land& land, const std::string& bundle) {
  // All corners go in, in the order GroundIndices expects, even those that no triangle uses later.
  std::vector<Vec3> corners;
  for (int row = 0; row <= Land::kCells; ++row)
    for (int column = 0; column <= Land::kCells; ++column)
      corners.push_back(GroundCorner(land, column, row));
  std::vector<std::uint32_t> indices;
  const auto ground = GroundIndices(Land::kCells);
  for (std::size_t i = 0; i < ground.size(); i += 3) {
    // One wet or far corner is enough to drop a triangle. The land ends in a circle here: with a
    // size of 200, at 96 from the middle.
    const auto is_open = [&](std::uint32_t c) {
      const Vec3 at = corners[c];
      return at.y > Land::kWaterLevel && Vec2{at.x, at.z}.Length() < land.size * 0.48f;
    };
    if (std::all_of(&ground[i], &ground[i] + 3, is_open))
      indices.insert(indices.end(), &ground[i], &ground[i] + 3);
  }
  // Adds a box as solid geometry around which the walking mesh has to lead. It is scaled, turned
  // and then moved, as the scene does with the node of the thing; otherwise people would walk into
  // what they see.
  const auto add = [&](const Block& block, Vec2 place, float turn, float size) {
    Sculpt box;
    box.Box({}, block.middle, block.size);
    // Has to be taken before the corners are added, because the box counts its own from 0.
    const auto first = static_cast<std::uint32_t>(corners.size());
    const Vec3 at = {place.x, land.Height(place), place.y};
    for (const Vec3 corner : box.Corners())
      corners.push_back(at + engine::Quat::Euler({0, turn, 0}).Rotate(corner * size));
    for (const std::uint32_t index : box.Indices()) indices.push_back(first + index);
  };
  for (const Thing& thing : land.things)
    for (const Block& block : land.props.at(thing.prop).blocks)
      add(block, thing.at, thing.turn, thing.size);
  for (const Vec2 at : PeopleOn(land.map)) add(kPerson, at, 0, 1);
  // An empty result means that no ground is left to walk on. That ends in an exception instead of
  // a scene in which nobody can move.
  const auto bytes = engine::BuildNavMesh(corners, indices, {.cell = 0.5f});
  if (bytes.empty()) throw std::runtime_error(Format("nobody can walk in scene {0}", land.map));
  return {{bundle,
           AssetType::NavMesh,
           NameOf(land),
           {reinterpret_cast<const char*>(bytes.data()), bytes.size()}}};
}

// ---- What stands there

Value ThingNode(const Land& land, const Thing& thing, const std::string& bundle) {
  // All things of a kind share one mesh. Place, turn, size and tint belong to the single thing.
  const Prop& prop = land.props.at(thing.prop);
  Value::Members renderer = {{"shape", static_cast<int>(Shape::Mesh)},
                             {"mesh", bundle + "/mesh/" + thing.prop}};
  // Blades of grass would only leave dark spots.
  if (prop.blocks.empty() && prop.crown == 0) renderer.emplace_back("casts_shadow", false);
  // The default colour stands for no tint.
  if (thing.tint != Color()) renderer.emplace_back("color", thing.tint);
  const int layer = prop.is_tree ? VHLayer::TREE : VHLayer::FBX;
  // The camera passes through a trunk: it would end in the head of who stands beside it.
  const int solid = prop.is_tree ? VHLayer::BULLET_ONLY : VHLayer::FBX;
  Value::Members node = {{"name", thing.prop},
                         {"layer", layer},
                         {"at", Short({thing.at.x, land.Height(thing.at), thing.at.y})},
                         {"turn", Short({0, thing.turn, 0})},
                         {"scale", Short(Vec3{1, 1, 1} * thing.size)},
                         {"Renderer", renderer}};
  Value::List children;
  for (const Block& block : prop.blocks) {
    const Value collider =
        Value::Members{{"center", Short(block.middle)}, {"size", Short(block.size)}};
    // A node carries one collider, so the first block goes on the thing itself and the others on
    // children. A tree's trunk is a child too, since it needs another layer than the tree. The
    // addresses are compared, so the loop has to go by reference.
    if (&block == &prop.blocks[0] && !prop.is_tree)
      node.emplace_back("BoxCollider", collider);
    else
      children.push_back(
          Value::Members{{"name", "Block"}, {"layer", solid}, {"BoxCollider", collider}});
  }
  // The green of the haze tells day from dark: at night and in caves it lies below one half.
  const float shine = land.region.haze.g < 0.5f ? 0.5f : 0.2f;  // by day one hardly sees it
  for (const Gleam& gleam : prop.gleams)
    children.push_back(
        Value::Members{{"name", "Gleam"},
                       {"at", Short(gleam.at)},
                       {"scale", Short(Vec3{1, 1, 1} * gleam.size)},
                       {"Renderer", Value::Members{{"shape", static_cast<int>(Shape::Glow)},
                                                   {"color", Mix(kInk, land.region.light, shine)},
                                                   {"casts_shadow", false}}}});
  if (!children.empty()) node.emplace_back("children", children);
  return node;
}

// A sheet under all the land, which shows where the ground lies lower. Nobody gets through it.
Value WaterNode(const Land& land, const std::string& bundle) {
  Value::List boxes;
  const auto add = [&](Vec2 from, Vec2 to, float width) {
    // The box lies along its z axis, so the turn is measured from there: a way along x gives 90
    // degrees. Its length grows by the width, half at each end, which lets the boxes overlap at
    // the bends of a river. Set 0.05 below the water level and 0.1 high, it ends exactly at the
    // surface.
    const Vec2 middle = (from + to) * 0.5f, way = to - from;
    boxes.push_back(Value::Members{
        {"name", "Depth"},
        {"layer", VHLayer::WATER},
        {"at", Short({middle.x, Land::kWaterLevel - 0.05f, middle.y})},
        {"turn", Short({0, std::atan2(way.x, way.y) / engine::kDegToRad, 0})},
        {"BoxCollider", Value::Members{{"size", Short({width, 0.1f, way.Length() + width})}}}});
  };
  for (const Mark& mark : land.water) {
    // Reaches 2 beyond the mark on each side: a radius of 3 gives 10.
    const float width = mark.radius * 2 + 4;
    // A pond has a single point and becomes a square box. The loop below needs two points and
    // skips it.
    if (mark.points.size() == 1) add(mark.points[0], mark.points[0], width);
    for (std::size_t i = 1; i < mark.points.size(); ++i)
      add(mark.points[i - 1], mark.points[i], width);
  }
  boxes.push_back(Value::Members{
      {"name", "Surface"},
      {"at", Short({0, Land::kWaterLevel, 0})},
      {"scale", Short({land.size, 1, land.size})},
      {"Renderer", Value::Members{{"shape", static_cast<int>(Shape::Plane)},
                                  {"materials", Value::List{bundle + "/material/water"}},
                                  {"casts_shadow", false}}}});
  return Group("Water", boxes);
}

Value SceneOf(const Land& land, const std::string& bundle) {
  const Region& r = land.region;
  Value::List ground, things;
  // The tiles have no place of their own, because their corners are already given in the land's
  // coordinates. What one sees and what one stands on is the same mesh.
  for (int tile = 0; tile < kTiles * kTiles; ++tile) {
    const std::string mesh = Format("{0}/mesh/ground{1}", bundle, tile);
    ground.push_back(Value::Members{
        {"name", "Tile"},
        {"layer", VHLayer::TERRAIN},
        {"Renderer", Value::Members{{"shape", static_cast<int>(Shape::Mesh)},
                                    {"mesh", mesh},
                                    {"materials", Value::List{bundle + "/material/ground"}},
                                    {"casts_shadow", false}}},
        {"MeshCollider", Value::Members{{"mesh", mesh}}}});
  }
  for (const Thing& thing : land.things) things.push_back(ThingNode(land, thing, bundle));
  const Value air =
      Value::Members{{"name", "Air"},
                     {"Atmosphere", Value::Members{{"haze", r.haze},
                                                   {"reach", r.reach},
                                                   {"sun", r.sun},
                                                   {"from_sky", r.from_sky},
                                                   {"from_ground", r.from_ground},
                                                   {"heaven", bundle + "/mesh/heaven"}}}};
  Value::List children = {air, Group("Ground", ground), Group("Things", things),
                          Group("Signs", NameBoards(land, bundle))};
  if (!land.water.empty()) children.push_back(WaterNode(land, bundle));
  Value::Members scene = {{"name", "Land"}};
  // Has to come before the children are copied into the scene, so that whatever the script adds to
  // them gets in.
  AddMapScript(land, bundle, scene, children);
  scene.emplace_back("children", children);
  return scene;
}

Files MakeThings(const Land& land, const std::string& bundle) {
  Color water = land.region.water;
  // Lets the ground show through the water.
  water.a = 0.78f;
  Files files = {{bundle, AssetType::Scene, NameOf(land), Json(SceneOf(land, bundle))},
                 {bundle, AssetType::Material, "water",
                  Json(Value::Members{{"transparent", true},
                                      {"color", water},
                                      {"strokes", "material/texture/strokes"},
                                      {"strokes_size", 40}})}};
  // Props that no thing uses get no mesh. The names are those by which ThingNode asks for them.
  for (const auto& [name, prop] : land.props)
    if (std::ranges::find(land.things, name, &Thing::prop) != land.things.end())
      files.push_back({bundle, AssetType::Mesh, name, MeshBytes(prop.shape.Mesh())});
  for (const auto& [at, zone] : land.ways)
    files.push_back({bundle, AssetType::Mesh, Format("to{0}", zone), MeshBytes(BoardMesh(zone))});
  // Lands without doors end here, with neither a leaf nor clips.
  if (land.doors.empty()) return files;
  files.push_back({bundle, AssetType::Mesh, "door_leaf", MeshBytes(DoorLeaf(land.region))});
  for (const bool opens : {true, false})
    files.push_back({bundle, AssetType::Clip, opens ? "open" : "close", Json(DoorClip(opens))});
  return files;
}

// Grey daubs of a brush that fit together at all sides.
Drawing PaintStrokes() {
  constexpr float kSize = 16;
  Drawing strokes(512, 512, {0, 0, kSize, kSize});
  // Middle grey is the base. About half of the daubs are darker than this and half lighter, so the
  // tone stays near it.
  strokes.Fill([](Vec2) { return Color{0.5f, 0.5f, 0.5f}; });
  for (int i = 0; i < 2600; ++i) {
    const Vec2 at = {Chance(1, i) * kSize, Chance(2, i) * kSize};
    const float angle = 6.3f * Chance(3, i), length = 0.1f + 0.3f * Chance(4, i);
    const float tone = Chance(5, i) < 0.5f ? 0.4f : 0.62f;
    Mark daub = Line({tone, tone, tone, 0.1f + 0.16f * Chance(6, i)}, 0.1f + 0.2f * Chance(7, i),
                     {at, at + Vec2{std::cos(angle), std::sin(angle)} * length});
    // Each daub is drawn nine times, moved by a whole picture to every side. One that runs over
    // the right edge thus comes in again at the left. A step of one is enough, as daubs start
    // inside and are far shorter than the picture.
    for (const float x : {-kSize, 0.f, kSize})
      for (const float y : {-kSize, 0.f, kSize}) strokes.Draw(Placed({daub}, 0, 1, {}, {x, y})[0]);
  }
  return strokes;
}

}  // namespace

void MakeScenes(World& world) {
  const std::vector<Land> lands = PlanLands();
  // What takes longest comes first.
  static constexpr Files (*kParts[])(const Land&, const std::string& bundle) = {
      MakeGround, MakeNavMesh, MakePictures, MakeThings};
  // One slot for each job. A job writes to its own slot alone, so no lock is needed.
  std::vector<Files> made(lands.size() * std::size(kParts));
  InParallel(static_cast<int>(made.size()), [&](int job) {
    // The remainder picks the land and the quotient the part: with 10 lands, job 23 makes the
    // pictures of the land at index 3. So one part is done for all lands before the next begins.
    const Land& land = lands[static_cast<std::size_t>(job) % lands.size()];
    const auto part = kParts[static_cast<std::size_t>(job) / lands.size()];
    made[job] = part(land, "scene@" + NameOf(land));
  });
  // The World is filled one file after another in the order of the jobs, whichever of them was
  // done first. The bytes are moved out, so the list is spent after this.
  for (Files& files : made)
    for (auto& [bundle, type, name, bytes] : files) world.Put(bundle, type, name, std::move(bytes));
  // Made once for all: the materials of ground and water in every land refer to it by this name.
  world.Put("material", AssetType::Texture, "strokes", engine::PackPng(PaintStrokes().Picture()));
  world.Put("material", AssetType::Mesh, "ring", RingMesh());
}
