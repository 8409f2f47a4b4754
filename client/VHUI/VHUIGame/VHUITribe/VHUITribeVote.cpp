/*
 * Shows the election of the tribe's master and sends the player's part in it: standing,
 * withdrawing or voting. RefreshUI copies the candidates and sets the button, the texts and the
 * rows by the phase that VHTribeRules::VoteState gives. The rules are asked again at each click,
 * because a phase can end while the page still shows the old one.
 */
#include "client/VHUI/VHUIGame/VHUITribe/VHUITribeVote.h"

#include "client/VHDefine/VHStrID.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHUI/VHUICommon/VHUIScene.h"
#include "client/VHUtils/VHContentUtils/VHTribeUtil.h"
#include "client/VHUtils/VHTimeUtil.h"
#include "engine/base/Format.h"

COMPONENT(VHUITribeMasterVoteCellView);
COMPONENT(VHUITribeVote);

using namespace std::chrono_literals;
using engine::Format;
using Rules = VHTribeRules;
using enum E_TRIBE_VOTE;

// ---- A candidate

void VHUITribeMasterVoteCellView::Fields(engine::FieldVisitor& f) {
  f(FIELD(_PlayerNameLabel));
  f(FIELD(_PlayerLevelLabel));
  f(FIELD(_PlayerGiYaDoLabel));
  f(FIELD(_PlayerVoteScoreLabel));
  f(FIELD(_TribeIcon));
  f(FIELD(_VoteButton));
}

void VHUITribeMasterVoteCellView::OnCreated() {
  _VoteButton->onClick = [this] { OnClickVote(); };
}

void VHUITribeMasterVoteCellView::SetItem(const UITribeItemData& data) {
  // The vote is sent by this index, which comes from the data and need not be the row's place in
  // the list.
  _VoteIdx = data.mIndex;
  data.ShowEmblem(*_TribeIcon);
  _PlayerNameLabel->Set(data.mName);
  _PlayerLevelLabel->Set(data.LevelText());
  _PlayerGiYaDoLabel->Set(data.mLevel > 0 ? Format("{0:N0}", data.mKillPoint) : "-");
  _PlayerVoteScoreLabel->Set(Format("{0:n0}", data.mVoteCount));
  // Votes can be cast in the VOTING phase only, so the button is hidden in the others.
  _VoteButton->Owner().SetActive(Rules::VoteState() == VOTING);
}

void VHUITribeMasterVoteCellView::OnClickVote() {
  // -1 marks a row that has no candidate yet; nothing is sent for it.
  if (_VoteIdx != -1 && !Rules::TellsAsError(Rules::WhyNotVote()))
    VH_NETWORK_OBJECT::Instance().T_DO_TRIBE_VOTE(_VoteIdx);
}

// ---- The page

void VHUITribeVote::Fields(engine::FieldVisitor& f) {
  f(FIELD(_MainExplanationLabel));
  f(FIELD(_SubExplanationLabel));
  f(FIELD(_CandidateTribeMasterBtnLabel));
  f(FIELD(_CandidateCountLabel));
  f(FIELD(_CandidateEmptyLabel));
  f(FIELD(_CandidateTribeMasterBtn));
  f(FIELD(_Scroller));
  f(FIELD(_Row));
  f(FIELD(_CellSize));
}

void VHUITribeVote::OnCreated() {
  _CandidateTribeMasterBtn->onClick = [this] { OnCandidateBtnClick(); };
  _Scroller->SetSource(this);
}

void VHUITribeVote::RegisterMsgListeners(VHMsnLRT val) {
  VHMessenger<>::RegisterListener(val, VHMsgID::UI_TRIBE_MASTER_VOTE_INFO_REFRESH,
                                  {this, &VHUITribeVote::RefreshUI});
}

void VHUITribeVote::RefreshUI() {
  // Everything below, the count and the rows included, works on this copy, so it has to be taken
  // first.
  _VoteItemDataList = UITribeItemData::Candidates();
  _CandidateTribeMasterBtn->Owner().SetActive(Rules::VoteState() == REGISTRATION);
  // The same button registers and withdraws; its label follows whether the player is a candidate
  // already, as OnCandidateBtnClick does.
  _CandidateTribeMasterBtnLabel->Set(
      VHStringTable::Get(VHTribeUtil::IsTribeMasterCandidate() ? 12889_str : 12862_str));
  SetExplanationLabel();
  _CandidateEmptyLabel->Owner().SetActive(_VoteItemDataList.empty());
  _CandidateCountLabel->Set(
      Format("{0}/{1}", _VoteItemDataList.size(), VHTribeUtil::TribeVoteMaxCandidateCount));
  Owner().SetActive(true);
  _Scroller->Reload();
}

void VHUITribeVote::SetExplanationLabel() {
  using Util = VHTribeUtil;
  // One row for each phase: the text and the period that is put into it. CLOSED has no period and
  // leaves both times at their default.
  struct Phase {
    E_TRIBE_VOTE state;
    int text;
    engine::DateTime from, to;
  };
  // Who registers is told of the whole time up to the end of the vote.
  const Phase phases[] = {
      {REGISTRATION, 12859_str, Util::REGIST_STATE_START(), Util::REGIST_VOTE_END()},
      {VOTING, 12860_str, Util::REGIST_VOTE_START(), Util::REGIST_VOTE_END()},
      {COUNTING, 12861_str, Util::VOTE_END_START(), Util::VOTE_END_END()},
      {CLOSED, 12891_str, {}, {}}};
  // FirstRow gives null for a state that has no row; the main text is then hidden and the method
  // ends before it reads the times.
  const Phase* phase =
      FirstRow(phases, [](const auto& p) { return p.state == Rules::VoteState(); });
  _MainExplanationLabel->Owner().SetActive(phase);
  _SubExplanationLabel->Owner().SetActive(Rules::VoteState() == REGISTRATION);
  if (!phase) return;
  // The periods are in server time, while the player reads them in local time.
  const engine::DateTime from = VHTimeUtil::ServerToLocalDateTime(phase->from),
                         to = VHTimeUtil::ServerToLocalDateTime(phase->to);
  // Whole hours of the day: 13:45 gives 13.
  const auto hour = [](engine::DateTime t) { return static_cast<int>(t.TimeOfDay() / 1h); };
  const auto minute = [](engine::DateTime t) {
    // The remainder after the hours is divided by a minute: 13:45 leaves 45 minutes and gives 45.
    return static_cast<int>(t.TimeOfDay() % 1h / 1min);
  };
  // The text's places 0 to 2 are the day, hour and minute of the start, 3 to 5 those of the end.
  _MainExplanationLabel->Set(Format(VHStringTable::Get(phase->text), from.Day(), hour(from),
                                    minute(from), to.Day(), hour(to), minute(to)));
}

engine::Component* VHUITribeVote::GetCellView(int index) {
  if (index < 0 || index >= GetNumberOfCells()) return nullptr;
  VHUITribeMasterVoteCellView* row = _Scroller->TakeRow(_Row);
  row->SetItem(_VoteItemDataList[index]);
  return row;
}

void VHUITribeVote::OnCandidateBtnClick() {
  constexpr int kNotNow = 12870_str;
  // 0 stands for no objection, so this is true during registration and otherwise shows kNotNow as
  // an error.
  const auto isOpen = [] {
    return !Rules::TellsAsError(Rules::VoteState() == REGISTRATION ? 0 : kNotNow);
  };
  const auto ask = [](int question, auto onYes) {
    // The box answers later, so onYes is copied into its callback; a reference would outlive this
    // call.
    VHUIScene::Current()->OpenYesNoMsgBox_Middle(VHStringTable::Get(question), 0,
                                                 [onYes](VHUIMsgBox&, int button) {
                                                   if (button == VHUIMsgBox::BT_YES) onYes();
                                                 });
  };
  const auto canStand = [] { return !Rules::TellsAsError(Rules::WhyNotStand()); };
  if (!isOpen()) return;
  if (VHTribeUtil::IsTribeMasterCandidate()) {
    ask(12888_str, [isOpen] {
      // Asked a second time, since registration may have ended while the question stood open. The
      // same holds for canStand below.
      if (isOpen()) VH_NETWORK_OBJECT::Instance().T_CANCEL_REGISTER_TRIBE_VOTE();
    });
  } else if (canStand()) {
    ask(12879_str, [canStand] {
      if (canStand()) VH_NETWORK_OBJECT::Instance().T_REGISTER_TRIBE_VOTE();
    });
  }
}
