/*
 * Reads the tribe limits from the global data on each call; a tribe outside 0 to 2 counts as not
 * closed.
 */
#include "client/VHUI/VHUICharSelect/VHCharLooks.h"

#include "client/VHGlobalData/VH_GLOBAL_DATA.h"

bool VHCharLooks::IsTribeClosed(int tribe) {
  using State = VH_GLOBAL_DATA;
  const int states[] = {State::LimitTribe1_CreateState, State::LimitTribe2_CreateState,
                        State::LimitTribe3_CreateState};
  return tribe >= 0 && tribe < 3 && states[tribe] == 1;
}
