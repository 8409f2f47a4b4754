/*
 * Keeps the texts in a list of entries, with a map from id to position in that list, and fills
 * both from comma-separated lines. Init empties the table and loads the built-in texts. RESetup
 * puts the bundle's texts over them without clearing, so it has to come after Init, and ids that
 * the bundle lacks keep their text. Both try the chosen language first, then English.
 */
#include "client/VHLocalization/VHStringTable.h"

#include <algorithm>
#include <charconv>

#include "client/VHApp/VHAppOption.h"
#include "client/VHCommon/VHUpperRooms.h"
#include "client/VHLocalization/VHLocalization.h"
#include "client/VHUtils/VHLines.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"

using engine::Format;

std::vector<VHStringTable::Entry> VHStringTable::_Entries;
std::unordered_map<int, std::size_t> VHStringTable::_IndexOf;

namespace {

void ReplaceAll(std::string& text, std::string_view from, std::string_view to) {
  // The search resumes behind the inserted text, so a replacement that contains the pattern isn't
  // replaced again. The pattern must not be empty.
  for (std::size_t at = 0; (at = text.find(from, at)) != std::string::npos; at += to.size())
    text.replace(at, from.size(), to);
}

bool ReadID(std::string_view text, int& id) {
  // from_chars takes a minus sign but no plus.
  if (text.starts_with('+')) text.remove_prefix(1);
  const auto result = std::from_chars(text.data(), text.data() + text.size(), id);
  // The whole text must be used up, so "12a" is refused.
  return result.ec == std::errc() && result.ptr == text.data() + text.size();
}

}  // namespace

std::string VHStringTable::Get(int id) {
  if (id <= 0) return Format("InvalidID - {0}", id);
  const auto found = _IndexOf.find(id);
  return found == _IndexOf.end() ? Format("{0}_!S", id) : _Entries[found->second].text;
}

std::string VHStringTable::GetNicknameReplaceString(int id) {
  // Set stores no id below 1, so 0 gives "0_!S" here, not Get's InvalidID text.
  if (!_IndexOf.contains(id)) return Format("{0}_!S", id);
  std::string text = Get(id);
  ReplaceAll(text, "[UserName]", VHUpperRooms::CurAvatarName());
  return text;
}

int VHStringTable::GetKey(std::string_view txt) {
  if (txt.empty()) return 0;
  // If several ids share a text, the one added first is returned.
  const auto found = std::ranges::find(_Entries, txt, &Entry::text);
  return found == _Entries.end() ? 0 : found->id;
}

void VHStringTable::Set(int id, std::string str) {
  if (id <= 0) {
    engine::LogError(Format("VHStringTable.Set> Invalid id({0})!!", id));
    return;
  }
  // The size before the push is the position the new entry will get. A known id keeps its place
  // and only its text changes.
  const auto [place, is_new] = _IndexOf.try_emplace(id, _Entries.size());
  if (is_new)
    _Entries.push_back({id, std::move(str)});
  else
    _Entries[place->second].text = std::move(str);
}

void VHStringTable::Init() {
  _Entries.clear();
  _IndexOf.clear();
  LoadFromResource();
}

void VHStringTable::RESetup() {
  LoadFromBundle();
}

void VHStringTable::LoadFromResource() {
  auto asset = LoadFromResource(VHAppOption::Language);
  Load(asset ? asset : LoadFromResource(VHLocalization::ENGLISH));
}

void VHStringTable::LoadFromBundle() {
  auto asset = LoadFromBundle(VHAppOption::Language);
  Load(asset ? asset : LoadFromBundle(VHLocalization::ENGLISH));
}

std::optional<std::string> VHStringTable::LoadFromResource(int language) {
  return VHUpperRooms::ResourceText(
      Format("localization/string_table/def_str_table_{0}", VHLocalization::LangIDToExt(language)));
}

std::optional<std::string> VHStringTable::LoadFromBundle(int language) {
  return VHUpperRooms::BundleText("localization@string_table",
                                  Format("str_table_{0}", VHLocalization::LangIDToExt(language)));
}

void VHStringTable::Load(const std::optional<std::string>& asset) {
  // With neither language found, the table stays as it is.
  if (asset) Read(*asset, Set);
}

void VHStringTable::Read(std::string_view asset,
                         const std::function<void(int id, std::string text)>& add) {
  bool is_header = true;
  VHForEachLine(asset, [&](std::string_view line, int number) {
    const auto comma = line.find(',');
    if (comma == std::string_view::npos || comma == 0) return true;
    // The first line with a usable comma is taken as the header, whatever it holds.
    if (std::exchange(is_header, false)) return true;

    const std::string_view id_text = engine::Trim(line.substr(0, comma));
    int id = 0;
    if (!ReadID(id_text, id)) {
      engine::LogError(Format("VHStringTable.Load> Invalid id - {0} . {1}", id_text, number));
      return true;
    }
    // Only the first comma separates: "7,a,b" gives id 7 and the text "a,b".
    std::string text(engine::Trim(line.substr(comma + 1)));
    // Quotes go after the trimming, so blanks just inside them survive.
    std::erase(text, '"');
    ReplaceAll(text, "\\n", "\n");
    add(id, std::move(text));
    return true;
  });
}
