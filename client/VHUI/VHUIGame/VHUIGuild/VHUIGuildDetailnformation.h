/*
 * Declares the page that shows the player's guild and lets those with the rights change it.
 * ActivateUI is the way in; after that the page redraws itself through its private setters when
 * messages arrive.
 */
#pragma once

#include "client/VHUI/VHUICommon/VHUIPanel.h"
#include "client/VHUI/VHUIGame/VHUIGuild/VHUIGuildApplyPopup.h"
#include "client/VHUI/VHUIGame/VHUIGuild/VHUIGuildStylePopup.h"

// The guild at a glance, and what can be changed about it.
class VHUIGuildDetailnformation : public VHUIPanel {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void ActivateUI();

  engine::Ref<VHUIButton> _GuildSymbolBtn, _GuildNoticeSaveBtn, _ApplyConfirmBtn, _SetStyleBtn,
      _ExtendGuildBtn, _QuitGuildBtn;
  engine::Ref<engine::Text> _GuildNameDescLabel, _GuildGradeDescLabel, _GuildBossDescLabel,
      _GuildMemberDescLabel, _NoticeLabel;
  engine::Ref<engine::GameObject> _NoticeRow, _ApplyRow;  // for those who lead
  engine::Ref<engine::InputField> _GuildNoticeInputField;
  // Both popups are public because VHUIExistGuildState::ClosePopup reaches them to close them on a
  // back press.
  engine::Ref<VHUIGuildApplyPopup> _ApplyPopup;
  engine::Ref<VHUIGuildStylePopup> _StylePopup;
  engine::Ref<engine::Image> _ApplyNewImage, _GuildIconImg;
  // One picture for each tribe, where tribe n stands at index n - 1.
  VHUIGuildParts::Images _TribeBGImg;

 protected:
  void RegisterMsgListeners(VHMsnLRT val) override;

 private:
  void SetGuildInfo();
  void SetBossAuthorty();
  void SetGuildSymbol();
  void SetGuilDetail();
  void ShowNotice();

  void OnClickNoticeChange();
  void OnClickSetStyle();
  void OnClickChangeSymbol();
  void OnClickGuildExtend();
  void OnCliCkQuitGuild();

  // Called by the messenger after RegisterMsgListeners; a result of 0 is success.
  void R_GUILD_NOTICE_INFO();
  void R_GUILD_MARK_CHANGE_OK(int result);
  void R_GUILD_NOTICE_OK(int result);
  void R_GUILD_DELEGATION_OK(int result);
};
