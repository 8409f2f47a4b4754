/*
 * Checks what the game's panels show about the player, the chosen target and a duel. The rigs
 * build a panel from its prefab on top of KeysRig, write values straight into the avatar, the zone
 * or the target, and let the panel pick them up through a frame, an update call or a broadcast
 * message. The buff cases follow one set of 22 server buffs and the client's own buffs, which the
 * list dialog shows in the rows after them. The last case follows the duel overlay until it
 * destroys itself.
 */
#include "client/VHDataTable/VHTribeDataTable.h"
#include "client/VHUI/VHUIGame/VHUIBattle/VHUIBimuUI.h"
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIMyCharInfoPanel/VHClientBuff.h"
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIMyCharInfoPanel/VHUIBuffInfoDlg.h"
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIMyCharInfoPanel/VHUIMyCharInfoPanel.h"
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUITargetInfoPanel/VHUITargetInfoPanel.h"
#include "tests/client/VHUI/VHUIGame/KeysRig.h"

using Kind = VHEnum::E_CLIENT_BUFF_IDX;
using State = VH_GLOBAL_DATA;
using engine::Color;

// A counter defined elsewhere; its difference across a stretch of code shows whether that stretch
// took memory.
extern int g_allocations;

namespace {

// Asks for the part's own switch and not for its parents', so a button can count as shown inside a
// hidden widget.
bool IsShown(const auto& part) {
  return part->Owner().IsActiveSelf();
}

struct CharRig : KeysRig {
  VHUIMyCharInfoPanel& panel = Make<VHUIMyCharInfoPanel>("hud_my_char_info_panel");
  CharRig() {
    panel.Initialize();
    panel.PrepareGame();
  }
};

struct TargetRig : KeysRig {
  VHUITargetInfoPanel& panel = Make<VHUITargetInfoPanel>("hud_target_info_panel");
  TargetRig() { panel.Initialize(); }
  // The target must be set first, because ResetTargetInfo() reads it from the game.
  void Choose(int sort, const VHSlotActor& actor) {
    game.Target.SetTarget(sort, actor);
    panel.ResetTargetInfo();
  }
  // Lists the visible buttons in a fixed order, a space after each, and "mark" last. Without the
  // mark the text therefore ends in a space.
  std::string Buttons(const G_OBJECT_FOR_AVATAR& record) {
    Choose(VHObjectSort::PLAYER, Other(3, record));
    const VHUITargetInfo_Player& info = *panel.Player;
    std::string shown;
    for (const auto& [button, name] : {std::pair{&info.TradeBtn, "trade "},
                                       {&info.FriendBtn, "friend "},
                                       {&info.WisperBtn, "whisper "},
                                       {&info.PvpBtn, "duel "}})
      if (IsShown(*button)) shown += name;
    return shown + (IsShown(info.TribeMark) ? "mark" : "");
  }
};

}  // namespace

TEST_CASE_FIXTURE(CharRig, "health and mana are drawn when they change") {
  // The first number is the maximum and the second the current value: 50 of 200 fills a quarter of
  // the bar. A maximum of 0 must give an empty bar, whatever the current value is.
  me->AvatarInfo.mLifeInfo = {200, 50};
  me->AvatarInfo.mManaInfo = {0, 7};
  Frame();
  CHECK(panel.HPLbl->Get() == "50");
  CHECK(panel.MaxHPLbl->Get() == "200");
  CHECK(panel.HPBarImg->fill == 0.25f);
  CHECK(panel.MPBarImg->fill == 0);
  // The first report shows an icon and the second, under ten seconds, sets it blinking. All 22 are
  // thus busy while the 60 updates are measured, and what the setup allocates falls before the
  // count.
  for (int buff = 0; buff < 22; ++buff) panel.UpdateBuffIcon(buff, 5);
  for (int buff = 0; buff < 22; ++buff) panel.UpdateBuffIcon(buff, 4);
  const int before = g_allocations;
  for (int i = 0; i < 60; ++i) panel.UpdateEx();
  CHECK(g_allocations == before);
}

TEST_CASE_FIXTURE(CharRig, "a buff blinks in its last ten seconds") {
  VHUIMyCharBuffIcon& icon = *panel.BuffIcons[3];
  // The lowest alpha the icon reaches in 90 frames: 1 means that it didn't blink at all, 0 that it
  // went out completely.
  const auto dimmest = [&] {
    float least = 1;
    for (int i = 0; i < 90; ++i) {
      Frame();
      least = std::min(least, icon.Owner().GetComponent<engine::Image>()->color.a);
    }
    return least;
  };
  CHECK(!IsShown(panel.BuffListBtn));
  panel.UpdateBuffIcon(3, 8);  // the first report only shows it
  CHECK(IsShown(panel.BuffListBtn));
  CHECK(dimmest() == 1);
  panel.UpdateBuffIcon(3, 10);
  CHECK(dimmest() == 0);
  // Ten seconds still blink and eleven don't, so a buff that is renewed has to become steady
  // again.
  panel.UpdateBuffIcon(3, 11);
  CHECK(dimmest() == 1);
  panel.UpdateBuffIcon(3, 0);
  CHECK(!IsShown(panel.BuffListBtn));
  // Numbers outside 0 to 21 must be ignored; they may neither touch an icon nor bring the list
  // button back.
  for (const int none : {-1, 22, 1000}) panel.UpdateBuffIcon(none, 9);
  CHECK(!IsShown(panel.BuffListBtn));
}

TEST_CASE_FIXTURE(CharRig, "the client finds its own buffs") {
  const auto of = [](Kind kind) {
    const VHClientBuff buff = VHClientBuff::Of(kind);
    return std::tuple{buff.IsOn, buff.Value, buff.Minutes};
  };
  G_AVATAR_INFO& avatar = rules.avatar;
  avatar.mLevel = 112;
  avatar.mSungEXPDoubleTime = 61;
  avatar.mJackpotNum = 3;
  CHECK(of(Kind::EXP_2X_SUNG_LV) == std::tuple{true, 0, 61});
  CHECK(of(Kind::SERVER_JACKPOT_NUM) == std::tuple{true, 3, 0});
  // One level higher the buff is off, although its 61 minutes are still there.
  avatar.mLevel = 113;
  CHECK(!VHClientBuff::Of(Kind::EXP_2X_SUNG_LV).IsOn);
  State::G_WORLD_INFO.mZone091TypeWinTribe = kTribe;
  CHECK(VHClientBuff::Of(Kind::SAMGUNDO).IsOn);

  rules.Load<VHTribeDataTable>({{.mIndex = 1, .mUserLv = {1, 200}, .mDropTribeBuff = {30, 20, 0}}});
  State::SetTribePoint(9, 5, 1);
  // Points of 9, 5 and 1 give 20, the middle one of the three values in the row. When the tribes
  // are level, as below, there is no buff.
  CHECK(of(Kind::TRIBE_BUFF_ITEM) == std::tuple{true, 20, 0});
  State::SetTribePoint(5, 5, 5);
  CHECK(!VHClientBuff::Of(Kind::TRIBE_BUFF_ITEM).IsOn);

  VHMessenger<int>::Broadcast(VHMsgID::UPDATE_CLIENT_PARTY_BUFF, 2);
  VHMessenger<>::Broadcast(VHMsgID::UPDATE_CLIENT_BUFFS);
  CHECK(IsShown(panel.ClientBuffIcons[static_cast<int>(Kind::PARTY_BUFF)]));
  CHECK(of(Kind::PARTY_BUFF) == std::tuple{true, 5, 0});
  // The member count is static and would still give a party buff to the next case.
  VHClientBuff::PartyMembers = 0;
}

TEST_CASE_FIXTURE(CharRig, "the list tells what buffs do and how long they last") {
  // Buff value 15 with 61 seconds left, read as "1 min 1 s". The pet time below is in minutes, so
  // 125 becomes "2 h 5 min".
  me->AvatarInfo.mSkillBuffInfo[0] = {15, 61};
  rules.avatar.mPetDoubleTime = 125;
  panel.BuffListBtn->onClick();
  auto* dialog = dynamic_cast<VHUIBuffInfoDlg*>(Dialog());
  REQUIRE(dialog);
  const auto text = [&](int row) {
    const VHUIBuffInfoDlgItem& item = *dialog->_BuffItems[row];
    return item.Owner().IsActiveSelf() ? item._BuffRemainTimeLabel->Get() : "hidden";
  };
  CHECK(text(0) == "1 min 1 s");
  CHECK(text(1) == "hidden");
  // The client's own buffs come after the 22 rows of the others, so their kind is added to 22.
  CHECK(text(22 + static_cast<int>(Kind::PET_EXP_2X)) == "2 h 5 min");
  VHMessenger<int, int, int>::Broadcast(VHMsgID::UI_BUFF_DLG_REFRESH, 0, 15, 60);
  // Exactly 60 is still told in seconds; minutes begin above it.
  CHECK(text(0) == "60 s");
  VHMessenger<int, int, int>::Broadcast(VHMsgID::UI_BUFF_DLG_REFRESH, 0, 0, 0);
  CHECK(text(0) == "hidden");
  // Rows 22 and 30 exist in the list but belong to the client's buffs. A refresh for them must be
  // ignored and must not write into those rows.
  for (const int none : {-1, 22, 30})
    VHMessenger<int, int, int>::Broadcast(VHMsgID::UI_BUFF_DLG_REFRESH, none, 1, 1);
  CHECK(text(30) == "hidden");
  dialog->_Blocker->onClick();
  Frame();
  CHECK(!Dialog());
}

TEST_CASE_FIXTURE(TargetRig, "each kind of target has its widget") {
  VHMonsterActor& monster = Monster(0, {3, 0, 0});
  monster.MonsterInfo.mLifeInfo = {40, 10};
  Choose(VHObjectSort::MONSTER, monster);
  CHECK(IsShown(panel.Monster));
  CHECK(panel.Monster->HPBar->fill == 0.25f);
  monster.MonsterInfo.mLifeInfo = {0, 0};
  panel.UpdateTargetInfo();
  // A maximum of 0 must not lead to a division; the bar is just empty.
  CHECK(panel.Monster->HPBar->fill == 0);

  VHNPCActor& npc = NPC(0, 1, {});
  for (const auto& [index, storage, tribe] :
       {std::tuple{9, true, false}, {10, false, false}, {87, false, true}}) {
    // The NPC's index decides which buttons it offers: 9 has the storage, 87 the tribe management,
    // 10 neither.
    npc.NPCInfo.mIndex = index;
    Choose(VHObjectSort::NPC, npc);
    CHECK(IsShown(panel.NPC));
    CHECK(!IsShown(panel.Monster));
    CHECK(IsShown(panel.NPC->StorageBtn) == storage);
    CHECK(IsShown(panel.NPC->TribeManageBtn) == tribe);
  }
  panel.NPC->OffBtn->onClick();
  // The button has given up the target, so reading it again must leave the widget hidden.
  panel.ResetTargetInfo();
  CHECK(!IsShown(panel.NPC));
  game.Target.TargetObjectSort = VHObjectSort::PLAYER;
  game.Target.TargetClientIndex = 55;  // nobody is there
  panel.ResetTargetInfo();
  CHECK(!IsShown(panel.Player));
}

TEST_CASE_FIXTURE(TargetRig, "what one can do with a player depends on place and tribe") {
  using enum VHEnum::E_ZONE_TYPE;
  // The enemy is a copy that differs in its tribe alone, so what the two show differently comes
  // from that.
  G_OBJECT_FOR_AVATAR friendly = Someone({}), enemy = friendly;
  friendly.mAvatarName = enemy.mAvatarName = "Bo";
  enemy.mTribe = {1, 0};
  CHECK(Buttons(friendly) == "trade friend whisper duel mark");
  CHECK(Buttons(enemy) == "mark");
  rules.Enter(1, TRIBE_WAR);
  CHECK(Buttons(friendly) == "mark");
  rules.Enter(1, TRADE_FIELD);
  CHECK(Buttons(enemy) == "trade whisper mark");
  // With this 3 set, even the mark of a player of one's own tribe goes, and in FIELD no button is
  // left.
  me->AvatarInfo.mCommunityObjectInfo[0] = 3;
  CHECK(Buttons(friendly) == "trade whisper ");
  rules.Enter(1, FIELD);
  CHECK(Buttons(friendly) == "");
  CHECK(panel.Player->NameLbl->Get() == "Bo");
  rules.Enter(1, MOOTO);
  CHECK(Buttons(friendly) == "");
  // In this zone the panel must not give away the player's real name.
  CHECK(panel.Player->NameLbl->Get() != "Bo");
}

TEST_CASE_FIXTURE(KeysRig, "a duel's overlay always goes") {
  // The reference turns empty when the overlay is destroyed, which is what the last check of the
  // case waits for.
  engine::Ref<VHUIBimuUI> overlay = VHUIBimuUI::GetBimuUI();
  REQUIRE(overlay);
  CHECK(VHUIBimuUI::GetBimuUI() == overlay.Get());
  overlay->SetRemainTime(3);
  CHECK(overlay->_RemainTime->Get() == "3");
  CHECK(overlay->_Blocker->IsActiveSelf());

  SUBCASE("with its result") {
    overlay->StartBimu();
    CHECK(!overlay->_Blocker->IsActiveSelf());
    me->AvatarInfo.mCommunityObjectInfo[0] = 3;
    // While the avatar holds the 3, the overlay outlasts this long wait. Without it, as in the
    // last subcase, it is gone after Run(6).
    Run(20);
    REQUIRE(overlay);
    overlay->SetResult(false);
    Run(2);
    // A later result replaces the earlier one and starts the wait again: the overlay is still
    // there 2 after it and gone at 2.6.
    overlay->SetResult(true);
    CHECK(overlay->_WinImage->IsActiveSelf());
    CHECK(!overlay->_FailImage->IsActiveSelf());
    CHECK(overlay->_TribeBG[kTribe - 1]->IsActiveSelf());
    Run(2);
    CHECK(overlay);
    Run(0.6);
  }
  SUBCASE("when the countdown is broken off") {
    Run(6);
  }
  SUBCASE("when the fight is broken off") {
    overlay->StartBimu();
    Run(6);
  }
  CHECK(!overlay);
}
