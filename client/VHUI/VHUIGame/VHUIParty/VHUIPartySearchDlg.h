/*
 * Declares the search results dialog and its two nested parts: a row for each party, and within it
 * a slot for each member. The dialog is itself the source of its list, which asks it for the
 * number, height and content of the cells.
 */
#pragma once

#include "client/VHUI/VHUICommon/VHUIButton.h"
#include "client/VHUI/VHUICommon/VHUIDlgBox.h"
#include "client/VHUI/VHUIGame/VHUIParty/VHPartyBook.h"
#include "engine/ui/ListView.h"

// A member of a party in the list.
class VHUIPartySearchResultPartyMemberInfo : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  void SetMemberInfo(const std::string& memberName, int memberLv);
  engine::Ref<engine::Text> _NameLabel, _LevelLabel;
};

class VHUIPartySearchResultItem : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  void Initialize(const C_PartyInfo& partyInfo);

  engine::Ref<engine::Text> _PartyMemberCntLabel;
  engine::Ref<VHUIButton> _PartyEnterBtn;
  // The number of slots comes from the layout and limits how many members a row can show.
  std::vector<engine::Ref<VHUIPartySearchResultPartyMemberInfo>> _MemberInfoS;
};

// The parties that a search has found, to join one.
class VHUIPartySearchDlg : public VHUIDlgBox, public engine::ListSource {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void LoadData(const std::vector<C_PartyInfo>& parties);

  int GetNumberOfCells() override { return static_cast<int>(_PartyData.size()); }
  float GetCellViewSize(int) override { return _CellSize; }
  engine::Component* GetCellView(int index) override;

  engine::Ref<VHUIButton> _ExitBtn;
  engine::Ref<engine::ListView> _Scroller;
  // The pattern from which the list takes its rows.
  engine::Ref<VHUIPartySearchResultItem> _Row;
  float _CellSize = 120;

 private:
  // A copy of its own, so the list stays valid when the panel's book is cleared for a new search.
  std::vector<C_PartyInfo> _PartyData;
};
