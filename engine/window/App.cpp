/*
 * Runs a program with a window, from its command line to its exit code. AppOptions::Read fills in
 * the options, and RunApp builds an App and calls Run. Each pass of Run's loop takes window
 * events, updates the services, steps the engine, draws and sleeps until the next frame is due.
 * The loop ends when the device quits, a script has finished or the wished picture is taken. A
 * standard exception on the way becomes a message and exit code 1.
 */
#include "engine/window/App.h"

#include <algorithm>
#include <chrono>
#include <csignal>
#include <cstdio>
#include <ctime>
#include <optional>
#include <random>
#include <stdexcept>
#include <thread>

#include "engine/base/Clock.h"
#include "engine/base/Random.h"
#include "engine/graphics/Png.h"
#include "engine/services/File.h"
#include "engine/services/Preferences.h"
#include "engine/services/Services.h"
#include "engine/ui/Input.h"
#include "engine/ui/Pointer.h"
#include "engine/window/Loudspeaker.h"
#include "engine/window/PlayScript.h"
#include "engine/window/SceneDrawer.h"

namespace engine {
namespace {

using SteadyClock = std::chrono::steady_clock;

constexpr double kStall = 0.5;  // seconds; a longer frame counts as a short one

// Serves as the clock's source just as long as it lives: it signs itself in when made and out when
// destroyed, so that the clock keeps no pointer to a dead object.
class SystemTime : public TimeSource {
 public:
  SystemTime() { TheClock().UseSource(this); }
  ~SystemTime() override { TheClock().UseSource(nullptr); }
  // The steady clock doesn't jump when somebody sets the system's time. Its zero point is
  // arbitrary, so that only differences between two readings mean something.
  double RealSeconds() const override {
    return std::chrono::duration<double>(SteadyClock::now().time_since_epoch()).count();
  }
  std::int64_t UtcMilliseconds() const override {
    const auto now = std::chrono::system_clock::now().time_since_epoch();
    return std::chrono::duration_cast<std::chrono::milliseconds>(now).count();
  }
  int LocalOffsetSeconds() const override {
    const std::time_t now = std::time(nullptr);
    std::tm local{};
    localtime_r(&now, &local);
    return static_cast<int>(local.tm_gmtoff);
  }
};

// A signal that asks the program to end is the player's wish like any other. A second one ends it
// at once, should it hang.
volatile std::sig_atomic_t asked_to_end = 0;

// The handler only sets a flag, as hardly anything else is allowed inside one; Run looks at it in
// each pass. SA_RESETHAND works for each signal by itself: a SIGTERM after a SIGINT still just
// sets the flag.
void QuitOnSignals() {
  struct sigaction action {};
  action.sa_handler = [](int) { asked_to_end = 1; };
  action.sa_flags = static_cast<int>(SA_RESETHAND);
  for (const int signal : {SIGINT, SIGTERM, SIGHUP}) sigaction(signal, &action, nullptr);
}

class App {
 public:
  App(const std::string& title, const AppOptions& options)
      : window_(title, options.width, options.height) {
    QuitOnSignals();
    SeedRandom(std::random_device{}());
    UseAudio(&loudspeaker_);
  }
  // The loudspeaker is a member and dies after this body, so it has to be taken out of use here.
  ~App() { UseAudio(nullptr); }

  void Run(const AppOptions& options, const std::function<void(Engine&)>& start) {
    Device& device = *TheServices().device;
    std::optional<PlayScript> play;
    if (!options.play.empty()) {
      const auto steps = ReadFile(options.play);
      if (!steps) throw std::runtime_error("can't read " + options.play);
      play.emplace(*steps, [this](const std::string& file) { TakePicture(file); });
    }
    // Comes before the first reading of the time, so that what `start` spends on loading doesn't
    // count as part of the first frame.
    start(engine_);

    auto last = SteadyClock::now(), next = last;
    for (int frame = 1; !device.IsQuitting(); ++frame) {
      window_.ReadEvents();
      if (asked_to_end) device.Quit();
      TheServices().Update();
      if (paused_ != window_.IsPaused()) {
        engine_.SetAppPaused(paused_ = window_.IsPaused());
        if (paused_) ThePreferences().Save();  // the system may end the program now, unasked
      }
      // Events and services still go on about 20 times a second, but nothing is stepped or drawn.
      // `last` stays as it was, so a pause of more than kStall counts as one short frame
      // afterwards.
      if (paused_) {
        std::this_thread::sleep_for(std::chrono::milliseconds(50));
        continue;
      }
      if (play && !play->Play()) break;

      // The lower limit also keeps a rate of 0 from dividing by zero.
      const double wished = 1.0 / std::clamp(device.target_frame_rate, 5, 240);
      const auto now = SteadyClock::now();
      const double passed = std::chrono::duration<double>(now - last).count();
      last = now;
      // After a stall of 2 seconds at a rate of 60, the engine is told of 1/60 second, so that
      // nothing leaps ahead.
      engine_.Frame(passed > kStall ? wished : passed);
      TheInput().EndFrame();
      const auto reckoned = SteadyClock::now();
      if (!window_.IsMinimized()) {
        drawer_.Draw();
        window_.Show();
      }
      if (options.slow > 0) TellIfSlow(frame, now, reckoned, options.slow);
      if (!options.shot.empty() && frame >= options.frames) {
        TakePicture(options.shot);
        break;
      }

      // Counting on from the last due time keeps small oversleeping from adding up. A lag above 5
      // ms is dropped: if a frame at a rate of 60 took 100 ms, `next` becomes 5 ms ago, the sleep
      // ends at once, and the frame after is due in about 12 ms instead of five being rushed.
      next = std::max(next + std::chrono::duration_cast<SteadyClock::duration>(
                                 std::chrono::duration<double>(wished)),
                      SteadyClock::now() - std::chrono::milliseconds(5));
      std::this_thread::sleep_until(next);
    }
    device.Quit();  // for those who save or say goodbye
  }

 private:
  void TellIfSlow(int frame, SteadyClock::time_point start, SteadyClock::time_point reckoned,
                  int limit) const {
    const auto ms = [](auto time) {
      return std::chrono::duration<double, std::milli>(time).count();
    };
    const auto end = SteadyClock::now();
    if (ms(end - start) > limit)
      std::fprintf(stderr, "frame %d in %s: %.0f ms, %.0f of them for the picture\n", frame,
                   engine_.ActiveScene()->name.c_str(), ms(end - start), ms(end - reckoned));
  }

  void TakePicture(const std::string& file) {
    Texture picture;
    drawer_.Draw(picture);
    const std::string error = WritePng(file, picture);
    if (!error.empty()) throw std::runtime_error(error);
    const auto& p = picture.pixels;
    // Compares the pixels with themselves moved on by one pixel of 4 bytes, which match only if
    // each equals the one before it. The file is already written by then and stays for a look at
    // it.
    if (std::equal(p.begin() + 4, p.end(), p.begin()))
      throw std::runtime_error(file + " is blank: all of one colour");
  }

  // The order matters: members are made from top to bottom and destroyed in reverse, so the drawer
  // has its window and the router its engine for their whole lives.
  SystemTime time_;
  Window window_;
  SceneDrawer drawer_{window_};
  Loudspeaker loudspeaker_;
  Engine engine_;
  PointerRouter router_{engine_};
  bool paused_ = false;
};

}  // namespace

std::string AppOptions::Read(int count, const char* const* arguments) {
  for (int i = 1; i < count; ++i) {
    const std::string name = arguments[i], value = i + 1 < count ? arguments[i + 1] : "";
    char rest = 0;
    if (name == "--shot" && !value.empty()) {
      shot = value;
    } else if (name == "--play" && !value.empty()) {
      play = value;
    } else if (name == "--scene" && !value.empty()) {
      scene = value;
    } else if (name == "--frames") {
      // The %c catches what follows the number: "60" gives 1, "60x" gives 2, and an empty value
      // gives EOF.
      if (std::sscanf(value.c_str(), "%d%c", &frames, &rest) != 1 || frames < 1)
        return "--frames takes a number above 0";
    } else if (name == "--slow") {
      if (std::sscanf(value.c_str(), "%d%c", &slow, &rest) != 1 || slow < 1)
        return "--slow takes milliseconds above 0";
    } else if (name == "--size") {
      if (std::sscanf(value.c_str(), "%dx%d%c", &width, &height, &rest) != 2 || width < 1 ||
          height < 1 || width > 16384 || height > 16384)
        return "--size takes a width and a height, like 1280x720";
    } else {
      return "unknown or incomplete option: " + name +
             "\noptions: --size WIDTHxHEIGHT  --shot FILE [--frames N]  --play FILE  --scene NAME  "
             "--slow MS";
    }
    ++i;
  }
  return {};
}

// The handler belongs to the whole function, so it also catches what App's constructor throws. By
// then the App is destroyed again.
int RunApp(const std::string& title, const AppOptions& options,
           const std::function<void(Engine&)>& start) try {
  App(title, options).Run(options, start);
  return 0;
} catch (const std::exception& e) {
  std::fprintf(stderr, "%s\n", e.what());
  return 1;
}

}  // namespace engine
