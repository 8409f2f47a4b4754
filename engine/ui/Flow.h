#pragma once

#include "engine/ui/Canvas.h"

namespace engine {

// Places the object's active children one behind the other and grows with them if asked to. Texts
// that fit their height are measured first; a child whose rect grows takes what the others leave.
class Flow : public Component {
 public:
  void Fields(FieldVisitor& f);
  void OnEnabled() override { Arrange(); }
  void OnLateUpdate() override;
  void Arrange();

  enum class Way { Down, Right, Wrap };  // Wrap: to the right, then in the next line

  Way way = Way::Down;
  float gap = 12;
  Vec2 padding{0, 0};
  bool stretch = true;  // children take the whole breadth across the way
  bool middle = false;  // in place of that they keep theirs and lie in the middle across
  bool fit = false;     // the object takes the length that its children need
  bool centre = false;  // children lie around the middle of the way
  int lines = 0;        // Wrap: so many share the object's height; 0: children keep theirs

 private:
  void Across(UIRect& child) const;
};

}  // namespace engine
