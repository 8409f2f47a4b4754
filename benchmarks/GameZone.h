/*
 * Builds the game scene on top of a zone and puts the local player into slot 0, as a base for
 * benchmarks that need running actors. The constructor's order matters: the zone is loaded first,
 * then the game scene, and the game's objects are built before the player is set. Derived classes
 * fill further slots through AddPlayer and PlaceOf and drive world_ themselves.
 */
#pragma once

#include <cmath>

#include "client/VHGame/VHGame.h"
#include "client/VHGame/VHPhysics/VHPhysics.h"
#include "client/VHUtils/VHMath.h"
#include "tests/tools/content/PackedWorld.h"

// The game's own scene in a zone of the packed content, with the local player in its middle.
class GameZone {
 public:
  GameZone() {
    engine::Engine& engine = world_.engine;
    engine.LoadScene("z002", engine::LoadMode::Single);
    engine.Frame();
    engine.SetActiveScene("z002");
    engine.LoadScene("08_Game", engine::LoadMode::Additive);
    engine.Frame();
    VHGame& game = Game();
    game.Objects.Build(game);
    // The cast is unchecked and relies on Build having put a VHMyPlayerActor into slot 0.
    game.MyPlayer = static_cast<VHMyPlayerActor*>(&game.Objects.Players[0]);
    G_OBJECT_FOR_AVATAR me;
    me.mG_ACTION_INFO.mCoord_1 = Coord({0, HeightAt({}), 0});
    game.MyPlayer->Set(1, 1, me);
    game.MainCam->Owner().SetLocalPosition({0, HeightAt({}) + 11, -24});
    game.MainCam->Owner().SetLocalRotation(engine::Quat::Euler({22, 0, 0}));
  }
  static VHGame& Game() { return *VHGame::Instance; }

 protected:
  static std::array<float, 3> Coord(engine::Vec3 p) { return {p.x, p.y, p.z}; }
  static float HeightAt(engine::Vec3 at) {
    float y;
    return VHPhysics::TRY_GET_Y({at.x, 50, at.z}, y, 50) ? y : 0;
  }
  static engine::Vec3 PlaceOf(int number) {  // evenly around the middle
    const auto n = static_cast<float>(number);
    // Starting at n + 4 keeps the middle free for the local player: place 0 is 1.4 * 2 = 2.8 units
    // out, place 96 is 14.
    const engine::Vec3 at = VHMath::DirOfFront(n * 137.508f) * (1.4f * std::sqrt(n + 4));
    return {at.x, HeightAt(at), at.z};
  }
  // Slot must not be 0, which would overwrite the local player. The slot also varies the looks:
  // slot 5 gets tribe 3 and gender 2.
  static void AddPlayer(int slot, const G_ACTION_INFO& action) {
    G_OBJECT_FOR_AVATAR record;
    record.mTribe = {1 + slot % 3, 0};
    record.mGender = 1 + slot % 2;
    record.mHead = record.mFace = record.mWeapon = record.mLevel = 1;
    record.mLifeInfo = record.mManaInfo = {100, 100};
    record.mAvatarName = "Runner";
    record.mG_ACTION_INFO = action;
    Game().Objects.Players[slot].Set(1000 + slot, 1, record);
  }

  PackedWorld world_;
};
