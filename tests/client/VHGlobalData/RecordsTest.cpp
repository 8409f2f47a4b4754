#include <doctest/doctest.h>

#include "client/VHGlobalData/AvatarRecords.h"
#include "client/VHGlobalData/ObjectRecords.h"
#include "client/VHGlobalData/RankRecords.h"
#include "client/VHGlobalData/ShopRecords.h"
#include "client/VHGlobalData/SocialRecords.h"
#include "client/VHGlobalData/TribeRecords.h"
#include "client/VHGlobalData/WorldRecords.h"

using std::string_view_literals::operator""sv;

TEST_CASE("An item as the server sends it") {
  const auto bytes =
      "\x65\x00\x01\x00\x02\x00\x00\x00\x28\x00\x00\x00\x05\x00\x00\x00"
      "\x02\x00\x00\x00\x0b\x00\x00\x00\x0c\x00\x00\x00\x0d\x00\x00\x00"
      "\x0e\x00\x00\x00\x0f\x00\x00\x00\x01\x00\x00\x00\x15\x00\x00\x00"
      "\x16\x00\x00\x00\x17\x00\x00\x00\x18\x00\x00\x00\x19\x00\x00\x00"
      "\x10\x27\x00\x00\xff\xff\xff\xff"sv;
  ITEM_FACTOR item;
  wire::Reader(bytes).Read(item);
  CHECK(item ==
        ITEM_FACTOR{65637, 2, 40, 5, 2, {11, 12, 13, 14, 15}, 1, {21, 22, 23, 24, 25}, 10000, -1});
}

// Values placed by hand where the protocol has them.
TEST_CASE("Long records have their fields where the protocol puts them") {
  std::string bytes(wire::Size<G_AVATAR_INFO>, '\0');
  const auto put = [&](std::size_t offset, std::string_view value) {
    bytes.replace(offset, value.size(), value);
  };
  put(12, "account");
  put(113, "H\0i\0"sv);
  put(235, "\x33");                     // level
  put(1'091 + 5 * 72, "\x07");          // weapon slot
  put(1'959 + 99 * 72, "\x08");         // last bag slot
  put(23'923 + 13 * 16 + 4, "\x09");    // last item hot key, second value
  put(24'299 + 29 * 42, "F\0"sv);       // last friend
  put(25'787 + 49 * 8 + 4, "\x0a");     // last qigong point, second value
  put(26'255 + 199 * 28 + 24, "\x01");  // last socket of the collection
  G_AVATAR_INFO avatar;
  wire::Reader(bytes).Read(avatar);
  CHECK(avatar.mID == "account");
  CHECK(avatar.mAvatarName == "Hi");
  CHECK(avatar.mLevel == 51);
  CHECK(avatar.mEquipInfo[5].mIndex == 7);
  CHECK(avatar.mInventoryInfo[99].mIndex == 8);
  CHECK(avatar.mItemHotkeyInfo[13][1] == 9);
  CHECK(avatar.mFriendInfo[29] == "F");
  CHECK(avatar.mQigongInfo[49][1] == 10);
  CHECK(avatar.mWeaponCollection[199].mSocket[5] == 1);

  bytes.assign(wire::Size<G_WORLD_INFO>, '\0');
  put(1'742, "A\0"sv);         // the avatar that holds zone 38
  put(1'812, "\x03");          // tribe stone 3
  put(4'438 + 8, "\x04");      // second zone of type 451, player info 2
  put(8'298, "\xb0\xad\0"sv);  // this one list of names is in code page 949
  put(8'298 + 42, "A\0B\0"sv);
  G_WORLD_INFO world;
  wire::Reader(bytes).Read(world);
  CHECK(world.mZONE_038_BATTLE_OCCUPATION_AVATAR_NAME == "A");
  CHECK(world.mTribeStone_3 == 3);
  CHECK(world.mZone451TypePlayerInfo_2[1][0] == 4);
  CHECK(world.mZone601TypePostGuildName[0] == "강");
  CHECK(world.mZone601TypePostGuildName[1] == "A");
}
