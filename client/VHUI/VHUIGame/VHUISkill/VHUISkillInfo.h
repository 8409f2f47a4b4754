#pragma once

#include <string_view>

#include "engine/ui/Graphics.h"

struct VH_SKILL_DATA;

// What a skill does now, and after one more level.
class VHUISkillInfoStatSet : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  void SetStat(std::string_view title, std::string_view now, std::string_view next);

  engine::Ref<engine::Text> _Title, _PrevStat, _NextStat;
};

class VHUISkillInfo : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  void SetSkillInfoData(int skillIndex);  // a skill that doesn't exist leaves the rows empty

  engine::Ref<engine::Image> _SkillIcon;
  engine::Ref<engine::Text> _SkillNameLabel, _SkillScriptLabel;
  engine::Ref<VHUISkillInfoStatSet> _SkillGradeTextSet;
  std::vector<engine::Ref<VHUISkillInfoStatSet>> _SKillOptionStat;
  engine::Ref<engine::GameObject> _SkillNotLearnLabel, _SkillMaxLabel;

 private:
  void SetSkillLvValue(const VH_SKILL_DATA& skill, int level, int added);
  void SetSkillAblity(const VH_SKILL_DATA& skill, int level, int added);
};
