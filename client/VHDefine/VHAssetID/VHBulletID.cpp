/*
 * Decides which projectile belongs to a player's action or a monster's model. Both lookups go
 * through FindBullet and their own table of pairs, where a missing shooter gives 0. Players get
 * the bare number, which the caller passes to GetPCBulletID; monsters get the finished ID and also
 * the effect of the hit.
 */
#include "client/VHDefine/VHAssetID/VHBulletID.h"

#include <span>

#include "client/VHDefine/VHAssetID/VHEffectID.h"

struct Shot {
  int shooter, bullet;
};

// Returns the first match, so a second entry for the same shooter would have no effect. 0 can mean
// "none" because every bullet in the tables is above 0.
static int FindBullet(std::span<const Shot> shots, int shooter) {
  for (const Shot& shot : shots) {
    if (shot.shooter == shooter) return shot.bullet;
  }
  return 0;
}

// Several actions may share a bullet, as 92, 94, 95, 9124 and 9125 share 453. Action 86 gives 189,
// which GetPCBulletID turns into 10002189 for tribe 2.
int VHBulletID::GetPCBulletNumber(int actionIndex) {
  static constexpr Shot kShots[] = {{86, 189}, {87, 225}, {89, 273}, {90, 309},   {91, 417},
                                    {92, 453}, {94, 453}, {95, 453}, {9124, 453}, {9125, 453}};
  return FindBullet(kShots, actionIndex);
}

void VHBulletID::GetMonsterBulletID(int mobResIdx, int& bulletID, int& explosionFxID,
                                    int& explosionParentType) {
  static constexpr int kCatapult = 115;
  static constexpr Shot kShots[] = {
      {1, 1},     {2, 4},     {12, 6},    {14, 8},    {19, 11},   {24, 13},   {30, 220},
      {33, 15},   {35, 16},   {49, 170},  {65, 180},  {69, 26},   {72, 210},  {73, 28},
      {78, 30},   {81, 32},   {84, 34},   {95, 46},   {96, 49},   {101, 52},  {103, 55},
      {107, 58},  {109, 61},  {111, 64},  {114, 73},  {121, 80},  {122, 80},  {137, 86},
      {139, 90},  {140, 93},  {153, 103}, {168, 112}, {173, 115}, {178, 119}, {183, 122},
      {187, 126}, {192, 130}, {197, 134}, {212, 145}, {216, 150}, {217, 153}, {225, 160}};
  // The catapult has a fixed ID outside the sum of base and number, its own explosion and the only
  // parent type of 1, so it is settled before the table is searched.
  if (mobResIdx == kCatapult) {
    bulletID = BULLET_ID_CATAPULT;
    explosionFxID = VHEffectID::CATAPULT_PROJ_EXPLOSION;
    explosionParentType = 1;
    return;
  }
  const int number = FindBullet(kShots, mobResIdx);
  // The base is added only to a real number: model 30 gives 220 and so 20000220, while a model
  // without a bullet must give 0 and not 20000000.
  bulletID = number > 0 ? GetMonsterBulletID(number) : 0;
  // These two are set even when there is no bullet, so bulletID is the one to test.
  explosionFxID = VHEffectID::BULLET_HIT;
  explosionParentType = 0;
}
