#pragma once

#include <vector>

#include "engine/scene/Engine.h"
#include "engine/ui/Graphics.h"

// The scene where the client starts anew. The logos show after a start only; whoever comes back
// finds the client reset, and goes on at once.
class VHUILogo : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void OnFirstFrame() override;

  std::vector<engine::AssetRef<engine::Sprite>> LogoSprite;  // backgrounds; chance takes one
  engine::Ref<engine::RawImage> BgImage;
  engine::Ref<engine::Image> LogoImage;  // the first logo, at home only
  engine::Ref<engine::Image> MakerLogo;

 private:
  engine::Task<> ShowLogos();
  engine::Task<> Fade();

  bool _FromStartScene = false;
};
