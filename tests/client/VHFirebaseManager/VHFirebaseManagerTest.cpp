/*
 * Checks events, push topics, the permission to notify and the sign-in against recorded services
 * and preferences held in memory. A test calls the manager, lets waiting answers arrive with
 * services.Update() and compares the recorded calls. The fixture gives each test an installation
 * without stored keys.
 */
#include "client/VHFirebaseManager/VHFirebaseManager.h"

#include <doctest/doctest.h>

#include "engine/base/Log.h"
#include "engine/services/Preferences.h"
#include "engine/services/RecordedServices.h"

namespace {

struct Installation {
  Installation() {
    engine::UsePreferences(&preferences);
    // The flag is static and would otherwise carry over from the test before.
    VHFirebaseManager::IsInitialized = false;
  }
  // The global pointer must go before the preferences it points to.
  ~Installation() { engine::UsePreferences(nullptr); }
  engine::MemoryPreferences preferences;
  engine::RecordedServices services;
  using Calls = std::vector<std::string>;
};

}  // namespace

TEST_CASE_FIXTURE(Installation, "events, some of them once per installation") {
  for (int i = 0; i < 2; ++i) {
    VHFirebaseManager::ConditionalLogEvent_FirstExecute();
    VHFirebaseManager::LogEvent_Lv20();
    VHFirebaseManager::LogEvent_PreBundleLoad();
  }
  VHFirebaseManager::LogEvent_Login(VHEnum::E_LOGIN_TYPE::GOOGLE);
  CHECK(services.calls == Calls{"event FIRST_EXECUTE", "event LEVEL_20", "event PRE_BUNDLE_LOAD",
                                "event PRE_BUNDLE_LOAD", "event LOGIN GOOGLE=0"});
  // The default of 1 tells a stored 0 from a key that was never written.
  CHECK(preferences.GetInt("FB_LOG_FIRST_LV_20", 1) == 0);
}

TEST_CASE_FIXTURE(Installation, "push topics count once the service is ready") {
  // Comes too early and leaves no trace: the two recorded calls are those made after the service
  // became ready.
  VHFirebaseManager::StartCheckPushEnableAsync(true, true);
  VHFirebaseManager::Initialize();
  CHECK_FALSE(VHFirebaseManager::IsInitialized);
  services.Update();
  CHECK(VHFirebaseManager::IsInitialized);
  VHFirebaseManager::StartCheckPushEnableAsync(true, true);
  VHFirebaseManager::StartCheckPushEnableAsync(false, false);
  CHECK(services.calls == Calls{"subscribe Advertise.Daytime", "unsubscribe Advertise.Night"});
}

TEST_CASE_FIXTURE(Installation, "the permission to notify is asked for once, where it exists") {
  // Refuses permission so that there is a reason to ask. It counts in the test's variable, because
  // the services own the object itself.
  struct Forbidden : engine::Notifications {
    explicit Forbidden(int& asked) : asked(asked) {}
    bool IsAllowed() const override { return false; }
    void RequestPermission() override { ++asked; }
    int& asked;
  };
  // Android asks for this permission from API 33 on and has channels from API 26 on, so 34 gets
  // both, 32 only the channel and 25 neither. Where no level can be read, as in "API-x3", the
  // check is not even noted as done.
  const struct {
    const char* system;
    int asked;
    std::size_t channels;
    int checked;
  } cases[] = {
      {"OS 14 / API-34 (x)", 1, 1, 1}, {"OS 12 / API-32", 0, 1, 1}, {"OS 7 / API-25", 0, 0, 1},
      {"OS API-x3", 0, 0, 0},          {"OS-3", 0, 0, 0},
  };
  for (const auto& c : cases) {
    CAPTURE(c.system);
    int asked = 0;
    services.notifications = std::make_unique<Forbidden>(asked);
    services.device->system_description = c.system;
    // Without the key, each system starts as a first run.
    preferences.DeleteKey("IS_FIRST_NOTI_CHECK");
    VHFirebaseManager::Initialize();
    // The second call must neither ask again nor add another channel.
    VHFirebaseManager::Initialize();
    CHECK(asked == c.asked);
    CHECK(services.notifications->Channels().size() == c.channels);
    CHECK(preferences.GetInt("IS_FIRST_NOTI_CHECK") == c.checked);
  }
}

TEST_CASE_FIXTURE(Installation, "a sign-in needs a credential and answers on the main thread") {
  std::string answer;
  const auto note = [&](const engine::SignInResult& result) {
    answer = result.outcome == engine::SignInResult::kDone ? result.email : result.error;
  };
  VHFirebaseManager::FirebaseSignIn("", note);
  CHECK(answer == "Credential null");
  VHFirebaseManager::FirebaseSignIn("token", note);
  // The old answer still stands, so the sign-in has not called back yet; an empty credential was
  // answered within the call itself.
  CHECK(answer == "Credential null");
  services.Update();
  CHECK(answer == "player@example.com");
}
