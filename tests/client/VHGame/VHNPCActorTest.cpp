/*
 * Moves the player and the camera around NPCs and checks how they turn, speak and carry their
 * bars. An NPC's action follows from time and from the player's distance, while its bar depends on
 * the camera. Bars are borrowed from a shared pool, so the tests look at those shown under the
 * pool's parent rather than asking the NPC.
 */
#include "client/VHGame/VHActors/VHNPCActor.h"

#include "tests/client/VHGame/ActorRig.h"

using engine::Vec3;

namespace {

struct NPCRig : ActorRig {
  enum { IDLE = 1, GREET = 2, ATTEND = 3 };

  NPCRig() { game.MainCam->Owner().SetLocalPosition({0, 1, -10}); }
  // The bars that the pool has lent out.
  std::vector<VHUINPCInfoBar*> Bars() const {
    std::vector<VHUINPCInfoBar*> bars;
    VHGameObjPool::Instance->UIDynamicInfoParent->CollectComponents(bars);
    // The parent also holds bars that rest in the pool, so those not shown are left out.
    std::erase_if(bars, [](const VHUINPCInfoBar* bar) { return !bar->IsShown(); });
    return bars;
  }
  // Gives an empty text unless exactly one bar is shown and its bubble is open, so it serves for a
  // single NPC.
  std::string Speech() const {
    const auto bars = Bars();
    return bars.size() == 1 && bars[0]->SpeechBubble->IsActiveSelf()
               ? bars[0]->SpeechBubbleTxt->Get()
               : "";
  }
  static int ActionOf(const VHNPCActor& npc) { return npc.NPCInfo.mG_ACTION_INFO.mIndex; }
  static float FrontOf(const VHNPCActor& npc) { return npc.Owner().LocalRotation().ToEuler().y; }
};

}  // namespace

TEST_CASE_FIXTURE(NPCRig, "an NPC greets the player, attends, and turns back when he leaves") {
  VHNPCActor& npc = NPC(0, 1, {});
  MoveMe({2, 0, 0});
  npc.CHANGE_ACTION(GREET);
  CHECK(FrontOf(npc) == doctest::Approx(90));
  // Greeting lasts about a second: it goes on at 0.9 and has turned into attending by 1.1.
  Run(0.9);
  CHECK(ActionOf(npc) == GREET);
  Run(0.2);
  CHECK(ActionOf(npc) == ATTEND);
  npc.CHANGE_ACTION(GREET);  // again
  Run(1.1);
  // At 2.9 units he still counts as present; at 3.1 the NPC goes idle and turns back to its first
  // direction.
  MoveMe({2.9f, 0, 0});
  Run(1);
  CHECK(ActionOf(npc) == ATTEND);
  MoveMe({3.1f, 0, 0});
  Run(0.1);
  CHECK(ActionOf(npc) == IDLE);
  CHECK(FrontOf(npc) == doctest::Approx(0));

  npc.Off();
  NPC(0, 77, {});
  CHECK_FALSE(npc.ValidState);
  CHECK(Errors() == std::vector<std::string>{"VHNPCActor.Set> NPCData(77) not found!!"});
}

TEST_CASE_FIXTURE(NPCRig, "an NPC speaks to who comes near, again and again") {
  MoveMe({0, 0, 11});
  VHNPCActor& npc = NPC(0, 1, {});
  Run(1);
  CHECK(Speech() == "");
  MoveMe({0, 0, 9});
  // Each round takes 0.2 + 5 + 2.8 = 8 seconds, and the bubble has closed after 5.2. Either text
  // may come, so several rounds give the empty one a chance to show up if it were used.
  for (int i = 0; i < 8; ++i) {
    Run(0.2);
    const std::string text = Speech();
    CHECK((text == "4_!S" || text == "7_!S"));  // never the empty one between them
    Run(5);
    CHECK(Speech() == "");
    Run(2.8);
  }
  npc.Off();
  CHECK(Bars().empty());
  NPC(0, 2, {});  // its first line is missing
  Run(1);
  CHECK(Speech() == "");
}

TEST_CASE_FIXTURE(NPCRig, "names and quest marks float over those who are near and in sight") {
  VHNPCActor& npc = NPC(0, 1, {});
  Frame(0.01);
  REQUIRE(Bars().size() == 1);
  VHUINPCInfoBar& bar = *Bars()[0];
  CHECK(bar.Owner().Rect().position.x == 0);
  CHECK(bar.Owner().Rect().position.y > 0);
  // A mark shows when there is something to fetch or hand in, not while a quest is under way.
  for (const auto& [state, shows] : {std::pair{VHEnum::E_QUEST_STATE::READY, true},
                                     {VHEnum::E_QUEST_STATE::ACCEPT, false},
                                     {VHEnum::E_QUEST_STATE::COMPLETE, true},
                                     {VHEnum::E_QUEST_STATE::NONE, false}}) {
    npc.ShowQuestIcon(state);
    CHECK(bar.QuestIcon->Owner().IsActiveSelf() == shows);
  }
  for (const Vec3 camera : {Vec3{0, 1, 10}, {0, 1, -31}}) {  // he is behind it, or far off
    game.MainCam->Owner().SetLocalPosition(camera);
    Frame(0.01);
    // The bar must leave the screen altogether, not just lose its text.
    CHECK(Bars().empty());
  }
}
