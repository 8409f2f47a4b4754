/*
 * Gives the process one current set of services and drives it frame by frame.
 */
#include "engine/services/Services.h"

#include <utility>

#include "engine/services/Preferences.h"

namespace engine {

// Completions posted to the dispatcher run before notifications are handed out, and the input
// focus is read only after them.
void Services::Update() {
  device->BeginFrame();
  ThePreferences().Update();
  dispatcher.Run();
  background.Update();
  notifications->Update(device->input_focus);
}

bool WebView::Show(const WebPage& page) {
  return TheServices().device->OpenUrl(page.url);
}

namespace {
Services* current = nullptr;
}

Services& TheServices() {
  static Services plain;
  return current ? *current : plain;
}

// Takes no ownership: the object must live until it is replaced.
Services* UseServices(Services* services) {
  return std::exchange(current, services);
}

}  // namespace engine
