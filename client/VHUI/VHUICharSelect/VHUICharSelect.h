#pragma once

#include "client/VHUI/VHUICharSelect/VHUICharCreatePanel.h"
#include "client/VHUI/VHUICharSelect/VHUICharSelectMainCam.h"
#include "client/VHUI/VHUICharSelect/VHUICharSelectMap.h"
#include "client/VHUI/VHUICharSelect/VHUICharSelectPanel.h"
#include "client/VHUI/VHUICommon/VHUIScene.h"

// The scene where the player chooses or creates a character. The characters stand in a zone scene
// behind it, which has a view for either task.
class VHUICharSelect : public VHUIScene {
 public:
  static inline engine::Ref<VHUICharSelect> Instance;
  // Tells the player when a request was not sent.
  static bool CheckSent(bool sent);

  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void OnUpdate() override;
  void OnDestroyed() override;

  void ActivateCharSelectView();
  void ActivateCharCreateView(int charSlotIndex);
  void ActivateCharCreateView_ForReAvatar(int charSlotIndex);

  void GotoServerSelectScene();
  void StartGame(int charSlotIndex);
  bool T_ZONE_1(int slotNumber);  // from 1
  void R_ZONE_1_OK(int result, int zoneNumber, std::string zoneIP, int zonePort);
  void GotoLoadingScene();

  void TurnOnCamera();
  void TurnOffCamera();  // until there is something to see
  void ResetGameData();
  VHUICharSelectMainCam& MainCam() const { return *_MainCam; }

  engine::Ref<VHUICharSelectPanel> _CharSelectPanel;
  engine::Ref<VHUICharCreatePanel> _CharCreatePanel;
  engine::Ref<VHUICharSelectMainCam> _MainCam;
  engine::Ref<engine::Canvas> _UICam;  // what it draws
  engine::Ref<VHUICharSelectMap> _Map;

 private:
  engine::Task<> Initialize();
  void RegisterMsgListeners(VHMsnLRT val) override;
  void ShowCreateView();
  void CheckNetwork();

  bool _IsSceneLoading = false;  // leaving: the connection may end
};
