/*
 * Turns text lines into entries of a World and collects complaints as strings instead of stopping
 * at the first bad line. ReadTextFiles passes each readable file to ReadTexts, which splits lines
 * with Cells and checks ids with Number. CheckBuiltInTexts sees only the ids that the world holds
 * at that moment, so it belongs after the reading.
 */
#include "tools/content/Texts.h"

#include <charconv>
#include <filesystem>
#include <sstream>

#include "engine/base/Format.h"
#include "engine/base/Text.h"
#include "engine/services/File.h"

using engine::Format;

namespace {

// Gives at least one cell, even for an empty line, so cells[0] can be read before the count is
// checked. "7 | a |" gives "7", "a" and "".
std::vector<std::string> Cells(std::string_view line) {
  std::vector<std::string> cells;
  for (std::size_t end = 0; end != line.npos;) {
    end = line.find('|');
    cells.emplace_back(engine::Trim(line.substr(0, end)));
    if (end != line.npos) line.remove_prefix(end + 1);
  }
  return cells;
}

// Gives 0 unless the whole text is a number that fits an int: "12x", "" and a heading such as "id"
// give 0, which callers refuse.
int Number(const std::string& text) {
  int number = 0;
  const char* end = text.data() + text.size();
  const auto read = std::from_chars(text.data(), end, number);
  return read.ec == std::errc() && read.ptr == end ? number : 0;
}

}  // namespace

void ReadTexts(std::string_view file, const std::string& name, World& world,
               std::vector<std::string>& problems) {
  std::istringstream lines{std::string(file)};
  std::string line;
  for (int number = 1; std::getline(lines, line); ++number) {
    if (engine::Trim(line).empty() || line.starts_with('#')) continue;
    const auto cells = Cells(line);
    const int id = Number(cells[0]);
    if (cells.size() != 4 || id <= 0) {
      problems.push_back(
          Format("{0}, line {1}: not \"number | English | Korean | Thai\"", name, number));
    } else if (!world.PutText(id, {.kor = cells[2], .eng = cells[1], .thai = cells[3]})) {
      problems.push_back(Format("{0}, line {1}: there is a text {2} already", name, number, id));
    }
  }
}

void ReadTextFiles(const std::string& folder, World& world, std::vector<std::string>& problems) {
  for (const auto& entry : std::filesystem::directory_iterator(folder)) {
    const auto file = engine::ReadFile(entry.path());
    if (file) {
      ReadTexts(*file, "texts/" + entry.path().filename().string(), world, problems);
    } else {
      problems.push_back(entry.path().string() + " can't be read");
    }
  }
}

void CheckBuiltInTexts(std::string_view table, const World& world,
                       std::vector<std::string>& problems) {
  std::istringstream lines{std::string(table)};
  for (std::string line; std::getline(lines, line);) {
    const int id = Number(line.substr(0, line.find(',')));
    if (id > 0 && world.HasText(id))
      problems.push_back(Format("texts: {0} is built into the client already", id));
  }
}
