/*
 * Builds, dresses, animates and labels the visible body of a player. Show makes the model and its
 * skeleton at once, while the parts come through LoadModel, which may take several calls. Each
 * finished load or change of equipment ends in RenewRenderers, which brings the new objects in
 * line with the present layer and detail level. Hide gives the model back to a cache, Destroy
 * discards it, and much of the code therefore tests first whether model and name bar are there.
 */
#include "client/VHGame/VHActors/VHPlayerActor/VHPlayerView.h"

#include "client/VHApp/VHAppOption.h"
#include "client/VHAsset/VHAssetServer.h"
#include "client/VHCommon/VHObjectPool/VHGlobalObjPool.h"
#include "client/VHDefine/VHAssetID/VHSoundID.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHGame/VHGame.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHSoundManager/VHSoundManager.h"
#include "client/VHUtils/VHContentUtils/VHTribeUtil.h"
#include "client/VHUtils/VHContentUtils/VHZoneUtil.h"
#include "client/VHUtils/VHExtentions.h"
#include "engine/base/Clock.h"

using engine::GameObject;
using State = VH_GLOBAL_DATA;
using enum VHPCCacheInfo::E_PID;

namespace {

constexpr int kInfoBar = 1002;
constexpr int kUniform = 99270;  // item: what others wear where tribes meet
constexpr int kFastRun = 50;
constexpr int kHeld = 9115;  // stunned: the body rests as it is
constexpr engine::Color kLeaderName{1, 0.92156863f, 0.015686275f, 1};

const VHAvatarModel::Makers kPooled = {
    [](int tribe, int gender) {
      GameObject* skeleton = VHGlobalObjPool::Instance().SpawnPCSkeleton(tribe, gender);
      return skeleton ? skeleton : VHAvatarModel::kNewObjects.skeleton(tribe, gender);
    },
    VHAssetServer::CreateEffectFromPool, VHAssetServer::CreatePetObjFromPool};

bool WearsUniformHere() {
  const VHEnum::E_ZONE_TYPE zone = VHZoneUtil::CurZoneType();
  return VHAppOption::UnifyPCAttire &&
         (VHZoneUtil::IsTribeBattleZone(zone) || VHZoneUtil::IsYongPokZone(zone) ||
          VHZoneUtil::IsTradeField(zone) || VHZoneUtil::IsZone94Type(zone) ||
          VHZoneUtil::IsWorldWarZone());
}

std::string Red(const std::string& text) {
  return "<color=danger>" + text + "</color>";
}

}  // namespace

// ---- The model

void VHPlayerView::TakeLook() {
  const G_OBJECT_FOR_AVATAR& record = _Player.AvatarInfo;
  // The look is a copy, so the uniform below covers the real equipment without touching
  // AvatarInfo. It is taken afresh on each call, and the uniform has to be laid over it again.
  _Model.Look = VHAvatarLook(record);
  _Model.ShowsPet = !_Player.IsGMAndHiddenState();
  _Model.NationalFlag = VHZoneUtil::IsWorldWarZone() ? _Player.CountryCode : -1;
  if (!_Model.IsUniform) return;
  for (int slot : {_01_CAPE, _03_NECKLACE, _04_GLOVES, _06_SHOES, _07_COSTUME, _08_RING, _09_DECO_1,
                   _10_DECO_2, _11_DECO_3})
    _Model.Look.mEquipInfo[slot].mIndex = 0;
  _Model.Look.mEquipInfo[_02_CLOTHES].mIndex = kUniform;
}

void VHPlayerView::CreateModelObj() {
  const G_OBJECT_FOR_AVATAR& record = _Player.AvatarInfo;
  _ModelTr = _Player.Game().PCCache.SpawnPCObject(_Player.ObjectIndex, _Player.UniqueNumber);
  // The cache is asked by ObjectIndex and UniqueNumber alone, so a model made for another tribe or
  // gender may come back; it is thrown away and built anew.
  if (_ModelTr && (_ModelTr->Tribe != record.PureTribe() || _ModelTr->Gender != record.mGender)) {
    _ModelTr->DestroyInvalidEquipItems();
    SafeDestroy(&_ModelTr->Owner());
    _ModelTr = nullptr;
  }
  if (!_ModelTr) {
    GameObject& root = GameObject::Create("MODEL");
    GameObject::Create("PARTS", &root);
    _ModelTr = &root.AddComponent<VHPCCacheInfo>();
    _ModelTr->ObjectIndex = _Player.ObjectIndex;
    _ModelTr->UniqueNumber = _Player.UniqueNumber;
    _ModelTr->Tribe = record.PureTribe();
    _ModelTr->Gender = record.mGender;
  }
  _PartsTr = _ModelTr->Owner().Child("PARTS");
  // A cached model may come back with its parts switched off by ActivateParts.
  _PartsTr->SetActive(true);
  AttachChildObj(&_Player.Owner(), &_ModelTr->Owner());
  _ModelTr->Owner().SetActive(!_Player.IsGMAndHiddenState());
}

void VHPlayerView::Show() {
  // Lets Show be called for a player already shown, whose model would otherwise be left behind.
  Destroy();
  _Model.Caller = "VHPlayerActor";
  _Model.Make = kPooled;
  _Model.IsUniform = !_Player.IsMyPlayer() && WearsUniformHere();
  TakeLook();
  CreateModelObj();
  _Model.LoadSkeleton(_ModelTr->Owner(), *_PartsTr, _Player);
  Motion.Take(_Model.Anim());
  _Look.Take(&_ModelTr->Owner());
  if (_Player.IsMyPlayer()) {
    _Look.CastShadows(ModelLook::SHF_OPTION, true);  // one's own stays
    // One's own body is complete before Show returns; the others are handed to PCLoad and may
    // still lack parts then.
    while (!LoadModel()) {
    }
  } else {
    _Player.Game().PCLoad.AddPC(*this);
  }
  ResetInfoBar();
  Effects.Create();
}

void VHPlayerView::Hide() {
  if (!_ModelTr) return;
  _Look.HideOutline();
  Effects.DestroyAll();
  VHUICharInfoBar::GiveBack(_InfoBar);
  _InfoBar = nullptr;
  // The model is let go here before the cache takes it; the pointers are cleared after, since it
  // no longer belongs to this player.
  _Model.Park();
  Motion.Take(nullptr);
  _Player.Game().PCCache.DespawnPCObject(*_ModelTr);
  _ModelTr = nullptr;
  _PartsTr = nullptr;
  _LODs.clear();
}

void VHPlayerView::Destroy() {
  if (!_ModelTr) return;
  _Look.HideOutline();
  Effects.DestroyAll();
  VHUICharInfoBar::GiveBack(_InfoBar);
  _InfoBar = nullptr;
  _Model.Destroy();
  SafeDestroy(&_ModelTr->Owner());
  _ModelTr = nullptr;
}

bool VHPlayerView::LoadModel() {
  // True means that nothing is left to do, not that parts were loaded. With false here, Show's
  // loop would not end for a local player without valid state.
  if (!_ModelTr || !_Player.ValidState) return true;
  if (!_Model.LoadModel()) return false;
  RenewRenderers();
  return true;
}

void VHPlayerView::ResetEquipItem(int equipSlotID) {
  if (!_ModelTr) return;
  // The uniform covers the other slots, so a change there needs no reload.
  if (_Model.IsUniform && !IsOneOf(equipSlotID, _00_PET, _05_WEAPON, _17_GUILD_MARK)) return;
  TakeLook();
  _Model.ResetEquipItem(equipSlotID);
  RenewRenderers();
}

// What has come last follows the present state too.
void VHPlayerView::RenewRenderers() {
  _ModelTr->Owner().SetLayer(_Player.Owner().Layer(), true);
  const VHPetActor* pet = _Model.PetActor();
  _Look.Renew(_ModelTr->Owner(), pet ? &pet->Owner() : nullptr);
  std::vector<VHActorLOD*> lods;
  _PartsTr->CollectComponents(lods);
  _LODs.assign(lods.begin(), lods.end());
  // SetLODLevel ignores a level it already has, so the field is set to -1 first: with level 2 the
  // exchange leaves -1, 2 differs from it, and the new parts are told 2. If the level was -1
  // itself, nothing is passed on.
  const int level = std::exchange(_LODLevel, -1);
  SetLODLevel(level);
  const G_OBJECT_FOR_AVATAR& record = _Player.AvatarInfo;
  Effects.SetTribeMasterEffect(VHTribeUtil::CheckIfPCIsTribeMaster(record));
}

// ---- Motions

void VHPlayerView::PLAY_MOTION(int actionIndex) {
  const G_OBJECT_FOR_AVATAR& record = _Player.AvatarInfo;
  const int tribe = _Player.IsGM() ? 1 : record.PureTribe();
  const VH_PC_ANIM_DATA& motion =
      VHAvatarModel::MotionOf(tribe, _Player.IsGM() ? 1 : record.mGender, actionIndex);
  const bool starts = Motion.Play(motion, VHAssetServer::GetPCAnimClip,
                                  "VHPlayerActor.PLAY_MOTION> Failed to AddClip");
  // If nothing starts, the rate, effect and sound of the present motion are left alone.
  if (!starts) return;
  const float speed = _Player.Action().mSpeed;
  // The fast run's animation follows the ground speed: 7 gives 1, 12 gives 1 + 5 * 0.025 = 1.125,
  // and from 15 on it is 1.5 flat. Just below 15 it is about 1.2, so the rate jumps there.
  const float runRate = speed >= 15 ? 1.5f : 1 + (speed - 7) * 0.125f * 0.2f;
  _Model.Anim()->SetSpeed(actionIndex == kFastRun ? runRate : 1);
  _Model.Anim()->SetEnabled(actionIndex != kHeld);
  Effects.PLAY_MOTION_EFFECT(actionIndex, motion.mEffectID);
  PlaySound(actionIndex, motion.mSoundID);
}

void VHPlayerView::PlaySound(int motionIndex, int soundID) {
  const VHWorldSound& sound = _Player.Game().Sound;
  // Comes before the soundID test, since this sound is chosen by tribe and gender and not by the
  // motion's own entry.
  if (_Player.IsMyPlayer() && motionIndex == kFastRun) return PLAY_FAST_RUN_SOUND();
  if (soundID <= 0 || _Player.IsGMAndHiddenState()) return;
  if (_Player.IsMyPlayer())
    sound.PLAY_MY_PLAYER_SOUND(soundID);
  else
    sound.PLAY_SOUND_3D(soundID, _Player.GetCoord1());
}

void VHPlayerView::PLAY_FAST_RUN_SOUND() {
  constexpr double kLength = 1.5;
  const double now = engine::TheClock().UnscaledTime();
  // The joystick asks for this at each fast-run turn it sends, so calls within 1.5 s of the last
  // sound are dropped to keep it from overlapping itself.
  if (!_Player.IsMyPlayer() || now - _FastRunSoundPlayTime < kLength) return;
  _FastRunSoundPlayTime = now;
  VHSoundManager::PLAY_SOUND(
      VHSoundID::GetPCFastRunSoundID(_Player.AvatarInfo.PureTribe(), _Player.AvatarInfo.mGender),
      0.5f);
}

// ---- The name

void VHPlayerView::ResetInfoBar() {
  _InfoBar = VHUICharInfoBar::Take<VHUIPCInfoBar>(kInfoBar);
  if (!_InfoBar) return;
  _InfoBar->ResetInfo(_Player);
  // Bars are taken and given back, so white is set first, lest a leader's colour stay from an
  // earlier use.
  _InfoBar->SetNameColor({1, 1, 1, 1});
  _InfoBar->SetName(BarText());
  if (VHZoneUtil::IsZone94Type(VHZoneUtil::CurZoneType()) && !State::NT_1_LeaderName.empty() &&
      _Player.AvatarInfo.mAvatarName == State::NT_1_LeaderName)
    _InfoBar->SetNameColor(kLeaderName);
}

std::string VHPlayerView::BarText() const {
  const std::string& name = _Player.AvatarInfo.mAvatarName;
  const VHEnum::E_ZONE_TYPE zone = VHZoneUtil::CurZoneType();
  // The order decides: a GM is named even where others are anonymous, and a trade field returns
  // before a name can turn red.
  if (_Player.IsGM()) return "<color=#81c147>[GM] " + name + "</color>";
  if (VHZoneUtil::IsTradeField(zone)) return name;
  if (VHZoneUtil::IsMootoZone(zone)) {  // nobody knows whom they fight
    const std::string anonymous = VHStringTable::Get(97111_str);
    return name == State::CUR_AVATAR().mAvatarName ? anonymous : Red(anonymous);
  }
  return IsEnemy() ? Red(name) : name;
}

bool VHPlayerView::IsEnemy() const {
  return VHZoneUtil::IsWorldWarZone()
             ? _Player.CountryCode != static_cast<int>(State::COUNTRY_CODE)
             : _Player.AvatarInfo.RealTribe() != State::CUR_AVATAR().RealTribe();
}

void VHPlayerView::RefreshTribeUI() {
  if (_InfoBar) _InfoBar->RefreshTribeUI();
}

void VHPlayerView::SetActiveLockOnIcon(bool val) {
  if (_InfoBar && _InfoBar->IsActiveLockOnIcon() != val) _InfoBar->SetActiveLockOnIcon(val);
}

// In jumps and high strikes the name goes up with the body.
bool VHPlayerView::IsOffItsFeet() const {
  // Two of the actions have numbers that depend on the weapon: mWeapon 2 gives 78 and 83.
  const int action = _Player.GetActionIndex(), weapon = 10 * _Player.AvatarInfo.mWeapon;
  return IsBetween(action, 51, 54) || IsBetween(action, 96, 99) ||
         IsOneOf(action, weapon + 58, weapon + 63);
}

void VHPlayerView::UpdateInfoBarPos() {
  if (!_InfoBar) return;
  if (_Player.IsGMAndHiddenState()) return _InfoBar->Show(false);
  // Over the shown body, which may still glide to where the player is.
  engine::Vec3 head =
      _Player.Owner().LocalPosition() + engine::Vec3{0, VHPlayerActor::OBJECT_HEIGHT, 0};
  const VHPCSkeleton* skeleton = Skeleton();
  // Only the height follows the skeleton, and only for the local player: 0.9 above Bip01 takes the
  // place of the fixed OBJECT_HEIGHT.
  if (_Player.IsMyPlayer() && skeleton && skeleton->Bip01 && IsOffItsFeet())
    head.y = skeleton->Bip01->WorldPosition().y + 0.9f;
  _InfoBar->ShowOver(head + engine::Vec3{0, 0.3f, 0});
}

// ---- Distance

void VHPlayerView::UpdateShadowCastingMode(int flag, bool val) {
  _Look.CastShadows(flag, val);
}

void VHPlayerView::SetLODLevel(int level) {
  if (level == _LODLevel) return;
  // Kept even while no parts are loaded, for RenewRenderers hands it to those that come later.
  _LODLevel = level;
  for (const auto& lod : _LODs)
    if (lod) lod->SetLOD(level);
}

void VHPlayerView::ActivateParts(bool val) {
  if (_PartsTr) _PartsTr->SetActive(val);
}

void VHPlayerView::SelectedAsTarget(int param) {
  _Look.ShowOutline(param == 2 ? TargetOutline::RED : TargetOutline::YELLOW);
}
