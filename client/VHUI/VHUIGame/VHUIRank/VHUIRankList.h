#pragma once

#include "client/VHUI/VHUICommon/VHUIPanel.h"
#include "client/VHUI/VHUIGame/VHUIGuild/VHUIGuildRow.h"
#include "client/VHUI/VHUIGame/VHUIRank/VHRanking.h"
#include "client/VHUI/VHUIGame/VHUIRank/VHUIRankItem.h"
#include "client/VHUI/VHUIGame/VHUIRank/VHUIRankPage.h"
#include "engine/ui/ListView.h"

// A guild in the ranking.
class VHUIRankGuildInfoCellview : public VHUIGuildRow {
 public:
  VHUIRankGuildInfoCellview() : VHUIGuildRow(VHGuildRules::kDaysOfRanking) {}
  void Fields(engine::FieldVisitor& f);
  void SetGuildRankInfo(const RANK_GUILD_INFO_FACTOR& row, int index, std::function<void()> onInfo);

  engine::Ref<VHUIRankBadge> _Badge;
  engine::Ref<engine::Text> _KillPointLabel;
  engine::Ref<VHUIButton> _RankGuildInfoBtn;
};

// Any of the rankings, a hundred to a page.
class VHUIRankList : public VHUIPanel, public engine::ListSource {
 public:
  using E_RANK_TYPE = VHRanking::E_RANK_TYPE;
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void ActivateUI(const G_RANK_INFO& ranks, E_RANK_TYPE type, int tribe);  // from its first row
  // Whether the player has asked for this guild's record; true once.
  bool HasAskedFor(const std::string& guildName);

  int GetNumberOfCells() override;
  float GetCellViewSize(int) override { return _CellSize; }
  engine::Component* GetCellView(int index) override;

  engine::Ref<engine::GameObject> _MyRankPoint, _PlayerHeads, _GuildHeads;  // titles of columns
  engine::Ref<engine::Text> _MyRankPointTxt, _EmptyLabel;
  engine::Ref<VHUIRankPage> _Page;
  engine::Ref<engine::ListView> _Scroller;
  engine::Ref<VHUIRankItem> _Row;
  engine::Ref<VHUIRankGuildInfoCellview> _GuildRow;
  float _CellSize = 80;

 protected:
  void RegisterMsgListeners(VHMsnLRT val) override;

 private:
  static constexpr int kPerPage = 100;
  int Count() const { return static_cast<int>(_Players.size() + _Guilds.size()); }
  void OnClickGuildInfo(const std::string& guildName);
  void R_GUILD_PERMIT(int result);

  std::vector<RANK_AVATAR_INFO_FACTOR> _Players;  // one of the two is empty
  std::vector<RANK_GUILD_INFO_FACTOR> _Guilds;
  std::string _AskedFor;
};
