#pragma once

#include <any>
#include <functional>

#include "client/VHCommon/VHMessenger/VHListening.h"
#include "client/VHDefine/E_DLG_ID.h"
#include "client/VHUI/VHUICommon/VHUIWindow.h"

class IVHUIDlgBoxOwner {
 public:
  virtual void OnDlgBoxDestroy(VHUIDlgBox& dialog) = 0;

 protected:
  ~IVHUIDlgBoxOwner() = default;
};

// A full dialog. The scene UI opens it by its id; it ends by Close. It hears events while it is
// shown: those that it names in RegisterMsgListeners.
class VHUIDlgBox : public VHListening<VHUIWindow> {
 public:
  using CloseAction = std::function<void(VHUIDlgBox& dialog, int result)>;

  // For the dialog stack.
  void Open(IVHUIDlgBoxOwner* owner, VHEnum::E_DLG_ID id, std::any value, CloseAction onClose);
  void Reopen();  // shown again, if it was hidden

  void Close(int result);
  bool OnABB() override;
  virtual bool IsPage() const { return false; }

  void OnEnabled() override;
  void OnDisabled() override;
  void OnDestroyed() override;

  VHEnum::E_DLG_ID DlgID = VHEnum::E_DLG_ID::NONE;
  std::any DlgValue;  // what it was opened with
  bool IsOpened = false;
  IVHUIDlgBoxOwner* DlgOwner = nullptr;  // hears of the end of this dialog

 protected:
  virtual void OnOpen() {}
  virtual void OnReopen() {}
  virtual void OnClose(int /*result*/) {}

 private:
  CloseAction _OnClose;
};
