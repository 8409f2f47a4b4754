/*
 * Fills the labels of the tribe page from the world and tribe records and from the hours of the
 * next battles. ActivateUI redraws the four parts and shows the page; it also runs when the app
 * comes back from a pause. In between, a message redraws the part it concerns. The refreshers are
 * handed no data but read the global records, so these must be up to date before a message is
 * sent.
 */
#include "client/VHUI/VHUIGame/VHUITribe/VHUITribeInfo.h"

#include "client/VHDefine/VHStrID.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIHudContent/VHUIWar/VHWarTexts.h"
#include "client/VHUI/VHUIGame/VHUITribe/VHTribeRules.h"
#include "client/VHUtils/VHContentUtils/VHBattleUtil.h"
#include "client/VHUtils/VHContentUtils/VHTribeUtil.h"
#include "client/VHUtils/VHTimeUtil.h"
#include "engine/base/Format.h"

COMPONENT(VHUITribeSubMasterLabel);
COMPONENT(VHUITribeInfo);

using State = VH_GLOBAL_DATA;

// next fills in the hour of the next start on the server's clock, which is turned into local time
// for the text. When it returns false the label becomes empty.
static std::string StartOf(bool (*next)(int& hour), int text) {
  int hour = 0;
  return next(hour) ? VHWarTexts::AtTime(text, VHTimeUtil::ServerToLocalTime(hour, 0, 0)) : "";
}

void VHUITribeSubMasterLabel::Fields(engine::FieldVisitor& f) {
  f(FIELD(_SlotNumber));
  f(FIELD(_NameLabel));
}

void VHUITribeSubMasterLabel::SetSubMasterLabel(int slot, const std::string& name) {
  _SlotNumber->Set(std::to_string(slot));
  _NameLabel->Set(name);
}

void VHUITribeInfo::Fields(engine::FieldVisitor& f) {
  f(FIELD(_OccupyStone1_TribeLabel));
  f(FIELD(_OccupyStone2_TribeLabel));
  f(FIELD(_OccupyStone3_TribeLabel));
  f(FIELD(_OccupyStone4_TribeLabel));
  f(FIELD(_TimeProgress_RegularDescLabel));
  f(FIELD(_TimeProgress_TotalDescLabel));
  f(FIELD(_TimeProgress_YongPokJinDescLabel));
  f(FIELD(_YongPokJin_OccupyTribeLabel));
  f(FIELD(_MasterVoteDescLabel));
  f(FIELD(_MasterTribeDescLabel));
  f(FIELD(_SubMaterLabel));
}

void VHUITribeInfo::RegisterMsgListeners(VHMsnLRT val) {
  using Page = VHUITribeInfo;
  // The message is named for the election, but its handler redraws the master and the sub-masters
  // as well.
  VHMessenger<>::RegisterListener(val, VHMsgID::UI_TRIBE_MASTER_VOTE_INFO_REFRESH,
                                  {this, &Page::R_TRIBE_INFO});
  VHMessenger<>::RegisterListener(val, VHMsgID::ZONE38_TYPE_STATE_UPDATE,
                                  {this, &Page::RefreshYongPokJin});
  VHMessenger<>::RegisterListener(val, VHMsgID::ZONE49_TYPE_START_UI_UPDATE,
                                  {this, &Page::SetLabelTimeTribeLevelBattle});
  VHMessenger<>::RegisterListener(val, VHMsgID::TRIBE_STONE_INFO_REFRESH,
                                  {this, &Page::SetOccupyStone});
}

void VHUITribeInfo::OnAppPaused(bool paused) {
  if (!paused) ActivateUI();
}

void VHUITribeInfo::ActivateUI() {
  SetOccupyStone();
  SetLabelTimeTribeLevelBattle();
  RefreshYongPokJin();
  R_TRIBE_INFO();
  Owner().SetActive(true);
}

void VHUITribeInfo::SetOccupyStone() {
  const G_WORLD_INFO& world = State::G_WORLD_INFO;
  _OccupyStone1_TribeLabel->Set(VHTribeUtil::GetTribeColorName(world.mTribeStone_1));
  _OccupyStone2_TribeLabel->Set(VHTribeUtil::GetTribeColorName(world.mTribeStone_2));
  _OccupyStone3_TribeLabel->Set(VHTribeUtil::GetTribeColorName(world.mTribeStone_3));
  // The fourth stone can belong to no tribe: 0 has a text of its own.
  _OccupyStone4_TribeLabel->Set(world.mMonsterStone == 0
                                    ? VHStringTable::Get(96009_str)
                                    : VHTribeUtil::GetTribeColorName(world.mMonsterStone));
}

void VHUITribeInfo::SetLabelTimeTribeLevelBattle() {
  _TimeProgress_RegularDescLabel->Set(StartOf(VHBattleUtil::GetNextZone49HourInServer, 12922_str));
  _TimeProgress_TotalDescLabel->Set(StartOf(VHBattleUtil::GetNextZone160HourInServer, 99912_str));
}

void VHUITribeInfo::RefreshYongPokJin() {
  // 1 to 4 name a winner, one more than the three tribes a player can have; other values get a
  // fixed text.
  const int winner = State::G_WORLD_INFO.mZONE_038_BATTLE_WIN_TRIBE;
  _TimeProgress_YongPokJinDescLabel->Set(VHWarTexts::NextZone38Battle());
  _YongPokJin_OccupyTribeLabel->Set(
      IsBetween(winner, 1, 4)
          ? engine::Format(VHStringTable::Get(12924_str), VHTribeUtil::GetTribeColorName(winner))
          : VHStringTable::Get(95006_str));
}

void VHUITribeInfo::R_TRIBE_INFO() {
  using enum E_TRIBE_VOTE;
  // CLOSED and numbers without a name both fall through to the last text.
  const auto state = VHTribeRules::VoteState();
  _MasterVoteDescLabel->Set(VHStringTable::Get(state == REGISTRATION ? 12925_str
                                               : state == VOTING     ? 12926_str
                                               : state == COUNTING   ? 12927_str
                                                                     : 12937_str));
  const std::string master = VHTribeUtil::GetMyTribeMasterName();
  _MasterTribeDescLabel->Set(master.empty() ? VHStringTable::Get(12929_str) : master);
  const auto names = VHRowOfMyTribe(State::G_TRIBE_INFO.mTribeMaster_2);
  // Stops at the shorter of the two lists. With no tribe the row is empty, and the labels keep the
  // text they had. A free office gets a text of its own but keeps its number, counted from 1.
  for (std::size_t i = 0; i < std::min(names.size(), _SubMaterLabel.size()); ++i)
    _SubMaterLabel[i]->SetSubMasterLabel(
        static_cast<int>(i) + 1, names[i].empty() ? VHStringTable::Get(12938_str) : names[i]);
}
