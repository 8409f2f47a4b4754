/*
 * Shows a message with pulsing dots while the player walks by himself within the zone, and offers
 * to carry him to the end at once. UpdateEx compares the global AUTO_MOVE_INFO with the copy in
 * _PrevAM and changes the message only when they differ. The button leads through WarpRefusal to a
 * yes or no question, and a yes leads to Warp. _MsgBox holds the open question, so that a second
 * can't open and the end of the walk can close it.
 */
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIAutoMoveMsg/VHUIAutoMoveMsg.h"

#include <cmath>

#include "client/VHDefine/VHStrID.h"
#include "client/VHGame/VHGame.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHUI/VHUICommon/VHUIScene.h"
#include "client/VHUI/VHUIGame/VHUIZoneInfo/VHTravelRules.h"
#include "client/VHUtils/VHContentUtils/VHZoneUtil.h"

using State = VH_GLOBAL_DATA;
using DestType = VHEnum::E_AUTO_MOVE_DEST_TYPE;

COMPONENT(VHUIAutoMoveMsg);

namespace {

bool IsSame(const VHDT::AUTO_MOVE_INFO& a, const VHDT::AUTO_MOVE_INFO& b) {
  // Only these four fields count as a change; a field added to the record that should affect the
  // message must be compared here too.
  return a.IsAutoMoveState == b.IsAutoMoveState && a.DestZoneNumber == b.DestZoneNumber &&
         a.DestType == b.DestType && a.DestObjIndex == b.DestObjIndex;
}

// Walks within the zone, but for those that a tap on the world started.
bool IsShown(const VHDT::AUTO_MOVE_INFO& info) {
  // A zone number of 0 or less counts as the current zone, so a walk that names no zone is still
  // shown.
  const bool isHere = info.DestZoneNumber <= 0 || info.DestZoneNumber == State::CUR_ZONE_NUMBER;
  const bool isTap = info.DestType == DestType::PICK_POS && info.DestObjIndex == VHAutoMove::WORLD;
  return info.IsAutoMoveState && isHere && !isTap;
}

// Why the player can't be carried there; 0: nothing is in the way.
int WarpRefusal() {
  constexpr int kStoneZone = 38;
  // The first reason found is the one the player reads, so the order of these tests decides the
  // message when several apply.
  if (State::CUR_ZONE_NUMBER == kStoneZone) return VHStrID::NOT_IN_WORLD_WAR;
  if (State::AUTO_MOVE_INFO.DestType == DestType::NONE) return 11201_str;
  if (TheRulesScene.IsMyPlayerStunned()) return VHStrID::NOT_WHILE_STUNNED;
  if (VHTravelRules::IsStoneWarAbroad()) return 96020_str;
  return VHZoneUtil::IsWorldWarZone() ? VHStrID::NOT_IN_WORLD_WAR : 0;
}

void Say(int strID) {
  VHUIScene::Current()->ShowCommonMsg(VHStringTable::Get(strID));
}

}  // namespace

void VHUIAutoMoveMsg::Fields(engine::FieldVisitor& f) {
  f(FIELD(MsgObj));
  f(FIELD(WarpBtn));
  f(FIELD(Dot));
}

void VHUIAutoMoveMsg::OnCreated() {
  WarpBtn->onClick = [this] { AskForWarp(); };
}

void VHUIAutoMoveMsg::PrepareGame() {
  _PrevAM = {};
  // Makes the remembered walk differ from any whose zone isn't -1, so the call below sets the
  // message at once instead of returning early as unchanged.
  _PrevAM.DestZoneNumber = -1;
  ConditionalActivate();
}

void VHUIAutoMoveMsg::UpdateEx() {
  ConditionalActivate();
  if (MsgObj->IsActive()) PulseDots();
}

void VHUIAutoMoveMsg::ConditionalActivate() {
  const VHDT::AUTO_MOVE_INFO& info = State::AUTO_MOVE_INFO;
  if (IsSame(info, _PrevAM)) return;
  _PrevAM = info;
  Show(IsShown(info));
}

void VHUIAutoMoveMsg::Show(bool val) {
  // The clock starts only when the message goes from hidden to shown; a new goal during a walk
  // leaves the dots in step.
  if (val && !MsgObj->IsActiveSelf()) _ShownAt = engine::TheClock().Time();
  MsgObj->SetActive(val);
  // Closing with BT_NO withdraws the question without a warp, since the answer's handler acts on
  // BT_YES only.
  if (!val && _MsgBox) _MsgBox->Close(VHUIMsgBox::BT_NO);
}

// Each dot comes and goes in two seconds, half a second behind the one before.
void VHUIAutoMoveMsg::PulseDots() {
  auto time = static_cast<float>(engine::TheClock().Time() - _ShownAt);
  for (const auto& dot : Dot) {
    // Rises from 0 to 1 in the first second and falls back in the next. One second after showing,
    // the first dot is at 1, the second at 0.5 and the third at 0; a dot whose time hasn't come
    // stays hidden.
    dot->color.a = time > 0 ? 1 - std::abs(std::fmod(time, 2.f) - 1) : 0;
    time -= 0.5f;
  }
}

// ---- To the end of the walk at once

void VHUIAutoMoveMsg::AskForWarp() {
  if (_MsgBox) return;
  if (const int refusal = WarpRefusal()) return Say(refusal);
  _MsgBox = VHUIScene::Current()->OpenYesNoMsgBox(VHStringTable::Get(11210_str), 0,
                                                  [this](VHUIMsgBox&, int button) {
                                                    // Cleared before acting on the answer; left set, it
                                                    // would make AskForWarp return early from then on.
                                                    _MsgBox = nullptr;
                                                    if (button == VHUIMsgBox::BT_YES) Warp();
                                                  });
}

void VHUIAutoMoveMsg::Warp() {
  // The scroll is checked only now, after the yes. Stun and zone are tested again because they may
  // have changed while the question was open.
  if (!VHTravelRules::HasScroll()) return Say(VHTravelRules::NO_SCROLL);
  if (TheRulesScene.IsMyPlayerStunned()) return Say(VHStrID::NOT_WHILE_STUNNED);
  if (VHZoneUtil::IsWorldWarZone()) return Say(VHStrID::NOT_IN_WORLD_WAR);
  VHGame::Instance->AutoMove.AUTO_MOVE_MY_PLAYER_IMMEDIATELY();
}
