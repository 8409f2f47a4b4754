#pragma once

#include <map>
#include <optional>
#include <string>

namespace engine {

// Keeps secrets for the user; this one only as long as the process runs.
class SecretStore {
 public:
  virtual ~SecretStore() = default;
  virtual std::optional<std::string> Get(const std::string& name);
  virtual void Set(const std::string& name, const std::string& secret) { secrets_[name] = secret; }
  virtual void Delete(const std::string& name) { secrets_.erase(name); }

 private:
  std::map<std::string, std::string> secrets_;
};

}  // namespace engine
