// Composing, and pets that absorb others, against the practice server.

#include <doctest/doctest.h>

#include <algorithm>

#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHUI/VHUICommon/VHUIScene.h"
#include "client/VHUtils/VHContentUtils/VHItemRow.h"
#include "tests/journeys/PlayedClient.h"

// Plays through the compose and absorb screens by scripted taps, and judges them by the client's
// own avatar data and by the requests the server has received. The absorbing half starts from the
// pets that composing leaves in the bag, so the two halves can't be swapped or run apart.
TEST_CASE("a new character composes four pets, and raises another one") {
  PlayedWorld world;
  PlayedClient client(world);
  client.EnterWorld();
  const G_AVATAR_INFO& me = VH_GLOBAL_DATA::CUR_AVATAR();
  const auto pets = [&] {
    return std::ranges::count_if(me.mInventoryInfo, [](const ITEM_FACTOR& item) {
      return VHItemRow(item).Sort() == VHEnum::E_ITEM_SORT::MYSTIC;
    });
  };
  const auto asked = [&](VHRequestID id) { return std::ranges::count(world.server.received, id); };
  REQUIRE(pets() == 6);
  // Set before composing, because the second script stops at the jackpot text and would not get
  // past it without a win.
  world.server.realm.jackpot_odds = 1;
  client.Play(R"(
      tap MainMenuBtn
      wait 0.5
      tap _ComposeBtn
      wait 0.5
      tap slot_22/_Button
      tap slot_23/_Button
      tap slot_24/_Button
      tap slot_25/_Button
      tap _CombinebBtn
      wait 0.5)");
  CHECK(VHUIScene::Current()->TouchBlockObj->IsActive());
  client.Play(R"(
      wait widget _ClosBtn
      tap _ClosBtn
      wait text Jackpot! You won: Whetstone
      wait 1
      tap _JackPotResultPage/_CloseBtn
      wait 0.3
      back
      wait 0.5)");
  CHECK(asked(VHRequestID::T_PET_COMPOSE) == 1);
  // Six pets, less the four from slots 22 to 25, plus the one composed, make 3.
  CHECK(pets() == 3);

  // One of the rest is put on, and eats the other two.
  client.Play(R"(
      tap InvenBtn
      wait 0.5
      tap Tabs/4
      wait 0.3)");
  CHECK(me.mInventoryInfo[20].mIndex == me.mInventoryInfo[21].mIndex);
  world.server.game.SetEquip(0, {me.mInventoryInfo[20].mIndex, 1});
  client.Play(R"(
      wait 0.3
      back
      wait 0.3)");
  VHUIScene::Current()->OpenDlgBox(VHEnum::E_DLG_ID::PET, 0);
  client.Play(R"(
      wait 0.5
      tap slot_20/_Button
      tap slot_21/_Button
      tap Foot/_AbsorbBtn
      wait 1)");
  CHECK(asked(VHRequestID::T_USE_INVENTORY_ITEM) == 2);
  // The worn pet sits in mEquipInfo, where pets() doesn't look: 3 in the bag less 2 eaten leave 1.
  CHECK(pets() == 1);
  CHECK(me.mEquipInfo[0].mExperience > 0);
}
