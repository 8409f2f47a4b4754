#pragma once

#include "client/VHUI/VHUICommon/VHUIButton.h"
#include "client/VHUI/VHUICommon/VHUIDlgBox.h"
#include "client/VHUtils/VHContentUtils/VHBuffUtil.h"

// A buff with what it does and how long it lasts.
class VHUIBuffInfoDlgItem : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  void Init(int iconID, int strID);  // hidden
  void SetServerBuffTime(VHEnum::E_SERVER_BUFF_IDX buff, int value, int seconds);
  void SetClientBuff(VHEnum::E_CLIENT_BUFF_IDX buff);  // as it stands now

  engine::Ref<engine::Image> _BuffIcon;
  engine::Ref<engine::Text> _BuffScriptLabel, _BuffRemainTimeLabel;

 private:
  int _StrID = 0;
};

// All buffs that are active. Their times change when the server tells new ones.
class VHUIBuffInfoDlg : public VHUIDlgBox {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;

  std::vector<engine::Ref<VHUIBuffInfoDlgItem>> _BuffItems;  // the server's, then the client's
  engine::Ref<VHUIButton> _CloseButton, _Blocker;

 protected:
  void OnOpen() override;
  void RegisterMsgListeners(VHMsnLRT val) override;

 private:
  void UI_BUFF_DLG_REFRESH(int buff, int value, int seconds);
  void ShowClientBuffs();
  void UPDATE_CLIENT_PARTY_BUFF(int) { ShowClientBuffs(); }
};
