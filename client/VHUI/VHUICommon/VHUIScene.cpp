/*
 * Holds the UI of a scene together. OnCreated looks up the layers below SafeArea by name, hands
 * the dialog layer to the stack and may make this the current scene UI. Message boxes, popups,
 * banners, fades and the web view are then started through it. Layers and banners that were not
 * found stay null, which the banner, fade and blocking methods test for. Each released back key is
 * offered to the windows from the top down, and the quit box opens if none takes it.
 */
#include "client/VHUI/VHUICommon/VHUIScene.h"

#include "client/VHApp/VHApp.h"
#include "client/VHAsset/VHAssetServer.h"
#include "client/VHDataTable/VHBroadcastMsgTable.h"
#include "client/VHDefine/E_BRODCAST_MSG_TYPE.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"
#include "client/VHUtils/VHRes.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "engine/ui/Input.h"

COMPONENT(VHUIScene);

using engine::Canvas;

namespace {

constexpr engine::Vec2 kMiddle{0, 220};

// Null if the layer, the child or the component is missing; unlike the lookup of layers in
// OnCreated, it logs nothing.
template <typename T>
T* Find(const engine::Ref<engine::GameObject>& layer, std::string_view name) {
  engine::GameObject* child = layer ? layer->Child(name) : nullptr;
  return child ? child->GetComponent<T>() : nullptr;
}

// The topmost shown window answers first: last children before the earlier ones, children before
// their parent.
bool OfferABB(engine::GameObject& object) {
  // A copy, so a window that changes the children but does not take the key cannot upset the loop.
  const std::vector<engine::GameObject*> children(object.Children().begin(),
                                                  object.Children().end());
  for (std::size_t i = children.size(); i-- > 0;)
    if (OfferABB(*children[i])) return true;
  // Tested after the children have been asked, and only for this object's own window.
  if (!object.IsActive()) return false;
  auto* window = object.GetComponent<VHUIWindow>();
  return window && window->OnABB();
}

}  // namespace

void VHUIScene::OnCreated() {
  const Canvas* own = Owner().GetComponent<Canvas>();
  const Canvas* present = Current() ? Current()->Owner().GetComponent<Canvas>() : nullptr;
  // The canvas with the higher order wins, and on a tie the newer one: 5 replaces 5, but 3 leaves
  // 5 in place. Without a canvas of its own, this one takes over only if there is no current scene
  // UI or that one has no canvas either.
  if (!Current() || !present || (own && own->order >= present->order)) SetCurSceneUI(this);

  const auto layer = [this](const char* name) {
    GameObject* child = SafeArea->Child(name);
    if (!child) engine::LogError(engine::Format("VHUIScene> No layer \"{0}\"!!", name));
    return child;
  };
  // Must come before the first call of layer, which looks below it.
  SafeArea = Owner().Child("SafeArea");
  ContentsParent = layer("Contents");
  DlgBoxParent = layer("DlgBox");
  MsgBoxParent = layer("MsgBox");
  WebViewParent = layer("WebView");
  NotiWndParent = layer("Notification");
  TouchBlockObj = layer("TouchBlock");
  CriErrMsgBoxParent = layer("CriErrorMsgBox");
  AppQuitBoxParent = layer("AppQuitBox");
  NetProcessPanel = Find<VHUINetProcessPanel>(SafeArea, "NetProcessPanel");
  _Fader = Find<VHUIFader>(SafeArea, "Fader");
  _CommonMsg = Find<VHUICommonMsg>(NotiWndParent, "CommonMsg");
  _NoticeMsg = Find<VHUINoticeMsg>(NotiWndParent, "NoticeMsg");
  _SystemMsg = Find<VHUISystemMsg>(NotiWndParent, "SystemMsg");
  // Needs DlgBoxParent, so it follows the lookup of the layers. This object is the owner, so
  // reports of destroyed dialogs are ignored while it is inactive.
  _Dialogs.Init(&Owner(), DlgBoxParent);
  ActivateTouchBlockObj(false);
  ActivateNetProcessPanel(false);
}

void VHUIScene::OnUpdate() {
  if (engine::TheInput().BackReleased()) OnABB();
}

void VHUIScene::OnDestroyed() {
  // One that has been replaced must not clear its successor.
  if (Current() == this) SetCurSceneUI(nullptr);
}

// ---- Message boxes

template <typename T>
T* VHUIScene::CreateMsgBox(std::string_view opener, std::string_view path) {
  // A layer that is missing or holds more than MAX_NUM_MSG_BOXES children gives null without a log
  // entry. The question is then not asked and its callback not run, so callers must expect null.
  if (!MsgBoxParent || MsgBoxParent->Children().size() > MAX_NUM_MSG_BOXES) return nullptr;
  T* box = VHAssetServer::CreateUIObjFromResource<T>(path, MsgBoxParent.Get());
  if (!box)
    engine::LogError(
        engine::Format("VHUIScene.{0}> Failed to CreateUIObjFromResource({1})!!", opener, path));
  return box;
}

VHUIMsgBox* VHUIScene::OpenOKMsgBox(std::string_view msg, int userData,
                                    VHUIMsgBox::CloseAction onClose, VHUIMsgBox::Color msgColor) {
  // The base type is enough here; the resource path decides which kind of box is made and which
  // buttons it has.
  auto* box = CreateMsgBox<VHUIMsgBox>("OpenOKMsgBox", VHRes::OK_MSG_BOX_RES_PATH);
  if (box) box->Open(msg, userData, std::move(onClose), msgColor);
  return box;
}

VHUIMsgBox* VHUIScene::OpenYesNoMsgBox(std::string_view msg, int userData,
                                       VHUIMsgBox::CloseAction onClose,
                                       VHUIMsgBox::Color msgColor) {
  auto* box = CreateMsgBox<VHUIMsgBox>("OpenYesNoMsgBox", VHRes::YES_NO_MSG_BOX_RES_PATH);
  if (box) box->Open(msg, userData, std::move(onClose), msgColor);
  return box;
}

VHUIMsgBox* VHUIScene::OpenYesNoMsgBox_Middle(std::string_view msg, int userData,
                                              VHUIMsgBox::CloseAction onClose,
                                              VHUIMsgBox::Color msgColor) {
  VHUIMsgBox* box = OpenYesNoMsgBox(msg, userData, std::move(onClose), msgColor);
  // Set after opening, in place of the position from the layout.
  if (box) box->Owner().Rect().position = kMiddle;
  return box;
}

VHUIMsgBox* VHUIScene::OpenYesNoMsgBox_Has_Title(std::string_view title, std::string_view msg,
                                                 int userData, VHUIMsgBox::CloseAction onClose,
                                                 VHUIMsgBox::Color msgColor) {
  auto* box = CreateMsgBox<VHUIMsgBox>("OpenYesNoMsgBox", VHRes::YES_NO_MSG_BOX_HAS_TITLE_RES_PATH);
  if (box) box->Open(title, msg, {}, userData, std::move(onClose), msgColor);
  return box;
}

VHUIMsgBox* VHUIScene::OpenYesNoMsgBox_BIG(std::string_view title, std::string_view msg,
                                           std::string_view warningmsg, int userData,
                                           VHUIMsgBox::CloseAction onClose,
                                           VHUIMsgBox::Color msgColor) {
  auto* box = CreateMsgBox<VHUIMsgBox>("OpenYesNoMsgBox", VHRes::YES_NO_MSG_BOX_BIG_RES_PATH);
  if (box) box->Open(title, msg, warningmsg, userData, std::move(onClose), msgColor);
  return box;
}

void VHUIScene::OpenCriticalErrorMsgBox(std::string_view msg) {
  // Uses its own layer and skips the limit of CreateMsgBox, so a crowd of ordinary boxes cannot
  // keep this one from showing.
  auto* box = VHAssetServer::CreateUIObjFromResource<VHUIMsgBox>(VHRes::OK_MSG_BOX_RES_PATH,
                                                                 CriErrMsgBoxParent.Get());
  if (!box)
    return engine::LogError(engine::Format(
        "VHUIScene.OpenCriticalErrorMsgBox> Failed to CreateUIObjFromResource({0})!!",
        VHRes::OK_MSG_BOX_RES_PATH));
  // The button is not looked at: OK and the back key both lead to the start scene.
  box->Open(msg, 0, [](VHUIMsgBox&, int) { VHApp::GotoStartScene(); });
}

VHUIGaugePopup* VHUIScene::OpenGaugePopup(std::string_view title, std::string_view contents,
                                          std::string_view subscript, float duration,
                                          VHUIGaugePopup::CloseAction onClose) {
  // Not held back by the limit on message boxes, but as a child of the same layer it counts
  // towards it.
  auto* popup = VHAssetServer::CreateUIObjFromResource<VHUIGaugePopup>(VHRes::GAUGE_POPUP_RES_PATH,
                                                                       MsgBoxParent.Get());
  if (popup)
    popup->Open(title, contents, subscript, duration, std::move(onClose));
  else
    engine::LogError(
        engine::Format("VHUIScene.OpenGaugePopup> Failed to CreateUIObjFromResource({0})!!",
                       VHRes::GAUGE_POPUP_RES_PATH));
  return popup;
}

// ---- Banners

void VHUIScene::ShowCommonMsg(std::string_view msg, engine::Color color) {
  if (_CommonMsg) _CommonMsg->ShowMessage(msg, color);
}

void VHUIScene::ShowNoticeMsg(std::string_view msg) {
  if (_NoticeMsg) _NoticeMsg->ShowMessage(msg);
}

void VHUIScene::ShowSystemMsg(std::string_view msg) {
  if (_SystemMsg) _SystemMsg->ShowMessage(msg);
}

// What holds only until the next one comes: who holds the gate, how long something still takes.
static int TopicOf(int notice) {
  using namespace VHEnum;
  // All three give the same number and so form one topic. A count gives its own number, so two
  // different timers stay apart, and the rest give 0.
  if (IsOneOf(notice, ZONE38_OCCUPY_START, ZONE38_OCCUPY_FAIL, ZONE_38_OCUUPY_SUCCESS))
    return ZONE38_OCCUPY_START;
  const bool isCount = IsOneOf(notice, ZONE_49_BATTLE_TIMER, ZONE_38_BATTLE_TIMER,
                               STRIBE_STONE_WAR_START_TIMER, STRIBE_STONE_WAR_END_TIMER,
                               ZONE94_COUNT, ZONE164_OPEN_COUNT, ZONE164_ENTRY_REMAIN_TIME_IN_ZONE,
                               ZONE164_ENTRY_REMAIN_TIME_OUT_ZONE, ZONE_91_BATTLE_TIMER,
                               MY_WORLD_RANK, ZONE_481_BATTLE_TIMER, ZONE_601_RAID_START_COUNT);
  return isCount ? notice : 0;
}

void VHUIScene::ShowBroadcastMsg(const VH_BROADCAST_MSG_DATA* msgData,
                                 std::vector<std::string> args) {
  if (!msgData) return;
  // Gives the text at least one argument, an empty one, for a {0} that it may contain.
  if (args.empty()) args.emplace_back();
  const std::vector<engine::FormatArg> parts(args.begin(), args.end());
  const std::string text = engine::FormatArgs(VHStringTable::Get(msgData->mMessageIndex), parts);
  // Chat is independent of the other two flags, while the title goes before the common banner.
  // With all three set, the text goes to the notice banner and the chat.
  if (msgData->mShowTitle && _NoticeMsg) _NoticeMsg->ShowMessage(text, TopicOf(msgData->mIndex));
  if (msgData->mShowChat)
    VHMessenger<int, std::string, std::string>::Broadcast(VHMsgID::R_CHAT_INFO, 0, "", text);
  if (msgData->mShowCommon && !msgData->mShowTitle) ShowCommonMsg(text);  // it is said once
}

// ---- Back key

void VHUIScene::OnABB() {
  // While locked, the key is swallowed: neither a window nor the quit box gets it.
  if (!IsABBLocked() && !OfferABB(Owner())) OpenAppQuitBox();
}

void VHUIScene::OpenAppQuitBox() {
  // A quit box that still exists is only shown again; Open runs just for a new one.
  if (_AppQuitBox) return _AppQuitBox->Owner().SetActive(true);
  _AppQuitBox = VHAssetServer::CreateUIObjFromResource<VHUIAppQuitBox>(VHRes::APP_QUIT_BOX_RES_PATH,
                                                                       AppQuitBoxParent.Get());
  if (_AppQuitBox)
    _AppQuitBox->Open();
  else
    engine::LogError(
        engine::Format("VHUIScene.OpenAppQuitBox> Failed to CreateUIObjFromResource({0})!!",
                       VHRes::APP_QUIT_BOX_RES_PATH));
}

// ---- Over everything

engine::Task<> VHUIScene::Fade(engine::Color color, bool isFadeIn, float fadeDuration) {
  // Without a fader the task ends without waiting, so a caller that awaits it goes on.
  if (_Fader) co_await _Fader->StartFade(color, isFadeIn, fadeDuration);
}

engine::Task<> VHUIScene::FadeOut(engine::Color color, float fadeDuration) {
  return Fade(color, false, fadeDuration);
}

engine::Task<> VHUIScene::FadeIn(engine::Color color, float fadeDuration) {
  return Fade(color, true, fadeDuration);
}

void VHUIScene::ActivateTouchBlockObj(bool val) {
  if (TouchBlockObj) TouchBlockObj->SetActive(val);
}

void VHUIScene::ActivateNetProcessPanel(bool val) {
  if (NetProcessPanel) NetProcessPanel->Owner().SetActive(val);
}

void VHUIScene::OpenWebView(std::string_view url) {
  // Closed before the address is tested, so an empty one just closes the view that is open, and
  // there is never more than one held here.
  CloseWebView();
  if (url.empty()) return;
  _WebView = VHAssetServer::CreateUIObjFromResource<VHUIWebView>(VHRes::WEB_VIEW_RES_PATH,
                                                                 WebViewParent.Get());
  if (_WebView) _WebView->Open(url);
}

void VHUIScene::OpenWebView(VHEnum::E_WEB_VEIW_TYPE webViewType) {
  OpenWebView(VHRegionUtil::GET_WEB_VEIW_URL(webViewType));
}

void VHUIScene::CloseWebView() {
  if (_WebView) _WebView->Close();
  // Forgotten at once, so closing a second time does nothing.
  _WebView = nullptr;
}
