/*
 * Talks to quest characters and checks the pages of a speech, the choice at its end and the
 * requests that follow. The rig loads a single quest that the same elder starts, continues and
 * ends, and Progress sets how far the player is. Which request comes out depends on that state: 1
 * accepts a new quest, 2 talks about a running one. While a request is unanswered, the dialog
 * sends no other.
 */
#include "client/VHDataTable/VHNPCDataTable.h"
#include "client/VHDataTable/VHQuestDataTable.h"
#include "client/VHUI/VHUIGame/VHUIQuest/VHUIQuestDialogBox.h"
#include "client/VHUI/VHUIGame/VHUIQuest/VHUIQuestPanel.h"
#include "tests/client/VHUI/VHUIGame/KeysRig.h"

namespace {

using State = VH_GLOBAL_DATA;
constexpr int kSubject = 500'001, kSpeech = 500'002, kElder = 7, kStranger = 8;

struct QuestRig : KeysRig {
  VHUIQuestDialogBox& talk = Make<VHUIQuestDialogBox>("quest_dialog_box");
  VHUIQuestPanel& panel = Make<VHUIQuestPanel>("hud_quest_panel");

  QuestRig() {
    rules.Load<VHNPCDataTable>({{.mIndex = kElder}, {.mIndex = kStranger}});
    VH_QUEST_DATA quest{.mIndex = 201, .mCategory = kTribe, .mStep = 1, .mSort = 1, .mNextIndex = 202};
    quest.mSubject = kSubject;
    quest.mStartNPCNumber = quest.mKeyNPCNumber = quest.mEndNPCNumber = kElder;
    // The goal is 20, which the panel shows as the second number of (7/20).
    quest.mSolution[0] = 1, quest.mSolution[1] = 20;
    quest.mStartSpeech = quest.mProcessSpeech = quest.mSuccessSpeech = kSpeech;
    rules.Load<VHQuestDataTable>({quest});
    // The name appears twice to prove that each mark is replaced, not just the first. Twelve lines
    // at five to a page make pages of 5, 5 and 2 lines.
    std::string speech = "{nickname}, {nickname}!";
    for (int line = 2; line <= 12; ++line) speech += "\nLine " + std::to_string(line);
    VHStringTable::Set(kSpeech, speech);
    VHStringTable::Set(11087, "({0}/{1})");
    rules.avatar.mAvatarName = "Mira";
    Progress({0, 0});
  }
  void Progress(std::array<int, 5> info) {
    rules.avatar.mQuestInfo = info;
    // The current quest is derived from mQuestInfo and must be worked out again after each change.
    State::ResetCurQuestInfo();
  }
  std::string Asked() { return Sent<1>(VHRequestID::T_QUEST); }
};

}  // namespace

TEST_CASE_FIXTURE(QuestRig, "a long speech comes in pages, then the choice") {
  talk.Open(kElder);
  CHECK(talk.TalkLbl->Get().starts_with("[Mira], [Mira]!\nLine 2\n"));
  CHECK(talk.TalkLbl->Get().ends_with("Line 5\n"));
  // Three clicks pass the three pages; the choice appears only after the last, with the text gone.
  for (int page = 0; page < 3; ++page) {
    CHECK_FALSE(talk.AcceptBtn->IsActive());
    talk.OnNextBtnClick();
  }
  CHECK(talk.TalkLbl->Get().empty());
  CHECK_FALSE(talk.NextBtn->IsActive());
  CHECK_FALSE(talk.CompleteBtn->IsActive());
  talk.AcceptBtn->onClick();
  CHECK(Asked() == "1");
  CHECK_FALSE(talk.IsActive());

  talk.Open(kStranger);  // has nothing to say
  CHECK(talk.CloseBtn->IsActive());
  // A dead player can't go on talking: the dialog closes with the next frame.
  me->AvatarInfo.mLifeInfo[1] = 0;
  Frame();
  CHECK_FALSE(talk.IsActive());
}

TEST_CASE_FIXTURE(QuestRig, "a quest on its way is talked about, not ended") {
  // The last number is the count so far, 7 of 20, so the quest can't be completed yet.
  Progress({1, 1, 0, 0, 7});
  talk.Open(kElder);
  // From now on requests stay unanswered, so the one sent below blocks the second talk.
  answers = false;
  for (int page = 0; page < 3; ++page) talk.OnNextBtnClick();
  CHECK(Asked() == "2");
  CHECK_FALSE(talk.IsActive());
  talk.Open(kElder);
  for (int page = 0; page < 3; ++page) talk.OnNextBtnClick();
  CHECK(talk.IsActive());  // the last answer is still awaited
  CHECK(Asked().empty());

  panel.UpdateQuestInfoUI();
  CHECK(panel.QuestInfoUI->DescLbl->Get().ends_with("(7/20)"));
  CHECK(panel.QuestInfoUI->GiveUpBtn->IsActive());
}
