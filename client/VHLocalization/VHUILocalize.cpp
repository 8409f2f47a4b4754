/*
 * Puts the table's text for Key on the object's label, again after each key change; without a
 * label nothing happens.
 */
#include "client/VHLocalization/VHUILocalize.h"

#include "client/VHLocalization/VHStringTable.h"
#include "engine/ui/Graphics.h"

COMPONENT(VHUILocalize);

void VHUILocalize::ChangeKey(int newKey) {
  Key = newKey;
  OnLocalize();
}

void VHUILocalize::OnLocalize() {
  if (auto* label = Owner().GetComponent<engine::Text>()) label->Set(VHStringTable::Get(Key));
}
