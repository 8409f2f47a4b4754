#pragma once

#include <string_view>
#include <vector>

namespace engine {

// Where a line may end: byte positions behind which the next line starts, in order, the end
// included. Spaces and line feeds end words everywhere; Thai words are found by a dictionary.
std::vector<std::size_t> LineBreaks(std::string_view utf8);

// The letters as a reader counts them: byte positions of their starts, and the end.
std::size_t NextLetter(std::string_view utf8, std::size_t at);
std::size_t PreviousLetter(std::string_view utf8, std::size_t at);
std::size_t CountLetters(std::string_view utf8);

// A Thai vowel or tone sign that stands above or below the letter before it.
bool IsThaiMark(std::string_view utf8, std::size_t at);

}  // namespace engine
