/*
 * Sets up the base scene first, then publishes this one through Instance.
 */
#include "client/VHUI/VHUIGameLoading/VHUIGameLoading.h"

COMPONENT(VHUIGameLoading);

void VHUIGameLoading::OnCreated() {
  VHUIScene::OnCreated();
  Instance = this;
}
