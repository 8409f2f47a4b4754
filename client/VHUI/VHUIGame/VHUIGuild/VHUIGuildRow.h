#pragma once

#include "client/VHGlobalData/RankRecords.h"
#include "client/VHUI/VHUICommon/VHUIButton.h"
#include "client/VHUI/VHUICommon/VHUITribeIcon.h"
#include "client/VHUI/VHUIGame/VHUIGuild/VHUIGuildParts.h"

// A guild in a list, and the buttons by which the player applies to it or takes that back.
class VHUIGuildRow : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;

  engine::Ref<engine::Text> _GuildNameLabel, _MemberAmountLabel;
  engine::Ref<VHUITribeIcon> _TribeIcon;
  engine::Ref<VHUIButton> _GuildApplyBtn, _GuildApplyCancelBtn;
  engine::Ref<engine::GameObject> _GuildApplyCantImage;

 protected:
  // Days after leaving a guild until another one takes the player.
  explicit VHUIGuildRow(int daysToWait) : _DaysToWait(daysToWait) {}
  // A RANK_GUILD_INFO_FACTOR or a G_GUILD_INFO.
  void ShowGuild(const auto& guild) {
    SetGuild({.mGuildName = guild.mGuildName,
              .mMarkSort = guild.mMarkSort,
              .mMarkColor = guild.mMarkColor,
              .mTribe = guild.mTribe,
              .mGrade = guild.mGrade,
              .mPerson = guild.mPerson});
  }
  void SetCaseByUIGuildSearch(int state);  // VHGuildRules::ApplyState

  RANK_GUILD_INFO_FACTOR _Guild;

 private:
  void SetGuild(RANK_GUILD_INFO_FACTOR guild);
  void OnClickJoinApply();
  void OnClickJoinApplyCancel();
  int _DaysToWait;
};
