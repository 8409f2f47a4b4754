#pragma once

#include <vector>

#include "client/VHGame/VHEffect/VHEffect.h"
#include "engine/world/Renderer.h"

// A film whose pictures are renderers, 30 a second. One of them shows at a time.
class VHMeshEffectChild : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  void Play();  // one that repeats itself already goes on
  void Stop();
  void Advance(float deltaTime);

  bool IsLoop = false;
  std::vector<engine::Ref<engine::Renderer>> Renderers;
  bool IsPlaying = false;

 private:
  void ShowFrame(int frame);
  void Show(int frame, bool val) {
    if (Renderers[frame]) Renderers[frame]->SetEnabled(val);
  }

  int _PrevFrame = -1;
  float _PlayTime = 0;
};

// An effect of such films.
class VHMeshEffect : public VHEffect {
 public:
  static constexpr float FPS = 30;

  void Fields(engine::FieldVisitor& f);
  void Init() override;
  void Play() override;
  void Stop() override;  // at once
  void UpdateInner(float deltaTime) override;

  int TotNumFrames = 0;
  std::vector<engine::Ref<VHMeshEffectChild>> ChildFx;
};
