/*
 * Plays meshes like the pages of a flip book: each child shows one renderer at a time, picked from
 * its own play time. The effect starts and advances its children together, and its length follows
 * from its number of frames.
 */
#include "client/VHGame/VHEffect/VHMeshEffect.h"

#include <algorithm>

COMPONENT(VHMeshEffectChild);
COMPONENT(VHMeshEffect);

void VHMeshEffectChild::Fields(engine::FieldVisitor& f) {
  f(FIELD(IsLoop));
  f(FIELD(Renderers), 0);
}

void VHMeshEffectChild::ShowFrame(int frame) {
  if (frame == _PrevFrame) return;
  if (_PrevFrame >= 0) Show(_PrevFrame, false);
  Show(frame, true);
  _PrevFrame = frame;
}

void VHMeshEffectChild::Play() {
  // A looping child runs on when the effect loops and calls Play again.
  if (IsPlaying && IsLoop) return;
  Stop();
  IsPlaying = true;
  if (!Renderers.empty()) ShowFrame(0);
}

void VHMeshEffectChild::Stop() {
  IsPlaying = false;
  _PlayTime = 0;
  // No frame is shown now, so ShowFrame has none to hide and shows even frame 0 anew.
  _PrevFrame = -1;
  for (int i = 0; i < std::ssize(Renderers); ++i) Show(i, false);
}

void VHMeshEffectChild::Advance(float deltaTime) {
  if (!IsPlaying) return;
  const int frames = static_cast<int>(Renderers.size());
  _PlayTime += deltaTime;
  if (_PlayTime >= static_cast<float>(frames) / VHMeshEffect::FPS) {
    // Also catches a child without frames, for which the clamp below would have an upper bound of
    // -1.
    if (!IsLoop || frames == 0) return Stop();
    _PlayTime = 0;
  }
  ShowFrame(std::clamp(static_cast<int>(_PlayTime * VHMeshEffect::FPS), 0, frames - 1));
}

void VHMeshEffect::Fields(engine::FieldVisitor& f) {
  VHEffect::Fields(f);
  f(FIELD(TotNumFrames));
  f(FIELD(ChildFx), 0);
}

void VHMeshEffect::Init() {
  VHEffect::Init();
  Duration = static_cast<float>(TotNumFrames) / FPS;
}

void VHMeshEffect::Play() {
  VHEffect::Play();
  for (const auto& child : ChildFx)
    if (child) child->Play();
}

void VHMeshEffect::Stop() {
  if (_InnerState != EState::PLAYING) return;
  for (const auto& child : ChildFx)
    if (child) child->Stop();
  // Hides at once, without the dying time of the base.
  Kill();
}

void VHMeshEffect::UpdateInner(float deltaTime) {
  VHEffect::UpdateInner(deltaTime);
  // The base may just have ended the effect.
  if (!IsPlaying()) return;
  for (const auto& child : ChildFx)
    if (child) child->Advance(deltaTime);
}
