#pragma once

#include "client/VHUI/VHUICommon/VHUIDlgBox.h"
#include "client/VHUI/VHUICommon/VHUIEffectButton.h"
#include "client/VHUI/VHUIGame/VHUIGuild/VHUIGuildDetailnformation.h"
#include "client/VHUI/VHUIGame/VHUIGuild/VHUIGuildMemberInfo.h"
#include "client/VHUI/VHUIGame/VHUIGuild/VHUIGuildTreasury.h"
#include "client/VHUI/VHUIGame/VHUIGuild/VHUIJoinGuild.h"

// A tab of the guild: its highlight has a second picture.
class VHUIGuildEffectButton : public VHUIEffectButton {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void SetEffect(bool isOn) override;

  engine::Ref<engine::Image> _EffectImage02;
};

// For a member: the guild's information, members, money and raids.
class VHUIExistGuildState : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override { Init(); }

  void Init();
  void ActivateUI();
  bool ClosePopup();  // false: none was open
  void OnInfoClick() { ShowPanel(_GuildDetailInfo); }
  void OnMemberClick() { ShowPanel(_GuildMemberInfo); }
  void OnStorageClick() { ShowPanel(_GuildStorage); }
  void OnRaidClick();

  std::vector<engine::Ref<VHUIGuildEffectButton>> _EffectButtons;
  engine::Ref<VHUIGuildDetailnformation> _GuildDetailInfo;
  engine::Ref<VHUIGuildMemberInfo> _GuildMemberInfo;
  engine::Ref<VHUIGuildStorage> _GuildStorage;
  engine::Ref<VHUIGuildRaidInfo> _GuildRaid;

 private:
  void SetOffAll();
  void ShowPanel(auto& panel) {
    SetOffAll();
    panel->ActivateUI();
  }

  VHUIEffectButtonGroup _ButtonGroup;
  bool _isInit = false;
};

// For everybody else: guilds to join, and the way to found one.
class VHUINoneGuildState : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void ActivateUI();
  void OnClickGuildCreate();

  engine::Ref<VHUIJoinGuild> GuildJoin;
  engine::Ref<VHUIButton> _CreateGuildBtn;
};

class VHUIGuildDlg : public VHUIDlgBox {
 public:
  void Fields(engine::FieldVisitor& f);
  bool OnABB() override;  // closes what lies on top first
  void LoadUI();          // the state that fits the player now

  engine::Ref<VHUINoneGuildState> NoneGuild;
  engine::Ref<VHUIExistGuildState> ExistGuild;

 protected:
  void OnOpen() override;
  void OnReopen() override { LoadUI(); }
  void RegisterMsgListeners(VHMsnLRT val) override;

 private:
  void R_OBJECT_GUILD_INFO(int workSort, G_GUILD_INFO& guild);
  void R_GUILD_CREATE_OK(int result);
  void R_GUILD_LEAVE_OK(int result);
  void R_GUILD_EXPAND_OK(int result);
  void End(int result, int success, int failure);
};
