#pragma once

#include "client/VHUI/VHUICommon/VHUIButton.h"
#include "client/VHUI/VHUICommon/VHUIDlgBox.h"

// A wait that the player can leave after a while. Opened with 1 it says what it waits for.
class VHUIIndicatorDlg : public VHUIDlgBox {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;

  engine::Ref<VHUIButton> _CloseBtn;
  engine::Ref<engine::Text> _MsgTxt;

 protected:
  void OnOpen() override;
  void RegisterMsgListeners(VHMsnLRT val) override;

 private:
  void OnIndicatorClose() { Close(0); }
  engine::Task<> OfferClose(bool withText);
};
