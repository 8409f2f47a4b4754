/*
 * Declares the guild search panel and the row it is made of. The panel is the source of its own
 * ListView, which asks it for the number, the height and the content of the rows, all drawn from
 * _ListGuildInfo. ActivateUI starts the first search, and the network messages fill the list from
 * then on.
 */
#pragma once

#include "client/VHUI/VHUICommon/VHUIPanel.h"
#include "client/VHUI/VHUIGame/VHUIGuild/VHUIGuildRow.h"
#include "engine/ui/ListView.h"

// A guild that the player could join.
class VHUIGuildJoinInfoCellView : public VHUIGuildRow {
 public:
  // One day must pass after leaving a guild.
  VHUIGuildJoinInfoCellView() : VHUIGuildRow(1) {}
  void Fields(engine::FieldVisitor& f);
  void SetGuildInfoAboutGuildJoin(const G_GUILD_INFO& record, int rank);

  engine::Ref<engine::Text> _RankLabel, _GuildBossLabel;
};

// The guilds of the player's tribe. They come one by one after a search.
class VHUIJoinGuild : public VHUIPanel, public engine::ListSource {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void ActivateUI();

  // Follows the vector directly, so the view has to be reloaded after each change to it.
  int GetNumberOfCells() override { return static_cast<int>(_ListGuildInfo.size()); }
  float GetCellViewSize(int) override { return _CellSize; }
  engine::Component* GetCellView(int index) override;

  engine::Ref<engine::Text> _NetSearchingLabel, _GuildSearchEmptyLabel;
  engine::Ref<engine::InputField> _GuildNameInputField;
  engine::Ref<VHUIButton> _SearchBtn;
  engine::Ref<engine::ListView> _Scroller;
  engine::Ref<VHUIGuildJoinInfoCellView> _Row;
  float _CellSize = 100;

 protected:
  void RegisterMsgListeners(VHMsnLRT val) override;

 private:
  // Also empties the list and keeps trying until the request is sent, unlike the network call of
  // the same name.
  void T_GUILD_SEARCH(const std::string& name);
  // Takes the name by value, because the coroutine may run on after the caller's string is gone.
  engine::Task<> Ask(std::string name);
  void OnCheckGuildNameLength(const std::string& text);
  void ShowResults();
  void R_GUILD_SEARCH(int result, int count);
  void R_SERVER_GUILD_SEARCH_INFO(int workSort, G_GUILD_INFO& record);
  void R_GUILD_PERMIT_OK(int result);
  void R_GUILD_PERMIT_CANCEL_OK(int result);

  // Holds one record for each guild name, and only guilds of the player's tribe.
  std::vector<G_GUILD_INFO> _ListGuildInfo;
  engine::TaskHandle _Search;  // until it is sent
};
