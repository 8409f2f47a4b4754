/*
 * Fills the rows of the character window: each setter looks up its title by string id and writes
 * text made from its arguments, keeping no copy of the values.
 */
#include "client/VHUI/VHUIGame/VHUICharacter/VHUICharacterStatInfo.h"

#include "client/VHLocalization/VHStringTable.h"
#include "engine/base/Format.h"

using engine::Format;

COMPONENT(VHUICharacterStatInfo);
COMPONENT(VHUICharacterAblity);

void VHUICharacterStatInfo::Fields(engine::FieldVisitor& f) {
  f(FIELD(_StatNameLabel));
  f(FIELD(_StatValueLabel));
  f(FIELD(_FreeStatBtn));
  f(FIELD(_FreeStatValueLabel));
}

void VHUICharacterStatInfo::SetStat(int strID, int value, int potions, int fromPoints) {
  _StatNameLabel->Set(VHStringTable::Get(strID));
  // The bonus stands beside the value and isn't added to it: 120 with 20 from potions reads 120
  // (+20).
  _StatValueLabel->Set(Format(potions > 0 ? "{0:n0} (+{1:n0})" : "{0:n0}", value, potions));
  _FreeStatValueLabel->Set(Format("{0}", fromPoints));
}

void VHUICharacterAblity::Fields(engine::FieldVisitor& f) {
  f(FIELD(_AblityTitle));
  f(FIELD(_AblityText));
}

void VHUICharacterAblity::SetAbility(int title, std::string_view ablity) {
  _AblityTitle->Set(VHStringTable::Get(title));
  _AblityText->Set(ablity);
}
