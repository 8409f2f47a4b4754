#pragma once

#include <vector>

#include "client/VHNetwork/GATE_INFO.h"
#include "client/VHUI/VHUICommon/VHUIScene.h"
#include "client/VHUI/VHUIServerSelect/VHUIServerList.h"

// The worlds of the player's country, as the locator lists them at the moment. Start logs in to the
// selected one.
class VHUIServerSelect : public VHUIScene {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void OnFirstFrame() override;
  void OnUpdate() override;
  void OnDestroyed() override;

  static int GetServerState(const GATE_INFO& world);  // of VHDT::SERVER_INFO
  const VHDT::SERVER_INFO* FindServerInfo(int serverNumber) const;
  void OnServerInfoClick(VHUIServerInfo* entry);

  static constexpr double UPDATE_INTERVAL = 3;  // seconds between two queries

  static inline engine::Ref<VHUIServerSelect> Instance;

  engine::Ref<VHUIServerList> ServerListUI;
  engine::Ref<VHUIButton> GameStartBtn, BackBtn;
  engine::Ref<engine::RawImage> _MainBg;
  std::vector<engine::AssetRef<engine::Texture>> _MainBgImgs;  // one of them, by chance
  std::vector<engine::Ref<engine::GameObject>> _Titles;        // by country

 private:
  void RegisterMsgListeners(VHMsnLRT val) override;
  engine::Task<> KeepServerListUpToDate();
  void UpdateServerList();
  void OnGameStartBtnClick();
  engine::Task<> ConnectSelectedServer();
  bool T_LOAD();
  void R_LOAD_OK(int result);
  void GotoCharSelectScene();

  std::vector<VHDT::SERVER_INFO> _ServerInfos;
  int _SelServerNumber = 0;  // 0: none
  int _SelServerExpBonus = 0, _SelServerDropBonus = 0;
  engine::TaskHandle _ConnectRoutine;
  bool _AwaitsLogin = false;
};
