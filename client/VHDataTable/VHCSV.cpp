/*
 * Reads comma-separated text in two steps: the Load methods keep the text and note where its rows
 * begin, and Row cuts one row into fields on request. The fields are views into the object's own
 * buffers, so another Row or Load call invalidates them. VHCSVGroups walks the bracketed values
 * inside one cell, and GetValues copies them out.
 */
#include "client/VHDataTable/VHCSV.h"

#include <algorithm>
#include <cstring>
#include <fstream>
#include <iterator>

#include "client/VHCommon/VHUpperRooms.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"

static std::string_view TrimBlanks(std::string_view text) {
  while (!text.empty() && text.front() == ' ') text.remove_prefix(1);
  while (!text.empty() && text.back() == ' ') text.remove_suffix(1);
  return text;
}

// Quotes count as blanks, so a comment may stand behind some.
static bool IsComment(std::string_view rest) {
  // A line feed is not skipped here, so the search cannot run on into the next row.
  const std::size_t start = rest.find_first_not_of(" \"");
  return start != rest.npos && rest.substr(start).starts_with("//");
}

bool VHCSV::Load(std::string text) {
  _Text = std::move(text);
  _RowStarts.clear();
  bool header = true;
  for (std::size_t start = 0; start < _Text.size();) {
    if (!IsComment(std::string_view(_Text).substr(start))) {
      // The header is the first row that is not a comment, so comments may stand above it.
      if (!header) _RowStarts.push_back(start);
      header = false;
    }
    const void* end = std::memchr(_Text.data() + start, '\n', _Text.size() - start);
    if (!end) break;
    start = static_cast<const char*>(end) - _Text.data() + 1;
  }
  // True tells that there was text, not that there are rows: a lone header gives true and a
  // RowCount of 0.
  return !_Text.empty();
}

bool VHCSV::LoadFromBundle(std::string_view assetName) {
  std::optional<std::string> text = VHUpperRooms::BundleText(kGameDataBundle, assetName);
  if (!text) {
    engine::LogError(engine::Format("VHCSV.LoadFromBundle> Failed to Load({0})!!", assetName));
  }
  // A failed read still loads an empty text, so the rows of an earlier load do not linger.
  return Load(std::move(text).value_or(""));
}

bool VHCSV::LoadFromResource(std::string_view resPath) {
  std::optional<std::string> text = VHUpperRooms::ResourceText(resPath);
  if (!text) {
    engine::LogError(engine::Format("VHCSV.LoadFromResource> Failed to Load({0})!!", resPath));
  }
  return Load(std::move(text).value_or(""));
}

bool VHCSV::LoadFromFile(const std::string& path) {
  Load("");
  if (path.empty()) return false;
  std::ifstream file(path, std::ios::binary);
  std::string text{std::istreambuf_iterator<char>(file), {}};
  if (!file) {
    engine::LogError(engine::Format("VHCSV.LoadFromFile> Can't read {0}", path));
    return false;
  }
  return Load(std::move(text));
}

std::span<const std::string_view> VHCSV::Row(std::size_t index) {
  // An index past the last row makes at() throw std::out_of_range.
  std::string_view row = std::string_view(_Text).substr(_RowStarts.at(index));
  if (const std::size_t end = row.find('\n'); end != row.npos) {
    row = row.substr(0, end > 0 && row[end - 1] == '\r' ? end - 1 : end);
  }
  _Fields.clear();
  // Without quotes the fields can point straight into _Text, and nothing is copied.
  if (row.find('"') == row.npos) {
    for (std::size_t comma; (comma = row.find(',')) != row.npos; row.remove_prefix(comma + 1)) {
      _Fields.push_back(TrimBlanks(row.substr(0, comma)));
    }
    _Fields.push_back(TrimBlanks(row));
    return _Fields;
  }
  _Unquoted = row;
  std::size_t start = 0;
  bool in_quotes = false;
  for (std::size_t i = 0; i < _Unquoted.size(); ++i) {
    if (_Unquoted[i] == '"') {
      // A blank in place of the quote keeps every position valid and is trimmed at the field's
      // edge: "a,b",c yields a,b and c.
      _Unquoted[i] = ' ';
      in_quotes = !in_quotes;
    } else if (_Unquoted[i] == ',' && !in_quotes) {
      _Fields.push_back(std::string_view(_Unquoted).substr(start, i - start));
      start = i + 1;
    }
  }
  _Fields.push_back(std::string_view(_Unquoted).substr(start));
  std::ranges::transform(_Fields, _Fields.begin(), TrimBlanks);
  return _Fields;
}

std::optional<std::string_view> VHCSVGroups::Next() {
  std::size_t start = 0;
  for (; _Pos < _Cell.size(); ++_Pos) {
    const char c = _Cell[_Pos];
    if (c == '"') {
      _InQuotes = !_InQuotes;
    } else if (c == '(' && !_InQuotes) {
      // Only the outermost bracket sets the start, so ((1)(2))(3) yields (1)(2) and then 3.
      if (_Depth++ == 0) start = _Pos + 1;
    } else if (c == ')' && !_InQuotes) {
      // Stepping past the closing bracket lets the next call go on behind it.
      if (_Depth-- == 1) return TrimBlanks(_Cell.substr(start, _Pos++ - start));
    }
  }
  return std::nullopt;
}

std::vector<std::optional<std::string>> VHCSV::GetValues(std::string_view str, int cnt) {
  std::vector<std::optional<std::string>> values(std::max(cnt, 0));
  VHCSVGroups groups(str);
  for (auto& value : values) {
    const auto group = groups.Next();
    // The remaining values stay absent, while an empty group () gives an empty string.
    if (!group) break;
    value = *group;
    std::ranges::replace(*value, '"', ' ');
    // The view points into the string being assigned, so a new string is made first.
    value = std::string(TrimBlanks(*value));
  }
  return values;
}
