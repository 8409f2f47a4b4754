/*
 * Runs the client's own table loader over content held in memory and hands the lines it logs to
 * the caller as problems.
 */
#include "tools/content/TablesCheck.h"

#include "client/VHCommon/VHUpperRooms.h"
#include "client/VHDataTable/VHTableLoad.h"
#include "engine/base/Log.h"

void CheckTables(const engine::Content& content, std::vector<std::string>& problems) {
  const auto earlier = VHUpperRooms::BundleText;
  // The lambda refers to content, so the earlier reader has to be back in place before this
  // function returns.
  VHUpperRooms::BundleText = [&](std::string_view bundle,
                                 std::string_view asset) -> std::optional<std::string> {
    const auto assets = content.find(std::string(bundle));
    if (assets == content.end()) return std::nullopt;
    const auto text = assets->second.find({engine::AssetType::Text, std::string(asset)});
    if (text == assets->second.end()) return std::nullopt;
    return text->second;
  };
  const engine::LogCapture log;
  VHTableLoad::LoadData();
  VHUpperRooms::BundleText = earlier;
  problems.insert(problems.end(), log.Lines().begin(), log.Lines().end());
}
