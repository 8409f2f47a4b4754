#pragma once

namespace engine {

// A letter of a script without capitals: Hangul, Thai, Chinese.
bool IsLetterWithoutCase(char32_t c);

}  // namespace engine
