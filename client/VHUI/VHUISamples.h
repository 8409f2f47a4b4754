/*
 * Declares a launcher component and three model dialogs. The list and grid dialogs are themselves
 * the source of their scroller: it asks them for the number of cells, their size and a filled row.
 * Rows and cells are plain components with public parts, which the dialog fills, while the tabs
 * dialog switches between pages that already exist. Members handed to the field visitor come from
 * the layout; private state such as the remaining letters or the selection is built at run time.
 */
#pragma once

#include "client/VHUI/VHUICommon/VHUIDlgBox.h"
#include "client/VHUI/VHUICommon/VHUIEffectButton.h"
#include "engine/ui/ListView.h"
#include "engine/ui/PressGesture.h"
#include "engine/ui/Widgets.h"

// The demonstration scene "Widgets" and the dialogs that it opens: one worked dialog of each kind,
// as the model for a new one. Their layouts lie in content/builtin/ui/prefab/sample/.

// Opens the dialog of the same position in _Dialogs with each button.
class VHUISamples : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;

  // Matched by index with _Dialogs, so the two lists must be kept in the same order.
  std::vector<engine::Ref<VHUIButton>> _OpenBtns;
  std::vector<std::string> _Dialogs;
};

// ---- A list

class VHUISampleRow : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  // Takes the letter's own number, which differs from its place in the list once letters are gone.
  void SetItem(int number);

  engine::Ref<engine::Text> _NameTxt, _NoteTxt, _PriceTxt;
  engine::Ref<engine::GameObject> _NewObj;
  engine::Ref<VHUIButton> _TakeBtn;
};

class VHUISampleListDlg : public VHUIDlgBox, public engine::ListSource {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;

  int GetNumberOfCells() override { return static_cast<int>(_Letters.size()); }
  float GetCellViewSize(int) override { return _CellSize; }
  engine::Component* GetCellView(int index) override;

  engine::Ref<VHUIButton> _BackButton, _ClearBtn;
  engine::Ref<engine::Text> _CountTxt;
  engine::Ref<engine::GameObject> _EmptyObj;
  engine::Ref<engine::ListView> _Scroller;
  // Handed to the scroller's TakeRow as the kind of row wanted; the row to fill is the one that
  // call returns.
  engine::Ref<VHUISampleRow> _Row;
  float _CellSize = 96;

 private:
  // Has to follow each change of _Letters, or the count, the empty notice and the rows no longer
  // agree with it.
  void Refresh();
  // Numbers of the letters not yet taken, ascending and without duplicates.
  std::vector<int> _Letters;
};

// ---- Tabs

class VHUISampleTabsDlg : public VHUIDlgBox {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;

  engine::Ref<VHUIButton> _BackButton, _SortBtn;
  std::vector<engine::Ref<VHUIEffectButton>> _Tabs;
  // The page at an index belongs to the tab at the same index.
  std::vector<engine::Ref<engine::GameObject>> _Pages;
  engine::Ref<engine::GameObject> _Options;  // of the drop-down
  std::vector<engine::Ref<VHUIButton>> _OptionBtns;

 private:
  void ShowPage(int page);
  // The tabs receive a pointer to this group, so it is a member and not a local of OnCreated.
  VHUIEffectButtonGroup _ButtonGroup;
};

// ---- A grid of cells, and a popup over its dialog

class VHUISampleCell : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  engine::Ref<engine::Text> _ItemCountTxt;
  engine::Ref<engine::Image> _ItemGradeBorderImg;
  engine::Ref<engine::GameObject> _ItemClickedBorderImg;
};

// One line of the grid, which the scroller treats as a single cell. The number of entries in
// _Cells decides how many items stand side by side.
class VHUISampleCells : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f) { f(FIELD(_Cells)); }
  std::vector<engine::Ref<VHUISampleCell>> _Cells;
};

// Belongs to the dialog's layout and is shown and hidden by its active state, instead of being
// created for each use.
class VHUISampleBuyPopup : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void Open(int item);

  engine::Ref<VHUIButton> _CancelBtn, _BuyBtn;
  engine::Ref<engine::Text> _NameTxt, _CountTxt, _PriceTxt;
  engine::Ref<engine::Slider> _CountSlider;

 private:
  void ShowCount();
};

class VHUISampleGridDlg : public VHUIDlgBox, public engine::ListSource {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  bool OnABB() override;  // closes the popup first

  // Counts rows, not items, since the scroller sees a whole row as one cell.
  int GetNumberOfCells() override;
  float GetCellViewSize(int) override { return _CellSize; }
  engine::Component* GetCellView(int row) override;

  engine::Ref<VHUIButton> _BackButton, _BuyBtn;
  engine::Ref<engine::ListView> _Scroller;
  engine::Ref<VHUISampleCells> _Row;
  engine::Ref<engine::Text> _NameTxt, _NoteTxt;
  engine::Ref<VHUISampleBuyPopup> _BuyPopup;
  float _CellSize = 104;

 private:
  void Select(int item);
  // An item number, not a row index. It starts at the first item and is kept after the popup
  // closes.
  int _Selected = 0;
};
