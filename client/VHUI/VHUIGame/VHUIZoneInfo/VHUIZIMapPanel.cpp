/*
 * Draws the zone's map with its icons, lets the player drag and zoom it, and turns taps into
 * destinations for the owning dialog. Initialize has to run first: it sets the owner, the picture
 * and the projection between world and map that all marks use. Focusing and dragging only set
 * _TargetPos, and OnUpdate glides the map there; zooming jumps at once. The picture moves against
 * the point it shows, so the target is a map position times -1.
 */
#include "client/VHUI/VHUIGame/VHUIZoneInfo/VHUIZIMapPanel.h"

#include <algorithm>
#include <cmath>

#include "client/VHAsset/VHAssetServer.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHGame/VHGame.h"
#include "client/VHGame/VHPhysics/VHPhysics.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHUI/VHUICommon/VHUIScene.h"
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIMiniMapPanel/VHMapMarks.h"
#include "client/VHUI/VHUIGame/VHUIZoneInfo/VHUIZoneInfoDlg.h"
#include "client/VHUtils/VHContentUtils/VHMonsterUtil.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"

using engine::GameObject;
using engine::Vec2;
using engine::Vec3;
using State = VH_GLOBAL_DATA;

COMPONENT(VHUIZoneObjIconButton);
COMPONENT(VHUIZIMapPanel);

// ---- An icon

void VHUIZoneObjIconButton::OnPointerDown(const engine::Pointer& p) {
  // A press on an icon is passed to the panel, so a drag can begin there and IsTap knows where the
  // finger went down.
  if (_Owner) _Owner->OnPointerDown(p);
}

void VHUIZoneObjIconButton::OnPointerUp(const engine::Pointer& p) {
  if (_Owner) _Owner->OnPointerUp(p);
}

void VHUIZoneObjIconButton::OnPointerClick(const engine::Pointer& p) {
  // A drag that ends on the icon is no choice; only a tap counts.
  if (_Owner && _Owner->IsTap(p)) _Owner->OnIconClick(*this);
}

void VHUIZoneObjIconButton::Select(bool val) {
  constexpr engine::Color kYellow{1, 0.92156863f, 0.015686275f, 1};
  _IconImg->color = val ? kYellow : _DefaultColor;
}

// ---- Set-up

void VHUIZIMapPanel::Fields(engine::FieldVisitor& f) {
  f(FIELD(MapNameLbl));
  f(FIELD(MapScaleTr));
  f(FIELD(MapPosTr));
  f(FIELD(MapImg));
  f(FIELD(IconParent));
  f(FIELD(PickIconTr));
  f(FIELD(MyCharIconTr));
  f(FIELD(FieldBossIsAliveIco));
  // An icon kind that isn't set is left out of the map: CreateIcon and CreatePortalIcons check for
  // it.
  f(FIELD(MonsterIcon), engine::optional);
  f(FIELD(BossIcon), engine::optional);
  f(FIELD(NPCIcon), engine::optional);
  f(FIELD(PortalIcon), engine::optional);
  f(FIELD(TribeStoneIconsTr));
  f(FIELD(QuestIconTr));
  f(FIELD(ZoomInBtn));
  f(FIELD(ZoomOutBtn));
}

void VHUIZIMapPanel::OnCreated() {
  constexpr float kStep = 0.1f;
  RegisterMsgListeners(VHMsnLRT::ADD_LISTENER);
  ZoomInBtn->onClick = [this] { Zoom(kStep); };
  ZoomOutBtn->onClick = [this] { Zoom(-kStep); };
}

void VHUIZIMapPanel::RegisterMsgListeners(VHMsnLRT val) {
  VHMessenger<int>::RegisterListener(val, VHMsgID::R_QUEST_INFO,
                                     {this, &VHUIZIMapPanel::R_QUEST_INFO});
  VHMessenger<>::RegisterListener(val, VHMsgID::TRIBE_STONE_INFO_REFRESH,
                                  {this, &VHUIZIMapPanel::ResetTribeStoneIcon});
}

void VHUIZIMapPanel::Initialize(VHUIZoneInfoDlg* owner) {
  _Owner = owner;
  const VH_ZONE_DATA* zone = nullptr;
  MapNameLbl->Set(VHZoneDataTable::TRY_GET_ZONE_DATA(State::CUR_ZONE_NUMBER, zone)
                      ? VHStringTable::Get(zone->mLoaclizationIndex)
                      : "");
  MapImg->texture = VHAssetServer::LoadMiniMapTexture(State::CUR_ZONE_MAP_INDEX);
  // Must come before the first ToMap or Place, which depend on it. Without zone data the
  // projection stays as it was.
  if (State::CUR_ZONE_DATA) _Projection = {*State::CUR_ZONE_DATA, engine::SizeOf(MapImg->Owner())};
  // A player at (30, -20) on the map gives (-30, 20), which brings that point to the panel's
  // middle.
  _TargetPos = _Projection.ToMap(VHGame::Instance->MyPlayer->GetCoord1()) * -1;
  JumpToTarget();

  CreateMapObjIcons();
  CreatePortalIcons();
  UpdateMyCharIconPos();
  // The arrow takes the player's facing at once here; UpdateMyCharIconPos would only turn it part
  // of the way.
  _CurIconFront = VHGame::Instance->MyPlayer->Action().mFront;
  MyCharIconTr->SetLocalRotation(engine::Quat::Euler({0, 0, -_CurIconFront}));
  ResetTribeStoneIcon();
  ResetQuestIcon();
  ResetPanel();
}

void VHUIZIMapPanel::ResetPanel() {
  PickIconTr->SetActive(false);
  FieldBossIsAliveIco->SetActive(State::CUR_ZONE_FIELD_BOSS_ALIVE);
}

// ---- Marks and icons

void VHUIZIMapPanel::Place(GameObject& icon, Vec3 worldPos) const {
  icon.Rect().position = _Projection.ToMap(worldPos);
}

void VHUIZIMapPanel::ResetTribeStoneIcon() {
  // The message can come while there is no game, and then there is nothing to look up.
  if (!VHGame::Instance) return;
  const auto stones = VHFindTribeStones();
  for (std::size_t i = 0; i < stones.size(); ++i) {
    // Stone i belongs to icon i, so there must be at least as many icons as stones. A missing
    // stone hides its icon.
    TribeStoneIconsTr[i]->SetActive(stones[i].has_value());
    if (stones[i]) Place(*TribeStoneIconsTr[i], *stones[i]);
  }
}

void VHUIZIMapPanel::ResetQuestIcon() {
  if (!VHGame::Instance) return;
  const VHQuestMark quest = VHQuestMark::Find("VHUIZIMapPanel");
  for (std::size_t i = 0; i < QuestIconTr.size(); ++i) {
    // Icon 1 is for a completed quest, icon 0 for one that isn't; without an NPC neither shows.
    const bool shown = quest.NPC && quest.IsComplete == (i == 1);
    QuestIconTr[i]->SetActive(shown);
    if (shown) Place(*QuestIconTr[i], quest.NPC->GetCoord1());
  }
}

VHUIZoneObjIconButton* VHUIZIMapPanel::CreateIcon(const Widget& original) {
  if (!original) return nullptr;
  GameObject& icon = engine::Instantiate(*original, IconParent.Get());
  icon.SetActive(true);
  auto* button = icon.GetComponent<VHUIZoneObjIconButton>();
  // A copy that lacks the button component is of no use as an icon, so it is removed again and the
  // caller gets null.
  if (!button) icon.Destroy();
  return button;
}

void VHUIZIMapPanel::CreateMapObjIcons() {
  using enum VHEnum::E_AUTO_MOVE_DEST_TYPE;
  _MapObjIconBtnDic.clear();
  for (const VH_ZONE_MOVE_DATA* move : _Owner->ZoneMoveDataList()) {
    const auto [type, index] = move->mAreaType;
    // Type 0 becomes an NPC icon and type 1 a monster's; the rest get none.
    if (type != 0 && type != 1) continue;
    const auto kind = type == 0 ? NPC : MONSTER;
    const int key = VHUIZoneInfo::GetMapObjKey(kind, move->mIndex);
    // For a key that occurs twice the first icon stays and the second entry is only logged.
    if (_MapObjIconBtnDic.contains(key)) {
      engine::LogError(
          engine::Format("VHUIZIMapPanel.CreateMapObjIcon> ObjIcon({0}, {1}) already exist!!",
                         static_cast<int>(kind), move->mIndex));
      continue;
    }
    // A monster takes the boss icon if its index is a boss's. If that icon isn't set there is no
    // falling back to the common one.
    VHUIZoneObjIconButton* icon = CreateIcon(type == 0                             ? NPCIcon
                                             : VHMonsterUtil::IsBossMonster(index) ? BossIcon
                                                                                   : MonsterIcon);
    if (!icon) continue;
    icon->_Owner = this;
    icon->ObjType = type;
    icon->Key = key;
    const auto& [x, y, z] = move->mAutoMove;
    Place(icon->Owner(), {x, y, z});
    _MapObjIconBtnDic[key] = icon;
  }
}

void VHUIZIMapPanel::CreatePortalIcons() {
  if (!PortalIcon) return;
  for (const auto& portal : VHGame::Instance->Portals.PortalInfos) {
    GameObject& icon = engine::Instantiate(*PortalIcon, IconParent.Get());
    icon.SetActive(true);
    Place(icon, portal.PortalData.mPos);
  }
}

// ---- Choosing

void VHUIZIMapPanel::Select(VHUIZoneObjIconButton* icon) {
  // Null clears the choice. Choosing the same icon again changes nothing, and at most one is lit
  // by this method.
  if (_PrevSelIcon == icon) return;
  if (_PrevSelIcon) _PrevSelIcon->Select(false);
  _PrevSelIcon = icon;
  if (icon) icon->Select(true);
}

void VHUIZIMapPanel::DeselectMapObjIcon() {
  Select(nullptr);
}

void VHUIZIMapPanel::FocusMapObjIcon(int key) {
  PickIconTr->SetActive(false);
  const auto found = _MapObjIconBtnDic.find(key);
  // An unknown key leaves the map and the chosen icon alone, though the pick mark is gone already.
  if (key <= 0 || found == _MapObjIconBtnDic.end()) return;
  _TargetPos = found->second->Owner().Rect().position * -1;
  AdjustTargetPos();
  _MapPosDirty = true;
  Select(found->second.Get());
}

void VHUIZIMapPanel::OnIconClick(VHUIZoneObjIconButton& icon) {
  PickIconTr->SetActive(false);
  _Owner->OnMapObjIconClick(icon.ObjType, icon.Key);
  // Comes after the dialog's handler, so this icon ends up lit even if the handler changed the
  // choice.
  Select(&icon);
}

bool VHUIZIMapPanel::IsTap(const engine::Pointer& p) const {
  constexpr float kReach = 12;  // pixels
  // Only the distance between press and release counts, not the way between them; exactly 12 is
  // still a tap.
  return (p.position - _PointDownPos).Length() <= kReach;
}

void VHUIZIMapPanel::OnPointerClick(const engine::Pointer& p) {
  constexpr float kFromAbove = 10'000;
  if (!IsTap(p)) return;
  // The point is taken in the icons' own space, so it fits both the projection and the pick mark
  // below.
  const Vec2 point = engine::ToLocalPoint(*IconParent, p.position);
  Vec3 place = _Projection.ToWorld(point);
  // The map gives only x and z; the height is looked up from far above and written to place.y.
  const bool isGround =
      VHPhysics::TRY_GET_Y_FROM_MINI_MAP_POINT(place.x, place.z, place.y, kFromAbove);
  // A limit of 0 or less means that the zone has none.
  const bool isTooHigh = State::CUR_ZONE_MAX_Y > 0 && place.y > State::CUR_ZONE_MAX_Y;
  // The order matters: place.y and the path check mean something only once ground was found.
  if (!isGround || isTooHigh || !VHGame::Instance->AutoMove.CheckIfMyPlayerCanGo(place))
    return VHUIScene::Current()->ShowCommonMsg(VHStringTable::Get(12789_str));
  PickIconTr->Rect().position = point;
  PickIconTr->SetActive(true);
  _Owner->OnMapClick(place.x, place.y, place.z);
}

// ---- Where the map lies

// So far may the picture's middle leave that of the panel.
void VHUIZIMapPanel::RecalcMinMaxPos() {
  constexpr float kSlack = 80;  // beyond the picture's edge
  const Vec2 mask = engine::SizeOf(Owner()), picture = engine::SizeOf(MapImg->Owner()) * _MapScale;
  const auto limit = [&](float inside, float whole) {
    // Divided by the scale because the map's position is counted before scaling. A picture 600
    // wide at scale 2 is 1200 on a panel of 400: (1200 - 400) * 0.5 / 2 + 80 = 280. A picture
    // smaller than the panel gets 0 and stays centred.
    return inside > whole ? 0 : (whole - inside) * 0.5f / _MapScale + kSlack;
  };
  _MapMaxPos = {limit(mask.x, picture.x), limit(mask.y, picture.y)};
  _MapMinPos = _MapMaxPos * -1;
}

void VHUIZIMapPanel::AdjustTargetPos() {
  RecalcMinMaxPos();  // the display may have turned
  _TargetPos = {std::clamp(_TargetPos.x, _MapMinPos.x, _MapMaxPos.x),
                std::clamp(_TargetPos.y, _MapMinPos.y, _MapMaxPos.y)};
}

void VHUIZIMapPanel::JumpToTarget() {
  AdjustTargetPos();
  MapPosTr->Rect().position = _TargetPos;
  _MapPosDirty = false;
}

void VHUIZIMapPanel::Zoom(float step) {
  constexpr float kLeast = 0.4f, kMost = 2;
  // The scale stops at the ends: 1.95 plus 0.1 gives 2.
  _MapScale = std::clamp(_MapScale + step, kLeast, kMost);
  MapScaleTr->SetLocalScale({_MapScale, _MapScale, _MapScale});
  // The limits depend on the scale, so the target is fitted to them again and taken without
  // gliding.
  JumpToTarget();
}

// ---- In each frame

void VHUIZIMapPanel::OnUpdate() {
  if (!_Owner || !VHGame::Instance) return;
  UpdateMapPos();
  UpdateMyCharIconPos();
  // Runs after the map was moved, so a drag shows from the next frame on.
  ProcessDrag();
}

void VHUIZIMapPanel::UpdateMapPos() {
  constexpr float kSpeed = 20, kNear = 0.1f;
  if (!_MapPosDirty) return;
  // The share of the remaining way for this frame: a third at 60 frames a second. From 0.05
  // seconds on it is 1, so a slow frame lands on the target and doesn't overshoot.
  const float part = std::clamp(engine::TheClock().DeltaTime() * kSpeed, 0.f, 1.f);
  Vec2& position = MapPosTr->Rect().position;
  position = position + (_TargetPos - position) * part;
  // A share of the rest never quite arrives, so the last bit is jumped, which also ends the
  // gliding.
  if ((_TargetPos - position).Length() < kNear) JumpToTarget();
}

// The arrow turns while the player moves, the shorter way round.
void VHUIZIMapPanel::UpdateMyCharIconPos() {
  constexpr float kSpeed = 10, kLeastTurn = 0.1f;
  const VHPlayerActor& me = *VHGame::Instance->MyPlayer;
  const Vec3 place = me.GetCoord1();
  // Standing still ends it here, so a turn on the spot doesn't turn the arrow. Height is ignored,
  // as the map is flat.
  if (place.x == _PrevMyCharPos.x && place.z == _PrevMyCharPos.z) return;
  _PrevMyCharPos = place;
  Place(*MyCharIconTr, place);
  // Brings the difference into -180 to 180: from 350 to 10 degrees it is 20, not -340.
  const float way = std::remainder(me.Action().mFront - _CurIconFront, 360.f);
  if (std::abs(way) <= kLeastTurn) return;
  _CurIconFront += way * std::clamp(engine::TheClock().DeltaTime() * kSpeed, 0.f, 1.f);
  MyCharIconTr->SetLocalRotation(engine::Quat::Euler({0, 0, -_CurIconFront}));
}

void VHUIZIMapPanel::OnPointerDown(const engine::Pointer& p) {
  // A later press takes over from an earlier finger, and from then on only its movement drags the
  // map.
  _PressedBy = p.id;
  _PointDownPos = p.position;
}

void VHUIZIMapPanel::OnPointerUp(const engine::Pointer&) {
  // Whichever finger is lifted, the drag is over.
  _PressedBy = NO_FINGER;
}

void VHUIZIMapPanel::ProcessDrag() {
  if (_PressedBy == NO_FINGER) return;
  for (const engine::Touch& touch : engine::TheInput().Touches()) {
    if (touch.id != _PressedBy || touch.moved == Vec2{}) continue;
    _TargetPos = _TargetPos + touch.moved;
    // Clamped with each movement, so pulling past the edge doesn't pile up a distance that must be
    // dragged back first.
    AdjustTargetPos();
    _MapPosDirty = true;
  }
}
