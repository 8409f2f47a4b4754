#pragma once

namespace VHEnum {
// The sounds of the interface and of events, by their number in the sound bundle. Numbers reckoned
// from others, as of a weapon's hits, need no name here.
enum E_EXTRA_SOUND_TYPE : int {
  SERVER_SELECT_SOUND = 1,
  TEXT_INPUT_SOUND = 2,
  MSG_BTN_SOUND = 3,
  TRADE_ITEM_MOVED = 10,
  LEVEL_UP = 28,
  JEWEL_SET = 58,
  START_BIMU = 80,
  ENHANCE_SUCCESS_WEAPON = 82,
  ENHANCE_FAIL_WEAPON = 83,
  ENHANCE_DESTORY_WEAPON = 84,
  ENHANCE_SUCCESS_ETC = 85,
  ENHANCE_FAIL_ETC = 86,
  ENHANCE_DESTORY_ETC = 87,
  EAT_STAT_POTION_1 = 88,
  EAT_STAT_POTION_2 = 89,
  EAT_STAT_POTION_3 = 90,
  WAR_COUNTING = 101,
  ZONE49TYPE_START = 102,
  OPEN_TUTORIAL = 104,
  QUEST_NOTICE = 105,
  QUEST_COMPLETE = 106,
  UP_DOWN_SUCCESS = 113,
  UP_DOWN_FAIL = 114,
  EXTRA_SOUND_153 = 153,  // the first of the tower, up to 188
  EXTRA_SOUND_188 = 188,
  WHISPER = 191,
  EXTRA_SOUND_192 = 192,  // composed
  TRIBE_STONE_BROKE = 193,
  COLLECTION_COMPLETE = 202,
  PARTY_SKILL_START = 418,
  PARTY_SKILL_COMPLETE = 419,
  EXTRA_SOUND_501 = 501,  // silver
  EXTRA_SOUND_502 = 502,  // a potion comes
  EXTRA_SOUND_503 = 503,  // a potion is drunk
  EXTRA_SOUND_504 = 504,
  EXTRA_SOUND_505 = 505,  // a weapon is put on
  EXTRA_SOUND_506 = 506,  // other equipment
  EXTRA_SOUND_507 = 507,
  EXTRA_SOUND_508 = 508,
  EXTRA_SOUND_509 = 509,
  EXTRA_SOUND_510 = 510,
  EXTRA_SOUND_511 = 511,
  EXTRA_SOUND_513 = 513,
  EXTRA_SOUND_514 = 514,
};
}  // namespace VHEnum
