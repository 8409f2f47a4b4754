#pragma once

#include <string>
#include <vector>

template <class Row>
struct TableFile;

struct VH_SERVER_NAME_DATA {
  int mNameID = 0;  // string id
};

// The names of the world servers, by their place in the file.
class VHServerNameDataTable {
 public:
  static const TableFile<VH_SERVER_NAME_DATA> File;

  static void Setup();
  static std::string GET_SERVER_NAME(int number);  // from 1; empty when there is none

 private:
  static std::vector<int> _ServerNameIDList;
};
