#pragma once

#include <map>
#include <string_view>

#include "tools/content/art/Drawing.h"

// The small drawings of what lies in a bag and is neither worn nor a sign. A good is told by its
// outline alone; its first colour may be changed.
std::map<std::string_view, Marks> MakeGoods();
