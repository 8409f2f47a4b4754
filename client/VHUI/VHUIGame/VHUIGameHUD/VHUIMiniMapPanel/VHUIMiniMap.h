#pragma once

#include <array>

#include "client/VHCommon/VHMessenger/VHMessenger.h"
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIMiniMapPanel/VHMapProjection.h"
#include "engine/ui/Graphics.h"

// The zone's map slides under the player's arrow, which turns with the camera. Marks show the NPC
// of the quest, the end of a walk and the stones of the tribes. They stay where they were found: the
// quest's and the stones' are looked up when news of them come.
class VHUIMiniMap : public engine::Component, public VHListener {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override { RegisterMsgListeners(VHMsnLRT::ADD_LISTENER); }
  void OnDestroyed() override { RegisterMsgListeners(VHMsnLRT::REMOVE_LISTENER); }

  void Initialize();
  void PostStartGame();
  void UpdateEx();  // in each frame

  engine::Ref<engine::RawImage> MiniMapImg;
  engine::Ref<engine::GameObject> MyCharIconTr, PickIconTr;
  engine::Ref<engine::Image> QuestIcon;
  std::array<engine::Ref<engine::GameObject>, 4> TribeStoneIconsTr;

 private:
  void RegisterMsgListeners(VHMsnLRT val);
  void R_QUEST_INFO(int) { ResetQuestIcon(); }
  void ResetQuestIcon();
  void ResetTribeStones();
  void SlidePicture();
  void PlacePickIcon();
  void Place(engine::GameObject& icon, engine::Vec3 worldPos) const;

  VHMapProjection _Projection;
  engine::Vec2 _MapImgPos;
  engine::Vec3 _PrevMyPlayerPos{1e9f, 0, 0};
  float _PrevCamRotY = -9999;
  engine::Vec3 _QuestNPCPos;
  std::array<engine::Vec3, 4> _TribeStonePos;
};
