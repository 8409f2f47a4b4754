/*
 * Builds one row of an option page from a title, a content text and a set of toggles. The row's
 * Init hides its toggles, and a toggle shows itself again when it gets its labels, state and
 * action, so the row must be set up before its toggles.
 */
#include "client/VHUI/VHUIGame/VHUIOption/VHUIOptionContent.h"

#include "client/VHDefine/E_EXTRA_SOUND_TYPE.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHSoundManager/VHSoundManager.h"

COMPONENT(VHUIOptionToggle);
COMPONENT(VHUIOptionContent);

void VHUIOptionToggle::Fields(engine::FieldVisitor& f) {
  f(FIELD(OnToggleLabel));
  f(FIELD(OffToggleLabel));
}

void VHUIOptionToggle::Init(std::string_view onText, std::string_view offText, bool isOn,
                            std::function<void(bool)> action) {
  OnToggleLabel->Set(onText);
  OffToggleLabel->Set(offText);
  ForcedToggleOn(isOn);
  // Assigned after the starting state is set. The sound follows the action and is played only when
  // the toggle goes on.
  ThisToggle().on_changed = [action = std::move(action)](bool on) {
    action(on);
    if (on) VHSoundManager::PLAY_EXTRA_SOUND(VHEnum::MSG_BTN_SOUND);
  };
  Owner().SetActive(true);
}

void VHUIOptionContent::Fields(engine::FieldVisitor& f) {
  // The labels and toggles may be missing, so that rows of different layouts can share this class;
  // Init checks both labels.
  f(FIELD(TitleLabel), engine::optional);
  f(FIELD(ContentLabel), engine::optional);
  f(FIELD(Toggles), engine::optional);
}

void VHUIOptionContent::Init(std::string_view title, std::string_view content) {
  if (TitleLabel) TitleLabel->Set(title);
  if (ContentLabel) ContentLabel->Set(content);
  for (const auto& toggle : Toggles) toggle->Owner().SetActive(false);
}

void VHUIOptionContent::SetToggle(std::function<void(bool)> action, bool isOn, int toggleIndex,
                                  int text) {
  // A text of 0 picks the default pair of labels; another number gives the same label for on and
  // off. An index without a toggle throws here, while ForceToggleOnOff ignores it.
  Toggles.at(toggleIndex)
      ->Init(VHStringTable::Get(text ? text : 100219_str),
             VHStringTable::Get(text ? text : 100221_str), isOn, std::move(action));
}

void VHUIOptionContent::ForceToggleOnOff(bool isOn, int toggleIndex) {
  if (toggleIndex >= 0 && toggleIndex < std::ssize(Toggles))
    Toggles[toggleIndex]->ForcedToggleOn(isOn);
}

int VHUIOptionContent::GetOnToggleSort() const {
  for (int i = 0; i < std::ssize(Toggles); ++i)
    if (Toggles[i]->IsOn()) return i;
  return 0;
}
