#pragma once

#include "client/VHGame/VHMap/VHMap.h"

// The valley that one tribe holds: its objective shines while it is being taken.
class VHMapZon38Type : public VHMap {
 public:
  void Fields(engine::FieldVisitor& f);
  void Initialize() override;

 private:
  void RegisterMsgListeners(VHMsnLRT val) override;
  void OnProgress(int);
  void OnFail();
  void OnSuccess(int tribe);

  engine::Ref<VHEffect> _Zone38_OccupayEffect, _Zone38_OccupaySucessEffect;
};
