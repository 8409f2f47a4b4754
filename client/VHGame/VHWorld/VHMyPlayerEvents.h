#pragma once

class VHGame;
class VHNPCActor;

// What happens to the local player and concerns the whole scene.
class VHMyPlayerEvents {
 public:
  explicit VHMyPlayerEvents(VHGame& game) : _Game(game) {}

  void Died();
  void MeetNPC(VHNPCActor* npc);       // an automatic walk has ended at it
  void MeetQuestNPC(VHNPCActor* npc);  // the one that the current quest leads to

  // A skill button was pressed. 0 refused, 1 sent, 2 running toward the target.
  int DO_MY_PLAYER_SKILL(int skillIndex);
  void LockCameraRotXAndZoom(bool val);

 private:
  VHGame& _Game;
};
