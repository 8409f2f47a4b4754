/*
 * Builds the animation clips of the player characters from two tables, one of named poses and one
 * of motions that string those poses together. For a tribe and gender, MakeCharacterMotions goes
 * through the motions, picks the variant for the weapon and has ClipOf turn the line into keys
 * over time. ClipOf asks PoseOf for the bones at a key, and PoseOf lays the named poses over
 * "stand" one after another, so a later name wins. The finished clips are JSON text, gathered by
 * action number, copied for the riders' numbers and only then put into the world.
 */
#include <algorithm>
#include <array>
#include <cmath>
#include <map>
#include <sstream>

#include "client/VHDataTable/VHAssetDataTable/VHPCAnimDataTable.h"
#include "engine/base/Format.h"
#include "tools/content/Characters.h"
#include "tools/content/art/Art.h"
#include "tools/content/art/Bones.h"
#include "tools/content/art/Shapes.h"

using engine::Format;
using engine::Value;
using engine::Vec3;

// A pose names how far each bone is turned, in degrees: x bends forwards or swings a limb back, z
// spreads the right side. "+" lays one pose over another. Bones that none of them names stand as
// in "stand". With "@" in front, the numbers move the bone instead; "%" gives its size.
static const std::map<std::string_view, std::string_view> kPoses = {
    {"stand",
     "Bip01 0 0 0  @Bip01 0 .95 0  Spine 0 0 0  Head 0 0 0  LeftArm 4 0 -12  L_ForeArm -14 0 0  "
     "LeftHand 0 0 0  RightArm 4 0 12  R_ForeArm -14 0 0  RightHand 0 0 0  "
     "LeftLeg -2 0 -4  L_Calf 4 0 0  LeftFoot -2 0 0  RightLeg -2 0 4  R_Calf 4 0 0  "
     "RightFoot -2 0 0  Sword -14 0 -8  L_SSang -14 0 8  R_SSang -14 0 -8  "
     "Lute 0 180 32  @Lute 0 .2 -.19  Cape 6 0 0  %Sword 1 1 1  %L_SSang 1 1 1  %R_SSang 1 1 1"},
    {"free", "%Sword .01 .01 .01  %L_SSang .01 .01 .01  %R_SSang .01 .01 .01"},
    {"breath", "Spine 2 0 0  LeftArm 2 0 -15  RightArm 2 0 15  Head -2 0 0  Cape 9 0 0"},
    {"proud",
     "Spine -4 0 0  Head 3 0 0  LeftArm 2 0 -24  L_ForeArm -34 0 0  RightArm 2 0 24  R_ForeArm -34 "
     "0 0  RightLeg -8 0 9  LeftLeg 4 0 -7  Cape 10 0 0  Sword 158 -40 26  L_SSang 158 40 -26  "
     "R_SSang 158 -40 26"},
    {"proud_left", "R_SSang 36 0 -34"},  // that tribe's right hand has a spear
    {"folded", "LeftArm -32 0 -6  L_ForeArm -82 50 0  RightArm -36 0 6  R_ForeArm -82 -50 0"},
    // Steps
    {"left", "LeftLeg -50 0 0  L_Calf 28 0 0  RightLeg 34 0 0  R_Calf 48 0 0"},
    {"right", "RightLeg -50 0 0  R_Calf 28 0 0  LeftLeg 34 0 0  L_Calf 48 0 0"},
    // One leg carries while the other swings past it.
    {"on_left", "@Bip01 0 .98 0  LeftLeg -4 0 0  L_Calf 12 0 0  RightLeg -22 0 0  R_Calf 96 0 0"},
    {"on_right", "@Bip01 0 .98 0  RightLeg -4 0 0  R_Calf 12 0 0  LeftLeg -22 0 0  L_Calf 96 0 0"},
    {"runs", "Spine 12 0 0  Head -8 0 0  @Bip01 0 .92 0  Cape 42 0 0"},
    {"arms_left", "LeftArm 34 0 -12  L_ForeArm -70 0 0  RightArm -32 0 12  R_ForeArm -80 0 0"},
    {"arms_right", "RightArm 34 0 12  R_ForeArm -70 0 0  LeftArm -32 0 -12  L_ForeArm -80 0 0"},
    {"arms_low", "LeftArm 2 0 -14  L_ForeArm -76 0 0  RightArm 2 0 14  R_ForeArm -76 0 0"},
    {"dash",
     "Spine 34 0 0  Head -28 0 0  LeftArm 62 0 -20  RightArm 62 0 20  L_ForeArm -6 0 0  "
     "R_ForeArm -6 0 0  @Bip01 0 .86 0  Cape 64 0 0"},
    {"low",
     "@Bip01 0 .78 0  LeftLeg -50 0 -14  L_Calf 66 0 0  LeftFoot -16 0 0  RightLeg -18 0 16  "
     "R_Calf 60 0 0  RightFoot -40 0 0"},
    {"wide",
     "@Bip01 0 .88 0  LeftLeg -28 0 -12  L_Calf 36 0 0  LeftFoot -8 0 0  RightLeg 16 0 14  "
     "R_Calf 20 0 0  RightFoot -34 0 0"},
    {"lunge",
     "@Bip01 0 .76 .16  LeftLeg -64 0 -6  L_Calf 66 0 0  RightLeg 36 0 10  R_Calf 16 0 0  "
     "Spine 12 0 0"},
    {"air",
     "@Bip01 0 1.5 0  LeftLeg -60 0 -6  L_Calf 84 0 0  RightLeg 12 0 6  R_Calf 40 0 0  "
     "LeftFoot 30 0 0  RightFoot 30 0 0  Cape 50 0 0"},
    {"turn1", "Bip01 0 120 0"},
    {"turn2", "Bip01 0 240 0"},
    // Weapons. The way to fight is put behind the name; without one of its own, a weapon is moved
    // like a sword.
    {"guard",
     "RightArm -30 0 14  R_ForeArm -52 -12 0  LeftArm -14 0 -22  L_ForeArm -64 24 0  "
     "Sword 126 0 0  R_SSang 126 0 0  L_SSang 126 0 0  Spine 3 -14 0  Head 0 14 0"},
    {"up",
     "RightArm -158 0 16  R_ForeArm -34 0 0  LeftArm -40 0 -34  L_ForeArm -40 0 0  "
     "Sword 130 0 0  R_SSang 130 0 0  L_SSang 130 0 0  Spine -8 18 0"},
    {"cut",
     "RightArm -42 -24 6  R_ForeArm -10 0 0  LeftArm 30 0 -36  L_ForeArm -30 0 0  "
     "Sword 160 0 0  R_SSang 160 0 0  L_SSang 160 0 0  Spine 22 -26 0  Head -14 20 0"},
    {"side",
     "RightArm -80 74 8  R_ForeArm -16 0 0  LeftArm -20 0 -40  L_ForeArm -50 0 0  "
     "Sword 164 0 0  R_SSang 164 0 0  L_SSang 164 0 0  Spine 4 34 0  Head 0 -26 0"},
    {"across",
     "RightArm -80 -54 0  R_ForeArm -22 0 0  LeftArm 10 0 -46  L_ForeArm -40 0 0  "
     "Sword 164 0 0  R_SSang 164 0 0  L_SSang 164 0 0  Spine 8 -38 0  Head 0 30 0"},
    {"thrust",
     "RightArm -86 -8 0  R_ForeArm -4 0 0  LeftArm 46 0 -40  L_ForeArm -20 0 0  "
     "Sword 178 0 0  R_SSang 178 0 0  L_SSang 178 0 0  Spine 12 -30 0  Head -6 24 0"},
    {"parry",
     "RightArm -74 -20 6  R_ForeArm -68 -20 0  LeftArm -60 0 -10  L_ForeArm -80 20 0  "
     "Sword 80 0 60  R_SSang 80 0 60  L_SSang 80 0 -60  Spine -4 0 0"},
    // The left hand has a sword of its own.
    {"guard_twin", "LeftArm -34 0 -20  L_ForeArm -58 14 0"},
    {"up_twin", "LeftArm -150 0 -22  L_ForeArm -30 0 0"},
    {"cut_twin", "LeftArm -46 26 -4  L_ForeArm -10 0 0"},
    {"side_twin", "LeftArm -80 -74 -8  L_ForeArm -14 0 0  Spine 4 0 0  Head 0 0 0"},
    {"across_twin", "LeftArm -80 40 0  L_ForeArm -20 0 0  Spine 12 0 0  Head 0 0 0"},
    {"thrust_twin", "LeftArm -84 8 0  L_ForeArm -4 0 0  Spine 16 0 0  Head -8 0 0"},
    // The left hand swings the sabre.
    {"guard_left",
     "LeftArm -30 0 -14  L_ForeArm -52 12 0  RightArm -14 0 22  R_ForeArm -64 -24 0  "
     "Spine 3 14 0  Head 0 -14 0"},
    {"up_left",
     "LeftArm -158 0 -16  L_ForeArm -34 0 0  RightArm -40 0 34  R_ForeArm -40 0 0  "
     "Spine -8 -18 0"},
    {"cut_left",
     "LeftArm -42 24 -6  L_ForeArm -10 0 0  RightArm 30 0 36  R_ForeArm -30 0 0  "
     "Spine 22 26 0  Head -14 -20 0"},
    {"side_left",
     "LeftArm -80 -74 -8  L_ForeArm -16 0 0  RightArm -20 0 40  R_ForeArm -50 0 0  "
     "Spine 4 -34 0  Head 0 26 0"},
    {"across_left",
     "LeftArm -80 54 0  L_ForeArm -22 0 0  RightArm 10 0 46  R_ForeArm -40 0 0  "
     "Spine 8 38 0  Head 0 -30 0"},
    {"thrust_left",
     "LeftArm -86 8 0  L_ForeArm -4 0 0  RightArm 46 0 40  R_ForeArm -20 0 0  "
     "Spine 12 30 0  Head -6 -24 0"},
    // Both hands hold the shaft or the long hilt.
    {"guard_two", "RightArm -26 0 12  R_ForeArm -60 -34 0  LeftArm -40 30 -4  L_ForeArm -62 26 0"},
    {"up_two", "LeftArm -150 0 -4  L_ForeArm -40 30 0"},
    {"cut_two", "LeftArm -52 34 0  L_ForeArm -14 0 0"},
    // Music: one hand on the neck, the other on the strings.
    {"guard_lute",
     "Lute 0 0 58  @Lute -.02 .12 .21  RightArm -14 0 20  R_ForeArm -74 -50 0  "
     "LeftArm -40 0 -24  L_ForeArm -70 10 0  Spine 2 0 0  Head 10 -10 0"},
    {"up_lute",
     "Lute 0 0 52  @Lute -.02 .16 .22  RightArm -36 0 34  R_ForeArm -86 -30 0  "
     "LeftArm -42 0 -24  L_ForeArm -74 10 0  Spine -8 0 0  Head -4 0 0"},
    {"cut_lute",
     "Lute 0 0 62  @Lute -.02 .1 .22  RightArm -16 0 30  R_ForeArm -40 -30 0  "
     "LeftArm -40 0 -24  L_ForeArm -70 10 0  Spine 10 0 0  Head 6 0 0"},
    {"side_lute",
     "Lute 0 0 58  @Lute -.02 .12 .21  RightArm -60 50 10  R_ForeArm -20 0 0  "
     "LeftArm -40 0 -24  L_ForeArm -70 10 0  Spine 0 20 0  Head 0 -16 0"},
    {"across_lute",
     "Lute 0 0 58  @Lute -.02 .12 .21  RightArm -30 -30 10  R_ForeArm -70 -50 0  "
     "LeftArm -40 0 -24  L_ForeArm -70 10 0  Spine 4 -18 0  Head 0 12 0"},
    {"thrust_lute",
     "Lute 0 0 58  @Lute -.02 .12 .21  RightArm -84 0 4  R_ForeArm -8 0 0  "
     "LeftArm -40 0 -24  L_ForeArm -70 10 0  Spine 8 -16 0  Head 0 10 0"},
    {"parry_lute",
     "Lute 0 0 90  @Lute 0 .3 .3  RightArm -70 0 10  R_ForeArm -60 -20 0  "
     "LeftArm -70 0 -10  L_ForeArm -60 20 0"},
    // Everything else
    {"sit",
     "@Bip01 0 .3 0  LeftLeg -80 -58 0  L_Calf 150 0 0  LeftFoot 50 0 0  RightLeg -80 58 0  R_Calf "
     "150 0 0  RightFoot 50 0 0  LeftArm -22 0 -10  L_ForeArm -44 0 0  RightArm -22 0 10  "
     "R_ForeArm -44 0 0  Cape -4 0 0"},
    {"throne",
     "@Bip01 0 .52 0  LeftLeg -86 -8 0  L_Calf 86 0 0  RightLeg -86 8 0  R_Calf 86 0 0  "
     "LeftArm -20 0 -20  L_ForeArm -60 0 0  RightArm -20 0 20  R_ForeArm -60 0 0"},
    {"pray", "LeftArm -44 20 0  L_ForeArm -80 14 0  RightArm -44 -20 0  R_ForeArm -80 -14 0"},
    {"glory",
     "LeftArm -150 0 -34  L_ForeArm -14 0 0  RightArm -150 0 34  R_ForeArm -14 0 0  Spine -10 0 0  "
     "Head -14 0 0"},
    {"point",
     "RightArm -88 0 0  R_ForeArm -2 0 0  LeftArm 20 0 -24  L_ForeArm -60 0 0  Spine 6 -20 0"},
    {"bow",
     "Spine 48 0 0  Head 14 0 0  LeftArm -48 22 0  L_ForeArm -66 14 0  RightArm -48 -22 0  "
     "R_ForeArm -66 -14 0"},
    {"reach", "Spine 44 0 0  RightArm -60 0 6  R_ForeArm -6 0 0  Head -14 0 0"},
    {"drink", "RightArm -62 -14 10  R_ForeArm -112 -14 0  Head -24 0 0  Spine -10 0 0"},
    {"sway_left", "Spine 14 0 -26  Head 16 0 -22  LeftArm -16 0 -52  RightArm 14 0 30"},
    {"sway_right", "Spine 14 0 26  Head 16 0 22  LeftArm 14 0 -30  RightArm -16 0 52"},
    {"fish", "RightArm -52 0 8  R_ForeArm -34 0 0  LeftArm -48 0 -8  L_ForeArm -44 10 0"},
    {"cast",
     "RightArm -150 0 8  R_ForeArm -60 0 0  LeftArm -130 0 -8  L_ForeArm -70 10 0  Spine -10 0 0"},
    // Hands that draw a circle gather strength.
    {"gather",
     "LeftArm -100 0 -34  L_ForeArm -36 20 0  RightArm -30 0 26  R_ForeArm -82 -30 0  Spine 4 18 "
     "0"},
    {"gather_on",
     "RightArm -100 0 34  R_ForeArm -36 -20 0  LeftArm -30 0 -26  L_ForeArm -82 30 0  "
     "Spine 4 -18 0"},
    {"hit",
     "Spine -34 12 0  Head 26 0 0  LeftArm -66 0 -36  L_ForeArm -20 0 0  RightArm -66 0 36  "
     "R_ForeArm -20 0 0  @Bip01 0 .86 -.12  LeftLeg -40 0 -8  L_Calf 26 0 0  RightLeg 8 0 10  "
     "R_Calf 42 0 0"},
    {"knees",
     "@Bip01 0 .5 0  LeftLeg -10 0 -6  L_Calf 96 0 0  RightLeg -14 0 6  R_Calf 100 0 0  "
     "LeftFoot 50 0 0  RightFoot 50 0 0  Spine 26 0 0  Head 30 0 0"},
    {"dead",
     "@Bip01 0 .14 -.3  Bip01 -88 0 0  LeftArm 0 0 -60  RightArm 0 0 54  LeftLeg 0 0 -10  "
     "RightLeg -12 0 12  R_Calf 24 0 0  Head 0 30 0  Cape 0 0 0"},
    {"swim", "Bip01 76 0 0  @Bip01 0 .7 0  Head -54 0 0  LeftArm -170 0 -10  RightArm -170 0 10"},
    {"stroke",
     "Bip01 72 0 0  @Bip01 0 .74 0  Head -50 0 0  LeftArm -60 0 -76  RightArm -60 0 76  "
     "LeftLeg 16 0 -20  RightLeg 16 0 20  L_Calf 40 0 0  R_Calf 40 0 0"},
};

// How each weapon is moved, first its own way, then a more common one.
static std::string_view WayOf(Weapon weapon) {
  using enum Weapon;
  // The result is a suffix that PoseOf puts behind a pose name to look for a variant, such as
  // "cut" and "_two" for "cut_two". A pose without that variant stays as it is, so a new suffix
  // needs entries only for the poses that differ.
  switch (weapon) {
    case Zither:
    case Mandolin:
    case Lute:
      // These variants also move the Lute bone itself: "stand" keeps it at z -.19, "guard_lute"
      // brings it to .21. Poses without a "_lute" entry leave it where "stand" has it.
      return "_lute";
    case TwinSwords:
      // The "_twin" entries do not name the right arm, which therefore keeps the plain sword
      // movement while the left arm gets its own.
      return "_twin";
    case BroadSabre:
      // The "_left" entries need not turn the weapon, because the plain poses laid beneath them
      // already turn Sword, R_SSang and L_SSang.
      return "_left";
    case GreatSabre:
    case Spear:
      // Only "guard", "up" and "cut" have a "_two" entry. In "side", "across", "thrust" and
      // "parry" these weapons move like a sword.
      return "_two";
    default:
      // With an empty suffix PoseOf finds the plain pose again and lays it a second time, which
      // changes nothing.
      return "";
  }
}

enum Wrap { kOnce, kLoop };

// The actions of a character by their numbers. Where a motion is given for three weapons, the
// numbers are those of each kind. The poses share the time evenly; "*3" holds one for three shares.
struct Motion {
  // The place in the array is the kind of weapon, counted from 0 here and from 1 in WeaponOf. A 0
  // marks an empty place and is skipped, so 0 can't serve as an action number.
  std::array<int, 3> actions;
  // A looping motion has to end on the pose it began with, as the lines below do, or the character
  // jumps when the clip starts over.
  Wrap wrap;
  // Length of the whole clip, from the first key to the last. Adding a pose to a line makes the
  // steps between poses shorter, not the clip longer.
  float seconds;
  // Spaces part the keys, "+" joins the poses within one key, and a star with its digit stands at
  // the end of a key and holds for the whole of it, as in "cut+low*2".
  const char* poses;
};
constexpr std::array<int, 3> Only(int action) {
  // The number sits in the first place, so such a motion is made just once, with the way of the
  // tribe's first weapon.
  return {action, 0, 0};
}
constexpr std::array<int, 3> Each(int first, int step = 1) {
  // The step lets several lines share a range. Each(16, 4) gives 16, 20 and 24, and with the lines
  // starting at 17, 18 and 19 the numbers 16 to 27 are filled without a clash. Each(66, 10) gives
  // 66, 76 and 86 in the same manner.
  return {first, first + step, first + 2 * step};
}
static constexpr float kAttack = kAttackFrames / 30.f, kSkill = kSkillFrames / 30.f;
// Order within a key matters. In "sit+breath+sit" the second "sit" takes back the arms and the
// cape, so that of "breath" only Spine 2 0 0 and Head -2 0 0 remain. An action number used in two
// lines would silently keep the clip of the later one.
static const Motion kMotions[] = {
    {Only(1), kOnce, 1, "low+pray low+pray stand"},
    {Only(2), kLoop, 3.2f, "stand breath stand"},
    {Only(100), kLoop, 3.6f, "proud proud+breath+proud proud"},
    {Only(101), kLoop, 3.6f, "proud+wide proud+breath+proud+wide proud+wide"},
    {Each(3), kLoop, 2, "guard+wide guard+wide+guard guard+low+guard guard+wide"},
    {Only(6), kLoop, .64f,
     "runs+left+arms_left runs+on_left+arms_low runs+right+arms_right runs+on_right+arms_low "
     "runs+left+arms_left"},
    {Each(7), kLoop, .64f,
     "guard+runs+left guard+runs+on_left guard+runs+right guard+runs+on_right guard+runs+left"},
    {Only(50), kLoop, .44f, "dash+left dash+on_left dash+right dash+on_right dash+left"},
    {Each(10), kOnce, .6f, "stand up guard+wide"},
    {Each(13), kOnce, .6f, "guard+wide up stand"},
    {Each(16, 4), kOnce, kAttack, "guard+wide up+wide cut+lunge cut+lunge guard+wide"},
    {Each(17, 4), kOnce, kAttack, "guard+wide side+wide across+lunge side+wide guard+wide"},
    {Each(18, 4), kOnce, kAttack,
     "guard+wide up+wide thrust+lunge across+wide thrust+lunge guard+wide"},
    {Each(19, 4), kOnce, kAttack,
     "guard+wide across+wide+turn1 side+wide+turn2 cut+lunge guard+wide"},
    {Each(28), kOnce, .5f, "guard+wide parry+low guard+wide"},
    {Only(31), kOnce, .4f, "stand hit stand"},
    {Only(32), kLoop, 1.4f, "sway_left+low sway_right+low sway_left+low"},
    {Only(33), kOnce, 1.3f, "hit knees dead dead"},
    {Only(34), kOnce, 1, "stand cast fish"},
    {Only(35), kLoop, 2.4f, "fish fish+breath+fish fish"},
    {Only(36), kOnce, .8f, "fish cast fish"},
    {Only(37), kOnce, 1.2f, "cast glory stand"},
    {Only(38), kOnce, 1.2f, "cast bow stand"},
    {Only(39), kOnce, .8f, "stand reach+low stand"},
    {Only(40), kOnce, 1.6f, "stand drink*3 stand"},
    {Only(41), kOnce, 3, "sway_left sway_right sway_left sway_right stand"},
    {Only(42), kOnce, 1, "stand low sit"},
    {Only(43), kLoop, 3.6f, "sit sit+breath+sit sit"},
    {Only(44), kOnce, .9f, "sit low stand"},
    {Only(45), kOnce, 1.6f, "stand bow*2 stand"},
    {Only(46), kOnce, 1.2f, "stand point*2 stand"},
    {Only(47), kOnce, 1.6f, "stand glory stand glory stand"},
    {Only(48), kOnce, 1, "stand low sit+pray"},
    {Only(49), kLoop, 3, "sit+pray sit+breath+pray sit+pray"},
    {Only(51), kOnce, .3f, "stand low"},
    {Only(52), kOnce, .6f, "low dash+left"},
    {Only(53), kOnce, .2f, "dash+left wide+glory"},
    {Only(54), kLoop, .6f, "wide+glory wide+glory"},
    {Only(55), kOnce, .4f, "low stand"},
    {Only(56), kOnce, 1, "stand folded+wide point+lunge stand"},
    {Only(57), kOnce, 1, "stand pray+wide point+lunge stand"},
    {Only(58), kOnce, 1, "stand glory gather+wide"},
    {Only(59), kLoop, 2, "gather+wide glory+low gather_on+wide pray+low gather+wide"},
    {Only(60), kOnce, 1.2f, "gather+low glory+wide point+lunge stand"},
    {Only(61), kOnce, 1.4f, "stand pray+low glory+wide stand"},
    {Only(62), kOnce, 1.4f, "stand pray glory stand"},
    {Each(63), kOnce, 1.4f, "stand pray+wide up+wide glory stand"},
    {Each(66, 10), kOnce, kSkill, "guard+wide up+wide cut+lunge side+wide across+lunge guard+wide"},
    {Each(67, 10), kOnce, kSkill, "guard+wide side+low across+lunge up+wide cut+lunge guard+wide"},
    {Each(68, 10), kOnce, kSkill, "guard+wide up+low up+air cut+air cut+low guard+wide"},
    {Each(69, 10), kOnce, kSkill,
     "guard+wide across+low across+turn1 side+turn2 thrust+lunge guard+wide"},
    {Each(70, 10), kOnce, kSkill,
     "guard+wide thrust+lunge up+wide thrust+lunge side+wide thrust+lunge guard+wide"},
    {Each(71, 10), kOnce, kSkill,
     "guard+wide side+low side+turn1+air across+turn2+air cut+lunge guard+wide"},
    {Each(72, 10), kOnce, kSkill, "guard+wide up+wide cut+lunge up+wide cut+lunge guard+wide"},
    {Each(73, 10), kOnce, kSkill, "guard+wide glory+low up+air up+air cut+low*2 guard+wide"},
    {Each(74, 10), kOnce, kSkill,
     "guard+wide across+wide side+lunge across+lunge up+air cut+low guard+wide"},
    {Each(75, 10), kOnce, kSkill,
     "guard+wide pray+low up+turn1+air cut+turn2+air thrust+lunge*2 guard+wide"},
    {Each(115, 2), kOnce, kSkill,
     "guard+wide up+low side+turn1 across+turn2 cut+lunge thrust+lunge guard+wide"},
    {Each(116, 2), kOnce, kSkill,
     "guard+wide glory+low up+air side+turn1+air across+turn2+air cut+low guard+wide"},
    {Only(96), kOnce, .15f, "stand low"},
    {Only(97), kOnce, .4f, "low wide+glory"},
    {Only(98), kLoop, .4f, "wide+glory wide+glory"},
    {Only(99), kOnce, .25f, "low stand"},
    {Only(109), kLoop, 2, "stroke+wide stroke+wide"},
    {Only(110), kLoop, 1.4f, "swim stroke swim"},
    {Only(111), kLoop, 2, "pray pray+breath+pray pray"},
    {Only(112), kOnce, .8f, "pray+low stand"},
    {Only(113), kOnce, .8f, "stand throne"},
    {Only(114), kLoop, 3.4f, "throne throne+breath+throne throne"},
};
// Riders have motions of their own numbers. Nobody rides, so they look like those on foot.
static constexpr std::array<int, 2> kSameAs[] = {
    {102, 1},   {103, 2},   {104, 6},   {105, 16},   {106, 66},  {107, 2},   {108, 33},  {121, 65},
    {122, 112}, {123, 66},  {124, 67},  {125, 69},   {9115, 32}, {9116, 31}, {9117, 61}, {9118, 62},
    {9119, 63}, {9120, 64}, {9121, 65}, {9122, 112}, {9123, 66}, {9124, 67}, {9125, 69}, {9132, 66},
    {9134, 67}, {9135, 68}, {9136, 78}, {9137, 88},  {9138, 32},
};

// These need both hands: blades are out of sight meanwhile.
static constexpr std::string_view kHandsFull[] = {"sit",   "throne", "pray",   "bow",
                                                  "reach", "drink",  "fish",   "cast",
                                                  "swim",  "stroke", "gather", "gather_on"};

using Pose = std::map<std::string, Vec3>;  // by bone, with its mark in front

// Replaces the entry of a bone, it doesn't add to it: a pose that wants to change only z must
// still repeat x and y. Bones that the text doesn't name keep what was laid before.
static void Lay(Pose& pose, std::string_view turns) {
  std::istringstream in{std::string(turns)};
  std::string bone;
  // Reads groups of one name and three numbers, parted by any amount of space. The loop ends at
  // the first group that is not complete, so a missing number drops the rest of the pose without a
  // word.
  for (Vec3 v; in >> bone >> v.x >> v.y >> v.z;) pose[bone] = v;
}

// Gives the complete pose for one key of a motion, such as "guard+runs+left". The names are
// handled from left to right, each with its weapon variant straight after it, so "runs" still
// overrides the Spine that "guard_twin" or "guard" has set.
static Pose PoseOf(const std::string& names, std::string_view way, bool woman) {
  Pose pose;
  // "stand" names all the bones and marks found in the table, which gives every pose the same set
  // of entries. ClipOf relies on this when it looks up a bone in each key. A bone new to the table
  // has to be added to "stand" as well.
  Lay(pose, kPoses.at("stand"));
  std::istringstream in(names);
  for (std::string name; std::getline(in, name, '+');) {
    // A name that is not in the table makes at() throw, so a misspelt motion doesn't pass
    // unnoticed.
    Lay(pose, kPoses.at(name));
    // Shrinks the blades to a hundredth. No pose but "stand" sets the sizes back, so they stay
    // small through the names that follow, as in "sit+breath+sit". The lute has no size entry and
    // isn't affected.
    if (std::ranges::count(kHandsFull, name)) Lay(pose, kPoses.at("free"));
    // The variant goes over the plain pose and need only hold the differences: "cut_twin" changes
    // LeftArm from 30 0 -36 to -46 26 -4 and leaves the right arm alone. Since the lookup is by
    // name alone, a new pose called like an existing one plus a suffix becomes its variant.
    if (const auto own = kPoses.find(name + std::string(way)); own != kPoses.end())
      Lay(pose, own->second);
  }
  if (woman) {  // a narrower stand, the arms closer
    // This has to come after the last pose is laid, since Lay would overwrite the scaled numbers.
    // Only z, the spread, shrinks: in "stand" the legs go from 4 to 3 degrees and the arms from 12
    // to 9, on either side with its own sign.
    for (const char* limb : {"LeftLeg", "RightLeg", "LeftArm", "RightArm"}) pose[limb].z *= .75f;
  }
  return pose;
}

// Works in two passes. The first turns the line of poses into whole-body keys placed by share; the
// second turns these around into one list of keys for each bone, because the clip is stored by
// bone.
static Value ClipOf(const Motion& motion, std::string_view way, bool woman) {
  std::vector<std::pair<float, Pose>> keys;
  std::istringstream in(motion.poses);
  // Counts the shares used so far, which is also the place of the next key. It becomes time only
  // when the total is known.
  float shares = 0;
  for (std::string names; in >> names;) {
    const std::size_t star = names.find('*');
    // Reads a single digit after the star, so "*12" would count as 1. Without a star, npos makes
    // the substr below take the whole word.
    const int hold = star == names.npos ? 1 : names[star + 1] - '0';
    const Pose pose = PoseOf(names.substr(0, star), way, woman);
    keys.push_back({shares, pose});
    // A second key with the same pose at the last of its shares keeps the body still in between.
    // "stand drink*3 stand" puts "drink" at shares 1 and 3 and the last "stand" at 4.
    if (hold > 1) keys.push_back({shares + static_cast<float>(hold) - 1, pose});
    shares += static_cast<float>(hold);
  }
  Value::Members tracks;
  // Turns, positions and sizes of a bone are separate entries in a pose but belong in one track.
  // This map brings them together under the bare bone name.
  std::map<std::string, Value::Members> by_bone;
  // The first key supplies the list of bones for the whole clip, which works because the keys
  // share the same entries. A motion must name at least one pose, or there is no front().
  for (const auto& [bone, first] : keys.front().second) {
    Value::List list;
    // A bone that holds the same numbers in every key gets a single key from the loop below, which
    // keeps the clip small. Exact comparison will do, as equal poses come from the same text by
    // the same steps.
    const bool still =
        std::ranges::all_of(keys, [&](const auto& key) { return key.second.at(bone) == first; });
    for (const auto& [share, pose] : keys) {
      Value::List key = Short(pose.at(bone)).AsList();
      // The last key lies at shares - 1 and so falls exactly on the end of the motion. For "stand
      // drink*3 stand" with 1.6 seconds the total is 5, and the keys come at 0, .4, 1.2 and 1.6.
      // The lower bound of 1 prevents a division by zero when a motion has one pose.
      const float time = motion.seconds * share / std::max(shares - 1, 1.f);
      // The time goes in front of the bone's numbers, rounded to milliseconds like the length of
      // the clip, so the last key and the length agree.
      key.insert(key.begin(), std::round(time * 1000) / 1000);
      list.push_back(std::move(key));
      if (still) break;
    }
    const char* what = bone[0] == '@' ? "positions" : bone[0] == '%' ? "scales" : "turns";
    // The comparison yields 1 for positions and sizes, which cuts off the mark, and 0 for turns,
    // whose names have none. "@Bip01" and "Bip01" thus end up in the same track.
    by_bone[bone.substr(what[0] != 't')].push_back({what, std::move(list)});
  }
  for (auto& [bone, track] : by_bone) tracks.push_back({bone, std::move(track)});
  return Value::Members{{"length", std::round(motion.seconds * 1000) / 1000},
                        {"wrap", motion.wrap == kLoop ? "loop" : "once"},
                        {"tracks", std::move(tracks)}};
}

// Makes six bundles, one for each pair of tribe and gender. The clips differ between tribes
// through their weapons and between genders through the closer limbs in PoseOf.
void MakeCharacterMotions(World& world) {
  for (int tribe = 1; tribe <= 3; ++tribe) {
    for (int gender = 1; gender <= 2; ++gender) {
      // Starts empty for each bundle, so that no clip of another tribe or gender is carried over.
      std::map<int, std::string> clips;
      for (const Motion& motion : kMotions) {
        for (int i = 0; i < 3; ++i) {
          if (motion.actions[i] == 0) continue;
          // Motions with one number only reach this with i at 0, so even "proud" gets the variant
          // of the first weapon, as with "proud_left".
          const std::string_view way = WayOf(WeaponOf(tribe, i + 1));
          clips[motion.actions[i]] = engine::WriteJson(ClipOf(motion, way, gender == 2), false);
        }
      }
      // Must follow the loop above, since at() throws if the model has no clip yet. The model's
      // number also settles the weapon: 9135, 9136 and 9137 copy 68, 78 and 88, one skill as made
      // for the three kinds.
      for (const auto& [action, model] : kSameAs) clips[action] = clips.at(model);
      const std::string bundle = Format("character@c_0{0:D2}_{1:D3}_motion", tribe, gender);
      for (const auto& [action, clip] : clips)
        world.Put(bundle, engine::AssetType::Clip, Format("a_{0:D3}", action), clip);
    }
  }
}
