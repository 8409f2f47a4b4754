/*
 * Declares a grid of buff icons that is indexed directly, by tribe minus 1 and slot.
 */
#pragma once

template <class Row>
struct TableFile;

struct VH_BUFF_ICON_DATA {
  int mTribe = 0;  // from 1
  int mSlot = 0;   // from 0
  int mIconID = 0;
};

class VHBuffIconDataTable {
 public:
  static constexpr int MAX_NUM_TRIBES = 3;
  static constexpr int MAX_NUM_BUFFS = 22;

  static const TableFile<VH_BUFF_ICON_DATA> File;
  static int BuffIconInfos[MAX_NUM_TRIBES][MAX_NUM_BUFFS];  // icon ids, 0 for none

  // Setup calls this first, so no icon of an earlier load lingers.
  static void InitBuffIconInfos();
  static void Setup();
};
