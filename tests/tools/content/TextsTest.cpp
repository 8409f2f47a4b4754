/*
 * Feeds a small text file with good and bad lines to ReadTexts, compares it with the built-in
 * texts, and then reads the packed table of each language. Problems are gathered in a list, and
 * the good lines are packed in spite of them.
 */
#include "tools/content/Texts.h"

#include <doctest/doctest.h>

TEST_CASE("texts are written side by side and packed as one table for each language") {
  World world;
  std::vector<std::string> problems;
  ReadTexts(
      "# The bag\n"
      "\n"
      "10388 | Your bag is full, sorry. | 가방이 가득 찼습니다. | กระเป๋าเต็มแล้ว\r\n"
      "12 | \" s\" | 초 | \" วินาที\"\n"
      "10388 | Again | 다시 | อีกครั้ง\n"
      "13 | No Thai | 태국어 없음\n"
      "x | a | b | c\n",
      "bag.txt", world, problems);
  CHECK(problems ==
        std::vector<std::string>{"bag.txt, line 5: there is a text 10388 already",
                                 "bag.txt, line 6: not \"number | English | Korean | Thai\"",
                                 "bag.txt, line 7: not \"number | English | Korean | Thai\""});
  problems.clear();
  // Only 12 is in both lists; 11 is built in alone and gives no problem.
  CheckBuiltInTexts("11,Ok\n12,second\n", world, problems);
  CHECK(problems == std::vector<std::string>{"texts: 12 is built into the client already"});
  const auto bundles = world.Bundles();
  const auto table = [&](const char* name) {
    return bundles.at("localization@string_table").at({engine::AssetType::Text, name});
  };
  // Rows are sorted by number, though 10388 was written first. The quotes stay, and with them the
  // leading blank; the carriage return is gone.
  CHECK(table("str_table_eng") == "id,text\n12,\" s\"\n10388,Your bag is full, sorry.\n");
  CHECK(table("str_table_kor") == "id,text\n12,초\n10388,가방이 가득 찼습니다.\n");
  CHECK(table("str_table_thai") == "id,text\n12,\" วินาที\"\n10388,กระเป๋าเต็มแล้ว\n");
}
