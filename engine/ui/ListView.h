#pragma once

#include <vector>

#include "engine/ui/ScrollView.h"

namespace engine {

// What a list shows. The count is read at each reload, a row is asked for when it comes into sight.
class ListSource {
 public:
  virtual int GetNumberOfCells() = 0;  // below zero: none
  virtual float GetCellViewSize(int index) = 0;
  // A row from ListView::TakeRow, filled; null leaves the place empty.
  virtual Component* GetCellView(int index) = 0;

 protected:
  ~ListSource() = default;
};

// A scrolling list of any length that has only as many rows as can be seen. Rows are used again and
// come as they were left. Positions outside the list are harmless everywhere.
class ListView : public ScrollView {
 public:
  void Fields(FieldVisitor& f);
  void OnLateUpdate() override;

  // The first rows show in this frame's late update, or by a reload.
  template <typename Source>
  void SetSource(Source* source) {
    SetSource(source, source);
  }
  void SetSource(Component* owner, ListSource* source);  // as long as the owner lives

  void Reload() { ReloadAt(0); }
  void ReloadInPlace();
  void ReloadAt(int index);  // with this row first, as far as the list's end allows
  void ReloadAtEnd();

  int Count() const { return static_cast<int>(ends_.size()); }
  // The row at this position if it is in sight, else null.
  GameObject* RowShown(int index) const;
  template <typename T>
  T* RowShown(int index) const {
    GameObject* row = RowShown(index);
    return row ? row->GetComponent<T>() : nullptr;
  }
  int IndexOf(const GameObject& row) const;  // -1 for none in sight
  // Scrolls until the row is wholly in sight, and gives it: what tests and play scripts tap.
  GameObject* RowAt(int index);

  // For the source: a free row like `sample`, which itself never shows. Active, and as it was left.
  template <typename T>
  T* TakeRow(const Ref<T>& sample) {
    return TakeRowLike(sample->Owner()).template GetComponent<T>();
  }

  float gap = 8;
  float inset = 0;  // before the first row and behind the last

 private:
  struct Row {
    Ref<GameObject> object, sample;
    int index = -1;       // -1: free
    int last_index = -1;  // a reload gives a row back its object, so that presses hold on
  };
  GameObject& TakeRowLike(GameObject& sample);
  void Measure();
  void ShowRows();
  void Ask(int index);
  bool CanReload();
  float StartOf(int index) const { return index > 0 ? ends_[index - 1] + gap : inset; }

  Ref<Component> owner_;
  ListSource* source_ = nullptr;
  std::vector<float> ends_;  // of each row, from the start
  std::vector<Row> rows_;
  int asked_ = -1;            // the position that the source is filling
  int first_ = 0, last_ = 0;  // in sight
  bool stale_ = false;        // all rows are to be filled anew
  bool must_load_ = false;
};

}  // namespace engine
