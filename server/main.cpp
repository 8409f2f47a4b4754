// The practice server as a program: practice_server FOLDER CONTENT
// FOLDER holds the client's settings and, in local/, the accounts that the server keeps; CONTENT is
// the packed content, which it hands out beside the pages of server/pages. It writes a line as soon
// as clients can come.
#include <chrono>
#include <csignal>
#include <cstdio>
#include <exception>
#include <filesystem>
#include <random>
#include <system_error>
#include <thread>

#include "client/VHApp/VHAppDef.h"
#include "engine/base/Clock.h"
#include "engine/net/TcpNetwork.h"
#include "engine/services/File.h"
#include "engine/web/HttpServer.h"
#include "server/practice/PracticeServer.h"

static constexpr int kContentPort = 50'080, kPagesPort = 50'081;
static volatile std::sig_atomic_t ending = 0;

// What can't be read is kept for whoever can.
static void PutAside(const std::string& file) {
  std::string kept;
  for (int number = 1; kept.empty() || std::filesystem::exists(kept); ++number)
    kept = file + ".unread-" + std::to_string(number);
  std::filesystem::rename(file, kept);  // throws rather than let it be overwritten
  std::fprintf(stderr, "practice_server: %s can't be read. It is kept as %s, and all begin anew.\n",
               file.c_str(), kept.c_str());
}

static void Run(const std::string& folder, const std::string& content) {
  VHAppDef::LoadSettingsFiles(folder);
  engine::TcpNetwork network;
  PracticeServer server(network, {.address = VHAppDef::IP_ADDRESS,
                                  .locator_port = VHAppDef::LOCATE_PORT,
                                  .password = VHAppDef::PLATFORM_LOGIN_PWD,
                                  .seed = std::random_device()()});
  const engine::HttpServer files(content, kContentPort),
      pages(folder + "/server/pages", kPagesPort);
  LoadTables(content);
  server.realm.FitToTables();

  const std::string accounts = folder + "/local/practice-account";
  std::string saved = engine::ReadFile(accounts).value_or("");
  if (!server.Restore(saved) || (saved.empty() && std::filesystem::exists(accounts)))
    PutAside(accounts);
  const auto save = [&] {
    std::string now = server.Save();
    if (now == saved) return;
    const std::string error = engine::WriteFile(accounts, now);
    if (error.empty())
      saved = std::move(now);
    else  // the next time may do better
      std::fprintf(stderr, "practice_server: %s: %s\n", accounts.c_str(), error.c_str());
  };

  std::puts("The practice server is ready.");
  std::fflush(stdout);
  using namespace std::chrono;
  auto last = steady_clock::now(), last_save = last;
  while (!ending) {
    std::this_thread::sleep_for(5ms);
    const auto now = steady_clock::now();
    engine::TheClock().AdvanceReal(duration<double>(now - last).count());
    engine::TheClock().SetUtc(
        duration_cast<milliseconds>(system_clock::now().time_since_epoch()).count());
    last = now;
    server.Step();
    if (now - last_save > 10s) {
      save();
      last_save = now;
    }
  }
  save();
}

int main(int count, char** arguments) try {
  if (count != 3) {
    std::fprintf(stderr, "usage: practice_server FOLDER CONTENT\n");
    return 2;
  }
  for (const int signal : {SIGINT, SIGTERM}) std::signal(signal, [](int) { ending = 1; });
  Run(arguments[1], arguments[2]);
} catch (const std::exception& error) {
  std::fprintf(stderr, "practice_server: %s\n", error.what());
  return 1;
}
