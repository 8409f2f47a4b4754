/*
 * Keeps what a renderer shows and reports changes to the draw book. Reports count only while it is
 * active; enabling reports anew, so changes made in between still show. Edits of the materials
 * copy the list, alter the copy and write it back whole.
 */
#include "engine/world/Renderer.h"

#include "engine/world/DrawBook.h"

namespace engine {

COMPONENT(Renderer);

namespace {

const std::shared_ptr<const Material>& PlainMaterial() {
  static const std::shared_ptr<const Material> material = std::make_shared<Material>();
  return material;
}

}  // namespace

void Renderer::Fields(FieldVisitor& f) {
  f("shape", shape_);
  f("mesh", mesh_, optional);
  f("color", color_);
  f("materials", materials_, 0);
  f("casts_shadow", casts_shadow_);
  f("receives_shadow", receives_shadow_);
}

void Renderer::OnEnabled() {
  Changed();
}

void Renderer::OnDisabled() {
  DrawBook::Get().Remove(*this);
}

void Renderer::Changed() {
  if (IsActive()) DrawBook::Get().Changed(*this);
}

void Renderer::SetShape(Shape shape) {
  shape_ = shape;
  Changed();
}

void Renderer::SetMesh(std::shared_ptr<const Mesh> mesh) {
  mesh_ = std::move(mesh);
  SetShape(Shape::Mesh);
}

void Renderer::SetColor(Color color) {
  color_ = color;
  Changed();
}

void Renderer::SetShadows(bool casts, bool receives) {
  casts_shadow_ = casts;
  receives_shadow_ = receives;
  Changed();
}

// Never gives an empty list or, for a missing asset, a null: the plain material stands in, so the
// first entry can be used unchecked.
Renderer::Materials Renderer::SharedMaterials() const {
  Materials list;
  for (const auto& material : materials_)
    list.push_back(material.Get() ? material.Get() : PlainMaterial());
  if (list.empty()) list.push_back(PlainMaterial());
  return list;
}

void Renderer::SetMaterials(const Materials& materials) {
  materials_.assign(materials.begin(), materials.end());
  Changed();
}

void Renderer::AddMaterial(std::shared_ptr<const Material> material) {
  // A renderer without materials starts from the plain one here, so it ends up with two entries.
  Materials list = SharedMaterials();
  list.push_back(std::move(material));
  SetMaterials(list);
}

void Renderer::RemoveMaterial(const Material& material) {
  Materials list = SharedMaterials();
  if (std::erase_if(list, [&](const auto& m) { return m.get() == &material; })) SetMaterials(list);
}

Material& Renderer::OwnMaterial() {
  Materials list = SharedMaterials();
  // A second call finds the copy in front and returns it; after other materials were set, a new
  // copy is made. Draw items point at its look, so later edits show without a report.
  if (list[0] != own_) {
    own_ = std::make_shared<Material>(*list[0]);
    list[0] = own_;
    SetMaterials(list);
  }
  return *own_;
}

void Renderer::Describe(const Sight&, std::vector<DrawItem>& shapes) const {
  DrawItem item;
  item.shape = shape_;
  item.mesh = mesh_.Get().get();
  item.tint = color_;
  item.place = Owner().WorldMatrix();
  if (shape_ != Shape::Mesh || item.mesh) shapes.push_back(item);
}

}  // namespace engine
