#pragma once

#include "client/VHGame/VHMap/VHMap.h"

// The three places that tribes fight for: each shines while it is being taken, and when it is won.
class VHMapObjectives : public VHMap {
 public:
  void Fields(engine::FieldVisitor& f);
  void Initialize() override;

 protected:
  void OnTaking(int objective, bool val);
  void OnWon(int objective);

  Effects _Zone49_Type_WinEfect, _Zone49_Type_OccupayEffect;
};
