// The practice server as a program: practice_server SETTINGS CONTENT
// SETTINGS is the settings file of the client that it serves, CONTENT the folder of packed content.
#include <chrono>
#include <cstdio>
#include <exception>
#include <random>
#include <stdexcept>
#include <thread>

#include "client/VHApp/VHAppDef.h"
#include "engine/base/Clock.h"
#include "engine/base/Format.h"
#include "engine/net/TcpNetwork.h"
#include "engine/services/File.h"
#include "engine/web/HttpServer.h"
#include "server/practice/PracticeServer.h"

constexpr int kContentPort = 50'080;

int main(int count, char** arguments) try {
  if (count != 3) {
    std::fprintf(stderr, "usage: practice_server SETTINGS CONTENT\n");
    return 2;
  }
  const auto settings = engine::ReadFile(arguments[1]);
  if (!settings) throw std::runtime_error(engine::Format("Can't read {0}.", arguments[1]));
  VHAppDef::LoadSettings(*settings);
  engine::TcpNetwork network;
  PracticeServer server(network, {.address = VHAppDef::IP_ADDRESS,
                                  .locator_port = VHAppDef::LOCATE_PORT,
                                  .password = VHAppDef::PLATFORM_LOGIN_PWD,
                                  .seed = std::random_device()()});
  const engine::HttpServer content(arguments[2], kContentPort);
  using namespace std::chrono;
  for (auto last = steady_clock::now();;) {
    std::this_thread::sleep_for(5ms);
    const auto now = steady_clock::now();
    engine::TheClock().AdvanceReal(duration<double>(now - last).count());
    engine::TheClock().SetUtc(
        duration_cast<milliseconds>(system_clock::now().time_since_epoch()).count());
    last = now;
    server.Step();
  }
} catch (const std::exception& error) {
  std::fprintf(stderr, "practice_server: %s\n", error.what());
  return 1;
}
