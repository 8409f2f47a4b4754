/*
 * Passes events, push topic choices and sign-ins on to the engine's services, and readies
 * notifications at the start. Initialize handles notifications first and then prepares analytics,
 * whose callback sets IsInitialized. Topic changes check that flag, while events are sent without
 * looking at it. Events meant for a single sending keep a flag in the preferences, so they stay
 * silent after a restart too.
 */
#include "client/VHFirebaseManager/VHFirebaseManager.h"

#include <charconv>

#include "client/VHApp/VHAppDef.h"
#include "client/VHDefine/VHPPK.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "engine/services/Preferences.h"
#include "engine/services/Services.h"

using engine::ThePreferences;
using engine::TheServices;

namespace {

// The enumerator's own spelling becomes the event's name, so renaming a member renames the event
// that is reported. A value without a case gets an empty name.
std::string_view NameOf(E_FB_LOG_TYPE type) {
#define NAME(member)          \
  case E_FB_LOG_TYPE::member: \
    return #member
  switch (type) {
    NAME(FIRST_EXECUTE);
    NAME(PRE_BUNDLE_LOAD);
    NAME(POST_BUNDLE_LOAD);
    NAME(LOGIN);
    NAME(LOGOUT);
    NAME(FIRST_CHAR_CREATE);
    NAME(LEVEL_20);
    NAME(LEVEL_51);
  }
#undef NAME
  return {};
}

// The device's description reads like "… API-33 …"; 0 if it doesn't.
int ApiLevel() {
  const std::string& system = TheServices().device->system_description;
  const auto dash = system.find('-');
  // Two characters must follow the dash, because from_chars below reads that far.
  if (dash == std::string::npos || system.size() < dash + 3) return 0;
  int level = 0;
  const char* digits = system.data() + dash + 1;
  const auto result = std::from_chars(digits, digits + 2, level);
  // Both characters must be digits: "API-33" gives 33, while "API-9 " stops after one digit and
  // gives 0.
  return result.ec == std::errc() && result.ptr == digits + 2 ? level : 0;
}

// Asks for the permission to notify, once per installation, and opens the channel.
void PrepareNotifications() {
  const int level = ApiLevel();
  // Leaves before the flag is written, so an unreadable level doesn't use up the one request.
  if (level == 0) return;
  engine::Notifications& notifications = *TheServices().notifications;
  if (ThePreferences().GetInt(VHPPK::IS_FIRST_NOTI_CHECK) == 0 && level >= 33 &&
      !notifications.IsAllowed())
    notifications.RequestPermission();
  // Channels exist from API 26 on. This stands outside the flag's check and so runs at each start.
  if (level >= 26)
    notifications.RegisterChannel({"default_channel", "Orvanel Reach", "Generic notifications", 3});
  ThePreferences().SetInt(VHPPK::IS_FIRST_NOTI_CHECK, 1);
}

// A missing flag counts as 1, which means not yet sent. It drops to 0 before the event goes out,
// so a second call returns at once.
void LogOnce(VHPPK::Key flag, E_FB_LOG_TYPE type) {
  if (ThePreferences().GetInt(flag, 1) != 1) return;
  ThePreferences().SetInt(flag, 0);
  VHFirebaseManager::LogEvent(type);
}

void LogWithAccount(E_FB_LOG_TYPE type, VHEnum::E_LOGIN_TYPE account) {
  // Indexed by the value of E_LOGIN_TYPE, so the order must match that enum.
  constexpr const char* kNames[] = {"EDITOR", "GOOGLE", "GUEST", "APPLE", "FACEBOOK"};
  const auto index = static_cast<std::size_t>(account);
  // A negative value turns into a huge index in the cast and is dropped here as well.
  if (index >= std::size(kNames)) return;
  const engine::EventParameter parameter{kNames[index], 0};
  VHFirebaseManager::LogEvent(type, {&parameter, 1});
}

}  // namespace

void VHFirebaseManager::Initialize() {
  PrepareNotifications();
  TheServices().analytics->Prepare([](const std::string& problem) {
    // An empty problem text means success.
    IsInitialized = problem.empty();
    if (!IsInitialized) engine::LogError("Could not resolve all Firebase dependencies: " + problem);
  });
}

void VHFirebaseManager::LogEvent(E_FB_LOG_TYPE type,
                                 std::span<const engine::EventParameter> parameters) {
  TheServices().analytics->LogEvent(NameOf(type), parameters);
}

void VHFirebaseManager::ConditionalLogEvent_FirstExecute() {
  LogOnce(VHPPK::FB_LOG_FIRST_EXECUTE, E_FB_LOG_TYPE::FIRST_EXECUTE);
}

void VHFirebaseManager::ConditionalLogEvent_FirstCharCreate() {
  LogOnce(VHPPK::FB_LOG_FIRST_CREATE_AVATAR, E_FB_LOG_TYPE::FIRST_CHAR_CREATE);
}

void VHFirebaseManager::LogEvent_Lv20() {
  LogOnce(VHPPK::GB_LOG_FIRST_LV_20, E_FB_LOG_TYPE::LEVEL_20);
}

void VHFirebaseManager::LogEvent_Lv51() {
  LogOnce(VHPPK::GB_LOG_FIRST_LV_51, E_FB_LOG_TYPE::LEVEL_51);
}

void VHFirebaseManager::LogEvent_Login(VHEnum::E_LOGIN_TYPE type) {
  LogWithAccount(E_FB_LOG_TYPE::LOGIN, type);
}

void VHFirebaseManager::LogEvent_Logout(VHEnum::E_LOGIN_TYPE type) {
  LogWithAccount(E_FB_LOG_TYPE::LOGOUT, type);
}

void VHFirebaseManager::StartCheckPushEnableAsync(bool isDayTime, bool pushEnable) {
  SubscribeMessagingTopic(isDayTime ? FB_MSG_KEY_DAYTIME : FB_MSG_KEY_NIGHT, pushEnable);
}

// A call before IsInitialized is set, or without asset bundle mode, is dropped and not kept for
// later; the caller has to repeat it.
void VHFirebaseManager::SubscribeMessagingTopic(std::string_view topic, bool subscribe) {
  if (IsInitialized && VHAppDef::ASSET_BUNDLE_MODE)
    TheServices().analytics->SubscribeTopic(topic, subscribe, [] {});
}

void VHFirebaseManager::FirebaseSignIn(const std::string& credential,
                                       engine::SignIn::Completion callback) {
  // An empty credential is answered through the callback before this method returns, so callers
  // must be ready for it to run inside the call.
  if (credential.empty())
    callback({.error = "Credential null"});
  else
    TheServices().sign_in->Authenticate(credential, std::move(callback));
}
