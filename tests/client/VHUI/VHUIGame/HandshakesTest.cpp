/*
 * Tests the duel, trade and friend questions between two players, from both sides. Cases press the
 * request buttons, answer the confirmation box, and feed community messages through Told as the
 * server would. The three numbers of each request are then compared: a step, and either the other
 * player's two ids or an answer. Popups run on frame time, so Run moves a case past their end.
 */
#include "client/VHUI/VHUIGame/VHUIGame/VHHandshakes.h"

#include "client/VHUI/VHUIGame/VHUIBattle/VHUIBimuUI.h"
#include "tests/client/VHUI/VHUIGame/KeysRig.h"

namespace {

using State = VH_GLOBAL_DATA;
// A question's number is the base of its steps: one more withdraws it, two more answers it. For a
// duel that makes 1 to ask, 2 to withdraw and 3 to answer.
enum { kAskDuel = 1, kAskTrade = 4, kAskFriend = 10 };

struct SocialRig : KeysRig {
  VHHandshakes shakes;
  SocialRig() {
    shakes.RegisterMsgListeners(VHMsnLRT::ADD_LISTENER);
    State::CUR_AVATAR().mCommunityOptionInfo = {1, 1, 1, 1};
    State::SetIsPlayerOccupiedByNetwork(false);
  }
  // Runs before the member it unregisters is destroyed; listeners left behind would be called on a
  // dead object.
  ~SocialRig() { shakes.RegisterMsgListeners(VHMsnLRT::REMOVE_LISTENER); }

  VHPlayerActor& Stands(int slot, engine::Vec3 at) { return Other(slot, Someone(at)); }
  void Aim(const VHPlayerActor& at) {
    State::SetCommunicationTargetInfo(at.ObjectIndex, at.UniqueNumber);
  }
  void Told(int result, int step, int object, int unique) {
    Reply(VHPacketID::R_COMMUNITY_OK, result, step, object, unique);
  }
  void Answer(bool yes) {
    auto* box = scene->MsgBoxParent->GetComponentInChildren<VHUIMsgBox_YesNo>();
    REQUIRE(box);
    (yes ? box->YesBtn : box->NoBtn)->onClick();
    Frame();
  }
  VHUITimedPopup* Popup() { return scene->MsgBoxParent->GetComponentInChildren<VHUITimedPopup>(); }
  std::string Asked() { return Sent<3>(VHRequestID::T_COMMUNITY); }
};

}  // namespace

TEST_CASE_FIXTURE(SocialRig, "whom the question named is asked, whoever is the target by then") {
  Aim(Stands(3, {4, 0, 0}));
  shakes.OnRequestFriendClick();
  Aim(Stands(4, {5, 0, 0}));
  // The target is by now the player in slot 4, but the request must name the one the question was
  // about, object 103 with unique number 3.
  Answer(true);
  CHECK(Asked() == "10 103 3");
  Told(0, kAskFriend, 103, 3);
  REQUIRE(Popup());
  // Just over the popup's five seconds. Its end without an answer withdraws the question, step 11.
  Run(5.2);
  CHECK_FALSE(Popup());
  CHECK(Asked() == "11 103 3");
}

TEST_CASE_FIXTURE(SocialRig, "who can't be asked") {
  const auto asks = [&](auto request) {
    (shakes.*request)();
    return scene->MsgBoxParent->GetComponentInChildren<VHUIMsgBox_YesNo>() != nullptr;
  };
  VHPlayerActor& other = Stands(3, {10.1f, 0, 0});
  Aim(other);
  CHECK_FALSE(asks(&VHHandshakes::OnRequestPvpClick));  // too far away
  other.AvatarInfo.mCommunityObjectInfo[0] = 1;
  CHECK_FALSE(asks(&VHHandshakes::OnTradeBtnClick));
  other.AvatarInfo.mCommunityObjectInfo[0] = 0;
  other.AvatarInfo.mTribe = {1, 1};
  CHECK_FALSE(asks(&VHHandshakes::OnRequestFriendClick));
  State::SetCommunicationTargetInfo(77, 77);  // gone
  CHECK_FALSE(asks(&VHHandshakes::OnTradeBtnClick));
  Aim(Stands(3, {10, 0, 0}));
  CHECK(asks(&VHHandshakes::OnRequestPvpClick));
  // Saying no to one's own question still sends step 2, the withdrawal, with the other's ids.
  Answer(false);
  CHECK(Asked() == "2 103 3");
}

TEST_CASE_FIXTURE(SocialRig, "two who ask each other at once agree once, and nothing stays open") {
  enum { kRefusedByOther = 1, kAgreed = 5 };
  Aim(Stands(3, {4, 0, 0}));
  for (const int ask : {kAskDuel, kAskFriend}) {
    CAPTURE(ask);
    ask == kAskDuel ? shakes.OnRequestPvpClick() : shakes.OnRequestFriendClick();
    Answer(true);
    Asked();
    Told(0, ask, 103, 3);
    CHECK(Popup()->NoBtn->Label->Get() == VHStringTable::Get(990311));
    // The other's question arrives while ours is waiting. Pressing the button again after it must
    // not start a third.
    Told(4, ask, 103, 3);
    ask == kAskDuel ? shakes.OnRequestPvpClick() : shakes.OnRequestFriendClick();
    SUBCASE("a refusal ends one question") {
      // Our question is refused, but theirs stays open and can still be accepted: for a duel, 3 1
      // 0.
      Told(kRefusedByOther, ask + 2, 103, 3);
      Frame();
      REQUIRE(Popup());
      Popup()->YesBtn->onClick();
      CHECK(Asked() == std::to_string(ask + 2) + " 1 0");
    }
    // The agreement ends both questions. The time that follows shows that no late refusal or
    // withdrawal is sent for either.
    Told(kAgreed, ask + 2, 103, 3);
    Frame();
    CHECK_FALSE(Popup());
    CHECK_FALSE(scene->MsgBoxParent->GetComponentInChildren<VHUIMsgBox>());
    Run(5.2);
    CHECK(Asked() == "");
  }
}

TEST_CASE_FIXTURE(SocialRig, "each question of another gets one answer") {
  Stands(3, {4, 0, 0});
  // option is the place of the player's setting for that kind of question; the answers carry 1 for
  // yes and 2 for no.
  const struct {
    int ask, option;
    std::string yes, no;
  } kinds[] = {{kAskDuel, 1, "3 1 0", "3 2 0"},
               {kAskTrade, 2, "6 1 0", "6 2 0"},
               {kAskFriend, 3, "12 1 0", "12 2 0"}};
  for (const auto& [ask, option, yes, no] : kinds) {
    CAPTURE(ask);
    Told(4, ask, 103, 3);
    REQUIRE(Popup());
    Popup()->YesBtn->onClick();
    CHECK(Asked() == yes);
    Told(-1, ask + 2, 103, 3);  // the waiting ends
    Told(4, ask, 103, 3);
    // Letting the popup run out counts as a no, and sends one answer.
    Run(5.2);
    CHECK_FALSE(Popup());
    CHECK(Asked() == no);
    Told(-1, ask + 2, 103, 3);
    // With the option off the question is refused straight away, without a popup.
    State::CUR_AVATAR().mCommunityOptionInfo[option] = 0;
    Told(4, ask, 103, 3);
    CHECK_FALSE(Popup());
    CHECK(Asked() == no);
    Told(-1, ask + 2, 103, 3);
  }
}
