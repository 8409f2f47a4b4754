#pragma once

#include "client/VHUI/VHUICommon/VHUIButton.h"

// A button that can be barred: it stays in sight, with a bar drawn over it.
class VHUIBlockerButton : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);

  virtual void RegisterButtonEvent(std::function<void()> clickaction);
  virtual void SetActivaeBlocker(bool isBlock);  // and shows it
  void ActiveButton(bool isOn) { Owner().SetActive(isOn); }
  void SetButtonLabel(std::string_view text);

  engine::Ref<VHUIButton> _ThisButton;
  engine::Ref<engine::Image> _BlockerImage;
  engine::Ref<engine::Text> _ButtonLabel;
};
