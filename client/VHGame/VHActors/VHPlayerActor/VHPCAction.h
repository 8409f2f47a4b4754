#pragma once

#include <array>

// What a character's action does, by its number (VHPCA): the same for everybody, but only the local
// player reads input, strikes and tells the server.
struct VHPCAction {
  enum class Kind {
    Hold,  // until a record or a command ends it
    Idle,
    Move,
    Wait,    // until the joystick moves
    Timed,   // for as long as the motion, or `time`
    Land,    // timed; the joystick may end it
    Attack,  // with a plain blow
    Skill,
    Signal,     // timed; the server hears of it in the middle
    SignalEnd,  // the server hears of the end and decides what follows
    Pushed,     // slides back, then timed if there is a next action
    Stun,       // strikes once, at `time`
    Free,
    LongJumpUp,
    LongJumpDown,
    JumpUp,
    JumpDown,
    Swim,
    Gather  // for a party skill
  };
  enum class Armed { Keep, No, Yes };
  // What the local player asks for or tells before it goes on; refused, it tries again.
  enum class Report {
    None,
    End,           // what it does next
    Landing,       // the same, and waits for the answer
    FishAgain,     // asks to cast the line once more
    PerhapsDrunk,  // one time in five it asks to be drunk
  };
  enum class After { Nothing, HuntHere, JumpOff, PartySkillSound };

  static constexpr int kIdle = 0;   // the idle action of that moment
  static constexpr int kNone = -1;  // nothing follows

  Kind kind = Kind::Hold;
  Armed armed = Armed::Keep;
  int next = kIdle;
  Report report = Report::End;
  float time = 0;      // seconds; 0: as long as the motion
  int attackSort = 0;  // first, second or third blow
  bool isBullet = false, isRegion = false;
  After after = After::Nothing;
  bool forgetsTarget = false;  // the local player's

  static const VHPCAction& Of(int actionIndex);
};

namespace VHPCA {
inline constexpr int IDLE_UNARMED = 2, RUN_UNARMED = 6, BE_STUNNED = 32, DIE = 33, FISH_START = 34,
                     FISH_END = 36, PICK_UP = 39, DRINK = 40, BE_DRUNK = 41, SIT_START = 42,
                     SIT_IDLE = 43, STAND_UP = 44, BOW = 45, ATK_SIGNAL = 46, CHEER = 47,
                     RECOVERY_IDLE = 49, FAST_RUN = 50, L_JUMP_START = 51, L_JUMP_UP = 52,
                     L_JUMP_PEAK = 53, L_JUMP_DOWN = 54, L_JUMP_END = 55, SUTN = 56,
                     RELIEVE_STUN = 57, P_SKILL_START = 58, P_SKILL_IDLE = 59, P_SKILL_END = 60,
                     JUMP_START = 96, JUMP_UP = 97, JUMP_DOWN = 98, JUMP_END = 99,
                     G_IDLE_UNARMED = 100, K_IDLE_UNARMED = 101, RIDE_IDLE = 103, RIDE_RUN = 104,
                     RIDE_DIE = 108, SWIM_IDLE = 109, SWIM_MOVE = 110, RETURN = 111,
                     RIDE_BE_STUNNED = 9115, RIDE_SKILL_3 = 9125;
}  // namespace VHPCA
