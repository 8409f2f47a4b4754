/*
 * Gives names to the numbers of texts that the core and many screens share. Each number is written
 * with the suffix _str, which yields a plain int for the code and a mark that the build can search
 * for. The constants hold no text themselves, so a new one needs an entry in the string tables as
 * well.
 */
#pragma once

// A text's number in the string tables. The build looks for each number that is written like this,
// and names those without a text: 10031_str.
consteval int operator""_str(unsigned long long id) {
  return static_cast<int>(id);
}

// Texts of the core, the patch and the network, and those that many screens share.
struct VHStrID {
  // Short answers and button texts, numbered from 1 without a gap.
  static constexpr int YES = 1_str;
  static constexpr int NO = 2_str;
  static constexpr int CONFIRM = 3_str;
  static constexpr int UPDATE = 4_str;

  // Messages of the start and the download. 110 has no name here, so don't take this group for an
  // unbroken run.
  static constexpr int CHECKING_UPDATE = 100_str;
  static constexpr int CONNECTING_SERVER = 101_str;
  static constexpr int CONSENT_ITEMS = 102_str;
  static constexpr int DOWNLOADING = 103_str;
  static constexpr int BACK_DOWNLOADING = 104_str;
  static constexpr int DOWNLOAD_COMPLETE_TITLE = 105_str;
  static constexpr int DOWNLOAD_COMPLETE = 106_str;
  static constexpr int LOADING_DATA = 107_str;
  // Whoever shows this text has to fill in {0}, or the user sees the placeholder instead of the
  // code.
  static constexpr int LOCAL_ERROR = 108_str;  // {0}: a code of VHError
  static constexpr int FAIL_SEND_PACKET = 109_str;
  static constexpr int DOWNLOAD_INTERRUPTED = 111_str;
  static constexpr int NO_ROOM_FOR_DATA = 112_str;

  // Failures of the connection itself run from 900 to 907; those from 1000 on concern the account
  // or the move to a zone.
  static constexpr int NET_ERR_SYSTEM = 900_str;
  static constexpr int NET_ERR_NETWORK = 901_str;
  static constexpr int NET_ERR_MAINTENANCE = 902_str;
  static constexpr int NET_ERR_NO_SERVER = 903_str;
  static constexpr int NET_ERR_DISCONNECTED = 904_str;
  static constexpr int NET_ERR_VERSION = 905_str;
  static constexpr int NET_ERR_UNKNOWN = 906_str;
  static constexpr int NET_ERR_FAIL_CONNECT = 907_str;

  // These run from 1000 to 1014 without a gap. Keep each number with its text when adding one,
  // since the order of the lines has no effect.
  static constexpr int NET_ERR_LOGIN_FAIL = 1000_str;
  static constexpr int NET_ERR_TOO_MANY_USERS = 1001_str;
  static constexpr int NET_ERR_INVALID_ACCOUNT = 1002_str;
  static constexpr int NET_ERR_DELETED_ACCOUNT = 1003_str;
  static constexpr int NET_ERR_UNVERIFIED_ACCOUNT = 1004_str;
  static constexpr int NET_ERR_WRONG_PASSWORD = 1005_str;
  static constexpr int NET_ERR_LIMITED_ACCOUNT = 1006_str;
  static constexpr int NET_ERR_UNUSABLE_ACCOUNT = 1007_str;
  static constexpr int NET_ERR_CONNECTED_ACCOUNT = 1008_str;
  static constexpr int NET_ERR_CHECKING_ACCOUNT = 1009_str;
  static constexpr int NET_ERR_INVALID_IP = 1010_str;
  static constexpr int NET_ERR_NO_ZONE_TO_MOVE = 1011_str;
  static constexpr int NET_ERR_LIMITED_NUM_PLAYERS = 1012_str;
  static constexpr int NET_ERR_CAN_NOT_HANDLE = 1013_str;
  static constexpr int NET_ERR_GUARD_MONSTER_EXIST = 1014_str;

  // Why something can't be done
  static constexpr int NO_PERMISSION = 10226_str;
  // A separate text from BAG_LACKS_SLOTS.
  static constexpr int BAG_FULL = 10227_str;
  static constexpr int BAG_LACKS_SLOTS = 10301_str;
  static constexpr int NOT_ENOUGH_GOLD = 10527_str;
  static constexpr int NOT_ENOUGH_SILVER = 10528_str;
  static constexpr int NOT_ENOUGH_KILL_POINTS = 10555_str;
  // The general refusal; the entries around it name a particular reason.
  static constexpr int NOT_NOW = 11213_str;
  static constexpr int NOT_WHILE_STUNNED = 11988_str;
  static constexpr int LEVEL_TOO_LOW = 12183_str;
  static constexpr int NOT_WHILE_DEFEATED = 12555_str;
  static constexpr int NO_LIST = 12787_str;  // the server's list could not be asked for
  static constexpr int NOT_WHILE_TRAVELLING = 12814_str;
  static constexpr int NOT_IN_THIS_PLACE = 96019_str;
  static constexpr int NOT_IN_WORLD_WAR = 98101_str;
  static constexpr int CHOOSE_ITEM = 100368_str;
  static constexpr int NOT_WHILE_FIGHTING = 100676_str;
  // This and the next are two texts about quest items with neighbouring numbers, easily confused.
  static constexpr int QUEST_ITEM_IS_NEEDED = 991001_str;  // it can't be sold
  static constexpr int KEEP_QUEST_ITEM = 991002_str;

  // Formats
  static constexpr int MINUTES = 10346_str;
  static constexpr int SECONDS = 10347_str;
  // One text for both units, so minutes and seconds needn't be joined from the two above.
  static constexpr int MINUTES_SECONDS = 10510_str;
  static constexpr int RANK = 10554_str;
};
