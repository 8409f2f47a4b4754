#pragma once

#include <any>
#include <string>
#include <vector>

#include "client/VHCommon/VHMessenger/VHListening.h"
#include "client/VHUI/VHUICommon/VHUIAppQuitBox.h"
#include "client/VHUI/VHUICommon/VHUIBanners.h"
#include "client/VHUI/VHUICommon/VHUIDlgStack.h"
#include "client/VHUI/VHUICommon/VHUIFader.h"
#include "client/VHUI/VHUICommon/VHUIGaugePopup.h"
#include "client/VHUI/VHUICommon/VHUIMsgBox.h"
#include "client/VHUI/VHUICommon/VHUINetProcessPanel.h"
#include "client/VHUI/VHUICommon/VHUIWebView.h"
#include "client/VHUtils/VHContentUtils/VHRegionUtil.h"
#include "client/VHUtils/VHFlags.h"
#include "engine/ui/Theme.h"

struct VH_BROADCAST_MSG_DATA;

enum class VHABBLockID : std::uint8_t { Unknown = 0 };

// The user interface of a scene, on the root of its canvas: the layers below "SafeArea" with the
// dialogs, message boxes, banners and blockers that every screen uses. Scenes derive theirs from it
// and call the base's hooks first. All code reaches the present one through Current().
class VHUIScene : public VHListening<engine::Component> {
 public:
  using GameObject = engine::GameObject;
  using Layer = engine::Ref<GameObject>;

  void OnCreated() override;
  void OnUpdate() override;
  void OnDestroyed() override;

  // Null between scenes. A new scene UI takes over unless it lies below the present one.
  static VHUIScene* Current() { return _Current.Get(); }
  static void SetCurSceneUI(VHUIScene* scene) { _Current = scene; }

  // ---- Dialogs. Opening the one that is current already only returns it.
  VHUIDlgBox* OpenDlgBox(VHEnum::E_DLG_ID id, std::any value = {},
                         VHEnum::E_DLG_OPT opt = VHEnum::E_DLG_OPT::ShowCurrent,
                         VHUIDlgBox::CloseAction onClose = nullptr) {
    return _Dialogs.Open(id, std::move(value), opt, std::move(onClose));
  }
  void DestroyAllDlgBoxes() { _Dialogs.DestroyAll(); }
  VHUIDlgBox* CurrentDlgBox() const { return _Dialogs.Current(); }
  VHUIDlgBox* GetCurrentPage() const { return _Dialogs.CurrentPage(); }

  // ---- Message boxes. Null when there are too many already: then no answer comes.
  VHUIMsgBox* OpenOKMsgBox(std::string_view msg, int userData = 0,
                           VHUIMsgBox::CloseAction onClose = nullptr,
                           VHUIMsgBox::Color msgColor = {});
  VHUIMsgBox* OpenYesNoMsgBox(std::string_view msg, int userData = 0,
                              VHUIMsgBox::CloseAction onClose = nullptr,
                              VHUIMsgBox::Color msgColor = {});
  VHUIMsgBox* OpenYesNoMsgBox_Middle(std::string_view msg, int userData = 0,
                                     VHUIMsgBox::CloseAction onClose = nullptr,
                                     VHUIMsgBox::Color msgColor = {});
  VHUIMsgBox* OpenYesNoMsgBox_Has_Title(std::string_view title, std::string_view msg,
                                        int userData = 0, VHUIMsgBox::CloseAction onClose = nullptr,
                                        VHUIMsgBox::Color msgColor = {});
  VHUIMsgBox* OpenYesNoMsgBox_BIG(std::string_view title, std::string_view msg,
                                  std::string_view warningmsg, int userData = 0,
                                  VHUIMsgBox::CloseAction onClose = nullptr,
                                  VHUIMsgBox::Color msgColor = {});
  void OpenCriticalErrorMsgBox(
      std::string_view msg);  // leads back to the start, whatever is tapped
  VHUIGaugePopup* OpenGaugePopup(std::string_view title, std::string_view contents,
                                 std::string_view subscript, float duration,
                                 VHUIGaugePopup::CloseAction onClose);

  // ---- Banners
  void ShowCommonMsg(std::string_view msg, engine::Color color = {});
  void ShowErrorMsg(std::string_view msg) { ShowCommonMsg(msg, engine::theme::kDanger); }
  void ShowNoticeMsg(std::string_view msg);
  void ShowSystemMsg(std::string_view msg);
  void ShowBroadcastMsg(const VH_BROADCAST_MSG_DATA* msgData, std::vector<std::string> args = {});

  // ---- Back key
  void OnABB();
  void LockABB(VHABBLockID id) { _ABBLockFlags.Set(static_cast<int>(id), true); }
  void UnlockABB(VHABBLockID id) { _ABBLockFlags.Set(static_cast<int>(id), false); }
  bool IsABBLocked() const { return !_ABBLockFlags.IsClear(); }
  void OpenAppQuitBox();

  // ---- Over everything. The last call wins.
  engine::Task<> FadeOut(engine::Color color, float fadeDuration);
  engine::Task<> FadeIn(engine::Color color, float fadeDuration);
  void ActivateTouchBlockObj(bool val);
  void ActivateNetProcessPanel(bool val);

  // ---- Pages of the help centre
  void OpenWebView(std::string_view url);  // an empty one opens nothing
  void OpenWebView(VHEnum::E_WEB_VEIW_TYPE webViewType);
  void CloseWebView();

  static constexpr std::size_t MAX_NUM_MSG_BOXES = 20;

  Layer SafeArea, ContentsParent, DlgBoxParent, MsgBoxParent, WebViewParent, NotiWndParent;
  Layer TouchBlockObj, CriErrMsgBoxParent, AppQuitBoxParent;
  engine::Ref<VHUINetProcessPanel> NetProcessPanel;

 private:
  template <typename T>
  T* CreateMsgBox(std::string_view opener, std::string_view path);
  engine::Task<> Fade(engine::Color color, bool isFadeIn, float fadeDuration);

  static inline engine::Ref<VHUIScene> _Current;
  engine::Ref<VHUICommonMsg> _CommonMsg;
  engine::Ref<VHUINoticeMsg> _NoticeMsg;
  engine::Ref<VHUISystemMsg> _SystemMsg;
  engine::Ref<VHUIFader> _Fader;
  engine::Ref<VHUIAppQuitBox> _AppQuitBox;
  engine::Ref<VHUIWebView> _WebView;
  VHFlags _ABBLockFlags;
  VHUIDlgStack _Dialogs;
};
