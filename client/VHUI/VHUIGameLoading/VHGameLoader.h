#pragma once

#include <string>
#include <vector>

#include "client/VHCommon/VHMessenger/VHListening.h"
#include "engine/scene/Engine.h"
#include "engine/ui/Graphics.h"

// Brings the player into the zone that VH_GLOBAL_DATA names as the current one. It outlives the
// loading scene, whose picture it shows, and ends when the game runs, when it fails, or when
// another scene takes over.
class VHGameLoader : public VHListening<engine::Component> {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void OnFirstFrame() override;
  void OnUpdate() override;
  void OnDestroyed() override;

  // In the scene's user interface, which this object leaves behind.
  engine::Ref<engine::RawImage> _MainBg;                 // the zone's picture
  std::vector<engine::Ref<engine::GameObject>> _Titles;  // the second one shows
  engine::Ref<engine::Text> _ZoneName;

 private:
  void RegisterMsgListeners(VHMsnLRT val) override;
  void ShowZone();
  engine::Task<> Load();
  engine::Task<int> EnterZone();  // 0, or a code of VHError
  engine::Task<bool> LoadZone();
  void R_ZONE_2_OK() { StartGame(); }
  void StartGame();
  engine::Task<> ShowGame();
  void OnError(int errNo);
  void End();

  bool _CheckNetStatus = false;  // from the connection until the game watches it
};
