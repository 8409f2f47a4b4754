/*
 * Switches the effects of the objectives for the maps derived from it, which decide when and for
 * which place. An objective is an index into both effect lists.
 */
#include "client/VHGame/VHMap/VHMapObjectives.h"

#include "client/VHDefine/E_EXTRA_SOUND_TYPE.h"
#include "client/VHGame/VHGame.h"
#include "client/VHSoundManager/VHSoundManager.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"

static constexpr int kFanfare = 98;  // of the first objective; the others follow

void VHMapObjectives::Fields(engine::FieldVisitor& f) {
  f(FIELD(_Zone49_Type_WinEfect));
  f(FIELD(_Zone49_Type_OccupayEffect));
}

void VHMapObjectives::Initialize() {
  // Nothing may shine before the first message, even if the scene comes with an effect playing.
  HideAll(_Zone49_Type_WinEfect);
  HideAll(_Zone49_Type_OccupayEffect);
}

void VHMapObjectives::OnTaking(int objective, bool val) {
  if (ElementOr(_Zone49_Type_OccupayEffect, objective))
    Show(_Zone49_Type_OccupayEffect, objective, val);
}

void VHMapObjectives::OnWon(int objective) {
  const VHEffect* place = ElementOr(_Zone49_Type_OccupayEffect, objective).Get();
  // The occupation effect also marks where the fanfare sounds, so without it the win shows and
  // plays nothing.
  if (!place) return;
  Show(_Zone49_Type_OccupayEffect, objective, false);
  Show(_Zone49_Type_WinEfect, objective, true);
  if (VHGame::Instance)
    VHGame::Instance->Sound.PLAY_EXTRA_SOUND_3D(kFanfare + objective,
                                                place->Owner().WorldPosition());
}
