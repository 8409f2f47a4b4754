/*
 * Builds the catalog of projectiles from id lists and naming rules instead of a file. Setup
 * empties it, sets the default, then adds those of players, monsters and the catapult; lookups
 * fall back on the default.
 */
#include "client/VHDataTable/VHAssetDataTable/VHBulletDataTable.h"

#include "client/VHDefine/VHAssetID/VHBulletID.h"
#include "engine/base/Format.h"

using engine::Format;

RowMap<VH_BULLET_DATA> VHBulletDataTable::_BulletDataDic;
std::optional<VH_BULLET_DATA> VHBulletDataTable::_DEF_BULLET_DATA;

void VHBulletDataTable::Setup() {
  _BulletDataDic.Clear();
  _DEF_BULLET_DATA = {0, "default", "bullet"};
  AddPCBulletData();
  AddMonsterBulletData();
  Add(VHBulletID::GetCatapultBulletID(), "m_115_005_01_fx", "monster@m_115");
}

// When two bullets share an id, the first one added stays.
void VHBulletDataTable::Add(int bulletID, std::string assetName, std::string bundleName) {
  _BulletDataDic.Add(bulletID, {bulletID, std::move(assetName), std::move(bundleName)});
}

void VHBulletDataTable::AddPCBulletData() {
  for (int tribe = 1; tribe <= 3; ++tribe) {
    // Tribe 2 with number 5 gives asset C002005 in bundle character@c_002_001_effect.
    for (const int number : VHBulletID::PC_BULLET_LIST) {
      Add(VHBulletID::GetPCBulletID(tribe, number), Format("C{0:D3}{1:D3}", tribe, number),
          Format("character@c_{0:D3}_001_effect", tribe));
    }
  }
}

void VHBulletDataTable::AddMonsterBulletData() {
  for (const int number : VHBulletID::MONSTER_BULLET_LIST) {
    Add(VHBulletID::GetMonsterBulletID(number), Format("m{0:D3}001", number), "bullet");
  }
}

// TryGet leaves data null on a miss, and the default then takes its place, with mBulletID 0 rather
// than the id asked for.
bool VHBulletDataTable::TRY_GET_BULLET_DATA(int bulletID, const VH_BULLET_DATA*& data) {
  if (!_BulletDataDic.TryGet(bulletID, data) && _DEF_BULLET_DATA) data = &*_DEF_BULLET_DATA;
  return data != nullptr;
}
