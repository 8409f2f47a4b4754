#include "server/practice/PracticeGame.h"

#include <algorithm>
#include <memory>
#include <utility>

#include "client/VHGlobalData/RankRecords.h"
#include "engine/base/Clock.h"
#include "engine/base/DateTime.h"

using ID = VHPacketID;
using Message = wire::Reader;

PracticeGame::PracticeGame(std::function<void(const std::string&)> deliver)
    : deliver_(std::move(deliver)) {
  member.mGoldMoney = 1000;
  auto& mail = member.mMailboxInfo[0];
  mail.mSender = "Orvanel";
  mail.mTitle = "Welcome";
  mail.mLimitTime = 30 * 86'400;
  mail.mItemDuplication = 500;  // silver
  for (int t = 0; t < 3; ++t) tribe.mTribeMaster_1[t] = "Master" + std::to_string(t + 1);
  partner.mAvatarName = "Partner";
  partner.mTribe[0] = 1;
  partner.mLevel = 10;
  partner.mGender = partner.mHead = partner.mFace = partner.mWeapon = 1;
  partner.mLifeInfo = partner.mManaInfo = {1000, 1000};
  partner.mG_ACTION_INFO.mIndex = 2;
}

void PracticeGame::Login(const std::string& id) {
  member.mID = id;
  const auto now = engine::TheClock().UtcMilliseconds() / 1000;
  for (auto& avatar : avatars) {
    if (avatar.mDeleteTime > 0 && avatar.mDeleteTime <= now) avatar = {};
    avatar.mID = id;
  }
  in_zone_ = false;
}

std::string PracticeGame::Save() const {
  std::string saved;
  wire::Append(saved, member, avatars, guild);
  return saved;
}

void PracticeGame::Restore(std::string_view saved) {
  if (saved.size() == Save().size()) wire::Reader(saved).Read(member, avatars, guild);
}

const std::map<VHRequestID, PracticeGame::Handler>& PracticeGame::Handlers() {
  using enum VHRequestID;
  using G = PracticeGame;
  static const std::map<VHRequestID, Handler> handlers = {
      {T_CREATE_AVATAR, &G::CreateAvatar},
      {T_DELETE_AVATAR, &G::DeleteAvatar},
      {T_CHANGE_AVATAR_NAME, &G::ChangeAvatar},

      {T_G_ACTION_INFO_1, &G::Act},
      {T_G_ACTION_INFO_2, &G::MoveTo},
      {T_COORD, &G::Coord},
      {T_HIT, &G::Hit},
      {T_REVIVE, &G::Revive},
      {T_ZONE_TELEPORT, &G::Teleport},

      {T_USE_INVENTORY_ITEM, &G::UseItem},
      {T_INVENTORY_TO_EQUIP, &G::Equip},
      {T_EQUIP_TO_INVENTORY, &G::Unequip},
      {T_INVENTORY_TO_STORE, &G::Store},
      {T_STORE_TO_INVENTORY, &G::Unstore},
      {T_INVENTORY_TO_TRADE, &G::OfferTrade},
      {T_INVENTORY_TO_SHOP, &G::Sell},
      {T_SHOP_TO_INVENTORY, &G::Buy},
      {T_ITEM_IMPROVE, &G::Improve},
      {T_ITEM_MELT, &G::Melt},
      {T_ITEM_HOLE, &G::OpenSocket},
      {T_ITEM_HOLE_PLUS, &G::SetGem},
      {T_ITEM_HOLE_MINUS, &G::RemoveGem},
      {T_PET_COMPOSE, &G::Compose},
      {T_WEAPON_COMPOSE, &G::Compose},
      {T_BOOK_COMPOSE, &G::Compose},
      {T_GEM_COMPOSE, &G::Compose},
      {T_EVENT_COMPOSE, &G::Compose},
      {T_MAILBOX_TO_INVENTORY, &G::TakeMail},

      {T_USE_STAT_POINT, &G::UseStatPoint},
      {T_USE_SKILL_POINT, &G::UseSkillPoint},
      {T_SET_ITEM_HOTKEY, &G::SetItemHotkey},
      {T_SET_SKILL_HOTKEY, &G::SetSkillHotkey},
      {T_TRY_QIGONG, &G::TryQigong},
      {T_QUEST, &G::Quest},
      {T_ATTENDANCE, &G::Attend},

      {T_CHAT, &G::Chat},
      {T_COMMUNITY, &G::Community},
      {T_PARTY_CREATE, &G::CreateParty},
      {T_PARTY_LEAVE, &G::LeaveParty},
      {T_GUILD_CREATE, &G::CreateGuild},
      {T_GUILD_LEAVE, &G::LeaveGuild},
      {T_DEMAND_RANK_INFO, &G::Ranks},
      {T_GET_MAILBOX_INFO, &G::Mailbox},
      {T_DEMAND_SHOP_INFO, &G::Shop},
      {T_DEMAND_TRIBE_SAFE_INFO, &G::Safe},
      {T_MARKET_REGISTER, &G::Register},
      {T_MARKET_SEARCH, &G::Search},
      {T_MARKET_CANCEL, &G::CancelListing},
      {T_MARKET_BUY, &G::BuyListing},
  };
  return handlers;
}

void PracticeGame::Handle(VHRequestID id, Message fields) {
  const auto found = Handlers().find(id);
  if (found == Handlers().end()) return Confirm(id, fields);
  request_ = id;
  (this->*found->second)(fields);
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
  if (!panel && quiet == kQuiet.end()) return;
  std::array<int, 8> asked{};  // more than any of these replies reads
  for (int& number : asked) {
    if (fields.Left() >= 4) number = fields.Get();
  }
  Send(panel ? static_cast<ID>(panel) : quiet->second, result, asked);
}

// ---- Characters

void PracticeGame::CreateAvatar(Message& m) {
  const int number = m.Get();
  const auto name = m.Text<engine::TextCodec::Utf8, 61>();
  const auto [tribe_choice, gender, head, face, weapon] = m.Get<std::array<int, 5>>();
  const bool taken = std::any_of(avatars.begin(), avatars.end(),
                                 [&](const auto& a) { return a.mAvatarName == name; });
  if (number < 1 || number > 9) return;
  auto& a = avatars[number - 1];
  if (!taken && a.mAvatarName.empty()) {
    a = {};
    a.mWorldNumber = 1;
    a.mID = member.mID;
    a.mAvatarName = name;
    a.mTribe = {tribe_choice, tribe_choice};
    a.mGender = gender;
    a.mHead = head;
    a.mFace = face;
    a.mWeapon = weapon;
    a.mLevel = 1;
    a.mStatPoint = a.mSkillPoint = 5;
    a.mVitality = a.mKi = a.mStrength = a.mWisdom = 10;
    a.mInventorySilverMoney = 10'000;
    a.mGoldMoney = member.mGoldMoney;
    a.mCommunityOptionInfo = {1, 1, 1, 1};
    if (fitted_) Outfit(a);
    slot = number - 1;  // the client goes on with it
    a.mLogoutInfo[0] = static_cast<float>(ZoneOfSlot());
  }
  constexpr int kNameTaken = 3;
  Send(ID::R_CREATE_AVATAR_OK, taken ? kNameTaken : 0, number, a);
}

void PracticeGame::DeleteAvatar(Message& m) {
  const int number = m.Get();
  if (number < 1 || number > 9) return;
  constexpr int kOneDay = 86'400;
  int& time = avatars[number - 1].mDeleteTime;  // asked a second time, it keeps the avatar
  time = time > 0 ? 0 : static_cast<int>(engine::TheClock().UtcMilliseconds() / 1000) + kOneDay;
  Send(ID::R_DELETE_AVATAR_OK, number, time);
}

void PracticeGame::ChangeAvatar(Message& m) {
  const auto [sort, number] = m.Get<std::array<int, 2>>();
  const auto name = m.Text<engine::TextCodec::Utf8, 61>();
  const auto [gender, head, face] = m.Get<std::array<int, 3>>();
  if (number < 1 || number > 9) return;
  auto& a = avatars[number - 1];
  if (sort == 1) {
    a.mAvatarName = name;
  } else {
    a.mGender = gender;
    a.mHead = head;
    a.mFace = face;
  }
  Send(ID::R_CHANGE_AVATAR_NAME_OR_SHAPE_OK, 0, number, a);
}

// ---- Growth and settings. What changed is reported before the request is confirmed.

void PracticeGame::UseStatPoint(Message& m) {
  constexpr int kReset = 2;
  const int sort = m.Get();
  const auto points = m.Get<std::array<int, 4>>();
  auto& a = Avatar();
  int* const stats[] = {&a.mVitality, &a.mKi, &a.mStrength, &a.mWisdom};
  for (int i = 0; i < 4; ++i) {
    if (sort == kReset) {
      a.mStatPoint += *stats[i] - 10;
      *stats[i] = 10;
    } else if (points[i] > 0 && points[i] <= a.mStatPoint) {
      a.mStatPoint -= points[i];
      *stats[i] += points[i];
    }
  }
  Send(ID::R_STAT_POINT, a.mStatPoint, a.mVitality, a.mKi, a.mStrength, a.mWisdom);
  Send(ID::R_USE_STAT_POINT_OK, 0, 0);
}

void PracticeGame::UseSkillPoint(Message& m) {
  const auto [points, skill] = m.Get<std::array<int, 2>>();
  auto& a = Avatar();
  auto& skills = a.mSkillInfo;
  auto place =
      std::find_if(skills.begin(), skills.end(), [&](const auto& s) { return s[0] == skill; });
  if (place == skills.end()) {
    place = std::find_if(skills.begin(), skills.end(), [](const auto& s) { return s[0] == 0; });
  }
  const bool possible = place != skills.end() && points > 0 && points <= a.mSkillPoint;
  if (possible) {
    a.mSkillPoint -= points;
    *place = {skill, (*place)[1] + points};
    Send(ID::R_SKILL_INFO, a.mSkillPoint, static_cast<int>(place - skills.begin()), *place);
  }
  Send(ID::R_USE_SKILL_POINT_OK, possible ? 0 : 1, skill);
}

void PracticeGame::SetItemHotkey(Message& m) {
  constexpr int kClear = 0, kToggle = 3;
  const auto [key, kind, index, automatic] = m.Get<std::array<int, 4>>();
  auto& keys = Avatar().mItemHotkeyInfo;
  const bool possible = key >= 0 && key < static_cast<int>(keys.size());
  if (possible) {
    if (kind == kToggle) {
      keys[key][2] = automatic;
    } else {
      keys[key] =
          kind == kClear ? std::array<int, 4>{} : std::array<int, 4>{kind, index, automatic, 0};
    }
    Send(ID::R_ITEM_HOTKEY_INFO, key, keys[key]);
  }
  Send(ID::R_SET_ITEM_HOTKEY_OK, possible ? 0 : 1, key, kind, index, automatic, 0);
}

void PracticeGame::SetSkillHotkey(Message& m) {
  const auto [key, skill] = m.Get<std::array<int, 2>>();  // the key is counted from 1
  auto& keys = Avatar().mSkillHotkeyInfo;
  const bool possible = key >= 1 && key <= static_cast<int>(keys.size());
  if (possible) {
    keys[key - 1] = skill;
    Send(ID::R_SKILL_HOTKEY_INFO, key - 1, skill);
  }
  Send(ID::R_SET_SKILL_HOTKEY_OK, possible ? 0 : 1, key, skill);
}

void PracticeGame::TryQigong(Message& m) {
  constexpr int kClear = 2;
  const auto [sort, point, special] = m.Get<std::array<int, 3>>();
  auto& all = Avatar().mQigongInfo;
  const bool possible = point >= 0 && point < static_cast<int>(all.size());
  if (possible) {
    all[point] = sort == kClear ? std::array<int, 2>{} : std::array<int, 2>{all[point][0] + 1, 0};
    Send(ID::R_QIGONG_INFO, point, all[point]);
  }
  Send(ID::R_TRY_QIGONG_OK, possible ? 0 : 1, sort, point);
}

void PracticeGame::Quest(Message& m) {
  constexpr int kAccept = 1, kComplete = 3, kGiveUp = 4;
  const int action = m.Get();
  auto& quest = Avatar().mQuestInfo;  // number, state
  if (action == kAccept && quest[1] == 0) quest = {quest[0] + 1, 1};
  if (action == kComplete) quest = {quest[0]};
  if (action == kGiveUp && quest[1] != 0) quest = {quest[0] - 1};
  Send(ID::R_QUEST_INFO, 0, action, quest);
}

void PracticeGame::Attend(Message& m) {
  const auto [order, board] = m.Get<std::array<int, 2>>();
  const auto today = engine::DateTime::UtcNow();
  const int date = today.Year() * 10'000 + today.Month() * 100 + today.Day();
  (board == 1 ? member.mAttendanceDate : member.mEventAttendanceDate) = date;
  (board == 1 ? member.mAttendanceCount : member.mEventAttendanceCount) = order;
  Send(ID::R_ATTENDANCE_OK, 0, date, order, board);
}

// ---- Other players

void PracticeGame::Chat(Message& m) {
  const int type = m.Get();
  const auto text = m.Text<engine::TextCodec::Utf8, 101>();
  const auto to = m.Text<engine::TextCodec::Utf8, 61>();
  constexpr int kWhisper = 3, kWhisperReceived = 4;
  const auto say = [&](int as, const std::string& name, const std::string& line) {
    Send(ID::R_CHAT_INFO, as, wire::Utf16<42>(name), wire::Utf16<202>(line));
  };
  say(type, type == kWhisper ? to : me.mAvatarName, text);
  if (type == kWhisper && to == partner.mAvatarName) say(kWhisperReceived, to, text);
}

void PracticeGame::Community(Message& m) {
  enum {
    kAskDuel = 1,
    kAskTrade = 4,
    kAnswerTrade = 6,
    kCancelTrade = 7,
    kLock = 8,
    kApprove = 9,
    kAskFriend = 10,
    kAnswerFriend = 12,
    kDeleteFriend = 13
  };
  const auto [sort, first, second] = m.Get<std::array<int, 3>>();
  const auto tell = [&](int step, int result) {
    Send(ID::R_COMMUNITY_OK, result, step, kPartner, kPartner);
  };
  auto& friends = Avatar().mFriendInfo;
  const auto friend_info = [&](int work, int index) {
    Send(ID::R_FRIEND_INFO, work, index, wire::Utf16<42>(partner.mAvatarName), zone_number,
         partner.mTribe, partner.mLevel, wire::Utf16<42>(partner.mGuildName), 0, 0);
  };
  switch (sort) {
    case kAskTrade:
      tell(sort, 0);
      tell(kAnswerTrade, 6);  // the trade opens
      return SetTradeState(true, false);
    case kLock:  // the partner locks too
      tell(sort, 0);
      SendTradeItem(kPartnerSilver, -1, {0, kPartnerOffer});
      return SetTradeState(true, true);
    case kAskFriend: {
      tell(sort, 0);
      const auto free = std::find(friends.begin(), friends.end(), "");
      if (free == friends.end()) return tell(sort, 8);
      *free = partner.mAvatarName;
      friend_info(1, static_cast<int>(free - friends.begin()));
      return tell(kAnswerFriend, 6);
    }
    case kDeleteFriend:
      if (first >= 0 && first < static_cast<int>(friends.size())) {
        friends[first].clear();
        friend_info(3, first);
      }
      return tell(sort, 0);
    case kCancelTrade:
      EndTrade(true);
      return tell(sort, 0);
    case kApprove:
      tell(sort, 0);
      EndTrade(false);
      AddSilver(kPartnerOffer);
      return tell(kCancelTrade, 5);  // done: the window closes
    default:
      return tell(sort, 0);
  }
}

// What both players show of their trade: whether it is open, and locked.
void PracticeGame::SetTradeState(bool open, bool locked) {
  constexpr int kTrading = 6;
  for (auto [number, player, other] : {std::tuple(kMe, &me, &partner), {kPartner, &partner, &me}}) {
    player->mCommunityObjectInfo = {open ? kTrading : 0, locked};
    player->mCommunityObjectName = open ? other->mAvatarName : "";
    Send(ID::R_OBJECT_COMMUNITY_INFO, number, number, player->mCommunityObjectInfo,
         wire::Utf16<42>(player->mCommunityObjectName), player->mCommunityCoordInfo);
  }
}

void PracticeGame::SendTradeItem(int work, int trade_slot, const ITEM_FACTOR& item) {
  Send(ID::R_TRADE_INFO, work, trade_slot, item);
}

// The own offer goes back to the bag, or to the partner for good.
void PracticeGame::EndTrade(bool give_back) {
  auto& a = Avatar();
  for (int i = 0; i < static_cast<int>(a.mTradeInfo.size()); ++i) {
    const ITEM_FACTOR offered = std::exchange(a.mTradeInfo[i], {});
    if (!offered.mIndex) continue;
    SendTradeItem(kOwnItem, i, {});
    if (give_back) AddItem(offered, 9);
  }
  if (const int silver = std::exchange(a.mTradeSilverMoney, 0)) {
    SendTradeItem(kOwnSilver, 0, {});
    if (give_back) AddSilver(silver);
  }
  SetTradeState(false, false);
}

void PracticeGame::SendParty(int work) {
  Send(ID::R_OBJECT_PARTY_INFO, kMe, kMe, work, party);
}

void PracticeGame::CreateParty(Message& m) {
  const auto [size, rule] = m.Get<std::array<int, 2>>();
  party = {me.mAvatarName, size, rule, {me.mAvatarName}};
  me.mPartyName = party.mPartyName;
  SendParty(1);
  SendParty(2);
  Send(ID::R_PARTY_CREATE_OK, 0);
}

void PracticeGame::LeaveParty(Message&) {
  party = {};
  me.mPartyName.clear();
  SendParty(8);
  Send(ID::R_PARTY_LEAVE_OK, 0);
}

void PracticeGame::SendGuild(int work) {
  Send(ID::R_OBJECT_GUILD_INFO, kMe, kMe, work, 0, guild, 0, 0, wire::Utf16<42>(""), 0, 0);
}

void PracticeGame::CreateGuild(Message& m) {
  guild = {};
  guild.mGuildName = m.Text<engine::TextCodec::Utf8, 61>();
  m.Read(guild.mMarkSort, guild.mMarkColor);
  guild.mTribe = me.mTribe[0];
  guild.mMaster = guild.mMemberName[0] = me.mAvatarName;
  guild.mPerson = guild.mMemberRole[0] = guild.mGrade = 1;
  guild.mMemberLevel[0] = me.mLevel;
  me.mGuildName = Avatar().mGuildName = guild.mGuildName;
  SendGuild(1);
  SendGuild(3);
  Send(ID::R_GUILD_CREATE_OK, 0);
}

void PracticeGame::LeaveGuild(Message&) {
  SendGuild(12);
  guild = {};
  me.mGuildName.clear();
  Avatar().mGuildName.clear();
  Send(ID::R_GUILD_LEAVE_OK, 0);
}

void PracticeGame::Ranks(Message&) {
  const auto ranks = std::make_unique<G_RANK_INFO>();
  auto& best = ranks->mRANK_TRIBE_0_AVATAR_INFO;
  best[0].mAvatarName = partner.mAvatarName;
  best[0].mLevel = partner.mLevel;
  best[1].mAvatarName = me.mAvatarName;
  best[1].mLevel = me.mLevel;
  Send(ID::R_RANK_INFO_OK, 0, *ranks);
}

void PracticeGame::Mailbox(Message&) {
  Send(ID::R_GET_MAILBOX_INFO_OK, 0, member);
}

void PracticeGame::Safe(Message&) {
  Send(ID::R_TRIBE_SAFE_INFO_OK, 0, G_TRIBE_SAFE_INFO{});
}

void PracticeGame::Shop(Message& m) {
  switch (m.Get()) {
    case 1:
      Send(ID::R_SHOP_SILVER_INFO, silver_shop);
      break;
    case 2:
      Send(ID::R_SHOP_GOLD_INFO, gold_shop);
      break;
    case 3:
      Send(ID::R_SHOP_POINT_INFO, point_shop);
      break;
    case 4:
      Send(ID::R_SHOP_EVENT_INFO, event_shop);
      break;
  }
  Send(ID::R_SHOP_INFO_OK, 0);
}

// ---- Market

void PracticeGame::Register(Message& m) {
  const auto [bag_slot, count, price] = m.Get<std::array<int, 3>>();
  const ITEM_FACTOR item = TakeFromBag(bag_slot, count);
  if (item.mIndex) market.push_back({next_unique_++, me.mAvatarName, item, price, 0});
  Send(ID::R_MARKET_REGISTER_OK, item.mIndex ? 0 : 1);
}

void PracticeGame::Search(Message& m) {
  const bool own = m.Get() == 0;
  Send(ID::R_MARKET_SEARCH_START);
  for (const auto& listing : market) {
    if (own == (listing.tSeller == me.mAvatarName)) Send(ID::R_MARKET_SEARCH_ITEM, listing);
  }
  Send(ID::R_MARKET_SEARCH_END);
}

void PracticeGame::CancelListing(Message& m) {
  const int number = m.Get();
  const auto found = std::find_if(market.begin(), market.end(), [&](const auto& l) {
    return l.tMarketInfoIndex == number && l.tSeller == me.mAvatarName;
  });
  const bool done = found != market.end() && AddItem(found->tItemFactor, 9);
  if (done) market.erase(found);
  Send(ID::R_MARKET_CANCEL_OK, done ? 0 : 1, number);
}

void PracticeGame::BuyListing(Message& m) {
  const int number = m.Get();
  const auto found = std::find_if(market.begin(), market.end(),
                                  [&](const auto& l) { return l.tMarketInfoIndex == number; });
  const bool done = found != market.end() && found->tGoldMoney <= Avatar().mGoldMoney &&
                    AddItem(found->tItemFactor, 9);
  if (done) {
    AddGold(-found->tGoldMoney);
    market.erase(found);
  }
  Send(ID::R_MARKET_BUY_OK, done ? 0 : 1, number);
}
