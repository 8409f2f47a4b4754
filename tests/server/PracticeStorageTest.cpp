/*
 * Sends storage requests straight to PracticeGame::Handle, with no client between, and checks how
 * stacks move between bag and storage and when a box may be opened. Account builds a new server
 * for each case and loads the content tables. Its references point into the server's own avatar,
 * so the checks see each change at once.
 */
#include <doctest/doctest.h>

#include <filesystem>

#include "client/VHDataTable/VHItemDataTable.h"
#include "engine/base/Log.h"
#include "engine/net/MemoryNetwork.h"
#include "server/practice/PracticeServer.h"

namespace {

constexpr int kPotion = 23, kDragonBox = 99314;

struct Account {
  const engine::LogCapture log;
  engine::MemoryNetwork network;
  PracticeServer server{network, {.password = "pass"}};
  PracticeGame& game = server.game;
  std::array<ITEM_FACTOR, 100>& bag = game.Avatar().mInventoryInfo;
  std::array<ITEM_FACTOR, 200>& store = game.Avatar().mStoreInfo;

  Account() {
    const auto program = std::filesystem::read_symlink("/proc/self/exe");
    LoadTables(program.parent_path() / "../content");
    // Pays for two moves into the storage, which leave 500; the third is refused.
    game.Avatar().mInventorySilverMoney = 2500;
  }
  void Ask(VHRequestID id, int slot, int count) {
    std::string request;
    wire::Append(request, std::array{slot, count, -1});
    game.Handle(id, wire::Reader(request));
  }
  void Store(int slot, int count) { Ask(VHRequestID::T_INVENTORY_TO_STORE, slot, count); }
  void TakeOut(int slot, int count) { Ask(VHRequestID::T_STORE_TO_INVENTORY, slot, count); }
};

}  // namespace

TEST_CASE_FIXTURE(Account, "the storage is the account's, costs silver and loses nothing") {
  bag[7] = {.mIndex = kPotion, .mDuplication = 50};
  // Neither more than the 50 held nor a negative count may move anything.
  Store(7, 51);
  Store(7, -1);
  CHECK(store[0].mIndex == 0);
  Store(7, 20);
  Store(7, 10);  // to the others
  CHECK(store[0].mDuplication == 30);
  CHECK(bag[7].mDuplication == 20);
  CHECK(game.Avatar().mInventorySilverMoney == 500);
  Store(7, 10);  // can't be paid
  CHECK(bag[7].mDuplication == 20);

  CHECK(game.avatars[3].mStoreInfo[0].mDuplication == 30);
  game.Vacate(3);
  CHECK(game.avatars[3].mStoreInfo[0].mDuplication == 30);

  TakeOut(0, 31);
  // The 31 before was refused whole; these 30 join the 20 left in the bag.
  TakeOut(0, 30);
  CHECK(bag[7].mDuplication == 50);
  CHECK(store[0].mIndex == 0);
}

TEST_CASE_FIXTURE(Account, "a box stays closed while there is no room for what it gives") {
  bag.fill({.mIndex = kPotion, .mDuplication = 999});
  // Two boxes, so that opening one does not free its own slot.
  bag[0] = {.mIndex = kDragonBox, .mDuplication = 2};
  CHECK(!game.UseItem(0));
  CHECK(bag[0].mDuplication == 2);
  bag[1] = {};
  CHECK(game.UseItem(0));
  CHECK(bag[0].mDuplication == 1);
}
