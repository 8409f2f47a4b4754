/*
 * Describes by number how an action runs: its kind, whether it is armed, how long it lasts, what
 * is reported and what follows. The rows are spread over an array at compile time, so a lookup
 * through Of is plain indexing. Actions on a mount from 9115 on have a small array of their own,
 * because their numbers lie far beyond the rest. Sequences are linked through next: 34 leads to
 * 35, which waits for the joystick.
 */
#include "client/VHGame/VHActors/VHPlayerActor/VHPCAction.h"

#include <iterator>

namespace {

using A = VHPCAction;
using enum A::Kind;
using enum A::Armed;
using enum A::Report;
using enum A::After;
using namespace VHPCA;

// Both ends belong to the range, so {3, 5} fills three numbers.
struct Row {
  int first, last;
  A action;
};

// Fields left out keep the defaults of VHPCAction: the idle action follows, and the motion sets
// the length. Report defaults to End, so kBulletSkill tells the server what comes next while the
// two above it, with None, do not.
constexpr A kSkill = {.kind = Skill, .armed = Yes, .report = None};
constexpr A kRegionSkill = {.kind = Skill, .armed = Yes, .report = None, .isRegion = true};
constexpr A kBulletSkill = {.kind = Skill, .armed = Yes, .isBullet = true};
// Used for numbers 2, 100, 101 and 103, so standing on a mount drops the local player's target
// just as standing on foot does.
constexpr A kUnarmedIdle = {.kind = Idle, .armed = No, .forgetsTarget = true};
constexpr A kTimedUnarmed = {.kind = Timed, .armed = No};
constexpr A kTimedArmed = {.kind = Timed, .armed = Yes};
constexpr A kWait = {.kind = Wait, .armed = No};

// On a mount. The numbers from 9115 on; 121 to 125 do the same.
constexpr A kRideSignal = {.kind = Signal, .armed = No, .next = RIDE_IDLE};
// Its own time of 0.1 seconds replaces the length of the motion, and HuntHere follows the teleport
// as it does for actions 1 and 112.
constexpr A kRideTeleported = {
    .kind = Timed, .armed = No, .next = RIDE_IDLE, .time = 0.1f, .after = HuntHere};
// Differs from kSkill only in what follows: RIDE_IDLE must be named, or the default would ask for
// the idle action of that moment.
constexpr A kRideSkill = {.kind = Skill, .armed = Yes, .next = RIDE_IDLE, .report = None};
constexpr A kRideBullet = {.kind = Skill, .armed = Yes, .next = RIDE_IDLE, .isBullet = true};

// A later row counts more.
constexpr Row kRows[] = {
    {1, 1, {.kind = Timed, .armed = No, .after = HuntHere}},
    {2, 2, kUnarmedIdle},
    {3, 5, {.kind = Idle, .armed = Yes, .forgetsTarget = true}},
    {6, 6, {.kind = Move, .armed = No}},
    {7, 9, {.kind = Move, .armed = Yes}},
    {10, 12, kTimedArmed},
    {13, 15, kTimedUnarmed},
    {28, 30, kTimedArmed},
    {31, 31, {.kind = Pushed, .armed = Yes, .time = 0.2f}},
    {BE_STUNNED, BE_STUNNED, {.armed = Yes}},
    {DIE, DIE, {.kind = Pushed, .armed = No, .next = A::kNone}},
    {FISH_START, FISH_START, {.kind = Timed, .armed = No, .next = 35}},
    {35, 35, kWait},
    {FISH_END, FISH_END, {.kind = SignalEnd, .armed = No}},
    {37, 38, {.kind = Timed, .armed = No, .report = FishAgain}},
    {PICK_UP, PICK_UP, {.kind = Signal, .armed = No}},
    {DRINK, DRINK, {.kind = Timed, .armed = No, .report = PerhapsDrunk}},
    {BE_DRUNK, BE_DRUNK, kTimedUnarmed},
    {SIT_START, SIT_START, {.kind = Timed, .armed = No, .next = SIT_IDLE}},
    {SIT_IDLE, SIT_IDLE, kWait},
    {STAND_UP, BOW, kTimedUnarmed},
    {ATK_SIGNAL, ATK_SIGNAL, kTimedArmed},
    {CHEER, CHEER, kTimedUnarmed},
    {48, 48, {.kind = Timed, .armed = No, .next = RECOVERY_IDLE}},
    {RECOVERY_IDLE, RECOVERY_IDLE, kWait},
    {FAST_RUN, FAST_RUN, {.kind = Move, .armed = No}},
    {L_JUMP_START, L_JUMP_START, {.kind = Timed, .armed = No, .next = L_JUMP_UP, .report = None}},
    {L_JUMP_UP, L_JUMP_UP, {.kind = LongJumpUp, .armed = No}},
    {L_JUMP_PEAK, L_JUMP_PEAK, {.kind = Timed, .armed = No, .next = L_JUMP_DOWN, .report = None}},
    {L_JUMP_DOWN, L_JUMP_DOWN, {.kind = LongJumpDown, .armed = No}},
    {L_JUMP_END, L_JUMP_END, {.kind = Timed, .armed = No, .report = Landing}},
    {SUTN, SUTN, {.kind = Stun, .armed = Yes, .report = None, .time = 16 / 30.f}},
    {RELIEVE_STUN, RELIEVE_STUN, {.kind = Free, .armed = Yes, .report = None, .time = 14 / 30.f}},
    {P_SKILL_START,
     P_SKILL_START,
     {.kind = Timed, .armed = Yes, .next = P_SKILL_IDLE, .after = PartySkillSound}},
    {P_SKILL_IDLE, P_SKILL_IDLE, {.kind = Gather, .armed = Yes}},
    {P_SKILL_END, P_SKILL_END, {.kind = Signal, .armed = Yes}},
    {61, 65, {.kind = Signal, .armed = No}},
    {66, 85, kSkill},
    {86, 95, kBulletSkill},
    {68, 68, kRegionSkill},
    {73, 73, kRegionSkill},
    {78, 78, kRegionSkill},
    {83, 83, kRegionSkill},
    {88, 88, kRegionSkill},
    {93, 93, kRegionSkill},
    {JUMP_START,
     JUMP_START,
     {.kind = Timed, .armed = No, .next = JUMP_UP, .report = None, .after = JumpOff}},
    {JUMP_UP, JUMP_UP, {.kind = JumpUp, .armed = No}},
    {JUMP_DOWN, JUMP_DOWN, {.kind = JumpDown, .armed = No}},
    {JUMP_END, JUMP_END, {.kind = Land, .armed = No}},
    {G_IDLE_UNARMED, K_IDLE_UNARMED, kUnarmedIdle},
    {102, 102, {.kind = Timed, .armed = No, .next = RIDE_IDLE, .time = 1}},
    {RIDE_IDLE, RIDE_IDLE, kUnarmedIdle},
    {RIDE_RUN, RIDE_RUN, {.kind = Move, .armed = No}},
    {105, 105, {.kind = Attack, .armed = Yes, .next = RIDE_IDLE, .attackSort = 1}},
    {106, 106, kRideSkill},
    {107, 107, {.armed = No}},
    {RIDE_DIE, RIDE_DIE, {.kind = Pushed, .armed = No, .next = A::kNone}},
    {SWIM_IDLE, SWIM_IDLE, kWait},
    {SWIM_MOVE, SWIM_MOVE, {.kind = Swim, .armed = No}},
    {RETURN, RETURN, {.armed = No}},
    {112, 112, {.kind = Timed, .armed = No, .after = HuntHere}},
    {113, 113, {.kind = Timed, .armed = No, .next = 114, .report = None}},
    {114, 114, kWait},
    {115, 120, kSkill},  // the eleventh and twelfth attack of each weapon
    {121, 121, kRideSignal},
    {122, 122, kRideTeleported},
    {123, 123, kRideSkill},
    {124, 125, kRideBullet},
};

// Must equal the highest number in kRows. A row beyond it would write outside the array, which
// stops the compilation, since the table is a constant expression.
constexpr int kLast = 125;

// A later row replaces the whole action, not single fields. So 88, first a bullet skill through 86
// to 95, ends as a region skill with isBullet false and report None. Numbers that nothing fills,
// which are 0, 19, 23 and 27, keep the default and hold.
constexpr auto kActions = [] {
  std::array<A, kLast + 1> table{};
  for (const Row& row : kRows)
    for (int i = row.first; i <= row.last; ++i) table[i] = row.action;
  for (int weapon = 0; weapon < 3; ++weapon)  // three blows; the fourth holds
    for (int sort = 1; sort <= 3; ++sort)
      table[15 + weapon * 4 + sort] = {.kind = Attack, .armed = Yes, .attackSort = sort};
  return table;
}();

// The position is the number less 9115, so the order matters: kRideTeleported stands eighth and
// belongs to 9122. A new entry in the middle would shift those after it.
constexpr A kRiding[] = {
    {.armed = Yes},  // stunned
    {.kind = Timed, .armed = Yes, .next = RIDE_IDLE, .report = None, .time = 0.2f},
    kRideSignal,
    kRideSignal,
    kRideSignal,
    kRideSignal,
    kRideSignal,
    kRideTeleported,
    kRideSkill,
    kRideBullet,
    kRideBullet,
};
// Catches a missing or extra entry, 11 being right for 9115 to 9125, but not two that have changed
// places.
static_assert(std::size(kRiding) == RIDE_SKILL_3 - RIDE_BE_STUNNED + 1);

}  // namespace

// Accepts any number: 9123 gives kRiding[8], while negative ones and those between the two tables
// get the holding action. The reference points into a constant table, so it stays valid for the
// whole run.
const VHPCAction& VHPCAction::Of(int actionIndex) {
  if (actionIndex >= 0 && actionIndex <= kLast) return kActions[actionIndex];
  if (actionIndex >= RIDE_BE_STUNNED && actionIndex <= RIDE_SKILL_3)
    return kRiding[actionIndex - RIDE_BE_STUNNED];
  return kActions[0];  // holds
}
