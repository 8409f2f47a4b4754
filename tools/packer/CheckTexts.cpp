/*
 * Builds one map from text id to its wordings by language, compares the languages in it, then
 * looks up each id that code, layouts and design tables use. The finders share one form, a list of
 * place and id, so the last loop needn't know where a use came from. The uses in code come from
 * the caller, and those in layouts and tables are added to the same list. Tables are read through
 * an open client, while texts and layouts are parsed straight from the content.
 */
#include <array>
#include <filesystem>
#include <map>
#include <regex>
#include <set>

#include "client/VHDataTable/TableFile.h"
#include "client/VHDataTable/VHBattlePassDataTable.h"
#include "client/VHDataTable/VHBroadcastMsgTable.h"
#include "client/VHDataTable/VHEventDataTable.h"
#include "client/VHDataTable/VHItemDataTable.h"
#include "client/VHDataTable/VHMonsterDataTable.h"
#include "client/VHDataTable/VHNPCDataTable.h"
#include "client/VHDataTable/VHQuestDataTable.h"
#include "client/VHDataTable/VHServerNameDataTable.h"
#include "client/VHDataTable/VHShopEventDataTable.h"
#include "client/VHDataTable/VHShopGoldDataTable.h"
#include "client/VHDataTable/VHShopPointDataTable.h"
#include "client/VHDataTable/VHShopSilverDataTable.h"
#include "client/VHDataTable/VHSkillDataTable.h"
#include "client/VHDataTable/VHWeaponCollectionDataTable.h"
#include "client/VHDataTable/VHZoneDataTable.h"
#include "client/VHLocalization/VHLocalization.h"
#include "client/VHLocalization/VHStringTable.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "engine/base/Value.h"
#include "engine/services/File.h"
#include "tools/packer/Checks.h"

using engine::AssetType;
using engine::Format;

namespace {

// The index into LangExt is also the index into the array of a text, here and in
// CompareLanguages().
constexpr std::size_t kNumLanguages = std::size(VHLocalization::LangExt);
using Texts = std::map<int, std::array<std::string, kNumLanguages>>;

// As the client has them in the end: those of the bundle over the built-in ones.
Texts ReadTables(const engine::Content& content) {
  // The order matters: for the same id and language the later file overwrites the earlier.
  static constexpr std::pair<const char*, const char*> kFiles[] = {
      {"builtin", "localization/string_table/def_str_table_"},
      {"localization@string_table", "str_table_"}};
  Texts texts;
  const engine::LogCapture told_before;
  for (std::size_t language = 0; language < kNumLanguages; ++language)
    for (const auto& [bundle_name, name] : kFiles) {
      const auto bundle = content.find(bundle_name);
      if (bundle == content.end()) continue;
      const auto file = bundle->second.find(
          {AssetType::Text, name + std::string(VHLocalization::LangExt[language])});
      // A missing file leaves its language empty, which CompareLanguages() then tells for each id
      // that another language has.
      if (file == bundle->second.end()) continue;
      // The first language to bring an id creates the whole array, so the others start out as
      // empty strings and a gap can be seen.
      VHStringTable::Read(file->second,
                          [&](int id, std::string text) { texts[id][language] = std::move(text); });
    }
  return texts;
}

// Leading zeros are up to the language: "05/02" is "5월 2일".
std::set<std::string> Placeholders(const std::string& text) {
  // The first finds "{0}" as well as "{1:D2}", the second cuts ":D2" out of it. So "{0:D2}/{1:D2}"
  // and "{0}/{1}" both give {0} and {1}, while another format such as "{0:N0}" stays and has to
  // agree.
  static const std::regex kPlaceholder(R"(\{\d+(:[^{}]*)?\})"), kLeadingZeros(R"(:D\d+)");
  // As a set, it ignores order and repetition, which may differ between languages: "{1} {0}"
  // equals "{0} {1} {0}".
  std::set<std::string> found;
  for (std::sregex_iterator at(text.begin(), text.end(), kPlaceholder), end; at != end; ++at)
    found.insert(std::regex_replace(at->str(), kLeadingZeros, ""));
  return found;
}

// A text may be empty on purpose, then in every language.
void CompareLanguages(const Texts& texts, std::vector<std::string>& problems) {
  for (const auto& [id, in] : texts) {
    const bool is_shown = std::ranges::any_of(in, [](auto& text) { return !text.empty(); });
    // A text that is empty in all languages skips the loop. Otherwise an empty language is told as
    // lacking, and the others are measured against DEF_LANG_IDX.
    for (std::size_t language = 0; is_shown && language < kNumLanguages; ++language) {
      const auto name = VHLocalization::LangExt[language];
      if (in[language].empty())
        problems.push_back(Format("text {0} lacks in {1}", id, name));
      else if (Placeholders(in[language]) != Placeholders(in[VHLocalization::DEF_LANG_IDX]))
        problems.push_back(Format("text {0} has other placeholders in {1}", id, name));
    }
  }
}

// Goes down through members and list entries alike, so a text is found at any depth; each use is
// told under the name of the whole layout.
void FindInLayout(const engine::Value& node, const std::string& where, std::vector<TextUse>& uses) {
  for (const auto& [name, value] : node.AsMembers()) {
    // Takes both ways of writing it: {"Key": 5} gives 5 through the member, and a bare 5 has no
    // such member, so its own number is the fallback.
    if (name.ends_with("VHUILocalize"))  // also "Label/VHUILocalize": 5
      uses.push_back({where, static_cast<int>(value["Key"].AsNumber(value.AsNumber()))});
    FindInLayout(value, where, uses);
  }
  for (const auto& entry : node.AsList()) FindInLayout(entry, where, uses);
}

void FindInLayouts(const engine::Content& content, std::vector<TextUse>& uses) {
  for (const auto& [bundle, assets] : content)
    for (const auto& [key, bytes] : assets)
      if (key.first == AssetType::Template || key.first == AssetType::Scene)
        FindInLayout(engine::ParseJson(bytes), bundle + "/" + key.second, uses);
}

// The columns that hold text ids, by the names of their fields; 0 or less stands for none.
template <class Row>
void FindInTable(const TableFile<Row>& file, std::vector<TextUse>& uses) {
  // The whole field name has to match, and \b ends the word: "mTitle" and "mIdleSpeech" count,
  // "mTitleColor" doesn't.
  static const std::regex kTextField(
      R"(m(NameID|Describe|MessageIndex|LoaclizationIndex|MissionStr|Subject|Title|\w*Speech)\b.*)");
  // The sign belongs to the match, so "-1" is read as -1 and dropped; without it the cell would
  // seem to name text 1.
  static const std::regex kNumber(R"(-?\d+)");
  std::vector<CellField<Row>> fields;
  for (const auto& column : file.columns)
    if (std::regex_match(std::string(column.field.name), kTextField))
      fields.push_back(column.field);
  // An id that many rows share is told once for each table.
  std::set<int> ids;
  LoadRows(file, [&](const Row& row) {
    for (const auto& field : fields) {
      // The field writes itself as text, whatever its type, and the numbers are picked out of
      // that. A cell with several numbers works the same way: "12,0,-1" gives 12.
      std::string cell;
      field.write(row, cell);
      for (std::sregex_iterator at(cell.begin(), cell.end(), kNumber), end; at != end; ++at)
        if (const int id = std::stoi(at->str()); id > 0) ids.insert(id);
    }
  });
  for (const int id : ids) uses.push_back({std::string(file.info.asset), id});
}

void FindInTables(const engine::Content& content, std::vector<TextUse>& uses) {
  // Has to stay open until the last table is read.
  const OpenContent client(content);
  const engine::LogCapture told_before;
  // The files differ in their row type, so no array could hold them for a loop; the fold calls
  // FindInTable() for one after another.
  const auto find = [&](const auto&... files) { (FindInTable(files, uses), ...); };
  find(VHBattlePassDataTable::File, VHBroadcastMsgTable::File, VHEventDataTable::File,
       VHItemDataTable::File, VHMonsterDataTable::File, VHNPCDataTable::File,
       VHQuestDataTable::File, VHServerNameDataTable::File, VHShopEventDataTable::File,
       VHShopGoldDataTable::File, VHShopPointDataTable::File, VHShopSilverDataTable::File,
       VHSkillDataTable::File, VHWeaponCollectionDataTable::File, VHZoneDataTable::File);
}

}  // namespace

// One of the two groups matches at a time: "10031_str" fills the first, "VHStringTable::Get( 7 )"
// the second. The code is searched in place through pointers, as a string_view has no need to end
// in a zero.
std::vector<TextUse> FindTextsInCode(std::string_view code, const std::string& name) {
  static const std::regex kUse(R"((\d+)_str\b|VHStringTable::Get\(\s*(\d+)\s*\))");
  std::vector<TextUse> uses;
  for (std::cregex_iterator at(code.data(), code.data() + code.size(), kUse), end; at != end; ++at)
    uses.push_back({name, std::stoi((*at)[1].matched ? at->str(1) : at->str(2))});
  return uses;
}

std::vector<TextUse> FindTextsInFolder(const std::string& folder) {
  std::vector<TextUse> uses;
  for (const auto& entry : std::filesystem::recursive_directory_iterator(folder)) {
    const auto extension = entry.path().extension();
    if (extension != ".h" && extension != ".cpp") continue;
    // A file that can't be read counts as empty and adds no uses. The name has no folder in it, so
    // files of the same name in two folders are told alike.
    const auto found = FindTextsInCode(engine::ReadFile(entry.path()).value_or(""),
                                       entry.path().filename().string());
    uses.insert(uses.end(), found.begin(), found.end());
  }
  return uses;
}

// The list is taken by value, so the uses added here don't reach the caller's.
void CheckTexts(const engine::Content& content, std::vector<TextUse> uses,
                std::vector<std::string>& problems) {
  const Texts texts = ReadTables(content);
  CompareLanguages(texts, problems);
  FindInLayouts(content, uses);
  FindInTables(content, uses);
  // The id is enough: a text left empty in all languages is in the map and counts as present.
  for (const auto& [where, id] : uses)
    if (!texts.contains(id)) problems.push_back(Format("{0}: no text {1}", where, id));
}
