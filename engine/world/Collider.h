#pragma once

#include <memory>
#include <optional>

#include "engine/physics/PhysicsSpace.h"
#include "engine/scene/AssetField.h"
#include "engine/scene/GameObject.h"
#include "engine/world/ChangeList.h"
#include "engine/world/Draw.h"

namespace engine {

// Something solid that stands where its object does, on its object's layer. Only colliders that
// moved cost the next query anything.
class Collider : public Component {
 public:
  void OnEnabled() override;
  void OnDisabled() override;
  void OnDestroyed() override;
  void OnMoved() override { Changed(); }

 protected:
  void Changed();  // stands or looks different from now on
  virtual BodyId AddTo(PhysicsSpace& space, const Placement& place, const BodyLabel& label) = 0;
  // False if the body has to be made anew.
  virtual bool Move(PhysicsSpace&, BodyId, const Placement&) { return false; }

 private:
  friend class ChangeList<Collider>;
  friend const PhysicsSpace& ThePhysics();
  void Update(PhysicsSpace& space);

  BodyId body_;
  bool has_body_ = false;
  int body_layer_ = 0;
  int change_index_ = -1;
};

class BoxCollider : public Collider {
 public:
  void Fields(FieldVisitor& f);
  Vec3 Center() const { return box_.center; }
  Vec3 Size() const { return box_.size; }
  void Set(Vec3 center, Vec3 size);

 protected:
  BodyId AddTo(PhysicsSpace& space, const Placement& place, const BodyLabel& label) override;
  bool Move(PhysicsSpace& space, BodyId body, const Placement& place) override;

 private:
  Box box_;
};

class MeshCollider : public Collider {
 public:
  void Fields(FieldVisitor& f);
  void SetMesh(std::shared_ptr<const Mesh> mesh);

 protected:
  BodyId AddTo(PhysicsSpace& space, const Placement& place, const BodyLabel& label) override;

 private:
  AssetRef<Mesh> mesh_;
};

// All colliders as they stand now, for every kind of query.
const PhysicsSpace& ThePhysics();
// Whose body a query has hit.
GameObject& ObjectOf(const BodyLabel& label);

struct ObjectHit {
  Vec3 point;
  float distance;
  GameObject* object;
  int layer;
};
// The nearest hit on the layers of the mask.
std::optional<ObjectHit> CastRay(const Ray& ray, float length, std::uint32_t layers);
std::optional<ObjectHit> SweepSphere(const Ray& ray, float radius, float length,
                                     std::uint32_t layers);

}  // namespace engine
