#pragma once

#include <functional>
#include <map>
#include <span>
#include <string>
#include <vector>

#include "engine/assets/Bundle.h"

namespace engine {

// Everything that will be packed, by the name of its bundle. What comes with the client is in
// "builtin".
using Content = std::map<std::string, BundleContent>;

// Adds a line for each thing wrong with the content, beginning with the bundle and the asset.
using ContentCheck =
    std::function<void(const Content& content, std::vector<std::string>& problems)>;

// Packs the sources
//   bundles/<bundle name>/<asset>.<extension>   builtin/<path>.<extension>   app_cfg.txt
// into the files of the content network: a file for each bundle, the manifest "Android", the list
// of sizes "BundleSize" and "app_cfg.txt"; and beside them "builtin". The same sources give the
// same bytes; files that wouldn't change aren't written. Returns the problems, and then writes
// nothing. `made` are assets made by rules; a source of the same name takes the place of one.
std::vector<std::string> PackContent(const std::string& source, const std::string& target,
                                     std::span<const ContentCheck> checks = {}, Content made = {});

}  // namespace engine
