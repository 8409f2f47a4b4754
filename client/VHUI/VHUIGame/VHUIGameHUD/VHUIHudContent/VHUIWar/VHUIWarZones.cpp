/*
 * Adapts the common war panel to several kinds of war. On creation the panels find out which war
 * is the player's own and, where they have a score display, prepare it; later events carry an
 * index or zone number and are dropped if it belongs to another war. Results go to ShowResult, in
 * most of these wars only once. Where live ranks exist, HearRanks connects them to the message of
 * that war.
 */
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIHudContent/VHUIWar/VHUIWarZones.h"

#include "client/VHDefine/VHStrID.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIHudContent/VHUIWar/VHWarTexts.h"
#include "client/VHUtils/VHContentUtils/VHBattleUtil.h"
#include "client/VHUtils/VHContentUtils/VHGuildUtil.h"
#include "engine/base/Format.h"

COMPONENT(VHUIWarZone49TypeUI);
COMPONENT(VHUIWarZone160TypeUI);
COMPONENT(VHUIWarZone801TypeUI);
COMPONENT(VHUIWarZone38TypeUI);
COMPONENT(VHUIWarZone601TypeUI);
COMPONENT(VHUIWarTribeStoneTypeUI);

using engine::Format;
using State = VH_GLOBAL_DATA;

static int MyTribe() {
  return State::CUR_AVATAR().RealTribe();
}

// ---- Tribe war

void VHUIWarZone49TypeUI::RegisterMsgListeners(VHMsnLRT val) {
  HearRanks(val, VHMsgID::R_NEWS_INFO_ZONE49_UI_RANK);
}

void VHUIWarZone49TypeUI::OnCreated() {
  VHUIWarUI::OnCreated();
  Init();
}

void VHUIWarZone49TypeUI::Init() {
  constexpr int kOn = 2;
  const VH_WARZONE_DATA* war = nullptr;
  if (!_ScorePanel || !VHBattleUtil::TRY_GET_MY_ZONE49_WAR_ZONE_DATA(war)) return;
  const G_WORLD_INFO& world = State::G_WORLD_INFO;
  // War indices count from 1 and the world data from 0, so index 1 reads row 0. Widening first
  // keeps the subtraction from overflowing.
  const std::int64_t index = std::int64_t{war->mIndex} - 1;
  // In any other state the board is closed and no times are written.
  if (VHWorldNumber(world.mZone049TypeState, index) != kOn) return _ScorePanel->Close();
  const int needed = VHBattleUtil::GetWinConditionTime(war);
  const auto left = [&](int tribe) {
    // Time needed to win minus time already gathered: 600 - 450 leaves 150. SetRemainTime raises
    // negative results to 0.
    return needed - VHWorldNumber(world.mZone049TypePoint, index, tribe - 1);
  };
  _ScorePanel->InitTime(left(1), left(2), left(3));
}

void VHUIWarZone49TypeUI::SetScoreBoard(int score, int tribe) {
  // The score is passed on as remaining time, not as points.
  if (_ScorePanel) _ScorePanel->SetRemainTime(score, tribe);
}

void VHUIWarZone49TypeUI::SetResult(int winTribe) {
  if (!TakeResult()) return;
  CloseGauge();
  ShowResult(winTribe == MyTribe());
}

// ---- Total war

void VHUIWarZone160TypeUI::RegisterMsgListeners(VHMsnLRT val) {
  HearRanks(val, VHMsgID::R_NEWS_INFO_ZONE160_UI_RANK);
}

void VHUIWarZone160TypeUI::OnCreated() {
  VHUIWarUI::OnCreated();
  Init();
}

void VHUIWarZone160TypeUI::Init() {
  const VH_WARZONE_DATA* war = nullptr;
  if (!VHBattleUtil::TRY_GET_MY_ZONE160_WAR_ZONE_DATA(war)) return;
  // Set before the panel is checked, since EndTimeUpdate and SetResult need it even in a layout
  // without a score panel.
  _BattleIdx = VHBattleUtil::GetOrderMyZone160War(war);
  if (!_ScorePanel) return;
  const auto& points = State::G_WORLD_INFO.mZone160TypePoint;
  // The order may lie outside the stored points, and the row is read directly below, so it is
  // checked here.
  if (_BattleIdx < 0 || _BattleIdx >= std::ssize(points)) return _ScorePanel->Close();
  const auto [jeong, sa, ma] = points[_BattleIdx];
  _ScorePanel->InitScore(jeong, sa, ma);
}

void VHUIWarZone160TypeUI::EndTimeUpdate(int index, int seconds) {
  if (index >= 0 && index == _BattleIdx) SetRemainTime(seconds);
}

void VHUIWarZone160TypeUI::ScoreUpdate(int index, int) {
  if (index < 0 || index != _BattleIdx || !_ScorePanel) return;
  // The three lines are read again from the world data, which must therefore be up to date before
  // this call; the second argument isn't used.
  for (int tribe = 1; tribe <= 3; ++tribe)
    _ScorePanel->SetScore(VHWorldNumber(State::G_WORLD_INFO.mZone160TypePoint, index, tribe - 1),
                          tribe);
}

void VHUIWarZone160TypeUI::SetResult(int index, int winTribe) {
  // The index is tested before TakeResult, so that the result of another war doesn't use up the
  // single one allowed here.
  if (index < 0 || index != _BattleIdx || !TakeResult()) return;
  OffScoreBoard(false);
  ShowResult(winTribe == MyTribe());
}

// ---- War of the worlds

void VHUIWarZone801TypeUI::Fields(engine::FieldVisitor& f) {
  VHUIWarUI::Fields(f);
  f(FIELD(_MyRankLabel));
  f(FIELD(_ScoreBoards), 3);
}

void VHUIWarZone801TypeUI::RegisterMsgListeners(VHMsnLRT val) {
  HearRanks(val, VHMsgID::R_NEWS_INFO_ZONE801_UI_RANK);
  VHMessenger<int>::RegisterListener(val, VHMsgID::R_NEWS_INFO_FOR_MY_WORLD_RANK,
                                     {this, &VHUIWarZone801TypeUI::R_NEWS_INFO_FOR_MY_WORLD_RANK});
}

void VHUIWarZone801TypeUI::OnCreated() {
  VHUIWarUI::OnCreated();
  _MyRankLabel->Owner().SetActive(false);
  Init();
}

void VHUIWarZone801TypeUI::Init() {
  const VH_WARZONE_DATA* war = nullptr;
  if (!VHBattleUtil::TRY_GET_MY_ZONE801_WAR_ZONE_DATA(war)) return;
  // Here _BattleIdx holds a zone number, not a position in a list, and the events below are
  // compared with it as such.
  _BattleIdx = war->mZoneNumber;
  for (const auto& board : _ScoreBoards) board->Set("");
}

void VHUIWarZone801TypeUI::R_NEWS_INFO_FOR_MY_WORLD_RANK(int rank) {
  _MyRankLabel->Set(Format(VHStringTable::Get(99750_str), rank));
  // The label stays hidden until a rank has come, so that it never appears without one.
  _MyRankLabel->Owner().SetActive(true);
}

void VHUIWarZone801TypeUI::EndTimeUpdate(int zone, int seconds) {
  if (zone >= 0 && zone == _BattleIdx) SetRemainTime(seconds);
}

void VHUIWarZone801TypeUI::ScoreUpdate(int zone, int score1, int score2, int score3) {
  if (zone < 0 || zone != _BattleIdx) return;
  const int scores[] = {score1, score2, score3};
  // Bounded by both lengths, so a layout with fewer boards shows just the first scores.
  for (std::size_t i = 0; i < std::min(std::size(scores), _ScoreBoards.size()); ++i)
    _ScoreBoards[i]->Set(Format(VHStringTable::Get(92075_str), scores[i]));
}

void VHUIWarZone801TypeUI::SetResult(int zone, int winNation) {
  // TakeResult stands last, so a foreign zone leaves it untouched.
  if (zone >= 0 && zone == _BattleIdx && TakeResult()) ShowResult(winNation == MyTribe());
}

// Reached through the timed call in ShowResult, so the player's rank stays up as long as the
// result page and goes with it.
void VHUIWarZone801TypeUI::SetOffResultImage() {
  VHUIWarUI::SetOffResultImage();
  _MyRankLabel->Owner().SetActive(false);
}

// ---- Raid of the guilds

void VHUIWarZone601TypeUI::OnCreated() {
  VHUIWarUI::OnCreated();
  SetMyRaidIndex();
}

void VHUIWarZone601TypeUI::SetMyRaidIndex() {
  // A raid that is still ahead comes first; a negative answer means there is none, and the raid
  // already begun is taken instead.
  const int ahead = VHGuildUtil::GetMyBeforeStartGuildRaidInfo();
  _myActivatedRaidIndex = ahead >= 0 ? ahead : VHGuildUtil::GetMyAfterStartGuildRaidInfo();
}

void VHUIWarZone601TypeUI::ZONE601_TYPE_START(int index) {
  // Looked up again before the comparison, as the index found at creation may no longer hold once
  // a raid starts.
  SetMyRaidIndex();
  if (index == _myActivatedRaidIndex && _RemainTimeRoot) _RemainTimeRoot->SetActive(true);
}

void VHUIWarZone601TypeUI::EndTimeUpdate(int index, int seconds) {
  if (index == _myActivatedRaidIndex) SetRemainTime(seconds);
}

void VHUIWarZone601TypeUI::SetResult(int index, bool isWon) {
  if (index == _myActivatedRaidIndex) ShowResult(isWon);
}

// ---- War of the stones

void VHUIWarTribeStoneTypeUI::CloseStoneTypeUI() {
  // The ratio is reached through a field of this panel, so it has to be hidden before the panel's
  // object is destroyed.
  _PvpDamageRatio->SetUI(false);
  Owner().Destroy();
}
