#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/world/Renderer.h"

namespace engine {

// A body whose parts follow the bones of a skeleton. The bones may lie in another object's tree, as
// those of clothes do.
class SkinnedRenderer : public Renderer {
 public:
  struct Part {
    void Fields(FieldVisitor& f);
    std::string bone;
    Shape shape = Shape::Capsule;
    AssetRef<Mesh> mesh;
    Color color;
    Vec3 at, turn, size{1, 1, 1};  // in the bone's space; turn in degrees
  };

  void Fields(FieldVisitor& f);
  void OnCreated() override;

  void SetParts(std::vector<Part> parts);  // on the bones of its own skeleton
  // One for each part; empty where the skeleton has none of that name, and that part isn't seen.
  const std::vector<Ref<GameObject>>& Bones() const { return bones_; }
  const Ref<GameObject>& RootBone() const { return root_; }
  // Gives each part, and the root, the bone that `find` has for its name, or none.
  void Rebind(const std::function<GameObject*(std::string_view name)>& find);

 protected:
  void Describe(const Sight& sight, std::vector<DrawItem>& shapes) const override;
  bool IsMoving() const override { return true; }

 private:
  void BindToSkeleton();
  std::vector<Part> parts_;
  Ref<GameObject> skeleton_;  // above the bones to begin with; the object itself if not set
  std::string root_bone_;
  std::vector<Ref<GameObject>> bones_;
  std::vector<Matrix> in_bones_;  // where the parts stand there
  Ref<GameObject> root_;
  bool bound_ = false;
};

}  // namespace engine
