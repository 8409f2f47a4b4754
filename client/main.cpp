// Puts engine, window and game together.

#include <cstdio>
#include <cstdlib>
#include <filesystem>

#include "client/VHApp/VHAppDef.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHUI/VHStartClient.h"
#include "engine/assets/BundleCache.h"
#include "engine/assets/Resources.h"
#include "engine/net/TcpNetwork.h"
#include "engine/services/DesktopServices.h"
#include "engine/services/Preferences.h"
#include "engine/window/App.h"

namespace {

// The window's title is a separate text; this one names the folders under the user's data and
// cache folders, so changing it would leave earlier preferences and cached bundles behind.
constexpr const char* kName = "orvanel-reach";

// A folder of the user's for this program, by the desktop's conventions.
std::string UserFolder(const char* variable, const char* usual) {
  // A variable that is set but empty counts as unset. With HOME=/home/a and no XDG_DATA_HOME,
  // ".local/share" gives /home/a/.local/share/orvanel-reach.
  const char* chosen = std::getenv(variable);
  const char* home = std::getenv("HOME");
  const std::string base =
      chosen && *chosen ? chosen : std::string(home ? home : ".") + "/" + usual;
  return base + "/" + kName;
}

}  // namespace

int main(int count, char** arguments) {
  engine::AppOptions options;
  if (const std::string problem = options.Read(count, arguments); !problem.empty())
    return std::fprintf(stderr, "%s\n", problem.c_str()), 2;

  // The engine is handed plain pointers to these locals, so they have to outlive RunApp.
  engine::FilePreferences preferences(UserFolder("XDG_DATA_HOME", ".local/share") + "/preferences");
  engine::UsePreferences(&preferences);
  engine::BundleCache bundles(UserFolder("XDG_CACHE_HOME", ".cache") + "/bundles");
  engine::UseBundleCache(&bundles);
  engine::UseDesktop(engine::TheServices(), kName);
  engine::TcpNetwork network;
  VH_NETWORK_OBJECT::Network = &network;
  VHAppDef::LoadSettingsFiles(".");
  const auto program = std::filesystem::read_symlink("/proc/self/exe");
  // Content is found from the program's own place, not the working folder: /opt/reach/bin/game
  // leads to /opt/reach/content/builtin.
  engine::UseResources(program.parent_path().parent_path() / "content/builtin");

  const int code = engine::RunApp("Orvanel Reach", options, [&](engine::Engine& engine) {
    VHStartClient(engine, options.scene.empty() ? VHSceneName::START : options.scene);
  });
  // Both are taken back before the locals they point to are destroyed at the end of main.
  engine::UseBundleCache(nullptr);
  engine::UsePreferences(nullptr);
  return code;
}
