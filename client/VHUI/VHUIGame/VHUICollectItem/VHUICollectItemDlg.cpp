/*
 * Shows the collection sets as a scrolled list, lets the player give a bag item to a place in a
 * set, and celebrates a set that is finished. Refresh derives _Shown from _List by sort and grade,
 * and the list view then fetches its rows through GetCellView. A touch on a place goes through
 * OnItemClick to the item popup; the enroll message then leads to a check, sometimes a question,
 * and the request to the server. The server's answer renews one entry of _List. _Shown holds
 * pointers to entries, so building or sorting _List must be followed by Refresh.
 */
#include "client/VHUI/VHUIGame/VHUICollectItem/VHUICollectItemDlg.h"

#include <algorithm>

#include "client/VHDataTable/VHWeaponCollectionDataTable.h"
#include "client/VHDefine/E_EXTRA_SOUND_TYPE.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHSoundManager/VHSoundManager.h"
#include "client/VHUI/VHUIGame/VHUIGame/VHUIGame.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"
#include "engine/base/Format.h"
#include "engine/scene/Engine.h"

COMPONENT(VHUICollectionItem);
COMPONENT(VHUIItemCollection);
COMPONENT(VHUICollectItemDlg);

using engine::Format;

static void Tell(const std::string& text) {
  VHUIScene::Current()->ShowCommonMsg(text);
}
static void Tell(int text) {
  Tell(VHStringTable::Get(text));
}

// Bonuses are kept as whole hundredths: 250 is handed to the text as 2.5.
static std::string BonusText(int index, int hundredths) {
  return Format(VHStringTable::Get(VHWeaponCollectionUtil::GetBonusStrID(index)),
                static_cast<double>(hundredths) / 100);
}

// Grades count from 1, so grade 1 reads element 0. An index outside the table gets text 13328,
// which the grade button also wears while its menu is open.
static std::string GradeName(int grade) {  // or that of EVERY_GRADE
  constexpr int kGrades[] = {11649_str, 11650_str, 10080_str};
  return VHStringTable::Get(ElementOr(kGrades, grade - 1, 13328_str));
}

// ---- An item of a set

void VHUICollectionItem::Fields(engine::FieldVisitor& f) {
  f(FIELD(ItemBlockImage));
  f(FIELD(NewMarkImage));
  f(FIELD(CompleteEffect));
  f(FIELD(Item));
  f(FIELD(ThisButton));
}

void VHUICollectionItem::SetItem(VHUICollectItemDlg& owner, const VHCollectionEntry& entry,
                                 int slot) {
  const ITEM_FACTOR wanted = VHWeaponCollectionUtil::GetItemFactor(slot, *entry.Data);
  const VHItemRow row = wanted;
  // Rows are reused, so a place is switched on as well as off. A slot without an item row stays
  // hidden, and the rest of it isn't filled.
  Owner().SetActive(static_cast<bool>(row));
  if (!row) return;
  const bool isThere = entry.IsCollectItem[slot];
  Item->InitializeOrReset(wanted);
  Item->SetItemCollectMode();
  // A registered item shows only CompleteEffect. One that isn't registered shows the block without
  // material and the new mark if HasItem is set; with material but without HasItem it shows none
  // of the three.
  ItemBlockImage->SetActive(!isThere && !entry.HasMaterial[slot]);
  CompleteEffect->SetActive(isThere);
  NewMarkImage->SetActive(!isThere && entry.HasItem[slot]);
  // The action keeps the set's index and not the entry, as entries may be rebuilt while the row is
  // on screen. isThere is fixed here too, so the row must be filled again after a registration
  // before its touch goes dead.
  ThisButton->onClick = [&owner, index = entry.Data->mIndex, slot, wanted, isThere] {
    if (!isThere) owner.OnItemClick(index, slot, wanted);
  };
}

void VHUIItemCollection::Fields(engine::FieldVisitor& f) {
  f(FIELD(TitleLabel));
  f(FIELD(OptionLabel));
  f(FIELD(CollectionItem), VHWeaponCollectionUtil::MAX_ITEMS);
  f(FIELD(Effect));
  f(FIELD(MovingSet));
}

void VHUIItemCollection::SetItem(VHUICollectItemDlg& owner, const VHCollectionEntry& entry) {
  // Celebrate leaves the effect on and the set moved 900 to the side. A reused row would appear
  // lit and out of place without these two resets.
  Effect->SetActive(false);
  MovingSet->Rect().position.x = 0;
  TitleLabel->Set(VHStringTable::Get(entry.Data->mTitle));
  std::string bonuses;
  for (const int i : {0, 1, 4})  // the others aren't told here
    if (entry.Data->mBonusRate[i] > 0)
      bonuses += (bonuses.empty() ? "" : "\n") + BonusText(i, entry.Data->mBonusRate[i]);
  OptionLabel->Set(bonuses);
  for (int slot = 0; slot < std::ssize(CollectionItem); ++slot)
    CollectionItem[slot]->SetItem(owner, entry, slot);
}

// ---- The dialog

void VHUICollectItemDlg::Fields(engine::FieldVisitor& f) {
  VHUIDlgBox::Fields(f);
  // The count must agree with kSorts and the loop in OnCreated, which index the buttons from 0 to
  // 2.
  f(FIELD(SortBtns), 3);
  f(FIELD(ItemInfoPopup));
  f(FIELD(CollectionRatio));
  f(FIELD(CollectionRatioLabel));
  f(FIELD(ColletionRatioLabel2));
  f(FIELD(CompleteCollectionLabel));
  f(FIELD(Scroller));
  f(FIELD(Row));
  f(FIELD(ItemGradeBtn));
  f(FIELD(ItemGradeOption));
  f(FIELD(CellSize));
}

void VHUICollectItemDlg::OnCreated() {
  VHUIDlgBox::OnCreated();
  Scroller->SetSource(this);
  constexpr int kSorts[] = {11433_str, 95629_str, 99811_str};
  for (int i = 0; i < 3; ++i) {
    _ButtonGroup.RegisterButtonGroup(SortBtns[i].Get());
    // The button's position is cast straight to a sort type, so the order of SortBtns, of kSorts
    // and of the enum's values must stay the same.
    SortBtns[i]->SetButton(
        &_ButtonGroup, [this, i] { Show(static_cast<VHCollectionList::E_SORT_TYPE>(i)); },
        kSorts[i]);
  }
  ItemInfoPopup->OnDlgPopupCloseAction = [this] { Close(0); };
  std::vector<VHUIAuctionMenu::Entry> grades;
  for (const int grade : {1, 2, 3})
    grades.push_back({GradeName(grade), [this, grade] { ChooseGrade(grade); }, {grade}});
  ItemGradeOption->Init();
  ItemGradeOption->SetMenuLabelEvent(grades);
  // A second touch while the menu is open chooses every grade, and ChooseGrade closes the menu.
  // The first touch only opens it and leaves _Grade as it is.
  ItemGradeBtn->onClick = [this] {
    if (ItemGradeOption->IsActive()) return ChooseGrade(VHCollectionList::EVERY_GRADE);
    ItemGradeBtn->Label->Set(VHStringTable::Get(13328_str));
    ItemGradeOption->Open();
  };
}

// ChooseGrade comes first because it refreshes in any case. Show returns early if ALL is still the
// sort from the last time, and the list just built would otherwise never reach the rows.
void VHUICollectItemDlg::OnOpen() {
  ItemInfoPopup->Owner().SetActive(false);
  _List.Build();
  if (VHUIGame::Instance)
    VHUIGame::Instance->OpenTopMenuBar(*this, VHStringTable::Get(233099_str),
                                       VHUITopMenuBar::E_BAR_TYPE::TYPE0);
  _ButtonGroup.RefreshGroupUI(0);
  ChooseGrade(VHCollectionList::EVERY_GRADE);
  Show(VHCollectionList::ALL);
}

// Unlike OnOpen, this keeps the sort and the grade that the player had chosen, and only brings the
// entries up to date.
void VHUICollectItemDlg::OnReopen() {
  ItemInfoPopup->Owner().SetActive(false);
  _List.Build();
  Refresh();
}

// The celebration ends by sorting and refreshing the list, which must not happen once the dialog
// is disabled.
void VHUICollectItemDlg::OnDisabled() {
  VHUIDlgBox::OnDisabled();
  _Celebration.Cancel();
}

bool VHUICollectItemDlg::OnABB() {
  if (!ItemInfoPopup->IsActive()) return VHUIDlgBox::OnABB();
  ItemInfoPopup->OnClickCloseBtn();
  return true;
}

void VHUICollectItemDlg::Show(VHCollectionList::E_SORT_TYPE sort) {
  // _SortType starts as NONE, so the first call with a real sort gets past this test.
  if (sort == _SortType) return;
  _SortType = sort;
  Refresh();
}

// There is no early return for an unchanged grade: OnOpen relies on the refresh, and a repeated
// choice still has to close the menu and restore the label.
void VHUICollectItemDlg::ChooseGrade(int grade) {
  _Grade = grade;
  ItemGradeBtn->Label->Set(GradeName(grade));
  ItemGradeOption->Close();
  Refresh();
}

void VHUICollectItemDlg::Refresh() {
  ShowTotals();
  // _Shown has to be replaced before the reload, since the list view takes both the number of rows
  // and their contents from it.
  _Shown = _List.Shown(_SortType, _Grade);
  Scroller->ReloadInPlace();
}

// The totals are those of the whole _List, whatever sort and grade are chosen.
void VHUICollectItemDlg::ShowTotals() {
  const int all = _List.Count(), complete = _List.CompleteCount();
  // An empty list gives 0 instead of a division by zero. With 3 of 8 sets complete the ratio is
  // 0.375, shown as 37.50% and 3/8.
  const float ratio = all > 0 ? static_cast<float>(complete) / static_cast<float>(all) : 0;
  CollectionRatio->fill = ratio;
  CollectionRatioLabel->Set(Format("{0:F2}%", ratio * 100));
  ColletionRatioLabel2->Set(Format("{0}/{1}", complete, all));
  std::string bonuses;
  const auto total = _List.TotalStat();
  // The position in the total is the bonus index. Every bonus gets a line here, even one at zero
  // or one that the rows leave out.
  for (int i = 0; i < std::ssize(total); ++i) bonuses += BonusText(i, total[i]) + "\n";
  CompleteCollectionLabel->Set(bonuses);
}

engine::Component* VHUICollectItemDlg::GetCellView(int index) {
  // The index may be older than the latest _Shown, so it is checked before the pointer is read.
  if (index < 0 || index >= GetNumberOfCells()) return nullptr;
  VHUIItemCollection* row = Scroller->TakeRow(Row);
  row->SetItem(*this, *_Shown[index]);
  return row;
}

// ---- Registering

void VHUICollectItemDlg::RegisterMsgListeners(VHMsnLRT val) {
  using Dlg = VHUICollectItemDlg;
  VHRefMessenger1<int, ITEM_FACTOR>::RegisterListener(val, VHMsgID::UI_ITEM_COLLECT_ENROLL_OK,
                                                      {this, &Dlg::UI_ITEM_COLLECT_ENROLL_OK});
  VHMessenger<int>::RegisterListener(val, VHMsgID::R_REGISTER_WEAFON_COLLECTION_OK,
                                     {this, &Dlg::R_REGISTER_WEAFON_COLLECTION_OK});
  VHMessenger<int, int, int>::RegisterListener(val, VHMsgID::R_WEAPON_COLLECTION,
                                               {this, &Dlg::R_WEAPON_COLLECTION});
}

// The set is remembered in _Chosen because the enroll message names only the slot.
void VHUICollectItemDlg::OnItemClick(int collection, int slot, const ITEM_FACTOR& wanted) {
  _Chosen = collection;
  ItemInfoPopup->Owner().SetActive(true);
  ItemInfoPopup->SetInfo(slot, wanted, VHEnum::E_ITEM_INFO_FROM::ITEM_COLLECT);
}

// The entry is made afresh from the table row and not taken from _List, so the check sees the
// present state. WhyNotRegister gives the number of a text, or 0 if nothing stands in the way, and
// fills in bagSlot.
void VHUICollectItemDlg::UI_ITEM_COLLECT_ENROLL_OK(int slot, ITEM_FACTOR&) {
  const VH_WEAPON_COLLECTION_DATA* row = nullptr;
  if (!VHWeaponCollectionDataTable::TRY_GET_WEAPON_COLLECTION_DATA(_Chosen, row)) return;
  int bagSlot = -1;
  if (const int refusal =
          VHCollectionList::WhyNotRegister(VHCollectionEntry::Of(*row), slot, bagSlot))
    return Tell(refusal);
  // The reference pairs the bag slot with its present contents, so that send can tell whether the
  // same item is still there when the question is answered.
  const VHSlotRef item =
      VHSlotRef::InBag(bagSlot, VH_GLOBAL_DATA::CUR_AVATAR().mInventoryInfo[bagSlot]);
  // Everything is captured by value: the question may stay open while _Chosen changes, and the
  // answer must still concern the set it was asked for.
  const auto send = [index = _Chosen, item, slot] {
    if (item.StillThere())
      VH_NETWORK_OBJECT::Instance().T_REGISTER_WEAPON_COLLECTION(index, item.Slot, slot);
  };
  // An ordinary item goes at once; a valuable one goes only after a yes.
  if (!VHCollectionList::IsValuable(bagSlot)) return send();
  VHUIMsgBox_YesNo::WarnOfYes(VHUIScene::Current()->OpenYesNoMsgBox_Has_Title(
      VHStringTable::Get(233099_str), VHStringTable::Get(99814_str), 0,
      [send](VHUIMsgBox&, int button) {
        if (button == VHUIMsgBox::BT_YES) send();
      }));
}

// The popup closes whatever the result. The list isn't touched here, because R_WEAPON_COLLECTION
// brings the changed entry.
void VHUICollectItemDlg::R_REGISTER_WEAFON_COLLECTION_OK(int result) {
  ItemInfoPopup->Owner().SetActive(false);
  if (result == 1) Tell(99810_str);
}

void VHUICollectItemDlg::R_WEAPON_COLLECTION(int, int index, int) {
  const VHCollectionEntry* entry = _List.Renew(index);
  // Renew gives null for an index it can't renew; the message is then dropped.
  if (!entry) return;
  if (!entry->IsAllComplete()) {
    Tell(99809_str);
    VHSoundManager::PLAY_EXTRA_SOUND(VHEnum::EXTRA_SOUND_510);
    return Refresh();
  }
  Tell(Format(VHStringTable::Get(99817_str), VHStringTable::Get(entry->Data->mTitle)));
  VHSoundManager::PLAY_EXTRA_SOUND(VHEnum::EXTRA_SOUND_504);
  // Refresh would choose _Shown anew, and under the incomplete sort the finished set would vanish
  // before Celebrate could find it. Sorting and refreshing therefore wait for the end of the
  // celebration.
  ShowTotals();
  Scroller->ReloadInPlace();  // the set stays until it has been admired
  CheckIfAllComplete();
  _Celebration.Play(*this, Celebrate(index), [this] {
    _List.Sort();
    Refresh();
  });
}

// Called only after a set was completed, so the two counts can't be equal merely because both are
// 0.
void VHUICollectItemDlg::CheckIfAllComplete() const {
  constexpr int kNews = 4;
  if (_List.CompleteCount() != _List.Count()) return;
  Tell(99819_str);
  VHSoundManager::PLAY_EXTRA_SOUND(VHEnum::COLLECTION_COMPLETE);
  VH_NETWORK_OBJECT::Instance().T_NEWS(kNews, {});
}

// The row lights up and leaves.
engine::Task<> VHUICollectItemDlg::Celebrate(int index) {
  // A chosen grade or sort may leave the set out of _Shown, and its row may be scrolled out of
  // sight. The row is therefore tested before each use, while the waits run in any case.
  const auto place = std::ranges::find(
      _Shown, index, [](const VHCollectionEntry* entry) { return entry->Data->mIndex; });
  engine::Ref<VHUIItemCollection> row =
      Scroller->RowShown<VHUIItemCollection>(static_cast<int>(place - _Shown.begin()));
  if (row) row->Effect->SetActive(true);
  // The row may go away during this wait, hence the second test after it.
  co_await engine::Seconds(0.2);
  if (row)
    engine::Engine::Get().TheTweens().Start(engine::Tween{
        row->MovingSet, 0.5, engine::Ease::InSine, engine::Loop::None,
        [set = row->MovingSet](float t) { set->Rect().position.x = 900 * t; }, nullptr});
  // The slide takes 0.5 seconds, so this wait outlasts it by 0.1 and the list is refreshed only
  // once the row has left.
  co_await engine::Seconds(0.6);
}
