#pragma once

#include <vector>

#include "client/VHUI/VHUICharSelect/VHUICharView.h"

// Shows the avatar that is being designed.
class VHUICharCreateView : public VHUICharView {
 public:
  void Fields(engine::FieldVisitor& f);
  void Initialize() override;
  void Activate() override;

  void ResetPC(int tribe, int gender, int head, int face, int weapon);  // all from 1
  void ZoomOutToBody();
  void ZoomInToFace(int tribe, int gender);  // from 0
  void SetPCEquipItem(int slot, int item) { _PC->SetEquipItem(slot, item); }

  engine::Ref<engine::GameObject> _CamPos;
  engine::Ref<VHUIPC> _PC;
  std::vector<engine::Ref<engine::GameObject>> _ZoomCamPos;  // tribe by tribe, male and female
  int _ZoomState = 0;                                        // 0 body, 1 face
};
