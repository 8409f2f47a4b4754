#pragma once

#include <string_view>

#include "engine/scene/GameObject.h"

// Shortcuts that do nothing when their object is missing. They take pointers and references alike,
// and objects of the user interface where UI stands in the name.

inline namespace VH_COMPONENT_EXTENTIONS {
void SetActiveEx(engine::Ref<engine::Component> component, bool on);  // its object
bool IsActiveSelf(engine::Ref<engine::Component> component);
}  // namespace VH_COMPONENT_EXTENTIONS

inline namespace VH_STEP_TASK_EXTENTIONS {
void SafeStopStepTask(engine::Ref<engine::Component> component, engine::TaskHandle& task);
}

inline namespace VH_SCENE_OBJECT_EXTENTIONS {
void SafeDestroy(engine::Ref<engine::GameObject> object, float delay = 0);
void SetLayerRecurs(engine::Ref<engine::GameObject> object, int layer);
}  // namespace VH_SCENE_OBJECT_EXTENTIONS

inline namespace VH_TRANSFORM_EXTENTIONS {
// Puts the child below the parent, at that place in it. A UI object takes x and y from the position
// and keeps its anchors.
void AttachChildObj(engine::Ref<engine::GameObject> parent, engine::Ref<engine::GameObject> child,
                    engine::Vec3 position = {}, engine::Quat rotation = {},
                    engine::Vec3 scale = {1, 1, 1});
void AttachChildUIObj(engine::Ref<engine::GameObject> parent, engine::Ref<engine::GameObject> child,
                      engine::Vec3 position = {}, engine::Quat rotation = {},
                      engine::Vec3 scale = {1, 1, 1});

// Leaves no child at once, though they live until the frame ends.
void DestroyAllChildren(engine::Ref<engine::GameObject> object);
// The object itself or the first below it with that name, depth first.
engine::GameObject* FindChildByName(engine::Ref<engine::GameObject> object, std::string_view name);
}  // namespace VH_TRANSFORM_EXTENTIONS
