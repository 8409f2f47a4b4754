#pragma once

#include "engine/ui/TextLines.h"

namespace engine {

// As BreakLines, in as many lines, but these of like widths: no last word stands alone.
std::vector<TextLine> BreakEvenly(std::string_view text, float size, bool bold, float max_width,
                                  bool markup = true);

}  // namespace engine
