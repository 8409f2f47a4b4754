/*
 * Runs the drop-down menus of the market, which share their buttons' handling and differ in how
 * they grow and hide. Init comes first and registers the buttons as a group; SetMenuLabelEvent
 * then gives them labels, keys and actions. Open shows the buttons that have a label and passes
 * their number to OnOpened, where each kind of menu fits its height to it. Before Init, a call to
 * Open only closes the menu.
 */
#include "client/VHUI/VHUIGame/VHUIAuction/VHUIAuctionOption.h"

#include <algorithm>

COMPONENT(VHUIAuctionButton);
COMPONENT(VHUIAuctionEffectButton);
COMPONENT(VHUIAuctionOption);
COMPONENT(VHUISoloAuctionOption);

// ---- Buttons

void VHUIAuctionButton::AuctionBtnInit(const std::string& value, const Auction_UI_Key& key) {
  // An empty label means that the button has no entry. Its old key stays, but SetLabel clears
  // IsVaild, so Open keeps the button hidden.
  if (!value.empty()) AuctionKey = key;
  SetLabel(value);
}

void VHUIAuctionButton::SetLabel(const std::string& value) {
  IsVaild = !value.empty();
  if (_ButtonLabel) _ButtonLabel->Set(value);
}

bool VHUIAuctionButton::Open() {
  Owner().SetActive(IsVaild);
  // The result lets the menu count its visible entries while it opens them.
  return IsVaild;
}

void VHUIAuctionEffectButton::Fields(engine::FieldVisitor& f) {
  VHUIEffectButton::Fields(f);
  f(FIELD(_OnEfffect2), engine::optional);
  f(FIELD(_OnEfffect3), engine::optional);
  f(FIELD(_OffEfffect1), engine::optional);
  f(FIELD(_OffEfffect2), engine::optional);
}

void VHUIAuctionEffectButton::SetEffect(bool isOn) {
  VHUIEffectButton::SetEffect(isOn);
  // The base class knows nothing of these further images, so they are switched here: two with the
  // effect, two against it.
  for (const auto& image : {_OnEfffect2, _OnEfffect3})
    if (image) image->SetActive(isOn);
  for (const auto& image : {_OffEfffect1, _OffEfffect2})
    if (image) image->SetActive(!isOn);
}

// ---- What both drop-downs share

void VHUIAuctionMenu::Fields(engine::FieldVisitor& f) {
  f(FIELD(_Buttons));
  f(FIELD(MAX_MAIN_MENU));
}

int VHUIAuctionMenu::UsedButtons() const {
  // The smaller number counts: 8 buttons with a MAX_MAIN_MENU of 6 give 6, and 4 buttons give 4,
  // so the loops stay inside _Buttons.
  return std::min(static_cast<int>(_Buttons.size()), MAX_MAIN_MENU);
}

void VHUIAuctionMenu::Init() {
  for (int i = 0; i < UsedButtons(); ++i) _EffectButtonGroup.RegisterButtonGroup(_Buttons[i].Get());
  _EffectButtonGroup.ResetGroupUI();
  Close();
  _isInit = true;
}

void VHUIAuctionMenu::SetMenuLabelEvent(const std::vector<Entry>& entries) {
  // Runs over the buttons, not the entries. With 3 entries and 5 buttons, the last two get an
  // empty label and lose what an earlier, longer menu gave them. Entries beyond the buttons are
  // left out.
  for (int i = 0; i < UsedButtons(); ++i) {
    const bool isUsed = i < std::ssize(entries);
    const Entry entry = isUsed ? entries[i] : Entry();
    _Buttons[i]->AuctionBtnInit(entry.Label, entry.Key);
    if (isUsed) _Buttons[i]->SetButton(&_EffectButtonGroup, entry.Action, -1);
  }
}

void VHUIAuctionMenu::Open() {
  if (!_isInit) return Close();
  // The predicate does the opening as well: count_if calls it once for each button, so none is
  // skipped.
  OnOpened(static_cast<int>(
      std::ranges::count_if(_Buttons, [](const auto& button) { return button->Open(); })));
}

void VHUIAuctionMenu::Close() {
  for (const auto& button : _Buttons) button->Close();
}

// ---- A category

void VHUIAuctionOption::Fields(engine::FieldVisitor& f) {
  VHUIAuctionMenu::Fields(f);
  f(FIELD(_EffectOnImage), engine::optional);
  f(FIELD(BUTTON_LENGTH_MAIN));
  f(FIELD(BUTTON_LENGTH_SUB));
}

void VHUIAuctionOption::OnOpened(int entries) {
  _curOpenMenuCount = entries;
  if (_EffectOnImage) _EffectOnImage->SetActive(true);
  // The main button's height plus one step per entry: with lengths of 60 and 40, three entries
  // make 180.
  Owner().Rect().size.y = static_cast<float>(BUTTON_LENGTH_MAIN + BUTTON_LENGTH_SUB * entries);
}

void VHUIAuctionOption::Close() {
  VHUIAuctionMenu::Close();
  // Shrinks the menu to its main button, but also switches the image on, so the image must be
  // switched off afterwards.
  OnOpened(0);
  if (_EffectOnImage) _EffectOnImage->SetActive(false);
  _EffectButtonGroup.ResetGroupUI();
}

// ---- A single choice

void VHUISoloAuctionOption::Fields(engine::FieldVisitor& f) {
  VHUIAuctionMenu::Fields(f);
  f(FIELD(_BGImage), engine::optional);
  f(FIELD(BUTTON_LENGTH));
}

void VHUISoloAuctionOption::OnOpened(int entries) {
  Owner().SetActive(true);
  // One length more than there are entries: three entries of 50 make 200.
  if (_BGImage) _BGImage->Rect().size.y = static_cast<float>((entries + 1) * BUTTON_LENGTH);
}

void VHUISoloAuctionOption::Close() {
  VHUIAuctionMenu::Close();
  // The whole object goes, whereas a closed category stays active at the height of its main
  // button.
  Owner().SetActive(false);
}
