#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/scene/GameObject.h"
#include "engine/scene/Tween.h"

namespace engine {

struct Scene {
  std::string name;
  std::vector<GameObject*> roots;
  bool live = false;  // objects of a scene that isn't live run no hooks
};

enum class LoadMode { Single, Additive };

// A scene load or unload under way. Done once its frame has come; a load that failed has no scene.
struct SceneOperation {
  bool done = false;
  std::weak_ptr<Scene> scene;
};

class UpdateList {
 public:
  void Add(Component* c, int Component::*index);
  void Remove(Component* c, int Component::*index);
  void Run(void (Component::*hook)());
  int order = 0;

 private:
  std::vector<Component*> list_;
  bool holes_ = false;
  void Compact();
  int Component::*index_ = nullptr;
};

// The scene tree and its frames. One exists at a time; the last one made is current.
class Engine {
 public:
  Engine();
  ~Engine();
  static Engine& Get();

  // One frame, `seconds` after the last: finished scene loads → first-frame hooks → touches →
  // updates (the server channel has the lowest order) → tasks, delayed calls, tweens → late updates
  // → destroys. Drawing reads the scene afterwards.
  void Frame(double seconds = 1 / 60.0);

  // Scenes. A source gives the function that fills a scene of that name, or none.
  using SceneBuilder = std::function<void()>;
  using SceneSource = std::function<SceneBuilder(std::string_view name)>;
  void AddSceneSource(SceneSource source) { sources_.push_back(std::move(source)); }
  std::shared_ptr<SceneOperation> LoadScene(std::string_view name, LoadMode mode);
  std::shared_ptr<SceneOperation> UnloadScene(std::string_view name);
  std::shared_ptr<Scene> FindScene(std::string_view name) const;
  const std::vector<std::shared_ptr<Scene>>& Scenes() const { return scenes_; }
  const std::shared_ptr<Scene>& ActiveScene() const { return active_scene_; }
  bool SetActiveScene(std::string_view name);
  // Holds templates: their objects run no hooks until they are copied into a live scene.
  Scene& TemplateScene() { return *templates_; }

  template <typename T>
  T* FindComponent() const {  // the first in any live scene, inactive objects included
    for (const auto& scene : scenes_)
      for (const GameObject* root : scene->roots)
        if (T* found = root->GetComponentInChildren<T>()) return found;
    return nullptr;
  }

  TaskHandle StartTask(Task<> task) { return tasks_.Start(std::move(task)); }
  TaskScheduler& Tasks() { return tasks_; }
  Tweens& TheTweens() { return tweens_; }
  // Runs in each frame before the updates, as long as the engine lives.
  void BeforeUpdates(std::function<void()> call) { before_updates_.push_back(std::move(call)); }
  void SetAppPaused(bool paused);

  // Puts an object that was just made under `parent`, or in the active scene, and starts it.
  void Adopt(GameObject& object, GameObject* parent);
  // Objects made inside go to that scene, and its hooks wait until the scope ends.
  void BuildInto(Scene& scene, const std::function<void()>& build);

 private:
  friend class GameObject;
  friend class Component;
  struct DelayedCall {
    Ref<Component> owner;
    std::string name;
    double due, period;
    std::function<void()> call;
    bool cancelled = false;
  };
  struct DelayedDestroy {
    Ref<GameObject> object;
    double due;
  };

  // The effective state of an object has to follow its flags and parents; runs the hooks that this
  // brings.
  void SyncActive(GameObject& root);
  void SyncHooks(Component& c);
  void StopTasks(Component& c);
  void RunHook(Component& c, void (Component::*hook)());
  void Doom(GameObject& object);
  static bool IsBelowDestroyed(const GameObject& object);  // or destroyed itself
  void End(Component& c);
  void DestroyTree(GameObject& object);
  void FlushDestroys();
  void RunFirstFrames();
  void RunCalls();
  void ApplySceneLoads();
  void UnloadRoots(Scene& scene);
  UpdateList& ListFor(std::vector<std::unique_ptr<UpdateList>>& lists, int order);

  std::vector<std::shared_ptr<Scene>> scenes_;  // the survivors' scene first
  std::shared_ptr<Scene> active_scene_, templates_;
  Scene* build_scene_ = nullptr;
  std::vector<SceneSource> sources_;
  struct Request {
    std::string name;
    LoadMode mode;
    bool unload;
    std::shared_ptr<SceneOperation> operation;
  };
  std::vector<Request> requests_;

  std::vector<Component*> newcomers_;  // enabled since the last frame began
  std::vector<Component*> starting_;   // scratch of RunFirstFrames
  std::vector<std::unique_ptr<UpdateList>> updates_, late_updates_;
  std::vector<GameObject*> changed_;  // scratch of SyncActive
  std::vector<GameObject*> doomed_;
  std::vector<Component*> doomed_components_;
  std::vector<GameObject*> dead_;  // hooks done, memory freed at the end of the frame
  std::vector<Component*> dead_components_;
  std::vector<DelayedDestroy> later_;
  std::vector<std::unique_ptr<DelayedCall>> calls_;
  TaskScheduler tasks_;
  Tweens tweens_;
  std::vector<std::function<void()>> before_updates_;
};

}  // namespace engine
