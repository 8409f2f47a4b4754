/*
 * Shows an NPC's quest mark and speech, and turns a tap on either into picking that NPC as the
 * manual target. OnCreated wires the buttons once, while ResetInfo binds the bar to an NPC and
 * clears the mark and speech that an earlier one may have left.
 */
#include "client/VHGame/VHInfoBar/VHUINPCInfoBar.h"

#include "client/VHDefine/VHAssetID/VHIconID.h"
#include "client/VHGame/VHActors/VHObjectSort.h"
#include "client/VHGame/VHGame.h"
#include "client/VHUtils/VHContentUtils/VHUIUtil.h"

COMPONENT(VHUINPCInfoBar);

void VHUINPCInfoBar::Fields(engine::FieldVisitor& f) {
  VHUICharInfoBar::Fields(f);
  f(FIELD(QuestIcon));
  f(FIELD(QuestAnim), engine::optional);
  f(FIELD(SpeechBubble));
  f(FIELD(SpeechBubbleTxt));
}

void VHUINPCInfoBar::OnCreated() {
  // Without a button the mark still shows but takes no taps. The handler reads _Owner only when
  // tapped, so it needs no new wiring when the bar passes to another NPC.
  if (auto* button = QuestIcon->Owner().GetComponent<VHUIButton>())
    button->onClick = [this] { OnQuestIconClick(); };
  if (auto* button = SpeechBubble->GetComponent<VHUIButton>())
    button->onClick = [this] { OnSpeechBubbleClick(); };
}

void VHUINPCInfoBar::ResetInfo(VHNPCActor& owner) {
  _Owner = &owner;
  HideQuestIcon();
  HideSpeechBubble();
}

void VHUINPCInfoBar::ShowQuestIcon(VHEnum::E_QUEST_STATE questState) {
  const bool begins = questState == VHEnum::E_QUEST_STATE::READY;
  // Only READY and COMPLETE have a mark; any other state also takes away one that is showing.
  if (!begins && questState != VHEnum::E_QUEST_STATE::COMPLETE) return HideQuestIcon();
  QuestIcon->Owner().SetActive(true);
  if (QuestAnim) QuestAnim->Play();
  VHUIUtil::SetImageSprite(QuestIcon.Get(),
                           begins ? VHIconID::NPC_QUEST_START : VHIconID::NPC_QUEST_END);
}

void VHUINPCInfoBar::HideQuestIcon() {
  QuestIcon->Owner().SetActive(false);
  if (QuestAnim) QuestAnim->Stop();
}

void VHUINPCInfoBar::ShowSpeechBubble(std::string_view speech) {
  if (speech.empty()) return;
  SpeechBubbleTxt->Set(speech);
  SpeechBubble->SetActive(true);
}

void VHUINPCInfoBar::PickOwner() {
  // The actor's slot outlives the NPC's stay in it, so a pointer that isn't null is not enough:
  // ValidState must hold too.
  if (_Owner && _Owner->ValidState && VHGame::Instance)
    VHGame::Instance->ManualTarget.SetPickingTarget(VHObjectSort::NPC, *_Owner);
}
