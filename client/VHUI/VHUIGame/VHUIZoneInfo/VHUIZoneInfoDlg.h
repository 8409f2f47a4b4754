#pragma once

#include "client/VHCommon/VHMessenger/VHListening.h"
#include "client/VHUI/VHUICommon/VHUIWindow.h"
#include "client/VHUI/VHUIGame/VHUIZoneInfo/VHUIZIMapPanel.h"
#include "client/VHUI/VHUIGame/VHUIZoneInfo/VHUIZoneInfo.h"
#include "engine/ui/ListView.h"

class VHUIZoneInfoCellView : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  void SetItem(VHUIZoneInfoDlg* owner, int index, const VHUIZoneInfo* info);  // null: empty

  using Widget = engine::Ref<engine::GameObject>;
  engine::Ref<VHUIButton> Button;
  std::array<Widget, 2> ButtonBG;  // usual, and selected
  Widget IconObj;
  std::array<engine::Ref<engine::Image>, 4> Icon;    // NPC, monster, boss; the last never shows
  std::array<engine::Ref<engine::Text>, 2> NameLbl;  // in this zone, and of other zones
  Widget ZoneTypeObj;                                // a heading
  engine::Ref<engine::Text> ZoneTypeTxt;
};

// Where to go: the zone's map beside lists of its NPCs, its monsters and the other zones. The player
// walks there, or a scroll takes them. The HUD keeps it, with its choice, and only hides it.
class VHUIZoneInfoDlg : public VHListening<VHUIWindow>, public engine::ListSource {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  bool OnABB() override;

  void Initialize();  // once, when the player is in the zone
  void Open();
  void Close() { Owner().SetActive(false); }

  void OnNPCTabBtnClick() { ResetDestZoneInfoList(NPC_TAB); }
  void OnMonsterTabBtnClick() { ResetDestZoneInfoList(MONSTER_TAB); }
  void OnMapTabBtnClick() { ResetDestZoneInfoList(ZONE_TAB); }

  // For the map and the rows
  const VHUIZoneInfo::Moves& ZoneMoveDataList() const { return _ZoneMoveDataList; }
  void OnMapClick(float x, float y, float z);
  void OnMapObjIconClick(int objType, int key);
  void OnZoneInfoCellViewClick(int index);

  int GetNumberOfCells() override { return static_cast<int>(_DestZoneInfoList.size()); }
  float GetCellViewSize(int) override { return CellSize; }
  engine::Component* GetCellView(int index) override;

  engine::Ref<VHUIZIMapPanel> MapPanel;
  engine::Ref<VHUIButton> CloseBtn, MoveBtn, WarpBtn, NPCTabBtn, MonsterTabBtn, MapTabBtn;
  engine::Ref<engine::GameObject> TabSelImgTr, EmptyObj;
  engine::Ref<engine::ListView> _Scroller;
  engine::Ref<VHUIZoneInfoCellView> _Row;
  float CellSize = 53;

 private:
  enum E_TAB { NO_TAB = -1, NPC_TAB = 0, MONSTER_TAB = 1, ZONE_TAB = 2 };

  void RegisterMsgListeners(VHMsnLRT val) override;
  void R_ZONE_TELEPORT_OK(int result);
  void ResetDestZoneInfoList(E_TAB tab);
  void Select(int index);  // -1: none
  void OnMoveBtnClick();
  void OnWarpBtnClick();

  VHUIZoneInfo _MoveDestInfo;  // the choice
  VHUIZoneInfo::Moves _ZoneMoveDataList;
  std::vector<VHUIZoneInfo> _DestZoneInfoList;  // as shown
  E_TAB _CurTabIdx = NO_TAB;
};
