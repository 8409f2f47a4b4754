#pragma once

#include <functional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "client/VHDataTable/CellFormats.h"
#include "client/VHDataTable/RowMap.h"
#include "client/VHDataTable/VHCSV.h"

// What a design table's file looks like. One description reads the file and writes it:
//
//   const TableFile<VH_CHAT_DATA> VHChatDataTable::File = {
//       {"VHChatDataTable.Setup", "chat_info"}, {{0, Field<&R::mIndex>}, {1, Field<&R::mTrade>}}};
struct TableInfo {
  std::string_view log;  // class and method, as messages name them
  std::string_view asset;
  std::string_view bundle = kGameDataBundle;
  std::string_view key_noun = "index";
  int key_column = 0;
  bool tells_empty = bundle == kClientDataBundle;  // an empty text has a message of its own
};

template <class Row>
struct TableFile {
  struct Column {
    int number;
    CellField<Row> field;
  };
  TableInfo info;
  std::vector<Column> columns;
};

using CsvFields = std::span<const std::string_view>;

// A table's text while its rows are read, all at once or a few at a time.
class TableText {
 public:
  bool Open(const TableInfo& info);                        // logs why not
  bool Open(const TableInfo& info, std::string_view log);  // under another name
  std::size_t RowCount() const { return _Csv.RowCount(); }

  // Hands over up to `count` further rows. The first one that throws ends the load and is logged.
  // True when there is nothing left to read.
  bool Read(const std::function<void(CsvFields)>& row, std::size_t count = -1);
  bool Failed() const { return _Failed; }

 private:
  VHCSV _Csv;
  TableInfo _Info;
  std::size_t _Next = 0;
  bool _Failed = false;
};

// The key of a row; throws unless it is a number above 0.
int ReadTableKey(const TableInfo& info, CsvFields fields);
void CheckTableKey(const TableInfo& info, int key);
[[noreturn]] void ThrowKeyExists(const TableInfo& info, int key);
[[noreturn]] void ThrowBadCell(const TableInfo& info, int column, std::string_view name,
                               CsvFields fields);

template <class Row>
Row ReadTableRow(const TableFile<Row>& file, CsvFields fields) {
  Row row;
  for (const auto& [column, field] : file.columns) {
    if (column >= std::ssize(fields) || !field.read(row, fields[column])) {
      ThrowBadCell(file.info, column, field.name, fields);
    }
  }
  return row;
}

template <class Row>
Row& AddTableRow(const TableFile<Row>& file, RowMap<Row>& map, CsvFields fields) {
  const int key = ReadTableKey(file.info, fields);
  if (map.Find(key)) ThrowKeyExists(file.info, key);
  return map.Add(key, ReadTableRow(file, fields));
}

// Fills a table from its file; `added` sees every row that got in. False when the file is missing
// or a row failed: the rows before it are in.
template <class Row, class Added>
bool LoadTable(const TableFile<Row>& file, RowMap<Row>& map, Added added) {
  map.Clear();
  TableText text;
  if (!text.Open(file.info)) return false;
  text.Read([&](CsvFields fields) { added(AddTableRow(file, map, fields)); });
  return !text.Failed();
}
template <class Row>
bool LoadTable(const TableFile<Row>& file, RowMap<Row>& map) {
  return LoadTable(file, map, [](const Row&) {});
}

// The same for files without a key: `add` takes the rows in file order.
template <class Row, class Add>
bool LoadRows(const TableFile<Row>& file, Add add) {
  TableText text;
  if (!text.Open(file.info)) return false;
  text.Read([&](CsvFields fields) { add(ReadTableRow(file, fields)); });
  return !text.Failed();
}

// Puts one line together, from the texts of its cells by column.
void WriteTableLine(std::span<const std::string> cells, std::string& out);

// The file that holds these rows.
template <class Row>
std::string WriteTable(const TableFile<Row>& file, std::span<const Row> rows) {
  std::string out;
  std::vector<std::string> cells;
  const auto line = [&](auto text_of) {
    cells.assign(cells.size(), "");
    for (const auto& [column, field] : file.columns) {
      if (column >= std::ssize(cells)) cells.resize(column + 1);
      if (cells[column].empty()) text_of(field, cells[column]);
    }
    WriteTableLine(cells, out);
  };
  line([](const auto& field, std::string& cell) { cell = field.name; });
  for (const Row& row : rows) {
    line([&](const auto& field, std::string& cell) { field.write(row, cell); });
  }
  return out;
}
template <class Row>
std::string WriteTable(const TableFile<Row>& file, const std::vector<Row>& rows) {
  return WriteTable(file, std::span<const Row>(rows));
}
