/*
 * Sends composing requests straight to a game, without a connection, and writes down what it
 * answers. The game's outgoing messages go to a callback that turns them into a short text, with
 * the reasons of bag changes first and the result after a colon. One comparison then checks both
 * the result and the order of the packets.
 */
#include <doctest/doctest.h>

#include <filesystem>
#include <map>

#include "engine/base/Log.h"
#include "engine/net/MemoryNetwork.h"
#include "server/practice/PracticeServer.h"

TEST_CASE("compositions give what the tables say, in the order that clients expect") {
  const engine::LogCapture log;
  LoadTables(std::filesystem::read_symlink("/proc/self/exe").parent_path() / "../content");
  engine::MemoryNetwork network;
  PracticeServer server(network, {.password = "pass"});
  std::string order;  // the reasons of changes to the bag, and the result behind a colon
  VHPacketID reply{};
  PracticeGame game(server.realm, [&](const PracticeGame&, const std::string& message) {
    wire::Reader fields(message);
    const auto [size, id, first] = fields.Get<std::array<int, 3>>();
    if (static_cast<VHPacketID>(id) == VHPacketID::R_INVENTORY_INFO)
      order += std::to_string(first) + " ";
    else if (static_cast<VHPacketID>(id) == reply)
      order += ": " + std::to_string(first);
  });
  auto& bag = game.Avatar().mInventoryInfo;
  // Starts from a known bag each time: four items in slots 0 to 3, enough silver, and an empty
  // record. The request names those four slots.
  const auto ask = [&](VHRequestID id, VHPacketID answer, std::array<int, 4> items) {
    bag.fill({});
    for (int slot = 0; slot < 4; ++slot) bag[slot] = {items[slot], 1};
    game.Avatar().mInventorySilverMoney = 5'000'000;
    order.clear();
    reply = answer;
    std::string request;
    wire::Append(request, std::array{0, 1, 2, 3});
    game.Handle(id, wire::Reader(request));
    return order;
  };
  using T = VHRequestID;
  using ID = VHPacketID;
  constexpr int kGloves = 10'008, kPet = 30'300, kJewel = 30'200, kBook = 40;
  constexpr std::array kPets{kPet, kPet, kPet, kPet}, kJewels{kJewel, kJewel, kJewel, kJewel},
      kBooks{kBook, kBook, kBook, kBook};
  CHECK(ask(T::T_PET_COMPOSE, ID::R_PET_COMPOSE_OK, kPets) == "6 6 6 6 2 11 : 0");
  CHECK(ask(T::T_BOOK_COMPOSE, ID::R_BOOK_COMPOSE_OK, kBooks) == "6 6 6 6 2 13 : 0");
  CHECK(ask(T::T_GEM_COMPOSE, ID::R_GEM_COMPOSE_OK, kJewels) == "6 6 6 6 2 14 : 0");
  CHECK(ask(T::T_EVENT_COMPOSE, ID::R_EVENT_COMPOSE_OK, {2501, 2502, 2503, 2094}) ==
        "6 6 6 6 2 15 : 0");
  // A missing or wrong item gives result 1 and no change to the bag, so nothing was taken.
  CHECK(ask(T::T_PET_COMPOSE, ID::R_PET_COMPOSE_OK, {kPet, kPet, kPet, 0}) == ": 1");
  CHECK(ask(T::T_GEM_COMPOSE, ID::R_GEM_COMPOSE_OK, kPets) == ": 1");

  std::map<std::string, int> outcomes;
  for (int i = 0; i < 300; ++i)
    ++outcomes[ask(T::T_WEAPON_COMPOSE, ID::R_WEAPON_COMPOSE_OK,
                   {kGloves, kGloves, kGloves, kGloves})];
  // Two outcomes and no third. Of 300 tries about 270 should succeed and 30 fail, so the bounds of
  // 240 and 10 leave chance enough room. A failure changes the bag in the same order and differs
  // only in its result.
  CHECK(outcomes.size() == 2);
  CHECK(outcomes["6 6 6 6 2 12 : 0"] > 240);  // nine of ten
  CHECK(outcomes["6 6 6 6 2 12 : 3"] > 10);
}
