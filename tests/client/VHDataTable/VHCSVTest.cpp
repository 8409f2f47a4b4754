/*
 * Pins down how a table's text is cut into rows and fields, how loading reports an empty or
 * missing text, and how a cell of bracketed groups is split. Read drives the cutting: it loads a
 * text and collects its rows, cutting each one twice to show that the first cut changes nothing.
 */
#include "client/VHDataTable/VHCSV.h"

#include <doctest/doctest.h>

#include <fstream>

using Lines = std::vector<std::vector<std::string>>;

static Lines Read(std::string text) {
  VHCSV csv;
  csv.Load(std::move(text));
  Lines rows;
  for (std::size_t i = 0; i < csv.RowCount(); ++i) {
    const auto fields = csv.Row(i);
    rows.emplace_back(fields.begin(), fields.end());
    const auto again = csv.Row(i);  // cutting a row leaves the text as it was
    CHECK(std::vector<std::string>(again.begin(), again.end()) == rows.back());
  }
  return rows;
}

TEST_CASE("rows and fields of a table's text") {
  // The first line is the header, even when empty. Quotes turn into blanks and outer blanks go, so
  // x"y"z gives "x y z"; a comma between quotes does not part fields. Lines that begin with //
  // after blanks or a quote are skipped, and a \r goes only before a \n.
  const struct {
    const char* text;
    Lines rows;
  } cases[] = {
      {"", {}},
      {"id,name", {}},
      {"id,name\n1,abc\n", {{"1", "abc"}}},
      {"//note\nid\r\n //x,1\r\n1, abc \r\n\"//y\n2,", {{"1", "abc"}, {"2", ""}}},
      {"h\n1,\"a,b\",c\n", {{"1", "a,b", "c"}}},
      {"h\n1,\"a\nb\",c", {{"1", "a"}, {"b ,c"}}},  // a line end ends the row, whatever the quotes
      {"h\nx\"y\"z,\"2\"", {{"x y z", "2"}}},
      {"h\n1,\ta\n\n", {{"1", "\ta"}, {""}}},
      {"\nid\n1\n", {{"id"}, {"1"}}},
      {"h\na\rb\r", {{"a\rb\r"}}},
  };
  for (const auto& [text, rows] : cases) {
    CAPTURE(text);
    CHECK(Read(text) == rows);
  }
}

TEST_CASE("an empty or missing text is told apart from one without rows") {
  VHCSV csv;
  CHECK(csv.Load("only a header"));
  CHECK_FALSE(csv.Load(""));
  CHECK_FALSE(csv.LoadFromFile("/nowhere/at/all.csv"));
  CHECK_FALSE(csv.LoadFromFile(""));
  const std::string path = "build/csv_test.csv";
  // The stream is a temporary, so the file is written and closed before the next line reads it.
  std::ofstream(path) << "h\n7,8\n";
  REQUIRE(csv.LoadFromFile(path));
  CHECK(csv.Row(0)[1] == "8");
  // A load that fails also drops the rows of the one before.
  CHECK_FALSE(csv.LoadFromFile(""));
  CHECK(csv.RowCount() == 0);
}

// Only outermost groups count. The result has as many values as asked for: surplus groups are cut
// off and lacking ones are nullopt, while () gives an empty text.
TEST_CASE("values of a cell in brackets") {
  const struct {
    const char* cell;
    int count;
    std::vector<std::optional<std::string>> values;
  } cases[] = {
      {"(1)(2)(3)", 2, {"1", "2"}},
      {"x (1) y( 2 )", 2, {"1", "2"}},
      {"((a)(b))()", 2, {"(a)(b)", ""}},
      {"(1)", 3, {"1", {}, {}}},
      {"(\"a)b\")(2)", 2, {"a)b", "2"}},
      {")(1)(2)", 2, {{}, {}}},  // a stray bracket leaves no outermost group
      {"(1", 1, {std::nullopt}},
      {"", 1, {std::nullopt}},
  };
  for (const auto& [cell, count, values] : cases) {
    CAPTURE(cell);
    CHECK(VHCSV::GetValues(cell, count) == values);
  }
}
