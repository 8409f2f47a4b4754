/*
 * Tests the string table: which file a text comes from in each language, how the lines of a file
 * are parsed, and how a text reaches a label. The Files fixture puts an in-memory map behind the
 * loading hooks of VHUpperRooms. The first case fills that map, the second hands its text straight
 * to Load, the third reads the real CSV files by a path relative to the working directory, and the
 * last sets entries by hand.
 */
#include "client/VHLocalization/VHStringTable.h"

#include <doctest/doctest.h>

#include <fstream>
#include <map>
#include <set>
#include <sstream>

#include "client/VHApp/VHAppOption.h"
#include "client/VHCommon/VHUpperRooms.h"
#include "client/VHLocalization/VHLocalization.h"
#include "client/VHLocalization/VHUILocalize.h"
#include "engine/base/Log.h"
#include "engine/scene/Engine.h"
#include "engine/ui/Graphics.h"

namespace {

struct Files {
  Files() {
    VHUpperRooms::ResourceText = [this](std::string_view path) { return Find(path); };
    // A bundle's asset shares the map with the resources, under the bundle, a slash and the asset:
    // "localization@string_table/str_table_eng" is asset str_table_eng of bundle
    // localization@string_table.
    VHUpperRooms::BundleText = [this](std::string_view bundle, std::string_view asset) {
      return Find(std::string(bundle) + "/" + std::string(asset));
    };
  }
  // The hooks capture this, so they must be replaced before the map is destroyed. The language and
  // the table are shared as well and are put back for later cases.
  ~Files() {
    VHUpperRooms::ResourceText = [](auto) { return std::nullopt; };
    VHUpperRooms::BundleText = [](auto, auto) { return std::nullopt; };
    VHAppOption::Language.Take(0);
    VHStringTable::Init();
  }
  std::optional<std::string> Find(std::string_view path) const {
    const auto found = files.find(path);
    return found == files.end() ? std::nullopt : std::optional(found->second);
  }
  // std::less<> lets find take a string_view without building a string.
  std::map<std::string, std::string, std::less<>> files;
};

// A file that can't be opened gives an empty text, which the REQUIRE on the header line below
// turns into a failure.
std::string ReadFile(const std::string& path) {
  std::stringstream text;
  text << std::ifstream(path).rdbuf();
  return text.str();
}

}  // namespace

TEST_CASE_FIXTURE(Files, "a text has a number and a language") {
  files["localization/string_table/def_str_table_eng"] = "id,text\n1,Yes\n2,No\n";
  files["localization/string_table/def_str_table_kor"] = "id,text\n1,예\n2,아니요\n";
  files["localization@string_table/str_table_eng"] = "id,text\n2,Nope\n";

  VHAppOption::Language.Take(VHLocalization::KOREAN);
  VHLocalization::Initialize();
  CHECK(VHStringTable::Get(1) == "예");
  VHLocalization::RESetup();  // no Korean bundle: the English one
  // The bundle is laid over the table already loaded: it lacks text 1, which stays Korean, and
  // replaces text 2.
  CHECK(VHStringTable::Get(1) == "예");
  CHECK(VHStringTable::Get(2) == "Nope");

  // Neither has a table among the files, so both fall back to the built-in English one. "No"
  // instead of "Nope" also shows that Initialize drops the bundle's texts.
  for (const int other : {VHLocalization::THAI, 22}) {
    VHAppOption::Language.Take(other);
    VHLocalization::Initialize();
    CHECK(VHStringTable::Get(2) == "No");
  }
  CHECK(VHStringTable::Get(5) == "5_!S");
  CHECK(VHStringTable::Get(0) == "InvalidID - 0");
}

TEST_CASE_FIXTURE(Files, "the file of texts") {
  engine::LogCapture log;
  VHStringTable::Load(
      "\r\nonly words\nid,text\r\n"
      " 7 ,  \"Hi, \"\"[UserName]\"\"\\nagain\"  \n"
      "// a note, here\n,8\n"
      "9,first\n0,zero\n10,same\n9,same\n");
  CHECK(VHStringTable::Get(7) == "Hi, [UserName]\nagain");
  CHECK(VHStringTable::Get(9) == "same");
  // Both 9 and 10 hold "same" by now. 9 wins because its entry came first, even though it got this
  // text after 10 did.
  CHECK(VHStringTable::GetKey("same") == 9);  // in the order of the file
  // Set refuses number 0, so 0 is free to mean that no text matches.
  CHECK(VHStringTable::GetKey("") == 0);
  CHECK(log.Contains("VHStringTable.Load> Invalid id - // a note . 3"));
  CHECK(log.Contains("VHStringTable.Set> Invalid id(0)!!"));

  // The fixture doesn't restore this hook, so the case sets it back to an empty name itself.
  VHUpperRooms::CurAvatarName = [] { return std::string("Hwa"); };
  CHECK(VHStringTable::GetNicknameReplaceString(7) == "Hi, Hwa\nagain");
  CHECK(VHStringTable::GetNicknameReplaceString(-1) == "-1_!S");
  VHUpperRooms::CurAvatarName = [] { return std::string(); };
}

// A text that lacks in one language, or lost a placeholder in translation, shows only to its
// readers.
TEST_CASE("the built-in tables have the same texts in every language") {
  // A multiset per text number: translations may reorder placeholders, but one used twice must
  // appear twice everywhere.
  std::map<int, std::multiset<std::string>> placeholders[3];
  for (std::size_t language = 0; language < 3; ++language) {
    const std::string ext(VHLocalization::LangExt[language]);
    CAPTURE(ext);
    std::istringstream file(
        ReadFile("content/builtin/localization/string_table/def_str_table_" + ext + ".csv"));
    std::string line;
    REQUIRE(std::getline(file, line));
    while (std::getline(file, line)) {
      CAPTURE(line);
      const auto comma = line.find(',');
      REQUIRE(comma != std::string::npos);
      REQUIRE(line.size() > comma + 1);
      auto& found = placeholders[language][std::stoi(line)];
      REQUIRE(found.empty());
      // The marker keeps the set from staying empty, so a second line with the same number fails
      // the REQUIRE above even if the text has no placeholder.
      found.insert("text");
      for (std::size_t at = 0; (at = line.find('{', at)) != std::string::npos; ++at)
        found.insert(line.substr(at, line.find('}', at) - at + 1));
    }
  }
  // Without this, tables that hold nothing but a header would compare as equal.
  CHECK(placeholders[0].size() > 80);
  CHECK(placeholders[0] == placeholders[1]);
  CHECK(placeholders[2] == placeholders[1]);
}

TEST_CASE("a label shows the text of its key") {
  engine::Engine engine;
  VHStringTable::Set(7, "seven");
  VHStringTable::Set(8, "eight");
  auto& original = engine::GameObject::Create("Label");
  // Inactive while it is put together, so the key is in place before the component first looks up
  // its text.
  original.SetActive(false);
  auto& label = original.AddComponent<engine::Text>();
  auto& localize = original.AddComponent<VHUILocalize>();
  localize.Key = 7;
  CHECK(label.Get() == "");
  original.SetActive(true);
  CHECK(label.Get() == "seven");
  localize.ChangeKey(8);
  CHECK(label.Get() == "eight");
}
