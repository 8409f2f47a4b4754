/*
 * Takes one account from its login through the zones and answers the requests of its client. Login
 * prepares the characters, GoTo notes the next zone and tells the client where to find it, and
 * EnterZone then builds me, the player as the zone sees it, from the chosen avatar. Handle passes
 * a request to the function listed for it, or to Confirm for a plain reply. What the account owns
 * lasts from zone to zone, while me, the buffs and the timers start anew.
 */
#include "server/practice/PracticeGame.h"

#include <algorithm>
#include <map>
#include <utility>

#include "engine/base/Clock.h"
#include "server/practice/PracticeRequests.h"

PracticeGame::PracticeGame(PracticeRealm& r, Deliver deliver)
    : realm(r), deliver_(std::move(deliver)) {
  // The realm keeps a plain pointer to this object until the destructor removes it, so the object
  // must stay where it was made.
  realm.accounts.push_back(this);
  member.mGoldMoney = 1000;
  auto& mail = mails.emplace_back();
  mail.mSender = "Orvanel";
  mail.mLimitTime = 30 * 86'400;
  mail.mItemDuplication = 500;  // gold
}

PracticeGame::~PracticeGame() {
  LeaveZone();
  std::erase(realm.accounts, this);
}

void PracticeGame::Login(const std::string& id, int war) {
  LeaveZone();
  member.mID = id;
  war_ = war;
  const auto now = engine::TheClock().UtcMilliseconds() / 1000;
  for (MAILBOX_FACTOR& mail : mails) {
    if (mail.mSendTime || mail.mSender.empty()) continue;
    mail.mSendTime = static_cast<int>(now);  // the welcome, which waits for the first login
    mail.mTitle = "GROWTH_SUPPORT_REWARD";
  }
  DropGoneMail();
  for (int i = 0; i < std::ssize(avatars); ++i) {
    G_AVATAR_INFO& avatar = avatars[i];
    // Vacate comes first, so that the id, world and party below are written into the emptied
    // place. A delete time of 0 means that no deletion is due.
    if (avatar.mDeleteTime > 0 && avatar.mDeleteTime <= now) Vacate(i);
    avatar.mID = id;
    avatar.mWorldNumber = home_world;
    avatar.mPartyName = realm.parties.Of(avatar.mAvatarName).mPartyName;
  }
  // Each login stands for a new week, so that raids can be tried again.
  for (G_GUILD_INFO& guild : guilds)
    guild.mGuildRaid_1_Num = guild.mGuildRaid_2_Num = guild.mGuildRaid_3_Num = 0;
}

void PracticeGame::Handle(VHRequestID id, Message fields) {
  struct Handler {
    void (*answer)(Game&, Message&);
    bool needs_zone;
  };
  // The table is built once, at the first request. If two areas listed the same request, the later
  // one would win.
  static const std::map<VHRequestID, Handler> handlers = [] {
    std::map<VHRequestID, Handler> all;
    for (const auto& area :
         {CharacterRequests, ComposeRequests, ForgeRequests, GrowthRequests, ItemRequests,
          MarketRequests, QigongRequests, ShopRequests, StorageRequests})
      for (const auto& [request, answer] : area) all[request] = {answer, false};
    for (const auto& area :
         {WorldRequests, CommunityRequests, GuildRequests, QuestRequests, TribeRequests})
      for (const auto& [request, answer] : area) all[request] = {answer, true};
    return all;
  }();
  const auto found = handlers.find(id);
  if (found == handlers.end()) return Confirm(id, fields);
  // These answers count on zone being set. Without one the client gets result 1 in place of the 0
  // for success.
  if (found->second.needs_zone && !zone) return Confirm(id, fields, 1);
  found->second.answer(*this, fields);
  // All that the player does for its growth; a blow isn't among it.
  if (!found->second.needs_zone) strengths_.reset();
}

void PracticeGame::Confirm(VHRequestID id, Message fields, int result) {
  // The replies of requests without a busy panel.
  static const std::map<VHRequestID, ID> kQuiet = {
      {VHRequestID::T_LOAD, ID::R_LOAD_OK},
      {VHRequestID::T_G_ACTION_INFO_1, ID::R_INVALID_T_G_ACTION_INFO_1},
      {VHRequestID::T_REVIVE, ID::R_INVALID_T_G_ACTION_INFO_1},
      {VHRequestID::T_USE_ITEM_HOTKEY, ID::R_USE_ITEM_HOTKEY_OK},
      {VHRequestID::T_TRY_QIGONG, ID::R_TRY_QIGONG_OK},
      {VHRequestID::T_PET_COMPOSE, ID::R_PET_COMPOSE_OK},
      {VHRequestID::T_WEAPON_COMPOSE, ID::R_WEAPON_COMPOSE_OK},
      {VHRequestID::T_BOOK_COMPOSE, ID::R_BOOK_COMPOSE_OK},
      {VHRequestID::T_AUCTION, ID::R_AUCTION_OK},
      {VHRequestID::T_USE_STAT_POINT, ID::R_USE_STAT_POINT_OK},
      {VHRequestID::T_ATTENDANCE, ID::R_ATTENDANCE_OK},
      {VHRequestID::T_EVENT_REWARD_TO_INVENTORY, ID::R_EVENT_REWARD_TO_INVENTORY_OK},
      {VHRequestID::T_EVENT_COMPOSE, ID::R_EVENT_COMPOSE_OK},
      {VHRequestID::T_BUY_BATTLEPASS, ID::R_BUY_BATTLEPASS_OK},
  };
  const int panel = FindVHRequest(static_cast<int>(id))->panel_until;
  const auto quiet = kQuiet.find(id);
  // A request with neither a panel nor a quiet reply gets no answer at all.
  if (!panel && quiet == kQuiet.end()) return;
  std::array<int, 8> asked{};  // more than any of these replies reads
  for (int& number : asked) {
    // Numbers that the request lacks stay 0: with 12 bytes left, three of the eight are filled.
    if (fields.Left() >= 4) number = fields.Get();
  }
  Send(panel ? static_cast<ID>(panel) : quiet->second, result, asked);
}

// ---- Zones

void PracticeGame::GoTo(int number) {
  constexpr int kRefused = 1;
  // A 0 only sends the refusal; zone_number and came_from_ stay as they were.
  if (number) {
    came_from_ = zone ? zone->plan.number : 0;
    zone_number = number;
  }
  Send(ID::R_ZONE_1_OK, number ? 0 : kRefused, number, wire::Cp949<16>(realm.address),
       realm.zone_port);
}

void PracticeGame::GoToTown() {
  GoTo(HomeTownOf(me.mTribe[0]));
}

void PracticeGame::GoHome() {
  CountBattleForQuest(*this);
  GoToTown();
}

int PracticeGame::ZoneOfSlot() {
  constexpr int kWorldTotalWar = 801, kWorldRaid = 851;
  // A war chosen at login goes before all else, and after it the one zone of a realm that isn't
  // fitted.
  if (war_) return war_ == 1 ? kWorldTotalWar : kWorldRaid;
  if (!realm.IsFitted()) return realm.plan.number;
  const int last = static_cast<int>(Avatar().mLogoutInfo[0]);
  // EnterZone notes only open land in mLogoutInfo, so a visit to another kind of zone doesn't
  // change where the character comes back. If the number there isn't open land, the home town
  // takes its place.
  return IsOpenLand(last) ? last : HomeTownOf(Avatar().mTribe[0]);
}

bool PracticeGame::EnterZone() {
  auto& a = Avatar();
  if (a.mAvatarName.empty()) return false;
  // The check for a character comes before this, so a refused call leaves the player in its zone.
  LeaveZone();
  me = {};
  me.mWorldNumber = a.mWorldNumber;
  me.mAvatarName = a.mAvatarName;
  me.mTribe = a.mTribe;
  me.mGender = a.mGender;
  me.mHead = a.mHead;
  me.mFace = a.mFace;
  me.mWeapon = a.mWeapon;
  me.mLevel = a.mLevel;
  me.mKillPlayerPoint[1] = a.mKillPlayerPoint[1];
  me.mCostumeViewState = a.mCostumeViewState;
  me.mGuildFlagState = a.mGuildFlagState;
  me.mEquipInfo = a.mEquipInfo;
  me.mGuildName = a.mGuildName;
  me.mGuildMarkSort = a.mGuildMarkSort;
  me.mGuildMarkColor = a.mGuildMarkColor;
  me.mGuildMemberRole = a.mGuildMemberRole;
  me.mGuildMemberCallName = a.mGuildMemberCallName;
  const auto [life, mana] = FightRules::VitalsOf(a);
  me.mLifeInfo = {life, life};
  me.mManaInfo = {mana, mana};
  const G_PARTY_INFO party = realm.parties.Of(a.mAvatarName);
  me.mPartyName = a.mPartyName = party.mPartyName;
  // 0 stands for never, so nothing that was due in the last zone happens in this one.
  recovers_at_ = revive_report_at_ = home_at_ = safe_until_ = 0;
  constexpr double kLoads = 5;  // the client is on its way
  greeting_at_ = engine::TheClock().RealTime() + kLoads;
  revive_seconds_ = -1;
  buff_until_ = {};
  strengths_.reset();

  ZoneWorld& world = realm.Zone(zone_number, a.mLevel);
  entrance = world.plan.is_war  ? CampOf(a.mTribe[0])
             : realm.IsFitted() ? EntranceOf(zone_number, came_from_)
                                : Place{};
  if (IsOpenLand(zone_number)) a.mLogoutInfo[0] = static_cast<float>(zone_number);
  // The player has to join before the code below uses zone to show it the world.
  world.Join(*this, entrance);
  Send(ID::R_ZONE_2_OK, 100, 2, realm.world, realm.tribe, a, party, Guild(), name.index,
       name.unique, me, realm.tribe_points);
  zone->Show(*this);
  CountForTraining(*this, 0);
  PaySpentGold(*this);
  return true;
}

// Login, EnterZone and the destructor all call this, so it must do no harm outside a zone.
// Handshakes end first, while the player is still in the zone.
void PracticeGame::LeaveZone() {
  if (!zone) return;
  handshakes.Leave();
  zone->Leave(*this);
}
