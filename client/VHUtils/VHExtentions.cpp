/*
 * Wraps engine calls on components and objects so that callers needn't test for null first. The
 * functions keep no state of their own; each checks its references and then passes the work on.
 * The inline namespaces only group them, and their names can be used without a prefix.
 */
#include "client/VHUtils/VHExtentions.h"

using engine::Component;
using engine::GameObject;
using engine::Quat;
using engine::Ref;
using engine::Vec3;

inline namespace VH_COMPONENT_EXTENTIONS {

void SetActiveEx(Ref<Component> component, bool on) {
  if (component) component->Owner().SetActive(on);
}

// A missing component counts as inactive.
bool IsActiveSelf(Ref<Component> component) {
  return component && component->Owner().IsActiveSelf();
}

}  // namespace VH_COMPONENT_EXTENTIONS

inline namespace VH_STEP_TASK_EXTENTIONS {

void SafeStopStepTask(Ref<Component> component, engine::TaskHandle& task) {
  // Without the component the handle stays as it is, neither stopped nor emptied.
  if (!component) return;
  task.Stop();
  task = {};
}

}  // namespace VH_STEP_TASK_EXTENTIONS

inline namespace VH_SCENE_OBJECT_EXTENTIONS {

void SafeDestroy(Ref<GameObject> object, float delay) {
  if (object) object->Destroy(delay);
}

void SetLayerRecurs(Ref<GameObject> object, int layer) {
  if (object) object->SetLayer(layer, true);
}

}  // namespace VH_SCENE_OBJECT_EXTENTIONS

inline namespace VH_TRANSFORM_EXTENTIONS {

void AttachChildObj(Ref<GameObject> parent, Ref<GameObject> child, Vec3 position, Quat rotation,
                    Vec3 scale) {
  if (!parent || !child) return;
  // The parent is set first, so that the local values written afterwards hold below it, whatever
  // the change of parent did to them.
  child->SetParent(parent.Get());
  child->SetLocalScale(scale);
  child->SetLocalPosition(position);
  child->SetLocalRotation(rotation);
}

void AttachChildUIObj(Ref<GameObject> parent, Ref<GameObject> child, Vec3 position, Quat rotation,
                      Vec3 scale) {
  if (!parent || !child) return;
  child->SetParent(parent.Get());
  child->SetLocalScale(scale);
  child->SetLocalRotation(rotation);
  child->Rect().position = {position.x, position.y};
}

void DestroyAllChildren(Ref<GameObject> object) {
  if (!object) return;
  while (!object->Children().empty()) {
    GameObject& child = *object->Children().back();
    // The loop ends only because this takes the child off the list at once. Destroy alone would
    // leave it there until the frame ends, and the same child would come up again and again.
    child.SetParent(nullptr);
    child.Destroy();
  }
}

GameObject* FindChildByName(Ref<GameObject> object, std::string_view name) {
  // A null object returns here as null, which also ends the recursion. A match deep below the
  // first child wins over the second child itself.
  if (!object || object->Name() == name) return object.Get();
  for (GameObject* child : object->Children())
    if (GameObject* found = FindChildByName(child, name)) return found;
  return nullptr;
}

}  // namespace VH_TRANSFORM_EXTENTIONS
