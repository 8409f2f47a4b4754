/*
 * Turns a text with tags into measured lines of runs. MarkupReader cuts the text into pieces of
 * visible text and says which style holds for each. LineBreaker joins the pieces into one string,
 * remembers where each style starts, and only then looks for breaks, since a word may run across
 * several pieces. All pieces must therefore be added before Break is called, and a breaker serves
 * one text.
 */
#include "engine/ui/TextLines.h"

#include <algorithm>
#include <charconv>

#include "engine/base/Text.h"
#include "engine/base/TextBreaks.h"
#include "engine/base/Value.h"
#include "engine/ui/Paint.h"

namespace engine {
namespace {

struct Style {
  float size;
  bool bold;
  std::optional<Color> color;
  std::string link;
};

// Walks a text and keeps the styles that its tags open and close.
class MarkupReader {
 public:
  // The entry at the bottom holds the style of the text itself. Closing tags never remove it, so
  // Now() has an entry to return.
  MarkupReader(std::string_view text, Style style) : text_(text) { open_.push_back({"", style}); }

  // The next stretch of visible text; false at the end.
  bool Next(std::string_view& piece) {
    while (at_ < text_.size()) {
      std::size_t end = text_.find('<', at_);
      // For "a<b>c" the pieces are "a" and, in bold, "c". In "1 < 2" no tag closes, so the search
      // goes on behind the '<' and "< 2" comes out as text. A piece is never empty.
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

  // Takes what stands between '<' and '>'. False leaves the styles as they were, and Next then
  // shows the '<' as text.
  bool Apply(std::string_view tag) {
    tag = Trim(tag);
    if (tag.starts_with('/')) {
      const std::string_view name = Trim(tag.substr(1));
      if (name != "color" && name != "size" && name != "b" && name != "link") return false;
      // The innermost open tag of that name goes. A closing tag that matches none is swallowed
      // without effect, and index 0 is out of reach.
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
    // "<#FF0000>" becomes a "color" tag here, so "</color>" closes it too.
    if (name.starts_with('#')) {
      value = name;
      name = "color";
    }
    Style style = Now();
    if (name == "color") {
      Color color;
      if (!Value(std::string(value)).To(color)) return false;
      style.color = color;
    } else if (name == "size") {
      const auto read = std::from_chars(value.data(), value.data() + value.size(), style.size);
      // Reads the leading number, so "30px" counts as 30. The range is written so that a value
      // that is no number fails as well.
      if (read.ec != std::errc() || !(style.size >= 1 && style.size <= 500)) return false;
    } else if (name == "b" && value.empty()) {
      style.bold = true;
    } else if (name == "link") {
      style.link = value;
    } else {
      return false;
    }
    // The name is a view into the text, which has to outlive the reader.
    open_.push_back({name, style});
    return true;
  }

  std::string_view text_;
  std::size_t at_ = 0;
  std::vector<Open> open_;
};

// A stretch of one word in one style.
struct Part {
  std::string_view text;
  // Points into the spans of the LineBreaker, which don't change while it breaks.
  const Style* style;
  float width;
};

class LineBreaker {
 public:
  explicit LineBreaker(float max_width) : max_width_(max_width) {}

  // Visible text in the order of reading. Words may go on in another style.
  void Add(std::string_view piece, const Style& style) {
    spans_.push_back({text_.size(), style});
    text_ += piece;
  }

  // The line feed is cut off its word, yet counted as a letter. For "ab\ncd" with ends 3 and 5 the
  // lines cover letters 0 to 3 and 3 to 5. The last EndLine has no condition, so a text that ends
  // in a feed gets an empty line after it.
  std::vector<TextLine> Break() {
    std::size_t start = 0;
    for (const std::size_t end : LineBreaks(text_)) {
      const bool feed = end > start && text_[end - 1] == '\n';
      AddWord(Split(start, end - (feed ? 1 : 0)));
      if (feed) {
        ++letters_;
        EndLine();
      }
      start = end;
    }
    EndLine();
    return std::move(lines_);
  }

 private:
  struct Span {
    std::size_t start;
    Style style;
  };

  // Cuts a word where the style changes: with spans at 0 and 2, the word from 0 to 4 gives 0 to 2
  // and 2 to 4. span_ only moves forward, so words must come in the order of the text.
  std::vector<Part> Split(std::size_t start, std::size_t end) {
    std::vector<Part> parts;
    while (start < end) {
      while (span_ + 1 < spans_.size() && spans_[span_ + 1].start <= start) ++span_;
      const std::size_t stop =
          span_ + 1 < spans_.size() ? std::min(end, spans_[span_ + 1].start) : end;
      const std::string_view text = std::string_view(text_).substr(start, stop - start);
      parts.push_back({text, &spans_[span_].style, WidthOf(text, spans_[span_].style)});
      start = stop;
    }
    return parts;
  }

  static float WidthOf(std::string_view text, const Style& style) {
    return TheFonts().Width(text, style.size, style.bold);
  }

  void AddWord(const std::vector<Part>& word) {
    if (word.empty()) return;
    float width = 0;
    for (const Part& part : word) width += part.width;
    if (max_width_ > 0 && line_.width + width > max_width_) {
      // Blanks at the end of a line may stick out.
      const Part& last = word.back();
      // With a limit of 100, a line of 60 and a word of 45 whose blank takes 5, 105 is too wide,
      // but 60 + 40 fits. The word stays and the line's width becomes 105.
      const std::string_view visible = last.text.substr(0, last.text.find_last_not_of(' ') + 1);
      if (line_.width + width - last.width + WidthOf(visible, *last.style) > max_width_) {
        if (line_.width > 0) EndLine();
        if (width > max_width_) {
          for (const Part& part : word) AddLetters(part);
          return;
        }
      }
    }
    for (const Part& part : word) Append(part);
  }

  // Of a word longer than a line.
  void AddLetters(const Part& part) {
    for (std::size_t i = 0; i < part.text.size();) {
      std::size_t next = NextLetter(part.text, i);
      while (IsThaiMark(part.text, next)) next = NextLetter(part.text, next);
      const std::string_view letter = part.text.substr(i, next - i);
      const float width = WidthOf(letter, *part.style);
      // A letter wider than the limit still goes on an empty line, so no empty lines pile up
      // before it.
      if (line_.width > 0 && line_.width + width > max_width_) EndLine();
      Append({letter, part.style, width});
      i = next;
    }
  }

  void Append(const Part& part) {
    const Style& style = *part.style;
    // Neighbours of the same look become one run. A new run starts at the line's width so far,
    // which is why that width grows only afterwards.
    const bool same = !line_.runs.empty() && line_.runs.back().size == style.size &&
                      line_.runs.back().bold == style.bold &&
                      line_.runs.back().color == style.color &&
                      line_.runs.back().link == style.link;
    if (same) {
      line_.runs.back().text += part.text;
      line_.runs.back().width += part.width;
    } else {
      line_.runs.push_back({std::string(part.text), line_.width, part.width, style.size, style.bold,
                            style.color, style.link});
    }
    line_.width += part.width;
    letters_ += CountLetters(part.text);
  }

  void EndLine() {
    // A line without runs takes its size from the span reached last, so blank lines keep a height.
    float size = line_.runs.empty() && !spans_.empty() ? spans_[span_].style.size : 0;
    for (const TextRun& run : line_.runs) size = std::max(size, run.size);
    line_.height = TheFonts().LineHeight(size);
    line_.ascent = TheFonts().Ascent(size);
    line_.last = letters_;
    lines_.push_back(std::move(line_));
    // The moved line has to be made anew before its first letter is set.
    line_ = {};
    line_.first = letters_;
  }

  // Zero or less means no limit.
  const float max_width_;
  std::string text_;
  std::vector<Span> spans_;
  std::size_t span_ = 0;  // where the present word begins
  TextLine line_;
  std::vector<TextLine> lines_;
  // Counts across all lines, so one line's last is the next one's first.
  std::size_t letters_ = 0;
};

}  // namespace

std::vector<TextLine> BreakLines(std::string_view text, float size, bool bold, float max_width,
                                 bool markup) {
  const Style plain{size, bold, {}, {}};
  LineBreaker breaker(max_width);
  if (markup) {
    MarkupReader reader(text, plain);
    std::string_view piece;
    while (reader.Next(piece)) breaker.Add(piece, reader.Now());
  } else {
    breaker.Add(text, plain);
  }
  // An empty text gives no lines, while one made of tags alone gives a line without runs.
  return text.empty() ? std::vector<TextLine>() : breaker.Break();
}

std::string WithoutMarkup(std::string_view text) {
  // Nothing is measured here; the style only gives the reader its bottom entry.
  MarkupReader reader(text, {1, false, {}, {}});
  std::string plain;
  std::string_view piece;
  while (reader.Next(piece)) plain += piece;
  return plain;
}

}  // namespace engine
