/*
 * Keeps bodies in numbered slots and answers ray and sphere queries about them. Each body sits in
 * one of two trees, fixed_ or moving_, which hand a query the slots worth a look; the body then
 * tests its exact box or its triangles. The trees and the probes read one limit that belongs to
 * the query, so a callback that lowers it cuts short the rest of the search. Whatever changes a
 * body's bounds, layer bit or tree must also update its tree entry, which place names.
 */
#include "engine/physics/PhysicsSpace.h"

#include <cmath>
#include <memory>
#include <utility>

#include "engine/physics/RayProbe.h"
#include "engine/physics/SphereProbe.h"

namespace engine {
namespace {

Quat Unit(Quat q) {
  const float length = std::sqrt(q.x * q.x + q.y * q.y + q.z * q.z + q.w * q.w);
  return length == 0 ? Quat{} : Quat{q.x / length, q.y / length, q.z / length, q.w / length};
}

// How far a query goes; below zero if it makes no sense.
float LimitOf(const Ray& ray, float length) {
  // Unit gives zero for a direction that is zero or not finite, and a NaN length fails the
  // comparison, so all of these end at -1. An endless length is cut to the largest float, because
  // infinity times a speed of 0 would be NaN in the probes.
  const bool sound = IsFinite(ray.origin) && Unit(ray.direction) != Vec3{} && length > 0;
  return sound ? std::min(length, Bounds::kMost) : -1;
}

}  // namespace

// One slot of bodies_. A default Body, which also fills a slot after Remove, has no mesh and empty
// bounds, so nothing can meet it.
struct PhysicsSpace::Body {
  Bounds bounds;
  TurnedBox box;
  std::unique_ptr<TriangleMesh> mesh;  // in place of the box
  BodyLabel label;
  std::uint32_t generation = 0;
  bool enabled = true;
  bool moves = false;
  std::uint32_t place = 0;  // in its tree

  // A disabled body has no bit and so shares none with any mask. The & 31 keeps the shift in
  // range: layer 33 counts as layer 1 and gives the bit 2.
  std::uint32_t Layer() const { return enabled ? 1u << (label.layer & 31) : 0; }

  void Put(const Box& shape, const Placement& placement) {
    const Quat rotation = Unit(placement.rotation);
    Vec3& half = box.half;
    box.center = placement.position + rotation.Rotate(shape.center * placement.scale);
    half = shape.size * placement.scale * 0.5f;
    // A negative scale or size would give negative halves, but the probes need the low side of
    // each axis below the high one.
    half = {std::fabs(half.x), std::fabs(half.y), std::fabs(half.z)};
    box.axes[0] = rotation.Rotate({1, 0, 0});
    box.axes[1] = rotation.Rotate({0, 1, 0});
    box.axes[2] = rotation.Rotate({0, 0, 1});
    // How far the turned box reaches from its centre along one world axis. With halves of 1,
    // turned by 45 degrees about y, it reaches 0.707 + 0 + 0.707 = 1.414 along x.
    const auto reach = [&](float Vec3::*axis) {
      return std::fabs(box.axes[0].*axis) * half.x + std::fabs(box.axes[1].*axis) * half.y +
             std::fabs(box.axes[2].*axis) * half.z;
    };
    const Vec3 extent{reach(&Vec3::x), reach(&Vec3::y), reach(&Vec3::z)};
    bounds = {box.center - extent, box.center + extent};
    // Empty bounds mark a box that is nowhere; Meet tests for exactly this value.
    if (!IsFinite(bounds.min) || !IsFinite(bounds.max)) bounds = {};
  }

  // The first touch of the body.
  template <typename Probe>
  std::optional<Touch> Meet(const Probe& probe, float limit) const {
    if (!mesh) return bounds == Bounds{} ? std::nullopt : probe.Meet(box, limit);
    std::optional<Touch> nearest;
    // The tree holds limit by reference, and each touch lowers this call's own copy. Since a probe
    // returns nothing beyond the limit, the touch stored last is the nearest.
    mesh->tree.Search(
        limit, [&](const Bounds& b) { return probe.Distance(b); },
        [&](std::uint32_t i) {
          if (const auto touch = probe.Meet(mesh->triangles[i], limit)) {
            nearest = touch;
            limit = touch->distance;
          }
        });
    return nearest;
  }
};

// These stand here and not in the header because the vector of bodies needs the complete Body to
// destroy or move its elements.
PhysicsSpace::PhysicsSpace() = default;
PhysicsSpace::~PhysicsSpace() = default;
PhysicsSpace::PhysicsSpace(PhysicsSpace&&) noexcept = default;
PhysicsSpace& PhysicsSpace::operator=(PhysicsSpace&&) noexcept = default;

// A place means something only in the tree given here, so moves and place must change together.
BodyTree& PhysicsSpace::TreeOf(const Body& body) {
  return body.moves ? moving_ : fixed_;
}

// The placement is worked into the vertices once, here. That is why MoveBox leaves meshes alone.
BodyId PhysicsSpace::AddMesh(std::span<const Vec3> vertices, std::span<const std::uint32_t> indices,
                             const Placement& placement, const BodyLabel& label) {
  Body body;
  body.label = label;
  body.mesh = std::make_unique<TriangleMesh>();
  std::vector<Triangle>& triangles = body.mesh->triangles;
  std::vector<Bounds> bounds;
  triangles.reserve(indices.size() / 3);
  bounds.reserve(indices.size() / 3);
  const Quat rotation = Unit(placement.rotation);
  const auto world = [&](std::uint32_t index) {
    return placement.position + rotation.Rotate(vertices[index] * placement.scale);
  };
  // One or two indices left over at the end are dropped: 7 indices give two triangles.
  for (std::size_t i = 0; i + 2 < indices.size(); i += 3) {
    if (std::max({indices[i], indices[i + 1], indices[i + 2]}) >= vertices.size()) continue;
    const Triangle t{world(indices[i]), world(indices[i + 1]), world(indices[i + 2])};
    if (!IsFinite(t.a) || !IsFinite(t.b) || !IsFinite(t.c)) continue;
    // Triangles and bounds grow in step, since the item numbers of the tree are used as indices
    // into triangles. A skipped triangle must add to neither.
    triangles.push_back(t);
    Bounds& b = bounds.emplace_back();
    b.Add(t.a);
    b.Add(t.b);
    b.Add(t.c);
    body.bounds.Add(b);
  }
  body.mesh->tree.Build(bounds, 4);
  return Add(std::move(body));
}

BodyId PhysicsSpace::AddBox(const Box& box, const Placement& placement, const BodyLabel& label) {
  Body body;
  body.label = label;
  body.Put(box, placement);
  return Add(std::move(body));
}

void PhysicsSpace::MoveBox(BodyId id, const Box& box, const Placement& placement) {
  Body* body = Find(id);
  if (!body || body->mesh) return;
  body->Put(box, placement);
  // Once in moving_, a body stays there until it is removed; later moves only change its entry.
  if (body->moves) return moving_.Change(body->place, body->bounds, body->Layer());
  // This has to use the old place before the last line overwrites it with one in moving_.
  fixed_.Remove(body->place);
  body->moves = true;
  body->place = moving_.Add(id.slot, body->bounds, body->Layer());
}

void PhysicsSpace::SetEnabled(BodyId id, bool enabled) {
  Body* body = Find(id);
  if (!body || body->enabled == enabled) return;
  body->enabled = enabled;
  // The body keeps its entry and its place; only the layer bit goes or comes back.
  TreeOf(*body).Change(body->place, body->bounds, body->Layer());
}

void PhysicsSpace::Remove(BodyId id) {
  Body* body = Find(id);
  if (!body) return;
  // Must run before the slot is overwritten, which would lose moves and place.
  TreeOf(*body).Remove(body->place);
  Body empty;
  // The slot outlives the body and counts its generations, so an id {5, 0} no longer passes Find
  // once slot 5 has generation 1.
  empty.generation = body->generation + 1;
  *body = std::move(empty);
  free_.push_back(id.slot);
}

template <typename Probe, typename Found>
void PhysicsSpace::Search(const Probe& probe, const float& limit, std::uint32_t layers,
                          Found found) const {
  if (limit < 0) return;
  for (const BodyTree* tree : {&fixed_, &moving_})
    tree->Search(
        layers, limit, [&](const Bounds& b) { return probe.Distance(b); },
        [&](std::uint32_t slot) {
          // The limit is the caller's variable, so the second tree starts with what the hits in
          // the first have left of it.
          if (const auto touch = bodies_[slot].Meet(probe, limit)) found(*touch, bodies_[slot]);
        });
}

std::optional<RayHit> PhysicsSpace::CastRay(const Ray& ray, float length,
                                            std::uint32_t layers) const {
  float limit = LimitOf(ray, length);
  const Vec3 direction = Unit(ray.direction);
  std::optional<RayHit> hit;
  // Every touch lies within the limit, so each one may replace the hit before it.
  Search(RayProbe(ray.origin, direction), limit, layers, [&](const Touch& t, const Body& body) {
    limit = t.distance;
    hit = RayHit{ray.origin + direction * t.distance, t.normal, t.distance, body.label};
  });
  return hit;
}

std::optional<RayHit> PhysicsSpace::SweepSphere(const Ray& ray, float radius, float length,
                                                std::uint32_t layers) const {
  // Written so that a NaN radius fails too.
  float limit = radius >= 0 ? LimitOf(ray, length) : -1;
  const Vec3 direction = Unit(ray.direction);
  std::optional<RayHit> hit;
  Search(SphereProbe(ray.origin, direction, radius), limit, layers,
         [&](const Touch& t, const Body& body) {
           limit = t.distance;
           // The centre stops one radius from the surface. With radius 1 and a wall 5 ahead,
           // distance is 4 and the point lies at 4 + 1 = 5.
           hit = RayHit{ray.origin + direction * t.distance - t.normal * radius, t.normal,
                        t.distance, body.label};
         });
  return hit;
}

std::size_t PhysicsSpace::SweepSphere(const Ray& ray, float radius, float length,
                                      std::uint32_t layers, std::span<RayHit> hits) const {
  float limit = radius >= 0 && !hits.empty() ? LimitOf(ray, length) : -1;
  const Vec3 direction = Unit(ray.direction);
  std::size_t count = 0;
  // The limit isn't lowered to the hits here, since farther bodies are wanted too.
  Search(SphereProbe(ray.origin, direction, radius), limit, layers,
         [&](const Touch& t, const Body& body) {
           hits[count++] = {ray.origin + direction * t.distance - t.normal * radius, t.normal,
                            t.distance, body.label};
           // The probe's Distance never gives less than 0, so -1 leaves nothing within reach once
           // the span is full.
           if (count == hits.size()) limit = -1;
         });
  return count;
}

// The pointer goes into bodies_, so it holds only until Add makes the vector grow.
PhysicsSpace::Body* PhysicsSpace::Find(BodyId id) {
  if (id.slot >= bodies_.size()) return nullptr;
  Body& body = bodies_[id.slot];
  return body.generation == id.generation ? &body : nullptr;
}

BodyId PhysicsSpace::Add(Body body) {
  // A new slot goes through the free list as well, so both cases continue alike.
  if (free_.empty()) {
    free_.push_back(static_cast<std::uint32_t>(bodies_.size()));
    bodies_.emplace_back();
  }
  const std::uint32_t slot = free_.back();
  free_.pop_back();
  // The generation comes from the slot; with the new body's 0, ids of a removed body could become
  // valid again.
  body.generation = bodies_[slot].generation;
  body.place = fixed_.Add(slot, body.bounds, body.Layer());
  bodies_[slot] = std::move(body);
  return {slot, bodies_[slot].generation};
}

}  // namespace engine
