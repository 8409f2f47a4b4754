/*
 * Runs the tutorial as a table of steps: each row says what to do when its page is left. Advance
 * hides the page, runs the row's action, sets the touch hint and shows the next page. Buttons, a
 * swipe or a long press lead to Advance, depending on the step. Actions open and close the real
 * dialogs, and OnClose tidies up whatever is still open when the player skips.
 */
#include "client/VHUI/VHUIGame/VHUITutorial/VHUITutorial.h"

#include "client/VHDefine/E_EXTRA_SOUND_TYPE.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHSoundManager/VHSoundManager.h"
#include "client/VHUI/VHUIGame/VHUIGame/VHUIGame.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Motion.h"

COMPONENT(VHUITutorial);
COMPONENT(VHUITutorial_arrowAnim);

// Row numbers in kSteps, counted from 0. They must move along when rows are added or removed
// before them.
static constexpr int kSwipeStep = 5, kHoldStep = 6;

// What leaving each step does. A step that can't open its dialog goes on where that would close.
struct VHTutorialSteps {
  using T = VHUITutorial;
  enum Hint : bool { KEEP, HIDE };  // the one that asks for a touch
  struct Step {
    Hint hint;
    bool (*leave)(T& t);  // false: it couldn't open what the next steps explain
    // Needed wherever leave can return false: Advance jumps to this row, and the default 0 would
    // lead back to the start.
    int closing = 0;      // the step that closes it
  };

  static bool Nothing(T&) { return true; }
  template <VHEnum::E_DLG_ID id>
  static bool Open(T& t) {
    return t.OpenStepDlg(id);
  }
  template <VHEnum::E_DLG_ID id, int value>
  static bool OpenWith(T& t) {
    return t.OpenStepDlg(id, value);
  }
  static bool Close(T& t) {
    t.CloseStepDlg();
    return true;
  }
  static bool RegisterKey(T&) {
    VH_NETWORK_OBJECT::Instance().T_SET_ITEM_HOTKEY(1, 3, 40, 1);
    return true;
  }
  static bool OpenZones(T& t) {
    HUD().OpenZoneInfoDlg();
    // The HUD opens this window without OpenStepDlg, so the tutorial has to be raised above it
    // here.
    t.Owner().SetAsLastSibling();
    return HUD()._ZoneInfoDlg.Get() != nullptr;
  }
  template <int tab>
  static bool PressZoneTab(T&) {
    HUD().MoveTabBtnClickForTutorial(tab);
    return true;
  }
  static bool CloseZones(T&) {
    HUD().CloseZoneInfoDlg();
    // The menu stays open over the following steps until CloseWithMenu shuts it.
    Menu().Open();
    return true;
  }
  static bool CloseWithMenu(T& t) {
    Menu().Close();
    return Close(t);
  }
  static bool TellWars(T&) {
    VHMessenger<int>::Broadcast(VHMsgID::UI_TUTO_MSG, 0);
    return true;
  }
  static bool CloseToQuest(T& t) {
    HUD().LEFT_MENU->OpenQuestPanel(false);
    return Close(t);
  }
  static VHUIGameHUD& HUD() { return *VHUIGame::Instance->HUD; }
  static VHUIMainMenu& Menu() { return *HUD().MAIN_MENU; }

  static const Step kSteps[];
};

using enum VHEnum::E_DLG_ID;

// The hint in a row is for the page that follows it: row 4 has HIDE, so page 5, which waits for a
// swipe, doesn't ask for a touch. The third value is the number of the row that closes what this
// one opens, as with CHARACTER in row 0, closed in row 3.
const VHTutorialSteps::Step VHTutorialSteps::kSteps[] = {
    {KEEP, Open<CHARACTER>, 3},
    {KEEP, Nothing},
    {HIDE, Nothing},
    {HIDE, Close},
    {HIDE, Nothing},
    {HIDE, RegisterKey},
    {HIDE, OpenWith<HOT_KEY_REGISTER, 7>, 7},
    {HIDE, Close},
    {KEEP, Open<AUTO_HUNTING_OPTION>, 15},
    {KEEP, Nothing},
    {KEEP, Nothing},
    {KEEP, Nothing},
    {KEEP, Nothing},
    {KEEP, Nothing},
    {HIDE, Nothing},
    {HIDE, Close},
    {KEEP, OpenZones, 19},
    {KEEP, PressZoneTab<0>},
    {HIDE, PressZoneTab<1>},
    {HIDE, CloseZones},
    {HIDE, OpenWith<FORGE, 0>, 21},
    {HIDE, Close},
    {KEEP, Open<SKILL>, 24},
    {HIDE, Nothing},
    {HIDE, CloseWithMenu},
    {KEEP, Open<BATTLE>, 31},
    {KEEP, Nothing},
    {HIDE, Nothing},
    {HIDE, TellWars},
    {HIDE, Nothing},
    {HIDE, Nothing},
    {KEEP, CloseToQuest},
    {KEEP, Nothing},
};

void VHUITutorial::Fields(engine::FieldVisitor& f) {
  VHUIDlgBox::Fields(f);
  // One page more than there are rows: the last one is shown after the final row has run, and
  // leaving it closes the tutorial.
  f(FIELD(_Steps), static_cast<int>(std::size(VHTutorialSteps::kSteps)) + 1);
  f(FIELD(_StepBtn), 1);
  f(FIELD(_SkipBtns), 1);
  f(FIELD(_TouchTxtObj));
}

void VHUITutorial::OnCreated() {
  for (const auto& button : _StepBtn) button->onClick = [this] { Advance(); };
  for (const auto& button : _SkipBtns) button->onClick = [this] { Close(0); };
}

void VHUITutorial::OnOpen() {
  VHSoundManager::PLAY_EXTRA_SOUND(VHEnum::OPEN_TUTORIAL);
  _TouchTxtObj->SetActive(false);
  ShowStep(true);
}

// Back to the game, from whatever it was explaining.
void VHUITutorial::OnClose(int) {
  // Skipping can happen at any step, so the dialog, the zone window and the menu are all closed
  // here.
  CloseStepDlg();
  VHTutorialSteps::HUD().CloseZoneInfoDlg();
  VHTutorialSteps::Menu().Close();
}

void VHUITutorial::Advance() {
  const auto& steps = VHTutorialSteps::kSteps;
  _TouchTxtObj->SetActive(true);
  if (_StepCount >= std::ssize(steps)) return Close(0);
  ShowStep(false);
  // If CHARACTER doesn't open in row 0, the count goes to 3, row 3 closes, and page 4 comes next;
  // pages 1 to 3 would explain a dialog that isn't there.
  if (!steps[_StepCount].leave(*this)) {
    _StepCount = steps[_StepCount].closing;
    steps[_StepCount].leave(*this);
  }
  // The count still names the row just run, after a jump the closing one; its hint counts, so this
  // must come before the increment.
  if (steps[_StepCount].hint == VHTutorialSteps::HIDE) _TouchTxtObj->SetActive(false);
  ++_StepCount;
  ShowStep(true);
}

void VHUITutorial::ShowStep(bool val) {
  if (_StepCount < std::ssize(_Steps)) _Steps[_StepCount]->SetActive(val);
}

bool VHUITutorial::OpenStepDlg(VHEnum::E_DLG_ID id, std::any value) {
  _StepDlg = VHUIScene::Current()->OpenDlgBox(id, std::move(value));
  Owner().SetAsLastSibling();  // over what it explains
  return _StepDlg.Get() != nullptr;
}

void VHUITutorial::CloseStepDlg() {
  if (_StepDlg) _StepDlg->Close(0);
}

// ---- Gestures

void VHUITutorial::OnPointerDown(const engine::Pointer& p) {
  _DownPos = p.position;
  _DownTime = engine::TheClock().RealTime();
  _Holding = _StepCount == kHoldStep;
}

void VHUITutorial::OnPointerUp(const engine::Pointer& p) {
  constexpr float kSwipe = 0.05f;  // of the screen's width
  _Holding = false;
  // The length ignores the direction. On a screen 1000 wide the finger must end more than 50 from
  // where it went down.
  if (_StepCount == kSwipeStep &&
      (p.position - _DownPos).Length() > kSwipe * engine::Canvas::ScreenSize().x)
    Advance();
}

void VHUITutorial::OnUpdate() {
  constexpr double kLongPress = 1.2;
  if (!_Holding || engine::TheClock().RealTime() - _DownTime <= kLongPress) return;
  // Cleared before Advance, so that one long press moves on by one step and not again in the next
  // frame.
  _Holding = false;
  Advance();
}

// ---- Arrows

void VHUITutorial_arrowAnim::OnEnabled() {
  // Indexed by E_ARROW_DIR, RIGHT to DOWN. DRAGING is 4 and lies outside, so it must not reach
  // this table.
  constexpr engine::Vec2 kWays[] = {{10, 0}, {-10, 0}, {0, 10}, {0, -10}};
  engine::Tweens& tweens = engine::Engine::Get().TheTweens();
  if (_ArrowDir != DRAGING) {
    engine::Tween move =
        engine::MoveTo(Owner(), _StartPos + kWays[_ArrowDir], 0.5, engine::Ease::OutExpo);
    move.loop = engine::Loop::PingPong;
    _Tweener = tweens.Start(std::move(move));
    return;
  }
  // A dragging arrow slides 80 and then fades out, over and over; without an image there is
  // nothing to fade and it stays still.
  auto* image = Owner().GetComponent<engine::Image>();
  if (!image) return;
  _Tweener = tweens.Start(engine::TweenSequence{
      .steps = {engine::MoveTo(Owner(), _StartPos + engine::Vec2{0, 80}, 1, engine::Ease::OutExpo),
                engine::FadeTo(*image, 0, 0.5, engine::Ease::Linear)},
      .endless = true,
      .finished = nullptr});
}

void VHUITutorial_arrowAnim::OnDisabled() {
  // The tween is stopped first, so it can't move the arrow again after the reset. The next
  // OnEnabled then starts from the same place.
  _Tweener.Kill();
  Owner().Rect().position = _StartPos;
}
