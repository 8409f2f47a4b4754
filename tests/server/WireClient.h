/*
 * Gives tests a bare client for the practice server and a loop that runs several of them.
 * WireClient sends requests as bytes, cuts the incoming stream into messages in Read and lets Note
 * turn them into records of what is around it. WireGroup steps the server and then reads all
 * clients, so answers are seen after a frame. A player comes in through Login, whose ticket Follow
 * later shows to the zone. WireRig joins such a group to a server of its own.
 */
#pragma once

#include <doctest/doctest.h>

#include <cstring>
#include <functional>
#include <map>
#include <set>
#include <string>
#include <vector>

#include "engine/base/Clock.h"
#include "engine/net/MemoryNetwork.h"
#include "server/practice/PracticeServer.h"

// A client that knows no more than the wire: it sends requests and keeps what it is told. Several
// can play on one server.
class WireClient {
 public:
  explicit WireClient(engine::Network& network, std::string address = "127.0.0.1")
      : network_(network), address_(std::move(address)) {}

  template <typename... F>
  void Ask(VHRequestID id, const F&... fields) {
    std::string message;
    wire::Append(message, static_cast<int>(id), fields...);
    // Catches a wrong list of fields here in the test: the message with its id must have just the
    // size that the client's table gives for the request.
    REQUIRE(message.size() == static_cast<std::size_t>(FindVHRequest(static_cast<int>(id))->size));
    Send(message);
  }
  void Send(std::string_view bytes) { socket_->Send(bytes); }
  void Connect(int port) {
    socket_ = network_.Connect(address_, port);
    // Half a message left from the old connection would be taken for the start of the new stream.
    bytes_.clear();
  }
  void Disconnect() { socket_.reset(); }
  // Read drops the socket when the other side has closed, so this also tells whether the server
  // has ended the connection.
  bool IsConnected() const { return socket_ != nullptr; }

  void Read() {
    std::string part(65'536, '\0');
    int count;
    // Takes what has arrived until Receive returns 0; a negative count means the connection is
    // over.
    while (socket_ && (socket_->Poll(), count = socket_->Receive(part)) != 0) {
      if (count < 0) return socket_.reset();
      bytes_.append(part, 0, count);
    }
    int size = 0;
    std::size_t at = 0;
    // A message is its length in four bytes, the id in four and the fields, and the length counts
    // itself. With a length of 12, Note gets eight bytes: the id and one int.
    while (bytes_.size() >= at + 8) {
      std::memcpy(&size, bytes_.data() + at, 4);
      // The rest is still on its way; the part stays in bytes_ for the next Read.
      if (bytes_.size() < at + size) break;
      Note(std::string_view(bytes_).substr(at + 4, size - 4));
      at += size;
    }
    bytes_.erase(0, at);
  }

  // ---- What it was told
  std::map<VHPacketID, int> heard;         // how often
  std::set<int> wars, news;                // the sorts of these reports
  std::map<VHPacketID, std::string> last;  // the fields of the last message
  template <typename F = int>
  F Last(VHPacketID id) {
    // Without this, asking for a message that never came would read from an empty text.
    REQUIRE(last.contains(id));
    return wire::Reader(last[id]).Get<F>();
  }
  using Names = std::pair<int, int>;  // index, unique number
  std::map<Names, G_OBJECT_FOR_AVATAR> players;
  std::map<Names, G_OBJECT_FOR_MONSTER> monsters;
  std::map<Names, G_OBJECT_FOR_ITEM> items;
  std::map<Names, G_OBJECT_FOR_NPC> npcs;
  std::vector<std::array<int, 4>> community;  // result, step, index, unique number
  ObjectName me;
  G_AVATAR_INFO avatar;  // the first at login, the one that plays in a zone

 private:
  template <typename Record>
  static void Insert(wire::Reader m, std::map<Names, Record>& into) {
    const auto [index, unique] = m.Get<std::array<int, 2>>();
    into[{index, unique}] = m.Get<Record>();
  }
  static Names NamesIn(wire::Reader m) {
    const auto [index, unique] = m.Get<std::array<int, 2>>();
    return {index, unique};
  }
  // The record that a message is about, changed by the rest of it.
  template <auto field>
  void Change(wire::Reader m) {
    // Names that are not in the maps are passed over, so a late message cannot create a record for
    // an object that is gone.
    const auto name = m.Get<ObjectName>();
    const Names names{name.index, name.unique};
    if (name.sort == ObjectName::kPlayer && players.contains(names))
      m.Read(players[names].*field.of_player);
    if (name.sort == ObjectName::kMonster && monsters.contains(names))
      m.Read(monsters[names].*field.of_monster);
  }
  // Pairs the same field of both record types, so Change can be told at compile time what to
  // overwrite. Life does the same for the life values.
  struct Action {
    G_ACTION_INFO G_OBJECT_FOR_AVATAR::*of_player = &G_OBJECT_FOR_AVATAR::mG_ACTION_INFO;
    G_ACTION_INFO G_OBJECT_FOR_MONSTER::*of_monster = &G_OBJECT_FOR_MONSTER::mG_ACTION_INFO;
  };
  struct Life {
    std::array<int, 2> G_OBJECT_FOR_AVATAR::*of_player = &G_OBJECT_FOR_AVATAR::mLifeInfo;
    std::array<int, 2> G_OBJECT_FOR_MONSTER::*of_monster = &G_OBJECT_FOR_MONSTER::mLifeInfo;
  };

  void Note(std::string_view message) {
    using enum VHPacketID;
    wire::Reader m(message);
    const auto id = static_cast<VHPacketID>(m.Get());
    ++heard[id];
    last[id] = message.substr(4);
    // The reader is passed by value, so each of these reads from just behind the id.
    if (id == R_INSERT_AVATAR_OBJECT) Insert(m, players);
    if (id == R_INSERT_MONSTER_OBJECT) Insert(m, monsters);
    if (id == R_INSERT_ITEM_OBJECT) Insert(m, items);
    if (id == R_INSERT_NPC_OBJECT) Insert(m, npcs);
    if (id == R_DELETE_AVATAR_OBJECT) players.erase(NamesIn(m));
    if (id == R_DELETE_MONSTER_OBJECT) monsters.erase(NamesIn(m));
    if (id == R_DELETE_ITEM_OBJECT) items.erase(NamesIn(m));
    if (id == R_G_ACTION_INFO_OK) Change<Action{}>(m);
    if (id == R_OBJECT_LIFE_INFO) Change<Life{}>(m);
    if (id == R_COMMUNITY_OK) community.push_back(m.Get<std::array<int, 4>>());
    if (id == R_WORLD_INFO) wars.insert(m.Get());
    if (id == R_NEWS_INFO) news.insert(m.Get());
    // Entering a zone starts the picture afresh. The message holds the player's own record, and
    // objects of the last zone are forgotten, along with any reference into these maps.
    if (id != R_ZONE_2_OK) return;
    G_PARTY_INFO party;
    G_GUILD_INFO guild;
    G_OBJECT_FOR_AVATAR record;
    m.Skip(8 + wire::Size<G_WORLD_INFO> + wire::Size<G_TRIBE_INFO>);
    me.sort = ObjectName::kPlayer;
    m.Read(avatar, party, guild, me.index, me.unique, record);
    players = {{{me.index, me.unique}, record}};
    monsters.clear();
    items.clear();
    npcs.clear();
  }

  engine::Network& network_;
  const std::string address_;
  std::unique_ptr<engine::Socket> socket_;
  std::string bytes_;
};

// Clients of one server, frame by frame.
struct WireGroup {
  engine::Network& network;
  std::function<void()> step;  // a frame of the server, and of the clock
  std::string address = "127.0.0.1";
  // Held by pointer, so the references that Add and Enter return stay valid when more clients
  // join.
  std::vector<std::unique_ptr<WireClient>> clients{};
  std::map<WireClient*, std::string> tickets{};

  void Frame() {
    step();
    for (const auto& client : clients) client->Read();
  }
  void Wait(double seconds) {
    for (int frame = 0; frame < seconds * 60; ++frame) Frame();
  }
  // Asks before the first frame, so a condition that already holds costs no time. Running out of
  // time gives false, and the caller must check it.
  bool Until(const std::function<bool()>& done, double seconds = 120) {
    for (int frame = 0; frame < seconds * 60; ++frame) {
      if (done()) return true;
      Frame();
    }
    return false;
  }

  // A new player, in the zone where it begins.
  WireClient& Enter(const std::string& name, int tribe = 1) {
    // Creating and travelling are sent without waiting between them; Follow then waits for the
    // zone that answers the second.
    WireClient& c = Add();
    Login(c, name);
    c.Ask(VHRequestID::T_CREATE_AVATAR, 1, wire::Utf8<61>(name), tribe, 1, 1, 1, 1);
    c.Ask(VHRequestID::T_ZONE_1, 1, 0);
    Follow(c);
    return c;
  }
  WireClient& Add() {
    return *clients.emplace_back(std::make_unique<WireClient>(network, address));
  }
  void Login(WireClient& c, const std::string& id) {
    c.Connect(50'002);
    c.Ask(VHRequestID::T_LOAD, 1, 0, wire::Utf8<101>(id), wire::Utf8<101>(""),
          wire::Utf8<101>("pass"), 0, wire::Utf8<61>(""), 0);
    REQUIRE(Until([&] { return c.heard[VHPacketID::R_LOAD_OK] > 0; }));
    wire::Reader m(c.last[VHPacketID::R_LOAD_OK]);
    m.Skip(12 + wire::Size<G_MEMBER_INFO>);
    // The ticket stands behind the member record, followed by the first avatar. Follow needs it to
    // be let into a zone.
    tickets[&c] = m.Text<engine::TextCodec::Cp949, 101>();
    c.avatar = m.Get<G_AVATAR_INFO>();
  }
  // To the zone that the server names.
  void Follow(WireClient& c) {
    // Counted first, so older messages do not satisfy the waits. The server's answer must
    // therefore not have been read before this call.
    const int before = c.heard[VHPacketID::R_ZONE_1_OK], entered = c.heard[VHPacketID::R_ZONE_2_OK];
    REQUIRE(Until([&] { return c.heard[VHPacketID::R_ZONE_1_OK] > before; }));
    const auto [result, zone] = c.Last<std::array<int, 2>>(VHPacketID::R_ZONE_1_OK);
    REQUIRE(result == 0);
    c.Disconnect();
    // Lets the server notice that the old connection has ended before the new one opens.
    Frame();
    c.Connect(50'003);
    c.Ask(VHRequestID::T_ZONE_2, wire::Utf8<101>(tickets[&c]));
    REQUIRE(Until([&] { return c.heard[VHPacketID::R_ZONE_2_OK] > entered; }));
    // One frame more, to receive the objects around the player.
    Frame();
  }
};

struct WireServer {
  engine::MemoryNetwork network;
  PracticeServer server{network, {.password = "pass"}};
};

// A server and its clients, without any other.
struct WireRig : WireServer, WireGroup {
  // The server is the first base, so its network exists when the group takes a reference to it,
  // and the clients are gone before it is destroyed. The step moves real time alone, unlike
  // ServerRig, which advances both clocks.
  WireRig()
      : WireGroup{WireServer::network, [this] {
                    engine::TheClock().AdvanceReal(1 / 60.0);
                    server.Step();
                  }} {}
};
