#pragma once

// Texts of the core, the patch and the network, by their number in the string tables.
struct VHStrID {
  static constexpr int YES = 1;
  static constexpr int NO = 2;
  static constexpr int CONFIRM = 3;
  static constexpr int UPDATE = 4;

  static constexpr int CHECKING_UPDATE = 100;
  static constexpr int CONNECTING_SERVER = 101;
  static constexpr int CONSENT_ITEMS = 102;
  static constexpr int DOWNLOADING = 103;
  static constexpr int BACK_DOWNLOADING = 104;
  static constexpr int DOWNLOAD_COMPLETE_TITLE = 105;
  static constexpr int DOWNLOAD_COMPLETE = 106;
  static constexpr int LOADING_DATA = 107;
  static constexpr int LOCAL_ERROR = 108;  // {0}: a code of VHError
  static constexpr int FAIL_SEND_PACKET = 109;

  static constexpr int NET_ERR_SYSTEM = 900;
  static constexpr int NET_ERR_NETWORK = 901;
  static constexpr int NET_ERR_MAINTENANCE = 902;
  static constexpr int NET_ERR_NO_SERVER = 903;
  static constexpr int NET_ERR_DISCONNECTED = 904;
  static constexpr int NET_ERR_VERSION = 905;
  static constexpr int NET_ERR_UNKNOWN = 906;
  static constexpr int NET_ERR_FAIL_CONNECT = 907;

  static constexpr int NET_ERR_LOGIN_FAIL = 1000;
  static constexpr int NET_ERR_TOO_MANY_USERS = 1001;
  static constexpr int NET_ERR_INVALID_ACCOUNT = 1002;
  static constexpr int NET_ERR_DELETED_ACCOUNT = 1003;
  static constexpr int NET_ERR_UNVERIFIED_ACCOUNT = 1004;
  static constexpr int NET_ERR_WRONG_PASSWORD = 1005;
  static constexpr int NET_ERR_LIMITED_ACCOUNT = 1006;
  static constexpr int NET_ERR_UNUSABLE_ACCOUNT = 1007;
  static constexpr int NET_ERR_CONNECTED_ACCOUNT = 1008;
  static constexpr int NET_ERR_CHECKING_ACCOUNT = 1009;
  static constexpr int NET_ERR_INVALID_IP = 1010;
  static constexpr int NET_ERR_NO_ZONE_TO_MOVE = 1011;
  static constexpr int NET_ERR_LIMITED_NUM_PLAYERS = 1012;
  static constexpr int NET_ERR_CAN_NOT_HANDLE = 1013;
  static constexpr int NET_ERR_GUARD_MONSTER_EXIST = 1014;
};
