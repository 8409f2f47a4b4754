// Talking to others and being in a party with them.

#include <doctest/doctest.h>

#include "client/VHGame/VHGame.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHUI/VHUIGame/VHUIGame/VHUIGame.h"
#include "tests/journeys/PlayedClient.h"
#include "tests/journeys/Traveller.h"
#include "tests/server/WireClient.h"

namespace {

using State = VH_GLOBAL_DATA;

// Brings the client into the world before each test starts. The world is declared first because
// the client is built on it and must be gone before it.
struct Company {
  PlayedWorld world;
  PlayedClient client{world};
  Company() { client.EnterWorld(); }
  VHUIGameHUD& HUD() { return *VHUIGame::Instance->HUD; }
  VHUIPartyPanel& Party() { return *HUD().LEFT_MENU->PartyPanel; }

  // Aims one unit above the partner's position, so the tap lands on the body and not on the ground
  // at its feet. The view gives fractions of the screen, which are multiplied by its size to get
  // the point to press.
  void TapPartner() {
    const VHPlayerActor* partner = VHGame::Instance->Objects.FindPlayerByName("Partner");
    REQUIRE(partner);
    const engine::Vec3 p = VHGame::Instance->MainCam->Cam().View().WorldToViewport(
        partner->GetCoord1() + engine::Vec3{0, 1, 0});
    const engine::Vec2 screen = engine::Canvas::ScreenSize();
    engine::TheInput().Press(5, {p.x * screen.x, p.y * screen.y});
    client.Frames(3);
    engine::TheInput().Release(5);
    client.Frames(2);
  }
};

}  // namespace

TEST_CASE_FIXTURE(Company, "a talk with all, then with one") {
  client.Play(R"(
      tap ChatBG
      tap ChatInput
      type Hello <b>all</b>
      enter
      wait text </link>> Hello
      tap ChatInput
      type Hello <b>all</b>
      tap SendBtn
      wait text You have just sent this
      tap CloseBtn)");
  // The same words were sent twice in a row: the first went out, the second brought only a notice.
  CHECK_FALSE(HUD().ChatPopup->IsActive());
  TapPartner();
  client.Play(R"(
      tap WisperBtn
      tap ChatInput
      type Shall we trade?
      enter
      wait text >Partner</link>> Shall we trade
      back)");
  CHECK_FALSE(HUD().ChatPopup->IsActive());
  CHECK(VHUIScene::Current()->CurrentDlgBox() == nullptr);
}

TEST_CASE_FIXTURE(Company, "the chat in the trade window outlives the trade") {
  TapPartner();
  client.Play(R"(
      tap TradeBtn
      tap YesBtn
      wait widget _ChatBtn
      tap _ChatBtn
      wait 0.2
      tap ChatInput
      type What do you offer?
      enter
      wait text >Partner</link>> What do you offer)");
  VHUIScene::Current()->DestroyAllDlgBoxes();  // as when the player falls
  client.Frames(3);
  // The popup was in use from within the trade window, so it must not be destroyed along with the
  // dialogs. It has to be closed but still work when opened from the normal screen.
  REQUIRE(HUD().ChatPopup);
  CHECK_FALSE(HUD().ChatPopup->IsActive());
  client.Play("tap ChatBG\n tap ChatInput\n type Still here\n enter\n wait text Still here");
}

TEST_CASE_FIXTURE(Company, "a party is found, entered and left; one's own gets company") {
  client.Play(R"(
      tap PartyOpenBtn
      tap _PartySearchBtn
      wait widget _PartyEnterBtn
      wait 0.2
      tap _PartyEnterBtn
      wait 3)");
  // The party goes by its leader's name: Partner's at first, then Mira's once the player has left
  // and made one.
  CHECK(State::G_PARTY_INFO.mPartyName == "Partner");
  CHECK(Party()._PartyMembers[0]->_NameLabel->Get() == "Partner");
  CHECK(Party()._PartyMembers[0]->_HpProgressBar->fill == 1);
  client.Play(
      "tap _PartyOutBtn\n wait widget _PartCreateBtn\n tap _PartCreateBtn\n tap _CreateBtn\n"
      "wait widget _MemberkickOffBtn\n tap _MemberkickOffBtn\n tap YesBtn\n wait 0.5");
  CHECK(State::G_PARTY_INFO.mPartyName == "Mira");
  // The member who joined has been sent away, so the first place is empty again.
  CHECK_FALSE(Party()._PartyMembers[0]->IsActive());
  client.Play("tap _PartyOptionBtn\n tap _PartySearchNoBtn\n tap _OptionSaveBtn\n wait 0.5");
  CHECK(State::G_PARTY_INFO.mSearchRule == 1);
  CHECK(VHUIScene::Current()->CurrentDlgBox() == nullptr);
}

// Choosing another kind of chat brings a notice here, and what is typed afterwards still goes out
// and comes back.
TEST_CASE_FIXTURE(Traveller, "in the war of the worlds all talk on one channel") {
  constexpr int kWarOfWorlds = 801;
  EnterZone(kWarOfWorlds);
  WaitForGame();
  client.Play(R"(
      wait widget ChatBG
      wait 1
      tap ChatBG
      tap ChatTypeBtns/1
      wait text Only the world channel
      tap ChatInput
      type For our world!
      enter
      wait text >Hero</link>> For our world)");
}

TEST_CASE_FIXTURE(Company, "who has approved a trade can still leave it, and both are free again") {
  using T = VHRequestID;
  const PracticeGame& mira = world.server.game;
  // The group is given the client's frame to run, so the client keeps going while Bora's side
  // waits for the server.
  WireGroup others{world.network, [this] { client.Frame(); }, "10.0.0.1"};
  WireClient& bora = others.Enter("Bora", mira.me.mTribe[0]);
  const int silver = State::CUR_AVATAR().mInventorySilverMoney;
  // The trade that is called off must come first. It has to give all the silver back, so the
  // amount noted above is still right for the second round; the completed trade really spends
  // some.
  for (const bool ends_well : {false, true}) {
    CAPTURE(ends_well);
    // In these requests 4 asks for a trade, 8 locks Bora's side and 9 approves it.
    bora.Ask(T::T_COMMUNITY, 4, mira.name.index, mira.name.unique);
    client.Play(R"(
        wait text Bora would like to trade
        tap YesBtn
        wait widget _RegistSilverBtn
        wait 0.2
        tap _RegistSilverBtn
        tap Keys/7
        tap _OkBtn
        wait 0.2
        tap _TradeBtn
        wait 0.2)");
    // Silver leaves the purse as soon as it is put on the table, before anyone approves.
    CHECK(State::CUR_AVATAR().mInventorySilverMoney < silver);
    bora.Ask(T::T_COMMUNITY, 8, mira.name.index, mira.name.unique);  // locks
    client.Play("wait 0.2\n tap _ApproveBtn\n wait text You approved");
    // Mira has already approved in both rounds. Bora's approval completes the trade, while going
    // back instead must still call it off.
    if (ends_well)
      bora.Ask(T::T_COMMUNITY, 9, mira.name.index, mira.name.unique);
    else
      client.Play("back");
    client.Play("wait 0.5");
    CHECK_FALSE(VHUIScene::Current()->CurrentDlgBox());
    CHECK_FALSE(mira.IsEngaged());
    // True if the silver is back exactly when the trade was called off, and gone exactly when it
    // went through.
    CHECK((State::CUR_AVATAR().mInventorySilverMoney == silver) == !ends_well);
  }
}
