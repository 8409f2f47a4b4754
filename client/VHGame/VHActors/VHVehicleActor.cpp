/*
 * Runs the mount under a rider. On shows it, notes rider, index and speed and starts the idle
 * motion; Off hides it and clears them again. PLAY_ANIM picks its row by VehicleIndex, so On sets
 * the index first. A clip is loaded when a motion is first asked for and then stays in the player
 * under its name.
 */
#include "client/VHGame/VHActors/VHVehicleActor.h"

#include "client/VHAsset/VHAssetServer.h"
#include "client/VHDataTable/VHAssetDataTable/VHVehicleAnimDataTable.h"
#include "client/VHGame/VHActors/VHPlayerActor/VHPlayerActor.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"

COMPONENT(VHVehicleActor);

// Three vehicles of a kind follow each other, from 1 on.
static engine::Vec3 SeatOf(int vehicleIndex) {
  static constexpr engine::Vec3 kSeats[] = {{0, 1.68f, 0},      {0, 1.60f, -0.08f}, {0, 1.70f, 0},
                                            {0, 1.70f, -0.09f}, {0, 1.60f, -0.09f}, {0, 1.75f, 0},
                                            {0, 1.67f, -0.08f}, {0, 1.55f, -0.08f}};
  // Indices 7 to 9 give (7 - 1) / 3 = 2, the third seat, and 24 gives 7, the last one. Numbers
  // outside 1 to 24 would leave the table and take the first seat.
  const bool isKnown = vehicleIndex >= 1 && vehicleIndex <= 24;
  return kSeats[isKnown ? (vehicleIndex - 1) / 3 : 0];
}

void VHVehicleActor::OnCreated() {
  _Anim = Owner().GetComponentInChildren<engine::ClipPlayer>();
  if (_Anim) _Anim->always_pose = false;
}

void VHVehicleActor::OnEnabled() {
  if (!_Anim || !_OwnerPlayer || !_OwnerPlayer->ValidState) return;
  const auto clip = _Anim->Current();
  // A clip that plays once isn't started again, or its motion would be seen twice.
  if (clip && clip->wrap != engine::ClipWrap::Once) _Anim->Play();
}

void VHVehicleActor::On(VHPlayerActor& ownerPlayer, int vehicleIndex, float speed) {
  Owner().SetActive(true);
  _OwnerPlayer = &ownerPlayer;
  VehicleIndex = vehicleIndex;
  Speed = speed;
  OwnerCharOffset = SeatOf(vehicleIndex);
  std::vector<engine::Renderer*> renderers;
  Owner().CollectComponents(renderers);
  // Casting stays as the model has it; receiving is switched off.
  for (auto* renderer : renderers) renderer->SetShadows(renderer->CastsShadow(), false);
  PLAY_ANIM(EAnimIdx::Idle, 0);
}

void VHVehicleActor::Off() {
  Owner().SetActive(false);
  _OwnerPlayer = nullptr;
  VehicleIndex = 0;
  Speed = 0;
  OwnerCharOffset = {};
}

float VHVehicleActor::PLAY_ANIM(EAnimIdx animIndex, float syncTime) {
  if (!_Anim) return 0;
  const int index = static_cast<int>(animIndex);
  const VH_VEHICLE_ANIM_DATA* row = nullptr;
  VHVehicleAnimDataTable::TRY_GET_VEHICLE_ANIM_DATA(VehicleIndex, index, row);
  if (!_Anim->Find(row->mAnimName)) {
    auto clip = VHAssetServer::LoadVehicleAnimation(row);
    if (!clip) {
      engine::LogError(
          engine::Format("VHVehicleActor.PLAY_ANIM> Failed to LoadVehicleAnimation({0}, {1})!!",
                         VehicleIndex, index));
      return 0;
    }
    _Anim->AddClip(std::move(clip), row->mAnimName);
  }
  _Anim->Play(row->mAnimName);
  const float length = _Anim->Current()->length;
  // The player wants a fraction of the clip: 0.5 seconds into a clip of 2 seconds is 0.25. A
  // length of 0 must not get here, as it divides.
  if (syncTime > 0 && length > 0) _Anim->SetNormalizedTime(syncTime / length);
  return length;
}

void VHVehicleActor::EnableAnim(bool val) {
  if (_Anim && _Anim->IsEnabled() != val) _Anim->SetEnabled(val);
}
