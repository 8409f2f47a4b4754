/*
 * Fills the character window from the current avatar and sends requests to spend or reset
 * attribute points. OnOpen picks the reset button and sets the step to 1 before UpdateStat draws
 * the three parts; R_STAT_POINT runs UpdateStat again, so the window follows the avatar data after
 * a request instead of changing numbers itself. _UseStatPoint is the step that the attribute
 * buttons share, and SetUseStatPoint keeps it and its label together.
 */
#include "client/VHUI/VHUIGame/VHUICharacter/VHUICharacterDlg.h"

#include <algorithm>

#include "client/VHDataTable/VHLevelDataTable.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHUI/VHUIGame/VHUIGame/VHUIGame.h"
#include "client/VHUI/VHUIGame/VHUIInventory/VHUIInventoryStatusInfo.h"
#include "client/VHUtils/VHContentUtils/VHGuildUtil.h"
#include "client/VHUtils/VHContentUtils/VHInvenUtil.h"
#include "client/VHUtils/VHContentUtils/VHPCUtil.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"
#include "client/VHUtils/VHContentUtils/VHTribeUtil.h"
#include "client/VHUtils/VHContentUtils/VHUIUtil.h"
#include "engine/base/Format.h"

using engine::Format;
using A = G_AVATAR_INFO;

COMPONENT(VHUICharacterDlg);

namespace {

constexpr int kFreeResetBelow = 50;  // level
enum StatRequest { kSpend = 1, kReset = 2 };

// The rows stand in the order of the window, but the request has an order of its own, given by
// field: row 0, strength, travels as points[2]. A new order of rows needs no change to the request
// as long as each row keeps its field.
constexpr struct {
  int name;
  int A::*value;
  int A::*potions;
  int field;  // of the request
} kStats[] = {{11412_str, &A::mStrength, &A::mStrengthPotion, 2},
              {11413_str, &A::mWisdom, &A::mWisdomPotion, 3},
              {11411_str, &A::mVitality, &A::mLifePotion, 0},
              {10401_str, &A::mKi, &A::mManaPotion, 1}};

// An index into kAbilities, so a row put in before it has to move it too.
constexpr int kFirstRate = 8;  // the abilities from here on have decimals
// Row i names values[i] of StatsOf, so the order here must match the order there. Rows without a
// potion member show no bonus.
constexpr struct {
  int name;
  int A::*potions = nullptr;
} kAbilities[VHUIInventoryStatusInfo::NUM_STATS] = {{10394_str},
                                                    {10443_str},
                                                    {10165_str},
                                                    {10166_str},
                                                    {10395_str},
                                                    {11407_str},
                                                    {11408_str, &A::mElementAttackPotion},
                                                    {11409_str, &A::mElementDefensePotion},
                                                    {10444_str},
                                                    {90020_str},
                                                    {90033_str},
                                                    {90034_str},
                                                    {90035_str},
                                                    {90036_str},
                                                    {90037_str},
                                                    {90038_str}};

void Tell(int text) {
  TheRulesScene.ShowCommonMsg(VHStringTable::Get(text));
}

// A reset carries no points. The result tells whether the request could be sent; the new points
// arrive with the later message.
bool SendReset() {
  return VH_NETWORK_OBJECT::Instance().T_USE_STAT_POINT(kReset, 0, 0, 0, 0);
}

}  // namespace

void VHUICharacterDlg::Fields(engine::FieldVisitor& f) {
  VHUIDlgBox::Fields(f);
  f(FIELD(_CharNameDesc));
  f(FIELD(_CharLevelDesc));
  f(FIELD(_CharTribeDesc));
  f(FIELD(_CharGiYaDoDesc));
  f(FIELD(_CharGuildNameDesc));
  f(FIELD(_CharGuildCallNameDesc));
  f(FIELD(_Symbol));
  f(FIELD(_TribeBG));
  f(FIELD(_CharacterAblitys), std::size(kAbilities));
  f(FIELD(_CharacterStatInfoS), std::size(kStats));
  f(FIELD(_PaidStatClearBtn));
  f(FIELD(_FreeStatClearBtn));
  f(FIELD(_StatValueChangeBtn));
  f(FIELD(_PaidStatClearPriceLabel));
  f(FIELD(_CharStatLabel));
  f(FIELD(_StatValueLabel));
}

void VHUICharacterDlg::OnCreated() {
  // Both buttons share one handler, which looks at the level again and so doesn't depend on which
  // of them is visible.
  _FreeStatClearBtn->onClick = _PaidStatClearBtn->onClick = [this] { OnPaidStatClearBtnClick(); };
  _StatValueChangeBtn->onClick = [this] { OnStatValueChangeClick(); };
  // The index is captured by value, since the click comes long after the loop; it selects the row
  // of kStats.
  for (int i = 0; i < std::ssize(_CharacterStatInfoS); ++i)
    _CharacterStatInfoS[i]->_FreeStatBtn->onClick = [this, i] { USET_STAT_POINT(i); };
}

void VHUICharacterDlg::RegisterMsgListeners(VHMsnLRT val) {
  VHMessenger<>::RegisterListener(val, VHMsgID::R_STAT_POINT,
                                  {this, &VHUICharacterDlg::UpdateStat});
}

void VHUICharacterDlg::OnOpen() {
  // Level 49 still resets for free, level 50 pays.
  const bool isFree = VH_GLOBAL_DATA::CUR_AVATAR().mLevel < kFreeResetBelow;
  _FreeStatClearBtn->Owner().SetActive(isFree);
  _PaidStatClearBtn->Owner().SetActive(!isFree);
  _PaidStatClearPriceLabel->Set(Format("{0:n0}", ResetStatGoldPrice));
  // Comes before UpdateStat, which leaves a step of 1 alone but would refit a larger one kept from
  // the last time the window was open.
  SetUseStatPoint(1);
  UpdateStat();
  if (VHUIGame::Instance)
    VHUIGame::Instance->OpenTopMenuBar(*this, VHStringTable::Get(11317_str),
                                       VHUITopMenuBar::E_BAR_TYPE::TYPE0);
}

// ---- What it shows

void VHUICharacterDlg::UpdateStat() {
  ShowIdentity();
  ShowAbilities();
  ShowStats();
  // A larger step is fitted to what is left: with 13 points the step is 10, and once those are
  // spent it becomes 3. With none left it falls back to 1.
  if (_UseStatPoint != 1) SetUseStatPoint(VH_GLOBAL_DATA::CUR_AVATAR().mStatPoint);
}

void VHUICharacterDlg::ShowIdentity() {
  const A& me = VH_GLOBAL_DATA::CUR_AVATAR();
  const int tribe = me.RealTribe();
  const bool hasGuild = !me.mGuildName.empty();
  _CharNameDesc->Set(me.mAvatarName);
  _CharLevelDesc->Set(VHPCUtil::GetLevelText(me.mLevel));
  _CharTribeDesc->Set(VHTribeUtil::GetTribeName(tribe));
  _CharGiYaDoDesc->Set(Format("{0:N0}", me.mKillPlayerPoint[1]));
  _CharGuildNameDesc->Owner().SetActive(hasGuild);
  _CharGuildCallNameDesc->Owner().SetActive(hasGuild);
  _CharGuildNameDesc->Set(me.mGuildName);
  // A guild member without a title gets a standard text. Outside a guild the label is hidden, so
  // its text doesn't matter.
  _CharGuildCallNameDesc->Set(me.mGuildMemberCallName.empty() ? VHStringTable::Get(12712_str)
                                                              : me.mGuildMemberCallName);
  if (hasGuild)
    VHUIUtil::SetImageSprite(_Symbol.Get(), VHGuildUtil::GetGuildSymbolIconId(me.mGuildMarkSort),
                             VHGuildUtil::GetGuildMarkColor(me.mGuildMarkColor));
  else
    VHUIUtil::SetImageSprite(_Symbol.Get(), VHTribeUtil::GetTribeSYMBOLIconIndex(tribe),
                             {1, 1, 1, 1});
  // Tribes count from 1, the backgrounds from 0.
  for (int i = 0; i < std::ssize(_TribeBG); ++i) _TribeBG[i]->SetActive(i == tribe - 1);
}

void VHUICharacterDlg::ShowAbilities() {
  const A& me = VH_GLOBAL_DATA::CUR_AVATAR();
  const auto values = VHUIInventoryStatusInfo::StatsOf(me, false);
  // The shorter of the two lists sets the end, so a layout with fewer or more rows than the table
  // can't lead past either.
  for (std::size_t i = 0; i < std::min(_CharacterAblitys.size(), std::size(kAbilities)); ++i) {
    const auto& [name, potions] = kAbilities[i];
    const int added = potions ? me.*potions : 0;
    // Rates show at most two decimals and no bonus, so 12.50 reads 12.5. Whole values add the
    // potion part only when there is one, as in 1,200 (+30).
    const char* form = i >= kFirstRate ? "{0:0.##}" : added > 0 ? "{0:n0} (+{1:n0})" : "{0:n0}";
    _CharacterAblitys[i]->SetAbility(name, Format(form, values[i], added));
  }
}

void VHUICharacterDlg::ShowStats() {
  const A& me = VH_GLOBAL_DATA::CUR_AVATAR();
  const VH_LEVEL_DATA* level = nullptr;
  // Only whether the table knows the level counts here: for an unknown level the figure beside the
  // button is 0.
  const bool isKnownLevel = VHLevelDataTable::TRY_GET_LEVEL_DATA(me.mLevel, level);
  for (std::size_t i = 0; i < std::min(_CharacterStatInfoS.size(), std::size(kStats)); ++i) {
    const int value = me.*kStats[i].value;
    _CharacterStatInfoS[i]->SetStat(kStats[i].name, value, me.*kStats[i].potions,
                                    isKnownLevel ? value : 0);
  }
  _CharStatLabel->Set(Format("{0}", me.mStatPoint));
}

// ---- Attribute points

void VHUICharacterDlg::SetUseStatPoint(int points) {
  constexpr int kMost = 10;
  // The lower bound keeps a player without points at a step of 1, and 25 points give a step of 10.
  _UseStatPoint = std::clamp(points, 1, kMost);
  _StatValueLabel->Set(Format("{0}", _UseStatPoint));
}

void VHUICharacterDlg::OnStatValueChangeClick() {
  // Switches between 1 and as much as the points allow. With one point or none it stays at 1.
  SetUseStatPoint(_UseStatPoint == 1 ? VH_GLOBAL_DATA::CUR_AVATAR().mStatPoint : 1);
}

void VHUICharacterDlg::USET_STAT_POINT(int mStat) {
  // The step is at least 1, so a player without points is turned away here and no empty request
  // goes out.
  if (VH_GLOBAL_DATA::CUR_AVATAR().mStatPoint < _UseStatPoint) return Tell(96564_str);
  if (mStat < 0 || mStat >= std::ssize(kStats)) return Tell(96565_str);
  int points[4] = {};
  // The other three stay 0: a step of 5 on row 2, vitality, sends 5, 0, 0, 0.
  points[kStats[mStat].field] = _UseStatPoint;
  VH_NETWORK_OBJECT::Instance().T_USE_STAT_POINT(kSpend, points[0], points[1], points[2],
                                                 points[3]);
}

void VHUICharacterDlg::OnPaidStatClearBtnClick() {
  // A free reset goes out at once, without a question and without a message if sending fails.
  if (VH_GLOBAL_DATA::CUR_AVATAR().mLevel < kFreeResetBelow) {
    SendReset();
    return;
  }
  // Checked before the question, so that nobody is asked to confirm a price they can't pay.
  if (!VHInvenUtil::HaveEnoughGoldMoney(ResetStatGoldPrice)) return Tell(10527_str);
  VHUIScene::Current()->OpenYesNoMsgBox(Format(VHStringTable::Get(96566_str), ResetStatGoldPrice),
                                        0, [](VHUIMsgBox&, int button) {
                                          // The handler captures nothing of the window, so it
                                          // still works if the window has gone before the answer.
                                          if (button == VHUIMsgBox::BT_YES && !SendReset())
                                            Tell(96567_str);
                                        });
}
