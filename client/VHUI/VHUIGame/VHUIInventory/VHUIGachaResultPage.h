#pragma once

#include "client/VHUI/VHUICommon/VHUIButton.h"
#include "client/VHUI/VHUIGame/VHUIInventory/VHUIItem.h"

class VHUIGachaResultItem : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  void SetItem(const ITEM_FACTOR& item, bool isffectActive);

  engine::Ref<VHUIItem> _Item;
  engine::Ref<engine::GameObject> _Effect;  // behind a single result
};

// Collects what the player receives in one run - boxes, compositions - and shows it together at its
// end. The screen above calls Initialize when it opens. Its layout is "gacha_result_page".
class VHUIGachaResultPage : public engine::Component {
 public:
  static constexpr int IN_REVEAL_DLG = 1;  // for CurGachaDirectType: not here, but by its dialog

  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void OnDisabled() override { Initialize(); }  // the next run starts empty

  void Initialize();
  void SetItem(int tWorkSort, ITEM_FACTOR item, int duplication);
  bool UI_GHCHA_END();  // whether the page shows now
  void OnCloseBtnClick();

  int CurGachaDirectType = 0;
  std::function<void()> OnCloseAction;

  engine::Ref<VHUIButton> _ClosBtn;
  std::vector<engine::Ref<VHUIGachaResultItem>> _ResultItem;
  engine::Ref<engine::GameObject> _WholeEffect;

 private:
  void ShowResults();

  std::vector<ITEM_FACTOR> _ResultItemFactors;
  bool _Isinit = false;
};
