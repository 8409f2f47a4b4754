/*
 * Holds the state of buttons, toggles and sliders and shows it. Pointer calls and setters change
 * the state first, then redraw it through ShowState or Show, and tell the callback last, so a
 * callback finds the widget already up to date. Callbacks are copied before they are called.
 */
#include "engine/ui/Widgets.h"

#include <algorithm>

#include "engine/ui/Theme.h"

namespace engine {
namespace {

constexpr Color kPressedTint{0.72f, 0.72f, 0.72f, 1};
constexpr Color kDisabledTint{0.6f, 0.6f, 0.6f, 0.45f};

Text& Caption(GameObject& parent, std::string_view caption, Vec2 margin) {
  GameObject& label = GameObject::Create("Caption", &parent);
  Fill(label, margin);
  Text& text = label.AddComponent<Text>();
  text.Set(caption);
  return text;
}

Image& Box(GameObject& object, Color color, float radius = theme::kRadius) {
  Image& image = object.AddComponent<Image>();
  image.color = color;
  image.radius = radius;
  return image;
}

}  // namespace

COMPONENT(Button);
COMPONENT(Toggle);
COMPONENT(ToggleGroup);
COMPONENT(Slider);

// --- Button

void Button::Fields(FieldVisitor& f) {
  f(FIELD(face), optional);
  f("interactable", interactable_);
}

void Button::DefaultLook(GameObject& object, std::string_view caption) {
  Box(object, theme::kRaised).shade = 0.15f;
  Text& text = Caption(object, caption, {14, 6});
  text.align = {0.5f, 0.5f};
  text.bold = true;
}

// Without this, a button disabled while held would keep its pressed state until the next
// OnPointerUp.
void Button::OnDisabled() {
  pressed_ = false;
  ShowState();
}

void Button::OnPointerDown(const Pointer&) {
  pressed_ = true;
  ShowState();
}

void Button::OnPointerUp(const Pointer&) {
  pressed_ = false;
  ShowState();
}

void Button::OnPointerClick(const Pointer&) {
  if (!interactable_ || !on_click) return;
  const auto call = on_click;  // may be replaced from inside
  call();
}

void Button::SetInteractable(bool interactable) {
  interactable_ = interactable;
  ShowState();
}

void Button::ShowState() {
  if (!face) face = Owner().GetComponent<Graphic>();
  // Disabled wins over pressed: a button that isn't interactable still records the press but
  // doesn't show it.
  if (face) face->tint = !interactable_ ? kDisabledTint : pressed_ ? kPressedTint : Color();
}

// --- Toggle

void ToggleGroup::Fields(FieldVisitor& f) {
  f(FIELD(allow_none));
}

void Toggle::Fields(FieldVisitor& f) {
  f("is_on", is_on_);
  f(FIELD(mark), optional);
  f(FIELD(off_mark), optional);
  f(FIELD(group), optional);
  f(FIELD(interactable));
}

void Toggle::DefaultLook(GameObject& object, std::string_view caption) {
  Box(object, {0, 0, 0, 0});
  GameObject& box = GameObject::Create("Box", &object);
  box.Rect() = {{0, 0.5f}, {0, 0.5f}, {0, 0.5f}, {4, 0}, {36, 36}};
  Box(box, theme::kInk, 8);
  GameObject& frame = GameObject::Create("Frame", &box);
  Fill(frame);
  Box(frame, theme::kLine, 8).outline = 2;
  GameObject& mark = GameObject::Create("mark", &box);
  Fill(mark, {8, 8});
  Box(mark, theme::kAccent, 4);
  Caption(object, caption, {}).Owner().Rect().size = {-52, 0};
  object.Child("Caption")->Rect().position = {26, 0};
}

// This is the only place where a toggle joins its group, so the group has to be set before it
// runs.
void Toggle::OnCreated() {
  if (!group && Owner().Parent()) group = Owner().Parent()->GetComponent<ToggleGroup>();
  if (group) group->members_.push_back(this);
  Show();
}

void Toggle::Show() {
  if (mark) mark->SetActive(is_on_);
  if (off_mark) off_mark->SetActive(!is_on_);
}

void Toggle::OnPointerClick(const Pointer&) {
  // Where one must stay on, tapping the one that is on does nothing. Set(false) from code is not
  // held to this.
  if (!interactable || (is_on_ && group && !group->allow_none)) return;
  Set(!is_on_);
}

void Toggle::Set(bool on, bool notify) {
  if (on == is_on_) return;
  // The others go off first, so their callbacks run before this toggle is on. The loop uses a
  // copy, because a callback may create a toggle and so lengthen members_.
  if (on && group)
    for (const Ref<Toggle>& other : std::vector(group->members_))
      if (other && other != this) other->Apply(false, notify);
  Apply(on, notify);
}

void Toggle::Apply(bool on, bool notify) {
  // Keeps members that are off already silent, and catches the case that a callback in Set's loop
  // has switched this toggle meanwhile.
  if (on == is_on_) return;
  is_on_ = on;
  Show();
  if (!notify || !on_changed) return;
  const auto call = on_changed;
  call(on);
}

// --- Slider

void Slider::Fields(FieldVisitor& f) {
  f(FIELD(bar), optional);
  f(FIELD(handle), optional);
  f(FIELD(interactable));
  f("value", value_);
}

void Slider::DefaultLook(GameObject& object, std::string_view) {
  Box(object, {0, 0, 0, 0});
  const auto stripe = [&](const char* name, Color color) -> Image& {
    GameObject& o = GameObject::Create(name, &object);
    // The stripe is 36 narrower than the slider, 18 at each end. Show and Follow use the same 18
    // and 36, so they must change together.
    o.Rect() = {{0, 0.5f}, {1, 0.5f}, {0.5f, 0.5f}, {}, {-36, 10}};
    return Box(o, color, 5);
  };
  stripe("Groove", theme::kInk);
  stripe("bar", theme::kAccent);
  GameObject& handle = GameObject::Create("handle", &object);
  handle.Rect().size = {34, 34};
  Box(handle, theme::kText, 17).shade = 0.2f;
}

static float InRange(float value) {
  return value > 0 ? std::min(value, 1.f) : 0;  // also for a value that is no number
}

void Slider::OnCreated() {
  value_ = InRange(value_);  // a layout may say anything
  Show();
}

void Slider::Set(float value, bool notify) {
  value = InRange(value);
  // Compared after clamping, so dragging on beyond an end tells nothing more.
  if (value == value_) return;
  value_ = value;
  Show();
  if (!notify || !on_changed) return;
  const auto call = on_changed;
  call(value);
}

void Slider::Show() {
  if (bar) bar->fill = value_;
  if (!handle) return;
  UIRect& r = handle->Rect();
  r.anchor_min = r.anchor_max = {value_, 0.5f};
  // The offset runs from 18 at value 0 through 0 at one half to -18 at value 1.
  r.position = {18 - 36 * value_, 0};  // stays inside at both ends
}

void Slider::Follow(const Pointer& p) {
  if (!interactable) return;
  const Rect rect = RectOf(Owner());
  const float room = rect.width - 36;
  // Reverses Show. With a width of 236 the room is 200, and a finger 118 from the left gives (118
  // - 18) / 200 = 0.5. A slider no wider than 36 has no room to divide by and ignores the finger.
  if (room > 0) Set((ToLocalPoint(Owner(), p.position).x - rect.x - 18) / room);
}

}  // namespace engine
