/*
 * Lets the player put together a new character, or change the looks of the current one, and sends
 * the result to the server. Choices are kept as indices from 0 and become numbers from 1 on the
 * way to the view, the equipment and the network. The Set methods store a choice and update its
 * text and the camera, while the button handlers call them and then refresh the shown character.
 * Activate and ActivateForReAvatar pick the task, and the R_ methods receive the server's answers.
 */
#include "client/VHUI/VHUICharSelect/VHUICharCreatePanel.h"

#include <algorithm>

#include "client/VHDefine/E_EXTRA_SOUND_TYPE.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHFirebaseManager/VHFirebaseManager.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHSoundManager/VHSoundManager.h"
#include "client/VHUI/VHUICharSelect/VHCharLooks.h"
#include "client/VHUI/VHUICharSelect/VHUICharSelect.h"
#include "client/VHUI/VHUICommon/VHResultMsg.h"
#include "client/VHUtils/VHContentUtils/VHTribeUtil.h"
#include "client/VHUtils/VHExtentions.h"
#include "client/VHUtils/VHStringUtil.h"

COMPONENT(VHUICharCreatePanel);

using State = VH_GLOBAL_DATA;
using Looks = VHCharLooks;

static constexpr int kTribeClosed = 11226_str, kLookNumber = 900005_str;
static constexpr int kTribeMottos[] = {100054_str, 100055_str, 100056_str};
static constexpr int kGenders[] = {900003_str, 900004_str};
static constexpr int kStrengths = 13248_str, kSkills = 13254_str;
static constexpr int kHeadSlot = 30, kFaceSlot = 31, kWeaponSlot = 32;  // of the shown character
static constexpr engine::Color kUnchosen{0.5f, 0.5f, 0.5f, 1};

void VHUICharCreatePanel::Fields(engine::FieldVisitor& f) {
  f(FIELD(_TribeSelectPanel));
  f(FIELD(_TribeBtns));
  f(FIELD(_TribeSelectBtns));
  f(FIELD(_TribeSelectBackBtn));
  f(FIELD(_TribeSelectTxts));
  f(FIELD(_TribeSelectImgs));
  f(FIELD(_GenderBtns));
  f(FIELD(_HeadBtns));
  f(FIELD(_FaceBtns));
  f(FIELD(_WeaponBtns));
  f(FIELD(_CharCreateBtn));
  f(FIELD(_BackBtn));
  f(FIELD(_ReCharCreateBtn), engine::optional);
  f(FIELD(_GenderTxt));
  f(FIELD(_HeadTxt));
  f(FIELD(_FaceTxt));
  f(FIELD(_WeaponTxt));
  f(FIELD(_InputName));
  f(FIELD(_TribeInfoTitle));
  f(FIELD(_TribeInfoTxts));
  f(FIELD(_SkillImgs));
  f(FIELD(_SkillSprite_Jungpa));
  f(FIELD(_SkillSprite_Sapa));
  f(FIELD(_SkillSprite_Magyo));
  f(FIELD(_changeTribeBlockImg));
}

void VHUICharCreatePanel::OnCreated() {
  using P = VHUICharCreatePanel;
  // Each pair of arrows shares one handler, which gets the step: -1 from the first button, 1 from
  // the second.
  const std::tuple<Arrows*, void (P::*)(int)> arrows[] = {{&_GenderBtns, &P::OnGenderBtnClick},
                                                          {&_HeadBtns, &P::OnHeadBtnClick},
                                                          {&_FaceBtns, &P::OnFaceBtnClick},
                                                          {&_WeaponBtns, &P::OnWeaponBtnClick}};
  for (const auto& [buttons, action] : arrows) {
    (*buttons)[0]->onClick = [this, action = action] { (this->*action)(-1); };
    (*buttons)[1]->onClick = [this, action = action] { (this->*action)(1); };
  }
  // The tribe can be picked from two sets of buttons, and both lead to the same handler.
  for (int i = 0; i < 3; ++i)
    _TribeBtns[i]->onClick = _TribeSelectBtns[i]->onClick = [this, i] { OnTribeBtnClick(i); };
  _TribeSelectBackBtn->onClick = [this] { OnTribeSelectBackBtnClick(); };
  _CharCreateBtn->onClick = [this] { OnCharCreateBtnClick(); };
  _BackBtn->onClick = [this] { OnBackBtnClick(); };
  if (_ReCharCreateBtn) _ReCharCreateBtn->onClick = [this] { OnReCharBtnClick(); };
  _InputName->on_changed = [this](const std::string& text) { OnTypingNickname(text); };
  SetActiveEx(_changeTribeBlockImg, false);
}

void VHUICharCreatePanel::OnEnabled() {
  _InputName->Set("");
  VHUIPanel::OnEnabled();
}

void VHUICharCreatePanel::RegisterMsgListeners(VHMsnLRT val) {
  using P = VHUICharCreatePanel;
  // Both replies carry a single int, the result code; `val` is passed through to the messenger for
  // each of them.
  VHMessenger<int>::RegisterListener(val, VHMsgID::R_CREATE_AVATAR_OK,
                                     {this, &P::R_CREATE_AVATAR_OK});
  VHMessenger<int>::RegisterListener(val, VHMsgID::R_CHANGE_AVATAR_NAME_OR_SHAPE_OK,
                                     {this, &P::R_CHANGE_AVATAR_SHAPE_OK});
}

// ---- The two tasks

void VHUICharCreatePanel::Activate(int charSlotIndex, int /*tribeIndex*/) {
  Owner().SetActive(true);
  ChangeOnlyLooks(false);
  ResetInfo(charSlotIndex);
}

// ResetInfo starts from tribe 0 without a weapon, so the avatar's own tribe and weapon are set
// after it and the character is rebuilt. Gender, head and face start at 0. The name goes in after
// the activation, because OnEnabled empties the field.
void VHUICharCreatePanel::ActivateForReAvatar(int charSlotIndex, int tribeIndex) {
  Owner().SetActive(true);
  ChangeOnlyLooks(true);
  _InputName->Set(State::CUR_AVATAR().mAvatarName);
  ResetInfo(charSlotIndex);
  SetTribe(tribeIndex - 1);
  // ChooseWeapon is called directly, since SetWeapon refuses while the block image is shown.
  ChooseWeapon(State::CUR_AVATAR().mWeapon - 1);
  ResetCCViewPC();
  _TribeSelectPanel->SetActive(false);
}

void VHUICharCreatePanel::ChangeOnlyLooks(bool on) {
  // The block image is more than decoration: SetWeapon reads its active state to tell whether only
  // the looks may change.
  SetActiveEx(_changeTribeBlockImg, on);
  _InputName->editable = !on;
  SetActiveEx(_ReCharCreateBtn, on);
  SetActiveEx(_CharCreateBtn, !on);
}

void VHUICharCreatePanel::InitInfo() {
  // -1 equals no valid choice, so the next Set calls don't return early and every text is written
  // again.
  _TribeIndex = _GenderIndex = _HeadIndex = _FaceIndex = _WeaponIndex = -1;
}

// Goes back to the tribe selection with the first tribe, gender, head and face. No weapon is
// chosen, so the view gets weapon 0 until a tribe button picks one.
void VHUICharCreatePanel::ResetInfo(int charSlotIndex) {
  _TribeSelectPanel->SetActive(true);
  _CharSlotIndex = charSlotIndex;
  InitInfo();
  SetTribe(0);
  SetGender(0);
  SetHead(0);
  SetFace(0);
  ResetCCViewPC();
}

// ---- The choices

void VHUICharCreatePanel::SetTribe(int tribe) {
  if (tribe == _TribeIndex) return;
  _TribeIndex = std::clamp(tribe, 0, 2);
  for (int i = 0; i < 3; ++i)
    _TribeSelectTxts[i]->color = _TribeSelectImgs[i]->color =
        i == _TribeIndex ? engine::Color() : kUnchosen;
  // Tribe names are counted from 1, the mottos from 0.
  _TribeInfoTitle->Set(VHTribeUtil::GetTribeName(_TribeIndex + 1) + " (" +
                       VHStringTable::Get(kTribeMottos[_TribeIndex]) + ")");
  if (_CharCreateView) _CharCreateView->ZoomOutToBody();
}

void VHUICharCreatePanel::SetGender(int gender) {
  if (gender == _GenderIndex) return;
  _GenderIndex = std::clamp(gender, 0, 1);
  _GenderTxt->Set(VHStringTable::Get(kGenders[_GenderIndex]));
  // Only a view that is already in zoom state 1 is aimed again, at the face of the new gender.
  if (_CharCreateView && _CharCreateView->_ZoomState == 1) ZoomToFace();
}

void VHUICharCreatePanel::SetHead(int head) {
  if (head == _HeadIndex) return;
  _HeadIndex = head;
  // The player sees numbers from 1: head 0 is shown as 1.
  _HeadTxt->Set(VHStringTable::Get(kLookNumber) + std::to_string(head + 1));
  ZoomToFace();
}

void VHUICharCreatePanel::SetFace(int face) {
  if (face == _FaceIndex) return;
  _FaceIndex = face;
  _FaceTxt->Set(VHStringTable::Get(kLookNumber) + std::to_string(face + 1));
  ZoomToFace();
}

void VHUICharCreatePanel::ZoomToFace() {
  if (_CharCreateView) _CharCreateView->ZoomInToFace(_TribeIndex, _GenderIndex);
}

void VHUICharCreatePanel::SetWeapon(int weapon) {
  if (weapon != _WeaponIndex && !IsActiveSelf(_changeTribeBlockImg)) ChooseWeapon(weapon);
}

// Needs a valid _TribeIndex, because the name, the info texts and the pictures are all looked up
// by tribe and weapon.
void VHUICharCreatePanel::ChooseWeapon(int weapon) {
  _WeaponIndex = std::clamp(weapon, 0, 2);
  _WeaponTxt->Set(VHStringTable::Get(Looks::WeaponNameID[_TribeIndex][_WeaponIndex]));
  SetTribeAndWeaponInfo();
  if (_CharCreateView) _CharCreateView->ZoomOutToBody();
}

void VHUICharCreatePanel::SetTribeAndWeaponInfo() {
  const auto show = [this](int line, int textID) {
    _TribeInfoTxts[line]->Set(VHStringTable::Get(textID));
  };
  show(0, Looks::TribeInfoID[_TribeIndex]);
  show(1, kStrengths);
  for (int i = 0; i < Looks::NUM_WEAPON_INFOS; ++i)
    show(2 + i, Looks::WeaponInfoID[_TribeIndex][_WeaponIndex] + i);
  show(7, kSkills);

  const Sprites* const skills[] = {&_SkillSprite_Jungpa, &_SkillSprite_Sapa, &_SkillSprite_Magyo};
  const Sprites& mine = *skills[_TribeIndex];
  for (std::size_t i = 0; i < _SkillImgs.size(); ++i) {
    // The pictures lie weapon after weapon in one list: with 4 images, weapon 1 takes pictures 4
    // to 7. If the list is too short, the image keeps its former sprite.
    const std::size_t picture = _WeaponIndex * _SkillImgs.size() + i;
    if (picture < mine.size()) _SkillImgs[i]->sprite = mine[picture];
  }
}

void VHUICharCreatePanel::ResetCCViewPC() {
  if (_CharCreateView)
    _CharCreateView->ResetPC(_TribeIndex + 1, _GenderIndex + 1, _HeadIndex + 1, _FaceIndex + 1,
                             _WeaponIndex + 1);
}

void VHUICharCreatePanel::SetCCViewPCEquipItem(int slot, int item) {
  if (_CharCreateView) _CharCreateView->_PC->SetEquipItem(slot, item);
}

// ---- Buttons

void VHUICharCreatePanel::OnTribeBtnClick(int tribe) {
  // A closed tribe is refused before anything changes, so the present choice stays as it was.
  if (Looks::IsTribeClosed(tribe))
    return VHUICharSelect::Instance->ShowErrorMsg(VHStringTable::Get(kTribeClosed));
  // Forgetting the old choices first makes each setter below do its full work, even when a value
  // was 0 already.
  InitInfo();
  SetTribe(tribe);
  SetGender(0);
  SetHead(0);
  SetFace(0);
  // Comes after the tribe, which its texts depend on, and after head and face, whose zoom it
  // undoes so that the whole body is shown.
  SetWeapon(0);
  ResetCCViewPC();
  _TribeSelectPanel->SetActive(false);
}

void VHUICharCreatePanel::OnGenderBtnClick(int step) {
  SetGender(Looks::CircleIndex(_GenderIndex, step, 2));
  // Head and face start over because the genders differ in their counts: for tribe 2, face 12
  // exists among the 13 male ones but not among the 7 female ones.
  SetHead(0);
  SetFace(0);
  ResetCCViewPC();
}

void VHUICharCreatePanel::OnHeadBtnClick(int step) {
  // The count depends on tribe and gender. For tribe 0 and gender 0 there are 15 heads, so a step
  // on from 14 gives 0 and a step back from 0 gives 14.
  SetHead(Looks::CircleIndex(_HeadIndex, step, Looks::CountOf(_TribeIndex, _GenderIndex).heads));
  // Swaps just this piece on the shown character instead of rebuilding it, as a change of gender
  // does.
  SetCCViewPCEquipItem(kHeadSlot, _HeadIndex + 1);
}

void VHUICharCreatePanel::OnFaceBtnClick(int step) {
  SetFace(Looks::CircleIndex(_FaceIndex, step, Looks::CountOf(_TribeIndex, _GenderIndex).faces));
  SetCCViewPCEquipItem(kFaceSlot, _FaceIndex + 1);
}

void VHUICharCreatePanel::OnWeaponBtnClick(int step) {
  SetWeapon(Looks::CircleIndex(_WeaponIndex, step, 3));
  // While only the looks may change, SetWeapon leaves the index alone, so this equips the same
  // weapon again.
  SetCCViewPCEquipItem(kWeaponSlot, _WeaponIndex + 1);
}

void VHUICharCreatePanel::OnTypingNickname(const std::string& text) {
  if (VHSoundManager::IsValid()) VHSoundManager::PLAY_EXTRA_SOUND(VHEnum::TEXT_INPUT_SOUND);
  VHStringUtil::CheckRegionString(text, *_InputName);
}

void VHUICharCreatePanel::OnTribeSelectBackBtnClick() {
  // Without an avatar there is nothing to select, so the way back leads to the choice of server.
  if (State::HasAnyAvatarInfo())
    VHUICharSelect::Instance->ActivateCharSelectView();
  else
    VHUICharSelect::Instance->GotoServerSelectScene();
}

void VHUICharCreatePanel::OnBackBtnClick() {
  // With no avatar to go back to, the panel stays open and starts over at the tribe selection, for
  // the same slot.
  if (State::HasAnyAvatarInfo()) return VHUICharSelect::Instance->ActivateCharSelectView();
  _InputName->Set("");
  ResetInfo(_CharSlotIndex);
}

// ---- Requests and replies

void VHUICharCreatePanel::OnCharCreateBtnClick() {
  std::string refusal;
  // The name is checked here first, and `refusal` receives the text to show, so a bad name causes
  // no request.
  if (!VHStringUtil::CheckStringForNickname(_InputName->Get(), refusal))
    return VHUICharSelect::Instance->ShowErrorMsg(refusal);
  VHUICharSelect::CheckSent(T_CREATE_AVATAR());
}

bool VHUICharCreatePanel::T_CREATE_AVATAR() {
  return VH_NETWORK_OBJECT::Instance().T_CREATE_AVATAR(
      _CharSlotIndex + 1, _InputName->Get(), _TribeIndex + 1, _GenderIndex + 1, _HeadIndex + 1,
      _FaceIndex + 1, _WeaponIndex + 1);
}

void VHUICharCreatePanel::R_CREATE_AVATAR_OK(int result) {
  // 0 means success. With another result the panel stays as it is, so the player can try again.
  if (result != 0) return VHResultMsg::Show(VHResultMsg::CREATE_AVATAR, result);
  VHFirebaseManager::ConditionalLogEvent_FirstCharCreate();
  VHUICharSelect::Instance->ActivateCharSelectView();
}

void VHUICharCreatePanel::OnReCharBtnClick() {
  constexpr int kLooks = 2;
  // Sends the avatar's present name along with the new gender, head and face. Tribe and weapon
  // aren't part of the request, which matches their being locked in this mode.
  VHUICharSelect::CheckSent(VH_NETWORK_OBJECT::Instance().T_CHANGE_AVATAR_NAME(
      kLooks, _CharSlotIndex + 1, State::CUR_AVATAR().mAvatarName, _GenderIndex + 1, _HeadIndex + 1,
      _FaceIndex + 1));
}

void VHUICharCreatePanel::R_CHANGE_AVATAR_SHAPE_OK(int result) {
  if (result != 0) return VHResultMsg::Show(VHResultMsg::CHANGE_AVATAR, result);
  VHUICharSelect::Instance->ActivateCharSelectView();
}
