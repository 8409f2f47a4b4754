/*
 * Wires up a box that closes, changes the scene or quits the app. Both scene changes go through
 * LeaveFor, which can refuse them with a notice and leave the box open; closing and quitting don't
 * ask. Otherwise the box is destroyed before the way out is taken.
 */
#include "client/VHUI/VHUICommon/VHUIAppQuitBox.h"

#include "client/VHApp/VHApp.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"
#include "engine/base/Random.h"

COMPONENT(VHUIAppQuitBox);

namespace {
constexpr int kNotInBattle = 150_str;
constexpr int kPictures = 4;
}  // namespace

void VHUIAppQuitBox::Fields(engine::FieldVisitor& f) {
  f(FIELD(CloseBtn));
  f(FIELD(GoToStartSceneBtn));
  f(FIELD(GoToCharSceneBtn));
  f(FIELD(GameEndBtn));
  f(FIELD(NoticeMsg));
  f(FIELD(BgMain), engine::optional);
  f(FIELD(BgImgs), engine::optional);
  f(FIELD(_Titles), engine::optional);
}

void VHUIAppQuitBox::OnCreated() {
  NoticeMsg->Owner().SetActive(false);
  for (std::size_t i = 0; i < _Titles.size() && i < 2; ++i)
    if (_Titles[i]) _Titles[i]->SetActive(i == 1);
  // Read once, at creation: the function must be set by then for this button to show.
  GoToCharSceneBtn->Owner().SetActive(GotoCharSelectScene != nullptr);
  CloseBtn->onClick = [this] { OnABB(); };
  GoToStartSceneBtn->onClick = [this] { LeaveFor(VHApp::GotoStartScene); };
  GoToCharSceneBtn->onClick = [this] { LeaveFor(GotoCharSelectScene); };
  GameEndBtn->onClick = [this] {
    Owner().Destroy();
    VHApp::QuitApp();
  };
}

void VHUIAppQuitBox::LeaveFor(const std::function<void()>& scene) {
  // Without GotoCharSelectScene the rules scene isn't asked at all.
  if (GotoCharSelectScene &&
      (TheRulesScene.IsMyPlayerInBattle() || TheRulesScene.IsMyPlayerStunned()))
    return NoticeMsg->ShowMessage(VHStringTable::Get(kNotInBattle));
  // The copy keeps the call valid if GotoCharSelectScene is replaced meanwhile.
  const auto go = scene;
  Owner().Destroy();
  if (go) go();
}

void VHUIAppQuitBox::Open() {
  NoticeMsg->Owner().SetActive(false);
  const int count = std::min<int>(kPictures, static_cast<int>(BgImgs.size()));
  // Six pictures give a count of 4, two give 2; with none BgMain keeps its sprite.
  if (BgMain && count > 0) BgMain->sprite = BgImgs[engine::RandomInt(0, count)];
  ShowOnTop();
}

bool VHUIAppQuitBox::OnABB() {
  Owner().Destroy();
  return true;
}
