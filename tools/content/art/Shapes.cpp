#include "tools/content/art/Shapes.h"

#include <algorithm>
#include <cmath>

#include "tools/content/art/Art.h"
using engine::Value;
using engine::Vec3;

// A mesh is a profile turned around the y axis. Equal rings behind each other make an edge.
struct Ring {
  float y, radius, forward = 0;
};
struct Turned {
  const char* name;
  int sides;                // up to 4 are flat
  std::vector<Ring> rings;  // from below
};

static const std::vector<Turned>& Meshes() {
  static const std::vector<Turned> meshes = {
      {"head",
       14,
       {{-.128f, 0},
        {-.122f, .03f, .012f},
        {-.095f, .062f, .01f},
        {-.05f, .09f},
        {.01f, .105f},
        {.06f, .106f},
        {.105f, .082f},
        {.13f, .045f},
        {.138f, 0}}},
      {"torso",
       14,
       {{0, .128f}, {.1f, .13f}, {.26f, .168f}, {.36f, .165f}, {.42f, .12f}, {.455f, .06f}}},
      {"bodice",
       14,
       {{0, .105f}, {.08f, .104f}, {.24f, .15f}, {.34f, .138f}, {.41f, .1f}, {.45f, .045f}}},
      {"hem",
       14,
       {{-.2f, 0}, {-.26f, .225f}, {-.26f, .225f}, {-.12f, .195f}, {-.03f, .178f}, {.04f, .135f}}},
      {"robe",
       14,
       {{-.45f, 0}, {-.52f, .175f}, {-.52f, .175f}, {-.25f, .13f}, {0, .1f}, {.04f, .06f}}},
      {"trouser", 10, {{-.46f, .05f}, {-.4f, .068f}, {-.2f, .08f}, {0, .09f}, {.04f, .05f}}},
      {"calf", 10, {{-.42f, .042f}, {-.2f, .062f}, {0, .066f}, {.03f, .04f}}},
      {"boot", 10, {{-.43f, .05f}, {-.25f, .06f}, {-.12f, .072f}, {-.12f, .072f}, {-.13f, 0}}},
      {"shoe",
       10,  // lies along +y until it is turned
       {{-.07f, 0}, {-.06f, .035f}, {0, .048f}, {.1f, .045f}, {.16f, .028f}, {.18f, 0}}},
      {"upper_sleeve", 10, {{-.28f, .05f}, {-.12f, .06f}, {.01f, .066f}, {.05f, .04f}, {.06f, 0}}},
      {"sleeve", 12, {{-.17f, 0}, {-.22f, .1f}, {-.22f, .1f}, {-.1f, .068f}, {.03f, .05f}}},
      {"cuff", 10, {{-.23f, .034f}, {-.1f, .046f}, {.02f, .05f}}},
      {"hand", 8, {{-.1f, 0}, {-.085f, .022f}, {-.04f, .034f}, {0, .026f}, {.03f, .02f}}},
      {"cape", 14, {{-.95f, 0}, {-1, .27f}, {-1, .27f}, {-.5f, .21f}, {-.06f, .15f}, {0, .06f}}},
      {"hair_long", 12, {{-.5f, 0}, {-.46f, .04f}, {-.3f, .085f}, {-.05f, .1f}, {.05f, .07f}}},
      {"tail", 8, {{-.5f, 0}, {-.35f, .032f}, {-.15f, .04f}, {-.02f, .026f}, {.02f, 0}}},
      {"sword", 4, {{.08f, .03f}, {.72f, .026f}, {.86f, 0}}},
      {"sabre",
       4,
       {{.08f, .032f},
        {.3f, .036f, .005f},
        {.52f, .044f, .025f},
        {.68f, .046f, .055f},
        {.82f, 0, .11f}}},
      {"spearhead", 4, {{0, .02f}, {.07f, .05f}, {.28f, 0}}},
      {"pear",
       12,
       {{-.2f, 0}, {-.19f, .08f}, {-.1f, .135f}, {0, .12f}, {.15f, .055f}, {.26f, .028f}}},
      {"hat", 16, {{-.03f, 0}, {-.06f, .27f}, {-.06f, .27f}, {.1f, 0}}},
      {"horn", 8, {{0, .03f}, {.07f, .024f, .01f}, {.14f, .013f, .035f}, {.2f, 0, .08f}}},
      {"wing", 4, {{0, .03f}, {.12f, .11f, -.03f}, {.3f, .09f, -.09f}, {.46f, 0, -.2f}}},
      {"peak", 7, {{0, 1}, {.35f, .62f}, {.5f, .5f}, {.78f, .18f}, {1, 0}}},
  };
  return meshes;
}

Value Short(Vec3 v) {
  const auto number = [](float f) { return std::round(f * 1e4) / 1e4; };
  return Value::List{number(v.x), number(v.y), number(v.z)};
}

static Value MeshOf(const Turned& mesh) {
  Value::List positions, normals, indices;
  const auto add = [](Value::List& list, Vec3 v) {
    const Value numbers = Short(v);
    for (const Value& number : numbers.AsList()) list.push_back(number);
  };
  const auto slope = [&](std::size_t from, std::size_t to) {  // outwards, up
    const Ring &a = mesh.rings[from], &b = mesh.rings[to];
    return Vec3{b.y - a.y, a.radius - b.radius, 0}.Normalized();
  };
  const bool flat = mesh.sides <= 4;
  const int columns = flat ? mesh.sides * 2 : mesh.sides + 1;
  const int rows = static_cast<int>(mesh.rings.size());
  for (int row = 0; row < rows; ++row) {
    const Ring& ring = mesh.rings[row];
    const Vec3 below = row > 0 ? slope(row - 1, row) : Vec3{};
    const Vec3 above = row + 1 < rows ? slope(row, row + 1) : Vec3{};
    const Vec3 out = (below + above).Normalized();
    for (int column = 0; column < columns; ++column) {
      const int side = flat ? (column + 1) / 2 : column;
      const float step = 2 * engine::kPi / static_cast<float>(mesh.sides);
      const float angle = static_cast<float>(side) * step;
      const float facing = flat ? (static_cast<float>(column / 2) + .5f) * step : angle;
      add(positions,
          {std::cos(angle) * ring.radius, ring.y, std::sin(angle) * ring.radius + ring.forward});
      add(normals, {std::cos(facing) * out.x, out.y, std::sin(facing) * out.x});
    }
  }
  for (int row = 0; row + 1 < rows; ++row) {
    for (int column = 0; column + 1 < columns; column += flat ? 2 : 1) {
      const int a = row * columns + column, b = a + columns;
      for (const int corner : {a, b, b + 1, a, b + 1, a + 1}) indices.push_back(corner);
    }
  }
  return Value::Members{
      {"positions", positions}, {"normals", normals}, {"indices", std::move(indices)}};
}

static constexpr const char* kBundle = "character@shapes";

void MakeShapes(World& world) {
  for (const Turned& mesh : Meshes())
    world.Put(kBundle, engine::AssetType::Mesh, mesh.name, MeshOf(mesh));
}

ShapeList& ShapeList::Add(std::string_view bone, std::string_view shape, engine::Color color,
                          const Place& place) {
  static constexpr std::string_view kShapes[] = {"",        "box",      "sphere",
                                                 "capsule", "cylinder", "cone"};
  const auto plain = std::ranges::find(kShapes, shape);
  Value::Members members = {{"bone", std::string(bone)}, {"color", color}};
  if (plain == std::end(kShapes)) {
    members.push_back({"shape", 0});
    members.push_back({"mesh", std::string(kBundle) + "/mesh/" + std::string(shape)});
  } else {
    members.push_back({"shape", plain - std::begin(kShapes)});
  }
  const auto add = [&](const char* name, Vec3 v, Vec3 usual) {
    if (!(v == usual)) members.push_back({name, Short(v)});
  };
  add("at", place.at, {});
  add("size", place.size, {1, 1, 1});
  add("turn", place.turn, {});
  _Shapes.push_back(std::move(members));
  return *this;
}

ShapeList& ShapeList::AddPair(std::string_view left_bone, std::string_view right_bone,
                              std::string_view shape, engine::Color color, const Place& place) {
  const auto& [at, size, turn] = place;
  Add(left_bone, shape, color, {{-at.x, at.y, at.z}, size, {turn.x, -turn.y, -turn.z}});
  return Add(right_bone, shape, color, place);
}

void ShapeList::Append(const ShapeList& other) {
  _Shapes.insert(_Shapes.end(), other._Shapes.begin(), other._Shapes.end());
}

Value ShapeList::Renderer() const {
  return Value::Members{{"parts", _Shapes}, {"root_bone", "Bip01"}};
}

Value::List ShapeList::Objects() const {
  Value::List objects;
  for (const Value& shape : _Shapes) {
    Value::Members object = {{"name", shape["bone"]}}, renderer;
    for (const auto& [name, value] : shape.AsMembers()) {
      if (name == "at" || name == "turn")
        object.push_back({name, value});
      else if (name == "size")
        object.push_back({"scale", value});
      else if (name != "bone")
        renderer.push_back({name, value});
    }
    object.push_back({"Renderer", std::move(renderer)});
    objects.push_back(std::move(object));
  }
  return objects;
}

Value ShapeList::Part(Value::Members components) const {
  const Value::Members body = {{"name", "Body"}, {"SkinnedRenderer", Renderer()}};
  components.insert(components.begin(), {"name", "Part"});
  components.push_back({"children", Value::List{body}});
  return components;
}
