/*
 * Draws one slot of the list and passes on its clicks: a filled slot reports to the owning panel,
 * an empty one opens the creation screen unless a limit forbids it. Init runs again at each redraw
 * and wipes the highlight and the deletion line, so Selected and Deleted have to come after it.
 */
#include "client/VHUI/VHUICharSelect/VHUICharSelectCharBtn.h"

#include "client/VHDefine/VHStrID.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHUI/VHUICharSelect/VHCharSlots.h"
#include "client/VHUI/VHUICharSelect/VHUICharSelect.h"
#include "client/VHUtils/VHExtentions.h"

COMPONENT(VHUICharSelectCharBtn);

static constexpr engine::Color kSelected{1, 0.686f, 0.286f, 1};
static constexpr int kNoMoreCharacters = 100092_str;

void VHUICharSelectCharBtn::Fields(engine::FieldVisitor& f) {
  f(FIELD(_InfoObj));
  f(FIELD(_PlusObj));
  f(FIELD(_LevelTxt));
  f(FIELD(_NameTxt));
  f(FIELD(_DeleteTxt));
  f(FIELD(_SelectBtn));
  f(FIELD(_PlusBtn));
  f(FIELD(_TribeImg));
  f(FIELD(_TribeImgs));
  f(FIELD(_SelectedObj), engine::optional);
}

void VHUICharSelectCharBtn::OnCreated() {
  _SelectBtn->onClick = [this] { OnSelectBtnClick(); };
  _PlusBtn->onClick = [this] { OnPlusBtnClick(); };
}

void VHUICharSelectCharBtn::Init(VHUICharSelectPanel* owner, int index) {
  _Owner = owner;
  _CharBtnIndex = index;
  const bool filled = VHCharSlots::HasAvatar(index);
  _InfoObj->SetActive(filled);
  _PlusObj->SetActive(!filled);
  // An empty line also brings the level text back.
  Deleted({});
  _TribeImg->color = {};
  if (!filled) return;
  const G_AVATAR_INFO& avatar = VH_GLOBAL_DATA::G_AVATAR_INFO[index];
  _LevelTxt->Set(VHCharSlots::TribeAndLevel(avatar));
  _NameTxt->Set(VHCharSlots::Name(avatar));
  // Tribes count from 1, the sprites from 0. A tribe of 0 wraps round to a huge number, fails the
  // size test and leaves the sprite as it was.
  const auto tribe = static_cast<std::size_t>(avatar.RealTribe()) - 1;
  if (tribe < _TribeImgs.size()) _TribeImg->sprite = _TribeImgs[tribe];
}

void VHUICharSelectCharBtn::Selected(bool on) {
  _TribeImg->color = on ? kSelected : engine::Color();
  if (_SelectedObj) _SelectedObj->SetActive(on);
}

void VHUICharSelectCharBtn::Deleted(std::string_view msg) {
  _DeleteTxt->Set(msg);
  SetActiveEx(_DeleteTxt, !msg.empty());
  SetActiveEx(_LevelTxt, msg.empty());  // there is room for one of them
}

void VHUICharSelectCharBtn::OnSelectBtnClick() {
  if (_Owner) _Owner->OnCharSelectBtnClick(_CharBtnIndex);
}

void VHUICharSelectCharBtn::OnPlusBtnClick() {
  VHUICharSelect& scene = *VHUICharSelect::Instance;
  const std::string refusal = VHStringTable::Get(kNoMoreCharacters);
  // Slots above the free ones are for characters that exist already, so a new one is refused there
  // before the total limit is looked at.
  if (_CharBtnIndex > VHCharSlots::MAX_FREE_SLOT)
    scene.ShowCommonMsg(refusal);
  else if (VH_GLOBAL_DATA::LimitTotalCreateState != 0)
    scene.ShowErrorMsg(refusal);
  else
    scene.ActivateCharCreateView(_CharBtnIndex);
}
