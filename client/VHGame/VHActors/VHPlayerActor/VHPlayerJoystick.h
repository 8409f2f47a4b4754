#pragma once

class VHMyPlayerActor;

// The joystick's wish, made into moves of the local player. Each is sent and begins at once; the
// functions tell whether one did.
class VHPlayerJoystick {
 public:
  explicit VHPlayerJoystick(VHMyPlayerActor& player) : _Player(player) {}

  static bool IsMoving();                  // it is held
  bool PROCESS_INPUT_FOR_STOP();           // while standing
  bool PROCESS_INPUT_FOR_MOVE();           // while running or swimming
  void CHECK_AUTO_MOVE_STOP();             // whoever touches it walks alone from there
  void Reset() { _IsTurnUntold = false; }  // another action began

 private:
  bool Stop();
  bool Move(int index, float speed, int skillIndex = 0);
  bool TurnTo(int index, float speed, int skillIndex = 0);

  VHMyPlayerActor& _Player;
  bool _IsTurnUntold = false;  // the server doesn't know the present facing yet
};
