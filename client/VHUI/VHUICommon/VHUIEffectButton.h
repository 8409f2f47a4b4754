#pragma once

#include <vector>

#include "client/VHUI/VHUICommon/VHUIButton.h"

class VHUIEffectButtonGroup;

// A button of a row of which one is highlighted: tabs, kinds, pages.
class VHUIEffectButton : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;

  // Tapped, it takes the highlight and then does its action. The caption stays if `strid` is -1.
  virtual void SetButton(VHUIEffectButtonGroup* owner, std::function<void()> clickaction,
                         int strid);
  virtual void SetEffect(bool isOn);
  void NotifyGroup(VHUIEffectButtonGroup* owner);

  engine::Ref<VHUIButton> _Button;
  engine::Ref<engine::Image> _EffectImage;  // the highlight
  engine::Ref<engine::Text> _ButtonLabel;
};

// The tab buttons of forge, compose and absorb: their highlight has a second picture.
class VHUIForgeEffectButton : public VHUIEffectButton {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void SetEffect(bool isOn) override;

  engine::Ref<engine::Image> _EffectImage2;
};

// Belongs to the screen that holds the buttons, and lives at least as long as they do.
class VHUIEffectButtonGroup {
 public:
  void RegisterButtonGroup(VHUIEffectButton* button);
  void UnRegisterButtonGroup(VHUIEffectButton* button);
  int Count() const { return static_cast<int>(_ButtonGroup.size()); }

  void NotiftyEffectOn(VHUIEffectButton* button);  // throws for a button of another group
  void RefreshGroupUI(int idx);
  void ResetGroupUI();

 private:
  std::vector<engine::Ref<VHUIEffectButton>> _ButtonGroup;
};
