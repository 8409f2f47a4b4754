#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/assets/ContentPacker.h"
#include "engine/scene/Engine.h"

// What the client would stumble over, found before it is published.

// Every design table and every text, read as the client does; and the assets that the catalogs name
// in bundles that exist.
void CheckTables(const engine::Content& content, std::vector<std::string>& problems);

// Every asset, made into what the client uses; every component, field and asset that a layout
// names.
void CheckAssets(const engine::Content& content, std::vector<std::string>& problems);

// A text of the string tables that something shows.
struct TextUse {
  std::string where;
  int id;
};
// Those that code names: 10031_str, or a plain number right in VHStringTable::Get().
std::vector<TextUse> FindTextsInCode(std::string_view code, const std::string& name);
std::vector<TextUse> FindTextsInFolder(const std::string& folder);

// All texts in three languages with the same placeholders; and a text for each use in code, layouts
// and design tables. Without one the player reads "10031_!S".
void CheckTexts(const engine::Content& content, std::vector<TextUse> uses_in_code,
                std::vector<std::string>& problems);

// A client that has this content open while it lives.
class OpenContent {
 public:
  explicit OpenContent(const engine::Content& content);
  ~OpenContent();
  OpenContent(const OpenContent&) = delete;
  OpenContent& operator=(const OpenContent&) = delete;

 private:
  engine::Engine engine_;
};
