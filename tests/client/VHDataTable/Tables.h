/*
 * Serves table texts from memory: while a Tables lives, the one global lookup for bundled texts
 * searches what Put stored, and once it is gone the lookup finds nothing.
 */
#pragma once

#include <map>
#include <string>

#include "client/VHCommon/VHUpperRooms.h"
#include "client/VHDataTable/TableFile.h"

// The files that tables find while it lives.
class Tables {
 public:
  Tables() {
    // The lookup holds a pointer to this object, so the object has to stay where it was built.
    VHUpperRooms::BundleText = [this](auto, std::string_view asset) {
      const auto found = _Texts.find(asset);
      return found == _Texts.end() ? std::nullopt : std::optional(found->second);
    };
  }
  ~Tables() {
    VHUpperRooms::BundleText = [](auto, auto) { return std::nullopt; };
  }

  void Put(const std::string& asset, std::string text) { _Texts[asset] = std::move(text); }
  template <class Row>
  void Put(const TableFile<Row>& file, const std::vector<Row>& rows) {
    Put(std::string(file.info.asset), WriteTable(file, rows));
  }
  void Remove(const std::string& asset) { _Texts.erase(asset); }

 private:
  std::map<std::string, std::string, std::less<>> _Texts;
};
