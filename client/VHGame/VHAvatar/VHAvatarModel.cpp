/*
 * Builds a character's model from Look, step by step. LoadSkeleton comes first, as it sets the
 * cache and the bones that the other steps need; then each call of LoadModel handles one part
 * until it returns true. Choose tells which model a slot needs, and LoadPart keeps the cached part
 * if its key still fits or else makes a new one and binds it to the skeleton. Glows hang on bones
 * and not on parts, so they are removed separately. Destroy ends the parts and Park leaves them to
 * the cache; both finish with Forget.
 */
#include "client/VHGame/VHAvatar/VHAvatarModel.h"

#include "client/VHAsset/VHAssetServer.h"
#include "client/VHCommon/VHObjectPool/VHObjectPool.h"
#include "client/VHDataTable/VHAssetDataTable/VHPCAnimDataTable.h"
#include "client/VHGame/VHObject/VHGuildFlagObj.h"
#include "client/VHGame/VHObject/VHNationalFlagObj.h"
#include "client/VHUtils/VHContentUtils/VHItemRow.h"
#include "client/VHUtils/VHContentUtils/VHPetUtil.h"
#include "client/VHUtils/VHContentUtils/VHTribeUtil.h"
#include "client/VHUtils/VHExtentions.h"
#include "client/VHUtils/VHLOD/VHActorLOD.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "engine/world/SkinnedRenderer.h"

using engine::Format;
using engine::GameObject;
using State = VHAvatarModel::EModelLoadState;
using enum VHPCCacheInfo::E_PID;

// The kinds of part models, as the names of the assets count them.
enum PartKind {
  kSkeleton = 0,
  kHead = 1,
  kFace = 2,
  kClothes = 3,
  kShoes = 4,
  kWeapon1 = 5,
  kCape = 10,
  kGuildMark = 12,
  kTribeMasterMark = 13,
  kDecoration = 17,
  kCostume = 23,
};
static constexpr int kNationalFlagModel = 99;

// A costume stands in place of these.
static constexpr VHPCCacheInfo::E_PID kPlainParts[] = {_02_CLOTHES, _06_SHOES, _01_CAPE,
                                                       _16_SATGAT};

static GameObject* NewPart(int tribe, int gender, int kind, int model) {
  return VHAssetServer::CreatePCPartObj(tribe, false, gender, kind, model);
}

const VHAvatarModel::Makers VHAvatarModel::kNewObjects = {
    [](int tribe, int gender) { return NewPart(tribe, gender, kSkeleton, 0); },
    VHAssetServer::CreateEffect, VHAssetServer::CreatePetObj};

static State NextState(State state, bool costume) {
  // A visible costume leads from the head straight to the costume and on to the weapon, so
  // clothes, shoes, hat and cape get no step of their own. Without one, the third decoration has
  // to jump over the costume, which follows it in the order of states.
  if (state == State::Head && costume) return State::Costume;
  if (state == State::Costume) return State::Weapon;
  if (state == State::Deco3) return State::GuildMark;
  return static_cast<State>(static_cast<int>(state) + 1);
}

static VHPCCacheInfo::E_PID PartOf(State state) {
  // Indexed by the state's number, so the entries must stay in the order of the states. Complete
  // has no entry; LoadModel returns before it would ask for one.
  static constexpr VHPCCacheInfo::E_PID kParts[] = {_MAX,
                                                    _14_SKELETON,
                                                    _12_FACE,
                                                    _13_HEAD,
                                                    _02_CLOTHES,
                                                    _06_SHOES,
                                                    _16_SATGAT,
                                                    _01_CAPE,
                                                    _05_WEAPON,
                                                    _09_DECO_1,
                                                    _10_DECO_2,
                                                    _11_DECO_3,
                                                    _07_COSTUME,
                                                    _17_GUILD_MARK,
                                                    _18_TRIBE_MASTER_MARK,
                                                    _19_NATIONAL_FLAG,
                                                    _00_PET};
  return kParts[static_cast<int>(state)];
}

// ---- What is worn

int VHAvatarModel::ModelOf(const ITEM_FACTOR& item) const {
  // Here the index already is the model's number; otherwise the item's row gives it, and an item
  // without a row has model 0.
  if (ItemsAreModels) return item.mIndex;
  const VHItemRow row(item);
  return item.mIndex > 0 && row ? row->mDataNumber3D : 0;
}

std::optional<VHAvatarModel::Choice> VHAvatarModel::ChooseItem(E_PID slot, int kind) const {
  const ITEM_FACTOR& item = Look.mEquipInfo[slot];
  const int model = ModelOf(item);
  if (model <= 0) return std::nullopt;
  // The cache knows the part by its item, so another item with the same model still counts as
  // another part.
  return Choice{kind, model, item.mIndex};
}

std::optional<VHAvatarModel::Choice> VHAvatarModel::Choose(E_PID pid) const {
  const auto clothing = [&](int kind) -> std::optional<Choice> {  // nobody goes without
    // The costume must be settled before clothes, shoes and cape are chosen, since its presence
    // rules them out.
    if (Part(_07_COSTUME)) return std::nullopt;
    const ITEM_FACTOR& item = Look.mEquipInfo[pid];
    // An empty slot gives model 0, the same that stands in when the item's own model can't be
    // made.
    return Choice{kind, std::max(ModelOf(item), 0), item.mIndex, -1, 0};
  };
  switch (pid) {
    case _12_FACE:
      return Choice{kFace, Look.mFace, Look.mFace, -1, 1};
    case _13_HEAD:
      return Choice{kHead, Look.mHead, Look.mHead, -1, 1};
    case _02_CLOTHES:
      return clothing(kClothes);
    case _06_SHOES:
      return IsUniform ? std::nullopt : clothing(kShoes);
    case _01_CAPE:
      return Part(_07_COSTUME) ? std::nullopt : ChooseItem(pid, kCape);
    case _05_WEAPON:
      // Weapon 1 gives kind 5 and weapon 2 kind 6; any other number, 0 included, gives 7.
      return ChooseItem(pid, kWeapon1 + (Look.mWeapon == 1 ? 0 : Look.mWeapon == 2 ? 1 : 2));
    case _09_DECO_1:
    case _10_DECO_2:
    case _11_DECO_3:
      return ChooseItem(pid, kDecoration);
    case _07_COSTUME:
      return Look.IsCostumeVisible() ? ChooseItem(pid, kCostume) : std::nullopt;
    case _17_GUILD_MARK: {
      // A national flag, from 0 on, displaces the guild mark.
      if (NationalFlag >= 0 || Look.mGuildFlagState == 0 || Look.mGuildName.empty()) break;
      const int role = Look.mGuildMemberRole;
      const int model = role == 1 || role == 2 ? role : 3;
      // Sort 12 makes the ID 1012 for role 1 and 3012 for role 0, which uses model 3. Sorts end at
      // 999, so the models' ranges don't meet. The colour is part of the key too: a new colour
      // makes a new mark.
      return Choice{kGuildMark, model, Look.mGuildMarkSort + 1000 * model, Look.mGuildMarkColor};
    }
    case _18_TRIBE_MASTER_MARK: {
      const int rank = VHTribeUtil::CheckIfPCIsTribeMaster(Look.PureTribe, Look.mAvatarName);
      if (rank > 0) return Choice{kTribeMasterMark, rank, 90000000 + rank};
      break;
    }
    case _19_NATIONAL_FLAG:
      if (NationalFlag >= 0) return Choice{kGuildMark, kNationalFlagModel, NationalFlag + 1000};
      break;
    default:  // hats belong to the fourth tribe, which is switched off
      break;
  }
  return std::nullopt;
}

// ---- Loading

bool VHAvatarModel::LoadSkeleton(GameObject& root, GameObject& parts, IVHPetOwner& owner) {
  // A root that was used before brings its cache along, and with it the parts that may still fit.
  _Info = root.GetComponent<VHPCCacheInfo>();
  if (!_Info) _Info = &root.AddComponent<VHPCCacheInfo>();
  _Parts = &parts;
  _Owner = &owner;
  _ModelLoadState = State::None;
  // This key names neither tribe nor gender, so a root that is used again has to belong to the
  // same ones.
  GameObject* skeleton = _Info->CheckItem(_14_SKELETON, 0, -1);
  if (!skeleton) {
    skeleton = Make.skeleton(Look.PureTribe, Look.mGender);
    if (!skeleton) return false;
    AttachChildObj(&root, skeleton);
    _Info->SetEquipItemInfo(_14_SKELETON, 0, -1, skeleton);
  }
  _SKELETON = skeleton->GetComponent<VHPCSkeleton>();
  if (_SKELETON) _SKELETON->CollectBones();  // who is hidden sleeps still
  _Anim = skeleton->GetComponent<engine::ClipPlayer>();
  _ModelLoadState = State::Skeleton;
  return true;
}

bool VHAvatarModel::LoadModel() {
  // Further calls after the end, or before there is a skeleton, do nothing and report that loading
  // is over.
  if (!_Info || _ModelLoadState == State::None || _ModelLoadState == State::Complete) return true;
  // The state moves on before the part loads, so a part that fails isn't tried again and can't
  // hold up the rest.
  _ModelLoadState = NextState(_ModelLoadState, Look.IsCostumeVisible());
  if (_ModelLoadState == State::Complete) {
    // Leftovers in the cache go at the very end, when every step has had its chance to take one
    // over.
    _Info->DestroyInvalidEquipItems();
    return true;
  }
  Load(PartOf(_ModelLoadState));
  return false;
}

// A part that fails is absent; the others still come.
void VHAvatarModel::Load(E_PID pid) try {
  if (pid == _00_PET)
    LoadPet();
  else if (pid == _07_COSTUME)
    LoadCostume();
  else
    LoadPart(pid);
} catch (const std::exception& e) {
  engine::LogError(Format("{0}.Load> part {1}: {2}", Caller, static_cast<int>(pid), e.what()));
}

void VHAvatarModel::LoadPart(E_PID pid) {
  const std::optional<Choice> choice = Choose(pid);
  // Nothing to wear also means that what was worn must go.
  if (!choice) return Free(pid);
  if (!_Info->CheckItem(pid, choice->itemID, choice->itemParam)) {
    GameObject* part = CreatePart(*choice);
    if (!part) return Free(pid);
    AttachPart(*part);
    _Info->SetEquipItemInfo(pid, choice->itemID, choice->itemParam, part);
    // Marks and flags are drawn once, when the part is made; a part kept from the cache has the
    // same key.
    if (auto* flag = part->GetComponent<VHGuildFlagObj>())
      flag->SetGuildMarkInfo(Look.PureTribe, Look.mGuildMarkSort, Look.mGuildMarkColor);
    if (auto* flag = part->GetComponent<VHNationalFlagObj>())
      flag->SetNationalFlagInfo(NationalFlag);
  }
  if (auto* lod = Part(pid)->GetComponent<VHActorLOD>()) lod->InitLOD(0);

  if (pid == _02_CLOTHES) {
    // Glows are renewed even for a cached part: Forget has removed them, and the item's
    // improvement isn't in the part's key.
    Glow(VHEnhanceGlow::OfBody(Look.mEquipInfo[pid].mImprove), BODY, BODY);
  } else if (pid == _05_WEAPON) {
    const ITEM_FACTOR& item = Look.mEquipInfo[pid];
    const int tribe = Look.PureTribe, weapon = Look.mWeapon;
    Glow(VHEnhanceGlow::OfWeapon(tribe, weapon, item.mImprove), WEAPON1, WEAPON2);
    Glow(VHEnhanceGlow::OfSockets(tribe, weapon, item.mSocketCount), MAX_SOCKET1, MAX_SOCKET2);
  }
}

void VHAvatarModel::LoadCostume() {
  // This comes first because the choice of the plain parts asks whether a costume is there.
  LoadPart(_07_COSTUME);
  if (Part(_07_COSTUME)) {
    for (const E_PID pid : kPlainParts) Free(pid);
    return;
  }
  // No costume came, or it was taken off. The steps of the plain parts may have been skipped, so
  // they are made up for here. Load catches errors part by part, so one failure doesn't cost the
  // others.
  if (!Part(_13_HEAD)) Load(_13_HEAD);
  for (const E_PID pid : kPlainParts) Load(pid);
}

void VHAvatarModel::LoadPet() {
  // Cleared first, so that no early return leaves the former pet in place.
  _PetActor = nullptr;
  const ITEM_FACTOR& item = Look.mEquipInfo[_00_PET];
  const int res = ModelOf(item);
  if (res <= 0) return Free(_00_PET);
  const int model =
      ItemsAreModels
          ? 1
          : VHPetUtil::GetMysticModelNo(VHPetUtil::GetPetGrowth(item.mIndex, item.mExperience));
  GameObject* pet = _Info->CheckItem(_00_PET, item.mIndex, -1);
  if (!pet) pet = Make.pet(res, model);
  if (!pet) return;
  _PetActor = pet->GetComponent<VHPetActor>();
  if (!_PetActor) {
    engine::LogError(Format("{0}.LoadPet> Invalid pet({1}, {2})!!", Caller, res, model));
    // The entry is cleared before the object is destroyed, so the cache doesn't keep a pet that is
    // gone.
    _Info->ClearEquipItemInfo(_00_PET);
    return pet->Destroy();
  }
  _Info->SetEquipItemInfo(_00_PET, item.mIndex, -1, pet);
  pet->SetParent(_Owner->GetTransform().Parent());  // it doesn't turn with its owner
  _PetActor->On(_Owner);
  _PetActor->ShowModel(ShowsPet);
}

void VHAvatarModel::ResetEquipItem(int equipSlotID) {
  if (!_Info) return;
  const auto pid = static_cast<E_PID>(equipSlotID);
  // The skeleton can't be exchanged this way, as the other parts are bound to its bones.
  if (!_Info->GetEquipItemInfo(pid) || pid == _14_SKELETON) return;
  // Without this the cache would find the same key and keep the old part.
  Free(pid);
  Load(pid);
}

void VHAvatarModel::Destroy() {
  if (_Info) {
    // Marking everything as invalid makes the next call destroy all of it.
    _Info->Invalidate();
    _Info->DestroyInvalidEquipItems();
  }
  Forget();
}

void VHAvatarModel::Park() {
  if (_PetActor && _Info) {
    _PetActor->Off();
    // The pet hangs beside its owner, not below; it has to move under the root to be put away with
    // the model.
    _PetActor->Owner().SetParent(&_Info->Owner());
  }
  Forget();
}

void VHAvatarModel::Forget() {
  // Glows go back to the pool even when the model is parked, so none stays on its bones.
  for (int fx = 0; fx < MAX; ++fx) DestroyEnhanceFx(static_cast<E_ENHANCE_FX>(fx));
  _Info = nullptr;
  _SKELETON = nullptr;
  _Anim = nullptr;
  _PetActor = nullptr;
  _ModelLoadState = State::None;
}

GameObject* VHAvatarModel::Part(E_PID pid) const {
  const VHPCCacheInfo::EquipItemInfo* info = _Info ? _Info->GetEquipItemInfo(pid) : nullptr;
  // An entry that isn't valid counts as absent: a costume that merely lies in the cache doesn't
  // keep the clothes off.
  return info && info->IsValid ? info->ItemObj.Get() : nullptr;
}

// ---- Parts on bones

GameObject* VHAvatarModel::CreatePart(const Choice& choice) const {
  GameObject* part = NewPart(Look.PureTribe, Look.mGender, choice.kind, choice.model);
  if (part || choice.otherwise < 0 || choice.otherwise == choice.model) return part;
  return NewPart(Look.PureTribe, Look.mGender, choice.kind, choice.otherwise);
}

void VHAvatarModel::AttachPart(GameObject& part) {
  AttachChildObj(_Parts, &part);
  // Parts move with the skeleton's bones and need no player of their own.
  if (auto* player = part.GetComponent<engine::ClipPlayer>()) GameObject::Destroy(*player);
  AttachPartSub(part);
}

// What has no bones isn't part of the body.
void VHAvatarModel::AttachPartSub(GameObject& object) {
  // Backwards, because destroying a child may shorten the list; the indices still to come stay
  // right.
  for (int i = static_cast<int>(object.Children().size()) - 1; i >= 0; --i) {
    GameObject& child = *object.Children()[i];
    auto* renderer = child.GetComponent<engine::SkinnedRenderer>();
    if (!renderer) {
      child.Destroy();
      continue;
    }
    if (_SKELETON) renderer->Rebind([&](auto name) { return _SKELETON->FindBone(name); });
    renderer->SetShadows(renderer->CastsShadow(), false);
    // A child with levels of detail holds further renderers below it, which need the same bones.
    if (child.GetComponent<VHActorLOD>()) AttachPartSub(child);
  }
}

void VHAvatarModel::Free(E_PID pid) {
  _Info->DestroyItem(pid);
  if (pid == _02_CLOTHES) DestroyEnhanceFx(BODY);
  // The weapon's slot owns four glows, two for its improvement and two for its sockets.
  if (pid != _05_WEAPON) return;
  for (const auto fx : {WEAPON1, WEAPON2, MAX_SOCKET1, MAX_SOCKET2}) DestroyEnhanceFx(fx);
}

void VHAvatarModel::DestroyEnhanceFx(E_ENHANCE_FX fx) {
  if (_EnhanceFx[fx]) VHObjectPool::DespawnObject(_EnhanceFx[fx]);
  _EnhanceFx[fx] = nullptr;
}

void VHAvatarModel::Glow(const VHEnhanceGlow& glow, E_ENHANCE_FX first, E_ENHANCE_FX second) {
  // The old glows go before anything is checked, so effect 0 simply puts them out.
  DestroyEnhanceFx(first);
  DestroyEnhanceFx(second);
  if (!_SKELETON || glow.effect == 0) return;
  for (const auto& [name, fx] : {std::pair(glow.bone_1, first), {glow.bone_2, second}}) {
    GameObject* bone = _SKELETON->FindBone(name);
    // A missing bone costs one glow, and the other is still tried.
    if (!bone) continue;
    _EnhanceFx[fx] = Make.effect(glow.effect);
    // Both bones get the same effect, so a second attempt is pointless.
    if (!_EnhanceFx[fx]) return;
    AttachChildObj(bone, _EnhanceFx[fx]);
  }
}

// ---- Motions

const VH_PC_ANIM_DATA& VHAvatarModel::MotionOf(int tribe, int gender, int motionIndex) {
  const VH_PC_ANIM_DATA* motion = nullptr;
  VHPCAnimDataTable::TRY_GET_PC_ANIM_DATA(tribe, gender, motionIndex, motion);  // always has one
  return *motion;
}

engine::ClipPlayer::Clip VHAvatarModel::PrepareMotion(const VH_PC_ANIM_DATA& motion) {
  if (!_Anim) return nullptr;
  // A clip is fetched once for a skeleton and found by its name from then on.
  if (auto clip = _Anim->Find(motion.mAnimName)) return clip;
  if (auto clip = VHAssetServer::GetPCAnimClip(&motion)) {
    _Anim->AddClip(std::move(clip), motion.mAnimName);
    // The clip was moved into the player, so the one to return is looked up there.
    if (auto added = _Anim->Find(motion.mAnimName)) return added;
    engine::LogError(Format("{0}.PLAY_MOTION> Failed to AddClip({1})!!", Caller, motion.mAnimName));
  }
  return nullptr;
}
