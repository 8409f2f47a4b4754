#pragma once

#include "client/VHDataTable/TableFile.h"

// The two tables that say in which frames of a motion an attack lands share these.

// Reads as many groups as the row's mCount says; that column stands before this one.
template <class Row>
constexpr CellField<Row> CountedFrames = {"mFrames",
                                          [](Row& row, std::string_view cell) {
                                            VHCSVGroups groups(cell);
                                            for (int i = 0; i < row.mCount; ++i) {
                                              if (!ReadGroups(row.mFrames.emplace_back(), groups))
                                                return false;
                                            }
                                            return true;
                                          },
                                          [](const Row& row, std::string& cell) {
                                            for (const int frame : row.mFrames)
                                              WriteGroups(frame, cell);
                                          }};

// A single hit lands late rather than early; several have a window around each.
inline bool HitsAt(const std::vector<int>& hits, float frame, int window) {
  if (hits.size() == 1) return hits[0] - 1 <= frame && frame <= hits[0] + 5;
  for (const int hit : hits) {
    if (hit - window <= frame && frame <= hit + window) return true;
  }
  return false;
}
