#pragma once

#include "client/VHUI/VHUICommon/VHUIButton.h"
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIHUDPanel.h"
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIMiniMapPanel/VHUIMiniMap.h"

// The small map with the zone's name, in a colour that tells whose zone it is, and its buttons.
class VHUIMiniMapPanel : public VHUIHUDPanel {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void Initialize() override;
  void PrepareGame() override;
  void PostStartGame() override { MiniMap->PostStartGame(); }
  void UpdateEx() override { MiniMap->UpdateEx(); }

  void SetZoneName(std::string_view name) { ZoneNameLbl->Set(name); }
  void LockCameraRotXAndZoom(bool val);

  engine::Ref<engine::Text> ZoneNameLbl;
  engine::Ref<VHUIMiniMap> MiniMap;
  engine::Ref<VHUIButton> MagnifierBtn, BattleBtn, AutoSetBtn, CameraBtn;
  engine::Ref<engine::GameObject> CameraImg_On, CameraImg_Off;  // free, and locked
};
