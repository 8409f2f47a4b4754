#pragma once

#include <cstdint>
#include <vector>

#include "engine/physics/BoundsTree.h"

namespace engine {

// Finds bodies that come, move and go, by their bounds and layers.
class BodyTree {
 public:
  // With a margin a body may move that far before the tree notices.
  explicit BodyTree(float margin) : margin_(margin) {}

  // Gives the place by which the body is named from then on. `layer` 0: no query finds it.
  std::uint32_t Add(std::uint32_t body, const Bounds& bounds, std::uint32_t layer);
  void Change(std::uint32_t place, const Bounds& bounds, std::uint32_t layer);
  void Remove(std::uint32_t place);

  // BoundsTree::Search over the bodies on those layers.
  template <typename Distance, typename Visit>
  void Search(std::uint32_t layers, const float& limit, Distance distance, Visit visit) const {
    if (!(layers & layers_)) return;
    const auto visit_item = [&](std::uint32_t place) {
      if (items_[place].layer & layers) visit(items_[place].body);
    };
    tree_.Search(limit, distance, visit_item);
    for (std::uint32_t place = in_tree_; place < items_.size(); ++place)
      if ((items_[place].layer & layers) && distance(bounds_[place]) <= limit) visit_item(place);
  }

 private:
  struct Item {
    std::uint32_t body, layer;
  };
  void Rebuild();

  float margin_;
  std::vector<Item> items_;
  std::vector<Bounds> bounds_;  // of the items, with their margins
  std::vector<std::uint32_t> free_;
  std::uint32_t layers_ = 0;  // of all items, and some that are gone
  // Holds the first items; the few added since it was built are looked at one by one.
  BoundsTree tree_;
  std::uint32_t in_tree_ = 0;
  std::uint32_t moves_ = 0;  // since the tree was built
};

}  // namespace engine
