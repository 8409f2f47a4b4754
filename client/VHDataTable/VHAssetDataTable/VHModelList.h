#pragma once

#include <vector>

template <class Row>
struct TableFile;

// A file of model numbers, one to a row.
struct VH_MODEL_DATA {
  int mModel = 0;
};

// Reads it into `list`. A number that is there already ends the load; `noun` names it in the log.
void LoadModelList(const TableFile<VH_MODEL_DATA>& file, const char* noun, std::vector<int>& list);
