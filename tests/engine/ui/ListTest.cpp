/*
 * Drives a virtual list of 1000 rows with a simulated finger and wheel. The fixture is also the
 * list's source: it notes how often rows are filled and which row was tapped, and rows carry the
 * index they were last filled for, so a wrongly reused row shows up. Finger positions are in
 * pixels and offsets in units, two to a pixel. A scroll takes effect only as frames go by.
 */
#include <doctest/doctest.h>

#include "engine/ui/ListView.h"
#include "engine/ui/Widgets.h"
#include "tests/engine/ui/UITest.h"

using namespace engine;

// Read before and after a run of frames, so that the difference is what those frames allocated.
extern int g_allocations;

namespace {

struct NoPainter : Painter {
  void Draw(const Affine2&, const Box&) override {}
  void DrawText(const Affine2&, Vec2, std::string_view, float, bool, Color) override {}
  void PushClip(const Affine2&, Rect) override {}
  void PopClip() override {}
};

// Holds the index its row was last filled for; -1 means not yet filled.
struct Line : Component {
  int shows = -1;
};

// A list of 400 × 300 units in the middle of the screen. Even rows are tall and of another kind.
struct ListTest : UITest, ListSource {
  ListTest() {
    GameObject& object = Add("list", {}, {400, 300});
    list = &object.AddComponent<ListView>();
    list->gap = 10;
    // The samples stay inactive and serve as patterns, one for each kind of row, from which
    // TakeRow supplies rows.
    for (Ref<Line>& sample : samples) {
      GameObject& row = Add("sample", {}, {}, &object);
      row.SetActive(false);
      row.AddComponent<Image>();
      row.AddComponent<Button>();
      sample = &row.AddComponent<Line>();
    }
    list->SetSource(&object.AddComponent<Line>(), this);
    Frame();
  }
  int GetNumberOfCells() override { return count; }
  float GetCellViewSize(int index) override { return index % 2 ? 50 : 90; }
  Component* GetCellView(int index) override {
    ++filled;
    CHECK(index >= 0);
    CHECK(index < count);
    if (index == missing) return nullptr;
    Line* line = list->TakeRow(samples[index % 2]);
    line->shows = index;
    // Set with every fill, because a reused row would otherwise still report the index it had
    // before.
    line->Owner().GetComponent<Button>()->on_click = [this, index] { tapped = index; };
    return line;
  }
  // Lists the rows in sight; one that was filled for another index gets a "!" and so fails the
  // comparison.
  std::string Shown() const {
    std::string text;
    for (int i = 0; i < count; ++i)
      if (const Line* line = list->RowShown<Line>(i))
        text += std::to_string(i) + (line->shows == i ? " " : "! ");
    return text;
  }
  // Moves the finger from the middle of the screen in equal parts, one per frame. With release
  // false it stays down, so the caller can look at the list while it is held.
  void Drag(Vec2 by, int frames, bool release = true) {
    TheInput().Press(0, {400, 180});
    Frame();
    for (int i = 1; i <= frames; ++i) {
      TheInput().Move(0, Vec2{400, 180} + by * (float(i) / float(frames)));
      Frame();
    }
    if (release) TheInput().Release(0);
    Frame();
  }
  int RowObjects() const { return static_cast<int>(list->content->Children().size()); }

  ListView* list;
  Ref<Line> samples[2];
  int count = 1000, filled = 0, tapped = -1, missing = -1;
};

}  // namespace

TEST_CASE_FIXTURE(ListTest, "a long list has only the rows in sight, and uses them again") {
  // A pair of rows takes 90 + 10 + 50 + 10 = 160 units, so row 3 begins at 260, within the 300 in
  // sight, and row 4 at 320, beyond them.
  CHECK(Shown() == "0 1 2 3 ");
  CHECK(filled == 4);
  Frame();
  CHECK(filled == 4);
  for (int i = 0; i < count; i += 3) {
    GameObject* row = list->RowAt(i);
    REQUIRE(row);
    CHECK(row->GetComponent<Line>()->shows == i);
    if (i % 100 == 0) {
      Tap(PlaceOnScreen(*row).Apply({200, -20}));
      CHECK(tapped == i);
    }
  }
  // The children include rows waiting for reuse, so the bound shows that visiting 334 rows did not
  // create as many.
  CHECK(RowObjects() <= 8);
  // The loop ends with 999 = 3 × 333, the last row, which leaves the list at its end.
  CHECK(list->Offset() == list->MostOffset());
  CHECK(list->IndexOf(*list->RowShown(999)) == 999);
}

TEST_CASE_FIXTURE(ListTest, "reloads start anew, stay in place, or jump") {
  list->RowAt(500);
  const float offset = list->Offset();
  GameObject* held = list->RowShown(500);
  filled = 0;
  list->ReloadInPlace();
  CHECK(list->Offset() == offset);
  CHECK(list->RowShown(500) == held);  // a finger on it stays on it
  CHECK(filled > 3);
  list->ReloadAt(700);
  CHECK(Shown().starts_with("700 701 "));
  list->ReloadAtEnd();
  CHECK(Shown().ends_with("999 "));
  count = 3;  // changed without a reload: what was counted then is still asked for nowhere else
  list->ReloadInPlace();
  // Three rows need 90 + 10 + 50 + 10 + 90 = 250 units, less than the 300 in sight, so all of them
  // show whatever the offset was.
  CHECK(Shown() == "0 1 2 ");
  count = 1000;
  list->Reload();
  CHECK(list->Offset() == 0);

  // These are just before the first row, just behind the last, and so far out that arithmetic on
  // the index could overflow.
  for (const int outside : {-1, 1000, 1 << 30}) {
    CHECK(!list->RowAt(outside));
    CHECK(!list->RowShown(outside));
    list->ReloadAt(outside);
    CHECK(list->Offset() == 0);
  }
  missing = 1;
  list->Reload();
  // Row 1 has no view but keeps its room. Without it, row 4 would move up from 320 to 260 and be
  // in sight.
  CHECK(Shown() == "0 2 3 ");
  filled = 0;
  Frame();
  // A row without a view must not be asked for again with every frame.
  CHECK(filled == 0);
  count = -5;
  list->Reload();
  CHECK(list->Count() == 0);
  CHECK(!list->RowShown(0));
}

TEST_CASE_FIXTURE(ListTest, "a drag on a row's button scrolls, runs on and taps nothing") {
  Drag({0, 100}, 5);
  CHECK(tapped == -1);
  const float at_release = list->Offset();
  // 100 pixels are 200 units, of which a little may be lost before the press counts as a drag.
  CHECK(at_release > 150);
  for (int i = 0; i < 20; ++i) Frame();
  CHECK(list->Offset() > at_release + 50);
  Tap({400, 180});  // holds the list, no row
  CHECK(tapped == -1);
  const float held = list->Offset();
  for (int i = 0; i < 5; ++i) Frame();
  CHECK(list->Offset() == held);
  Tap({400, 180});
  CHECK(tapped >= 0);

  list->Reload();
  Drag({0, -100}, 5, false);  // beyond the start it follows ever less
  CHECK(list->Offset() < -20);
  // Followed fully, the finger would have taken the list to -200.
  CHECK(list->Offset() > -180);
  TheInput().Release(0);
  for (int i = 0; i < 90; ++i) Frame();
  CHECK(list->Offset() == 0);

  TheInput().TurnWheel({400, 180}, -1);
  for (int i = 0; i < 60; ++i) Frame();
  CHECK(list->Offset() == doctest::Approx(130));
  // The list covers 300 to 500 by 105 to 255 pixels, so this turn of the wheel is outside it.
  TheInput().TurnWheel({10, 10}, -1);
  for (int i = 0; i < 60; ++i) Frame();
  CHECK(list->Offset() == doctest::Approx(130));
}

TEST_CASE_FIXTURE(ListTest, "a sideways drag goes to who scrolls sideways") {
  GameObject& outer = Add("outer", {}, {600, 300});
  ScrollView& pages = outer.AddComponent<ScrollView>();
  pages.way = ScrollView::Way::Right;
  Frame();
  pages.content->Rect().size.x = 2000;
  list->Owner().SetParent(pages.content.Get());
  // The content is 2000 wide, so this is 300 from its left edge: the middle of the 600 wide view,
  // right under the finger.
  list->Owner().Rect().position = {-700, 0};
  Frame();
  Drag({-100, 0}, 5);
  CHECK(pages.Offset() > 100);
  CHECK(list->Offset() == 0);
}

TEST_CASE_FIXTURE(ListTest, "standing and running lists take no memory") {
  for (const Ref<Line>& sample : samples) {
    Text& text = Add("text", {}, {200, 30}, &sample->Owner()).AddComponent<Text>();
    text.Set("Some long name that has no room in its row");
    text.fit = true;
  }
  NoPainter painter;
  const auto play = [&] {
    Frame();
    PaintAll(painter);
  };
  Drag({0, 100}, 3);
  // These frames let the pools and caches fill before counting begins.
  for (int i = 0; i < 10; ++i) play();
  const float before = list->Offset();
  const int allocations = g_allocations;
  for (int i = 0; i < 200; ++i) play();
  CHECK(g_allocations - allocations < 30);  // texts of rows that come into sight are set once
  CHECK(list->Offset() > before + 100);
  // A fixed offset brings the list to rest; one more frame then fills the new rows before the
  // exact count starts.
  list->SetOffset(200);
  play();
  const int standing = g_allocations;
  for (int i = 0; i < 100; ++i) play();
  CHECK(g_allocations == standing);
}
