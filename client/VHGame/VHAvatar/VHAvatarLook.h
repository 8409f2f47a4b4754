#pragma once

#include <array>
#include <string>

#include "client/VHGlobalData/ItemRecords.h"

// What a character's looks follow from: the part that the records of one's own avatars and of the
// players in view have in common.
struct VHAvatarLook {
  int PureTribe = 0;
  int mGender = 0, mHead = 0, mFace = 0, mWeapon = 0, mLevel = 0;
  int mCostumeViewState = 0;
  std::array<ITEM_FACTOR, 12> mEquipInfo;
  std::string mAvatarName, mGuildName;
  int mGuildMarkSort = 0, mGuildMarkColor = 0, mGuildMemberRole = 0, mGuildFlagState = 0;

  VHAvatarLook() = default;
  template <class Record>
  explicit VHAvatarLook(const Record& r)
      : PureTribe(Known(r.PureTribe(), 9)),
        mGender(Known(r.mGender, 9)),
        mHead(Known(r.mHead, 999)),
        mFace(Known(r.mFace, 999)),
        mWeapon(Known(r.mWeapon, 3)),
        mLevel(r.mLevel),
        mCostumeViewState(r.mCostumeViewState),
        mEquipInfo(r.mEquipInfo),
        mAvatarName(r.mAvatarName),
        mGuildName(r.mGuildName),
        mGuildMarkSort(Known(r.mGuildMarkSort, 999)),
        mGuildMarkColor(r.mGuildMarkColor),
        mGuildMemberRole(r.mGuildMemberRole),
        mGuildFlagState(r.mGuildFlagState) {}

  bool IsCostumeVisible() const { return mCostumeViewState == 1 && mEquipInfo[7].mIndex > 0; }

 private:
  // Models are numbered by digits. A server may send any number: one without a place is no model's.
  static constexpr int Known(int number, int last) {
    return number >= 0 && number <= last ? number : 0;
  }
};
