#pragma once

#include <unordered_map>
#include <vector>

#include "engine/base/Math.h"

template <class Row>
struct TableFile;

struct VH_PORTAL_DATA {
  int mType = 0;        // always 1
  int mZoneNumber = 0;  // where it leads
  engine::Vec3 mPos = {};
  int mMinimapIcon = 0;
};

// The portals of each zone, from a file of its own.
class VHPortalDataTable {
 public:
  static const TableFile<VH_PORTAL_DATA> File;

  static void Setup();  // after the zone table's
  static bool TRY_GET_PORTAL_DATA_LIST(int zoneNumber, const std::vector<VH_PORTAL_DATA>*& list);

 private:
  static std::unordered_map<int, std::vector<VH_PORTAL_DATA>> _PortalDataDic;
};
