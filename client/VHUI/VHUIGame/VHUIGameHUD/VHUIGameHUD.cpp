#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIGameHUD.h"

COMPONENT(VHUIGameHUD);

void VHUIGameHUD::Fields(engine::FieldVisitor& f) {
  f(FIELD(MyCharInfoPanel), engine::optional);
  f(FIELD(TargetInfoPanel), engine::optional);
  f(FIELD(HotKeyPanel), engine::optional);
  f(FIELD(SkillPanel), engine::optional);
}

// Runs a step of the panels that the layout has.
template <typename... Panel>
static void Run(void (VHUIHUDPanel::*step)(), const engine::Ref<Panel>&... panels) {
  ((panels ? (panels.Get()->*step)() : void()), ...);
}

void VHUIGameHUD::Initialize() {
  Run(&VHUIHUDPanel::Initialize, MyCharInfoPanel, TargetInfoPanel, HotKeyPanel, SkillPanel);
}

void VHUIGameHUD::PrepareGame() {
  Run(&VHUIHUDPanel::PrepareGame, MyCharInfoPanel, TargetInfoPanel, HotKeyPanel, SkillPanel);
}

void VHUIGameHUD::OnStartGame() {}

void VHUIGameHUD::PostStartGame() {
  Run(&VHUIHUDPanel::PostStartGame, MyCharInfoPanel);
}

void VHUIGameHUD::UpdateEx() {
  Run(&VHUIHUDPanel::UpdateEx, MyCharInfoPanel, HotKeyPanel, SkillPanel);
}
