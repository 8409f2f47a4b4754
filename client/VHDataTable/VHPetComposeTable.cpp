/*
 * Maps the columns of pet_compose_info to VH_PET_COMPOSE_DATA and loads the rows into
 * PetComposeDic, which is empty until Setup has run.
 */
#include "client/VHDataTable/VHPetComposeTable.h"

#include "client/VHDataTable/TableFile.h"

using R = VH_PET_COMPOSE_DATA;

// Column 5 fills two arrays, cReward and cProbablity; the others fill one field each.
const TableFile<R> VHPetComposeTable::File = {
    {"VHPetComposeDataTable.Setup", "pet_compose_info"},
    {
        {0, Field<&R::mIndex>},
        {1, Field<&R::mTier>},
        {2, Field<&R::mStepNo>},
        {3, Field<&R::cExpCondition>},
        {4, Field<&R::mPrice>},
        {5, Dealt<&R::cReward, &R::cProbablity>},
        {6, Field<&R::cJackpot>},
    },
};

RowMap<R> VHPetComposeTable::PetComposeDic;

void VHPetComposeTable::Setup() {
  LoadTable(File, PetComposeDic);
}
