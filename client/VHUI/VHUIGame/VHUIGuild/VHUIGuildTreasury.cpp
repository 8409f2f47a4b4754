/*
 * Runs two guild panels: one shows the guild's gold and silver and asks to withdraw them, the
 * other lists the raids and asks to enter one. Both read the global data when they are activated
 * and ask VHGuildRules for a reason against an action before they send anything. The money labels
 * are also filled again when the money message arrives, the raid labels only by ActivateUI.
 */
#include "client/VHUI/VHUIGame/VHUIGuild/VHUIGuildTreasury.h"

#include "client/VHDefine/VHStrID.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHUI/VHUICommon/VHUIScene.h"
#include "client/VHUI/VHUIGame/VHUIGuild/VHUIGuildParts.h"

COMPONENT(VHUIGuildStorage);
COMPONENT(VHUIGuildRaidInfo);

using namespace std::chrono_literals;
using engine::Format;
using Parts = VHUIGuildParts;
using Rules = VHGuildRules;

// ---- Money

void VHUIGuildStorage::Fields(engine::FieldVisitor& f) {
  f(FIELD(_WithDrawBtn));
  f(FIELD(_GoldLabel));
  f(FIELD(_SilverLabel));
}

void VHUIGuildStorage::OnCreated() {
  _WithDrawBtn->onClick = [] {
    // A reason from the rules is told instead of sending. The request carries no amount.
    if (!Parts::TellWhyNot(Rules::WhyNotWithdraw()))
      VH_NETWORK_OBJECT::Instance().T_GUILD_WITHDRAW_MONEY();
  };
}

void VHUIGuildStorage::RegisterMsgListeners(VHMsnLRT val) {
  VHMessenger<>::RegisterListener(val, VHMsgID::R_GUILD_MONEY_INFO,
                                  {this, &VHUIGuildStorage::R_GUILD_MONEY_INFO});
  VHMessenger<int>::RegisterListener(val, VHMsgID::R_GUILD_WITHDRAW_MONEY_OK,
                                     {this, &VHUIGuildStorage::R_GUILD_WITHDRAW_MONEY_OK});
}

void VHUIGuildStorage::ActivateUI() {
  R_GUILD_MONEY_INFO();
  Owner().SetActive(true);
}

// The message brings no values, so G_GUILD_INFO must be up to date before it is broadcast.
// ActivateUI calls this directly to fill the labels at once.
void VHUIGuildStorage::R_GUILD_MONEY_INFO() {
  _GoldLabel->Set(Format("{0:N0}", VH_GLOBAL_DATA::G_GUILD_INFO.mGoldMoney));
  _SilverLabel->Set(Format("{0:N0}", VH_GLOBAL_DATA::G_GUILD_INFO.mSilverMoney));
}

void VHUIGuildStorage::R_GUILD_WITHDRAW_MONEY_OK(int result) {
  Parts::Tell(result == 0 ? 95009_str : 95010_str);
}

// ---- Raids

void VHUIGuildRaidInfo::Fields(engine::FieldVisitor& f) {
  f(FIELD(_contentBtns), Rules::kNumRaids);
  f(FIELD(_contentNeedTicketLabels), Rules::kNumRaids);
  f(FIELD(_raidPossibleLabels), Rules::kNumRaids);
}

void VHUIGuildRaidInfo::OnCreated() {
  // The lambda holds the raid by value, so each button keeps its own number after the loop has
  // ended.
  for (int raid = 0; raid < Rules::kNumRaids; ++raid)
    _contentBtns[raid]->onClick = [this, raid] { OnGuildRaidEntranceBtnClick(raid); };
}

void VHUIGuildRaidInfo::ActivateUI() {
  // Taken once, so that the raids show the same wait.
  const engine::TimeSpan wait = Rules::GetRemainTimeToNextMonday();
  for (int raid = 0; raid < Rules::kNumRaids; ++raid) {
    _contentNeedTicketLabels[raid]->Set(Format(VHStringTable::Get(99952_str), raid + 1));
    // A wait of 53 h 30 min is split into 53.5 h / 24 h = 2 days, then the remaining 5.5 h / 1 h =
    // 5 hours, then 30 minutes.
    _raidPossibleLabels[raid]->Set(
        Rules::RaidCount(raid) == 0
            ? VHStringTable::Get(99960_str)
            : Format(VHStringTable::Get(99940_str), wait / 24h, wait % 24h / 1h, wait % 1h / 1min));
  }
  Owner().SetActive(true);
}

void VHUIGuildRaidInfo::OnGuildRaidEntranceBtnClick(int raid) {
  if (const std::string why = Rules::WhyNotRaid(raid); !why.empty())
    return TheRulesScene.ShowCommonMsg(why);
  // Checked after the rules and before the question, so the player isn't asked about a raid whose
  // state already bars it.
  if (VH_GLOBAL_DATA::G_WORLD_INFO.mZone601TypeState[raid] != 0)
    return TheRulesScene.ShowErrorMsg(VHStringTable::Get(95110_str));
  VHUIScene::Current()->OpenYesNoMsgBox(
      Format(VHStringTable::Get(99956_str), Rules::RaidName(raid)), 0,
      [raid](VHUIMsgBox&, int button) {
        constexpr int kGuildRaid = 25;  // in the place of a slot
        // Raids count from 0 here and from 1 in the request: raid 0 is sent as 1. The message
        // appears only if the player said yes and the sending failed.
        if (button == VHUIMsgBox::BT_YES &&
            !VH_NETWORK_OBJECT::Instance().T_ZONE_1(kGuildRaid, raid + 1))
          Parts::Tell(VHStrID::FAIL_SEND_PACKET);
      });
}
