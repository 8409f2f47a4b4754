#pragma once

#include <algorithm>
#include <cstdint>
#include <limits>
#include <span>
#include <vector>

#include "engine/base/Math.h"

namespace engine {

// A box along the world axes; empty at first. Finite, so that sums of two never become NaN.
struct Bounds {
  static constexpr float kMost = std::numeric_limits<float>::max();
  Vec3 min{kMost, kMost, kMost}, max{-kMost, -kMost, -kMost};
  friend bool operator==(const Bounds&, const Bounds&) = default;
  void Add(const Bounds& b) {
    min = {std::min(min.x, b.min.x), std::min(min.y, b.min.y), std::min(min.z, b.min.z)};
    max = {std::max(max.x, b.max.x), std::max(max.y, b.max.y), std::max(max.z, b.max.z)};
  }
  void Add(Vec3 p) { Add(Bounds{p, p}); }
};

// Finds the items near a line or a shape without looking at the others.
class BoundsTree {
 public:
  void Build(std::span<const Bounds> items, std::uint32_t items_per_leaf);
  // For trees with one item per leaf. Many moves make queries slower until the next Build.
  void Move(std::uint32_t item, const Bounds& bounds);

  // Calls visit(item), near items first. distance(bounds) says how far away a part of the tree
  // begins, infinity if it isn't touched; whatever begins beyond `limit`, which visit may lower,
  // is left out.
  template <typename Distance, typename Visit>
  void Search(const float& limit, Distance distance, Visit visit) const;

 private:
  struct Node {
    Bounds bounds;
    std::uint32_t first = 0;  // of its items in order_; with count 0 the first of two child nodes
    std::uint32_t count = 0;
  };
  void Split(std::uint32_t node, std::uint32_t first, std::uint32_t count,
             std::span<const Bounds> items, std::uint32_t items_per_leaf);

  std::vector<Node> nodes_;
  std::vector<std::uint32_t> parents_;  // by node
  std::vector<std::uint32_t> order_;
  std::vector<std::uint32_t> leaves_;  // by item
};

template <typename Distance, typename Visit>
void BoundsTree::Search(const float& limit, Distance distance, Visit visit) const {
  if (nodes_.empty()) return;
  struct Part {
    float begin;
    std::uint32_t node;
  };
  Part open[64];  // halving 2^32 items needs 33
  int count = 0;
  open[count++] = {distance(nodes_[0].bounds), 0};
  while (count > 0) {
    const Part part = open[--count];
    if (!(part.begin <= limit)) continue;
    const Node& node = nodes_[part.node];
    if (node.count == 0) {
      Part near{distance(nodes_[node.first].bounds), node.first};
      Part far{distance(nodes_[node.first + 1].bounds), node.first + 1};
      if (far.begin < near.begin) std::swap(near, far);
      if (far.begin <= limit) open[count++] = far;
      if (near.begin <= limit) open[count++] = near;
    }
    for (std::uint32_t i = 0; i < node.count; ++i) visit(order_[node.first + i]);
  }
}

}  // namespace engine
