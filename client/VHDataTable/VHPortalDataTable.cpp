/*
 * Builds a list of portals for each zone from that zone's own file. Setup walks the rows of
 * VHZoneDataTable, so that table has to be loaded first; with no zones there it loads nothing.
 * TRY_GET_PORTAL_DATA_LIST then hands out pointers into the map, which hold until the next Setup
 * clears it.
 */
#include "client/VHDataTable/VHPortalDataTable.h"

#include "client/VHCommon/VHUpperRooms.h"
#include "client/VHDataTable/TableFile.h"
#include "client/VHDataTable/VHZoneDataTable.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"

using R = VH_PORTAL_DATA;
using engine::Format;

// One column for one axis of mPos: the three columns share a single field, so each needs its own
// reader and writer.
template <float engine::Vec3::*Axis>
constexpr CellField<R> Position = {
    "mPos", [](R& row, std::string_view cell) { return ReadCell(row.mPos.*Axis, cell); },
    [](const R& row, std::string& cell) { WriteCell(row.mPos.*Axis, cell); }};

const TableFile<R> VHPortalDataTable::File = {
    {"VHPortalDataTable.Setup", "z{0:D3}_portal_info", kClientDataBundle},
    {
        {0, Field<&R::mType>},
        {1, Field<&R::mZoneNumber>},
        {2, Position<&engine::Vec3::x>},
        {3, Position<&engine::Vec3::y>},
        {4, Position<&engine::Vec3::z>},
        {5, Field<&R::mMinimapIcon>},
    },
};

std::unordered_map<int, std::vector<R>> VHPortalDataTable::_PortalDataDic;

// Reads one cell ahead of the whole row. The length is checked first, so a short row is reported
// and not read past its end.
static int Number(CsvFields fields, int column) {
  int value = 0;
  if (column >= std::ssize(fields) || !ReadCell(value, fields[column])) {
    ThrowBadCell(VHPortalDataTable::File.info, column, "mType, mZoneNumber", fields);
  }
  return value;
}

void VHPortalDataTable::Setup() {
  _PortalDataDic.clear();
  // Kept outside the try so that the catch can name the zone; -1 means that it failed before the
  // first one.
  int zone = -1;
  try {
    for (const VH_ZONE_DATA& row : VHZoneDataTable::ZoneDataDic) {
      zone = row.mIndex;
      auto text = VHUpperRooms::BundleText(File.info.bundle, Format(File.info.asset, zone));
      if (!text) continue;  // a zone without portals
      VHCSV csv;
      if (!csv.Load(*std::move(text))) {
        engine::LogError(Format("VHPortalDataTable.Setup> Failed to Load({0})!!", zone));
        // Ends the whole loading: zones already read keep their lists, later ones get none.
        return;
      }
      // Made before any row is read, so a zone whose file holds no usable portal still has an
      // empty list, and a lookup for it returns true.
      std::vector<R>& list = _PortalDataDic[zone];
      for (std::size_t i = 0; i < csv.RowCount(); ++i) {
        const CsvFields fields = csv.Row(i);
        const int type = Number(fields, 0), destination = Number(fields, 1);
        // The other rows are dropped on their first two cells, so the rest of their cells is not
        // read here.
        if (type == 1 && destination > 0) list.push_back(ReadTableRow(File, fields));
      }
    }
  } catch (const std::exception& error) {
    engine::LogError(Format("VHPortalDataTable.Setup> ERROR({0})!! {1}", zone, error.what()));
  }
}

bool VHPortalDataTable::TRY_GET_PORTAL_DATA_LIST(int zoneNumber, const std::vector<R>*& list) {
  const auto found = _PortalDataDic.find(zoneNumber);
  list = found == _PortalDataDic.end() ? nullptr : &found->second;
  return list != nullptr;
}
