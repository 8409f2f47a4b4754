#pragma once

#include <cstdint>
#include <functional>
#include <map>
#include <string>

namespace engine {

struct NotificationChannel {
  std::string id, name, description;
  int importance = 3;  // 0 none, 2 low, 3 default, 4 high
};

struct Notification {
  int id = 0;
  std::string channel{}, title{}, text{};
  std::int64_t fire_time = 0;  // UTC, milliseconds
  std::string small_icon{}, large_icon{};
};

// Local notifications. One that falls due while the app has the input focus goes to the
// receivers; else the user sees it.
class Notifications {
 public:
  using Receiver = std::function<void(const Notification&)>;

  virtual ~Notifications() = default;
  virtual bool IsAllowed() const { return true; }
  virtual void RequestPermission() {}
  void RegisterChannel(NotificationChannel channel) { channels_[channel.id] = std::move(channel); }
  void Schedule(Notification notification) {  // replaces one with the same id
    scheduled_[notification.id] = std::move(notification);
  }
  void Cancel(int id) { scheduled_.erase(id); }

  int AddReceiver(Receiver receiver);  // returns the id to remove it with
  void RemoveReceiver(int id) { receivers_.erase(id); }

  const std::map<std::string, NotificationChannel>& Channels() const { return channels_; }
  const std::map<int, Notification>& Scheduled() const { return scheduled_; }

  void Update(bool input_focus);

 protected:
  virtual void Display(const Notification&) {}

 private:
  std::map<std::string, NotificationChannel> channels_;
  std::map<int, Notification> scheduled_;
  std::map<int, Receiver> receivers_;
  int last_receiver_ = 0;
};

}  // namespace engine
