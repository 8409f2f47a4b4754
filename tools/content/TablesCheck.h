#pragma once

#include "engine/assets/ContentPacker.h"

// Loads every design table and catalog from the content, as the client does. A client would drop
// the rest of a file behind a bad row.
void CheckTables(const engine::Content& content, std::vector<std::string>& problems);
