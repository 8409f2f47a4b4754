/*
 * Runs the patch as a state machine whose steps move on through ChangeBundleLoadState and finish
 * through OnBundleLoadComplete or OnError. DownloadAssetBundles resets everything, obtains consent
 * where bundles are used, and then enters the first step. OnUpdate ticks the machine in the
 * foreground and a background task does so during a pause; _CurTaskID decides which, so the two
 * don't both drive it. Success and failure meet in BundleLoadDone, which reports to the listener.
 */
#include "client/VHAsset/VHAssetBundleLoader.h"

#include <stdexcept>

#include "client/VHApp/VHAppCfg.h"
#include "client/VHAsset/VHAssetBundleNotification.h"
#include "client/VHAsset/VHAssetServer.h"
#include "client/VHAsset/VHBundleLoadStates.h"
#include "client/VHDefine/VHPPK.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHFirebaseManager/VHFirebaseManager.h"
#include "client/VHLocalization/VHStringTable.h"
#include "engine/base/Clock.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "engine/services/Preferences.h"
#include "engine/services/Services.h"

using engine::Format;

COMPONENT(VHAssetBundleLoader);

void VHAssetBundleLoader::VHBundleLoadState::Initialize(void* owner, int stateID, int priority) {
  if (!owner) throw std::invalid_argument("VHBundleLoadState.Initialize> Invalid owner!!");
  VHFSMState::Initialize(owner, stateID, priority);
  // The cast is unchecked: the void pointer must have been made from a VHAssetBundleLoader
  // pointer, not from one to a base class.
  _OwnerLoader = static_cast<VHAssetBundleLoader*>(owner);
}

void VHAssetBundleLoader::OnCreated() {
  // Relies on the enumerators being consecutive, with INIT first and BUNDLES last; a state added
  // after BUNDLES would not be registered.
  for (int state = INIT; state <= BUNDLES; ++state)
    _FSM.RegisterState(this, state, MakeBundleLoadState(static_cast<E_ABM_STATE>(state)),
                       state == INIT ? 0 : 1);
  _FSM.ResetState(INIT);
}

void VHAssetBundleLoader::OnUpdate() {
  if (_CurTaskID == -1) _FSM.UpdateEx();
}

void VHAssetBundleLoader::OnAppPaused(bool paused) {
  // Back in the foreground, stopping the task sets the id to -1, which lets OnUpdate tick again.
  if (!paused) return StopTask();
  if (_IsLoadingBundle)
    engine::TheServices().device->ShowToast(VHStringTable::Get(VHStrID::DOWNLOADING));
  // The task starts on every pause, even with no run under way; only the toast depends on one.
  StartTask();
}

void VHAssetBundleLoader::StartTask() {
  constexpr int kTickInterval = 100;  // milliseconds
  // A second pause without a return in between must not leave two tasks ticking.
  StopTask();
  _CurTaskID = engine::TheServices().background.Start(kTickInterval, [this](int taskID) {
    // Drops a late tick from a task that was stopped or replaced, as its id no longer matches.
    if (taskID != _CurTaskID) return;
    engine::TheClock().Advance(0);  // what a step awaits needs frames, not game time
    _FSM.UpdateEx();
  });
}

void VHAssetBundleLoader::StopTask() {
  if (_CurTaskID != -1) engine::TheServices().background.Stop(_CurTaskID);
  _CurTaskID = -1;
}

void VHAssetBundleLoader::DownloadAssetBundles() {
  VHFirebaseManager::LogEvent_PreBundleLoad();
  _FSM.ResetState(INIT);  // whatever an earlier run was doing ends here
  VHAssetServer::Clear();
  _AssetBundleList.clear();
  ResetCDNUrl();
  // Without bundles there is nothing to consent to, and a consent given once is remembered in the
  // preferences.
  if (!VHAppDef::ASSET_BUNDLE_MODE ||
      engine::ThePreferences().GetInt(VHPPK::CONFIRM_USE_AGREE) == 1)
    return StartBundleDownload();

  // The answer may come after this component is gone, hence the checked reference; the consent is
  // stored in either case.
  const auto agreed = [loader = engine::Ref(this)] {
    engine::ThePreferences().SetInt(VHPPK::CONFIRM_USE_AGREE, 1);
    if (loader) loader->StartBundleDownload();
  };
  // Here the listener gets OnEndBundleDownload(-1) with no OnBeginBundleDownload before it.
  if (!PatchScene || !PatchScene->AskForConsent(agreed))
    OnError(-1, "The terms of use can't be shown");
}

void VHAssetBundleLoader::ResetCDNUrl() {
  // The configuration comes from the live address even when USE_LIVE_CDN is off; only the content
  // address below follows that switch.
  APP_CFG_URL = VHAppDef::LIVE_CDN_URL + "/Global/AOS/Android/app_cfg.txt";
  CDN_URL = Format("{0}/{1}/{2}/Android_{3}",
                   VHAppDef::USE_LIVE_CDN ? VHAppDef::LIVE_CDN_URL : VHAppDef::DEV_CDN_URL,
                   "Global", "AOS", VHAppCfg::APP_VERSION);
}

void VHAssetBundleLoader::StartBundleDownload() {
  _IsLoadingBundle = true;
  Listener().OnBeginBundleDownload();
  // Without bundles the run skips the configuration and starts at the world list.
  ChangeBundleLoadState(VHAppDef::ASSET_BUNDLE_MODE ? APP_CFG : GATE_INFO);
}

void VHAssetBundleLoader::OnBundleLoadComplete() {
  // The player is elsewhere and wants to know; a failure waits until the return.
  auto* notification = Owner().GetComponent<VHAssetBundleNotification>();
  if (VHAppDef::ASSET_BUNDLE_MODE && notification && !engine::TheServices().device->input_focus)
    notification->SendBLCNotification();
  BundleLoadDone(0);
}

void VHAssetBundleLoader::OnError(int errNo, std::string_view errStr) {
  engine::LogError(
      Format("VHAssetBundleLoader.OnError> ERROR!! ({0})\n ErrorMessage : ({1})", errNo, errStr));
  BundleLoadDone(errNo);
}

void VHAssetBundleLoader::BundleLoadDone(int ret) {
  VHFirebaseManager::LogEvent_PostBundleLoad();
  // Cleared before the listener is told: if it starts a new run from its callback, the flag set by
  // that run must survive.
  _IsLoadingBundle = false;
  Listener().OnEndBundleDownload(ret);
}

IABLEventListener& VHAssetBundleLoader::Listener() const {
  // Does nothing and holds no state, so one shared object lets the steps report without a null
  // check.
  static struct : IABLEventListener {
    void OnBeginBundleDownload() override {}
    void OnStartBundleLoad(int) override {}
    void OnBundleLoading(float) override {}
    void OnBundleTrouble(bool) override {}
    void OnEndBundleDownload(int) override {}
  } nobody;
  return _EventListener ? *_EventListener : nobody;
}
