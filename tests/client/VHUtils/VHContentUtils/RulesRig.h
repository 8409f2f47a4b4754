#pragma once

#include <doctest/doctest.h>

#include <string>
#include <vector>

#include "client/VHDataTable/VHTableLoad.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"
#include "engine/base/Log.h"
#include "tests/client/VHDataTable/Tables.h"

// For tests of rules: empty design tables, a new current avatar, and what the banner showed. Texts
// that are not in the string table read "5_!S".
struct RulesRig {
  Tables tables;
  G_AVATAR_INFO& avatar = VH_GLOBAL_DATA::CUR_AVATAR();
  std::vector<std::string> banners;

  RulesRig() {
    engine::LogCapture quiet;  // every file is missing
    VHTableLoad::LoadData();
    avatar = {};
    TheRulesScene = {};
    TheRulesScene.ShowCommonMsg = [this](const std::string& msg) { banners.push_back(msg); };
  }
  ~RulesRig() { TheRulesScene = {}; }

  // rig.Load<VHPetDataTable>({{.mIndex = 7, .mMaxExp = 1000}});
  template <class Row>
  static Row RowOf(const TableFile<Row>&);
  template <class Table>
  void Load(const std::vector<decltype(RowOf(Table::File))>& rows) {
    tables.Put(Table::File, rows);
    if constexpr (requires { Table::Setup(); }) {
      Table::Setup();
    } else {
      Table::PreloadItemInfo(1);
      while (!Table::LoadItemInfo()) {
      }
    }
  }
};
