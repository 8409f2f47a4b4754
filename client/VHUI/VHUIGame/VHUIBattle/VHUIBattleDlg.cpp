/*
 * Fills the battle dialog, one section for each kind of war, and draws the button with its on and
 * off pictures. Each section reads the shared world state or looks up the player's own war, then
 * writes its labels through the helpers at the top, which hide a label without a text. The
 * sections are filled once on creation, and messages run the same methods again when something
 * changes. A player without a war in a section sees the notice for that instead of field and
 * levels.
 */
#include "client/VHUI/VHUIGame/VHUIBattle/VHUIBattleDlg.h"

#include "client/VHDefine/VHStrID.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHUI/VHUIGame/VHUIGame/VHUIGame.h"
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIHudContent/VHUIWar/VHWarTexts.h"
#include "client/VHUtils/VHContentUtils/VHBattleUtil.h"
#include "client/VHUtils/VHContentUtils/VHTribeUtil.h"
#include "client/VHUtils/VHContentUtils/VHZoneUtil.h"
#include "engine/base/Format.h"

COMPONENT(VHUIBattleDlg);
COMPONENT(VHUIBattleButton);

using Battle = VHBattleUtil;
using Label = VHUIBattleDlg::Label;
using State = VH_GLOBAL_DATA;

namespace {

// Without a text it is hidden.
void Show(const Label& label, const std::string& text) {
  label->Set(text);
  label->Owner().SetActive(!text.empty());
}

// The field and the levels of my war, or that there is none.
void ShowWar(const VH_WARZONE_DATA* war, const Label& title, const Label& levels,
             const Label& cantJoin) {
  Show(title, war ? VHZoneUtil::GetMapName(war->mZoneNumber) : "");
  Show(levels, war ? VHWarTexts::LevelRange(*war) : "");
  cantJoin->Owner().SetActive(!war);
}

// Shows that the war is on, or else when it starts next. If next finds no hour, the label keeps
// what it had, so ShowZone49 and ShowZone801 blank it beforehand.
void ShowNextStart(const Label& label, bool isOn, bool (*next)(int& hour)) {
  int hour = 0;
  if (isOn)
    Show(label, VHStringTable::Get(95006_str));
  else if (next(hour))
    Show(label, VHWarTexts::TimeToStart(hour));
}

// Tribe 0 means that nobody holds it; the empty text makes Show hide the label.
std::string HeldBy(int tribe) {
  return tribe == 0
             ? ""
             : engine::Format(VHStringTable::Get(92013_str), VHTribeUtil::GetTribeColorName(tribe));
}

}  // namespace

void VHUIBattleDlg::Fields(engine::FieldVisitor& f) {
  VHUIDlgBox::Fields(f);
  f(FIELD(_ContentScroll));
  f(FIELD(_JeongStoneLabel));
  f(FIELD(_SaStoneLabel));
  f(FIELD(_MaStoneLabel));
  f(FIELD(_MonStoneLabel));
  f(FIELD(_Zone38OccupyTribe));
  f(FIELD(_Zone38NextTimeLabel));
  f(FIELD(_Zone49WarFieldTitle));
  f(FIELD(_Zone49WarFieldLv));
  f(FIELD(_Zone49CantPartipate));
  f(FIELD(_Zone49CurOccupyTribe));
  f(FIELD(_Zone49NextTimeLabel));
  f(FIELD(_Zone160WarFieldTitle));
  f(FIELD(_Zone160WarFieldLv));
  f(FIELD(_Zone160CantPartipate));
  f(FIELD(_Zone160NextTimeLabel));
  f(FIELD(_Zone851Title));
  f(FIELD(_Zone851Lv));
  f(FIELD(_Zone851CantPartipate));
  f(FIELD(_Zone801Title));
  f(FIELD(_Zone801Lv));
  f(FIELD(_Zone801CantPartipate));
  f(FIELD(_Zone801NextTimeLabel));
}

// Fills each section, as the messages only report later changes.
void VHUIBattleDlg::OnCreated() {
  VHUIDlgBox::OnCreated();
  ShowZone851();
  ShowZone801();
  ShowTribeWars();
  ShowZone38();
  ShowStones();
}

// One message renews zones 49 and 160 together. Zone 851 has no listener, so its section stays as
// it was filled on creation.
void VHUIBattleDlg::RegisterMsgListeners(VHMsnLRT val) {
  using D = VHUIBattleDlg;
  VHMessenger<>::RegisterListener(val, VHMsgID::ZONE38_TYPE_STATE_UPDATE, {this, &D::ShowZone38});
  VHMessenger<>::RegisterListener(val, VHMsgID::ZONE49_TYPE_START_UI_UPDATE,
                                  {this, &D::ShowTribeWars});
  VHMessenger<>::RegisterListener(val, VHMsgID::TRIBE_STONE_INFO_REFRESH, {this, &D::ShowStones});
  VHMessenger<>::RegisterListener(val, VHMsgID::ZONE801_TYPE_START, {this, &D::ShowZone801});
  VHMessenger<int>::RegisterListener(val, VHMsgID::UI_TUTO_MSG, {this, &D::UI_TUTO_MSG});
}

void VHUIBattleDlg::OnOpen() {
  // Without a game screen the dialog opens with no top menu bar.
  if (VHUIGame::Instance)
    VHUIGame::Instance->OpenTopMenuBar(*this, VHStringTable::Get(11320_str),
                                       VHUITopMenuBar::E_BAR_TYPE::TYPE0);
}

// The number is ignored: any tutorial message scrolls the content to its end.
void VHUIBattleDlg::UI_TUTO_MSG(int) {
  _ContentScroll->ShowEnd();
}

// ---- The sections

void VHUIBattleDlg::ShowStones() {
  _JeongStoneLabel->Set(VHTribeUtil::GetTribe_Stone_1_Location());
  _SaStoneLabel->Set(VHTribeUtil::GetTribe_Stone_2_Location());
  _MaStoneLabel->Set(VHTribeUtil::GetTribe_Stone_3_Location());
  _MonStoneLabel->Set(VHTribeUtil::GetTribe_Stone_Mon_Location());
}

// Holder and next battle come from the world state and the clock texts, not from a war of the
// player's, so this section has no notice for those who can't join.
void VHUIBattleDlg::ShowZone38() {
  Show(_Zone38OccupyTribe, HeldBy(State::G_WORLD_INFO.mZONE_038_BATTLE_WIN_TRIBE));
  Show(_Zone38NextTimeLabel, VHWarTexts::NextZone38Battle());
}

void VHUIBattleDlg::ShowTribeWars() {
  ShowZone49();
  ShowZone160();
}

void VHUIBattleDlg::ShowZone49() {
  constexpr int kOn = 2;
  const VH_WARZONE_DATA* war = nullptr;
  // The result is read from the pointer, which starts as null; the other sections do the same.
  Battle::TRY_GET_MY_ZONE49_WAR_ZONE_DATA(war);
  ShowWar(war, _Zone49WarFieldTitle, _Zone49WarFieldLv, _Zone49CantPartipate);
  // Both labels are blanked before the early return, so nothing of a former war stays when the
  // player has none now.
  Show(_Zone49CurOccupyTribe, "");
  Show(_Zone49NextTimeLabel, "");
  if (!war) return;
  const G_WORLD_INFO& world = State::G_WORLD_INFO;
  // The war's mIndex counts from 1 and the world's arrays from 0: war 3 is found at index 2.
  const std::int64_t index = std::int64_t{war->mIndex} - 1;
  Show(_Zone49CurOccupyTribe, HeldBy(VHWorldNumber(world.mZone049TypeWinTribe, index)));
  // State 2 alone counts as on here, whereas zone 160 takes a range.
  ShowNextStart(_Zone49NextTimeLabel, VHWorldNumber(world.mZone049TypeState, index) == kOn,
                Battle::GetNextZone49HourInServer);
}

void VHUIBattleDlg::ShowZone160() {
  enum { kOpen = 2, kFought = 4 };
  const VH_WARZONE_DATA* war = nullptr;
  Battle::TRY_GET_MY_ZONE160_WAR_ZONE_DATA(war);
  ShowWar(war, _Zone160WarFieldTitle, _Zone160WarFieldLv, _Zone160CantPartipate);
  if (!war) return Show(_Zone160NextTimeLabel, "");
  // The world's states for zone 160 are looked up by the place of the player's war in their order,
  // not by mIndex as for zone 49.
  const int band = Battle::GetOrderMyZone160War(war);
  const int state = VHWorldNumber(State::G_WORLD_INFO.mZone160TypeState, band);
  // States 2 to 4 count as on: 3 shows the running text, while 1 or 5 leads to the time of the
  // next start.
  ShowNextStart(_Zone160NextTimeLabel, IsBetween(state, kOpen, kFought),
                Battle::GetNextZone160HourInServer);
}

void VHUIBattleDlg::ShowZone851() {
  const VH_WARZONE_DATA* war = nullptr;
  Battle::TRY_GET_MY_ZONE851_WAR_ZONE_DATA(war);
  ShowWar(war, _Zone851Title, _Zone851Lv, _Zone851CantPartipate);
}

void VHUIBattleDlg::ShowZone801() {
  const VH_WARZONE_DATA* war = nullptr;
  Battle::TRY_GET_MY_ZONE801_WAR_ZONE_DATA(war);
  ShowWar(war, _Zone801Title, _Zone801Lv, _Zone801CantPartipate);
  // Blanked first, because without a war nothing below writes to it.
  Show(_Zone801NextTimeLabel, "");
  // Only the way there tells that it is open.
  const bool isOpen =
      VHUIGame::Instance &&
      VHUIGame::Instance->HUD->DungeonPanel->_ZONE801_TYPE_Btn->Owner().IsActiveSelf();
  if (war) ShowNextStart(_Zone801NextTimeLabel, isOpen, Battle::GetNextZone801HourInServer);
}

// ---- The button

void VHUIBattleButton::Fields(engine::FieldVisitor& f) {
  VHUIEffectButton::Fields(f);
  f(FIELD(_EffectBattleOnImage));
  f(FIELD(_EffectBattleOffImage));
  f(FIELD(_EffectSelectBtnImage));
  f(FIELD(_EffectImage2));
}

// The objects are made active once, because SetEffect switches just the images on them, and an
// image on an inactive object wouldn't show.
void VHUIBattleButton::OnCreated() {
  VHUIEffectButton::OnCreated();
  for (const auto& image :
       {_EffectBattleOnImage, _EffectBattleOffImage, _EffectSelectBtnImage, _EffectImage2})
    image->Owner().SetActive(true);
}

// Three images show while the button is on and the fourth while it is off, so the two states never
// overlap. The base class switches its own pictures first.
void VHUIBattleButton::SetEffect(bool isOn) {
  VHUIEffectButton::SetEffect(isOn);
  for (const auto& image : {_EffectBattleOnImage, _EffectSelectBtnImage, _EffectImage2})
    image->SetEnabled(isOn);
  _EffectBattleOffImage->SetEnabled(!isOn);
}
