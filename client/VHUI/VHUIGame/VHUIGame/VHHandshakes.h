#pragma once

#include "client/VHCommon/VHMessenger/VHMessenger.h"
#include "client/VHUI/VHUICommon/VHUIGaugePopup.h"

// How two players become friends, duel or trade: one asks, the other has five seconds to answer,
// and the server tells both each step.
class VHHandshakes : public VHListener {
 public:
  void RegisterMsgListeners(VHMsnLRT val);

  // What the player asks of the one who is the target.
  void OnRequestFriendClick();
  void OnRequestPvpClick();
  void OnTradeBtnClick();

  void R_COMMUNITY_OK(int result, int sort, int objectIndex, int uniqueNumber);

 private:
  struct Kind;
  struct Peer {
    int ObjectIndex = -1, UniqueNumber = -1;
  };
  static const Kind Kinds[3];

  void Ask(const Kind& kind);
  void OnAsked(const Kind& kind, int result);            // what became of the player's question
  void OnQuestion(const Kind& kind, const Peer& asker);  // somebody else's
  void OnAnswer(const Kind& kind, int result, const Peer& partner);
  void OnDuel(int result, const Peer& about);
  void OpenTrade(const Peer& partner);
  bool Say(int sort, int result);  // false: there is nothing to say about it
  void ClosePopup();

  Peer _Asked;  // whom the player asked: another may be the target by now
  engine::Ref<VHUICommunityGaugePopup> _CommunityGaugePopup;
};
