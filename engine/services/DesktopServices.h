#pragma once

#include <string>

#include "engine/services/Services.h"

namespace engine {

// Puts those of a Linux desktop in place: its language, battery, browser and notifications, and
// its keyring for secrets, where they are kept under the application's name.
void UseDesktop(Services& services, const std::string& application);

// Secrets in the desktop's keyring, through its own tool; without one they last as long as the
// process. It answers through the dispatcher.
std::unique_ptr<SecretStore> MakeKeyring(Dispatcher& dispatcher, const std::string& application,
                                         const std::string& tool = "secret-tool");

}  // namespace engine
