/*
 * Searches for guilds of the player's tribe and lists them with the buttons to apply. A search
 * empties the list and repeats its request frame by frame until it can be sent. The guilds then
 * arrive in messages of their own, each adding or replacing one record, and a further reply brings
 * the count. Replies about an application leave the records alone and fill the rows again, and
 * each row asks VHGuildRules for its state as it is filled.
 */
#include "client/VHUI/VHUIGame/VHUIGuild/VHUIJoinGuild.h"

#include <algorithm>

#include "client/VHDefine/VHStrID.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHUtils/VHContentUtils/VHGuildUtil.h"
#include "client/VHUtils/VHStringUtil.h"

COMPONENT(VHUIGuildJoinInfoCellView);
COMPONENT(VHUIJoinGuild);

using Parts = VHUIGuildParts;
using Rules = VHGuildRules;

static const G_AVATAR_INFO& Me() {
  return VH_GLOBAL_DATA::CUR_AVATAR();
}

// ---- A guild

void VHUIGuildJoinInfoCellView::Fields(engine::FieldVisitor& f) {
  // The name, the icon and the buttons belong to the base class and are visited only through this
  // call.
  VHUIGuildRow::Fields(f);
  f(FIELD(_RankLabel));
  f(FIELD(_GuildBossLabel));
}

void VHUIGuildJoinInfoCellView::SetGuildInfoAboutGuildJoin(const G_GUILD_INFO& record, int rank) {
  ShowGuild(record);
  // The rank is the place in the list, counted from 1: index 0 shows 1.
  _RankLabel->Set(engine::Format(VHStringTable::Get(10554_str), rank + 1));
  _GuildBossLabel->Set(record.mMaster);
  // The guild is full when the names counted in the record equal the limit for its grade.
  const bool isFull =
      Rules::CountNames(record.mMemberName) == VHGuildUtil::GetGuildMemberMaxAmount(record.mGrade);
  SetCaseByUIGuildSearch(Rules::GET_GUILD_APPLY_STATE(record.mGuildName, isFull));
}

// ---- The search

void VHUIJoinGuild::Fields(engine::FieldVisitor& f) {
  f(FIELD(_NetSearchingLabel), engine::optional);
  f(FIELD(_GuildSearchEmptyLabel));
  f(FIELD(_GuildNameInputField));
  f(FIELD(_SearchBtn));
  f(FIELD(_Scroller));
  f(FIELD(_Row));
  f(FIELD(_CellSize));
}

void VHUIJoinGuild::OnCreated() {
  _SearchBtn->onClick = [this] { T_GUILD_SEARCH(_GuildNameInputField->Get()); };
  _GuildNameInputField->on_changed = [this](const auto& text) { OnCheckGuildNameLength(text); };
  _Scroller->SetSource(this);
}

void VHUIJoinGuild::RegisterMsgListeners(VHMsnLRT val) {
  using Panel = VHUIJoinGuild;
  VHMessenger<int, int>::RegisterListener(val, VHMsgID::R_GUILD_SEARCH_OK,
                                          {this, &Panel::R_GUILD_SEARCH});
  VHRefMessenger1<int, G_GUILD_INFO>::RegisterListener(val, VHMsgID::R_OBJECT_GUILD_INFO,
                                                       {this, &Panel::R_SERVER_GUILD_SEARCH_INFO});
  VHMessenger<int>::RegisterListener(val, VHMsgID::R_GUILD_PERMIT_OK,
                                     {this, &Panel::R_GUILD_PERMIT_OK});
  VHMessenger<int>::RegisterListener(val, VHMsgID::R_GUILD_PERMIT_CANCEL_OK,
                                     {this, &Panel::R_GUILD_PERMIT_CANCEL_OK});
}

void VHUIJoinGuild::ActivateUI() {
  _GuildNameInputField->Set("");
  T_GUILD_SEARCH("");
  // The label is an optional field and may be missing.
  if (_NetSearchingLabel) _NetSearchingLabel->Owner().SetActive(false);
}

void VHUIJoinGuild::T_GUILD_SEARCH(const std::string& name) {
  // The old guilds go before the new request, or they would stand among the new results.
  _ListGuildInfo.clear();
  _Scroller->Reload();
  _GuildSearchEmptyLabel->Owner().SetActive(false);  // until the answer is known
  // An earlier search may still be waiting to be sent. If it went on, both names would be asked
  // for and their guilds would land in one list.
  _Search.Stop();
  _Search = StartTask(Ask(name));
}

// Another answer may still be on its way.
engine::Task<> VHUIJoinGuild::Ask(std::string name) {
  while (!VH_NETWORK_OBJECT::Instance().T_GUILD_SEARCH(name)) co_await engine::NextFrame();
}

void VHUIJoinGuild::OnCheckGuildNameLength(const std::string& text) {
  Parts::PlayTyping();
  VHStringUtil::CheckRegionString(text, *_GuildNameInputField);
  Parts::CutName(*_GuildNameInputField);
}

void VHUIJoinGuild::ShowResults() {
  _GuildSearchEmptyLabel->Owner().SetActive(_ListGuildInfo.empty());
  _Scroller->ReloadInPlace();
}

engine::Component* VHUIJoinGuild::GetCellView(int index) {
  if (index < 0 || index >= GetNumberOfCells()) return nullptr;
  VHUIGuildJoinInfoCellView* row = _Scroller->TakeRow(_Row);
  row->SetGuildInfoAboutGuildJoin(_ListGuildInfo[index], index);
  return row;
}

// ---- Replies

void VHUIJoinGuild::R_GUILD_SEARCH(int, int count) {
  // With a count of 3 and all three dropped by the tribe test below, this message stays away but
  // the empty label appears.
  if (count == 0) Parts::Tell(11542_str);
  ShowResults();  // those found may all be of other tribes
}

void VHUIJoinGuild::R_SERVER_GUILD_SEARCH_INFO(int workSort, G_GUILD_INFO& record) {
  constexpr int kFound = 2;
  if (workSort != kFound || record.mTribe != Me().RealTribe()) return;
  // The name is the key. A guild that comes again replaces its record and keeps its row and rank,
  // so the list has no duplicates.
  const auto known =
      std::ranges::find(_ListGuildInfo, record.mGuildName, &G_GUILD_INFO::mGuildName);
  if (known == _ListGuildInfo.end())
    _ListGuildInfo.push_back(record);
  else
    *known = record;
  ShowResults();
}

void VHUIJoinGuild::R_GUILD_PERMIT_OK(int result) {
  if (result != 0) {
    Parts::Tell(10616_str);
    // Goes straight to the network object, not through this class's method of the same name: the
    // list isn't emptied, and the guilds that come back are updated in place.
    VH_NETWORK_OBJECT::Instance().T_GUILD_SEARCH("");
    return;
  }
  Parts::Tell(10615_str, Me().mGuildNameForPermit);
  // No record has changed, but the rows must be filled again to show the new state of the
  // application.
  _Scroller->ReloadInPlace();
}

void VHUIJoinGuild::R_GUILD_PERMIT_CANCEL_OK(int result) {
  if (result != 0) return;
  _Scroller->ReloadInPlace();
  Parts::Tell(10617_str);
}
