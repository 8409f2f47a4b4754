#pragma once

#include <functional>
#include <map>
#include <optional>
#include <string>

namespace engine {

// Keeps secrets for the user; this one only as long as the process runs. Answers come on the main
// thread: at once, or after the user has unlocked the place.
class SecretStore {
 public:
  using GetAction = std::function<void(const std::optional<std::string>& secret)>;
  using SetAction = std::function<void(bool success)>;

  virtual ~SecretStore() = default;
  virtual void Get(const std::string& name, GetAction answer);
  virtual void Set(const std::string& name, const std::string& secret, SetAction done = {});
  virtual void Delete(const std::string& name) { secrets_.erase(name); }

 protected:
  bool Knows(const std::string& name) const { return secrets_.contains(name); }

 private:
  std::map<std::string, std::string> secrets_;
};

}  // namespace engine
