/*
 * Checks that one field list per record drives its size, its reading and its writing. A fixed byte
 * string is read into a record and written back, and both strings have to match. Compile-time
 * checks cover sizes and whether memory order equals wire order, and the last case covers reading
 * past the end.
 */
#include "engine/net/Wire.h"

#include <doctest/doctest.h>

#include <vector>

using std::string_view_literals::operator""sv;

namespace {

struct PET {
  int Age = 0;
  float Weight = 0;
  static constexpr auto Wire(auto& r) { return wire::Fields(r.Age, r.Weight); }
};
struct OWNER {
  std::string Name;
  std::array<PET, 2> Pets;
  std::array<std::array<std::string, 2>, 1> Places;
  int Score = 0;
  static constexpr auto Wire(auto& r) {
    return wire::Fields(wire::Utf16<4>(r.Name), r.Pets, wire::Cp949<3>(r.Places), r.Score);
  }
};
// The numbers given to the text fields count bytes: 4 for the name, 2 * (4 + 4) for the pets, 1 *
// 2 * 3 for the places and 4 for the score.
static_assert(wire::Size<OWNER> == 4 + 16 + 6 + 4);

// Declared in another order than on the wire: may not be copied as it lies in memory.
struct SWAPPED {
  int Second = 0, First = 0;
  static constexpr auto Wire(auto& r) { return wire::Fields(r.First, r.Second); }
};
static_assert(wire::Layout<PET>::kFlat && !wire::Layout<SWAPPED>::kFlat);

}  // namespace

TEST_CASE("One field list reads and writes a record") {
  const auto bytes =
      "a\0b\0"
      "\x01\0\0\0\0\0\x80\x3f"
      "\xff\xff\xff\xff\0\0\0\xc0"
      "abcx\0\0"
      "\x02\x01\0\0"sv;
  OWNER owner;
  wire::Reader(bytes).Read(owner);
  CHECK(owner.Name == "ab");
  CHECK(owner.Pets[0].Weight == 1.f);
  CHECK(owner.Pets[1].Age == -1);
  CHECK(owner.Pets[1].Weight == -2.f);
  // "abc" fills its three bytes without a closing zero, while "x" is padded with two.
  CHECK(owner.Places[0] == std::array<std::string, 2>{"abc", "x"});
  CHECK(owner.Score == 258);

  std::string written;
  wire::Append(written, owner);
  CHECK(written == bytes);

  SWAPPED swapped;
  wire::Reader("\x01\0\0\0\x02\0\0\0"sv).Read(swapped);
  CHECK(swapped.First == 1);
}

TEST_CASE("A reader never passes the end of its bytes") {
  wire::Reader reader("\x07\0\0\0\x08\0\0"sv);
  CHECK(reader.Get() == 7);
  CHECK_THROWS_AS(reader.Get(), std::out_of_range);
  // The failed Get took nothing: 7 bytes less the 4 read before leave 3.
  CHECK(reader.Left() == 3);
  CHECK_THROWS_AS(reader.Skip(4), std::out_of_range);
  CHECK_THROWS_AS((reader.Text<engine::TextCodec::Cp949, 4>()), std::out_of_range);
}
