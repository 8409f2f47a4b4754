#pragma once

#include <optional>

#include "client/VHUI/VHUICommon/VHUIButton.h"
#include "client/VHUI/VHUICommon/VHUIDlgBox.h"
#include "client/VHUI/VHUIGame/VHUIZoneInfo/VHUIZoneInfo.h"

// Asks whether a scroll shall take the player to the place (VHUIZoneInfo) that it was opened with.
class VHUIZIWarpDlg : public VHUIDlgBox {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;

  engine::Ref<engine::Image> IconImg;
  engine::Ref<engine::Text> ItemAmountLbl;
  engine::Ref<VHUIButton> CloseBtn, OKBtn, CancelBtn;

 protected:
  void OnOpen() override;

 private:
  void OnOKBtnClick();
  std::optional<VHUIZoneInfo> _DestZoneInfo;
  std::int64_t _ZoneMoveItemCount = 0;
};
