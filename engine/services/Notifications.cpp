/*
 * Hands over each notification whose time has come and drops it from the schedule, so nothing is
 * delivered without repeated calls to Update.
 */
#include "engine/services/Notifications.h"

#include <utility>

#include "engine/base/Clock.h"
#include "engine/base/Log.h"

namespace engine {

int Notifications::AddReceiver(Receiver receiver) {
  receivers_[++last_receiver_] = std::move(receiver);
  return last_receiver_;
}

void Notifications::Update(bool input_focus) {
  if (scheduled_.empty()) return;
  const std::int64_t now = TheClock().UtcMilliseconds();
  // All due ones leave the schedule before the first is delivered, so a receiver may schedule or
  // cancel freely, even the same id. They go out by id, not by fire time.
  std::map<int, Notification> due;
  for (auto it = scheduled_.begin(); it != scheduled_.end();) {
    const auto next = std::next(it);
    if (it->second.fire_time <= now) due.insert(scheduled_.extract(it));
    it = next;
  }
  for (const auto& [id, notification] : due) {
    if (!input_focus) {
      Display(notification);
      continue;
    }
    const auto receivers = receivers_;  // one may remove itself
    for (const auto& [receiver_id, receive] : receivers)
      if (receivers_.contains(receiver_id))
        CallSafely("Notifications", [&] { receive(notification); });
  }
}

}  // namespace engine
