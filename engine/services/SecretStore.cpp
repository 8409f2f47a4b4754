#include "engine/services/SecretStore.h"

namespace engine {

std::optional<std::string> SecretStore::Get(const std::string& name) {
  const auto found = secrets_.find(name);
  return found == secrets_.end() ? std::nullopt : std::optional(found->second);
}

}  // namespace engine
