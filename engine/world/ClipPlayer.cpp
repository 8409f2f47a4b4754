/*
 * Plays clips without counting time each frame: time_ is the clip's time at game time since_, and
 * Time adds what has passed since, multiplied by the speed. Whatever changes the time, the speed
 * or the enabled state has to settle these two first. Players whose clip has tracks are listed
 * with ClipPoser, whose single task poses them until the list is empty.
 */
#include "engine/world/ClipPlayer.h"

#include <algorithm>

#include "engine/scene/Engine.h"
#include "engine/world/Camera.h"

namespace engine {

COMPONENT(ClipPlayer);

namespace {

constexpr float kReach = 5;  // no figure is larger around its player

}  // namespace

// Poses all who play a clip with tracks, once a frame and only while there are any.
class ClipPoser {
 public:
  // A clip without tracks has nothing to show and is never listed. An index of 0 or more means the
  // player is listed already.
  static void Add(ClipPlayer& player) {
    const AnimationClip* clip = player.Shown();
    if (!clip || clip->tracks.empty() || player.pose_index_ >= 0) return;
    player.pose_index_ = static_cast<int>(players_.size());
    players_.push_back(&player);
    if (!task_.IsRunning()) task_ = Engine::Get().StartTask(Run());
  }
  // The last player fills the gap, so nothing is searched or shifted. The index is set to -1 at
  // the end because the removed player may itself be the last.
  static void Remove(ClipPlayer& player) {
    if (player.pose_index_ < 0) return;
    players_.back()->pose_index_ = player.pose_index_;
    players_[player.pose_index_] = players_.back();
    players_.pop_back();
    player.pose_index_ = -1;
  }

 private:
  static Task<> Run() {
    while (!players_.empty()) {
      sight_.Look();
      ++frame_;
      // Runs backwards because Remove moves the last player into the gap, and that one has had its
      // turn already.
      for (std::size_t i = players_.size(); i-- > 0;) {
        ClipPlayer& player = *players_[i];
        // Asked before posing, so a player that has ended still gets one pose at its end before it
        // leaves the list.
        const bool ends = !player.IsPlaying();
        const int rest = player.always_pose ? 1 : RestOf(player);
        // Adding the index spreads the work: with a rest of 4, neighbours in the list move in
        // different frames. An ended player doesn't wait for its turn, but while unseen it stays
        // listed, so its final pose is taken once a camera sees it.
        if (rest == 0 || (!ends && (frame_ + i) % rest != 0)) continue;
        player.Pose();
        if (ends) Remove(player);
      }
      co_await NextFrame();
    }
  }
  // Every how many frames the figure moves; 0: not at all. Nobody sees a small one's jerks.
  static int RestOf(const ClipPlayer& player) {
    const float size = sight_.SizeOf(player.Owner().WorldPosition(), kReach);
    return size == 0 ? 0 : size > 0.5f ? 1 : size > 0.25f ? 2 : 4;
  }
  static inline std::vector<ClipPlayer*> players_;
  static inline Sight sight_;
  static inline std::size_t frame_ = 0;
  static inline TaskHandle task_;
};

void ClipPlayer::Entry::Fields(FieldVisitor& f) {
  f(FIELD(name));
  f(FIELD(clip));
}

const std::string& ClipPlayer::Entry::Name() const {
  return name.empty() && clip.Get() ? clip.Get()->name : name;
}

void ClipPlayer::Fields(FieldVisitor& f) {
  f("clips", clips_, 0);
  f(FIELD(auto_play));
  f(FIELD(always_pose));
}

void ClipPlayer::OnEnabled() {
  // Starts counting from now, which leaves out the time spent disabled.
  since_ = TheClock().Time();
  if (playing_) ClipPoser::Add(*this);
}

void ClipPlayer::OnDisabled() {
  ClipPoser::Remove(*this);
  // The component counts as inactive already, so Time() stands still.
  const float speed = clips_.empty() ? 1 : clips_[current_].speed;
  if (playing_) time_ += (TheClock().Time() - since_) * speed;
}

int ClipPlayer::IndexOf(std::string_view name) const {
  const auto found = std::ranges::find(clips_, name, &Entry::Name);
  return found == clips_.end() ? -1 : static_cast<int>(found - clips_.begin());
}

ClipPlayer::Clip ClipPlayer::Find(std::string_view name) const {
  const int index = IndexOf(name);
  return index < 0 ? nullptr : clips_[index].clip.Get();
}

void ClipPlayer::AddClip(Clip clip, std::string name) {
  const int index = IndexOf(name);
  Entry& entry = index < 0 ? clips_.emplace_back() : clips_[index];
  // A replaced entry goes back to speed 1 and an empty pose, so the objects of its tracks are
  // searched anew.
  entry = {std::move(name), AssetRef<AnimationClip>(std::move(clip)), 1, {}};
}

std::vector<std::string> ClipPlayer::Names() const {
  std::vector<std::string> names;
  for (const Entry& entry : clips_) names.push_back(entry.Name());
  return names;
}

ClipPlayer::Clip ClipPlayer::Current() const {
  return clips_.empty() ? nullptr : clips_[current_].clip.Get();
}

const AnimationClip* ClipPlayer::Shown() const {
  return clips_.empty() ? nullptr : clips_[current_].clip.Get().get();
}

bool ClipPlayer::Play(std::string_view name) {
  const int index = name.empty() ? current_ : IndexOf(name);
  // Without a name the index can be 0 while there are no clips, so the list is checked before it
  // is read.
  if (index < 0 || clips_.empty() || !clips_[index].clip.Get()) return false;
  current_ = index;
  // Must come before SetTime, which lists the player for posing only while it is playing.
  playing_ = true;
  SetTime(0);
  return true;
}

// The objects stay as they were last posed.
void ClipPlayer::Stop() {
  playing_ = false;
  time_ = 0;
  ClipPoser::Remove(*this);
}

double ClipPlayer::Time() const {
  if (!playing_ || !IsActive()) return time_;
  return time_ + (TheClock().Time() - since_) * clips_[current_].speed;
}

void ClipPlayer::SetTime(double time) {
  time_ = time;
  since_ = TheClock().Time();
  if (playing_ && IsActive()) ClipPoser::Add(*this);
}

// A clip played once ends by its time alone, while playing_ stays set. The other wraps go on until
// Stop.
bool ClipPlayer::IsPlaying() const {
  if (!playing_) return false;
  const AnimationClip* clip = Shown();
  return clip && (clip->wrap != ClipWrap::Once || Time() < clip->length);
}

void ClipPlayer::SetSpeed(float speed) {
  if (clips_.empty()) return;
  // Settles the time at the old speed first. Otherwise 2 seconds played at speed 1 would jump to 6
  // when the speed becomes 3.
  SetTime(Time());
  clips_[current_].speed = speed;
}

float ClipPlayer::NormalizedTime() const {
  const Clip clip = Current();
  return clip && clip->length > 0 ? static_cast<float>(Time() / clip->length) : 0;
}

void ClipPlayer::SetNormalizedTime(float time) {
  if (const Clip clip = Current()) SetTime(static_cast<double>(time) * clip->length);
}

void ClipPlayer::Pose() {
  const AnimationClip* clip = Shown();
  if (!clip) return;
  // Each entry has its own pose, so switching back to a clip needs no new search for its objects.
  clips_[current_].pose.Take(*clip, Owner(), WrappedTime(*clip, Time()));
}

}  // namespace engine
