#pragma once

#include <cmath>
#include <functional>

#include "engine/ui/Graphics.h"
#include "engine/ui/Pointer.h"

namespace engine {

// Does one thing when it is tapped, and shows whether it is pressed or can't be.
class Button : public Component, public PointerHandler {
 public:
  void Fields(FieldVisitor& f);
  static void DefaultLook(GameObject& object, std::string_view caption);
  void OnCreated() override { ShowState(); }
  void OnDisabled() override;
  void OnPointerDown(const Pointer&) override;
  void OnPointerUp(const Pointer&) override;
  void OnPointerClick(const Pointer&) override;

  bool IsInteractable() const { return interactable_; }
  void SetInteractable(bool interactable);

  std::function<void()> on_click;
  Ref<Graphic>
      face;  // takes on the colour of the state; the first graphic of the object if none is set

 protected:
  virtual void ShowState();
  bool interactable_ = true;

 private:
  bool pressed_ = false;
};

class Toggle;

// Of the toggles in a group, one is on.
class ToggleGroup : public Component {
 public:
  void Fields(FieldVisitor& f);
  bool allow_none = false;

 private:
  friend class Toggle;
  std::vector<Ref<Toggle>> members_;
};

class Toggle : public Component, public PointerHandler {
 public:
  void Fields(FieldVisitor& f);
  static void DefaultLook(GameObject& object, std::string_view caption);
  void OnCreated() override;
  void OnPointerClick(const Pointer&) override;

  bool IsOn() const { return is_on_; }
  void Set(bool on, bool notify = true);  // tells only of real changes

  std::function<void(bool)> on_changed;
  Ref<GameObject> mark;      // shown while on
  Ref<GameObject> off_mark;  // shown while off
  Ref<ToggleGroup> group;    // none set: the parent's, if it has one
  bool interactable = true;

 private:
  void Apply(bool on, bool notify);
  void Show();
  bool is_on_ = false;
};

// A value from 0 to 1.
class Slider : public Component, public PointerHandler, public DragHandler {
 public:
  void Fields(FieldVisitor& f);
  static void DefaultLook(GameObject& object, std::string_view caption);
  void OnCreated() override;
  void OnPointerDown(const Pointer& p) override { Follow(p); }
  bool TakesDrag(Vec2 moved) const override { return std::abs(moved.x) >= std::abs(moved.y); }
  void OnDrag(const Pointer& p) override { Follow(p); }

  float Get() const { return value_; }
  void Set(float value, bool notify = true);  // tells only of real changes, and at once

  std::function<void(float)> on_changed;
  Ref<Image> bar;
  Ref<GameObject> handle;
  bool interactable = true;

 private:
  void Follow(const Pointer& p);
  void Show();
  float value_ = 0;
};

}  // namespace engine
