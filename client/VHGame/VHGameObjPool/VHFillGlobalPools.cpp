/*
 * Fills the global pools with templates: a skeleton with its motions for each pair of tribe and
 * gender, and a shop flag for each tribe. The work runs as a task spread over several frames, and
 * culling starts only at its end. A repeated call of VHFillGlobalPools starts nothing new but
 * returns the same handle, so several callers can wait for one filling.
 */
#include "client/VHGame/VHGameObjPool/VHFillGlobalPools.h"

#include "client/VHAsset/VHAssetServer.h"
#include "client/VHCommon/VHObjectPool/VHGlobalObjPool.h"
#include "client/VHDataTable/VHAssetDataTable/VHPCAnimDataTable.h"
#include "client/VHDefine/VHAssetID/VHPoolID.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"

using engine::Format;
using engine::GameObject;

namespace {

constexpr int kFirstShopFlag = 301;  // among the models of NPCs

// First and last of each run.
constexpr std::pair<int, int> PRELOAD_PC_ANIM_INDEX[] = {
    {1, 18}, {20, 22}, {24, 26}, {28, 33}, {39, 39}, {42, 44}, {48, 57}, {59, 95}, {100, 100}};

// Works on a copy, so the clips added later don't touch the loaded original. A VHPooledObject that
// the prefab brings along is kept; otherwise one is added.
VHPooledObject& MakeTemplate(const GameObject& original, GameObject& parent) {
  GameObject& copy = engine::Instantiate(original, parent.Child("Prefab"));
  copy.SetLocalPosition({});
  if (auto* pooled = copy.GetComponent<VHPooledObject>()) return *pooled;
  return copy.AddComponent<VHPooledObject>();
}

void AddMotions(GameObject& skeleton, int tribe, int gender) {
  auto* anim = skeleton.GetComponent<engine::ClipPlayer>();
  if (!anim) anim = &skeleton.AddComponent<engine::ClipPlayer>();
  for (const auto& [first, last] : PRELOAD_PC_ANIM_INDEX) {
    for (int index = first; index <= last; ++index) {
      const VH_PC_ANIM_DATA* row = nullptr;
      // A missing row or clip is passed over silently, and the skeleton goes without that motion.
      if (!VHPCAnimDataTable::TRY_GET_PC_ANIM_DATA(tribe, gender, index, row)) continue;
      // Checked before loading, so a name that the prefab or an earlier row has brought isn't
      // loaded again.
      if (anim->Find(row->mAnimName)) continue;
      if (auto clip = VHAssetServer::GetPCAnimClip(row))
        anim->AddClip(std::move(clip), row->mAnimName);
    }
  }
}

void AddPool(GameObject& parent, const std::string& name, std::int64_t poolID,
             VHPooledObject& original, bool hideOnDespawn) {
  VHPoolOptions options;
  options._MaxPoolSize = 4;
  options._AutoCull = false;
  options._HideOnDespawn = hideOnDespawn;
  VHGlobalObjPool::Instance().AddPool(parent, name, poolID, &original, options);
}

void CreatePCSkeletonPool(int tribe, int gender) {
  const GameObject* original = VHAssetServer::LoadPCPartObj(tribe, false, gender, 0, 0);
  // A failure costs only this pool; the task goes on with the others.
  if (!original)
    return engine::LogError(
        Format("VHGlobalObjPool.CreatePCSkeletonPool> Failed to load prefab({0:D3}_{1:D3})!!",
               tribe, gender));
  GameObject& parent = VHGlobalObjPool::Instance().PCParent();
  VHPooledObject& skeleton = MakeTemplate(*original, parent);
  // The motions go in before the pool gets its template, so that what is made from it has them.
  AddMotions(skeleton.Owner(), tribe, gender);
  AddPool(parent, Format("PC_{0:D3}_{1:D3}", tribe, gender),
          VHPoolID::GetPCSkeltonPoolID(tribe, gender), skeleton, true);
}

void CreatePrivateShopFlagPool(int tribe) {
  // Tribe 1 takes model 301, tribe 3 takes 303.
  const GameObject* original = VHAssetServer::LoadNPCObj(kFirstShopFlag + tribe - 1);
  if (!original)
    return engine::LogError(Format(
        "VHGlobalObjPool.CreatePrivateShopFlagPool> Failed to load prefab({0:D3})!!", tribe));
  GameObject& parent = VHGlobalObjPool::Instance().PShopFlagParent();
  AddPool(parent, Format("Flag_{0:D3}", tribe), VHPoolID::GetPrivateShopFlagPoolID(tribe),
          MakeTemplate(*original, parent), false);
}

engine::Task<> Create() {
  for (int tribe = 1; tribe <= 3; ++tribe) {
    for (int gender = 1; gender <= 2; ++gender) {
      CreatePCSkeletonPool(tribe, gender);
      // One skeleton a frame, so that loading all six with their clips doesn't fall into a single
      // one.
      co_await engine::NextFrame();
    }
  }
  for (int tribe = 1; tribe <= 3; ++tribe) CreatePrivateShopFlagPool(tribe);
  co_await engine::NextFrame();
  VHGlobalObjPool::Instance().StartCulling();
}

}  // namespace

engine::TaskHandle VHFillGlobalPools() {
  VHGlobalObjPool& pools = VHGlobalObjPool::Instance();
  if (!pools.Created) {
    // Set before the task starts, so that a call made during the filling goes straight to the
    // handle.
    pools.Created = true;
    pools.Filling = pools.StartTask(Create());
  }
  return pools.Filling;
}
