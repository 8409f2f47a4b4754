// The accounts between two runs of the server, and what they have on the market.
#include <algorithm>
#include <utility>

#include "server/practice/Market.h"
#include "server/practice/PracticeServer.h"
#include "server/practice/SavedFile.h"

namespace {

constexpr std::string_view kAccount = "account", kGuilds = "guilds", kMails = "mails",
                           kMarket = "market", kOldGuild = "guild";

using Guilds = decltype(PracticeGame::guilds);
constexpr std::size_t kAccountSize =
    wire::Size<G_MEMBER_INFO> + wire::Size<decltype(PracticeGame::avatars)>;

bool IsKnown(const SavedSection& section) {
  const auto& [name, bytes] = section;
  if (name == kAccount) return bytes.size() == kAccountSize;
  if (name == kGuilds) return bytes.size() == wire::Size<Guilds>;
  if (name == kOldGuild) return bytes.size() == wire::Size<G_GUILD_INFO>;
  if (name == kMails) return bytes.size() % wire::Size<MAILBOX_FACTOR> == 0;
  return name == kMarket && bytes.size() % wire::Size<VHUIDT::AUCTION_INFO> == 0;
}

// Before there were sections, accounts of one size followed each other, each with the one guild that
// it knew; then came the market, under a heading.
constexpr std::string_view kOldMarket = "\n[market]\n";

std::optional<std::vector<SavedSection>> ReadOldFile(std::string_view saved) {
  constexpr std::size_t kGuildSize = wire::Size<G_GUILD_INFO>, kSize = kAccountSize + kGuildSize;
  std::vector<SavedSection> sections;
  for (; saved.size() >= kSize && !saved.starts_with(kOldMarket); saved.remove_prefix(kSize)) {
    sections.push_back({kAccount, saved.substr(0, kAccountSize)});
    sections.push_back({kOldGuild, saved.substr(kAccountSize, kGuildSize)});
  }
  if (saved.starts_with(kOldMarket))
    saved.remove_prefix(kOldMarket.size());
  else if (!saved.empty())
    return {};
  sections.push_back({kMarket, saved});
  return sections;
}

// To the character that is in it. Another one's guild was lost: it is free to join one.
void ShareOut(const G_GUILD_INFO& guild, PracticeGame& account) {
  for (int i = 0; i < std::ssize(account.avatars); ++i) {
    G_AVATAR_INFO& a = account.avatars[i];
    if (a.mGuildName.empty()) continue;
    if (a.mGuildName == guild.mGuildName && std::ranges::count(guild.mMemberName, a.mAvatarName)) {
      account.guilds[i] = guild;
    } else {
      a.mGuildName.clear();
      a.mGuildMemberCallName.clear();
      a.mGuildMarkSort = a.mGuildMarkColor = a.mGuildMemberRole = 0;
    }
  }
}

void RestoreAccount(wire::Reader saved, PracticeGame& account) {
  saved.Read(account.member, account.avatars);
  account.mails.clear();
  for (MAILBOX_FACTOR& mail : account.member.mMailboxInfo)  // mails once lay there
    if (!mail.mSender.empty()) account.mails.push_back(std::exchange(mail, {}));
  for (account.slot = 0; account.slot < std::ssize(account.avatars); ++account.slot)
    account.Receive(account.HandOver());  // no trade outlives the server
  account.slot = 0;
}

void RestoreMails(wire::Reader saved, std::vector<MAILBOX_FACTOR>& mails) {
  while (saved.Left()) mails.push_back(saved.Get<MAILBOX_FACTOR>());
}

}  // namespace

std::string PracticeServer::Save() const {
  std::string saved, part;
  const auto add = [&](std::string_view section, const auto&... values) {
    part.clear();
    (wire::Append(part, values), ...);
    AddSection(saved, section, part);
  };
  for (const PracticeGame* account : realm.accounts) {
    add(kAccount, account->member, account->avatars);
    add(kGuilds, account->guilds);
    part.clear();
    for (const MAILBOX_FACTOR& mail : account->mails) wire::Append(part, mail);
    AddSection(saved, kMails, part);
  }
  AddSection(saved, kMarket, SaveMarket(realm));
  return saved;
}

bool PracticeServer::Restore(std::string_view saved) {
  if (saved.empty()) return true;
  const auto sections = saved.starts_with("[account ") ? ReadSections(saved) : ReadOldFile(saved);
  if (!sections || sections->front().name != kAccount || !std::ranges::all_of(*sections, IsKnown))
    return false;
  // The one market ends the file, unless a part of it is lost or it was put together from two.
  const auto market = std::ranges::find(*sections, kMarket, &SavedSection::name);
  if (market != sections->end() - 1) return false;

  PracticeGame* account = nullptr;
  for (const auto& [name, bytes] : *sections) {
    wire::Reader fields(bytes);
    if (name == kAccount)
      RestoreAccount(fields, *(account = account ? &AddAccount() : &game));
    else if (name == kGuilds)
      fields.Read(account->guilds);
    else if (name == kOldGuild)
      ShareOut(fields.Get<G_GUILD_INFO>(), *account);
    else if (name == kMails)
      RestoreMails(fields, account->mails);
    else
      RestoreMarket(realm, bytes);
  }
  return true;
}
