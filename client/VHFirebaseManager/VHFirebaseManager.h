#pragma once

#include <span>
#include <string>
#include <string_view>

#include "client/VHDefine/E_LOGIN_TYPE.h"
#include "engine/services/Analytics.h"
#include "engine/services/SignIn.h"

enum class E_FB_LOG_TYPE {
  FIRST_EXECUTE = 0,
  PRE_BUNDLE_LOAD = 1,
  POST_BUNDLE_LOAD = 2,
  LOGIN = 3,
  LOGOUT = 4,
  FIRST_CHAR_CREATE = 5,
  LEVEL_20 = 8,
  LEVEL_51 = 9,
};

// What the client tells the outside services of a player's life, and the push topics it follows.
class VHFirebaseManager {
 public:
  static void Initialize();  // IsInitialized follows on a later frame, or never
  static inline bool IsInitialized = false;

  static void LogEvent(E_FB_LOG_TYPE type, std::span<const engine::EventParameter> parameters = {});
  // Once per installation.
  static void ConditionalLogEvent_FirstExecute();
  static void ConditionalLogEvent_FirstCharCreate();
  static void LogEvent_Lv20();
  static void LogEvent_Lv51();
  static void LogEvent_PreBundleLoad() { LogEvent(E_FB_LOG_TYPE::PRE_BUNDLE_LOAD); }
  static void LogEvent_PostBundleLoad() { LogEvent(E_FB_LOG_TYPE::POST_BUNDLE_LOAD); }
  static void LogEvent_Login(VHEnum::E_LOGIN_TYPE type);
  static void LogEvent_Logout(VHEnum::E_LOGIN_TYPE type);

  // Follows or leaves the topic of the day or of the night. Nobody waits for the outcome.
  static void StartCheckPushEnableAsync(bool isDayTime, bool pushEnable);
  static void SubscribeMessagingTopic(std::string_view topic, bool subscribe);
  static constexpr std::string_view FB_MSG_KEY_DAYTIME = "Advertise.Daytime";
  static constexpr std::string_view FB_MSG_KEY_NIGHT = "Advertise.Night";

  // With the token of the platform's account. The callback runs on the main thread.
  static void FirebaseSignIn(const std::string& credential, engine::SignIn::Completion callback);
};
