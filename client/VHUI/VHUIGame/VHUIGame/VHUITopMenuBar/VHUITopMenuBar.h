#pragma once

#include "client/VHUI/VHUICommon/VHUIButton.h"
#include "client/VHUI/VHUICommon/VHUIDlgBox.h"

// The bar on top of a full dialog: the way back, the title, and what the player has to spend.
class VHUITopMenuBar : public engine::Component {
 public:
  enum class E_BAR_TYPE { TYPE0 = 0, TYPE1 = 1 };  // TYPE1: the title and the way back only

  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void OnUpdate() override { ShowMoney(); }
  void Open(VHUIDlgBox& dlgBox, std::string_view title, E_BAR_TYPE barType);
  void Close();  // and its dialog

  engine::Ref<VHUIButton> _BackButton, _InfoBtn;
  engine::Ref<engine::Text> _TitleLbl, _KillPointLbl, _SilverLbl, _GoldLbl, _InfoLbl;
  engine::Ref<engine::GameObject> _KillPointObj, _SilverObj, _GoldObj;

 private:
  void ShowMoney();
  void OpenHelp() const;

  int _PrevGold = -1, _PrevSilver = -1, _PrevKillPoint = -1;
  engine::Ref<VHUIDlgBox> _CurDlgBox;
};
