/*
 * Keeps the tree of objects: links them, works out their places, searches, copies and ends them.
 * An object stands either in its parent's children or among the roots of a scene; Attach and
 * Detach keep that list and the back pointer in step, and SetParent joins the two. World matrices
 * are worked out when asked for and kept; a change runs down from Moved through the branches that
 * hold a matrix or a watcher. Active state, hooks and the end of objects go through the Engine.
 * Instantiate copies a tree unlinked and hands it over once its fields are filled.
 */
#include "engine/scene/GameObject.h"

#include <algorithm>
#include <utility>

#include "engine/base/Log.h"
#include "engine/scene/Engine.h"

namespace engine {

GameObject& GameObject::Create(std::string name, GameObject* parent) {
  auto* object = new GameObject;
  object->name_ = std::move(name);
  object->Attach(parent, nullptr);
  Engine::Get().SyncActive(*object);
  return *object;
}

GameObject::~GameObject() {
  // Frees everything below but leaves the parent's list alone, so an object that is deleted by
  // itself has to be detached first.
  for (Component* c : components_) delete c;
  for (GameObject* child : children_) delete child;
}

void GameObject::WatchPlace() {
  // The parents of a watched object are watched already, so the walk stops at the first one.
  for (GameObject* o = this; o && !o->watched_; o = o->parent_) o->watched_ = true;
}

// Goes down through Moved, which turns back at a child with neither flag. Nothing is missed by
// that: a flag further down means that the child has it too.
void GameObject::TellMoved() {
  placed_ = false;
  // The flag falls before the hooks run, so a component that calls WatchPlace inside OnMoved hears
  // of the next change as well.
  if (std::exchange(watched_, false))
    for (Component* c : components_) c->OnMoved();
  for (GameObject* child : children_) child->Moved();
}

void GameObject::SetLayer(int layer, bool with_children) {
  Place(layer_, layer);
  if (with_children)
    for (GameObject* child : children_) child->SetLayer(layer, true);
}

void GameObject::SetActive(bool active) {
  if (active_self_ == active || destroyed_) return;
  active_self_ = active;
  Engine::Get().SyncActive(*this);
}

GameObject* GameObject::Child(std::string_view name) const {
  for (GameObject* child : children_)
    if (child->name_ == name) return child;
  return nullptr;
}

GameObject* GameObject::FindPath(std::string_view path) {
  GameObject* at = this;
  while (at && !path.empty()) {
    const auto slash = path.find('/');
    at = at->Child(path.substr(0, slash));
    path = slash == std::string_view::npos ? std::string_view() : path.substr(slash + 1);
  }
  return at;
}

GameObject* GameObject::FindBelow(std::string_view name) const {
  std::vector<GameObject*> found(children_);  // nearer ones first
  // The list grows while it is read: the children of each entry go to its end, which makes the
  // search run level by level.
  for (std::size_t i = 0; i < found.size(); ++i) {
    if (found[i]->name_ == name) return found[i];
    // This refers to the object's own list, not to `found`, so it stays good when the insert moves
    // the entries of `found`.
    const auto& below = found[i]->children_;
    found.insert(found.end(), below.begin(), below.end());
  }
  return nullptr;
}

std::vector<GameObject*> GameObject::FindAllBelow(std::string_view name) const {
  std::vector<GameObject*> all(children_);
  for (std::size_t i = 0; i < all.size(); ++i) {
    const auto& below = all[i]->children_;
    all.insert(all.end(), below.begin(), below.end());
  }
  std::erase_if(all, [&](const GameObject* o) { return o->name_ != name; });
  return all;
}

std::vector<GameObject*>* GameObject::Siblings() const {
  return parent_ ? &parent_->children_ : scene_ ? &scene_->roots : nullptr;
}

void GameObject::Detach() {
  if (auto* siblings = Siblings()) {
    // What goes most often was added last.
    const auto found = std::find(siblings->rbegin(), siblings->rend(), this);
    // base() points one past the element that the reverse iterator means, hence the step with
    // next. Erasing keeps the order of the others.
    if (found != siblings->rend()) siblings->erase(std::next(found).base());
  }
  parent_ = nullptr;
  scene_ = nullptr;
}

void GameObject::Attach(GameObject* parent, Scene* scene) {
  parent_ = parent;
  if (parent) {
    parent->children_.push_back(this);
    if (parent->destroyed_) Engine::Get().Doom(*this);  // goes with it, hooks and all
    return;
  }
  Engine& engine = Engine::Get();
  // A root goes to the given scene, else to build_scene_, else to active_scene_. Objects with a
  // parent leave scene_ null, so OwnScene climbs to the root.
  scene_ = scene ? scene : engine.build_scene_ ? engine.build_scene_ : engine.active_scene_.get();
  scene_->roots.push_back(this);
}

void GameObject::SetParent(GameObject* parent, bool keep_world) {
  if (destroyed_ || (parent == parent_ && (parent || scene_))) return;
  for (const GameObject* above = parent; above; above = above->parent_) {
    if (above != this) continue;
    LogError("GameObject.SetParent> \"" + name_ + "\" can't go below itself!!");
    return;
  }
  const Vec3 position = keep_world ? WorldPosition() : Vec3();
  const Quat rotation = keep_world ? WorldRotation() : Quat();
  const Vec3 scale = keep_world ? WorldScale() : Vec3();
  Scene* scene = OwnScene();
  // Clears both flags in the subtree before it changes hands. Flags carried below a parent without
  // them would break the rule that parents have them too, and later changes would stop short.
  Moved();
  Detach();
  Attach(parent, parent ? nullptr : scene);
  if (keep_world) {
    SetWorldPosition(position);
    SetWorldRotation(rotation);
    // Takes the new parent's scale out again: a world scale of 6 below a parent with 2 gives 3. An
    // axis on which the parent has 0 gets 0.
    const Vec3 outer = parent ? parent->WorldScale() : Vec3{1, 1, 1};
    SetLocalScale({outer.x != 0 ? scale.x / outer.x : 0, outer.y != 0 ? scale.y / outer.y : 0,
                   outer.z != 0 ? scale.z / outer.z : 0});
  }
  Engine::Get().SyncActive(*this);
}

int GameObject::SiblingIndex() const {
  const auto* siblings = Siblings();
  return siblings ? static_cast<int>(std::ranges::find(*siblings, this) - siblings->begin()) : 0;
}

void GameObject::SetSiblingIndex(int index) {
  auto* siblings = Siblings();
  if (!siblings) return;
  const int from = SiblingIndex();
  const int to = std::clamp(index, 0, static_cast<int>(siblings->size()) - 1);
  const auto at = siblings->begin();
  // Shifts those in between by one and keeps their order. In A B C D, moving A to 2 gives B C A D;
  // moving D to 1 gives A D B C.
  if (to > from) std::rotate(at + from, at + from + 1, at + to + 1);
  if (to < from) std::rotate(at + to, at + from, at + from + 1);
}

Component* GameObject::AddComponent(const ComponentType& type) {
  if (!type.create) {
    LogError("GameObject.AddComponent> " + type.name + " can't be made!!");
    return nullptr;
  }
  Component* c = type.create();
  c->owner_ = this;
  c->type_ = &type;
  components_.push_back(c);
  if (destroyed_) Destroy(*c);
  Engine::Get().SyncHooks(*c);
  return c;
}

const Matrix& GameObject::WorldMatrix() const {
  if (placed_) return world_;
  const Matrix place = PlaceMatrix(position_, rotation_, scale_);
  // Asking the parent first places it too, which keeps the rule that a placed object has placed
  // parents.
  world_ = parent_ ? JoinPlaces(parent_->WorldMatrix(), place) : place;
  placed_ = true;
  return world_;
}

Vec3 GameObject::WorldPosition() const {
  if (!parent_) return position_;
  const Matrix& m = WorldMatrix();
  return {m[12], m[13], m[14]};
}

Quat GameObject::WorldRotation() const {
  return parent_ ? parent_->WorldRotation() * rotation_ : rotation_;
}

Vec3 GameObject::WorldScale() const {
  return parent_ ? parent_->WorldScale() * scale_ : scale_;
}

Vec3 GameObject::ToWorld(Vec3 p) const {
  return ApplyPlace(WorldMatrix(), p);
}

Vec3 GameObject::ToLocal(Vec3 p) const {
  // Undoes the chain from the root down, for each object position first, then rotation, then
  // scale. For a root without rotation, at x = 1 and with scale 2, a point at 7 becomes 3. An axis
  // scaled to 0 gives 0 instead of a division by it.
  if (parent_) p = parent_->ToLocal(p);
  p = rotation_.Inverse().Rotate(p - position_);
  return {scale_.x != 0 ? p.x / scale_.x : 0, scale_.y != 0 ? p.y / scale_.y : 0,
          scale_.z != 0 ? p.z / scale_.z : 0};
}

void GameObject::SetWorldPosition(Vec3 p) {
  SetLocalPosition(parent_ ? parent_->ToLocal(p) : p);
}

void GameObject::SetWorldRotation(Quat r) {
  SetLocalRotation(parent_ ? parent_->WorldRotation().Inverse() * r : r);
}

Scene* GameObject::OwnScene() const {
  const GameObject* root = this;
  while (root->parent_) root = root->parent_;
  return root->scene_;
}

void GameObject::SurviveSceneLoads() {
  if (destroyed_) return;
  if (parent_) {
    LogError("GameObject.SurviveSceneLoads> \"" + name_ + "\" is no root object!!");
    return;
  }
  Detach();
  Attach(nullptr, Engine::Get().scenes_.front().get());
}

void GameObject::Destroy(double delay) {
  if (delay > 0)
    Engine::Get().later_.push_back({this, TheClock().Time() + delay});
  else
    Engine::Get().Doom(*this);
}

void GameObject::DestroyNow() {
  doomed_ = true;
  Engine::Get().DestroyTree(*this);
}

bool GameObject::IsDoomed() const {
  // A child ends with its parent, so a mark on any object above counts as well.
  for (const GameObject* o = this; o; o = o->parent_)
    if (o->doomed_) return true;
  return false;
}

void GameObject::Destroy(Component& component) {
  if (component.doomed_) return;
  component.doomed_ = true;
  Engine::Get().doomed_components_.push_back(&component);
}

// Copies a tree in two walks: first all objects and components, then the fields, whose references
// may point anywhere in the tree.
class Copier : public CopyMap {
 public:
  GameObject* Copy(const GameObject& original) {
    auto* copy = new GameObject;
    copy->name_ = original.name_;
    copy->tag_ = original.tag_;
    copy->position_ = original.position_;
    copy->rotation_ = original.rotation_;
    copy->scale_ = original.scale_;
    copy->rect_ = original.rect_;
    copy->layer_ = original.layer_;
    copy->active_self_ = original.active_self_;
    copy->components_.reserve(original.components_.size());
    // Doomed components are copied too, unlike doomed children: CopyFields and Find match
    // components by index, so both lists must run alike.
    for (const Component* c : original.components_) {
      Component* twin = c->type_->create();
      twin->owner_ = copy;
      twin->type_ = c->type_;
      twin->enabled_ = c->enabled_;
      copy->components_.push_back(twin);
    }
    // Marks the original with the index of its pair, so that Find needs no search. Parents come
    // before children: a root with children A and B gets 0, A gets 1 and B 2.
    const_cast<GameObject&>(original).copy_index_ = static_cast<int>(pairs_.size());
    pairs_.push_back({&original, copy});
    copy->children_.reserve(original.children_.size());
    for (const GameObject* child : original.children_) {
      if (child->doomed_) continue;
      GameObject* twin = Copy(*child);
      twin->parent_ = copy;
      copy->children_.push_back(twin);
    }
    return copy;
  }
  void CopyFields() {
    for (const auto& [original, copy] : pairs_)
      for (std::size_t i = 0; i < copy->components_.size(); ++i) {
        const char* from = reinterpret_cast<const char*>(original->components_[i]);
        char* to = reinterpret_cast<char*>(copy->components_[i]);
        for (const Field& f : copy->components_[i]->type_->Fields())
          f.type->copy(to + f.offset, from + f.offset, *this);
      }
    // The marks sit on the originals. One left behind would make a later copy take that object for
    // a part of its own tree.
    for (const auto& pair : pairs_) const_cast<GameObject*>(pair.original)->copy_index_ = -1;
  }
  // Objects outside the tree, and doomed children that were left out, have -1; references to them
  // stay as they are.
  GameObject* Find(GameObject* original) const override {
    return original->copy_index_ < 0 ? original : pairs_[original->copy_index_].copy;
  }
  Component* Find(Component* original) const override {
    const GameObject& owner = original->Owner();
    if (owner.copy_index_ < 0) return original;
    const auto at = std::ranges::find(owner.components_, original) - owner.components_.begin();
    return pairs_[owner.copy_index_].copy->components_[at];
  }

 private:
  struct Pair {
    const GameObject* original;
    GameObject* copy;
  };
  std::vector<Pair> pairs_;
};

GameObject& Instantiate(const GameObject& original, GameObject* parent) {
  Copier copier;
  GameObject* copy = copier.Copy(original);
  // Needs the finished pairs of the whole tree, and comes before Adopt so that the copy joins the
  // scene with its fields filled.
  copier.CopyFields();
  Engine::Get().Adopt(*copy, parent);
  return *copy;
}

namespace detail {

FieldType MakeFieldType<Ref<GameObject>>::Make() {
  using M = Ref<GameObject>;
  FieldType t{.kind = FieldKind::Object};
  t.copy = [](void* to, const void* from, const CopyMap& map) {
    GameObject* original = static_cast<const M*>(from)->Get();
    *static_cast<M*>(to) = original ? map.Find(original) : nullptr;
  };
  t.point = [](void* to, GameObject* object) {
    *static_cast<M*>(to) = object;
    return true;
  };
  t.is_set = [](const void* from) { return static_cast<const M*>(from)->Get() != nullptr; };
  return t;
}

// Takes the first match in the order of adding. Unlike the GetComponent templates it doesn't pass
// over doomed components.
Component* FindComponent(GameObject* object, const ComponentType& type) {
  if (!object) return nullptr;
  for (Component* c : object->Components())
    if (&c->Type() == &type || type.is_instance(c)) return c;
  return nullptr;
}

}  // namespace detail
}  // namespace engine
