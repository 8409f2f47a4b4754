#pragma once

#include <functional>
#include <vector>

#include "client/VHUI/VHSimulationPanel.h"

// A tool for balancing the forge: how many attempts and how much silver an item's growth costs.
class VHSimulations : public VHSimulationPanel {
 public:
  static constexpr int MaxEachLogCount = 1000;

  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void SetForgeType(int type);

  engine::Ref<engine::Button> _EachLogBtn;
  std::vector<engine::Ref<engine::Button>> _ForgeBtns;  // one for each type
  engine::Ref<engine::GameObject> _EachLogImg;
  engine::Ref<engine::Text> _ForgeTypeTxt;
  int _MaxEachLogCount = MaxEachLogCount;
  int _EnhanceResourceItemType = 0;  // 0 to 4
  int _MeltTargetType = 0;           // 0: an item of grade 3, else 4
  int _UpWardTargetType = 0;
  int _UpWardTargetItemLv = 0;
  VHEnum::E_FORGE_TYPE _ForgeType = VHEnum::E_FORGE_TYPE::ENHANCE;
  bool _IsEachLogOn = false;
  int _EachLogCount = 0;

  // Takes what is written about each trial; nobody does unless a developer asks for it.
  static inline std::function<void(const std::string&)> DebugLog;

 protected:
  void OnStartBtnClick() override;
  engine::Task<> Simulate() override;
  void OnEnded() override;

 private:
  void EachLog(const VHForgeTrial& trial);
};
