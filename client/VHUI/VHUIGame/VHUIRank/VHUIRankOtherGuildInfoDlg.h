/*
 * Declares a dialog that is its own list source: it holds the members and answers the scroller's
 * questions about their number, height and rows. SetInformationUI fills the header and the list
 * together.
 */
#pragma once

#include "client/VHUI/VHUICommon/VHUIDlgBox.h"
#include "client/VHUI/VHUIGame/VHUIGuild/VHUIGuildMemberInfo.h"

// What everybody may know of a guild.
class VHUIRankOtherGuildInfoDlg : public VHUIDlgBox, public engine::ListSource {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void SetInformationUI(const G_GUILD_INFO& guild);

  int GetNumberOfCells() override { return static_cast<int>(Memberdata.size()); }
  float GetCellViewSize(int) override { return _CellSize; }
  engine::Component* GetCellView(int index) override;

  // Whoever changes this must reload the scroller, or the rows on screen no longer match it.
  std::vector<VHDT::GuildMemberData> Memberdata;
  engine::Ref<engine::Image> _GuildIcon;
  VHUIGuildParts::Images _TribeEffect;  // one for each tribe
  engine::Ref<engine::Text> _GuildNameLabel, _GuildBossLabel, _GuildRankLabel, _GuildMemberLabel,
      _GuildScoreLabel;
  engine::Ref<engine::ListView> _Scroller;
  engine::Ref<VHUIOtherGuildMemeberInfo> _Row;
  // One height for all rows; GetCellViewSize returns it whatever the index.
  float _CellSize = 90;

 protected:
  void OnOpen() override;

 private:
  void SetGuildInfo(const G_GUILD_INFO& guild);
};
