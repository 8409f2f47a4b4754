#pragma once

#include "client/VHDefine/E_COUNTRY_CODE.h"
#include "client/VHLocalization/VHLocalization.h"

// What a service country fixes.
struct VHServiceCountry {
  int language;
  E_COUNTRY_CODE code;
  int maxNicknameLength;

  void Apply() const;  // the texts stay until they are read again
};

// By country code.
inline constexpr VHServiceCountry kServiceCountries[] = {
    {VHLocalization::KOREAN, E_COUNTRY_CODE::KR, 12},
    {VHLocalization::THAI, E_COUNTRY_CODE::THAI, 20},
    {VHLocalization::ENGLISH, E_COUNTRY_CODE::PH, 12},  // and all other languages
};
