// Chat and parties, and what players ask each other.
#include "server/practice/PracticeRequests.h"

// Whispers and refusals go to the one named player and end there; any other type is offered to all
// players of the realm, each judged by what they share with the sender. The packet is built once,
// before that choice, so all hearers get the same line.
static void Chat(Game& g, Message& m) {
  enum {
    kNormal = 1,
    kWhisper = 3,
    kParty = 4,
    kGuild = 5,
    kRefusal = 9,
    kTribe = 11,
    kWorld = 12
  };
  const int type = m.Get();
  const auto text = m.Text<engine::TextCodec::Utf8, 101>();
  const auto to = m.Text<engine::TextCodec::Utf8, 61>();
  const std::string line =
      MakeMessage(ID::R_CHAT_INFO, type, wire::Name<42>(g.me.mAvatarName), wire::Utf16<202>(text));
  if (type == kWhisper || type == kRefusal) {  // the client shows its own whispers itself
    ZonePlayer* other = g.realm.FindPlayer(to);
    const Game* account = g.realm.AccountOf(to);
    // Dropping the addressee sends this whisper down the path of an unknown name, so the sender
    // gets the same refusal in both cases. A refusal skips this test.
    if (type == kWhisper && account && account->Avatar().mCommunityOptionInfo[0] == 0)
      other = nullptr;  // wants to hear none
    // To one who is no client nothing is delivered: the sender gets their own text back under the
    // addressee's name, as if answered.
    if (other && !other->IsClient() && type == kWhisper) {
      g.Send(ID::R_CHAT_INFO, type, wire::Name<42>(to), wire::Utf16<202>(text));
    } else if (other) {
      other->Hear(line);
    } else if (type == kWhisper) {
      // Only an unheard whisper is answered. A refusal that finds nobody ends silently, so
      // refusals can't set off further refusals.
      g.Send(ID::R_CHAT_INFO, int{kRefusal}, wire::Utf16<42>(to), wire::Utf16<202>(""));
    }
    return;
  }
  const auto is_same = [](const std::string& theirs, const std::string& mine) {
    // Two empty names are equal too, so without this test all players with no party would share
    // one party chat.
    return !mine.empty() && theirs == mine;
  };
  g.realm.EachPlayer([&](ZonePlayer& player) {
    const auto& theirs = player.me;
    // The sender comes first, so they hear their own line whatever the type, even one not listed
    // above.
    const bool hears = &player == &g || type == kWorld ||
                       (type == kNormal && player.zone == g.zone) ||
                       (type == kParty && is_same(theirs.mPartyName, g.me.mPartyName)) ||
                       (type == kGuild && is_same(theirs.mGuildName, g.me.mGuildName)) ||
                       (type == kTribe && theirs.mTribe == g.me.mTribe);
    if (hears) player.Hear(line);
  });
}

static void Community(Game& g, Message& m) {
  const auto [step, first, second] = m.Get<std::array<int, 3>>();
  g.handshakes.Handle(step, first, second);
}

static void OfferTrade(Game& g, Message& m) {
  const auto [bag_slot, count, trade_slot] = m.Get<std::array<int, 3>>();
  g.handshakes.Offer(bag_slot, count, trade_slot);
}

// ---- Parties

static void CreateParty(Game& g, Message& m) {
  const auto [size, rule] = m.Get<std::array<int, 2>>();
  // 0 tells the client that it worked, 1 that it was refused; the other party answers keep to
  // this.
  g.Send(ID::R_PARTY_CREATE_OK, g.realm.parties.Create(g, size, rule) ? 0 : 1);
}

static void ChangeParty(Game& g, Message& m) {
  const auto [size, rule] = m.Get<std::array<int, 2>>();
  g.Send(ID::R_PARTY_OPTION_OK, g.realm.parties.Change(g, size, rule) ? 0 : 1);
}

static void SearchParties(Game& g, Message&) {
  g.realm.parties.Search(g);
  g.Send(ID::R_PARTY_SEARCH_OK, 0);
}

static void EnterParty(Game& g, Message& m) {
  const auto party = m.Text<engine::TextCodec::Utf8, 61>();
  g.Send(ID::R_PARTY_ENTER_OK, g.realm.parties.Enter(g, party) ? 0 : 1);
}

static void LeaveParty(Game& g, Message&) {
  g.Send(ID::R_PARTY_LEAVE_OK, g.realm.parties.Leave(g.me.mAvatarName) ? 0 : 1);
}

static void BanishFromParty(Game& g, Message& m) {
  const auto member = m.Text<engine::TextCodec::Utf8, 61>();
  g.Send(ID::R_PARTY_BANISH_OK, g.realm.parties.Banish(g, member) ? 0 : 1);
}

static constexpr PracticeRequest kRequests[] = {
    {T::T_CHAT, Chat},
    {T::T_COMMUNITY, Community},
    {T::T_INVENTORY_TO_TRADE, OfferTrade},
    {T::T_PARTY_CREATE, CreateParty},
    {T::T_PARTY_OPTION, ChangeParty},
    {T::T_PARTY_SEARCH, SearchParties},
    {T::T_PARTY_ENTER, EnterParty},
    {T::T_PARTY_LEAVE, LeaveParty},
    {T::T_PARTY_BANISH, BanishFromParty},
};
const std::span<const PracticeRequest> CommunityRequests = kRequests;
