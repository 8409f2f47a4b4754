#pragma once

#include "engine/scene/Engine.h"

// A component that exists once in the process and outlives every scene:
//
//   class VHSoundManager : public VHSingletonObj<VHSoundManager> { … };
//   VHSoundManager::Instance().STOP_BGM();
template <typename T>
class VHSingletonObj : public engine::Component {
 public:
  // Made on first use, unless a scene has one already.
  static T& Instance() {
    if (T* known = _Instance.Get()) return *known;
    T* found = engine::Engine::Get().FindComponent<T>();
    if (!found)
      found =
          &engine::GameObject::Create("_" + engine::TypeOf<T>().name).template AddComponent<T>();
    found->Owner().SurviveSceneLoads();
    _Instance = found;
    return *found;
  }
  static bool IsValid() { return static_cast<bool>(_Instance); }  // makes none
  static void ExplicitInit() { Instance(); }

 private:
  static inline engine::Ref<T> _Instance;  // empty again once its object is destroyed
};
