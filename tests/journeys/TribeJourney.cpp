// From a candidate to the master of a tribe, and on into another one.

#include <doctest/doctest.h>

#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHUI/VHUICommon/VHUIScene.h"
#include "client/VHUtils/VHContentUtils/VHItemUtil.h"
#include "tests/journeys/PlayedClient.h"

// Takes a strong character through an election, the tribe's safe and a change of tribe, by writing
// into the practice realm and letting the client hear of it. What the realm should announce must
// be written before the next call of begin, which sets the phase and runs frames for the news to
// arrive. The safe comes after the election, while the player still leads the tribe.
TEST_CASE("a vote for oneself, silver from the safe, and a new tribe") {
  using State = VH_GLOBAL_DATA;
  PlayedWorld world;
  PlayedClient client(world);
  client.EnterWorld();
  PracticeGame& game = world.server.game;
  PracticeRealm& realm = world.server.realm;
  const int tribe = game.me.mTribe[0];
  const auto begin = [&](TribeElection::State state) {
    realm.election.Begin(state, engine::TheClock().RealTime());
    client.Frames(10);
  };
  // The level lives in three places, two on the server and one in the client, and all must agree.
  State::SetCurAvatarLevel(game.Avatar().mLevel = game.me.mLevel = 120);
  begin(TribeElection::kRegistration);
  // Index 3 is the fourth candidate, whose button the script taps as child 4 of the scroller.
  realm.tribe.mTribeVoteName[tribe - 1][3] = game.me.mAvatarName;
  begin(TribeElection::kVoting);
  client.Play(R"(
      tap MainMenuBtn
      tap _TribeMasterBtn
      wait widget _TribeVote
      row _Scroller 4
      tap _Scroller/4/_VoteButton
      wait 0.5
      tap _Scroller/4/_VoteButton
      wait text You have already voted
      back)");
  realm.tribe.mTribeMaster_2[tribe - 1][2] = "Jun";
  begin(TribeElection::kNone);
  CHECK(State::G_TRIBE_INFO.mTribeMaster_1[tribe - 1] == game.me.mAvatarName);

  const int silver = State::CUR_AVATAR().mInventorySilverMoney;
  VHUIScene::Current()->OpenDlgBox(VHEnum::E_DLG_ID::TRIBE_STORAGE);
  client.Play("wait text 250,000,000\n tap Slot0/_WithDrawBtn\n wait text 150,000,000\n back");
  // The safe's slot falls from 250 to 150 million, so 100 million must turn up in the purse.
  CHECK(State::CUR_AVATAR().mInventorySilverMoney == silver + 100'000'000);

  realm.tribe.mTribeMaster_1[tribe - 1] = "Jun";  // who leads a tribe can't leave it
  begin(TribeElection::kNone);
  game.SetBag(90, {.mIndex = VHItemUtil::ReTribeItem, .mDuplication = 1});
  client.Frames(10);
  VHUIScene::Current()->OpenDlgBox(VHEnum::E_DLG_ID::TRIBE_CHANGE, 90);
  client.Play("wait 0.3\n tap _OnChangeBtn\n wait scene 07_Loading\n wait scene 08_Game\n wait 2");
  // The tribes go round in a ring: 1 becomes 2, 2 becomes 3, and 3 becomes 1.
  CHECK(State::CUR_AVATAR().PureTribe() == tribe % 3 + 1);
}
