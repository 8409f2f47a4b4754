#pragma once

#include "client/VHUI/VHUICommon/VHUIDlgBox.h"
#include "client/VHUI/VHUIGame/VHUICharacter/VHUICharacterStatInfo.h"

// Who the character is, what it can do, and where its attribute points go.
class VHUICharacterDlg : public VHUIDlgBox {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;

  // ---- Who it is
  engine::Ref<engine::Text> _CharNameDesc, _CharLevelDesc, _CharTribeDesc, _CharGiYaDoDesc,
      _CharGuildNameDesc, _CharGuildCallNameDesc;
  engine::Ref<engine::Image> _Symbol;
  std::vector<engine::Ref<engine::GameObject>> _TribeBG;  // by tribe

  std::vector<engine::Ref<VHUICharacterAblity>> _CharacterAblitys;

  // ---- Its attribute points
  std::vector<engine::Ref<VHUICharacterStatInfo>> _CharacterStatInfoS;
  engine::Ref<VHUIButton> _PaidStatClearBtn, _FreeStatClearBtn, _StatValueChangeBtn;
  engine::Ref<engine::Text> _PaidStatClearPriceLabel, _CharStatLabel, _StatValueLabel;
  int ResetStatGoldPrice = 3000;

 protected:
  void RegisterMsgListeners(VHMsnLRT val) override;
  void OnOpen() override;

 private:
  void UpdateStat();
  void ShowIdentity();
  void ShowAbilities();
  void ShowStats();
  void SetUseStatPoint(int points);
  void OnStatValueChangeClick();
  void USET_STAT_POINT(int mStat);
  void OnPaidStatClearBtnClick();

  int _UseStatPoint = 1;  // spent by a tap
};
