/*
 * Turns ids and names into assets by way of the catalog tables and the engine's asset library. A
 * typical request looks up a row, takes the bundle and asset name from it and asks the library for
 * that asset; the Create methods then instantiate the template they get. UI templates have a
 * second source, the class maps, for layouts that nobody drew. The open bundles live in the
 * library, so the state kept here is mainly the target material, the class maps and the pool
 * pointer.
 */
#include "client/VHAsset/VHAssetServer.h"

#include "client/VHAsset/VHBundleName.h"
#include "client/VHCommon/VHUpperRooms.h"
#include "client/VHDataTable/CellFormats.h"
#include "client/VHDataTable/VHAssetDataTable/VHBulletDataTable.h"
#include "client/VHDataTable/VHAssetDataTable/VHEffectDataTable.h"
#include "client/VHDataTable/VHAssetDataTable/VHIconDataTable.h"
#include "client/VHDataTable/VHAssetDataTable/VHMonsterAssetDataTable.h"
#include "client/VHDataTable/VHAssetDataTable/VHNPCAssetDataTable.h"
#include "client/VHDataTable/VHAssetDataTable/VHPCPartAssetDataTable.h"
#include "client/VHDataTable/VHAssetDataTable/VHPetAssetDataTable.h"
#include "client/VHDataTable/VHAssetDataTable/VHSoundDataTable.h"
#include "client/VHDataTable/VHAssetDataTable/VHUIAssetDataTable.h"
#include "client/VHDataTable/VHAssetDataTable/VHVehicleAssetDataTable.h"
#include "client/VHDataTable/VHCSV.h"
#include "client/VHDefine/VHAssetID/VHSoundID.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"

using engine::AssetType;
using engine::Format;
using engine::GameObject;
using engine::TheAssets;

namespace {

// Built-in resources go through the same call, with engine::kBuiltin as the bundle name.
engine::Asset LoadText(std::string_view bundle, std::string_view name) {
  return TheAssets().FindRaw(bundle, AssetType::Text, name);
}

std::optional<std::string> ToString(const engine::Asset& text) {
  // Keeps a missing text apart from an empty one: the first gives nullopt, the second an empty
  // string.
  return text ? std::optional<std::string>(text.Bytes()) : std::nullopt;
}

// What a catalog's row names.
template <class T, class Row>
auto LoadRow(const Row* row) {
  // The return type follows T: a plain template pointer for GameObject, a shared pointer for the
  // other types.
  return VHAssetServer::LoadAssetFromBundle<T>(row->mBundleName, row->mAssetName);
}

// The layout that the class of a template's root gives when nobody drew one.
template <class Key>
GameObject* MakeUI(const auto& classes, const Key& key) {
  // Serves both class maps. The one keyed by path has a transparent comparison, so a string_view
  // is looked up without building a string.
  const auto found = classes.find(key);
  return found == classes.end() ? nullptr : TheAssets().MakeTemplate(found->second);
}

template <std::size_t... I>
constexpr auto DropItemNames(std::index_sequence<I...>) {
  // Entry 0 holds the name of value 1, because names start at 1; NameOf undoes this shift.
  return std::array{MemberName<VHEnum::E_DROP_ITEM(I + 1)>()...};
}

// Gives the enumerator's name for a log, or its number when it has none. Value 3 reads entry 2.
// Value 0 wraps to the largest size_t, fails the range check, and wraps back to print "0".
std::string NameOf(VHEnum::E_DROP_ITEM kind) {
  // Must be the highest named item: an enumerator above it would be logged as a number.
  constexpr auto kLast = static_cast<std::size_t>(VHEnum::E_DROP_ITEM::D_WATERMELON_BOX);
  static constexpr auto kNames = DropItemNames(std::make_index_sequence<kLast>());
  const std::size_t place = static_cast<std::size_t>(kind) - 1;
  return place < kNames.size() ? std::string(kNames[place]) : Format("{0}", place + 1);
}

// The shared ending of most Create methods: a new object from the template, or one log line and
// null. The problem text starts with the method's name, as the class name is put in front here.
template <class... Args>
GameObject* CreateOrLog(const GameObject* original, std::string_view problem, const Args&... args) {
  if (original) return &engine::Instantiate(*original);
  engine::LogError("VHAssetServer." + Format(problem, args...));
  return nullptr;
}

}  // namespace

// Connects the library first, then fills in the two text readers of VHUpperRooms, so that code
// there can read texts without including this class. The readers capture nothing and ask the
// library at each call, so bundles opened later are found too.
void VHAssetServer::Initialize(engine::Engine& engine) {
  engine::ConnectAssets(engine);
  VHUpperRooms::ResourceText = [](auto path) { return ToString(LoadText(engine::kBuiltin, path)); };
  VHUpperRooms::BundleText = [](auto bundle, auto asset) {
    return ToString(LoadText(bundle, asset));
  };
}

void VHAssetServer::SetBundle(std::string_view bundleName, engine::Bundle bundle) {
  // A bundle without a name could not be found again, so it is reported and not opened.
  if (bundleName.empty())
    engine::LogError("VHAssetServer.SetBundle> Invalid bundle name!!");
  else
    TheAssets().Open(std::string(bundleName), std::move(bundle));
}

engine::Bundle VHAssetServer::FindBundle(std::string_view bundleName) {
  return TheAssets().Find(bundleName);
}

void VHAssetServer::UnloadBundle(std::string_view bundleName, bool unloadAllLoadedObjects) {
  TheAssets().Close(bundleName, unloadAllLoadedObjects);
}

void VHAssetServer::Clear() {
  TheAssets().CloseAll();
}

VHAssetServer::Text VHAssetServer::LoadData(std::string_view name) {
  return LoadText(kGameDataBundle, name);
}

VHAssetServer::Text VHAssetServer::LoadAssetData(std::string_view name) {
  return LoadText(kClientDataBundle, name);
}

VHAssetServer::Text VHAssetServer::LoadPortalData(int zoneNumber) {
  // D3 pads to three digits: zone 7 reads "z007_portal_info", while zone 1234 keeps all four.
  return LoadAssetData(Format("z{0:D3}_portal_info", zoneNumber));
}

VHAssetServer::Text VHAssetServer::LoadStringTable(std::string_view name) {
  return LoadText(VHBundleName::STRING_TABLE, name);
}

// Reads from the built-in resources by path, where LoadStringTable reads from the string table
// bundle.
VHAssetServer::Text VHAssetServer::LoadStringTableFromResource(std::string_view name) {
  return LoadText(engine::kBuiltin, "localization/string_table/" + std::string(name));
}

VHAssetServer::Shared<engine::AudioClip> VHAssetServer::LoadBGMSound(int bgmIndex) {
  // The track is named like a zone scene: index 12 gives "z012".
  return LoadAssetFromBundle<engine::AudioClip>(VHBundleName::SOUND_BGM,
                                                Format("z{0:D3}", bgmIndex));
}

VHAssetServer::Shared<engine::AudioClip> VHAssetServer::LoadSound(int soundID) {
  const VH_SOUND_DATA* data;
  // An unlisted sound gives null without a log line, and data is not read.
  if (!VHSoundDataTable::TRY_GET_SOUND_DATA(soundID, data)) return nullptr;
  return LoadRow<engine::AudioClip>(data);
}

VHAssetServer::Shared<engine::AudioClip> VHAssetServer::LoadExtraSound(int soundIdx) {
  // Extra sounds have no table of their own; the index becomes an ordinary sound id first.
  return LoadSound(VHSoundID::GetExtraSoundID(soundIdx));
}

VHAssetServer::Shared<engine::SpriteAtlas> VHAssetServer::LoadAtlas(std::string_view atlasName) {
  return LoadAssetFromBundle<engine::SpriteAtlas>(VHBundleName::UI_TEXTURE_ATLAS, atlasName);
}

VHAssetServer::Shared<engine::Texture> VHAssetServer::LoadMiniMapTexture(int dataIndex) {
  return LoadAssetFromBundle<engine::Texture>(VHBundleName::UI_TEXTURE_MINI_MAP,
                                              Format("z{0:D3}", dataIndex));
}

VHAssetServer::Shared<engine::Texture> VHAssetServer::LoadZoneLoadingTexture(
    std::string_view assetName) {
  return LoadAssetFromBundle<engine::Texture>(VHBundleName::UI_TEXTURE_LOADING, assetName);
}

VHAssetServer::Shared<engine::Texture> VHAssetServer::LoadGuildMarkTexture(int markSort) {
  constexpr int kGuildSymbolIcons = 500000;
  const VH_ICON_DATA* icon;
  // The mark is found through the icon table, not by its own number: mark 12 looks up icon 500012,
  // and that row's sprite name is the texture to load.
  if (!VHIconDataTable::TRY_GET_ICON_DATA(kGuildSymbolIcons + markSort, icon)) return nullptr;
  return LoadAssetFromBundle<engine::Texture>("texture@guild_mark", icon->mSpriteName);
}

// Textures are named by the enumerator's number plus 1000, so code 5 gives "1005". Renumbering
// E_COUNTRY_CODE would therefore show other flags.
VHAssetServer::Shared<engine::Texture> VHAssetServer::LoadNationalFlagTexture(E_COUNTRY_CODE cc) {
  return LoadAssetFromBundle<engine::Texture>("texture@national_flag",
                                              Format("{0}", 1000 + static_cast<int>(cc)));
}

// The motion loaders for characters, monsters, NPCs and vehicles all end here, since their row
// types convert to VH_ANIM_DATA. A null row is allowed and gives null, so a caller can pass on a
// failed lookup.
VHAssetServer::Shared<engine::AnimationClip> VHAssetServer::LoadClip(const VH_ANIM_DATA* data) {
  if (!data) return nullptr;
  return LoadAssetFromBundle<engine::AnimationClip>(data->mBundleName, data->mAnimName);
}

GameObject* VHAssetServer::LoadEffect(int effectID) {
  const VH_EFFECT_DATA* data;
  // Unlike bullets and drop items, an unlisted effect is not logged.
  if (!VHEffectDataTable::TRY_GET_EFFECT_DATA(effectID, data)) return nullptr;
  return LoadRow<GameObject>(data);
}

GameObject* VHAssetServer::LoadBullet(int bulletID) {
  const VH_BULLET_DATA* data;
  // Only a missing row is logged here; a row whose asset can't be loaded returns null with no
  // message from this method.
  if (VHBulletDataTable::TRY_GET_BULLET_DATA(bulletID, data)) return LoadRow<GameObject>(data);
  engine::LogError(Format("VHAssetServer.LoadBullet> BulletData({0}) not found!!", bulletID));
  return nullptr;
}

// The index is the number of an E_DROP_ITEM, as CreateDropItem passes it.
GameObject* VHAssetServer::LoadDropItem(int dataIndex) {
  const VH_ASSET_DATA* data;
  if (VHDropItemAssetDataTable::TRY_GET_DROP_ITEM_ASSET_DATA(dataIndex, data))
    return LoadRow<GameObject>(data);
  engine::LogError(Format("VHAssetServer.LoadDropItem> DropItemData({0}) not found!!", dataIndex));
  return nullptr;
}

// Tries the listed template first, then a plain one made from the class in UIClasses. An id that
// is in UIClasses but not in the table therefore works and logs nothing.
GameObject* VHAssetServer::LoadUIObj(int assetID) {
  const VH_ASSET_DATA* data;
  // The result is kept because data may be read only after a successful lookup, and because it
  // decides about the log below.
  const bool listed = VHUIAssetDataTable::TRY_GET_UI_ASSET_DATA(assetID, data);
  GameObject* found =
      listed ? TheAssets().LoadTemplate(data->mBundleName, data->mAssetName, true) : nullptr;
  if (!found) found = MakeUI(UIClasses, assetID);
  // A listed id whose template is missing stays silent here; CreateUIObj reports it.
  if (!found && !listed)
    engine::LogError(Format("VHAssetServer.LoadUIObj> UIAssetData({0}) not found!!", assetID));
  return found;
}

GameObject* VHAssetServer::LoadMonsterObj(int resIdx, int skinIdx) {
  const VH_ASSET_DATA* data;
  VHMonsterAssetDataTable::TRY_GET_MONSTER_ASSET_DATA(resIdx, skinIdx, data);
  return LoadRow<GameObject>(data);
}

GameObject* VHAssetServer::LoadNPCObj(int resIdx) {
  const VH_ASSET_DATA* data;
  VHNPCAssetDataTable::TRY_GET_NPC_ASSET_DATA(resIdx, data);
  return LoadRow<GameObject>(data);
}

GameObject* VHAssetServer::LoadPCPartObj(int tribe, bool isNangin, int gender, int part,
                                         int resIdx) {
  const VH_ASSET_DATA* data;
  VHPCPartAssetDataTable::TRY_GET_PC_PART_ASSET_DATA(tribe, isNangin, gender, part, resIdx, data);
  return LoadRow<GameObject>(data);
}

GameObject* VHAssetServer::LoadPetObj(int resIdx, int modelIdx) {
  const VH_ASSET_DATA* data;
  VHPetAssetDataTable::TRY_GET_PET_ASSET_DATA(resIdx, modelIdx, data);
  return LoadRow<GameObject>(data);
}

GameObject* VHAssetServer::LoadVehicleObj(int resIdx) {
  const VH_ASSET_DATA* data;
  VHVehicleAssetDataTable::TRY_GET_VEHICLE_ASSET_DATA(resIdx, data);
  return LoadRow<GameObject>(data);
}

GameObject* VHAssetServer::CreateMonsterObj(int resIdx, int skinIdx) {
  // The numbers are padded in the log as well: a failure for 7 and 1 reads "LoadMonsterObj(007,
  // 001)".
  return CreateOrLog(LoadMonsterObj(resIdx, skinIdx),
                     "CreateMonsterObj> Failed to LoadMonsterObj({0:D3}, {1:D3})!!", resIdx,
                     skinIdx);
}

GameObject* VHAssetServer::CreateNPCObj(int resIdx) {
  return CreateOrLog(LoadNPCObj(resIdx), "CreateNPCObj> Failed to LoadNPCObj({0:D3})!!", resIdx);
}

GameObject* VHAssetServer::CreatePCPartObj(int tribe, bool isNangin, int gender, int part,
                                           int resIdx) {
  // The arguments must keep the order of the placeholders. The bool is turned into a word here,
  // and its placeholder has no digit format.
  return CreateOrLog(
      LoadPCPartObj(tribe, isNangin, gender, part, resIdx),
      "CreatePCPartObj> Failed to LoadPCPartObj({0:D3}, {1}, {2:D3}, {3:D3}, {4:D3})!!", tribe,
      isNangin ? "True" : "False", gender, part, resIdx);
}

GameObject* VHAssetServer::CreatePetObj(int resIdx, int modelIdx) {
  return CreateOrLog(LoadPetObj(resIdx, modelIdx),
                     "CreatePetObj> Failed to LoadPetObj({0:D3}, {1:D3})!!", resIdx, modelIdx);
}

GameObject* VHAssetServer::CreateVehicleObj(int resIdx) {
  return CreateOrLog(LoadVehicleObj(resIdx), "CreateVehicleObj> Failed to LoadVehicleObj({0:D3})!!",
                     resIdx);
}

GameObject* VHAssetServer::CreateDropItem(VHEnum::E_DROP_ITEM dropItem) {
  // NameOf runs on success too, as arguments are evaluated before the call. An unlisted item
  // leaves two log lines: its number from LoadDropItem, then its name from here.
  return CreateOrLog(LoadDropItem(static_cast<int>(dropItem)),
                     "CreateDropItem> Failed to LoadDropItem({0})!!", NameOf(dropItem));
}

// Leaves out CreateOrLog, so that a missing effect stays as quiet here as in LoadEffect.
GameObject* VHAssetServer::CreateEffect(int effectID) {
  const GameObject* original = LoadEffect(effectID);
  return original ? &engine::Instantiate(*original) : nullptr;
}

GameObject* VHAssetServer::CreateUIObj(int assetID) {
  return CreateOrLog(LoadUIObj(assetID), "CreateUIObj> Failed to LoadUIObj({0})!!", assetID);
}

// The built-in counterpart of CreateUIObj: a drawn layout first, then the class in
// ResourceUIClasses, and a log line if neither exists. It also places the new object under the
// given parent.
GameObject* VHAssetServer::CreateUIObjFromResource(std::string_view resPath, GameObject* parent) {
  const GameObject* original = TheAssets().LoadTemplate(engine::kBuiltin, resPath, true);
  if (!original) original = MakeUI(ResourceUIClasses, resPath);
  if (original) return &engine::Instantiate(*original, parent);
  engine::LogError(
      Format("VHAssetServer.CreateUIObjFromResource> Failed to LoadResource({0})!!", resPath));
  return nullptr;
}

VHAssetServer::Shared<engine::Material> VHAssetServer::LoadTargetMaterial(
    std::string_view matName) {
  return LoadAssetFromBundle<engine::Material>("material", matName);
}

void VHAssetServer::LoadTargetMaterial() {
  // Dropping the old material first means that a failed load leaves no outline at all, not the
  // previous one.
  DestroyTargetMaterial();
  // The loaded asset is shared and const, so TargetMat becomes a copy of its own; changing it
  // leaves the library's material as it was.
  if (const auto material = LoadTargetMaterial("outline"))
    TargetMat = std::make_shared<engine::Material>(*material);
  else
    engine::LogError("VHAssetServer.LoadTargetMaterial> Failed to LoadTargetMaterial()!!");
}

void VHAssetServer::AddTargetMaterial(engine::Renderer* renderer) {
  // Renderers receive the same shared material, not one copy each. Before LoadTargetMaterial has
  // succeeded, nothing is added.
  if (renderer && TargetMat) renderer->AddMaterial(TargetMat);
}

void VHAssetServer::RemoveTargetMaterial(engine::Renderer* renderer) {
  // Removal needs the TargetMat that was added. Once DestroyTargetMaterial has run this does
  // nothing, so take the outlines off before destroying or reloading it.
  if (renderer && TargetMat) renderer->RemoveMaterial(*TargetMat);
}
