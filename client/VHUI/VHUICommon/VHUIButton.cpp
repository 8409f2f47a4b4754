#include "client/VHUI/VHUICommon/VHUIButton.h"

#include <algorithm>

#include "client/VHDefine/E_EXTRA_SOUND_TYPE.h"
#include "client/VHSoundManager/VHSoundManager.h"
#include "engine/ui/Widgets.h"

COMPONENT(VHUIButton);

namespace {
constexpr engine::Color kDisabledLabel{0.3f, 0.3f, 0.3f, 1};
constexpr engine::Color kDisabledFace{0.8f, 0.8f, 0.8f, 0.85f};

// Runs a copy: the action may replace itself or end the button.
void Run(const std::function<void()>& action) {
  if (const auto call = action) call();
}
}  // namespace

void VHUIButton::Fields(engine::FieldVisitor& f) {
  f(FIELD(Disabled), engine::optional);
  f(FIELD(Label), engine::optional);
  f(FIELD(PlayDefClickSound));
  f(FIELD(ClickSound), engine::optional);
  f(FIELD(TransitionType));
  f(FIELD(ScaleOnDown));
  f(FIELD(ScaleSpeed));
  f(FIELD(_Interactable));
}

void VHUIButton::DefaultLook(engine::GameObject& object, std::string_view caption) {
  engine::Button::DefaultLook(object, caption);
  object.Child("Caption")->SetName("Label");
}

void VHUIButton::OnCreated() {
  _IsInit = true;
  _Image = Owner().GetComponent<engine::Image>();
  if (_Image) _Normal = _Image->sprite;
  if (Label) _NormalColor = Label->color;
  if (!_Interactable) ShowState();
}

void VHUIButton::SetInteractable(bool val) {
  _Interactable = val;
  if (_IsInit) ShowState();
}

void VHUIButton::ShowState() {
  if (_Image) {
    const bool other = !_Interactable && Disabled.Get();
    _Image->sprite = other ? Disabled : _Normal;
    _Image->tint = _Interactable || other ? engine::Color() : kDisabledFace;
  }
  if (Label) Label->color = _Interactable ? _NormalColor : kDisabledLabel;
}

void VHUIButton::OnPointerClick(const engine::Pointer&) {
  if (!_Interactable) return;
  PlayClickSound();
  Run(onClick);
}

void VHUIButton::PlayClickSound() const {
  if (!VHSoundManager::IsValid()) return;
  if (PlayDefClickSound)
    VHSoundManager::PLAY_EXTRA_SOUND(VHEnum::MSG_BTN_SOUND);
  else if (ClickSound.Get())
    VHSoundManager::PLAY_UI_SOUND(ClickSound.Get());
}

void VHUIButton::OnPointerDown(const engine::Pointer&) {
  if (!_Interactable || TransitionType == NONE) return;
  _TransitionState = State::Pressing;
  Run(onClickDown);
}

void VHUIButton::OnPointerUp(const engine::Pointer&) {
  if (!_Interactable || TransitionType == NONE) return;
  _TransitionState = State::Releasing;
  Run(onClickUp);
}

void VHUIButton::OnDisabled() {
  // Hidden in mid-press, it would come back small.
  if (_TransitionState != State::Idle) _TransitionState = State::Releasing;
}

void VHUIButton::OnUpdate() {
  if (_TransitionState == State::Idle || !_Interactable || TransitionType != SCALE) return;
  const float target = _TransitionState == State::Pressing ? ScaleOnDown : 1;
  const float step = ScaleSpeed * engine::TheClock().DeltaTime();
  _CurScale =
      _CurScale < target ? std::min(_CurScale + step, target) : std::max(_CurScale - step, target);
  if (_TransitionState == State::Releasing && _CurScale == 1) _TransitionState = State::Idle;
  Owner().SetLocalScale({_CurScale, _CurScale, _CurScale});
}
