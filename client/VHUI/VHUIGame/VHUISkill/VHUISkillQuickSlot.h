#pragma once

#include "client/VHUI/VHUICommon/VHUIButton.h"

class VHUISkillQuickSlot : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  void SetSkillIcon(int skillindex);

  engine::Ref<VHUIButton> _QuickSlotButton;
  engine::Ref<engine::Image> _QuickSlotSkillIcon;
};

// Asks on which of the five skill buttons of the present weapon a skill shall lie. The server keeps
// them.
class VHUISkillQuickSlotController : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;

  void SetQuickSlotSkills();  // as they are now
  void SetRegistationSkill(int skillIndex);
  void OnClickClose();

  std::vector<engine::Ref<VHUISkillQuickSlot>> _QuickSlots;
  engine::Ref<VHUIButton> _CloseBtn;
  int CurrReadyRegistrationSkillIndex = -1;  // the skill that waits for its place

 private:
  void OnClickSelectSkillQuickSlot(int slot);
};
