/*
 * Runs the client's network code against a server in the same program, from the login to the loss
 * of the connection. A ServerRig joins the two over the network it is given, in memory or TCP. The
 * client keeps its state in the globals of VH_GLOBAL_DATA, so the tests compare those with the
 * server's game. EnterWorld has to come before requests about the character.
 */
#include "tests/server/ServerRig.h"

#include "engine/net/TcpNetwork.h"

using State = VH_GLOBAL_DATA;

TEST_CASE("From the locator into the world, in pieces of any size and over real sockets") {
  // A limit of 1021 is no multiple of four, so a piece can end in the middle of a message or even
  // of a number, and the receiver has to join them.
  for (const std::size_t delivery : {100'000, 1021}) {
    engine::MemoryNetwork memory;
    memory.SetLargestDelivery(delivery);
    ServerRig journey(memory);
    journey.EnterWorld();
    CHECK(State::MY_OBJECT_INDEX == 1);
    CHECK(State::G_OBJECT_FOR_AVATAR.mAvatarName == "Hero");
  }
  engine::TcpNetwork tcp;
  ServerRig(tcp).EnterWorld();
}

TEST_CASE("Nobody gets in with a wrong password or an id of their own") {
  engine::MemoryNetwork memory;
  ServerRig journey(memory);
  CHECK_FALSE(journey.Login("guess"));
  REQUIRE(journey.Run(journey.net.Connect_2(VHAppDef::IP_ADDRESS, 50'003)) == 0);
  CHECK(journey.net.T_ZONE_2("me"));
  CHECK(journey.Until([&] { return !journey.net.IsSocketAlive(); }));
}

TEST_CASE("What the client does in the world changes both sides alike") {
  engine::MemoryNetwork memory;
  ServerRig j(memory);
  j.EnterWorld();
  auto& mine = State::CUR_AVATAR();

  ITEM_FACTOR sword;
  sword.mIndex = 500;
  sword.mDuplication = 1;
  REQUIRE(j.server.game.AddItem(sword));
  j.Frame();
  CHECK(mine.mInventoryInfo[0].mIndex == 500);
  // The steps build on one another: the sword goes from bag 0 to equipment 5, bag 7, storage 0,
  // bag 0, the market and back to bag 0.
  j.Ask(j.net.T_INVENTORY_TO_EQUIP(0, 5));
  CHECK(mine.mEquipInfo[5].mIndex == 500);
  CHECK(mine.mInventoryInfo[0].mIndex == 0);
  j.Ask(j.net.T_EQUIP_TO_INVENTORY(5, 7));
  j.Ask(j.net.T_INVENTORY_TO_STORE(7, 1, -1));
  CHECK(mine.mStoreInfo[0].mIndex == 500);
  j.Ask(j.net.T_STORE_TO_INVENTORY(0, 1, -1));
  j.Ask(j.net.T_MARKET_REGISTER(0, 1, 30));
  CHECK(mine.mInventoryInfo[0].mIndex == 0);
  j.Ask(j.net.T_MARKET_SEARCH(0));
  j.Ask(j.net.T_MARKET_CANCEL(j.server.game.market.front().tMarketInfoIndex));
  CHECK(mine.mInventoryInfo[0].mIndex == 500);
  j.Ask(j.net.T_MAILBOX_TO_INVENTORY(0, -1));
  CHECK(mine.mInventorySilverMoney == 9'000);  // less the storage's fee
  CHECK(mine.mGoldMoney == 1'500);
  j.Ask(j.net.T_USE_STAT_POINT(1, 0, 0, 2, 0));
  CHECK(mine.mStrength == 12);
  j.Ask(j.net.T_USE_SKILL_POINT(1, 10));
  CHECK(mine.mSkillInfo[0] == std::array<int, 2>{10, 1});
  j.Ask(j.net.T_SET_AUTO_HUNT_INFO(7, 20));
  CHECK(mine.mAutoHuntInfo[7] == 20);
  j.Ask(j.net.T_AUTO_RECOVERY_RATIO(30, 40));
  j.Ask(j.net.T_SET_COMMUNITY_OPTION_INFO(2, 0));
  j.Ask(j.net.T_SET_COMMUNITY_OPTION_INFO(4, 1));  // the guild's flag
  j.Ask(j.net.T_CHANGE_COSTUME_USE_STATE(1));
  CHECK(j.server.game.me.mCostumeViewState == 1);
  j.Ask(j.net.T_COMMUNITY(10, 2, 2));
  CHECK(mine.mFriendInfo[0] == "Partner");

  const auto kept = [](const G_AVATAR_INFO& a) {  // agrees to the last byte
    std::string bytes;
    wire::Append(bytes, a.mInventoryInfo, a.mStoreInfo, a.mEquipInfo, a.mInventorySilverMoney,
                 a.mAutoHuntInfo, a.mAutoRecoveryLifeRatio, a.mAutoRecoveryManaRatio,
                 a.mCommunityOptionInfo, a.mGuildFlagState);
    return bytes;
  };
  CHECK(kept(mine) == kept(j.server.game.Avatar()));
}

TEST_CASE("Every request gets an answer that the client takes, and ends its waiting") {
  engine::MemoryNetwork memory;
  ServerRig j(memory);
  j.EnterWorld();
  for (const VHRequestInfo& request : VHWait::Requests) {
    using enum VHRequestID;
    if (request.id == T_LOAD || request.id == T_ZONE_2) continue;
    CAPTURE(static_cast<int>(request.id));
    // The size includes the four bytes of the id, which Handle gets separately; the other fields
    // are zeros. The client hasn't asked, so the answer meets it unprepared and must still not
    // make it drop the connection.
    const std::string fields(request.size - 4, '\0');
    j.server.game.Handle(request.id, wire::Reader(fields));
    j.Frame();
    REQUIRE(j.net.IsSocketAlive());
  }
}

TEST_CASE("Tests can make the server refuse, keep silent and hang up") {
  engine::MemoryNetwork memory;
  ServerRig j(memory);
  j.EnterWorld();
  // Given no result, the server leaves this request unanswered, so the client's lock still holds
  // after 100 frames.
  j.server.Answer(VHRequestID::T_PARTY_SEARCH);
  CHECK(j.net.T_PARTY_SEARCH());
  for (int i = 0; i < 100; ++i) j.Frame();
  CHECK(j.net.CHECK_NETWORK_LOCK_FOR_RESULT());
  j.server.HangUp();
  CHECK(j.Until([&] { return !j.net.IsSocketAlive(); }));
  // Good for one connection: the first attempt below loses its socket, the second gets through and
  // can enter with the id from the earlier login.
  j.server.refused_connections = 1;
  j.Run(j.net.Connect_2(VHAppDef::IP_ADDRESS, 50'003));
  CHECK(j.Until([&] { return !j.net.IsSocketAlive(); }));
  CHECK(j.Run(j.net.Connect_2(VHAppDef::IP_ADDRESS, 50'003)) == 0);
  j.Ask(j.net.T_ZONE_2(State::G_ID));
  j.server.AnswerWith(VHRequestID::T_ITEM_MELT, 3);
  j.Ask(j.net.T_ITEM_MELT(0, 0, 0, 0));
  CHECK(j.server.received.back() == VHRequestID::T_ITEM_MELT);
}
