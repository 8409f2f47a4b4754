/*
 * Keeps the player in the middle of the small map by sliding the zone's picture the other way.
 * Initialize loads the picture and sets up the projection from world to map; PostStartGame then
 * looks for the marks, and UpdateEx runs in each frame after that. The projection and the
 * picture's offset are shared by all the icons, which are placed by adding the two. Quest and
 * stone marks are searched for anew only on messages, while their remembered places are used
 * whenever the picture slides.
 */
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIMiniMapPanel/VHUIMiniMap.h"

#include "client/VHAsset/VHAssetServer.h"
#include "client/VHGame/VHGame.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIMiniMapPanel/VHMapMarks.h"
#include "client/VHUtils/VHContentUtils/VHUIUtil.h"

using State = VH_GLOBAL_DATA;

COMPONENT(VHUIMiniMap);

void VHUIMiniMap::Fields(engine::FieldVisitor& f) {
  f(FIELD(MiniMapImg));
  f(FIELD(MyCharIconTr));
  f(FIELD(PickIconTr));
  f(FIELD(QuestIcon));
  f(FIELD(TribeStoneIconsTr));
}

void VHUIMiniMap::RegisterMsgListeners(VHMsnLRT val) {
  VHMessenger<int>::RegisterListener(val, VHMsgID::R_QUEST_INFO,
                                     {this, &VHUIMiniMap::R_QUEST_INFO});
  VHMessenger<>::RegisterListener(val, VHMsgID::TRIBE_STONE_INFO_REFRESH,
                                  {this, &VHUIMiniMap::ResetTribeStones});
}

void VHUIMiniMap::Initialize() {
  MiniMapImg->texture = VHAssetServer::LoadMiniMapTexture(State::CUR_ZONE_MAP_INDEX);
  // Needs the picture's size as laid out, since the scale is that size divided by the terrain's.
  if (State::CUR_ZONE_DATA)
    _Projection = {*State::CUR_ZONE_DATA, engine::SizeOf(MiniMapImg->Owner())};
  PickIconTr->SetActive(false);
  QuestIcon->Owner().SetActive(false);
  for (const auto& stone : TribeStoneIconsTr) stone->SetActive(false);
}

void VHUIMiniMap::PostStartGame() {
  ResetQuestIcon();
  ResetTribeStones();
}

// ---- In each frame

void VHUIMiniMap::UpdateEx() {
  const VHGame& game = *VHGame::Instance;
  const engine::Vec3 me = game.MyPlayer->GetCoord1();
  // Height doesn't count, as the map is flat. The first position remembered is far outside, so
  // that the first frame slides the picture.
  if (me.x != _PrevMyPlayerPos.x || me.z != _PrevMyPlayerPos.z) {
    _PrevMyPlayerPos = me;
    SlidePicture();
  }
  if (const float yaw = game.MainCam->CurRot_y(); yaw != _PrevCamRotY) {
    _PrevCamRotY = yaw;
    MyCharIconTr->SetLocalRotation(engine::Quat::Euler({0, 0, -yaw}));
  }
  // Comes after the slide, because it uses the picture's new offset.
  PlacePickIcon();
}

void VHUIMiniMap::SlidePicture() {
  // A player at (30, -20) on the map moves the picture to (-30, 20), which brings his place to the
  // middle.
  _MapImgPos = _Projection.ToMap(_PrevMyPlayerPos) * -1;
  MiniMapImg->Owner().Rect().position = _MapImgPos;
  // Hidden icons may be left behind: they are placed again when they are shown.
  if (QuestIcon->Owner().IsActiveSelf()) Place(QuestIcon->Owner(), _QuestNPCPos);
  for (std::size_t i = 0; i < _TribeStonePos.size(); ++i)
    if (TribeStoneIconsTr[i]->IsActiveSelf()) Place(*TribeStoneIconsTr[i], _TribeStonePos[i]);
}

void VHUIMiniMap::PlacePickIcon() {
  const VHDT::AUTO_MOVE_INFO& info = State::AUTO_MOVE_INFO;
  // A walk to a picked place whose object is WORLD gets no icon here; other automatic walks do.
  const bool isTap = info.DestType == VHEnum::E_AUTO_MOVE_DEST_TYPE::PICK_POS &&
                     info.DestObjIndex == VHAutoMove::WORLD;
  PickIconTr->SetActive(info.IsAutoMoveState && !isTap);
  if (PickIconTr->IsActiveSelf()) Place(*PickIconTr, info.DestPos);
}

void VHUIMiniMap::Place(engine::GameObject& icon, engine::Vec3 worldPos) const {
  // With the picture at (-30, 20), a mark at (50, 10) on the map lands at (20, 30) from the
  // middle.
  icon.Rect().position = _Projection.ToMap(worldPos) + _MapImgPos;
}

// ---- Marks

void VHUIMiniMap::ResetQuestIcon() {
  constexpr int kStart = 100002, kEnd = 100003;  // icons
  const VHQuestMark quest = VHQuestMark::Find("VHUIMiniMap");
  QuestIcon->Owner().SetActive(quest.NPC);
  if (!quest.NPC) return;
  VHUIUtil::SetImageSprite(QuestIcon.Get(), quest.IsComplete ? kEnd : kStart);
  _QuestNPCPos = quest.NPC->GetCoord1();
  Place(QuestIcon->Owner(), _QuestNPCPos);
}

void VHUIMiniMap::ResetTribeStones() {
  const auto stones = VHFindTribeStones();
  for (std::size_t i = 0; i < stones.size(); ++i) {
    TribeStoneIconsTr[i]->SetActive(stones[i].has_value());
    // The remembered place of a missing stone is left stale, which does no harm while its icon is
    // hidden.
    if (!stones[i]) continue;
    _TribeStonePos[i] = *stones[i];
    Place(*TribeStoneIconsTr[i], _TribeStonePos[i]);
  }
}
