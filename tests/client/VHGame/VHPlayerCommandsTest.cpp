/*
 * Gives the local player orders and plays them to their end: casting a skill, hunting
 * automatically, moving to a point, an NPC or a quest's monsters. FightRig sits on PlayerRig and
 * adds a target to aim at, a listener for cast messages and the banners shown to the player, which
 * tell one refusal from another. Orders go in through Commands, AutoHunt, Auto or VH_GLOBAL_DATA,
 * the frames carry them out, and the tests read the position, the action and the requests. The
 * hunting option, the move and the current quest are global state and outlive a rig unless they
 * are put back.
 */
#include "client/VHApp/VHAppOption.h"
#include "client/VHDataTable/VHQuestDataTable.h"
#include "tests/client/VHGame/PlayerRig.h"

using engine::Vec3;
using enum VHRequestID;
using doctest::Approx;

namespace {

constexpr int Skill(int grade) {  // an attack of the rig's character
  return VHSkillIndex::ATTACKS[grade - 1][3];
}

struct Casts : VHListener {  // what the buttons hear
  std::vector<int> skills;
  Casts() { Register(VHMsnLRT::ADD_LISTENER); }
  ~Casts() { Register(VHMsnLRT::REMOVE_LISTENER); }
  void Register(VHMsnLRT val) {
    // The messenger is given this object's address, so the destructor has to take the same pair
    // off again.
    VHMessenger<int>::RegisterListener(val, VHMsgID::REQ_CAST_SKILL, {this, &Casts::Hear});
  }
  void Hear(int skill) { skills.push_back(skill); }
};

struct FightRig : PlayerRig {
  Casts casts;
  VHMonsterActor* target = nullptr;

  // The option is global, and one test sets it to 1: it is put to 0 before and after each rig, so
  // the order of the tests doesn't matter.
  FightRig() { VHAppOption::AutoHuntType.Take(0); }
  ~FightRig() { VHAppOption::AutoHuntType.Take(0); }

  void Aim(VHMonsterActor& monster) {
    target = &monster;
    game.Target.SetTarget(VHObjectSort::MONSTER, monster);
  }
  int Cast(int skill, int limit = 1, Vec3 dest = {}) {
    return me->Commands.DO_SKILL(skill, true, false, limit, dest);
  }
  // Takes the banners out as it reads them, so each call tells only what was said since the last
  // one, joined without a gap.
  std::string Said() {
    std::string said;
    for (const std::string& banner : std::exchange(rules.banners, {})) said += banner;
    return said;
  }
};

}  // namespace

TEST_CASE("a skill from afar: the player runs there, casts, strikes and stands again") {
  FightRig rig;
  for (const int grade : {1, 11, 12}) {
    CAPTURE(grade);
    const int skill = Skill(grade);
    rig.Learn(skill, {.mCenterRadius = {20, 20}});
    rig.rules.Load<VHPCSkillAttackHitFrameTable>({{skill, 1, {10}}});
    const Vec3 at = rig.me->GetCoord1();
    rig.Aim(rig.Monster(0, at + Vec3{0, 0, 10}));
    CHECK(rig.Cast(skill) == VHPlayerCommands::RUNNING);
    CHECK(rig.me->Actions.IsInMoveAction());
    // The player stops 2.5 from the monster, so it runs 7.5 units, 1.5 seconds at a speed of 5:
    // still on the way after 1.2, and casting by 1.7.
    rig.Run(1.2);
    CHECK(rig.me->Actions.IsInMoveAction());
    rig.Run(0.5);
    REQUIRE_FALSE(rig.casts.skills.empty());
    CHECK(rig.casts.skills.back() == skill);
    CHECK((rig.target->GetCoord1() - rig.me->GetCoord1()).Length() == Approx(2.5).epsilon(0.05));
    rig.Run(1.5);
    CHECK(rig.me->Actions.IsInIdleAction());
    CHECK(rig.CountOf(T_HIT) == 1);
    rig.Asked();
  }
}

TEST_CASE("a cast on the run stops the player, and the server's answer begins it") {
  FightRig rig;
  rig.Learn(Skill(1), {.mCenterRadius = {20, 20}});
  rig.Hold(90);
  rig.Run(0.5);
  rig.Release();
  rig.Aim(rig.Monster(0, rig.me->GetCoord1() + Vec3{0, 0, 1}));
  rig.Asked();
  CHECK(rig.Cast(Skill(1)) == VHPlayerCommands::SENT);
  CHECK(rig.me->Actions.IsInIdleAction());
  rig.Run(0.1);
  // The stop shows at once but isn't asked for: only the cast is, with no 2 before it.
  CHECK(rig.Asked() == "66");
  CHECK(rig.me->Action().mIndex == 66);
}

TEST_CASE("a region skill hits five at most: the target, then players, then monsters") {
  FightRig rig;
  const int skill = Skill(3);
  rig.Learn(skill, {.mCenterRadius = {50, 50}});
  rig.rules.Load<VHPCSkillAttackHitFrameTable>({{skill, 1, {10}}});
  for (int i = 0; i < 4; ++i) rig.Monster(i, {0, 0, 1.0f + i});
  for (int i = 1; i <= 3; ++i) {
    auto enemy = PlayerRig::Someone({2, 0, static_cast<float>(i)});
    enemy.mTribe[0] = 1;
    if (i == 2) enemy.mGMState = 1;
    rig.Other(i, enemy);
  }
  rig.Aim(rig.Monster(2, {0, 0, 3}));
  // No more than seven others stand here, so 9 can't be reached and no cast goes out; with 4 it
  // does.
  CHECK(rig.Cast(skill, 9) == VHPlayerCommands::REFUSED);  // it waits for more
  CHECK(rig.Cast(skill, 4) == VHPlayerCommands::SENT);
  rig.Run(1.2);
  std::vector<int> hit;
  for (const auto& r : rig.sent)
    if (r.id == T_HIT) hit.push_back(std::get<5>(r.Get<int, float, float, float, int, int>()));
  // Monsters are numbered from 200 and players from 100. The target 202 comes first; 102 is a game
  // master and is left out; 203 would be the sixth.
  CHECK(hit == std::vector{202, 101, 103, 200, 201});
}

TEST_CASE("a refused order says why") {
  FightRig rig;
  const int jump = VHSkillUtil::GetLongJumpSkillIndex(2), lock = VHSkillUtil::GetLockSkillIndex(2),
            free = VHSkillUtil::GetFreeSkillIndex(2);
  CHECK(rig.Cast(jump, 1, {0, 0, 5}) == 0);
  CHECK(rig.Said() == "11214_!S");
  for (const int skill : {Skill(1), jump, lock, free})
    rig.Learn(skill,
              {.mManaUse = {10, 10}, .mFastRunSpeed = {100, 100}, .mCenterRadius = {20, 20}});

  // Checks that the order returns REFUSED and sends no action, and hands back the banner, which
  // tells the reason. Said empties the list, so each reason stands alone.
  const auto refused = [&](int skill, Vec3 dest = {}) {
    CHECK(rig.Cast(skill, 1, dest) == VHPlayerCommands::REFUSED);
    CHECK(rig.CountOf(T_G_ACTION_INFO_1) == 0);
    return rig.Said();
  };
  CHECK(refused(Skill(1)) == "10026_!S");  // nobody is aimed at
  CHECK(refused(lock) == "10038_!S");
  CHECK(refused(free) == "10039_!S");
  CHECK(refused(jump, {0, 0, 2.9f}) == "11215_!S");
  CHECK(refused(jump, {0, 0, 10.1f}) == "11212_!S");
  rig.rules.Enter(2, VHEnum::E_ZONE_TYPE::DUNGEON);
  CHECK(refused(jump, {0, 0, 5}) == "10035_!S");
  rig.me->AvatarInfo.mManaInfo[1] = 9;
  // One short of the 10 needed. Still nobody is aimed at, but the mana is told first.
  CHECK(refused(Skill(1)) == "10031_!S");
  rig.Aim(rig.Monster(0, {0, 0, 5}));
  // Mana and target are put right, so that the wall at z = 2 is what keeps the player from the
  // monster at 5.
  rig.me->AvatarInfo.mManaInfo[1] = 100;
  rig.Wall({0, 2, 2}, {1000, 4, 0.2f});
  CHECK(refused(Skill(1)) == "10027_!S");
  rig.me->AvatarInfo.mLifeInfo[1] = 0;
  // The wall and the target are still there, yet nothing is said: the dead get no reason.
  CHECK(refused(Skill(1)) == "");
}

TEST_CASE("the free skill goes to the nearest stunned friend") {
  FightRig rig;
  const int free = VHSkillUtil::GetFreeSkillIndex(2);
  rig.Learn(free, {.mCenterRadius = {60, 60}});
  rig.Other(1, PlayerRig::Someone({0, 0, 5}, 32));
  rig.Other(2, PlayerRig::Someone({0, 0, 3}, 9115));
  rig.Other(3, PlayerRig::Someone({0, 0, 1}));
  auto enemy = PlayerRig::Someone({0, 0, 2}, 32);
  enemy.mTribe[0] = 1;
  rig.Other(4, enemy);
  CHECK(rig.Cast(free) == VHPlayerCommands::SENT);
  rig.Frame();
  CHECK(rig.Asked() == "57");
  // 102 is 3 away and stunned. At 1 stands a friend who isn't, at 2 an enemy; 101 is stunned too
  // but 5 away.
  CHECK(rig.asked.mTargetObjectServerIndex == 102);
}

TEST_CASE("automatic hunting kills, picks up, goes on and returns to its place") {
  FightRig rig;
  rig.rules.Load<VHPCNormalAttackHitFrameTable>(
      {{2, 1, 1, {10}}, {2, 1, 2, {10, 20}}, {2, 1, 3, {5, 13, 21}}});
  rig.rules.Load<VHItemDataTable>({{.mIndex = PlayerRig::kItem, .mType = VHEnum::E_ITEM_GRADE{1}}});
  rig.rules.avatar.mAutoHuntInfo[0] = Skill(2);
  rig.rules.avatar.mAutoHuntInfo[8] = 1;  // takes items of the first grade
  rig.Learn(Skill(2), {.mManaUse = {500, 500}, .mCenterRadius = {20, 20}});  // never has the mana
  rig.Monster(0, {0, 0, 8});
  rig.Monster(1, {6, 0, 8});
  rig.Monster(2, {-9, 0, 0});
  rig.game.AutoHunt.TurnAutoHuntMode(true);

  int picked = 0;
  double seconds = 0;
  // The loop plays the server: it takes life for each hit, lays an item down for each kill and
  // removes it when picked up. It ends early when all is done, which the check of seconds below
  // shows.
  for (; seconds < 60; seconds += 1 / 60.0) {
    rig.Frame();
    // Taken out first, so a request is handled once and rig.sent can grow while its old content is
    // read.
    for (const auto& r : std::exchange(rig.sent, {})) {
      if (r.id != T_HIT) continue;
      const auto [state, x, y, z, sort, index, unique, action] =
          r.Get<int, float, float, float, int, int, int, int>();
      if (sort == VHObjectSort::ITEM) {
        ++picked;
        rig.game.Objects.Items.Find(index, unique)->Off();
      } else if (auto* monster = rig.game.Objects.FindAliveMonster(index, unique)) {
        monster->MonsterInfo.mLifeInfo[1] -= 4;
        if (monster->IsDead()) {  // leaves something behind
          const int slot = monster->ClientIndex;
          G_OBJECT_FOR_ITEM item;
          item.mITEM_FACTOR.mIndex = PlayerRig::kItem;
          const Vec3 at = monster->GetCoord1() + Vec3{2, 0, 0};
          item.mG_ACTION_INFO = PlayerRig::Action(2, at, at);
          rig.game.Objects.Items[slot].Set(300 + slot, 1, item);
        }
      }
    }
    const bool is_done =
        picked == 3 && (rig.me->GetCoord1() - rig.me->AutoHuntPostCoord).Length() < 1;
    if (is_done && rig.me->Actions.IsInIdleAction()) break;
  }
  CHECK(picked == 3);
  CHECK(seconds < 60);
  CHECK(rig.me->AutoHuntPostCoord == Vec3{});
}

TEST_CASE("whoever hunts in place lets what is out of reach come") {
  FightRig rig;
  VHAppOption::AutoHuntType.Take(1);
  rig.game.AutoHunt.TurnAutoHuntMode(true);
  // Reach is 2.25, so 2.4 is just outside, and 2.2 below just inside.
  rig.Aim(rig.Monster(0, {0, 0, 2.4f}));
  rig.Run(0.2);
  CHECK(rig.Asked() == "");
  rig.Monster(0, {0, 0, 2.2f});  // 1.5 times 1.5
  rig.Run(0.1);
  CHECK(rig.Asked() != "");
  CHECK(rig.asked.mIndex >= 16);

  // What has hurt the player it follows, near the place.
  rig.game.Objects.Monsters[0].ValidState = false;
  rig.Run(2);
  rig.Asked();
  const VHMonsterActor& attacker = rig.Monster(1, {0, 0, 20});
  // At 20 units the attacker is far out of reach; only being named here makes the player run to
  // it.
  rig.game.AutoHunt.NextAutoTargetMobObjectIndex = attacker.ObjectIndex;
  rig.game.AutoHunt.NextAutoTargetMobUniqueNumber = attacker.UniqueNumber;
  rig.Run(0.1);
  CHECK(rig.me->Actions.IsInMoveAction());
  CHECK(rig.game.Target.TargetObjectIndex == attacker.ObjectIndex);
}

// ---- Automatic moves

using Dest = VHEnum::E_AUTO_MOVE_DEST_TYPE;

TEST_CASE("a move ends at its point, and whenever the joystick is touched") {
  FightRig rig;
  const auto& move = VH_GLOBAL_DATA::AUTO_MOVE_INFO;
  VH_GLOBAL_DATA::SET_AUTO_MOVE_INFO(Dest::PICK_POS, 0, 0, 1, {0, 0, 5}, false, false);
  rig.Run(0.5);
  CHECK(rig.me->Actions.IsInMoveAction());
  SUBCASE("there") {
    rig.Run(1);
    CHECK_FALSE(move.IsAutoMoveState);
    CHECK(rig.me->GetCoord1().z == Approx(5).epsilon(0.02));
    // 5 units take a second, so the player is still under way after 0.5 and there after 1.5; it
    // asks for the run once and for the stop once.
    CHECK(rig.Asked() == "6 2");
    CHECK(rig.me->AutoHuntPostCoord == rig.me->GetCoord1());
  }
  SUBCASE("touched") {
    rig.Hold(0);
    rig.Frame();
    CHECK_FALSE(move.IsAutoMoveState);
    rig.Run(0.1);
    CHECK(rig.me->GetCoord1().x > 0);
  }
  SUBCASE("an attack ends it, a buff doesn't") {
    rig.Accept(rig.me->Requests.Record(62, {}));
    G_ACTION_INFO buff = rig.me->Requests.Record(62, {});
    buff.mSkillIndex = VHSkillUtil::GetTribeCommonBuffSkillIndex(2);
    // Handed over directly, while the record accepted above waits for the next frame. Both are
    // action 62 and differ by the skill: the buff leaves the move on, then the frame brings the
    // attack and ends it.
    rig.me->R_G_ACTION_INFO_OK(buff);
    CHECK(move.IsAutoMoveState);
    rig.Frame();
    CHECK_FALSE(move.IsAutoMoveState);
  }
}

TEST_CASE("a quest leads through zones to its NPC") {
  FightRig rig;
  const auto& move = VH_GLOBAL_DATA::AUTO_MOVE_INFO;
  VH_GLOBAL_DATA::SET_AUTO_MOVE_INFO(Dest::NPC, 0, 7, 55, {}, true, false);
  rig.answers = false;
  REQUIRE(rig.me->Requests.Send(rig.me->Action()));
  // No change of zone is asked for while these waits are open; once both are cleared it goes out
  // exactly once.
  VH_NETWORK_OBJECT::Instance().T_DEMAND_RANK_INFO();  // a result is awaited
  rig.Run(0.5);
  const bool refused = rig.CountOf(T_ZONE_1) == 0;
  VH_NETWORK_OBJECT::Instance().ClearWait(VHWait::A | VHWait::R);
  rig.Run(0.5);
  CHECK(refused);
  REQUIRE(rig.CountOf(T_ZONE_1) == 1);
  CHECK(move.IsAutoMoveState);  // for the new zone

  // Plays the arrival: the zone is now 7, the move no longer names one, and the wait for a result
  // is cleared, so the same move goes on to NPC 55.
  rig.rules.Enter(7, VHEnum::E_ZONE_TYPE::FIELD);
  VH_GLOBAL_DATA::CLEAR_AUTO_MOVE_ZONE_NUMBER();
  VH_NETWORK_OBJECT::Instance().ClearWait(VHWait::R);
  rig.answers = true;
  SUBCASE("who stands there") {
    VHNPCActor& npc = rig.game.Objects.NPCs[0];
    npc.ValidState = true;
    npc.NPCInfo.mIndex = 55;
    npc.NPCInfo.mG_ACTION_INFO.mCoord_1 = {0, 0, 8};
    rig.Run(2);
    CHECK(rig.me->GetCoord1().z == Approx(6).epsilon(0.05));
    CHECK(rig.Said() == "");
  }
  SUBCASE("who isn't there") {
    rig.Run(0.2);
    CHECK(rig.Said() == "10040_!S");
  }
  CHECK_FALSE(move.IsAutoMoveState);
  CHECK(rig.me->Actions.IsInIdleAction());
}

TEST_CASE("a quest's hunt begins where its monsters are") {
  FightRig rig;
  rig.rules.avatar.mQuestInfo[2] = 1;
  VH_GLOBAL_DATA::SET_AUTO_MOVE_INFO(Dest::MONSTER, 0, 0, 0, {0, 0, 10}, true, false);
  rig.Run(3);
  CHECK(rig.me->GetCoord1().z == Approx(7).epsilon(0.05));
  CHECK(rig.Said() == "10041_!S");
}

TEST_CASE("the current quest knows where it goes on") {
  constexpr int kStart = 11, kKey = 12, kEnd = 13, kItem = 77;
  struct Case {
    int sort;
    bool is_completed, has_item;
    Dest type;
    int object;
    std::string says;
  };
  // For sorts 1 and 2 an unfinished quest leads to the monsters and a finished one to its last
  // NPC; for 3 the item carried decides. An unfinished 8 and the unknown 99 lead nowhere and say
  // nothing, where 3 without the item and 6 show a banner.
  const Case cases[] = {
      {1, false, false, Dest::MONSTER, 0, ""},   {1, true, false, Dest::NPC, kEnd, ""},
      {2, false, false, Dest::MONSTER, 0, ""},   {2, true, true, Dest::NPC, kEnd, ""},
      {3, false, false, Dest::NONE, 0, "12815"}, {3, false, true, Dest::NPC, kEnd, ""},
      {4, false, false, Dest::NPC, kKey, ""},    {5, false, false, Dest::MONSTER, 0, ""},
      {6, true, false, Dest::NONE, 0, "12815"},  {7, false, false, Dest::NPC, kEnd, ""},
      {8, false, false, Dest::NONE, 0, ""},      {8, true, false, Dest::NPC, kEnd, ""},
      {99, true, false, Dest::NONE, 0, ""},
  };
  static bool completed;
  const auto ask = std::exchange(VH_GLOBAL_DATA::AskQuestCompleted, [](int) { return completed; });
  for (const Case& c : cases) {
    CAPTURE(c.sort);
    CAPTURE(c.is_completed);
    FightRig rig;
    completed = c.is_completed;
    // All places are in zone 9 and the three NPCs differ, so a wrong choice shows in the number of
    // the object.
    rig.rules.Load<VHQuestDataTable>({{.mIndex = 5,
                                       .mSort = c.sort,
                                       .mSummonInfo = {9, 1, 2, 3},
                                       .mStartNPCZoneNumber = 9,
                                       .mStartNPCNumber = kStart,
                                       .mKeyNPCZoneNumber = 9,
                                       .mKeyNPCNumber = kKey,
                                       .mEndNPCZoneNumber = 9,
                                       .mEndNPCNumber = kEnd,
                                       .mSolution = {kItem, kItem, 1}}});
    VH_GLOBAL_DATA::CurQuestIndex = 5;
    rig.rules.avatar.mQuestInfo = {1, 1, c.sort, kItem, 1};
    if (c.has_item) rig.rules.avatar.mInventoryInfo[0] = {.mIndex = kItem, .mDuplication = 1};
    rig.me->Auto.DoCurrentQuest(false);
    const auto& move = VH_GLOBAL_DATA::AUTO_MOVE_INFO;
    CHECK(move.DestType == c.type);
    CHECK(move.DestObjIndex == c.object);
    CHECK(move.DestZoneNumber == (c.type == Dest::NONE ? 0 : 9));
    CHECK(rig.Said() == (c.says.empty() ? "" : c.says + "_!S"));
  }
  // A later test would otherwise get this one's answers.
  VH_GLOBAL_DATA::AskQuestCompleted = ask;
  VH_GLOBAL_DATA::InitQuestInfo();
}
