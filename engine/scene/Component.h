#pragma once

#include <functional>
#include <string_view>

#include "engine/scene/ComponentType.h"
#include "engine/scene/Ref.h"
#include "engine/scene/Task.h"

namespace engine {

class GameObject;

// Behaviour on a GameObject. Hooks run in this order:
//   OnCreated     once, when the object first becomes effectively active (never the constructor)
//   OnEnabled     when the object is active and the component enabled; paired with OnDisabled
//   OnFirstFrame  once, before the first update
//   OnUpdate, OnLateUpdate  each frame while enabled; classes without them are never visited
//   OnDisabled    also before destruction and scene unload
//   OnDestroyed   always, even for an object that was never active
// A hook that throws is logged and the frame goes on.
class Component : public Object {
 public:
  virtual void OnCreated() {}
  virtual void OnEnabled() {}
  virtual void OnFirstFrame() {}
  virtual void OnUpdate() {}
  virtual void OnLateUpdate() {}
  virtual void OnDisabled() {}
  virtual void OnDestroyed() {}
  virtual void OnAppPaused(bool /*paused*/) {}
  // After GameObject::WatchPlace. Runs in the middle of the change: take a note, nothing more.
  virtual void OnMoved() {}

  // Names the fields that a layout sets; see FIELD.
  void Fields(FieldVisitor&) {}
  // Components of a lower order update first.
  static constexpr int kUpdateOrder = 0;

  GameObject& Owner() const { return *owner_; }
  const ComponentType& Type() const { return *type_; }
  bool IsEnabled() const { return enabled_; }
  void SetEnabled(bool enabled);
  // Enabled, on an object that is effectively active.
  bool IsActive() const { return hooks_enabled_; }
  bool IsDoomed() const;

  // Runs the task at once up to its first wait. It ends with the component, and when the object
  // becomes inactive.
  TaskHandle StartTask(Task<> task);
  // Calls `call` after `delay` seconds of game time, then every `period` if that is above zero.
  // Goes on while the object is inactive and ends with the component.
  void CallLater(std::string_view name, double delay, std::function<void()> call,
                 double period = 0);
  void CancelCall(std::string_view name);

 protected:
  Component() = default;

 private:
  friend class Copier;
  friend class Engine;
  friend class GameObject;
  friend class UpdateList;
  GameObject* owner_ = nullptr;
  const ComponentType* type_ = nullptr;
  int update_index_ = -1, late_index_ = -1;
  bool enabled_ = true;
  bool created_ = false;
  bool hooks_enabled_ = false;  // OnEnabled ran and OnDisabled has not yet
  bool first_frame_done_ = false;
  bool doomed_ = false;
  bool destroyed_ = false;
  bool has_calls_ = false, has_tasks_ = false;
};

}  // namespace engine
