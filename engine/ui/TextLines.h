#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Math.h"

namespace engine {

// A piece of one line with one look.
struct TextRun {
  std::string text;
  float x = 0, width = 0, size = 0;
  bool bold = false;
  std::optional<Color> color;  // none: the text's own
  std::string link;            // of <link=…>, else empty
};

struct TextLine {
  std::vector<TextRun> runs;
  float width = 0, height = 0, ascent = 0;
  std::size_t first = 0, last = 0;  // letters of the visible text, the last one behind the end
};

// Breaks a text with markup into lines no wider than `max_width` (none: only at line feeds).
//   <color=#RRGGBB> <#RRGGBBAA> <size=30> <b> <link=id>, each until its closing tag; blanks inside
//   a tag are allowed. What is no tag of these shows as it stands, and without `markup` all does.
std::vector<TextLine> BreakLines(std::string_view text, float size, bool bold, float max_width = 0,
                                 bool markup = true);

// The text without its tags.
std::string WithoutMarkup(std::string_view text);

}  // namespace engine
