#pragma once

#include <string>

#include "client/VHDataTable/RowMap.h"

// A sound, by the bundle it lies in.
struct VH_SOUND_DATA {
  int mSoundID = 0;
  std::string mAssetName = {};
  std::string mBundleName = {};
};

// Every sound: the file's, and those whose names follow from the monster and NPC models.
class VHSoundDataTable {
 public:
  static const TableFile<VH_SOUND_DATA> File;

  static void Setup();  // after the monster and NPC list tables
  static bool TRY_GET_SOUND_DATA(int soundID, const VH_SOUND_DATA*& data) {
    return _SoundDataDic.TryGet(soundID, data);
  }

 private:
  static void Add(int soundID, std::string assetName, std::string bundleName);
  static void AddMonsterSoundData();
  static void AddNpcSoundData();
  static void AddExtraSoundData();

  static RowMap<VH_SOUND_DATA> _SoundDataDic;
};
