/*
 * Leads from the opening of the patch scene to NextScene. Start waits for Firebase and sets
 * AssetBundleLoader to work, which calls back here to ask for consent, to announce the size, and
 * to report progress, trouble and the end. A successful end starts PostBundleLoad, which sets up
 * the platform, the texts, the default assets and the data tables, in this order, before it
 * changes the scene. All phases share one message, one progress bar and one tip, so each sets what
 * it needs.
 */
#include "client/VHUI/VHUIPatch/VHUIPatch.h"

#include <algorithm>

#include "client/VHApp/VHApp.h"
#include "client/VHApp/VHSceneLoader.h"
#include "client/VHApp/VHSceneName.h"
#include "client/VHAsset/VHAssetServer.h"
#include "client/VHDataTable/VHTableLoad.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHFirebaseManager/VHFirebaseManager.h"
#include "client/VHLocalization/VHLocalization.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHPlatformManager/VHPlatformManager.h"
#include "client/VHUI/VHUICommon/VHResultMsg.h"
#include "client/VHUI/VHUIPatch/VHUIBundleDownBox.h"
#include "client/VHUI/VHUIPatch/VHUIGameUseAgreeBox.h"
#include "client/VHUtils/VHContentUtils/VHRegionUtil.h"
#include "client/VHUtils/VHRes.h"
#include "engine/assets/BundleCache.h"
#include "engine/base/Format.h"

COMPONENT(VHUIPatch);

namespace {

// Seconds.
constexpr double kServicePatience = 60, kFrameShare = 0.01;

}  // namespace

void VHUIPatch::Fields(engine::FieldVisitor& f) {
  f(FIELD(_Titles), 2);
  f(FIELD(MessageObj));
  f(FIELD(MessageLbl));
  f(FIELD(ProgressObj));
  f(FIELD(ProgressImg));
  f(FIELD(PercentLbl));
  f(FIELD(TipLbl));
  f(FIELD(AssetBundleLoader));
}

void VHUIPatch::OnCreated() {
  // The scene may open without a running app, so one is initialized before the base scene and the
  // string table are used.
  if (!VHApp::IsValid()) VHApp::ExplicitInit();
  VHUIScene::OnCreated();
  AssetBundleLoader->SetEventListener(this);
  VHAssetBundleLoader::PatchScene = this;
  VHRegionUtil::SetCountryConditionImage(_Titles);
  TipLbl->Set(VHStringTable::Get(VHStrID::BACK_DOWNLOADING));
  MessageObj->SetActive(false);
  ProgressObj->SetActive(false);
  TipLbl->Owner().SetActive(false);
}

void VHUIPatch::OnDestroyed() {
  // Without this the loader would go on reporting to a scene that is gone. The loader may be
  // destroyed first, hence the test.
  if (AssetBundleLoader) AssetBundleLoader->SetEventListener(nullptr);
  // A patch scene created in the meantime may have entered itself here, and keeps its place.
  if (VHAssetBundleLoader::PatchScene == this) VHAssetBundleLoader::PatchScene = nullptr;
  VHUIScene::OnDestroyed();
}

void VHUIPatch::OnFirstFrame() {
  StartTask(Start());
}

engine::Task<> VHUIPatch::Start() {
  MessageLbl->Set(VHStringTable::Get(VHStrID::CHECKING_UPDATE));
  MessageObj->SetActive(true);
  // Gives the message a frame to appear before the work begins.
  co_await engine::NextFrame();
  if (!VHFirebaseManager::IsInitialized) co_await InitFirebase();
  VHFirebaseManager::ConditionalLogEvent_FirstExecute();
  AssetBundleLoader->DownloadAssetBundles();
}

// The game goes on without the outside services.
engine::Task<> VHUIPatch::InitFirebase() {
  VHFirebaseManager::Initialize();
  // Unscaled time keeps the limit the same when the game's time is slowed or stopped. The wait
  // ends with the initialization or after kServicePatience, whichever comes first.
  const double start = engine::TheClock().UnscaledTime();
  co_await engine::Until([start] {
    return VHFirebaseManager::IsInitialized ||
           engine::TheClock().UnscaledTime() - start > kServicePatience;
  });
}

// ---- What the loader asks for

bool VHUIPatch::AskForConsent(std::function<void()> agreed) {
  auto* box = VHAssetServer::CreateUIObjFromResource<VHUIGameUseAgreeBox>(
      VHRes::GAME_USE_AGREE_BOX_RES_PATH, MsgBoxParent.Get());
  // Without a box the callback is dropped uncalled, and the false returned is the caller's only
  // sign of it. The same holds for ShowDownloadSize.
  if (box) box->Open(std::move(agreed));
  return box != nullptr;
}

bool VHUIPatch::ShowDownloadSize(std::uint64_t bytes, std::function<void()> onClose) {
  auto* box = VHAssetServer::CreateUIObjFromResource<VHUIBundleDownBox>(
      VHRes::BUNDLE_DOWN_BOX_RES_PATH, MsgBoxParent.Get());
  if (box) box->Open(bytes, std::move(onClose));
  return box != nullptr;
}

engine::Task<int> VHUIPatch::GetGateInfo() {
  return VH_NETWORK_OBJECT::Instance().GetGateInfo();
}

// ---- What the loader reports

void VHUIPatch::OnStartBundleLoad(int param) {
  MessageObj->SetActive(false);
  ProgressObj->SetActive(true);
  UpdateProgress(0);
  TipLbl->Owner().SetActive(param == 1);
}

void VHUIPatch::OnBundleTrouble(bool isWaiting) {
  // The text is set either way; isWaiting decides only whether it is seen, so the end of the
  // trouble hides it.
  MessageLbl->Set(VHStringTable::Get(VHStrID::DOWNLOAD_INTERRUPTED));
  MessageObj->SetActive(isWaiting);
}

void VHUIPatch::UpdateProgress(float rate) {
  ProgressImg->fill = std::clamp(rate, 0.f, 1.f);
  // The cast cuts off the fraction: a rate of 0.256 fills a little over a quarter of the bar and
  // reads 25%.
  PercentLbl->Set(engine::Format("{0}%", static_cast<int>(rate * 100)));
}

void VHUIPatch::OnEndBundleDownload(int ret) {
  // A result other than 0 ends in a message, and the data is not loaded.
  if (ret != 0) return VHResultMsg::Show(VHResultMsg::PATCH, ret);
  // A repeated report of the end restarts the routine; two of them side by side would each load
  // the data and change the scene.
  _PostBundleLoadRoutine.Stop();
  _PostBundleLoadRoutine = StartTask(PostBundleLoad());
}

engine::Task<> VHUIPatch::PostBundleLoad() {
  co_await engine::Seconds(0.5);
  MessageLbl->Set(VHStringTable::Get(VHStrID::LOADING_DATA));
  MessageObj->SetActive(true);
  ProgressObj->SetActive(true);
  UpdateProgress(0);
  TipLbl->Owner().SetActive(false);
  // A failure kept by the bundle cache is told to the player before the loading goes on.
  if (engine::TheBundleCache().TakeFailure()) {
    const engine::Ref<VHUIMsgBox> box = OpenOKMsgBox(VHStringTable::Get(VHStrID::NO_ROOM_FOR_DATA));
    // The Ref turns empty when the message box is destroyed, which ends the wait. Capturing it by
    // reference works because box lives in the coroutine's frame until then.
    co_await engine::Until([&box] { return !box; });
  }
  // The frames between these steps let the picture refresh, since each step runs without a pause
  // of its own.
  co_await engine::NextFrame();
  VHPlatformManager::Initialize();
  co_await engine::NextFrame();
  VHLocalization::RESetup();
  co_await engine::NextFrame();
  VHAssetServer::LoadDefAssets();
  co_await engine::NextFrame();
  // Waits for the tables to be complete, so that NextScene does not open with half of them.
  co_await LoadDataAsync();
  VHSceneLoader::LoadScene(NextScene);
}

// As much in a frame as leaves the picture smooth.
engine::Task<> VHUIPatch::LoadDataAsync() {
  VHTableLoad load;
  while (!load.IsDone()) {
    // Each frame gets a new share of 0.01 seconds of real time. The limit is tested between steps,
    // so one long step can exceed it but no further step follows in that frame.
    const double end = engine::TheClock().RealTime() + kFrameShare;
    float progress = 0;
    while (!load.IsDone() && engine::TheClock().RealTime() < end) progress = load.Step();
    UpdateProgress(progress);
    co_await engine::NextFrame();
  }
}
