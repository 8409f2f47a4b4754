#pragma once

#include <vector>

#include "client/VHDefine/E_DLG_ID.h"
#include "client/VHGlobalData/ItemRecords.h"
#include "client/VHUI/VHUICommon/VHUIButton.h"

// The panel of buttons that lead to the game's dialogs.
class VHUIMainMenu : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;

  void Initialize();
  void Open() { Owner().SetActive(true); }
  void Close() { Owner().SetActive(false); }
  bool IsOpened() const { return Owner().IsActiveSelf(); }

  // The mark tells of an item in the bag that an open set of the collection asks for.
  void InitWeaponNewMark();
  void UpdateNewMarks_R_INVEN_INFO(int tWorkSort, const ITEM_FACTOR& itemFactor);
  bool IsActivateNewMark() const;

  engine::Ref<VHUIButton> _GuildBtn, _SkillBtn, _ForgeBtn, _FriendBtn, _RankBtn, _WeaponClooectBtn,
      _OptionBtn, _TatongBtn;
  engine::Ref<VHUIButton> _SurpriseEventBtn, _ComposeBtn, _TribeMasterBtn, _AuctionBtn,
      _BattlePassBtn, _CumulativeBtn, _NewForgeBtn;
  engine::Ref<engine::Image> _QigongNewMark, _WeaponNewMark;

 private:
  void CheckWeaponNewMark(bool itemRemoved);
  void ShowWeaponNewMark(bool val);
  void ShowQigongNewMark();

  std::vector<ITEM_FACTOR> _Wanted;  // for the collection, each once
  bool _IsWeaponNewMarkOn = false;
};
