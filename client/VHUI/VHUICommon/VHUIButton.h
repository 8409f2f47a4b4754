#pragma once

#include <functional>

#include "engine/scene/AssetField.h"
#include "engine/ui/Widgets.h"
#include "engine/world/Audio.h"

// The button of every screen: it clicks, shrinks while pressed, and greys while it does nothing.
class VHUIButton : public engine::Button {
 public:
  enum E_TRANSITION_TYPE { NONE = 0, SCALE = 1 };

  void Fields(engine::FieldVisitor& f);
  static void DefaultLook(engine::GameObject& object, std::string_view caption);
  void OnCreated() override;
  void OnUpdate() override;
  void OnDisabled() override;
  void OnPointerClick(const engine::Pointer&) override;
  void OnPointerDown(const engine::Pointer&) override;
  void OnPointerUp(const engine::Pointer&) override;

  std::function<void()>& onClick = on_click;
  std::function<void()> onClickDown, onClickUp;  // only on buttons with a transition

  engine::AssetRef<engine::Sprite> Disabled;  // shown while not interactable
  engine::Ref<engine::Text> Label;
  bool PlayDefClickSound = true;
  engine::AssetRef<engine::AudioClip> ClickSound;  // in place of the common one
  int TransitionType = SCALE;
  float ScaleOnDown = 0.95f;
  float ScaleSpeed = 10;

 private:
  void PlayClickSound() const;
  void ShowState() override;

  bool _IsInit = false;
  engine::Ref<engine::Image> _Image;
  engine::AssetRef<engine::Sprite> _Normal;
  engine::Color _NormalColor, _NormalFace;
  bool _IsPlain = false;  // shown without its own face
  float _CurScale = 1;
  enum class State { Idle, Pressing, Releasing } _TransitionState = State::Idle;
};
