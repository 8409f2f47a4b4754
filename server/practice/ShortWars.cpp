/*
 * Runs the wars that are played out in single zones, second by second. Step looks for the zones of
 * its table; for each that exists it remembers when the war began, builds a Course for the next
 * second and hands it to the function of that kind. These functions write the state into the
 * world's record or send it to the zone, and can end a war early by setting the time left to 0,
 * which Step carries over. Apart from that, Open and Close set the record for all wars and spread
 * the news, and Greet tells a single player.
 */
#include "server/practice/ShortWars.h"

#include <algorithm>
#include <string>

#include "client/VHDataTable/VHSamGunDoDataTable.h"
#include "client/VHNetwork/VHUIDTRecords.h"
#include "server/practice/PracticeRealm.h"
#include "server/practice/WarNews.h"

using ID = VHPacketID;
using Course = ShortWars::Course;

namespace {

constexpr int kRankNews = 36, kBetweenRanks = 10;
constexpr int kLoads = 5;    // the client is on its way
constexpr int kLeaves = 15;  // after the end

void Tell(const Course& c, int work, int value = 0) {
  TellOfWar(c.realm, work, c.index, value, &c.zone);
}

// Who brings down most wins.
void TotalWar(Course& c) {
  enum { kStarts = 130, kTime, kScore, kEnds };
  auto& points = c.realm.world.mZone160TypePoint[c.index];
  points = KillsOf(c.zone);
  if (c.passed == 0) Tell(c, kStarts);
  Tell(c, kTime, c.left);
  Tell(c, kScore);
  if (c.passed % kBetweenRanks == 0) TellRanks(c.zone, kRankNews);
  // The winner is written into the record and sent in the same step.
  if (c.left == 0) Tell(c, kEnds, c.realm.world.mZone160TypeWinTribe[c.index] = WinnerOf(points));
}

void ThreeArmies(Course& c) {
  enum { kDoor = 186, kTime, kHeld = 189, kLost, kEnds = 192, kHolderNews = 43 };
  G_WORLD_INFO& world = c.realm.world;
  if (c.passed == 0) {
    // The record still holds the points of the war before, so they are cleared in the first
    // second.
    world.mZone091TypePoint = {};
    for (int tribe = 0; tribe < 3; ++tribe) TellOfWar(c.realm, kDoor, tribe, 0, &c.zone);
  }
  c.holder =
      HoldField(c.realm, c.zone, {kHeld, kLost, kHolderNews}, 0, c.holder, world.mZone091TypePoint);
  const auto& rules = VHSamGunDoDataTable::SamGunDoDataDic;
  // The time needed comes from the first row of the design table. Without a row, the time that is
  // left takes its place.
  const int needed = rules.begin() == rules.end() ? c.left : rules.begin()->mOccupyTime;
  // Ends the war within this same second: the lines below already see 0, send it as the time and
  // name the winner.
  if (c.holder && world.mZone091TypePoint[c.holder - 1] >= needed) c.left = 0;
  world.mZone091TypeRemainTime = c.left;
  Tell(c, kTime);
  if (c.left > 0) return;
  world.mZone091TypeWinTribe = WinnerOf(world.mZone091TypePoint);
  Tell(c, kEnds, world.mZone091TypeWinTribe);
}

void WarOfMerit(Course& c) {
  enum { kStarts = 330, kTime, kScore, kEnds = 334, kBuffs = 336 };
  constexpr int kSection = 1, kBetweenBuffs = 20;
  G_WORLD_INFO& world = c.realm.world;
  // Step counts from the first zone of the kind, but this war uses one fixed section of the
  // record, and the news must name the same one.
  c.index = kSection;
  world.mZone481TypePoint[kSection] = KillsOf(c.zone);
  world.mZone481TypeRemainTime[kSection] = c.left;
  if (c.passed == 0) Tell(c, kStarts);
  Tell(c, kTime);
  Tell(c, kScore);
  if (c.passed % kBetweenRanks == 0) TellRanks(c.zone, kRankNews);
  if (c.passed % kBetweenBuffs == 0) {
    // Changes every 20 seconds in turn: 1 at the start, 2 after 20 seconds, 3 after 40 and 1 again
    // after 60.
    world.mZone481TypeBuffInfo_1[kSection].fill(c.passed / kBetweenBuffs % 3 + 1);
    Tell(c, kBuffs);
  }
  if (c.left > 0) return;
  world.mZone481TypeWinTribe[kSection] = WinnerOf(world.mZone481TypePoint[kSection]);
  Tell(c, kEnds);
}

// The first two who are there fight; the dice count their hits.
void Arena(Course& c) {
  enum { kWaits = 224, kStarts, kTime, kScore, kEnds };
  constexpr int kFought = 2, kBegins = 10, kBetweenHits = 5;
  G_WORLD_INFO& world = c.realm.world;
  auto& points = world.mZone451TypePoint[c.index];
  if (c.passed == 0) Tell(c, kWaits);
  // Nothing goes on before the tenth second, nor while fewer than two are there, and the clock
  // runs on meanwhile.
  if (c.passed < kBegins || c.zone.Players().size() < 2) return;
  if (c.passed == kBegins) {
    // The two are written down once, at the start. Later hits go to places 0 and 1 of the points,
    // not to the players themselves.
    const ObjectName first = c.zone.Players()[0]->name, second = c.zone.Players()[1]->name;
    world.mZone451TypePlayerInfo_1[c.index] = {first.index, first.unique};
    world.mZone451TypePlayerInfo_2[c.index] = {second.index, second.unique};
    world.mZone451TypeState[c.index] = kFought;
    points = {};
    Tell(c, kStarts);
  }
  world.mZone451TypeRemainTime[c.index] = c.left;
  Tell(c, kTime);
  // The first hit falls in the second of the start. From 10 to 60 in steps of 5 there are 11 hits,
  // so a fight that runs in full can't end in a draw.
  if (c.passed % kBetweenHits == 0) {
    ++points[c.zone.dice.Roll(0, 1)];
    Tell(c, kScore);
  }
  if (c.left > 0) return;
  world.mZone451TypeState[c.index] = 0;
  Tell(c, kEnds, points[0] >= points[1] ? 1 : 2);
}

// One tribe must hold it for a minute, five times as fast as the clock says.
void Gate(Course& c) {
  enum { kStarts = 32, kTaken, kHeld, kLost, kWon, kNobodyWon };
  constexpr int kNeeded = 300, kSpeed = 5, kAtPeace = 3;
  G_WORLD_INFO& world = c.realm.world;
  int& time = world.mZONE_038_BATTLE_TIME;
  if (c.passed == 0) Tell(c, kStarts);
  const ZonePlayer* champion = c.zone.FindPlayer(c.zone.champion);
  // Compares tribes, not players: a new champion of the tribe that already holds the gate doesn't
  // start the time again.
  if (champion && champion->me.mTribe[0] != c.holder) {
    if (c.holder) Tell(c, kLost);
    world.mZONE_038_BATTLE_OCCUPATION_TRIBE = c.holder = champion->me.mTribe[0];
    world.mZONE_038_BATTLE_OCCUPATION_GUILD_NAME = champion->me.mGuildName;
    world.mZONE_038_BATTLE_OCCUPATION_AVATAR_NAME = champion->me.mAvatarName;
    // Each change of hands starts again from 300. At 5 a second that lasts 60 seconds.
    Tell(c, kTaken, time = kNeeded);
  } else if (c.holder && time > 0) {
    Tell(c, kHeld, time -= kSpeed);
  }
  // The holder wins early once the time is used up. If the war's own clock runs out first, whoever
  // holds the gate then wins, however much time was still needed.
  if (c.holder && time <= 0) c.left = 0;
  if (c.left > 0) return;
  world.mZONE_038_BATTLE_STATE = kAtPeace;
  // If nobody holds the gate, the winner of the war before stays in the record.
  if (c.holder) world.mZONE_038_BATTLE_WIN_TRIBE = c.holder;
  Tell(c, c.holder ? kWon : kNobodyWon);
}

void WarOfWorlds(Course& c) {
  enum { kStarts = 1, kGoesOn, kEnds };
  enum { kNews = 39, kWorldRanks = 41, kOwnRank };
  const auto points = KillsOf(c.zone);
  const auto tell = [&](int sort) {
    c.zone.Tell(ID::R_NEWS_INFO, int{kNews},
                VHUIDT::WORLD_TOTAL_WAR_INFO{c.zone.plan.number, sort, c.left, points[0], points[1],
                                             points[2], WinnerOf(points)});
  };
  if (c.passed == 0) tell(kStarts);
  tell(kGoesOn);
  if (c.passed % kBetweenRanks == 0) {
    TellRanks(c.zone, kWorldRanks);
    for (ZonePlayer* player : c.zone.Players()) {
      // The rank is the number of players with more points, plus one. Equals share a rank: points
      // of 30, 20, 20 and 10 give 1, 2, 2 and 4.
      const auto better = std::ranges::count_if(c.zone.Players(), [&](const ZonePlayer* other) {
        return other->me.mKillPlayerPoint[0] > player->me.mKillPlayerPoint[0];
      });
      player->Send(ID::R_NEWS_INFO, int{kOwnRank}, static_cast<int>(better) + 1);
    }
  }
  if (c.left == 0) tell(kEnds);
}

bool IsClientStanding(const ZoneWorld& zone) {
  return std::ranges::any_of(zone.Players(),
                             [](const auto* p) { return p->IsClient() && !p->IsDead(); });
}

// Nine floors. One is cleared if a player of a client still stands when its time is up.
constexpr int kFloorTime = 20, kFloors = 9;

void Tower(Course& c) {
  // Each row holds the numbers of one floor's news. The 0 in the last says that no floor follows
  // it.
  constexpr struct {
    int starts, time, fails, clears, moves_on;
  } kWorks[kFloors] = {
      {75, 76, 77, 78, 80},      {81, 82, 83, 84, 85},      {86, 87, 88, 89, 90},
      {91, 92, 93, 95, 96},      {97, 98, 99, 100, 101},    {102, 103, 104, 105, 106},
      {107, 108, 109, 110, 111}, {112, 113, 114, 115, 116}, {117, 118, 119, 120, 0}};
  constexpr int kPointsFloor = 7, kPoints = 121, kOver = 74;
  G_WORLD_INFO& world = c.realm.world;
  // In second 47 this is floor 2, counted from 0, and its second 7, with 12 left. The limit
  // matters in second 180, which would otherwise lead to a tenth row.
  const int floor = std::min(c.passed / kFloorTime, kFloors - 1), second = c.passed % kFloorTime;
  const auto& works = kWorks[floor];
  world.mZone094TypeRemainTime[c.index] = kFloorTime - 1 - second;
  // Has to return before the rest: the closing second counts as second 0 of the last floor and
  // would announce its start again.
  if (c.left == 0) return Tell(c, kOver);
  if (second == 0) {
    for (const ZonePlayer* player : c.zone.Players())
      if (player->IsClient()) world.mZone094TypePostAvatarName[c.index] = player->me.mAvatarName;
    Tell(c, works.starts);
  }
  Tell(c, works.time);
  // Gives a point in seconds 4, 9, 14 and 19 of the eighth floor, so four in all.
  if (floor == kPointsFloor && second % 5 == 4) {
    ++world.mZone094TypePoint[c.index];
    Tell(c, kPoints);
  }
  // The outcome is decided in second 11 and the move announced in second 15, before the next floor
  // starts at 20.
  if (second == kFloorTime - 9) Tell(c, IsClientStanding(c.zone) ? works.clears : works.fails);
  if (second == kFloorTime - 5 && works.moves_on) Tell(c, works.moves_on);
}

// Won if a player of a client still stands at its end.
constexpr int kRaidsOfKind = 50;

void GuildRaid(Course& c) {
  enum { kStarts = 403, kTime, kFails, kSucceeds, kEnds };
  constexpr int kFought = 2;
  G_WORLD_INFO& world = c.realm.world;
  // The three raid zones use the entries 0, 50 and 100. Multiplying in place works because Step
  // makes a new Course with a plain index every second. CloseRaid must reckon in the same way.
  c.index *= kRaidsOfKind;
  world.mZone601TypeState[c.index] = kFought;
  world.mZone601TypeRemainTime[c.index] = c.left;
  if (c.passed == 0) Tell(c, kStarts);
  Tell(c, kTime);
  if (c.left > 0) return;
  Tell(c, IsClientStanding(c.zone) ? kSucceeds : kFails);
  Tell(c, kEnds);
}

// Another guild can have the ground.
void CloseRaid(PracticeRealm& realm, int kind) {
  constexpr int kFree = 408;
  const int entry = kind * kRaidsOfKind;
  realm.world.mZone601TypeState[entry] = 0;
  realm.world.mZone601TypePostGuildName[entry].clear();
  TellOfWar(realm, kFree, entry, 0);
}

// Monsters come until the time is up; each wave follows the one before.
void IsleOfWaves(Course& c) {
  constexpr int kEntered = 201, kClock = 35;
  if (c.passed == 0) Tell(c, kEntered);
  // The holder serves as the number of the next wave here, since nobody holds anything in this
  // war. In the last second no new wave comes.
  if (c.left > 0 && !c.zone.HasMonsters()) c.zone.SendWave(c.holder++);
  c.zone.Tell(ID::R_NEWS_INFO, int{kClock}, c.passed + c.left, c.left);
}

void SendHome(const ZoneWorld& zone) {
  constexpr int kNews = 39, kGoHome = 4;
  if (zone.plan.is_between_worlds)  // the clients know where they came from
    return zone.Tell(ID::R_NEWS_INFO, kNews,
                     VHUIDT::WORLD_TOTAL_WAR_INFO{zone.plan.number, kGoHome});
  for (ZonePlayer* player : zone.Players()) player->GoHome();
}

// The functions get the zone's distance from the first of its kind as their index, so zones 160 to
// 164 are the bands 0 to 4. That index leads into the arrays of the world's record.
constexpr struct {
  int first, last;  // zones
  int lasts;        // seconds
  void (*go_on)(Course& c);
} kKinds[] = {
    {38, 38, 120, Gate},       {91, 91, 180, ThreeArmies},   {94, 96, kFloors* kFloorTime, Tower},
    {160, 164, 180, TotalWar}, {451, 480, 60, Arena},        {481, 482, 180, WarOfMerit},
    {601, 603, 90, GuildRaid}, {801, 801, 180, WarOfWorlds}, {401, 401, 300, IsleOfWaves},
};

}  // namespace

constexpr int kSoon = 1, kSection = 1;

void ShortWars::SetOpen(bool open) {
  constexpr int kOpen = 2;
  is_open_ = open;
  G_WORLD_INFO& world = realm_.world;
  world.mZone160TypeState.fill(open ? kOpen : 0);
  world.mZone094TypeState.fill(open ? kOpen : 0);
  world.mZone481TypeState[kSection] = open ? kOpen : 0;
  // These two are marked as about to begin, while the others above are marked as open.
  world.mZone091TypeState = world.mZONE_038_BATTLE_STATE = open ? kSoon : 0;
  for (auto& most : world.mZone160TypeMaxPerson) most.fill(100);
  world.mZone091TypeMaxPerson.fill(100);
  world.mZone481TypeMaxPerson[kSection].fill(100);
}

static constexpr int kWarOfWorlds = 801;

// The record of the world doesn't tell of that war.
static std::string NewsOfWorlds(bool open) {
  enum { kNews = 38, kOpens = 1, kCloses };
  constexpr int kMinutes = 5;
  return MakeMessage(ID::R_NEWS_INFO, int{kNews}, int{kWarOfWorlds},
                     open ? int{kOpens} : int{kCloses}, int{kMinutes});
}

void ShortWars::Open() {
  enum { kGate = 31, kTower = 72, kTotalWar = 126, kArmies = 181, kMerit = 327 };
  // The record comes first, so that it already shows the wars as open when the news goes out.
  SetOpen(true);
  for (int band = 0; band < 5; ++band) TellOfWar(realm_, kTotalWar, band, kSoon);
  for (int tribe = 0; tribe < 3; ++tribe) TellOfWar(realm_, kTower, tribe, 0);
  TellOfWar(realm_, kGate, 0, kSoon);
  TellOfWar(realm_, kArmies, 0, kSoon);
  TellOfWar(realm_, kMerit, kSection, kSoon);
  realm_.EachPlayer([&](ZonePlayer& player) { Greet(player); });
}

void ShortWars::Close(double pause) {
  constexpr int kPeace = 3 * 3600;  // the clients count on it
  SetOpen(false);
  // The clients add three hours to this time, so it is set back by as much. With a pause of 600
  // seconds it lies 10200 seconds in the past, and they arrive at 600 seconds from now.
  realm_.world.mZONE_038_BATTLE_WIN_TIME = Now() + static_cast<int>(pause) - kPeace;
  realm_.EachPlayer([](ZonePlayer& player) { player.Hear(NewsOfWorlds(false)); });
}

// For a player who comes while the wars are open and has missed the news that Open gave to those
// present.
void ShortWars::Greet(ZonePlayer& player) const {
  if (is_open_) player.Hear(NewsOfWorlds(true));
}

void ShortWars::Step(double now) {
  for (const auto& kind : kKinds) {
    for (int number = kind.first; number <= kind.last; ++number) {
      ZoneWorld* zone = realm_.FindZone(number);
      if (!zone) {
        // Once a zone is gone its war is forgotten, so a new zone of that number starts from the
        // beginning. The erase succeeds once, so the ground of a raid is freed once.
        if (begun_.erase(number) && kind.go_on == GuildRaid) CloseRaid(realm_, number - kind.first);
        continue;
      }
      // An existing entry is left alone, so the start is fixed when the zone is first seen.
      Begun& begun =
          begun_.try_emplace(number, Begun{.at = now + kLoads, .lasts = kind.lasts}).first->second;
      // Each call goes at most one second further for a zone. After a delay the missed seconds
      // follow one by one, which matters because the wars act on exact seconds.
      const int passed = begun.told + 1;  // no second is left out
      if (now < begun.at + passed) continue;
      begun.told = passed;
      Course course{realm_, *zone, number - kind.first, passed, begun.lasts - passed, begun.holder};
      // The last call is the one with 0 seconds left. After it the count goes on below zero
      // without the war's function.
      if (course.left >= 0) kind.go_on(course);
      // Keeps an early end: if a war of 180 seconds sets left to 0 in second 40, lasts becomes 40
      // and the next second has -1 left. Otherwise the sum gives the old value again.
      begun.lasts = passed + course.left;
      if (course.left == -kLeaves) SendHome(*zone);
    }
  }
}
