#pragma once

#include <functional>

#include "client/VHUI/VHUICharSelect/VHUICharView.h"

// Shows the avatar of the selected slot.
class VHUICharSelectView : public VHUICharView {
 public:
  // Blocks the screen's input for that many seconds.
  using Blocker = std::function<engine::Task<>(float duration)>;

  void Fields(engine::FieldVisitor& f);
  using VHUICharView::Initialize;
  void Initialize(Blocker blockWhileAnim);
  void Activate() override;

  void ResetPC(int slot);
  void OnDeleteChar();        // sits down
  void OnDeleteCharCancel();  // stands up
  void StopBlockRoutine() { _AnimBlockRoutine.Stop(); }

  engine::Ref<engine::GameObject> _CamPos;
  engine::Ref<VHUIPC> _PC;

 private:
  void BlockWhileAnim();
  Blocker _BlockWhileAnim;
  engine::TaskHandle _AnimBlockRoutine;
};
