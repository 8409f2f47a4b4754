#pragma once

#include <cstdint>
#include <limits>
#include <optional>
#include <span>
#include <vector>

#include "engine/base/Ray.h"
#include "engine/physics/BodyTree.h"

namespace engine {

// Where a shape stands in the world: scaled, then turned, then moved.
struct Placement {
  Vec3 position{};
  Quat rotation{};
  Vec3 scale{1, 1, 1};
};

struct Box {
  Vec3 center{}, size{1, 1, 1};  // before its placement
};

// What a hit tells about the body it met.
struct BodyLabel {
  int layer = 0;          // 0..31
  std::uint64_t tag = 0;  // the owner's: a pointer or a number
};

// Names a body; of one removed, or the default one, it names nothing and every call ignores it.
struct BodyId {
  std::uint32_t slot = ~0u, generation = 0;
};

struct RayHit {
  Vec3 point, normal;  // the normal points towards the side that the ray or sphere came from
  float distance = 0;  // along the ray; of a sphere, how far its centre goes
  BodyLabel label{};
};

// The solid shapes of a scene, to be asked what stands where; nothing in it moves by itself.
// Trigger colliders block nothing, so they don't belong in here. Each query sees every change made
// before it. A body placed at numbers that aren't finite is nowhere until it is placed again.
class PhysicsSpace {
 public:
  static constexpr float kEndless = std::numeric_limits<float>::infinity();
  static constexpr std::uint32_t kAllLayers = ~0u;

  PhysicsSpace();
  ~PhysicsSpace();
  PhysicsSpace(PhysicsSpace&&) noexcept;
  PhysicsSpace& operator=(PhysicsSpace&&) noexcept;

  // Three indices make a triangle, solid from both sides; those that name no vertex are left out.
  BodyId AddMesh(std::span<const Vec3> vertices, std::span<const std::uint32_t> indices,
                 const Placement& placement, const BodyLabel& label);
  BodyId AddBox(const Box& box, const Placement& placement, const BodyLabel& label);
  void MoveBox(BodyId id, const Box& box, const Placement& placement);
  void SetEnabled(BodyId id, bool enabled);  // queries pass through a disabled body
  void Remove(BodyId id);

  // The nearest hit on the layers of the mask. A box that the ray starts in isn't hit.
  std::optional<RayHit> CastRay(const Ray& ray, float length, std::uint32_t layers) const;

  // The same for a sphere whose centre moves along the ray. What it overlaps at the start isn't
  // hit; of a mesh that holds for each triangle. What it only touches there is hit at distance 0,
  // if the sphere moves towards it.
  std::optional<RayHit> SweepSphere(const Ray& ray, float radius, float length,
                                    std::uint32_t layers) const;
  // Each body in the way once, in no order, until `hits` is full. Tells how many there are.
  std::size_t SweepSphere(const Ray& ray, float radius, float length, std::uint32_t layers,
                          std::span<RayHit> hits) const;

 private:
  struct Body;

  Body* Find(BodyId id);
  BodyId Add(Body body);
  BodyTree& TreeOf(const Body& body);
  template <typename Probe, typename Found>
  void Search(const Probe& probe, const float& limit, std::uint32_t layers, Found found) const;

  std::vector<Body> bodies_;
  std::vector<std::uint32_t> free_;
  // A body stands still until it moves for the first time.
  BodyTree fixed_{0}, moving_{0.5f};
};

}  // namespace engine
