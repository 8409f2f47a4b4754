#pragma once

#include "client/VHUI/VHUIGame/VHUISkill/VHSkillRules.h"
#include "client/VHUI/VHUIGame/VHUISkill/VHUISkillItem.h"

// The skills of a tab, several in a row.
class VHUISkillScroller : public engine::Component, public engine::ListSource {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override { _Scroller->SetSource(this); }

  void ChangeStep(VHEnum::E_SKill_DATA_TYPE nextSkillType);  // and selects its first skill
  void OnRefresCellView();                                   // as the avatar is now

  int GetNumberOfCells() override;
  float GetCellViewSize(int) override { return _CellSize; }
  engine::Component* GetCellView(int row) override;

  engine::Ref<engine::ListView> _Scroller;
  engine::Ref<VHUISkilICellView> _Row;
  engine::Ref<engine::GameObject> _EmptyObj;
  float _CellSize = 150;
  int Selected = 0;  // for rows that come into sight later

 private:
  VHEnum::E_SKill_DATA_TYPE _CurrActiveStep{};
  std::vector<int> _CurrActivateSkillIndexs;
};
