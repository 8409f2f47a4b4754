#pragma once

#include <filesystem>

#include "engine/base/Log.h"
#include "tests/server/WireClient.h"

// The game world as its tables make it.
struct TableRig : WireRig {
  const engine::LogCapture log;
  TableRig() {
    static const bool loaded = [] {
      LoadTables(std::filesystem::read_symlink("/proc/self/exe").parent_path() / "../content");
      return true;
    }();
    REQUIRE(loaded);
    server.realm.FitToTables();
  }
  ~TableRig() { engine::TheClock().Reset(); }  // wars open by the time
};
