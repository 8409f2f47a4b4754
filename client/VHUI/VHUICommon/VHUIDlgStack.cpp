/*
 * Keeps the dialogs of a scene UI in order, with one current and the covered ones in a list. Open
 * creates a dialog and OpenInner makes it current, covering, hiding or destroying the one before
 * as the option says. The way back starts when a dialog reports its destruction: OnDlgBoxDestroy
 * calls Pop for the current one and merely removes a covered one. Each entry lists the entries
 * that hide it, and Pop shows it again when that list is empty.
 */
#include "client/VHUI/VHUICommon/VHUIDlgStack.h"

#include <algorithm>
#include <array>
#include <utility>

#include "client/VHAsset/VHAssetServer.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"

using VHEnum::E_DLG_ID;
using VHEnum::E_DLG_OPT;

namespace {

// As the compiler writes it: "… [with E_DLG_ID id = VHEnum::E_DLG_ID::MAIL; …]".
template <E_DLG_ID id>
constexpr std::string_view NameOf() {
  std::string_view name = __PRETTY_FUNCTION__;
  name.remove_prefix(name.find("id = ") + 5);
  name = name.substr(0, name.find_first_of(";]"));
  return name.substr(name.rfind(':') + 1);
}

std::string_view NameOf(E_DLG_ID id) {
  // The table runs from 0 to EVENTRANK, so an enumerator added after EVENTRANK would be logged as
  // "?" until this bound is moved.
  constexpr auto names = []<std::size_t... i>(std::index_sequence<i...>) {
    return std::array{NameOf<static_cast<E_DLG_ID>(i)>()...};
  }
  (std::make_index_sequence<static_cast<std::size_t>(E_DLG_ID::EVENTRANK) + 1>());
  const auto number = static_cast<std::size_t>(id);
  return number < names.size() ? names[number] : "?";
}

}  // namespace

void VHUIDlgStack::DlgBoxInfo::AddHider(const Info& hider) {
  if (std::ranges::none_of(HiderList, [&](const auto& h) { return h.lock() == hider; }))
    HiderList.push_back(hider);
}

bool VHUIDlgStack::DlgBoxInfo::RemoveHider(const DlgBoxInfo* hider) {
  // Entries that no longer exist are dropped along with the given one. The result is also true for
  // a list that was empty from the start.
  std::erase_if(HiderList, [&](const auto& h) {
    const Info known = h.lock();
    return !known || known.get() == hider;
  });
  return HiderList.empty();
}

void VHUIDlgStack::Init(engine::Ref<GameObject> owner, engine::Ref<GameObject> parent) {
  _Owner = owner;
  _Parent = parent;
}

VHUIDlgBox* VHUIDlgStack::Open(VHEnum::E_DLG_ID id, std::any value, E_DLG_OPT opt,
                               VHUIDlgBox::CloseAction onClose) {
  // Asking for the dialog that is already current gives it back as it is; the new value and
  // callback are ignored.
  if (VHUIDlgBox* current = Current(); current && _CurDlgBox->DlgBoxID == id) return current;

  auto* dialog = VHAssetServer::CreateUIObj<VHUIDlgBox>(static_cast<int>(id));
  if (!dialog) {
    engine::LogError(
        engine::Format("VHUIScene.OpenDlg> Failed to CreateUIObjByID({0})!!", NameOf(id)));
    return nullptr;
  }
  dialog->Owner().SetParent(_Parent.Get());
  const engine::Ref<VHUIDlgBox> ref = dialog;
  OpenInner(
      std::make_shared<DlgBoxInfo>(DlgBoxInfo{id, ref, std::move(value), std::move(onClose), {}}),
      opt);
  // Null as well for a dialog that closed itself while it was opening.
  return ref && ref->IsOpened ? ref.Get() : nullptr;
}

void VHUIDlgStack::OpenInner(const Info& info, E_DLG_OPT opt) {
  if (!info->DlgBoxInst) return;
  const bool popped = opt == E_DLG_OPT::Popped_Show || opt == E_DLG_OPT::Popped_Reopen;
  if (popped || opt == E_DLG_OPT::DestroyCurrent) {
    DestroyCurrent();
  } else if (_CurDlgBox) {
    // Pushed before anything is hidden, so the loop for HideAll reaches the covered dialog too.
    const Info covered = _CurDlgBox;
    Push(covered);
    if (opt == E_DLG_OPT::HideAll)
      for (std::size_t i = _DlgBoxStack.size(); i-- > 0;) Hide(*_DlgBoxStack[i], info);
    if (opt == E_DLG_OPT::HideCurrent) Hide(*covered, info);
    if (opt == E_DLG_OPT::StackCurrentInfoOnly) DestroyCurrent();
  }

  // Made current before it opens, so a dialog that opens another one from OnOpen is itself covered
  // in the right order.
  _CurDlgBox = info;
  info->HiderList.clear();
  VHUIDlgBox& dialog = *info->DlgBoxInst;
  // Reopen keeps the value and callback the dialog already has. Open is given copies, so the entry
  // can still create the dialog anew later.
  if (opt == E_DLG_OPT::Popped_Show)
    dialog.Reopen();
  else
    dialog.Open(this, info->DlgBoxID, info->DlgBoxVal, info->onClose);
  // Not told if the dialog closed or another became current while it opened.
  if (_CurDlgBox == info && info->DlgBoxInst && dialog.IsOpened) TellChange(&dialog);
}

void VHUIDlgStack::DestroyCurrent() {
  // Cleared here so that the later report of its destruction does not find it current and pop the
  // stack once more.
  if (VHUIDlgBox* current = Current()) current->Owner().Destroy();
  _CurDlgBox = nullptr;
}

void VHUIDlgStack::Hide(DlgBoxInfo& info, const Info& hider) {
  if (!info.DlgBoxInst) return;
  info.DlgBoxInst->Owner().SetActive(false);
  info.AddHider(hider);
}

void VHUIDlgStack::Push(const Info& info) {
  _DlgBoxStack.push_back(info);
  // With ten covered, an eleventh pushes out the oldest, which is destroyed without Close, so its
  // callback is not run.
  if (_DlgBoxStack.size() <= DLG_BOX_STACK_SIZE) return;
  const Info oldest = _DlgBoxStack.front();
  _DlgBoxStack.erase(_DlgBoxStack.begin());
  if (oldest->DlgBoxInst) oldest->DlgBoxInst->Owner().Destroy();
}

void VHUIDlgStack::OnDlgBoxDestroy(VHUIDlgBox& dialog) {
  if (!_Owner || !_Owner->IsActive() || dialog.DlgOwner != this) return;
  if (Current() == &dialog) return Pop();
  Info gone;
  for (const Info& info : _DlgBoxStack)
    if (info->DlgBoxInst == &dialog) gone = info;
  std::erase(_DlgBoxStack, gone);
  // Nothing is shown here. An entry that lost its last hider comes back at the next Pop.
  for (const Info& info : _DlgBoxStack) info->RemoveHider(gone.get());
}

void VHUIDlgStack::Pop() {
  const Info leaving = _CurDlgBox;
  if (_DlgBoxStack.empty()) {
    if (!leaving) return;
    DestroyCurrent();
    return TellChange(nullptr);
  }
  const Info popped = _DlgBoxStack.back();
  _DlgBoxStack.pop_back();
  // Say A and B are covered and C hid both. When C ends, B is popped and reopened, and A is shown
  // beneath it, unless B hides A too.
  for (std::size_t i = _DlgBoxStack.size(); i-- > 0;) {
    const Info info = _DlgBoxStack[i];
    if (info->RemoveHider(leaving.get()) && info->DlgBoxInst)
      info->DlgBoxInst->Owner().SetActive(true);
  }
  if (popped->DlgBoxInst)
    OpenInner(popped, E_DLG_OPT::Popped_Show);
  else
    Open(popped->DlgBoxID, popped->DlgBoxVal, E_DLG_OPT::Popped_Reopen, popped->onClose);
}

void VHUIDlgStack::DestroyAll() {
  // Both the list and the current entry are emptied first and each dialog loses its owner, so none
  // of them reports back and pops. No change is broadcast.
  std::vector<Info> all = std::exchange(_DlgBoxStack, {});
  if (_CurDlgBox) all.push_back(std::exchange(_CurDlgBox, nullptr));
  for (std::size_t i = all.size(); i-- > 0;) {
    VHUIDlgBox* dialog = all[i]->DlgBoxInst.Get();
    if (!dialog) continue;
    dialog->DlgOwner = nullptr;
    dialog->Owner().Destroy();
  }
}

VHUIDlgBox* VHUIDlgStack::CurrentPage() const {
  // Hidden pages do not count; the search goes from the current dialog down to the oldest.
  const auto isPage = [](const VHUIDlgBox* d) { return d && d->IsPage() && d->Owner().IsActive(); };
  if (isPage(Current())) return Current();
  for (std::size_t i = _DlgBoxStack.size(); i-- > 0;)
    if (VHUIDlgBox* dialog = _DlgBoxStack[i]->DlgBoxInst.Get(); isPage(dialog)) return dialog;
  return nullptr;
}

void VHUIDlgStack::TellChange(VHUIDlgBox* current) {
  VHMessenger<VHUIDlgBox*>::Broadcast(VHMsgID::CUR_DLG_BOX_CHANGED, current);
}
