/*
 * Ties the fields of a compose row to their positions in weapon_compose_info and fills the map
 * behind TRY_GET_WEAPON_DATA.
 */
#include "client/VHDataTable/VHWeaponComposeDataTable.h"

#include "client/VHDataTable/TableFile.h"

using R = VH_WEAPON_COMPOSE_DATA;

// The two score bounds and the chance of wEnhancePoint come together under position 2.
const TableFile<R> VHWeaponComposeDataTable::File = {
    {"VHWeaponDataTable.Setup", "weapon_compose_info"},
    {
        {0, Field<&R::mIndex>},
        {1, Field<&R::wTier>},
        {2, Field<&R::wEnhancePoint>},
        {3, Field<&R::mPrice>},
        {4, Field<&R::wReward>},
    },
};

RowMap<R> VHWeaponComposeDataTable::WeaponComposeDic;

void VHWeaponComposeDataTable::Setup() {
  LoadTable(File, WeaponComposeDic);
}
