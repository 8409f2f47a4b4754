#pragma once

#include <string>
#include <string_view>

#include "engine/assets/Bundle.h"

namespace engine {

// The files of a folder and its subfolders as the content of a bundle: "ui/box.template" becomes
// the template "ui/box". Throws std::runtime_error for a file of no known type, or two of one name.
BundleContent ReadContentFolder(const std::string& folder);

// What comes with the client, by path: from the packed file, or straight from its source folder.
// When they can't be read, says so in the log and leaves none.
void UseResources(const std::string& file_or_folder);
void UseResources(Bundle bundle);
Asset FindResource(AssetType type, std::string_view path);

}  // namespace engine
