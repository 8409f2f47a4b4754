/*
 * Switches a component on and off and ties tasks and delayed calls to it. The engine keeps both,
 * with the component as their owner, while flags here note that it ever had some.
 */
#include "engine/scene/Component.h"

#include <algorithm>

#include "engine/base/Log.h"
#include "engine/scene/Engine.h"

namespace engine {

void Component::SetEnabled(bool enabled) {
  if (enabled_ == enabled) return;
  enabled_ = enabled;
  // Without an owner only the flag changes.
  if (owner_) Engine::Get().SyncHooks(*this);
}

bool Component::IsDoomed() const {
  return doomed_ || owner_->IsDoomed();
}

TaskHandle Component::StartTask(Task<> task) {
  if (!owner_->IsActive() || destroyed_) {
    LogError("Component.StartTask> " + type_->name + " on \"" + owner_->Name() +
             "\" is inactive!!");
    return {};
  }
  has_tasks_ = true;
  return Engine::Get().Tasks().Start(std::move(task), this);
}

void Component::CallLater(std::string_view name, double delay, std::function<void()> call,
                          double period) {
  has_calls_ = true;
  Engine::Get().calls_.push_back(std::make_unique<Engine::DelayedCall>(Engine::DelayedCall{
      this, std::string(name), TheClock().Time() + delay, period, std::move(call)}));
}

void Component::CancelCall(std::string_view name) {
  // Spares components that never used CallLater the walk through everyone's calls.
  if (!has_calls_) return;
  // Marks each call of that name and leaves the entries in the list.
  for (const auto& call : Engine::Get().calls_)
    if (call->owner == this && call->name == name) call->cancelled = true;
}

}  // namespace engine
