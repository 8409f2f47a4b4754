/*
 * Runs rows of buttons in which one at a time shows its highlight. A tap goes to the group, which
 * sets the effect on each member, on for the tapped one and off for the others, before the
 * button's action runs. A button must be registered before it is tapped or NotifyGroup is called,
 * since the group throws for one it does not hold.
 */
#include "client/VHUI/VHUICommon/VHUIEffectButton.h"

#include <algorithm>
#include <stdexcept>

#include "client/VHLocalization/VHStringTable.h"
#include "engine/base/Format.h"

COMPONENT(VHUIEffectButton);
COMPONENT(VHUIForgeEffectButton);

void VHUIEffectButton::Fields(engine::FieldVisitor& f) {
  f(FIELD(_Button));
  f(FIELD(_EffectImage), engine::optional);
  f(FIELD(_ButtonLabel), engine::optional);
}

void VHUIEffectButton::OnCreated() {
  // SetEffect only enables the image, which would not show while its object is inactive.
  if (_EffectImage) _EffectImage->Owner().SetActive(true);
}

void VHUIEffectButton::SetButton(VHUIEffectButtonGroup* owner, std::function<void()> clickaction,
                                 int strid) {
  _Button->onClick = [this, owner, clickaction = std::move(clickaction)] {
    // If this throws, the action is not run.
    owner->NotiftyEffectOn(this);
    if (clickaction) clickaction();
  };
  if (strid != -1 && _ButtonLabel) _ButtonLabel->Set(VHStringTable::Get(strid));
}

void VHUIEffectButton::SetEffect(bool isOn) {
  if (_EffectImage) _EffectImage->SetEnabled(isOn);
}

void VHUIEffectButton::NotifyGroup(VHUIEffectButtonGroup* owner) {
  owner->NotiftyEffectOn(this);
}

void VHUIForgeEffectButton::Fields(engine::FieldVisitor& f) {
  VHUIEffectButton::Fields(f);
  f(FIELD(_EffectImage2), engine::optional);
}

void VHUIForgeEffectButton::OnCreated() {
  VHUIEffectButton::OnCreated();
  if (_EffectImage2) _EffectImage2->Owner().SetActive(true);
}

void VHUIForgeEffectButton::SetEffect(bool isOn) {
  VHUIEffectButton::SetEffect(isOn);
  if (_EffectImage2) _EffectImage2->SetEnabled(isOn);
}

void VHUIEffectButtonGroup::RegisterButtonGroup(VHUIEffectButton* button) {
  // A second registration changes nothing. The order of registration gives the index for
  // RefreshGroupUI; removing a button moves the later ones down by one.
  if (std::ranges::count(_ButtonGroup, engine::Ref(button)) == 0) _ButtonGroup.push_back(button);
}

void VHUIEffectButtonGroup::UnRegisterButtonGroup(VHUIEffectButton* button) {
  std::erase(_ButtonGroup, engine::Ref(button));
}

void VHUIEffectButtonGroup::NotiftyEffectOn(VHUIEffectButton* button) {
  if (!button || std::ranges::count(_ButtonGroup, engine::Ref(button)) == 0)
    throw std::invalid_argument(engine::Format(" Button {0} is not part of ButtonGroup",
                                               button ? button->Owner().Name() : ""));
  // The size is read on every turn, so a SetEffect that shrinks the group cannot lead past its
  // end.
  for (std::size_t i = 0; i < _ButtonGroup.size(); ++i)
    if (VHUIEffectButton* each = _ButtonGroup[i].Get()) each->SetEffect(each == button);
}

void VHUIEffectButtonGroup::RefreshGroupUI(int idx) {
  // With three buttons, -1 and 3 are ignored and the highlight stays where it is.
  if (idx >= 0 && idx < Count() && _ButtonGroup[idx]) NotiftyEffectOn(_ButtonGroup[idx].Get());
}

void VHUIEffectButtonGroup::ResetGroupUI() {
  for (const auto& button : _ButtonGroup)
    if (button) button->SetEffect(false);
}
