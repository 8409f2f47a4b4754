#pragma once

#include "client/VHUI/VHUICommon/VHUIButton.h"

class VHUIChatPopup;

// The last lines of the chat, on the HUD. Tapped, it opens the chat window.
class VHUIChatBox : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void UpdateChatText();
  void HotKeyPanelTypeChanged(int panelType);  // the more keys stand there, the more lines fit

  engine::Ref<VHUIButton> ChatBG;
  engine::Ref<engine::GameObject> ChatViewport;
  engine::Ref<engine::Text> ChatTxt;
  engine::Ref<engine::GameObject> HintObj;  // while nobody has said anything
  engine::Ref<VHUIChatPopup> ChatPopup;     // by the HUD

 private:
  int _DISP_CHAT_COUNT = 2;
};
