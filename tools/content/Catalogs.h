#pragma once

#include <string>
#include <vector>

#include "client/VHDataTable/VHAssetDataTable/VHEffectDataTable.h"
#include "client/VHDataTable/VHAssetDataTable/VHIconDataTable.h"
#include "client/VHDataTable/VHAssetDataTable/VHSoundDataTable.h"

// What the catalogs list; for each of these, art/ makes the asset.
std::vector<VH_ICON_DATA> IconRows();
std::vector<VH_SOUND_DATA> SoundRows();
std::vector<VH_EFFECT_DATA> EffectRows();
std::string DropItemName(int kind);
inline constexpr int kNumDropItems = 28;
