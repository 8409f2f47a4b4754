/*
 * Builds animation clips from parsed data and puts game objects where a clip has them at a given
 * moment. Read refuses malformed input and keys out of time order, and ValueAt relies on that
 * order when it searches. For playback, a running time goes through WrappedTime to become a moment
 * inside the clip. ClipPose::Take then samples the key lists at that moment and writes the results
 * to the objects.
 */
#include "engine/world/AnimationClip.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>

#include "engine/ui/Canvas.h"

namespace engine {
namespace {

template <typename V>
V Between(V a, V b, float t) {
  return a + (b - a) * t;
}

// A quaternion and its negative are the same rotation, so a negative dot product flips the weight
// of b. The weighted sum is shorter than 1 between the ends and is scaled back to unit length; if
// it cancels out to zero, a is returned.
Quat Between(Quat a, Quat b, float t) {
  const float dot = a.x * b.x + a.y * b.y + a.z * b.z + a.w * b.w;
  const float s = dot < 0 ? -t : t, r = 1 - t;  // the shorter way round
  const Quat q{a.x * r + b.x * s, a.y * r + b.y * s, a.z * r + b.z * s, a.w * r + b.w * s};
  const float length = std::sqrt(q.x * q.x + q.y * q.y + q.z * q.z + q.w * q.w);
  return length > 0 ? Quat{q.x / length, q.y / length, q.z / length, q.w / length} : a;
}

template <typename Key>
auto ValueAt(const std::vector<Key>& keys, float time) {
  const auto next = std::ranges::upper_bound(keys, time, {}, &Key::time);
  if (next == keys.begin()) return next->to;
  const auto last = std::prev(next);
  if (next == keys.end()) return last->to;
  return Between(last->to, next->to, (time - last->time) / (next->time - last->time));
}

void Fade(GameObject& object, float alpha) {
  AlphaGroup* group = object.GetComponent<AlphaGroup>();
  (group ? *group : object.AddComponent<AlphaGroup>()).alpha = alpha;
}

// Keys are lists of a time and `count` numbers.
template <typename Add>
void ReadKeys(const Value& keys, std::size_t count, const Add& add) {
  float last = -1;
  for (const Value& key : keys.AsList()) {
    // Room for the time and three values, so count must not be above 3. The size check below comes
    // first and keeps a longer list from writing past the end.
    float numbers[4];
    const Value::List& list = key.AsList();
    bool good = list.size() == count + 1;
    for (std::size_t i = 0; good && i < list.size(); ++i) good = list[i].To(numbers[i]);
    // Negated this way, the comparison also refuses a time that is not a number. Equal times pass.
    if (!good || !(numbers[0] >= last))
      throw std::runtime_error("a key has a time, none before the last, and " +
                               std::to_string(count) + " numbers");
    last = numbers[0];
    add(numbers[0], numbers + 1);
  }
}

ClipWrap ReadWrap(const Value& word) {
  if (word.IsNull() || word.AsText() == "once") return ClipWrap::Once;
  if (word.AsText() == "loop") return ClipWrap::Loop;
  if (word.AsText() == "ping-pong") return ClipWrap::PingPong;
  throw std::runtime_error("unknown word " + WriteJson(word, false));
}

}  // namespace

std::shared_ptr<AnimationClip> AnimationClip::Read(const Value& value) {
  auto clip = std::make_shared<AnimationClip>();
  // Also refuses a length that is not a number.
  if (!value["length"].To(clip->length) || !(clip->length > 0))
    throw std::runtime_error("a clip without a length");
  clip->wrap = ReadWrap(value["wrap"]);
  for (const auto& [object, track] : value["tracks"].AsMembers()) {
    Track& added = clip->tracks.emplace_back();
    added.object = object;
    ReadKeys(track["positions"], 3, [&](float time, const float* to) {
      added.positions.push_back({time, {to[0], to[1], to[2]}});
    });
    ReadKeys(track["scales"], 3, [&](float time, const float* to) {
      added.scales.push_back({time, {to[0], to[1], to[2]}});
    });
    // Angles become quaternions here, so playback takes the shorter way between two keys. Keys 360
    // degrees apart show no motion; a full turn needs keys in between.
    ReadKeys(track["turns"], 3, [&](float time, const float* to) {
      added.rotations.push_back({time, Quat::Euler({to[0], to[1], to[2]})});
    });
    ReadKeys(track["places"], 2, [&](float time, const float* to) {
      added.places.push_back({time, {to[0], to[1]}});
    });
    ReadKeys(track["alphas"], 1, [&](float time, const float* to) {
      added.alphas.push_back({time, to[0]});
    });
  }
  return clip;
}

// With length 2, a loop at 5 shows 1 and at -0.5 shows 1.5. Ping-pong has a round of 4, so 3 lies
// on the way back and shows 1. A time of exactly the length stays there, where a loop would
// otherwise jump to 0.
float WrappedTime(const AnimationClip& clip, double time) {
  const double length = clip.length;
  if (!(length > 0)) return 0;
  if (clip.wrap == ClipWrap::Once || time == length)
    return static_cast<float>(std::clamp(time, 0.0, length));
  const double round = clip.wrap == ClipWrap::Loop ? length : 2 * length;
  double at = std::fmod(time, round);
  if (at < 0) at += round;
  return static_cast<float>(at > length ? round - at : at);
}

void ClipPose::Take(const AnimationClip& clip, GameObject& player, float time) {
  // Names are searched only when the clip or its number of tracks changes, not on each call. The
  // player isn't compared, so a pose must stay with one player.
  if (clip_ != &clip || objects_.size() != clip.tracks.size()) {
    clip_ = &clip;
    objects_.clear();
    for (const auto& track : clip.tracks)
      objects_.push_back(track.object.empty() ? &player : player.FindBelow(track.object));
  }
  for (std::size_t i = 0; i < objects_.size(); ++i) {
    GameObject* object = objects_[i].Get();
    if (!object) continue;
    const AnimationClip::Track& track = clip.tracks[i];
    if (!track.positions.empty()) object->SetLocalPosition(ValueAt(track.positions, time));
    if (!track.rotations.empty()) object->SetLocalRotation(ValueAt(track.rotations, time));
    if (!track.scales.empty()) object->SetLocalScale(ValueAt(track.scales, time));
    if (!track.places.empty()) object->Rect().position = ValueAt(track.places, time);
    if (!track.alphas.empty()) Fade(*object, ValueAt(track.alphas, time));
  }
}

}  // namespace engine
