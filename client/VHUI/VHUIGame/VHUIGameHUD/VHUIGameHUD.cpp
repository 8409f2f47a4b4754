/*
 * Leads the HUD's panels and menus through the steps of entering and playing a zone, and passes on
 * messages that can change a mark of something new. Run calls one step on a list of panels and
 * skips the empty references, so the lists also decide which panels take part in a step and in
 * what order. The menus and the chat window aren't part of those lists and are called directly.
 * Initialize has to come first, since it links the chat parts and hands the main menu to the right
 * one.
 */
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIGameHUD.h"

#include "client/VHAsset/VHAssetServer.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHUtils/VHContentUtils/VHZoneUtil.h"
#include "engine/base/Log.h"

COMPONENT(VHUIGameHUD);

// Fields marked optional may be empty and need a test or Run. The others are used below without a
// test, so the layout has to supply them.
void VHUIGameHUD::Fields(engine::FieldVisitor& f) {
  f(FIELD(HUDObj));
  f(FIELD(HUDBlock));
  f(FIELD(MyCharInfoPanel), engine::optional);
  f(FIELD(ExpInfoPanel), engine::optional);
  f(FIELD(TargetInfoPanel), engine::optional);
  f(FIELD(MiniMapPanel), engine::optional);
  f(FIELD(HotKeyPanel), engine::optional);
  f(FIELD(SkillPanel), engine::optional);
  f(FIELD(AutoMoveMsg), engine::optional);
  f(FIELD(WarUIParent));
  f(FIELD(DungeonPanel), engine::optional);
  f(FIELD(DUNGEON_INFO), engine::optional);
  f(FIELD(QuestNoticeBox));
  f(FIELD(QuestDialogBox));
  f(FIELD(ChatPopupParent));
  f(FIELD(ChatPopup));
  f(FIELD(ChatBox));
  f(FIELD(MAIN_MENU));
  f(FIELD(LEFT_MENU));
  f(FIELD(RIGHT_MENU));
  f(FIELD(ZoneInfoDlgParent));
}

void VHUIGameHUD::RegisterMsgListeners(VHMsnLRT val) {
  VHMessenger<>::RegisterListener(val, VHMsgID::UPDATE_NEW_MARKS,
                                  {this, &VHUIGameHUD::UPDATE_NEW_MARKS});
  VHRefMessenger1<int, int, ITEM_FACTOR>::RegisterListener(val, VHMsgID::R_INVENTORY_INFO,
                                                           {this, &VHUIGameHUD::R_INVENTORY_INFO});
  VHMessenger<int, int, int>::RegisterListener(val, VHMsgID::R_WEAPON_COLLECTION,
                                               {this, &VHUIGameHUD::R_WEAPON_COLLECTION});
}

// Runs a step of the panels that are there, in this order.
template <typename... Panel>
static void Run(void (VHUIHUDPanel::*step)(), const Panel&... panels) {
  ((panels ? (panels.Get()->*step)() : void()), ...);
}

void VHUIGameHUD::Initialize() {
  // The menus come before the panels; DUNGEON_INFO is initialized in there, which is why it is
  // missing from the list below.
  InitializeMenus();
  Run(&VHUIHUDPanel::Initialize, MyCharInfoPanel, ExpInfoPanel, TargetInfoPanel, MiniMapPanel,
      HotKeyPanel, SkillPanel, QuestNoticeBox, QuestDialogBox, DungeonPanel);
  QuestNoticeBox->Close();
  QuestDialogBox->Close();
  // Popup and box refer to each other, and the links are set before the popup's Initialize so that
  // it can already use them.
  ChatPopup->ChatBox = ChatBox;
  ChatBox->ChatPopup = ChatPopup;
  ChatPopup->Initialize(this);
  ChatPopup->Close();
  BlockHUD(false);
}

void VHUIGameHUD::InitializeMenus() {
  const bool isMooto = VHZoneUtil::IsMootoZone(VHZoneUtil::CurZoneType());
  const bool isTribeWar = VHZoneUtil::IsTribeBattleZone(VHZoneUtil::CurZoneType());
  MAIN_MENU->Initialize();
  LEFT_MENU->Initialize();
  // Needs the main menu initialized, because the right menu ends its own Initialize by reading the
  // main menu's marks.
  RIGHT_MENU->Initialize(MAIN_MENU.Get());
  Run(&VHUIHUDPanel::Initialize, DUNGEON_INFO);
  MAIN_MENU->Close();
  // The left menu is hidden in tribe wars, Mooto zones and the war of the worlds; the right one
  // only in Mooto zones.
  LEFT_MENU->Owner().SetActive(!isTribeWar && !isMooto && !VHZoneUtil::IsWorldWarZone());
  RIGHT_MENU->Owner().SetActive(!isMooto);
}

void VHUIGameHUD::PrepareGame() {
  LEFT_MENU->PrepareGame();
  Run(&VHUIHUDPanel::PrepareGame, MyCharInfoPanel, ExpInfoPanel, TargetInfoPanel, MiniMapPanel,
      HotKeyPanel, SkillPanel, QuestNoticeBox, QuestDialogBox, AutoMoveMsg);
  ChatPopup->PrepareGame();
  // Comes after LEFT_MENU's PrepareGame, so its panels are prepared before a tab is shown.
  LEFT_MENU->OpenAsLeft();
}

void VHUIGameHUD::OnStartGame() {
  // The main menu's mark is worked out first, as CheckMainMenuNewMark only copies its result to
  // the right menu.
  MAIN_MENU->InitWeaponNewMark();
  RIGHT_MENU->UpdateNewMarks();
  RIGHT_MENU->CheckMainMenuNewMark();
  Run(&VHUIHUDPanel::OnStartGame, DUNGEON_INFO, DungeonPanel);
}

void VHUIGameHUD::PostStartGame() {
  Run(&VHUIHUDPanel::PostStartGame, MiniMapPanel, MyCharInfoPanel);
}

void VHUIGameHUD::UpdateEx() {
  Run(&VHUIHUDPanel::UpdateEx, MyCharInfoPanel, ExpInfoPanel, HotKeyPanel, SkillPanel, MiniMapPanel,
      AutoMoveMsg, QuestNoticeBox);
}

void VHUIGameHUD::OpenQuestDialogBox(int npcIndex) {
  // Without a ready quest the call does nothing, so callers needn't check.
  if (VH_GLOBAL_DATA::IsCurQuestReady()) QuestDialogBox->Open(npcIndex);
}

// ---- The chat window

void VHUIGameHUD::SetChatPopupParent(engine::GameObject* parent, bool activateBGBlock) {
  // A null parent leaves the chat window where it is.
  if (!parent) return;
  ChatPopup->Owner().SetParent(parent);
  ChatPopup->ActivateBGBlock(activateBGBlock);
}

void VHUIGameHUD::OnChatPopupClose() {
  // Undoes SetChatPopupParent: the window goes back to its own parent and the blocker behind it is
  // turned off.
  ChatPopup->Owner().SetParent(ChatPopupParent.Get());
  ChatPopup->ActivateBGBlock(false);
}

// ---- The zone's map and lists

void VHUIGameHUD::OpenZoneInfoDlg() {
  constexpr int ZONE_INFO_DLG = 1200;  // UI asset
  // The dialog is kept after closing and used again. If it can't be created the reference stays
  // empty, so the next call tries once more.
  if (!_ZoneInfoDlg) {
    _ZoneInfoDlg = VHAssetServer::CreateUIObj<VHUIZoneInfoDlg>(ZONE_INFO_DLG);
    if (!_ZoneInfoDlg)
      return engine::LogError("VHUIGameHUD.OpenZoneInfoDlg> Failed to LoadUIObj()!!");
    ZoneInfoDlgParent->SetActive(true);
    _ZoneInfoDlg->Owner().SetParent(ZoneInfoDlgParent.Get());
    // Runs only once, after the dialog has its parent, whereas Open runs on each call.
    _ZoneInfoDlg->Initialize();
  }
  _ZoneInfoDlg->Open();
}

void VHUIGameHUD::CloseZoneInfoDlg() {
  if (_ZoneInfoDlg) _ZoneInfoDlg->Close();
}

void VHUIGameHUD::MoveTabBtnClickForTutorial(int index) {
  // Does nothing until OpenZoneInfoDlg has made the dialog.
  if (!_ZoneInfoDlg) return;
  if (index == 0)
    _ZoneInfoDlg->OnMonsterTabBtnClick();
  else
    _ZoneInfoDlg->OnMapTabBtnClick();
}

// ---- Marks of something new

void VHUIGameHUD::UPDATE_NEW_MARKS() {
  RIGHT_MENU->UpdateNewMarks();
  if (MyCharInfoPanel) MyCharInfoPanel->UpdateNewMark();
}

void VHUIGameHUD::R_INVENTORY_INFO(int, int tWorkSort, ITEM_FACTOR& item) {
  // The order matters: the main menu brings its marks up to date, then the right menu shows
  // whether one of them is on.
  MAIN_MENU->UpdateNewMarks_R_INVEN_INFO(tWorkSort, item);
  RIGHT_MENU->CheckMainMenuNewMark();
}

void VHUIGameHUD::R_WEAPON_COLLECTION(int, int, int) {
  // A change in the collection alters which items are wanted, so the list is built anew instead of
  // only checking the bag again.
  MAIN_MENU->InitWeaponNewMark();
  RIGHT_MENU->CheckMainMenuNewMark();
}
