#pragma once

#include <string_view>

// The languages of the client, by the device's system-language numbers. English stands in for
// others.
struct VHLocalization {
  static constexpr int KOREAN = 23, ENGLISH = 10, THAI = 36;
  static constexpr int LangID[] = {KOREAN, ENGLISH, THAI};
  static constexpr std::string_view LangExt[] = {"kor", "eng", "thai"};
  static constexpr int DEF_LANG_IDX = 1;

  static void Initialize();  // the built-in texts
  static void RESetup();     // those of the bundle over them

  static std::string_view LangIDToExt(int lang);
  static int LangExtToID(std::string_view langExt);
  static bool IsSupportLanguage(int systemLanguage);
};
