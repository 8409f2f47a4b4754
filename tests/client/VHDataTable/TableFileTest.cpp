/*
 * Checks how the text of a file becomes table rows, with real tables as samples. Each case puts a
 * text under a file name, runs that table's Setup and looks rows up by key. The first line is a
 * header, rows before a bad one stay, and the log names the place. The cases for cells then show
 * which kinds of cell can fail a row and which fall back to an empty or zero value.
 */
#include "client/VHDataTable/TableFile.h"

#include <doctest/doctest.h>

#include "client/VHDataTable/VHBattlePassDataTable.h"
#include "client/VHDataTable/VHChatDataTable.h"
#include "client/VHDataTable/VHContentDataTable.h"
#include "client/VHDataTable/VHEventDataTable.h"
#include "client/VHDataTable/VHGachaDataTable.h"
#include "client/VHDataTable/VHHelpDataTable.h"
#include "client/VHDataTable/VHItemSocketDataTable.h"
#include "client/VHDataTable/VHShopGoldDataTable.h"
#include "client/VHDataTable/VHStatDataTable.h"
#include "client/VHDataTable/VHWeaponComposeDataTable.h"
#include "client/VHDataTable/VHZoneDataTable.h"
#include "engine/base/Log.h"
#include "tests/client/VHDataTable/Tables.h"

TEST_CASE("a bad row ends the load, and the log says where") {
  Tables tables;
  const std::string good = "1,1,1,1,1,1,1,1\n";
  // Columns count from 0, so the x in the third cell is column 2. The cases cover a zero key, a
  // repeated key, a cell that is no number, a missing last cell, an empty line and a number too
  // large for an int.
  const struct {
    const char* bad;
    const char* log;
  } cases[] = {
      {"0,1,1,1,1,1,1,1",
       "VHChatDataTable.Setup> ERROR(3)!! VHChatDataTable.Setup> Invalid index(0)!!"},
      {"1,1,1,1,1,1,1,1",
       "VHChatDataTable.Setup> ERROR(3)!! VHChatDataTable.Setup> Index(1) already exist!!"},
      {"2,1,x,1,1,1,1,1",
       "VHChatDataTable.Setup> ERROR(3)!! chat_info, column 2 (mTradeChat) can't be read: \"x\""},
      {"2,1,1,1,1,1,1",
       "VHChatDataTable.Setup> ERROR(3)!! chat_info, column 7 (mWisperChat) is missing"},
      {"", "VHChatDataTable.Setup> ERROR(3)!! chat_info, column 0 (key) can't be read: \"\""},
      {"2,1,1,1,1,1,1,99999999999",
       "VHChatDataTable.Setup> ERROR(3)!! chat_info, column 7 (mWisperChat) can't be read: "
       "\"99999999999\""},
  };
  for (const auto& [bad, log] : cases) {
    CAPTURE(bad);
    tables.Put("chat_info", "header\n" + good + bad + "\n5,1,1,1,1,1,1,1\n");
    // Opened anew for each case, so that it holds just the one line expected.
    engine::LogCapture capture;
    VHChatDataTable::Setup();
    CHECK(capture.Lines() == std::vector<std::string>{log});
    const VH_CHAT_DATA* row;
    CHECK(VHChatDataTable::TRY_GET_CHAT_DATA(1, row));
    CHECK_FALSE(VHChatDataTable::TRY_GET_CHAT_DATA(5, row));
    // The pointer still held row 1 from the lookup before; a failed lookup has to reset it to
    // null.
    CHECK(row == nullptr);
  }
}

TEST_CASE("a missing file empties its table") {
  Tables tables;
  // The link contains a comma, which must come back as part of the cell and not split it.
  tables.Put(VHHelpDataTable::File, {{.mIndex = 4, .mLink = "https://help/?a=1,2"}});
  VHHelpDataTable::Setup();
  const VH_HELP_DATA* row;
  REQUIRE(VHHelpDataTable::TRY_GET_HELP_DATA(4, row));
  CHECK(row->mLink == "https://help/?a=1,2");

  engine::LogCapture capture;
  // An empty file and a missing one are different failures with different messages, and the last
  // line shows that the table ends up empty.
  tables.Put("help_info", "");
  VHHelpDataTable::Setup();
  tables.Remove("help_info");
  VHHelpDataTable::Setup();
  VHWeaponComposeDataTable::Setup();
  // The weapon compose table logs two lines of its own, the second under the name
  // VHWeaponDataTable; the exact texts are part of the check.
  CHECK(capture.Lines() ==
        std::vector<std::string>{"VHHelpDataTable.Setup> Failed to Load()!!",
                                 "VHHelpDataTable.Setup> Failed to load data file!!",
                                 "VHCSV.LoadFromBundle> Failed to Load(weapon_compose_info)!!",
                                 "VHWeaponDataTable.Setup> Failed to load data file!!"});
  CHECK_FALSE(VHHelpDataTable::TRY_GET_HELP_DATA(4, row));
}

TEST_CASE("many rows are found by key, keep the file's order and their place in memory") {
  RowMap<int> map;
  const int* first = &map.Add(7, 7);
  // The steps of 3 from 100000 also reach 7, which is therefore added twice; the first entry must
  // stay the one that is found. Neither 2 nor -1 is on the way, so both are missing below.
  for (int key = 100000; key > 0; key -= 3) map.Add(key, key);
  // The pointer was taken before thousands of rows were added, so growing the map must not move
  // its rows.
  CHECK(first == map.Find(7));
  CHECK(*std::next(map.begin()) == 100000);
  for (int key = 100000; key > 0; key -= 3) REQUIRE(*map.Find(key) == key);
  CHECK(map.Find(2) == nullptr);
  CHECK(map.Find(-1) == nullptr);
}

// One cell of each kind, read from text as designers write it.
TEST_CASE("cells become fields") {
  Tables tables;
  SUBCASE("numbers, fractions and grids") {
    // Spaces and a plus sign around the key are accepted.
    tables.Put("item_socket_info", "h\n +1 ,(5)(4)(3)(2)(1),(1)(2)(3)(4)(5)(6)(7)(8)(9)(10)\n");
    VHItemSocketDataTable::Setup();
    const VH_ITEM_SOCKET_DATA* row;
    REQUIRE(VHItemSocketDataTable::TRY_GET_ITEM_SOCKET_DATA(1, row));
    CHECK(row->mPrice[4] == 1);
    // The ten values fill a grid two wide, row by row: [2][1] is place 2 * 2 + 1 = 5 from 0, which
    // holds 6.
    CHECK(row->mSocketPiercing[2][1] == 6);
    tables.Put("stat_info", "h\n1,(0.5)(2),(1)(1),(1)(1),(1)(1),(1)(1),(1)(1),(1)(1),(1)(-1.25)\n");
    VHStatDataTable::Setup();
    const VH_STAT_DATA* stat;
    REQUIRE(VHStatDataTable::TRY_GET_STAT_DATA(1, stat));
    CHECK(stat->mGetLife[0] == 0.5f);
    CHECK(stat->mGetElementAttackBlock[1] == -1.25f);
  }
  SUBCASE("lists that skip what is no number") {
    // The x in the list is dropped and the row kept, and an empty cell gives an empty list instead
    // of an error.
    tables.Put("shop_gold_info", "h\n1,2,0,(5)(6),0,10,1,3,1|3|x,9\n2,2,0,(5)(6),0,10,1,3,,9\n");
    VHShopGoldDataTable::Setup();
    CHECK(VHShopGoldDataTable::ShopGoldDataDic.Find(1)->mServerInfo == std::vector{1, 3});
    CHECK(VHShopGoldDataTable::ShopGoldDataDic.Find(2)->mServerInfo.empty());
  }
  SUBCASE("values dealt out to several arrays") {
    // The cell holds 50 groups of three. The first value of each goes to mReward and the third to
    // mItemCount; the x in the middle must neither fail the row nor shift the values after it.
    std::string cell;
    for (int i = 0; i < 50; ++i)
      cell += "(" + std::to_string(i) + ")(x)(" + std::to_string(-i) + ")";
    tables.Put("gacha_info", "h\n1,9,(0)(3)," + cell + "\n");
    VHGachaDataTable::Setup();
    const VH_GACHA_DATA* row;
    REQUIRE(VHGachaDataTable::TRY_GET_GACHA_DATA(1, row));
    CHECK(row->mReward[49] == 49);
    CHECK(row->mItemCount[49] == -49);
  }
  SUBCASE("event rewards, where anything missing is 0") {
    // Each reward cell is index, count and price: (7)(8)(9) gives price 9. In (90001)(5) the price
    // is missing and becomes 0, and in (x)(1) the index does, while the count of 1 is kept.
    tables.Put("event_info", "h\n1,20260101,20260131,5,(7)(8)(9),,(90001)(5),(x)(1),,,,,77\n");
    VHEventDataTable::Setup();
    const VH_EVENT_DATA* row;
    REQUIRE(VHEventDataTable::TRY_GET_EVENT_DATA(1, row));
    CHECK(row->mEventRewardItemPrice[0] == 9);
    CHECK(row->mEventRewardItemCount[2] == 5);
    CHECK(row->mEventRewardItemPrice[2] == 0);
    CHECK(row->mEventRewardItemIndex[3] == 0);
    CHECK(row->mEventRewardItemCount[3] == 1);
    CHECK(row->mNameID == 77);
  }
  SUBCASE("vectors, which never fail their row") {
    tables.Put("zone_info",
               "h\n1,258,0,1,1,img,10|2.5|30,1|-2,7,100\n2,1,0,1,1,img,a|b|c,1,7,1e2\n");
    engine::LogCapture capture;
    VHZoneDataTable::Setup();
    const VH_ZONE_DATA* row;
    REQUIRE(VHZoneDataTable::TRY_GET_ZONE_DATA(1, row));
    // 258 is 256 + 2, so the zone type is read as 2.
    CHECK(row->mZoneType == VHEnum::E_ZONE_TYPE::DUNGEON);  // the low byte
    CHECK(row->mTerrainSize == engine::Vec3{10, 2.5f, 30});
    CHECK(row->mMapCorrectionPos == engine::Vec2{1, -2});
    // The second row has two bad vectors, a|b|c and a lone 1 where two parts are needed. The row
    // is kept nevertheless, with a zero vector for the first.
    CHECK(capture.Lines().size() == 2);
    REQUIRE(VHZoneDataTable::TRY_GET_ZONE_DATA(2, row));
    CHECK(row->mTerrainSize == engine::Vec3{});
    CHECK(row->mMaxY == 100);
  }
  SUBCASE("switches") {
    // The switch is read without regard to case. "yes" is not a valid value and accounts for the
    // one logged line.
    tables.Put("content_active_info", "h\n72,tRuE,x,,1|1,,6|9|18\n73,False,,,21,,\n74,yes,,,,,\n");
    engine::LogCapture capture;
    VHContentDataTable::Setup();
    CHECK(capture.Lines().size() == 1);
    int value;
    CHECK(VHContentDataTable::TRY_GET_INT_PARAM2(72, 2, value));
    CHECK(value == 18);
    // An index past the end, a negative one, a row that is switched off and an unknown key: each
    // fails and sets value to 0, which still held 18 before the loop.
    for (const auto& [key, index] : {std::pair{72, 2}, {72, -1}, {73, 0}, {99, 0}}) {
      CHECK_FALSE(VHContentDataTable::TRY_GET_INT_PARAM1(key, index, value));
      CHECK(value == 0);
    }
    std::string text;
    CHECK(VHContentDataTable::TRY_GET_DATA(72, text));
    CHECK(text == "x");
    CHECK_FALSE(VHContentDataTable::IS_CONTENT_ACTIVE(73));
  }
}
