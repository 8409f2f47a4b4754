/*
 * Checks conversions between UTC, server time and local time, with the clock set to 16:30 UTC on 1
 * January 2026. The server is 8 hours ahead and the device 9, so they already show 00:30 and 01:30
 * of the next day. The tests change static offsets and callbacks, which the fixture's destructor
 * puts back.
 */
#include "client/VHUtils/VHTimeUtil.h"

#include <doctest/doctest.h>

#include "client/VHApp/VHApp.h"
#include "client/VHApp/VHAppDef.h"
#include "client/VHCommon/VHUpperRooms.h"
#include "client/VHDefine/E_COUNTRY_CODE.h"
#include "client/VHLocalization/VHStringTable.h"
#include "engine/base/Clock.h"

using engine::DateTime;
using namespace std::chrono_literals;

namespace {

struct At1630Utc {
  At1630Utc() {
    engine::TheClock().Reset();
    engine::TheClock().AdvanceReal(16.5 * 3600);
    engine::TheClock().SetLocalOffset(9 * 3600);
  }
  ~At1630Utc() {
    engine::TheClock().Reset();
    VHAppDef::UTC_OFFSET = 8;
    VHApp::TIME_DIFF_WITH_SVR = 0s;
    VHCountry::COUNTRY_CODE = E_COUNTRY_CODE::NONE;
    VHUpperRooms::ServerTimeOffsets = [] { return std::nullopt; };
    VHUpperRooms::SelectedServerNumber = [] { return 0; };
  }
};

}  // namespace

TEST_CASE_FIXTURE(At1630Utc, "server time becomes local time") {
  CHECK(VHTimeUtil::GetServerTime() == DateTime(2026, 1, 2, 0, 30));
  // The difference is server less local time, 00:30 - 01:30 = -1h, and is stored first for the
  // conversions below.
  VHApp::TIME_DIFF_WITH_SVR = VHTimeUtil::GetTimeDiffWithServer();
  CHECK(VHApp::TIME_DIFF_WITH_SVR == -1h);
  CHECK(VHTimeUtil::ServerToLocalDateTime({2026, 1, 1, 23}) == DateTime(2026, 1, 2));
  // A time of day is not wrapped at midnight.
  CHECK(VHTimeUtil::ServerToLocalTime(23, 30, 0) == 24h + 30min);
}

TEST_CASE_FIXTURE(At1630Utc, "design data may move the server's clock") {
  // Whole hours and tenths stand in two lists with worlds counted from 1, so world 2 gets 5 + 0.5
  // = 5.5. World 4 has no entry and keeps 8.
  VHUpperRooms::TimeOffsets offsets{{8, 5, 7}, {0, 5, 0}};
  int world = 2;
  VHUpperRooms::ServerTimeOffsets = [&] { return offsets; };
  VHUpperRooms::SelectedServerNumber = [&] { return world; };
  // The call matters here for its effect on UTC_OFFSET, which is reset first so that no case
  // carries over into the next.
  const auto offset = [] {
    VHAppDef::UTC_OFFSET = 8;
    VHTimeUtil::GetTimeDiffWithServer();
    return VHAppDef::UTC_OFFSET;
  };
  CHECK(offset() == 8);  // no country yet
  VHCountry::COUNTRY_CODE = E_COUNTRY_CODE::THAI;
  CHECK(offset() == 5.5f);
  world = 4;
  CHECK(offset() == 8);
  world = 1;
  offsets.tenths.pop_back();
  CHECK(offset() == 8);
}

TEST_CASE_FIXTURE(At1630Utc, "dates and moments") {
  CHECK(VHTimeUtil::GetDateTimeForCSV(20240229) == DateTime(2024, 2, 29));
  // None of these is a valid date, so the present local time comes back.
  for (const int none : {20230229, 0, -20240101, 20241301, 240229})
    CHECK(VHTimeUtil::GetDateTimeForCSV(none) == DateTime(2026, 1, 2, 1, 30));
  CHECK(VHTimeUtil::GetDateTo8Int({2026, 3, 5}) == 20260305);

  const int now = static_cast<int>(engine::TheClock().UtcMilliseconds() / 1000);
  CHECK(VHTimeUtil::GetRemainTime(now + 90) == 90s);
  CHECK(VHTimeUtil::GetRemainTime(now - 1) == -1s);
  CHECK(VHTimeUtil::GetPastTime(now - 60) == 1min);

  VHStringTable::Set(10913, "{0}h {1}min");
  CHECK(VHTimeUtil::GetTimefromMinute(125) == "2h 5min");
}
