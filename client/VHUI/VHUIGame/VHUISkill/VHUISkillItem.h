#pragma once

#include "client/VHUI/VHUICommon/VHUIPanel.h"
#include "client/VHUI/VHUIGame/VHUISkill/VHUISKillUpgradeButton.h"
#include "engine/ui/ListView.h"

struct VH_SKILL_DATA;

// A skill in the list: it can be chosen, learned, raised, and sent to a quick slot.
class VHUISkillItem : public VHUIPanel {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;

  void SetSkillData(int skillindex, int selected);  // hidden for a skill that doesn't exist

  void OnClickSelectSkillItem();
  void OnClickUpLearnAndUpGradeSelectSkill();
  void OnClickRegistrationSelectedSkillItem();

  engine::Ref<VHUIButton> _ThisItemButton;
  engine::Ref<engine::Text> _SkillNameLabel, _SkillLevelLabel;
  engine::Ref<engine::Image> _SkilIconImage;
  engine::Ref<engine::GameObject> _SelectBoarder;
  engine::Ref<engine::Image> _SelectBG;  // while another one is selected
  engine::Ref<VHUIBlockerButton> _LearnButton;
  engine::Ref<VHUISKillUpgradeButton> _SkillUpGradeButton;
  engine::Ref<VHUIBlockerButton> _RegistrationBtn;

 protected:
  void RegisterMsgListeners(VHMsnLRT val) override;

 private:
  void SetActiveSelectEffect(int itemNumber);
  void SetEnrollBtn(int level);
  void CheckLearnButton(const VH_SKILL_DATA& skill, int level);

  int _CurrSkillIndex = 0;
};

// A row of skills.
class VHUISkilICellView : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f) { f(FIELD(_SkillItemS)); }
  std::vector<engine::Ref<VHUISkillItem>> _SkillItemS;
};
