#pragma once

#include <any>
#include <memory>
#include <vector>

#include "client/VHUI/VHUICommon/VHUIDlgBox.h"

// The dialogs of one scene UI: the current one and, below it, those that it covers. A closed dialog
// stays current until it is destroyed at the end of the frame; only then does the stack move.
class VHUIDlgStack : public IVHUIDlgBoxOwner {
 public:
  using GameObject = engine::GameObject;

  // `parent` holds the dialogs; a report counts only while `owner` is active.
  void Init(engine::Ref<GameObject> owner, engine::Ref<GameObject> parent);

  VHUIDlgBox* Open(VHEnum::E_DLG_ID id, std::any value, VHEnum::E_DLG_OPT opt,
                   VHUIDlgBox::CloseAction onClose);
  void DestroyAll();  // without closing them
  VHUIDlgBox* Current() const { return _CurDlgBox ? _CurDlgBox->DlgBoxInst.Get() : nullptr; }
  VHUIDlgBox* CurrentPage() const;

  void OnDlgBoxDestroy(VHUIDlgBox& dialog) override;

  static constexpr std::size_t DLG_BOX_STACK_SIZE = 10;

 private:
  struct DlgBoxInfo;
  using Info = std::shared_ptr<DlgBoxInfo>;
  struct DlgBoxInfo {
    VHEnum::E_DLG_ID DlgBoxID;
    engine::Ref<VHUIDlgBox> DlgBoxInst;
    std::any DlgBoxVal;
    VHUIDlgBox::CloseAction onClose;
    std::vector<std::weak_ptr<DlgBoxInfo>> HiderList;  // those that hide this one

    void AddHider(const Info& hider);
    bool RemoveHider(const DlgBoxInfo* hider);  // whether none is left
  };

  void OpenInner(const Info& info, VHEnum::E_DLG_OPT opt);
  void DestroyCurrent();
  void Push(const Info& info);
  void Pop();
  static void Hide(DlgBoxInfo& info, const Info& hider);
  static void TellChange(VHUIDlgBox* current);

  engine::Ref<GameObject> _Owner, _Parent;
  Info _CurDlgBox;
  std::vector<Info> _DlgBoxStack;  // the oldest first
};
