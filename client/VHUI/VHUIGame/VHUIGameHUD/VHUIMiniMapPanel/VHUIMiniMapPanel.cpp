/*
 * Joins the small map to the zone's name and to the buttons beside it. Initialize sets what
 * depends on the zone alone; PrepareGame follows once the player and the camera exist, for it
 * reads both. The lock of the camera is held by the camera itself, and the two pictures on its
 * button only mirror it.
 */
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIMiniMapPanel/VHUIMiniMapPanel.h"

#include "client/VHGame/VHGame.h"
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIGameMenu/VHOpenFromMenu.h"
#include "engine/ui/Theme.h"

COMPONENT(VHUIMiniMapPanel);

void VHUIMiniMapPanel::Fields(engine::FieldVisitor& f) {
  f(FIELD(ZoneNameLbl));
  f(FIELD(MiniMap));
  f(FIELD(MagnifierBtn));
  f(FIELD(BattleBtn));
  f(FIELD(AutoSetBtn));
  f(FIELD(CameraBtn));
  f(FIELD(CameraImg_On));
  f(FIELD(CameraImg_Off));
}

void VHUIMiniMapPanel::OnCreated() {
  using enum VHEnum::E_DLG_ID;
  MagnifierBtn->onClick = [] {
    // In a world war zone the player gets a message instead of the zone's dialog.
    if (VHZoneUtil::IsWorldWarZone())
      VHUIScene::Current()->ShowCommonMsg(VHStringTable::Get(VHStrID::NOT_IN_THIS_PLACE));
    else
      IVHGameUI::Instance->OpenZoneInfoDlg();
  };
  BattleBtn->onClick = [] { VHOpenFromMenu(BATTLE, {}, VHStrID::NOT_IN_THIS_PLACE); };
  AutoSetBtn->onClick = [] { VHOpenFromMenu(AUTO_HUNTING_OPTION, {}, 0); };
  CameraBtn->onClick = [this] {
    // Toggles what the camera says now, so a lock changed elsewhere can't put the button out of
    // step.
    LockCameraRotXAndZoom(!VHGame::Instance->MainCam->RotXAndZoomLock());
  };
}

void VHUIMiniMapPanel::Initialize() {
  MiniMap->Initialize();
  if (const VH_ZONE_DATA* zone = VH_GLOBAL_DATA::CUR_ZONE_DATA)
    SetZoneName(VHStringTable::Get(zone->mLoaclizationIndex));
  Owner().SetActive(!VHZoneUtil::IsMootoZone(VHZoneUtil::CurZoneType()));
}

void VHUIMiniMapPanel::PrepareGame() {
  constexpr engine::Color kOwn{1, 1, 1, 1}, kFree{1, 0.92156863f, 0.015686275f, 1},
      kForeign = engine::theme::kDanger;
  // Only now is it known which tribe the player belongs to: the way here may have changed it.
  const int tribe = VHZoneUtil::GetZoneTribe(VH_GLOBAL_DATA::CUR_ZONE_NUMBER);
  const bool isOwn = tribe == VH_GLOBAL_DATA::CUR_AVATAR().RealTribe();
  // Tribe 0 is tested first: such a zone belongs to nobody and is neither own nor foreign.
  ZoneNameLbl->color = tribe == 0 ? kFree : isOwn ? kOwn : kForeign;
  // Moves the map under the player at once, without waiting for the first frame.
  MiniMap->UpdateEx();
  // Hands the camera its own state back, just to bring the button's pictures in line with it.
  LockCameraRotXAndZoom(VHGame::Instance->MainCam->RotXAndZoomLock());
}

void VHUIMiniMapPanel::LockCameraRotXAndZoom(bool val) {
  VHGame::Instance->OnMyPlayer.LockCameraRotXAndZoom(val);
  CameraImg_On->SetActive(!val);
  CameraImg_Off->SetActive(val);
}
