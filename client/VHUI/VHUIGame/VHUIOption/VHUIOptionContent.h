#pragma once

#include "engine/ui/Widgets.h"

// On or off, with a label for each. A tap that turns it on can be heard.
class VHUIOptionToggle : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);

  void Init(std::string_view onText, std::string_view offText, bool isOn,
            std::function<void(bool)> action);
  void ForcedToggleOn(bool isOn) { ThisToggle().Set(isOn, false); }  // without the action
  bool IsOn() const { return ThisToggle().IsOn(); }
  engine::Toggle& ThisToggle() const { return *Owner().GetComponent<engine::Toggle>(); }

  engine::Ref<engine::Text> OnToggleLabel, OffToggleLabel;
};

// A row of the option pages.
class VHUIOptionContent : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);

  void Init(std::string_view title, std::string_view content);  // without toggles yet
  void SetToggle(std::function<void(bool)> action, bool isOn, int toggleIndex = 0, int text = 0);
  void ForceToggleOnOff(bool isOn, int toggleIndex = 0);  // no such toggle: nothing
  int GetOnToggleSort() const;                            // the first that is on, else 0

  engine::Ref<engine::Text> TitleLabel, ContentLabel;
  std::vector<engine::Ref<VHUIOptionToggle>> Toggles;
};
