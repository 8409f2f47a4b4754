/*
 * Projects a world position through the main camera and moves the widget there, measured from the
 * middle of the UIDynamicInfoParent's area. Both the game and its pools must exist.
 */
#include "client/VHGame/VHInfoBar/VHPlaceOver.h"

#include "client/VHGame/VHGame.h"
#include "client/VHGame/VHGameObjPool/VHGameObjPool.h"

bool VHPlaceOver(engine::GameObject& widget, engine::Vec3 worldPos) {
  const engine::Vec3 seen = VHGame::Instance->MainCam->Cam().View().WorldToViewport(worldPos);
  if (seen.z <= 0) return false;
  const engine::Vec2 canvas = engine::SizeOf(*VHGameObjPool::Instance->UIDynamicInfoParent);
  // The view runs from 0 to 1, so 0.5 is its middle: on a canvas 1280 wide, 0.75 becomes x = 320.
  widget.Rect().position = {(seen.x - 0.5f) * canvas.x, (seen.y - 0.5f) * canvas.y};
  return true;
}
