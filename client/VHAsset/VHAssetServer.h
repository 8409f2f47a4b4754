#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <type_traits>

#include "client/VHDataTable/VHAssetDataTable/VHAnimData.h"
#include "client/VHDataTable/VHAssetDataTable/VHDropItemAssetDataTable.h"
#include "client/VHDefine/E_COUNTRY_CODE.h"
#include "engine/content/AssetLibrary.h"
#include "engine/content/SpriteAtlas.h"
#include "engine/world/Audio.h"
#include "engine/world/ClipPlayer.h"
#include "engine/world/Renderer.h"

// The game scene's pools of objects, for as long as the scene lives.
class IVHGameObjPool {
 public:
  virtual ~IVHGameObjPool() = default;
  virtual engine::GameObject* SpawnEffect(int effectID) = 0;
  virtual engine::GameObject* SpawnBullet(int bulletID) = 0;
  virtual engine::GameObject* SpawnDropItem(int dataIndex) = 0;
  virtual engine::GameObject* SpawnPetObj(int resIdx, int modelIdx) = 0;
  virtual engine::GameObject* SpawnVehicle(int resIdx) = 0;
  virtual engine::GameObject* SpawnUIObj(int assetID) = 0;
  virtual engine::GameObject* SpawnBattleFx(int assetID) = 0;
};

// Every asset by its number or name. What is missing is null and never throws. Assets are read once
// and shared: loading one again costs a lookup. LoadSomething gives the asset or the template,
// CreateSomething a new object made of it, in the active scene.
class VHAssetServer {
 public:
  using GameObject = engine::GameObject;
  template <class T>
  using Shared = std::shared_ptr<const T>;
  // A text asset, or none; read its Bytes().
  using Text = engine::Asset;

  static void Initialize(engine::Engine& engine);  // before its first scene

  // ---- Open bundles
  static void SetBundle(std::string_view bundleName, engine::Bundle bundle);
  static engine::Bundle FindBundle(std::string_view bundleName);
  static void UnloadBundle(std::string_view bundleName, bool unloadAllLoadedObjects);
  static void Clear();  // unloads them all, with their objects

  // ---- Any asset of an open bundle or of the built-in resources. For a GameObject its template.
  template <class T>
  static auto LoadAssetFromBundle(std::string_view bundleName, std::string_view assetName) {
    if constexpr (std::is_same_v<T, GameObject>)
      return engine::TheAssets().LoadTemplate(bundleName, assetName);
    else
      return engine::TheAssets().Load<T>(bundleName, assetName);
  }
  template <class T>
  static auto LoadResource(std::string_view path) {
    return LoadAssetFromBundle<T>(engine::kBuiltin, path);
  }

  // ---- Texts
  static Text LoadData(std::string_view name);
  static Text LoadAssetData(std::string_view name);
  static Text LoadPortalData(int zoneNumber);
  static Text LoadStringTable(std::string_view name);
  static Text LoadStringTableFromResource(std::string_view name);

  // ---- Sounds, pictures and motions
  static Shared<engine::AudioClip> LoadBGMSound(int bgmIndex);
  static Shared<engine::AudioClip> LoadSound(int soundID);
  static Shared<engine::AudioClip> LoadExtraSound(int soundIdx);
  static Shared<engine::SpriteAtlas> LoadAtlas(std::string_view atlasName);
  static Shared<engine::Texture> LoadMiniMapTexture(int dataIndex);
  static Shared<engine::Texture> LoadZoneLoadingTexture(std::string_view assetName);
  static Shared<engine::Texture> LoadGuildMarkTexture(int markSort);
  static Shared<engine::Texture> LoadNationalFlagTexture(E_COUNTRY_CODE cc);
  static Shared<engine::AnimationClip> LoadPCAnimation(const VH_PC_ANIM_DATA* data) {
    return LoadClip(data);
  }
  static Shared<engine::AnimationClip> LoadMonsterAnimation(const VH_MONSTER_ANIM_DATA* data) {
    return LoadClip(data);
  }
  static Shared<engine::AnimationClip> LoadNPCAnimation(const VH_NPC_ANIM_DATA* data) {
    return LoadClip(data);
  }
  static Shared<engine::AnimationClip> LoadVehicleAnimation(const VH_VEHICLE_ANIM_DATA* data) {
    return LoadClip(data);
  }
  static Shared<engine::AnimationClip> GetPCAnimClip(const VH_PC_ANIM_DATA* data) {
    return LoadClip(data);
  }

  // ---- Templates
  static GameObject* LoadEffect(int effectID);
  static GameObject* LoadBullet(int bulletID);
  static GameObject* LoadDropItem(int dataIndex);
  static GameObject* LoadUIObj(int assetID);
  static GameObject* LoadMonsterObj(int resIdx, int skinIdx);
  static GameObject* LoadNPCObj(int resIdx);
  static GameObject* LoadPCPartObj(int tribe, bool isNangin, int gender, int part, int resIdx);
  static GameObject* LoadPetObj(int resIdx, int modelIdx);
  static GameObject* LoadVehicleObj(int resIdx);

  // ---- New objects
  static GameObject* CreateMonsterObj(int resIdx, int skinIdx);
  static GameObject* CreateNPCObj(int resIdx);
  static GameObject* CreatePCPartObj(int tribe, bool isNangin, int gender, int part, int resIdx);
  static GameObject* CreatePetObj(int resIdx, int modelIdx);
  static GameObject* CreateVehicleObj(int resIdx);
  static GameObject* CreateDropItem(VHEnum::E_DROP_ITEM dropItem);
  static GameObject* CreateEffect(int effectID);
  static GameObject* CreateUIObj(int assetID);
  static GameObject* CreateUIObjFromResource(std::string_view resPath, GameObject* parent);
  template <class T>
  static T* CreateUIObj(int assetID) {
    return ComponentOf<T>(CreateUIObj(assetID));
  }
  template <class T>
  static T* CreateUIObjFromResource(std::string_view resPath, GameObject* parent) {
    return ComponentOf<T>(CreateUIObjFromResource(resPath, parent));
  }

  // Which component stands on the root of a UI template, by asset id or by resource path. Tests
  // without drawn layouts name it here, and get a plain one made from its fields.
  static inline std::map<int, std::string> UIClasses;
  static inline std::map<std::string, std::string, std::less<>> ResourceUIClasses;

  // ---- The same from the game scene's pools; null without that scene
  static inline IVHGameObjPool* GameObjPool = nullptr;
  static GameObject* CreateEffectFromPool(int effectID) {
    return GameObjPool ? GameObjPool->SpawnEffect(effectID) : nullptr;
  }
  static GameObject* CreateBulletFromPool(int bulletID) {
    return GameObjPool ? GameObjPool->SpawnBullet(bulletID) : nullptr;
  }
  static GameObject* CreateDropItemFromPool(VHEnum::E_DROP_ITEM dropItem) {
    return GameObjPool ? GameObjPool->SpawnDropItem(static_cast<int>(dropItem)) : nullptr;
  }
  static GameObject* CreatePetObjFromPool(int resIdx, int modelIdx) {
    return GameObjPool ? GameObjPool->SpawnPetObj(resIdx, modelIdx) : nullptr;
  }
  static GameObject* CreateVehicleObjFromPool(int resIdx) {
    return GameObjPool && resIdx > 0 ? GameObjPool->SpawnVehicle(resIdx) : nullptr;
  }
  static GameObject* CreateUIObjFromPool(int assetID) {
    return GameObjPool ? GameObjPool->SpawnUIObj(assetID) : nullptr;
  }
  static GameObject* CreateBattleFx(int assetID) {
    return GameObjPool ? GameObjPool->SpawnBattleFx(assetID) : nullptr;
  }

  // ---- The outline of the selected target, drawn as one more material of its renderers
  static inline std::shared_ptr<engine::Material> TargetMat;
  static void LoadDefAssets() { LoadTargetMaterial(); }  // once the bundles are open
  static Shared<engine::Material> LoadTargetMaterial(std::string_view matName);
  static void LoadTargetMaterial();
  static void DestroyTargetMaterial() { TargetMat.reset(); }
  static void AddTargetMaterial(engine::Renderer* renderer);
  static void RemoveTargetMaterial(engine::Renderer* renderer);

 private:
  static Shared<engine::AnimationClip> LoadClip(const VH_ANIM_DATA* data);
  template <class T>
  static T* ComponentOf(GameObject* object) {
    return object ? object->GetComponent<T>() : nullptr;
  }
};
