#pragma once

#include "engine/ui/Graphics.h"

// Covers the screen with a colour, or uncovers it.
class VHUIFader : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f) { f(FIELD(FadeImage)); }
  void OnCreated() override { FadeImage->Owner().SetActive(false); }
  engine::Task<> StartFade(engine::Color color, bool isFadeIn, float fadeDuration);  // real seconds

  engine::Ref<engine::Image> FadeImage;
};
