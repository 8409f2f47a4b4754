#pragma once

#include <string>
#include <vector>

#include "engine/world/Draw.h"
#include "tools/content/World.h"

// A figure of simple shapes. It stands on the ground at its origin and looks along +z. Its limbs
// have the names by which the motions know them:
//   Body   Head   ArmL ArmR (hands and forelegs)   LegL LegR   Tail
class Figure {
 public:
  // `at` is the joint, in its parent's space.
  void Limb(const std::string& name, const std::string& parent, engine::Vec3 at);
  // On the limb that was added last; `at` is its middle and `turn` in degrees.
  void Add(engine::Shape shape, engine::Color color, engine::Vec3 at, engine::Vec3 size,
           engine::Vec3 turn = {});
  void Scale(float factor);  // the whole figure
  float BodyHeight() const { return limbs_.front().at.y; }

  engine::Value Template(const std::string& name) const;

 private:
  struct LimbPlace {
    std::string name, parent;
    engine::Vec3 at;
  };
  engine::Value Below(const std::string& parent) const;

  std::vector<LimbPlace> limbs_;
  engine::Value::List parts_;
  float scale_ = 1;
};

// What a figure does; `upright` ones walk on two legs.
enum class Motion { Appear, Stand, Walk, Attack, Suffer, Die, Greet };
engine::Value MotionClip(Motion motion, bool upright, float body_height);
