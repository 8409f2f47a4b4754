/*
 * Shows the newest chat lines in a small box on the HUD, taken from the static list that the chat
 * window also fills. The window calls UpdateChatText after each change, and a new layout type sets
 * how many lines fit before it redraws.
 */
#include "client/VHUI/VHUIGame/VHUIChat/VHUIChatBox.h"

#include <algorithm>

#include "client/VHUI/VHUIGame/VHUIChat/VHUIChatPopup.h"

COMPONENT(VHUIChatBox);

void VHUIChatBox::Fields(engine::FieldVisitor& f) {
  f(FIELD(ChatBG));
  f(FIELD(ChatViewport));
  f(FIELD(ChatTxt));
  f(FIELD(HintObj), engine::optional);
}

void VHUIChatBox::OnCreated() {
  ChatBG->onClick = [this] {
    if (ChatPopup) ChatPopup->Open();
  };
}

void VHUIChatBox::UpdateChatText() {
  const VHChatList& lines = VHUIChatPopup::ChatLists.Shown();
  std::string text;
  // With 12 lines and room for 5 it runs from 7 to 11; with only 3 lines, max keeps the start at
  // 0.
  for (int i = std::max(lines.Count() - _DISP_CHAT_COUNT, 0); i < lines.Count(); ++i)
    text += (text.empty() ? "" : "\n") + lines[i].ChatMsg;
  ChatTxt->Set(text);
  if (HintObj) HintObj->SetActive(text.empty());
}

void VHUIChatBox::HotKeyPanelTypeChanged(int panelType) {
  using engine::Vec2;
  static constexpr struct {
    int lines;
    Vec2 position, size, viewPosition, viewSize;
  } kTypes[] = {{2, {0, 0}, {444, 60}, {6, -3}, {430, 53}},
                {5, {0, 0}, {444, 133}, {6, -3}, {430, 130}},
                {8, {0, -22}, {444, 186}, {6, -25}, {430, 180}}};
  // A type outside the table leaves the present layout as it is.
  if (panelType < 0 || panelType >= std::ssize(kTypes)) return;
  const auto& type = kTypes[panelType];
  _DISP_CHAT_COUNT = type.lines;
  engine::UIRect &box = ChatBG->Owner().Rect(), &view = ChatViewport->Rect();
  box.position = type.position;
  box.size = type.size;
  view.position = type.viewPosition;
  view.size = type.viewSize;
  UpdateChatText();
}
