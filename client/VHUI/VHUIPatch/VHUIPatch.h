/*
 * Declares the scene that shows how the loading of the content gets on. The bundle loader reports
 * to it as a listener, and the rates that arrive drive the same progress update; consent and
 * download size are put to the player through callbacks. The longer steps are tasks, so that they
 * can wait without holding up the frames.
 */
#pragma once

#include <functional>
#include <vector>

#include "client/VHApp/VHSceneName.h"
#include "client/VHAsset/VHAssetBundleLoader.h"
#include "client/VHUI/VHUICommon/VHUIScene.h"

// Brings the content up to date and reads it, and shows how far that is.
class VHUIPatch : public VHUIScene, public IABLEventListener, public IVHPatchScene {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void OnFirstFrame() override;
  void OnDestroyed() override;

  void OnBeginBundleDownload() override {}
  void OnStartBundleLoad(int param) override;
  void OnBundleLoading(float rate) override { UpdateProgress(rate); }
  void OnBundleTrouble(bool isWaiting) override;
  void OnEndBundleDownload(int ret) override;

  bool AskForConsent(std::function<void()> agreed) override;
  bool ShowDownloadSize(std::uint64_t bytes, std::function<void()> onClose) override;
  engine::Task<int> GetGateInfo() override;

  // Static, so it can be set before the scene exists, and it outlives each instance. Unless
  // something else is assigned, it leads to the login.
  static inline std::string_view NextScene = VHSceneName::LOGIN;

  std::vector<engine::Ref<GameObject>> _Titles;  // by country
  engine::Ref<GameObject> MessageObj, ProgressObj;
  engine::Ref<engine::Text> MessageLbl, PercentLbl;
  engine::Ref<engine::Image> ProgressImg;
  engine::Ref<engine::Text> TipLbl;  // shown while there is something to download
  engine::Ref<VHAssetBundleLoader> AssetBundleLoader;

 private:
  engine::Task<> Start();
  engine::Task<> InitFirebase();
  engine::Task<> PostBundleLoad();
  engine::Task<> LoadDataAsync();
  void UpdateProgress(float rate);

  engine::TaskHandle _PostBundleLoadRoutine;
};
