/*
 * Gives a button its sound, its press animation and its look while switched off. Pointer events
 * set the transition state and run the callbacks; OnUpdate then moves the scale towards its target
 * and returns to Idle at full size. ShowState chooses between the normal look, the Disabled
 * picture and a plain dark face. It relies on the sprite and label color that OnCreated stores,
 * and does nothing before that.
 */
#include "client/VHUI/VHUICommon/VHUIButton.h"

#include <algorithm>

#include "client/VHDefine/E_EXTRA_SOUND_TYPE.h"
#include "client/VHSoundManager/VHSoundManager.h"

COMPONENT(VHUIButton);

namespace {
constexpr engine::Color kDisabledLabel{0.3f, 0.3f, 0.3f, 1};  // on a picture made for it
// Without one the face is plain and dark, whatever it was, and the label grey but legible.
constexpr engine::Color kPlainFace = engine::Color::Rgb(0x2B211D);
constexpr engine::Color kPlainLabel = engine::Color::Rgb(0xA39480);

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
  f("_Interactable", interactable_);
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
  // A button loaded as not interactable gets its look here, as ShowState had no effect before
  // _IsInit was set.
  if (!interactable_) ShowState();
}

void VHUIButton::ShowState() {
  // _Normal is still empty before OnCreated, and applying it would wipe the sprite.
  if (!_IsInit) return;
  // Switched off by its own tap, it would stay small.
  if (!interactable_ && _TransitionState == State::Pressing) _TransitionState = State::Releasing;
  // At most one of the two is true; an interactable button is neither and gets its normal look
  // back.
  const bool drawn = !interactable_ && Disabled.Get(), plain = !interactable_ && !drawn;
  if (_Image) {
    _Image->sprite = drawn ? Disabled : _Normal;
    // The face color is saved only on the way into the plain look. A second call while plain would
    // otherwise store kPlainFace as the normal color.
    if (plain && !_IsPlain) {
      _NormalFace = _Image->color;
      // The alpha is carried over, so a see-through face doesn't turn solid when the button is
      // switched off.
      const float alpha = _NormalFace.a;
      _Image->color = kPlainFace;
      _Image->color.a = alpha;
    } else if (!plain && _IsPlain) {
      _Image->color = _NormalFace;
    }
    _IsPlain = plain;
  }
  if (Label) Label->color = plain ? kPlainLabel : drawn ? kDisabledLabel : _NormalColor;
}

void VHUIButton::OnPointerClick(const engine::Pointer&) {
  if (!interactable_) return;
  PlayClickSound();
  Run(onClick);
}

void VHUIButton::PlayClickSound() const {
  if (!VHSoundManager::IsValid()) return;
  // ClickSound is heard only with PlayDefClickSound off; setting the clip alone changes nothing.
  if (PlayDefClickSound)
    VHSoundManager::PLAY_EXTRA_SOUND(VHEnum::MSG_BTN_SOUND);
  else if (ClickSound.Get())
    VHSoundManager::PLAY_UI_SOUND(ClickSound.Get());
}

void VHUIButton::OnPointerDown(const engine::Pointer&) {
  if (!interactable_ || TransitionType == NONE) return;
  _TransitionState = State::Pressing;
  Run(onClickDown);
}

void VHUIButton::OnPointerUp(const engine::Pointer&) {
  if (!interactable_ || TransitionType == NONE) return;
  _TransitionState = State::Releasing;
  Run(onClickUp);
}

void VHUIButton::OnDisabled() {
  // Hidden in mid-press, it would come back small.
  if (_TransitionState != State::Idle) _TransitionState = State::Releasing;
}

void VHUIButton::OnUpdate() {
  if (_TransitionState == State::Idle || TransitionType != SCALE) return;
  const float target = _TransitionState == State::Pressing ? ScaleOnDown : 1;
  const float step = ScaleSpeed * engine::TheClock().DeltaTime();
  // The clamp prevents overshoot: at speed 10 and 1/60 s the step is about 0.167, more than the
  // 0.05 between 1 and 0.95, so the target is reached in one frame.
  _CurScale =
      _CurScale < target ? std::min(_CurScale + step, target) : std::max(_CurScale - step, target);
  // The exact comparison works because std::min returns the target itself, 1, once the step
  // reaches it. The last scale is still written below, before the next update stops at Idle.
  if (_TransitionState == State::Releasing && _CurScale == 1) _TransitionState = State::Idle;
  Owner().SetLocalScale({_CurScale, _CurScale, _CurScale});
}
