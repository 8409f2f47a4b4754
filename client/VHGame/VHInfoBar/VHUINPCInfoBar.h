#pragma once

#include "client/VHGame/VHInfoBar/VHUICharInfoBar.h"
#include "client/VHGlobalData/StateRecords.h"
#include "client/VHUI/VHUICommon/VHUIButton.h"
#include "engine/world/ClipPlayer.h"

class VHNPCActor;

// An NPC's name, with the mark of a quest and with what it says. A tap on either is one on the NPC.
class VHUINPCInfoBar : public VHUICharInfoBar {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;

  void ResetInfo(VHNPCActor& owner);
  void ShowQuestIcon(VHEnum::E_QUEST_STATE questState);  // for a quest that can begin or end
  void HideQuestIcon();
  void ShowSpeechBubble(std::string_view speech);  // an empty one changes nothing
  void HideSpeechBubble() { SpeechBubble->SetActive(false); }

  engine::Ref<engine::Image> QuestIcon;
  engine::Ref<engine::ClipPlayer> QuestAnim;
  engine::Ref<engine::GameObject> SpeechBubble;
  engine::Ref<engine::Text> SpeechBubbleTxt;

 private:
  void OnQuestIconClick() { PickOwner(); }
  void OnSpeechBubbleClick() { PickOwner(); }
  void PickOwner();

  VHNPCActor* _Owner = nullptr;  // its slot lives as long as the pool
};
