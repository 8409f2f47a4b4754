#pragma once

#include <memory>
#include <vector>

#include "engine/scene/AssetField.h"
#include "engine/scene/GameObject.h"
#include "engine/world/ChangeList.h"
#include "engine/world/Draw.h"
#include "engine/world/Material.h"

namespace engine {

class Sight;

// Shows a shape or a mesh where its object stands, once with each of its materials.
class Renderer : public Component {
 public:
  void Fields(FieldVisitor& f);
  void OnEnabled() override;
  void OnDisabled() override;
  void OnMoved() override { Changed(); }

  void SetShape(Shape shape);
  void SetMesh(std::shared_ptr<const Mesh> mesh);
  void SetColor(Color color);  // tints all materials but outlines
  void SetShadows(bool casts, bool receives);
  bool CastsShadow() const { return casts_shadow_; }

  // The materials, shared with all who use them. To change the list, write it whole.
  using Materials = std::vector<std::shared_ptr<const Material>>;
  Materials SharedMaterials() const;
  void SetMaterials(const Materials& materials);
  void AddMaterial(std::shared_ptr<const Material> material);
  void RemoveMaterial(const Material& material);  // each time that it's in the list
  // The first material, which from now on is this renderer's own copy. The renderer frees it.
  Material& OwnMaterial();

 protected:
  void Changed();  // is drawn anew from the next picture on
  // Adds what there is to see, as shapes, places and tints.
  virtual void Describe(const Sight& sight, std::vector<DrawItem>& shapes) const;
  virtual bool IsMoving() const { return false; }  // must be described for every picture
  Color Tint() const { return color_; }

 private:
  friend class DrawBook;
  friend class ChangeList<Renderer>;

  Shape shape_ = Shape::Box;
  AssetRef<Mesh> mesh_;
  Color color_;
  std::vector<AssetRef<Material>> materials_;  // empty: a plain white one
  std::shared_ptr<Material> own_;
  bool casts_shadow_ = true, receives_shadow_ = true;
  int change_index_ = -1;
  std::vector<std::uint32_t> items_;  // its places in the draw list
};

}  // namespace engine
