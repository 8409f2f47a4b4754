/*
 * Turns a table's text into rows for the templates of the header and keeps their error messages in
 * one place. Open loads the text and Read walks it from there, so Open comes first. The helpers
 * below throw on a bad key or cell; when they run inside a row callback, Read catches that, logs
 * it and ends the load. Rows handed over earlier stay with the caller.
 */
#include "client/VHDataTable/TableFile.h"

#include <algorithm>
#include <cctype>
#include <stdexcept>

#include "client/VHCommon/VHUpperRooms.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"

using engine::Format;

bool TableText::Open(const TableInfo& info) {
  return Open(info, info.log);
}

// Starting from a blank object lets one TableText be opened again: position and failure of the
// last load are gone.
bool TableText::Open(const TableInfo& info, std::string_view log) {
  *this = {};
  _Info = info;
  std::string_view problem = "Failed to load data file";
  // Fetching the text separately tells a missing file from one that doesn't parse.
  if (!info.tells_empty) {
    if (_Csv.LoadFromBundle(info.asset)) return true;
  } else if (auto text = VHUpperRooms::BundleText(info.bundle, info.asset)) {
    if (_Csv.Load(*std::move(text))) return true;
    problem = "Failed to Load()";
  }
  engine::LogError(Format("{0}> {1}!!", log, problem));
  return false;
}

bool TableText::Read(const std::function<void(CsvFields)>& row, std::size_t count) {
  try {
    for (; count > 0 && _Next < _Csv.RowCount(); --count, ++_Next) row(_Csv.Row(_Next));
  } catch (const std::exception& error) {
    // The number of the line, when no comment stands before it.
    engine::LogError(Format("{0}> ERROR({1})!! {2}", _Info.log, _Next + 2, error.what()));
    _Failed = true;
    _Next = _Csv.RowCount();
  }
  return _Next >= _Csv.RowCount();
}

// A row too short to have the key column fails like an unreadable number.
int ReadTableKey(const TableInfo& info, CsvFields fields) {
  int key = 0;
  if (info.key_column >= std::ssize(fields) || !ReadCell(key, fields[info.key_column])) {
    ThrowBadCell(info, info.key_column, "key", fields);
  }
  CheckTableKey(info, key);
  return key;
}

void CheckTableKey(const TableInfo& info, int key) {
  if (key > 0) return;
  throw std::runtime_error(Format("{0}> Invalid {1}({2})!!", info.log, info.key_noun, key));
}

void ThrowKeyExists(const TableInfo& info, int key) {
  std::string noun(info.key_noun);
  noun[0] = static_cast<char>(std::toupper(noun[0]));
  throw std::runtime_error(Format("{0}> {1}({2}) already exist!!", info.log, noun, key));
}

void ThrowBadCell(const TableInfo& info, int column, std::string_view name, CsvFields fields) {
  const std::string where = Format("{0}, column {1} ({2})", info.asset, column, name);
  if (column >= std::ssize(fields)) throw std::runtime_error(where + " is missing");
  throw std::runtime_error(where + " can't be read: \"" + std::string(fields[column]) + '"');
}

// Only a comma brings quotes: the cells a and b,c become a,"b,c". Quotes and line breaks throw
// instead.
void WriteTableLine(std::span<const std::string> cells, std::string& out) {
  for (std::size_t i = 0; i < cells.size(); ++i) {
    if (cells[i].find_first_of("\"\n") != std::string::npos) {
      throw std::invalid_argument("a table can't hold this text: " + cells[i]);
    }
    const bool quoted = cells[i].find(',') != std::string::npos;
    if (i > 0) out += ',';
    if (quoted) out += '"';
    out += cells[i];
    if (quoted) out += '"';
  }
  out += '\n';
}
