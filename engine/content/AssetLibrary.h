#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <typeindex>
#include <typeinfo>

#include "engine/assets/Bundle.h"
#include "engine/base/Value.h"
#include "engine/nav/NavMesh.h"
#include "engine/scene/Engine.h"

namespace engine {

// The bundle name of the resources that come with the client; always open.
inline constexpr std::string_view kBuiltin = "builtin";

// The open bundles by name, and their assets as the objects that the engine uses: Texture,
// SpriteAtlas, AudioClip, AnimationClip, Material, Mesh, AudioMixer, and templates. Each is read on
// first use and then shared. Whatever is missing or damaged is null; damage is logged once.
class AssetLibrary {
 public:
  void Open(std::string name, Bundle bundle);  // in place of one of that name
  Bundle Find(std::string_view name) const;
  void Close(std::string_view name, bool destroy_assets);
  void CloseAll();    // with their assets; pictures and sounds of the client itself stay
  void FreeUnused();  // assets that nobody holds; templates stay

  Asset FindRaw(std::string_view bundle, AssetType type, std::string_view name) const;
  template <typename T>
  std::shared_ptr<const T> Load(std::string_view bundle, std::string_view name) {
    return std::static_pointer_cast<const T>(Load(bundle, name, typeid(T)));
  }
  // By "bundle/type/name", as layouts give it: "ui@atlas/sprite/icons/potion". The type is texture,
  // atlas, sprite, sound, clip, material, mesh or mixer.
  std::shared_ptr<const void> LoadNamed(std::string_view full_name, const std::type_info& type);

  // An object to be copied with Instantiate, built once from its layout. With `complete` it gets
  // the widgets that its components need and the layout lacks.
  GameObject* LoadTemplate(std::string_view bundle, std::string_view name, bool complete = false);
  // The same without a layout: a plain screen for that component class. Null for an unknown one.
  GameObject* MakeTemplate(std::string_view component_class);

  // What fills the scene of that name, from whichever bundle has it.
  Engine::SceneBuilder FindScene(std::string_view name) const;
  // Where characters can walk in the scene of that name; null if that isn't known.
  std::shared_ptr<const NavMesh> FindNavMesh(std::string_view scene) const;
  // The layout that another one uses: "bundle/template/name", or the path of a built-in one.
  const Value& FindLayout(std::string_view name);

 private:
  struct Kind;
  struct Loaded {
    Asset source;
    std::shared_ptr<const void> object;
  };
  struct ByTypeAndName {
    using is_transparent = void;
    bool operator()(const auto& a, const auto& b) const {
      if (a.first != b.first) return a.first < b.first;
      return std::string_view(a.second) < std::string_view(b.second);
    }
  };
  struct Shelf {
    Bundle bundle;
    std::map<std::pair<std::type_index, std::string>, Loaded, ByTypeAndName> loaded;
  };
  static const Kind kKinds[];

  std::shared_ptr<const void> Load(std::string_view bundle, std::string_view name,
                                   const std::type_info& type);
  // The object that was made of the source before, or else now.
  template <typename Make>
  std::shared_ptr<const void>& Keep(std::string_view bundle, std::string_view name,
                                    const std::type_info& type, const Asset& source, Make make);
  GameObject* KeepTemplate(std::string_view bundle, std::string_view name,
                           const std::type_info& type, const Asset& source,
                           const std::function<GameObject*()>& build);

  std::map<std::string, Shelf, std::less<>> shelves_;
};

AssetLibrary& TheAssets();

// From now on layouts, asset fields and scene loads find what they name in the library.
void ConnectAssets(Engine& engine);

}  // namespace engine
