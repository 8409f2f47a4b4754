/*
 * Presses quick slot keys and runs the clock to see when a key is used by hand, by itself or not
 * at all. The server owns the keys: a tap or a swipe only sends a request, and the row changes
 * when Put brings the new contents. PutInBag does the same for the bag, on which the use of a
 * potion key depends. Run lets time pass, which drives cool times, pauses and automatic use. The
 * last test counts allocations while nothing happens.
 */
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIHotKeyPanel/VHUIHotKeyPanel.h"
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIHotKeyPanel/VHUIHotKeyRegisterDlg.h"
#include "client/VHUtils/VHContentUtils/VHBuffUtil.h"
#include "tests/client/VHUI/VHUIGame/KeysRig.h"

using K = VHHotKeyKind;
using engine::Vec2;

extern int g_allocations;

namespace {

// Life potion 23, mana potions 29 and 30, scrolls 150 and 99154; skills of the second tribe.
struct SlotRig : KeysRig {
  static constexpr int kLife = 23, kMana = 29, kMana2 = 30, kRecovery = 20, kRun = 21, kBuff = 26;
  VHUIHotKeyPanel& panel = Make<VHUIHotKeyPanel>("hud_hot_key_panel");

  SlotRig() {
    using enum VHEnum::E_ITEM_SORT;
    // Potion type 1 restores life, 3 and 4 restore mana. The two mana types differ, yet share one
    // cool time.
    rules.Load<VHItemDataTable>({
        {.mIndex = kLife, .mSort = POTION, .mPotionType = {1}, .mLifePotionCoolTime = 2},
        {.mIndex = kMana, .mSort = POTION, .mPotionType = {3}},
        {.mIndex = kMana2, .mSort = POTION, .mPotionType = {4}},
        {.mIndex = 150, .mSort = SUB_ITEM},
        {.mIndex = 99154, .mSort = SUB_ITEM},
    });
    for (const int skill : {kRecovery, kRun, kBuff}) Learn(skill);
    rules.avatar.mWeapon = 1;
    // Automatic use begins when mana has fallen to this percentage.
    rules.avatar.mAutoRecoveryManaRatio = 50;
    panel.Initialize();
    panel.PrepareGame();
  }
  VHUIHotKey& Key(int slot) { return *panel.HotKeys[slot]; }
  // In sort, 1 is a skill and 2 an item. The time tells when automatic use was switched on, and
  // the earlier of two keys goes first.
  void Put(int slot, int sort, int index, int autoUse = 0, int time = 0) {
    Reply(VHPacketID::R_ITEM_HOTKEY_INFO, slot, std::array{sort, index, autoUse, time});
  }
  void PutInBag(int slot, int index, int count) {
    constexpr int kUsed = 7;
    Reply(VHPacketID::R_INVENTORY_INFO, kUsed, slot,
          ITEM_FACTOR{.mIndex = index, .mDuplication = count});
  }
  std::string Used() { return Sent<1>(VHRequestID::T_USE_ITEM_HOTKEY); }
};

}  // namespace

TEST_CASE("a key knows what lies on it") {
  // The columns are independent of each other: 30 has a buff but can't be used, 31 can be used
  // without being of a known kind, and 20 works by hand but not by itself.
  const struct {
    int skill, type, buff;
    bool usable, automatic;
  } kSkills[] = {
      {20, K::SKILL_RECOVERY, -1, true, false}, {21, K::SKILL_FAST_RUN, -1, true, true},
      {22, K::SKILL_LONG_JUMP, -1, true, true}, {25, K::SKILL_BUFF, 0, true, false},
      {26, K::SKILL_BUFF, 5, true, true},       {82, K::SKILL_HOSIN, 9, true, false},
      {79, K::SKILL_PARTY, 9, true, false},     {104, K::SKILL_BUFF, 12, true, true},
      {34, K::SKILL_BUFF, 2, true, true},       {30, K::NONE, 1, false, false},
      {11, K::NONE, -1, false, false},          {31, K::NONE, -1, true, false},
  };
  for (const auto& row : kSkills) {
    CAPTURE(row.skill);
    // Tribe 2 with weapon 1 in hand; skill 34 fails below when the weapon is 0.
    const K kind = K::OfSkill(row.skill, 2, 1);
    CHECK(kind.KeyType == row.type);
    CHECK(kind.BuffIndex == row.buff);
    CHECK(kind.IsUsable == row.usable);
    CHECK(kind.IsAutoUsable == row.automatic);
  }
  CHECK(!K::OfSkill(34, 2, 0).IsUsable);  // bare hands

  // Type 5 restores both, so the kinds are combined as bits and must be tested as such.
  const K both = K::OfItem({.mIndex = 1, .mPotionType = {5}}, true);
  CHECK(both.KeyType == (K::ITEM_HP_POTION | K::ITEM_MP_POTION));
  CHECK(!both.IsAutoUsable);
  CHECK(K::OfItem({.mIndex = 1, .mPotionType = {1}, .mLifePotionCoolTime = 3}, true).CoolTime == 3);
  CHECK(K::OfItem({.mIndex = 1, .mPotionType = {77}}, true).KeyType == K::NONE);
}

TEST_CASE_FIXTURE(SlotRig, "a tap uses a key, a swipe switches automatic use") {
  PutInBag(0, kMana, 3);
  Put(0, 2, kMana);
  Put(1, 1, kRun);
  Press(Key(0));
  CHECK(Used() == "0");
  Reply(VHPacketID::R_USE_ITEM_HOTKEY_OK, 0, 0);
  Press(Key(0));
  CHECK(Used().empty());  // it rests
  Run(0.8);

  // Each of these falls between the gestures: 10 is too far for a tap, 30 up or down just too
  // short for a swipe, and 40 sideways is the wrong direction. The hold of 1.05 seconds that
  // follows is too long for a tap and too short to open the list.
  for (const Vec2 moved : {Vec2{10, 0}, Vec2{0, 30}, Vec2{40, 5}}) Press(Key(0), 0.05, moved);
  Press(Key(0), 1.05);
  Press(Key(1));
  CHECK(sent.empty());  // neither a tap nor a swipe, and running has no tap

  Press(Key(0), 0.05, {0, -31});
  // Slot 0, sort 3 for switching automatic use, item 29, and 1 for on.
  CHECK(Sent<4>(VHRequestID::T_SET_ITEM_HOTKEY) == "0 3 29 1");
  Reply(VHPacketID::R_SET_ITEM_HOTKEY_OK, 0, 0, 3, kMana, 1, 0);
  CHECK(!Key(0).AutoUseFx->IsActiveSelf());  // until the server changes the row
  Put(0, 2, kMana, 1, 5);
  CHECK(Key(0).AutoUseFx->IsActiveSelf());
  Put(1, 1, kRun, 1, 5);
  CHECK(game.AutoMove.IsFastRunState);
  // Taking automatic use off the key must end the fast run too.
  Put(1, 1, kRun);
  CHECK(!game.AutoMove.IsFastRunState);
}

TEST_CASE_FIXTURE(SlotRig, "mana potions are drunk by themselves, and never in a flood") {
  PutInBag(0, kMana, 2);
  PutInBag(1, kMana2, 9);
  Put(0, 2, kMana, 1, 1);
  Put(1, 2, kMana2, 1, 2);  // shares its use with the first, which was switched on earlier
  Run(0.2);
  CHECK(sent.empty());
  // Half of 101 is 50.5, cut to 50, so a mana of 50 just reaches the mark.
  me->AvatarInfo.mManaInfo = {101, 50};  // half of it, cut to whole points
  Run(0.1);
  CHECK(Used() == "0");
  Reply(VHPacketID::R_USE_ITEM_HOTKEY_OK, 1, 0);  // refused: there will be no cool time
  // With no cool time to hold it back, a refused potion would be asked for again in every frame. A
  // pause longer than 0.5 and shorter than 0.8 seconds prevents that.
  Run(0.5);
  CHECK(Used().empty());
  Run(0.3);
  CHECK(Used() == "0");
  Reply(VHPacketID::R_USE_ITEM_HOTKEY_OK, 0, 0);
  // The second key holds another potion but must rest as well, or it would drink right after the
  // first.
  CHECK(Key(1).CoolImg->Owner().IsActiveSelf());

  PutInBag(0, 0, 0);  // the last one leaves an empty slot, and the other potion takes over
  CHECK(Key(0).ItemCount == 0);
  Run(0.9);
  CHECK(Used() == "1");
  Reply(VHPacketID::R_USE_ITEM_HOTKEY_OK, 0, 1);
  PutInBag(1, 0, 0);
  Run(3);
  CHECK(sent.empty());
}

TEST_CASE_FIXTURE(SlotRig, "a slot without potions works again when some were bought") {
  Put(0, 2, kLife);
  CHECK(!Key(0).Kind.IsUsable);
  CHECK(Key(0).DisableImg->IsActiveSelf());
  // The key was set while the bag was empty, so a change in the bag has to make it usable again.
  PutInBag(4, kLife, 20);
  CHECK(!Key(0).DisableImg->IsActiveSelf());
  Press(Key(0));
  CHECK(Used() == "0");
}

TEST_CASE_FIXTURE(SlotRig, "a buff is cast again when it is over, without complaints") {
  // A reference to the time the buff has left: at 30 nothing is cast, at 0 it is due.
  auto& left =
      me->AvatarInfo.mSkillBuffInfo[static_cast<int>(VHEnum::E_SERVER_BUFF_IDX::ELEMENTATTACK)][1];
  left = 30;
  Put(2, 1, kBuff, 1, 7);
  Put(3, 1, kBuff, 1, 3);
  Run(0.5);
  CHECK(sent.empty());
  left = 0;
  me->AvatarInfo.mManaInfo = {100, 100};
  Run(0.3);
  // Both keys hold the same buff, yet only one cast may go out.
  CHECK(CountOf(VHRequestID::T_G_ACTION_INFO_1) == 1);
  CHECK(Key(2).CoolImg->Owner().IsActiveSelf());
  CHECK(rules.banners.empty());
}

TEST_CASE_FIXTURE(SlotRig, "a long press opens the list of what fits, and a choice closes it") {
  PutInBag(3, kMana, 5);
  PutInBag(4, kMana, 5);
  PutInBag(5, 99154, 1);
  Press(Key(6), 1.3);
  auto* dialog = dynamic_cast<VHUIHotKeyRegisterDlg*>(Dialog());
  REQUIRE(dialog);
  // The two stacks of mana potions give one choice. Choice 0, with 999, clears a key. Six choices
  // at two to a row make the three cells.
  const std::vector<VHHotKeyChoice> all = {{999, false},      {kMana, false}, {99154, false},
                                           {kRecovery, true}, {kRun, true},   {kBuff, true}};
  CHECK(VHHotKeyChoice::ForQuickSlot() == all);
  CHECK(dialog->GetNumberOfCells() == 3);

  auto& row = Make<VHUIHotKeyRegisterDlgCellView>("hot_key_register_row");
  row.Owner().SetActive(true);
  const auto choose = [&](int slot, int choice) {
    // The row is built apart from the dialog, so any slot number can be tried, even one without a
    // key.
    row.SetItem(all, choice, slot);
    row._RegisterItem[0]->_ItemBtn->onClick();
  };
  choose(6, 1);
  CHECK(Sent<4>(VHRequestID::T_SET_ITEM_HOTKEY) == "6 2 29 0");
  // Sort 3 answers a swipe and not the choice, so the dialog must stay open.
  Reply(VHPacketID::R_SET_ITEM_HOTKEY_OK, 0, 6, 3, kMana, 1, 0);  // only its automatic use
  CHECK(Dialog() == dialog);
  Reply(VHPacketID::R_SET_ITEM_HOTKEY_OK, 0, 6, 2, kMana, 0, 0);
  CHECK(!Dialog());

  for (const auto& [slot, choice, request] : {std::tuple{13, 0, "13 0 0 0"}, {2, 4, "2 1 21 0"}}) {
    choose(slot, choice);
    CHECK(Sent<4>(VHRequestID::T_SET_ITEM_HOTKEY) == request);
    // The answer is a refusal, which changes no key but lets the next request go out.
    Reply(VHPacketID::R_SET_ITEM_HOTKEY_OK, 1, slot, 0, 0, 0, 0);
  }
  // Slots from 100 on use another request, whose first number starts over: 104 goes out as 5 and
  // 105 as 1.
  for (const auto& [slot, choice, request] : {std::tuple{104, 0, "5 0"}, {105, 5, "1 26"}}) {
    choose(slot, choice);
    CHECK(Sent<2>(VHRequestID::T_SET_SKILL_HOTKEY) == request);
    Reply(VHPacketID::R_SET_SKILL_HOTKEY_OK, 1, 0, 0);
  }
  // These lie just outside the valid ranges: 14 follows the last quick slot, 99 and 115 enclose
  // the skill slots.
  for (const int slot : {-1, 14, 99, 115, 1000}) choose(slot, 1);  // no such key
  Frame();
  CHECK(sent.empty());
  // Choice 5 is the last, so the second half of the row has nothing to show and must be hidden.
  row.SetItem(all, 5, 0);
  CHECK(!row._RegisterItem[1]->Owner().IsActiveSelf());
}

TEST_CASE_FIXTURE(SlotRig, "quick slots at rest take no memory") {
  PutInBag(0, kMana, 2);
  Put(0, 2, kMana, 1, 1);
  Put(1, 1, kBuff);
  // Lets the first frames do their one-time work, so that only the steady state is counted.
  Run(1);
  const int before = g_allocations;
  for (int i = 0; i < 60; ++i) panel.UpdateEx();
  CHECK(g_allocations == before);
}
