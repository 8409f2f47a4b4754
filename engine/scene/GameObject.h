#pragma once

#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Math.h"
#include "engine/scene/Component.h"

namespace engine {

struct Scene;

// Where an object of the user interface lies in its parent's rectangle. The anchors are fractions
// of the parent; `position` moves the pivot from them, `size` adds to the anchors' distance.
struct UIRect {
  Vec2 anchor_min{0.5f, 0.5f}, anchor_max{0.5f, 0.5f}, pivot{0.5f, 0.5f};
  Vec2 position, size{100, 100};
  float grow = 0;  // in a flow: its share of the room that the others leave
};

// A node of the scene tree: a name, a place, components and ordered children (the last is drawn on
// top). Objects are made by Create or Instantiate and freed by the engine alone.
class GameObject final : public Object {
 public:
  static GameObject& Create(std::string name, GameObject* parent = nullptr);

  const std::string& Name() const { return name_; }
  void SetName(std::string name) { name_ = std::move(name); }
  // A word that tells what it is, for whoever finds it by a touch or a ray.
  const std::string& Tag() const { return tag_; }
  void SetTag(std::string tag) { tag_ = std::move(tag); }
  int Layer() const { return layer_; }
  void SetLayer(int layer, bool with_children = false);

  // The own flag, and the effective state: own and all parents' flags.
  bool IsActiveSelf() const { return active_self_; }
  bool IsActive() const { return active_; }
  void SetActive(bool active);

  // Children
  GameObject* Parent() const { return parent_; }
  std::span<GameObject* const> Children() const { return children_; }
  // By name, inactive ones included; null if there is none.
  GameObject* Child(std::string_view name) const;      // a direct one
  GameObject* FindPath(std::string_view path);         // "Panel/Title"; empty: the object itself
  GameObject* FindBelow(std::string_view name) const;  // the nearest at any depth
  std::vector<GameObject*> FindAllBelow(std::string_view name) const;  // nearer ones first
  // Keeps the local placement, or with `keep_world` the place in the world.
  void SetParent(GameObject* parent, bool keep_world = false);
  int SiblingIndex() const;
  void SetSiblingIndex(int index);  // beyond the end: last
  void SetAsLastSibling() { SetSiblingIndex(1 << 30); }

  // Components. Queries find classes derived from T too and pass over what is being destroyed.
  template <typename T>
  T& AddComponent() {
    return static_cast<T&>(*AddComponent(TypeOf<T>()));
  }
  Component* AddComponent(const ComponentType& type);  // null for a class that can't be made
  template <typename T>
  T* GetComponent() const {
    for (Component* c : components_)
      if (!c->doomed_)
        if (T* found = Cast<T>(c)) return found;
    return nullptr;
  }
  template <typename T>
  T* GetComponentInParents() const {
    for (const GameObject* o = this; o; o = o->parent_)
      if (T* found = o->GetComponent<T>()) return found;
    return nullptr;
  }
  template <typename T>
  T* GetComponentInChildren() const {  // the object itself first, inactive children included
    if (doomed_) return nullptr;
    if (T* found = GetComponent<T>()) return found;
    for (const GameObject* child : children_)
      if (T* found = child->GetComponentInChildren<T>()) return found;
    return nullptr;
  }
  template <typename T>
  void CollectComponents(std::vector<T*>& out) const {  // the same, all of them
    if (doomed_) return;
    for (Component* c : components_)
      if (!c->doomed_)
        if (T* found = Cast<T>(c)) out.push_back(found);
    for (const GameObject* child : children_) child->CollectComponents(out);
  }
  std::span<Component* const> Components() const { return components_; }

  // Placement in the parent, and in the world.
  Vec3 LocalPosition() const { return position_; }
  Quat LocalRotation() const { return rotation_; }
  Vec3 LocalScale() const { return scale_; }
  void SetLocalPosition(Vec3 p) { Place(position_, p); }
  void SetLocalRotation(Quat r) { Place(rotation_, r); }
  void SetLocalScale(Vec3 s) { Place(scale_, s); }
  Vec3 WorldPosition() const;
  Quat WorldRotation() const;
  Vec3 WorldScale() const;
  const Matrix& WorldMatrix() const;  // kept until it or a parent moves
  Vec3 ToWorld(Vec3 local_point) const;
  Vec3 ToLocal(Vec3 world_point) const;
  void SetWorldPosition(Vec3 p);
  void SetWorldRotation(Quat r);
  Vec3 Forward() const { return WorldRotation().Rotate({0, 0, 1}); }
  Vec3 Right() const { return WorldRotation().Rotate({1, 0, 0}); }
  // The components here hear of the next change of the place in the world or of the layer, once
  // (OnMoved). An object that nobody watches pays nothing for it.
  void WatchPlace();
  UIRect& Rect() { return rect_; }
  const UIRect& Rect() const { return rect_; }

  Scene* OwnScene() const;
  // Moves a root object out of reach of scene loads.
  void SurviveSceneLoads();

  // Ends the object and its children at the end of the frame, or `delay` seconds later. Until then
  // it stays a child and references to it hold, but component queries pass over it.
  void Destroy(double delay = 0);
  // The same, with all its hooks inside the call.
  void DestroyNow();
  bool IsDoomed() const;
  static void Destroy(Component& component);

 private:
  friend class Engine;
  friend class Component;
  friend class Copier;
  GameObject() = default;
  ~GameObject() override;
  template <typename T>
  static T* Cast(Component* c) {
    if constexpr (std::is_base_of_v<Component, T>)
      if (c->type_ == &TypeOf<T>()) return static_cast<T*>(c);
    return dynamic_cast<T*>(c);
  }
  template <typename V>
  void Place(V& value, const V& to) {
    if (value == to) return;
    value = to;
    Moved();
  }
  void Moved() {
    if (watched_ || placed_) TellMoved();
  }
  void TellMoved();
  std::vector<GameObject*>* Siblings() const;  // itself among them; null once destroyed
  void Detach();
  void Attach(GameObject* parent, Scene* scene);

  std::string name_, tag_;
  GameObject* parent_ = nullptr;
  Scene* scene_ = nullptr;  // of a root object
  std::vector<GameObject*> children_;
  std::vector<Component*> components_;
  Vec3 position_, scale_{1, 1, 1};
  Quat rotation_;
  UIRect rect_;
  int layer_ = 0;
  int copy_index_ = -1;  // where it stands in the copy that is being made
  bool active_self_ = true, active_ = false, doomed_ = false;
  bool ending_ = false;          // its hooks run for the last time: nothing wakes it again
  bool destroyed_ = false;       // they have run
  bool watched_ = false;         // here or below; then all parents are watched too
  mutable bool placed_ = false;  // world_ holds; then those of all parents do, too
  mutable Matrix world_;
};

// A copy of the object and all below it, under `parent` or in the active scene, with the fields of
// its components; references inside the tree point into the copy.
GameObject& Instantiate(const GameObject& original, GameObject* parent = nullptr);

}  // namespace engine
