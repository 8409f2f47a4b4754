/*
 * Goes by Unicode's general category "other letter", so combining vowel signs don't count.
 */
#include "engine/base/Letters.h"

#include <unicode/uchar.h>

bool engine::IsLetterWithoutCase(char32_t c) {
  return u_charType(static_cast<UChar32>(c)) == U_OTHER_LETTER;
}
