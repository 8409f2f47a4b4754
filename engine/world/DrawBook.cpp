/*
 * Turns changed renderers into items of one lasting draw list. A report only queues the renderer;
 * the next update has it described and written over the places it already holds, while air and
 * views are gathered afresh each time. A place belongs either to one renderer or to the free list.
 */
#include "engine/world/DrawBook.h"

#include "engine/world/Atmosphere.h"

namespace engine {
namespace {

const Look& PlainLook() {
  static const Look look;
  return look;
}

}  // namespace

const DrawList& DrawWorld() {
  return DrawBook::Get().Update();
}

DrawBook& DrawBook::Get() {
  static DrawBook book;
  return book;
}

const DrawList& DrawBook::Update() {
  // Before any writing, since renderers are described by this sight.
  sight_.Look();
  changed_.Take([&](Renderer& renderer) {
    Write(renderer);
    // Queued again, as its next picture may differ though nobody reports a change.
    if (renderer.IsMoving()) changed_.Add(renderer);
  });
  list_.air = Atmosphere::Now();
  list_.views.clear();
  for (const Camera* camera : Camera::Active()) {
    const CameraView view = camera->View();
    list_.views.push_back({camera->clear, camera->background, camera->layers, view.position,
                           view.ViewMatrix(), view.ProjectionMatrix()});
  }
  return list_;
}

void DrawBook::Write(Renderer& renderer) {
  shapes_.clear();
  renderer.Describe(sight_, shapes_);
  std::size_t used = 0;
  const auto write = [&](DrawItem item, const Look& look) {
    item.shown = true;
    item.casts_shadow = renderer.casts_shadow_;
    item.receives_shadow = renderer.receives_shadow_;
    item.layer = renderer.Owner().Layer();
    item.look = &look;
    if (look.kind == Look::Kind::Outline) item.tint = {};
    // Own places are used up first. Two shapes with three materials need six; if four are held,
    // two more come from the free list or from the list's end.
    if (used == renderer.items_.size()) {
      if (free_.empty()) {
        free_.push_back(static_cast<std::uint32_t>(list_.items.size()));
        list_.items.emplace_back();
      }
      renderer.items_.push_back(free_.back());
      free_.pop_back();
    }
    list_.items[renderer.items_[used++]] = item;
  };
  for (const DrawItem& shape : shapes_) {
    if (renderer.materials_.empty()) write(shape, PlainLook());
    for (const auto& material : renderer.materials_) {
      const auto& found = material.Get();
      write(shape, found ? found->look : PlainLook());
    }
  }
  // Places left over from a larger description stay with the renderer, only hidden.
  for (; used < renderer.items_.size(); ++used) list_.items[renderer.items_[used]].shown = false;
  renderer.Owner().WatchPlace();
}

void DrawBook::Remove(Renderer& renderer) {
  changed_.Remove(renderer);
  for (const std::uint32_t item : renderer.items_) {
    list_.items[item] = {};
    free_.push_back(item);
  }
  renderer.items_.clear();
}

}  // namespace engine
