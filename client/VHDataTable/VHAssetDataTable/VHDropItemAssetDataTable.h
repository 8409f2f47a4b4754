/*
 * Numbers the kinds of dropped items and looks up their models by that number in a table that
 * Setup fills.
 */
#pragma once

#include <cstdint>

#include "client/VHDataTable/RowMap.h"
#include "client/VHDataTable/VHAssetDataTable/VH_ASSET_DATA.h"

namespace VHEnum {
// The values serve as table keys, so they start at 1: the loader rejects 0. As a scoped enum it
// needs a cast to int for the lookup.
enum class E_DROP_ITEM : std::uint8_t {
  _500_COIN = 1,
  _2500_COIN = 2,
  _2600_COIN = 3,
  D_POTION = 4,
  D_JUSEK = 5,
  D_MUKMOK = 6,
  D_BOX = 7,
  D_BOX2 = 8,
  D_BOOK = 9,
  D_NECK = 10,
  D_MANG = 11,
  D_TOP = 12,
  D_HAND = 13,
  D_RING = 14,
  D_SHO = 15,
  D_GUM = 16,
  D_DO = 17,
  D_TUOK = 18,
  D_TEADO = 19,
  D_TWIN = 20,
  D_BIFA = 21,
  D_BACKDO = 22,
  D_JANGCHANG = 23,
  D_KUM = 24,
  D_EGG = 25,
  D_EGG02 = 26,
  D_EGG03 = 27,
  D_WATERMELON_BOX = 28,
};
}  // namespace VHEnum

// The models of items on the ground, by E_DROP_ITEM.
class VHDropItemAssetDataTable {
 public:
  static const TableFile<VH_ASSET_DATA> File;

  static void Setup();
  // Gives false and a null data for a number the file lacks.
  static bool TRY_GET_DROP_ITEM_ASSET_DATA(int dataIndex, const VH_ASSET_DATA*& data) {
    return _DropItemDataDic.TryGet(dataIndex, data);
  }

 private:
  static RowMap<VH_ASSET_DATA> _DropItemDataDic;
};
