/*
 * Shows one other party member as a row, from two sources. SetActivePartyMember fills it from the
 * server's report; after that OnUpdate looks for the member's actor each time and, while it is in
 * sight, copies level and life from it. Members who are offline or in another zone keep the
 * reported numbers. The labels are redrawn only when a value changes.
 */
#include "client/VHUI/VHUIGame/VHUIParty/VHUIPartyMemberInfo.h"

#include "client/VHDefine/VHStrID.h"
#include "client/VHGame/VHGame.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHUI/VHUICommon/VHUIScene.h"
#include "client/VHUtils/VHContentUtils/VHPCUtil.h"
#include "engine/base/Format.h"

COMPONENT(VHUIPartyMemberInfo);

using engine::Format;
using State = VH_GLOBAL_DATA;

static constexpr engine::Color kHere = {1, 1, 1, 1}, kElsewhere = {0.5f, 0.5f, 0.5f, 1},
                               IN_SIGHT_COLOR = {0.639f, 1, 0.431f, 1};

void VHUIPartyMemberInfo::Fields(engine::FieldVisitor& f) {
  f(FIELD(_LvLabel));
  f(FIELD(_NameLabel));
  f(FIELD(_MemberkickOffBtn));
  f(FIELD(_HpProgressBar));
}

void VHUIPartyMemberInfo::OnCreated() {
  _MemberkickOffBtn->onClick = [this] { OnClickPartyMemeberKickOFF(); };
}

void VHUIPartyMemberInfo::SetActivePartyMember(Member member) {
  _Member = std::move(member);
  _TargetPlayer = nullptr;
  // Must agree with the colour set below. Were it still true, SetInSight would see no change and
  // leave the name white.
  _IsInSightRange = false;
  _NameLabel->Set(_Member.IsLogIn ? _Member.Name : VHStringTable::Get(11729_str));
  _NameLabel->color = _Member.IsLogIn && !_Member.IsSameZone ? kElsewhere : kHere;
  ShowLevel();
  ShowLife();
  // A party bears its leader's name, so this is true for the leader alone, who may remove members.
  const bool isLeader = State::CUR_AVATAR().mAvatarName == State::G_PARTY_INFO.mPartyName;
  _MemberkickOffBtn->Owner().SetActive(isLeader);
  Owner().SetActive(true);
  OnUpdate();  // who is in sight stays so: reports come every few seconds
}

void VHUIPartyMemberInfo::ShowLevel() {
  const int lv = _Member.Level;
  // Level 0 stands for a level not known yet.
  _LvLabel->Set(lv == 0 ? "-" : VHPCUtil::GetLevelText(lv));
}

void VHUIPartyMemberInfo::ShowLife() {
  // The casts keep the fraction: 50 of 200 fills 0.25. Without a known maximum the bar is empty
  // instead of dividing by zero.
  _HpProgressBar->fill =
      _Member.MaxHP > 0 ? static_cast<float>(_Member.HP) / static_cast<float>(_Member.MaxHP) : 0;
}

void VHUIPartyMemberInfo::OnUpdate() {
  if (!_Member.IsLogIn || !_Member.IsSameZone || !VHGame::Instance) return;
  // The actor is kept between updates and looked up again only if it is gone or now carries
  // another name.
  if (!_TargetPlayer || _TargetPlayer->AvatarInfo.mAvatarName != _Member.Name)
    _TargetPlayer = VHGame::Instance->Objects.FindPlayerByName(_Member.Name);
  SetInSight(_TargetPlayer && _TargetPlayer->ValidState);
  if (!_IsInSightRange) return;
  const G_OBJECT_FOR_AVATAR& player = _TargetPlayer->AvatarInfo;
  if (_Member.Level != player.mLevel) {
    _Member.Level = player.mLevel;
    ShowLevel();
  }
  // In mLifeInfo the maximum comes first, then the current life.
  if (_Member.MaxHP != player.mLifeInfo[0] || _Member.HP != player.mLifeInfo[1]) {
    _Member.MaxHP = player.mLifeInfo[0];
    _Member.HP = player.mLifeInfo[1];
    ShowLife();
  }
}

void VHUIPartyMemberInfo::SetInSight(bool val) {
  if (val == _IsInSightRange) return;
  _IsInSightRange = val;
  // Falling back to white is right because OnUpdate gets here only for members online in the same
  // zone.
  _NameLabel->color = val ? IN_SIGHT_COLOR : kHere;
}

void VHUIPartyMemberInfo::OnClickPartyMemeberKickOFF() {
  const std::string question = Format(VHStringTable::Get(10949_str), _Member.Name);
  // The name is copied into the answer's handler, so the one banished is the one asked about, even
  // if the row shows somebody else by then.
  VHUIMsgBox_YesNo::WarnOfYes(VHUIScene::Current()->OpenYesNoMsgBox_Middle(
      question, 0, [name = _Member.Name](VHUIMsgBox&, int button) {
        if (button == VHUIMsgBox::BT_YES) VH_NETWORK_OBJECT::Instance().T_PARTY_BANISH(name);
      }));
}
