// Characters, and the ways between zones.
#include <algorithm>

#include "client/VHDataTable/VHWarZoneDataTable.h"
#include "client/VHDataTable/VHZoneDataTable.h"
#include "client/VHUtils/VHContentUtils/VHItemUtil.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"
#include "client/VHUtils/VHContentUtils/VHSkillUtil.h"
#include "server/practice/Bag.h"
#include "server/practice/Gear.h"
#include "server/practice/Manuals.h"
#include "server/practice/PracticeRequests.h"

// What its tribe wears at first, and something for the way.
static void Outfit(G_AVATAR_INFO& a) {
  using enum VHEnum::E_ITEM_SORT;
  constexpr int kWeaponSlot = 5, kDragonBox = 99314;
  const int tribe = a.mTribe[0];
  a.mEquipInfo[kWeaponSlot] = {FindGear(WeaponSort(tribe, a.mWeapon), tribe, 1), 1};
  // One running slot fills the bag without gaps: 8, 5, 7, 6, 2, 5 and 1 items make 34, so the bag
  // needs at least that many slots.
  int slot = 0;
  for (const auto& [index, count] : {std::pair{23, 50},
                                     {29, 50},
                                     {150, 10},
                                     {99154, 10},
                                     {138, 20},
                                     {139, 20},
                                     {99251, 5},
                                     {kDragonBox, 3}})
    a.mInventoryInfo[slot++] = {index, count};
  for (const auto sort : {CLOTH, GLOVES, BOOTS, RING, NECKLACE})
    a.mInventoryInfo[slot++] = {FindGear(sort, tribe, 1), 1};

  // To try the forge with: famed weapons, divine rings of two steps, and jewels.
  const int weapon = a.mEquipInfo[kWeaponSlot].mIndex, ring = FindGear(RING, tribe, 1);
  constexpr int kFamed = 200, kFirstStep = 400, kSecondStep = 500, kJewels = 30'200;
  for (const int item : {weapon + kFamed, weapon + kFamed, FindGear(RING, tribe, 50) + kFamed,
                         ring + kSecondStep, ring + kFirstStep, kJewels, kJewels + 1})
    a.mInventoryInfo[slot++] = {item, 1};

  // To compose: pets that can also be raised, more jewels, skill books, and what the event asks for.
  for (const int pet : {30300, 30300, 30301, 30301, 30302, 30302})
    a.mInventoryInfo[slot++] = {pet, 1};
  for (const int jewel : {kJewels + 2, kJewels + 3}) a.mInventoryInfo[slot++] = {jewel, 1};
  const int manual = ManualOf(VHSkillUtil::GetAttack04SkillIndex(tribe, a.mWeapon));
  for (const auto& [index, count] :
       {std::pair{manual, 8}, {2501, 4}, {2502, 4}, {2503, 4}, {2094, 4}})
    a.mInventoryInfo[slot++] = {index, count};

  constexpr int kCoinsOfEvent = 90011;  // for its exchange
  a.mInventoryInfo[slot++] = {kCoinsOfEvent, 60};
  a.mKillPlayerPoint[1] = 1000;

  constexpr int kItem = 2, kPlainAttack = 299;
  int key = 0;
  for (const int item : {23, 29, 150, 99154}) a.mItemHotkeyInfo[key++] = {kItem, item};
  // Sets keys 0, 5 and 10, the first of each five.
  for (const int weapon : {0, 1, 2}) a.mSkillHotkeyInfo[weapon * 5] = kPlainAttack;
}

static void CreateAvatar(Game& g, Message& m) {
  // Fields are read in the order in which the message holds them. A number outside 1 to 9 gets no
  // reply; any other gets the result together with the avatar in that slot.
  const int number = m.Get();
  const auto name = m.Text<engine::TextCodec::Utf8, 61>();
  const auto [tribe_choice, gender, head, face, weapon] = m.Get<std::array<int, 5>>();
  if (number < 1 || number > 9) return;
  auto& a = g.avatars[number - 1];
  constexpr int kDone = 0, kNameTaken = 3, kRefused = 4;
  const bool possible = !g.zone && !name.empty() && a.mAvatarName.empty() &&
                        IsBetween(tribe_choice, 1, 3) && IsBetween(weapon, 1, 3);
  // The name is only looked up if all else is possible, so a slot in use gives 4 even when the
  // name is taken too.
  const int result = !possible ? kRefused : !g.realm.IsNameFree(name) ? kNameTaken : kDone;
  if (result == kDone) {
    g.Vacate(number - 1);
    a.mWorldNumber = g.home_world;
    a.mID = g.member.mID;
    a.mAvatarName = name;
    a.mTribe = {tribe_choice, tribe_choice};
    a.mGender = gender;
    a.mHead = head;
    a.mFace = face;
    a.mWeapon = weapon;
    a.mLevel = 1;
    a.mStatPoint = a.mSkillPoint = 5;
    a.mVitality = a.mKi = a.mStrength = a.mWisdom = 10;
    // A fitted realm starts a character rich and with an outfit to try things with; any other
    // gives 10,000 silver and an empty start.
    a.mInventorySilverMoney = g.realm.IsFitted() ? 20'000'000 : 10'000;
    a.mGoldMoney = g.member.mGoldMoney;
    a.mCostumeViewState = 1;
    a.mCommunityOptionInfo = {1, 1, 1, 1};
    // Hunts around its place, strikes many from two on, takes all drops and potions at half.
    a.mAutoHuntInfo = {0, 0, 0, 0, 0, 0, 0, 2, 1, 1, 1, 1};
    a.mAutoRecoveryLifeRatio = a.mAutoRecoveryManaRatio = 50;
    // Gear and manual are picked by tribe and weapon, so both must be set by now.
    if (g.realm.IsFitted()) Outfit(a);
    g.slot = number - 1;  // the client goes on with it
    a.mLogoutInfo[0] = static_cast<float>(g.ZoneOfSlot());
  }
  g.Send(ID::R_CREATE_AVATAR_OK, result, number, a);
}

static void DeleteAvatar(Game& g, Message& m) {
  const int number = m.Get();
  if (number < 1 || number > 9) return;
  constexpr int kOneDay = 86'400;
  int& time = g.avatars[number - 1].mDeleteTime;  // asked a second time, it keeps the avatar
  // Works as a switch: 0 becomes the time one day from now, and a time already set goes back to 0.
  // Nothing is removed here, only the time is noted.
  time = time > 0 ? 0 : Now() + kOneDay;
  g.Send(ID::R_DELETE_AVATAR_OK, number, time);
}

// Takes a scroll out of a character's bag: the reply shows what is left there.
static bool BurnScroll(G_AVATAR_INFO& a, std::initializer_list<int> kinds) {
  // The kinds are tried in the order given, and one scroll comes off the first stack found: 3
  // become 2, while a single one leaves a free slot. If there is none of any kind, the bag stays
  // as it was.
  for (const int kind : kinds) {
    const int slot = SlotOf(a.mInventoryInfo, kind);
    if (slot < 0) continue;
    if (--a.mInventoryInfo[slot].mDuplication <= 0) a.mInventoryInfo[slot] = {};
    return true;
  }
  return false;
}

static void RenameMember(G_GUILD_INFO& guild, const std::string& from, const std::string& to) {
  // The name may stand in the member list and in both offices; all change together, or the guild
  // would name someone who is gone.
  std::ranges::replace(guild.mMemberName, from, to);
  for (std::string* office : {&guild.mMaster, &guild.mDelegationName})
    if (*office == from) *office = to;
}

static void ChangeAvatar(Game& g, Message& m) {
  const auto [sort, number] = m.Get<std::array<int, 2>>();
  // Read even when only the shape changes, because the three numbers after it can't be reached
  // otherwise.
  const auto name = m.Text<engine::TextCodec::Utf8, 61>();
  const auto [gender, head, face] = m.Get<std::array<int, 3>>();
  if (number < 1 || number > 9) return;
  auto& a = g.avatars[number - 1];
  constexpr int kName = 1, kNameTaken = 2, kRefused = 3;
  const auto refuse = [&](int why) {
    g.Send(ID::R_CHANGE_AVATAR_NAME_OR_SHAPE_OK, why, number, a);
  };
  using Items = VHItemUtil;
  // Refusals that cost nothing come first, then the scroll is burnt, and only after that is
  // anything changed. A refusal sends the avatar back as it is.
  if (g.zone || a.mAvatarName.empty() || (sort == kName && name.empty())) return refuse(kRefused);
  if (sort == kName && !g.realm.IsNameFree(name)) return refuse(kNameTaken);
  const bool is_paid = sort == kName ? BurnScroll(a, {Items::ReNameItem_NA, Items::ReNameItem})
                                     : BurnScroll(a, {Items::ReAvatarItem_NA, Items::ReAvatarItem});
  // A scroll that is there gets used in every realm, but only a fitted one insists on it.
  if (!is_paid && g.realm.IsFitted()) return refuse(kRefused);
  if (sort == kName) {
    // What is on its way to the character still finds it.
    for (MAILBOX_FACTOR& mail : g.mails)
      if (mail.mReceiver == a.mAvatarName) mail.mReceiver = name;
    for (VHUIDT::AUCTION_INFO& listing : g.market)
      if (listing.tSeller == a.mAvatarName) listing.tSeller = name;
    RenameMember(g.guilds[number - 1], a.mAvatarName, name);
    g.realm.parties.Leave(a.mAvatarName);  // which knows it by name
    // Overwritten last: mails, listings, guild and party above are all found by the old name.
    a.mAvatarName = name;
  } else {
    a.mGender = gender;
    a.mHead = head;
    a.mFace = face;
  }
  g.Send(ID::R_CHANGE_AVATAR_NAME_OR_SHAPE_OK, 0, number, a);
}

// ---- Ways between zones

// Sorts of moves.
enum { kRegularWar = 1, kPortal = 2, kGate = 14, kTower, kTrainingGround, kMission, kTotalWar };
// By counting on, kTower is 15 and kTotalWar 18 above, and kRaid is 25 here. Moves arrive as these
// numbers, so a name put in between would shift the meaning of those after it.
enum { kFort = 21, kWaves, kArena, kMerit, kRaid };

// The war of that kind for a level, or 0.
static int WarZone(VHEnum::E_ZONE_WAR_TYPE type, int level) {
  // Both ends of the level range count, and where ranges overlap the first row wins.
  for (const VH_WARZONE_DATA& war : VHWarZoneDataTable::WarZoneDataDic)
    if (war.mZoneWarType == type && level >= war.mUserLv[0] && level <= war.mUserLv[1])
      return war.mZoneNumber;
  return 0;
}

// What a move of that sort uses up, in the order in which it is taken.
static std::span<const int> TicketsFor(int sort) {
  // Static, since the returned span only points at them and has to outlive the call.
  static constexpr int kKeys[] = {99235}, kCaveMaps[] = {99352, 90263},
                       kIsleMaps[] = {90275, 90273}, kInvitations[] = {90320, 90319};
  switch (sort) {
    case kTower:
      return kKeys;
    case kMission:
      return kCaveMaps;
    case kWaves:
      return kIsleMaps;
    case kArena:
      return kInvitations;
    default:
      // Without tickets the move is free.
      return {};
  }
}

// Where a move of that sort leads, or 0.
static int DestinationOf(Game& g, int sort, int asked) {
  using enum VHEnum::E_ZONE_WAR_TYPE;
  const int tribe = g.me.mTribe[0], level = g.me.mLevel;
  const VH_ZONE_DATA* row;
  // What the player asked for matters only for portals, raids and sorts without a case of their
  // own; elsewhere the sort, tribe or level decides.
  switch (sort) {
    case kRegularWar:
      return g.realm.war.IsOpen() ? WarZone(REGULAR, level) : 0;
    case kPortal:
      return HasPortal(g.zone->plan.number, asked) ? asked : 0;
    case kGate:
      return 38;
    case kTower:
      // Zone 94 for tribe 1, 96 for tribe 3.
      return 93 + tribe;
    case kMission:
      return 301;
    case kTotalWar:
      return WarZone(TOTAL, level);
    case kFort:
      return 91;
    case kWaves:
      return 401;
    case kArena:
      return 451;
    case kMerit:
      return 482;
    case kRaid:
      return RaidZoneFor(g, asked);
    default:  // a zone that the player names
      return VHZoneDataTable::TRY_GET_ZONE_DATA(asked, row) ? asked : 0;
  }
}

static bool PayEntry(Game& g, int sort) {
  const auto tickets = TicketsFor(sort);
  for (const int ticket : tickets) {
    const int slot = SlotOf(g.Avatar().mInventoryInfo, ticket);
    // The first kind found in the bag pays with one piece, and later kinds aren't touched.
    if (slot >= 0) return g.TakeFromBag(slot, 1).mIndex != 0;
  }
  // Reached when no ticket was found: that bars the way only if the move needs one and the realm
  // is fitted.
  return tickets.empty() || !g.realm.IsFitted();
}

// At the login server: which character. In a zone: the sort of move, and where to.
static void MoveZone(Game& g, Message& m) {
  constexpr int kWarp = 12;
  const auto [slot, asked] = m.Get<std::array<int, 2>>();
  if (!g.zone) {
    // A number out of range is drawn to the nearest slot rather than refused: 0 gives the first,
    // 12 the ninth.
    g.slot = std::clamp(slot, 1, 9) - 1;
    return g.GoTo(g.ZoneOfSlot());
  }
  // A realm that isn't fitted takes the zone asked for as it is, without looking at level or
  // portals.
  const int zone = g.realm.IsFitted() ? DestinationOf(g, slot, asked) : asked;
  // The order matters: payment comes last, so no ticket is lost on a move that has no destination
  // or is asked for by the dead. Zone 0 stands for a refused move.
  if (zone <= 0 || g.IsDead() || !PayEntry(g, slot)) return g.GoTo(0);
  // This sort has no case in DestinationOf, so it leads to the zone that the player names. It
  // costs a scroll unless it goes home, and the scroll is taken before the player leaves.
  if (slot == kWarp && zone != HomeTownOf(g.me.mTribe[0]))
    g.TakeFromBag(SlotOf(g.Avatar().mInventoryInfo, kScrollOfTravel), 1);
  g.GoTo(zone);
}

// Ties each message to its handler; a new request needs a row here to be reached through this
// list.
static constexpr PracticeRequest kRequests[] = {
    {T::T_CREATE_AVATAR, CreateAvatar},
    {T::T_DELETE_AVATAR, DeleteAvatar},
    {T::T_CHANGE_AVATAR_NAME, ChangeAvatar},
    {T::T_ZONE_1, MoveZone},
};
// Only a view of the table above, which is static and so lasts as long as the program.
const std::span<const PracticeRequest> CharacterRequests = kRequests;
