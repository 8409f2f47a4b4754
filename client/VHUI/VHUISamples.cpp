/*
 * Fills the demonstration dialogs with made-up content: a list whose letters can be taken, tabs
 * with a drop-down, and a grid with a buy popup. A button creates its dialog from a resource name
 * and opens it. The list and the grid act as sources for a scroller, which asks them for rows by
 * index, so a change of the letters or of the selection ends in a reload. Rows get used again, and
 * filling one therefore replaces its handlers as well as its texts.
 */
#include "client/VHUI/VHUISamples.h"

#include <numeric>

#include "client/VHAsset/VHAssetServer.h"
#include "client/VHUI/VHUICommon/VHUIScene.h"
#include "engine/base/Format.h"
#include "engine/ui/Theme.h"

using engine::Format;

COMPONENT(VHUISamples);
COMPONENT(VHUISampleRow);
COMPONENT(VHUISampleListDlg);
COMPONENT(VHUISampleTabsDlg);
COMPONENT(VHUISampleCell);
COMPONENT(VHUISampleCells);
COMPONENT(VHUISampleBuyPopup);
COMPONENT(VHUISampleGridDlg);

namespace {

// In each of the client's languages, so that one look shows them all.
constexpr struct {
  const char *name, *note;
} kItems[] = {
    {"Iron sword of the eastern gate", "Forged in the first winter. Attack 120, for level 45."},
    {"새벽의 비단 도포", "도장의 제자들이 입는 옷입니다. 방어력 86, 레벨 40부터."},
    {"ยาฟื้นพลังชีวิตขนาดใหญ่", "ฟื้นพลังชีวิต 2,400 หน่วยทันที ใช้ซ้ำได้หลังจาก 8 วินาที"},
    {"Jade ring", "A gift from the tribe's elders to whoever defended the stone."},
    {"백 년 묵은 산삼", "마시면 내공이 천천히 차오릅니다."},
    {"เสื้อคลุมนักเดินทาง", "เบาและกันฝน เหมาะกับการเดินทางไกลข้ามภูเขา"},
};
constexpr int kNumLetters = 1000, kNumItems = 500, kMostCount = 99;

// The six texts repeat for higher numbers: item 7 shows the entry at index 1.
const auto& ItemOf(int number) {
  return kItems[number % std::size(kItems)];
}

// The remainder is taken before 1250 is added, so prices start at 1250 and stay below 99,250.
// Number 26 gives 98,540 % 98,000 = 540, and so 1,790.
int PriceOf(int number) {
  return 1250 + number * 3790 % 98000;
}

}  // namespace

void VHUISamples::Fields(engine::FieldVisitor& f) {
  f(FIELD(_OpenBtns));
  f(FIELD(_Dialogs));
}

void VHUISamples::OnCreated() {
  // Stops at the shorter of the two lists, so a button without a dialog name gets no handler here,
  // and a name without a button is passed over.
  for (std::size_t i = 0; i < std::min(_OpenBtns.size(), _Dialogs.size()); ++i)
    _OpenBtns[i]->onClick = [this, i] {
      // Each press creates a new dialog under the current scene's parent for dialogs. If none
      // comes back, the press does nothing.
      auto* dialog = VHAssetServer::CreateUIObjFromResource<VHUIDlgBox>(
          _Dialogs[i], VHUIScene::Current()->DlgBoxParent.Get());
      if (dialog) dialog->Open(nullptr, VHEnum::E_DLG_ID::NONE, {}, nullptr);
    };
}

// ---- A list

void VHUISampleRow::Fields(engine::FieldVisitor& f) {
  f(FIELD(_NameTxt));
  f(FIELD(_NoteTxt));
  f(FIELD(_PriceTxt));
  f(FIELD(_NewObj));
  f(FIELD(_TakeBtn));
}

// Rows come as another letter left them: every part is set.
void VHUISampleRow::SetItem(int number) {
  _NameTxt->Set(ItemOf(number).name);
  _NoteTxt->Set(ItemOf(number).note);
  _PriceTxt->Set(Format("{0:n0}", PriceOf(number)));
  _NewObj->SetActive(number < 3);
}

void VHUISampleListDlg::Fields(engine::FieldVisitor& f) {
  VHUIDlgBox::Fields(f);
  f(FIELD(_BackButton));
  f(FIELD(_ClearBtn));
  f(FIELD(_CountTxt));
  f(FIELD(_EmptyObj));
  f(FIELD(_Scroller));
  f(FIELD(_Row));
  f(FIELD(_CellSize));
}

void VHUISampleListDlg::OnCreated() {
  _Letters.resize(kNumLetters);
  // Letter numbers run from 0 to 999, each once. Later code relies on that to remove a letter by
  // its number.
  std::iota(_Letters.begin(), _Letters.end(), 0);
  _BackButton->onClick = [this] { Close(0); };
  _ClearBtn->onClick = [this] {
    _Letters.clear();
    Refresh();
  };
  // The letters are filled in before the scroller learns of its source, so its questions about
  // count and rows already have answers.
  _Scroller->SetSource(this);
  Refresh();
}

// Brings everything that depends on _Letters back in line with it, and so has to run after each
// change. The total stays at kNumLetters, while the first figure falls as letters are taken.
void VHUISampleListDlg::Refresh() {
  _CountTxt->Set(Format("{0:n0} / {1:n0}", GetNumberOfCells(), kNumLetters));
  _EmptyObj->SetActive(_Letters.empty());
  _ClearBtn->SetInteractable(!_Letters.empty());
  _Scroller->ReloadInPlace();
}

engine::Component* VHUISampleListDlg::GetCellView(int index) {
  VHUISampleRow* row = _Scroller->TakeRow(_Row);
  // The index is a place in the list, not a letter number: once letter 0 is taken, index 0 holds
  // letter 1.
  const int letter = _Letters[index];
  row->SetItem(letter);
  // Captures the letter number rather than the index, because the indices of later letters shift
  // when one is removed. The assignment also replaces the handler from the row's previous use.
  row->_TakeBtn->onClick = [this, letter] {
    std::erase(_Letters, letter);
    Refresh();
  };
  return row;
}

// ---- Tabs

void VHUISampleTabsDlg::Fields(engine::FieldVisitor& f) {
  VHUIDlgBox::Fields(f);
  f(FIELD(_BackButton));
  f(FIELD(_SortBtn));
  f(FIELD(_Tabs));
  f(FIELD(_Pages));
  f(FIELD(_Options));
  f(FIELD(_OptionBtns));
}

void VHUISampleTabsDlg::OnCreated() {
  _BackButton->onClick = [this] { Close(0); };
  for (int i = 0; i < static_cast<int>(_Tabs.size()); ++i) {
    _ButtonGroup.RegisterButtonGroup(_Tabs[i].Get());
    // The same index stands for the tab and its page, so both lists must be in the same order in
    // the layout.
    _Tabs[i]->SetButton(
        &_ButtonGroup, [this, i] { ShowPage(i); }, -1);
  }
  _SortBtn->onClick = [this] { _Options->SetActive(!_Options->IsActiveSelf()); };
  for (const auto& option : _OptionBtns)
    option->onClick = [this, option] {
      // Choosing an option copies its label to the button and folds the options away; the pages
      // are not touched.
      _SortBtn->Label->Set(option->Label->Get());
      _Options->SetActive(false);
    };
  // The group's look and the visible page are set separately, so both calls are needed to start on
  // the first tab.
  _ButtonGroup.RefreshGroupUI(0);
  ShowPage(0);
}

void VHUISampleTabsDlg::ShowPage(int page) {
  // Exactly the page at this index stays active. An index outside the list hides them all.
  for (int i = 0; i < static_cast<int>(_Pages.size()); ++i) _Pages[i]->SetActive(i == page);
}

// ---- A grid of cells, and a popup over its dialog

void VHUISampleCell::Fields(engine::FieldVisitor& f) {
  f(FIELD(_ItemCountTxt));
  f(FIELD(_ItemGradeBorderImg));
  f(FIELD(_ItemClickedBorderImg));
}

void VHUISampleBuyPopup::Fields(engine::FieldVisitor& f) {
  f(FIELD(_CancelBtn));
  f(FIELD(_BuyBtn));
  f(FIELD(_NameTxt));
  f(FIELD(_CountTxt));
  f(FIELD(_PriceTxt));
  f(FIELD(_CountSlider));
}

void VHUISampleBuyPopup::OnCreated() {
  // Both buttons share one handler, which only hides the popup; no purchase is sent.
  _CancelBtn->onClick = _BuyBtn->onClick = [this] { Owner().SetActive(false); };
  _CountSlider->on_changed = [this](float) { ShowCount(); };
}

void VHUISampleBuyPopup::Open(int item) {
  Owner().SetActive(true);
  _NameTxt->Set(ItemOf(item).name);
  _CountSlider->Set(0.1f);
  // Called directly, so the texts are right even if the slider was already at this value. 0.1
  // makes the count 11.
  ShowCount();
}

void VHUISampleBuyPopup::ShowCount() {
  // Maps 0..1 to 1..99, and adding 0.5 before the cast rounds to the nearest step. A slider at 0.5
  // gives 49 + 0.5, cut to 49, and so a count of 50.
  const int count = 1 + static_cast<int>(_CountSlider->Get() * (kMostCount - 1) + 0.5f);
  _CountTxt->Set(Format("×{0}", count));
  _PriceTxt->Set(Format("{0:n0}", count * PriceOf(0)));
}

void VHUISampleGridDlg::Fields(engine::FieldVisitor& f) {
  VHUIDlgBox::Fields(f);
  f(FIELD(_BackButton));
  f(FIELD(_BuyBtn));
  f(FIELD(_Scroller));
  f(FIELD(_Row));
  f(FIELD(_NameTxt));
  f(FIELD(_NoteTxt));
  f(FIELD(_BuyPopup));
  f(FIELD(_CellSize));
}

void VHUISampleGridDlg::OnCreated() {
  _BackButton->onClick = [this] { Close(0); };
  _BuyBtn->onClick = [this] { _BuyPopup->Open(_Selected); };
  _Scroller->SetSource(this);
  // Comes after SetSource, because selecting reloads the scroller. It also fills the name and note
  // for the first item.
  Select(0);
}

bool VHUISampleGridDlg::OnABB() {
  // Only when the popup is not showing does the call reach the dialog's own handling. Otherwise
  // hiding the popup uses it up and the dialog stays open.
  if (!_BuyPopup->Owner().IsActive()) return VHUIDlgBox::OnABB();
  _BuyPopup->Owner().SetActive(false);
  return true;
}

int VHUISampleGridDlg::GetNumberOfCells() {
  const int in_row = static_cast<int>(_Row->_Cells.size());
  // Rounds up so that a part-filled last row counts. With 6 cells in a row, 500 items need 505 / 6
  // = 84 rows, the last with 2 items. A row without cells gives 0 instead of a division by zero.
  return in_row ? (kNumItems + in_row - 1) / in_row : 0;
}

engine::Component* VHUISampleGridDlg::GetCellView(int index) {
  constexpr engine::Color kGrades[] = {engine::theme::kLine, engine::Color::Rgb(0x5FA777),
                                       engine::Color::Rgb(0x5B8FD9), engine::Color::Rgb(0xA874D6)};
  VHUISampleCells* row = _Scroller->TakeRow(_Row);
  for (std::size_t i = 0; i < row->_Cells.size(); ++i) {
    // Items run along the rows: with 6 cells in a row, cell 3 of row 2 is item 15.
    const int item = index * static_cast<int>(row->_Cells.size()) + static_cast<int>(i);
    VHUISampleCell& cell = *row->_Cells[i];
    // Hides the cells past the last item. It must also switch cells back on, since the row may
    // have served as the last one before.
    cell.Owner().SetActive(item < kNumItems);
    cell._ItemCountTxt->Set(Format("{0}", 1 + item * 37 % 99));
    // Steps through the four colours by item number: items 0, 1, 2 and 3 take indices 0, 3, 2 and
    // 1.
    cell._ItemGradeBorderImg->color = kGrades[item * 7 % 4];
    cell._ItemClickedBorderImg->SetActive(item == _Selected);
    // The result is used without a check, so each cell in the layout must carry a PressGesture.
    auto& press = *cell.Owner().GetComponent<engine::PressGesture>();
    press.on_tap = [this, item] { Select(item); };
    press.on_long_press = [this, item] {
      // Selects first, so that the dialog behind the popup shows the same item.
      Select(item);
      _BuyPopup->Open(item);
    };
  }
  return row;
}

void VHUISampleGridDlg::Select(int item) {
  // Must be set before the reload below, because GetCellView compares against it to mark the
  // chosen cell.
  _Selected = item;
  _NameTxt->Set(ItemOf(item).name);
  _NoteTxt->Set(ItemOf(item).note);
  _Scroller->ReloadInPlace();
}
