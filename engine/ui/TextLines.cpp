#include "engine/ui/TextLines.h"

#include <algorithm>
#include <charconv>

#include "engine/base/TextBreaks.h"
#include "engine/base/Value.h"
#include "engine/ui/Paint.h"

namespace engine {
namespace {

struct Style {
  float size;
  bool bold;
  Color color;
  std::string link;
};

std::string_view Trim(std::string_view text) {
  const auto first = text.find_first_not_of(' ');
  if (first == std::string_view::npos) return {};
  return text.substr(first, text.find_last_not_of(' ') - first + 1);
}

// Walks a text and keeps the styles that its tags open and close.
class MarkupReader {
 public:
  MarkupReader(std::string_view text, Style style) : text_(text) { open_.push_back({"", style}); }

  // The next stretch of visible text; false at the end.
  bool Next(std::string_view& piece) {
    while (at_ < text_.size()) {
      std::size_t end = text_.find('<', at_);
      if (end == at_) {
        const auto close = text_.find('>', at_);
        if (close != std::string_view::npos && Apply(text_.substr(at_ + 1, close - at_ - 1))) {
          at_ = close + 1;
          continue;
        }
        end = text_.find('<', at_ + 1);
      }
      piece = text_.substr(at_, end == std::string_view::npos ? end : end - at_);
      at_ += piece.size();
      return true;
    }
    return false;
  }
  const Style& Now() const { return open_.back().style; }

 private:
  struct Open {
    std::string_view tag;
    Style style;
  };

  bool Apply(std::string_view tag) {
    tag = Trim(tag);
    if (tag.starts_with('/')) {
      const std::string_view name = Trim(tag.substr(1));
      if (name != "color" && name != "size" && name != "b" && name != "link") return false;
      for (std::size_t i = open_.size(); i-- > 1;) {
        if (open_[i].tag != name) continue;
        open_.erase(open_.begin() + static_cast<std::ptrdiff_t>(i));
        break;
      }
      return true;
    }
    const auto equals = tag.find('=');
    std::string_view name = Trim(tag.substr(0, equals));
    std::string_view value = equals == std::string_view::npos ? "" : Trim(tag.substr(equals + 1));
    if (value.size() > 1 && value.front() == '"' && value.back() == '"')
      value = value.substr(1, value.size() - 2);
    if (name.starts_with('#')) {
      value = name;
      name = "color";
    }
    Style style = Now();
    if (name == "color") {
      if (!Value(std::string(value)).To(style.color)) return false;
    } else if (name == "size") {
      const auto read = std::from_chars(value.data(), value.data() + value.size(), style.size);
      if (read.ec != std::errc() || !(style.size >= 1 && style.size <= 500)) return false;
    } else if (name == "b" && value.empty()) {
      style.bold = true;
    } else if (name == "link") {
      style.link = value;
    } else {
      return false;
    }
    open_.push_back({name, style});
    return true;
  }

  std::string_view text_;
  std::size_t at_ = 0;
  std::vector<Open> open_;
};

std::size_t CountLetters(std::string_view text) {
  return static_cast<std::size_t>(std::ranges::count_if(
      text, [](char c) { return (static_cast<unsigned char>(c) & 0xC0) != 0x80; }));
}

class LineBreaker {
 public:
  explicit LineBreaker(float max_width) : max_width_(max_width) {}

  void Add(std::string_view piece, const Style& style) {
    std::size_t start = 0;
    for (const std::size_t end : LineBreaks(piece)) {
      std::string_view word = piece.substr(start, end - start);
      start = end;
      const bool feed = word.ends_with('\n');
      if (feed) word.remove_suffix(1);
      AddWord(word, style);
      if (feed) {
        ++letters_;
        EndLine(style);
      }
    }
    last_style_ = style;
  }

  std::vector<TextLine> Finish() {
    EndLine(last_style_);
    return std::move(lines_);
  }

 private:
  void AddWord(std::string_view word, const Style& style) {
    if (word.empty()) return;
    const Fonts& fonts = TheFonts();
    const float width = fonts.Width(word, style.size, style.bold);
    if (max_width_ > 0 && line_.width + width > max_width_) {
      // Blanks at the end of a line may stick out.
      const std::string_view visible = word.substr(0, word.find_last_not_of(' ') + 1);
      if (line_.width + fonts.Width(visible, style.size, style.bold) > max_width_) {
        if (line_.width > 0) EndLine(style);
        if (width > max_width_) return AddLetters(word, style);
      }
    }
    Append(word, width, style);
  }

  // A word longer than a line.
  void AddLetters(std::string_view word, const Style& style) {
    for (std::size_t i = 0; i < word.size();) {
      std::size_t next = NextLetter(word, i);
      while (IsThaiMark(word, next)) next = NextLetter(word, next);
      const std::string_view letter = word.substr(i, next - i);
      const float width = TheFonts().Width(letter, style.size, style.bold);
      if (line_.width > 0 && line_.width + width > max_width_) EndLine(style);
      Append(letter, width, style);
      i = next;
    }
  }

  void Append(std::string_view text, float width, const Style& style) {
    const bool same = !line_.runs.empty() && line_.runs.back().size == style.size &&
                      line_.runs.back().bold == style.bold &&
                      line_.runs.back().color == style.color &&
                      line_.runs.back().link == style.link;
    if (same) {
      line_.runs.back().text += text;
      line_.runs.back().width += width;
    } else {
      line_.runs.push_back(
          {std::string(text), line_.width, width, style.size, style.bold, style.color, style.link});
    }
    line_.width += width;
    letters_ += CountLetters(text);
  }

  void EndLine(const Style& style) {
    float size = line_.runs.empty() ? style.size : 0;
    for (const TextRun& run : line_.runs) size = std::max(size, run.size);
    line_.height = TheFonts().LineHeight(size);
    line_.ascent = TheFonts().Ascent(size);
    line_.last = letters_;
    lines_.push_back(std::move(line_));
    line_ = {};
    line_.first = letters_;
  }

  float max_width_;
  TextLine line_;
  std::vector<TextLine> lines_;
  std::size_t letters_ = 0;
  Style last_style_{20, false, {}, {}};
};

}  // namespace

std::vector<TextLine> BreakLines(std::string_view text, float size, bool bold, Color color,
                                 float max_width) {
  MarkupReader reader(text, {size, bold, color, {}});
  LineBreaker breaker(max_width);
  std::string_view piece;
  while (reader.Next(piece)) breaker.Add(piece, reader.Now());
  return text.empty() ? std::vector<TextLine>() : breaker.Finish();
}

std::string WithoutMarkup(std::string_view text) {
  MarkupReader reader(text, {1, false, {}, {}});
  std::string plain;
  std::string_view piece;
  while (reader.Next(piece)) plain += piece;
  return plain;
}

}  // namespace engine
