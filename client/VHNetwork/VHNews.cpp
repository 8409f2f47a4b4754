#include "client/VHNetwork/VHReplies.h"
#include "client/VHNetwork/VHUIDTRecords.h"

// The server's announcements: one message whose first number is their kind.
namespace {

using News = IVHGame;

// Whom most news are about.
struct Person {
  int tribe1 = 0;
  int tribe2 = 0;
  std::string guild;
  std::string avatar;
  static constexpr auto Wire(auto& r) {
    return wire::Fields(r.tribe1, r.tribe2, wire::Name<42>(r.guild), wire::Name<42>(r.avatar));
  }
};

// Whose item it is.
template <void (News::*show)(const std::string&, const ITEM_FACTOR&)>
void PersonItem(int, Message& m) {
  const auto person = m.Get<Person>();
  (Game().*show)(person.avatar, m.Get<ITEM_FACTOR>());
}

void CharRanking(int, Message& m) {
  Person person;
  ITEM_FACTOR item;
  int sort, rank;
  m.Read(person, item, sort, rank);
  Game().R_NEWS_INFO_CharRanking(sort, rank, person.avatar, item);
}

void CollectionComplete(int, Message& m) {
  Game().R_NEWS_INFO_ITEM_COLLECTION_ALL_CLEAR(m.Get<Person>().avatar);
}

void Portals(int, Message& m) {
  Game().UpdatePortal(m.Get<std::array<int, 3>>());
}

void GuardTower(int, Message& m) {
  const auto p = m.Get<Person>();
  const auto [zone, unused, damage_sort, monster] = m.Get<std::array<int, 4>>();
  Game().R_NEWS_INFO_GuardTowerState(p.tribe1, p.tribe2, p.guild, p.avatar, zone, damage_sort,
                                     monster);
}

void TribeStone(int, Message& m) {
  const auto p = m.Get<Person>();
  const auto [zone, damage_sort, monster] = m.Get<std::array<int, 3>>();
  Game().R_NEWS_INFO_TribeStone_State(p.tribe1, p.tribe2, p.guild, p.avatar, zone, monster,
                                      damage_sort);
}

template <void (News::*show)(int, const std::string&, const std::string&, int)>
void Occupied(int, Message& m) {
  const auto p = m.Get<Person>();
  (Game().*show)(p.tribe1, p.guild, p.avatar, m.Get());
}

void GuildRanking(int kind, Message& m) {
  int tribe, gold, silver;
  std::string guild;
  m.Read(tribe, wire::Name<42>(guild), gold, silver);
  Game().R_NEWS_INFO_GuildRanking(kind - 10, tribe, guild, gold, silver);  // 11 is the first
}

void Jackpot(int, Message& m) {
  const auto p = m.Get<Person>();
  const auto [item, count] = m.Get<std::array<int, 2>>();
  Game().R_NEWS_INFO_JackpotInfo(p.tribe1, p.tribe2, p.guild, p.avatar, item, count);
}

void JackpotResult(int, Message& m) {
  if (m.Get<std::array<int, 2>>()[1] == 0) Game().R_NEWS_INFO_JackpotResult();
}

VHRankRows::value_type RankRow(Message& m) {
  VHRankRows::value_type row;
  auto& [tribe, guild, avatar, points] = row;
  m.Read(tribe, wire::Name<42>(guild), wire::Name<42>(avatar), points);
  return row;
}

template <void (News::*show)(VHRankRows&)>
void ThreeRanks(int, Message& m) {
  VHRankRows rows;
  for (int i = 0; i < 3; ++i) rows.push_back(RankRow(m));
  (Game().*show)(rows);
}

void ManyKills(int, Message& m) {
  const auto [tribe, guild, avatar, points] = RankRow(m);
  Game().R_NEWS_INFO_TribeWar_10TimesKillInfo(tribe, guild, avatar, points);
}

void FieldBoss(int kind, Message& m) {
  constexpr int kSpawned = 23;
  const auto [zone, monster] = m.Get<std::array<int, 2>>();
  Game().R_NEWS_INFO_FieldBossAlarm(zone, monster, kind == kSpawned);
}

void AuctionItem(int kind, Message& m) {  // 25 opens, 26 shows the item, 27 ends
  int index = 0;
  ITEM_FACTOR item;
  if (kind == 26) m.Read(index, item);
  Game().R_NEWS_INFO_FieldAuctionItemInfo(index, item, kind - 25);
}

void Auction(int kind, Message& m) {
  constexpr int kOver = 34;
  ITEM_FACTOR item;
  std::string avatar;
  int price = 0, time = 0;
  if (kind != kOver) m.Read(item, wire::Name<42>(avatar), price, time);
  Game().R_NEWS_INFO_FieldAuction(time, price, avatar, item, kind - 28);
}

template <auto method>
void Pass(int, Message& m) {
  PassOn<method>(m, method);
}

void TotalWar1(int, Message& m) {
  const auto [v1, v2, v3] = m.Get<std::array<int, 3>>();
  VHMessenger<int, int, int>::Broadcast(Event::R_NEWS_INFO_World_TotalWar_1, v1, v2, v3);
}

void TotalWar2(int, Message& m) {
  auto war = m.Get<VHUIDT::WORLD_TOTAL_WAR_INFO>();
  VHRefMessenger1<VHUIDT::WORLD_TOTAL_WAR_INFO>::Broadcast(Event::R_NEWS_INFO_World_TotalWar_2,
                                                           war);
}

void EventRanks(int, Message& m) {
  constexpr int kRows = 15;
  std::array<std::string, kRows> names;
  std::array<int, kRows> levels, points;
  m.Read(wire::Name<42>(names), levels, points);
  Game().R_NEWS_INFO_BobusangRankInfo({names.begin(), names.end()}, {levels.begin(), levels.end()},
                                      {points.begin(), points.end()});
}

constexpr struct {
  int first, last;  // kinds
  void (*handle)(int kind, Message& m);
} kNews[] = {
    {1, 1, PersonItem<&News::R_NEWS_INFO_GetPetComPoseItem>},
    {2, 2, PersonItem<&News::R_NEWS_INFO_EnhanceAppeal>},
    {3, 3, PersonItem<&News::R_NEWS_INFO_GetItemGrade4>},
    {4, 4, CharRanking},
    {5, 5, CollectionComplete},
    {7, 7, Portals},
    {8, 8, GuardTower},
    {9, 9, Occupied<&News::R_NEWS_INFO_ZONE49_OCCUPY>},
    {10, 10, TribeStone},
    {11, 13, GuildRanking},
    {19, 19, Jackpot},
    {20, 20, ThreeRanks<&News::R_NEWS_INFO_TribeWar_RankInfo>},
    {21, 21, ManyKills},
    {22, 22, JackpotResult},
    {23, 24, FieldBoss},
    {25, 27, AuctionItem},
    {28, 34, Auction},
    {35, 35, Pass<&News::R_NEWS_INFO_LDdungeonTime>},
    {36, 36, ThreeRanks<&News::R_NEWS_INFO_TribeWar_RankInfo>},
    {37, 37, ManyKills},
    {38, 38, TotalWar1},
    {39, 39, TotalWar2},
    {40, 40, ManyKills},
    {41, 41, ThreeRanks<&News::R_NEWS_INFO_TribeWar_RankInfo_World>},
    {42, 42, Pass<&News::R_NEWS_INFO_FOR_MY_WORLD_RANK>},
    {43, 43, Occupied<&News::R_NEWS_INFO_ZONE91_OCCUPY>},
    {44, 44, ManyKills},
    {45, 45, ThreeRanks<&News::R_NEWS_INFO_TribeWar_RankInfo>},
    {46, 46, Pass<&News::R_NEWS_INFO_FieldBobusangAlarm>},
    {47, 48, EventRanks},
};

}  // namespace

void HandleNews(Message& m) {
  const int kind = m.Get();
  for (const auto& news : kNews) {
    if (kind >= news.first && kind <= news.last) return news.handle(kind, m);
  }
}
