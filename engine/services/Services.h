#pragma once

#include <memory>

#include "engine/services/Analytics.h"
#include "engine/services/BackgroundRunner.h"
#include "engine/services/Device.h"
#include "engine/services/Dispatcher.h"
#include "engine/services/Notifications.h"
#include "engine/services/SecretStore.h"
#include "engine/services/SignIn.h"
#include "engine/services/WebView.h"

namespace engine {

// The outside services of the process. Each starts as the plain one that needs nothing and
// touches nothing outside; assign another to replace it.
struct Services {
  Dispatcher dispatcher;
  BackgroundRunner background;
  std::unique_ptr<Device> device = std::make_unique<Device>();
  std::unique_ptr<Notifications> notifications = std::make_unique<Notifications>();
  std::unique_ptr<Analytics> analytics = std::make_unique<Analytics>();
  std::unique_ptr<SignIn> sign_in = std::make_unique<SignIn>();
  std::unique_ptr<SecretStore> secrets = std::make_unique<SecretStore>();
  std::unique_ptr<WebView> web_view = std::make_unique<WebView>();

  // At the start of each frame, and as often while the app is paused.
  void Update();
};

Services& TheServices();
// Null: back to the plain ones. Returns those in use before.
Services* UseServices(Services* services);

}  // namespace engine
