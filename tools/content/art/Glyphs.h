#pragma once

#include <string_view>

#include "tools/content/art/Drawing.h"

// Small drawings by name, on a plane of 32 × 32. Throws for an unknown name.
const Marks& Glyph(std::string_view name);
