#pragma once

// Numbers of the whole game. SQ marks squared distances: that is how the client compares them.
struct VHGameDef {
  static constexpr float POST_DELTA_TIME = 0.0333f;  // seconds of a fixed step
  static constexpr int CHAR_SELECT_SCENE_ZONE_INDEX = 0;

  // Level caps
  static constexpr int MAX_SEONG_LV = 112;
  static constexpr int MAX_GAP_LV = 145;
  static constexpr int MAX_KYUNG_LV = 157;
  static constexpr int MAX_TAE_KYUNG_LV = 169;

  // Slots of the world
  static constexpr int MAX_NUM_AVATAR_OBJECTS = 300;
  static constexpr int MAX_NUM_NPC_OBJECTS = 100;
  static constexpr int MAX_NUM_MONSTER_OBJECTS = 300;
  static constexpr int MAX_NUM_ITEM_OBJECTS = 100;
  static constexpr int MAX_NUM_ITEM_STORAGE_OBJECTS = 200;
  static constexpr int MAX_NUM_EFFECT_OBJECTS = 100;
  static constexpr int MAX_NUM_BULLET_OBJECTS = 100;

  // Distances
  static constexpr float DIST_SQ_100_X_100 = 10000;  // 100 units, squared
  static constexpr float DIST_SQ_1_X_1 = 1;
  static constexpr float DIST_SQ_40_X_40 = 1600;
  static constexpr float DIST_SQ_30_X_30 = 900;

  // Automatic hunting
  static constexpr float AH_DIST_SQ_FOR_FIND_TARGET = 225;
  static constexpr float AH_VALID_TARGET_DIST_SQ = 625;  // a target stays valid within 25 units
  static constexpr float ATK_DIST_RATE_IN_HIPM = 1.5f;   // attack range while hunting in place

  static constexpr float DIST_SQ_20_X_20 = 400;
  static constexpr float DIST_SQ_15_X_15 = 225;
  static constexpr float PLAYER_BATTLE_STATE_TIME_TH = 5;  // seconds

  // Characters
  static constexpr int MAX_PC_SLOT_SIZE = 9;
  static constexpr int MAX_PC_DISPLAY_SLOT_SIZE = 3;
  static constexpr int EQUIP_SLOT_COUNT = 12;
  static constexpr float DEF_PC_RUN_SPEED = 5;  // units a second

  // NPCs
  static constexpr float DIST_SQ_TH_APPROACH_NPC = 6.25f;
  static constexpr float DIST_SQ_TH_COMMUNICATE_WITH_NPC = 4;  // close enough to talk

  // Money, stacks and growth
  static constexpr int MAX_SILVER_AMOUNT = 2'000'000'000;
  static constexpr int TRIBE_STORAGE_WITHDRAW_SILVER = 100'000'000;
  static constexpr int MAX_NUM_ITEM_DUPLICATION = 999'999;
  static constexpr int LIMIT_MAX_STAT_POTIONITEM_VALUE = 100;
  static constexpr int LIMIT_MAX_STAT_POTIONITEM_VALUE_SIN = 200;
  static constexpr int EHANCE_MULTIPLE_VALUE = 1;
  static constexpr float DIST_SQ_FROM_PARTY_SKILL_POS_TO_PLAYER_POS = 1;

  // Long jump
  static constexpr float LONG_JUMP_Y_RATE = 1.5f;
  static constexpr float LONG_JUMP_SPEED_H = 10;
  static constexpr float LONG_JUMP_MIN_DIST_SQ = 9;

  // Skills and buffs
  static constexpr int LEARN_SKILL_WITH_BOOK_START_INDEX = 58;
  static constexpr int JEWEL_BUFF_START_INDEX = 11;
  static constexpr int JEWEL_BUFF_END_INDEX = 21;

  // What is drawn and heard
  static constexpr float MAX_DIST_SQ_FOR_EFFECT = 900;  // farther effects of others are not shown
  static constexpr float MAX_DIST_SQ_FOR_OBJ_OUTLINE_1 = 225;
  static constexpr float MAX_DIST_SQ_FOR_OBJ_OUTLINE_2 = 256;
  static constexpr float MAX_DIST_SQ_FOR_OBJ_SHADOW_1 = 900;  // shadows on below this
  static constexpr float MAX_DIST_SQ_FOR_OBJ_SHADOW_2 = 961;  // and off above this
  static constexpr int MAX_NUM_3D_SOUNDS = 20;
  static constexpr float MAX_DIST_FOR_3D_SOUND = 30;  // silent from here
  static constexpr float MAX_DIST_SQ_FOR_3D_SOUND = 900;

  // Community
  static constexpr int MAX_MESSAGE_SZIE = 80;
  static constexpr int LIMIT_FRIENDS_LIST = 30;
  static constexpr int MAX_PRIVATE_SHOP_NAME = 20;
  static constexpr int MAX_NUM_REGIST_PRIVATE_SHOP = 25;
  static constexpr int MAX_ATTENDANDCE_COUNT = 21;
  static constexpr int MAX_ATTENDANDCE_COUNT_SEVEN = 7;

  // Set while starting and loading
  static inline int MAX_NUM_CATAPULT_BULLETS = 500;
  static inline int MAX_NICKNAME_LENGTH = 12;  // in weights: a Hangul or Thai character counts 2
};
