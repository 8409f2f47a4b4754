#pragma once

#include <set>

#include "client/VHDefine/E_DLG_ID.h"

// The dialogs that aren't built yet: who asks for one is told so in a banner. VHNameScreens lists
// them.
inline std::set<VHEnum::E_DLG_ID> VHComingDialogs;
