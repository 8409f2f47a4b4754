#pragma once

#include "client/VHDataTable/VHAssetDataTable/VHModelList.h"

// The models of NPCs. Their other catalogs are made from it.
class VHNPCListTable {
 public:
  static const TableFile<VH_MODEL_DATA> File;
  static std::vector<int> NPCList;

  static void Setup() { LoadModelList(File, "NPC", NPCList); }
};
