/*
 * Declares the member page, its rows and the popup of rights. VHUIGuildMemberInfo is the source of
 * its own list: the list asks it for a count, a height and a row for each index. The rows hold
 * copies of their records, so they can act without asking the page. A second kind of row shows
 * members of other guilds and offers no actions.
 */
#pragma once

#include "client/VHUI/VHUICommon/VHUIButton.h"
#include "client/VHUI/VHUICommon/VHUIPanel.h"
#include "client/VHUI/VHUICommon/VHUITribeIcon.h"
#include "client/VHUI/VHUIGame/VHUIGuild/VHUIGuildParts.h"
#include "engine/ui/ListView.h"

// What the office of a member allows.
class VHUIGuildMemberAuthorizePopup : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  // Beside an object, but inside the container.
  void Open(engine::GameObject& anchor, int grade, int role, engine::GameObject& container);

  // SetAuthorityToogle fills five of these by position, so their order carries meaning.
  std::vector<engine::Ref<engine::Toggle>> _AuthorityToggles;
  engine::Ref<VHUIButton> _CloseBtn;

 private:
  void SetAuthorityToogle(int grade, int role);
};

// A member of the player's guild, with what the player may do about them.
class VHUIMyGuildMemberInfo : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  // May be called again on the same row; it overwrites all that the row shows.
  void SetItem(const VHDT::GuildMemberData& record);

  engine::Ref<engine::Text> _UserNameLabel, _UserStyleLabel, _UserLevelLabel, _UserGuildGradeLabel,
      _UserLastConnectTimeLabel, _AuthorizeBtnLabel;
  VHUIGuildParts::Images _BossIcon;  // master, sub-master
  engine::Ref<VHUITribeIcon> _TribeIcon;
  std::vector<engine::Ref<VHUIButton>> _FuncButtons;  // VHGuildMembers::Action
  engine::Ref<VHUIButton> _AythorizePopupBtn;

 private:
  void OnClickAuthority();
  void Act(VHGuildMembers::Action action);
  // The record from the last SetItem, to which the buttons refer.
  VHDT::GuildMemberData _Memberdata;
};

// A member of another guild.
class VHUIOtherGuildMemeberInfo : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  void SetOtherGuildItem(const VHDT::GuildMemberData& record);

  engine::Ref<engine::Text> _UserNameLabel, _UserLevelLabel, _UserGradeLabel;
  VHUIGuildParts::Images _BossIcon;  // master, sub-master
  engine::Ref<VHUITribeIcon> _TribeIcon;
};

// The members. It also ends a hand-over of the guild whose time has come.
class VHUIGuildMemberInfo : public VHUIPanel, public engine::ListSource {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void ActivateUI();

  int GetNumberOfCells() override { return static_cast<int>(_Memberdata.size()); }
  // All rows have the same height, so the index is ignored.
  float GetCellViewSize(int) override { return _CellSize; }
  engine::Component* GetCellView(int index) override;

  engine::Ref<engine::Text> _GuildMemberCountLabel, _EntrusDeclareStateLabel;
  engine::Ref<VHUIGuildMemberAuthorizePopup> _AuthorityPopup;
  engine::Ref<engine::ListView> _Scroller;
  // The pattern that the list's rows are taken from in GetCellView.
  engine::Ref<VHUIMyGuildMemberInfo> _Row;
  float _CellSize = 80;

 protected:
  void RegisterMsgListeners(VHMsnLRT val) override;

 private:
  void SetMemberInfo();
  void UpdateGuildDeclereStateUI();
  // The arguments are ignored, because SetMemberInfo reads the global record itself.
  void R_OBJECT_GUILD_INFO(int, G_GUILD_INFO&) { SetMemberInfo(); }
  // The 0 means that the list is refreshed without a message.
  void R_GUILD_BANISH_OK(int result) { Refresh(result, 0); }
  void R_GUILD_DELEGATION_OK(int result);
  void R_GUILD_MEMBER_ROLE_OK(int result);
  void Refresh(int result, int text);
  void OpenAuthority(int grade, int role, engine::GameObject& anchor);

  // Replaced as a whole by SetMemberInfo; its size is the number of rows the list is told.
  std::vector<VHDT::GuildMemberData> _Memberdata;
};
