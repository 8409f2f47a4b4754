/*
 * Carries a dialog from opening to its end. Open stores the owner, id, value and callback before
 * it activates the object, so they can be read from OnOpen on; Close runs the hook, destroys the
 * object and then answers the callback. Destruction is reported to the owner, which moves the
 * stack on.
 */
#include "client/VHUI/VHUICommon/VHUIDlgBox.h"

#include <utility>

void VHUIDlgBox::Open(IVHUIDlgBoxOwner* owner, VHEnum::E_DLG_ID id, std::any value,
                      CloseAction onClose) {
  DlgOwner = owner;
  _OnClose = std::move(onClose);
  DlgID = id;
  DlgValue = std::move(value);
  IsOpened = true;
  Owner().SetActive(true);
  OnOpen();
}

void VHUIDlgBox::Reopen() {
  IsOpened = true;
  if (Owner().IsActive()) return;
  Owner().SetActive(true);
  OnReopen();
}

void VHUIDlgBox::Close(int result) {
  IsOpened = false;
  OnClose(result);
  // Destroyed even if the callback fails, and called once even if it closes again.
  Owner().Destroy();
  if (const CloseAction action = std::exchange(_OnClose, nullptr)) action(*this, result);
}

bool VHUIDlgBox::OnABB() {
  Close(0);
  return true;
}

void VHUIDlgBox::OnEnabled() {
  VHMessenger<VHUIDlgBox*>::Broadcast(VHMsgID::DLG_BOX_ENABLED, this);
  VHListening::OnEnabled();
}

void VHUIDlgBox::OnDisabled() {
  VHMessenger<VHUIDlgBox*>::Broadcast(VHMsgID::DLG_BOX_DISABLED, this);
  VHListening::OnDisabled();
}

void VHUIDlgBox::OnDestroyed() {
  if (DlgOwner) DlgOwner->OnDlgBoxDestroy(*this);
}
