/*
 * Shows AndroldLoginPanel and hides AppleLoginPanel, which a layout may leave out.
 */
#include "client/VHUI/VHUILogin/VHUISocialLoginPanel.h"

#include "client/VHUtils/VHExtentions.h"

COMPONENT(VHUISocialLoginPanel);

void VHUISocialLoginPanel::Fields(engine::FieldVisitor& f) {
  f(FIELD(AndroldLoginPanel));
  f(FIELD(AppleLoginPanel), engine::optional);
}

void VHUISocialLoginPanel::OnCreated() {
  SetActiveEx(AndroldLoginPanel, true);
  SetActiveEx(AppleLoginPanel, false);
}
