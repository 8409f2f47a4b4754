// What a player does in the zones: fights, walks and travels, among others.

#include <doctest/doctest.h>
#include <malloc.h>

#include <algorithm>
#include <set>

#include "client/VHCommon/VHUpperRooms.h"
#include "client/VHDataTable/VHAssetDataTable/VHUIAssetDataTable.h"
#include "client/VHDataTable/VHPortalDataTable.h"
#include "client/VHDataTable/VHSkillDataTable.h"
#include "client/VHDataTable/VHTableLoad.h"
#include "client/VHDataTable/VHZoneMoveDataTable.h"
#include "client/VHGame/VHActors/VHObjectSort.h"
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIHotKeyPanel/VHHotKeyKind.h"
#include "server/practice/FightRules.h"
#include "tests/journeys/Traveller.h"
#include "tests/server/WireClient.h"

using engine::Vec3;
using State = VH_GLOBAL_DATA;
using Lines = std::vector<std::string>;
using ID = VHPacketID;
using T = VHRequestID;

namespace {

// Drives the real client frame by frame against a game server held in the same process, and judges
// both by client state and by the requests the server received. A case edits the saved avatar or
// scripts a server answer first, then enters a zone, acts through the game object, and polls until
// the outcome shows. The order matters: the avatar has to be changed before the entry that hands
// it to the client, and answers before the request they meet. The helpers in the fixture act again
// whenever the player is idle, because monsters move, die and get killed by others meanwhile.
constexpr int kTown = 1, kMeadows = 2;   // of the hero's land
constexpr int kSmall = 21, kChief = 24;  // monsters of the meadows
constexpr int kStand = 2, kRun = 6, kDie = 33, kPlainAttack = 299;

struct Adventure : Traveller {
  // The callback runs a client frame, so waiting on the other players also moves the client under
  // test along. That is why the cases with rivals can check client state right after others.Wait
  // without calling client.Frames.
  WireGroup others{world.network, [this] { client.Frame(); }, "10.0.0.1"};

  // A reference into the server's own record, not a copy: writing through it changes what the
  // server will send at the next zone entry. What the client already holds is read from
  // State::CUR_AVATAR() instead.
  G_AVATAR_INFO& Saved() { return world.server.game.avatars[0]; }
  // Valid only while a zone is loaded. The instance is null during part of a zone change, so code
  // that polls across one tests VHGame::Instance before it calls this.
  static VHGame& Game() { return *VHGame::Instance; }
  static VHMyPlayerActor& Me() { return *Game().MyPlayer; }
  static float Distance(Vec3 to) { return (Me().GetCoord1() - to).Length(); }
  static bool Stands() { return Me().Actions.IsInIdleAction(); }
  // Counts over the whole log since the server started or the log was last cleared. Callers
  // therefore compare with an earlier count or expect a total that includes the login.
  int CountOf(T request) const {
    return static_cast<int>(std::ranges::count(world.server.received, request));
  }

  void Enter(int zone) {
    EnterZone(zone);
    WaitForGame();
    client.Frames(30);
    CHECK(NewErrors() == Lines());
  }
  // The number alone would not do, since the zone must also have started and the change be over.
  // The instance is tested before it is dereferenced because it vanishes in between. If the player
  // already stands in the zone asked for, this is fulfilled at once.
  void WaitForZone(int number) {
    Until([=] {
      return State::CUR_ZONE_NUMBER == number && VHGame::Instance &&
             VHGame::Instance->GameStarted && !VHGame::Instance->IsChangingZone;
    });
  }
  // Both conditions are needed: idle alone may still hold from before the first step, and nearness
  // alone would be met while running past. The place has to be reachable to within 1, or the wait
  // isn't fulfilled.
  void WalkTo(Vec3 place) {
    Game().AutoMove.OnTouchGround(VHAutoMove::WORLD, place);
    Until([&] { return Stands() && Distance(place) < 1; });
    client.Frames(3);  // the server has heard of it
  }
  // Gives null when no living monster of that kind is known to the client. The pointer is into the
  // live object list, so the hunting helpers ask again at each poll rather than keep it.
  static VHMonsterActor* Nearest(int kind) {
    VHMonsterActor* nearest = nullptr;
    Game().Objects.Monsters.ForEachValid([&](VHMonsterActor& m) {
      if (m.MonsterInfo.mIndex != kind || m.IsDead()) return;
      if (!nearest || Distance(m.GetCoord1()) < Distance(nearest->GetCoord1())) nearest = &m;
    });
    return nearest;
  }
  // Acts on the nearest of that kind until `done`: others hunt here too, and may be faster.
  template <class Done>
  void Hunt(int kind, int skill, Done done) {
    // The skill is given only to a standing player, so a swing or a run in progress isn't
    // interrupted. `done` is asked at each poll even when no prey is left, because the last blow
    // may have both emptied the field and met the condition.
    Until([&] {
      const auto& target = Game().Target;
      VHMonsterActor* prey = Nearest(kind);
      if (Stands() && prey) {
        // A monster already targeted is kept even if another has come nearer; otherwise the player
        // could switch between two and finish neither. A new one is picked once the target is
        // gone.
        if (target.TargetObjectSort != VHObjectSort::MONSTER)
          Game().ManualTarget.SetPickingTarget(VHObjectSort::MONSTER, *prey);
        Game().OnMyPlayer.DO_MY_PLAYER_SKILL(skill);
      }
      return done();
    });
  }
  // What hits all around is cast where prey stands: it may have gone, and the slain return late.
  template <class Done>
  void AmongPrey(int skill, Done done) {
    Until([&] {
      const VHMonsterActor* prey = Nearest(kSmall);
      // With prey 5 away the player walks to where it stands now; if it has moved off by the time
      // he stops, the next poll sends him after it again. From 2 or less he casts. WalkTo would
      // wait for one fixed place instead.
      if (Stands() && prey && Distance(prey->GetCoord1()) > 2)
        Game().AutoMove.OnTouchGround(VHAutoMove::WORLD, prey->GetCoord1());
      else if (Stands() && prey)
        Game().OnMyPlayer.DO_MY_PLAYER_SKILL(skill);
      return done();
    });
  }
  // Without the looks that are kept for players who may come back.
  std::size_t Objects() const {
    // Sums the object trees of all loaded scenes, so that two calls at comparable moments show
    // whether objects pile up.
    std::size_t count = 0;
    for (const auto& scene : client.engine.Scenes())
      for (const auto* root : scene->roots) count += Count(*root);
    return count;
  }
  static std::size_t Count(const engine::GameObject& object) {
    // The cache counts as one object and its children are left out, as its growth is intended. A
    // root with one plain child and a cache holding ten looks gives 1 + 1 + 1 = 3, not 13.
    if (object.Name() == "PCCache") return 1;
    std::size_t count = 1;
    for (const auto* child : object.Children()) count += Count(*child);
    return count;
  }
};

}  // namespace

TEST_CASE_FIXTURE(Adventure, "a first hunt, up to the chief of the meadows") {
  Enter(kMeadows);
  WalkTo({3, 0, -15});
  const int silver = State::CUR_AVATAR().mInventorySilverMoney;
  Hunt(kSmall, kPlainAttack, [] { return State::CUR_AVATAR().mExperience > 0; });
  // The hunt stops at the first experience gained; the silver gets ten more frames to reach the
  // avatar before it is compared.
  client.Frames(10);
  CHECK(State::CUR_AVATAR().mInventorySilverMoney > silver);

  // The chief attacks on sight.
  const VHMonsterActor* chief = Nearest(kChief);
  REQUIRE(chief);
  // The player stops 4 short of the chief and gives no attack, so his death below can only come
  // from being attacked.
  Game().AutoMove.OnTouchGround(VHAutoMove::WORLD, chief->GetCoord1() + Vec3{-4, 0, 0});
  Until([] { return Me().IsDead(); });
  client.Frames(60);
  CHECK(Me().GetActionIndex() == kDie);
  CHECK_FALSE(State::AUTO_MOVE_INFO.IsAutoMoveState);
  // Death has to clear the target as well as the automatic walk, or the revived player would still
  // be bound to the fight he lost.
  CHECK(Game().Target.TargetObjectSort == VHObjectSort::NONE);
  client.Play("wait widget ReviveBtn\n wait 6\n tap ReviveBtn\n wait 1.5");
  CHECK_FALSE(Me().IsDead());
  CHECK(Stands());
  WalkTo({0, 0, 10});
  CHECK(NewErrors() == Lines());
}

TEST_CASE_FIXTURE(Adventure, "an hour of automatic hunting") {
  Saved().mAutoHuntInfo[8] = Saved().mAutoHuntInfo[9] = 1;  // takes plain items along
  Enter(kMeadows);
  WalkTo({3, 0, -20});
  Game().AutoHunt.TurnAutoHuntMode(true);
  std::size_t objects = 0, bytes = 0;
  for (int minute = 1; minute <= 60; ++minute) {
    CAPTURE(minute);
    const int silver = State::CUR_AVATAR().mInventorySilverMoney;
    // 1800 frames of 1/30 second make one simulated minute, so the sixty rounds are 108,000
    // frames. Errors and income are required each minute, which stops the run near the moment
    // hunting goes wrong.
    for (int frame = 0; frame < 1800; ++frame) client.Frame(1 / 30.0);
    REQUIRE(NewErrors() == Lines());
    REQUIRE(State::CUR_AVATAR().mInventorySilverMoney > silver);
    // The log of requests would otherwise grow for the whole hour and show up as client memory in
    // the heap figures.
    world.server.received.clear();
    // The baseline is taken at minute 20, so that whatever is built up once and then kept isn't
    // counted as growth. The remaining forty minutes may add at most 50 objects and must stay
    // under 500,000 bytes.
    if (minute == 20) objects = Objects();
    if (minute == 20) bytes = mallinfo2().uordblks;
  }
  CHECK(Objects() <= objects + 50);
  CHECK(mallinfo2().uordblks < bytes + 500'000);
  CHECK(State::CUR_AVATAR().mLevel > 5);
  CHECK(Game().AutoHunt.IsAutoHuntMode);
}

TEST_CASE_FIXTURE(Adventure, "every attack skill is cast from afar, strikes and ends") {
  constexpr int kTribe = 1;
  for (int weapon = 1; weapon <= 3; ++weapon) {
    CAPTURE(weapon);
    Saved().mWeapon = weapon;
    Saved().mLevel = 60;
    std::vector<int> skills;
    for (int skill = 1; skill < 200; ++skill)
      if (VHSkillRole::Of(skill, kTribe, weapon).IsAttack()) skills.push_back(skill);
    REQUIRE(skills.size() == 12);
    // Emptied first, so that the skills of the previous weapon don't stay beside the twelve of
    // this one.
    Saved().mSkillInfo = {};
    for (std::size_t i = 0; i < skills.size(); ++i) Saved().mSkillInfo[i] = {skills[i], 1};
    Enter(kMeadows);
    for (const int skill : skills) {
      CAPTURE(skill);
      const bool hits_around = VHSkillRole::Of(skill, kTribe, weapon).IsRegionAttack();
      WalkTo({3, 0, -10});
      // Done before each skill, so that what the earlier fights cost can't make a later cast fail.
      world.server.game.Heal(10'000, 10'000);
      const int hits = CountOf(T::T_HIT);
      // The log isn't cleared between skills, so a hit counts only if it comes on top of those
      // recorded before this cast.
      const auto has_hit = [&] { return CountOf(T::T_HIT) > hits; };
      if (hits_around)
        AmongPrey(skill, has_hit);
      else
        Hunt(kSmall, skill, has_hit);
      // A hit reported to the server may come in the middle of the motion. Waiting for idle proves
      // that the skill also ends, and leaves the player free to walk for the next one.
      Until(Stands, 1000);
    }
    CHECK(NewErrors() == Lines());
    WalkTo({3, 0, -40});  // nobody leaves in the middle of a fight
    Until([] { return !Me().IsBattleState; });
    client.Play("back\n tap GoToCharSceneBtn\n wait scene 06_CharSelect\n wait text Hero");
    CHECK(VH_NETWORK_OBJECT::Instance().T_ZONE_1(1, 0));
    // The next round alters the saved avatar and enters again, so the answer to this request has
    // to be in before that.
    Until([] { return !VH_NETWORK_OBJECT::Instance().CHECK_NETWORK_LOCK_FOR_RESULT(); });
  }
}

TEST_CASE_FIXTURE(Adventure, "slots on automatic use keep a hunter strong") {
  constexpr int kTribe = 1, kBoost = 7, kSkill = 1, kOn = 1;
  for (int skill = 1; skill < 200; ++skill) {
    CAPTURE(skill);
    for (int tribe = 1; tribe <= 3; ++tribe) {
      const int awaited = VHHotKeyKind::OfSkill(skill, tribe, 1).BuffIndex;
      // The client's table and the server's rules each name the slot a buff goes into, and they
      // must agree, or the client would watch the wrong slot. A negative index means the skill has
      // no slot to compare.
      if (awaited >= 0) CHECK(FightRules::BuffOf(skill, 1).slot == awaited);
    }
  }

  Saved().mSkillInfo[0] = {kBoost, 1};
  Saved().mItemHotkeyInfo[4] = {kSkill, kBoost, kOn, 1};
  Enter(kMeadows);
  const int boost = VHHotKeyKind::OfSkill(kBoost, kTribe, 1).BuffIndex;
  WalkTo({3, 0, -20});
  Game().AutoHunt.TurnAutoHuntMode(true);
  int casts = 0, before = 0;
  for (int frame = 0; frame < 150 * 30; ++frame) {
    client.Frame(1 / 30.0);
    const int left = Me().AvatarInfo.mSkillBuffInfo[boost][1];
    // A cast shows as a rise in the time left. Readings of 0, 9, 8, 12 count two: from 0 to 9 and
    // from 8 to 12. The steady fall between them adds nothing.
    casts += left > before;
    before = left;
  }
  // The loop above covers 4500 frames of 1/30 second, or 150 seconds. With a buff of a minute,
  // casts near 0, 60 and 120 seconds make three; more would mean it is renewed while still
  // running.
  CHECK(casts == 3);  // it lasts for a minute
  CHECK(NewErrors() == Lines());
}

TEST_CASE_FIXTURE(Adventure, "four others take their places, and an array works") {
  constexpr int kArray = 79;
  Saved().mSkillInfo[0] = {kArray, 1};
  Enter(kMeadows);
  WalkTo({3, 0, -12});
  const int mana = Me().AvatarInfo.mManaInfo[1];
  CHECK(Game().OnMyPlayer.DO_MY_PLAYER_SKILL(kArray) != VHPlayerCommands::REFUSED);
  const int shield = VHHotKeyKind::OfSkill(kArray, 1, 1).BuffIndex;
  // Accepting the command only starts the cast. The shield comes later, so its slot is awaited
  // before the mana is compared with the amount noted earlier.
  Until([=] { return Me().AvatarInfo.mSkillBuffInfo[shield][1] > 0; });
  CHECK(Me().AvatarInfo.mManaInfo[1] < mana);
  Until(Stands);
  CHECK(NewErrors() == Lines());
}

TEST_CASE_FIXTURE(Adventure, "through a portal and back, and past one that stays closed") {
  Enter(kTown);
  const Vec3 north{0, 0, 180}, south{0, 0, -180};
  // The server now turns down each zone request. The client should ask more than once while it
  // stands at the portal, yet stay in town and end its automatic walk.
  world.server.AnswerWith(T::T_ZONE_1, 1);
  Game().AutoMove.OnTouchGround(VHAutoMove::WORLD, north);
  client.Play("wait 40");
  CHECK(State::CUR_ZONE_NUMBER == kTown);
  CHECK(CountOf(T::T_ZONE_1) > 1);
  CHECK_FALSE(State::AUTO_MOVE_INFO.IsAutoMoveState);
  WalkTo({0, 0, 170});
  constexpr int kNoSuchZone = 9999;
  // This answer has result 0, a success, unlike the refusals before, but names a zone that no
  // table knows. The client has to stay where it is and keep its connection.
  world.server.game.Send(ID::R_ZONE_1_OK, 0, kNoSuchZone, wire::Cp949<16>("10.0.0.1"), 50'003);
  client.Frames(30);
  CHECK(State::CUR_ZONE_NUMBER == kTown);
  CHECK(VH_NETWORK_OBJECT::Instance().IsSocketAlive());

  world.server.AnswerAsUsual(T::T_ZONE_1);
  Game().AutoMove.OnTouchGround(VHAutoMove::WORLD, north);
  WaitForZone(kMeadows);
  CHECK(client.Scene() == "z002");
  // Leaving by the northern portal at z = 180 leads to the southern side of the meadows, within 25
  // of z = -180. The way back is checked in the same manner.
  CHECK(Distance(south) < 25);
  client.Frames(120);  // the portal that it came from doesn't take it back by itself
  CHECK(State::CUR_ZONE_NUMBER == kMeadows);
  Game().AutoMove.OnTouchGround(VHAutoMove::WORLD, south);
  WaitForZone(kTown);
  CHECK(Distance(north) < 25);
  CHECK(Boxes() == 0);
  CHECK(NewErrors() == Lines());
}

TEST_CASE_FIXTURE(Adventure, "every zone can be entered, lived in and left") {
  Enter(kTown);
  std::vector<int> zones;
  for (const VH_ZONE_DATA& zone : VHZoneDataTable::ZoneDataDic) zones.push_back(zone.mIndex);
  std::set<int> maps;
  for (const int zone : zones) {
    CAPTURE(zone);
    const VH_ZONE_DATA* row;
    REQUIRE(VHZoneDataTable::TRY_GET_ZONE_DATA(zone, row));
    if (zone == kTown ||
        !maps.insert(row->mMapIndex * 100 + static_cast<int>(row->mZoneType)).second)
      continue;
    world.server.game.GoTo(zone);
    WaitForZone(zone);
    Game().AutoHunt.TurnAutoHuntMode(true);
    client.Frames(300);
    CHECK(NewErrors() == Lines());
    CHECK(Boxes() == 0);
    CHECK(VH_NETWORK_OBJECT::Instance().IsSocketAlive());
  }
}

TEST_CASE_FIXTURE(Adventure, "everybody and every portal can be walked to") {
  Enter(kTown);
  for (const VH_ZONE_DATA& zone : VHZoneDataTable::ZoneDataDic) {
    const int number = zone.mIndex;
    CAPTURE(number);
    std::vector<VH_ZONE_MOVE_DATA*> places;
    VHZoneMoveDataTable::TRY_GET_ZONE_MOVE_DATA(number, places);
    const std::vector<VH_PORTAL_DATA>* portals = nullptr;
    VHPortalDataTable::TRY_GET_PORTAL_DATA_LIST(number, portals);
    if (places.empty() && !portals) continue;
    if (zone.mTribeType) Saved().mTribe = {zone.mTribeType, zone.mTribeType};  // nobody is an enemy
    if (number != kTown) world.server.game.GoTo(number);
    WaitForZone(number);
    // Set after arrival in each zone, so that monsters on the way can't kill the walker and end
    // his automatic walk.
    world.server.game.me.mInvincibilityState[0] = 1;
    client.Frames(60);
    // A nonzero `npc` uses the walk to a person, zero a touch on the small map. `near` is the
    // distance allowed at the end.
    const auto walk_to = [&](Vec3 place, int npc, float near) {
      CAPTURE(place.x);
      CAPTURE(place.z);
      if (npc)
        Game().AutoMove.AUTO_MOVE_MY_PLAYER(VHEnum::E_AUTO_MOVE_DEST_TYPE::NPC, 0, 0, npc, place,
                                            false, false);
      else
        Game().AutoMove.OnTouchGround(VHAutoMove::MINI_MAP, place);
      int frames = 0;
      while (State::AUTO_MOVE_INFO.IsAutoMoveState && ++frames < 1500) client.Frame(0.05);
      CHECK(frames < 1500);
      CHECK(Distance(place) < near);
    };
    const auto visit_all = [&] {
      for (const VH_ZONE_MOVE_DATA* row : places) {
        const auto [kind, index] = row->mAreaType;
        const auto [x, y, z] = row->mAutoMove;
        constexpr float kTalks = 2, kLargest = 4;  // a chief stands on its place
        // Only rows of kind 0 carry the index of a person to talk to, and the player must end
        // within 2 of him. For other kinds the index isn't a person, so 0 is passed and 4 is near
        // enough.
        walk_to({x, y, z}, kind == 0 ? index : 0, kind == 0 ? kTalks : kLargest);
      }
    };
    visit_all();
    // The pointer stays null for a zone without portals, and an empty list then takes its place.
    // The goal lies 5 nearer to the origin than the portal: (0, 0, 180) becomes (0, 0, 175).
    for (const VH_PORTAL_DATA& portal : portals ? *portals : std::vector<VH_PORTAL_DATA>())
      walk_to(portal.mPos - portal.mPos.Normalized() * 5, 0, 1);  // one step more leads away
    // Going through the list backwards reaches the places from the opposite neighbour, which tries
    // other paths than the first round.
    std::ranges::reverse(places);
    visit_all();
  }
}

TEST_CASE_FIXTURE(Adventure, "a zone lives on whatever table is empty") {
  Enter(kTown);
  const auto bundles = VHUpperRooms::BundleText;
  int zone = kTown, number = 0;
  for (const auto load : VHTableLoad::GetTableLoadFuncList()) {
    ++number;
    CAPTURE(number);
    // Without these there is nowhere to go, and no screen.
    if (load == VHZoneDataTable::Setup || load == VHUIAssetDataTable::Setup) continue;
    // Switching between the two zones makes each GoTo a real change: the first table is tried in
    // the meadows, the next in town, and so on.
    zone = zone == kTown ? kMeadows : kTown;
    world.server.game.GoTo(zone);
    Until([] { return !VHGame::Instance; });  // nobody looks at rows now
    // With a reader that finds no text, load() leaves this one table empty. The real reader is put
    // back at once, so that whatever else the zone reads is still found.
    VHUpperRooms::BundleText = [](auto, auto) { return std::nullopt; };
    load();
    VHUpperRooms::BundleText = bundles;
    WaitForZone(zone);
    Game().AutoHunt.TurnAutoHuntMode(true);
    client.Frames(120);
    CHECK(VH_NETWORK_OBJECT::Instance().IsSocketAlive());
    world.server.game.GoTo(zone);
    // The zone is the one the player is already in, so WaitForZone would be satisfied by the old
    // game. Waiting for that to go first also gives a moment to refill the table, which keeps
    // later rounds to one empty table each.
    Until([] { return !VHGame::Instance; });
    load();
    WaitForZone(zone);
  }
}

TEST_CASE_FIXTURE(Adventure, "a quest leads through the zones to those who give and end it") {
  constexpr int kElder = 101, kScout = 122;
  Enter(kMeadows);
  // Used across zone changes, hence the tests for the game before the search. Being near isn't
  // enough: the player must have stopped and the automatic walk be over, or the taps that follow
  // might find no dialogue.
  const auto meets = [this](int npc) {
    Until([=] {
      const VHNPCActor* there = VHGame::Instance && VHGame::Instance->GameStarted
                                    ? Game().Objects.FindNPCByIndex(npc)
                                    : nullptr;
      return there && Stands() && !State::AUTO_MOVE_INFO.IsAutoMoveState &&
             Distance(there->GetCoord1()) <= 2.5f;
    });
  };
  int refusals = 1;  // of the first zone move: the quest asks again
  world.server.Answer(T::T_ZONE_1, [&](wire::Reader fields) {
    // The first request finds 1 and is refused, leaving 0; later ones fail the comparison and go
    // to the server's usual handler.
    if (refusals-- > 0)
      world.server.game.Send(ID::R_ZONE_1_OK, 1, 0, wire::Cp949<16>(""), 0);
    else
      world.server.game.Handle(T::T_ZONE_1, fields);
  });
  Me().Auto.DoCurrentQuest(false);
  client.Frames(60);
  CHECK(State::CUR_ZONE_NUMBER == kMeadows);
  // A refused move must also end the automatic walk, so that the quest can be started afresh by
  // the next call.
  CHECK_FALSE(State::AUTO_MOVE_INFO.IsAutoMoveState);
  Me().Auto.DoCurrentQuest(false);
  meets(kElder);
  CHECK(State::CUR_ZONE_NUMBER == kTown);

  client.Play("tap NextBtn\n wait 0.2\n tap AcceptBtn\n wait 0.5");
  CHECK(State::CUR_AVATAR().mQuestInfo[1] == 1);
  Me().Auto.DoCurrentQuest(false);
  meets(kScout);
  CHECK(State::CUR_ZONE_NUMBER == kMeadows);
  const int silver = State::CUR_AVATAR().mInventorySilverMoney;
  client.Play("tap NextBtn\n wait 0.2\n tap CompleteBtn\n wait 0.5");
  // Accepting had set the second number to 1. Completion moves the first to 1 and clears the
  // second, so the whole array is compared.
  CHECK(State::CUR_AVATAR().mQuestInfo == std::array{1, 0, 0, 0, 0});
  CHECK(State::CUR_AVATAR().mInventorySilverMoney > silver);
  CHECK(NewErrors() == Lines());
}

TEST_CASE_FIXTURE(Adventure, "two clients watch each other run, fight and fall") {
  constexpr int kOtherTribe = 2;
  Saved().mLevel = 10;
  Enter(kMeadows);
  WireClient& rival = others.Enter("Rival", kOtherTribe);
  // It follows the hero into the meadows.
  rival.Ask(T::T_ZONE_1, 4, kMeadows);
  others.Follow(rival);
  client.Frames(30);
  const VHPlayerActor* seen = Game().Objects.FindPlayerByName("Rival");
  REQUIRE(seen);
  const WireClient::Names hero{Me().ObjectIndex, Me().UniqueNumber};
  // Checked before the map is read with [], which would otherwise add an empty entry for a hero
  // the rival never heard of.
  REQUIRE(rival.players.contains(hero));

  rival.Ask(T::T_G_ACTION_INFO_1, Walking(7, {0, 0, 0}, {10, 0, 0}, 5));
  others.Wait(1);
  CHECK(seen->GetActionIndex() == 7);
  // At 5 a second from x = 0, the rival should be near 5 after one second. The tolerance is
  // relative: 0.1 * (1 + 5) allows about 0.6 either way.
  CHECK(seen->GetCoord1().x == doctest::Approx(5).epsilon(0.1));
  rival.Ask(T::T_G_ACTION_INFO_1, Standing(kStand, {6, 0, 0}));
  others.Wait(1);
  CHECK((seen->Owner().WorldPosition() - Vec3{6, 0, 0}).Length() < 0.2f);

  Game().AutoMove.OnTouchGround(VHAutoMove::WORLD, {5, 0, 1});
  others.Wait(0.5);
  CHECK(rival.players[hero].mG_ACTION_INFO.mIndex == kRun);
  others.Wait(1.5);

  const auto strike = [&] {
    const auto [index, unique] = hero;
    rival.Ask(T::T_HIT, 1, Place{6, 0, 0}, ObjectName{ObjectName::kPlayer, index, unique}, 16, 0);
    others.Wait(0.2);
  };
  Game().AutoHunt.TurnAutoHuntMode(true);
  // Two hundred blows of 0.2 second bound the fight to about 40 seconds. The loop may also end
  // with the hero alive, which the check for the death action then reports.
  for (int blow = 0; blow < 200 && !Me().IsDead(); ++blow) strike();
  others.Wait(1);
  CHECK(Me().GetActionIndex() == kDie);
  CHECK(rival.players[hero].mG_ACTION_INFO.mIndex == kDie);
  // Automatic hunting was turned on just before the blows so that this can show that death turns
  // it off.
  CHECK_FALSE(Game().AutoHunt.IsAutoHuntMode);
  CHECK(State::KILLER.AvatarName == "Rival");
  rival.Disconnect();
  client.Frames(30);
  CHECK_FALSE(Game().Objects.FindPlayerByName("Rival"));
  CHECK(NewErrors() == Lines());
}

TEST_CASE_FIXTURE(Adventure, "fifty come at once, and go again") {
  Enter(kMeadows);
  const auto count = [] {
    int players = 0;
    Game().Objects.Players.ForEachValid([&](VHPlayerActor&) { ++players; });
    return players;
  };
  const int before = count();
  for (int i = 0; i < 50; ++i) {
    // 1 + i % 3 deals the guests out over tribes 1, 2, 3, 1 and so on, so that the crowd mixes all
    // three.
    WireClient& other = others.Enter("Guest" + std::to_string(i), 1 + i % 3);
    other.Ask(T::T_ZONE_1, 4, kMeadows);
    others.Follow(other);
  }
  std::size_t objects = 0;
  for (int round = 0; round < 3; ++round) {
    others.Wait(5);
    CHECK(count() == before + 50);
    for (auto& other : others.clients) other->Disconnect();
    client.Frames(60);
    CHECK(count() == before);
    // The baseline is taken after the first crowd has left, when what is loaded once for players
    // is already there. The later rounds may exceed it by no more than 100 objects.
    if (round == 0) objects = Objects();
    CHECK(Objects() <= objects + 100);
    for (auto& other : others.clients) {
      other->Connect(50'003);
      // The guests come back straight into the zone with the ticket kept from their first entry,
      // without asking for the zone move again.
      other->Ask(T::T_ZONE_2, wire::Utf8<101>(others.tickets[other.get()]));
    }
  }
  CHECK(NewErrors() == Lines());
}

TEST_CASE_FIXTURE(Adventure, "to the war of the worlds, or home again when it fails") {
  constexpr int kTotalWar = 1;
  Enter(kMeadows);
  const auto is_told = [] { return !VHUIScene::Current()->MsgBoxParent->Children().empty(); };
  // The case runs again from the top for each subcase, and these are the values for a refused or
  // cut hop. A subcase changes only what differs for it.
  bool fails = true, finds_home = true;
  int logins = 3;  // to the game, to the war, and home
  SUBCASE("open after ten seconds") {
    world.network.SetConnectingPolls(600);
    fails = false;
    logins = 2;
  }
  SUBCASE("silent") {
    world.network.SetConnectingPolls(1'000'000);
    // The connection to the war never opens, so no login is sent there: only the first one and the
    // one home are counted.
    logins = 2;
  }
  SUBCASE("refused") {
    world.server.AnswerWith(T::T_LOAD, 3);
  }
  SUBCASE("cut after the request") {
    world.server.Answer(T::T_LOAD, [this](wire::Reader) { world.server.HangUp(); });
  }
  SUBCASE("refused, and at home too") {
    world.server.AnswerWith(T::T_LOAD, 3);
    finds_home = false;
  }
  Game().WorldWarHop.EnterWorldWarZone(kTotalWar);
  // A hop under way must ignore the second call; another login would break the count at the end.
  Game().WorldWarHop.EnterWorldWarZone(kTotalWar);  // as nothing
  if (fails) {
    Until(is_told);
    client.Frames(60);
    CHECK(VHUIScene::Current()->MsgBoxParent->Children().size() == 1);
    // The network and the answers are mended before the tap, because OK starts the way home. When
    // home is to fail as well, the refusal is left in place and the player ends at the login.
    world.network.SetConnectingPolls(0);
    if (finds_home) world.server.AnswerAsUsual(T::T_LOAD);
    client.Play("tap OKBtn");
  }
  if (finds_home)
    client.Play("wait scene 06_CharSelect\n wait text Hero");
  else
    client.Play("wait text The network can't be reached\n tap OKBtn\n wait scene 04_Login");
  CHECK(Boxes() == 0);
  CHECK(CountOf(T::T_LOAD) == logins);
  CHECK(NewErrors() == Lines());
}

TEST_CASE_FIXTURE(Adventure,
                  "a connection cut at any moment is told once, and the player gets in again") {
  const auto leave = [] {
    Game().AutoMove.AUTO_MOVE_MY_PLAYER(VHEnum::E_AUTO_MOVE_DEST_TYPE::PICK_POS, 0, kTown, 0, {},
                                        false, false);
  };
  // Ten runs in all: six cuts in a zone move, three in a hop and one in a hunt. Lambdas without
  // captures convert to the plain function pointer in `begin`.
  const struct {
    const char* what;
    void (*begin)();
    std::vector<int> cuts;  // frames after the begin
  } cases[] = {
      {"a zone move", leave, {0, 1, 2, 4, 8, 40}},
      {"a hop", [] { Game().WorldWarHop.EnterWorldWarZone(1); }, {1, 182, 185}},
      {"a hunt", [] { Game().AutoHunt.TurnAutoHuntMode(true); }, {60}},
  };
  Enter(kMeadows);
  for (const auto& [what, begin, cuts] : cases) {
    for (const int frames : cuts) {
      CAPTURE(what);
      CAPTURE(frames);
      begin();
      client.Frames(frames);
      world.server.HangUp();
      const auto is_told = [] {
        const auto* scene = VHUIScene::Current();
        return scene && (!scene->CriErrMsgBoxParent->Children().empty() ||
                         !scene->MsgBoxParent->Children().empty());
      };
      const auto is_in = [this] {
        return HasScene(VHSceneName::CHAR_SELECT) ||
               (VHGame::Instance && VHGame::Instance->GameStarted &&
                !VHGame::Instance->IsChangingZone && VH_NETWORK_OBJECT::Instance().IsSocketAlive());
      };
      // Depending on the moment, the cut is either told or passes unnoticed because the client
      // goes on over another connection. Both are accepted; hanging between them is not.
      Until([&] { return is_told() || is_in(); });
      // Leaves time for a second message to appear, so that the count below shows the loss was
      // told once, whichever of the two parents holds the box.
      client.Frames(90);
      if (is_told()) {
        CHECK(VHUIScene::Current()->CriErrMsgBoxParent->Children().size() +
                  VHUIScene::Current()->MsgBoxParent->Children().size() ==
              1);
      }
      // Done after either outcome, so that each cut begins from a fresh login and also proves that
      // the player can get in again.
      VHApp::GotoStartScene();
      client.Play("wait scene 04_Login\n wait 0.1");
      Choose();
      Enter(kMeadows);
    }
  }
}

TEST_CASE_FIXTURE(Adventure, "a target that vanishes leaves nobody running or swinging") {
  Enter(kMeadows);
  for (const int frames : {1, 20, 100, 150}) {  // on the way, and in the fight
    CAPTURE(frames);
    WalkTo({3, 0, -12});
    VHMonsterActor* prey = Nearest(kSmall);
    REQUIRE(prey);
    Game().ManualTarget.SetPickingTarget(VHObjectSort::MONSTER, *prey);
    CHECK(Game().OnMyPlayer.DO_MY_PLAYER_SKILL(kPlainAttack) != VHPlayerCommands::REFUSED);
    client.Frames(frames);
    // The server takes the monster away without a death, so the client has to drop the target and
    // end the run or swing by itself. Both numbers name the monster, as the index alone could be
    // used again.
    world.server.game.Send(ID::R_DELETE_MONSTER_OBJECT, prey->ObjectIndex, prey->UniqueNumber);
    Until(Stands, 300);
    CHECK(Game().Target.TargetObjectSort != VHObjectSort::MONSTER);
  }
  CHECK(NewErrors() == Lines());
}
