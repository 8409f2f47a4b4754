/*
 * Follows the party panel and its search and option dialogs through finding, joining, leading and
 * leaving a party. Tell stands in for the world: it stores the party in the global state and then
 * broadcasts the change, because the screens are told of it only afterwards. Describe brings in
 * the details of one member, which fill the panel's rows and the search results. The messages are
 * mostly broadcast directly and not read from packets, so the tests end the wait for an answer
 * themselves with ClearWait.
 */
#include "client/VHUI/VHUIGame/VHUIParty/VHUIPartyOptionDefaultDlg.h"
#include "client/VHUI/VHUIGame/VHUIParty/VHUIPartyPanel.h"
#include "tests/client/VHUI/VHUIGame/KeysRig.h"

namespace {

using State = VH_GLOBAL_DATA;
enum { kCreated = 1, kOptions = 2, kFound = 4, kJoined = 7, kLeft = 8 };

struct PartyRig : KeysRig, VHListener {
  VHUIPartyPanel& panel = Make<VHUIPartyPanel>("hud_party_panel");
  // Starts at -1, so that a reported count of 0 can be told from no report at all.
  int near = -1;

  PartyRig() {
    rules.Load<VHUIAssetDataTable>({{180, "party_default_option_setting", "ui@layout"},
                                    {181, "party_searching", "ui@layout"}});
    rules.avatar.mAvatarName = "Mira";
    // The party is global state, so what an earlier test left must be gone before the panel is set
    // up.
    State::InitPartyInfo();
    VHMessenger<int>::RegisterListener(VHMsnLRT::ADD_LISTENER, VHMsgID::UPDATE_CLIENT_PARTY_BUFF,
                                       {this, &PartyRig::Count});
    panel.Initialize();
    panel.PrepareGame();
  }
  void Count(int count) { near = count; }
  // What the world does before the screens hear of it.
  void Tell(int work, bool aboutMe, G_PARTY_INFO party) {
    // A search result describes somebody else's party and must not replace the player's own.
    if (work != kFound) State::SetPartyInfo(party);
    if (work != kFound && aboutMe) rules.avatar.mPartyName = party.mPartyName;
    VHRefMessenger1<int, bool, G_PARTY_INFO>::Broadcast(VHMsgID::UI_PARTY_INFO_UPDATE, work,
                                                        aboutMe, party);
    Frame();
  }
  void Describe(const std::string& party, const std::string& member, int zone, int life = 50) {
    C_PartyMemberInfo record{party, member, 2, 2, 7, zone, {}, 100, life};
    VHRefMessenger1<C_PartyMemberInfo>::Broadcast(VHMsgID::R_PARTY_MEMBER_INFO, record);
    Frame();
  }
  std::string Row(int i) {
    const VHUIPartyMemberInfo& row = *panel._PartyMembers[i];
    // A hidden row gives an empty string, so a stale name on it can't pass for a member.
    return row.Owner().IsActiveSelf() ? row._NameLabel->Get() : "";
  }
};

}  // namespace

TEST_CASE_FIXTURE(PartyRig, "from the search into a party, and out again") {
  panel._PartySearchBtn->onClick();
  CHECK(Sent<0>(VHRequestID::T_PARTY_SEARCH).empty());
  Tell(kFound, true, {"Jun", 3, 2, {"Jun", "Sora"}});
  Tell(kFound, true, {"Full", 2, 2, {"Full", "House"}});
  // The answer to the search carries only names; the dialog waits until members have been
  // described.
  CHECK_FALSE(Dialog());
  Describe("Jun", "Jun", 1);
  Describe("Full", "House", 1);
  auto* search = dynamic_cast<VHUIPartySearchDlg*>(Dialog());
  REQUIRE(search);
  // Jun is the first, Sora the second and Bina the third. The repeated Sora isn't counted again,
  // and Taro would be a fourth in a party of three, so the label stays at 3/3. The other party has
  // 2 of 2 and isn't listed.
  for (const char* member : {"Sora", "Sora", "Bina", "Taro"}) Describe("Jun", member, 1);
  CHECK(search->GetNumberOfCells() == 1);
  const auto* found = search->_Scroller->RowAt(0)->GetComponent<VHUIPartySearchResultItem>();
  CHECK(found->_PartyMemberCntLabel->Get() == "3/3");

  VH_NETWORK_OBJECT::Instance().ClearWait(VHWait::R);
  VHMessenger<int>::Broadcast(VHMsgID::R_PARTY_ENTER_OK, 0);
  Frame();
  CHECK_FALSE(Dialog());
  // The player's own name is skipped: of Jun, Mira and Sora, row 0 is Jun and row 1 is Sora.
  Tell(kJoined, true, {"Jun", 5, 2, {"Jun", "Mira", "Sora"}});
  CHECK(panel.ExistPartyState->IsActiveSelf());
  CHECK(Row(0) == "11729_!S");  // until the server tells how they are
  CHECK(near == 0);
  Describe("Jun", "Jun", 4001);
  Describe("Jun", "Sora", 2);
  CHECK(Row(0) == "Jun");
  CHECK(Row(1) == "Sora");
  // Jun is in zone 4001 and Sora in zone 2; only one of them counts as near.
  CHECK(near == 1);
  CHECK_FALSE(panel._PartyMembers[0]->_MemberkickOffBtn->Owner().IsActiveSelf());

  // In sight, the row follows the figure.
  G_OBJECT_FOR_AVATAR jun = Someone({3, 0, 0});
  // The name ties the figure to the row, whose bar then shows 25 of 100 as 0.25.
  jun.mAvatarName = "Jun";
  VHPlayerActor& figure = Other(3, jun);
  figure.AvatarInfo.mLifeInfo = {100, 25};
  Frame();
  CHECK(panel._PartyMembers[0]->_HpProgressBar->fill == 0.25f);
  // A figure that is no longer valid must not be read: its 75 is ignored and the bar keeps the
  // last good value.
  figure.ValidState = false;
  figure.AvatarInfo.mLifeInfo = {100, 75};
  Frame();
  CHECK(panel._PartyMembers[0]->_HpProgressBar->fill == 0.25f);

  // Five names without one's own are one more than there are rows.
  Tell(kOptions, true, {"Jun", 5, 2, {"Jun", "Sora", "Bina", "Taro", "Yuna"}});
  me->AvatarInfo.mG_ACTION_INFO.mIndex = 59;
  // The state is emptied before the message, in the same order as in Tell, since the panel reads
  // it on hearing that the player left.
  State::InitPartyInfo();
  VHMessenger<int>::Broadcast(VHMsgID::R_PARTY_LEAVE_OK, 0);
  CHECK(panel.NonePartyState->IsActiveSelf());
  CHECK(near == 0);
  Frame();
  CHECK(Asked() == "2");
}

TEST_CASE_FIXTURE(PartyRig, "the leader decides who is in and how many") {
  panel._PartCreateBtn->onClick();
  // The second click must not open a second dialog, which would still be there when the first one
  // closes below.
  panel._PartCreateBtn->onClick();
  auto* options = dynamic_cast<VHUIPartyOptionDefaultDlg*>(Dialog());
  REQUIRE(options);
  Frame();
  options->_PartyMemmberCntBtn[2]->_Button->onClick();
  options->_CreateBtn->onClick();
  // The third button stands for 4 members. The second number is 2 while the party can be found by
  // a search, and 1 after the No button below.
  CHECK(Sent<2>(VHRequestID::T_PARTY_CREATE) == "4 2");
  Tell(kCreated, true, {"Mira", 4, 2, {"Mira", "Jun"}});
  VH_NETWORK_OBJECT::Instance().ClearWait(VHWait::R);
  CHECK_FALSE(Dialog());

  panel._PartyOptionBtn->onClick();
  options = dynamic_cast<VHUIPartyOptionDefaultDlg*>(Dialog());
  REQUIRE(options);
  options->_PartySearchNoBtn->_Button->onClick();
  options->_OptionSaveBtn->onClick();
  CHECK(Sent<2>(VHRequestID::T_PARTY_OPTION) == "4 1");
  options->Close(0);
  Frame();

  // Jun is offline: the question and the request still name him.
  CHECK(Row(0) == "11729_!S");
  VHStringTable::Set(10949, "Remove {0}?");
  VH_NETWORK_OBJECT::Instance().ClearWait(VHWait::R);
  panel._PartyMembers[0]->OnClickPartyMemeberKickOFF();
  auto* box = scene->MsgBoxParent->GetComponentInChildren<VHUIMsgBox_YesNo>();
  REQUIRE(box);
  CHECK(box->MsgLbl->Get() == "Remove Jun?");
  // Drops earlier requests, so that sent[0] below is the removal.
  sent.clear();
  box->YesBtn->onClick();
  Frame();
  REQUIRE(CountOf(VHRequestID::T_PARTY_BANISH) == 1);
  CHECK(sent[0].fields.starts_with("Jun"));

  // Who doesn't lead can look, but change nothing.
  Tell(kJoined, true, {"Jun", 3, 1, {"Jun", "Mira"}});
  VH_NETWORK_OBJECT::Instance().ClearWait(VHWait::R);
  panel._PartyOptionBtn->onClick();
  options = dynamic_cast<VHUIPartyOptionDefaultDlg*>(Dialog());
  REQUIRE(options);
  CHECK_FALSE(options->_OptionSaveBtn->Owner().IsActiveSelf());
  // Clicks the hidden button anyway: the handler itself has to refuse, not just the layout.
  options->_OptionSaveBtn->onClick();
  CHECK(Sent<2>(VHRequestID::T_PARTY_OPTION).empty());
}
