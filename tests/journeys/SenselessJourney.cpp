// The dialogs of items and trade under a server that makes no sense, and a player who taps anywhere.

#include <doctest/doctest.h>

#include <limits>
#include <map>
#include <random>

#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHUI/VHUICommon/VHUIButton.h"
#include "client/VHUI/VHUICommon/VHUIScene.h"
#include "client/VHUI/VHUIGame/VHUIInventory/VHUIInventoryBag.h"
#include "engine/ui/Canvas.h"
#include "tests/journeys/PlayedClient.h"

using ID = VHPacketID;
using VHEnum::E_DLG_ID;

namespace {

// A message the server may send, with the number of slots that its second value may name. Entries
// written without a count get 0.
struct Slots {
  ID message;
  int count;  // 0: it names none. A slot that isn't there ends the connection, as it should.
};
constexpr Slots kMessages[] = {
    {ID::R_INVENTORY_INFO, 100},   {ID::R_EQUIP_INFO, 12},
    {ID::R_TRADE_INFO, 5},         {ID::R_STORE_INFO, 200},
    {ID::R_USE_INVENTORY_ITEM_OK}, {ID::R_INVENTORY_TO_EQUIP_OK},
    {ID::R_EQUIP_TO_INVENTORY_OK}, {ID::R_INVENTORY_TO_TRADE_OK},
    {ID::R_INVENTORY_TO_STORE_OK}, {ID::R_STORE_TO_INVENTORY_OK},
    {ID::R_ITEM_IMPROVE_OK},       {ID::R_ITEM_MELT_OK},
    {ID::R_ITEM_UPGRADE_OK},       {ID::R_ITEM_DOWNGRADE_OK},
    {ID::R_ITEM_WAKEUP_OK},        {ID::R_ITEM_TRANSITION_OK},
    {ID::R_ITEM_HOLE_OK},          {ID::R_ITEM_HOLE_PLUS_OK},
    {ID::R_ITEM_HOLE_MINUS_OK},    {ID::R_PET_COMPOSE_OK},
    {ID::R_WEAPON_COMPOSE_OK},     {ID::R_BOOK_COMPOSE_OK},
    {ID::R_GEM_COMPOSE_OK},        {ID::R_EVENT_COMPOSE_OK},
    {ID::R_SHOP_INFO_OK},          {ID::R_SHOP_SILVER_INFO},
    {ID::R_SHOP_GOLD_INFO},        {ID::R_SHOP_POINT_INFO},
    {ID::R_SHOP_EVENT_INFO},       {ID::R_INVENTORY_TO_SHOP_OK},
    {ID::R_SHOP_TO_INVENTORY_OK},  {ID::R_EVENT_REWARD_TO_INVENTORY_OK},
    {ID::R_BUY_BATTLEPASS_OK},     {ID::R_MARKET_SEARCH_ITEM},
    {ID::R_MARKET_SEARCH_END},     {ID::R_MARKET_BUY_OK},
    {ID::R_MARKET_REGISTER_OK},    {ID::R_MARKET_CANCEL_OK},
    {ID::R_COMMUNITY_OK},
};

// The first ten entries of kItems lie in the bag in stacks of 12, the others singly, so the order
// of that list matters.
constexpr int kStacks = 10;
constexpr int kItems[] = {138,   139,    99251,  99672,  23,     40,     2501,
                          90011, 99314,  90265,  10'203, 10'204, 10'305, 30'200,
                          30208, 30'300, 30'300, 30'304, 10'320};

struct Nonsense {
  PlayedWorld world;
  PlayedClient client{world};
  PracticeGame& game = world.server.game;
  // The seed is fixed and the generator's sequence is set by the standard, so a failing run can be
  // repeated. One roll more or less anywhere changes all that follow it.
  std::mt19937 random{7};
  int deaf = 0;  // so many frames passes the server before it answers

  Nonsense() { client.EnterWorld(); }
  // Gives 0 to sides - 1. The sides must be more than 0, because the remainder by zero is
  // undefined.
  int Roll(int sides) { return static_cast<int>(random() % static_cast<unsigned>(sides)); }
  void FillBag() {  // with something for each dialog, and nothing that leads out of this place
    // AddSilver takes a difference, so the purse comes to 50'000'000 whatever the last dialog has
    // spent: with 49'000'000 left, 1'000'000 is added.
    game.AddSilver(50'000'000 - game.Avatar().mInventorySilverMoney);
    // The 19 entries repeat over the 60 slots: slot 10 gets a single 10'203, and slot 19 starts
    // over with a stack of 138.
    for (int slot = 0; slot < 60; ++slot)
      game.SetBag(slot, {.mIndex = kItems[slot % std::size(kItems)],
                         .mDuplication = slot % std::size(kItems) < kStacks ? 12 : 1});
    client.Frames(5);
  }
  // Stands in for client.Frames wherever the server may fall silent.
  void Frames(int count) {
    for (; count > 0; --count) {
      // One roll in 40 starts a silence of up to 149 frames, about two and a half seconds. A 0
      // from the second roll means none this time.
      if (deaf == 0 && Roll(40) == 0) deaf = Roll(150);
      if (deaf == 0) {
        client.Frame();
        continue;
      }
      // The frame is played by hand without the server's part in it. The input has to be ended
      // here as well, or a press would still count as new in the next frame.
      --deaf;
      client.services.Update();
      client.engine.Frame(1 / 60.0);
      engine::TheInput().EndFrame();
    }
  }

  // Builds one message of full length with a valid header, fills it with odd numbers and pushes it
  // without having been asked.
  void Say() {
    constexpr int kMost = std::numeric_limits<int>::max(), kLongest = 2100;
    // A number that stands here more than once comes up more often: 0 has three chances in 14.
    constexpr int kNumbers[] = {-1, 0, 0, 0, 1, 1, 2, 3, 5, 99, 100, 2'000'000'000, kMost, -kMost};
    const auto [id, slots] = kMessages[Roll(std::size(kMessages))];
    std::string message;
    // The length counts the header too: 8 bytes and 2100 numbers of 4 bytes make 8408.
    wire::Append(message, 8 + 4 * kLongest, static_cast<int>(id));
    // Where slots are named, the first number is 0 to 15 and the second a slot that exists, as
    // another would end the connection. With R_EQUIP_INFO that is 0 to 11. Of the rest, a third
    // are item numbers and the others come from kNumbers.
    for (int i = 0; i < kLongest; ++i)
      wire::Append(message, slots && i == 1 ? Roll(slots)
                            : slots && !i   ? Roll(16)
                            : Roll(3) == 0  ? kItems[Roll(std::size(kItems))]
                                            : kNumbers[Roll(std::size(kNumbers))]);
    // One message in four goes out twice, byte for byte the same.
    for (int times = 1 + (Roll(4) == 0); times > 0; --times) world.server.Push(message);
  }

  // Collects the buttons from this object down. An inactive object ends the search in its branch,
  // so buttons below it are not tapped.
  static void Find(engine::GameObject& from, std::vector<engine::GameObject*>& buttons) {
    if (!from.IsActive()) return;
    if (from.GetComponent<VHUIButton>()) buttons.push_back(&from);
    for (engine::GameObject* child : from.Children()) Find(*child, buttons);
  }
  // An item of the bag, whatever tab it lies on.
  void TapItem() {
    // Needs an open dialog, which the loop of the case has just made sure of. A dialog without a
    // visible bag gets a tap anywhere instead.
    auto* bag =
        VHUIScene::Current()->CurrentDlgBox()->Owner().GetComponentInChildren<VHUIInventoryBag>();
    if (!bag || !bag->IsActive()) return TapAnything();
    // Half of the rolls stay within the first four slots, so that the same items are tapped again
    // while something is still under way with them.
    const int slot = Roll(2) ? Roll(4) : Roll(60);
    // The tab of the item is opened first. If there is still no cell for the slot, nothing is
    // tapped.
    bag->OnBagMenuBtnClickByEquip(
        VHBagList::TabOf(VH_GLOBAL_DATA::CUR_AVATAR().mInventoryInfo[slot]));
    if (VHUIInventoryItem* cell = bag->CellOf(slot)) cell->OnItemBtnClick();
  }
  void TapAnything() {
    VHUIScene::Current()->CloseWebView();  // the help lies over all
    std::vector<engine::GameObject*> buttons;
    // Message boxes go first; the dialog is searched only when they offer no button.
    Find(*VHUIScene::Current()->MsgBoxParent, buttons);
    if (buttons.empty()) Find(VHUIScene::Current()->CurrentDlgBox()->Owner(), buttons);
    if (buttons.empty()) return;
    std::map<std::string, std::vector<engine::GameObject*>> by_name;  // a bag is mostly cells
    for (engine::GameObject* button : buttons) by_name[button->Name()].push_back(button);
    // Rolls a name first and then one button of that name. Among 60 cells of one name and a single
    // close button, the close button gets one chance in two instead of one in 61.
    const auto& alike = std::next(by_name.begin(), Roll(static_cast<int>(by_name.size())))->second;
    const engine::GameObject& button = *alike[Roll(static_cast<int>(alike.size()))];
    // The middle of the button in its own coordinates, which PlaceOnScreen then turns into a point
    // on the screen.
    const engine::Rect r = engine::RectOf(button);
    engine::TheInput().Press(
        0, engine::PlaceOnScreen(button).Apply({r.x + r.width / 2, r.y + r.height / 2}));
    // Press and release fall into different frames. Both go through Frames, so the server may fall
    // silent in between.
    Frames(1);
    engine::TheInput().Release(0);
    Frames(1 + Roll(4));
  }
};

}  // namespace

TEST_CASE_FIXTURE(Nonsense, "late, doubled and senseless answers break no dialog, nor lock it") {
  for (const auto& [id, value] :
       std::initializer_list<std::pair<E_DLG_ID, int>>{{E_DLG_ID::INVENTORY, 0},
                                                       {E_DLG_ID::INVENTORY_STORAGE, 0},
                                                       {E_DLG_ID::INVENTORY_TRADE, 0},
                                                       {E_DLG_ID::FORGE, 0},
                                                       {E_DLG_ID::FORGE, 5},
                                                       {E_DLG_ID::COMPOSE, 0},
                                                       {E_DLG_ID::PET, 0},
                                                       {E_DLG_ID::STORE, 0},
                                                       {E_DLG_ID::SURPRISE_STORE, 0},
                                                       {E_DLG_ID::AUCTION, 0}}) {
    CAPTURE(static_cast<int>(id));
    FillBag();
    VHUIScene& scene = *VHUIScene::Current();
    for (int step = 0; step < 300; ++step) {
      // A tap may have closed the dialog, so it is opened again before each step.
      if (!scene.CurrentDlgBox()) scene.OpenDlgBox(id, value);
      if (!scene.CurrentDlgBox()) break;  // the server has had enough
      // Of ten steps, on average three are messages, three are taps on items and four are taps
      // anywhere.
      const int what = Roll(10);
      what < 3 ? Say() : what < 6 ? TapItem() : TapAnything();
      Frames(1);
    }
    // A silence that is left over would otherwise run on into the next dialog, since client.Frames
    // does not count it down.
    deaf = 0;
    client.Frames(800);  // the longest that anything runs by itself
    REQUIRE(VH_NETWORK_OBJECT::Instance().IsSocketAlive());
    CHECK_FALSE(scene.TouchBlockObj->IsActive());
    // One step back may close only what lies on top, so up to twelve are tried before the dialog
    // counts as stuck.
    for (int i = 0; i < 12 && scene.CurrentDlgBox(); ++i) client.Play("back\n wait 0.2");
    REQUIRE_FALSE(scene.CurrentDlgBox());
  }
}
