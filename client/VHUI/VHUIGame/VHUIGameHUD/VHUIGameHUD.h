#pragma once

#include "client/VHUI/VHUICommon/VHUIPanel.h"
#include "client/VHUI/VHUIGame/VHUIChat/VHUIChatPopup.h"
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIAutoMoveMsg/VHUIAutoMoveMsg.h"
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIDungeonPanel/VHUIDungeonPanel.h"
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIExpInfoPanel/VHUIExpInfoPanel.h"
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIGameMenu/VHUILeftMenu.h"
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIGameMenu/VHUIMainMenu.h"
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIGameMenu/VHUIRightMenu.h"
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIHotKeyPanel/VHUIHotKeyPanel.h"
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIMiniMapPanel/VHUIMiniMapPanel.h"
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIMyCharInfoPanel/VHUIMyCharInfoPanel.h"
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUISkillPanel/VHUISkillPanel.h"
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUITargetInfoPanel/VHUITargetInfoPanel.h"
#include "client/VHUI/VHUIGame/VHUIQuest/VHUIQuestDialogBox.h"
#include "client/VHUI/VHUIGame/VHUIQuest/VHUIQuestNoticeBox.h"
#include "client/VHUI/VHUIGame/VHUIZoneInfo/VHUIZoneInfoDlg.h"

// What lies over the world while playing. It leads its panels through the game's steps; a panel
// that the layout lacks is passed over.
class VHUIGameHUD : public VHUIPanel, public IVHUIChatPopupOwner {
 public:
  template <class T>
  using Ref = engine::Ref<T>;

  void Fields(engine::FieldVisitor& f);

  void Initialize();     // at the entry of a zone, before the player is placed
  void PrepareGame();    // the player is there
  void OnStartGame();    // before the first frame of the game
  void PostStartGame();  // the game is seen
  void UpdateEx();       // in each frame

  void OpenQuestDialogBox(int npcIndex);  // if there is a quest to talk about
  void BlockHUD(bool val) { HUDBlock->SetActive(val); }
  void ShowHUD(bool val) { HUDObj->SetActive(val); }

  // Lends the chat window to another screen until it is closed.
  void SetChatPopupParent(engine::GameObject* parent, bool activateBGBlock);
  void OnChatPopupClose() override;

  void OpenZoneInfoDlg();  // made when it is first asked for
  void CloseZoneInfoDlg();
  void MoveTabBtnClickForTutorial(int index);  // 0: the monsters, else the other zones

  Ref<engine::GameObject> HUDObj, HUDBlock;  // the widgets; a blocker over them
  Ref<VHUIMyCharInfoPanel> MyCharInfoPanel;
  Ref<VHUIExpInfoPanel> ExpInfoPanel;
  Ref<VHUITargetInfoPanel> TargetInfoPanel;
  Ref<VHUIMiniMapPanel> MiniMapPanel;
  Ref<VHUIHotKeyPanel> HotKeyPanel;
  Ref<VHUISkillPanel> SkillPanel;
  Ref<VHUIAutoMoveMsg> AutoMoveMsg;
  Ref<engine::GameObject> WarUIParent;
  Ref<VHUIDungeonPanel> DungeonPanel;
  Ref<VHUIQuestNoticeBox> QuestNoticeBox;
  Ref<VHUIQuestDialogBox> QuestDialogBox;
  Ref<VHUIHUDPanel> DUNGEON_INFO;
  Ref<engine::GameObject> ChatPopupParent;
  Ref<VHUIChatPopup> ChatPopup;
  Ref<VHUIChatBox> ChatBox;
  Ref<VHUIMainMenu> MAIN_MENU;
  Ref<VHUILeftMenu> LEFT_MENU;
  Ref<VHUIRightMenu> RIGHT_MENU;
  Ref<engine::GameObject> ZoneInfoDlgParent;
  Ref<VHUIZoneInfoDlg> _ZoneInfoDlg;

 protected:
  void RegisterMsgListeners(VHMsnLRT val) override;

 private:
  void InitializeMenus();
  void UPDATE_NEW_MARKS();
  void R_INVENTORY_INFO(int index, int tWorkSort, ITEM_FACTOR& item);
  void R_WEAPON_COLLECTION(int, int, int);
};
