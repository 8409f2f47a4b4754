/*
 * Keeps one list of places and one choice, and holds the rows, the map and the buttons in step
 * with them. Changing the tab builds a new list and drops the choice; a tap on a row, an icon or
 * the open map sets it. The choice is a copy, so it doesn't depend on the list it came from.
 * Walking and warping both check it with VHTravelRules and then hand it to AutoMove. Initialize
 * must run before the dialog is used, since it fetches the moves that the lists and the map are
 * made from.
 */
#include "client/VHUI/VHUIGame/VHUIZoneInfo/VHUIZoneInfoDlg.h"

#include <algorithm>

#include "client/VHDefine/VHStrID.h"
#include "client/VHGame/VHGame.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHUI/VHUICommon/VHUIScene.h"
#include "client/VHUI/VHUIGame/VHUIZoneInfo/VHTravelRules.h"

COMPONENT(VHUIZoneInfoCellView);
COMPONENT(VHUIZoneInfoDlg);

using E_DEST = VHUIZoneInfo::E_DEST;

// ---- A row

void VHUIZoneInfoCellView::Fields(engine::FieldVisitor& f) {
  f(FIELD(Button));
  f(FIELD(ButtonBG));
  f(FIELD(IconObj));
  f(FIELD(Icon));
  f(FIELD(NameLbl));
  f(FIELD(ZoneTypeObj));
  f(FIELD(ZoneTypeTxt));
}

// Sets each widget whether it is shown or not, so that nothing remains of an entry the row held
// before. A missing entry is drawn as a default VHUIZoneInfo: the usual background, no icon and an
// empty name.
void VHUIZoneInfoCellView::SetItem(VHUIZoneInfoDlg* owner, int index, const VHUIZoneInfo* info) {
  static const VHUIZoneInfo kNothing;
  const VHUIZoneInfo& shown = info ? *info : kNothing;
  const bool isHeading = shown.ZoneNumber == VHUIZoneInfo::HEADING;
  Button->Owner().SetActive(!isHeading);
  // The index is bound anew each time, because the same row may later stand for another place in
  // the list.
  Button->onClick = [owner, index] { owner->OnZoneInfoCellViewClick(index); };
  ButtonBG[0]->SetActive(!isHeading && !shown.IsSelected);
  ButtonBG[1]->SetActive(!isHeading && shown.IsSelected);
  ZoneTypeObj->SetActive(isHeading);
  ZoneTypeTxt->Set(isHeading ? shown.ZoneName : "");

  const bool isHere = shown.DestType == E_DEST::NPC || shown.DestType == E_DEST::MONSTER;
  for (const bool here : {true, false}) {
    engine::Text& label = *NameLbl[here ? 0 : 1];
    label.Owner().SetActive(here == isHere);
    label.Set(here == isHere && !isHeading ? shown.ZoneName : "");
  }
  IconObj->SetActive(shown.IconType != VHUIZoneInfo::NO_ICON);
  // Icon types start at 1 and the array at 0, so BOSS_ICON, which is 3, lights Icon[2]; NO_ICON
  // matches none.
  for (int i = 0; i < std::ssize(Icon); ++i) Icon[i]->Owner().SetActive(i + 1 == shown.IconType);
}

// ---- The dialog

void VHUIZoneInfoDlg::Fields(engine::FieldVisitor& f) {
  f(FIELD(MapPanel));
  f(FIELD(CloseBtn));
  f(FIELD(MoveBtn));
  f(FIELD(WarpBtn));
  f(FIELD(TabSelImgTr));
  f(FIELD(NPCTabBtn));
  f(FIELD(MonsterTabBtn));
  f(FIELD(MapTabBtn));
  f(FIELD(EmptyObj));
  f(FIELD(_Scroller));
  f(FIELD(_Row));
  f(FIELD(CellSize));
}

void VHUIZoneInfoDlg::OnCreated() {
  CloseBtn->onClick = [this] { Close(); };
  MoveBtn->onClick = [this] { OnMoveBtnClick(); };
  WarpBtn->onClick = [this] { OnWarpBtnClick(); };
  NPCTabBtn->onClick = [this] { OnNPCTabBtnClick(); };
  MonsterTabBtn->onClick = [this] { OnMonsterTabBtnClick(); };
  MapTabBtn->onClick = [this] { OnMapTabBtnClick(); };
  _Scroller->SetSource(this);
}

void VHUIZoneInfoDlg::RegisterMsgListeners(VHMsnLRT val) {
  VHMessenger<int>::RegisterListener(val, VHMsgID::R_ZONE_TELEPORT_OK,
                                     {this, &VHUIZoneInfoDlg::R_ZONE_TELEPORT_OK});
}

// The list of NPCs finds out where they stand: the map shows them there.
void VHUIZoneInfoDlg::Initialize() {
  VHZoneMoveDataTable::TRY_GET_ZONE_MOVE_DATA(VH_GLOBAL_DATA::CUR_ZONE_NUMBER, _ZoneMoveDataList);
  // Without this, a second call while the NPC tab is open would return early from
  // ResetDestZoneInfoList and keep rows made from the old moves.
  _CurTabIdx = NO_TAB;
  ResetDestZoneInfoList(NPC_TAB);
  MapPanel->Initialize(this);
}

void VHUIZoneInfoDlg::Open() {
  Owner().SetActive(true);
  MapPanel->ResetPanel();
}

bool VHUIZoneInfoDlg::OnABB() {
  Close();
  return true;
}

void VHUIZoneInfoDlg::R_ZONE_TELEPORT_OK(int result) {
  if (result == 0)
    Close();
  else
    VHUIScene::Current()->ShowCommonMsg(VHStringTable::Get(11202_str));
}

// ---- The list

void VHUIZoneInfoDlg::ResetDestZoneInfoList(E_TAB tab) {
  constexpr float kMarkAt[] = {18, 120, 228};
  // A tap on the open tab changes nothing, so the choice and the marked row survive it. Past this
  // line both are dropped.
  if (tab == _CurTabIdx) return;
  _CurTabIdx = tab;
  _MoveDestInfo = {};
  // On the first call this runs before MapPanel->Initialize, so it has to work on a map that has
  // no icons yet.
  MapPanel->DeselectMapObjIcon();
  // The tab is the index here: MONSTER_TAB, 1, puts the mark at 120. NO_TAB must never be passed,
  // as -1 lies outside the array.
  TabSelImgTr->Rect().position.x = kMarkAt[tab];
  _DestZoneInfoList = tab == NPC_TAB       ? VHUIZoneInfo::NPCs(_ZoneMoveDataList)
                      : tab == MONSTER_TAB ? VHUIZoneInfo::Monsters(_ZoneMoveDataList)
                                           : VHUIZoneInfo::OtherZones();
  EmptyObj->SetActive(_DestZoneInfoList.empty());
  _Scroller->Reload();
}

engine::Component* VHUIZoneInfoDlg::GetCellView(int index) {
  VHUIZoneInfoCellView* row = _Scroller->TakeRow(_Row);
  const bool isThere = index >= 0 && index < GetNumberOfCells();
  row->SetItem(this, index, isThere ? &_DestZoneInfoList[index] : nullptr);
  return row;
}

// ---- Choosing

void VHUIZoneInfoDlg::Select(int index) {
  // Marks at most one row. An index outside the list, such as -1, clears all marks but leaves
  // _MoveDestInfo as it was, so the caller must set that itself.
  for (int i = 0; i < GetNumberOfCells(); ++i) _DestZoneInfoList[i].IsSelected = i == index;
  if (index >= 0 && index < GetNumberOfCells()) _MoveDestInfo = _DestZoneInfoList[index];
}

void VHUIZoneInfoDlg::OnZoneInfoCellViewClick(int index) {
  if (index < 0 || index >= GetNumberOfCells()) return;
  Select(index);
  _Scroller->ReloadInPlace();
  MapPanel->FocusMapObjIcon(_MoveDestInfo.Key);
}

void VHUIZoneInfoDlg::OnMapObjIconClick(int objType, int key) {
  // The tab has to change first, since the key is looked for in the list now shown. If the tab was
  // already open and the key isn't in it, the earlier choice stays.
  ResetDestZoneInfoList(objType == 0 ? NPC_TAB : MONSTER_TAB);
  const auto found = std::ranges::find(_DestZoneInfoList, key, &VHUIZoneInfo::Key);
  if (found == _DestZoneInfoList.end()) return;
  const int index = static_cast<int>(found - _DestZoneInfoList.begin());
  Select(index);
  _Scroller->ReloadAt(index);
}

void VHUIZoneInfoDlg::OnMapClick(float x, float y, float z) {
  Select(-1);
  _Scroller->ReloadInPlace();
  MapPanel->DeselectMapObjIcon();
  // Starting from an empty record clears what an earlier choice left, such as its key, name and
  // level limit. ZoneNumber becomes 0, which means this zone.
  _MoveDestInfo = {};
  _MoveDestInfo.DestType = E_DEST::PICK_POS;
  _MoveDestInfo.DestObjIndex = VHAutoMove::MINI_MAP;
  _MoveDestInfo.DestPos = {x, y, z};
}

// ---- Going there

static void Go(const VHUIZoneInfo& to, bool immediately) {
  VHGame::Instance->AutoMove.AUTO_MOVE_MY_PLAYER(to.DestType, to.InfoIndex, to.ZoneNumber,
                                                 to.DestObjIndex, to.DestPos, false, immediately);
}

void VHUIZoneInfoDlg::OnMoveBtnClick() {
  // A refusal is the ID of the text to show, and 0 means that the player may go.
  if (const int refusal = VHTravelRules::WalkRefusal(_MoveDestInfo))
    return VHUIScene::Current()->ShowCommonMsg(VHStringTable::Get(refusal));
  Go(_MoveDestInfo, false);
  Close();
}

void VHUIZoneInfoDlg::OnWarpBtnClick() {
  VHUIScene& scene = *VHUIScene::Current();
  const int refusal = VHTravelRules::WarpRefusal(_MoveDestInfo);
  if (refusal == VHTravelRules::UNKNOWN_ZONE)
    return scene.ShowErrorMsg(VHStringTable::Get(refusal));
  if (refusal) return scene.ShowCommonMsg(VHStringTable::Get(refusal));
  // The box answers later, so it gets its own copy of the choice: another tap meanwhile can't
  // change where the player goes. The game may also have ended by then, hence the test of the
  // instance. The dialog stays open until R_ZONE_TELEPORT_OK reports 0.
  scene.OpenYesNoMsgBox(VHStringTable::Get(11210_str), 0,
                        [to = _MoveDestInfo](VHUIMsgBox&, int button) {
                          if (button == VHUIMsgBox::BT_YES && VHGame::Instance) Go(to, true);
                        });
}
