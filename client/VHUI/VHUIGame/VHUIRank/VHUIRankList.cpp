/*
 * Shows a ranking of players or guilds, page by page. ActivateUI takes copies of the entries, sets
 * up the page control and reloads the scroller, which then asks GetNumberOfCells and GetCellView
 * for the current page. A click on a guild sends a search and remembers its name, so that the
 * dialog can tell by HasAskedFor whether an answer is meant for it.
 */
#include "client/VHUI/VHUIGame/VHUIRank/VHUIRankList.h"

#include <algorithm>

#include "client/VHNetwork/VH_NETWORK_OBJECT.h"

COMPONENT(VHUIRankGuildInfoCellview);
COMPONENT(VHUIRankList);

// ---- A guild

void VHUIRankGuildInfoCellview::Fields(engine::FieldVisitor& f) {
  VHUIGuildRow::Fields(f);
  f(FIELD(_Badge));
  f(FIELD(_KillPointLabel));
  f(FIELD(_RankGuildInfoBtn));
}

void VHUIRankGuildInfoCellview::SetGuildRankInfo(const RANK_GUILD_INFO_FACTOR& row, int index,
                                                 std::function<void()> onInfo) {
  ShowGuild(row);
  _Badge->Show(index);
  _KillPointLabel->Set(engine::Format("{0:N0}", row.mScore_3));
  // Set on each filling, as the button must ask for the guild now shown in this row.
  _RankGuildInfoBtn->onClick = std::move(onInfo);
  SetCaseByUIGuildSearch(VHGuildRules::StateInRanking(row));
}

// ---- The list

void VHUIRankList::Fields(engine::FieldVisitor& f) {
  f(FIELD(_MyRankPoint));
  f(FIELD(_MyRankPointTxt));
  f(FIELD(_EmptyLabel));
  f(FIELD(_PlayerHeads));
  f(FIELD(_GuildHeads));
  f(FIELD(_Page));
  f(FIELD(_Scroller));
  f(FIELD(_Row));
  f(FIELD(_GuildRow));
  f(FIELD(_CellSize));
}

void VHUIRankList::OnCreated() {
  _Scroller->SetSource(this);
}

void VHUIRankList::RegisterMsgListeners(VHMsnLRT val) {
  using Result = VHMessenger<int>;
  Result::RegisterListener(val, VHMsgID::R_GUILD_PERMIT_OK, {this, &VHUIRankList::R_GUILD_PERMIT});
  Result::RegisterListener(val, VHMsgID::R_GUILD_PERMIT_CANCEL_OK,
                           {this, &VHUIRankList::R_GUILD_PERMIT});
}

void VHUIRankList::ActivateUI(const G_RANK_INFO& ranks, E_RANK_TYPE type, int tribe) {
  const bool isOfGuilds = type == VHRanking::GUILD;
  // Gives an empty list for guilds, so at most one of the two lists has entries.
  _Players = VHRanking::PlayersOf(ranks, type, tribe);
  _Guilds = isOfGuilds ? VHRanking::GuildsOf(ranks, tribe) : std::vector<RANK_GUILD_INFO_FACTOR>();
  _MyRankPoint->SetActive(!isOfGuilds);
  _PlayerHeads->SetActive(!isOfGuilds);
  _GuildHeads->SetActive(isOfGuilds);
  _MyRankPointTxt->Set(engine::Format("{0:N0}", VHRanking::MyPoints(type)));
  _EmptyLabel->Owner().SetActive(Count() == 0);
  _Page->Owner().SetActive(!isOfGuilds);
  // Rounds up, so a last page that is partly filled counts too: at 10 a page, 21 entries would
  // make 3 pages. It comes before the reload, which depends on the current page.
  _Page->SetPage((Count() + kPerPage - 1) / kPerPage, [this] { _Scroller->Reload(); });
  Owner().SetActive(true);
  _Scroller->Reload();
}

int VHUIRankList::GetNumberOfCells() {
  // Pages count from 1, and the last one holds the rest: at 10 a page, page 3 of 21 entries would
  // have 1 row.
  return std::min(Count() - (_Page->CurrPage() - 1) * kPerPage, kPerPage);
}

engine::Component* VHUIRankList::GetCellView(int index) {
  if (index < 0 || index >= GetNumberOfCells()) return nullptr;
  // The place counts across pages, so the ranks go on from one page to the next.
  const int place = index + (_Page->CurrPage() - 1) * kPerPage;
  // GetNumberOfCells has let this index through, so if there are no guilds the entry is a player.
  if (_Guilds.empty()) {
    VHUIRankItem* row = _Scroller->TakeRow(_Row);
    row->SetItem(_Players[place], place);
    return row;
  }
  VHUIRankGuildInfoCellview* row = _Scroller->TakeRow(_GuildRow);
  // The name is captured as a copy, because the next ActivateUI replaces _Guilds while a row may
  // still hold this handler.
  row->SetGuildRankInfo(_Guilds[place], place,
                        [this, name = _Guilds[place].mGuildName] { OnClickGuildInfo(name); });
  return row;
}

// ---- Guilds

void VHUIRankList::OnClickGuildInfo(const std::string& guildName) {
  // Remembered only if the search was sent; otherwise the earlier name stays.
  if (VH_NETWORK_OBJECT::Instance().T_GUILD_SEARCH(guildName)) _AskedFor = guildName;
}

// A search may find others too, and other parts of the client search as well.
bool VHUIRankList::HasAskedFor(const std::string& guildName) {
  if (guildName.empty() || guildName != _AskedFor) return false;
  // Forgotten after the first match, so one click opens one dialog even if the same guild is
  // reported again.
  _AskedFor.clear();
  return true;
}

void VHUIRankList::R_GUILD_PERMIT(int result) {
  // A permit asked for or taken back can change a guild's state in its row; a list of players has
  // nothing to redraw.
  if (result == 0 && !_Guilds.empty()) _Scroller->ReloadInPlace();
}
