#pragma once

#include "engine/scene/AssetField.h"
#include "engine/ui/Graphics.h"

// Shows one picture after another, fading from each to the next, as long as it is in sight.
class VHUIBannerChanger : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void OnEnabled() override;

  engine::Ref<engine::Image> BannerImage;
  std::vector<engine::AssetRef<engine::Sprite>> bannerSprites;
  float m_ChangeInterval = 1, m_FadeDuration = 0.5f;  // seconds

 private:
  engine::Task<> BannerChangeRoutine();
  engine::Task<> Fade(float from, float to);

  engine::Ref<engine::AlphaGroup> _Group;
};
