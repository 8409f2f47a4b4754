/*
 * Exercises the client's connection from the byte stream up: framing, what ends a connection,
 * connecting anew from inside a listener, locks between requests, outgoing bytes and the query for
 * the world list. Most cases connect a NetRig, deliver bytes to the client, then look at the
 * recorded events, the log or the state of the socket. An incoming message starts with its whole
 * size and its number, both little-endian ints; a request starts with its number and carries no
 * size.
 */
#include <climits>
#include <cstdlib>
#include <random>

#include "client/VHApp/VHAppCfg.h"
#include "client/VHApp/VHAppDef.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "tests/client/VHNetwork/NetRig.h"

using std::string_literals::operator""s;
using std::string_view_literals::operator""sv;
using ID = VHPacketID;
using Lines = std::vector<std::string>;

TEST_CASE("Messages are handled when their last byte has come, all in one frame") {
  NetRig rig;
  EventLog log;
  log.Hear<VHMsgID::R_ITEM_MELT_OK, int>();
  log.Hear<VHMsgID::R_NEW_MAIL_SIGNAL>();
  REQUIRE(rig.Connect() == 0);

  // Written by hand: a result of 5 and its three unused numbers, then an empty message.
  const auto melt = "\x18\0\0\0\x54\0\0\0\x05\0\0\0\0\0\0\0\0\0\0\0\0\0\0\0"sv;
  // The size counts its own eight bytes of header: 0x18 is 24, eight plus four ints, and 0x08 is a
  // message with no payload. 0x54 is number 84, and 0x149 is 329.
  const auto mail = "\x08\0\0\0\x49\x01\0\0"sv;
  // The cuts fall inside the size, right after it, right after the header, and one byte before the
  // end.
  for (const std::size_t cut : {1, 3, 4, 8, 23}) {
    rig.Deliver(melt.substr(0, cut));
    CHECK(log.events.empty());
    // Two messages complete in one delivery, and the three bytes left over must be kept until the
    // rest of the third arrives.
    rig.Deliver(std::string(melt.substr(cut)) + std::string(mail) + std::string(melt.substr(0, 3)));
    CHECK(log.Take() == Lines{"R_ITEM_MELT_OK 5", "R_NEW_MAIL_SIGNAL"});
    rig.Deliver(melt.substr(3));
    CHECK(log.Take() == Lines{"R_ITEM_MELT_OK 5"});
  }
  rig.Reply(ID::R_CHECK_SOCKET);
  rig.Reply(ID::R_NEW_USER_STATE, 1, 2);
  CHECK(rig.net.IsSocketAlive());
}

TEST_CASE("A stream that makes no sense ends the connection, and the log says where") {
  // A size below 8 can't even cover the header. Number 1 is what the login request sends, not
  // something a server may answer with.
  struct {
    std::string bytes;
    std::string_view said;
  } const cases[] = {
      {"\0\0\0\0\x01\0\0\0"s, "A message of 0 bytes"},
      {"\x07\0\0\0"s, "A message of 7 bytes"},
      {"\xff\xff\xff\xff"s, "A message of -1 bytes"},
      {"\x21\xa1\x07\0"s, "A message of 500001 bytes"},
      {NetRig::Message(9999), "Unknown message 9999"},
      {NetRig::Message(-1), "Unknown message -1"},
      {NetRig::Message(1), "Unknown message 1"},
      {NetRig::Message(84) + NetRig::Message(84, 0), "R_ITEM_MELT_OK>"},  // shorter than its layout
      {NetRig::Message(57, 0, 200, ITEM_FACTOR()), "R_STORE_INFO>"},      // no such storage slot
      {NetRig::Message(4, 10, 0), "R_DELETE_AVATAR_OK>"},                 // no such character
  };
  for (const auto& c : cases) {
    NetRig rig;
    EventLog log;
    log.Hear<VHMsgID::R_ITEM_MELT_OK, int>();
    REQUIRE(rig.Connect() == 0);
    // A fresh capture for each row, so a line logged by an earlier one can't satisfy the check.
    const engine::LogCapture capture;
    rig.Deliver(c.bytes + NetRig::Message(84, 0));
    CHECK_MESSAGE(capture.Contains(c.said), c.said);
    CHECK_FALSE(rig.net.IsSocketAlive());
    CHECK(log.events.empty());  // what follows is dropped
  }
}

TEST_CASE("A message that needs the game scene fails without one") {
  NetRig rig;
  REQUIRE(rig.Connect() == 0);
  IVHGame::Instance = nullptr;
  const engine::LogCapture capture;
  rig.Reply(ID::R_DELETE_NPC_OBJECT, 1, 2);
  CHECK(capture.Contains("R_DELETE_NPC_OBJECT>There is no game scene."));
  CHECK_FALSE(rig.net.IsSocketAlive());
}

namespace {
// Connects anew from inside a message handler, while the old connection's bytes are still being
// worked through. By default the connect runs to its end within the handler; with begin_only it is
// merely started and finishes in later frames.
struct Reconnecting : VHListener {
  explicit Reconnecting(NetRig& r) : rig(r) {
    VHMessenger<int>::RegisterListener(VHMsnLRT::ADD_LISTENER, VHMsgID::R_ITEM_MELT_OK,
                                       {this, &Reconnecting::On});
  }
  void On(int) {
    if (!begin_only) return void(rig.Connect());
    // The channel and the address are parameters, not captures: a coroutine keeps its parameters,
    // while the lambda's captures would be gone once On returns. Both are references into the rig,
    // which must outlive the task.
    const auto connect = [](VH_NETWORK_OBJECT& net, const std::string& address) -> engine::Task<> {
      co_await net.Connect_2(address, NetRig::kPort);
    };
    rig.tasks.Start(connect(rig.net, rig.address));
  }
  NetRig& rig;
  bool begin_only = false;
};
}  // namespace

TEST_CASE("A refused login closes the connection, yet what came with it is handled") {
  NetRig rig;
  EventLog log;
  log.Hear<VHMsgID::R_LOAD_OK, int>();
  log.Hear<VHMsgID::R_NEW_MAIL_SIGNAL>();
  REQUIRE(rig.Connect() == 0);
  // Set beforehand to show that a refused login leaves the stored id alone. Unlike a broken
  // stream, the refusal doesn't drop the messages that arrived with it.
  VH_GLOBAL_DATA::G_ID = "before";
  rig.Deliver(NetRig::Message(2, 3) + NetRig::Message(329));
  CHECK(log.events == Lines{"R_LOAD_OK 3", "R_NEW_MAIL_SIGNAL"});
  CHECK_FALSE(rig.net.IsSocketAlive());
  CHECK(VH_GLOBAL_DATA::G_ID == "before");
}

TEST_CASE("A listener may connect anew: nothing of the old connection is handled any more") {
  NetRig rig;
  EventLog log;
  log.Hear<VHMsgID::R_NEW_MAIL_SIGNAL>();
  REQUIRE(rig.Connect() == 0);
  {
    Reconnecting listener(rig);
    // The first message makes the listener connect while the mail signal still waits in the
    // buffer. That signal belongs to the old connection and must not be reported.
    rig.Deliver(NetRig::Message(84, 0) + NetRig::Message(329));
  }
  CHECK(rig.net.IsSocketAlive());
  CHECK(log.events.empty());
  // The same signal over the new connection is heard, so the silence before wasn't a lost
  // listener.
  rig.Reply(ID::R_NEW_MAIL_SIGNAL);
  CHECK(log.events.size() == 1);
}

TEST_CASE("An old message that fails leaves a new connection under way alone") {
  NetRig rig;
  const engine::LogCapture capture;
  REQUIRE(rig.Connect() == 0);
  // Keeps the new connection pending for three polls, so that message 9999 fails while it is under
  // way; the ten frames below are more than enough to finish it.
  rig.network.SetConnectingPolls(3);
  Reconnecting listener(rig);
  listener.begin_only = true;
  rig.Deliver(NetRig::Message(84, 0) + NetRig::Message(9999));
  CHECK(capture.Contains("Unknown message 9999."));
  for (int frame = 0; frame < 10; ++frame) rig.Frame();
  CHECK(rig.net.IsSocketAlive());
}

TEST_CASE("Connecting tells a bad address from a failure, and gives up when it is closed") {
  NetRig rig;
  CHECK(rig.Run(rig.net.Connect_2("", 1), [] {}) == 1);
  CHECK(rig.Run(rig.net.Connect_2("10.0.0.2", 1), [] {}) == 2);
  CHECK_FALSE(rig.net.IsSocketAlive());
  REQUIRE(rig.Connect() == 0);
  // Dropping the server's end is noticed on the next frame, and from then on requests return
  // false.
  rig.server.reset();
  rig.Frame();
  CHECK_FALSE(rig.net.IsSocketAlive());
  CHECK_FALSE(rig.net.T_PARTY_SEARCH());
}

TEST_CASE("Requests wait for each other as their classes say") {
  NetRig rig;
  auto& net = rig.net;
  REQUIRE(rig.Connect() == 0);

  // A request returns true when it was sent and false when it was refused. This one takes the
  // action and the item lock and leaves the result lock free.
  CHECK(net.T_INVENTORY_TO_EQUIP(3, 5));
  CHECK(rig.Sent() == "\x19\0\0\0\x03\0\0\0\x05\0\0\0"sv);
  CHECK(rig.panels == 1);
  CHECK(net.CHECK_NETWORK_LOCK_FOR_ACTION());
  CHECK(net.CHECK_NETWORK_LOCK_FOR_ITEM());
  CHECK_FALSE(net.CHECK_NETWORK_LOCK_FOR_RESULT());
  CHECK_FALSE(net.T_COORD(1, 2, 3));
  CHECK_FALSE(net.T_USE_COUPON("x"));
  CHECK(rig.Sent().empty());
  CHECK(net.T_DEMAND_RANK_INFO());  // a result may be awaited besides
  CHECK_FALSE(net.T_CHAT(1, "hi", ""));
  CHECK_FALSE(net.T_DEMAND_SHOP_INFO(1));

  rig.Reply(ID::R_INVENTORY_TO_EQUIP_OK, 0, 3, 5);
  CHECK(rig.panels == 1);       // the ranking is still to come, but will not
  // The panel counts once however many answers are awaited, and connecting clears it together with
  // the locks.
  REQUIRE(rig.Connect() == 0);  // a new connection waits for nothing
  CHECK(rig.panels == 0);
  CHECK_FALSE(net.CHECK_NETWORK_LOCK_FOR_ACTION());
  CHECK(net.T_ATTENDANCE(1, 1));  // waits, but without the panel
  CHECK(rig.panels == 0);
  CHECK_FALSE(net.T_ATTENDANCE(1, 1));
  CHECK(net.T_HIT(1, 0, 0, 0, 3, 1, 1, 16, 0));
  // Takes the action lock, which holds T_REVIVE back. The server's rejection releases it just as
  // an answer would.
  CHECK(net.T_G_ACTION_INFO_1(G_ACTION_INFO()));
  CHECK_FALSE(net.T_REVIVE(0));
  rig.Reply(ID::R_INVALID_T_G_ACTION_INFO_1);
  CHECK(net.T_REVIVE(0));
}

TEST_CASE("The login request byte by byte") {
  NetRig rig;
  REQUIRE(rig.Connect() == 0);
  const std::string long_name(70, 'n');
  REQUIRE(
      rig.net.T_LOAD(258, VHEnum::E_LOGIN_TYPE::GUEST, "강", "gid", "secret", 99, long_name, 7));
  std::string expected(384, '\0');
  const auto put = [&](std::size_t at, std::string_view bytes) {
    expected.replace(at, bytes.size(), bytes);
  };
  // Bytes not put here must be zero. 258 is 0x102, hence 02 01. The three texts at 12, 113 and 214
  // have fields of 101 bytes each, and the first goes out as UTF-8, three bytes for the one
  // syllable.
  put(0, "\x01");
  put(4, "\x02\x01");
  put(8, "\x02");
  put(12, "\xea\xb0\x95");
  put(113, "gid");
  put(214, "secret");
  put(315, "\x63");
  // The field runs from 319 to 379. The name of 70 letters is cut to fill all 61 bytes, with no
  // closing zero, and must not spill into the number at 380.
  put(319, std::string(61, 'n'));
  put(380, "\x07");
  CHECK(rig.Sent() == expected);
  CHECK(rig.net.CHECK_NETWORK_LOCK_FOR_RESULT());
  CHECK(rig.panels == 0);
}

TEST_CASE(
    "The locator's answer decides the query's result; the world list changes only with a whole "
    "one") {
  const auto frame = [](int size, int type) {
    std::string bytes;
    wire::Append(bytes, size, type);
    return bytes;
  };
  const auto result = [&](int value) {
    std::string bytes = frame(12, 1);
    wire::Append(bytes, value);
    return bytes;
  };
  // A whole answer is a result of 0, one frame of type 2 for each world, and an empty frame of
  // type 3 that ends the list.
  const auto worlds = [&](int count) {
    std::string bytes = result(0);
    for (int i = 1; i <= count; ++i) {
      // 56 is 8 for size and type, 8 for two ints, 16 for the address and 24 for six ints.
      wire::Append(bytes, 56, 2, 2, i, wire::Cp949<16>("123.123.123.123"),
                   std::array<int, 6>{5000});
    }
    return bytes + frame(8, 3);
  };
  NetRig rig;
  VHAppDef::IP_ADDRESS = rig.address;
  VHAppCfg::APP_VERSION = 12;
  const auto locator = rig.network.Listen(rig.address, 50'001);
  REQUIRE(locator);
  // Held outside the lambda so that the accepted end stays open after the answer. An empty answer
  // then means silence, not a closed connection.
  std::unique_ptr<engine::Socket> socket;
  const auto ask = [&](std::string_view answer) {
    return rig.Run(rig.net.GetGateInfo(), [&] {
      if (auto next = locator->Accept()) {
        socket = std::move(next);
        std::array<char, 100> request;
        // The request may arrive in pieces, so what came is compared as a prefix of the eight
        // bytes expected: type 1 and the version 12.
        const std::string_view asked(request.data(), socket->Receive(request));
        CHECK("\x01\0\0\0\x0c\0\0\0"sv.starts_with(asked));
        socket->Send(answer);
      }
    });
  };
  const engine::LogCapture capture;
  CHECK(ask(worlds(3)) == 0);
  CHECK(rig.net.mTOTAL_GATE_INFO_NUM == 3);
  CHECK(rig.net.mGATE_INFO[2].mWorldNumber == 3);
  CHECK(rig.net.mGATE_INFO[2].mWorldIP == "123.123.123.123");
  CHECK(rig.net.mGATE_INFO[2].mWorldPort == 5000);
  CHECK(rig.net.mGATE_INFO[3].mWorldIP.empty());

  CHECK(ask(result(1)) == 3);
  // A failed query sets the count to 0 but leaves the entries of the last whole list, so only the
  // count tells whether they are current.
  CHECK(rig.net.mTOTAL_GATE_INFO_NUM == 0);
  CHECK(rig.net.mGATE_INFO[2].mWorldNumber == 3);
  CHECK(ask(result(2)) == 4);
  CHECK(ask(result(9)) == 5);
  CHECK(ask(worlds(0)) == 6);
  CHECK(ask(frame(0, 1)) == 2);
  CHECK(ask(frame(100'001, 1)) == 2);
  CHECK(ask(frame(8, 4)) == 2);

  // Seven bytes are fewer than a frame's header, so even the headers have to be pieced together.
  // Of the 120 worlds sent, 100 are kept.
  rig.network.SetLargestDelivery(7);
  CHECK(ask(worlds(120)) == 0);
  CHECK(rig.net.mTOTAL_GATE_INFO_NUM == 100);
  rig.network.SetLargestDelivery(100'000);

  const double before = engine::TheClock().RealTime();  // silence ends by itself
  CHECK(ask("") == 2);
  CHECK(engine::TheClock().RealTime() - before == doctest::Approx(5).epsilon(0.02));
  VHAppDef::IP_ADDRESS = "10.0.0.9";
  CHECK(ask("") == 2);  // nobody there: not a refused version
  VHAppDef::IP_ADDRESS.clear();
  CHECK(ask("") == 1);
}

// FUZZ_ROUNDS=1000000 build/debug/bin/client_network_tests -tc="*stream of noise*" runs it for
// long.
TEST_CASE("No stream of noise breaks the client") {
  const char* asked = std::getenv("FUZZ_ROUNDS");
  const int rounds = asked ? std::atoi(asked) : 1500;
  // Built from the list of replies itself, so a message added there is covered without a change
  // here.
  std::vector<int> ids;
#define VH_REPLY(id, name) ids.push_back(id);
#include "client/VHNetwork/VHPacketID.def"
#undef VH_REPLY
  NetRig rig;
  const engine::LogCapture capture;
  // The seed is fixed, so a failing round comes up again in the next run.
  std::mt19937 random(7);
  const auto below = [&](unsigned n) { return static_cast<int>(random() % n); };
  int handled = 0;
  for (int round = 0; round < rounds; ++round) {
    if (!rig.net.IsSocketAlive()) REQUIRE(rig.Connect() == 0);
    // A known message of any length, its numbers mostly small so that many get far.
    const int id = ids[round % ids.size()];
    // One payload in twenty has 320,000 bytes, the others 0 to 1,596 in steps of four; the writes
    // of whole ints below rely on that multiple of four.
    std::string payload(below(20) == 0 ? 320'000 : below(400) * 4, '\0');
    const int noise = below(5);
    if (noise == 4) {  // numbers at the edges
      constexpr int kEdges[] = {0, 1, -1, INT_MIN, INT_MAX};
      for (std::size_t i = 0; i < payload.size() && i < 2000; i += 4) {
        std::memcpy(&payload[i], &kEdges[below(5)], 4);
      }
    }
    // Kind 0 leaves zeros, 1 puts a number below 8 into each int, 2 puts one into each byte, and 3
    // writes random bytes. Only the first 2,000 bytes are touched.
    for (std::size_t i = 0; noise % 4 && i < payload.size() && i < 2000; i += noise == 1 ? 4 : 1) {
      payload[i] = static_cast<char>(noise == 3 ? random() : below(8));
    }
    std::string message = NetRig::Message(id) + payload;
    // One size in fifty is random, so the framing itself is tried as well as the handlers.
    const int size = below(50) == 0 ? static_cast<int>(random()) : static_cast<int>(message.size());
    std::memcpy(message.data(), &size, 4);
    const std::size_t cut = below(static_cast<unsigned>(message.size()));
    rig.Deliver(std::string_view(message).substr(0, cut));
    // The first part alone may already have ended the connection; the next round then connects
    // again.
    if (rig.net.IsSocketAlive()) rig.Deliver(std::string_view(message).substr(cut));
    handled += rig.net.IsSocketAlive();
    rig.game.calls.clear();
  }
  // Makes sure that the noise reaches the handlers: if nearly every round lost its connection, the
  // test would prove little.
  CHECK(handled > rounds / 4);
  CHECK_FALSE(capture.Contains("Unknown message"));  // every message has its handler
  VH_GLOBAL_DATA::Initialize();
}

TEST_CASE("The channel is one component of the process, read on every frame") {
  engine::MemoryNetwork network;
  const auto listener = network.Listen("10.0.0.1", 1);
  VH_NETWORK_OBJECT::Network = &network;
  engine::Engine engine;
  auto& net = VH_NETWORK_OBJECT::Instance();
  const auto connect = []() -> engine::Task<> {
    co_await VH_NETWORK_OBJECT::Instance().Connect_2("10.0.0.1", 1);
  };
  engine.StartTask(connect());
  REQUIRE(net.IsSocketAlive());
  CHECK(net.T_REVIVE(0));
  // The accepted socket is a temporary and closes at the end of this statement. The first frame
  // still handles the message and releases the lock; the second finds the other end gone.
  listener->Accept()->Send(NetRig::Message(16));
  engine.Frame();
  CHECK_FALSE(net.CHECK_NETWORK_LOCK_FOR_ACTION());
  engine.Frame();
  CHECK_FALSE(net.IsSocketAlive());  // the other end is gone
}
