/*
 * Runs the market's search page: its widgets write what is wanted into the owner's filter, and the
 * list shows what the filter leaves of the last answer. A search asks the server for one sort; the
 * answer comes in through EnrollItemList, is kept, and is narrowed and ordered afresh by
 * RerollItemList whenever the grade, order or page changes. ShowList then sets the pages and has
 * the scroller ask this object for its cells. Init must come first, since the filter and the
 * listings are the owner's.
 */
#include "client/VHUI/VHUIGame/VHUIAuction/VHUIAuctionSearch.h"

#include <algorithm>

#include "client/VHDefine/E_EXTRA_SOUND_TYPE.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHSoundManager/VHSoundManager.h"
#include "client/VHUI/VHUIGame/VHUIAuction/VHMarketRules.h"
#include "client/VHUtils/VHContentUtils/VHItemUtil.h"
#include "client/VHUtils/VHContentUtils/VHUIUtil.h"
#include "client/VHUtils/VHStringUtil.h"
#include "engine/base/Clock.h"

COMPONENT(VHUIAuctionSearch);

using Sort = VHEnum::E_ITEM_SORT;
using Grade = VHEnum::E_ITEM_GRADE;
using Entries = std::vector<VHUIAuctionMenu::Entry>;

void VHUIAuctionSearch::Fields(engine::FieldVisitor& f) {
  f(FIELD(_SearchInputField));
  f(FIELD(_SearchBtn));
  f(FIELD(_WeaponBtn));
  f(FIELD(_WeaponOption));
  f(FIELD(_ArmorBtn));
  f(FIELD(_ArmorOption));
  f(FIELD(_DecoBtn));
  f(FIELD(_DecoOption));
  f(FIELD(_PotionBtn));
  f(FIELD(_PotionOption));
  f(FIELD(_ETCBtn));
  f(FIELD(_EtcOption));
  f(FIELD(_ItemGradeBtn));
  f(FIELD(_ItemGradeLabel));
  f(FIELD(_ItemGradeOption));
  f(FIELD(_ResetFiliterButton));
  f(FIELD(_ResearchTimeLimitMinute));
  f(FIELD(_MenuViewRect));
  f(FIELD(_ArrayBtn));
  f(FIELD(_ArrayBtnIco));
  f(FIELD(_DataCountPerPage));
  f(FIELD(_Page));
  f(FIELD(_EmptyLabel));
  f(FIELD(_CellSize));
  f(FIELD(_Scroller));
  f(FIELD(_Row));
}

// The scroller may ask for cells from here on, before Init has given an owner, so GetNumberOfCells
// copes with a null one.
void VHUIAuctionSearch::OnCreated() {
  _Scroller->SetSource(this);
}

std::vector<VHUIAuctionOption*> VHUIAuctionSearch::Options() const {
  return {_WeaponOption.Get(), _ArmorOption.Get(), _DecoOption.Get(), _EtcOption.Get(),
          _PotionOption.Get()};
}

// ---- Set-up

void VHUIAuctionSearch::Init(IVHUIAuctionCommon* owner) {
  _Owner = owner;
  // The page size is a divisor in ShowList and the upper bound of a clamp in GetNumberOfCells, so
  // it must be at least 1.
  _DataCountPerPage = std::max(_DataCountPerPage, 1);
  OptionInit();
}

// Wires the widgets and fills the menus. It ends in ResetFilterOption, which goes through _Owner,
// so Init sets that beforehand.
void VHUIAuctionSearch::OptionInit() {
  _SearchInputField->on_changed = [this](const std::string& text) {
    if (VHSoundManager::IsValid()) VHSoundManager::PLAY_EXTRA_SOUND(VHEnum::TEXT_INPUT_SOUND);
    VHStringUtil::CheckRegionString(text, *_SearchInputField);
  };
  // The text reaches the filter when editing ends, not with each letter; the list follows at the
  // next reroll.
  _SearchInputField->on_end_edit = [this](const std::string& text) {
    _Owner->Filter().SearchStr = text;
  };
  _SearchBtn->onClick = [this] { OnSerachBtnClick(); };
  _ArrayBtn->onClick = [this] { OnArrayBtnClick(); };
  _ResetFiliterButton->onClick = [this] { ResetFilterOption(); };

  // Must keep the order of Options() and ItemFilter::Categories, because one index picks the
  // button, the menu and the category.
  VHUIButton* const buttons[] = {_WeaponBtn.Get(), _ArmorBtn.Get(), _DecoBtn.Get(), _ETCBtn.Get(),
                                 _PotionBtn.Get()};
  const auto options = Options();
  for (std::size_t i = 0; i < options.size(); ++i) {
    const ItemFilter::Category& category = ItemFilter::Categories[i];
    buttons[i]->onClick = [this, option = options[i]] { OnCategoryClick(*option); };
    Entries entries;
    // The first sort of a category gets no entry. Each category needs at least one sort, or
    // subspan(1) would reach past its end.
    for (const Sort sort : category.Sorts.subspan(1))
      entries.push_back({ItemFilter::GetAuctionSortName(sort),
                         [this, &category, sort] { OnClickOption(category, sort); },
                         {-1, sort}});
    options[i]->Init();
    options[i]->SetMenuLabelEvent(entries);
  }

  // The four entries share key 0, which is enough to make them valid; the grade itself travels in
  // the action.
  Entries grades;
  for (const Grade grade : {Grade::GRADE_1, Grade::GRADE_2, Grade::GRADE_3, Grade::GRADE_4})
    grades.push_back({VHItemUtil::GetItemGradeName(grade),
                      [this, grade] { OnClickItemGradeOption(grade); },
                      {0}});
  _ItemGradeBtn->onClick = [this] { OnClickItemGradeButton(); };
  _ItemGradeOption->Init();
  _ItemGradeOption->SetMenuLabelEvent(grades);
  ResetFilterOption();
}

void VHUIAuctionSearch::Open() {
  // Opening an open page changes nothing; otherwise the order the player chose would fall back to
  // ascending.
  if (_IsOpen) return;
  _IsOpen = true;
  Owner().SetActive(true);
  SetAscending(true);
  RerollItemList();
}

void VHUIAuctionSearch::Close() {
  _IsOpen = false;
  Owner().SetActive(false);
}

// ---- What is looked for

void VHUIAuctionSearch::OnCategoryClick(VHUIAuctionOption& option) {
  if (option.IsOpend()) {
    option.Close();
  } else {
    // Opening a category closes the others and clears the chosen sort, while closing one leaves
    // the sort as it is.
    CloseOptions();
    option.Open();
  }
  ApplyContentSize();
}

void VHUIAuctionSearch::CloseOptions() {
  for (VHUIAuctionOption* option : Options()) option->Close();
  _Owner->Filter().ClearSortOption();
}

// The column is as high as its categories plus 30 for the gaps: five of height 50 give 280. Call
// it after a category opens or closes, as it reads their present heights.
void VHUIAuctionSearch::ApplyContentSize() {
  constexpr float kGaps = 30;
  float& height = _MenuViewRect->Rect().size.y;
  height = kGaps;
  for (const VHUIAuctionOption* option : Options()) height += option->GetCurrOptionHeight();
}

void VHUIAuctionSearch::OnClickOption(const ItemFilter::Category& category, Sort sort) {
  _Owner->Filter().ClearSortOption();
  // Chosen is a pointer to the filter's member for this category. The others were cleared just
  // before, so one sort is left for the search.
  _Owner->Filter().*category.Chosen = sort;
  OnSerachBtnClick();
}

void VHUIAuctionSearch::OnClickItemGradeButton() {
  // With the list open, the button takes the grade out of the filter and closes the list.
  if (_ItemGradeOption->IsActive()) return OnClickItemGradeOption(Grade::NONE);
  _ItemGradeLabel->Set(VHStringTable::Get(11483_str));
  _ItemGradeOption->Open();
}

void VHUIAuctionSearch::OnClickItemGradeOption(Grade grade) {
  _Owner->Filter().Grade = grade;
  _ItemGradeOption->Close();
  ShowGrade();
  RerollItemList();
}

void VHUIAuctionSearch::ShowGrade() {
  const Grade grade = _Owner->Filter().Grade;
  _ItemGradeLabel->Set(grade == Grade::NONE ? VHStringTable::Get(11483_str)
                                            : VHItemUtil::GetItemGradeName(grade));
}

void VHUIAuctionSearch::OnArrayBtnClick() {
  SetAscending(!m_IsAscending);
  RerollItemList();
}

// Sets the flag and the arrow; the list keeps its order until the caller rerolls it.
void VHUIAuctionSearch::SetAscending(bool isAscending) {
  constexpr int kUp = 710007, kDown = 710008;
  m_IsAscending = isAscending;
  VHUIUtil::SetImageSprite(_ArrayBtnIco.Get(), isAscending ? kUp : kDown);
}

// The filter is cleared before ShowGrade reads it, and the menus are closed before their heights
// are added up. The list itself isn't rerolled here.
void VHUIAuctionSearch::ResetFilterOption() {
  _SearchInputField->Set("");
  _Owner->Filter().ClearFilter();
  _ItemGradeOption->Close();
  ShowGrade();
  CloseOptions();
  ApplyContentSize();
}

// ---- Searching

void VHUIAuctionSearch::OnSerachBtnClick() {
  const Sort sort = _Owner->Filter().GetCurrFilterSort();
  if (sort == Sort::NONE) return TheRulesScene.ShowCommonMsg(VHStringTable::Get(2483_str));
  const std::int64_t now = engine::TheClock().UtcMilliseconds();
  const std::int64_t limit = std::int64_t{_ResearchTimeLimitMinute} * 60'000;
  // The same sort within the limit is served from the kept answer: at 10 minutes that is up to
  // 600,000 ms. Another sort asks the server at once.
  if (sort == _LastSearchSort && now - _LastSearchTime <= limit) return RerollItemList();
  // If the search is refused, the time and the sort stay as they were, so the next click isn't
  // taken for a repeat.
  if (!_Owner->Search(sort)) return;
  _LastSearchTime = now;
  _LastSearchSort = sort;
}

void VHUIAuctionSearch::UpdateList() {
  if (_LastSearchSort != Sort::NONE) _Owner->Search(_LastSearchSort);
}

void VHUIAuctionSearch::RemoveItemAtList(int tMarketInfoIndex) {
  IVHUIAuctionCommon::Listings list = _Owner->AuctionInfoList();
  std::erase_if(list, [=](auto& each) { return each.tMarketInfoIndex == tMarketInfoIndex; });
  _Owner->SetAuctionInfoList(std::move(list));
  ShowList();
}

// ---- The list

void VHUIAuctionSearch::EnrollItemList() {
  // Keep the whole answer before rerolling, because the reroll replaces the owner's list with the
  // selection.
  Keep(_Owner->AuctionInfoList());
  RerollItemList();
  _Scroller->Reload();
}

// Selects from the kept answer and not from the list on show, so that a wider filter brings
// entries back. Before the first answer the owner's list is shown as it is.
void VHUIAuctionSearch::RerollItemList() {
  if (_SavedAuctionList)
    _Owner->SetAuctionInfoList(
        VHMarketRules::Select(*_SavedAuctionList, _Owner->Filter(), m_IsAscending));
  ShowList();
}

void VHUIAuctionSearch::ShowList() {
  const int count = static_cast<int>(_Owner->AuctionInfoList().size());
  _EmptyLabel->Owner().SetActive(count == 0);
  // Rounds up: 41 listings at 20 a page make 3 pages, and none make 0.
  _Page->SetPage(_Page->CurrPage(), (count + _DataCountPerPage - 1) / _DataCountPerPage,
                 [this] { RerollItemList(); });
  _Scroller->ReloadInPlace();
}

int VHUIAuctionSearch::GetNumberOfCells() {
  const int count = _Owner ? static_cast<int>(_Owner->AuctionInfoList().size()) : 0;
  // On page 3 of 41 listings at 20 a page, 41 - 40 leaves 1 cell. A page behind the end would give
  // a negative count, which becomes 0.
  return std::clamp(count - FirstOfPage(), 0, _DataCountPerPage);
}

engine::Component* VHUIAuctionSearch::GetCellView(int index) {
  if (!IsBetween(index, 0, GetNumberOfCells() - 1)) return nullptr;
  // The index counts within the page, the position within the owner's whole list; the row is given
  // the latter.
  const int position = FirstOfPage() + index;
  VHUIAuctionItem* row = _Scroller->TakeRow(_Row);
  row->SetItem(_Owner, position, _Owner->AuctionInfoList()[position], false);
  return row;
}
