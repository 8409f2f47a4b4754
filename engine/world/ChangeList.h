#pragma once

#include <utility>
#include <vector>

namespace engine {

// What changed since somebody last looked, each thing once. T has an `int change_index_ = -1`.
template <typename T>
class ChangeList {
 public:
  void Add(T& item) {
    if (item.change_index_ >= 0) return;
    item.change_index_ = static_cast<int>(items_.size());
    items_.push_back(&item);
  }
  void Remove(T& item) {
    if (item.change_index_ < 0) return;
    items_.back()->change_index_ = item.change_index_;
    items_[item.change_index_] = items_.back();
    items_.pop_back();
    item.change_index_ = -1;
  }
  // Calls visit(item) and forgets each; one that is added meanwhile waits for the next time.
  template <typename Visit>
  void Take(Visit visit) {
    if (items_.empty()) return;
    taken_.clear();
    std::swap(items_, taken_);
    for (T* item : taken_) item->change_index_ = -1;
    for (T* item : taken_) visit(*item);
  }

 private:
  std::vector<T*> items_, taken_;
};

}  // namespace engine
