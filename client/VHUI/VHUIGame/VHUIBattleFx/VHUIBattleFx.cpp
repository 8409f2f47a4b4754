/*
 * Shows short battle texts from pooled objects. Show looks the kind up in kKinds, fetches an
 * object for its asset and calls the virtual Activate, which places it, starts its clip and notes
 * the time. OnUpdate compares that time with the clip length read in OnCreated, and Deactivate
 * then hands the object back to the pool for the next Show.
 */
#include "client/VHUI/VHUIGame/VHUIBattleFx/VHUIBattleFx.h"

#include <cmath>

#include "client/VHAsset/VHAssetServer.h"
#include "client/VHCommon/VHObjectPool/VHObjectPool.h"
#include "client/VHGame/VHInfoBar/VHPlaceOver.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"
#include "engine/base/Format.h"

COMPONENT(VHUIBattleFx);
COMPONENT(VHUIBattleFx_Kill);
COMPONENT(VHUIBattleFx_Miss);
COMPONENT(VHUIBattleFx_Hit);
COMPONENT(VHUIBattleFx_CriticalHit);
COMPONENT(VHUIBattleFx_Damage);
COMPONENT(VHUIBattleFx_Exp);
COMPONENT(VHUIBattleFx_Silver);
COMPONENT(VHUIBattleFx_JumHyeol);
COMPONENT(VHUIBattleFx_HaHyeol);

// One row for each kind; height is added to the y of the world position, and hasValue makes Show
// drop the text when its number isn't positive.
static constexpr struct {
  IVHGameUI::BattleFx kind;
  int assetID;
  float height;
  bool hasValue = false;
} kKinds[] = {
    {IVHGameUI::BattleFx::Hit, 1010, 1.7f, true},
    {IVHGameUI::BattleFx::CriticalHit, 1011, 1.7f, true},
    {IVHGameUI::BattleFx::Damage, 1012, 1, true},
    {IVHGameUI::BattleFx::Exp, 1013, 0.5f, true},
    {IVHGameUI::BattleFx::Kill, 1014, 1.7f},
    {IVHGameUI::BattleFx::JumHyeol, 1015, 1.7f},
    {IVHGameUI::BattleFx::HaHyeol, 1016, 1.7f},
    {IVHGameUI::BattleFx::Miss, 1017, 1.8f},
    {IVHGameUI::BattleFx::Kill_NPC, 1018, 1.7f},
    {IVHGameUI::BattleFx::ReflectByHit, 1019, 1.8f},
    {IVHGameUI::BattleFx::Reflect, 1020, 1.8f},
    {IVHGameUI::BattleFx::Silver, 1021, 0, true},
};

void VHUIBattleFx::Show(IVHGameUI::BattleFx kind, float val, engine::Vec3 pos) {
  for (const auto& row : kKinds) {
    if (row.kind != kind) continue;
    // Rounding up keeps small values visible: 0.2 shows as 1, while 0 or -0.5 gives 0 and shows
    // nothing.
    const int number = row.hasValue ? Truncated(std::ceil(val)) : 0;
    if (row.hasValue && number <= 0) return;
    engine::GameObject* object = VHAssetServer::CreateBattleFx(row.assetID);
    if (auto* fx = object ? object->GetComponent<VHUIBattleFx>() : nullptr)
      fx->Activate(number, pos + engine::Vec3{0, row.height, 0});
  }
}

void VHUIBattleFx::Fields(engine::FieldVisitor& f) {
  f(FIELD(Anim));
}

void VHUIBattleFx::OnCreated() {
  // Without a clip the length stays 0, so the object goes back at the first update after its
  // start.
  if (const auto clip = Anim ? Anim->Current() : nullptr) _AnimLength = clip->length;
}

void VHUIBattleFx::Activate(int, engine::Vec3 pos) {
  Owner().SetActive(true);
  // If it can't be placed, it is moved far off the screen but still plays, so that OnUpdate
  // returns it to the pool in the usual way.
  if (!VHPlaceOver(Owner(), pos)) Owner().Rect().position = {-9999, -9999};
  if (Anim) Anim->Play();
  _AnimStartTime = engine::TheClock().UnscaledTime();
  _State = E_STATE::PLAYING;
}

void VHUIBattleFx::OnUpdate() {
  if (_State == E_STATE::PLAYING &&
      engine::TheClock().UnscaledTime() - _AnimStartTime > _AnimLength)
    Deactivate();
}

void VHUIBattleFx::Deactivate() {
  if (Anim) Anim->Stop();
  // Set before the object goes back, so that a further update can't return it a second time.
  _State = E_STATE::READY;
  VHObjectPool::DespawnObject(this);
}

void VHUIBattleFx_Hit::Fields(engine::FieldVisitor& f) {
  VHUIBattleFx::Fields(f);
  f(FIELD(_Text));
}

void VHUIBattleFx_Hit::Activate(int val, engine::Vec3 pos) {
  VHUIBattleFx::Activate(val, pos);
  // Without a caption 1500 shows as the grouped number alone; with one it follows the caption and
  // a plus sign.
  _Text->Set(_Caption == 0 ? engine::Format("{0:n0}", val)
                           : engine::Format("{0} +{1:n0}", VHStringTable::Get(_Caption), val));
}

void VHUIBattleFx_JumHyeol::Fields(engine::FieldVisitor& f) {
  VHUIBattleFx::Fields(f);
  f(FIELD(_LocalImgs), 2);
}

void VHUIBattleFx_JumHyeol::OnCreated() {
  VHUIBattleFx::OnCreated();
  // Country code 0 picks picture 0, and any other code picks picture 1.
  const int shown = static_cast<int>(VH_GLOBAL_DATA::COUNTRY_CODE) != 0;
  for (int i = 0; i < std::ssize(_LocalImgs); ++i) _LocalImgs[i]->SetActive(i == shown);
}
