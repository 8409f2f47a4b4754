/*
 * Makes the asset record of one player part on its first request and keeps it, so a later request
 * for the same values finds the stored row. Setup empties the store and makes nothing ahead of
 * time.
 */
#include "client/VHDataTable/VHAssetDataTable/VHPCPartAssetDataTable.h"

#include "client/VHDefine/VHAssetID/VHAssetID.h"
#include "engine/base/Format.h"

using engine::Format;

RowMap<VH_ASSET_DATA> VHPCPartAssetDataTable::_PCPartAssetDataDic;

void VHPCPartAssetDataTable::Setup() {
  _PCPartAssetDataDic.Clear();
}

bool VHPCPartAssetDataTable::TRY_GET_PC_PART_ASSET_DATA(int tribe, bool isNangin, int gender,
                                                        int part, int resIdx,
                                                        const VH_ASSET_DATA*& data) {
  const int nangin = isNangin ? 1 : 0;
  const int id = VHAssetID::GetPCPartAssetID(tribe, nangin, gender, part, resIdx);
  // Asset ids of models above 99 run into the next part's.
  const int key = (tribe * 100 + nangin * 10 + gender) * 1000000 + part * 1000 + resIdx;
  // The key stays unique while gender is below 10 and part and resIdx are below 1000: tribe 2,
  // nangin 1, gender 1, part 3, resIdx 120 give 211003120.
  data = &_PCPartAssetDataDic.FindOrAdd(key, [&] {
    return VH_ASSET_DATA{
        id, Format("c_{0:D1}{1:D2}_{2:D3}_{3:D3}_{4:D3}", nangin, tribe, gender, part, resIdx),
        Format("character@c_{0:D1}{1:D2}_{2:D3}_skin", nangin, tribe, gender)};
  });
  return true;
}
