#pragma once

#include <random>

#include "client/VHUI/VHUICommon/VHUIButton.h"

// The roulette of a jackpot: three reels take turns in the middle, slower and slower, until the
// amount that was won stops there. Then the world hears of it, and the page can be closed. Its
// layout is "jackpot_page".
class VHUIInventoryJackPot : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;

  // Shows the page. The numbers that pass lie between the two bounds; the upper one doesn't come.
  void ShowJackPot(const std::string& avatarName, int jackpotItemIndex, int jackpotItemNum,
                   int japotMinNum, int jackpotMaxNum);
  void OnCloseBtnClick() { Owner().SetActive(false); }

  std::vector<engine::Ref<engine::GameObject>> _MoveParents;  // before, middle, next
  std::vector<engine::Ref<engine::Text>> _JackPotTxts;        // the reels
  engine::Ref<engine::Image> ItemBorder, ItemImg;
  engine::Ref<engine::Text> _ItemName;
  engine::Ref<engine::GameObject> _Effect;
  engine::Ref<VHUIButton> _CloseBtn;

 private:
  struct Win {
    std::string Winner, Item;
    int Count, Least, Below;
  };
  engine::Task<> Spin(Win win);
  void Step(int move, float seconds);
  void Announce(const Win& win);

  engine::TaskHandle _Corotine;
  std::minstd_rand _Random;
};
