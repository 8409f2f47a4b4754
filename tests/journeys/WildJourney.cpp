// Whatever comes: nonsense from the server, taps without a plan.

#include <doctest/doctest.h>

#include <algorithm>
#include <map>
#include <random>
#include <set>

#include "client/VHDataTable/VHAssetDataTable/VHUIAssetDataTable.h"
#include "client/VHUI/VHUIGame/VHUIInventory/VHUIInventoryBag.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Widgets.h"
#include "tests/journeys/Traveller.h"

using State = VH_GLOBAL_DATA;
using ID = VHPacketID;
using VHEnum::E_DLG_ID;

namespace {

// SEED, ZONE and TAPS in the environment send a test elsewhere, or on for longer:
// SEED=7 TAPS=100000 build/debug/bin/journeys -tc="*wherever the player taps*"
int Asked(const char* name, int usual) {
  // Text that is no number counts as 0, not as the usual value, because atoi gives 0 for it.
  const char* value = std::getenv(name);
  return value ? std::atoi(value) : usual;
}

// Something for each dialog of items, and nothing that leads out of the place. The first come in
// piles.
constexpr int kItems[] = {138,   139,    99251,  99672,  23,     40,     2501,
                          90011, 99314,  90265,  10'203, 10'204, 10'305, 30'200,
                          30208, 30'300, 30'300, 30'304, 10'320};
// Goes with the order of kItems: its first ten entries are put in the bag in piles, the rest
// singly.
constexpr int kStacks = 10;

// Adds to Traveller a random source, a rich character, and messages full of arbitrary numbers.
// What a test does by chance is drawn from this one generator, so the same seed and settings
// repeat the same choices, and one more draw anywhere changes all that follow.
struct Wild : Traveller {
  std::mt19937 random{static_cast<unsigned>(Asked("SEED", 1))};

  VH_NETWORK_OBJECT& Net() { return VH_NETWORK_OBJECT::Instance(); }
  // Gives 0 to count - 1. The count must not be 0, as it is used as a divisor.
  int Below(std::size_t count) { return static_cast<int>(random() % count); }

  void Enter() {
    // Changed on the server before the zone is entered, so that the client gets these values with
    // its arrival.
    auto& hero = world.server.game.avatars[0];
    hero.mLevel = 60;
    hero.mInventorySilverMoney = 500'000'000;
    EnterZone(Asked("ZONE", 1));
    WaitForGame();
    client.Frames(30);
  }

  std::string Errors() {  // since the last call
    std::string errors;
    for (const std::string& line : NewErrors()) errors += line + "\n";
    return errors;
  }

  // A message whose fields hold anything, but for the first ones.
  std::string Nonsense(ID id, std::initializer_list<int> first = {}) {
    constexpr std::size_t kLongest = 480'000;
    if (numbers_.empty()) {  // twice as long: each message begins elsewhere
      constexpr int kNumbers[] = {-1, 5, 7, 21, 33, 50, 99, 1000, 1 << 30, 1 << 31, ~(1 << 31)};
      // Appends 240,000 numbers of four bytes, 960,000 bytes in all. Of nine kinds, six give a
      // small number from 0 to 4, two give a borderline value and one an item, so that many fields
      // look plausible enough to get past the first checks.
      for (std::size_t i = 0; i < kLongest / 2; ++i) {
        const int kind = Below(9);
        wire::Append(numbers_, kind < 6   ? Below(5)
                               : kind < 8 ? kNumbers[Below(std::size(kNumbers))]
                                          : kItems[Below(std::size(kItems))]);
      }
    }
    std::string message;
    wire::Append(message, static_cast<int>(8 + kLongest), static_cast<int>(id));
    for (const int number : first) wire::Append(message, number);
    // The numbers passed in first take the place of as many random ones, so each message keeps the
    // length its header states. Two of them make 16 bytes with the header and leave 479,992 to
    // fill.
    const std::size_t rest = 8 + kLongest - message.size();
    // The start is a multiple of 4, so numbers stay whole, and at most 479,996; with up to 480,000
    // bytes to copy, the end always lies within the 960,000 stored.
    return message.append(numbers_, random() % (kLongest / 4) * 4, rest);
  }
  void Hear(const std::string& message) {  // at times twice
    // Below(3) is 0 one time in three, and then the message is sent twice.
    for (int times = Below(3) ? 1 : 2; times > 0; --times) world.server.Push(message);
  }

  // The release is only noted here; the caller must run another frame for the tap to take effect.
  void Tap(engine::Vec2 at) {
    engine::TheInput().Press(1, at);
    client.Frame();
    engine::TheInput().Release(1);
  }

 private:
  std::string numbers_;
};

// Those that need no value to open with, and don't wait for something to happen.
std::vector<E_DLG_ID> Dialogs() {
  using enum E_DLG_ID;
  // These are left out of the random choice: they want a value to open with, or an event to wait
  // for.
  const std::set<E_DLG_ID> others = {COMPOSE, FORGE, PET, TRIBE_CHANGE, INDICATOR, GACHA, REVIVE};
  std::vector<E_DLG_ID> found;
  for (int id = 1; id <= static_cast<int>(EVENTRANK); ++id) {
    const VH_ASSET_DATA* row = nullptr;
    // Numbers without a row in the table of dialogs are skipped, so gaps between the ids do no
    // harm.
    if (VHUIAssetDataTable::TRY_GET_UI_ASSET_DATA(id, row) &&
        !others.contains(static_cast<E_DLG_ID>(id)))
      found.push_back(static_cast<E_DLG_ID>(id));
  }
  return found;
}

// Messages that the game must stand. Some name a place in the player's own lists, and a wrong one
// ends the connection; the last one sends the player home.
std::vector<ID> Standable() {
  const std::set<ID> ending = {ID::R_STORE_INFO,
                               ID::R_CHANGE_AVATAR_NAME_OR_SHAPE_OK,
                               ID::R_SKILL_INFO,
                               ID::R_QIGONG_INFO,
                               ID::R_FRIEND_INFO,
                               ID::R_ITEM_HOTKEY_INFO,
                               ID::R_SKILL_HOTKEY_INFO,
                               ID::R_SET_AUTO_HUNT_INFO_OK,
                               ID::R_SET_COMMUNITY_OPTION_INFO_OK,
                               ID::R_ZONE_851_TYPE_TIME_INFO};
  std::vector<ID> found;
  // Ids whose name begins with a bracket are passed over, as are those listed above.
  for (int id = 7; id <= static_cast<int>(ID::R_MARKET_BUY_OK); ++id)
    if (VHPacketName(id).front() != '(' && !ending.contains(static_cast<ID>(id)))
      found.push_back(static_cast<ID>(id));
  return found;
}

}  // namespace

// Sends every standable message eight times over the plain game, then random ones over each open
// dialog. The connection must survive every single message; at the end no error box may be open
// and no change of zone may be pending.
TEST_CASE_FIXTURE(Wild, "whatever numbers the server sends, the game goes on") {
  const std::vector<ID> ids = Standable();
  Enter();
  const auto hear = [&](ID id) {
    CAPTURE(VHPacketName(static_cast<int>(id)));
    // Some reach little without a kind of news that exists, or a player who does.
    const ObjectName player = world.server.game.name;
    // A first field left to chance would seldom match a known kind of news or the player's own
    // name, and most of the handling behind it would go untried.
    if (id == ID::R_WORLD_INFO)
      Hear(Nonsense(id, {Below(410)}));
    else if (id == ID::R_OBJECT_GUILD_INFO || id == ID::R_OBJECT_PARTY_INFO)
      Hear(Nonsense(id, {player.index, player.unique, Below(46)}));
    else
      Hear(Nonsense(id));
    // Two frames for the client to take the message in before the connection is checked, so that a
    // failure is pinned to the message captured above.
    client.Frames(2);
    CAPTURE(client.log.Lines());
    REQUIRE(Net().IsSocketAlive());
  };
  for (int round = 0; round < 8; ++round)
    for (const ID id : ids) hear(id);
  for (const E_DLG_ID dialog : Dialogs()) {
    CAPTURE(static_cast<int>(dialog));
    VHUIScene::Current()->OpenDlgBox(dialog);
    for (int i = 0; i < 20; ++i) hear(ids[Below(ids.size())]);
    VHUIScene::Current()->DestroyAllDlgBoxes();
  }
  client.Frames(60);
  CHECK(Boxes() == 0);
  CHECK_FALSE(VHGame::Instance->IsChangingZone);
}

// Works in rounds of 80 taps: the first opens a random dialog, and after the last the client's
// possessions are compared with the server's. The usual 4000 taps make 50 rounds; with fewer than
// 80 nothing is compared.
TEST_CASE_FIXTURE(Wild, "wherever the player taps, nothing fails or waits for ever") {
  const int taps = Asked("TAPS", 4000);
  Enter();
  const auto path_at = [](engine::Vec2 at) {  // of a button there
    std::string path;
    const auto hits = engine::HitAll(at);
    // Climbs from the topmost object to the root and starts collecting at the first button or
    // toggle. A label in BuyBtn in Box gives Box/BuyBtn/; where no button is hit, the path stays
    // empty.
    for (const auto* o = hits.empty() ? nullptr : hits[0]; o; o = o->Parent())
      if (!path.empty() || o->GetComponent<engine::Button>() || o->GetComponent<engine::Toggle>())
        path = o->Name() + "/" + path;
    return path;
  };
  constexpr engine::Vec2 kWindows[] = {{1600, 720}, {1024, 768}, {720, 1600}, {400, 200}};
  const engine::Vec2* window = kWindows;
  std::string way;  // since the last dialog
  for (int tap = 0; tap < taps; ++tap) {
    if (tap % 80 == 0) {
      way.clear();
      // Power saving may be left over from the last round and has to end before a dialog is
      // opened.
      if (State::PowerSaveMode) VHGame::Instance->PowerSave.ExitPowerSaveMode();
      VHUIScene::Current()->DestroyAllDlgBoxes();
      const auto dialogs = Dialogs();
      VHUIScene::Current()->OpenDlgBox(dialogs[Below(dialogs.size())]);
    }
    engine::Vec2 at;
    std::string path;
    // Most places hold no button, so up to 60 are tried. If none of them does, the last one is
    // tapped all the same.
    for (int tries = 0; tries < 60 && path.empty(); ++tries) {
      at = {static_cast<float>(Below(window->x)), static_cast<float>(Below(window->y))};
      path = path_at(at);
    }
    way += "\n  " + path;
    CAPTURE(way);
    const auto leads_to = [&](const char* part) { return path.find(part) != path.npos; };
    // These buttons would end the session, so back is pressed in their place.
    if (leads_to("QuitBox") || leads_to("LogGoutBtn")) {  // out of the game
      engine::TheInput().Back();
    } else {
      Tap(at);
      if (Below(10) == 0) engine::TheInput().Type("7");
      if (Below(25) == 0) engine::TheInput().Back();
    }
    if (Below(15) == 0) {
      // From here on places are drawn within the new window, which keeps every tap on the screen.
      window = &kWindows[Below(std::size(kWindows))];
      client.services.device->SetScreen(*window);
    }
    client.Frames(3);
    // Asked after every tap, so an error is reported with the way that led to it since the last
    // dialog.
    REQUIRE(Errors() == "");
    if (tap % 80 != 79) continue;
    // While a request is under way the two sides may rightly differ. Waiting here also catches a
    // lock that is never released, since Until gives up in the end.
    Until([&] {
      return !Net().CHECK_NETWORK_LOCK_FOR_ITEM() &&
             !VHUIScene::Current()->NetProcessPanel->Owner().IsActive();
    });
    WaitForGame();  // it may have been on its way to another zone
    // Packs everything the player owns into one string of bytes, so that a single comparison
    // covers all of it.
    const auto owned = [](const G_AVATAR_INFO& a) {
      std::string bytes;
      wire::Append(bytes, a.mInventoryInfo, a.mStoreInfo, a.mEquipInfo, a.mInventorySilverMoney,
                   a.mGoldMoney, a.mSkillInfo, a.mStatPoint, a.mAutoHuntInfo, a.mQigongInfo);
      return bytes;
    };
    CHECK(owned(State::CUR_AVATAR()) == owned(world.server.game.Avatar()));
  }
}

namespace {

// Pairs a message with the number of slots it may name, so that the random part can't name one
// that would end the connection.
struct Slots {
  ID message;
  int count;  // 0: it names none. A slot that isn't there ends the connection, as it should.
};
// Entries with a single value leave the count at 0, and all their fields are then random.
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

// A player who taps through a dialog of items while the server answers late, twice, or nonsense.
struct WildTrade : Wild {
  PracticeGame& game = world.server.game;
  int deaf = 0;  // so many frames passes the server before it answers

  void FillBag() {
    // Adds the difference, so the purse comes to 50 million whatever was spent before.
    game.AddSilver(50'000'000 - game.Avatar().mInventorySilverMoney);
    // The 19 entries repeat over the 60 slots, so each lies in the bag at least three times: slot
    // 19 holds the same as slot 0.
    for (int slot = 0; slot < 60; ++slot)
      game.SetBag(slot, {.mIndex = kItems[slot % std::size(kItems)],
                         .mDuplication = slot % std::size(kItems) < kStacks ? 12 : 1});
    client.Frames(5);
  }
  void Frames(int count) {
    for (; count > 0; --count) {
      // One frame in 40 begins a pause of up to 149 frames. A draw of 0 means no pause, and the
      // frame runs as usual.
      if (deaf == 0 && Below(40) == 0) deaf = Below(150);
      if (deaf == 0) {
        client.Frame();
        continue;
      }
      --deaf;
      // Moves the client on without the server, so its requests stay unanswered until the pause is
      // over.
      client.services.Update();
      client.engine.Frame(1 / 60.0);
      engine::TheInput().EndFrame();
    }
  }

  void Say() {
    // A message that names a slot gets two chosen fields first: one below 16, and the slot itself,
    // from 0 to 99 for R_INVENTORY_INFO. The others are random throughout.
    const auto [id, slots] = kMessages[Below(std::size(kMessages))];
    Hear(slots ? Nonsense(id, {Below(16), Below(slots)}) : Nonsense(id));
  }

  static void Find(engine::GameObject& from, std::vector<engine::GameObject*>& buttons) {
    // An inactive object hides all that lies below it, so the search turns back here.
    if (!from.IsActive()) return;
    if (from.GetComponent<VHUIButton>()) buttons.push_back(&from);
    for (engine::GameObject* child : from.Children()) Find(*child, buttons);
  }
  // An item of the bag, whatever tab it lies on.
  void TapItem() {
    // Needs an open dialog; one without an active bag gets an ordinary tap instead.
    auto* bag =
        VHUIScene::Current()->CurrentDlgBox()->Owner().GetComponentInChildren<VHUIInventoryBag>();
    if (!bag || !bag->IsActive()) return TapAnything();
    // Half of the time one of the first four slots is chosen, so that the same item is often
    // picked again while an earlier request for it is still open.
    const int slot = Below(2) ? Below(4) : Below(60);
    // The bag shows one tab at a time, so the slot's tab is opened before its cell is looked for.
    // There may still be none for it.
    bag->OnBagMenuBtnClickByEquip(
        VHBagList::TabOf(VH_GLOBAL_DATA::CUR_AVATAR().mInventoryInfo[slot]));
    if (VHUIInventoryItem* cell = bag->CellOf(slot)) cell->OnItemBtnClick();
  }
  void TapAnything() {
    VHUIScene::Current()->CloseWebView();  // the help lies over all
    std::vector<engine::GameObject*> buttons;
    // A message box lies over the dialog, so while it has buttons, only those are tapped.
    Find(*VHUIScene::Current()->MsgBoxParent, buttons);
    if (buttons.empty()) Find(VHUIScene::Current()->CurrentDlgBox()->Owner(), buttons);
    if (buttons.empty()) return;
    std::map<std::string, std::vector<engine::GameObject*>> by_name;  // a bag is mostly cells
    // Draws a name first and then one button of that name. With 60 cells alike and one button to
    // close, the latter gets every second tap instead of one in 61.
    for (engine::GameObject* button : buttons) by_name[button->Name()].push_back(button);
    const auto& alike = std::next(by_name.begin(), Below(by_name.size()))->second;
    const engine::GameObject& button = *alike[Below(alike.size())];
    const engine::Rect r = engine::RectOf(button);
    Tap(engine::PlaceOnScreen(button).Apply({r.x + r.width / 2, r.y + r.height / 2}));
    Frames(1 + Below(4));
  }
};

}  // namespace

// For each dialog 300 steps of taps and messages, then a calm stretch after which nothing may be
// blocked and back must lead out. Some dialogs are opened with a second value too, which shows
// another side of them.
TEST_CASE_FIXTURE(WildTrade, "late, doubled and senseless answers break no dialog, nor lock it") {
  Enter();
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
      // A tap may have closed the dialog, so it is opened again before the next step; TapItem and
      // TapAnything rely on it.
      if (!scene.CurrentDlgBox()) scene.OpenDlgBox(id, value);
      if (!scene.CurrentDlgBox()) break;  // the server has had enough
      const int what = Below(10);
      // Of ten draws three send a message, three tap an item and four tap any button.
      what < 3 ? Say() : what < 6 ? TapItem() : TapAnything();
      Frames(1);
    }
    // The server must answer again, or requests still open would keep their lock through the calm
    // that follows.
    deaf = 0;
    client.Frames(800);  // the longest that anything runs by itself
    REQUIRE(VH_NETWORK_OBJECT::Instance().IsSocketAlive());
    CHECK_FALSE(scene.TouchBlockObj->IsActive());
    // Several boxes may lie on top of each other, so back is pressed up to twelve times, until
    // none is left.
    for (int i = 0; i < 12 && scene.CurrentDlgBox(); ++i) client.Play("back\n wait 0.2");
    REQUIRE_FALSE(scene.CurrentDlgBox());
  }
}

// Cuts the connection once for each dialog, after up to seven random taps, and signs in again
// before the next. The loss must bring its message and the way to the sign-in without logging an
// error.
TEST_CASE_FIXTURE(WildTrade, "whatever the player is at, a lost connection leads to the sign-in") {
  Enter();
  for (const E_DLG_ID dialog : Dialogs()) {
    CAPTURE(static_cast<int>(dialog));
    FillBag();
    VHUIScene::Current()->OpenDlgBox(dialog);
    client.Frames(2);
    // Stops early when a tap closes the dialog, since TapAnything needs one to search.
    for (int tap = Below(8); tap > 0 && VHUIScene::Current()->CurrentDlgBox(); --tap) TapAnything();
    deaf = 0;
    world.server.HangUp();
    client.Frames(60);
    CHECK(Errors() == "");
    // The message has to be read and tapped, so power saving must end first if a tap had begun it.
    if (State::PowerSaveMode) VHGame::Instance->PowerSave.ExitPowerSaveMode();
    client.Play(
        "wait text connection to the server was lost\n tap OKBtn\n wait scene 04_Login\n wait 0.2");
    // Goes the whole way back into the game, so that the next dialog opens in a running zone
    // again.
    Choose();
    EnterZone();
    WaitForGame();
    client.Frames(30);
  }
}
