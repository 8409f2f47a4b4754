#include <initializer_list>

#include "client/VHNetwork/VHReplies.h"
#include "client/VHNetwork/VHUIDTRecords.h"

namespace {

// A set of results from -1 to 8.
constexpr unsigned Of(std::initializer_list<int> results) {
  unsigned bits = 0;
  for (const int result : results) bits |= 1u << (result + 1);
  return bits;
}
constexpr bool Has(unsigned results, int result) {
  return result >= -1 && result <= 8 && (results & 1u << (result + 1));
}

// What the results of a friend, duel or trade exchange bring, by its step: which end the waiting,
// and which make the local player engaged or free. Some are sent to the player who was asked, who
// waits for nothing.
struct CommunityStep {
  unsigned clears, engaged, free;
};
constexpr CommunityStep kCommunitySteps[] = {
    {},
    {Of({-1, 0, 1, 2, 3}), 0, 0},                             // 1 ask for a duel
    {Of({-1, 0, 1}), 0, 0},                                   // 2 withdraw that
    {Of({-1, 0, 2, 4, 6}), 0, 0},                             // 3 answer
    {Of({-1, 0, 1, 2, 3}), Of({0, 4}), Of({1, 2, 3})},        // 4 ask for a trade
    {Of({-1, 0, 1}), Of({1}), Of({0, 2})},                    // 5 withdraw that
    {Of({-1, 0, 2, 4, 6}), Of({0, 5, 6}), Of({1, 2, 3, 4})},  // 6 answer
    {Of({-1, 0, 1}), Of({1}), Of({0, 2, 3, 4, 5})},           // 7 cancel the trade
    {Of({-1, 0, 1, 2}), 0, 0},                                // 8 lock the own offer
    {Of({-1, 0, 1, 2}), 0, Of({3})},                          // 9 approve
    {Of({-1, 0, 1, 2, 3, 5, 6, 7, 8}), 0, 0},                 // 10 ask to be friends
    {Of({-1, 0, 1}), 0, 0},                                   // 11 withdraw that
    {Of({-1, 0, 2, 4, 6}), 0, 0},                             // 12 answer
    {Of({-1, 0, 1, 2}), 0, 0},                                // 13 delete a friend
    {Of({-1, 0}), 0, 0},                                      // 14 refresh the friends
};

}  // namespace

static void R_COMMUNITY_OK(Net& net, Message& m) {
  constexpr int kAnswerTrade = 6;
  const auto [result, sort, index, unique] = m.Get<std::array<int, 4>>();
  if (sort < 1 || sort >= static_cast<int>(std::size(kCommunitySteps))) return;
  const CommunityStep& step = kCommunitySteps[sort];
  if (Has(step.clears, result)) net.ClearWait(R);
  if (Has(step.engaged, result)) State::SetIsPlayerOccupiedByNetwork(true);
  if (Has(step.free, result)) State::SetIsPlayerOccupiedByNetwork(false);
  if (sort == kAnswerTrade && (result == 5 || result == 6)) {  // a trade opens
    State::SetCommunicationTargetInfo(index, unique);
    State::CUR_AVATAR().mTradeInfo = {};
    State::CUR_AVATAR().mTradeSilverMoney = 0;
  }
  VHMessenger<int, int, int, int>::Broadcast(Event::R_COMMUNITY_OK, result, sort, index, unique);
}

static void R_CHAT_INFO(Net&, Message& m) {
  const int type = m.Get();
  const auto name = m.Text<engine::TextCodec::Name, 42>();
  const auto text = m.Text<engine::TextCodec::Utf16, 202>();
  VHMessenger<int, std::string, std::string>::Broadcast(Event::R_CHAT_INFO, type, name, text);
}

static void R_OBJECT_COMMUNITY_INFO(Net& net, Message& m) {
  Message fields = m;
  ToGame<&IVHGame::R_OBJECT_COMMUNITY_INFO>(net, fields);
  const auto [index, unique] = m.Get<std::array<int, 2>>();
  VHMessenger<int>::Broadcast(Event::R_OBJECT_COMMUNITY_INFO,
                              Game().FindPlayerClientIndex(index, unique));
}

static void R_FRIEND_INFO(Net&, Message& m) {
  VHUIDT::FRIEND_DATA data;
  int work, index;
  m.Read(work, index, wire::Name<42>(data.Name), data.ZoneNumber, data.mTribe0, data.mTribe1,
         data.Lv, wire::Name<42>(data.GuildName), data.MarkSort, data.MarkColor);
  data.ZoneNumber %= 1000;
  if (work == 1 || work == 2) State::SetFriendInfo(index, data.Name);
  if (work == 3 || work == 4) State::SetFriendInfo(index, {});
  VHRefMessenger1<int, int, VHUIDT::FRIEND_DATA>::Broadcast(Event::R_FRIEND_INFO, work, index,
                                                            data);
}

// ---- Party

static void R_OBJECT_PARTY_INFO(Net&, Message& m) {
  int index, unique, work;
  G_PARTY_INFO party;
  m.Read(index, unique, work, party);
  Game().R_OBJECT_PARTY_INFO(work, index, unique, party);
  VHRefMessenger1<int, int, int, G_PARTY_INFO>::Broadcast(Event::R_OBJECT_PARTY_INFO, work, index,
                                                          unique, party);
}

static void R_PARTY_MEMBER_INFO(Net&, Message& m) {
  auto member = m.Get<C_PartyMemberInfo>();
  VHRefMessenger1<C_PartyMemberInfo>::Broadcast(Event::R_PARTY_MEMBER_INFO, member);
}

static void R_PARTY_LEAVE_OK(Net& net, Message& m) {
  const int result = m.Get();
  net.ClearWait(R);
  if (result == 0) State::InitPartyInfo();
  VHMessenger<int>::Broadcast(Event::R_PARTY_LEAVE_OK, result);
}

// ---- Guild

static void R_OBJECT_GUILD_INFO(Net&, Message& m) {
  // The work sorts whose record is the own guild.
  constexpr int kOwnGuild[] = {3,  5,  7,  9,  13, 15, 25, 26, 28, 29, 30,
                               31, 32, 33, 34, 35, 36, 37, 38, 39, 40, 43};
  static G_GUILD_INFO guild;
  int index, unique, work, member, create_time, permit_time, enter_time, leave_time;
  std::string name_for_permit;
  m.Read(index, unique, work, member, guild, create_time, permit_time,
         wire::Name<42>(name_for_permit), enter_time, leave_time);
  if (std::find(std::begin(kOwnGuild), std::end(kOwnGuild), work) != std::end(kOwnGuild)) {
    State::SetGuildInfo(guild);
  }
  Game().R_OBJECT_GUILD_INFO(work, index, unique, member, create_time, permit_time, name_for_permit,
                             enter_time, leave_time, guild);
  VHRefMessenger1<int, G_GUILD_INFO>::Broadcast(Event::R_OBJECT_GUILD_INFO, work, guild);
}

template <void (*set)(int, int)>
static void GuildNumbers(Net&, Message& m) {
  const auto [first, second] = m.Get<std::array<int, 2>>();
  set(first, second);
}
template <void (*set)(int, int), Event event>
static void GuildNumbers(Net& net, Message& m) {
  GuildNumbers<set>(net, m);
  VHMessenger<>::Broadcast(event);
}

static void R_GUILD_NOTICE_INFO(Net&, Message& m) {
  m.Read(wire::Utf16<482>(State::G_GUILD_INFO.mNotice));
  VHMessenger<>::Broadcast(Event::R_GUILD_NOTICE_INFO);
}

// ---- Tribe

static void R_TRIBE_INFO(Net&, Message& m) {
  constexpr int kSubMasterDismissed = 11;
  const auto [work, tribe, index] = m.Get<std::array<int, 3>>();
  if (work == kSubMasterDismissed) {  // told while the record still names the old one
    VHMessenger<int, int, int>::Broadcast(Event::UI_TRIBE_SUBMASTER_FIRE, work, tribe, index);
  }
  m.Read(State::G_TRIBE_INFO);
  VHMessenger<int, int, int>::Broadcast(Event::R_TRIBE_INFO, work, tribe, index);
}

static void R_DO_TRIBE_VOTE_OK(Net& net, Message& m) {
  const auto [result, month] = m.Get<std::array<int, 2>>();
  net.ClearWait(R);
  if (result == 0) State::SetCurAvatarTribeVoteDayInfo(month);
  VHMessenger<int, int>::Broadcast(Event::R_DO_TRIBE_VOTE_OK, result, month);
}

static void R_TRIBE_SAFE_INFO_OK(Net& net, Message& m) {
  int result;
  G_TRIBE_SAFE_INFO safe;
  m.Read(result, safe);
  net.ClearWait(I);
  if (result == 0)
    VHRefMessenger1<G_TRIBE_SAFE_INFO>::Broadcast(Event::R_TRIBE_MONEY_INFO_OK, safe);
}

static void R_TRIBE_POINT_INFO(Net&, Message& m) {
  const auto points = m.Get<std::array<int, 3>>();
  State::SetTribePoint(points[0], points[1], points[2]);
  VHMessenger<>::Broadcast(Event::UPDATE_CLIENT_BUFFS);
  VHMessenger<>::Broadcast(Event::R_TRIBE_POINT_INFO);
}

// ---- Rankings, mail, market

static void R_RANK_INFO_OK(Net& net, Message& m) {
  G_RANK_INFO& ranks = net.mG_RANK_INFO_FOR_PACKET;
  int result;
  m.Read(result, ranks);
  net.ClearWait(R);
  if (result != 0) return;
  const auto& best = ranks.mRANK_TRIBE_0_AVATAR_INFO;
  State::SetRank1UserNickname(best[0].mAvatarName, best[1].mAvatarName, best[2].mAvatarName);
  Game().UpdateRankEffect();
  VHRefMessenger1<G_RANK_INFO>::Broadcast(Event::R_RANK_INFO_OK, ranks);
}

static void R_GET_MAILBOX_INFO_OK(Net& net, Message& m) {
  auto& member = net.mG_MEMBER_INFO_FOR_PACKET;
  int result;
  m.Read(result, member);
  net.ClearWait(R);
  VHRefMessenger1<int, decltype(member.mMailboxInfo)>::Broadcast(Event::R_GET_MAILBOX_INFO_OK,
                                                                 result, member.mMailboxInfo);
}

static void R_MARKET_SEARCH_ITEM(Net&, Message& m) {
  auto listing = m.Get<VHUIDT::AUCTION_INFO>();
  VHRefMessenger1<VHUIDT::AUCTION_INFO>::Broadcast(Event::R_MARKET_SEARCH_ITEM, listing);
}

static constexpr VHReply kReplies[] = {
    {ID::R_CHAT_INFO, R_CHAT_INFO},
    {ID::R_OBJECT_COMMUNITY_INFO, R_OBJECT_COMMUNITY_INFO},
    {ID::R_FRIEND_INFO, R_FRIEND_INFO},
    {ID::R_COMMUNITY_OK, R_COMMUNITY_OK},

    // Party
    {ID::R_OBJECT_PARTY_INFO, R_OBJECT_PARTY_INFO},
    {ID::R_PARTY_MEMBER_INFO, R_PARTY_MEMBER_INFO},
    {ID::R_PARTY_CREATE_OK, Result<R, Event::R_PARTY_CREATE_OK, 0>},
    {ID::R_PARTY_OPTION_OK, Result<R, Event::R_PARTY_OPTION_OK, 0>},
    {ID::R_PARTY_SEARCH_OK, Result<R, Event::R_PARTY_SEARCH_OK, 0>},
    {ID::R_PARTY_ENTER_OK, Result<R, Event::R_PARTY_ENTER_OK, 0>},
    {ID::R_PARTY_LEAVE_OK, R_PARTY_LEAVE_OK},
    {ID::R_PARTY_BANISH_OK, Result<R, Event::R_PARTY_BANISH_OK, 0>},

    // Guild
    {ID::R_OBJECT_GUILD_INFO, R_OBJECT_GUILD_INFO},
    {ID::R_GUILD_MEMBER_LOGIN_TIME_INFO,
     GuildNumbers<State::SetGuildMemberLoginTime, Event::R_GUILD_MEMBER_LOGIN_TIME_INFO>},
    {ID::R_GUILD_MEMBER_LOGOUT_TIME_INFO, GuildNumbers<State::SetGuildMemberLogoutTime>},
    {ID::R_GUILD_MEMBER_LEVEL_INFO,
     GuildNumbers<State::SetGuildMemberLevelInfo, Event::R_GUILD_MEMBER_LEVEL_INFO>},
    {ID::R_GUILD_SCORE_INFO, GuildNumbers<State::SetGuildScoreInfo, Event::R_GUILD_SCORE_INFO>},
    {ID::R_GUILD_MONEY_INFO, GuildNumbers<State::SetGuildMoney, Event::R_GUILD_MONEY_INFO>},
    {ID::R_GUILD_NOTICE_INFO, R_GUILD_NOTICE_INFO},
    {ID::R_GUILD_MEMBER_INFO, Result<0, Event::R_GUILD_MEMBER_INFO>},
    {ID::R_GUILD_CREATE_OK, Result<R, Event::R_GUILD_CREATE_OK, 0>},
    {ID::R_GUILD_SEARCH_OK, Result<R, Event::R_GUILD_SEARCH_OK, 0, 1>},
    {ID::R_GUILD_PERMIT_OK, Result<R, Event::R_GUILD_PERMIT_OK, 0>},
    {ID::R_GUILD_PERMIT_CANCEL_OK, Result<R, Event::R_GUILD_PERMIT_CANCEL_OK, 0>},
    {ID::R_GUILD_PERMIT_ANSWER_OK, Result<R, Event::R_GUILD_PERMIT_ANSWER_OK, 0>},
    {ID::R_GUILD_LEAVE_OK, Result<R, Event::R_GUILD_LEAVE_OK, 0>},
    {ID::R_GUILD_BANISH_OK, Result<R, Event::R_GUILD_BANISH_OK, 0>},
    {ID::R_GUILD_EXPAND_OK, Result<R, Event::R_GUILD_EXPAND_OK, 0>},
    {ID::R_GUILD_MEMBER_OK, Result<R, Event::R_GUILD_MEMBER_OK, 0>},
    {ID::R_GUILD_NOTICE_OK, Result<R, Event::R_GUILD_NOTICE_OK, 0>},
    {ID::R_GUILD_MEMBER_ROLE_OK, Result<R, Event::R_GUILD_MEMBER_ROLE_OK, 0>},
    {ID::R_GUILD_MEMBER_CALLNAME_OK, Result<R, Event::R_GUILD_MEMBER_CALLNAME_OK, 0>},
    {ID::R_GUILD_DELEGATION_OK, Result<R, Event::R_GUILD_DELEGATION_OK, 0>},
    {ID::R_GUILD_MARK_CHANGE_OK, Result<R, Event::R_GUILD_MARK_CHANGE_OK, 0>},
    {ID::R_GUILD_WITHDRAW_MONEY_OK, Result<I, Event::R_GUILD_WITHDRAW_MONEY_OK, 0>},

    // Tribe
    {ID::R_TRIBE_INFO, R_TRIBE_INFO},
    {ID::R_REGISTER_TRIBE_VOTE_OK, ResultIfOk<R, Event::R_REGISTER_TRIBE_VOTE_OK>},
    {ID::R_CANCEL_REGISTER_TRIBE_VOTE_OK, ResultIfOk<R, Event::R_CANCEL_REGISTER_TRIBE_VOTE_OK>},
    {ID::R_DO_TRIBE_VOTE_OK, R_DO_TRIBE_VOTE_OK},
    {ID::R_SET_TRIBE_SUB_MASTER_OK, Result<R, Event::R_SET_TRIBE_SUB_MASTER_OK>},
    {ID::R_OFF_TRIBE_SUB_MASTER_OK, Result<R, Event::R_OFF_TRIBE_SUB_MASTER_OK>},
    {ID::R_TRIBE_SAFE_INFO_OK, R_TRIBE_SAFE_INFO_OK},
    {ID::R_WITHDRAW_TRIBE_SAFE_INFO_OK, ResultIfOk<I, Event::R_WITHDRAW_TRIBE_SAFE_INFO_OK>},
    {ID::R_TRIBE_POINT_INFO, R_TRIBE_POINT_INFO},

    // Rankings, mail, market
    {ID::R_RANK_INFO_OK, R_RANK_INFO_OK},
    {ID::R_GET_MAILBOX_INFO_OK, R_GET_MAILBOX_INFO_OK},
    {ID::R_MAILBOX_TO_INVENTORY_OK, Result<I, Event::R_MAILBOX_TO_INVENTORY_OK, 0>},
    {ID::R_NEW_MAIL_SIGNAL, Result<0, Event::R_NEW_MAIL_SIGNAL>},
    {ID::R_MARKET_REGISTER_OK, Result<R, Event::R_MARKET_REGISTER_OK, 0>},
    {ID::R_MARKET_SEARCH_START, Result<0, Event::R_MARKET_SEARCH_START>},
    {ID::R_MARKET_SEARCH_ITEM, R_MARKET_SEARCH_ITEM},
    {ID::R_MARKET_SEARCH_END, Result<R, Event::R_MARKET_SEARCH_END>},
    {ID::R_MARKET_CANCEL_OK, Result<R, Event::R_MARKET_CANCEL_OK, 0>},
    {ID::R_MARKET_BUY_OK, Result<R, Event::R_MARKET_BUY_OK, 0, 1>},
    {ID::R_AUCTION_OK, Clear<I>},
};
const std::span<const VHReply> VHSocialReplies = kReplies;
