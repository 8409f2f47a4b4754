/*
 * Fills the guild's information page from the shared guild record and sends the changes asked for
 * on it. SetGuildInfo redraws the whole page in parts, and the handlers of replies call just the
 * part that changed. The buttons lead to the OnClick methods, which test the player's rights and
 * then send a request, open a dialog or ask first. Nothing is changed locally on a click: the page
 * follows the global record when a message arrives.
 */
#include "client/VHUI/VHUIGame/VHUIGuild/VHUIGuildDetailnformation.h"

#include "client/VHDefine/VHStrID.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHUI/VHUICommon/VHUIScene.h"
#include "client/VHUI/VHUIGame/VHUIGuild/VHUICreateGuildDlg.h"
#include "client/VHUtils/VHContentUtils/VHGuildUtil.h"
#include "client/VHUtils/VHStringUtil.h"

COMPONENT(VHUIGuildDetailnformation);

using engine::Format;
using Parts = VHUIGuildParts;
using Rules = VHGuildRules;

// Hands out a reference to the shared record, so each call reads its present contents and the page
// keeps no copy that could grow stale.
static const G_GUILD_INFO& Guild() {
  return VH_GLOBAL_DATA::G_GUILD_INFO;
}

void VHUIGuildDetailnformation::Fields(engine::FieldVisitor& f) {
  f(FIELD(_GuildSymbolBtn));
  f(FIELD(_GuildNameDescLabel));
  f(FIELD(_GuildGradeDescLabel));
  f(FIELD(_GuildBossDescLabel));
  f(FIELD(_GuildMemberDescLabel));
  f(FIELD(_NoticeLabel));
  f(FIELD(_NoticeRow));
  f(FIELD(_ApplyRow));
  f(FIELD(_GuildNoticeInputField));
  f(FIELD(_GuildNoticeSaveBtn));
  f(FIELD(_ApplyConfirmBtn));
  f(FIELD(_SetStyleBtn));
  f(FIELD(_ExtendGuildBtn));
  f(FIELD(_QuitGuildBtn));
  f(FIELD(_ApplyPopup));
  f(FIELD(_ApplyNewImage));
  f(FIELD(_StylePopup));
  f(FIELD(_TribeBGImg));
  f(FIELD(_GuildIconImg));
}

void VHUIGuildDetailnformation::OnCreated() {
  // The notice is text typed by players, so tags in it have to appear as plain characters.
  _NoticeLabel->markup = false;
  _GuildSymbolBtn->onClick = [this] { OnClickChangeSymbol(); };
  _GuildNoticeSaveBtn->onClick = [this] { OnClickNoticeChange(); };
  _ApplyConfirmBtn->onClick = [this] { _ApplyPopup->ActivateUI(); };
  _SetStyleBtn->onClick = [this] { OnClickSetStyle(); };
  _ExtendGuildBtn->onClick = [this] { OnClickGuildExtend(); };
  _QuitGuildBtn->onClick = [this] { OnCliCkQuitGuild(); };
  _GuildNoticeInputField->on_changed = [this](const std::string& text) {
    Parts::PlayTyping();
    VHStringUtil::CheckRegionString(text, *_GuildNoticeInputField);
  };
}

// Results carry an int, where 0 means success. The two messages without a value just ask for a
// redraw from the global record.
void VHUIGuildDetailnformation::RegisterMsgListeners(VHMsnLRT val) {
  using Tab = VHUIGuildDetailnformation;
  using Result = VHMessenger<int>;
  Result::RegisterListener(val, VHMsgID::R_GUILD_MARK_CHANGE_OK,
                           {this, &Tab::R_GUILD_MARK_CHANGE_OK});
  Result::RegisterListener(val, VHMsgID::R_GUILD_NOTICE_OK, {this, &Tab::R_GUILD_NOTICE_OK});
  Result::RegisterListener(val, VHMsgID::R_GUILD_DELEGATION_OK,
                           {this, &Tab::R_GUILD_DELEGATION_OK});
  VHMessenger<>::RegisterListener(val, VHMsgID::R_GUILD_NOTICE_INFO,
                                  {this, &Tab::R_GUILD_NOTICE_INFO});
  VHMessenger<>::RegisterListener(val, VHMsgID::UI_GUILD_REFRESH_INFO, {this, &Tab::SetGuildInfo});
}

// ---- The view

void VHUIGuildDetailnformation::ActivateUI() {
  // Popups left open on an earlier visit are closed before the page is shown again.
  _ApplyPopup->Owner().SetActive(false);
  _StylePopup->Owner().SetActive(false);
  SetGuildInfo();
  Owner().SetActive(true);
}

void VHUIGuildDetailnformation::SetGuildInfo() {
  SetBossAuthorty();
  SetGuildSymbol();
  SetGuilDetail();
  // The sign for new applications is lit as soon as the record holds at least one name waiting for
  // a permit.
  _ApplyNewImage->Owner().SetActive(Rules::CountNames(Guild().mPermitNameInfo) > 0);
}

// Rights are read again on each redraw, because a hand-over of the guild can change them while the
// page is open.
void VHUIGuildDetailnformation::SetBossAuthorty() {
  const bool mayLead = Rules::MayLead();
  _NoticeRow->SetActive(mayLead);
  _ApplyRow->SetActive(mayLead);
  _GuildNoticeInputField->editable = mayLead;
}

void VHUIGuildDetailnformation::SetGuildSymbol() {
  Parts::ShowMark(*_GuildIconImg, Guild().mMarkSort, Guild().mMarkColor);
  // Tribes count from 1 and pictures from 0: tribe 2 shows picture 1. Tribe 0 gives -1, which
  // matches no picture and hides them all.
  Parts::ShowOnly(_TribeBGImg, Guild().mTribe - 1);
}

void VHUIGuildDetailnformation::SetGuilDetail() {
  const std::string grade = VHGuildUtil::GetGuildGradeName(Guild().mGrade);
  _GuildNameDescLabel->Set(Guild().mGuildName + " " + grade);
  _GuildGradeDescLabel->Set(VHStringTable::Get(12710_str) + " : " + grade);
  _GuildMemberDescLabel->Set(Format("{0} : {1}/{2}", VHStringTable::Get(991541_str),
                                    Rules::CountNames(Guild().mMemberName),
                                    VHGuildUtil::GetGuildMemberMaxAmount(Guild().mGrade)));
  _GuildBossDescLabel->Set(VHStringTable::Get(10567_str) + " : " + Guild().mMaster);
  ShowNotice();
}

// The field to edit it has room for one line only.
void VHUIGuildDetailnformation::ShowNotice() {
  const bool isEmpty = Guild().mNotice.empty();
  _NoticeLabel->Set(isEmpty ? VHStringTable::Get(991514_str) : Guild().mNotice);
  _NoticeLabel->Owner().SetActive(!isEmpty || !Rules::MayLead());
  // Each redraw puts the stored notice back into the field, so text typed but not yet saved is
  // replaced.
  _GuildNoticeInputField->Set(Guild().mNotice);
}

// ---- Actions

void VHUIGuildDetailnformation::OnClickNoticeChange() {
  const std::string& text = _GuildNoticeInputField->Get();
  // The order of these tests decides what is said. An unchanged notice ends silently, even if both
  // are empty; clearing an existing one gets message 10605.
  if (VHGuildUtil::HasGuildMemberPower(Rules::MEMBER)) return Parts::Tell(10226_str);
  if (text == Guild().mNotice) return;
  if (text.empty()) return Parts::Tell(10605_str);
  // A false return is told with the same text as a refusal that arrives later in
  // R_GUILD_NOTICE_OK.
  if (!VH_NETWORK_OBJECT::Instance().T_GUILD_NOTICE(text)) Parts::Tell(10606_str);
}

void VHUIGuildDetailnformation::OnClickSetStyle() {
  constexpr int kLeastGrade = 3;
  // Grade 2 is turned away and grade 3 passes. This test comes before the one for rights, so a
  // plain member of a small guild hears about the grade.
  if (Guild().mGrade < kLeastGrade) return Parts::Tell(12728_str);
  if (VHGuildUtil::HasGuildMemberPower(Rules::MEMBER)) return Parts::Tell(95996_str);
  _StylePopup->Init();
}

void VHUIGuildDetailnformation::OnClickChangeSymbol() {
  if (!VHGuildUtil::IsGuildMaster()) return Parts::Tell(10576_str);
  // The dialog for founding a guild serves here too; UPDATE_STATE tells it that an existing guild
  // is being changed.
  VHUIScene::Current()->OpenDlgBox(VHEnum::E_DLG_ID::GUILD_CREATE, VHUICreateGuildDlg::UPDATE_STATE,
                                   VHEnum::E_DLG_OPT::HideCurrent);
}

void VHUIGuildDetailnformation::OnClickGuildExtend() {
  const int price = Rules::ExtendPrice(Guild().mGrade);
  // A price of 0 picks a question without a sum. Otherwise the price is formatted first and goes
  // into text 10969 as a finished string, with 10970 on a second line.
  const std::string question =
      price ? Format(VHStringTable::Get(10969_str), Format("{0:n0}", price)) + "\n" +
                  VHStringTable::Get(10970_str)
            : VHStringTable::Get(10971_str);
  // Reasons against it are looked up after the yes, so they reflect the state at that moment. The
  // callback captures nothing and doesn't depend on this page.
  Parts::Ask(10968_str, question, [] {
    if (Parts::TellWhyNot(Rules::WhyNotExtend())) return;
    if (!VH_NETWORK_OBJECT::Instance().T_GUILD_EXPAND()) Parts::Tell(907_str);
  });
}

void VHUIGuildDetailnformation::OnCliCkQuitGuild() {
  // Unlike extending, leaving is tested before the question, so a player who can't leave isn't
  // asked at all.
  if (Parts::TellWhyNot(Rules::WhyNotLeave())) return;
  Parts::Ask(
      10965_str, Format(VHStringTable::Get(10966_str), Guild().mGuildName),
      [] { VH_NETWORK_OBJECT::Instance().T_GUILD_LEAVE(); }, true);
}

// ---- Replies

void VHUIGuildDetailnformation::R_GUILD_NOTICE_INFO() {
  ShowNotice();
  Parts::Tell(10609_str);
}

// Success is silent here, as R_GUILD_NOTICE_INFO redraws the notice and tells of it.
void VHUIGuildDetailnformation::R_GUILD_NOTICE_OK(int result) {
  if (result != 0) Parts::Tell(10606_str);
}

void VHUIGuildDetailnformation::R_GUILD_MARK_CHANGE_OK(int result) {
  if (result != 0) return Parts::Tell(10316_str);
  SetGuildSymbol();
}

// A new master changes rights as well as the name shown, hence the full redraw instead of one
// label.
void VHUIGuildDetailnformation::R_GUILD_DELEGATION_OK(int result) {
  Parts::Tell(result == 0 ? 12711_str : 10316_str);
  if (result == 0) SetGuildInfo();
}
