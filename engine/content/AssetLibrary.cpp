/*
 * Finds assets in the open bundles or among the client's own resources, turns them into engine
 * objects and keeps those on one shelf per bundle. Load picks the row of kKinds for the wanted C++
 * type, fetches the raw asset and lets Keep return the stored object or run the row's reader.
 * Readers may call back into the library, as atlases and materials do for their textures.
 * Templates take the same way through KeepTemplate, but are live objects in the engine's template
 * scene. ConnectAssets makes the one shared library answer the engine's lookups.
 */
#include "engine/content/AssetLibrary.h"

#include <span>

#include "engine/assets/Resources.h"
#include "engine/base/Log.h"
#include "engine/content/MeshFile.h"
#include "engine/content/ReadAssets.h"
#include "engine/content/SpriteAtlas.h"
#include "engine/graphics/Png.h"
#include "engine/scene/AssetField.h"
#include "engine/scene/Layout.h"
#include "engine/ui/DefaultLayout.h"
#include "engine/world/AnimationClip.h"

namespace engine {
namespace {

struct FullName {
  std::string_view bundle, type, name;
};

// Cuts at the first two slashes, so the name may hold more: "ui@atlas/sprite/icons/potion" gives
// "ui@atlas", "sprite" and "icons/potion". With fewer than two, all parts are empty. The parts are
// views into `full` and last no longer than its text.
FullName Split(std::string_view full) {
  const std::size_t first = full.find('/');
  const std::size_t second = first == full.npos ? first : full.find('/', first + 1);
  if (second == full.npos) return {};
  return {full.substr(0, first), full.substr(first + 1, second - first - 1),
          full.substr(second + 1)};
}

// Throws for a damaged text. Within a reader Keep catches that and logs it with the asset's name.
Value ReadJson(const Asset& asset) {
  std::string error;
  Value value = ParseJson(asset.Bytes(), &error);
  if (!error.empty()) throw std::runtime_error(error);
  return value;
}

// Templates belong to the engine; this one goes with its bundle.
struct Template {
  Ref<GameObject> root;
  explicit Template(GameObject& object) : root(&object) {}
  // Runs when the shelf drops the entry, even through a shared_ptr<const void>, as that remembers
  // the real type. The object may be gone by then, hence the check.
  ~Template() {
    if (GameObject* object = root.Get()) object->DestroyNow();
  }
};

// These are the key types under which LoadTemplate and MakeTemplate store their objects. A layout
// is stored as Value and isn't one of them.
bool IsTemplate(const std::type_index& type) {
  return type == typeid(GameObject) || type == typeid(ComponentType);
}

std::string FullNameOf(std::string_view bundle, std::string_view name) {
  return std::string(bundle) + "/" + std::string(name);
}

GameObject& Build(const Value& layout, const std::string& where) {
  std::vector<std::string> problems;
  GameObject& root = BuildLayout(layout, problems);
  for (const auto& problem : problems) LogError("AssetLibrary.Build> " + where + ": " + problem);
  return root;
}

}  // namespace

// `cpp` is what Load searches by, so each C++ type has one row; `word` matters to LoadNamed alone.
// `read` reports damage by throwing.
struct AssetLibrary::Kind {
  std::string_view word;  // in full names
  AssetType type;
  const std::type_info& cpp;
  std::shared_ptr<const void> (*read)(AssetLibrary&, const std::string& bundle, const Asset&);
};

const AssetLibrary::Kind AssetLibrary::kKinds[] = {
    {"texture", AssetType::Texture, typeid(Texture),
     [](auto&, auto&, auto& asset) -> std::shared_ptr<const void> {
       const auto texture = OpenPng(asset.Bytes(), std::make_shared<Asset>(asset));
       if (!texture) throw std::runtime_error("no PNG picture");
       texture->name = asset.Name();
       return texture;
     }},
    {"atlas", AssetType::Atlas, typeid(SpriteAtlas),
     [](auto& library, auto& bundle, auto& asset) -> std::shared_ptr<const void> {
       // The lookup has its own copy of the bundle name, so it doesn't depend on this call's
       // arguments; the library it refers to must outlive it.
       return std::make_shared<SpriteAtlas>(ReadJson(asset), [&library, bundle](auto& name) {
         return library.template Load<Texture>(bundle, name);
       });
     }},
    {"sound", AssetType::Sound, typeid(AudioClip),
     [](auto&, auto&, auto& asset) -> std::shared_ptr<const void> {
       const auto sound = ReadSound(asset.Bytes());
       sound->name = asset.Name();
       return sound;
     }},
    {"clip", AssetType::Clip, typeid(AnimationClip),
     [](auto&, auto&, auto& asset) -> std::shared_ptr<const void> {
       const auto clip = AnimationClip::Read(ReadJson(asset));
       clip->name = asset.Name();
       return clip;
     }},
    {"material", AssetType::Material, typeid(Material),
     [](auto& library, auto& bundle, auto& asset) -> std::shared_ptr<const void> {
       const Value value = ReadJson(asset);
       const auto material = ReadMaterial(value);
       material->name = asset.Name();
       // A texture that can't be found is logged, and the material is still used without it. An
       // empty name means that none is wanted.
       const auto read = [&](std::string_view texture, auto& place, const auto& load) {
         if (texture.empty()) return;
         place = load(texture);
         if (!place)
           LogError("AssetLibrary.Load> " + FullNameOf(bundle, asset.Name()) + ": no texture " +
                    std::string(texture));
       };
       read(value["texture"].AsText(), material->look.texture,
            [&](std::string_view name) { return library.template Load<Texture>(bundle, name); });
       // Many bundles share one, so it goes by its full name.
       read(value["strokes"].AsText(), material->look.strokes, [&](std::string_view name) {
         return std::static_pointer_cast<const Texture>(library.LoadNamed(name, typeid(Texture)));
       });
       return material;
     }},
    {"mesh", AssetType::Mesh, typeid(Mesh),
     [](auto&, auto&, auto& asset) -> std::shared_ptr<const void> {
       // JSON can't begin with the tag of a packed mesh, so the first bytes decide between the two
       // forms.
       const auto mesh =
           IsPackedMesh(asset.Bytes()) ? UnpackMesh(asset.Bytes()) : ReadMesh(ReadJson(asset));
       mesh->name = asset.Name();
       return mesh;
     }},
    {"mixer", AssetType::Text, typeid(AudioMixer),
     [](auto&, auto&, auto& asset) -> std::shared_ptr<const void> {
       return ReadMixer(ReadJson(asset));
     }},
    {"layout", AssetType::Template, typeid(Value),
     [](auto&, auto&, auto& asset) -> std::shared_ptr<const void> {
       return std::make_shared<Value>(ReadJson(asset));
     }},
};

void AssetLibrary::Open(std::string name, Bundle bundle) {
  // The whole shelf is replaced, so objects read from the former bundle are forgotten and get read
  // anew; whoever holds one keeps it.
  shelves_.insert_or_assign(std::move(name), Shelf{std::move(bundle), {}});
}

Bundle AssetLibrary::Find(std::string_view name) const {
  const auto found = shelves_.find(name);
  return found == shelves_.end() ? Bundle() : found->second.bundle;
}

void AssetLibrary::Close(std::string_view name, bool destroy_assets) {
  const auto found = shelves_.find(name);
  if (found == shelves_.end()) return;
  found->second.bundle.Unload(destroy_assets);
  shelves_.erase(found);
}

void AssetLibrary::CloseAll() {
  for (auto& [name, shelf] : shelves_) {
    if (name == kBuiltin)
      std::erase_if(shelf.loaded, [](const auto& entry) { return IsTemplate(entry.first.first); });
    else
      shelf.bundle.Unload(true);
  }
  std::erase_if(shelves_, [](const auto& shelf) { return shelf.first != kBuiltin; });
}

void AssetLibrary::FreeUnused() {
  // A use count says nothing about these: templates are handed out as plain pointers and
  // FindLayout returns references, so they could be in use with the shelf as their sole owner.
  const auto stays = [](const std::type_index& type) {
    return IsTemplate(type) || type == typeid(Value);
  };
  for (auto& [name, shelf] : shelves_)
    std::erase_if(shelf.loaded, [&](const auto& entry) {
      // A count of 1 is the shelf's own. Entries of damaged assets hold null, which counts 0, so
      // they stay and the damage isn't logged again.
      return !stays(entry.first.first) && entry.second.object.use_count() == 1;
    });
}

Asset AssetLibrary::FindRaw(std::string_view bundle, AssetType type, std::string_view name) const {
  return bundle == kBuiltin ? FindResource(type, name) : Find(bundle).Find(type, name);
}

template <typename Make>
std::shared_ptr<const void>& AssetLibrary::Keep(std::string_view bundle, std::string_view name,
                                                const std::type_info& type, const Asset& source,
                                                Make make) {
  auto shelf = shelves_.find(bundle);
  // The built-in resources need no Open; their shelf appears here on first use and serves merely
  // to hold objects.
  if (shelf == shelves_.end()) shelf = shelves_.emplace(bundle, Shelf()).first;
  auto& loaded = shelf->second.loaded;
  auto found = loaded.find(std::pair(std::type_index(type), name));
  // An asset that differs from the stored source, as after a bundle was replaced, is read again.
  if (found == loaded.end() || found->second.source != source) {
    Loaded fresh{source, nullptr};
    try {
      // This may come back into Keep for another asset and add entries. References into a std::map
      // survive that, and `found` is set anew afterwards.
      fresh.object = make();
    } catch (const std::exception& error) {
      LogError("AssetLibrary.Load> " + FullNameOf(bundle, name) + ": " + error.what());
    }
    // A failure is stored as null as well, so the same source isn't tried a second time.
    found = loaded.insert_or_assign({type, std::string(name)}, std::move(fresh)).first;
  }
  return found->second.object;
}

std::shared_ptr<const void> AssetLibrary::Load(std::string_view bundle, std::string_view name,
                                               const std::type_info& type) {
  for (const Kind& kind : kKinds) {
    if (kind.cpp != type) continue;
    const Asset asset = FindRaw(bundle, kind.type, name);
    // Unlike damage, absence isn't remembered: the next call searches again and finds what a
    // bundle opened since then has brought.
    if (!asset) return nullptr;
    return Keep(bundle, name, type, asset,
                [&] { return kind.read(*this, std::string(bundle), asset); });
  }
  return nullptr;
}

std::shared_ptr<const void> AssetLibrary::LoadNamed(std::string_view full_name,
                                                    const std::type_info& type) {
  const auto [bundle, word, name] = Split(full_name);
  // Sprites have no row in kKinds, as they are parts of an atlas. The last slash divides the two:
  // "icons/potion" is the sprite "potion" of the atlas "icons".
  if (word == "sprite") {
    const std::size_t slash = name.rfind('/');
    if (type != typeid(Sprite) || slash == name.npos) return nullptr;
    const auto atlas = Load<SpriteAtlas>(bundle, name.substr(0, slash));
    return atlas ? atlas->GetSprite(name.substr(slash + 1)) : nullptr;
  }
  for (const Kind& kind : kKinds)
    if (kind.cpp == type && kind.word == word) return Load(bundle, name, type);
  return nullptr;
}

// The result belongs to the library and is valid as long as its entry and the template scene's
// object are. Callers copy it rather than keep it.
GameObject* AssetLibrary::KeepTemplate(std::string_view bundle, std::string_view name,
                                       const std::type_info& type, const Asset& source,
                                       const std::function<GameObject*()>& build) {
  const auto make = [&]() -> std::shared_ptr<const void> {
    GameObject* root = nullptr;
    Engine::Get().BuildInto(Engine::Get().TemplateScene(), [&] { root = build(); });
    return root ? std::make_shared<Template>(*root) : nullptr;
  };
  const auto root_of = [](const std::shared_ptr<const void>& object) {
    return object ? std::static_pointer_cast<const Template>(object)->root.Get() : nullptr;
  };
  auto& object = Keep(bundle, name, type, source, make);
  // `object` refers to the pointer on the shelf, so the new template replaces the dead one there.
  // An entry that is null from the start is left so.
  if (object && !root_of(object)) object = make();  // it went with an earlier engine
  return root_of(object);
}

GameObject* AssetLibrary::LoadTemplate(std::string_view bundle, std::string_view name,
                                       bool complete) {
  const auto layout = Load<Value>(bundle, name);
  if (!layout) return nullptr;
  // With the layout's asset as the source, a changed layout also leads to a new template.
  const Asset source = FindRaw(bundle, AssetType::Template, name);
  return KeepTemplate(bundle, name, typeid(GameObject), source, [&] {
    GameObject& root = Build(*layout, FullNameOf(bundle, name));
    if (complete) CompleteLayout(root);
    return &root;
  });
}

GameObject* AssetLibrary::MakeTemplate(std::string_view component_class) {
  const ComponentType* type = FindComponentType(component_class);
  if (!type || !type->create) return nullptr;
  // No asset stands behind this one, so its source is empty. The key type ComponentType keeps it
  // apart from a built-in layout of the same name.
  return KeepTemplate(kBuiltin, component_class, typeid(ComponentType), {},
                      [&] { return &MakeDefaultLayout(*type); });
}

// The client's own scenes come first, then the bundles in the order of their names. The builder
// holds the asset itself and reads it when called, so a damaged scene throws then and not here.
Engine::SceneBuilder AssetLibrary::FindScene(std::string_view name) const {
  Asset scene = FindResource(AssetType::Scene, name);
  for (auto shelf = shelves_.begin(); !scene && shelf != shelves_.end(); ++shelf)
    scene = shelf->second.bundle.Find(AssetType::Scene, name);
  if (!scene) return {};
  return [scene] { Build(ReadJson(scene), "scene " + std::string(scene.Name())); };
}

std::shared_ptr<const NavMesh> AssetLibrary::FindNavMesh(std::string_view scene) const {
  // The first bundle that has the asset decides, even if it is damaged. Nothing is stored, so each
  // call loads the mesh anew.
  for (const auto& [bundle, shelf] : shelves_) {
    const Asset asset = shelf.bundle.Find(AssetType::NavMesh, scene);
    if (!asset) continue;
    std::shared_ptr<const NavMesh> mesh = NavMesh::Load(std::as_bytes(std::span(asset.Bytes())));
    if (!mesh)
      LogError("AssetLibrary.FindNavMesh> " + FullNameOf(bundle, scene) +
               " holds no navigation mesh");
    return mesh;
  }
  return nullptr;
}

const Value& AssetLibrary::FindLayout(std::string_view name) {
  static const Value none;
  // A bare name means a style: "button" becomes "ui/style/button", whose middle part isn't
  // "template", so that whole path is looked up among the built-in layouts. "shop/template/row" is
  // the layout "row" of the bundle "shop" instead.
  if (name.find('/') == name.npos) return FindLayout("ui/style/" + std::string(name));
  const FullName full = Split(name);
  const auto layout =
      full.type == "template" ? Load<Value>(full.bundle, full.name) : Load<Value>(kBuiltin, name);
  return layout ? *layout : none;  // stays in the library
}

AssetLibrary& TheAssets() {
  static AssetLibrary library;
  return library;
}

// The first two hooks aren't tied to an engine, but the scene source is added to the one given, so
// another engine needs a call of its own.
void ConnectAssets(Engine& engine) {
  SetLayoutFinder([](auto name) -> const Value& { return TheAssets().FindLayout(name); });
  SetAssetSource([](auto name, auto& type) { return TheAssets().LoadNamed(name, type); });
  engine.AddSceneSource([](auto name) { return TheAssets().FindScene(name); });
}

}  // namespace engine
