#pragma once

#include <cstdint>
#include <deque>
#include <vector>

template <class Row>
struct TableFile;  // describes the file of a table

// The rows of one design table: in file order, found by key. A row keeps its address until the
// table is loaded again.
template <class Row>
class RowMap {
 public:
  const Row* Find(int key) const { return _Slots.empty() ? nullptr : _Slots[SlotOf(key)].row; }
  bool TryGet(int key, const Row*& row) const { return (row = Find(key)) != nullptr; }

  std::size_t size() const { return _Rows.size(); }
  bool empty() const { return _Rows.empty(); }
  auto begin() const { return _Rows.begin(); }
  auto end() const { return _Rows.end(); }
  auto begin() { return _Rows.begin(); }
  auto end() { return _Rows.end(); }

  void Clear() {
    _Rows.clear();
    _Slots.clear();
  }
  // A key that is there already keeps its row.
  Row& Add(int key, Row row) {
    if (_Rows.size() * 2 >= _Slots.size()) Grow();
    Slot& slot = _Slots[SlotOf(key)];
    if (!slot.row) slot = {key, &_Rows.emplace_back(std::move(row))};
    return *slot.row;
  }

  template <class Make>
  Row& FindOrAdd(int key, Make make) {
    Row* row = const_cast<Row*>(Find(key));
    return row ? *row : Add(key, make());
  }

 private:
  struct Slot {
    int key = 0;
    Row* row = nullptr;
  };

  // The slot of the key, or the free one where it belongs; half of the slots are always free.
  std::size_t SlotOf(int key) const {
    const std::size_t mask = _Slots.size() - 1;
    std::size_t i = (static_cast<std::uint32_t>(key) * 2654435769u >> 7) & mask;
    while (_Slots[i].row && _Slots[i].key != key) i = (i + 1) & mask;
    return i;
  }

  void Grow() {
    std::vector<Slot> earlier(_Slots.empty() ? 16 : _Slots.size() * 2);
    earlier.swap(_Slots);
    for (const Slot& slot : earlier) {
      if (slot.row) _Slots[SlotOf(slot.key)] = slot;
    }
  }

  std::deque<Row> _Rows;
  std::vector<Slot> _Slots;  // their number is a power of two
};
