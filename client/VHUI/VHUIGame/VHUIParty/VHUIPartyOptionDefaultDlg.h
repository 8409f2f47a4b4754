#pragma once

#include <array>

#include "client/VHUI/VHUICommon/VHUIDlgBox.h"
#include "client/VHUI/VHUICommon/VHUIEffectButton.h"

// How many a party takes and whether others can find it: of a new one, or of the player's own, which
// only its leader can change.
class VHUIPartyOptionDefaultDlg : public VHUIDlgBox {
 public:
  enum E_SEARCH { NO = 1, OK = 2 };           // as the server has it
  enum { CREATE_MODE = 0, MODIFY_MODE = 1 };  // what it is opened with

  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;

  engine::Ref<engine::Text> TitleLabel;
  engine::Ref<VHUIButton> _ExitBtn, _OptionSaveBtn, _CancelBtn, _CreateBtn;
  std::array<engine::Ref<VHUIEffectButton>, 4> _PartyMemmberCntBtn;  // for 2 to 5
  engine::Ref<VHUIEffectButton> _PartySearchNoBtn, _PartySearchYesBtn;

 protected:
  void OnOpen() override;

 private:
  void SetSearch(E_SEARCH rule);
  void OnClickPartyOptionSave();

  VHUIEffectButtonGroup _PartyMember, _PartySearch;
  bool _IsPartyOwner = false;
  int _CurrPartyMemberCnt = 2, _CurPartySearch = OK;
};
