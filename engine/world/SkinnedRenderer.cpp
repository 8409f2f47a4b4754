/*
 * Draws a body as one shape for each part, placed by the part's bone. Binding looks the bones up
 * by name and works out where each part stands in its bone's space; Describe joins that with where
 * the bone is now. Parts, bones and places share their index, so new parts have to be bound before
 * they are described.
 */
#include "engine/world/SkinnedRenderer.h"

#include "engine/world/Camera.h"

namespace engine {

COMPONENT(SkinnedRenderer);

namespace {

constexpr float kReach = 5;  // no body is larger around its root bone

}  // namespace

void SkinnedRenderer::Part::Fields(FieldVisitor& f) {
  f(FIELD(bone));
  f(FIELD(shape));
  f(FIELD(mesh), optional);
  f(FIELD(color));
  f(FIELD(at));
  f(FIELD(turn));
  f(FIELD(size));
}

void SkinnedRenderer::Fields(FieldVisitor& f) {
  Renderer::Fields(f);
  f("parts", parts_, 0);
  f("skeleton", skeleton_, optional);
  f("root_bone", root_bone_);
}

void SkinnedRenderer::OnCreated() {
  // A binding made before creation, perhaps to another skeleton, is kept.
  if (!bound_) BindToSkeleton();
}

void SkinnedRenderer::BindToSkeleton() {
  const GameObject& skeleton = skeleton_ ? *skeleton_ : Owner();
  Rebind([&](std::string_view name) { return skeleton.FindBelow(name); });
}

void SkinnedRenderer::SetParts(std::vector<Part> parts) {
  parts_ = std::move(parts);
  BindToSkeleton();
  Changed();
}

void SkinnedRenderer::Rebind(const std::function<GameObject*(std::string_view)>& find) {
  bound_ = true;
  bones_.clear();
  in_bones_.clear();
  for (const Part& part : parts_) {
    bones_.push_back(find(part.bone));
    in_bones_.push_back(PlaceMatrix(part.at, Quat::Euler(part.turn), part.size));
  }
  root_ = root_bone_.empty() ? nullptr : find(root_bone_);
}

void SkinnedRenderer::Describe(const Sight& sight, std::vector<DrawItem>& shapes) const {
  // Without a root bone, the object's own place counts as the body's middle.
  const GameObject& middle = root_ ? *root_ : Owner();
  if (!sight.Includes(middle.WorldPosition(), kReach)) return;
  for (std::size_t i = 0; i < bones_.size(); ++i) {
    const Part& part = parts_[i];
    const GameObject* bone = bones_[i].Get();
    // Only this part is left out; the index still moves on for the others.
    if (!bone) continue;
    DrawItem item;
    item.shape = part.shape;
    item.mesh = part.mesh.Get().get();
    item.tint = part.color;
    item.place = JoinPlaces(bone->WorldMatrix(), in_bones_[i]);
    if (part.shape != Shape::Mesh || item.mesh) shapes.push_back(item);
  }
}

}  // namespace engine
