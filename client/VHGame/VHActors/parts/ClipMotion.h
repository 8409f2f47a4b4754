#pragma once

#include <string_view>

#include "client/VHDataTable/VHAssetDataTable/VHAnimData.h"
#include "engine/world/ClipPlayer.h"

// The motion of a model, and the clock by which its actor acts. The clock runs with the actor, not
// with the picture: a figure that nobody sees hits and falls in time.
class ClipMotion {
 public:
  using Clip = engine::ClipPlayer::Clip;

  void Take(engine::ClipPlayer* player);  // null: the model doesn't move
  bool HasPlayer() const { return _Anim.Get() != nullptr; }

  // Starts the row's motion and tells whether it did: one that repeats itself already goes on
  // undisturbed. Without a clip the clock starts anew and ends after a second. `failed` names for
  // the log who couldn't load it.
  template <class Row>
  bool Play(const Row& row, Clip (*load)(const Row*), std::string_view failed) {
    return Play(row, HasPlayer() && !_Anim->Find(row.mAnimName) ? load(&row) : nullptr, failed);
  }
  void Advance(float deltaTime) {
    if (Time < 300) Time += deltaTime;
  }
  bool HasEnded() const { return Time >= Length; }
  void SetToEnd();  // shows the last frame

  float Time = 0, Length = 0;  // seconds

 private:
  bool Play(const VH_ANIM_DATA& row, Clip loaded, std::string_view failed);

  engine::Ref<engine::ClipPlayer> _Anim;
  Clip _PrevAnimClip;
};
