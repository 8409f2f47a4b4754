/*
 * Runs the party tab: it sends the player's requests, files the server's news in _Book and redraws
 * from there. Replies to requests mostly bring a message and close dialogs, while party info and
 * member reports change what is shown. The player's own rows are built from the names in
 * G_PARTY_INFO joined with the reports in _Book, so G_PARTY_INFO must be up to date before
 * UpdateMyPartyInfoUI runs. Found parties are gathered first and shown once a report on one of
 * their members arrives.
 */
#include "client/VHUI/VHUIGame/VHUIParty/VHUIPartyPanel.h"

#include "client/VHDefine/VHStrID.h"
#include "client/VHGame/VHGame.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHUI/VHUICommon/VHUIScene.h"
#include "client/VHUI/VHUIGame/VHUIParty/VHUIPartyOptionDefaultDlg.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"
#include "client/VHUtils/VHContentUtils/VHZoneUtil.h"

COMPONENT(VHUIPartyPanel);

using State = VH_GLOBAL_DATA;
using VHEnum::E_DLG_ID;

// Result 0 means success; any other value gives the error message.
static void Tell(int result, int done, int failed) {
  if (result == 0)
    TheRulesScene.ShowCommonMsg(VHStringTable::Get(done));
  else
    TheRulesScene.ShowErrorMsg(VHStringTable::Get(failed));
}

void VHUIPartyPanel::Fields(engine::FieldVisitor& f) {
  f(FIELD(NonePartyState));
  f(FIELD(ExistPartyState));
  f(FIELD(_PartCreateBtn));
  f(FIELD(_PartySearchBtn));
  f(FIELD(_PartyOptionBtn));
  f(FIELD(_PartyOutBtn));
  f(FIELD(_PartyMembers));
}

void VHUIPartyPanel::OnCreated() {
  _PartCreateBtn->onClick = [this] { OpenOptions(VHUIPartyOptionDefaultDlg::CREATE_MODE); };
  _PartyOptionBtn->onClick = [this] { OpenOptions(VHUIPartyOptionDefaultDlg::MODIFY_MODE); };
  _PartyOutBtn->onClick = [] { VH_NETWORK_OBJECT::Instance().T_PARTY_LEAVE(); };
  _PartySearchBtn->onClick = [this] {
    // Old results are dropped only if the call returns true, so that the new ones do not mix with
    // them.
    if (VH_NETWORK_OBJECT::Instance().T_PARTY_SEARCH()) _Book.InitPartyInfoList();
  };
}

void VHUIPartyPanel::RegisterMsgListeners(VHMsnLRT val) {
  using Panel = VHUIPartyPanel;
  using Result = VHMessenger<int>;
  // One table serves both adding and removing, as val says, so the two cannot come to differ in
  // their events.
  const struct {
    Result::Event event;
    void (Panel::*handler)(int);
  } results[] = {{VHMsgID::R_PARTY_CREATE_OK, &Panel::R_PARTY_CREATE_OK},
                 {VHMsgID::R_PARTY_OPTION_OK, &Panel::R_PARTY_OPTION_OK},
                 {VHMsgID::R_PARTY_SEARCH_OK, &Panel::R_PARTY_SEARCH_OK},
                 {VHMsgID::R_PARTY_ENTER_OK, &Panel::R_PARTY_ENTER_OK},
                 {VHMsgID::R_PARTY_LEAVE_OK, &Panel::R_PARTY_LEAVE_OK},
                 {VHMsgID::R_PARTY_BANISH_OK, &Panel::R_PARTY_BANISH_OK}};
  for (const auto& [event, handler] : results)
    Result::RegisterListener(val, event, {this, handler});
  VHRefMessenger1<C_PartyMemberInfo>::RegisterListener(val, VHMsgID::R_PARTY_MEMBER_INFO,
                                                       {this, &Panel::R_PARTY_MEMBER_INFO});
  VHRefMessenger1<int, bool, G_PARTY_INFO>::RegisterListener(
      val, VHMsgID::UI_PARTY_INFO_UPDATE, {this, &Panel::GAME_TO_UI_R_OBJECT_PARTY_INFO});
}

// ---- The members

void VHUIPartyPanel::UpdateMyPartyInfoUI() {
  const G_PARTY_INFO& party = State::G_PARTY_INFO;
  const bool hasParty = !party.mPartyName.empty();
  // Reports of a former party must not turn up in the next one.
  if (!hasParty) _Book.Clear();
  // All rows are hidden first, because only those filled below are switched on again. This way
  // nobody who has left remains.
  for (const auto& row : _PartyMembers) row->Owner().SetActive(false);
  std::size_t next = 0;
  int near = 0;
  for (const std::string& name : party.mMemberName) {
    if (!hasParty || name.empty() || name == State::CUR_AVATAR().mAvatarName) continue;
    // Until a report comes, the member has only a name and so is shown as offline.
    VHUIPartyMemberInfo::Member member{name};
    if (const C_PartyMemberInfo* known = _Book.Find(name)) {
      // Zone 0 means offline. Only the last three digits are compared with the current zone, so
      // 2005 counts as zone 5.
      member = {name,
                known->tLevel,
                known->tLifeInfo_1,
                known->tLifeInfo_2,
                known->tZoneNumber != 0,
                known->tZoneNumber % 1000 == State::CUR_ZONE_NUMBER};
      // Counts the others in the player's zone but not the player: with two of them here, 2 is
      // broadcast below, and without a party 0.
      near += member.IsSameZone;
    }
    if (next < _PartyMembers.size()) _PartyMembers[next++]->SetActivePartyMember(member);
  }
  NonePartyState->SetActive(!hasParty);
  ExistPartyState->SetActive(hasParty);
  VHMessenger<int>::Broadcast(VHMsgID::UPDATE_CLIENT_PARTY_BUFF, near);
}

void VHUIPartyPanel::R_PARTY_MEMBER_INFO(C_PartyMemberInfo& member) {
  // For NOBODY the report was not kept and nothing is redrawn.
  const auto about = _Book.UpdateMember(member);
  if (about == VHPartyBook::About::OWN) UpdateMyPartyInfoUI();
  if (about == VHPartyBook::About::FOUND) ShowFoundParties();
}

void VHUIPartyPanel::GAME_TO_UI_R_OBJECT_PARTY_INFO(int workSort, bool isMyPlayer,
                                                    G_PARTY_INFO& info) {
  enum {
    kCreated = 1,
    kOptions = 2,
    kFound = 4,
    kMembers = 5,
    kMemberLeft = 6,
    kJoined = 7,
    kLeft = 8,
    kChanged = 9,
    kEnded = 10
  };
  // The sort of news decides whether it matters when it concerns another player. Joining, leaving
  // and ending count only for the player, whereas members, options and changes always redraw.
  switch (workSort) {
    case kFound:
      // Only filed here. The dialog waits for R_PARTY_MEMBER_INFO, which brings the members to
      // show.
      return _Book.UpdatePartyInfo(info);
    case kCreated:
      if (!isMyPlayer) return;
      CloseOptions();
      CloseSearch();
      return UpdateMyPartyInfoUI();
    case kMemberLeft:
      if (!isMyPlayer) return;
      [[fallthrough]];
    case kMembers:
      CloseOptions();
      return UpdateMyPartyInfoUI();
    case kJoined:
    case kLeft:
    case kEnded:
      if (!isMyPlayer) return;
      [[fallthrough]];
    case kOptions:
    case kChanged:
      return UpdateMyPartyInfoUI();
    default:
      return;
  }
}

// ---- Dialogs

void VHUIPartyPanel::OpenOptions(int mode) {
  // One options dialog at a time; a second press does nothing.
  if (_DefaultPartySetting) return;
  if (VHZoneUtil::IsWorldWarZone())
    return TheRulesScene.ShowCommonMsg(VHStringTable::Get(98101_str));
  _DefaultPartySetting =
      VHUIScene::Current()->OpenDlgBox(E_DLG_ID::PARTY_DEFAULT_OPTION_SETTING, mode);
}

void VHUIPartyPanel::ShowFoundParties() {
  // Each further report on a found member refills the dialog already open instead of opening
  // another.
  if (!_SearchPartySetting) {
    VHUIDlgBox* dialog = VHUIScene::Current()->OpenDlgBox(E_DLG_ID::PARTY_SEARCHING, 0);
    // The cast gives null if no dialog of this type was opened, and then there is nothing to load.
    _SearchPartySetting = dynamic_cast<VHUIPartySearchDlg*>(dialog);
  }
  if (_SearchPartySetting) _SearchPartySetting->LoadData(_Book.Found());
}

void VHUIPartyPanel::CloseOptions() {
  if (_DefaultPartySetting) _DefaultPartySetting->Close(0);
  // Forgetting the dialog lets OpenOptions open a new one, and makes a second call here harmless.
  _DefaultPartySetting = nullptr;
}

void VHUIPartyPanel::CloseSearch() {
  if (_SearchPartySetting) _SearchPartySetting->Close(0);
  _SearchPartySetting = nullptr;
}

// ---- What became of the player's requests

void VHUIPartyPanel::R_PARTY_CREATE_OK(int result) {
  Tell(result, 10237_str, 10238_str);
  // After a failure the dialogs stay open, so the player can try again.
  if (result != 0) return;
  CloseOptions();
  CloseSearch();
}

void VHUIPartyPanel::R_PARTY_OPTION_OK(int result) {
  Tell(result, 10239_str, 10240_str);
  if (result == 0) CloseOptions();
}

void VHUIPartyPanel::R_PARTY_SEARCH_OK(int result) {
  // A search that found nothing is told as a failure, even if the server's result is 0.
  Tell(_Book.Found().empty() ? -1 : result, 10241_str, 10242_str);
}

void VHUIPartyPanel::R_PARTY_ENTER_OK(int result) {
  Tell(result, 10243_str, 10244_str);
  // The list closes whether or not the player got in.
  CloseSearch();
}

void VHUIPartyPanel::R_PARTY_LEAVE_OK(int result) {
  constexpr int kHoldsPartySkill = 59, kUnarmed = 0;
  Tell(result, 10247_str, 10248_str);
  if (result != 0) return;
  CloseOptions();
  UpdateMyPartyInfoUI();
  // There may be no game or no player actor when the reply comes. Otherwise a player still in
  // action 59 is put back to idle, now that the party is left.
  VHMyPlayerActor* me = VHGame::Instance ? VHGame::Instance->MyPlayer : nullptr;
  if (me && me->AvatarInfo.mG_ACTION_INFO.mIndex == kHoldsPartySkill)
    me->Commands.CHANGE_TO_IDLE_ACTION(kUnarmed, true);
}

void VHUIPartyPanel::R_PARTY_BANISH_OK(int result) {
  // The rows are left alone here; they are redrawn when party info or a member report comes in.
  Tell(result, 10249_str, 10250_str);
}
