#pragma once

#include <array>
#include <optional>
#include <string_view>

#include "client/VHDataTable/VHAssetDataTable/VHAnimData.h"
#include "client/VHGame/VHActors/VHPetActor.h"
#include "client/VHGame/VHActors/VHPlayerActor/VHPCSkeleton.h"
#include "client/VHGame/VHAvatar/VHAvatarLook.h"
#include "client/VHGame/VHAvatar/VHEnhanceGlow.h"
#include "client/VHGame/VHPCCacheManager/VHPCCacheInfo.h"
#include "engine/world/ClipPlayer.h"

// A character as one sees it: a skeleton, the parts that hang on its bones, a glow, a pet. Players
// in the world and previews are made of it.
//
// The parts come one at a time, so that a crowd can load over many frames:
//   model.Look = VHAvatarLook(record);
//   if (model.LoadSkeleton(root, parts, owner)) while (!model.LoadModel()) {}
class VHAvatarModel {
 public:
  using E_PID = VHPCCacheInfo::E_PID;
  using GameObject = engine::GameObject;
  enum class EModelLoadState {
    None,
    Skeleton,
    Face,
    Head,
    Clothes,
    Shoes,
    Satgat,
    Cape,
    Weapon,
    Deco1,
    Deco2,
    Deco3,
    Costume,
    GuildMark,
    TribeMasterMark,
    NationalFlag,
    Pet,
    Complete,
  };
  enum E_ENHANCE_FX { BODY, WEAPON1, WEAPON2, MAX_SOCKET1, MAX_SOCKET2, MAX };

  // Who makes the objects that scenes may lend out from pools.
  struct Makers {
    GameObject* (*skeleton)(int tribe, int gender);
    GameObject* (*effect)(int effectID);
    GameObject* (*pet)(int resIdx, int modelIdx);
  };
  static const Makers kNewObjects;

  // ---- What to show
  VHAvatarLook Look;
  bool ItemsAreModels = false;  // the equipment holds numbers of models, not of items
  bool IsUniform = false;       // clothes, weapon and pet alone
  bool ShowsPet = true;
  int NationalFlag = -1;  // of a country, in place of the guild's mark
  Makers Make = kNewObjects;
  std::string_view Caller;  // the class that is named in the log

  // Below `root`, which keeps account of the parts; these go below `parts`. The pet follows
  // `owner`, beside it. False: there is no such skeleton.
  bool LoadSkeleton(GameObject& root, GameObject& parts, IVHPetOwner& owner);
  bool LoadModel();                      // the next part; true when there is nothing more to do
  void ResetEquipItem(int equipSlotID);  // an equipment slot or any other part id
  void Destroy();                        // all that was loaded
  void Park();                           // lets go of it: it stays below the root, the pet too

  VHPCSkeleton* Skeleton() const { return _SKELETON.Get(); }
  engine::ClipPlayer* Anim() const { return _Anim.Get(); }
  VHPetActor* PetActor() const { return _PetActor.Get(); }
  GameObject* Part(E_PID pid) const;  // null: not worn, or not loaded yet
  GameObject* EnhanceFx(E_ENHANCE_FX fx) const { return _EnhanceFx[fx].Get(); }

  // A motion's row, and its clip, which is then on the clip player under the row's name.
  static const VH_PC_ANIM_DATA& MotionOf(int tribe, int gender, int motionIndex);
  engine::ClipPlayer::Clip PrepareMotion(const VH_PC_ANIM_DATA& motion);  // or null

 private:
  struct Choice {
    int kind, model;
    int itemID, itemParam = -1;
    int otherwise = -1;  // what is shown in place of a missing model
  };
  std::optional<Choice> Choose(E_PID pid) const;
  std::optional<Choice> ChooseItem(E_PID slot, int kind) const;
  int ModelOf(const ITEM_FACTOR& item) const;

  void Forget();
  void Load(E_PID pid);
  void LoadPart(E_PID pid);
  void LoadCostume();
  void LoadPet();
  void Free(E_PID pid);  // with its glow
  GameObject* CreatePart(const Choice& choice) const;
  void AttachPart(GameObject& part);
  void AttachPartSub(GameObject& object);
  void Glow(const VHEnhanceGlow& glow, E_ENHANCE_FX first, E_ENHANCE_FX second);
  void DestroyEnhanceFx(E_ENHANCE_FX fx);

  EModelLoadState _ModelLoadState = EModelLoadState::None;
  engine::Ref<VHPCCacheInfo> _Info;
  engine::Ref<GameObject> _Parts;
  engine::Ref<VHPCSkeleton> _SKELETON;
  engine::Ref<engine::ClipPlayer> _Anim;
  engine::Ref<VHPetActor> _PetActor;
  IVHPetOwner* _Owner = nullptr;  // holds this model
  std::array<engine::Ref<GameObject>, MAX> _EnhanceFx;
};
