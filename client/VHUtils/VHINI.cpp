/*
 * Turns INI text into a map of sections, each a map of keys to values, and answers look-ups from
 * it. LoadFromResource and LoadFromBundle only fetch the text; Load parses it and first drops what
 * was there. If the text can't be fetched, Load isn't called and the earlier content stays.
 */
#include "client/VHUtils/VHINI.h"

#include "client/VHCommon/VHUpperRooms.h"
#include "client/VHUtils/VHLines.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"

void VHINI::Load(std::string_view txt) {
  _INI.clear();
  Section* current = nullptr;
  VHForEachLine(RemoveUTF8BOM(txt), [&](std::string_view line, int number) {
    line = engine::Trim(line);
    if (line.empty() || line[0] == '#') return true;
    if (line[0] == '[') {
      const auto close = line.find(']');
      if (close != std::string_view::npos && close > 1) {
        // A section that comes again goes on filling the same map. The pointer stays good, as
        // std::map doesn't move its elements on insertion.
        current = &_INI[engine::ToLower(line.substr(1, close - 1))];
        return true;
      }
    }
    const auto equals = line.find('=');
    if (!current || equals == std::string_view::npos || equals == 0) return true;

    std::string key = engine::ToLower(engine::Trim(line.substr(0, equals)));
    std::string_view value = engine::Trim(line.substr(equals + 1));
    // The search starts at 1, so a leading '#' belongs to the value: "#FF00 # red" gives "#FF00".
    if (const auto comment = value.find('#', 1); comment != std::string_view::npos)
      value = engine::Trim(value.substr(0, comment));
    // A second entry for the same key ends the reading; the first value and whatever was read
    // before it remain.
    if (current->try_emplace(key, value).second) return true;
    engine::LogError(engine::Format("VHINI.Load> ERROR({0})!! {1}", number,
                                    "the key stands twice in its section: " + key));
    return false;
  });
}

void VHINI::LoadFromResource(std::string_view resPath) {
  if (const auto text = VHUpperRooms::ResourceText(resPath))
    Load(*text);
  else
    engine::LogError(engine::Format("VHINI.LoadFromResource> Failed to Load({0})!!", resPath));
}

void VHINI::LoadFromBundle(std::string_view bundleName, std::string_view assetName) {
  if (const auto text = VHUpperRooms::BundleText(bundleName, assetName))
    Load(*text);
  else
    engine::LogError(engine::Format("VHINI.LoadFromBundle> Failed to Load({0})!!", assetName));
}

std::string VHINI::GetVal(std::string_view section, std::string_view key) const {
  const auto found = _INI.find(section);
  if (found == _INI.end()) return {};
  const auto value = found->second.find(key);
  return value == found->second.end() ? std::string() : value->second;
}

std::string_view VHINI::RemoveUTF8BOM(std::string_view text) {
  // In UTF-8 the mark takes three bytes.
  if (text.starts_with("\uFEFF")) text.remove_prefix(3);
  return text;
}
