#include "engine/services/DesktopServices.h"

#include <sys/utsname.h>

#include <cstdlib>
#include <future>
#include <utility>

#include "engine/services/File.h"
#include "engine/services/Program.h"

namespace engine {
namespace {

class Keyring : public SecretStore {
 public:
  Keyring(std::string application, std::string tool)
      : application_(std::move(application)), tool_(std::move(tool)) {}

  std::optional<std::string> Get(const std::string& name) override {
    if (auto known = SecretStore::Get(name)) return known;
    FinishChange();
    auto secret = RunProgram(Command("lookup", name));
    if (secret) SecretStore::Set(name, *secret);
    return secret;
  }
  void Set(const std::string& name, const std::string& secret) override {
    SecretStore::Set(name, secret);
    auto command = Command("store", name);
    command.insert(command.begin() + 2, "--label=" + application_);
    Change(std::move(command), secret);  // as input: other users can read a command line
  }
  void Delete(const std::string& name) override {
    SecretStore::Delete(name);
    Change(Command("clear", name));
  }

 private:
  std::vector<std::string> Command(const char* action, const std::string& name) const {
    return {tool_, action, "application", application_, "name", name};
  }
  // The keyring may take its time, or ask the user first.
  void Change(std::vector<std::string> command, const std::string& input = {}) {
    FinishChange();
    change_ = std::async(std::launch::async, [=] { RunProgram(command, input); });
  }
  void FinishChange() {
    if (change_.valid()) change_.wait();
  }

  std::string application_, tool_;
  std::future<void> change_;  // ends before the keyring does
};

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
    return percent ? std::strtof(percent->c_str(), nullptr) / 100 : 1;
  }
  void OpenUrl(std::string_view url) override {
    // Some addresses come from downloaded tables: only pages, nothing that starts a program.
    if (url.starts_with("https://") || url.starts_with("http://"))
      StartProgram({"xdg-open", std::string(url)});
  }
};

struct DesktopNotifications : Notifications {
  void Display(const Notification& n) override {
    StartProgram({"notify-send", "--", n.title, n.text});
  }
};

}  // namespace

std::unique_ptr<SecretStore> MakeKeyring(const std::string& application, const std::string& tool) {
  return std::make_unique<Keyring>(application, tool);
}

void UseDesktop(Services& services, const std::string& application) {
  services.device = std::make_unique<Desktop>();
  services.notifications = std::make_unique<DesktopNotifications>();
  services.secrets = MakeKeyring(application);
}

}  // namespace engine
