#pragma once

#include <string>
#include <string_view>

#include "tools/content/World.h"
#include "tools/content/art/Drawing.h"

engine::Value Short(engine::Vec3 v);  // with no more digits than one could see

struct ShapePlace {
  engine::Vec3 at{}, size{1, 1, 1}, turn{};  // turned by degrees
};

// The made models consist of simple shapes that hang on bones: "box", "sphere", "capsule",
// "cylinder", "cone" (see engine::Shape), or one of our own meshes, which have their true size.
class ShapeList {
 public:
  using Place = ShapePlace;

  ShapeList& Add(std::string_view bone, std::string_view shape, engine::Color color,
                 const Place& place = {});
  // On a bone of the left and the right side; the place is the right one's.
  ShapeList& AddPair(std::string_view left_bone, std::string_view right_bone,
                     std::string_view shape, engine::Color color, const Place& place = {});
  void Append(const ShapeList& other);

  // The component that shows them.
  engine::Value Renderer() const;
  // The same as things that stand by themselves; each is named after its bone.
  engine::Value::List Objects() const;
  // A part of a character: a template whose child has the bones of whoever wears it.
  engine::Value Part(engine::Value::Members components = {}) const;

 private:
  engine::Value::List _Shapes;
};
