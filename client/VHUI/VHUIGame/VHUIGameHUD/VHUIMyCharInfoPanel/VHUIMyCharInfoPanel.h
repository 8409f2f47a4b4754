#pragma once

#include "client/VHUI/VHUICommon/VHUIButton.h"
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIHUDPanel.h"
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUILifeBar.h"
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIMyCharInfoPanel/VHUIMyCharBuffIcon.h"

class VHPlayerActor;

// The player's own level, health, mana and buffs. Leads to the character and to the list of buffs.
class VHUIMyCharInfoPanel : public VHUIHUDPanel {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;

  void Initialize() override;
  void PrepareGame() override;
  void PostStartGame() override;
  void UpdateEx() override;
  void UpdateBuffIcon(int infoIdx, int buffTime);  // a row of the server's buffs, in seconds
  void UpdateNewMark();

  engine::Ref<VHUIButton> SelfBtn;
  engine::Ref<engine::Image> HPBarImg, MPBarImg;
  engine::Ref<engine::Text> LevelLbl, HPLbl, MaxHPLbl, MPLbl, MaxMPLbl;
  engine::Ref<engine::GameObject> StatNewMark;              // points wait to be spent
  engine::Ref<VHUIButton> BuffListBtn;                      // around all icons; gone without any
  std::vector<engine::Ref<VHUIMyCharBuffIcon>> BuffIcons;   // as E_SERVER_BUFF_IDX
  std::vector<engine::Ref<engine::Image>> ClientBuffIcons;  // as E_CLIENT_BUFF_IDX

 private:
  void UpdateInfo();
  void UPDATE_CLIENT_BUFFS();
  void UPDATE_CLIENT_PARTY_BUFF(int count);
  void ShowBuffList();
  void OnSelfBtnClick();

  engine::Ref<VHPlayerActor> _MyPlayer;
  int _PrevLevel = -1;
  VHUILifeBar _HP, _MP;
};
