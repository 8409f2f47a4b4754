/*
 * Plays an actor's motions by name on the model's player and restarts the clock with each motion
 * that begins.
 */
#include "client/VHGame/VHActors/parts/ClipMotion.h"

#include "engine/base/Format.h"
#include "engine/base/Log.h"

void ClipMotion::Take(engine::ClipPlayer* player) {
  _Anim = player;
  // A new model has played nothing yet, so its first motion must not pass for a repetition.
  _PrevAnimClip = nullptr;
  Time = Length = 0;
  if (player) player->always_pose = false;
}

bool ClipMotion::Play(const VH_ANIM_DATA& row, Clip loaded, std::string_view failed) {
  if (loaded) _Anim->AddClip(std::move(loaded), row.mAnimName);
  const Clip clip = HasPlayer() ? _Anim->Find(row.mAnimName) : nullptr;
  // Returning here leaves the clock alone too; a clip that plays once starts over.
  if (clip && clip == _PrevAnimClip && clip->wrap != engine::ClipWrap::Once && _Anim->IsPlaying())
    return false;
  Time = 0;
  Length = clip ? clip->length : 1;
  if (clip) {
    _Anim->Play(row.mAnimName);
    _PrevAnimClip = clip;
  } else if (HasPlayer()) {
    engine::LogError(engine::Format("{0}({1})!!", failed, row.mAnimName));
  }
  return clip != nullptr;
}

void ClipMotion::SetToEnd() {
  if (HasPlayer()) _Anim->SetNormalizedTime(1);
}
