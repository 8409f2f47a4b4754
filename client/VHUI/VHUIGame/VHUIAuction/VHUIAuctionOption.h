#pragma once

#include <string>
#include <vector>

#include "client/VHDataTable/VHItemDataTable.h"
#include "client/VHUI/VHUICommon/VHUIEffectButton.h"

// What an entry of a drop-down stands for.
struct Auction_UI_Key {
  int key = -1;
  VHEnum::E_ITEM_SORT itemSort = VHEnum::E_ITEM_SORT::NONE;

  bool IsVaildKey() const { return key >= 0 || itemSort != VHEnum::E_ITEM_SORT::NONE; }
};

// One entry. Without a text it is never shown.
class VHUIAuctionButton : public VHUIEffectButton {
 public:
  void AuctionBtnInit(const std::string& value, const Auction_UI_Key& key);
  void SetLabel(const std::string& value);
  bool Open();  // false: there is nothing to show
  void Close() { Owner().SetActive(false); }

  bool IsVaild = false;
  Auction_UI_Key AuctionKey;
};

// A tab whose pictures differ while it is chosen and while it isn't.
class VHUIAuctionEffectButton : public VHUIEffectButton {
 public:
  void Fields(engine::FieldVisitor& f);
  void SetEffect(bool isOn) override;

  engine::Ref<engine::GameObject> _OnEfffect2, _OnEfffect3, _OffEfffect1, _OffEfffect2;
};

// The entries of a drop-down, which are buttons of the layout. It can't be opened before Init.
class VHUIAuctionMenu : public engine::Component {
 public:
  struct Entry {
    std::string Label;
    std::function<void()> Action;
    Auction_UI_Key Key;
  };

  void Fields(engine::FieldVisitor& f);
  void Init();
  void SetMenuLabelEvent(const std::vector<Entry>& entries);  // buttons without one stay hidden
  void Open();
  virtual void Close();

  std::vector<engine::Ref<VHUIAuctionButton>> _Buttons;
  int MAX_MAIN_MENU = 0;

 protected:
  virtual void OnOpened(int entries) = 0;
  VHUIEffectButtonGroup _EffectButtonGroup;

 private:
  int UsedButtons() const;
  bool _isInit = false;
};

// A category in a column of several: opened, it grows and pushes those below it down.
class VHUIAuctionOption : public VHUIAuctionMenu {
 public:
  VHUIAuctionOption() { MAX_MAIN_MENU = 16; }
  void Fields(engine::FieldVisitor& f);
  void Close() override;
  bool IsOpend() const { return _curOpenMenuCount > 0; }
  float GetCurrOptionHeight() const { return Owner().Rect().size.y; }

  engine::Ref<engine::GameObject> _EffectOnImage;
  int BUTTON_LENGTH_MAIN = 50, BUTTON_LENGTH_SUB = 35;  // closed, and more for each entry

 private:
  void OnOpened(int entries) override;
  int _curOpenMenuCount = 0;
};

// One choice out of a few, in a list that opens over what lies below it.
class VHUISoloAuctionOption : public VHUIAuctionMenu {
 public:
  VHUISoloAuctionOption() { MAX_MAIN_MENU = 10; }
  void Fields(engine::FieldVisitor& f);
  void Close() override;

  engine::Ref<engine::GameObject> _BGImage;
  int BUTTON_LENGTH = 50;
  int OptionValue = 0;  // the screen's own

 private:
  void OnOpened(int entries) override;
};
