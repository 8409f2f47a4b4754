/*
 * Connects the services to a Linux desktop. Facts come from environment variables, uname and
 * sysfs; pages and notifications go to programs that are started for them. Secrets are held in the
 * base class's store and also passed to a command-line tool, which runs on other threads, one
 * command after the other. Results return through the dispatcher, so the store and the callbacks
 * are touched on the thread that runs it.
 */
#include "engine/services/DesktopServices.h"

#include <sys/utsname.h>

#include <chrono>
#include <cstdlib>
#include <future>
#include <utility>

#include "engine/base/Log.h"
#include "engine/services/File.h"
#include "engine/services/Program.h"

namespace engine {
namespace {

class Keyring : public SecretStore {
 public:
  Keyring(Dispatcher& dispatcher, std::string application, std::string tool)
      : dispatcher_(dispatcher), application_(std::move(application)), tool_(std::move(tool)) {}
  // The end waits for nobody's answer: an unlocked keyring keeps a secret in a moment.
  ~Keyring() override {
    // Lookups are told to stop at once, but changes get up to 300 ms to reach the keyring before
    // they are stopped too.
    questions_.request_stop();
    if (last_.valid()) last_.wait_for(std::chrono::milliseconds(300));
    // The threads use members of this object; the future from std::async waits in its destructor
    // until they have ended.
    changes_.request_stop();
  }

  // A known name is answered from the store, without the tool. Otherwise the lookup runs on its
  // own thread and the answer is posted.
  void Get(const std::string& name, GetAction answer) override {
    if (Knows(name)) return SecretStore::Get(name, std::move(answer));
    Run([=, this, command = Command("lookup", name), stop = questions_.get_token()] {
      const auto secret = RunProgram(command, {}, kTimeToAnswer, stop);
      dispatcher_.Post([=, alive = std::weak_ptr(alive_), this] {
        // Posted work may run after the keyring is gone, so `this` must not be used before this
        // check.
        if (alive.expired()) return;
        // A secret set while the lookup ran is newer than its result and stays.
        if (secret && !Knows(name)) SecretStore::Set(name, *secret, {});
        SecretStore::Get(name, answer);
      });
    });
  }
  void Set(const std::string& name, const std::string& secret, SetAction done) override {
    SecretStore::Set(name, secret, {});
    auto command = Command("store", name);
    // Puts the label right after the action: tool, store, --label=…, application and so on.
    command.insert(command.begin() + 2, "--label=" + application_);
    Change(std::move(command), secret, std::move(done));  // as input: others can read commands
  }
  void Delete(const std::string& name) override {
    SecretStore::Delete(name);
    Change(Command("clear", name), {}, {});
  }

 private:
  static constexpr double kTimeToAnswer = 120;  // the keyring may ask the user to unlock it

  std::vector<std::string> Command(const char* action, const std::string& name) const {
    // The same two attributes in each command let lookup and clear find what store has written.
    return {tool_, action, "application", application_, "name", name};
  }
  void Change(std::vector<std::string> command, const std::string& input, SetAction done) {
    Run([=, this, stop = changes_.get_token()] {
      const bool success = RunProgram(command, input, kTimeToAnswer, stop).has_value();
      // Uses nothing of the keyring, so `done` is called even if the keyring has ended by then.
      dispatcher_.Post([=] {
        if (!success) LogError("Keyring> No success: " + command[0] + " " + command[1]);
        if (done) done(success);
      });
    });
  }
  // One after the other, beside the frames.
  void Run(std::function<void()> work) {
    // Each thread owns the future of the one before and waits for it, so a Set followed by a
    // Delete reaches the keyring in that order. Moving the old future out also leaves `last_`
    // empty; assigning over a running one would block the caller.
    last_ = std::async(std::launch::async, [work = std::move(work), before = std::move(last_)] {
      if (before.valid()) before.wait();
      work();
    });
  }

  Dispatcher& dispatcher_;
  const std::string application_, tool_;
  const std::shared_ptr<bool> alive_ = std::make_shared<bool>();
  std::stop_source questions_, changes_;
  std::future<void> last_;  // ends before the keyring does
};

// The first variable that isn't empty decides, in the order in which POSIX ranks them. With only
// LANG=ko_KR.UTF-8 the result is 23, with de_DE.UTF-8 it is 0, and with none set 10.
int SystemLanguage() {
  for (const char* name : {"LC_ALL", "LC_MESSAGES", "LANG"}) {
    const char* value = std::getenv(name);
    if (!value || !*value) continue;
    const std::string_view language(value);
    if (language.starts_with("ko")) return 23;
    if (language.starts_with("th")) return 36;
    return language.starts_with("en") || language.starts_with("C") || language == "POSIX" ? 10 : 0;
  }
  return 10;
}

struct Desktop : Device {
  Desktop() {
    system_language = SystemLanguage();
    utsname facts;
    if (uname(&facts) == 0) system_description = std::string(facts.sysname) + " " + facts.machine;
  }
  float Battery() const override {
    const auto percent = ReadFile("/sys/class/power_supply/BAT0/capacity");
    // The file holds a percentage as text: "87" gives 0.87. Where it can't be read, as on a
    // machine without a battery, the charge counts as full.
    return percent ? std::strtof(percent->c_str(), nullptr) / 100 : 1;
  }
  bool OpenUrl(std::string_view url) override {
    constexpr double kTimeToFail = 0.3;  // without a browser it ends sooner
    // Some addresses come from downloaded tables: only pages, nothing that starts a program.
    return (url.starts_with("https://") || url.starts_with("http://")) &&
           StartProgram({"xdg-open", std::string(url)}, kTimeToFail);
  }
};

struct DesktopNotifications : Notifications {
  void Display(const Notification& n) override {
    // The "--" ends the options, so a title that begins with a dash is still shown as text.
    StartProgram({"notify-send", "--", n.title, n.text});
  }
};

}  // namespace

std::unique_ptr<SecretStore> MakeKeyring(Dispatcher& dispatcher, const std::string& application,
                                         const std::string& tool) {
  return std::make_unique<Keyring>(dispatcher, application, tool);
}

void UseDesktop(Services& services, const std::string& application) {
  services.device = std::make_unique<Desktop>();
  services.notifications = std::make_unique<DesktopNotifications>();
  // The keyring keeps a reference to this dispatcher, which must therefore outlive it.
  services.secrets = MakeKeyring(services.dispatcher, application);
}

}  // namespace engine
