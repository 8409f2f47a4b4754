/*
 * Searches for the narrowest width at which a text still takes as many lines as at its full width,
 * and returns the lines broken there. A width counts only if KeepsWords finds no word split.
 */
#include "engine/ui/EvenLines.h"

#include <algorithm>

#include "engine/base/TextBreaks.h"

namespace engine {

// Whether every line ends where a word does.
static bool KeepsWords(const std::vector<TextLine>& lines) {
  // Ends are counted in the joined runs, since the source text may hold markup.
  std::string text;
  std::vector<std::size_t> ends;
  for (const TextLine& line : lines) {
    for (const TextRun& run : line.runs) text += run.text;
    ends.push_back(text.size());
  }
  const auto breaks = LineBreaks(text);
  return std::ranges::all_of(
      ends, [&](std::size_t end) { return std::ranges::find(breaks, end) != breaks.end(); });
}

std::vector<TextLine> BreakEvenly(std::string_view text, float size, bool bold, float max_width,
                                  bool markup) {
  constexpr std::size_t kMostLines = 4;  // more are a page, which reads well as it is
  constexpr float kNear = 4;
  auto lines = BreakLines(text, size, bold, max_width, markup);
  if (lines.size() < 2 || lines.size() > kMostLines || text.find('\n') != text.npos) return lines;
  float narrow = 0, wide = max_width;
  // Halves the range: from 400 units it takes seven tries to get within 4. `lines` holds the last
  // good result, so if every try fails the first breaking stands.
  while (wide - narrow > kNear) {
    const float width = (narrow + wide) / 2;
    auto tried = BreakLines(text, size, bold, width, markup);
    if (tried.size() == lines.size() && KeepsWords(tried)) {
      lines = std::move(tried);
      wide = width;
    } else {
      narrow = width;
    }
  }
  return lines;
}

}  // namespace engine
