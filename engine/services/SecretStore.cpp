/*
 * Answers from a map before the call returns; an unknown name gives nothing, which differs from a
 * stored empty secret.
 */
#include "engine/services/SecretStore.h"

namespace engine {

void SecretStore::Get(const std::string& name, GetAction answer) {
  const auto found = secrets_.find(name);
  answer(found == secrets_.end() ? std::nullopt : std::optional(found->second));
}

void SecretStore::Set(const std::string& name, const std::string& secret, SetAction done) {
  secrets_[name] = secret;
  if (done) done(true);
}

}  // namespace engine
