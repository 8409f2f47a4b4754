#pragma once

#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

inline constexpr std::string_view kGameDataBundle = "data_kr";
inline constexpr std::string_view kClientDataBundle = "data_client";

// Comma-separated text: the first row is a header and is dropped, as is every row that begins with
// "//". Quotes protect commas and nothing else; a line feed always ends the row. Blanks around a
// field are trimmed, tabs are not.
//
// Load only finds where the rows begin; a row is cut into fields when it is asked for, so that a
// large file costs little at once.
class VHCSV {
 public:
  bool Load(std::string text);                      // false for an empty text
  bool LoadFromBundle(std::string_view assetName);  // of the game-data bundle
  bool LoadFromResource(std::string_view resPath);  // built into the application
  bool LoadFromFile(const std::string& path);

  std::size_t RowCount() const { return _RowStarts.size(); }
  // The fields of a row, valid until the next call.
  std::span<const std::string_view> Row(std::size_t index);

  // The first `cnt` values of a cell like "(1)(2)(3)"; a value that the cell lacks is absent.
  static std::vector<std::optional<std::string>> GetValues(std::string_view str, int cnt);

 private:
  std::string _Text;
  std::vector<std::size_t> _RowStarts;
  std::vector<std::string_view> _Fields;
  std::string _Unquoted;  // the current row, when it has quotes
};

// Walks the outermost parenthesised groups of a cell. A bracket between quotes is text.
class VHCSVGroups {
 public:
  explicit VHCSVGroups(std::string_view cell) : _Cell(cell) {}
  std::optional<std::string_view> Next();  // without the blanks around it

 private:
  std::string_view _Cell;
  std::size_t _Pos = 0;
  int _Depth = 0;
  bool _InQuotes = false;
};
