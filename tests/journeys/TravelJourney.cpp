// The zone's map and its lists: where a player can go, on foot and by a scroll.

#include <doctest/doctest.h>

#include "client/VHGame/VHActors/VHObjectSort.h"
#include "client/VHGame/VHGame.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHUI/VHUIGame/VHUIGame/VHUIGame.h"
#include "client/VHUI/VHUIGame/VHUIZoneInfo/VHTravelRules.h"
#include "client/VHUtils/VHContentUtils/VHInvenUtil.h"
#include "tests/journeys/PlayedClient.h"

namespace {

using State = VH_GLOBAL_DATA;
using Dest = VHUIZoneInfo::E_DEST;
using engine::Vec2;

// Enters the world and opens the zone dialog before a test begins. The helpers fetch the dialog
// from the HUD at every call and keep no pointer to it, so a test can go on using them after the
// game scene was loaded again.
struct MapReader {
  PlayedWorld world;
  PlayedClient client{world};
  MapReader() {
    client.EnterWorld();
    client.Play("tap MagnifierBtn\n wait 0.2");
  }

  VHUIZoneInfoDlg& Dlg() { return *VHUIGame::Instance->HUD->_ZoneInfoDlg; }
  VHUIZIMapPanel& Map() { return *Dlg().MapPanel; }
  Vec2 Shift() { return Map().MapPosTr->Rect().position; }
  static const VHDT::AUTO_MOVE_INFO& Way() { return State::AUTO_MOVE_INFO; }
  static std::int64_t Scrolls() {
    return VHInvenUtil::GetItemTotalAmountInInven(VHTravelRules::SCROLL);
  }
  bool IsOpen() { return Dlg().IsActive(); }
  // Tells the chosen row by its second background being active. A row without a cell on show is
  // skipped, so -1 means either that nothing is chosen or that the chosen row is out of sight.
  int Selected() {
    for (int i = 0; i < Dlg().GetNumberOfCells(); ++i) {
      const auto* row = Dlg()._Scroller->RowShown<VHUIZoneInfoCellView>(i);
      if (row && row->ButtonBG[1]->IsActive()) return i;
    }
    return -1;
  }
  // The icon of this kind (0 NPC, 1 monster) at that position among them.
  VHUIZoneObjIconButton& Icon(int type, int number) {
    // The count goes down only for icons that have a key and are of the right kind, because &&
    // stops before it otherwise. Icon(0, 2) thus passes over two NPCs and gives the third.
    for (engine::GameObject* child : Map().IconParent->Children()) {
      auto* icon = child->GetComponent<VHUIZoneObjIconButton>();
      if (icon && icon->Key && icon->ObjType == type && number-- == 0) return *icon;
    }
    throw std::runtime_error("no such icon");
  }
  static Vec2 OnScreen(const engine::GameObject& object, Vec2 at = {}) {
    return engine::PlaceOnScreen(object).Apply(at);
  }
  // The frames between the steps let the interface see press, move and release one after another;
  // the 60 at the end give the map time to come to rest before a test reads it. With no way to go,
  // the same steps make a tap.
  void Drag(Vec2 from, Vec2 way) {
    engine::TheInput().Press(7, from);
    client.Frames(2);
    engine::TheInput().Move(7, from + way);
    client.Frame();
    engine::TheInput().Release(7);
    client.Frames(60);
  }
  void Tap(Vec2 at) { Drag(at, {}); }
  // Where the map shows this place of the world.
  Vec2 Shown(float x, float z) {
    // The projection gives a place within the icons' parent, so that parent's own placement on the
    // screen already brings in the present drag and zoom.
    const VHMapProjection map(*State::CUR_ZONE_DATA, engine::SizeOf(Map().MapImg->Owner()));
    return OnScreen(*Map().IconParent, map.ToMap({x, 0, z}));
  }
};

}  // namespace

TEST_CASE_FIXTURE(MapReader, "the map is dragged and zoomed, and a tap chooses who or where") {
  // Icons stand where their NPCs do, and choose the row of the list.
  const Vec2 icon = OnScreen(Icon(0, 2).Owner());
  // Icon and row are taken to have the same order: the third NPC icon belongs to the third row,
  // whose mAreaType[1] serves as the NPC's index.
  const VHNPCActor* npc =
      VHGame::Instance->Objects.FindNPCByIndex(Dlg().ZoneMoveDataList()[2]->mAreaType[1]);
  REQUIRE(npc);
  CHECK((icon - Shown(npc->GetCoord1().x, npc->GetCoord1().z)).Length() < 1);
  client.Play("tap MonsterTabBtn\n wait 0.1");
  CHECK(Dlg().EmptyObj->IsActive());  // none in a town
  // The monsters' tab is open now, so the tap must also bring back the list of people before it
  // can choose a row there.
  Tap(icon);
  CHECK(Selected() == 2);
  CHECK_FALSE(Dlg().EmptyObj->IsActive());

  // A drag moves the map by the finger's way, also from an icon, and chooses nothing.
  const Vec2 before = Shift();
  Drag(OnScreen(Icon(0, 1).Owner()), {13, 0});
  CHECK((Shift() - before - Vec2{13, 0}).Length() < 0.2f);
  CHECK(Selected() == 2);
  Drag(OnScreen(Map().Owner()), {5000, 0});
  const Vec2 mask = engine::SizeOf(Map().Owner()), picture = engine::SizeOf(*Map().MapPosTr);
  // However far the finger goes, the map stops 80 beyond half of what overhangs the panel. A
  // picture 1000 wide in a panel of 600 would stop at 200 + 80 = 280.
  CHECK(Shift().x == doctest::Approx((picture.x - mask.x) / 2 + 80));

  // Ten steps in double it; far out, what is smaller than the panel stays in its middle.
  for (int i = 0; i < 12; ++i) client.Play("tap ZoomInBtn");
  // Two taps more than needed, which the upper limit has to swallow.
  CHECK(Map().MapScaleTr->LocalScale().x == doctest::Approx(2));
  // In steps of 0.1 the way from 2 down to 0.4 takes sixteen taps; the other four push against the
  // lower limit.
  for (int i = 0; i < 20; ++i) client.Play("tap ZoomOutBtn");
  CHECK(Map().MapScaleTr->LocalScale().x == doctest::Approx(0.4));
  Drag(OnScreen(Map().Owner()), {50, 50});
  CHECK(Shift() == Vec2{});

  // A place that can't be reached is refused; another one is walked to.
  Tap(Shown(-195, 195));
  CHECK_FALSE(Map().PickIconTr->IsActive());
  Tap(Shown(4, 20));
  CHECK(Map().PickIconTr->IsActive());
  // A place picked on the map takes the choice away from the list, so MoveBtn has one destination
  // only.
  CHECK(Selected() == -1);
  client.Play("tap MoveBtn");
  CHECK_FALSE(IsOpen());
  CHECK(Way().DestType == Dest::PICK_POS);
  CHECK(Way().DestObjIndex == VHAutoMove::MINI_MAP);
  // The height is compared with itself and drops out. Half a unit is allowed because the place
  // went to the screen and back through the tap.
  CHECK((Way().DestPos - engine::Vec3{4, Way().DestPos.y, 20}).Length() < 0.5f);
  client.Play("wait widget MsgObj\n wait 6");
  CHECK_FALSE(Way().IsAutoMoveState);

  // Back must be used up by the map: if it also reached the game behind, the box that asks about
  // quitting would appear.
  client.Play("tap MagnifierBtn\n back");
  CHECK_FALSE(IsOpen());
  CHECK(VHUIScene::Current()->AppQuitBoxParent->Children().empty());
}

TEST_CASE_FIXTURE(MapReader, "a scroll carries the player to a person, and to another zone") {
  const auto scrolls = Scrolls();
  // The test makes three journeys by scroll: to a person, to another zone and to the monsters
  // there.
  REQUIRE(scrolls > 2);
  client.Play("tap WarpBtn\n wait text Choose a place\n tap _Scroller/2/Button");
  CHECK(Selected() == 1);  // the first child is the thumb
  // Saying no first must cost nothing, so after both attempts just one scroll is gone.
  client.Play("tap WarpBtn\n tap NoBtn\n tap WarpBtn\n tap YesBtn\n wait 0.5");
  CHECK_FALSE(IsOpen());
  CHECK(Scrolls() == scrolls - 1);
  // Elements 0 and 2 of mAutoMove are x and z; the height is left out of the distance.
  const auto& to = Dlg().ZoneMoveDataList()[1]->mAutoMove;
  const engine::Vec3 me = VHGame::Instance->MyPlayer->GetCoord1();
  CHECK(std::hypot(me.x - to[0], me.z - to[2]) < 3);

  client.Play("tap MagnifierBtn\n wait 0.1");
  CHECK(Selected() == 1);  // it comes back as it was left
  client.Play("tap MapTabBtn\n wait 0.1");
  const auto zones = VHUIZoneInfo::OtherZones();
  REQUIRE(zones.size() > 3);
  // Row 0 is a heading, so the zones that can be chosen begin at row 1.
  CHECK(zones[0].ZoneNumber == VHUIZoneInfo::HEADING);
  for (const VHUIZoneInfo& zone : zones) CHECK(zone.ZoneNumber != State::CUR_ZONE_NUMBER);
  // Row 2 is a zone the new character's level doesn't allow. The refusal must not spend a scroll,
  // as the count further down shows.
  Dlg().OnZoneInfoCellViewClick(2);
  client.Play("tap WarpBtn\n wait text level is too low");
  Dlg().OnZoneInfoCellViewClick(1);
  client.Play(R"(
      tap MoveBtn
      wait text can't walk there
      tap WarpBtn
      tap YesBtn
      wait scene 07_Loading
      wait scene 08_Game
      wait widget MagnifierBtn
      wait 2
      tap MagnifierBtn
      wait 0.2)");
  CHECK(State::CUR_ZONE_NUMBER == zones[1].ZoneNumber);
  CHECK(Scrolls() == scrolls - 2);

  // Monsters live here: their icons lead to their rows, and the hunt begins on arrival.
  Tap(OnScreen(Icon(1, 0).Owner()));
  CHECK(Selected() == 0);
  client.Play("tap WarpBtn\n tap YesBtn\n wait 8");
  CHECK_FALSE(IsOpen());
  CHECK(VHGame::Instance->AutoHunt.IsAutoHuntMode);
  const auto& prey = Dlg().ZoneMoveDataList()[1]->mAutoMove;  // it doesn't run back
  const engine::Vec3 hunter = VHGame::Instance->MyPlayer->GetCoord1();
  CHECK(std::hypot(hunter.x - prey[0], hunter.z - prey[2]) < 25);
  // It may just be picking up what the first one left.
  const int& target = VHGame::Instance->Target.TargetObjectSort;
  // The target is held by reference, so each turn of the loop reads its present value. After 600
  // frames it gives up and the check below fails.
  for (int frame = 0; frame < 600 && target != VHObjectSort::MONSTER; ++frame) client.Frame();
  CHECK(target == VHObjectSort::MONSTER);

  // Only the client's copy of the bag is emptied, so the refusal has to come from the client's own
  // count of scrolls.
  State::CUR_AVATAR().mInventoryInfo = {};
  client.Play("tap MagnifierBtn\n tap WarpBtn\n wait text no scroll");
}

// Uses MapReader's static count without its fixture, since this journey starts from the quest
// panel and the map must not lie open over it.
TEST_CASE("the first quest carries a new player to its giver, and the talk begins") {
  PlayedWorld world;
  PlayedClient client(world);
  client.EnterWorld();
  const auto scrolls = MapReader::Scrolls();
  client.Play(
      "tap QuestOpenBtn\n tap QuestInfoUI/MoveBtn\n tap YesBtn\n wait widget QuestDialogBox\n wait "
      "3");
  CHECK(MapReader::Scrolls() == scrolls - 1);
  const VHGame& game = *VHGame::Instance;
  const VHNPCActor* elder = game.Objects.FindNPCByIndex(102);
  REQUIRE(elder);
  const float distance = (game.MyPlayer->GetCoord1() - elder->GetCoord1()).Length();
  CHECK(distance > 1);  // before him, not in him
  CHECK(distance < 2);
  CHECK_FALSE(VHUIGame::Instance->HUD->QuestNoticeBox->Owner().IsActive());
  // Accepting the first quest gives the panel a new destination in another zone. The same button
  // then leads there through the loading scene, and the talk on arrival completes the quest.
  client.Play(R"(
      tap NextBtn
      wait 0.2
      tap AcceptBtn
      wait 1
      tap QuestInfoUI/MoveBtn
      tap YesBtn
      wait scene 07_Loading
      wait scene 08_Game
      wait widget QuestDialogBox
      tap NextBtn
      wait 0.2
      tap CompleteBtn
      wait 1)");
  CHECK(State::CUR_ZONE_NUMBER == 7);  // where the scout is
  CHECK(State::CUR_AVATAR().mQuestInfo[0] == 1);
}

TEST_CASE_FIXTURE(MapReader, "what keeps a player from travelling") {
  // A copy, so that each case can change the zone's type without changing the row of the data
  // table.
  VH_ZONE_DATA zone = *State::CUR_ZONE_DATA;
  State::CUR_ZONE_DATA = &zone;
  const int here = State::CUR_ZONE_NUMBER;
  VHUIZoneInfo person, place, far, vale, nowhere, gone;
  person.DestType = Dest::NPC;
  place.DestType = Dest::PICK_POS;
  far.DestType = vale.DestType = gone.DestType = Dest::OTHER_ZONE;
  far.ZoneNumber = 7;
  vale.ZoneNumber = 126;
  gone.ZoneNumber = 9999;
  using enum VHEnum::E_ZONE_TYPE;
  // For each zone and destination: the number of the message that refuses walking and the one that
  // refuses the scroll, with 0 where the way is free. The zone 7, for example, is refused to
  // walkers with 11207 but open to a scroll. The destinations are held by reference, so they must
  // be filled in before the checks run.
  const struct {
    VHEnum::E_ZONE_TYPE type;
    int number;
    const VHUIZoneInfo& to;
    int walk, warp;
  } kCases[] = {
      {FIELD, here, person, 0, 0},
      {FIELD, here, place, 0, 0},
      {FIELD, here, far, 11207, 0},
      {FIELD, here, nowhere, 1015, 1015},
      {FIELD, here, vale, 11207, 12851},
      {FIELD, here, gone, 11207, 99929},
      {TRIBE_WAR, here, person, 96019, 96019},
      {WORLD_TOTAL_WAR, here, person, 12789, 98101},
      {TOP_9, here, place, 96019, 96019},
      {RAID, here, person, 96019, 96019},
      {YONG_POG_JIN, 38, place, 0, 98101},
      {DUNGEON, 201, place, 98101, 98101},
      {DUNGEON, 201, person, 0, 0},
  };
  for (const auto& row : kCases) {
    CAPTURE(row.number);
    CAPTURE(static_cast<int>(row.type));
    // The rules take the destination as their argument but read the present zone from the global
    // state, so type and number both have to be set before asking.
    zone.mZoneType = row.type;
    State::CUR_ZONE_NUMBER = row.number;
    CHECK(VHTravelRules::WalkRefusal(row.to) == row.walk);
    CHECK(VHTravelRules::WarpRefusal(row.to) == row.warp);
  }
  // The number is global and outlives this test, so it is put back.
  State::CUR_ZONE_NUMBER = here;
}
