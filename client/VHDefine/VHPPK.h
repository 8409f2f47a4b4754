/*
 * Gathers the names under which the client keeps settings and small states on the device. What
 * counts there is the string, not the constant: a constant can be renamed freely, but with a
 * changed string the value saved by an earlier run is no longer found. Most constants equal their
 * strings; GB_LOG_FIRST_LV_20, GB_LOG_FIRST_LV_51, LOGIN_ID and LOGIN_PWD don't.
 */
#pragma once

#include <string_view>

// The keys of the device's preferences. LOGIN_PWD names a secret: it never stands among them.
struct VHPPK {
  using Key = std::string_view;
  // The keys of this group start with OPT_ in both name and string. Each string has to be unique,
  // or two options would overwrite each other.
  static constexpr Key OPT_ENABLE_PUSH = "OPT_ENABLE_PUSH";
  static constexpr Key OPT_ENABLE_NIGHT_PUSH = "OPT_ENABLE_NIGHT_PUSH";
  // The spelling WISPER is part of the stored key, so correcting it in the string would drop the
  // saved choice.
  static constexpr Key OPT_RECEIVE_WISPER_REQUEST = "OPT_RECEIVE_WISPER_REQUEST";
  static constexpr Key OPT_RECEIVE_BIMU_REQUEST = "OPT_RECEIVE_BIMU_REQUEST";
  static constexpr Key OPT_RECEIVE_TRADE_REQUEST = "OPT_RECEIVE_TRADE_REQUEST";
  static constexpr Key OPT_RECEIVE_FRIEND_REQUEST = "OPT_RECEIVE_FRIEND_REQUEST";
  static constexpr Key OPT_RECEIVE_REQUEST_TO_JOIN_PARTY = "OPT_RECEIVE_REQUEST_TO_JOIN_PARTY";
  static constexpr Key OPT_RECEIVE_REQUEST_TO_JOIN_GUILD = "OPT_RECEIVE_REQUEST_TO_JOIN_GUILD";
  static constexpr Key OPT_RECEIVE_INVITATION_REQUEST = "OPT_RECEIVE_INVITATION_REQUEST";
  static constexpr Key OPT_SHOW_GUILD_FLAG = "OPT_SHOW_GUILD_FLAG";
  static constexpr Key OPT_SHOW_CHAR_VIEW_COSTUME = "OPT_SHOW_CHAR_VIEW_COSTUME";
  static constexpr Key OPT_AUTO_HUNT_TYPE = "OPT_AUTO_HUNT_TYPE";
  // The two skill indexes and the condition below have keys of their own, so each can be saved
  // without touching the others.
  static constexpr Key OPT_SINGLE_TARGET_ATTACK_SKILL_INDEX =
      "OPT_SINGLE_TARGET_ATTACK_SKILL_INDEX";
  static constexpr Key OPT_MULTI_TARGET_ATTACK_SKILL_INDEX = "OPT_MULTI_TARGET_ATTACK_SKILL_INDEX";
  static constexpr Key OPT_MULTI_TARGET_SKILL_ACTIVE_CONDITION =
      "OPT_MULTI_TARGET_SKILL_ACTIVE_CONDITION";
  static constexpr Key OPT_ENABLE_MAP_TOUCH_MOVE = "OPT_ENABLE_MAP_TOUCH_MOVE";
  static constexpr Key OPT_UNIFY_PC_ATTIRE = "OPT_UNIFY_PC_ATTIRE";
  static constexpr Key OPT_ENABLE_SHADOW = "OPT_ENABLE_SHADOW";
  static constexpr Key OPT_ENABLE_EFFECT = "OPT_ENABLE_EFFECT";
  static constexpr Key OPT_ENABLE_ENV_EFFECT = "OPT_ENABLE_ENV_EFFECT";
  static constexpr Key OPT_FRAME_RATE_INDEX = "OPT_FRAME_RATE_INDEX";
  static constexpr Key OPT_ENABLE_EFFECT_SOUND = "OPT_ENABLE_EFFECT_SOUND";
  static constexpr Key OPT_ENABLE_BGM_SOUND = "OPT_ENABLE_BGM_SOUND";
  static constexpr Key OPT_LANGUAGE = "OPT_LANGUAGE";

  // From here on the keys lack the prefix OPT_, so a search for that prefix finds only the group
  // above.
  static constexpr Key CONFIRM_USE_AGREE = "CONFIRM_USE_AGREE";
  static constexpr Key SERVER_SELECT = "SERVER_SELECT";
  static constexpr Key AUTO_HUNT_MODE = "AUTO_HUNT_MODE";
  static constexpr Key GM_SPEED = "GM_SPEED";
  // The camera is spread over four keys, and a reader has to allow for some of them being absent,
  // as on the first run.
  static constexpr Key INGAME_CAM_ROT_X = "INGAME_CAM_ROT_X";
  static constexpr Key INGAME_CAM_ROT_Y = "INGAME_CAM_ROT_Y";
  static constexpr Key INGAME_CAM_DIST = "INGAME_CAM_DIST";
  static constexpr Key INGAME_CAM_LOCK = "INGAME_CAM_LOCK";
  static constexpr Key LEFT_MENU_OPEN_STATE = "LEFT_MENU_OPEN_STATE";
  static constexpr Key IS_TUTORIAL_PLAYED = "IS_TUTORIAL_PLAYED";
  static constexpr Key IS_FIRST_NOTI_CHECK = "IS_FIRST_NOTI_CHECK";
  // These three are followed by "_" and the name of the character.
  static constexpr Key CHAT_BAN_TIME = "CHAT_BAN_TIME";
  // For a character named Hero the full key is "CHAT_BAN_COUNT_Hero". Characters on one device
  // thus have separate bans, and the bare key alone finds none of them.
  static constexpr Key CHAT_BAN_COUNT = "CHAT_BAN_COUNT";
  static constexpr Key CHAT_BAN_DURATION = "CHAT_BAN_DURATION";

  static constexpr Key FB_LOG_FIRST_EXECUTE = "FB_LOG_FIRST_EXECUTE";
  static constexpr Key FB_LOG_FIRST_CREATE_AVATAR = "FB_LOG_FIRST_CREATE_AVATAR";
  // The string begins with FB, unlike the constant. Search for both spellings when tracing this
  // key or the next.
  static constexpr Key GB_LOG_FIRST_LV_20 = "FB_LOG_FIRST_LV_20";
  static constexpr Key GB_LOG_FIRST_LV_51 = "FB_LOG_FIRST_LV_51";
  static constexpr Key QIQONG_MENU = "QIQONG_MENU";
  static constexpr Key GACHA_DRAGON_SKIP = "GACHA_DRAGON_SKIP";
  // The string has a VH_ in front that the constant lacks.
  static constexpr Key LOGIN_ID = "VH_LOGIN_ID";
  // Don't pass this key to code that writes the preferences; it only names the entry wherever the
  // secret is kept.
  static constexpr Key LOGIN_PWD = "VH_LOGIN_PWD";
};
