/*
 * Goes over the content twice with a client open: first texts and tables are loaded for the lines
 * that this logs, then rows of the catalogs are read again and compared with the assets and
 * sprites at hand. CheckRows() carries the second pass and turns a check of one row into problems
 * with a row number. The tables are loaded before the row checks, so that the repeated reading can
 * drop its log. Where a bundle isn't in the content, the checks that depend on it are left out.
 */
#include "client/VHAsset/VHAssetServer.h"
#include "client/VHAsset/VHBundleName.h"
#include "client/VHDataTable/CellFormats.h"
#include "client/VHDataTable/TableFile.h"
#include "client/VHDataTable/VHAssetDataTable/VHDropItemAssetDataTable.h"
#include "client/VHDataTable/VHAssetDataTable/VHEffectDataTable.h"
#include "client/VHDataTable/VHAssetDataTable/VHIconDataTable.h"
#include "client/VHDataTable/VHAssetDataTable/VHSoundDataTable.h"
#include "client/VHDataTable/VHAssetDataTable/VHUIAssetDataTable.h"
#include "client/VHDataTable/VHTableLoad.h"
#include "client/VHDefine/E_DLG_ID.h"
#include "client/VHLocalization/VHStringTable.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "tools/packer/Checks.h"

using engine::AssetType;
using engine::Format;

namespace {

// The two parameters tell it apart from the CheckTexts() of Checks.h. The search finds
// "str_table_" anywhere in a name, so the built-in "def_str_table_" files count too.
void CheckTexts(const engine::Content& content, std::vector<std::string>& problems) {
  for (const auto& [bundle, assets] : content)
    for (const auto& [key, text] : assets) {
      const std::string& name = key.second;
      if (key.first != AssetType::Text || name.find("str_table_") == name.npos) continue;
      // One capture for each file, so that its lines can be given the name of that file.
      engine::LogCapture log;
      VHStringTable::Load(text);
      for (const auto& line : log.Lines()) problems.push_back(bundle + "/" + name + ": " + line);
    }
}

// Calls check(row) for the rows of a catalog; it returns what is wrong with one.
template <class Row>
void CheckRows(const TableFile<Row>& file, std::vector<std::string>& problems, auto check) {
  const engine::LogCapture told_before;
  // Raised before the check, so the first row is told as row 2.
  int line = 1;
  LoadRows(file, [&](const Row& row) {
    ++line;
    const std::string problem = check(row);
    if (!problem.empty())
      problems.push_back(Format("{0}/{1}, row {2}: ", file.info.bundle, file.info.asset, line) +
                         problem);
  });
}

// The names of the dialog ids from 0 on; what isn't an id has a name with a bracket.
template <std::size_t... Id>
constexpr auto DialogNames(std::index_sequence<Id...>) {
  // MemberName() takes the id as a template argument, which a loop at run time couldn't supply;
  // the sequence unfolds to one call per id.
  return std::array{MemberName<static_cast<VHEnum::E_DLG_ID>(Id)>()...};
}

// Each dialog that the client can open has a drawn layout.
void CheckDialogs(auto has_layout, std::vector<std::string>& problems) {
  CheckRows(VHUIAssetDataTable::File, problems, has_layout);
  // The + 1 takes in EVENTRANK itself, and the index in the array is the id. Ids above EVENTRANK
  // aren't looked at.
  static constexpr auto kNames = DialogNames(
      std::make_index_sequence<static_cast<std::size_t>(VHEnum::E_DLG_ID::EVENTRANK) + 1>());
  const VH_ASSET_DATA* row;
  for (int id = 1; id < static_cast<int>(kNames.size()); ++id) {
    const std::string_view name = kNames[id];
    if (name.find(')') != name.npos || name.starts_with("INVENTORY_PRIVATE_SHOP")) continue;
    if (!VHUIAssetDataTable::TRY_GET_UI_ASSET_DATA(id, row))
      problems.push_back(Format("The dialog {0}, {1}, has no row in asset_info_ui", name, id));
  }
}

}  // namespace

void CheckTables(const engine::Content& content, std::vector<std::string>& problems) {
  const OpenContent client(content);
  CheckTexts(content, problems);
  // The texts are checked by now; the rest needs the design tables.
  if (!content.contains(std::string(kGameDataBundle))) return;
  {
    // The block ends this capture before CheckRows() starts its own.
    const engine::LogCapture log;
    VHTableLoad::LoadData();
    problems.insert(problems.end(), log.Lines().begin(), log.Lines().end());
  }

  // Makes a row check for one type of asset. It fits any row with mBundleName and mAssetName. The
  // inner lambda copies the type, because the parameter is gone by the time the check runs.
  const auto has = [&](AssetType type) {
    return [&content, type](const auto& row) -> std::string {
      const auto bundle = content.find(row.mBundleName);
      // A row that names a bundle outside the content passes; one that names an existing bundle
      // without that asset, under that type, is a problem.
      if (bundle == content.end() || bundle->second.contains({type, row.mAssetName})) return {};
      return Format("column 1 names {0}, which {1} lacks", row.mAssetName, row.mBundleName);
    };
  };
  CheckDialogs(has(AssetType::Template), problems);
  CheckRows(VHSoundDataTable::File, problems, has(AssetType::Sound));
  CheckRows(VHEffectDataTable::File, problems, has(AssetType::Template));
  CheckRows(VHDropItemAssetDataTable::File, problems, has(AssetType::Template));
  // Without this bundle the icon rows have nothing to be compared with.
  if (!content.contains(std::string(VHBundleName::UI_TEXTURE_ATLAS))) return;
  CheckRows(VHIconDataTable::File, problems, [](const VH_ICON_DATA& row) -> std::string {
    const auto atlas = VHAssetServer::LoadAtlas(row.mAtlasName);
    if (!atlas) return Format("column 1 names the atlas {0}, which is missing", row.mAtlasName);
    if (atlas->GetSprite(row.mSpriteName)) return {};
    return Format("column 2 names the sprite {0}, which {1} lacks", row.mSpriteName,
                  row.mAtlasName);
  });
}
