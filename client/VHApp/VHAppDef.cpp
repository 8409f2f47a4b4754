/*
 * Reads deployment settings from text into the static strings of VHAppDef. A table pairs each name
 * with the address of its string, and LoadSettings looks every line up in it. Only strings listed
 * there can be set.
 */
#include "client/VHApp/VHAppDef.h"

#include <algorithm>

#include "client/VHUtils/VHLines.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/services/File.h"

namespace {

struct Setting {
  std::string_view name;
  std::string* value;
};
// Makes the name in the file and the member from one word, so the two can't differ.
#define SETTING(name) \
  { #name, &VHAppDef::name }
const Setting kSettings[] = {
    SETTING(IP_ADDRESS),         SETTING(LIVE_CDN_URL),
    SETTING(DEV_CDN_URL),        SETTING(MARKET_GOOGLE),
    SETTING(TERMS_URL),          SETTING(EN_TERMS_URL),
    SETTING(PRIVACY_URL),        SETTING(EN_PRIVACY_URL),
    SETTING(OPERATION_URL),      SETTING(EN_OPERATION_URL),
    SETTING(NOTICE_URL),         SETTING(EN_NOTICE_URL),
    SETTING(HOME_URL),           SETTING(EN_HOME_URL),
    SETTING(SERVICE_CENTER_URL), SETTING(EN_SERVICE_CENTER_URL),
    SETTING(RANDOM_INFO_URL),    SETTING(EN_RANDOM_INFO_URL),
    SETTING(GOOGLE_CLIENT_ID),   SETTING(PLATFORM_LOGIN_PWD),
    SETTING(DEV_LOGIN_ID),       SETTING(DEV_LOGIN_PWD),
    SETTING(TRANSLATION_URL),    SETTING(TRANSLATION_KEY),
};
#undef SETTING

}  // namespace

void VHAppDef::LoadSettings(std::string_view text) {
  VHForEachLine(text, [](std::string_view line, int) {
    line = engine::Trim(line);
    if (line.empty() || line[0] == '#') return true;
    // Splits at the first '=', so "HOME_URL = a=b" gives the value "a=b". A known name without '='
    // is logged and keeps its value, while "HOME_URL =" empties it.
    const auto equals = line.find('=');
    const std::string_view name = engine::Trim(line.substr(0, equals));
    const auto found = std::ranges::find(kSettings, name, &Setting::name);
    if (equals != std::string_view::npos && found != std::end(kSettings))
      *found->value = engine::Trim(line.substr(equals + 1));
    else  // the value stays out of the log: it may be a secret
      engine::LogError(
          engine::Format("VHAppDef.LoadSettings> No setting is named {0}.",
                         equals == std::string_view::npos ? "so (a line without '=')" : name));
    return true;
  });
}

void VHAppDef::LoadSettingsFiles(const std::string& folder) {
  // The local file is read second, so its values win; a file that can't be read is passed over.
  for (const char* file : {"/settings.ini", "/local/settings.ini"})
    if (const auto text = engine::ReadFile(folder + file)) LoadSettings(*text);
}
