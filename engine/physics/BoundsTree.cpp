/*
 * Builds a binary tree of bounds and keeps it current as single items move. Split halves a range
 * of order_ again and again; leaves name their range in it, and inner nodes name the first of two
 * neighbouring children. leaves_ and parents_ then let Move climb from an item to the root without
 * searching.
 */
#include "engine/physics/BoundsTree.h"

#include <numeric>

namespace engine {

void BoundsTree::Build(std::span<const Bounds> items, std::uint32_t items_per_leaf) {
  nodes_.clear();
  parents_.clear();
  order_.resize(items.size());
  std::iota(order_.begin(), order_.end(), 0);
  leaves_.resize(items.size());
  if (items.empty()) return;
  nodes_.emplace_back();
  parents_.push_back(0);
  Split(0, 0, static_cast<std::uint32_t>(items.size()), items, items_per_leaf);
}

void BoundsTree::Split(std::uint32_t node, std::uint32_t first, std::uint32_t count,
                       std::span<const Bounds> items, std::uint32_t items_per_leaf) {
  const auto begin = order_.begin() + first, end = begin + count;
  Bounds bounds, centers;
  const auto is_empty = [&](std::uint32_t i) { return items[i].min.x > items[i].max.x; };
  const auto center = [&](std::uint32_t i) { return items[i].min * 0.5f + items[i].max * 0.5f; };
  std::for_each(begin, end, [&](std::uint32_t i) {
    bounds.Add(items[i]);
    if (!is_empty(i)) centers.Add(center(i));
  });
  nodes_[node].bounds = bounds;
  // items_per_leaf must be at least 1, or a single item would be split into 0 and 1 without end.
  if (count <= items_per_leaf) {
    nodes_[node].first = first;
    nodes_[node].count = count;
    std::for_each(begin, end, [&](std::uint32_t i) { leaves_[i] = node; });
    return;
  }
  const Vec3 size = centers.max - centers.min;
  const auto axis = size.x >= size.y && size.x >= size.z ? &Vec3::x
                    : size.y >= size.z                   ? &Vec3::y
                                                         : &Vec3::z;
  // Halved by count, not by position: 7 items give 3 and 4, and the depth stays low even when all
  // centers coincide.
  const std::uint32_t half = count / 2;
  // Only which half an item falls into matters, so a full sort isn't needed.
  std::nth_element(begin, begin + half, end, [&](std::uint32_t a, std::uint32_t b) {
    if (is_empty(a) || is_empty(b))
      return !is_empty(a) && is_empty(b);  // together at the end, out of the way
    return items[a].min.*axis + items[a].max.*axis < items[b].min.*axis + items[b].max.*axis;
  });
  const auto child = static_cast<std::uint32_t>(nodes_.size());
  nodes_[node].first = child;
  // This may move the nodes in memory, so they are named by index, never held by reference.
  nodes_.resize(nodes_.size() + 2);
  parents_.resize(nodes_.size(), node);
  Split(child, first, half, items, items_per_leaf);
  Split(child + 1, first + half, count - half, items, items_per_leaf);
}

// The leaf takes the item's bounds as its own, so this is right only for leaves of one item.
void BoundsTree::Move(std::uint32_t item, const Bounds& bounds) {
  std::uint32_t node = leaves_[item];
  nodes_[node].bounds = bounds;
  while (node != 0) {
    node = parents_[node];
    Bounds both = nodes_[nodes_[node].first].bounds;
    both.Add(nodes_[nodes_[node].first + 1].bounds);
    // An unchanged parent changes nothing above it. Being made anew from both children, bounds can
    // shrink as well as grow.
    if (both == nodes_[node].bounds) return;
    nodes_[node].bounds = both;
  }
}

}  // namespace engine
