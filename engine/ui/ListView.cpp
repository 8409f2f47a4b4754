/*
 * Shows a long list with row objects for only the stretch in sight. Measure turns the source's
 * sizes into a rising list of row ends, ShowRows searches it for the positions in view, and Ask
 * has the source fill each newcomer, which calls back into TakeRowLike for an object. During that
 * call asked_ holds the position, and reloads and further layout wait until it is over.
 */
#include "engine/ui/ListView.h"

#include <algorithm>

#include "engine/base/Log.h"

namespace engine {

COMPONENT(ListView);

void ListView::Fields(FieldVisitor& f) {
  ScrollView::Fields(f);
  f(FIELD(gap));
  f(FIELD(inset));
}

void ListView::SetSource(Component* owner, ListSource* source) {
  owner_ = owner;
  source_ = source;
  must_load_ = source;
}

void ListView::OnLateUpdate() {
  if (must_load_) Reload();
  ScrollView::OnLateUpdate();
  ShowRows();
}

void ListView::Measure() {
  must_load_ = false;
  const int count = std::max(source_->GetNumberOfCells(), 0);
  ends_.clear();
  // Starting one gap short cancels the gap before the first row. With inset 4, gap 8 and sizes 50
  // and 30 the ends are 54 and 92, and the length is 96.
  float end = inset - gap;
  for (int i = 0; i < count; ++i) {
    const float size = source_->GetCellViewSize(i);
    ends_.push_back(end += gap + (size > 0 ? size : 0));
  }
  const float length = count > 0 ? end + inset : 0;
  (way == Way::Down ? Content().Rect().size.y : Content().Rect().size.x) = length;
  stale_ = true;
}

bool ListView::CanReload() {
  // The kept request becomes a plain Reload from the top, whichever kind was asked for.
  if (asked_ >= 0) must_load_ = true;  // asked for by a row that is being filled: a frame later
  return owner_ && asked_ < 0;
}

void ListView::ReloadAt(int index) {
  if (!CanReload()) return;
  Measure();
  SetOffset(index > 0 && index < Count() ? StartOf(index) - inset : 0);
  ShowRows();
}

void ListView::ReloadInPlace() {
  if (!CanReload()) return;
  Measure();
  // SetOffset also clears the speed, so a moving list is left to settle by itself.
  if (!IsMoving()) SetOffset(Offset());
  ShowRows();
}

void ListView::ReloadAtEnd() {
  if (!CanReload()) return;
  Measure();
  ShowEnd();
  ShowRows();
}

GameObject* ListView::RowShown(int index) const {
  const auto row = std::ranges::find(rows_, index, &Row::index);
  // Free rows carry -1, so a negative index would otherwise match one.
  return index < 0 || row == rows_.end() ? nullptr : row->object.Get();
}

int ListView::IndexOf(const GameObject& object) const {
  for (const Row& row : rows_)
    if (row.object == &object) return row.index;
  return -1;
}

GameObject* ListView::RowAt(int index) {
  if (must_load_) Reload();
  if (index < 0 || index >= Count()) return nullptr;
  // The greatest and the least offset that show the whole row. With a view of 100 and no inset, a
  // row from 200 to 250 allows 150 to 200. A row longer than the view is shown from its start.
  const float start = StartOf(index) - inset, end = ends_[index] + inset - ViewLength();
  if (Offset() > start || Offset() < end || IsMoving())
    SetOffset(std::clamp(Offset(), std::min(end, start), start));
  ShowRows();
  return RowShown(index);
}

GameObject& ListView::TakeRowLike(GameObject& sample) {
  if (sample.IsActiveSelf()) sample.SetActive(false);
  Row* free = nullptr;
  // Any free row of this sample will do, but the one that last stood at this position is
  // preferred.
  for (Row& row : rows_)
    if (row.index < 0 && row.sample == &sample && row.object && (!free || row.last_index == asked_))
      free = &row;
  if (!free) {
    rows_.push_back({&Instantiate(sample, &Content()), &sample});
    free = &rows_.back();
  }
  free->index = free->last_index = asked_;
  const Ref<GameObject> object = free->object;
  object->SetActive(true);
  return *object;
}

void ListView::ShowRows() {
  if (!owner_ || asked_ >= 0) return;
  const float from = Offset(), to = from + ViewLength();
  // The first row that ends in sight, and the first that begins behind it.
  const int first = static_cast<int>(std::ranges::upper_bound(ends_, from) - ends_.begin());
  int last = first;
  while (last < Count() && StartOf(last) < to) ++last;
  if (!stale_ && first == first_ && last == last_) return;

  std::erase_if(rows_, [](const Row& row) { return !row.object; });
  // Rows out of sight are freed before others are asked for, so that these can use them. Going
  // from positions 3-7 to 5-9 frees 3 and 4 and asks for 8 and 9.
  for (Row& row : rows_)
    if (stale_ || row.index < first || row.index >= last) row.index = -1;
  for (int i = first; i < last; ++i)
    if (stale_ || i < first_ || i >= last_) Ask(i);
  // Hiding waits until now, so a row used again at once is not switched off in between.
  for (const Row& row : rows_)
    if (row.index < 0 && row.object && row.object->IsActiveSelf()) row.object->SetActive(false);
  first_ = first;
  last_ = last;
  stale_ = false;
}

void ListView::Ask(int index) {
  asked_ = index;
  const Component* given = nullptr;
  CallSafely("ListView", [&] { given = source_->GetCellView(index); });
  asked_ = -1;
  const float start = StartOf(index), length = ends_[index] - start;
  const bool down = way == Way::Down;
  for (Row& row : rows_) {
    if (row.index != index) continue;
    // A row that was taken but not given back to the list is free again, and ShowRows then hides
    // it.
    if (!given) row.index = -1;
    if (row.object)
      row.object->Rect() = {{0, down ? 1.f : 0.f},
                            {down ? 1.f : 0.f, 1},
                            {0, 1},
                            down ? Vec2{0, -start} : Vec2{start, 0},
                            down ? Vec2{0, length} : Vec2{length, 0}};
  }
}

}  // namespace engine
