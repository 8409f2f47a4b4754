/*
 * Copies one row's country code, language and nickname limit into global settings, overwriting the
 * previous ones.
 */
#include "client/VHApp/VHServiceCountry.h"

#include "client/VHApp/VHAppOption.h"
#include "client/VHGame/VHGameDef/VHGameDef.h"

void VHServiceCountry::Apply() const {
  VHCountry::COUNTRY_CODE = code;
  VHAppOption::Language = language;
  VHGameDef::MAX_NICKNAME_LENGTH = maxNicknameLength;
}
