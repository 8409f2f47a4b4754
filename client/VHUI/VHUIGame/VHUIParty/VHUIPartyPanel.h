/*
 * Declares the party tab, which switches between a view for players without a party and one for
 * those in a party. Initialize has to be called for it to hear the server's messages, and
 * PrepareGame draws the party as it stands. The book of reports and both dialogs belong to its
 * state, so news that comes while the tab is closed is still kept.
 */
#pragma once

#include <array>

#include "client/VHCommon/VHMessenger/VHMessenger.h"
#include "client/VHUI/VHUIGame/VHUIParty/VHPartyBook.h"
#include "client/VHUI/VHUIGame/VHUIParty/VHUIPartyMemberInfo.h"
#include "client/VHUI/VHUIGame/VHUIParty/VHUIPartySearchDlg.h"

// The tab of the player's party: its members, or the ways to one. It listens while it is closed, too.
class VHUIPartyPanel : public engine::Component, public VHListener {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  // The listeners hold a pointer to this panel, so they have to go before it does.
  void OnDestroyed() override { RegisterMsgListeners(VHMsnLRT::REMOVE_LISTENER); }

  void Initialize() { RegisterMsgListeners(VHMsnLRT::ADD_LISTENER); }
  void PrepareGame() { UpdateMyPartyInfoUI(); }

  engine::Ref<engine::GameObject> NonePartyState, ExistPartyState;
  engine::Ref<VHUIButton> _PartCreateBtn, _PartySearchBtn;  // without a party
  engine::Ref<VHUIButton> _PartyOptionBtn, _PartyOutBtn;    // in one
  // Four are enough: a party takes five at most, and the player has no row.
  std::array<engine::Ref<VHUIPartyMemberInfo>, 4> _PartyMembers;

 private:
  void RegisterMsgListeners(VHMsnLRT val);
  void R_PARTY_CREATE_OK(int result);
  void R_PARTY_OPTION_OK(int result);
  void R_PARTY_SEARCH_OK(int result);
  void R_PARTY_ENTER_OK(int result);
  void R_PARTY_LEAVE_OK(int result);
  void R_PARTY_BANISH_OK(int result);
  void R_PARTY_MEMBER_INFO(C_PartyMemberInfo& member);
  void GAME_TO_UI_R_OBJECT_PARTY_INFO(int workSort, bool isMyPlayer, G_PARTY_INFO& info);

  void UpdateMyPartyInfoUI();
  void OpenOptions(int mode);
  void ShowFoundParties();
  void CloseOptions();
  void CloseSearch();

  // Filled by the message handlers, read when rows and search results are drawn.
  VHPartyBook _Book;
  engine::Ref<VHUIDlgBox> _DefaultPartySetting;  // while they are open
  engine::Ref<VHUIPartySearchDlg> _SearchPartySetting;
};
