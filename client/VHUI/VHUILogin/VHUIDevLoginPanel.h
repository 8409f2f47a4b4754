#pragma once

#include <vector>

#include "engine/ui/InputField.h"
#include "engine/ui/Widgets.h"

// Signs in with any account of a test server, in the country of choice.
class VHUIDevLoginPanel : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;

  engine::Ref<engine::InputField> IdInput, PwdInput;
  engine::Ref<engine::Button> LoginBtn;
  std::vector<engine::Ref<engine::Toggle>> _Country;  // by country code; none on: no change

 private:
  void OnLoginBtnClick();
};
