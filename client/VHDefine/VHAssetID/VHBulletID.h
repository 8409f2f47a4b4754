#pragma once

// The numbers of projectiles, and who shoots which.
struct VHBulletID {
  static constexpr int BULLET_ID_PC = 10000000;
  static constexpr int BULLET_ID_MONSTER = 20000000;
  static constexpr int BULLET_ID_CATAPULT = 29999999;

  static constexpr int PC_BULLET_LIST[] = {189, 225, 273, 309, 417, 453};
  static constexpr int MONSTER_BULLET_LIST[] = {
      1,   4,   6,   8,   11,  13,  15,  16,  26,  28,  30,  32,  34,  46,
      49,  52,  55,  58,  61,  64,  73,  80,  86,  90,  93,  103, 112, 115,
      119, 122, 126, 130, 134, 145, 150, 153, 160, 170, 180, 210, 220};

  static constexpr int GetPCBulletID(int tribe, int resIdx) {
    return BULLET_ID_PC + tribe * 1000 + resIdx;
  }
  static constexpr int GetMonsterBulletID(int resIdx) { return BULLET_ID_MONSTER + resIdx; }
  static constexpr int GetCatapultBulletID() { return BULLET_ID_CATAPULT; }

  // The bullet of a player's action, for GetPCBulletID; 0 for none.
  static int GetPCBulletNumber(int actionIndex);
  // The bullet of a monster model (0 for none) and what happens where it hits.
  static void GetMonsterBulletID(int mobResIdx, int& bulletID, int& explosionFxID,
                                 int& explosionParentType);
};
