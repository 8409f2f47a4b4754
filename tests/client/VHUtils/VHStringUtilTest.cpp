/*
 * Checks the rules for names, word replacement, mail titles, chat characters and the parsing of
 * short records. Names and banned words depend on static callbacks that the fixture sets and its
 * destructor puts back, and the chat test resets the country itself. Expected texts are given as
 * numbers and looked up in the string table where the name checks compare them.
 */
#include "client/VHUtils/VHStringUtil.h"

#include <doctest/doctest.h>

#include "client/VHCommon/VHUpperRooms.h"
#include "client/VHDefine/E_COUNTRY_CODE.h"
#include "client/VHGame/VHGameDef/VHGameDef.h"
#include "client/VHLocalization/VHStringTable.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"

namespace {

struct Names {
  Names() {
    VHUpperRooms::ForEachBanWord = [](const auto& f) {
      // The empty entry must change nothing, although an empty text is contained in every other.
      f("", "nothing");
      f("ugly", "**");
    };
    VHUpperRooms::CurAvatarName = [] { return std::string("Mine"); };
  }
  ~Names() {
    VHUpperRooms::ForEachBanWord = [](const auto&) {};
    VHUpperRooms::CurAvatarName = [] { return std::string(); };
    VHGameDef::MAX_NICKNAME_LENGTH = 12;
  }
};

std::string Repeat(std::string_view text, int times) {
  std::string out;
  while (times-- > 0) out += text;
  return out;
}

}  // namespace

TEST_CASE_FIXTURE(Names, "names are weighed and checked") {
  // A Hangul syllable weighs two: six make 12, the greatest length, and a seventh is too many. The
  // player's present name is refused only as a nickname, and three letters are enough for a guild
  // but not for a nickname.
  const struct {
    std::string name;
    int nickname, guild;  // the text that refuses it, 0: accepted
  } cases[] = {
      {"", 100084, 10585},
      {"Mine", 12944, 0},
      {"ab c", 100108, 100108},
      {"abc", 100109, 0},
      {"abcd", 0, 0},
      {"무림", 0, 0},
      {Repeat("무", 6), 0, 0},
      {Repeat("무", 7), 100110, 10586},
      {Repeat("a", 13), 100110, 10586},
      {"xxUGLYx", 100091, 10588},
  };
  const auto text = [](int id) { return id ? VHStringTable::Get(id) : std::string(); };
  for (const auto& c : cases) {
    CAPTURE(c.name);
    // The old text shows that an accepted name clears the error.
    std::string error = "old";
    CHECK(VHStringUtil::CheckStringForNickname(c.name, error) == (c.nickname == 0));
    CHECK(error == text(c.nickname));
    CHECK(VHStringUtil::CheckStringForGuildName(c.name, error) == (c.guild == 0));
    CHECK(error == text(c.guild));
  }
  VHGameDef::MAX_NICKNAME_LENGTH = 20;
  std::string error;
  // Ten Thai letters take 30 bytes in UTF-8 and still fit into 20, so bytes are not what is
  // counted.
  CHECK(VHStringUtil::CheckStringForNickname(Repeat("ก", 10), error));
}

TEST_CASE_FIXTURE(Names, "banned words are replaced, whatever the list holds") {
  CHECK(VHStringUtil::SwapBanWord("an UgLy, ugly word") == "an **, ** word");
  CHECK(VHStringUtil::SwapWord("ugugLyly!", "ugly", "") == "!");  // what is left joins again
  // The replacement contains the word itself and must not be replaced again.
  CHECK(VHStringUtil::SwapWord("a BAD bad", "bad", "[bad]") == "a [bad] [bad]");
  CHECK(VHStringUtil::SwapWord("aaab", "ab", "bba").size() < 100);  // a pair that only grows
  CHECK(VHStringUtil::SwapWord("한글 욕설", "욕설", "♡♡") == "한글 ♡♡");
}

TEST_CASE("mail titles") {
  // Something must stand on both sides of REWARD, and case counts. The rank pattern may begin
  // anywhere in the title and goes before the sender, whereas a bare 3 depends on the sender.
  const struct {
    std::string_view title, sender, expected;
  } cases[] = {
      {"RANK_007_REWARD_3", "[GM_REWARD]", "11794_!S"},
      {"x RANK_RANK_1_REWARD_22", "", "11794_!S"},
      {"RANK__REWARD_3", "", "RANK__REWARD_3"},
      {"RANK_1_REWARD_", "", "RANK_1_REWARD_"},
      {"3", "[GUILD_RAID]", "10799_!S"},
      {"3", "[GM_REWARD]", "[GM]"},
      {"3", "", "6~20"},
      {"1", "", "1"},
      {"GOLD_EVENT_2", "", "99900_!S"},
      {"ZONE_091_TYPE_REWARD", "", "94110_!S"},
      {"gold_event_2", "", "gold_event_2"},
  };
  for (const auto& c : cases) CHECK(VHStringUtil::GetMailTitle(c.title, c.sender) == c.expected);
}

TEST_CASE("characters for chat go by country") {
  VHCountry::COUNTRY_CODE = E_COUNTRY_CODE::KR;
  CHECK(VHStringUtil::CheckValidCharForChat(U'무'));
  CHECK_FALSE(VHStringUtil::CheckValidCharForChat(U'ก'));
  VHCountry::COUNTRY_CODE = E_COUNTRY_CODE::THAI;
  CHECK(VHStringUtil::CheckValidCharForChat(U'ก'));
  CHECK(VHStringUtil::CheckValidCharForChat('~'));
  CHECK_FALSE(VHStringUtil::CheckValidCharForChat(' '));
  VHCountry::COUNTRY_CODE = E_COUNTRY_CODE::NONE;
}

TEST_CASE("texts and vectors of records") {
  using namespace std::string_view_literals;
  // The sv literal keeps the zero byte and what follows it in the view, so the function itself has
  // to cut there.
  CHECK(VHStringUtil::GET_VALID_STRING("abc\0xyz"sv) == "abc");
  CHECK(VHStringUtil::GET_VALID_STRING("\0x"sv) == "");
  CHECK(VHStringUtil::GET_VALID_STRING("abc") == "abc");

  engine::LogCapture log;
  // The exponent is read, so 4e1 is 40, and a fourth field is ignored.
  CHECK(VHStringUtil::StringToVector3("12.5| -3|4e1|9") == engine::Vec3{12.5f, -3, 40});
  CHECK(VHStringUtil::StringToVector2("1|2") == engine::Vec2{1, 2});
  CHECK(log.Lines().empty());
  CHECK(VHStringUtil::StringToVector3("1|2") == engine::Vec3{});
  CHECK(VHStringUtil::StringToVector3("1|2|x") == engine::Vec3{});
  CHECK(log.Lines().size() == 2);
}
