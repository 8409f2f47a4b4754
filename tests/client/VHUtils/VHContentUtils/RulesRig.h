#pragma once

#include <doctest/doctest.h>

#include <string>
#include <vector>

#include "client/VHDataTable/VHTableLoad.h"
#include "client/VHDataTable/VHZoneDataTable.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"
#include "engine/base/Log.h"
#include "tests/client/VHDataTable/Tables.h"

// For tests of rules: empty design tables, a new current avatar in an empty world, and what the
// banner showed. Texts
// that are not in the string table read "5_!S".
struct RulesRig {
  Tables tables;
  G_AVATAR_INFO& avatar = VH_GLOBAL_DATA::CUR_AVATAR();
  std::vector<std::string> banners;
  VH_ZONE_DATA zone;

  RulesRig() {
    engine::LogCapture quiet;  // every file is missing
    VHTableLoad::LoadData();
    avatar = {};
    VH_GLOBAL_DATA::InitWorldInfo();
    VH_GLOBAL_DATA::InitTribeInfo();
    VH_GLOBAL_DATA::InitGuildInfo();
    TheRulesScene = {};
    TheRulesScene.ShowCommonMsg = [this](const std::string& msg) { banners.push_back(msg); };
  }
  ~RulesRig() {
    TheRulesScene = {};
    VH_GLOBAL_DATA::InitCurZoneInfo();
  }

  void Enter(int number, VHEnum::E_ZONE_TYPE type, int tribe = 0) {
    zone = {.mIndex = number, .mZoneType = type, .mTribeType = tribe};
    VH_GLOBAL_DATA::CUR_ZONE_NUMBER = number;
    VH_GLOBAL_DATA::CUR_ZONE_DATA = &zone;
  }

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
