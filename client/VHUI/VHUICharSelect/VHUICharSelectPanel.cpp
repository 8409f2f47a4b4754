/*
 * Lists the character slots, shows the selected character and starts what can be done with it:
 * play, delete or keep, rename, change looks. Activate and a click on a slot both lead to
 * ResetInfo, which redraws the slots, lets SelectCharSlot settle on one with an avatar, then fills
 * in the texts and the model. Requests carry the selected index plus one, and the replies bring
 * the panel up to date.
 */
#include "client/VHUI/VHUICharSelect/VHUICharSelectPanel.h"

#include <cmath>

#include "client/VHDefine/VHStrID.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHUI/VHUICharSelect/VHCharSlots.h"
#include "client/VHUI/VHUICharSelect/VHUICharSelect.h"
#include "client/VHUI/VHUICommon/VHResultMsg.h"
#include "client/VHUtils/VHContentUtils/VHGuildUtil.h"
#include "client/VHUtils/VHContentUtils/VHPCUtil.h"
#include "client/VHUtils/VHContentUtils/VHTribeUtil.h"
#include "client/VHUtils/VHContentUtils/VHUIUtil.h"
#include "client/VHUtils/VHContentUtils/VHZoneUtil.h"
#include "client/VHUtils/VHExtentions.h"
#include "client/VHUtils/VHStringUtil.h"

COMPONENT(VHUICharSelectPanel);

using State = VH_GLOBAL_DATA;
using Slots = VHCharSlots;

static constexpr int kNoGuild = 10536_str, kReallyDelete = 100543_str;
static constexpr int kDeletionDue = 10367_str, kDeletionDueBtn = 10368_str,
                     kDeletionDueLine = 10371_str;
static constexpr double kRemainTimeStep = 60;  // seconds between two looks at the clock

// A record can hold any float; what is no zone has no name.
static int ToZone(float value) {
  // NaN fails both comparisons and gives 0 as well. The limits are tested before the cast, since
  // converting a float beyond the range of int is undefined.
  return value > 0 && value < 1e6f ? static_cast<int>(value) : 0;
}

void VHUICharSelectPanel::Fields(engine::FieldVisitor& f) {
  f(FIELD(_NormalCharGrp));
  f(FIELD(_DeleteCharBtnObj));
  f(FIELD(_BlockImg));
  f(FIELD(_TribeSpriteBgs));
  f(FIELD(_TribeBgImg));
  f(FIELD(_TribeImg));
  f(FIELD(_CharInfoTxts), 5);
  f(FIELD(_CharDeleteBtn));
  f(FIELD(_CharDeletCancelBtn));
  f(FIELD(_CharDeletCancelBtnLbl));
  f(FIELD(_CharNameChangeBtn), engine::optional);
  f(FIELD(_CharAvatarChangeBtn), engine::optional);
  f(FIELD(_CharReNameRoot), engine::optional);
  f(FIELD(_ReNameInputField), engine::optional);
  f(FIELD(_ReNameConfirmBtn), engine::optional);
  f(FIELD(_ReNameCancelBtn), engine::optional);
  f(FIELD(_StartGameBtn));
  f(FIELD(_BackBtn));
  f(FIELD(_InfoPanels), 9);
}

void VHUICharSelectPanel::OnCreated() {
  using P = VHUICharSelectPanel;
  const std::pair<engine::Ref<VHUIButton>, void (P::*)()> buttons[] = {
      {_StartGameBtn, &P::OnStartGameBtnClick},
      {_BackBtn, &P::OnBackBtnClick},
      {_CharDeleteBtn, &P::OnCharDeleteBtnClick},
      {_CharDeletCancelBtn, &P::OnCharDeleteCancelBtnClick},
      {_CharNameChangeBtn, &P::OnClickReNameItem},
      {_CharAvatarChangeBtn, &P::OnClickReAvatarItem},
      {_ReNameConfirmBtn, &P::OnReNameConfirmBtnClick},
      {_ReNameCancelBtn, &P::OnRenameCancelBtn},
  };
  // Optional buttons may be absent and are skipped. Each handler keeps its own copy of the action,
  // as the table is gone by the time of a click.
  for (const auto& [button, action] : buttons)
    if (button) button->onClick = [this, action = action] { (this->*action)(); };
}

void VHUICharSelectPanel::RegisterMsgListeners(VHMsnLRT val) {
  using P = VHUICharSelectPanel;
  VHMessenger<int>::RegisterListener(val, VHMsgID::R_DELETE_AVATAR_OK,
                                     {this, &P::R_DELETE_AVATAR_OK});
  VHMessenger<int>::RegisterListener(val, VHMsgID::R_CHANGE_AVATAR_NAME_OR_SHAPE_OK,
                                     {this, &P::R_CHANGE_AVATAR_NAME_OK});
}

void VHUICharSelectPanel::Activate() {
  Owner().SetActive(true);
  // This slot may be empty by now; SelectCharSlot then looks for another.
  _SelectedCharSlotIndex = State::GetSavedAvatarSlotIndex();
  ResetInfo();
}

// ---- The list and the selected character

void VHUICharSelectPanel::ResetInfo() {
  for (int slot = 0; slot < static_cast<int>(_InfoPanels.size()); ++slot) {
    // Slots beyond the free ones appear only while they hold an avatar.
    const bool shown = slot <= Slots::MAX_FREE_SLOT || Slots::HasAvatar(slot);
    _InfoPanels[slot]->Owner().SetActive(shown);
    if (shown) _InfoPanels[slot]->Init(this, slot);
  }
  SelectCharSlot(_SelectedCharSlotIndex);
  // SelectCharSlot may have moved the index, so it is read again. If there is still no avatar, the
  // texts and the model stay as they are.
  if (!Slots::HasAvatar(_SelectedCharSlotIndex)) return;
  ShowAvatar(State::G_AVATAR_INFO[_SelectedCharSlotIndex]);
  if (_CharSelectView) _CharSelectView->ResetPC(_SelectedCharSlotIndex);
}

void VHUICharSelectPanel::ShowAvatar(const G_AVATAR_INFO& avatar) {
  const int tribe = avatar.RealTribe();
  const bool hasGuild = !avatar.mGuildName.empty();
  // A guild's symbol, in the guild's colour, takes the place of the tribe's.
  if (hasGuild)
    VHUIUtil::SetImageSprite(_TribeImg.Get(),
                             VHGuildUtil::GetGuildSymbolIconId(avatar.mGuildMarkSort),
                             VHGuildUtil::GetGuildMarkColor(avatar.mGuildMarkColor));
  else
    VHUIUtil::SetImageSprite(_TribeImg.Get(), VHTribeUtil::GetTribeSYMBOLIconIndex(tribe),
                             engine::Color());
  // Tribe 1 uses background 0; a tribe outside the list keeps the former background.
  if (tribe >= 1 && tribe <= static_cast<int>(_TribeSpriteBgs.size()))
    _TribeBgImg->sprite = _TribeSpriteBgs[tribe - 1];

  const std::string texts[] = {VHTribeUtil::GetTribeName(tribe), Slots::LevelName(avatar),
                               hasGuild ? avatar.mGuildName : VHStringTable::Get(kNoGuild), "",
                               VHZoneUtil::GetMapName(ToZone(avatar.mLogoutInfo[0]))};
  // Entry 3 is only a placeholder that keeps the last text at index 4, and its widget is left
  // alone. The shorter of the two lists ends the loop.
  for (std::size_t i = 0; i < std::min(std::size(texts), _CharInfoTxts.size()); ++i)
    if (_CharInfoTxts[i] && i != 3) _CharInfoTxts[i]->Set(texts[i]);
}

void VHUICharSelectPanel::SelectCharSlot(int slot) {
  if (!Slots::IsSlot(slot)) return;
  // An empty slot gives way to one that is filled. If there is none, the negative index ends the
  // call and the former selection stays.
  if (!Slots::HasAvatar(slot)) slot = Slots::FindValidCharSlotIndex();
  if (slot < 0) return;
  _SelectedCharSlotIndex = slot;
  // The shared state has to follow the selection, because renaming and changing looks consult the
  // current avatar there.
  State::SetCurrAvatarSlotIndex(slot);
  for (int i = 0; i < static_cast<int>(_InfoPanels.size()); ++i)
    _InfoPanels[i]->Selected(i == slot);

  const bool leaving = Slots::IsAwaitingDeletion(State::G_AVATAR_INFO[slot]);
  _NormalCharGrp->SetActive(!leaving);
  _DeleteCharBtnObj->SetActive(leaving);
  // The countdown reads the selected index at each step, so an old one left running would carry on
  // beside the new one.
  _CharDeleteTimeUpdateRoutine.Stop();
  if (leaving)
    _CharDeleteTimeUpdateRoutine = StartTask(UpdateCharDeleteRemainTime());
  else
    ShowDeletion({});  // it may just have been cancelled
  RefreshChangeBtnInfo();
}

void VHUICharSelectPanel::OnCharSelectBtnClick(int slot) {
  _SelectedCharSlotIndex = slot;
  ResetInfo();
}

// ---- Enter the game, or leave

void VHUICharSelectPanel::OnStartGameBtnClick() {
  if (Slots::HasAvatar(_SelectedCharSlotIndex))
    VHUICharSelect::Instance->StartGame(_SelectedCharSlotIndex);
}

void VHUICharSelectPanel::OnBackBtnClick() {
  VHUICharSelect::Instance->GotoServerSelectScene();
}

// ---- Deletion

void VHUICharSelectPanel::OnCharDeleteBtnClick() {
  if (!Slots::HasAvatar(_SelectedCharSlotIndex)) return;
  VHUICharSelect& scene = *VHUICharSelect::Instance;
  // Anything but 0 is the ID of the text that says why this avatar cannot be deleted.
  if (const int refusal = Slots::DeletionRefusal(State::G_AVATAR_INFO[_SelectedCharSlotIndex]))
    return scene.ShowErrorMsg(VHStringTable::Get(refusal));
  // The answer comes later, so the handler tests the panel reference before using it. The slot
  // travels in the box's user data: selecting another character meanwhile does not change which
  // one is deleted. The view is told only if the request was sent.
  const engine::Ref<VHUICharSelectPanel> self = this;
  VHUIMsgBox* question =
      scene.OpenYesNoMsgBox(VHStringTable::Get(kReallyDelete), _SelectedCharSlotIndex,
                            [self](VHUIMsgBox& box, int button) {
                              if (self && button == VHUIMsgBox::BT_YES &&
                                  self->T_DELETE_AVATAR(box.UserData) && self->_CharSelectView)
                                self->_CharSelectView->OnDeleteChar();
                            });
  VHUIMsgBox_YesNo::WarnOfYes(question);
}

void VHUICharSelectPanel::OnCharDeleteCancelBtnClick() {
  if (!Slots::IsSlot(_SelectedCharSlotIndex)) return;
  const G_AVATAR_INFO& avatar = State::G_AVATAR_INFO[_SelectedCharSlotIndex];
  // The countdown looks at the clock once a minute, so the button can still be enabled when the
  // time is up. This click then switches it off and sends nothing.
  if (avatar.mDeleteTime >= 0 && Slots::IsDeletionDue(avatar)) {
    VHUICharSelect::Instance->ShowErrorMsg(VHStringTable::Get(kDeletionDue));
    return DisableCharDeleteCancelBtn();
  }
  // Cancelling sends the same request as deleting.
  if (T_DELETE_AVATAR(_SelectedCharSlotIndex) && _CharSelectView)
    _CharSelectView->OnDeleteCharCancel();
}

bool VHUICharSelectPanel::T_DELETE_AVATAR(int slotIndex) {
  return VHUICharSelect::CheckSent(VH_NETWORK_OBJECT::Instance().T_DELETE_AVATAR(slotIndex + 1));
}

void VHUICharSelectPanel::R_DELETE_AVATAR_OK(int /*deleteTime*/) {
  // The time in the reply is not used. SelectCharSlot reads the avatar's record, which must be up
  // to date by now, and swaps the buttons and the countdown to match.
  SelectCharSlot(_SelectedCharSlotIndex);
}

engine::Task<> VHUICharSelectPanel::UpdateCharDeleteRemainTime() {
  // Runs until the deletion is due or the selection is no slot. The record is looked up afresh
  // after each wait, and the text can lag by up to a minute.
  for (bool first = true; Slots::IsSlot(_SelectedCharSlotIndex); first = false) {
    const G_AVATAR_INFO& avatar = State::G_AVATAR_INFO[_SelectedCharSlotIndex];
    if (Slots::IsDeletionDue(avatar)) {
      DisableCharDeleteCancelBtn();
      break;
    }
    ShowDeletion(Slots::DeletionText(avatar));
    // An avatar selected earlier may have left the button disabled, so the first pass enables it.
    if (first) EnableCharDeleteCancelBtn();
    co_await engine::Seconds(kRemainTimeStep);
  }
}

void VHUICharSelectPanel::DisableCharDeleteCancelBtn() {
  ShowCancelBtn(false, kDeletionDueBtn);
  ShowDeletion(VHStringTable::Get(kDeletionDueLine));
}

void VHUICharSelectPanel::ShowCancelBtn(bool enabled, int textID) {
  _CharDeletCancelBtn->SetInteractable(enabled);
  _CharDeletCancelBtnLbl->Set(VHStringTable::Get(textID));
}

void VHUICharSelectPanel::ShowDeletion(std::string_view msg) {
  // The index can be -1 or lie beyond the slots that this list has.
  if (_SelectedCharSlotIndex >= 0 && _SelectedCharSlotIndex < static_cast<int>(_InfoPanels.size()))
    _InfoPanels[_SelectedCharSlotIndex]->Deleted(msg);
}

engine::Task<> VHUICharSelectPanel::BlockWhileAnim(float duration) {
  SetActiveEx(_BlockImg, true);
  co_await engine::Seconds(duration);
  SetActiveEx(_BlockImg, false);
}

void VHUICharSelectPanel::ResetBlockImage() {
  // A block that is stopped halfway does not reach the line that hides the image, so it is hidden
  // here, after the stop.
  if (_CharSelectView) _CharSelectView->StopBlockRoutine();
  SetActiveEx(_BlockImg, false);
}

// ---- Another name, other looks

void VHUICharSelectPanel::RefreshChangeBtnInfo() {
  SetActiveEx(_CharNameChangeBtn, Slots::CanRename(_SelectedCharSlotIndex));
  SetActiveEx(_CharAvatarChangeBtn, Slots::CanChangeLooks(_SelectedCharSlotIndex));
  // Closed at each selection, so that a name typed for one character is not sent for another.
  if (_CharReNameRoot) _CharReNameRoot->SetActive(false);
}

void VHUICharSelectPanel::OnClickReNameItem() {
  if (VHPCUtil::IsOkReAvatarTribeOrName(State::CUR_AVATAR(), true) &&
      Slots::IsSlot(_SelectedCharSlotIndex))
    ShowReName(true);
}

void VHUICharSelectPanel::OnRenameCancelBtn() {
  ShowReName(false);
}

void VHUICharSelectPanel::ShowReName(bool on) {
  // Emptied on opening and on closing, so no earlier attempt shows up again.
  if (_ReNameInputField) _ReNameInputField->Set("");
  if (_CharReNameRoot) _CharReNameRoot->SetActive(on);
}

void VHUICharSelectPanel::OnReNameConfirmBtnClick() {
  // Without an input field the name is empty and goes through the same check.
  const std::string name = _ReNameInputField ? _ReNameInputField->Get() : "";
  std::string refusal;
  if (!VHStringUtil::CheckStringForNickname(name, refusal))
    return VHUICharSelect::Instance->ShowErrorMsg(refusal);
  constexpr int kName = 1;
  // The box closes only once the request is sent; after a failed send the typed name is still
  // there for another try.
  if (VHUICharSelect::CheckSent(VH_NETWORK_OBJECT::Instance().T_CHANGE_AVATAR_NAME(
          kName, _SelectedCharSlotIndex + 1, name, 0, 0, 0)) &&
      _CharReNameRoot)
    _CharReNameRoot->SetActive(false);
}

void VHUICharSelectPanel::R_CHANGE_AVATAR_NAME_OK(int result) {
  // Success activates the whole screen again, which redraws the list with the new name. The result
  // is passed on and the block lifted after a failure too, or the panel could stay covered.
  if (result == 0) VHUICharSelect::Instance->ActivateCharSelectView();
  VHResultMsg::Show(VHResultMsg::CHANGE_AVATAR, result);
  ResetBlockImage();
}

void VHUICharSelectPanel::OnClickReAvatarItem() {
  // The scene takes the tribe from the current avatar, not from this index; SelectCharSlot sets
  // both together.
  VHUICharSelect::Instance->ActivateCharCreateView_ForReAvatar(_SelectedCharSlotIndex);
}
