/*
 * Takes a patch run from the app's configuration to opened asset bundles, one state per step.
 * WebState drives the steps that wait: entering starts the work, each UpdateEx polls it, and the
 * end of the work leads to MoveOn, which names the next state or completes the run. A step that
 * throws goes to the loader's OnError instead. The later steps share the loader's _AssetBundleList
 * and rely on their order: the manifest step fills it with names and hashes, the size step adds
 * the sizes, and the bundle step downloads and opens what it lists.
 */
#include "client/VHAsset/VHBundleLoadStates.h"

#include <algorithm>
#include <charconv>
#include <deque>
#include <optional>
#include <stdexcept>
#include <utility>

#include "client/VHApp/VHAppCfg.h"
#include "client/VHAsset/VHAssetServer.h"
#include "client/VHDataTable/CellFormats.h"
#include "client/VHDataTable/VHCSV.h"
#include "client/VHUtils/VHINI.h"
#include "engine/assets/BundleCache.h"
#include "engine/assets/BundleRequest.h"
#include "engine/assets/Manifest.h"
#include "engine/base/Clock.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"

using engine::BundleRequest;
using engine::TheClock;
using engine::WebRequest;
using Loader = VHAssetBundleLoader;

namespace {

// A failure with a code of its own.
struct LoadError : std::runtime_error {
  // runtime_error keeps its own copy of the text, and the code reaches OnError as it is, while
  // other exceptions are reported as -1.
  LoadError(int code, const char* text) : runtime_error(text), code(code) {}
  int code;
};

// What the steps share. StartProcess makes the request, CheckProcess says whether the step is done;
// what either throws ends the run.
class WebState : public Loader::VHBundleLoadState {
 public:
  void OnEnter(VHFSMState& prevState, const std::any& param1, const std::any& param2) override {
    VHBundleLoadState::OnEnter(prevState, param1, param2);
    // The step yields false whatever StartProcess did, so entering never moves on by itself; even
    // a step with nothing to wait for ends in a later UpdateEx.
    Process([this] { return StartProcess(), false; });
  }
  void OnExit(VHFSMState& nextState) override {
    // Leaving early drops the requests too. Dispose can thus run a second time after a finished
    // step and must cope with having nothing left to drop.
    ProcessEnd();
    VHBundleLoadState::OnExit(nextState);
  }
  void UpdateEx() override {
    if (_Processing) Process([this] { return CheckProcess(); });
  }

 protected:
  virtual void StartProcess() = 0;
  virtual bool CheckProcess() = 0;
  virtual void Dispose() = 0;
  virtual void MoveOn() = 0;

 private:
  void Process(auto step) {
    _Processing = true;
    try {
      if (!step()) return;
    } catch (const LoadError& error) {
      // The requests go before the loader hears of the error, so whatever OnError starts finds
      // this step idle.
      ProcessEnd();
      return _OwnerLoader->OnError(error.code, error.what());
    } catch (const std::exception& error) {
      ProcessEnd();
      return _OwnerLoader->OnError(-1, error.what());
    }
    // MoveOn runs with the requests already disposed of, so it may use only what the step has
    // stored elsewhere.
    ProcessEnd();
    MoveOn();
  }
  void ProcessEnd() {
    _Processing = false;
    Dispose();
  }

  bool _Processing = false;
};

// A step with one request.
template <class Request>
class RequestState : public WebState {
 protected:
  void Dispose() override { _WWW.reset(); }
  // The request once it is done, null before.
  Request* Finished() {
    if (!_WWW->IsDone()) return nullptr;
    if (!_WWW->Error().empty()) throw std::runtime_error(_WWW->Error());
    return &*_WWW;
  }
  std::optional<Request> _WWW;
};

class VHBundleLoadState_00_CountryCode : public Loader::VHBundleLoadState {
 public:
  void UpdateEx() override { _OwnerLoader->ChangeBundleLoadState(Loader::APP_CFG); }
};

class VHBundleLoadState_01_AppCfg : public RequestState<WebRequest> {
  void StartProcess() override { _WWW = WebRequest::Get(Loader::APP_CFG_URL); }
  bool CheckProcess() override {
    const WebRequest* request = Finished();
    if (!request) return false;
    VHINI ini;
    ini.Load(request->Body());
    // A version that is missing or unreadable counts as 0 and doesn't end the run.
    if (!ReadCell(VHAppCfg::BUNDLE_VER, ini.GetVal("bundle_info", "ver"))) VHAppCfg::BUNDLE_VER = 0;
    return true;
  }
  void MoveOn() override { _OwnerLoader->ChangeBundleLoadState(Loader::GATE_INFO); }
};

class VHBundleLoadState_02_GateInfo : public WebState {
  void StartProcess() override {
    // Stays -1 until the answer arrives, so a run without a PatchScene fails with -1. Only 0 lets
    // the run go on; any other value becomes the error code.
    _Result = -1;
    if (Loader::PatchScene) _Query = _Tasks.Start(Ask(_Result));
  }
  // The coroutine writes through a reference to _Result, so it must not outlive the state; Dispose
  // stops it.
  static engine::Task<> Ask(int& result) { result = co_await Loader::PatchScene->GetGateInfo(); }
  bool CheckProcess() override {
    _Tasks.Tick();
    if (_Query.IsRunning()) return false;
    if (_Result == 0) return true;
    throw LoadError(_Result,
                    "VHBundleLoadState_02_GateInfo.CheckProcess> Failed to GetGateInfo()!!");
  }
  void Dispose() override { _Tasks.StopAll(); }
  void MoveOn() override {
    if (VHAppDef::ASSET_BUNDLE_MODE)
      _OwnerLoader->ChangeBundleLoadState(Loader::MANIFEST);
    else
      _OwnerLoader->OnBundleLoadComplete();
  }

  int _Result = -1;
  engine::TaskScheduler _Tasks;  // its own: the engine's stand still while the app is paused
  engine::TaskHandle _Query;
};

class VHBundleLoadState_03_Manifest : public RequestState<BundleRequest> {
  // Starts from nothing, so that a repeated run doesn't list a bundle twice. The request itself
  // has to wait for the cache and is made in CheckProcess.
  void StartProcess() override {
    VHAssetServer::Clear();
    _OwnerLoader->_AssetBundleList.clear();
  }
  bool CheckProcess() override {
    // Made once: later ticks find _WWW filled and go on to poll it.
    if (!_WWW) {
      if (!engine::TheBundleCache().IsReady()) return false;
      _WWW.emplace(Loader::CDN_URL + "/Android");
    }
    const BundleRequest* request = Finished();
    if (!request) return false;
    engine::Bundle bundle = request->Opened();
    for (const auto& [name, hash] : engine::ReadManifest(bundle))
      _OwnerLoader->_AssetBundleList.push_back({name, hash});
    // The manifest's bundle serves only to fill the list, so it is unloaded as soon as that is
    // done.
    bundle.Unload(true);
    return true;
  }
  void MoveOn() override { _OwnerLoader->ChangeBundleLoadState(Loader::BUNDLE_SIZE); }
};

class VHBundleLoadState_04_BundleSize : public RequestState<WebRequest> {
  void StartProcess() override { _WWW = WebRequest::Get(Loader::CDN_URL + "/BundleSize"); }
  bool CheckProcess() override {
    WebRequest* request = Finished();
    if (!request) return false;
    VHCSV csv;
    if (!csv.Load(request->TakeBody()))
      throw std::runtime_error("VHBundleLoadState_04_BundleSize> Failed to Load!!");
    for (std::size_t i = 0; i < csv.RowCount(); ++i) {
      const auto row = csv.Row(i);
      auto& list = _OwnerLoader->_AssetBundleList;
      const auto found = std::ranges::find(list, row[0], &VHBundleInfo::BundleName);
      // Read before the match is tested: a malformed size ends the run even in a row whose bundle
      // isn't in the manifest, while a well-formed row of that kind is skipped.
      const std::uint64_t size = ReadSize(row);
      if (found != list.end()) found->BundleSize = size;
    }
    return true;
  }
  // The whole cell must be a decimal number that fits 64 bits: "1024" gives 1024, while "12a", an
  // empty or missing cell and an overflow throw.
  static std::uint64_t ReadSize(std::span<const std::string_view> row) {
    std::uint64_t size = 0;
    const std::string_view text = row.size() > 1 ? row[1] : std::string_view();
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), size);
    if (error != std::errc() || end != text.data() + text.size())
      throw std::runtime_error("No size of a bundle: " + std::string(row[0]) + ", " +
                               std::string(text));
    return size;
  }
  void MoveOn() override { _OwnerLoader->ChangeBundleLoadState(Loader::BUNDLES); }
};

// Fetches the bundles a few at a time and opens them in the manifest's order; those in the cache
// follow one another within a tick.
class VHBundleLoadState_05_Bundles : public WebState {
  static constexpr std::size_t kRequestsAtOnce = 6;
  static constexpr double kRetryDelay = 3;   // seconds of real time
  static constexpr double kTickTime = 0.03;  // the frames go on while cached bundles open

  void StartProcess() override {
    _InnerState = Ready;
    _TotLoadingSize = _CurLoadingSize = 0;
    _BundleIndex = 0;
    _HasTrouble = false;
    std::uint64_t download_size = 0;
    for (VHBundleInfo& info : _OwnerLoader->_AssetBundleList) {
      // The cache is asked by address and hash together, the same pair that Request uses later.
      info.Cached = engine::TheBundleCache().IsCached(UrlOf(info), info.BundleHash);
      _TotLoadingSize += info.BundleSize;
      if (!info.Cached) download_size += info.BundleSize;
    }
    // Nothing to fetch by the listed sizes, so the player isn't asked.
    if (download_size == 0) return StartLoading(0);
    // The box may close after the loader has gone or the step has been left, so the loader is
    // tested before any member of this state is touched. The test for Ready keeps a second call
    // from starting the loading again.
    const auto on_close = [this, loader = engine::Ref(_OwnerLoader)] {
      if (loader && IsInState && _InnerState == Ready) StartLoading(1);
    };
    // Without a scene, or when it returns false, there is no box to wait for and loading starts at
    // once.
    if (!Loader::PatchScene || !Loader::PatchScene->ShowDownloadSize(download_size, on_close))
      StartLoading(1);
  }

  // The listener gets 0 when there is nothing to download and 1 otherwise.
  void StartLoading(int param) {
    _InnerState = AssetBundleLoading;
    _OwnerLoader->Listener().OnStartBundleLoad(param);
  }

  bool CheckProcess() override {
    if (_InnerState == Ready) return false;
    // After a failure at 10.0 s nothing is opened until 13.0 s. Then only the front request is
    // replaced; _BundleIndex hasn't moved, so it is for the same bundle, and the requests behind
    // it are kept.
    if (_BundleLoadingErrorTime) {
      if (TheClock().RealTime() - *_BundleLoadingErrorTime < kRetryDelay) return false;
      _BundleLoadingErrorTime.reset();
      _Requests.front() = Request(_BundleIndex);
    }
    const auto& list = _OwnerLoader->_AssetBundleList;
    const double end = TheClock().RealTime() + kTickTime;
    // The time is tested after a bundle is opened, so a tick opens at least one if it is ready,
    // however slow that is.
    do {
      // The request at position k is for bundle _BundleIndex + k. With 10 bundles, index 7 and two
      // requests waiting, bundle 9 is added and the loop stops, as 7 + 3 is 10.
      while (_Requests.size() < kRequestsAtOnce && _BundleIndex + _Requests.size() < list.size())
        _Requests.push_back(Request(_BundleIndex + _Requests.size()));
      // Still empty after filling up means that every bundle is open, or that the list was empty
      // from the start.
      if (_Requests.empty()) {
        _OwnerLoader->Listener().OnBundleLoading(1);
        return true;
      }
      // Only the front request counts: later ones that are done wait for it, which keeps the
      // manifest's order.
      if (!OpenNext(list[_BundleIndex])) break;
    } while (TheClock().RealTime() < end);
    ShowProgress();
    return false;
  }

  // False while the next bundle isn't there.
  bool OpenNext(const VHBundleInfo& info) {
    BundleRequest& request = _Requests.front();
    if (!request.IsDone()) return false;
    if (!request.Error().empty()) {
      engine::LogError(engine::Format("VHBundleLoadState_05_Bundles.CheckProcess> {0}: {1}",
                                      info.BundleName, request.Error()));
      _BundleLoadingErrorTime = TheClock().RealTime();
      ReportTrouble(true);
      return false;
    }
    VHAssetServer::SetBundle(info.BundleName, request.Opened());
    ReportTrouble(false);
    // The bundle's bytes move from the requests' share to the opened share, so ShowProgress
    // doesn't count them twice.
    _CurLoadingSize += info.BundleSize;
    _Requests.pop_front();
    ++_BundleIndex;
    return true;
  }

  void ReportTrouble(bool isWaiting) {
    // Tells the listener of changes only: three failures in a row and then a success make one call
    // with true and one with false.
    if (isWaiting != std::exchange(_HasTrouble, isWaiting))
      _OwnerLoader->Listener().OnBundleTrouble(isWaiting);
  }

  // Adds the bytes of waiting requests to those of opened bundles: 50 opened and 30 + 20 under way
  // out of 200 give 0.5. The cap at 1 covers downloads larger than their listed sizes, and a total
  // of 0 shows as 0.
  void ShowProgress() {
    std::uint64_t loaded = _CurLoadingSize;
    for (const BundleRequest& request : _Requests) loaded += request.DownloadedBytes();
    const float part = _TotLoadingSize == 0
                           ? 0
                           : static_cast<float>(static_cast<double>(loaded) /
                                                static_cast<double>(_TotLoadingSize));
    _OwnerLoader->Listener().OnBundleLoading(std::min(part, 1.f));
  }

  BundleRequest Request(std::size_t index) const {
    const VHBundleInfo& info = _OwnerLoader->_AssetBundleList[index];
    return BundleRequest(UrlOf(info), info.BundleHash);
  }
  static std::string UrlOf(const VHBundleInfo& info) {
    return Loader::CDN_URL + "/" + info.BundleName;
  }

  void Dispose() override {
    _Requests.clear();
    _BundleLoadingErrorTime.reset();
  }
  void MoveOn() override {
    // Each version of the client has addresses of its own: those of earlier ones are done with.
    std::vector<std::string> urls;
    for (const VHBundleInfo& info : _OwnerLoader->_AssetBundleList) urls.push_back(UrlOf(info));
    engine::TheBundleCache().KeepOnly(urls);
    _OwnerLoader->OnBundleLoadComplete();
  }

  enum { Ready, AssetBundleLoading } _InnerState = Ready;  // ready while the size box is open
  std::uint64_t _TotLoadingSize = 0, _CurLoadingSize = 0;  // bytes: of all, and of those opened
  std::size_t _BundleIndex = 0;                            // of the first request
  std::deque<BundleRequest> _Requests;
  std::optional<double> _BundleLoadingErrorTime;
  bool _HasTrouble = false;  // as it was told
};

}  // namespace

// Makes a new state on each call. INIT gets the plain base state, which starts nothing here; an id
// without a case gives null, which VHFSM::RegisterState ignores.
std::shared_ptr<Loader::VHBundleLoadState> MakeBundleLoadState(Loader::E_ABM_STATE stateID) {
  switch (stateID) {
    case Loader::INIT:
      return std::make_shared<Loader::VHBundleLoadState>();
    case Loader::COUNTRY_CODE:
      return std::make_shared<VHBundleLoadState_00_CountryCode>();
    case Loader::APP_CFG:
      return std::make_shared<VHBundleLoadState_01_AppCfg>();
    case Loader::GATE_INFO:
      return std::make_shared<VHBundleLoadState_02_GateInfo>();
    case Loader::MANIFEST:
      return std::make_shared<VHBundleLoadState_03_Manifest>();
    case Loader::BUNDLE_SIZE:
      return std::make_shared<VHBundleLoadState_04_BundleSize>();
    case Loader::BUNDLES:
      return std::make_shared<VHBundleLoadState_05_Bundles>();
  }
  return nullptr;
}
