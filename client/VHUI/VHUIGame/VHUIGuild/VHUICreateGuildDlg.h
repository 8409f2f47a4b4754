/*
 * Declares the dialog for founding a guild or changing its mark, with the scrolling grid of marks
 * inside it. The dialog tells the grid how many marks there are, the grid fills rows as the list
 * view asks for them, and a row hands consecutive marks to its items. Choices come back by message
 * rather than by calls between the classes.
 */
#pragma once

#include "client/VHUI/VHUICommon/VHUIDlgBox.h"
#include "client/VHUI/VHUICommon/VHUIPanel.h"
#include "client/VHUI/VHUIGame/VHUIGuild/VHUIGuildColorPicker.h"
#include "client/VHUI/VHUIGame/VHUIGuild/VHUIGuildParts.h"
#include "engine/ui/ListView.h"

// One of the marks to choose from.
class VHUIGuildSymbolItem : public VHUIPanel {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void SetData(int sort, int selected);

  engine::Ref<engine::Image> _GuildIcon;
  engine::Ref<engine::GameObject> _SelectEffect;
  engine::Ref<VHUIButton> _ThisButton;

 protected:
  void RegisterMsgListeners(VHMsnLRT val) override;

 private:
  // Runs on a broadcast choice and on a refill alike, so an item is lit only while its own mark is
  // the chosen one.
  void ActiveSelectEffect(int sort) { _SelectEffect->SetActive(sort == _IconIndex); }
  int _IconIndex = 0;
};

// A row of the grid: its items take the marks from start onwards, in the order of the vector.
class VHUIGuildSymbolCellView : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f) { f(FIELD(items)); }
  void SetData(int start, int selected);
  std::vector<engine::Ref<VHUIGuildSymbolItem>> items;
};

// The grid of marks. It knows the chosen one, for rows that come into sight later.
class VHUIGuildSymbolScrollController : public VHUIPanel, public engine::ListSource {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override { _Scroller->SetSource(this); }
  // Only stores the count; the list view reads it through GetNumberOfCells.
  void EnrollIcon(int maxicon) { _NumIcons = maxicon; }

  int GetNumberOfCells() override;
  float GetCellViewSize(int) override { return _CellSize; }
  engine::Component* GetCellView(int row) override;

  float _CellSize = 100;
  // Used as a divisor, so it must be above 0, and it has to match the number of items in a row:
  // with 5 items and 6 here, mark 5 would never be shown.
  int _NumberOfCellsPerRow = 6;
  engine::Ref<engine::ListView> _Scroller;
  engine::Ref<VHUIGuildSymbolCellView> _Row;

 protected:
  void RegisterMsgListeners(VHMsnLRT val) override;

 private:
  void Select(int sort) { _Selected = sort; }
  int _NumIcons = 0;
  int _Selected = 0;
};

// Founds a guild, or gives the player's guild another mark: it is opened with one of the states.
class VHUICreateGuildDlg : public VHUIDlgBox {
 public:
  static constexpr int CREATE_STATE = 0, UPDATE_STATE = 1;

  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  bool OnABB() override;  // closes the colours first

  engine::Ref<VHUIButton> _ChangeColorBtn, _GuildCreateBtn, _GuildSymbolChangeBtn;
  engine::Ref<engine::Image> _MySelectColor, _SelectedGuildIcon;
  engine::Ref<VHUIGuildColorPicker> _ColorPicker;
  VHUIGuildParts::Images _GuildTrbeBG;  // by tribe
  engine::Ref<engine::Text> _ScriptOptionTitleLabel, _ScriptOptionDescLabel, _CostTitleLabel,
      _CostDescLabel;
  engine::Ref<engine::InputField> _UserGuildNameInputMain;
  engine::Ref<VHUIGuildSymbolScrollController> _SymbolController;

 protected:
  void OnOpen() override;
  void RegisterMsgListeners(VHMsnLRT val) override;

 private:
  void Init(int value);
  void SetGuildIcon_UPDATE();
  void LocalTextInit(int value);
  void OnCheckGuildNameLength(const std::string& text);
  void OnCreateGuildClick();
  void OnChangeGuildSymbolClick();
  void ChangeGuildSymbolOk();
  void CloseIf(bool isSent);
  void OnChangeColorBtnClick();
  void OnClickedGuildIcon(int sort);
  void ChangeColor(engine::Color color);
  int PackedColor() const { return VHGuildRules::PackColor(_MySelectColor->color); }
  void R_GUILD_MARK_CHANGE_OK(int result);

  // Replaced on opening by the guild's mark, or by 0 without a guild.
  int _SymbolIndex = 1;
};
