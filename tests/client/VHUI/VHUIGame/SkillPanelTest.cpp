/*
 * Drives the skill panel through messages, server replies and button presses, then reads back
 * which skill its buttons hold. The rig fills the avatar's skills and hotkeys before it
 * initializes the panel, so the buttons start from that state. One case follows the weapon in hand
 * and the dialog of a long press, the other the locks after a cast.
 */
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUISkillPanel/VHUISkillPanel.h"

#include "tests/client/VHUI/VHUIGame/KeysRig.h"

namespace {

struct SkillRig : KeysRig {
  static constexpr int kSlash = 31, kOther = 27;  // with the first and the second weapon
  VHUISkillPanel& panel = Make<VHUISkillPanel>("hud_skill_panel");

  SkillRig() {
    Learn(kSlash);
    Learn(kOther);
    Learn(299);
    rules.avatar.mWeapon = 1;
    // Entries 0 to 4 serve the first weapon and those from 5 on the second, so kOther in entry 7
    // lands on button 7 - 5 = 2.
    rules.avatar.mSkillHotkeyInfo = {299, kSlash, 0, 12345, 0, 0, 0, kOther};
    panel.Initialize();
  }
  VHUISkillBtn& Btn(int i) { return *panel.SkillBtns[i]; }
  std::string Shown() {
    std::string all;
    for (const auto& button : panel.SkillBtns) all += std::to_string(button->SkillIndex) + " ";
    return all;
  }
};

}  // namespace

TEST_CASE_FIXTURE(SkillRig, "the buttons show the skills of the weapon in hand") {
  CHECK(Shown() == "299 31 0 0 0 ");  // one isn't in the table
  rules.avatar.mWeapon = 2;
  ITEM_FACTOR weapon;
  // The weapon has already changed, yet a message with 4 leaves the buttons alone; 5 makes them
  // read it.
  VHRefMessenger1<int, ITEM_FACTOR>::Broadcast(VHMsgID::R_MY_PLAYER_EQUIP_INFO, 4, weapon);
  CHECK(Shown() == "299 31 0 0 0 ");
  VHRefMessenger1<int, ITEM_FACTOR>::Broadcast(VHMsgID::R_MY_PLAYER_EQUIP_INFO, 5, weapon);
  CHECK(Shown() == "0 0 27 0 0 ");
  Reply(VHPacketID::R_SKILL_HOTKEY_INFO, 9, kOther);
  CHECK(Shown() == "0 0 27 0 27 ");

  Press(Btn(2), 1.3);
  REQUIRE(Dialog());
  CHECK(std::any_cast<int>(Dialog()->DlgValue) == 107);
  Reply(VHPacketID::R_SET_SKILL_HOTKEY_OK, 1, 3, kOther);
  CHECK(Dialog());
  Reply(VHPacketID::R_SET_SKILL_HOTKEY_OK, 0, 3, kOther);
  CHECK(!Dialog());

  rules.avatar.mWeapon = 0;
  panel.ResetAllSkillBtns();
  CHECK(Shown() == "0 0 0 0 0 ");
  Press(Btn(2), 1.3);  // bare hands have no list to fill
  CHECK(!Dialog());
}

TEST_CASE_FIXTURE(SkillRig, "after a cast its button rests, and the others lock for a moment") {
  Monster(0, {1, 0, 0});
  game.Target.SetTarget(VHObjectSort::MONSTER, game.Objects.Monsters[0]);
  Press(Btn(0));
  Run(0.05);
  CHECK(CountOf(VHRequestID::T_G_ACTION_INFO_1) == 1);
  CHECK(Btn(0).CoolImg->Owner().IsActiveSelf());
  CHECK(!Btn(1).CoolImg->Owner().IsActiveSelf());

  // The button's own handler is swapped for a probe and put back afterwards, so that asking sends
  // no cast.
  const auto canTap = [&](int button) {  // whether a tap would cast
    bool tapped = false;
    const auto cast = std::exchange(Btn(button).OnTap, [&](int) { tapped = true; });
    Press(Btn(button), 0);
    Btn(button).OnTap = cast;
    return tapped;
  };
  CHECK(!canTap(0));
  CHECK(!canTap(1));
  Run(0.3);
  CHECK(canTap(1));
  CHECK(!canTap(0));
  Run(0.4);
  CHECK(canTap(0));
  CHECK(!canTap(2));  // is empty
  me->AvatarInfo.mLifeInfo[1] = 0;
  CHECK(!canTap(0));
}
