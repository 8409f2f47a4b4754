#pragma once

class VHPlayerActor;

// When blows land. The server decides what they do, but hears the moment from the local player;
// bullets are sent on their way for everybody.
class VHHitFrames {
 public:
  explicit VHHitFrames(VHPlayerActor& player) : _Player(player) {}

  void Reset() { _HitState = false; }  // with each motion

  // Frames of the motion, 30 in a second.
  void PROCESS_FOR_NORMAL_ATTACK(float curFrame, int normalAttackSort);
  void PROCESS_FOR_SKILL_ATTACK(float curFrame, int skillIndex, bool isBulletAttack,
                                bool isRegionAttack);

  // Does something once in a motion, and tries until it succeeds.
  template <class Try>
  bool Once(Try attempt) {
    return _HitState = _HitState || attempt();
  }

 private:
  bool Enters(bool inside);  // a new window
  void HitRegion(int skillIndex);

  VHPlayerActor& _Player;
  bool _HitState = false;  // the present window's hit is done
};
