/*
 * Keeps a page number between 1 and the last page and writes it as "2/5". SetPage only stores and
 * draws, while Turn, which the two buttons call, also runs the stored action, after the number has
 * changed, so that the action can read the new page.
 */
#include "client/VHUI/VHUIGame/VHUIRank/VHUIRankPage.h"

#include <algorithm>

#include "engine/base/Format.h"

COMPONENT(VHUIRankPage);

void VHUIRankPage::Fields(engine::FieldVisitor& f) {
  f(FIELD(_PrevButton));
  f(FIELD(_NextButton));
  f(FIELD(_PageLabel));
}

void VHUIRankPage::OnCreated() {
  _PrevButton->onClick = [this] { OnPrevPageClick(); };
  _NextButton->onClick = [this] { OnNextPageClick(); };
  SetPageLabel();
}

void VHUIRankPage::SetPage(int currPage, int maxPage, std::function<void()> action) {
  // At least one page, so that the clamp below has a valid range: page 3 of 0 becomes 1/1.
  _MaxPage = std::max(maxPage, 1);
  _CurrPage = std::clamp(currPage, 1, _MaxPage);
  _PageChangeAction = std::move(action);
  SetPageLabel();
}

void VHUIRankPage::Turn(int by) {
  // On page 5 of 5 a step of 1 is clamped back to 5, and the action doesn't run.
  const int page = std::clamp(_CurrPage + by, 1, _MaxPage);
  if (page == _CurrPage) return;
  _CurrPage = page;
  SetPageLabel();
  if (const auto action = _PageChangeAction) action();  // it may set another one
}

void VHUIRankPage::SetPageLabel() {
  _PageLabel->Set(engine::Format("{0}/{1}", _CurrPage, _MaxPage));
}
