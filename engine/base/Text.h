#pragma once

#include <string>
#include <string_view>

namespace engine {

// Texts are UTF-8. Damaged bytes read as U+FFFD, a character that breaks off as one.

void AppendCodePoint(std::string& out, char32_t c);
char32_t TakeCodePoint(std::string_view& text);  // the first one of a text that isn't empty

// Walks through the characters: for (char32_t c : CodePoints(text)).
class CodePoints {
 public:
  explicit CodePoints(std::string_view text) : text_(text) {}

  struct End {};
  class Iterator {
   public:
    explicit Iterator(std::string_view rest) : rest_(rest) { ++*this; }
    char32_t operator*() const { return now_; }
    Iterator& operator++() {
      at_end_ = rest_.empty();
      if (!at_end_) now_ = TakeCodePoint(rest_);
      return *this;
    }
    friend bool operator==(const Iterator& i, End) { return i.at_end_; }

   private:
    std::string_view rest_;
    char32_t now_ = 0;
    bool at_end_ = false;
  };
  Iterator begin() const { return Iterator(text_); }
  End end() const { return {}; }

 private:
  std::string_view text_;
};

std::string_view Trim(std::string_view text);  // white space of every script, at both ends
std::string ToLower(std::string_view text);    // the same whatever the device's language

// Where `part` stands in `text`, letter case aside; data() is null when it doesn't. The piece found
// has as many characters as `part`.
std::string_view FindIgnoreCase(std::string_view text, std::string_view part);
inline bool ContainsIgnoreCase(std::string_view text, std::string_view part) {
  return FindIgnoreCase(text, part).data() != nullptr;
}

// What a stranger wrote, to be put into a text with markup: it shows as it stands, on one line.
// Twice does no more than once.
std::string AsMarkup(std::string_view written);
// What AsMarkup was made of, but for line feeds.
std::string AsWritten(std::string_view markup);

}  // namespace engine
