/*
 * Builds objects from JSON layouts and checks how component fields are filled from them. Two
 * components and a plain struct cover references, lists, fixed arrays, enums and numbers. The
 * cases go from a complete layout to ambiguous names, damaged input, short forms and layouts that
 * use others. Problems are gathered in a list instead of stopping the build, so the tests check
 * both the objects and the number of complaints. A layout finder set by a test is shared state and
 * is reset afterwards.
 */
#include "engine/scene/Layout.h"

#include <doctest/doctest.h>

#include "engine/base/Format.h"
#include "engine/scene/Engine.h"

using namespace engine;

namespace layout_test {

enum class Side { Left, Right };

class Row : public Component {
 public:
  void Fields(FieldVisitor& f) {
    f(FIELD(_Name));
    f(FIELD(_Size));
    f(FIELD(_Side));
    f(FIELD(_Prices), optional);
  }
  // This default and that of the size are not zero, so a test can tell a field left alone from one
  // that was cleared.
  Side _Side = Side::Right;
  std::vector<int> _Prices;
  Ref<GameObject> _Name;
  int _Size = 3;
};
COMPONENT(Row);

struct Tab {
  Ref<GameObject> _Icon;
  int cost = 0;
  void Fields(FieldVisitor& f) {
    f(FIELD(_Icon));
    f(FIELD(cost));
  }
};

class Dialog : public Component {
 public:
  void Fields(FieldVisitor& f) {
    f(FIELD(_Rows));
    f(FIELD(_First));
    f(FIELD(_Tabs));
    f(FIELD(_Pair));
    f(FIELD(_Notice), optional);
  }
  std::vector<Ref<Row>> _Rows;
  Ref<Row> _First;
  std::vector<Tab> _Tabs;
  std::array<Ref<GameObject>, 2> _Pair;
  Ref<GameObject> _Notice;
};
COMPONENT(Dialog);

// Needs a living Engine with an active scene. The pointer is set inside the callback, which has to
// run before BuildInto returns. Even text that can't be parsed gives a root object, so the result
// can be returned by reference.
GameObject& Build(std::string_view text, std::vector<std::string>& problems) {
  GameObject* root = nullptr;
  Engine::Get().BuildInto(*Engine::Get().ActiveScene(),
                          [&] { root = &BuildLayout(ParseJson(text), problems); });
  return *root;
}

}  // namespace layout_test

TEST_CASE("references find their objects by name or path") {
  Engine engine;
  std::vector<std::string> problems;
  GameObject& root = layout_test::Build(R"({
    "name": "Mail", "rect": {"anchors": [0,0,1,1], "size": [-40,-20]},
    "Dialog": {"_First": "Box/_Rows/b"},
    "children": [
      {"name": "Box", "children": [{"name": "_Rows", "children": [
        {"name": "a", "Row": {"_Size": 7}, "children": [{"name": "_Name"}]},
        {"name": "line"},
        {"name": "b", "Row": {}}]}]},
      {"name": "_Tabs", "children": [{"name": "t", "children": [{"name": "_Icon"}]}, {"name": "u"}]},
      {"name": "_Pair", "children": [{"name": "left"}, {"name": "right"}, {"name": "more"}]}
    ]})",
                                        problems);
  CHECK(problems.empty());
  CHECK(root.IsActive());
  CHECK(root.Rect().size == Vec2{-40, -20});
  const auto& dialog = *root.GetComponent<layout_test::Dialog>();
  // The list takes the Row components found under the object named like the field; "line" has none
  // and is passed over without a complaint.
  REQUIRE(dialog._Rows.size() == 2);
  CHECK(dialog._Rows[0]->_Size == 7);
  CHECK(dialog._Rows[0]->_Name);
  // The path in the layout leads to the same object that the list found by name.
  CHECK(dialog._First == dialog._Rows[1]);
  // A list of structs gets one element per child, even for "u", which has no icon.
  REQUIRE(dialog._Tabs.size() == 2);
  CHECK(dialog._Tabs[0]._Icon->Name() == "_Icon");
  // The array has room for two, so the third child is ignored, again without a complaint.
  CHECK(dialog._Pair[1]->Name() == "right");
  CHECK(!dialog._Notice);
}

TEST_CASE("a name means the object that no component in between has a field for") {
  Engine engine;
  std::vector<std::string> problems;
  const auto name_of = [&](const char* children) {
    GameObject& root = layout_test::Build(
        Format(R"({"Row": {}, "children": [{"name": "Popup", "Row": {}, "children": [
            {"name": "_Name"}]}, {0}]})",
               children),
        problems);
    // The objects found share one name, so the parent's name tells which of them was chosen.
    const GameObject* found = root.GetComponent<layout_test::Row>()->_Name.Get();
    return found ? found->Parent()->Name() : "none";
  };
  const char* deeper = R"({"name": "Bar", "children": [{"name": "Left", "children": [
      {"name": "_Name"}]}]})";
  // The one under Popup is less deep, but Popup's own Row has a field for it, so the outer Row
  // takes the one under Left.
  CHECK(name_of(deeper) == "Left");
  CHECK(name_of("{}") == "Popup");  // better than nothing
  CHECK(problems.empty());

  // Two equally good candidates: the first in order is used, and the doubt is reported.
  CHECK(name_of(R"({"name": "A", "children": [{"name": "_Name"}]},
                   {"name": "B", "children": [{"name": "_Name"}]})") == "A");
  REQUIRE(problems.size() == 1);
  CHECK(problems[0].ends_with("could mean more than one object: give its path"));
}

TEST_CASE("a damaged layout gives what it can and tells the rest") {
  Engine engine;
  std::vector<std::string> problems;
  GameObject& root = layout_test::Build(R"({"name": "x", "layer": 77, "Nothing": {},
    "Row": {"_Size": "many", "_Color": 1, "_Name": "a/b", "_Side": 2, "_Prices": "*/*"},
    "use": "none", "childs": []})",
                                        problems);
  // "many" is no number, so the default stays. The side 2 is likewise refused, as the enum ends at
  // 1.
  CHECK(root.GetComponent<layout_test::Row>()->_Size == 3);
  CHECK(root.GetComponent<layout_test::Row>()->_Side == layout_test::Side::Right);
  // One complaint for each bad entry: the layer, the unknown component, five fields of the Row,
  // the unknown layout and the misspelt list of children.
  CHECK(problems.size() == 9);
  CHECK(&layout_test::Build("[1, 2", problems));
}

TEST_CASE("short forms say the same") {
  Engine engine;
  // Static, because the finder returns a reference to it and a lambda without captures can still
  // reach it.
  static const Value row = ParseJson(R"({"Row": {"_Size": 1}, "children": [
    {"name": "line", "children": [{"name": "_Name", "size": [9, 9]}]}]})");
  SetLayoutFinder([](std::string_view) -> const Value& { return row; });
  std::vector<std::string> problems;
  GameObject& root = layout_test::Build(R"({"children": [
    {"use": "row", "fill": [10, 20, 30, 40], "_Name/active": false, "line/_Name/size": [5, 6],
     "Row": {"_Side": "Left"}},
    {"name": "_Tabs", "place": "top wide", "size": [-8, 50], "Row": "a"},
    {"place": "middle", "none/Row": {}}, {"place": "upper"}]})",
                                        problems);
  // The finder outlives this test unless it is taken back.
  SetLayoutFinder(nullptr);
  const GameObject& first = *root.Children()[0];
  CHECK(first.GetComponent<layout_test::Row>()->_Side == layout_test::Side::Left);
  // The size comes from the used layout and the side from the place that uses it: both sets of
  // fields are merged.
  CHECK(first.GetComponent<layout_test::Row>()->_Size == 1);
  // The four margins are left, top, right and bottom. The size is what they take away, -(10 + 30)
  // and -(20 + 40); the position is half their difference, (10 - 30) / 2 and (40 - 20) / 2.
  CHECK(first.Rect().size == Vec2{-40, -60});
  CHECK(first.Rect().position == Vec2{-10, 10});
  const GameObject& name = *first.Children()[0]->Children()[0];
  // A key may reach into the used layout by a bare name or by a path; the size given here replaces
  // the 9 by 9 from there.
  CHECK(!name.IsActiveSelf());
  CHECK(name.Rect().size == Vec2{5, 6});
  const UIRect& tabs = root.Children()[1]->Rect();
  // "wide" stretches the anchors across x, while "top" puts both anchors and the pivot at y = 1.
  CHECK(tabs.anchor_min == Vec2{0, 1});
  CHECK(tabs.anchor_max == Vec2{1, 1});
  CHECK(tabs.pivot == Vec2{0.5f, 1});
  CHECK(problems.size() == 3);  // the field "a" leads nowhere, nor does "none"; "upper" is no place
}

TEST_CASE("a layout that uses itself ends at once") {
  Engine engine;
  static const Value ring = ParseJson(R"({"children": [{"use": "ring"}, {"use": "ring"}]})");
  SetLayoutFinder([](std::string_view) -> const Value& { return ring; });
  std::vector<std::string> problems;
  layout_test::Build(R"({"use": "ring"})", problems);
  SetLayoutFinder(nullptr);
  // The first use is carried out; its two children would start the ring again, so each is stopped
  // and reported. One more level would give four complaints.
  CHECK(problems.size() == 2);
}
