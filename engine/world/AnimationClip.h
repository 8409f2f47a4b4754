#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/scene/AssetField.h"
#include "engine/scene/GameObject.h"

namespace engine {

enum class ClipWrap { Once, Loop, PingPong };

// A motion. Game rules need its length and wrapping alone; tracks make it visible.
//
//   { "length": 0.3, "wrap": "loop",
//     "tracks": { "Badge": {"scales": [[0, 1,1,1], [0.15, 1.2,1.2,1], [0.3, 1,1,1]]},
//                 "": {"places": [[0, 0,-40], [0.3, 0,0]], "alphas": [[0, 0], [0.3, 1]]} } }
//
// A file of a bundle, or written into the field of a layout that takes a clip.
struct AnimationClip {
  template <typename V>
  struct Key {
    float time;
    V to;
  };
  using Move = Key<Vec3>;
  using Turn = Key<Quat>;
  // What one object does, in its parent's space; keys by time. An empty list leaves that part alone.
  struct Track {
    std::string object;  // the nearest of that name below; empty: the player itself
    std::vector<Move> positions, scales;
    std::vector<Turn> rotations;     // "turns", in degrees
    std::vector<Key<Vec2>> places;   // of a widget, from its anchors
    std::vector<Key<float>> alphas;  // of a widget with all that it holds
  };
  // Throws std::runtime_error for what is no clip.
  static std::shared_ptr<AnimationClip> Read(const Value& value);

  std::string name;
  float length = 0;  // seconds
  ClipWrap wrap = ClipWrap::Once;
  std::vector<Track> tracks;
};

// The moment of the clip that is seen after that much playing.
float WrappedTime(const AnimationClip& clip, double time);

// Puts the objects of one player where a clip has them, and remembers which those are.
class ClipPose {
 public:
  void Take(const AnimationClip& clip, GameObject& player, float time);

 private:
  const AnimationClip* clip_ = nullptr;
  std::vector<Ref<GameObject>> objects_;  // of the tracks
};

}  // namespace engine
