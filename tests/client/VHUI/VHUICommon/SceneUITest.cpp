/*
 * Drives the scene's user interface with its real layers and windows: the dialog stack, message
 * boxes, the quit box, banners, the fader, the waiting panel and button groups. The rig maps
 * dialog ids to a plain Dialog that writes its events into a shared trace, and adds a "now" entry
 * whenever the current dialog changes, so the order of events can be compared as one string.
 * Closing and timing take effect in Frame(), so most checks depend on how many frames, and of what
 * length, ran before them.
 */
#include <doctest/doctest.h>

#include "client/VHApp/VHSceneName.h"
#include "client/VHAsset/VHAssetServer.h"
#include "client/VHDataTable/VHBroadcastMsgTable.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHUI/VHUICommon/VHConnectionWatch.h"
#include "client/VHUI/VHUICommon/VHUIEffectButton.h"
#include "client/VHUI/VHUICommon/VHUIIndicatorDlg.h"
#include "client/VHUI/VHUICommon/VHUIScene.h"
#include "engine/assets/Resources.h"
#include "engine/base/Log.h"
#include "engine/scene/Layout.h"
#include "engine/ui/Input.h"
#include "engine/ui/Pointer.h"

using VHEnum::E_DLG_ID;
using VHEnum::E_DLG_OPT;

namespace scene_ui_test {

// Shared by the dialogs, which have no pointer to the rig, and by the rig's own listener. An entry
// is the dialog's id followed by the event, such as "2close ".
std::string trace;

class Dialog : public VHUIDlgBox {
 public:
  void OnOpen() override { Note("open"); }
  void OnReopen() override { Note("reopen"); }
  void OnClose(int) override { Note("close"); }
  void Note(const char* what) { trace += std::to_string(static_cast<int>(DlgID)) + what + ' '; }
};
COMPONENT(Dialog);

class SceneUI : public VHUIScene {};
COMPONENT(SceneUI);

// Hands over what has gathered and leaves the trace empty, so a check sees just the events since
// the last call.
std::string Take() {
  return std::exchange(trace, {});
}

// A scene with the real layers and windows, and plain dialogs.
struct Rig : VHListener {
  Rig() {
    // The input object is global, so presses left by an earlier case are wiped before the engine
    // runs.
    engine::TheInput() = engine::Input();
    engine::UseResources("content/builtin");
    VHAssetServer::Initialize(engine);
    VHStringTable::Init();
    for (int id = 0; id < 400; ++id) VHAssetServer::UIClasses[id] = "Dialog";
    // Must follow the loop, which would otherwise overwrite it with the plain dialog.
    VHAssetServer::UIClasses[84] = "VHUIIndicatorDlg";
    engine.BuildInto(*engine.ActiveScene(), [&] {
      std::vector<std::string> problems;
      ui = engine::BuildLayout(engine::ParseJson(R"({"use": "ui/scene_ui", "SceneUI": {}})"),
                               problems)
               .GetComponent<VHUIScene>();
      CHECK(problems.empty());
    });
    VHMessenger<VHUIDlgBox*>::RegisterListener(VHMsnLRT::ADD_LISTENER, VHMsgID::CUR_DLG_BOX_CHANGED,
                                               {this, &Rig::OnChanged});
  }
  void OnChanged(VHUIDlgBox* d) {
    // A null dialog means that none is current any more and is written as "now0".
    trace += "now" + std::to_string(d ? static_cast<int>(d->DlgID) : 0) + ' ';
  }
  VHUIDlgBox* Open(int id, E_DLG_OPT opt = E_DLG_OPT::ShowCurrent) {
    return ui->OpenDlgBox(static_cast<E_DLG_ID>(id), {}, opt);
  }
  // The input frame has to end with the engine's frame, or a key pressed once would still count as
  // new in the next one.
  void Frame(double seconds = 1 / 60.0) {
    engine.Frame(seconds);
    engine::TheInput().EndFrame();
  }
  void Back() {
    engine::TheInput().Back();
    Frame();
  }

  // Declared before the router, which is constructed with a reference to it and is destroyed
  // first.
  engine::Engine engine;
  engine::PointerRouter router{engine};
  engine::Ref<VHUIScene> ui;
};

}  // namespace scene_ui_test
using scene_ui_test::Rig;
using scene_ui_test::Take;

TEST_CASE_FIXTURE(Rig, "the dialog stack moves when a closed dialog is gone") {
  Take();
  VHUIDlgBox* one = Open(1);
  // A second request for an open dialog returns the same object and leaves no second "open" in the
  // trace.
  CHECK(Open(1) == one);
  CHECK(Take() == "1open now1 ");

  SUBCASE("covered but shown") {
    VHUIDlgBox* two = Open(2);
    CHECK(one->Owner().IsActive());
    Take();
    two->Close(0);
    // Close() may be called twice before the frame runs. OnClose is then told twice, but the stack
    // moves once: a single "now1" follows.
    two->Close(0);
    // Close() doesn't take the dialog off the stack by itself; that happens in the next frame.
    CHECK(ui->CurrentDlgBox() == two);
    Frame();
    CHECK(Take() == "2close 2close now1 ");
    one->Close(0);
    Frame();
    CHECK(Take() == "1close now0 ");
  }
  SUBCASE("hidden until the other closes") {
    VHUIDlgBox* two = Open(2, E_DLG_OPT::HideCurrent);
    // Dialog 2 has hidden 1, and 3 now hides 2. Closing 3 brings back 2 alone, because 1 stays
    // hidden until the dialog that covered it has closed too.
    VHUIDlgBox* three = Open(3, E_DLG_OPT::HideAll);
    CHECK(!two->Owner().IsActive());
    Take();
    three->Close(0);
    Frame();
    CHECK(!one->Owner().IsActive());
    CHECK(Take() == "3close 2reopen now2 ");
    two->Close(0);
    Frame();
    CHECK(Take() == "2close 1reopen now1 ");
  }
  SUBCASE("opened from a close callback") {
    // The callback opens 3 while 2 is still on the stack. Removing 2 afterwards must not take 3
    // from the top, and closing 3 must lead to 1 and not to the dialog that is gone.
    ui->OpenDlgBox(static_cast<E_DLG_ID>(2), {}, E_DLG_OPT::ShowCurrent, [&](VHUIDlgBox&, int) {
        Open(3);
      })->Close(0);
    Frame();
    CHECK(static_cast<int>(ui->CurrentDlgBox()->DlgID) == 3);
    ui->CurrentDlgBox()->Close(0);
    Frame();
    CHECK(ui->CurrentDlgBox() == one);
  }
  SUBCASE("ten are remembered") {
    // With dialog 1 this makes twelve. Ten steps back close 12 down to 3, and after an eleventh
    // nothing is current: dialog 1 has dropped out of the stack's memory.
    for (int id = 2; id <= 12; ++id) Open(id);
    Frame();
    for (int id = 12; id > 2; --id) {
      CHECK(static_cast<int>(ui->CurrentDlgBox()->DlgID) == id);
      Back();
    }
    Back();
    CHECK(ui->CurrentDlgBox() == nullptr);
  }
  SUBCASE("all destroyed without a word") {
    Open(2);
    Take();
    // Neither dialog gets OnClose and no "now" is sent, so the trace starts with 5. Opening one
    // straight away must work, and a frame later it is the sole child left.
    ui->DestroyAllDlgBoxes();
    Open(5);
    Frame();
    CHECK(Take() == "5open now5 ");
    CHECK(ui->DlgBoxParent->Children().size() == 1);
  }
}

TEST_CASE_FIXTURE(Rig, "message boxes answer once, from the top") {
  std::vector<int> answers;
  const auto note = [&](VHUIMsgBox& box, int button) {
    // Packs box and button into one number: 21 is button 1 of box 2, and 10 is button 0 of box 1,
    // the answer that the back key gives.
    answers.push_back(box.UserData * 10 + button);
    box.Close(1);
  };
  Open(1);
  ui->OpenYesNoMsgBox("Sell it?", 1, note);
  auto* top = static_cast<VHUIMsgBox_YesNo*>(ui->OpenYesNoMsgBox("Sure?", 2, note));
  // The local origin of the button, carried to the screen, is where the finger goes down. The
  // press thus takes the real way through the pointer router.
  engine::TheInput().Press(0, engine::PlaceOnScreen(top->YesBtn->Owner()).Apply({}));
  Frame();
  engine::TheInput().Release(0);
  Frame();
  CHECK(answers == std::vector<int>{21});
  Back();
  CHECK(answers == std::vector<int>{21, 10});
  CHECK(ui->CurrentDlgBox() != nullptr);

  VHUIMsgBox* raised = ui->OpenYesNoMsgBox_Middle("Stop here?");
  const engine::Rect window = engine::RectOf(raised->Owner());
  // The far corner of the window in screen coordinates; a box that is raised must still end within
  // the screen's height.
  const engine::Vec2 corner = engine::PlaceOnScreen(raised->Owner())
                                  .Apply({window.x + window.width, window.y + window.height});
  CHECK(corner.y <= engine::Canvas::ScreenSize().y);
  raised->Close(0);
  Frame();

  // Twenty-one boxes can be open together. The next request gets null, so callers have to check
  // the result before using it.
  for (int i = 0; i <= 20; ++i) CHECK(ui->OpenOKMsgBox("x") != nullptr);
  CHECK(ui->OpenOKMsgBox("x") == nullptr);
  const auto* colored = static_cast<const VHUIMsgBox_OK*>(ui->OpenOKMsgBox("x"));
  CHECK(colored == nullptr);
  // Comes through although the ordinary boxes are at their limit, and it has a parent of its own.
  ui->OpenCriticalErrorMsgBox("gone");
  CHECK(ui->CriErrMsgBoxParent->Children().size() == 1);
}

TEST_CASE_FIXTURE(Rig, "a lost connection is told once, and its box leads back to the logo") {
  VH_GLOBAL_DATA::NetErrorState = 0;
  CHECK_FALSE(VHConnectionWatch::CheckNetwork());
  // The second call still reports no network but must not add a second box.
  CHECK_FALSE(VHConnectionWatch::CheckNetwork());
  REQUIRE(ui->CriErrMsgBoxParent->Children().size() == 1);
  ui->CriErrMsgBoxParent->GetComponentInChildren<VHUIMsgBox_OK>()->OKBtn->OnPointerClick({});
  Frame();
  CHECK(engine.ActiveScene()->name == VHSceneName::LOGO);
  VH_GLOBAL_DATA::NetErrorState = 0;
}

TEST_CASE_FIXTURE(Rig, "the back key opens and closes the quit box") {
  Back();
  auto* box = ui->AppQuitBoxParent->GetComponentInChildren<VHUIAppQuitBox>();
  REQUIRE(box);
  CHECK(!box->GoToCharSceneBtn->Owner().IsActive());
  Back();
  CHECK(ui->AppQuitBoxParent->Children().empty());
  // While a lock is held the back key opens nothing.
  ui->LockABB(VHABBLockID::Unknown);
  Back();
  CHECK(ui->AppQuitBoxParent->Children().empty());
}

TEST_CASE_FIXTURE(Rig, "banners show for their time and queue up") {
  auto* toast = ui->NotiWndParent->GetComponentInChildren<VHUICommonMsg>();
  auto* notice = ui->NotiWndParent->GetComponentInChildren<VHUINoticeMsg>();
  ui->ShowErrorMsg("no");
  Frame(2);
  ui->ShowCommonMsg("yes");
  // The second message starts the time anew: 4.9 seconds after the first one the toast is still
  // up.
  Frame(2.9);
  CHECK(toast->Owner().IsActive());
  Frame(0.2);
  Frame(0.3);
  // In 0.3 seconds the alpha has lost 0.6, as in a linear fade of half a second. Another 0.3 goes
  // past its end, and the toast is switched off.
  CHECK(toast->MsgLbl->color.a == doctest::Approx(0.4f));
  Frame(0.3);
  CHECK(!toast->Owner().IsActive());

  VH_BROADCAST_MSG_DATA row{.mShowTitle = true, .mShowCommon = true, .mMessageIndex = 108};
  ui->ShowBroadcastMsg(&row);  // one argument fewer than the text asks for is no reason to fail
  CHECK(!toast->Owner().IsActive());  // the notice says it
  ui->ShowCommonMsg("first");
  for (int i = 0; i < 105; ++i) ui->ShowNoticeMsg(std::to_string(i));
  Frame(0.1);
  CHECK(notice->MsgLbl->tint.a == 0);  // the toast stands in its place
  for (int i = 0; i < 101; ++i) Frame(5);
  // The last notice shown is 98, so the first 99 of the 105 were kept, and 99 to 104 were dropped
  // because the queue was full.
  CHECK(notice->MsgLbl->Get() == "98");
  Frame(5);
  CHECK(!notice->Owner().IsActive());

  constexpr int kGate = 1;
  // The three share a key. A is already on show and stays; B still waits and is replaced by C. The
  // notice without a key keeps its place behind them.
  for (const char* holder : {"A", "B", "C"}) notice->ShowMessage(holder, kGate);
  ui->ShowNoticeMsg("other");
  CHECK(notice->MsgLbl->Get() == "A");
  Frame(5);
  CHECK(notice->MsgLbl->Get() == "C");  // what B did is long past
  Frame(5);
  CHECK(notice->MsgLbl->Get() == "other");
}

TEST_CASE_FIXTURE(Rig, "a question that nobody answers means no") {
  auto* popup = VHAssetServer::CreateUIObjFromResource<VHUICommunityGaugePopup>(
      "ui/prefab/common/ui_gauge_popup_com", ui->MsgBoxParent.Get());
  std::vector<int> answers;
  popup->AcceptorOpen("Trade", "With Bora?", 5, [&](int a) { answers.push_back(a); });
  Frame(2.5);
  CHECK(popup->ProgressBar->fill == doctest::Approx(0.5f));
  Frame(2.5);
  // Exactly five seconds are not yet over the limit. The next frame passes it, answers 0 once and
  // takes the popup away.
  CHECK(answers.empty());
  Frame();
  Frame();
  CHECK(answers == std::vector<int>{0});
  CHECK(ui->MsgBoxParent->Children().empty());
}

TEST_CASE_FIXTURE(Rig, "a fade ends opaque or gone, a short wait shows no spinner") {
  const engine::TaskHandle out = engine.StartTask(ui->FadeOut({0, 0, 0, 1}, 0.3f));
  Frame(0.2);
  CHECK(out.IsRunning());
  Frame(0.2);
  CHECK(!out.IsRunning());
  auto* fader = ui->SafeArea->GetComponentInChildren<VHUIFader>();
  CHECK(fader->FadeImage->color.a == 1);
  // With a duration of 0 the fade is over within StartTask, so the image is off before any frame
  // has run.
  engine.StartTask(ui->FadeIn({0, 0, 0, 1}, 0));
  CHECK(!fader->FadeImage->Owner().IsActive());

  ui->ActivateNetProcessPanel(true);
  Frame();
  Frame(0.4);
  // After about 0.42 seconds the panel still hides its spinner; after about 0.92 it shows it.
  CHECK(!ui->NetProcessPanel->IndicatorObj->IsActive());
  Frame(0.5);
  CHECK(ui->NetProcessPanel->IndicatorObj->IsActive());
}

TEST_CASE_FIXTURE(Rig, "one button of a group has the highlight, before its action runs") {
  VHUIEffectButtonGroup group, other;
  std::vector<VHUIEffectButton*> buttons;
  std::string seen;
  for (int i = 0; i < 2; ++i) {
    engine::GameObject& o = engine::GameObject::Create("tab", ui->ContentsParent.Get());
    VHUIEffectButton& b = o.AddComponent<VHUIEffectButton>();
    b._Button = &o.AddComponent<VHUIButton>();
    b._EffectImage = &o.AddComponent<engine::Image>();
    buttons.push_back(&b);
    group.RegisterButtonGroup(&b);
    // Registering the same button again must not count it twice.
    group.RegisterButtonGroup(&b);
    // Notes whether the second button is lit at the moment an action runs. Clicking it gives 1 and
    // clicking the first gives 0, hence "10"; a highlight set after the action would turn this
    // round.
    b.SetButton(
        &group, [&] { seen += buttons[1]->_EffectImage->IsEnabled() ? "1" : "0"; }, -1);
  }
  CHECK(group.Count() == 2);
  group.RefreshGroupUI(0);
  buttons[1]->_Button->OnPointerClick({});
  buttons[0]->_Button->OnPointerClick({});
  CHECK(seen == "10");
  // A group refuses a button that was registered with another one.
  CHECK_THROWS(other.NotiftyEffectOn(buttons[0]));
}
