#include "engine/physics/PhysicsSpace.h"

#include <cmath>
#include <memory>
#include <utility>

namespace engine {
namespace {

struct Triangle {
  Vec3 a, b, c;
};

struct Mesh {
  std::vector<Triangle> triangles;
  BoundsTree tree;
};

bool IsFinite(Vec3 v) {
  return std::isfinite(v.x) && std::isfinite(v.y) && std::isfinite(v.z);
}

// Keeps its direction however short or long the vector is; zero if it has none.
Vec3 Unit(Vec3 v) {
  const float largest = std::max({std::fabs(v.x), std::fabs(v.y), std::fabs(v.z)});
  if (!IsFinite(v) || largest == 0) return {};
  v = {v.x / largest, v.y / largest, v.z / largest};
  return v * (1 / v.Length());
}

Quat Unit(Quat q) {
  const float length = std::sqrt(q.x * q.x + q.y * q.y + q.z * q.z + q.w * q.w);
  return length == 0 ? Quat{} : Quat{q.x / length, q.y / length, q.z / length, q.w / length};
}

}  // namespace

struct PhysicsSpace::Body {
  Bounds bounds;
  Vec3 center, half, axes[3];  // of a box, in the world
  std::unique_ptr<Mesh> mesh;
  BodyLabel label;
  std::uint32_t generation = 0;
  bool enabled = true;

  void Place(const Box& box, const Placement& placement) {
    const Quat rotation = Unit(placement.rotation);
    center = placement.position + rotation.Rotate(box.center * placement.scale);
    half = box.size * placement.scale * 0.5f;
    half = {std::fabs(half.x), std::fabs(half.y), std::fabs(half.z)};
    axes[0] = rotation.Rotate({1, 0, 0});
    axes[1] = rotation.Rotate({0, 1, 0});
    axes[2] = rotation.Rotate({0, 0, 1});
    const auto reach = [&](float Vec3::*axis) {
      return std::fabs(axes[0].*axis) * half.x + std::fabs(axes[1].*axis) * half.y +
             std::fabs(axes[2].*axis) * half.z;
    };
    const Vec3 extent{reach(&Vec3::x), reach(&Vec3::y), reach(&Vec3::z)};
    bounds = {center - extent, center + extent};
    if (!IsFinite(bounds.min) || !IsFinite(bounds.max)) bounds = {};
  }
};

// One ray on its way, and the nearest hit so far; or, if any will do, the first one found.
class PhysicsSpace::RayCast {
 public:
  RayCast(const Ray& ray, float length, bool any)
      : origin_(ray.origin),
        direction_(Unit(ray.direction)),
        right_(Unit(
            Cross(direction_, std::fabs(direction_.y) < 0.9f ? Vec3{0, 1, 0} : Vec3{1, 0, 0}))),
        up_(Cross(direction_, right_)),
        inverse_{Inverse(direction_.x), Inverse(direction_.y), Inverse(direction_.z)},
        any_(any),
        limit(std::min(length, Bounds::kMost)) {
    if (!IsFinite(origin_) || direction_ == Vec3{} || !(length > 0)) limit = -1;
  }

  float Distance(const Bounds& b) const {
    float enter = 0, leave = Bounds::kMost;
    const auto slab = [&](float from, float inverse, float min, float max) {
      const bool forward = inverse > 0;
      enter = std::max(enter, ((forward ? min : max) - from) * inverse);
      leave = std::min(leave, ((forward ? max : min) - from) * inverse);
    };
    slab(origin_.x, inverse_.x, b.min.x, b.max.x);
    slab(origin_.y, inverse_.y, b.min.y, b.max.y);
    slab(origin_.z, inverse_.z, b.min.z, b.max.z);
    // A little slack, so that rounding doesn't lose a flat triangle.
    return enter <= leave * 1.000001f ? enter : std::numeric_limits<float>::infinity();
  }

  void Meet(const Body& body) {
    if (body.mesh) {
      const Mesh& mesh = *body.mesh;
      mesh.tree.Search(
          limit, [&](const Bounds& b) { return Distance(b); },
          [&](std::uint32_t i) { Meet(mesh.triangles[i], body.label); });
    } else {
      MeetBox(body);
    }
  }

  bool HasHit() const { return label_; }
  std::optional<RayHit> Hit() const {
    if (!label_) return {};
    const Vec3 normal = Unit(normal_);
    return RayHit{origin_ + direction_ * limit, Dot(normal, direction_) > 0 ? -normal : normal,
                  limit, *label_};
  }

 private:
  static float Inverse(float d) {  // never infinite, so that no product with it is NaN
    return std::fabs(d) > 1e-20f ? 1 / d : 1e20f;
  }

  // Looks along the ray, where the triangle is flat and the ray a point. A corner gets the same
  // place for each triangle that shares it, so no ray slips through a seam.
  void Meet(const Triangle& triangle, const BodyLabel& label) {
    const auto flat = [&](Vec3 p) {
      p = p - origin_;
      return Vec3{Dot(right_, p), Dot(up_, p), Dot(direction_, p)};
    };
    const Vec3 a = flat(triangle.a), b = flat(triangle.b), c = flat(triangle.c);
    const float u = b.x * c.y - b.y * c.x, v = c.x * a.y - c.y * a.x, w = a.x * b.y - a.y * b.x;
    if ((u < 0 || v < 0 || w < 0) && (u > 0 || v > 0 || w > 0)) return;
    const float sum = u + v + w;
    if (sum == 0) return;
    const float distance = (u / sum) * a.z + (v / sum) * b.z + (w / sum) * c.z;
    if (distance >= 0 && distance <= limit) {
      Keep(distance, Cross(triangle.b - triangle.a, triangle.c - triangle.a), label);
    }
  }

  void MeetBox(const Body& box) {
    const Vec3 to_center = box.center - origin_;
    float enter = -Bounds::kMost, leave = Bounds::kMost;
    Vec3 normal;
    const auto slab = [&](Vec3 axis, float half) {
      const float middle = Dot(axis, to_center), inverse = Inverse(Dot(axis, direction_));
      const float from = middle * inverse - half * std::fabs(inverse);
      if (from > enter) {
        enter = from;
        normal = axis;
      }
      leave = std::min(leave, middle * inverse + half * std::fabs(inverse));
    };
    slab(box.axes[0], box.half.x);
    slab(box.axes[1], box.half.y);
    slab(box.axes[2], box.half.z);
    if (enter >= 0 && enter <= leave && enter <= limit) Keep(enter, normal, box.label);
  }

  void Keep(float distance, Vec3 normal, const BodyLabel& label) {
    limit = any_ ? -1 : distance;
    normal_ = normal;
    label_ = &label;
  }

  Vec3 origin_, direction_, right_, up_, inverse_, normal_;
  bool any_;
  const BodyLabel* label_ = nullptr;

 public:
  float limit;  // nothing beyond this distance matters any more
};

PhysicsSpace::PhysicsSpace() = default;
PhysicsSpace::~PhysicsSpace() = default;
PhysicsSpace::PhysicsSpace(PhysicsSpace&&) noexcept = default;
PhysicsSpace& PhysicsSpace::operator=(PhysicsSpace&&) noexcept = default;

BodyId PhysicsSpace::AddMesh(std::span<const Vec3> vertices, std::span<const std::uint32_t> indices,
                             const Placement& placement, const BodyLabel& label) {
  Body body;
  body.label = label;
  body.mesh = std::make_unique<Mesh>();
  std::vector<Triangle>& triangles = body.mesh->triangles;
  std::vector<Bounds> bounds;
  triangles.reserve(indices.size() / 3);
  bounds.reserve(indices.size() / 3);
  const Quat rotation = Unit(placement.rotation);
  const auto world = [&](std::uint32_t index) {
    return placement.position + rotation.Rotate(vertices[index] * placement.scale);
  };
  for (std::size_t i = 0; i + 2 < indices.size(); i += 3) {
    if (std::max({indices[i], indices[i + 1], indices[i + 2]}) >= vertices.size()) continue;
    const Triangle t{world(indices[i]), world(indices[i + 1]), world(indices[i + 2])};
    if (!IsFinite(t.a) || !IsFinite(t.b) || !IsFinite(t.c)) continue;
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
  body.Place(box, placement);
  return Add(std::move(body));
}

void PhysicsSpace::MoveBox(BodyId id, const Box& box, const Placement& placement) {
  Body* body = Find(id);
  if (!body || body->mesh) return;
  body->Place(box, placement);
  if (body->enabled) Update(id.slot);
}

void PhysicsSpace::SetEnabled(BodyId id, bool enabled) {
  Body* body = Find(id);
  if (!body || body->enabled == enabled) return;
  body->enabled = enabled;
  Update(id.slot);
}

void PhysicsSpace::Remove(BodyId id) {
  Body* body = Find(id);
  if (!body) return;
  Body empty;
  empty.generation = body->generation + 1;
  empty.enabled = false;
  *body = std::move(empty);
  free_.push_back(id.slot);
  Update(id.slot);
}

std::optional<RayHit> PhysicsSpace::CastRay(const Ray& ray, float length,
                                            std::uint32_t layers) const {
  RayCast cast(ray, length, false);
  Cast(cast, layers);
  return cast.Hit();
}

bool PhysicsSpace::HitsAnything(const Ray& ray, float length, std::uint32_t layers) const {
  RayCast cast(ray, length, true);
  Cast(cast, layers);
  return cast.HasHit();
}

void PhysicsSpace::Cast(RayCast& cast, std::uint32_t layers) const {
  const auto meet = [&](std::uint32_t slot) {
    const Body& body = bodies_[slot];
    if (body.enabled && (layers >> (body.label.layer & 31) & 1)) cast.Meet(body);
  };
  const auto distance = [&](const Bounds& b) { return cast.Distance(b); };
  tree_.Search(cast.limit, distance, meet);
  for (std::uint32_t slot = in_tree_; slot < bodies_.size(); ++slot) {
    if (distance(bodies_[slot].bounds) <= cast.limit) meet(slot);
  }
}

PhysicsSpace::Body* PhysicsSpace::Find(BodyId id) {
  if (id.slot >= bodies_.size()) return nullptr;
  Body& body = bodies_[id.slot];
  return body.generation == id.generation ? &body : nullptr;
}

BodyId PhysicsSpace::Add(Body body) {
  std::uint32_t slot;
  if (free_.empty()) {
    slot = static_cast<std::uint32_t>(bodies_.size());
    bodies_.push_back(std::move(body));
    if (bodies_.size() - in_tree_ > 16 + in_tree_ / 8) Rebuild();
  } else {
    slot = free_.back();
    free_.pop_back();
    body.generation = bodies_[slot].generation;
    bodies_[slot] = std::move(body);
    Update(slot);
  }
  return {slot, bodies_[slot].generation};
}

// Follows a change of a body's bounds.
void PhysicsSpace::Update(std::uint32_t slot) {
  if (slot >= in_tree_) return;
  tree_.Move(slot, bodies_[slot].enabled ? bodies_[slot].bounds : Bounds{});
  // Rebuilding this rarely costs less than the moves themselves.
  if (++moves_ > 4 * in_tree_) Rebuild();
}

void PhysicsSpace::Rebuild() {
  std::vector<Bounds> bounds;
  bounds.reserve(bodies_.size());
  for (const Body& body : bodies_) bounds.push_back(body.enabled ? body.bounds : Bounds{});
  tree_.Build(bounds, 1);
  in_tree_ = static_cast<std::uint32_t>(bodies_.size());
  moves_ = 0;
}

}  // namespace engine
