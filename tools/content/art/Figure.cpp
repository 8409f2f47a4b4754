/*
 * Turns figures and their motions into engine values. A Figure gathers limbs and shapes in flat
 * lists, and Template nests the limbs into a skeleton while the shapes refer to their limb by
 * name. MotionClip fills a Clip with keys for the same limb names, so names are what ties the two
 * halves together. Times are parts of a clip until they are written out.
 */
#include "tools/content/art/Figure.h"

using engine::Shape;
using engine::Value;
using engine::Vec3;

// The first limb added is the one whose height BodyHeight reports, so the body has to come first.
void Figure::Limb(const std::string& name, const std::string& parent, Vec3 at) {
  limbs_.push_back({name, parent, at});
}

void Figure::Add(Shape shape, engine::Color color, Vec3 at, Vec3 size, Vec3 turn) {
  if (shape == Shape::Capsule) size.y /= 2;  // it is two units high
  // The shape is tied to its limb by name, and the name is taken from the end of the list. A Limb
  // call must therefore come before the first Add, and the order of calls decides where a shape
  // belongs.
  parts_.push_back(Value::Members{{"bone", limbs_.back().name},
                                  {"shape", static_cast<int>(shape)},
                                  {"color", color},
                                  {"at", at},
                                  {"turn", turn},
                                  {"size", size}});
}

void Figure::Scale(float factor) {
  scale_ = factor;
}

// Builds the tree by calling itself with each child's name, and siblings keep the order in which
// they were added. A limb whose parent name is misspelt is reached from nowhere and drops out, so
// names must match exactly and be unique.
Value Figure::Below(const std::string& parent) const {
  Value::List children;
  for (const LimbPlace& limb : limbs_) {
    if (limb.parent != parent) continue;
    children.push_back(
        Value::Members{{"name", limb.name}, {"at", limb.at}, {"children", Below(limb.name)}});
  }
  return children;
}

Value Figure::Template(const std::string& name) const {
  // The scale sits on a node above the limbs. Joint positions, BodyHeight and the clips therefore
  // all stay in unscaled units.
  const Value skeleton = Value::Members{
      {"name", "Skeleton"}, {"scale", Vec3{scale_, scale_, scale_}}, {"children", Below("")}};
  return Value::Members{{"name", name},
                        {"ClipPlayer", Value::Members{}},
                        {"SkinnedRenderer", Value::Members{{"parts", parts_}}},
                        {"children", Value::List{skeleton}}};
}

namespace {

struct Key {
  float time;  // part of the clip
  // Degrees about the axes in a turn, a place in the parent's space in a move.
  Vec3 to;
};

// Gathers the keys of one motion, with one track for each limb that may hold both turns and
// positions.
class Clip {
 public:
  Clip(float length, const char* wrap) : length_(length), wrap_(wrap) {}
  void Turn(const char* limb, std::initializer_list<Key> keys) { Add(limb, "turns", keys); }
  void Move(const char* limb, std::initializer_list<Key> keys) { Add(limb, "positions", keys); }
  // Bends the body over legs that stay where they stand.
  void Lean(std::initializer_list<Key> keys) {
    Turn("Body", keys);
    // The legs get the opposite turn to cancel what they inherit from the body: 18 degrees forward
    // there means -18 here. This cancels exactly for turns about a single axis, so keep the keys
    // to one.
    std::vector<Key> back(keys);
    for (Key& key : back) key.to = -key.to;
    Add("LegL", "turns", back);
    Add("LegR", "turns", back);
  }
  // To and fro, `degrees` to each side.
  void Swing(const char* limb, float degrees, Vec3 axis = {1, 0, 0}) {
    // Starts and ends at rest, so a loop has no jump. Negative degrees swing in the opposite
    // phase, and zero still writes a track that holds the limb at rest.
    Turn(limb, {{0, {}}, {0.25f, axis * degrees}, {0.5f, {}}, {0.75f, axis * -degrees}, {1, {}}});
  }
  Value Done() const {
    return Value::Members{{"length", length_}, {"wrap", wrap_}, {"tracks", tracks_}};
  }

 private:
  void Add(const char* limb, const char* what, const std::vector<Key>& keys) {
    Value::List list;
    for (const auto& [time, to] : keys) {
      // From a part of the clip to its real time: 0.25 in a clip of length 0.8 becomes 0.2.
      list.push_back(Value::List{time * length_, to.x, to.y, to.z});
    }
    // A limb that already has a track gets the new keys added to it, as when the body both moves
    // and turns. The same kind is appended, not replaced, so give a limb its turns just once in a
    // clip.
    for (auto& [name, track] : tracks_) {
      if (name != limb) continue;
      Value::Members both = track.AsMembers();
      both.emplace_back(what, list);
      track = both;
      return;
    }
    tracks_.emplace_back(limb, Value::Members{{what, list}});
  }

  float length_;
  // Kept as a bare pointer, so pass a string literal.
  const char* wrap_;
  Value::Members tracks_;
};

}  // namespace

// Each clip sets every limb that another one moves, so that none stays behind in its last pose.
Value MotionClip(Motion motion, bool upright, float height) {
  // One key without any turn is enough to hold a limb at rest for the whole clip.
  const auto rest = [&](Clip& clip, std::initializer_list<const char*> limbs) {
    for (const char* limb : limbs) clip.Turn(limb, {{0, {}}});
  };
  // Position keys replace the body's place and do not add to it, so the standing height has to be
  // in each of them.
  const auto at = [&](float up, float forward = 0) { return Vec3{0, height + up, forward}; };
  switch (motion) {
    case Motion::Appear: {
      Clip clip(0.8f, "once");
      // Rises out of the ground: with a height of 1 the body starts at -0.6, overshoots to 1.1 and
      // settles at 1.
      clip.Move("Body", {{0, at(-height * 1.6f)}, {0.8f, at(0.1f)}, {1, at(0)}});
      rest(clip, {"Body", "Head", "ArmL", "ArmR", "LegL", "LegR", "Tail"});
      return clip.Done();
    }
    case Motion::Stand: {
      Clip clip(2.4f, "loop");
      clip.Move("Body", {{0, at(0)}, {0.5f, at(-0.03f)}, {1, at(0)}});
      clip.Swing("Head", 6, {0, 1, 0});
      clip.Swing("Tail", 16, {0, 1, 0});
      clip.Swing("ArmL", upright ? 4 : 0);
      clip.Swing("ArmR", upright ? -4 : 0);
      rest(clip, {"Body", "LegL", "LegR"});
      return clip.Done();
    }
    case Motion::Walk: {
      Clip clip(0.8f, "loop");
      clip.Move("Body",
                {{0, at(0)}, {0.25f, at(0.05f)}, {0.5f, at(0)}, {0.75f, at(0.05f)}, {1, at(0)}});
      clip.Swing("LegL", 32);
      clip.Swing("LegR", -32);
      // Arms go against the leg on their own side. On four legs they swing as wide as the hind
      // legs, so diagonal pairs step together.
      clip.Swing("ArmL", upright ? -24 : -32);
      clip.Swing("ArmR", upright ? 24 : 32);
      clip.Swing("Tail", 24, {0, 1, 0});
      clip.Swing("Head", 3);
      clip.Turn("Body", {{0, {upright ? 4.f : 0.f, 0, 0}}});
      return clip.Done();
    }
    case Motion::Attack: {
      Clip clip(1, "once");
      clip.Move("Body", {{0, at(0)}, {0.3f, at(0, -0.2f)}, {0.5f, at(0.05f, 0.5f)}, {1, at(0)}});
      // Body, head and arms share the same beats, drawing back until 0.3 and striking at 0.5.
      // Change the times together.
      clip.Lean({{0, {}}, {0.3f, {-12, 0, 0}}, {0.5f, {18, 0, 0}}, {1, {}}});
      clip.Turn("Head", {{0, {}}, {0.3f, {-20, 0, 0}}, {0.5f, {20, 0, 0}}, {1, {}}});
      clip.Turn("ArmR",
                {{0, {}}, {0.3f, {upright ? -150.f : -40.f, 0, 0}}, {0.5f, {-30, 0, 0}}, {1, {}}});
      clip.Turn("ArmL",
                {{0, {}}, {0.3f, {upright ? 30.f : -40.f, 0, 0}}, {0.5f, {-30, 0, 0}}, {1, {}}});
      rest(clip, {"Tail"});
      return clip.Done();
    }
    case Motion::Suffer: {
      Clip clip(0.5f, "once");
      clip.Move("Body", {{0, at(0)}, {0.3f, at(-0.08f, -0.25f)}, {1, at(0)}});
      clip.Lean({{0, {}}, {0.3f, {-20, 0, 0}}, {1, {}}});
      clip.Turn("Head", {{0, {}}, {0.3f, {-20, 15, 0}}, {1, {}}});
      rest(clip, {"ArmL", "ArmR", "Tail"});
      return clip.Done();
    }
    case Motion::Die: {
      Clip clip(1.2f, "once");
      // Upright figures fall on their back, the others on their side.
      const Vec3 fallen = upright ? Vec3{-88, 0, 0} : Vec3{0, 0, 88};
      // Taking the height away again leaves the body 0.2 above the ground, whatever the size of
      // the figure.
      clip.Move("Body", {{0, at(0)}, {0.6f, at(0.22f - height)}, {1, at(0.2f - height)}});
      clip.Turn("Body", {{0, {}}, {0.6f, fallen}, {1, fallen}});
      clip.Turn("ArmL", {{0, {}}, {1, {upright ? -150.f : 20.f, 0, 0}}});
      clip.Turn("ArmR", {{0, {}}, {1, {upright ? -130.f : -20.f, 0, 0}}});
      rest(clip, {"Head", "LegL", "LegR", "Tail"});
      return clip.Done();
    }
    case Motion::Greet: {
      Clip clip(1.6f, "once");
      clip.Move("Body", {{0, at(0)}});
      clip.Lean({{0, {}}, {0.35f, {28, 0, 0}}, {0.65f, {28, 0, 0}}, {1, {}}});
      for (const char* arm : {"ArmL", "ArmR"})
        clip.Turn(arm, {{0, {}}, {0.35f, {-70, 0, 0}}, {0.65f, {-70, 0, 0}}, {1, {}}});
      rest(clip, {"Head"});
      return clip.Done();
    }
  }
  // Reached just by a value outside the enumeration.
  return {};
}
