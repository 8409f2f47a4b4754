/*
 * Fills a fixed list of rows, one for each buff, and shows just those that are active. On opening,
 * each row first gets its icon and text and is hidden; then the player's record switches on the
 * server's buffs and VHClientBuff those of the client. Later messages go through the same two
 * paths, so a row can appear, change or vanish while the dialog is open. No clock runs here: a
 * time stands still until the next message.
 */
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIMyCharInfoPanel/VHUIBuffInfoDlg.h"

#include "client/VHDefine/VHStrID.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIMyCharInfoPanel/VHClientBuff.h"
#include "client/VHUtils/VHContentUtils/VHSkillUtil.h"
#include "client/VHUtils/VHContentUtils/VHUIUtil.h"
#include "engine/base/Format.h"

using engine::Format;
using VHEnum::E_CLIENT_BUFF_IDX;
using VHEnum::E_SERVER_BUFF_IDX;

COMPONENT(VHUIBuffInfoDlgItem);
COMPONENT(VHUIBuffInfoDlg);

// The row's index names the buff: 0 to 21 are the server's, 22 to 40 the client's. Row 25 is thus
// client buff 3.
static constexpr int kNumServerBuffs = 22, kNumClientBuffs = 19;

// Serves seconds and minutes alike, as both go by sixties: 90 is split into 1 and 30, while 60
// still takes the short text.
static std::string TimeText(int time, int shortText, int longText) {
  return time > 60 ? Format(VHStringTable::Get(longText), time / 60, time % 60)
                   : Format(VHStringTable::Get(shortText), time);
}

// ---- A row

void VHUIBuffInfoDlgItem::Fields(engine::FieldVisitor& f) {
  f(FIELD(_BuffIcon));
  f(FIELD(_BuffScriptLabel));
  f(FIELD(_BuffRemainTimeLabel));
}

void VHUIBuffInfoDlgItem::Init(int iconID, int strID) {
  _StrID = strID;
  VHUIUtil::SetImageSprite(_BuffIcon.Get(), iconID);
  // Stays hidden until one of the two setters finds the buff active.
  Owner().SetActive(false);
}

void VHUIBuffInfoDlgItem::SetServerBuffTime(E_SERVER_BUFF_IDX buff, int value, int seconds) {
  Owner().SetActive(seconds > 0);
  if (seconds <= 0) return;
  std::string text = VHStringTable::Get(_StrID);
  // For item effects and hard-coded ones the name says it all; others get an ending made from
  // their skill type and value.
  if (!VHBuffUtil::IsItemEffect(buff) && !VHBuffUtil::IsHardCodeEffect(buff))
    text += " " + VHSkillUtil::GetServerBuffEndWord(
                      VHBuffUtil::GET_SKILL_TYPE_BY_SERVERBUFFIDX(buff), static_cast<float>(value));
  _BuffScriptLabel->Set(text);
  _BuffRemainTimeLabel->Set(TimeText(seconds, VHStrID::SECONDS, VHStrID::MINUTES_SECONDS));
}

void VHUIBuffInfoDlgItem::SetClientBuff(E_CLIENT_BUFF_IDX kind) {
  constexpr int kHoursMinutes = 10913_str;
  const VHClientBuff buff = VHClientBuff::Of(kind);
  Owner().SetActive(buff.IsOn);
  if (!buff.IsOn) return;
  const std::string text = VHStringTable::Get(_StrID);
  // The text goes through Format only when there is a value to put in; otherwise it is shown just
  // as the table has it.
  _BuffScriptLabel->Set(buff.Value > 0 ? Format(text, buff.Value) : text);
  // The empty text wipes a time left from an earlier refresh, since rows are used again.
  _BuffRemainTimeLabel->Set(
      buff.Minutes > 0 ? TimeText(buff.Minutes, VHStrID::MINUTES, kHoursMinutes) : "");
}

// ---- The dialog

void VHUIBuffInfoDlg::Fields(engine::FieldVisitor& f) {
  VHUIDlgBox::Fields(f);
  f(FIELD(_BuffItems), kNumServerBuffs + kNumClientBuffs);
  f(FIELD(_CloseButton));
  f(FIELD(_Blocker));
}

void VHUIBuffInfoDlg::OnCreated() {
  _CloseButton->onClick = _Blocker->onClick = [this] { Close(0); };
}

void VHUIBuffInfoDlg::OnOpen() {
  const auto serverBuffs = VHBuffUtil::GetServerBuffInfo();
  // All rows must be set up before any is refreshed, because Init hides the row and the setters
  // need its text.
  for (int i = 0; i < std::ssize(_BuffItems); ++i) {
    if (i < kNumServerBuffs) {
      _BuffItems[i]->Init(serverBuffs[i].IconID, serverBuffs[i].NameID);
    } else {
      const auto info =
          VHBuffUtil::GetClientBuffInfos(static_cast<E_CLIENT_BUFF_IDX>(i - kNumServerBuffs));
      _BuffItems[i]->Init(info.IconID, info.NameID);
    }
  }
  // Without a player the server's rows simply stay hidden. The index in the record is the buff's
  // number, and each entry holds the value and then the seconds.
  if (const G_OBJECT_FOR_AVATAR* me = TheRulesScene.MyPlayer()) {
    for (int i = 0; i < std::ssize(me->mSkillBuffInfo); ++i)
      UI_BUFF_DLG_REFRESH(i, me->mSkillBuffInfo[i][0], me->mSkillBuffInfo[i][1]);
  }
  ShowClientBuffs();
}

void VHUIBuffInfoDlg::RegisterMsgListeners(VHMsnLRT val) {
  VHMessenger<int, int, int>::RegisterListener(val, VHMsgID::UI_BUFF_DLG_REFRESH,
                                               {this, &VHUIBuffInfoDlg::UI_BUFF_DLG_REFRESH});
  VHMessenger<>::RegisterListener(val, VHMsgID::UPDATE_CLIENT_BUFFS,
                                  {this, &VHUIBuffInfoDlg::ShowClientBuffs});
  // The number of members in the message isn't used: the rows read it from
  // VHClientBuff::PartyMembers, which must be up to date by then.
  VHMessenger<int>::RegisterListener(val, VHMsgID::UPDATE_CLIENT_PARTY_BUFF,
                                     {this, &VHUIBuffInfoDlg::UPDATE_CLIENT_PARTY_BUFF});
}

void VHUIBuffInfoDlg::UI_BUFF_DLG_REFRESH(int buff, int value, int seconds) {
  // Keeps a server number off the client's rows: 22 would otherwise land on the first of them. A
  // shorter list lowers the limit too.
  if (IsBetween(buff, 0, std::min<int>(kNumServerBuffs, std::ssize(_BuffItems)) - 1))
    _BuffItems[buff]->SetServerBuffTime(static_cast<E_SERVER_BUFF_IDX>(buff), value, seconds);
}

void VHUIBuffInfoDlg::ShowClientBuffs() {
  for (int i = kNumServerBuffs; i < std::ssize(_BuffItems); ++i)
    _BuffItems[i]->SetClientBuff(static_cast<E_CLIENT_BUFF_IDX>(i - kNumServerBuffs));
}
