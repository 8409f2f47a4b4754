#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/world/AnimationClip.h"

namespace engine {

// Plays the steps of some tracks, on each one after the other, all tracks beside one another. On game
// time; a hidden one rests.
//
//   "Timeline": {"tracks": [{"name": "Items", "steps": [{"wait": 0.2, "clip": …}, {"clip": …}]}]}
class Timeline : public Component {
 public:
  struct Step {
    void Fields(FieldVisitor& f);
    double Length() const;  // with the wait
    double wait = 0;        // before it begins, in the pose that was reached
    AssetRef<AnimationClip> clip;
    ClipPose pose;
  };
  struct Track {
    void Fields(FieldVisitor& f);
    std::string name;
    Ref<GameObject> object;  // whose parts the clips move; the timeline's own if none is set
    std::vector<Step> steps;
  };

  void Fields(FieldVisitor& f);
  void OnUpdate() override;

  void Play();  // from the beginning
  // Ends it where it is. `on_stopped` runs inside the call, even if nothing was playing.
  void Stop();
  bool IsPlaying() const { return playing_; }
  double Length() const;
  void SetTime(double time) { time_ = time; }
  void Evaluate();  // shows the moment that was set

  std::vector<Track> tracks;
  std::function<void(Timeline&)> on_stopped;  // also when it has run out

 private:
  double time_ = 0;
  bool playing_ = false;
};

}  // namespace engine
