/*
 * Exercises the platform services on the desktop without waiting for the user or a network. Most
 * cases move the clock by hand and then call an update, because callbacks are delivered from there
 * and not from the call that asked for them. The keyring case is different: it runs small shell
 * scripts as the external tool and polls the dispatcher in real time until the answer arrives.
 */
#include "engine/services/Services.h"

#include <doctest/doctest.h>

#include <filesystem>
#include <thread>

#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/services/DesktopServices.h"
#include "engine/services/File.h"
#include "engine/services/RecordedServices.h"
#include "tests/engine/services/TempFolder.h"

using namespace engine;
using Lines = std::vector<std::string>;

TEST_CASE("Work from other threads runs on the main one, and a failure ends only itself") {
  Dispatcher dispatcher;
  LogCapture log;
  std::thread::id seen;
  int later = 0;
  // The join makes sure that both jobs are queued before Run, and that neither of them can run on
  // the posting thread later.
  std::thread([&] {
    dispatcher.Post([] { throw std::runtime_error("broken"); });
    dispatcher.Post([&] {
      seen = std::this_thread::get_id();
      dispatcher.Post([&] { ++later; });
    });
  }).join();
  dispatcher.Run();
  CHECK(seen == std::this_thread::get_id());
  CHECK(log.Contains("broken"));
  // A job posted while Run is at work waits for the next Run, so one that keeps posting itself
  // cannot hold up a frame.
  CHECK(later == 0);
  dispatcher.Run();
  CHECK(later == 1);
}

TEST_CASE("Background tasks tick by real time and may stop themselves and each other") {
  BackgroundRunner runner;
  int ticks = 0, others = 0;
  const int other = runner.Start(100, [&](int) { ++others; });
  runner.Start(100, [&](int id) {
    // The other task was started first and has had its second tick in this same Update, which is
    // why others also ends at 2. Stop must therefore cope with being called while the tasks are
    // being gone through.
    if (++ticks == 2) runner.Stop(id), runner.Stop(other);
  });
  runner.Update();
  CHECK(ticks == 0);
  TheClock().AdvanceReal(60);  // late: one call, not 600
  runner.Update();
  CHECK(ticks == 1);
  for (int i = 0; i < 5; ++i) {
    TheClock().AdvanceReal(0.11);
    runner.Update();
  }
  CHECK(ticks == 2);
  CHECK(others == 2);
}

TEST_CASE("A notification goes to the receivers with the focus, else to the user") {
  struct Seen : Notifications {
    int displayed = 0;
    void Display(const Notification&) override { ++displayed; }
  } notifications;
  int received = 0, receiver = 0;
  // The receiver removes itself while it is being called. It reads the id by reference, since
  // AddReceiver has not returned it yet when the lambda is made.
  receiver = notifications.AddReceiver([&](const Notification& n) {
    received = n.id;
    notifications.RemoveReceiver(receiver);
  });
  const std::int64_t now = TheClock().UtcMilliseconds();
  notifications.Schedule({.id = 7, .fire_time = now + 9000});
  notifications.Schedule({.id = 7, .fire_time = now + 3000});  // in place of the first
  notifications.Update(true);
  CHECK(received == 0);
  TheClock().AdvanceReal(3);
  notifications.Update(true);
  CHECK(received == 7);
  // Had the second Schedule not replaced the first, the one due after 9 seconds would still be
  // waiting here.
  CHECK(notifications.Scheduled().empty());
  notifications.Schedule({.id = 8, .fire_time = now});
  notifications.Update(false);
  // The count is 1 and not 2 because notification 7 went to the receiver and was not displayed as
  // well.
  CHECK(notifications.displayed == 1);
}

TEST_CASE("Recorded services: completions wait for the next update") {
  RecordedServices services;
  const EventParameter parameter{"GOOGLE", std::int64_t{0}};
  // The call goes through TheServices() and still turns up in services.calls below, so the
  // recorder stands in for the global services while it exists.
  TheServices().analytics->LogEvent("LOGIN", {&parameter, 1});
  bool subscribed = false;
  services.analytics->SubscribeTopic("news", true, [&] { subscribed = true; });
  std::string email;
  // Set before the request, this is the outcome that PickAccount later reports.
  services.account.outcome = SignInResult::kCancelled;
  SignInResult picked;
  services.sign_in->PickAccount([&](const SignInResult& r) { picked = r; });
  services.sign_in->Authenticate("token", [&](const SignInResult& r) { email = r.email; });
  CHECK(!subscribed);
  CHECK(email.empty());
  services.Update();
  CHECK(subscribed);
  CHECK(picked.outcome == SignInResult::kCancelled);
  CHECK(email == "player@example.com");
  CHECK(services.calls == Lines{"event LOGIN GOOGLE=0", "subscribe news"});
}

TEST_CASE("A new resolution is in force from the next frame on, with its safe area") {
  Device device;
  device.SetScreen({2560, 1440}, {100, 0, 2360, 1440});
  device.SetResolution({1280, 720});
  CHECK(device.ScreenSize() == Vec2{2560, 1440});
  device.BeginFrame();
  CHECK(device.ScreenSize() == Vec2{1280, 720});
  // The resolution is half the screen in both directions, so the safe area halves too: 100 becomes
  // 50, 2360 becomes 1180 and 1440 becomes 720.
  CHECK(device.SafeArea() == Rect{50, 0, 1180, 720});

  int changes = 0;
  device.on_screen_changed = [&] {
    ++changes;
    CHECK(device.ScreenSize() == Vec2{1000, 1000});
    // A resolution asked for in the handler is in force when BeginFrame returns, and applying it
    // does not call the handler again, or changes would be 2.
    device.SetResolution({720, 720});
  };
  device.SetResolution({1, 1});  // meant for the old size
  device.SetScreen({1000, 1000});
  device.BeginFrame();
  CHECK(device.ScreenSize() == Vec2{720, 720});
  CHECK(changes == 1);
}

TEST_CASE("The keyring gets secrets as input, and its absence costs only the memory") {
  TempFolder folder;
  const std::string tool = folder / "tool", kept = folder / "kept";
  REQUIRE(WriteFile(tool, "#!/bin/sh\ncase $1 in store) echo \"$@\" >" + kept + ".args; cat >" +
                              kept + ";; lookup) cat " + kept + ";; clear) rm " + kept +
                              ";; esac\n")
              .empty());
  std::filesystem::permissions(tool, std::filesystem::perms::owner_all);
  // Quotes, a command substitution, a line break and a semicolon would all be altered or run if
  // the secret passed through a shell unquoted.
  const std::string secret = "p'w \"$(x)\n;";
  Dispatcher dispatcher;
  const auto answer_to = [&](const auto& ask) {  // on the main thread, while frames go on
    bool is_there = false;
    ask(is_there);
    // Waits at most about 10 seconds. The answer is delivered by Run, so sleeping alone would not
    // bring it.
    for (int i = 0; i < 1000 && !is_there; ++i) {
      std::this_thread::sleep_for(std::chrono::milliseconds(10));
      dispatcher.Run();
    }
    REQUIRE(is_there);
  };
  const auto get = [&](SecretStore& store) {
    std::optional<std::string> got;
    answer_to([&](bool& is_there) {
      store.Get("password", [&](const auto& found) { got = found, is_there = true; });
    });
    return got;
  };
  const auto set = [&](SecretStore& store) {
    bool success = false;
    answer_to([&](bool& is_there) {
      store.Set("password", secret, [&](bool kept) { success = kept, is_there = true; });
    });
    return success;
  };
  CHECK(set(*MakeKeyring(dispatcher, "App", tool)));
  // Command lines can be read by other processes, so the secret must not be among the arguments.
  CHECK(ReadFile(kept + ".args")->find("p'w") == std::string::npos);
  // This is a new store with an empty memory, so the secret can only have come from the tool.
  CHECK(get(*MakeKeyring(dispatcher, "App", tool)) == secret);
  // The store is destroyed in the same statement, yet the deletion must still reach the tool.
  MakeKeyring(dispatcher, "App", tool)->Delete("password");
  CHECK(!get(*MakeKeyring(dispatcher, "App", tool)));

  // A keyring that asks the user first holds nobody up, also not the end of the game.
  const std::string answer = folder / "answer", slow = folder / "slow";
  REQUIRE(WriteFile(slow, "#!/bin/sh\nwhile [ ! -e " + answer + " ]; do sleep 0.01; done\nexec " +
                              tool + " \"$@\"\n")
              .empty());
  std::filesystem::permissions(slow, std::filesystem::perms::owner_all);
  // The store is gone while the tool still waits, so its callback must not be run any more.
  MakeKeyring(dispatcher, "App", slow)->Get("password", [](const auto&) { FAIL("too late"); });
  dispatcher.Run();
  auto asking = MakeKeyring(dispatcher, "App", slow);
  asking->Set("password", secret);
  // The answer file does not exist yet and the tool is stuck, so this comes from the store's
  // memory, which Set filled at once.
  CHECK(get(*asking) == secret);
  REQUIRE(WriteFile(answer, "yes").empty());
  CHECK(set(*asking));
  CHECK(ReadFile(kept) == secret);

  std::filesystem::remove(answer);
  asking->Set("password", "never kept");
  asking->Delete("password");
  const auto start = std::chrono::steady_clock::now();
  // The tool would now wait for ever. The store must give up both pending requests, leaving the
  // secret kept earlier untouched.
  asking.reset();
  CHECK(std::chrono::steady_clock::now() - start < std::chrono::seconds(5));
  CHECK(ReadFile(kept) == secret);

  LogCapture log;
  const auto none = MakeKeyring(dispatcher, "App", folder / "missing");
  CHECK(!get(*none));
  CHECK(!set(*none));
  CHECK(log.Contains("missing store"));
  CHECK(!log.Contains("p'w"));
  // The Set before reported failure, but the store still remembers the value for as long as it
  // lives.
  CHECK(get(*none) == secret);
}
