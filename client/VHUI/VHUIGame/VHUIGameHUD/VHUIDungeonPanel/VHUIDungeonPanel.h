#pragma once

#include <string>
#include <vector>

#include "client/VHUI/VHUICommon/VHUIButton.h"
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIDungeonPanel/VHWarScreens.h"
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIHUDPanel.h"

struct VH_WARZONE_DATA;

// A button for each war, arena and dungeon that the player may enter now. It hears of the wars even
// while it is hidden, and keeps the panel of the war that the player is in (WarScreens).
class VHUIDungeonPanel : public VHUIHUDPanel {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void OnDisabled() override { CancelCall(kHideEvent); }
  void OnDestroyed() override;

  void Initialize() override;
  void OnStartGame() override;  // hidden in wars

  // The war of the worlds
  void OnZone801_Open() { Refresh(&VHUIDungeonPanel::_ZONE801_TYPE_Btn); }
  void OnZone801_Close() { Hide(_ZONE801_TYPE_Btn); }
  void ZONE801_UPDATE_STATE(VHUIDT::WORLD_TOTAL_WAR_INFO& info) {
    WarScreens.ZONE801_UPDATE_STATE(info);
  }

  // Taps. What forbids the way is told; the server then moves the player.
  void OnZoneEvent_BtnClick();
  void OnZone38_BtnClick();
  void OnZone38_Reward_39BtnClick();
  void OnZone38_Reward_90BtnClick();
  void OnZone49_BtnClick();
  void OnZone91_BtnClick();
  void OnZone94_BtnClick();
  void OnZone101BtnClick();
  void OnZone160_BtnClick();
  void OnZone451_BtnClick();
  void OnZone481_BtnClick();
  void OnZone601_BtnClick();
  void OnZone801_BtnClick();
  void OnZone851BtnClick();

  using Button = engine::Ref<VHUIButton>;
  Button _EVENT_TYPE_Btn, _ZONE101_TYPE_Btn, _ZONE160_TYPE_Btn, _ZONE38_TYPE_Btn,
      _ZONE38_TYPE_ReWard_39_Btn, _ZONE38_TYPE_ReWard_90_Btn, _ZONE451_TYPE_Btn, _ZONE481_TYPE_Btn,
      _ZONE49_TYPE_Btn, _ZONE601_TYPE_Btn, _ZONE801_TYPE_Btn, _ZONE851_TYPE_Btn, _ZONE91_TYPE_Btn,
      _ZONE94TypeBtn;
  VHWarScreens WarScreens;

 private:
  static constexpr std::string_view kHideEvent = "event";
  struct Entry;
  static const Entry kEntries[14];

  void ListenAlways(VHMsnLRT val);
  void Refresh(Button VHUIDungeonPanel::*button);
  static void Hide(const Button& button);
  void WarInit();
  void Refresh38(int);
  void Refresh49(int) { Refresh(&VHUIDungeonPanel::_ZONE49_TYPE_Btn); }
  void Refresh91(int) { Refresh(&VHUIDungeonPanel::_ZONE91_TYPE_Btn); }
  void Refresh94() { Refresh(&VHUIDungeonPanel::_ZONE94TypeBtn); }
  void Refresh101() { Refresh(&VHUIDungeonPanel::_ZONE101_TYPE_Btn); }
  void Refresh160(int) { Refresh(&VHUIDungeonPanel::_ZONE160_TYPE_Btn); }
  void Refresh451(int) { Refresh(&VHUIDungeonPanel::_ZONE451_TYPE_Btn); }
  void Refresh481(int) { Refresh(&VHUIDungeonPanel::_ZONE481_TYPE_Btn); }
  void Refresh601(int, int);
  void Refresh851() { Refresh(&VHUIDungeonPanel::_ZONE851_TYPE_Btn); }
  void End49(int index, int winTribe);
  void End91(int, int) { Hide(_ZONE91_TYPE_Btn); }
  void End160(int) { Hide(_ZONE160_TYPE_Btn); }
  void End481(int, int) { Hide(_ZONE481_TYPE_Btn); }
  void Start601(int) { Hide(_ZONE601_TYPE_Btn); }
  void R_INVENTORY_INFO(int index, int tWorkSort, ITEM_FACTOR& item);

  void SetIconVisible(bool val);  // of the field's event
  void ZONE_EVENT_MONSTER_ALIVE(bool alive);
  void R_NEWS_INFO_BOBUSANG_OCCUPY(std::vector<std::string> names, std::vector<int> levels,
                                   std::vector<int> points);

  void AskForWorldWar(const VH_WARZONE_DATA* war, int zoneSort,
                      int (*order)(const VH_WARZONE_DATA*));
  int myRaidType = -1;  // 0 to 2
};
