/*
 * Keeps bodies in numbered places, the first in_tree_ of them in a BoundsTree and the rest in a
 * plain list. Add and Remove go through Change, which sets layer and bounds and moves the leaf;
 * too many outside or too many moves lead to Rebuild.
 */
#include "engine/physics/BodyTree.h"

namespace engine {
namespace {

bool Contains(const Bounds& outer, const Bounds& inner) {
  Bounds both = outer;
  both.Add(inner);
  return both == outer;
}

}  // namespace

std::uint32_t BodyTree::Add(std::uint32_t body, const Bounds& bounds, std::uint32_t layer) {
  std::uint32_t place;
  if (free_.empty()) {
    place = static_cast<std::uint32_t>(items_.size());
    items_.emplace_back();
    bounds_.emplace_back();
  } else {
    place = free_.back();
    free_.pop_back();
  }
  items_[place].body = body;
  Change(place, bounds, layer);
  // With 80 in the tree, 26 may stay outside; the 27th rebuilds.
  if (items_.size() - in_tree_ > 16 + in_tree_ / 8) Rebuild();
  return place;
}

void BodyTree::Change(std::uint32_t place, const Bounds& bounds, std::uint32_t layer) {
  items_[place].layer = layer;
  layers_ |= layer;
  // The layer is already set, as it can change while the bounds still fit.
  if (margin_ > 0 && Contains(bounds_[place], bounds)) return;
  const Vec3 margin{margin_, margin_, margin_};
  const bool nowhere = bounds == Bounds{};
  bounds_[place] = nowhere ? bounds : Bounds{bounds.min - margin, bounds.max + margin};
  if (place >= in_tree_) return;
  tree_.Move(place, bounds_[place]);
  // Rebuilding this rarely costs less than the moves themselves. Where little moves, a good tree is
  // worth more.
  if (++moves_ > (margin_ > 0 ? 4 * in_tree_ : in_tree_ / 8)) Rebuild();
}

// Layer 0 hides the place from Search until Add hands it out again.
void BodyTree::Remove(std::uint32_t place) {
  Change(place, {}, 0);
  free_.push_back(place);
}

void BodyTree::Rebuild() {
  // One item per leaf, as BoundsTree::Move needs it.
  tree_.Build(bounds_, 1);
  in_tree_ = static_cast<std::uint32_t>(items_.size());
  moves_ = 0;
  layers_ = 0;
  for (const Item& item : items_) layers_ |= item.layer;
}

}  // namespace engine
