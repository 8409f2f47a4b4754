/*
 * Shows a button for each war, dungeon or event that is open to the player, and acts on its tap.
 * The table kEntries ties a button to its rule and its handler: OnCreated wires the taps from it,
 * and Refresh looks up the rule when a message reports a change. The rules read the global state
 * afresh, so a message is mainly a signal to look again. Tap handlers make their own checks, then
 * ask the server through Go, or through EnterWorldWarZone for the two wars between worlds.
 */
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIDungeonPanel/VHUIDungeonPanel.h"

#include <any>

#include "client/VHDataTable/VHContentDataTable.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHGame/VHGame.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHUI/VHUIGame/VHUIGame/VHUIGame.h"
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIHudContent/VHUIWar/VHWarTexts.h"
#include "client/VHUtils/VHContentUtils/VHBattleUtil.h"
#include "client/VHUtils/VHContentUtils/VHGuildUtil.h"
#include "client/VHUtils/VHContentUtils/VHInvenUtil.h"
#include "client/VHUtils/VHContentUtils/VHZoneUtil.h"

COMPONENT(VHUIDungeonPanel);

using Battle = VHBattleUtil;
using P = VHUIDungeonPanel;
using State = VH_GLOBAL_DATA;
using Zone = VHZoneUtil;

namespace {

// The state in which a war lets players in. It is compared with the state numbers in G_WORLD_INFO.
constexpr int kOpen = 2;

// Counts from 1. Lists kept per tribe count from 0, so they are read with MyTribe() - 1.
int MyTribe() {
  return State::CUR_AVATAR().RealTribe();
}

// ---- When a button shows, where no rule of the wars tells it

bool MayEnterTrainingGround() {
  return !Zone::IsSuperBoundary(Zone::CurZoneType()) && State::CUR_AVATAR().mZone101TypeTime > 0;
}
int TowerState() {
  return VHWorldNumber(State::G_WORLD_INFO.mZone094TypeState, MyTribe() - 1);
}
bool MayEnterTower() {
  // The level limit stands in OnZone94_BtnClick too, the other way round (<= 112). Change both
  // together, or the button shows for players whom the tap turns away.
  return State::CUR_AVATAR().mLevel > 112 && !Zone::IsZone94Type(Zone::CurZoneType()) &&
         TowerState() == kOpen;
}
bool MayEnterArena() {
  const VH_CONTENT_DATA* content = nullptr;
  // Off takes a row that exists and isn't active. If the table has no such row, the arena counts
  // as on.
  const bool isOff =
      VHContentDataTable::TRY_GET_CONTENT_DATA(VH_CONTENT_KEY::USE_MOTOO_CONTENT, content) &&
      !content->mActive;
  return !isOff && Battle::Is_Zone451_Avaiable();
}
bool MayEnterWorldRaid() {
  // Filled by the lookup but not used: what matters is that the player has a row.
  const VH_WARZONE_DATA* war = nullptr;
  return !Zone::IsWorldWarZone() && State::CUR_AVATAR().mZone851TypeTime > 0 &&
         Battle::TRY_GET_MY_ZONE851_WAR_ZONE_DATA(war);
}

// ---- What forbids the way

bool Refuse(bool isForbidden, int text) {
  // Gives back its condition, so that checks can be chained with ||. The first one that is true
  // shows its message and stops the chain, so the order of the checks decides which reason the
  // player reads.
  if (isForbidden) VHUIScene::Current()->ShowCommonMsg(VHStringTable::Get(text));
  return isForbidden;
}
bool RefuseInWorldWar() {
  return Refuse(Zone::IsWorldWarZone(), VHStrID::NOT_IN_THIS_PLACE);
}
bool CantGo() {
  const VHPlayerActor* me = VHGame::Instance ? VHGame::Instance->MyPlayer : nullptr;
  // The test for a missing player must come first, as the later ones use the pointer. It refuses
  // without a message.
  return !me || Refuse(me->IsDead(), VHStrID::NOT_WHILE_DEFEATED) ||
         Refuse(me->Actions.IsStunned(), VHStrID::NOT_WHILE_STUNNED);
}
bool RefuseFull(int now, int most) {
  // A war is full when the count reaches the limit: 30 of 30 is refused, 29 of 30 goes through.
  return Refuse(now >= most, 12364_str);
}

// Slot tells the server which way in is meant. Zone stays 0 unless the handler has to name one, as
// the two rewards of zone 38 do with 39 and 90.
void Go(int slot, int zone = 0) {
  VH_NETWORK_OBJECT::Instance().T_ZONE_1(slot, zone);
}

}  // namespace

// Holds pointers to members rather than to buttons, so one constant table works for the panel
// before its buttons are filled in.
struct VHUIDungeonPanel::Entry {
  Button P::*button;
  bool (*isOpen)();
  void (P::*onTap)();
};

// The header fixes the size at 14. A new button needs an entry here and a larger number there; a
// number that is too large leaves entries with null pointers, which OnCreated would follow. The
// order of the entries has no effect.
constexpr VHUIDungeonPanel::Entry VHUIDungeonPanel::kEntries[] = {
    {&P::_ZONE49_TYPE_Btn, Battle::Is_Zone49_Avaiable, &P::OnZone49_BtnClick},
    {&P::_ZONE38_TYPE_Btn, Battle::Is_Zone38_Avaiable, &P::OnZone38_BtnClick},
    {&P::_ZONE38_TYPE_ReWard_39_Btn, Battle::Is_Zone38_Reward_39_Avaiable,
     &P::OnZone38_Reward_39BtnClick},
    {&P::_ZONE38_TYPE_ReWard_90_Btn, Battle::Is_Zone38_Reward_90_Avaiable,
     &P::OnZone38_Reward_90BtnClick},
    {&P::_ZONE91_TYPE_Btn, Battle::Is_Zone91_Avaiable, &P::OnZone91_BtnClick},
    {&P::_ZONE481_TYPE_Btn, Battle::IS_OK_Participation_Zone481Type, &P::OnZone481_BtnClick},
    {&P::_ZONE101_TYPE_Btn, MayEnterTrainingGround, &P::OnZone101BtnClick},
    {&P::_ZONE94TypeBtn, MayEnterTower, &P::OnZone94_BtnClick},
    {&P::_ZONE160_TYPE_Btn, Battle::Is_Zone160_Avaiable, &P::OnZone160_BtnClick},
    {&P::_ZONE451_TYPE_Btn, MayEnterArena, &P::OnZone451_BtnClick},
    {&P::_ZONE851_TYPE_Btn, MayEnterWorldRaid, &P::OnZone851BtnClick},
    {&P::_ZONE601_TYPE_Btn, VHGuildUtil::IS_OK_Participation_Zone601Type, &P::OnZone601_BtnClick},
    {&P::_ZONE801_TYPE_Btn, Battle::Is_Zone801_Avaiable, &P::OnZone801_BtnClick},
    {&P::_EVENT_TYPE_Btn, State::CUR_ZONE_FIELD_EVENTBOSS_ALIVE, &P::OnZoneEvent_BtnClick},
};

// The buttons are optional, so a layout may lack some of them. That is why the code tests a button
// before using it.
void VHUIDungeonPanel::Fields(engine::FieldVisitor& f) {
  f(FIELD(_EVENT_TYPE_Btn), engine::optional);
  f(FIELD(_ZONE101_TYPE_Btn), engine::optional);
  f(FIELD(_ZONE160_TYPE_Btn), engine::optional);
  f(FIELD(_ZONE38_TYPE_Btn), engine::optional);
  f(FIELD(_ZONE38_TYPE_ReWard_39_Btn), engine::optional);
  f(FIELD(_ZONE38_TYPE_ReWard_90_Btn), engine::optional);
  f(FIELD(_ZONE451_TYPE_Btn), engine::optional);
  f(FIELD(_ZONE481_TYPE_Btn), engine::optional);
  f(FIELD(_ZONE49_TYPE_Btn), engine::optional);
  f(FIELD(_ZONE601_TYPE_Btn), engine::optional);
  f(FIELD(_ZONE801_TYPE_Btn), engine::optional);
  f(FIELD(_ZONE851_TYPE_Btn), engine::optional);
  f(FIELD(_ZONE91_TYPE_Btn), engine::optional);
  f(FIELD(_ZONE94TypeBtn), engine::optional);
}

void VHUIDungeonPanel::OnCreated() {
  for (const Entry& entry : kEntries) {
    const Button& button = this->*entry.button;
    // Keeping the address of the entry is sound because the table is static and outlives the
    // panel.
    if (button) button->onClick = [this, &entry] { (this->*entry.onTap)(); };
  }
  ListenAlways(VHMsnLRT::ADD_LISTENER);
  WarScreens.RegisterMsgListeners(VHMsnLRT::ADD_LISTENER);
}

// Takes away what OnCreated added. Without this the messenger would keep handlers bound to a
// destroyed panel.
void VHUIDungeonPanel::OnDestroyed() {
  WarScreens.RegisterMsgListeners(VHMsnLRT::REMOVE_LISTENER);
  ListenAlways(VHMsnLRT::REMOVE_LISTENER);
}

void VHUIDungeonPanel::ListenAlways(VHMsnLRT val) {
  using M = VHMsgID;
  // Messages are typed by their arguments, so handlers are grouped in one table for each argument
  // list. An event has to stand in the table that matches its type.
  static constexpr struct {
    VHMessenger<>::Event event;
    void (P::*handler)();
  } kBare[] = {
      {M::UI_REWARD_DUNGEON_REFRESH, &P::WarInit},
      {M::ZONE94_TYPE_REFRESH, &P::Refresh94},
      {M::R_ZONE_101_TYPE_TIME_INFO, &P::Refresh101},
      {M::R_ZONE_851_TYPE_TIME_INFO, &P::Refresh851},
  };
  // Several handlers take a number just to fit the message and ignore it; they work out the
  // button's state from the global state instead.
  static constexpr struct {
    VHMessenger<int>::Event event;
    void (P::*handler)(int);
  } kOne[] = {
      {M::ZONE49_TYPE_OPEN_COUNTING, &P::Refresh49},
      {M::ZONE49_TYPE_START, &P::Refresh49},
      {M::ZONE38_TYPE_OPEN_COUNT, &P::Refresh38},
      {M::ZONE38_TYPE_OCCUPATION_SUCESS, &P::Refresh38},
      {M::ZONE160_TYPE_OPEN_COUNTING, &P::Refresh160},
      {M::ZONE160_TYPE_OPEN_AND_WAIT_COUNTING, &P::Refresh160},
      {M::ZONE160_TYPE_START, &P::Refresh160},
      {M::ZONE164_OPEN_END, &P::End160},
      {M::ZONE91_TYPE_OPEN_COUNTING, &P::Refresh91},
      {M::ZONE91_TYPE_START, &P::Refresh91},
      {M::ZONE481_TYPE_OPEN_COUNTING, &P::Refresh481},
      {M::ZONE481_TYPE_START, &P::Refresh481},
      {M::ZONE451_INIT, &P::Refresh451},
      {M::ZONE601_TYPE_START, &P::Start601},
  };
  static constexpr struct {
    VHMessenger<int, int>::Event event;
    void (P::*handler)(int, int);
  } kTwo[] = {
      {M::ZONE49_TYPE_END, &P::End49},
      {M::ZONE91_TYPE_END, &P::End91},
      {M::ZONE481_TYPE_END, &P::End481},
      {M::ZONE601_TYPE_OPEN_COUNTING, &P::Refresh601},
  };
  for (const auto& [event, handler] : kBare)
    VHMessenger<>::RegisterListener(val, event, {this, handler});
  for (const auto& [event, handler] : kOne)
    VHMessenger<int>::RegisterListener(val, event, {this, handler});
  for (const auto& [event, handler] : kTwo)
    VHMessenger<int, int>::RegisterListener(val, event, {this, handler});
  VHMessenger<bool>::RegisterListener(val, M::ZONE_EVENT_MONSTER_ALIVE,
                                      {this, &P::ZONE_EVENT_MONSTER_ALIVE});
  VHMessenger<std::vector<std::string>, std::vector<int>, std::vector<int>>::RegisterListener(
      val, M::R_NEWS_INFO_BOBUSANG_OCCUPY, {this, &P::R_NEWS_INFO_BOBUSANG_OCCUPY});
  // The item is passed by reference, which is why this listener goes through another messenger
  // than the rest.
  VHRefMessenger1<int, int, ITEM_FACTOR>::RegisterListener(val, M::R_INVENTORY_INFO,
                                                           {this, &P::R_INVENTORY_INFO});
}

// ---- Which buttons show

void VHUIDungeonPanel::Refresh(Button P::*button) {
  // Looks for the entry by its member pointer. The rule is called only if the button exists; a
  // button without an entry is left as it is.
  for (const Entry& entry : kEntries)
    if (entry.button == button && this->*button) (this->*button)->Owner().SetActive(entry.isOpen());
}

void VHUIDungeonPanel::Hide(const Button& button) {
  if (button) button->Owner().SetActive(false);
}

// The button of zone 801 isn't refreshed here; OnZone801_Open and OnZone801_Close set it.
void VHUIDungeonPanel::Initialize() {
  WarScreens.Build();
  WarInit();
  for (Button P::*button : {&P::_ZONE101_TYPE_Btn, &P::_ZONE94TypeBtn, &P::_ZONE160_TYPE_Btn,
                            &P::_ZONE451_TYPE_Btn, &P::_ZONE851_TYPE_Btn})
    Refresh(button);
  // Called in place of a plain Refresh because it also works out myRaidType, which the tap needs.
  // The two numbers aren't used.
  Refresh601(0, 0);
}

void VHUIDungeonPanel::OnStartGame() {
  using enum VHEnum::E_ZONE_TYPE;
  // Hides the whole panel, not its separate buttons. The listeners stay registered until
  // OnDestroyed.
  if (IsOneOf(Zone::CurZoneType(), TRIBE_WAR, MOOTO, YONG_POG_JIN) || Zone::IsWorldWarZone())
    Owner().SetActive(false);
}

// Runs at the start and again on UI_REWARD_DUNGEON_REFRESH, so it has to be fit for repeated
// calls.
void VHUIDungeonPanel::WarInit() {
  for (Button P::*button : {&P::_ZONE49_TYPE_Btn, &P::_ZONE91_TYPE_Btn, &P::_ZONE481_TYPE_Btn})
    Refresh(button);
  Refresh38(0);
  // Goes through SetIconVisible rather than Refresh, so that the ranking is cleared too when no
  // boss is alive.
  SetIconVisible(State::CUR_ZONE_FIELD_EVENTBOSS_ALIVE());
}

void VHUIDungeonPanel::Refresh38(int) {
  for (Button P::*button :
       {&P::_ZONE38_TYPE_Btn, &P::_ZONE38_TYPE_ReWard_39_Btn, &P::_ZONE38_TYPE_ReWard_90_Btn})
    Refresh(button);
}

void VHUIDungeonPanel::End49(int index, int) {
  const VH_WARZONE_DATA* war = nullptr;
  // Reports count wars from 0 and the rows from 1: row 3 answers to index 2. A player without a
  // row of his own loses the button at the end of whichever war is reported.
  if (!Battle::TRY_GET_MY_ZONE49_WAR_ZONE_DATA(war) || war->mIndex - 1 == index)
    Hide(_ZONE49_TYPE_Btn);
}

void VHUIDungeonPanel::Refresh601(int, int) {
  constexpr int kEntriesOfStage = 50;
  const int ahead = VHGuildUtil::GetMyBeforeStartGuildRaidInfo();
  // A raid that is still to start comes before one found by the second lookup. Below zero means
  // none.
  const int entry = ahead >= 0 ? ahead : VHGuildUtil::GetMyGuildRaidInfo();
  // Each stage has 50 entries, so whole division gives the stage: 0 to 49 give 0, 50 to 99 give 1,
  // and 120 gives 2. Without a raid it becomes -1.
  myRaidType = entry >= 0 ? entry / kEntriesOfStage : -1;
  Refresh(&P::_ZONE601_TYPE_Btn);
}

void VHUIDungeonPanel::R_INVENTORY_INFO(int, int tWorkSort, ITEM_FACTOR& item) {
  enum { kAdded = 5, kRemoved = 6 };
  // The arena button depends on holding a ticket, so it is looked at again when either kind of
  // ticket is added or removed. Other changes to the inventory are passed over.
  if (IsOneOf(tWorkSort, kAdded, kRemoved) &&
      IsOneOf(item.mIndex, Battle::Zone_451_Entry, Battle::RE_Zone_451_Entry))
    Refresh451(0);
}

// ---- Taps

void VHUIDungeonPanel::OnZone38_BtnClick() {
  if (!RefuseInWorldWar() && !CantGo()) Go(14);
}

void VHUIDungeonPanel::OnZone38_Reward_39BtnClick() {
  // The reward is for the tribe that holds zone 38. This is asked before the state of the player,
  // so a player of another tribe is told that reason first.
  if (!RefuseInWorldWar() && !Refuse(!Battle::Check_MyTribe_Zone38_IsOccupy(), 12811_str) &&
      !CantGo())
    Go(13, 39);
}

void VHUIDungeonPanel::OnZone38_Reward_90BtnClick() {
  if (!Refuse(!Battle::Check_MyTribe_Zone38_IsOccupy(), 12811_str) && !CantGo()) Go(13, 90);
}

void VHUIDungeonPanel::OnZone49_BtnClick() {
  const G_WORLD_INFO& world = State::G_WORLD_INFO;
  const VH_WARZONE_DATA* war = nullptr;
  // Having no row ends the tap without a message. The row is fetched before its index is used
  // below.
  if (RefuseInWorldWar() || !Battle::TRY_GET_MY_ZONE49_WAR_ZONE_DATA(war) || CantGo()) return;
  // Widened before the subtraction, so that a 32-bit row number can't overflow in it. Row 1
  // becomes index 0.
  const std::int64_t index = std::int64_t{war->mIndex} - 1;
  if (Refuse(VHWorldNumber(world.mZone049TypeState, index) != kOpen, 10275_str)) return;
  // Comes before the test for a full war, so the automatic walk ends even if the player is then
  // refused for lack of room.
  State::CLEAR_AUTO_MOVE_STATE();
  if (!RefuseFull(VHWorldNumber(world.mZone049TypeNowPerson, index, MyTribe() - 1),
                  VHWorldNumber(world.mZone049TypeMaxPerson, index, MyTribe() - 1)))
    Go(1);
}

void VHUIDungeonPanel::OnZone101BtnClick() {
  // The button was shown by the time left, which may have run out since, so it is asked again at
  // the tap.
  if (!RefuseInWorldWar() && !CantGo() &&
      !Refuse(State::CUR_AVATAR().mZone101TypeTime == 0, 12852_str))
    Go(16, Zone::GetZone101TypeZoneNumber(MyTribe()));
}

void VHUIDungeonPanel::OnZone94_BtnClick() {
  // Level and key are refused with a message, in that order. A tower that isn't open ends the tap
  // without one.
  if (RefuseInWorldWar() || CantGo() || Refuse(State::CUR_AVATAR().mLevel <= 112, 10022_str) ||
      Refuse(VHInvenUtil::GetItemTotalAmountInInven(Battle::Zone94_Type_Key) == 0, 95124_str) ||
      TowerState() != kOpen)
    return;
  if (!RefuseFull(VHWorldNumber(State::G_WORLD_INFO.mZone094TypeNowPerson, MyTribe() - 1),
                  Battle::Zone94_Max_Person))
    Go(15);
}

void VHUIDungeonPanel::OnZone160_BtnClick() {
  const G_WORLD_INFO& world = State::G_WORLD_INFO;
  const VH_WARZONE_DATA* war = nullptr;
  if (RefuseInWorldWar() || !Battle::TRY_GET_MY_ZONE160_WAR_ZONE_DATA(war) || war->mIndex < 0 ||
      CantGo())
    return;
  const int band = Battle::GetOrderMyZone160War(war);
  // The test for a negative band has to come first, as the band is the index into the lists of
  // states and numbers.
  if (band < 0 || Refuse(VHWorldNumber(world.mZone160TypeState, band) != kOpen, 10275_str)) return;
  State::CLEAR_AUTO_MOVE_STATE();
  if (!RefuseFull(VHWorldNumber(world.mZone160TypeNowPerson, band, MyTribe() - 1),
                  VHWorldNumber(world.mZone160TypeMaxPerson, band, MyTribe() - 1)))
    Go(18);
}

// The third tribe is never turned away from these two.
static bool IsCounted() {
  return IsOneOf(MyTribe(), 1, 2);
}

void VHUIDungeonPanel::OnZone91_BtnClick() {
  const G_WORLD_INFO& world = State::G_WORLD_INFO;
  // Asks the same rule that shows the button, in case the war closed before the tap.
  if (RefuseInWorldWar() || CantGo() || Refuse(!Battle::Is_Zone91_Avaiable(), 10275_str)) return;
  State::CLEAR_AUTO_MOVE_STATE();
  // For the third tribe the left side is already true, so the numbers aren't read and no message
  // about a full war appears.
  if (!IsCounted() || !RefuseFull(VHWorldNumber(world.mZone091TypeNowPerson, MyTribe() - 1),
                                  VHWorldNumber(world.mZone091TypeMaxPerson, MyTribe() - 1)))
    Go(21);
}

void VHUIDungeonPanel::OnZone481_BtnClick() {
  const G_WORLD_INFO& world = State::G_WORLD_INFO;
  const int section = Battle::Get_My_GUNGON_PARTICIPATION_SECTION();
  if (CantGo() || Refuse(!Battle::IS_OK_Entrance_Zone481Type(), 10275_str)) return;
  State::CLEAR_AUTO_MOVE_STATE();
  // The numbers are kept by section and then by tribe. The section is used as it comes, the tribe
  // less one.
  if (!IsCounted() ||
      !RefuseFull(VHWorldNumber(world.mZone481TypeNowPerson, section, MyTribe() - 1),
                  VHWorldNumber(world.mZone481TypeMaxPerson, section, MyTribe() - 1)))
    Go(24);
}

void VHUIDungeonPanel::OnZone451_BtnClick() {
  // Either kind of ticket will do, and one is enough.
  const bool hasTicket = VHInvenUtil::GetItemTotalAmountInInven(Battle::Zone_451_Entry) > 0 ||
                         VHInvenUtil::GetItemTotalAmountInInven(Battle::RE_Zone_451_Entry) > 0;
  if (Refuse(!hasTicket, 97108_str) || CantGo()) return;
  State::CLEAR_AUTO_MOVE_STATE();
  Go(23);
}

void VHUIDungeonPanel::OnZone601_BtnClick() {
  if (CantGo()) return;
  State::CLEAR_AUTO_MOVE_STATE();
  // The stage kept by Refresh601 counts from 0 and is sent counting from 1: 0, 1 and 2 go out as
  // 1, 2 and 3.
  Go(25, myRaidType + 1);
}

void VHUIDungeonPanel::OnZone801_BtnClick() {
  constexpr int kTotalWar = 1;
  const VH_WARZONE_DATA* war = nullptr;
  // The result isn't tested here: war starts as null, and AskForWorldWar does nothing with a null
  // row.
  Battle::TRY_GET_MY_ZONE801_WAR_ZONE_DATA(war);
  AskForWorldWar(war, kTotalWar, Battle::GetOrderMyZone801War);
}

void VHUIDungeonPanel::OnZone851BtnClick() {
  constexpr int kRaid = 2;
  const VH_WARZONE_DATA* war = nullptr;
  Battle::TRY_GET_MY_ZONE851_WAR_ZONE_DATA(war);
  AskForWorldWar(war, kRaid, Battle::GetOrderMyZone851War);
}

// Asks the player first and enters on yes. Both world wars share it; zoneSort says which one is
// meant, and order is the function that finds the place of the war, below zero for none.
void VHUIDungeonPanel::AskForWorldWar(const VH_WARZONE_DATA* war, int zoneSort,
                                      int (*order)(const VH_WARZONE_DATA*)) {
  if (RefuseInWorldWar() || !war || war->mIndex < 0) return;
  const VH_ZONE_DATA* zone = nullptr;
  if (!VHZoneDataTable::TRY_GET_ZONE_DATA(war->mZoneNumber, zone))
    return VHUIScene::Current()->ShowErrorMsg(VHStringTable::Get(99929_str));
  // The answer comes later, so the box keeps a reference to the panel instead of a bare this. The
  // war is held as a plain pointer, so its row has to last until the answer.
  VHUIScene::Current()->OpenYesNoMsgBox(
      VHStringTable::Get(96091_str), 0,
      [self = engine::Ref(this), war, zoneSort, order](VHUIMsgBox&, int button) {
        // Much can change while the box is open: the panel may be gone or hidden, and the player
        // dead or stunned. CantGo is therefore asked now and not before the question.
        if (button != VHUIMsgBox::BT_YES || !self || !self->IsActive() || CantGo()) return;
        if (order(war) < 0) return;
        State::CLEAR_AUTO_MOVE_STATE();
        // The game needs no test of its own here, as CantGo has already refused if there is none.
        VHGame::Instance->WorldWarHop.EnterWorldWarZone(zoneSort);
      });
}

// ---- The event of a field

void VHUIDungeonPanel::OnZoneEvent_BtnClick() {
  // An open main menu is closed before the ranking opens.
  if (VHUIGame::Instance && VHUIGame::Instance->HUD->MAIN_MENU->IsOpened())
    VHUIGame::Instance->HUD->MAIN_MENU->Close();
  VHUIScene::Current()->OpenDlgBox(VHEnum::E_DLG_ID::EVENTRANK, 0);
}

void VHUIDungeonPanel::SetIconVisible(bool val) {
  if (_EVENT_TYPE_Btn) _EVENT_TYPE_Btn->Owner().SetActive(val);
  // The ranking belongs to the event that the icon stands for, so it goes when the icon does.
  if (!val) State::ClearGlobalEventRank();
}

void VHUIDungeonPanel::ZONE_EVENT_MONSTER_ALIVE(bool alive) {
  constexpr double kResultsStay = 180;
  // Drops a hiding that still waits. Otherwise a monster that appears 100 seconds after the last
  // one died would lose its icon 80 seconds later. A second report of a death starts the 180
  // seconds anew.
  CancelCall(kHideEvent);
  if (alive) return SetIconVisible(true);
  // The icon outlives the monster, so that the player can still open the ranking for a while.
  CallLater(kHideEvent, kResultsStay, [this] { SetIconVisible(false); });
}

void VHUIDungeonPanel::R_NEWS_INFO_BOBUSANG_OCCUPY(std::vector<std::string> names,
                                                   std::vector<int> levels,
                                                   std::vector<int> points) {
  // Just stored, whether or not the icon shows; the icon follows the reports about the monster.
  State::SetGlobalEventRank(names, levels, points);
}
