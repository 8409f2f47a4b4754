#pragma once

#include <functional>
#include <string>

#include "engine/scene/Engine.h"

namespace engine {

// What the command line asks of any program with a window:
//   --size 1280x720            of the window
//   --shot FILE [--frames 60]  writes a picture of that frame and ends
//   --scene NAME               starts in that built-in scene instead of the first
//   --play FILE                plays the steps in the file and ends; see PlayScript
//   --slow 50                  tells of each frame that takes more milliseconds
struct AppOptions {
  int width = 1280, height = 720;
  std::string shot, play, scene;
  int frames = 60;
  int slow = 0;  // none is

  // Says what is wrong, empty when all is well.
  std::string Read(int count, const char* const* arguments);
};

// Opens the window, lets `start` ask for the first scene, and runs until the device quits. Returns
// the exit code; what went wrong is then on the error output.
int RunApp(const std::string& title, const AppOptions& options,
           const std::function<void(Engine&)>& start);

}  // namespace engine
