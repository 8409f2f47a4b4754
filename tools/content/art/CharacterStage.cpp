/*
 * Builds the scene in which a character is chosen or created, and puts it into the world as one
 * nested value. Shapes for the terrace, gate, pines and mountains are gathered in a ShapeList
 * first and become the children of one scenery node. Two views follow, each with a camera mark and
 * a turned character node, and the creation view also holds the close-up marks for the faces. Both
 * views start inactive.
 */
#include "tools/content/art/Art.h"
#include "tools/content/art/Shapes.h"

using engine::Color;
using engine::Value;
using engine::Vec3;

// A terrace at dusk, on which the characters are shown. The light comes from the camera's side, so
// the marks look along +z and the characters against it.
void MakeCharacterStage(World& world) {
  const Color stone = Color::Rgb(0x8E939E), dark = Color::Rgb(0x5A606E), red = Color::Rgb(0x9C3B33),
              light = Color::Rgb(0xFFD58A);
  ShapeList shapes;
  const auto add = [&](const char* shape, Color color, Vec3 at, Vec3 size, Vec3 turn = {}) {
    shapes.Add("Thing", shape, color, {at, size, turn});
  };
  add("cylinder", stone, {0, -.1f, 0}, {5.4f, .2f, 5.4f});
  add("cylinder", dark, {0, -.3f, 0}, {6.4f, .3f, 6.4f});
  add("cylinder", Color::Rgb(0xA8ACB4), {0, .002f, 0}, {3, .012f, 3});
  add("cylinder", Color::Rgb(0x47694E), {0, -.6f, -20}, {120, .4f, 120});
  for (int i = 0; i < 9; ++i) {  // far mountains
    // The remainder scatters the distances without chance: i = 0, 1, 2, 3, 4 give far = 0, 15, 9,
    // 3, 18. As 18 is the largest, far / 18 stays within 0 to 1 for the mix below.
    const float x = static_cast<float>(i - 4) * 13, far = static_cast<float>(i * 5 % 7) * 3;
    add("peak", Mix(Color::Rgb(0x4E6E7E), Color::Rgb(0x8AA0B4), far / 18), {x, -1, -44 - far},
        {9 + far * .3f, 11 + static_cast<float>(i * 7 % 5) * 3, 7},
        {0, static_cast<float>(i) * 40, 0});
  }
  add("sphere", Color::Rgb(0xFFE9C4), {9, 17, -62}, {7, 7, 1});
  for (const float side : {-1.f, 1.f}) {
    for (const float z : {-1.9f, -4.4f}) {  // a gate and its lanterns
      const float x = side * (z < -3 ? 2.6f : 2.2f);
      add("cylinder", red, {x, 1.5f, z}, {.2f, 3.4f, .2f});
      add("cylinder", dark, {x, .02f, z}, {.36f, .25f, .36f});
      add("sphere", light, {x, 1.9f, z + .28f}, {.24f, .3f, .24f});
      add("cylinder", red, {x, 2.07f, z + .28f}, {.14f, .04f, .14f});
    }
    for (int i = 0; i < 3; ++i) {  // pines
      const float x = side * (4.6f + static_cast<float>(i) * 1.7f),
                  z = -5 - static_cast<float>(i * 3 % 4);
      add("cylinder", Color::Rgb(0x5B4232), {x, .6f, z}, {.25f, 2, .25f});
      for (int tier = 0; tier < 3; ++tier) {
        const float t = static_cast<float>(tier);
        add("cone", Mix(Color::Rgb(0x2F5B46), Color::Rgb(0x5C8A5A), t / 3), {x, 1.6f + t * .75f, z},
            {2.1f - t * .5f, 1.2f, 2.1f - t * .5f});
      }
    }
  }
  // Each beam is 0.8 wider than the distance between its posts: 5.2 over posts at ±2.2, and 6 over
  // posts at ±2.6.
  for (const float z : {-1.9f, -4.4f})
    add("box", red, {0, 3.1f, z}, {z < -3 ? 6 : 5.2f, .16f, .2f});

  const auto mark = [](const char* name, Vec3 at, Vec3 turn) {
    return Value::Members{{"name", name}, {"at", Short(at)}, {"turn", Short(turn)}};
  };
  Value::List faces;
  // The marks carry only the gender, so the tribe shows just in the order: Male, Female, three
  // times over.
  for (int tribe = 0; tribe < 3; ++tribe) {
    for (const char* gender : {"Male", "Female"})
      faces.push_back(mark(gender, {0, 1.62f, -1.25f}, {1, 0, 0}));
  }
  const auto view = [](const char* component, Value::List children) {
    const Value::Members character = {
        {"name", "_PC"}, {"turn", Short({0, 180, 0})}, {"VHUIPC", Value::Members{}}};
    children.push_back(character);
    return Value::Members{{"name", component},
                          {"active", false},
                          {component, Value::Members{}},
                          {"children", std::move(children)}};
  };
  Value::Members select =
      view("VHUICharSelectView", {mark("_CamPos", {0, 1.35f, -7.4f}, {1.5f, 0, 0})});
  Value::Members create =
      view("VHUICharCreateView",
           {mark("_CamPos", {0, 1.2f, -4.3f}, {2, 0, 0}),
            Value::Members{{"name", "_ZoomCamPos"}, {"children", std::move(faces)}}});
  // This relies on view() listing the name first. Only the node is renamed; the component keeps
  // its key.
  select[0].second = "CharSelectView";
  create[0].second = "CharCreateView";
  // The scenery was laid out towards -z. Half a turn brings it to +z, where the cameras look, so
  // mountains at -44 end up at 44.
  const Value::Members scenery = {
      {"name", "Scenery"}, {"turn", Short({0, 180, 0})}, {"children", shapes.Objects()}};
  world.Put("scene@z000", engine::AssetType::Scene, "z000",
            Value::Members{{"name", "VHUICharSelectMap"},
                           {"VHUICharSelectMap", Value::Members{}},
                           {"children", Value::List{scenery, select, create}}});
}
