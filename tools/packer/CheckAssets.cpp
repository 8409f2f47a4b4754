/*
 * Opens the content as a client, loads the assets one by one according to their type and gathers
 * what goes wrong from three sources: exceptions, the lines written to the log, and tests made
 * here on the loaded result. Templates and scenes get a further walk over their components, in
 * which field values are read through the engine's own type descriptions. The client has to be
 * open before the first load, and the log lines are copied out once all loads are done.
 */
#include "client/VHAsset/VHAssetServer.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "engine/scene/AssetField.h"
#include "engine/scene/Layout.h"
#include "engine/ui/Canvas.h"
#include "tools/packer/Checks.h"

using engine::AssetType;
using engine::Field;
using engine::FieldKind;
using engine::FieldType;
using engine::GameObject;
using engine::TheAssets;

namespace {

// Looks through the objects that a layout gave.
class LayoutCheck {
 public:
  LayoutCheck(std::string where, std::vector<std::string>& problems)
      : where_(std::move(where)), problems_(problems) {}

  // Sets at_ anew for each component, because Problem() puts it into the message; CheckField
  // relies on that too.
  void Check(GameObject& root) {
    std::vector<engine::Component*> components;
    root.CollectComponents(components);
    for (engine::Component* component : components) {
      at_ = "\"" + component->Owner().Name() + "\": " + component->Type().name;
      for (const Field& field : component->Type().Fields()) {
        if (!field.optional && field.type->point && IsMissing(*component, field))
          Problem("needs the field " + field.name);
        // The offset counts from the start of the component, so this is the address of the value
        // itself, which the functions of FieldType work on.
        CheckField(field.name, *field.type, reinterpret_cast<char*>(component) + field.offset);
      }
    }
  }

 private:
  void Problem(const std::string& text) { problems_.push_back(where_ + ": " + at_ + " " + text); }

  void CheckField(const std::string& name, const FieldType& type, void* at) {
    if (type.kind == FieldKind::Asset) {
      // The field is turned back into its asset name as text. An empty name passes here, since
      // whether a field may be left out is settled in Check().
      const engine::Value asset = type.write(at);
      if (!asset.AsText().empty() && !engine::FindAsset(asset.AsText(), *type.asset))
        Problem("names " + std::string(asset.AsText()) + " as its " + name +
                ", and there is no such asset");
    } else if (type.kind == FieldKind::List) {
      // Elements go by the name of the list, without an index: a bad third entry of "icons" is
      // told as "icons".
      for (std::size_t i = 0; i < type.size(at); ++i)
        CheckField(name, *type.element, type.at(at, i));
    } else if (type.kind == FieldKind::Record) {
      // Here the offset counts from the start of the record, not of the component. The name grows
      // on the way down, as in "style.font".
      for (const Field& field : type.record())
        CheckField(name + "." + field.name, *field.type, static_cast<char*>(at) + field.offset);
    }
  }

  std::string where_, at_;
  std::vector<std::string>& problems_;
};

// Loads it as the client does, which writes its problems to the log.
void Load(const std::string& bundle, AssetType type, const std::string& name,
          std::vector<std::string>& problems) {
  const std::string where = bundle + "/" + name;
  switch (type) {
    case AssetType::Texture:
      // The client unpacks it only when it is drawn.
      if (const auto texture = TheAssets().Load<engine::Texture>(bundle, name))
        if (texture->unpack().empty()) problems.push_back(where + ": a damaged PNG picture");
      break;
    case AssetType::Sound:
      // The result isn't needed: what goes wrong shows in the log or as an exception, and
      // CheckAssets() collects both.
      TheAssets().Load<engine::AudioClip>(bundle, name);
      break;
    case AssetType::Clip:
      TheAssets().Load<engine::AnimationClip>(bundle, name);
      break;
    case AssetType::Material:
      TheAssets().Load<engine::Material>(bundle, name);
      break;
    case AssetType::Mesh:
      TheAssets().Load<engine::Mesh>(bundle, name);
      break;
    case AssetType::Atlas:
      if (const auto atlas = TheAssets().Load<engine::SpriteAtlas>(bundle, name))
        for (const auto& sprite : atlas->Names())
          if (!atlas->GetSprite(sprite))
            problems.push_back(where + ": the sprite " + sprite + " has no texture");
      break;
    case AssetType::Template:
      if (GameObject* root = TheAssets().LoadTemplate(bundle, name))
        LayoutCheck(where, problems).Check(*root);
      break;
    case AssetType::Scene: {
      engine::Scene& scene = engine::Engine::Get().TemplateScene();
      // Tells whether BuildInto() added a root. If there were 2 roots before and still 2 after,
      // back() would be the root of an earlier scene, and its problems would be told under this
      // name.
      const std::size_t count = scene.roots.size();
      engine::Engine::Get().BuildInto(scene, TheAssets().FindScene(name));
      if (scene.roots.size() > count) LayoutCheck(where, problems).Check(*scene.roots.back());
      break;
    }
    case AssetType::NavMesh:
      TheAssets().FindNavMesh(name);
      break;
    case AssetType::Text:
    case AssetType::Animator:
    case AssetType::Timeline:
      break;
  }
}

}  // namespace

void CheckAssets(const engine::Content& content, std::vector<std::string>& problems) {
  const OpenContent client(content);
  // Spans all the loads, so its lines are added after the other problems and without the
  // "bundle/name: " put before those.
  const engine::LogCapture log;
  for (const auto& [bundle, assets] : content)
    for (const auto& [key, bytes] : assets) try {
        // The try is inside the loop, so an asset that throws costs one problem and the rest are
        // still checked.
        Load(bundle, key.first, key.second, problems);
      } catch (const std::exception& error) {
        problems.push_back(bundle + "/" + key.second + ": " + error.what());
      }
  problems.insert(problems.end(), log.Lines().begin(), log.Lines().end());
}
