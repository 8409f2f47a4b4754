// The player's guild. The server makes up its other members, and the guilds that one can join.
#include <algorithm>
#include <utility>

#include "engine/base/Text.h"
#include "server/practice/Bag.h"
#include "server/practice/Neighbours.h"
#include "server/practice/PracticeRequests.h"
#include "server/practice/WarNews.h"

namespace {

// What a message about a guild says has happened.
enum Work {
  kFounded = 1,
  kFound = 2,
  kApplied = 4,
  kWithdrawn = 6,
  kJoined = 8,
  kLeft = 12,
  kNewRole = 24,
  kNewCallName = 27,
  kNewRecord = 30,
  kNoLongerMaster = 41,
  kNewMark = 44
};
// A lower number is a higher rank, and the comparisons below depend on it. 0 means no guild.
enum Role { kMaster = 1, kSubMaster = 2, kMember = 3 };
constexpr int kFoundingCost = 10'000'000, kMarkCost = 1'000'000, kHighestGrade = 5;
constexpr int kRaidToken = 99663;

// Ten places for each grade: grade 3 has 30. Grades outside 1 to 5 count as the nearest one.
int PlacesOf(int grade) {
  return std::clamp(grade, 1, kHighestGrade) * 10;
}

// Free places hold an empty name, so an empty name must not be found; -1 stands for that and for
// an unknown one.
auto IndexOf(const auto& names, const std::string& name) {
  const auto found = std::ranges::find(names, name);
  return found == names.end() || name.empty() ? -1 : static_cast<int>(found - names.begin());
}

void Add(G_GUILD_INFO& guild, const std::string& name, int level, int role) {
  // Takes the first free place, perhaps one that a banished member left. In a full list nothing is
  // added and mPerson stays as it is.
  const int place =
      static_cast<int>(std::ranges::find(guild.mMemberName, "") - guild.mMemberName.begin());
  if (place == std::ssize(guild.mMemberName)) return;
  guild.mMemberName[place] = name;
  guild.mMemberLevel[place] = level;
  guild.mMemberRole[place] = role;
  guild.mMemberCallName[place].clear();
  guild.mMemberLoginTime[place] = Now();
  // Two of three members are shown as away. Place 4 logged out 16,000 seconds ago, having come 600
  // seconds before that; places 0, 3 and 6 have no logout and count as present.
  guild.mMemberLogoutTime[place] = place % 3 ? Now() - place * 4000 : 0;
  if (place % 3) guild.mMemberLoginTime[place] = guild.mMemberLogoutTime[place] - 600;
  ++guild.mPerson;
}

void AddNeighbours(G_GUILD_INFO& guild, int count) {
  // The mark shifts the choice of names, so that guilds with different marks differ. Levels go in
  // steps of five from 20 to 125 and then start again: member 30 has level 20 + 150 % 110 = 60.
  for (int i = 0; i < count; ++i)
    Add(guild, NameOf(i * 7 + guild.mMarkSort), 20 + i * 5 % 110, kMember);
}

// All places of its grade but three are taken, and for those there are applications.
void FillPlaces(G_GUILD_INFO& guild) {
  constexpr int kFree = 3;
  // For grade 3, names are added up to 27 members and three more become applications. With 28
  // members already there, only two applications fit. Names that are members already are skipped.
  // Applications are written from the first entry on, over whatever stands there.
  const int most = PlacesOf(guild.mGrade);
  int applicants = 0;
  for (int i = 0; i < kNumNames && applicants < kFree; ++i) {
    const std::string name = NameOf(i);
    if (IndexOf(guild.mMemberName, name) >= 0) continue;
    if (guild.mPerson < most - kFree) {
      Add(guild, name, 20 + i * 5 % 110, kMember);
    } else if (guild.mPerson + applicants < most) {
      guild.mPermitNameInfo[applicants] = name;
      guild.mPermitLevelInfo[applicants] = 12 + applicants * 19;
      guild.mPermitTimeInfo[applicants++] = Now();
    } else {
      return;
    }
  }
}

G_GUILD_INFO Describe(const GuildNearby& about, int player_tribe) {
  G_GUILD_INFO guild;
  guild.mGuildName = about.name;
  guild.mMarkSort = about.mark;
  guild.mMarkColor = about.color;
  guild.mTribe = about.TribeFor(player_tribe);
  guild.mScore = {about.Score() / 9, 0, about.Score()};
  guild.mGrade = about.grade;
  guild.mNotice = "Meet at the gate every evening.";
  AddNeighbours(guild, about.members);
  // Relies on AddNeighbours having filled the empty list from place 0: the first member leads, the
  // next two are sub-masters.
  guild.mMaster = guild.mMemberName[0];
  guild.mMemberRole[0] = kMaster;
  guild.mMemberRole[1] = guild.mMemberRole[2] = kSubMaster;
  return guild;
}

// ---- What the client is told

void Tell(Game& g, Work work, const G_GUILD_INFO& guild, bool all = false) {
  const auto& a = g.Avatar();
  // The client gets the guild together with the player's own dates and its place in the member
  // list. That place is 0 if the player isn't in it, as when a guild is only found by a search.
  const std::string message =
      MakeMessage(ID::R_OBJECT_GUILD_INFO, g.name.index, g.name.unique, int{work},
                  std::max(0, IndexOf(guild.mMemberName, a.mAvatarName)), guild, a.mGuildCreateTime,
                  a.mGuildPermitTime, wire::Name<42>(a.mGuildNameForPermit), a.mGuildEnterTime,
                  a.mGuildLeaveTime);
  // Usually only the player hears it. For all, the player must be in a zone, because its list of
  // players is used.
  if (!all) return g.Hear(message);
  for (ZonePlayer* player : g.zone->Players()) player->Hear(message);
}

// Everybody sees the player's guild; the account remembers it.
void Show(Game& g, Work work) {
  // The guild must already be changed when this is called. The player's fields are taken from its
  // place in the member list; after leaving it has none, and they are emptied.
  const int me = IndexOf(g.Guild().mMemberName, g.me.mAvatarName);
  // A generic lambda, because the public record and the avatar are different types with the same
  // fields.
  const auto set = [&](auto& record) {
    record.mGuildName = me < 0 ? "" : g.Guild().mGuildName;
    record.mGuildMarkSort = me < 0 ? 0 : g.Guild().mMarkSort;
    record.mGuildMarkColor = me < 0 ? 0 : g.Guild().mMarkColor;
    record.mGuildMemberRole = me < 0 ? 0 : g.Guild().mMemberRole[me];
    record.mGuildMemberCallName = me < 0 ? "" : g.Guild().mMemberCallName[me];
  };
  set(g.me);
  set(g.Avatar());
  Tell(g, work, g.Guild(), true);
}

void Reply(Game& g, ID id, bool done) {
  g.Send(id, done ? 0 : 1);
}

bool Pay(Game& g, int silver) {
  if (g.Avatar().mInventorySilverMoney < silver) return false;
  g.AddSilver(-silver);
  return true;
}

// The player's right over another member, who is named in the request.
int TakeMember(Game& g, Message& m, int lowest_role) {
  // The name is read even if the player has no right, so that the caller finds the next field in
  // its place.
  const auto name = m.Text<engine::TextCodec::Utf8, 61>();
  // Rights go from master down to lowest_role. A player without a guild has role 0 and fails the
  // first comparison. No right and an unknown name both give -1.
  const bool may =
      g.Avatar().mGuildMemberRole >= kMaster && g.Avatar().mGuildMemberRole <= lowest_role;
  return may ? IndexOf(g.Guild().mMemberName, name) : -1;
}

// ---- Founding and joining

bool IsGuildNamed(const PracticeRealm& realm, const std::string& name) {
  return std::ranges::count(kGuildsNearby, name, &GuildNearby::name) > 0 ||
         std::ranges::any_of(realm.accounts, [&](const Game* account) {
           // Accounts may hold guild records without a name, and these must not make the empty
           // name count as taken.
           return !name.empty() &&
                  std::ranges::count(account->guilds, name, &G_GUILD_INFO::mGuildName);
         });
}

// A young guild has company at once, so that its master can try what there is to do.
void Create(Game& g, Message& m) {
  // Each reason has its own number for the client; an empty name is answered like a lack of
  // silver.
  enum { kDone, kRefused, kPoor = 3, kNameTaken = 4 };
  constexpr int kFirstGrade = 3;
  G_GUILD_INFO guild;
  guild.mGuildName = m.Text<engine::TextCodec::Utf8, 61>();
  m.Read(guild.mMarkSort, guild.mMarkColor);
  const ITEM_FACTOR tokens{.mIndex = kRaidToken, .mDuplication = 6};  // for one raid of each kind
  // Checked before paying, since the tokens are handed over only at the end.
  const bool has_room = Fits(g.Avatar().mInventoryInfo, {tokens});
  // The order matters: Pay comes last and takes the silver at once, so it is reached only when
  // nothing else stands against the guild.
  const int result = !g.me.mGuildName.empty() || !has_room                ? kRefused
                     : IsGuildNamed(g.realm, guild.mGuildName)            ? kNameTaken
                     : guild.mGuildName.empty() || !Pay(g, kFoundingCost) ? kPoor
                                                                          : kDone;
  if (result == kDone) {
    guild.mTribe = g.me.mTribe[0];
    guild.mGrade = kFirstGrade;
    guild.mFoundation = Now();
    guild.mMaster = g.me.mAvatarName;
    guild.mSilverMoney = 2'500'000;
    guild.mGoldMoney = 120;
    // The founder has to come first, to get place 0 before FillPlaces takes all but three of the
    // 30 places.
    Add(guild, guild.mMaster, g.me.mLevel, kMaster);
    FillPlaces(guild);
    // Show reads the guild from here, so it must be stored first.
    g.Guild() = guild;
    g.Avatar().mGuildCreateTime = g.Avatar().mGuildEnterTime = Now();
    Show(g, kFounded);
    // The raids take 1, 2 and 3 tokens, 6 in all.
    g.AddItem(tokens);
  }
  g.Send(ID::R_GUILD_CREATE_OK, result);
  if (!has_room) g.TellBagFull();
}

void Search(Game& g, Message& m) {
  const auto name = m.Text<engine::TextCodec::Utf8, 61>();
  int count = 0;
  const std::string& own = g.Guild().mGuildName;
  // The player's own guild is shown with its real state. The loop below leaves out its name, so
  // that it isn't listed twice.
  if (!own.empty() && engine::ContainsIgnoreCase(own, name)) {
    Tell(g, kFound, g.Guild());
    ++count;
  }
  for (const GuildNearby& about : kGuildsNearby) {
    if (about.name == own || !engine::ContainsIgnoreCase(about.name, name)) continue;
    Tell(g, kFound, Describe(about, g.me.mTribe[0]));
    ++count;
  }
  // Each find went out as its own message; the count closes the list.
  g.Send(ID::R_GUILD_SEARCH_OK, 0, count);
}

void Apply(Game& g, Message& m) {
  auto& a = g.Avatar();
  const auto name = m.Text<engine::TextCodec::Utf8, 61>();
  // One application at a time, only without a guild, and only to a guild that has a free place for
  // its grade. The answer comes later, through HearFromGuild.
  const bool done =
      a.mGuildName.empty() && a.mGuildNameForPermit.empty() &&
      std::ranges::any_of(kGuildsNearby, [&](const GuildNearby& about) {
        return about.name == name && !about.tribe && about.members < PlacesOf(about.grade);
      });
  if (done) {
    a.mGuildNameForPermit = name;
    a.mGuildPermitTime = Now();
    Tell(g, kApplied, {});
  }
  Reply(g, ID::R_GUILD_PERMIT_OK, done);
}

void Withdraw(Game& g, Message&) {
  // Asked before the name is cleared. The client is told in either case, so that it shows no
  // application any more.
  const bool done = !g.Avatar().mGuildNameForPermit.empty();
  g.Avatar().mGuildNameForPermit.clear();
  Tell(g, kWithdrawn, {});
  Reply(g, ID::R_GUILD_PERMIT_CANCEL_OK, done);
}

void Answer(Game& g, Message& m) {
  constexpr int kAccept = 1;
  const auto name = m.Text<engine::TextCodec::Utf8, 61>();
  const int answer = m.Get();
  G_GUILD_INFO& guild = g.Guild();
  const int place = IndexOf(guild.mPermitNameInfo, name);
  // A refusal is always possible; accepting needs a free place.
  const bool done = place >= 0 && (answer != kAccept || guild.mPerson < PlacesOf(guild.mGrade));
  if (done) {
    // The level is read from the application, so this must come before the entry is cleared.
    if (answer == kAccept) Add(guild, name, guild.mPermitLevelInfo[place], kMember);
    guild.mPermitNameInfo[place].clear();
    const bool waits = std::ranges::any_of(guild.mPermitNameInfo,
                                           [](const std::string& other) { return !other.empty(); });
    // Once the last application is answered, new ones arrive if places are still free. Not
    // earlier, because FillPlaces would write over those that wait.
    if (!waits) FillPlaces(guild);
    Tell(g, kNewRecord, guild);
  }
  Reply(g, ID::R_GUILD_PERMIT_ANSWER_OK, done);
}

void Leave(Game& g, Message&) {
  // A master can go only as the last member, so a guild with members keeps its master.
  const bool done =
      !g.me.mGuildName.empty() && (g.Guild().mMaster != g.me.mAvatarName || g.Guild().mPerson == 1);
  if (done) {
    // Emptied before Show, which then finds no place for the player and clears its public fields.
    g.Guild() = {};
    g.Avatar().mGuildLeaveTime = Now();
    Show(g, kLeft);
  }
  Reply(g, ID::R_GUILD_LEAVE_OK, done);
}

// ---- Leading

void Banish(Game& g, Message& m) {
  const int place = TakeMember(g, m, kSubMaster);
  // Only a lower rank can be banished, which means a greater number: a sub-master can't remove
  // another one, and nobody can remove himself.
  const bool done = place >= 0 && g.Guild().mMemberRole[place] > g.Avatar().mGuildMemberRole;
  if (done) {
    // The empty name frees the place. The others keep theirs, as nothing moves up.
    g.Guild().mMemberName[place].clear();
    g.Guild().mMemberRole[place] = 0;
    --g.Guild().mPerson;
    Tell(g, kNewRecord, g.Guild());
  }
  Reply(g, ID::R_GUILD_BANISH_OK, done);
}

void Expand(Game& g, Message&) {
  G_GUILD_INFO& guild = g.Guild();
  // The guild must be full before it grows, and paying comes last. From grade 3 to 4 it needs 30
  // members and 40,000,000 silver; FillPlaces then brings it to 37 members.
  const bool done = guild.mGrade > 0 && guild.mGrade < kHighestGrade &&
                    guild.mPerson >= PlacesOf(guild.mGrade) &&
                    Pay(g, (guild.mGrade + 1) * 10'000'000);
  if (done) {
    ++guild.mGrade;
    FillPlaces(guild);
    Tell(g, kNewRecord, guild);
  }
  Reply(g, ID::R_GUILD_EXPAND_OK, done);
}

void Notice(Game& g, Message& m) {
  g.Guild().mNotice = m.Text<engine::TextCodec::Utf8, 241>();
  g.Send(ID::R_GUILD_NOTICE_INFO, wire::Utf16<482>(g.Guild().mNotice));
  Reply(g, ID::R_GUILD_NOTICE_OK, true);
}

void ChangeRole(Game& g, Message& m) {
  // The name comes before the role in the message, and the two are read in this order.
  const int place = TakeMember(g, m, kMaster), role = m.Get();
  // The master's own role is changed only by ChangeMaster, so that there is always exactly one.
  const bool done = place >= 0 && g.Guild().mMemberName[place] != g.Guild().mMaster &&
                    (role == kSubMaster || role == kMember);
  if (done) {
    g.Guild().mMemberRole[place] = role;
    Tell(g, kNewRecord, g.Guild());
  }
  Reply(g, ID::R_GUILD_MEMBER_ROLE_OK, done);
}

void ChangeCallName(Game& g, Message& m) {
  const int place = TakeMember(g, m, kSubMaster);
  const auto name = m.Text<engine::TextCodec::Utf8, 61>();
  if (place >= 0) {
    g.Guild().mMemberCallName[place] = name;
    // The player's own call name is part of what everybody sees, so it needs Show; another
    // member's stands only in the guild record.
    const bool is_me = g.Guild().mMemberName[place] == g.me.mAvatarName;
    if (is_me)
      Show(g, kNewCallName);
    else
      Tell(g, kNewRecord, g.Guild());
  }
  Reply(g, ID::R_GUILD_MEMBER_CALLNAME_OK, place >= 0);
}

// Named once, a member becomes master after a while; named again, no longer.
void Delegate(Game& g, Message& m) {
  constexpr int kWait = 120;  // seconds
  const int place = TakeMember(g, m, kMaster);
  if (place >= 0) {
    const std::string& name = g.Guild().mMemberName[place];
    // Must be known before the name is overwritten below. A different member takes over the
    // delegation and starts the wait anew.
    const bool again = g.Guild().mDelegationName == name;
    g.Guild().mDelegationName = again ? "" : name;
    g.Guild().mDelegationTime = again ? 0 : Now() + kWait;
    Tell(g, kNewRecord, g.Guild());
  }
  Reply(g, ID::R_GUILD_DELEGATION_OK, place >= 0);
}

void ChangeMaster(Game& g, Message&) {
  G_GUILD_INFO& guild = g.Guild();
  const int next = IndexOf(guild.mMemberName, guild.mDelegationName);
  const int former = IndexOf(guild.mMemberName, guild.mMaster);
  // Returns without any reply if nobody is named, if one of the two isn't a member, or if the wait
  // isn't over.
  if (next < 0 || former < 0 || guild.mDelegationTime > Now()) return;
  guild.mMemberRole[former] = kMember;
  guild.mMemberRole[next] = kMaster;
  // The exchange also ends the delegation, so that a repeated request finds no name and does
  // nothing.
  guild.mMaster = std::exchange(guild.mDelegationName, "");
  guild.mDelegationTime = 0;
  Show(g, kNoLongerMaster);
}

void ChangeMark(Game& g, Message& m) {
  const auto [sort, color] = m.Get<std::array<int, 2>>();
  // The master is checked first, so nobody else is charged for a refused request.
  const bool done = g.Guild().mMaster == g.me.mAvatarName && Pay(g, kMarkCost);
  if (done) {
    g.Guild().mMarkSort = sort;
    g.Guild().mMarkColor = color;
    Show(g, kNewMark);
  }
  Reply(g, ID::R_GUILD_MARK_CHANGE_OK, done);
}

void TakeMoney(Game& g, Message&) {
  const bool done = g.Guild().mMaster == g.me.mAvatarName;
  if (done) {
    // The guild's money is set to 0 as it is paid out, so asking again brings nothing more.
    g.AddSilver(std::exchange(g.Guild().mSilverMoney, 0));
    g.AddGold(std::exchange(g.Guild().mGoldMoney, 0));
    g.Send(ID::R_GUILD_MONEY_INFO, 0, 0);
  }
  Reply(g, ID::R_GUILD_WITHDRAW_MONEY_OK, done);
}

constexpr PracticeRequest kRequests[] = {
    {T::T_GUILD_CREATE, Create},
    {T::T_GUILD_SEARCH, Search},
    {T::T_GUILD_PERMIT, Apply},
    {T::T_GUILD_PERMIT_CANCEL, Withdraw},
    {T::T_GUILD_PERMIT_ANSWER, Answer},
    {T::T_GUILD_LEAVE, Leave},
    {T::T_GUILD_BANISH, Banish},
    {T::T_GUILD_EXPAND, Expand},
    {T::T_GUILD_NOTICE, Notice},
    {T::T_GUILD_MEMBER_ROLE, ChangeRole},
    {T::T_GUILD_MEMBER_CALLNAME, ChangeCallName},
    {T::T_GUILD_DELEGATION, Delegate},
    {T::T_GUILD_MASTER_CHANGE, ChangeMaster},
    {T::T_GUILD_MARK_CHANGE, ChangeMark},
    {T::T_GUILD_WITHDRAW_MONEY, TakeMoney},
};

}  // namespace

const std::span<const PracticeRequest> GuildRequests = kRequests;

// Returns the zone of a guild raid, opening the raid if need be, or 0 if the player can't enter.
// Raid 2 uses entry 50 of the world's state and zone 602.
int RaidZoneFor(PracticeGame& g, int raid) {
  constexpr int kFirstZone = 601, kEntriesOfKind = 50, kOpen = 1, kAnnounced = 401, kMinutes = 1;
  constexpr int G_GUILD_INFO::*kCounts[] = {&G_GUILD_INFO::mGuildRaid_1_Num,
                                            &G_GUILD_INFO::mGuildRaid_2_Num,
                                            &G_GUILD_INFO::mGuildRaid_3_Num};
  if (raid < 1 || raid > std::ssize(kCounts) || g.me.mGuildName.empty()) return 0;
  const int entry = (raid - 1) * kEntriesOfKind, zone = kFirstZone + raid - 1;
  int& state = g.realm.world.mZone601TypeState[entry];
  std::string& holder = g.realm.world.mZone601TypePostGuildName[entry];
  // While the raid is open, members of the guild that holds it come in without cost or further
  // checks.
  if (state == kOpen && holder == g.me.mGuildName) return zone;

  int& count = g.Guild().*kCounts[raid - 1];
  const auto& bag = g.Avatar().mInventoryInfo;
  const int tokens = SlotOf(bag, kRaidToken);
  // Opening needs a raid that nobody holds and that this guild hasn't yet opened. Only the master
  // can do it, with a grade of at least raid + 2, so 3 for the first and 5 for the third, and with
  // as many tokens in one slot as the raid's number.
  if (state || count || g.Guild().mMaster != g.me.mAvatarName || g.Guild().mGrade < raid + 2 ||
      tokens < 0 || bag[tokens].mDuplication < raid)
    return 0;
  g.TakeFromBag(tokens, raid);
  // Counted and marked as open before the news goes out, so the guild record that is sent already
  // holds the new count.
  ++count;
  state = kOpen;
  holder = g.me.mGuildName;
  Tell(g, kNewRecord, g.Guild());
  TellOfWar(g.realm, kAnnounced, entry, kMinutes);
  return zone;
}

void HearFromGuild(PracticeGame& g) {
  constexpr int kThinks = 10;  // seconds over an application
  auto& a = g.Avatar();
  // Does nothing without an application or before ten seconds have passed, so it can be called
  // again and again.
  if (a.mGuildNameForPermit.empty() || Now() - a.mGuildPermitTime < kThinks) return;
  const auto about = std::ranges::find(kGuildsNearby, a.mGuildNameForPermit, &GuildNearby::name);
  // Cleared only after the search, which needs the name, and also if the guild isn't found, so
  // each application is answered once.
  a.mGuildNameForPermit.clear();
  if (about == kGuildsNearby.end()) return;
  g.Guild() = Describe(*about, g.me.mTribe[0]);
  // Describe makes up the other members first; the player takes the next free place, which Show
  // then looks up.
  Add(g.Guild(), a.mAvatarName, a.mLevel, kMember);
  a.mGuildEnterTime = Now();
  Show(g, kJoined);
}
