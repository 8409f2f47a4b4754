#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "client/VHAsset/IABLEventListener.h"
#include "client/VHAsset/IVHPatchScene.h"
#include "client/VHCommon/VHFSM/VHFSM.h"
#include "engine/assets/Hash128.h"
#include "engine/scene/Component.h"

// One bundle of the manifest.
struct VHBundleInfo {
  std::string BundleName;
  engine::Hash128 BundleHash;
  std::uint64_t BundleSize = 0;  // bytes; 0 when it isn't listed
  bool Cached = false;
};

// Makes the content available before sign-in: the configuration, the world list, the manifest, the
// sizes, then every bundle, opened into VHAssetServer. Goes on while the app is paused.
class VHAssetBundleLoader : public engine::Component {
 public:
  enum E_ABM_STATE : std::uint8_t {
    INIT,
    COUNTRY_CODE,
    APP_CFG,
    GATE_INFO,
    MANIFEST,
    BUNDLE_SIZE,
    BUNDLES
  };

  // One step of a run.
  class VHBundleLoadState : public VHFSMState {
   public:
    void Initialize(void* owner, int stateID, int priority) override;

   protected:
    VHAssetBundleLoader* _OwnerLoader = nullptr;
  };

  static inline std::string CDN_URL;      // the content of this version of the client
  static inline std::string APP_CFG_URL;  // of the configuration; both are known once a run began
  static inline IVHPatchScene* PatchScene = nullptr;

  void OnCreated() override;
  void OnUpdate() override;
  void OnAppPaused(bool paused) override;
  void OnDestroyed() override { StopTask(); }

  void SetEventListener(IABLEventListener* eventListener) { _EventListener = eventListener; }
  void DownloadAssetBundles();  // starts a run, in place of one that is under way

  // ---- For the steps
  void ChangeBundleLoadState(E_ABM_STATE stateID) { _FSM.ChangeState(stateID); }
  void OnError(int errNo, std::string_view errStr);
  void OnBundleLoadComplete();
  IABLEventListener& Listener() const;
  std::vector<VHBundleInfo> _AssetBundleList;  // in the manifest's order

 private:
  static void ResetCDNUrl();
  void StartBundleDownload();
  void BundleLoadDone(int ret);
  void StartTask();
  void StopTask();

  VHFSM<VHBundleLoadState> _FSM;
  IABLEventListener* _EventListener = nullptr;
  int _CurTaskID = -1;  // of the background task that ticks while the app is paused
  bool _IsLoadingBundle = false;
};
