/*
 * Keeps one shared physics space in step with the colliders, but does the work only when somebody
 * asks. Enabling, moving or editing a collider puts it on the changed list, and ThePhysics updates
 * those before it returns the space. Disabling and destroying act on the space at once.
 */
#include "engine/world/Collider.h"

namespace engine {

COMPONENT(BoxCollider);
COMPONENT(MeshCollider);

namespace {

struct State {
  PhysicsSpace space;
  ChangeList<Collider> changed;
};

State& TheState() {
  static State state;
  return state;
}

}  // namespace

void Collider::OnEnabled() {
  Changed();
}

void Collider::OnDisabled() {
  // A collider still waiting for its update would otherwise be switched on again by the next
  // query. The body itself is kept for the next time it is enabled.
  TheState().changed.Remove(*this);
  TheState().space.SetEnabled(body_, false);
}

void Collider::OnDestroyed() {
  TheState().space.Remove(body_);
}

void Collider::Changed() {
  if (IsActive()) TheState().changed.Add(*this);
}

void Collider::Update(PhysicsSpace& space) {
  GameObject& owner = Owner();
  owner.WatchPlace();
  const Placement place{owner.WorldPosition(), owner.WorldRotation(), owner.WorldScale()};
  // The layer is part of the label given when a body is made, so a new layer needs a new body. So
  // does each change of a mesh collider, which has no Move of its own. A body that is kept may
  // have been switched off by OnDisabled.
  if (has_body_ && body_layer_ == owner.Layer() && Move(space, body_, place)) {
    space.SetEnabled(body_, true);
    return;
  }
  space.Remove(body_);
  body_layer_ = owner.Layer();
  // The tag is this collider's address, which ObjectOf turns back into a Collider, so the body
  // must not outlive it.
  body_ = AddTo(space, place, {body_layer_, reinterpret_cast<std::uintptr_t>(this)});
  has_body_ = true;
}

void BoxCollider::Fields(FieldVisitor& f) {
  f("center", box_.center);
  f("size", box_.size);
}

void BoxCollider::Set(Vec3 center, Vec3 size) {
  box_ = {center, size};
  Changed();
}

BodyId BoxCollider::AddTo(PhysicsSpace& space, const Placement& place, const BodyLabel& label) {
  return space.AddBox(box_, place, label);
}

bool BoxCollider::Move(PhysicsSpace& space, BodyId body, const Placement& place) {
  space.MoveBox(body, box_, place);
  return true;
}

void MeshCollider::Fields(FieldVisitor& f) {
  f("mesh", mesh_);
}

void MeshCollider::SetMesh(std::shared_ptr<const Mesh> mesh) {
  mesh_ = AssetRef(std::move(mesh));
  Changed();
}

BodyId MeshCollider::AddTo(PhysicsSpace& space, const Placement& place, const BodyLabel& label) {
  const auto& mesh = mesh_.Get();
  // Without a mesh no body is added; SetMesh lists the collider for another try.
  return mesh ? space.AddMesh(mesh->positions, mesh->indices, place, label) : BodyId{};
}

// Moves made after this call reach the space only with the next one, so call it anew for each
// query.
const PhysicsSpace& ThePhysics() {
  State& state = TheState();
  state.changed.Take([&](Collider& collider) { collider.Update(state.space); });
  return state.space;
}

GameObject& ObjectOf(const BodyLabel& label) {
  return reinterpret_cast<Collider*>(label.tag)->Owner();
}

static std::optional<ObjectHit> Named(const std::optional<RayHit>& hit) {
  if (!hit) return {};
  return ObjectHit{hit->point, hit->distance, &ObjectOf(hit->label), hit->label.layer};
}

std::optional<ObjectHit> CastRay(const Ray& ray, float length, std::uint32_t layers) {
  return Named(ThePhysics().CastRay(ray, length, layers));
}

std::optional<ObjectHit> SweepSphere(const Ray& ray, float radius, float length,
                                     std::uint32_t layers) {
  return Named(ThePhysics().SweepSphere(ray, radius, length, layers));
}

}  // namespace engine
