#pragma once

#include <vector>

#include "client/VHGlobalData/StateRecords.h"
#include "client/VHUI/VHUICommon/VHUIButton.h"
#include "client/VHUI/VHUICommon/VHUIMsgBox.h"
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIHUDPanel.h"

// The banner over a walk that the game does for the player, with a button that ends it at once.
class VHUIAutoMoveMsg : public VHUIHUDPanel {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void PrepareGame() override;
  void UpdateEx() override;

  engine::Ref<engine::GameObject> MsgObj;
  engine::Ref<VHUIButton> WarpBtn;
  std::vector<engine::Ref<engine::Image>> Dot;

 private:
  void ConditionalActivate();
  void Show(bool val);
  void PulseDots();
  void AskForWarp();
  void Warp();

  VHDT::AUTO_MOVE_INFO _PrevAM;  // as last looked at
  double _ShownAt = 0;
  engine::Ref<VHUIMsgBox> _MsgBox;
};
