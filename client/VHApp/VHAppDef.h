#pragma once

#include <string>
#include <string_view>

// What one deployment of the client differs in. The texts come from the settings file; what stands
// here serves a client on the same machine as its practice server.
struct VHAppDef {
  static constexpr bool ASSET_BUNDLE_MODE = true;
  static constexpr bool USE_LIVE_CDN = true;
  static constexpr bool USE_SOCIAL_LOGIN = true;
  static constexpr int LOCATE_PORT = 50001;
  static inline float UTC_OFFSET = 8;  // hours that server time is ahead; design data may change it

  static inline std::string IP_ADDRESS = "127.0.0.1";  // of the locator server
  static inline std::string LIVE_CDN_URL = "http://127.0.0.1:50080/AssetBundle";
  static inline std::string DEV_CDN_URL = "http://127.0.0.1:50080/AssetBundle";
  static inline std::string MARKET_GOOGLE, TERMS_URL, EN_TERMS_URL, PRIVACY_URL, EN_PRIVACY_URL,
      OPERATION_URL, EN_OPERATION_URL, NOTICE_URL, EN_NOTICE_URL, HOME_URL, EN_HOME_URL,
      SERVICE_CENTER_URL, EN_SERVICE_CENTER_URL, RANDOM_INFO_URL, EN_RANDOM_INFO_URL;

  // Sign-in. Without a password the platform sign-in is refused: none is built in.
  static inline std::string GOOGLE_CLIENT_ID, PLATFORM_LOGIN_PWD, DEV_LOGIN_ID, DEV_LOGIN_PWD;

  // The service that translates the world chat, and its key. Without both nothing is translated.
  static inline std::string TRANSLATION_URL, TRANSLATION_KEY;

  // Lines of "NAME = value" with the names above, and comments that start with '#'. A later call
  // changes only what its text names.
  static void LoadSettings(std::string_view text);
  // settings.ini of that folder, and over it local/settings.ini with what stays on this machine.
  static void LoadSettingsFiles(const std::string& folder);
};
