#pragma once

#include "client/VHCommon/VHRequestRun.h"
#include "client/VHUI/VHUICommon/VHUIButton.h"
#include "client/VHUI/VHUICommon/VHUIPanel.h"
#include "client/VHUI/VHUIGame/VHUIGuild/VHUIGuildParts.h"
#include "engine/ui/ListView.h"

struct GuildSubTitleInfo : VHDT::GuildMemberData {
  bool IsSelected = false;
};

// A member who may get the new call name.
class VHUIGuildStyleMemberItem : public VHUIPanel {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void SetData(int index, const GuildSubTitleInfo& entry);

  VHUIGuildParts::Images _TribeBG;  // by tribe
  engine::Ref<engine::Image> _GuildIcon, _BossIcon, _SubBossIcon;
  engine::Ref<engine::Text> _NicknameLabel, _LevelLabel, _MemberGradeLabel, _CallNameLabel;
  engine::Ref<engine::Toggle> _CheckToogle;

  ::GuildSubTitleInfo GuildSubTitleInfo;
  int Index = 0;

 protected:
  void RegisterMsgListeners(VHMsnLRT val) override;

 private:
  void OnToogleCheckChange(bool isOn);
  void Select(bool isOn);
  void ShowOffice();
};

// Gives chosen members a call name: one page to choose them, one to type it. Each member takes a
// request, sent after the reply to the one before.
class VHUIGuildStylePopup : public VHUIPanel, public engine::ListSource {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void OnDisabled() override;
  void Init();
  void Init(std::vector<std::string> names);  // they are chosen already

  int GetNumberOfCells() override { return static_cast<int>(_GuildSubTitleInfos.size()); }
  float GetCellViewSize(int) override { return _CellSize; }
  engine::Component* GetCellView(int index) override;

  engine::Ref<VHUIButton> _MyCloseBtn, _OtherCloseBtn, _BlockerBtn, _AllSelectBtn, _CancelSelectBtn,
      _CompleteSelectBtn, _SetStyleBtn;
  engine::Ref<engine::GameObject> _STYLEINPUT, _SELECTPOPUP;
  VHUIGuildParts::Images _StyleTribeFlag;  // by tribe
  engine::Ref<engine::InputField> _StyleInputField;
  engine::Ref<engine::ListView> _Scroller;
  engine::Ref<VHUIGuildStyleMemberItem> _Row;
  float _CellSize = 70;

 protected:
  void RegisterMsgListeners(VHMsnLRT val) override;

 private:
  void OnClickAllSelect(bool isOn);
  void OnClickComplete();
  void ActivateSetStyle(bool isActive);
  void UpdateSelectMember(int index, bool selected);
  void OnClickSetStyle();
  VHRequestRun::Step SendNext();
  void CheckMySubTitleChangedSuccess();
  void R_GUILD_MEMBER_CALLNAME_OK(int result);

  std::vector<std::string> _SelectedList;  // who still gets it
  std::vector<GuildSubTitleInfo> _GuildSubTitleInfos;
  VHRequestRun _Run;
};
