#pragma once

#include "client/VHGame/VHActors/VHPlayerActor/VHWorldObjectKey.h"

class VHMyPlayerActor;

// What the local player tells and asks the server of its actions. Everything returns whether it was
// sent; what wasn't changes nothing, and is tried again in a later frame.
class VHPlayerRequests {
 public:
  enum class Target { Forget, Keep };

  explicit VHPlayerRequests(VHMyPlayerActor& player) : _Player(player) {}

  // From where the player stands, with its present facing.
  G_ACTION_INFO Record(int index, engine::Vec3 dest) const;
  // Towards a target, without moving.
  G_ACTION_INFO RecordAt(int index, engine::Vec3 targetPos, const VHWorldObjectKey& target,
                         int skillIndex = 0) const;
  // A run, fast if the player wants and can.
  G_ACTION_INFO RecordOfRun(engine::Vec3 dest, const VHWorldObjectKey& target = {},
                            int skillIndex = 0) const;

  // The server's answer begins the action …
  bool Send(const G_ACTION_INFO& action) const;
  // … or the player begins at once: so moves feel like its own.
  bool SendThenBegin(const G_ACTION_INFO& action);
  bool Run(engine::Vec3 dest, const VHWorldObjectKey& target = {}) {
    return SendThenBegin(RecordOfRun(dest, target));
  }
  bool Stop(Target target = Target::Forget);
  bool Stop(int idleIndex, Target target = Target::Forget);
  // Asks for an attack or skill; the player waits for the answer standing. `skill` is told to the
  // buttons, which then cool down; 0: to nobody.
  bool Cast(const G_ACTION_INFO& action, int skill);
  static constexpr int kNormalAttack = 299;  // in the place of a skill

  bool Tell(int nextActionIndex) const;
  bool Hit(const VHWorldObjectKey& target, int actionIndex, int skillIndex) const;

 private:
  VHMyPlayerActor& _Player;
};
