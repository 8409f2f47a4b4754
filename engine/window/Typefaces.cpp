/*
 * Sets texts as lines of placed letter shapes and draws single shapes as bitmaps. Set answers from
 * a cache for each style; on a miss SetNew cuts the text into runs of one font, as FaceFor
 * decides, and HarfBuzz shapes each run. Render takes the face and index of a glyph from such a
 * line and has FreeType draw it. The const methods change the cache and the faces' sizes without a
 * lock, so calls must not overlap.
 */
#include "engine/window/Typefaces.h"

#include <fontconfig/fontconfig.h>
#include <hb-ft.h>
#include <unicode/utf8.h>
#include FT_OUTLINE_H

#include <algorithm>
#include <cmath>
#include <stdexcept>

namespace engine {
namespace {

constexpr struct {
  const char *plain, *title;
} kFamilies[] = {{"Noto Sans", "Noto Serif"},
                 {"NanumGothic", "NanumMyeongjo"},
                 {"Noto Sans Thai", "Noto Serif Thai"},
                 {"Noto Sans Symbols2", "Noto Sans Symbols2"}};
constexpr float kLeastTitle = 32;  // units
// An advance of 8192 is thus half the font size.
constexpr int kUnits = 1 << 14;    // the size that lines are set at
constexpr std::size_t kKeptLines = 8192;

struct FontFile {
  std::string path;
  int index = 0;
};

// Fontconfig answers with the closest font it has, which may be of another family. The path stays
// empty if there is none, and opening it then fails in the constructor.
FontFile FindFont(const char* family, bool bold) {
  FcPattern* wanted =
      FcPatternBuild(nullptr, FC_FAMILY, FcTypeString, family, FC_WEIGHT, FcTypeInteger,
                     bold ? FC_WEIGHT_BOLD : FC_WEIGHT_REGULAR, static_cast<char*>(nullptr));
  FcConfigSubstitute(nullptr, wanted, FcMatchPattern);
  FcDefaultSubstitute(wanted);
  FcResult result;
  FcPattern* found = FcFontMatch(nullptr, wanted, &result);
  FontFile file;
  FcChar8* path = nullptr;
  if (found && FcPatternGetString(found, FC_FILE, 0, &path) == FcResultMatch) {
    // The string belongs to the pattern, so it is copied before the pattern is destroyed.
    file.path = reinterpret_cast<const char*>(path);
    FcPatternGetInteger(found, FC_INDEX, 0, &file.index);
  }
  if (found) FcPatternDestroy(found);
  FcPatternDestroy(wanted);
  return file;
}

FT_Library Library(void* library) {
  return static_cast<FT_Library>(library);
}

}  // namespace

struct Typefaces::Face {
  FT_Face face;
  hb_font_t* font;
  float drawn_size = 0;  // what `face` is set to

  explicit Face(FT_Face f) : face(f) {
    // Measured from the font's own tables: the size of `face` changes with what is drawn.
    hb_face_t* tables = hb_ft_face_create_referenced(face);
    font = hb_font_create(tables);
    hb_font_set_scale(font, kUnits, kUnits);
    // The font keeps its own reference to the tables, and they keep one to `face`.
    hb_face_destroy(tables);
  }
  ~Face() {
    hb_font_destroy(font);
    FT_Done_Face(face);
  }
};

Typefaces::Typefaces() {
  FT_Library library;
  if (FT_Init_FreeType(&library)) throw std::runtime_error("the font library does not start");
  library_ = library;
  for (const auto& [plain, title] : kFamilies) {
    for (int style = 0; style < kNumStyles; ++style) {
      const char* family = style == kTitle ? title : plain;
      const FontFile file = FindFont(family, style != kRegular);
      FT_Face face;
      if (FT_New_Face(library, file.path.c_str(), file.index, &face))
        throw std::runtime_error("no font for " + std::string(family));
      // The order gives a face its number, family * kNumStyles + style: the bold one of the second
      // family is 1 * 3 + 1 = 4. FaceFor relies on it.
      faces_.push_back(std::make_unique<Face>(face));
    }
  }
  FcFini();
}

Typefaces::~Typefaces() {
  // Must come before the library goes, as each face still calls into it when it is released.
  faces_.clear();
  FT_Done_FreeType(Library(library_));
}

// `current` is the face of the letter before, or -1 at the start. Staying with it keeps runs long,
// and HarfBuzz can only fit a mark to its letter within one run.
int Typefaces::FaceFor(char32_t letter, int current, Style style) const {
  const auto has = [&](int face) { return FT_Get_Char_Index(faces_[face]->face, letter) != 0; };
  // Spaces and marks between two letters of one font don't part them.
  const bool neutral = letter <= ' ' || (letter >= 0x200B && letter <= 0x200D);
  if (current >= 0 && (neutral || (letter >= 0x300 && letter < 0x370 && has(current))))
    return current;
  for (int face = style; face < static_cast<int>(faces_.size()); face += kNumStyles)
    if (has(face)) return face;
  // No font has the letter: it stays in the run and shows as the font's missing glyph.
  return current >= 0 ? current : style;
}

GlyphLine Typefaces::SetNew(std::string_view text, Style style) const {
  GlyphLine line;
  hb_buffer_t* buffer = hb_buffer_create();
  const auto add_run = [&](std::size_t from, std::size_t to, int face) {
    hb_buffer_clear_contents(buffer);
    // Takes the whole text and the bounds of the run, so that HarfBuzz sees the letters around it.
    hb_buffer_add_utf8(buffer, text.data(), static_cast<int>(text.size()), from,
                       static_cast<int>(to - from));
    hb_buffer_guess_segment_properties(buffer);
    // Guessing also sets a direction, so this has to follow it. The pen below only moves to the
    // right.
    hb_buffer_set_direction(buffer, HB_DIRECTION_LTR);
    hb_shape(faces_[face]->font, buffer, nullptr, 0);
    unsigned count = 0;
    const hb_glyph_info_t* infos = hb_buffer_get_glyph_infos(buffer, &count);
    const hb_glyph_position_t* places = hb_buffer_get_glyph_positions(buffer, nullptr);
    for (unsigned i = 0; i < count; ++i) {
      // `line.width` is the pen as well. An offset shifts just this glyph, while the advance moves
      // all that follow.
      line.glyphs.push_back({face, infos[i].codepoint,
                             line.width + static_cast<float>(places[i].x_offset) / kUnits,
                             static_cast<float>(places[i].y_offset) / kUnits});
      line.width += static_cast<float>(places[i].x_advance) / kUnits;
    }
  };
  const int size = static_cast<int>(text.size());
  int start = 0, current = -1;
  for (int at = 0; at < size;) {
    const int before = at;
    UChar32 letter;
    // Moves `at` past the letter; broken UTF-8 comes as U+FFFD.
    U8_NEXT_OR_FFFD(text.data(), at, size, letter);
    const int face = FaceFor(letter, current, style);
    // With "ab한", if the first font lacks the syllable, bytes 0 to 2 are set in face 0 when it
    // turns up, and the rest, from byte 2, after the loop.
    if (face != current && current >= 0) {
      add_run(start, before, current);
      start = before;
    }
    current = face;
  }
  if (current >= 0) add_run(start, size, current);
  hb_buffer_destroy(buffer);
  return line;
}

const GlyphLine& Typefaces::Set(std::string_view text, float size, bool bold) const {
  // Size matters for bold text alone: 31 is still kBold, 32 is kTitle.
  const Style style = !bold ? kRegular : size < kLeastTitle ? kBold : kTitle;
  Lines& lines = lines_[style];
  if (const auto found = lines.find(text); found != lines.end()) return found->second;
  // Empties the whole style at once, which ends every reference to its lines.
  if (lines.size() >= kKeptLines) lines.clear();
  return lines.emplace(text, SetNew(text, style)).first->second;
}

float Typefaces::Width(std::string_view text, float size, bool bold) const {
  return Set(text, size, bold).width * size;
}

GlyphBitmap Typefaces::Render(int number, std::uint32_t index, float pixels, float shift) const {
  Face& face = *faces_[number];
  if (face.drawn_size != pixels) {
    // FreeType counts in 64ths of a point, and at 72 dpi a point is a pixel: 20.5 pixels are 1312.
    FT_Set_Char_Size(face.face, 0, std::lround(pixels * 64), 72, 72);
    face.drawn_size = pixels;
  }
  GlyphBitmap out;
  // Light hinting sharpens the horizontal strokes and leaves widths alone.
  if (FT_Load_Glyph(face.face, index, FT_LOAD_TARGET_LIGHT | FT_LOAD_NO_BITMAP)) return out;
  FT_GlyphSlot slot = face.face->glyph;
  // The outline moves before it becomes pixels; a shift of 0.25 is 16 of the 64ths.
  if (slot->format == FT_GLYPH_FORMAT_OUTLINE)
    FT_Outline_Translate(&slot->outline, std::lround(shift * 64), 0);
  if (FT_Render_Glyph(slot, FT_RENDER_MODE_NORMAL)) return out;
  const FT_Bitmap& bitmap = slot->bitmap;
  out.width = static_cast<int>(bitmap.width);
  out.height = static_cast<int>(bitmap.rows);
  out.left = slot->bitmap_left;
  out.top = slot->bitmap_top;
  out.coverage.reserve(static_cast<std::size_t>(out.width) * out.height);
  for (int y = 0; y < out.height; ++y) {
    // Rows in FreeType's buffer may be padded, so steps go by `pitch` and only `width` bytes are
    // taken. The next glyph loaded reuses the slot, hence the copy.
    const std::uint8_t* row = bitmap.buffer + static_cast<std::ptrdiff_t>(y) * bitmap.pitch;
    out.coverage.insert(out.coverage.end(), row, row + out.width);
  }
  return out;
}

}  // namespace engine
