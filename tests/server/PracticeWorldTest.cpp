#include "tests/server/WireClient.h"

using ID = VHPacketID;
using T = VHRequestID;

static constexpr float kReach = 2;

// Walks there in one step and strikes until the monster is dead.
static void Kill(WireRig& rig, WireClient& c, WireClient::Names monster) {
  for (int blow = 0; blow < 50 && c.monsters[monster].mLifeInfo[1] > 0; ++blow) {
    const Place at = c.monsters[monster].mG_ACTION_INFO.mCoord_1;
    c.Ask(T::T_HIT, 1, at, ObjectName{ObjectName::kMonster, monster.first, monster.second}, 16, 0);
    rig.Frame();
  }
  CHECK(c.monsters[monster].mLifeInfo[1] == 0);
}

TEST_CASE("a player fights, grows, falls and gets up again") {
  WireRig rig;
  rig.server.realm.plan.drop = 7;
  rig.server.realm.plan.monsters = {{11, {12, 0, 12}}, {11, {15, 0, 9}}};
  WireClient& c = rig.Enter("Hero");
  REQUIRE(c.monsters.size() == 2);
  CHECK(c.npcs.size() == 2);
  const auto first = c.monsters.begin()->first;

  // Its own actions come back to it.
  c.Ask(T::T_G_ACTION_INFO_1, Walking(7, {}, {10, 0, 10}, 5));
  rig.Frame();
  CHECK(c.players[{c.me.index, c.me.unique}].mG_ACTION_INFO.mIndex == 7);

  Kill(rig, c, first);
  CHECK(c.Last<float>(ID::R_EXPERIENCE_INFO) == 50);
  REQUIRE(c.items.size() == 1);
  const auto [number, item] = *c.items.begin();
  c.Ask(T::T_HIT, 1, item.mG_ACTION_INFO.mCoord_1,
        ObjectName{ObjectName::kItem, number.first, number.second}, 39, 0);
  rig.Frame();
  CHECK(c.items.empty());
  CHECK(rig.server.game.Avatar().mInventoryInfo[0].mIndex == 7);
  CHECK(rig.Until([&] { return !c.monsters.contains(first); }));
  CHECK(rig.Until([&] { return c.monsters.size() == 2; }));  // another one in its place

  // The next one strikes back until the player falls.
  const auto second = c.monsters.rbegin()->first;
  c.Ask(T::T_HIT, 1, c.monsters[second].mG_ACTION_INFO.mCoord_1,
        ObjectName{ObjectName::kMonster, second.first, second.second}, 16, 0);
  const auto& mine = c.players[{c.me.index, c.me.unique}];
  CHECK(rig.Until([&] { return mine.mLifeInfo[1] <= 0; }, 600));
  CHECK(mine.mG_ACTION_INFO.mIndex == 33);
  const int refusals = c.heard[ID::R_INVALID_T_G_ACTION_INFO_1];
  c.Ask(T::T_REVIVE, 0);  // too early
  rig.Frame();
  CHECK(c.heard[ID::R_INVALID_T_G_ACTION_INFO_1] == refusals + 1);
  CHECK(rig.Until([&] { return c.heard[ID::R_REVIVE_TIME] && c.Last(ID::R_REVIVE_TIME) == 0; }));
  c.Ask(T::T_REVIVE, 0);
  rig.Frame();
  CHECK(mine.mLifeInfo[1] == mine.mLifeInfo[0]);
  CHECK(mine.mG_ACTION_INFO.mIndex == 2);
}

TEST_CASE("two clients see what the other does") {
  WireRig rig;
  WireClient &a = rig.Enter("Anna"), &b = rig.Enter("Bora", 2);
  const WireClient::Names anna{a.me.index, a.me.unique}, bora{b.me.index, b.me.unique};
  REQUIRE(a.players.contains(bora));
  REQUIRE(b.players.contains(anna));
  CHECK(b.players[anna].mAvatarName == "Anna");

  a.Ask(T::T_G_ACTION_INFO_1, Walking(7, {}, {3, 0, 4}, 5));
  rig.Frame();
  CHECK(b.players[anna].mG_ACTION_INFO.mCoord_2 == Place{3, 0, 4});
  a.Ask(T::T_G_ACTION_INFO_2, 2, 90.f, Place{3, 0, 4});
  a.Ask(T::T_CHAT, 1, wire::Utf8<101>("hello"), wire::Utf8<61>(""));
  REQUIRE(rig.server.game.AddItem({500, 1}));
  a.Ask(T::T_INVENTORY_TO_EQUIP, 0, 5);
  rig.Frame();
  CHECK(b.players[anna].mG_ACTION_INFO.mCoord_1 == Place{3, 0, 4});
  CHECK(b.heard[ID::R_CHAT_INFO] == 1);
  CHECK(b.heard[ID::R_OBJECT_EQUIP_INFO] == 1);

  SUBCASE("a question reaches the other one, and its answer the first") {
    a.Ask(T::T_COMMUNITY, 10, bora.first, bora.second);
    rig.Frame();
    CHECK(b.community.back() == std::array{4, 10, anna.first, anna.second});
    b.Ask(T::T_COMMUNITY, 12, 1, 0);
    rig.Frame();
    CHECK(a.community.back() == std::array{5, 12, bora.first, bora.second});
    CHECK(rig.server.game.Avatar().mFriendInfo[0] == "Bora");
  }
  SUBCASE("a trade moves what both have locked and approved") {
    a.Ask(T::T_COMMUNITY, 4, bora.first, bora.second);
    rig.Frame();
    b.Ask(T::T_COMMUNITY, 6, 1, 0);
    rig.Frame();
    a.Ask(T::T_INVENTORY_TO_TRADE, -1, 300, -1);
    for (const int step : {8, 9}) {
      a.Ask(T::T_COMMUNITY, step, bora.first, bora.second);
      b.Ask(T::T_COMMUNITY, step, anna.first, anna.second);
      rig.Frame();
    }
    CHECK(a.community.back()[0] == 5);
    CHECK(b.community.back()[0] == 5);
    CHECK(rig.server.game.Avatar().mInventorySilverMoney == 9'700);
  }
  SUBCASE("in a duel one wins and nobody dies") {
    a.Ask(T::T_COMMUNITY, 1, bora.first, bora.second);
    rig.Frame();
    b.Ask(T::T_COMMUNITY, 3, 1, 0);
    CHECK(rig.Until([&] { return a.community.back()[0] == 12; }));
    for (int blow = 0; blow < 100 && a.community.back()[0] != 13; ++blow) {
      a.Ask(T::T_HIT, 1, Place{}, ObjectName{ObjectName::kPlayer, bora.first, bora.second}, 16, 0);
      rig.Frame();
    }
    CHECK(b.community.back() == std::array{13, 3, anna.first, anna.second});
    CHECK(b.players[bora].mLifeInfo[1] == 1);
  }
  SUBCASE("whoever leaves is gone for the other") {
    a.Disconnect();
    rig.Frame();
    CHECK_FALSE(b.players.contains(anna));
    CHECK(b.IsConnected());
  }
}
