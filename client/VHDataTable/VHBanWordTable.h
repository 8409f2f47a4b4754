#pragma once

#include <string>
#include <vector>

template <class Row>
struct TableFile;

struct VH_BAN_WORD_DATA {
  std::string mLanguageType = {};
  std::string mBadWords = {};     // one word or phrase; an empty one never matches
  std::string mChangeWords = {};  // what replaces it
};

class VHBanWordTable {
 public:
  static const TableFile<VH_BAN_WORD_DATA> File;
  static std::vector<VH_BAN_WORD_DATA> BanWordDataList;

  static void Setup();
};
