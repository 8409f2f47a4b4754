/*
 * Maps the server's reports of wars and raids to banners, sounds and messenger events.
 * R_WORLD_INFO packs its numbers into a Report and walks the whole of kSteps; a row whose work
 * sort matches and whose guard passes goes to Make, and the tower's floors are handled afterwards.
 * The two total war handlers bypass the table: they check the player's own war, then call
 * ShowNotice and the dungeon panel directly. Nothing is stored here: guards and text makers read
 * the global game data at the moment a report arrives, so that data must be up to date by then.
 */
#include "client/VHUI/VHUIGame/VHUIGame/VHWorldNotices.h"

#include "client/VHDataTable/VHBroadcastMsgTable.h"
#include "client/VHDefine/E_BRODCAST_MSG_TYPE.h"
#include "client/VHDefine/E_EXTRA_SOUND_TYPE.h"
#include "client/VHGame/VHGame.h"
#include "client/VHNetwork/VHUIDTRecords.h"
#include "client/VHSoundManager/VHSoundManager.h"
#include "client/VHUI/VHUIGame/VHUIGame/VHTowerNotices.h"
#include "client/VHUI/VHUIGame/VHUIGame/VHUIGame.h"
#include "client/VHUtils/VHContentUtils/VHBattleUtil.h"
#include "client/VHUtils/VHContentUtils/VHGuildUtil.h"
#include "client/VHUtils/VHContentUtils/VHTribeUtil.h"
#include "client/VHUtils/VHContentUtils/VHZoneUtil.h"
#include "engine/base/Format.h"

using namespace VHEnum;
using engine::Format;
using Battle = VHBattleUtil;
using State = VH_GLOBAL_DATA;
using enum VHMsgID;

namespace {

// What index and value mean depends on the work sort. Place adds in unsigned arithmetic, so index
// 0 gives 1 and index 2147483647 wraps to a negative number, where a signed addition would be
// undefined behavior.
struct Report {
  int index, value;
  // Counted from 1, as tribes and floors are. The server may send any number.
  int Place() const { return static_cast<int>(index + 1u); }
};

// ---- Whom a report concerns

using Guard = bool (*)(Report);

// Joins guards into one plain function, so that a combination fits the same Guard pointer in the
// table as a single test does.
template <Guard... all>
bool All(Report r) {
  // Runs left to right and stops at the first false, so a later guard isn't called once an earlier
  // one has refused.
  return (all(r) && ...);
}
bool Everybody(Report) {
  return true;
}
bool IsMine(Report r) {  // my tribe's, where each has one
  return State::CUR_AVATAR().RealTribe() == r.Place();
}
bool IsMyTribeWar(Report r) {
  const VH_WARZONE_DATA* war = nullptr;
  // mIndex counts from 1 and the report's index from 0, so mIndex 3 matches index 2. The test for
  // at least 1 must stay: without it an mIndex of 0 would become -1 and match a report with index
  // -1.
  return Battle::TRY_GET_MY_ZONE49_WAR_ZONE_DATA(war) && war->mIndex >= 1 &&
         war->mIndex - 1 == r.index;
}
// Splits work sort 1 in two: value 5 gets the entry banner, and any other value gets the timer
// banner through IsAhead. The two can't both pass for one report.
bool IsEntryOpen(Report r) {
  return r.value == 5;
}
bool IsAhead(Report r) {
  return !IsEntryOpen(r);
}
bool MayTakeGate(Report) {
  return Battle::Check_YongPok_Level();
}
bool IsGateHeld(Report) {
  // Without a holding tribe GateWinner would have nobody to name, so both banners of work sort 36
  // are held back while its events still go out.
  return State::G_WORLD_INFO.mZONE_038_BATTLE_OCCUPATION_TRIBE > 0;
}
bool IsMyTower(Report r) {
  // Starts at level 113. The level counts for the banners only; the refresh events in the same
  // work sorts go to everybody.
  return State::CUR_AVATAR().mLevel > 112 && IsMine(r);
}
bool IsInTower(Report) {
  return VHZoneUtil::IsZone94Type(VHZoneUtil::CurZoneType());
}
bool IsMyTotalWar(Report r) {
  const VH_WARZONE_DATA* war = nullptr;
  // The lookup has to succeed before war is used. Refusing a negative index keeps a negative order
  // from ever matching a report.
  return Battle::TRY_GET_MY_ZONE160_WAR_ZONE_DATA(war) && r.index >= 0 &&
         Battle::GetOrderMyZone160War(war) == r.index;
}
bool IsInWar(Report) {
  // Looks at the zone the player stands in now, not at the report, so the same report can give a
  // different banner inside the war than outside it.
  return VHZoneUtil::IsTribeBattleZone(VHZoneUtil::CurZoneType());
}
bool IsOutside(Report r) {
  return !IsInWar(r);
}
bool MayJoinArmies(Report) {
  return Battle::IS_OK_Participation_Zone91Type();
}
bool IsWithArmies(Report r) {
  // Needs both the right zone and the right to take part; the countdown of work sort 181 asks for
  // the second only, so it also reaches players elsewhere.
  return VHZoneUtil::IsCurZoneIS91Type() && MayJoinArmies(r);
}
bool IsMyArena(Report r) {
  int arena = -1;
  // arena is compared only after the lookup succeeds, so its starting -1 can't match a report with
  // index -1.
  return Battle::TRY_GET_MOTOO_INFOINDEX(arena) && arena == r.index;
}
bool IsMySection(Report r) {
  return r.index == Battle::Get_My_GUNGON_PARTICIPATION_SECTION();
}
bool MayJoinSection(Report) {
  return Battle::IS_OK_Participation_Zone481Type();
}
bool IsMyRaidAhead(Report) {
  // Ignores the report and asks only whether the player has an entry; 0 is a valid entry, so the
  // test must include it.
  return VHGuildUtil::GetMyBeforeStartGuildRaidInfo() >= 0;
}
bool IsMyRaidOn(Report) {
  return VHGuildUtil::GetMyAfterStartGuildRaidInfo() >= 0;
}

// ---- What fills a banner's text

using Args = std::vector<std::string>;
using MakeArgs = Args (*)(Report);

Args Value(Report r) {
  return {std::to_string(r.value)};
}
// Takes the names from the world data, not from the report. The space belongs to the guild part,
// so a holder without a guild gets no stray space before the name.
Args GateHolder(Report) {  // on the way to hold it
  const G_WORLD_INFO& world = State::G_WORLD_INFO;
  const std::string& guild = world.mZONE_038_BATTLE_OCCUPATION_GUILD_NAME;
  return {VHTribeUtil::GetTribeColorName(world.mZONE_038_BATTLE_OCCUPATION_TRIBE),
          Format("{0}<color=#ff9100>{1}</color>", guild.empty() ? "" : guild + " ",
                 world.mZONE_038_BATTLE_OCCUPATION_AVATAR_NAME)};
}
// Returns three parts where GateHolder returns two. A missing guild leaves an empty second part
// instead of dropping it, so the holder's name stays third.
Args GateWinner(Report) {
  const G_WORLD_INFO& world = State::G_WORLD_INFO;
  const std::string& guild = world.mZONE_038_BATTLE_OCCUPATION_GUILD_NAME;
  return {VHTribeUtil::GetTribeColorName(world.mZONE_038_BATTLE_OCCUPATION_TRIBE),
          guild.empty() ? "" : "[" + guild + "]",
          "[" + world.mZONE_038_BATTLE_OCCUPATION_AVATAR_NAME + "]"};
}
Args TribeAndStone(Report r) {
  // Here the tribe is the report's value, used as it comes, and index picks the stone.
  // TribeOfIndex instead takes the tribe from index and adds 1.
  return {VHTribeUtil::GetTribeColorName(r.value), VHTribeUtil::GetTribeStoneName(r.index)};
}
Args TowerTime(Report r) {
  // The number shown comes from the world data, picked by index; the report's own value isn't
  // used. ElementOr does the reading because the index comes from the server and may be any
  // number.
  return {std::to_string(ElementOr(State::G_WORLD_INFO.mZone094TypeTime, r.index))};
}
Args TribeOfIndex(Report r) {
  return {VHTribeUtil::GetTribeColorName(r.Place())};
}

// ---- Events

template <VHMsgID id>
void Tell(Report) {
  // The id is a template argument, not a parameter, so each event becomes its own plain function
  // and fits an Act pointer in a constexpr table.
  VHMessenger<>::Broadcast(id);
}
template <VHMsgID id>
void TellIndex(Report r) {
  VHMessenger<int>::Broadcast(id, r.index);
}
template <VHMsgID id>
void TellValue(Report r) {
  VHMessenger<int>::Broadcast(id, r.value);
}
template <VHMsgID id>
void TellBoth(Report r) {
  // Index goes first and value second, and listeners must take them in that order. Both are ints,
  // so the compiler wouldn't notice a swap.
  VHMessenger<int, int>::Broadcast(id, r.index, r.value);
}

// ---- The table

using Act = void (*)(Report);

// Zero or null means that part is absent, and Make skips it. The builders below fill either a
// notice with its optional sound, a sound alone, or an act alone.
struct Step {
  int notice = 0;
  MakeArgs args = nullptr;
  int sound = 0;  // with a notice: only if the game has a text for it
  Act act = nullptr;
};
constexpr Step Notice(int id, MakeArgs args = nullptr, int sound = 0) {
  return {id, args, sound};
}
constexpr Step Sound(int id) {
  // A sound in a row of its own plays whether or not a banner's text exists, unlike a sound given
  // to Notice. In work sort 3 a missing text silences WAR_COUNTING, yet ZONE49TYPE_START still
  // plays.
  return {0, nullptr, id};
}
constexpr Step Do(Act act) {
  return {0, nullptr, 0, act};
}

// The steps of a work sort are made in this order.
constexpr struct {
  // Rows with the same number are separate steps, each with its own guard. A guard is tested when
  // its row is reached, after the steps of earlier rows have been made.
  int work;
  Guard guard;
  Step step;
} kSteps[] = {
    // Tribe war
    {1, All<IsMyTribeWar, IsEntryOpen>, Notice(ZONE_49_BATTLE_ENTRY_OK, Value)},
    {1, All<IsMyTribeWar, IsAhead>, Notice(ZONE_49_BATTLE_TIMER, Value)},
    {1, IsMyTribeWar, Sound(WAR_COUNTING)},
    {1, IsMyTribeWar, Do(TellValue<ZONE49_TYPE_OPEN_COUNTING>)},
    {3, Everybody, Do(TellIndex<ZONE49_TYPE_START>)},
    {3, IsMyTribeWar, Notice(ZONE_49_BATTLE_START, nullptr, WAR_COUNTING)},
    {3, IsMyTribeWar, Sound(ZONE49TYPE_START)},
    {3, Everybody, Do(Tell<ZONE49_TYPE_START_UI_UPDATE>)},
    {5, Everybody, Do(TellBoth<ZONE49_TYPE_ENDTIME_UPDATE>)},
    {7, IsMyTribeWar, Notice(ZONE_49_BATTLE_END, nullptr, WAR_COUNTING)},
    {7, Everybody, Do(TellBoth<ZONE49_TYPE_END>)},
    {8, Everybody, Do(TellBoth<ZONE49_TYPE_END>)},
    {9, Everybody, Do(TellBoth<ZONE49_TYPE_OCCUPATION_START>)},
    {10, Everybody, Do(TellIndex<ZONE49_TYPE_OCCUPATION_FAIL>)},

    // The gate that one tribe holds
    {31, MayTakeGate, Notice(ZONE_38_BATTLE_TIMER, Value)},
    {31, MayTakeGate, Sound(WAR_COUNTING)},
    {31, Everybody, Do(TellValue<ZONE38_TYPE_OPEN_COUNT>)},
    {31, Everybody, Do(Tell<ZONE38_TYPE_STATE_UPDATE>)},
    {32, MayTakeGate, Notice(ZONE_38_BATTLE_START)},
    {32, Everybody, Do(Tell<ZONE38_TYPE_START>)},
    {32, Everybody, Do(Tell<ZONE38_TYPE_STATE_UPDATE>)},
    {33, Everybody, Do(TellValue<ZONE38_TYPE_OCCUPATION_START>)},
    {33, Everybody, Notice(ZONE38_OCCUPY_START, GateHolder)},
    {34, Everybody, Do(TellValue<ZONE38_TYPE_OCCUPATION_PROGRESS>)},
    {35, Everybody, Do(Tell<ZONE38_TYPE_OCCUPATION_FAIL>)},
    {35, Everybody, Notice(ZONE38_OCCUPY_FAIL, GateHolder)},
    {36, IsGateHeld, Notice(ZONE_38_OCUUPY_SUCCESS, GateWinner)},
    {36, IsGateHeld, Notice(ZONE_38_OCUUPY_SAFE_TIME)},
    {36, Everybody, Do([](Report) {
       // The game can be gone when a report arrives, hence the test. The lambda must capture
       // nothing, or it wouldn't convert to an Act pointer.
       if (VHGame::Instance) VHGame::Instance->Portals.UpdatePortal(nullptr);
     })},
    {36, Everybody, Do(TellValue<ZONE38_TYPE_OCCUPATION_SUCESS>)},
    {36, Everybody, Do(Tell<ZONE38_TYPE_STATE_UPDATE>)},
    {37, Everybody, Do(Tell<ZONE38_TYPE_INIT>)},
    {37, Everybody, Do(Tell<ZONE38_TYPE_STATE_UPDATE>)},

    // War of the stones
    {51, Everybody, Notice(STRIBE_STONE_WAR_START_TIMER, Value)},
    {51, Everybody, Sound(WAR_COUNTING)},
    {51, Everybody, Do(TellValue<TRIBE_STONE_WAR_OPEN>)},
    {52, Everybody, Notice(STRIBE_STONE_WAR_START, Value)},
    {52, Everybody, Do(Tell<TRIBE_STONE_WAR_START>)},
    {53, Everybody, Notice(STRIBE_STONE_WAR_END_TIMER, Value, WAR_COUNTING)},
    {53, Everybody, Do(TellValue<TRIBE_STONE_WAR_ENDCOUNT>)},
    {54, Everybody, Notice(STRIBE_STONE_WAR_END, Value)},
    {54, Everybody, Do(Tell<TRIBE_STONE_WAR_END>)},
    {56, Everybody,
     Notice(STRIBE_STONE_WAR_STONE_OCUUPY_TRIBE_CHANGE, TribeAndStone, TRIBE_STONE_BROKE)},

    // The tower's doors; for its floors see VHTellOfTower
    {71, IsMyTower, Notice(ZONE94_COUNT, TowerTime, EXTRA_SOUND_153)},
    {71, Everybody, Do(Tell<ZONE94_TYPE_REFRESH>)},
    {72, IsMyTower, Notice(ZONE94_OPEN, nullptr, EXTRA_SOUND_153)},
    {72, Everybody, Do(Tell<ZONE94_TYPE_REFRESH>)},
    {74, IsMyTower, Notice(ZONE94_END)},
    {74, All<IsMyTower, IsInTower>, Sound(EXTRA_SOUND_153 + 1)},
    {74, Everybody, Do(Tell<ZONE94_TYPE_REFRESH>)},

    // Total war
    {126, IsMyTotalWar, Notice(ZONE164_OPEN_COUNT, Value)},
    {126, IsMyTotalWar, Sound(WAR_COUNTING)},
    {126, IsMyTotalWar, Do(TellValue<ZONE160_TYPE_OPEN_COUNTING>)},
    {127, All<IsMyTotalWar, IsInWar>, Notice(ZONE164_ENTRY_REMAIN_TIME_IN_ZONE, Value)},
    {127, All<IsMyTotalWar, IsOutside>, Notice(ZONE164_ENTRY_REMAIN_TIME_OUT_ZONE, Value)},
    {127, IsMyTotalWar, Sound(WAR_COUNTING)},
    {127, IsMyTotalWar, Do(TellValue<ZONE160_TYPE_OPEN_AND_WAIT_COUNTING>)},
    {129, IsMyTotalWar, Notice(VHEnum::ZONE164_OPEN_END, Value)},
    {129, IsMyTotalWar, Sound(WAR_COUNTING)},
    {129, Everybody, Do(TellIndex<VHMsgID::ZONE164_OPEN_END>)},
    {130, All<IsInWar, IsMyTotalWar>, Notice(ZONE164_START, Value)},
    {130, All<IsInWar, IsMyTotalWar>, Sound(WAR_COUNTING)},
    {130, Everybody, Do(TellIndex<ZONE160_TYPE_START>)},
    {131, Everybody, Do(TellBoth<ZONE160_TYPE_ENDTIME_UPDATE>)},
    {132, Everybody, Do(TellBoth<ZONE160_SCORE_UPDATE>)},
    {133, Everybody, Do(TellBoth<ZONE160_TYPE_END>)},
    {134, Everybody, Do(TellBoth<ZONE160_TYPE_END>)},

    // The three armies
    {181, Everybody, Do(TellValue<ZONE91_TYPE_OPEN_COUNTING>)},
    {181, MayJoinArmies, Notice(ZONE_91_BATTLE_TIMER, Value, WAR_COUNTING)},
    {181, MayJoinArmies, Sound(ZONE49TYPE_START)},
    {183, Everybody, Do(TellValue<ZONE91_TYPE_START>)},
    {183, IsWithArmies, Notice(ZONE_91_BATTLE_START)},
    {183, IsWithArmies, Sound(ZONE49TYPE_START)},
    {186, IsWithArmies, Notice(ZONE_91_BRIGE, TribeOfIndex, ZONE49TYPE_START)},
    {186, Everybody, Do(TellIndex<ZONE91_TYPE_DOOR_OPEN>)},
    {187, Everybody, Do([](Report r) {
       // Replaces the report's value with the remaining time from the world data and keeps the
       // index, so listeners get a time as their second number.
       TellBoth<ZONE91_TYPE_ENDTIME_UPDATE>({r.index, State::G_WORLD_INFO.mZone091TypeRemainTime});
     })},
    {188, Everybody, Do(TellBoth<ZONE91_TYPE_END>)},
    {188, Everybody, Do(Tell<UPDATE_CLIENT_BUFFS>)},
    {189, Everybody, Do(TellBoth<ZONE91_TYPE_OCCUPATION_START>)},
    {190, Everybody, Do(TellIndex<ZONE91_TYPE_OCCUPATION_FAIL>)},
    {191, Everybody, Do(TellIndex<ZONE91_TYPE_OCCUPATION_SUCCESS>)},
    {192, Everybody, Do(TellBoth<ZONE91_TYPE_END>)},
    {192, Everybody, Do(Tell<UPDATE_CLIENT_BUFFS>)},
    {201, Everybody, Do(Tell<ZONE401_ENTER>)},

    // Arenas
    {224, IsMyArena, Notice(MOTOO_WAITING, nullptr, WAR_COUNTING)},
    {224, IsMyArena, Sound(ZONE49TYPE_START)},
    {224, IsMyArena, Do(TellIndex<ZONE451_START_WAITING>)},
    {225, IsMyArena, Notice(MOTOO_START_COUNT, nullptr, WAR_COUNTING)},
    {225, IsMyArena, Sound(ZONE49TYPE_START)},
    {225, IsMyArena, Do(TellIndex<ZONE451_START>)},
    {226, IsMyArena, Do(TellIndex<ZONE451_COUNTING>)},
    {227, IsMyArena, Do(TellIndex<ZONE451_SCORE>)},
    {228, IsMyArena, Do(TellBoth<ZONE451_END>)},

    // The war of the sections
    {326, IsMySection, Do(TellValue<ZONE481_TYPE_OPEN_COUNTING>)},
    {326, All<IsMySection, MayJoinSection>, Notice(ZONE_481_BATTLE_TIMER, Value, WAR_COUNTING)},
    {326, All<IsMySection, MayJoinSection>, Sound(ZONE49TYPE_START)},
    {327, IsMySection, Do(TellIndex<ZONE481_TYPE_OPEN_COUNTING>)},
    {327, All<IsMySection, MayJoinSection>,
     Notice(ZONE_481_BATTLE_ENTRANCE_OK, Value, WAR_COUNTING)},
    {327, All<IsMySection, MayJoinSection>, Sound(ZONE49TYPE_START)},
    {329, Everybody, Do(TellIndex<ZONE481_TYPE_OPEN_COUNTING>)},
    {330, Everybody, Do(TellIndex<ZONE481_TYPE_START>)},
    {331, Everybody, Do([](Report r) {
       // As with work sort 187, the time comes from the world data, but from the fixed element 1
       // whatever the report's index is.
       TellBoth<ZONE481_TYPE_ENDTIME_UPDATE>(
           {r.index, State::G_WORLD_INFO.mZone481TypeRemainTime[1]});
     })},
    {332, Everybody, Do(TellBoth<ZONE481_TYPE_SCORE_UPDATE>)},
    {333, Everybody, Do(TellBoth<ZONE481_TYPE_END>)},
    {334, Everybody, Do(TellBoth<ZONE481_TYPE_END>)},
    {336, Everybody, Do(TellIndex<ZONE481_BUFF_UPDATE>)},

    // Raid of the guilds
    {401, IsMyRaidAhead, Notice(ZONE_601_RAID_START_COUNT, Value)},
    {401, IsMyRaidAhead, Sound(ZONE49TYPE_START)},
    {401, IsMyRaidAhead, Do(TellBoth<ZONE601_TYPE_OPEN_COUNTING>)},
    {402, Everybody, Do(TellIndex<ZONE601_TYPE_PARTICIPATE_NUM>)},
    {403, IsMyRaidOn, Notice(ZONE_601_RAID_START, Value)},
    {403, IsMyRaidOn, Sound(ZONE49TYPE_START)},
    {403, IsMyRaidOn, Do(TellIndex<ZONE601_TYPE_START>)},
    {404, IsMyRaidOn, Do([](Report r) {
       // IsMyRaidOn has just passed, so the entry is at least 0 here. The event carries the
       // report's index beside the time of the player's own entry; the two needn't be the same
       // number.
       const int entry = VHGuildUtil::GetMyAfterStartGuildRaidInfo();
       TellBoth<ZONE601_TYPE_TIME_UPDATE>(
           {r.index, ElementOr(State::G_WORLD_INFO.mZone601TypeRemainTime, entry)});
     })},
    {405, Everybody, Do(TellIndex<ZONE601_TYPE_FAIL>)},
    {406, Everybody, Do(TellIndex<ZONE601_TYPE_SUCCESS>)},
    {407, Everybody, Do(TellIndex<ZONE601_TYPE_END>)},
    {408, Everybody, Do(TellIndex<ZONE601_TYPE_INIT>)},
};

// Tells whether the game has a text for the id, not whether a banner appeared: with a text but no
// current scene it still returns true, and the step's sound plays.
bool ShowNotice(int id, Args args) {
  const VH_BROADCAST_MSG_DATA* row = nullptr;
  if (!VHBroadcastMsgTable::TRY_GET_BROADCAST_MESSAGE_DATA(id, row)) return false;
  if (VHUIScene* scene = VHUIScene::Current()) scene->ShowBroadcastMsg(row, std::move(args));
  return true;
}

void Make(const Step& step, Report report) {
  // A missing text ends the whole step, so a row holding both a notice and an act would lose the
  // act as well. Keep them in separate rows, as the table does.
  if (step.notice && !ShowNotice(step.notice, step.args ? step.args(report) : Args())) return;
  if (step.sound) VHSoundManager::PLAY_EXTRA_SOUND(step.sound);
  if (step.act) step.act(report);
}

// Gives null when the game's interface, its HUD or the panel isn't there; callers then skip the
// panel and still show their banners.
VHUIDungeonPanel* DungeonPanel() {
  VHUIGame* game = VHUIGame::Instance.Get();
  return game && game->HUD ? game->HUD->DungeonPanel.Get() : nullptr;
}

bool IsMyWorldWar(int zoneNumber) {
  const VH_WARZONE_DATA* war = nullptr;
  // A player without such a war gets false for every zone number, so both total war handlers then
  // do nothing.
  return Battle::TRY_GET_MY_ZONE801_WAR_ZONE_DATA(war) && war->mZoneNumber == zoneNumber;
}

}  // namespace

// The same val goes to all three registrations, so they change together. A new handler has to be
// added here, with a messenger whose types match its parameters; the last one takes its record by
// reference and so uses VHRefMessenger1.
void VHWorldNotices::RegisterMsgListeners(VHMsnLRT val) {
  VHMessenger<int, int, int>::RegisterListener(val, VHMsgID::R_WORLD_INFO,
                                               {this, &VHWorldNotices::R_WORLD_INFO});
  VHMessenger<int, int, int>::RegisterListener(
      val, VHMsgID::R_NEWS_INFO_World_TotalWar_1,
      {this, &VHWorldNotices::R_NEWS_INFO_World_TotalWar_1});
  VHRefMessenger1<VHUIDT::WORLD_TOTAL_WAR_INFO>::RegisterListener(
      val, VHMsgID::R_NEWS_INFO_World_TotalWar_2,
      {this, &VHWorldNotices::R_NEWS_INFO_World_TotalWar_2});
}

void VHWorldNotices::R_WORLD_INFO(int tWorkSort, int tInfoIndex, int tInfoValue) {
  const Report report{tInfoIndex, tInfoValue};
  // The scan doesn't stop at a match, since one work sort has several rows. Take work sort 1,
  // index 2, value 5 and a player whose mIndex is 3: the entry banner appears with 5, the timer
  // row is refused, WAR_COUNTING plays, and ZONE49_TYPE_OPEN_COUNTING goes out with 5.
  for (const auto& [work, guard, step] : kSteps)
    if (work == tWorkSort && guard(report)) Make(step, report);
  // Called for every report, whatever its work sort, and after the table's steps. It takes the
  // floor counted from 1, so index 0 is passed as 1.
  VHTellOfTower(tWorkSort, report.Place());
}

void VHWorldNotices::R_NEWS_INFO_World_TotalWar_1(int tZoneNumber, int tSort, int tTime) {
  enum { kOpens = 1, kCloses = 2 };
  VHUIDungeonPanel* panel = DungeonPanel();
  if (!IsMyWorldWar(tZoneNumber)) return;
  // A sort other than 1 or 2 passes both tests and changes nothing. tTime is used only for the
  // opening banner.
  if (tSort == kOpens) {
    ShowNotice(ZONE801_OPEN_ENTRY_COUNT, {std::to_string(tTime)});
    if (panel) panel->OnZone801_Open();
  }
  if (tSort == kCloses) {
    ShowNotice(ZONE801_ENTRY_CLOSE, {});
    if (panel) panel->OnZone801_Close();
  }
}

void VHWorldNotices::R_NEWS_INFO_World_TotalWar_2(VHUIDT::WORLD_TOTAL_WAR_INFO& worldinfo) {
  enum { kStarts = 1, kGoHome = 4 };
  if (!IsMyWorldWar(worldinfo.tZoneNumber)) return;
  // Sends the player back and returns at once, so this sort neither shows a banner nor updates the
  // panel.
  if (worldinfo.tSort == kGoHome) {
    if (VHGame::Instance) VHGame::Instance->WorldWarHop.ReturnToOriZone();
    return;
  }
  // Only the start has a banner, but the panel is updated for other sorts too: sort 2, for
  // example, goes silently to ZONE801_UPDATE_STATE.
  if (worldinfo.tSort == kStarts) ShowNotice(ZONE801_START, {});
  if (VHUIDungeonPanel* panel = DungeonPanel()) panel->ZONE801_UPDATE_STATE(worldinfo);
}
