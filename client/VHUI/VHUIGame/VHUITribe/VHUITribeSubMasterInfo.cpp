/*
 * Fills a scrolling list with the tribe's sub-masters and sends the server the requests to appoint
 * or dismiss one. A refresh copies the list and reloads the scroller, which then takes its rows
 * from GetCellView. A request changes nothing on the screen by itself: the list is rebuilt when
 * one of the three messages listened for arrives.
 */
#include "client/VHUI/VHUIGame/VHUITribe/VHUITribeSubMasterInfo.h"

#include "client/VHDefine/E_EXTRA_SOUND_TYPE.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHGame/VHGameDef/VHGameDef.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHSoundManager/VHSoundManager.h"
#include "client/VHUI/VHUICommon/VHUIScene.h"
#include "engine/base/Format.h"

COMPONENT(VHUITribeSubMasterCellView);
COMPONENT(VHUITribeSubMasterInfo);

using Rules = VHTribeRules;

// ---- A sub-master

void VHUITribeSubMasterCellView::Fields(engine::FieldVisitor& f) {
  f(FIELD(_UserName));
  f(FIELD(_UserLv));
  f(FIELD(_UserPoint));
  f(FIELD(_ExpelBtn));
  f(FIELD(_TribeIcon));
}

void VHUITribeSubMasterCellView::OnCreated() {
  _ExpelBtn->onClick = [this] { OnExpelSubMasterClick(); };
}

void VHUITribeSubMasterCellView::SetItem(const UITribeItemData& data) {
  _SubMasterName = data.mName;
  _UserName->Set(data.mName);
  _UserLv->Set(data.LevelText());
  // Without a level above 0 the points show as "-"; otherwise they are grouped, so 12500 reads
  // "12,500".
  _UserPoint->Set(data.mLevel > 0 ? engine::Format("{0:n0}", data.mKillPoint) : "-");
  data.ShowEmblem(*_TribeIcon);
  _ExpelBtn->Owner().SetActive(data.isMaster);
}

void VHUITribeSubMasterCellView::OnExpelSubMasterClick() {
  // TellsAsError returns true when there is a reason against it, so a refused dismissal never gets
  // as far as the question.
  if (Rules::TellsAsError(Rules::WhyNotDismiss())) return;
  // The callback holds its own copy of the name, so the answer still concerns the member asked
  // about if the row is given another one meanwhile.
  VHUIMsgBox_YesNo::WarnOfYes(VHUIScene::Current()->OpenYesNoMsgBox_Middle(
      VHStringTable::Get(12902_str), 0, [name = _SubMasterName](VHUIMsgBox&, int button) {
        if (button == VHUIMsgBox::BT_YES)
          VH_NETWORK_OBJECT::Instance().T_OFF_TRIBE_SUB_MASTER(name);
      }));
}

// ---- The list

void VHUITribeSubMasterInfo::Fields(engine::FieldVisitor& f) {
  VHUIDlgBox::Fields(f);
  f(FIELD(_SetTribeMasterInputField));
  f(FIELD(_SetTribeSubMasterBtn));
  f(FIELD(_CloseBtn));
  f(FIELD(_Scroller));
  f(FIELD(_Row));
  f(FIELD(_CellSize));
}

void VHUITribeSubMasterInfo::OnCreated() {
  VHUIDlgBox::OnCreated();
  _CloseBtn->onClick = [this] { Close(0); };
  _SetTribeSubMasterBtn->onClick = [this] { OnClickSetSubMaster(); };
  _Scroller->SetSource(this);
  _SetTribeMasterInputField->limit = VHGameDef::MAX_NICKNAME_LENGTH;
  _SetTribeMasterInputField->on_changed = [](const std::string& text) {
    if (!text.empty() && VHSoundManager::IsValid())
      VHSoundManager::PLAY_EXTRA_SOUND(VHEnum::TEXT_INPUT_SOUND);
  };
}

void VHUITribeSubMasterInfo::RegisterMsgListeners(VHMsnLRT val) {
  for (const VHMessenger<>::Event news :
       {VHMessenger<>::Event(VHMsgID::R_SET_TRIBE_SUB_MASTER_OK),
        VHMessenger<>::Event(VHMsgID::R_OFF_TRIBE_SUB_MASTER_OK),
        VHMessenger<>::Event(VHMsgID::UI_TRIBE_SUBMASTER_INFO_REFRESH)})
    VHMessenger<>::RegisterListener(val, news,
                                    {this, &VHUITribeSubMasterInfo::R_REFRESH_SUBMASTER});
}

void VHUITribeSubMasterInfo::R_REFRESH_SUBMASTER() {
  // The copy must be renewed before Reload, since the row count and the rows are read from it.
  _TribeSubMasterList = UITribeItemData::SubMasters();
  _Scroller->Reload();
}

engine::Component* VHUITribeSubMasterInfo::GetCellView(int index) {
  if (index < 0 || index >= GetNumberOfCells()) return nullptr;
  VHUITribeSubMasterCellView* row = _Scroller->TakeRow(_Row);
  row->SetItem(_TribeSubMasterList[index]);
  return row;
}

void VHUITribeSubMasterInfo::OnClickSetSubMaster() {
  const std::string& name = _SetTribeMasterInputField->Get();
  // The name goes out only if WhyNotAppoint finds nothing against it; otherwise Tells has shown
  // the reason.
  if (!Rules::Tells(Rules::WhyNotAppoint(name)))
    VH_NETWORK_OBJECT::Instance().T_SET_TRIBE_SUB_MASTER(name);
}
