/*
 * Shows a window and moves it to the layer that suits the power-save mode.
 */
#include "client/VHUI/VHUICommon/VHUIWindow.h"

#include "client/VHApp/VHLayer.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"

void VHUIWindow::ShowOnTop() {
  Owner().SetActive(true);
  Owner().SetLayer(VH_GLOBAL_DATA::PowerSaveMode ? VHLayer::UI_PS : VHLayer::UI, true);
}
