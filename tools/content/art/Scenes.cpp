#include <cmath>

#include "client/VHApp/VHLayer.h"
#include "engine/base/Format.h"
#include "engine/graphics/Png.h"
#include "engine/nav/BuildNavMesh.h"
#include "tools/content/art/Art.h"
#include "tools/content/art/Land.h"
#include "tools/content/art/Palette.h"
#include "tools/content/art/Parallel.h"

using namespace palette;
using engine::AssetType;
using engine::Color;
using engine::Format;
using engine::Shape;
using engine::Value;
using engine::Vec2;
using engine::Vec3;

namespace {

struct Triangles {
  std::vector<Vec3> corners;
  std::vector<std::uint32_t> indices;

  void Add(std::initializer_list<Vec3> face) {  // flat and convex, clockwise from the front
    const auto first = static_cast<std::uint32_t>(corners.size());
    corners.insert(corners.end(), face);
    for (std::uint32_t i = 2; i < face.size(); ++i)
      indices.insert(indices.end(), {first, first + i - 1, first + i});
  }
};

Value Numbers(const std::vector<Vec3>& list) {
  Value::List numbers;
  for (const Vec3 v : list)
    for (const float part : {v.x, v.y, v.z})
      numbers.emplace_back(std::round(static_cast<double>(part) * 1000) / 1000);
  return numbers;
}

// A hipped roof over the square from -0.5 to 0.5, 1 high, with eaves that hang down a little.
Value RoofMesh() {
  Triangles t;
  const Vec3 a = {-0.5f, 0, -0.5f}, b = {0.5f, 0, -0.5f}, c = {0.5f, 0, 0.5f}, d = {-0.5f, 0, 0.5f};
  const Vec3 left = {-0.22f, 1, 0}, right = {0.22f, 1, 0};
  t.Add({a, left, right, b});
  t.Add({c, right, left, d});
  t.Add({b, right, c});
  t.Add({d, left, a});
  t.Add({a, b, c, d});
  std::vector<Vec3> normals(t.corners.size());
  for (std::size_t i = 0; i < t.indices.size(); i += 3) {
    const Vec3 p = t.corners[t.indices[i]], q = t.corners[t.indices[i + 1]],
               r = t.corners[t.indices[i + 2]];
    for (int k = 0; k < 3; ++k) normals[t.indices[i + k]] = Cross(q - p, r - p).Normalized();
  }
  return Value::Members{{"positions", Numbers(t.corners)},
                        {"normals", Numbers(normals)},
                        {"indices", Value::List(t.indices.begin(), t.indices.end())}};
}

struct Ground {
  Triangles surface;
  std::vector<Vec3> normals;
  Value::List uvs;
};

Ground MakeGround(const Land& land) {
  constexpr int kCells = 80;
  const float cell = land.size / kCells, half = land.size / 2;
  Ground ground;
  for (int row = 0; row <= kCells; ++row)
    for (int column = 0; column <= kCells; ++column) {
      const Vec2 at = {static_cast<float>(column) * cell - half,
                       static_cast<float>(row) * cell - half};
      const auto slope = [&](Vec2 step) {
        return (land.Height(at - step) - land.Height(at + step)) / 2;
      };
      ground.surface.corners.push_back({at.x, land.Height(at), at.y});
      ground.normals.push_back(Vec3{slope({1, 0}), 1, slope({0, 1})}.Normalized());
      ground.uvs.emplace_back((at.x + half) / land.size);
      ground.uvs.emplace_back((at.y + half) / land.size);
    }
  for (std::uint32_t row = 0; row < kCells; ++row)
    for (std::uint32_t column = 0; column < kCells; ++column) {
      const std::uint32_t i = row * (kCells + 1) + column, up = i + kCells + 1;
      ground.surface.indices.insert(ground.surface.indices.end(),
                                    {i, up, up + 1, i, up + 1, i + 1});
    }
  return ground;
}

// Nobody walks in the ponds, up the hills or through what stands there.
std::string MakeNavMesh(const Land& land, const Ground& ground) {
  Triangles t;
  t.corners = ground.surface.corners;
  for (std::size_t i = 0; i < ground.surface.indices.size(); i += 3) {
    const auto corner = ground.surface.indices.begin() + static_cast<std::ptrdiff_t>(i);
    const auto is_flat = [&](std::uint32_t c) { return std::fabs(t.corners[c].y) < 1; };
    if (std::all_of(corner, corner + 3, is_flat))
      t.indices.insert(t.indices.end(), corner, corner + 3);
  }
  for (const Solid& solid : land.solids) {
    if (!solid.blocks) continue;
    const Piece& piece = solid.piece;
    const auto corner = [&](float x, float y, float z) {
      return piece.at + engine::Quat::Euler(piece.turn).Rotate(piece.size * Vec3{x, y, z} * 0.5f);
    };
    t.Add({corner(-1, 1, -1), corner(-1, 1, 1), corner(1, 1, 1), corner(1, 1, -1)});
    for (const float side : {-1.f, 1.f}) {
      t.Add({corner(side, -1, -1), corner(side, 1, -1), corner(side, 1, 1), corner(side, -1, 1)});
      t.Add({corner(-1, -1, side), corner(-1, 1, side), corner(1, 1, side), corner(1, -1, side)});
    }
  }
  const auto bytes = engine::BuildNavMesh(t.corners, t.indices);
  if (bytes.empty()) throw std::runtime_error(Format("nobody can walk in scene {0}", land.map));
  return {reinterpret_cast<const char*>(bytes.data()), bytes.size()};
}

Value SolidNode(const Solid& solid) {
  Value::Members node = PieceNode(solid.piece).AsMembers();
  node.emplace_back("layer", solid.layer);
  if (solid.blocks) node.emplace_back("BoxCollider", Value::Members{});
  if (!solid.mesh.empty()) {
    for (auto& [name, value] : node) {
      if (name != "Renderer") continue;
      Value::Members renderer = value.AsMembers();
      renderer.emplace_back("mesh", "material/mesh/" + solid.mesh);
      value = renderer;
    }
  }
  return node;
}

Value SceneOf(const Land& land, const std::string& bundle) {
  const std::string mesh = bundle + "/mesh/ground";
  Value::List ponds, things;
  for (const Pond& pond : land.ponds) {
    const float width = pond.radius * 2 + 4;
    ponds.push_back(Value::Members{
        {"name", "Pond"},
        {"layer", VHLayer::WATER},
        {"at", Vec3{pond.middle.x, -0.6f, pond.middle.y}},
        {"scale", Vec3{width, 0.1f, width}},
        {"Renderer", Value::Members{{"shape", static_cast<int>(Shape::Cylinder)},
                                    {"materials", Value::List{"material/material/water"}},
                                    {"casts_shadow", false}}},
        {"BoxCollider", Value::Members{}}});
  }
  for (const Solid& solid : land.solids) things.push_back(SolidNode(solid));
  const Value ground = Value::Members{
      {"name", "Ground"},
      {"layer", VHLayer::TERRAIN},
      {"Renderer", Value::Members{{"shape", static_cast<int>(Shape::Mesh)},
                                  {"mesh", mesh},
                                  {"materials", Value::List{bundle + "/material/ground"}}}},
      {"MeshCollider", Value::Members{{"mesh", mesh}}}};
  const auto group = [](const char* name, Value::List children) {
    return Value::Members{{"name", name}, {"children", std::move(children)}};
  };
  return group("Land", {ground, group("Water", ponds), group("Things", things)});
}

// From above: the ground with what stands on it.
Drawing PaintMiniMap(const Land& land) {
  Drawing map = PaintGround(land, 512);
  for (const Pond& pond : land.ponds) map.Draw(Dot(kBlue, pond.middle, pond.radius));
  for (const Solid& solid : land.solids) {
    const Piece& piece = solid.piece;
    if (piece.shape == Shape::Glow) continue;
    const Vec2 at = {piece.at.x, piece.at.z}, half = {piece.size.x / 2, piece.size.z / 2};
    Marks mark = {piece.shape == Shape::Box || piece.shape == Shape::Mesh
                      ? Area(piece.color, {at - half, at + Vec2{half.x, -half.y}, at + half,
                                           at + Vec2{-half.x, half.y}})
                      : Dot(piece.color, at, half.x)};
    mark = Placed(mark, -piece.turn.y, 1, at);
    Mark rim = mark[0];
    rim.color = Color{0, 0, 0, 0.25f};
    rim.radius += land.size / 500;
    map.Draw(rim);
    map.Draw(mark);
  }
  return map;
}

// A view into the land, for the time of loading.
Drawing PaintView(const Land& land) {
  Drawing view(960, 540, {0, 0, 96, 54});
  const bool is_dark = land.sky.r < 0.3f;
  view.Fill([&](Vec2 at) {
    return Mix(Mix(land.sky, kWhite, is_dark ? 0.1f : 0.75f), land.sky, (at.y - 14) / 34);
  });
  view.Draw(Dot(Mix(kWhite, kGold, is_dark ? 0.f : 0.35f), {72, 41}, is_dark ? 3 : 4.5f));
  for (int range = 0; range < 4; ++range) {  // the nearer, the darker
    const auto n = static_cast<float>(range);
    std::vector<Vec2> ridge = {{-2, -2}};
    for (int x = -2; x <= 98; x += 2) {
      const auto t = static_cast<float>(x) + 31 * n + static_cast<float>(land.map) * 7;
      ridge.push_back({static_cast<float>(x), 31 - 7 * n + (5 - n) * std::sin(t * 0.11f) +
                                                  (3 - n * 0.5f) * std::sin(t * 0.27f + n)});
    }
    ridge.push_back({98, -2});
    view.Draw(Area(Mix(land.sky, Mix(land.hills, kInk, 0.12f * n), 0.35f + 0.2f * n), ridge));
  }
  const Color ink = Mix(land.hills, kInk, 0.72f);
  view.Draw(Area(ink, {{-2, -2}, {-2, 7}, {30, 4.5f}, {60, 6}, {98, 4}, {98, -2}}));
  const auto pagoda = [&](Vec2 foot, float size) {
    for (int floor = 0; floor < 4; ++floor) {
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
      const Vec2 low = foot + Vec2{0, 3 + 2.4f * static_cast<float>(i)} * size;
      const float w = (3.2f - 0.7f * static_cast<float>(i)) * size;
      view.Draw(Area(ink, {low + Vec2{-w, 0}, low + Vec2{w, 0}, low + Vec2{0, 4 * size}}));
    }
  };
  const bool has_walls = std::abs(land.map - 1) == 0 || land.size > 500;
  if (has_walls) {
    pagoda({22, 4}, 1.2f);
    pagoda({38, 4}, 0.7f);
  }
  if (is_dark) {
    for (int i = 0; i < 12; ++i) {
      const auto x = static_cast<float>(i * 9), size = 5 + static_cast<float>(i * 5 % 7);
      view.Draw(Area(ink, {{x - 3, 55}, {x + 3, 55}, {x, 54 - size}}));
      view.Draw(Area(ink, {{x + 1, 4}, {x + 6, 4}, {x + 3.5f, 5 + size * 0.8f}}));
    }
  } else {
    for (int i = 0; i < 9; ++i) {
      const float x = (has_walls ? 56.f : 3.f) + static_cast<float>(i) * (has_walls ? 5.f : 11.f);
      tree({x, 4.5f}, 0.8f + 0.25f * static_cast<float>(i * 3 % 4));
    }
  }
  return view;
}

}  // namespace

Drawing PaintGround(const Land& land, int pixels) {
  const float half = land.size / 2;
  Drawing ground(pixels, pixels, {-half, -half, land.size, land.size});
  ground.Fill([&](Vec2 at) {  // patches with soft edges, and hills
    const float scale = 400 / land.size;
    const float x = at.x * scale, y = at.y * scale;
    const float noise = std::sin(x * 0.11f + 2 * std::sin(y * 0.05f)) +
                        std::sin(y * 0.13f + 2 * std::sin(x * 0.06f)) +
                        0.5f * std::sin((x + y) * 0.31f);
    const Color flat = Mix(land.ground, land.patches, std::clamp(noise * 3 - 0.5f, 0.f, 1.f));
    return Mix(flat, land.hills, std::clamp(land.Height(at) / 6, 0.f, 1.f));
  });
  ground.Draw(land.paint);
  ground.Fill([&](Vec2 at) {  // worn spots, on the roads too
    const float spots = std::sin(at.x * 0.9f + 3 * std::sin(at.y * 0.37f)) *
                        std::sin(at.y * 0.8f + 3 * std::sin(at.x * 0.31f));
    return Color{0, 0, 0, land.Height(at) > 0 ? 0 : std::clamp(spots * 2 - 0.6f, 0.f, 1.f) * 0.05f};
  });
  return ground;
}

void MakeScenes(World& world) {
  const std::vector<Land> lands = PlanLands();
  struct Files {
    std::string ground, mini_map, view, nav_mesh;
    Ground surface;
  };
  std::vector<Files> files(lands.size());
  InParallel(static_cast<int>(lands.size()) * 2, [&](int job) {
    const Land& land = lands[job / 2];
    Files& made = files[job / 2];
    if (job % 2 == 0) {
      made.surface = MakeGround(land);
      made.nav_mesh = MakeNavMesh(land, made.surface);
    } else {
      made.ground = engine::PackPng(PaintGround(land, 1024).Picture());
      made.mini_map = engine::PackPng(PaintMiniMap(land).Picture());
      made.view = engine::PackPng(PaintView(land).Picture());
    }
  });
  for (std::size_t i = 0; i < lands.size(); ++i) {
    const std::string name = Format("z{0:D3}", lands[i].map), bundle = "scene@" + name;
    const auto& [ground, mini_map, view, nav_mesh, surface] = files[i];
    world.Put(bundle, AssetType::Scene, name, SceneOf(lands[i], bundle));
    world.Put(bundle, AssetType::NavMesh, name, nav_mesh);
    world.Put(bundle, AssetType::Texture, "ground", ground);
    world.Put(bundle, AssetType::Material, "ground", Value::Members{{"texture", "ground"}});
    world.Put(bundle, AssetType::Mesh, "ground",
              Value::Members{{"positions", Numbers(surface.surface.corners)},
                             {"normals", Numbers(surface.normals)},
                             {"uvs", surface.uvs},
                             {"indices", Value::List(surface.surface.indices.begin(),
                                                     surface.surface.indices.end())}});
    world.Put("ui@texture@mini_map", AssetType::Texture, name, mini_map);
    world.Put("ui@texture@loading", AssetType::Texture, name, view);
  }
  world.Put("material", AssetType::Mesh, "roof", RoofMesh());
  world.Put("material", AssetType::Material, "water",
            Value::Members{{"transparent", true}, {"color", Color{0.25f, 0.55f, 0.8f, 0.8f}}});
}
