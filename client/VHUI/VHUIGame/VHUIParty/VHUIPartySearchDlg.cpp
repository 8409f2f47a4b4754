/*
 * Lists the parties a search has found and lets the player ask to enter one. LoadData takes a copy
 * of the results and has the list reload; the list then asks GetCellView for each row it needs,
 * and the row fills itself from one party.
 */
#include "client/VHUI/VHUIGame/VHUIParty/VHUIPartySearchDlg.h"

#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHUtils/VHContentUtils/VHPCUtil.h"
#include "engine/base/Format.h"

COMPONENT(VHUIPartySearchResultPartyMemberInfo);
COMPONENT(VHUIPartySearchResultItem);
COMPONENT(VHUIPartySearchDlg);

using engine::Format;

void VHUIPartySearchResultPartyMemberInfo::Fields(engine::FieldVisitor& f) {
  f(FIELD(_NameLabel));
  f(FIELD(_LevelLabel));
}

void VHUIPartySearchResultPartyMemberInfo::SetMemberInfo(const std::string& memberName,
                                                         int memberLv) {
  _NameLabel->Set(memberName);
  _LevelLabel->Set(VHPCUtil::GetLevelText(memberLv));
}

void VHUIPartySearchResultItem::Fields(engine::FieldVisitor& f) {
  f(FIELD(_PartyMemberCntLabel));
  f(FIELD(_PartyEnterBtn));
  f(FIELD(_MemberInfoS));
}

void VHUIPartySearchResultItem::Initialize(const C_PartyInfo& partyInfo) {
  const auto& members = partyInfo.MemberList;
  // Members reported so far over the party's size, such as 2/4.
  _PartyMemberCntLabel->Set(Format("{0}/{1}", members.size(), partyInfo.PartyInfo.mMemberNum));
  for (std::size_t i = 0; i < _MemberInfoS.size(); ++i) {
    // Rows are used again for other parties, so surplus member slots must be hidden each time.
    // Members beyond the slots are counted above but not shown.
    _MemberInfoS[i]->Owner().SetActive(i < members.size());
    if (i < members.size())
      _MemberInfoS[i]->SetMemberInfo(members[i].tMemberName, members[i].tLevel);
  }
  // The name is copied, since partyInfo is only a reference and LoadData replaces the data behind
  // it.
  _PartyEnterBtn->onClick = [name = partyInfo.PartyInfo.mPartyName] {
    VH_NETWORK_OBJECT::Instance().T_PARTY_ENTER(name);
  };
}

void VHUIPartySearchDlg::Fields(engine::FieldVisitor& f) {
  VHUIDlgBox::Fields(f);
  f(FIELD(_ExitBtn));
  f(FIELD(_Scroller));
  f(FIELD(_Row));
  f(FIELD(_CellSize));
}

void VHUIPartySearchDlg::OnCreated() {
  _ExitBtn->onClick = [this] { Close(0); };
  _Scroller->SetSource(this);
}

void VHUIPartySearchDlg::LoadData(const std::vector<C_PartyInfo>& parties) {
  // The data has to be in place before the reload, which reads the number of cells and their
  // contents from it.
  _PartyData = parties;
  _Scroller->ReloadInPlace();
}

engine::Component* VHUIPartySearchDlg::GetCellView(int index) {
  VHUIPartySearchResultItem* row = _Scroller->TakeRow(_Row);
  // The index must lie below GetNumberOfCells; it is not checked here.
  row->Initialize(_PartyData[index]);
  return row;
}
