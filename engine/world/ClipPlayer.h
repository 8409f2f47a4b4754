#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/world/AnimationClip.h"

namespace engine {

// Plays clips by name, one at a time, on game time. While the component is disabled or its object
// inactive, the motion stands still and still counts as playing.
class ClipPlayer : public Component {
 public:
  using Clip = std::shared_ptr<const AnimationClip>;

  void Fields(FieldVisitor& f);
  void OnCreated() override {
    if (auto_play) Play();
  }
  void OnEnabled() override;
  void OnDisabled() override;

  Clip Find(std::string_view name) const;     // null if there is none
  void AddClip(Clip clip, std::string name);  // in place of one of that name
  std::vector<std::string> Names() const;     // in the layout's order, then as added
  Clip Current() const;                       // the first clip, until another is played

  // Starts a clip from its beginning; without a name the current one. False if there is none.
  bool Play(std::string_view name = {});
  void Stop();  // and rewinds
  bool IsPlaying() const;

  // Of the current clip. Each clip keeps its speed. Time 1 is the last frame of the first run.
  void SetSpeed(float speed);
  float NormalizedTime() const;
  void SetNormalizedTime(float time);
  void Pose();  // takes the pose of this moment now, not with the frame's other players

  bool auto_play = false;  // begins with the first clip as soon as it is seen
  // Off: the pose rests while no camera sees the figure, and follows in fewer steps while it is far
  // away. IsPlaying doesn't notice.
  bool always_pose = true;

 private:
  friend class ClipPoser;
  struct Entry {
    void Fields(FieldVisitor& f);
    const std::string& Name() const;
    std::string name;  // empty: the clip's own
    AssetRef<AnimationClip> clip;
    float speed = 1;
    ClipPose pose;
  };
  const AnimationClip* Shown() const;        // the current clip
  int IndexOf(std::string_view name) const;  // -1 if there is none
  double Time() const;                       // since the start, in the clip's seconds
  void SetTime(double time);

  std::vector<Entry> clips_;
  int current_ = 0;
  bool playing_ = false;
  int pose_index_ = -1;          // among those who are posed each frame
  double time_ = 0, since_ = 0;  // it was `time_` at the game time `since_`
};

}  // namespace engine
