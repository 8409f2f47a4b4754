/*
 * Shows a name only while the main camera is within 150 units of its owner, and turns the owner
 * about the upright axis towards the camera; without a camera everything stays as it was.
 */
#include "client/VHGame/VHObject/VHMapNameObj.h"

#include "client/VHGame/VHGame.h"
#include "client/VHUtils/VHMath.h"

COMPONENT(VHMapNameObj);

void VHMapNameObj::Fields(engine::FieldVisitor& f) {
  f(FIELD(_NameObject));
}

void VHMapNameObj::SetNameObject(bool ison) {
  if (_NameObject) _NameObject->SetActive(ison);
}

void VHMapNameObj::OnUpdate() {
  if (!VHGame::Instance || !VHGame::Instance->MainCam) return;
  const engine::Vec3 place = Owner().WorldPosition(),
                     camera = VHGame::Instance->MainCam->Position();
  const bool isNear = (place - camera).SqrLength() <= DIST;
  SetNameObject(isNear);
  if (isNear)
    Owner().SetWorldRotation(engine::Quat::AngleAxis(VHMath::FrontTo(0, place, camera), {0, 1, 0}));
}
