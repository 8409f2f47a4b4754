#pragma once

#include <vector>

#include "client/VHCommon/VHMessenger/VHMessenger.h"
#include "client/VHUI/VHUICommon/VHUIGaugePopup.h"
#include "client/VHUI/VHUICommon/VHUIMsgBox.h"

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
    bool operator==(const Peer&) const = default;
  };
  static const Kind Kinds[3];

  void Ask(const Kind& kind);
  void OnAsked(const Kind& kind, int result);            // what became of the player's question
  void OnQuestion(const Kind& kind, const Peer& asker);  // somebody else's
  void OnAnswer(const Kind& kind, int result, const Peer& partner);
  void OnDuel(int result, const Peer& about);
  void OpenTrade(const Peer& partner);
  bool Say(int sort, int result);  // false: there is nothing to say about it

  // Both may ask at once: each then waits for one answer and owes another.
  enum Side { ASKER, ASKED };
  VHUICommunityGaugePopup* OpenPopup(const Kind& kind, Side side);
  void ClosePopup(const Kind& kind, Side side);  // nothing is sent
  void CloseAll(const Kind& kind, const Peer& partner);

  struct Popup {
    const Kind* Of;
    Side As;
    engine::Ref<VHUICommunityGaugePopup> Box;
  };
  std::vector<Popup> _CommunityGaugePopups;
  Peer _Asked;  // whom the player asked: another may be the target by now
  Peer _Chosen;
  engine::Ref<VHUIMsgBox> _Confirm;  // whether to ask that one at all
};
