/*
 * Turns the flags of objects and components into hook calls, and runs these frame by frame.
 * SyncActive works out which objects are active, and SyncHooks runs the hooks that follow; a
 * component enabled there waits in newcomers_ until RunFirstFrames puts it into its update lists.
 * Destruction has two stages: DestroyTree and End run the hooks, and FlushDestroys frees the
 * memory last, so pointers held by loops further up stay valid until then. Scene loads and unloads
 * are queued too, and take effect at the start of a frame.
 */
#include "engine/scene/Engine.h"

#include <algorithm>

#include "engine/base/Log.h"

namespace engine {
namespace {

Engine* current = nullptr;

// Destroys asked for by destroyed hooks are done in the same frame, but not without end.
constexpr int kMostDestroyRounds = 100;

}  // namespace

void UpdateList::Add(Component* c, int Component::*index) {
  index_ = index;
  // The index always equals the place in the list, so Remove needs no search. It is passed as a
  // member pointer because a component can be in an update list and a late update list at once.
  c->*index = static_cast<int>(list_.size());
  list_.push_back(c);
}

void UpdateList::Remove(Component* c, int Component::*index) {
  // Leaves a hole instead of erasing, because Run may be walking the list when a hook disables a
  // component.
  list_[c->*index] = nullptr;
  c->*index = -1;
  holes_ = true;
}

void UpdateList::Run(void (Component::*hook)()) {
  if (holes_) Compact();
  const std::size_t count = list_.size();
  const Component* now = nullptr;  // may leave the list before it fails
  for (std::size_t i = 0; i < count;) {
    try {
      // The try block surrounds the inner loop, so it is entered again only after a failure. By
      // then i is already past the component that threw: if the second of three fails, i is 2 and
      // the third still runs.
      while (i < count)
        if (Component* c = list_[i++]) now = c, (c->*hook)();
    } catch (const std::exception& e) {
      LogError(now->Type().name + "> " + e.what());
    }
  }
}

void UpdateList::Compact() {
  std::erase(list_, nullptr);
  // Erasing shifts what follows a hole, so indices are written anew: in [a, null, b], b goes from
  // 2 to 1.
  for (std::size_t i = 0; i < list_.size(); ++i) list_[i]->*index_ = static_cast<int>(i);
  holes_ = false;
}

Engine::Engine() {
  TheClock().Reset();
  const auto add_scene = [](std::string name, bool live) {
    auto scene = std::make_shared<Scene>();
    scene->name = std::move(name);
    scene->live = live;
    return scene;
  };
  // Index 0 is skipped by FindScene and by single loads, so that scene can't be found or unloaded
  // by name. The templates stay out of scenes_, which keeps them from searches and pause hooks.
  scenes_ = {add_scene("", true), add_scene("Empty", true)};
  active_scene_ = scenes_.back();
  templates_ = add_scene("Templates", false);
  current = this;
}

Engine::~Engine() {
  active_scene_ = scenes_.front();  // where destroyed hooks make new objects
  // Runs at least once, then again while destroyed hooks leave new roots in the active scene, up
  // to the limit.
  for (int round = 0; round == 0 || (round < kMostDestroyRounds && !active_scene_->roots.empty());
       ++round) {
    for (std::size_t i = scenes_.size(); i-- > 0;) UnloadRoots(*scenes_[i]);
    UnloadRoots(*templates_);
    FlushDestroys();
  }
  tasks_.StopAll();
  // Cleared last, since hooks run above may still call Get(). If a later engine has become
  // current, it stays so.
  if (current == this) current = nullptr;
}

Engine& Engine::Get() {
  if (!current) throw std::logic_error("no engine");
  return *current;
}

void Engine::Frame(double seconds) {
  TheClock().Advance(seconds);
  // Loads come before the first-frame hooks, so a new scene's components get both those and their
  // updates in this same frame. What is enabled later in the frame waits for the next one.
  ApplySceneLoads();
  RunFirstFrames();
  for (const auto& call : before_updates_) CallSafely("Engine.BeforeUpdates", call);
  for (std::size_t i = 0; i < updates_.size(); ++i) updates_[i]->Run(&Component::OnUpdate);
  tasks_.Tick();
  RunCalls();
  tweens_.Tick(TheClock().DeltaTime());
  for (std::size_t i = 0; i < late_updates_.size(); ++i)
    late_updates_[i]->Run(&Component::OnLateUpdate);
  FlushDestroys();
}

void Engine::SetAppPaused(bool paused) {
  // Collected before any call, since a hook may change the tree. Whether a component is enabled is
  // checked just before its own call.
  std::vector<Component*> all;
  for (const auto& scene : scenes_)
    for (const GameObject* root : scene->roots) root->CollectComponents(all);
  for (Component* c : all)
    if (c->hooks_enabled_) CallSafely(c->type_->name, [&] { c->OnAppPaused(paused); });
}

// --- Activity and hooks

void Engine::RunHook(Component& c, void (Component::*hook)()) {
  CallSafely(c.type_->name, [&] { (c.*hook)(); });
}

// Compares the wanted state with the one last announced, so a repeated call without a change does
// nothing.
void Engine::SyncHooks(Component& c) {
  const GameObject& owner = *c.owner_;
  // Needs only an active owner: a disabled component on an active object is created, but not
  // enabled.
  if (owner.active_ && !c.created_ && !c.destroyed_) {
    c.created_ = true;
    RunHook(c, &Component::OnCreated);
  }
  // Worked out after OnCreated, which may itself have disabled or destroyed the component.
  const bool wanted = owner.active_ && c.enabled_ && !c.destroyed_;
  if (wanted == c.hooks_enabled_) return;
  // Stored before the hooks run, so that a nested call from one of them doesn't announce the same
  // change twice.
  c.hooks_enabled_ = wanted;
  const ComponentType& type = *c.type_;
  if (wanted) {
    // Switching off and on within a frame can add a component twice; RunFirstFrames copes by
    // checking the indices and first_frame_done_.
    if (type.has_update || type.has_late_update || (type.has_first_frame && !c.first_frame_done_))
      newcomers_.push_back(&c);
    RunHook(c, &Component::OnEnabled);
  } else {
    // Negative while the component isn't listed, as when it is disabled before RunFirstFrames got
    // to it.
    if (c.update_index_ >= 0)
      ListFor(updates_, type.update_order).Remove(&c, &Component::update_index_);
    if (c.late_index_ >= 0)
      ListFor(late_updates_, type.update_order).Remove(&c, &Component::late_index_);
    RunHook(c, &Component::OnDisabled);
  }
}

void Engine::StopTasks(Component& c) {
  // The flag spares the scheduler a search for components that have no tasks.
  if (std::exchange(c.has_tasks_, false)) tasks_.StopOf(c);
}

void Engine::SyncActive(GameObject& root) {
  // First all flags, then the hooks, which may change anything: each hook looks at the flags anew.
  const std::size_t begin = changed_.size();
  // Stops where the state stays the same, as the children depend on their parent's active_ and not
  // on anything further up. ending_ keeps an object inactive even if a hook sets active_self_
  // again.
  const auto mark = [this](const auto& self, GameObject& o) -> void {
    const bool outer = o.parent_ ? o.parent_->active_ : o.scene_ && o.scene_->live;
    const bool active = outer && o.active_self_ && !o.ending_;
    if (active == o.active_) return;
    o.active_ = active;
    if (!o.components_.empty()) changed_.push_back(&o);
    for (GameObject* child : o.children_) self(self, *child);
  };
  mark(mark, root);
  const std::size_t end = changed_.size();
  // changed_ serves as a stack for nested calls: if this call owns entries 0 to 2, one made from a
  // hook begins at 3 and cuts back to 3. Entries are therefore read by index, as the vector may
  // move.
  for (std::size_t i = begin; i < end; ++i) {
    GameObject& o = *changed_[i];
    if (!o.active_)
      for (std::size_t c = 0; c < o.components_.size(); ++c) StopTasks(*o.components_[c]);
    for (std::size_t c = 0; c < o.components_.size(); ++c) SyncHooks(*o.components_[c]);
  }
  changed_.resize(begin);
}

void Engine::Adopt(GameObject& object, GameObject* parent) {
  object.Attach(parent, nullptr);
  SyncActive(object);
}

UpdateList& Engine::ListFor(std::vector<std::unique_ptr<UpdateList>>& lists, int order) {
  // Lists are sorted by rising order, which is the order Frame runs them in. With lists for 0 and
  // 10, asking for 5 inserts one between them.
  auto at = std::ranges::find_if(lists, [&](const auto& list) { return list->order >= order; });
  if (at == lists.end() || (*at)->order != order) {
    at = lists.insert(at, std::make_unique<UpdateList>());
    (*at)->order = order;
  }
  return **at;
}

void Engine::RunFirstFrames() {
  starting_.clear();
  // Swapped out, so that what a first-frame hook enables lands in newcomers_ and waits for the
  // next frame.
  starting_.swap(newcomers_);
  for (Component* c : starting_) {
    if (!c->hooks_enabled_) continue;
    const ComponentType& type = *c->type_;
    if (type.has_update && c->update_index_ < 0)
      ListFor(updates_, type.update_order).Add(c, &Component::update_index_);
    if (type.has_late_update && c->late_index_ < 0)
      ListFor(late_updates_, type.update_order).Add(c, &Component::late_index_);
    if (type.has_first_frame && !c->first_frame_done_) {
      // Set before the hook and not reset on disabling, so the hook runs once in a component's
      // life.
      c->first_frame_done_ = true;
      RunHook(*c, &Component::OnFirstFrame);
    }
  }
}

void Engine::RunCalls() {
  const double now = TheClock().Time();
  // Calls added by a call wait for the next frame. They may make calls_ grow, but the reference
  // below stays good because each call is held by pointer.
  const std::size_t count = calls_.size();
  for (std::size_t i = 0; i < count; ++i) {
    DelayedCall& call = *calls_[i];
    if (!call.owner) call.cancelled = true;
    if (call.cancelled || call.due > now) continue;
    if (call.period > 0)
      call.due = std::max(call.due + call.period, now);
    else
      call.cancelled = true;
    CallSafely(call.owner->Type().name, call.call);
  }
  std::erase_if(calls_, [](const auto& call) { return call->cancelled; });
}

// --- Destruction

void Engine::Doom(GameObject& object) {
  if (object.doomed_) return;
  object.doomed_ = true;
  doomed_.push_back(&object);
}

bool Engine::IsBelowDestroyed(const GameObject& object) {
  const GameObject* o = &object;
  while (o && !o->destroyed_) o = o->parent_;
  return o != nullptr;
}

void Engine::End(Component& c) {
  // Marked first: SyncHooks then neither creates nor enables the component, and a second End
  // returns at once.
  if (std::exchange(c.destroyed_, true)) return;
  StopTasks(c);
  SyncHooks(c);  // disables it, unless that was done with its object
  RunHook(c, &Component::OnDestroyed);
}

// Works in three passes over the whole tree: disable, run destroyed hooks from parent to children,
// then empty the references. References go last so that hooks can still reach other objects of the
// tree.
void Engine::DestroyTree(GameObject& object) {
  if (object.ending_ || object.destroyed_) return;
  object.ending_ = true;
  object.active_self_ = false;
  SyncActive(object);
  const auto run_hooks = [this](const auto& self, GameObject& o) -> void {
    if (o.destroyed_) return;
    o.destroyed_ = true;
    std::size_t left = o.children_.size();  // those that a hook adds are doomed by themselves
    for (std::size_t i = 0; i < o.components_.size(); ++i) End(*o.components_[i]);
    // A hook may take children away, and with them the place of the next one.
    for (std::size_t i = 0; left > 0 && i < o.children_.size();) {
      GameObject& child = *o.children_[i];
      if (child.destroyed_) {
        ++i;
      } else {
        --left;
        self(self, child);
      }
    }
  };
  run_hooks(run_hooks, object);
  const auto forget = [](const auto& self, GameObject& o) -> void {
    // Skips children that a hook added meanwhile, whose own hooks haven't run.
    if (!o.destroyed_) return;
    o.ForgetRefs();
    for (Component* c : o.components_) c->ForgetRefs();
    for (GameObject* child : o.children_) self(self, *child);
  };
  forget(forget, object);
  object.Detach();
  dead_.push_back(&object);
}

void Engine::FlushDestroys() {
  for (std::size_t i = 0; i < later_.size(); ++i)
    if (later_[i].due <= TheClock().Time())
      if (GameObject* object = later_[i].object.Get()) Doom(*object);
  // Drops entries whose object is gone or already queued, by this timer or otherwise.
  std::erase_if(later_, [](const DelayedDestroy& d) { return !d.object || d.object->doomed_; });

  for (int round = 0; round < kMostDestroyRounds; ++round) {
    if (doomed_.empty() && doomed_components_.empty()) break;
    // Taken out of the member, so that hooks can queue more while this batch runs; those go in the
    // next round. What is left after the last round waits for the next flush.
    const std::vector<GameObject*> objects = std::move(doomed_);
    doomed_.clear();
    const std::vector<Component*> components = std::move(doomed_components_);
    doomed_components_.clear();
    for (Component* c : components) {
      // It may have ended along with its object in an earlier round.
      if (c->destroyed_) continue;
      End(*c);
      c->ForgetRefs();
      std::erase(c->owner_->components_, c);
      dead_components_.push_back(c);
    }
    for (GameObject* object : objects) DestroyTree(*object);
  }

  if (dead_.empty() && dead_components_.empty()) return;
  // Nothing of the engine runs now, so that memory can go.
  std::erase_if(newcomers_, [](const Component* c) { return !c->hooks_enabled_; });
  // Must come before the deletes, since it follows parent pointers into the trees about to go.
  // Entries can remain here when the rounds ran out.
  std::erase_if(doomed_, [](const GameObject* o) { return IsBelowDestroyed(*o); });
  std::erase_if(doomed_components_,
                [](const Component* c) { return c->destroyed_ || IsBelowDestroyed(*c->owner_); });
  for (GameObject* object : dead_) delete object;
  for (Component* c : dead_components_) delete c;
  dead_.clear();
  dead_components_.clear();
}

// --- Scenes

std::shared_ptr<SceneOperation> Engine::LoadScene(std::string_view name, LoadMode mode) {
  requests_.push_back({std::string(name), mode, false, std::make_shared<SceneOperation>()});
  return requests_.back().operation;
}

std::shared_ptr<SceneOperation> Engine::UnloadScene(std::string_view name) {
  requests_.push_back(
      {std::string(name), LoadMode::Additive, true, std::make_shared<SceneOperation>()});
  return requests_.back().operation;
}

std::shared_ptr<Scene> Engine::FindScene(std::string_view name) const {
  // Goes from the newest back, so of two scenes with the same name the one loaded last is found.
  for (std::size_t i = scenes_.size(); i-- > 1;)
    if (scenes_[i]->name == name) return scenes_[i];
  return nullptr;
}

bool Engine::SetActiveScene(std::string_view name) {
  const auto scene = FindScene(name);
  if (scene) active_scene_ = scene;
  return scene != nullptr;
}

void Engine::UnloadRoots(Scene& scene) {
  // A destroyed hook may make new objects here; they go as well.
  for (int round = 0; round < kMostDestroyRounds && !scene.roots.empty(); ++round) {
    // A copy, because DestroyTree detaches each root from the scene.
    const std::vector<GameObject*> roots = scene.roots;
    for (GameObject* root : roots) {
      // Marked without being queued, as it is destroyed right here; a later Doom then does
      // nothing.
      root->doomed_ = true;
      DestroyTree(*root);
    }
  }
  // Nor may they come back without end. What is left lives on without this scene.
  while (&scene != scenes_.front().get() && !scene.roots.empty()) {
    LogError("Engine.UnloadRoots> \"" + scene.roots.back()->name_ + "\" keeps coming back!!");
    scene.roots.back()->SurviveSceneLoads();
  }
}

void Engine::BuildInto(Scene& scene, const std::function<void()>& build) {
  Scene* const outer = std::exchange(build_scene_, &scene);
  // While the scene isn't live, no object in it becomes active, so no hooks run on a half-built
  // tree. The old value is put back afterwards, so templates stay without hooks.
  const bool live = std::exchange(scene.live, false);
  CallSafely("Engine.BuildInto> " + scene.name, build);
  build_scene_ = outer;
  scene.live = live;
  const std::vector<GameObject*> roots = scene.roots;
  for (GameObject* root : roots)
    if (!root->destroyed_) SyncActive(*root);
}

void Engine::ApplySceneLoads() {
  // Requests made by hooks during these loads go to the emptied queue and wait for the next frame.
  const std::vector<Request> requests = std::move(requests_);
  requests_.clear();
  for (const Request& request : requests) {
    if (request.unload) {
      if (const auto scene = FindScene(request.name)) {
        UnloadRoots(*scene);
        std::erase(scenes_, scene);
        // scenes_ can't be empty here, as FindScene never returns the first scene.
        if (active_scene_ == scene) active_scene_ = scenes_.back();
      }
      request.operation->done = true;
      continue;
    }
    SceneBuilder builder;
    // Sources are asked in the order they were added, and the first to give a builder wins.
    for (const SceneSource& source : sources_)
      if (!builder) CallSafely("Engine.LoadScene", [&] { builder = source(request.name); });
    // Checked before anything is unloaded, so a single load of an unknown name leaves the present
    // scenes alone.
    if (!builder) {
      LogError("Engine.LoadScene> No scene \"" + request.name + "\"!!");
      request.operation->done = true;
      continue;
    }
    auto scene = std::make_shared<Scene>();
    scene->name = request.name;
    scene->live = true;
    if (request.mode == LoadMode::Single) {
      for (std::size_t i = scenes_.size(); i-- > 1;) UnloadRoots(*scenes_[i]);
      // Keeps the first scene, and with it the objects that survive loads.
      scenes_.resize(1);
      active_scene_ = scene;
    }
    scenes_.push_back(scene);
    // Set before building, while done follows after: hooks run by the build can already reach the
    // scene through the operation.
    request.operation->scene = scene;
    BuildInto(*scene, builder);
    request.operation->done = true;
  }
}

}  // namespace engine
