#pragma once

#include <array>
#include <unordered_map>

#include "client/VHCommon/VHMessenger/VHMessenger.h"
#include "client/VHUI/VHUICommon/VHUIButton.h"
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIMiniMapPanel/VHMapProjection.h"

class VHUIZIMapPanel;
class VHUIZoneInfoDlg;

// An NPC or a kind of monsters on the map, to be tapped. A drag that begins here moves the map.
class VHUIZoneObjIconButton : public engine::Component, public engine::PointerHandler {
 public:
  void Fields(engine::FieldVisitor& f) { f(FIELD(_IconImg)); }
  void OnCreated() override { _DefaultColor = _IconImg->color; }
  void OnPointerDown(const engine::Pointer& p) override;
  void OnPointerUp(const engine::Pointer& p) override;
  void OnPointerClick(const engine::Pointer& p) override;
  void Select(bool val);

  engine::Ref<engine::Image> _IconImg;
  int ObjType = 0;  // 0 NPC, 1 monster
  int Key = 0;
  engine::Ref<VHUIZIMapPanel> _Owner;

 private:
  engine::Color _DefaultColor;
};

// The large map of the zone, to be dragged and zoomed. A tap on it chooses a place, one on an icon
// who is meant.
class VHUIZIMapPanel : public engine::Component, public VHListener, public engine::PointerHandler {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void OnDestroyed() override { RegisterMsgListeners(VHMsnLRT::REMOVE_LISTENER); }
  void OnUpdate() override;
  void OnDisabled() override { _PressedBy = NO_FINGER; }
  void OnPointerDown(const engine::Pointer& p) override;
  void OnPointerUp(const engine::Pointer& p) override;
  void OnPointerClick(const engine::Pointer& p) override;

  void Initialize(VHUIZoneInfoDlg* owner);  // once, when the moves of the zone are known
  void ResetPanel();                        // at each opening
  void FocusMapObjIcon(int key);            // 0: none
  void DeselectMapObjIcon();

  // For the icons: the end of a drag is no tap.
  bool IsTap(const engine::Pointer& p) const;
  void OnIconClick(VHUIZoneObjIconButton& icon);

  template <class T>
  using Ref = engine::Ref<T>;
  using Widget = Ref<engine::GameObject>;

  Ref<engine::Text> MapNameLbl;
  Widget MapScaleTr, MapPosTr;  // each holds the next: scale, place, then picture and icons
  Ref<engine::RawImage> MapImg;
  Widget IconParent, PickIconTr, MyCharIconTr, FieldBossIsAliveIco;
  Widget MonsterIcon, BossIcon, NPCIcon, PortalIcon;  // originals
  std::array<Widget, 4> TribeStoneIconsTr;
  std::array<Widget, 2> QuestIconTr;  // a quest to take, and one to end
  Ref<VHUIButton> ZoomInBtn, ZoomOutBtn;

 private:
  void RegisterMsgListeners(VHMsnLRT val);
  void R_QUEST_INFO(int) { ResetQuestIcon(); }
  void ResetQuestIcon();
  void ResetTribeStoneIcon();
  void CreateMapObjIcons();
  void CreatePortalIcons();
  VHUIZoneObjIconButton* CreateIcon(const Widget& original);
  void Select(VHUIZoneObjIconButton* icon);
  void Place(engine::GameObject& icon, engine::Vec3 worldPos) const;

  void Zoom(float step);
  void RecalcMinMaxPos();
  void AdjustTargetPos();
  void JumpToTarget();
  void UpdateMapPos();
  void UpdateMyCharIconPos();
  void ProcessDrag();

  VHMapProjection _Projection;
  Ref<VHUIZoneInfoDlg> _Owner;
  float _MapScale = 1;
  engine::Vec2 _MapMinPos, _MapMaxPos;  // limits of the place
  engine::Vec2 _TargetPos;              // where the map glides to
  bool _MapPosDirty = false;            // it glides

  static constexpr int NO_FINGER = -1;
  int _PressedBy = NO_FINGER;
  engine::Vec2 _PointDownPos;

  std::unordered_map<int, Ref<VHUIZoneObjIconButton>> _MapObjIconBtnDic;  // by key
  Ref<VHUIZoneObjIconButton> _PrevSelIcon;
  engine::Vec3 _PrevMyCharPos{-9999, 0, 9999};
  float _CurIconFront = 0;
};
