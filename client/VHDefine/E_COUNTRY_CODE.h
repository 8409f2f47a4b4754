#pragma once

// The service country, fixed from the device language when the client starts. It selects texts,
// help pages and the rules for names.
enum class E_COUNTRY_CODE : int { NONE = -1, KR = 0, THAI = 1, PH = 2 };

// The value behind VH_GLOBAL_DATA::COUNTRY_CODE, here for the rooms below it.
struct VHCountry {
  static inline E_COUNTRY_CODE COUNTRY_CODE = E_COUNTRY_CODE::NONE;
};
