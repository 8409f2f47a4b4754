#pragma once

#include "client/VHUI/VHUICommon/VHUIButton.h"
#include "client/VHUI/VHUIGame/VHUIInventory/VHUIItem.h"
#include "engine/world/Animator.h"

// The place of one item that is revealed: sealed, then idle, then open. Its layout is "gacha_socket".
class VHUIGachaSocket : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);

  void Init(const ITEM_FACTOR& item, std::function<void()> onItemInfoBtnClick);
  void StartIdle();
  void OpenFX();  // the item shows a moment later

  engine::Ref<engine::Animator> _Animator;
  engine::Ref<engine::GameObject> _ItemObj;
  engine::Ref<VHUIItem> _item;
  engine::Ref<VHUIButton> _ItemInfoBtn;
  // The first of each is for ordinary items, the second for those of the highest grade.
  std::vector<engine::Ref<engine::GameObject>> _FxBackIdle, _FxBackOpen, _FxfrontIdle;

 private:
  bool _IsSinGrade = false;
};
