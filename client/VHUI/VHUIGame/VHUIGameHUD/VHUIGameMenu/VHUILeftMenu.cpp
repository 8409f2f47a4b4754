/*
 * Switches between the quest tab, the party tab and none, with _CurTabID and the two panels'
 * active states changed together in ShowTab. Button taps go through Open, which turns a second tap
 * on the same tab into Close. Close also writes to the preferences, and OpenAsLeft reads that
 * value when the next zone is prepared.
 */
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIGameMenu/VHUILeftMenu.h"

#include "client/VHDefine/VHPPK.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "engine/services/Preferences.h"

COMPONENT(VHUILeftMenu);

void VHUILeftMenu::Fields(engine::FieldVisitor& f) {
  f(FIELD(QuestOpenBtn));
  f(FIELD(PartyOpenBtn));
  f(FIELD(QuestPanel));
  f(FIELD(PartyPanel));
}

void VHUILeftMenu::OnCreated() {
  QuestOpenBtn->onClick = [this] { OpenQuestPanel(false); };
  PartyOpenBtn->onClick = [this] { OpenPartyPanel(); };
}

void VHUILeftMenu::RegisterMsgListeners(VHMsnLRT val) {
  VHMessenger<int>::RegisterListener(val, VHMsgID::R_QUEST_INFO,
                                     {this, &VHUILeftMenu::R_QUEST_INFO});
}

void VHUILeftMenu::Initialize() {
  QuestPanel->Initialize();
  PartyPanel->Initialize();
  // Uses ShowTab and not Close, which would overwrite the stored state before OpenAsLeft can read
  // it.
  ShowTab(E_TAB_ID::NONE);
}

void VHUILeftMenu::PrepareGame() {
  QuestPanel->PrepareGame();
  PartyPanel->PrepareGame();
}

void VHUILeftMenu::OpenAsLeft() {
  // -1 means that nothing was ever stored; only then does a quest past READY open its tab unasked.
  // The 0 from Close matches no case, so the menu stays closed.
  const int saved = engine::ThePreferences().GetInt(VHPPK::LEFT_MENU_OPEN_STATE, -1);
  const bool hasQuest = VH_GLOBAL_DATA::GetCurQuestState() > VHEnum::E_QUEST_STATE::READY;
  if (saved == static_cast<int>(E_TAB_ID::PARTY)) OpenPartyPanel();
  if (saved == static_cast<int>(E_TAB_ID::QUEST) || (saved == -1 && hasQuest))
    OpenQuestPanel(false);
}

void VHUILeftMenu::Open(E_TAB_ID tabID, bool forcedly) {
  // A forced call keeps an open tab open, where a plain one would close it.
  if (!forcedly && tabID == _CurTabID) return Close();
  ShowTab(tabID);
}

void VHUILeftMenu::Close() {
  ShowTab(E_TAB_ID::NONE);
  engine::ThePreferences().SetInt(VHPPK::LEFT_MENU_OPEN_STATE, 0);
}

void VHUILeftMenu::ShowTab(E_TAB_ID tabID) {
  _CurTabID = tabID;
  QuestPanel->Owner().SetActive(tabID == E_TAB_ID::QUEST);
  PartyPanel->Owner().SetActive(tabID == E_TAB_ID::PARTY);
}

void VHUILeftMenu::R_QUEST_INFO(int tWorkSort) {
  // The panel takes in the message first; after that the open tab is closed if no quest is left.
  QuestPanel->R_QUEST_INFO(tWorkSort);
  if (_CurTabID == E_TAB_ID::QUEST &&
      VH_GLOBAL_DATA::GetCurQuestState() == VHEnum::E_QUEST_STATE::NONE)
    Close();
}
