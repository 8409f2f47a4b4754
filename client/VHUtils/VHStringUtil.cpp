/*
 * Checks names and chat characters, replaces banned words, chooses mail titles and reads vectors
 * from text. The name checks add up a weight per character and hand the first reason for refusal
 * to Answer, which looks up its text. Banned words come from VHUpperRooms and are compared without
 * regard to case. Nothing is stored here; results depend on the arguments, the string table, the
 * word list, the avatar's name and the country.
 */
#include "client/VHUtils/VHStringUtil.h"

#include <algorithm>
#include <charconv>
#include <optional>
#include <span>

#include "client/VHCommon/VHUpperRooms.h"
#include "client/VHDefine/E_COUNTRY_CODE.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHGame/VHGameDef/VHGameDef.h"
#include "client/VHLocalization/VHStringTable.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"

namespace {

bool IsBetween(char32_t c, char32_t first, char32_t last) {
  return c >= first && c <= last;
}
bool IsAsciiDigit(char32_t c) {
  return IsBetween(c, '0', '9');
}
bool IsAsciiLetter(char32_t c) {
  return IsBetween(c, 'A', 'Z') || IsBetween(c, 'a', 'z');
}
bool IsHangul(char32_t c) {
  // Whole syllables only: single letters of the Korean alphabet have other code points and are
  // refused.
  return IsBetween(c, 0xAC00, 0xD7AF);
}
bool IsThai(char32_t c) {
  return IsBetween(c, 0x0E00, 0x0E7F);
}

// The weight of a whole name; nothing if it has a character that names can't have.
std::optional<int> WeightOfName(std::string_view name) {
  // An empty name weighs 0, which isn't the same as no weight; the callers test for empty names
  // themselves.
  int sum = 0;
  for (const char32_t c : engine::CodePoints(name)) {
    int weight = 0;
    if (!VHStringUtil::CheckValidCharForName(c, weight)) return std::nullopt;
    sum += weight;
  }
  return sum;
}

// Accepts with 0, else refuses with the text of that number.
bool Answer(int reason, std::string& errMsg) {
  // Texts may name the longest name, in Latin letters and in Hangul.
  const int letters = VHGameDef::MAX_NICKNAME_LENGTH;
  // Hangul weighs two, so half as many fit: a limit of 12 would mean 12 letters or 6 syllables.
  errMsg =
      reason ? engine::Format(VHStringTable::Get(reason), letters, letters / 2) : std::string();
  return reason == 0;
}

struct MailTitle {
  std::string_view key;
  int string_id;
};
// The key must equal the whole title, case included. The search is linear, so the order of entries
// has no effect on the result.
constexpr MailTitle kMailTitles[] = {
    {"ATTENDANCE_REWARD", 95641_str},
    {"BATTLEPASS_FREE_REWARD", 98132_str},
    {"BATTLEPASS_PRIMIUM_REWARD", 98131_str},
    {"BATTLE_POINT_REWARD", 94113_str},
    {"EVENT_MONSTER_CLEAR_REWARD", 99978_str},
    {"EVENT_MONSTER_DAMAGE_REWARD", 99977_str},
    {"FIELD_BOSS_AUCTION_ITEM", 94106_str},
    {"FIELD_BOSS_AUCTION_REWARD", 94104_str},
    {"FIELD_BOSS_COMMON_REWARD", 94107_str},
    {"GOLD_EVENT_1", 99900_str},
    {"GOLD_EVENT_2", 99900_str},
    {"GROWTH_SUPPORT_REWARD", 13340_str},
    {"JACKPOT_CHANCE_REWARD", 94101_str},
    {"MARKET_BUY_ITEM", 2505},
    {"MARKET_CANCEL_ITEM", 2494},
    {"MARKET_SELL_ITEM", 2555},
    {"MARKET_TIME_LIMIT", 2493},
    {"NINE_TOWER_REWARD", 95136_str},
    {"RETURN_REWARD", 96090_str},
    {"TOTAL_BATTLE_REWARD", 92085_str},
    {"ZONE_091_TYPE_REWARD", 94110_str},
    {"ZONE_402_TYPE_REWARD", 94111_str},
    {"ZONE_481_TYPE_ENTER", 99937_str},
    {"ZONE_481_TYPE_RANK_1", 99932_str},
    {"ZONE_481_TYPE_RANK_2", 99933_str},
    {"ZONE_481_TYPE_RANK_3", 99934_str},
    {"ZONE_481_TYPE_REMAIN", 99935_str},
    {"ZONE_481_TYPE_WIN_1", 99936_str},
    {"ZONE_481_TYPE_WIN_2", 99936_str},
    {"ZONE_601_TYPE_REWARD", 99942_str},
    {"ZONE_801_TYPE_RANK_REWARD", 94114_str},
    {"ZONE_801_TYPE_REWARD", 94112_str},
};

// "RANK_", a place, "_REWARD_" and a digit, anywhere in the title.
bool IsRankReward(std::string_view title) {
  constexpr std::string_view kStart = "RANK_", kMiddle = "_REWARD_";
  for (std::size_t at = 0; (at = title.find(kStart, at)) != std::string_view::npos;) {
    // Moves past this "RANK_", so that the next search can't find it again.
    at += kStart.size();
    const auto end = title.find_first_not_of("0123456789", at);
    // Nothing but digits follows, if anything, so no later "RANK_" can exist.
    if (end == std::string_view::npos) return false;
    const auto after = end + kMiddle.size();
    // In "RANK_12_REWARD_3" the place runs from 5 to 7, the middle takes eight characters and the
    // digit is at 15. With no digits for the place, end equals at and the search goes on.
    if (end > at && title.substr(end).starts_with(kMiddle) && after < title.size() &&
        IsAsciiDigit(static_cast<unsigned char>(title[after])))
      return true;
  }
  return false;
}

bool ReadNumbers(std::string_view text, std::span<float> numbers) {
  std::string_view rest = text;
  bool more = true;
  for (float& number : numbers) {
    const auto end = rest.find('|');
    const std::string_view part = engine::Trim(rest.substr(0, end));
    // from_chars doesn't depend on the locale, so the decimal sign is a point on every device. It
    // stops at the first character that doesn't fit; the check of result.ptr therefore refuses
    // "1.5x".
    const auto result = std::from_chars(part.data(), part.data() + part.size(), number);
    if (!more || result.ec != std::errc() || result.ptr != part.data() + part.size()) {
      engine::LogError(engine::Format("VHStringUtil.StringToVector> Not {0} numbers: {1}",
                                      numbers.size(), text));
      return false;
    }
    // Tells whether another part follows. For three numbers, "1|2" leaves none for the third and
    // fails.
    more = end != std::string_view::npos;
    rest = more ? rest.substr(end + 1) : std::string_view();
  }
  return true;
}

}  // namespace

bool VHStringUtil::CheckValidCharForName(char32_t c, int& len) {
  // Latin letters and digits count 1, Hangul and Thai 2. Thai vowel and tone marks are code points
  // too and count 2 each.
  len = IsAsciiDigit(c) || IsAsciiLetter(c) ? 1 : IsHangul(c) || IsThai(c) ? 2 : 0;
  return len > 0;
}

bool VHStringUtil::CheckStringForNickname(std::string_view nickname, std::string& errMsg) {
  const auto weight = WeightOfName(nickname);
  // The first condition that holds gives the reason, so the order matters: the weight may be read
  // only after the test that there is one. The least weight of 4 is met by four letters or two
  // Hangul syllables.
  return Answer(nickname.empty()                            ? 100084_str
                : nickname == VHUpperRooms::CurAvatarName() ? 12944_str
                : !weight                                   ? 100108_str
                : *weight < 4                               ? 100109_str
                : *weight > VHGameDef::MAX_NICKNAME_LENGTH  ? 100110_str
                : CheckBanWord(nickname)                    ? 100091_str
                                                            : 0,
                errMsg);
}

bool VHStringUtil::CheckStringForGuildName(std::string_view guildName, std::string& errMsg) {
  const auto weight = WeightOfName(guildName);
  return Answer(guildName.empty()         ? 10585_str
                : !weight                 ? 100108_str
                : *weight > 12            ? 10586_str
                : CheckBanWord(guildName) ? 10588_str
                                          : 0,
                errMsg);
}

bool VHStringUtil::CheckBanWord(std::string_view str) {
  bool found = false;
  VHUpperRooms::ForEachBanWord([&](const std::string& badWord, const std::string&) {
    // An empty word would be found in any text and refuse every name, so it is skipped.
    found = found || (!badWord.empty() && engine::ContainsIgnoreCase(str, badWord));
  });
  return found;
}

std::string VHStringUtil::SwapBanWord(std::string_view str) {
  std::string text(str);
  VHUpperRooms::ForEachBanWord([&](const std::string& badWord, const std::string& changeWord) {
    // Each word works on the result of those before it, so a replacement can itself be changed by
    // a later word.
    text = SwapWord(std::move(text), badWord, changeWord);
  });
  return text;
}

std::string VHStringUtil::SwapWord(std::string str, std::string_view badWord,
                                   std::string_view changeWord) {
  if (badWord.empty()) return str;
  // From the start each time, as what is left may join to the word again. Behind the replacement if
  // that has the word in it; and never more often than the text is long: both would not end.
  const bool contains_itself = engine::ContainsIgnoreCase(changeWord, badWord);
  std::size_t from = 0;
  for (std::size_t times = str.size(); times > 0; --times) {
    // Removing "ab" from "aabb" leaves "ab", which the next round finds and removes too. If "bad"
    // becomes "badly", the search goes on behind the new word instead.
    const auto found = engine::FindIgnoreCase(std::string_view(str).substr(from), badWord);
    if (!found.data()) break;
    // Taken before the replacement, which may move the buffer and leave the found view dangling.
    const std::size_t at = found.data() - str.data();
    str.replace(at, found.size(), changeWord);
    if (contains_itself) from = at + changeWord.size();
  }
  return str;
}

std::string VHStringUtil::GetMailTitle(std::string_view title, std::string_view sender) {
  // The pattern comes before the sender and the table. "ZONE_481_TYPE_RANK_1" doesn't match it,
  // lacking the reward part, and so still reaches its table entry.
  if (IsRankReward(title)) return VHStringTable::Get(11794_str);
  if (sender == "[GUILD_RAID]") return VHStringTable::Get(10799_str);
  if (sender == "[GM_REWARD]") return "[GM]";
  const auto found = std::ranges::find(kMailTitles, title, &MailTitle::key);
  if (found != std::end(kMailTitles)) return VHStringTable::Get(found->string_id);

  constexpr std::string_view kRankRanges[] = {"2~5", "6~20", "21~50", "51~100"};
  // A single digit stands for a range of places: "2" gives "2~5" and "5" gives "51~100". Other
  // titles, "1" among them, are returned as they came.
  if (title.size() == 1 && title[0] >= '2' && title[0] <= '5')
    return std::string(kRankRanges[title[0] - '2']);
  return std::string(title);
}

bool VHStringUtil::CheckValidCharForChat(char32_t c) {
  // Hangul and Thai each pass only under their own country code, whereas names accept both
  // everywhere.
  return IsAsciiDigit(c) || IsAsciiLetter(c) || IsSpecialCharacter(c) ||
         (IsHangul(c) && VHCountry::COUNTRY_CODE == E_COUNTRY_CODE::KR) ||
         (IsThai(c) && VHCountry::COUNTRY_CODE == E_COUNTRY_CODE::THAI);
}

bool VHStringUtil::IsSpecialCharacter(char32_t c) {
  // The printable ASCII signs around the digits and letters. The space, 0x20, lies just before the
  // first range and isn't one of them.
  return IsBetween(c, 0x21, 0x2F) || IsBetween(c, 0x3A, 0x40) || IsBetween(c, 0x5B, 0x60) ||
         IsBetween(c, 0x7B, 0x7E);
}

engine::Vec3 VHStringUtil::StringToVector3(std::string_view str) {
  float v[3];
  // The array is read only on success, as a failure may leave part of it unset.
  return ReadNumbers(str, v) ? engine::Vec3{v[0], v[1], v[2]} : engine::Vec3{};
}

engine::Vec2 VHStringUtil::StringToVector2(std::string_view str) {
  float v[2];
  return ReadNumbers(str, v) ? engine::Vec2{v[0], v[1]} : engine::Vec2{};
}
