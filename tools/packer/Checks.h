#pragma once

#include <string>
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
