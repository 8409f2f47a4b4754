#pragma once

#include "client/VHUI/VHSimulationPanel.h"

// A tool for balancing qigong: what the points of one page cost.
class VHSimulations_tatong : public VHSimulationPanel {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;

  int _SimTryIndex = 1;  // the page

 protected:
  engine::Task<> Simulate() override;
};
