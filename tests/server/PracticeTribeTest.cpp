/*
 * Follows one character through the affairs of its tribe: an election, the safe that the winner
 * may open, and the change to another tribe. Citizen puts Mira of tribe 2 into the game and enters
 * her zone, and Ask hands requests directly to PracticeGame::Handle. The election is moved on by
 * hand with Begin, and its phases must come in the order registration, voting, none, since the
 * last one turns the votes into a master. The checks then read the realm's shared tribe records.
 */
#include <doctest/doctest.h>

#include <filesystem>

#include "client/VHGlobalData/RankRecords.h"
#include "client/VHUtils/VHContentUtils/VHItemUtil.h"
#include "engine/base/Log.h"
#include "engine/net/MemoryNetwork.h"
#include "server/practice/Bag.h"
#include "server/practice/Gear.h"
#include "server/practice/PracticeRequests.h"
#include "server/practice/PracticeServer.h"

namespace {

using Election = TribeElection;

struct Citizen {
  const engine::LogCapture log;
  engine::MemoryNetwork network;
  PracticeServer server{network, {.password = "pass"}};
  PracticeGame& game = server.game;
  PracticeRealm& realm = server.realm;

  Citizen() {
    const auto program = std::filesystem::read_symlink("/proc/self/exe");
    LoadTables(program.parent_path() / "../content");
    realm.FitToTables();
    G_AVATAR_INFO& a = game.Avatar();
    a.mAvatarName = "Mira";
    a.mTribe = {2, 2};
    a.mWeapon = 1;
    a.mLevel = 120;
    // The town of tribe 2; tribe 3 has 11, where the move to another tribe ends.
    game.zone_number = 6;
    REQUIRE(game.EnterZone());
  }
  template <typename... T>
  void Ask(VHRequestID id, const T&... fields) {
    std::string request;
    // Some requests have no fields, and then there is nothing to append.
    if constexpr (sizeof...(T) > 0) wire::Append(request, fields...);
    game.Handle(id, wire::Reader(request));
  }
};

}  // namespace

TEST_CASE_FIXTURE(Citizen,
                  "who is voted for leads the tribe, and opens its safe with three helpers") {
  realm.election.Begin(Election::kRegistration, 0);
  Ask(VHRequestID::T_REGISTER_TRIBE_VOTE);
  Ask(VHRequestID::T_REGISTER_TRIBE_VOTE);
  // Index 1 stands for tribe 2. The second registration must not take another place in the list.
  CHECK(realm.tribe.mTribeVoteName[1][3] == "Mira");
  CHECK(realm.tribe.mTribeVoteName[1][4] == "");
  realm.election.Begin(Election::kVoting, 0);
  Ask(VHRequestID::T_DO_TRIBE_VOTE, 3);
  Ask(VHRequestID::T_DO_TRIBE_VOTE, 3);
  // The repeated vote for the same candidate does not count.
  CHECK(realm.tribe.mTribeVotePoint[1][3] == 1);
  realm.election.Begin(Election::kNone, 0);
  CHECK(realm.tribe.mTribeMaster_1[1] == "Mira");
  CHECK(realm.tribe.mTribeMaster_1[0] != "Mira");

  const int silver = game.Avatar().mInventorySilverMoney;
  Ask(VHRequestID::T_WITHDRAW_TRIBE_SAFE_INFO, 0);
  CHECK(game.Avatar().mInventorySilverMoney == silver);  // two helpers
  const auto partner = realm.FindPlayer("Partner");
  REQUIRE(partner);
  // A helper of the same tribe; the level 113 serves to recognise it in the ranks below.
  partner->me.mTribe = game.me.mTribe;
  partner->me.mLevel = 113;
  Ask(VHRequestID::T_SET_TRIBE_SUB_MASTER, wire::Utf8<61>(partner->me.mAvatarName));
  // The four requests together bring 100 million, and slot 0 keeps 150 million; the slots -1 and
  // 10 test the bounds.
  for (const int slot : {0, 2, -1, 10}) Ask(VHRequestID::T_WITHDRAW_TRIBE_SAFE_INFO, slot);
  CHECK(game.Avatar().mInventorySilverMoney == silver + 100'000'000);
  CHECK(realm.safe.mTribeSafeInfo[1][0] == 150'000'000);

  const auto ranks = std::make_unique<G_RANK_INFO>();
  AddOffices(realm, *ranks);
  // Entry 10 of the tribe's list holds the master and entry 13 the helper named above.
  CHECK(ranks->mTRIBE_2_MASTER_INFO[10].mAvatarName == "Mira");
  CHECK(ranks->mTRIBE_2_MASTER_INFO[13].mLevel == 113);
}

TEST_CASE_FIXTURE(Citizen, "a character joins another tribe with its gear") {
  game.Avatar().mInventoryInfo[7] = {.mIndex = VHItemUtil::ReTribeItem, .mDuplication = 1};
  // The second number is the tribe to join. Naming the present one is refused, and the item stays.
  Ask(VHRequestID::T_USE_INVENTORY_ITEM, std::array{7, 2, -1, 1});  // its own
  CHECK(game.Avatar().mInventoryInfo[7].mIndex != 0);
  ITEM_FACTOR& weapon = game.Avatar().mEquipInfo[5];
  weapon = {.mIndex = FindGear(WeaponSort(2, 1), 2, 60) + 300, .mDuplication = 1, .mImprove = 12};
  weapon.mSocketCount = 3;
  weapon.mSocketInfo = {1, 2, 3};
  // A copy, because weapon refers to the slot that the request rewrites.
  const ITEM_FACTOR before = weapon;
  // The first number tells the kinds apart: the entry with 2 survives the change, the one with 1
  // is cleared.
  constexpr std::array kPotion{2, 23, 0, 0}, kFastRun{1, 21, 1, 1};
  game.Avatar().mItemHotkeyInfo[0] = kPotion;
  game.Avatar().mItemHotkeyInfo[1] = kFastRun;
  game.Avatar().mAutoHuntInfo = {23, 24, 0, 0, 0, 0, 0, 2, 1, 1, 1, 1};
  Ask(VHRequestID::T_USE_INVENTORY_ITEM, std::array{7, 3, -1, 1});
  CHECK(game.Avatar().mInventoryInfo[7].mIndex == 0);
  CHECK(game.Avatar().mTribe == std::array{3, 3});
  const VH_ITEM_DATA &old_row = DataOf(before.mIndex), &row = DataOf(weapon.mIndex);
  // For a character of tribe 3 the table has 4 here, one more than mTribe.
  CHECK(row.mEquipTribe == 4);
  // Just the last two digits of the index may differ between the two tribes' weapons.
  CHECK(row.mIndex / 100 == old_row.mIndex / 100);  // level and quality
  CHECK(weapon.mImprove == 12);
  CHECK(weapon.mSocketInfo == before.mSocketInfo);
  CHECK(game.zone_number == 11);
  // The skills stay behind.
  CHECK(game.Avatar().mItemHotkeyInfo[0] == kPotion);
  CHECK(game.Avatar().mItemHotkeyInfo[1] == std::array{0, 0, 0, 0});
  // The leading 23 and 24 are gone, while the settings from index 7 on are kept.
  CHECK(game.Avatar().mAutoHuntInfo == std::array{0, 0, 0, 0, 0, 0, 0, 2, 1, 1, 1, 1});
}
