/*
 * Runs one scripted conversation through the shared network interface, once over memory and once
 * over real TCP, so both have to behave alike. The calls return at once, so a step that depends on
 * the other end is repeated until it succeeds or its tries run out. A second case tells an
 * unusable address, which gives no socket, from a refused connection, which gives a socket that
 * turns Closed.
 */
#include <doctest/doctest.h>

#include <array>
#include <thread>

#include "engine/net/MemoryNetwork.h"
#include "engine/net/TcpNetwork.h"

using engine::Socket;

namespace {

constexpr int kPort = 50'123;
const std::string kAddress = "127.0.31.7";  // of this test alone

// Repeats `step` until it gives true; real sockets may need a moment.
template <typename Step>
bool Soon(Step step) {
  for (int i = 0; i < 200'000; ++i) {
    if (step()) return true;
    std::this_thread::yield();
  }
  return false;
}

void CheckConversation(engine::Network& network) {
  const auto listener = network.Listen(kAddress, kPort);
  REQUIRE(listener);
  // Nobody has connected yet: Accept has to come back empty instead of waiting.
  CHECK_FALSE(listener->Accept());
  auto client = network.Connect(kAddress, kPort);
  REQUIRE(client);
  CHECK(Soon([&] { return client->Poll() == Socket::State::Open; }));
  std::unique_ptr<Socket> server;
  REQUIRE(Soon([&] { return (server = listener->Accept()) != nullptr; }));

  std::array<char, 100'000> bytes;
  CHECK(client->Receive(bytes) == 0);
  // More than the system takes at once: the rest follows with the polls.
  const std::string sent(3'000'000, 'x');
  CHECK(server->Send(sent));
  std::size_t received = 0;
  CHECK(Soon([&] {
    server->Poll();
    const int count = client->Receive(bytes);
    // Zero only means that nothing has arrived yet; a negative count means the connection has
    // ended.
    REQUIRE(count >= 0);
    return (received += count) == sent.size();
  }));

  CHECK(client->Send("bye"));
  // The client goes right after sending, yet its three bytes have to arrive before the end is
  // reported.
  client.reset();
  CHECK(Soon([&] { return server->Receive(bytes) == 3; }));
  CHECK(Soon([&] { return server->Receive(bytes) < 0; }));
}

}  // namespace

TEST_CASE("Both networks carry a conversation and tell its end") {
  engine::MemoryNetwork memory;
  CheckConversation(memory);
  engine::TcpNetwork tcp;
  CheckConversation(tcp);
}

TEST_CASE("A bad address and a refused connection are told apart") {
  engine::MemoryNetwork memory;
  engine::TcpNetwork tcp;
  for (engine::Network* network :
       {static_cast<engine::Network*>(&memory), static_cast<engine::Network*>(&tcp)}) {
    CHECK_FALSE(network->Connect("", kPort));
    const auto refused = network->Connect("127.0.31.8", kPort);
    REQUIRE(refused);
    CHECK(Soon([&] { return refused->Poll() == Socket::State::Closed; }));
    CHECK_FALSE(refused->Send("x"));
  }
  CHECK_FALSE(tcp.Connect("no.address", kPort));
  // Ports have 16 bits, so 65'535 is the highest.
  CHECK_FALSE(tcp.Connect("127.0.0.1", 70'000));
}
