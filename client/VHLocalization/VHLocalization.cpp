/*
 * Passes loading on to the string table and translates between language numbers and name suffixes,
 * with English for unknown ones.
 */
#include "client/VHLocalization/VHLocalization.h"

#include <algorithm>
#include <iterator>

#include "client/VHLocalization/VHStringTable.h"

void VHLocalization::Initialize() {
  VHStringTable::Init();
}

void VHLocalization::RESetup() {
  VHStringTable::RESetup();
}

std::string_view VHLocalization::LangIDToExt(int lang) {
  const auto found = std::ranges::find(LangID, lang);
  // Both arrays share their positions: 36 is at 2 and gives "thai"; 5 isn't found and gives "eng".
  return LangExt[found == std::end(LangID) ? DEF_LANG_IDX : found - LangID];
}

int VHLocalization::LangExtToID(std::string_view langExt) {
  const auto found = std::ranges::find(LangExt, langExt);
  return LangID[found == std::end(LangExt) ? DEF_LANG_IDX : found - LangExt];
}

bool VHLocalization::IsSupportLanguage(int systemLanguage) {
  return std::ranges::find(LangID, systemLanguage) != std::end(LangID);
}
