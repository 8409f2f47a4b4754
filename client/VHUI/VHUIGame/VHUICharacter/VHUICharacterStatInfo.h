#pragma once

#include "client/VHUI/VHUICommon/VHUIButton.h"

// An attribute that points raise.
class VHUICharacterStatInfo : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  // `potions` is what they added to the value, `fromPoints` what it is without them.
  void SetStat(int strID, int value, int potions, int fromPoints);

  engine::Ref<engine::Text> _StatNameLabel, _StatValueLabel, _FreeStatValueLabel;
  engine::Ref<VHUIButton> _FreeStatBtn;  // spends points
};

// An ability that follows from all that the character has.
class VHUICharacterAblity : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  void SetAbility(int title, std::string_view ablity);

  engine::Ref<engine::Text> _AblityTitle, _AblityText;
};
