/*
 * Plays the reveal of a list of items, from the flight of sealed sockets to their opening
 * together. OnOpen picks a layout from the results, fills its sockets, fits the timeline and
 * starts it; OnTimelineStopped then sets the sockets idle and offers the button that opens them. A
 * skip moves the timeline to its end, and the same handler goes on to open the sockets without a
 * press. _CurOpeningType indexes layouts, players and dark backgrounds alike, so OnOpen sets it
 * before the steps that use it.
 */
#include "client/VHUI/VHUIGame/VHUIGacha/VHUIGachaDlg.h"

#include <algorithm>

#include "client/VHDefine/E_EXTRA_SOUND_TYPE.h"
#include "client/VHDefine/VHPPK.h"
#include "client/VHSoundManager/VHSoundManager.h"
#include "client/VHUtils/VHContentUtils/VHItemRow.h"
#include "engine/services/Preferences.h"
#include "engine/ui/Motion.h"

COMPONENT(VHUIGachaDlg);

bool VHUIGachaDlg::IsSinGrade(const ITEM_FACTOR& item) {
  constexpr int kSin = 4;
  return VHItemRow(item).Grade() == kSin;
}

// Takes one from the number of highest-grade items and clamps it to 0 to 2: none or one gives 0,
// two give 1, three or more give 2. An empty list comes to -1 before the clamp, hence 0.
int VHUIGachaDlg::OpeningTypeOf(const std::vector<ITEM_FACTOR>& results) {
  return static_cast<int>(std::clamp<long>(std::ranges::count_if(results, IsSinGrade) - 1, 0, 2));
}

void VHUIGachaDlg::Fields(engine::FieldVisitor& f) {
  VHUIDlgBox::Fields(f);
  f(FIELD(_PDObjs), 3);
  f(FIELD(_PDs), 3);
  f(FIELD(_ItemOpenCountClips), engine::optional);
  f(FIELD(_itemSockets_A), 10);
  f(FIELD(_itemSockets_B), 10);
  f(FIELD(_itemSockets_C), 10);
  f(FIELD(_BgBlackImgs), 3);
  f(FIELD(_ItemInfoPopup));
  f(FIELD(_CloseBtn));
  f(FIELD(_OpenAllBtn));
  f(FIELD(_SkipStateBtn));
  f(FIELD(_SkipBtn));
  f(FIELD(_SkipStateImg));
}

void VHUIGachaDlg::OnCreated() {
  _IsSkipState = engine::ThePreferences().GetInt(VHPPK::GACHA_DRAGON_SKIP, 0) == 1;
  _CloseBtn->onClick = [this] { Close(0); };
  _OpenAllBtn->onClick = [this] { OnOpenAllBtnClick(); };
  _SkipStateBtn->onClick = [this] { OnSkipStateBtnClick(); };
  _SkipBtn->onClick = [this] { OnSkipBtnClick(); };
}

// The handlers are hung on here and taken off in OnDisabled, so a timeline that stops while the
// dialog is disabled calls nothing in it.
void VHUIGachaDlg::OnEnabled() {
  VHUIDlgBox::OnEnabled();
  for (const auto& player : _PDs)
    player->on_stopped = [this](engine::Timeline&) { OnTimelineStopped(); };
}

void VHUIGachaDlg::OnDisabled() {
  for (const auto& player : _PDs)
    if (player) player->on_stopped = nullptr;
  // The choice is stored here and not at each press; the bool becomes 0 or 1, and OnCreated
  // compares it with 1.
  engine::ThePreferences().SetInt(VHPPK::GACHA_DRAGON_SKIP, _IsSkipState);
  VHUIDlgBox::OnDisabled();
}

// While the item popup is up, back closes just that and reports the press as handled; the next
// press reaches the base class.
bool VHUIGachaDlg::OnABB() {
  if (!_ItemInfoPopup->IsActive()) return VHUIDlgBox::OnABB();
  _ItemInfoPopup->OnClickCloseBtn();
  return true;
}

// ---- Playing

void VHUIGachaDlg::OnOpen() {
  if (const auto* results = std::any_cast<std::vector<ITEM_FACTOR>>(&DlgValue))
    _ResultItemList = *results;
  _CurOpeningType = OpeningTypeOf(_ResultItemList);
  for (int i = 0; i < static_cast<int>(_PDObjs.size()); ++i)
    _PDObjs[i]->SetActive(i == _CurOpeningType);
  _ItemInfoPopup->Owner().SetActive(false);
  _CloseBtn->Owner().SetActive(false);
  _OpenAllBtn->Owner().SetActive(false);
  _SkipBtn->Owner().SetActive(true);
  _SkipStateImg->SetActive(_IsSkipState);
  // FillSockets must come first: FitTimeline picks its clip by the length of _CurSockets.
  FillSockets();
  FitTimeline();
  // With the setting on, the flight and its opening sound are left out.
  if (_IsSkipState) return OnSkipBtnClick();
  _PDs[_CurOpeningType]->Play();
  VHSoundManager::PLAY_EXTRA_SOUND(VHEnum::EXTRA_SOUND_511);
}

void VHUIGachaDlg::FillSockets() {
  _CurSockets = _CurOpeningType == 0   ? _itemSockets_A
                : _CurOpeningType == 1 ? _itemSockets_B
                                       : _itemSockets_C;
  // Seven results in ten sockets fill seven and hide three; results beyond the last socket are not
  // shown.
  const std::size_t count = std::min(_ResultItemList.size(), _CurSockets.size());
  for (std::size_t i = 0; i < _CurSockets.size(); ++i) {
    _CurSockets[i]->Owner().SetActive(i < count);
    if (i < count)
      _CurSockets[i]->Init(_ResultItemList[i],
                           [this, i] { OnItenInfoBtnClick(static_cast<int>(i)); });
  }
  // The idle and opening steps walk this list, so hidden sockets have to leave it. It is a copy,
  // and the layout's own list keeps its length.
  _CurSockets.resize(count);
}

// Gives the steps of the last track the clip for this number of items: four items take index 3.
// With more items than clips the last clip serves; with no clips, which are optional, the track
// stays as it is.
void VHUIGachaDlg::FitTimeline() {
  auto& tracks = _PDs[_CurOpeningType]->tracks;
  const std::size_t clips = std::min(_CurSockets.size(), _ItemOpenCountClips.size());
  if (tracks.empty() || clips == 0) return;
  for (engine::Timeline::Step& step : tracks.back().steps)
    step.clip = _ItemOpenCountClips[clips - 1];
}

void VHUIGachaDlg::OnSkipBtnClick() {
  // Set before Stop, because OnTimelineStopped reads it to decide whether to open at once.
  _IsSkipBtnClicked = true;
  _SkipBtn->Owner().SetActive(false);
  engine::Timeline& player = *_PDs[_CurOpeningType];
  player.SetTime(player.Length());
  player.Evaluate();
  player.Stop();
}

void VHUIGachaDlg::OnTimelineStopped() {
  for (const auto& socket : _CurSockets) socket->StartIdle();
  VHSoundManager::PLAY_EXTRA_SOUND(VHEnum::EXTRA_SOUND_513);
  _SkipBtn->Owner().SetActive(false);
  _OpenAllBtn->Owner().SetActive(true);
  if (_IsSkipBtnClicked) OnOpenAllBtnClick();
}

void VHUIGachaDlg::OnOpenAllBtnClick() {
  constexpr float kDark = 160 / 255.f;
  for (const auto& socket : _CurSockets) socket->OpenFX();
  // The same 0.4 as in VHUIGachaSocket::OpenFX, so the sound falls together with the items'
  // appearance.
  CallLater("Sound", 0.4, [] { VHSoundManager::PLAY_EXTRA_SOUND(VHEnum::EXTRA_SOUND_514); });
  _OpenAllBtn->Owner().SetActive(false);
  _CloseBtn->Owner().SetActive(true);
  engine::Engine::Get().TheTweens().Start(
      engine::FadeTo(*_BgBlackImgs[_CurOpeningType], kDark, 0.4));
}

// ---- Buttons

void VHUIGachaDlg::OnSkipStateBtnClick() {
  _IsSkipState = !_IsSkipState;
  _SkipStateImg->SetActive(_IsSkipState);
}

void VHUIGachaDlg::OnItenInfoBtnClick(int itemIdx) {
  _ItemInfoPopup->Owner().SetActive(true);
  _ItemInfoPopup->SetInfo(0, _ResultItemList[itemIdx], VHEnum::E_ITEM_INFO_FROM::GACHA_DRAGON);
}
