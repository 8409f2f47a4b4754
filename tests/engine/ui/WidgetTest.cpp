/*
 * Checks layout, touch handling, text and the widgets through the same steps a player causes:
 * input is set, a frame runs, and then sizes or the callbacks' notes are compared. Expected sizes
 * are in canvas units, while touch points are in screen pixels, two units each until a test
 * changes the screen. Widgets are built from their default look and then bound by name, so no
 * layout file is needed.
 */
#include <doctest/doctest.h>

#include "engine/scene/Layout.h"
#include "engine/ui/DefaultLayout.h"
#include "engine/ui/EvenLines.h"
#include "engine/ui/Flow.h"
#include "engine/ui/GrowWithScreen.h"
#include "engine/ui/InputField.h"
#include "engine/ui/PressGesture.h"
#include "engine/ui/Widgets.h"
#include "tests/engine/ui/UITest.h"

using namespace engine;

TEST_CASE_FIXTURE(UITest, "rectangles follow their anchors up to the screen") {
  GameObject& panel = Add("panel", {0, 0}, {0, 0});
  Fill(panel, {100, 60});
  // The margins count on both sides: 1600 - 2 × 100 and 720 - 2 × 60.
  CHECK(SizeOf(panel) == Vec2{1400, 600});
  GameObject& corner = Add("corner", {-10, -20}, {100, 50}, &panel);
  corner.Rect().anchor_min = corner.Rect().anchor_max = corner.Rect().pivot = {1, 1};
  // The panel's upper right corner is at (1500, 660) units; less (10, 20) that is (1490, 640), and
  // half of it in pixels.
  CHECK(PlaceOnScreen(corner).Apply({}) == Vec2{745, 320});
  CHECK(IsOnScreenPoint(corner, {720, 310}));
  CHECK(!IsOnScreenPoint(corner, {690, 310}));
  corner.SetLocalScale({2, 2, 1});
  // The corner covered x from 695 to 745. Scaling works around its pivot at the right edge, so
  // doubled it begins at 645 and takes in 690.
  CHECK(IsOnScreenPoint(corner, {690, 310}));
  SetPivotInParent(corner, {0, 0});
  CHECK(PlaceOnScreen(corner).Apply({}) == Vec2{400, 180});
  TheServices().device->SetScreen({1200, 900});  // a tablet sees more above and below
  // The width stays at 1600 units for 1200 pixels, so 900 pixels of height make 1200 units.
  CHECK(root->GetComponent<Canvas>()->Size() == Vec2{1600, 1200});
}

TEST_CASE_FIXTURE(UITest, "the topmost taker gets a touch") {
  int below = 0, above = 0;
  GameObject& back = Add("back", {}, {400, 400});
  back.AddComponent<Image>();
  back.AddComponent<Button>().on_click = [&] { ++below; };
  GameObject& front = Add("front", {}, {100, 100}, &back);
  front.AddComponent<Image>();
  Button& button = front.AddComponent<Button>();
  button.on_click = [&] { ++above; };
  Tap(front);
  CHECK(above == 1);
  CHECK(below == 0);
  // The back reaches from 300 to 500 pixels and the front only from 375 to 425, so this point
  // belongs to the back alone.
  Tap({350, 180});
  CHECK(below == 1);
  button.SetInteractable(false);
  Tap(front);
  CHECK(above == 1);

  // Released elsewhere: no click. Hidden and shown in between: still a click.
  button.SetInteractable(true);
  TheInput().Press(0, {400, 180});
  Frame();
  TheInput().Move(0, {10, 10});
  TheInput().Release(0);
  Frame();
  CHECK(above == 1);
  TheInput().Press(0, {400, 180});
  Frame();
  front.SetActive(false);
  front.SetActive(true);
  TheInput().Release(0);
  Frame();
  CHECK(above == 2);

  GameObject& blocker = Add("blocker", {}, {1600, 720});
  // An image that is wholly transparent still takes touches; only the group's touchable flag below
  // lets them through.
  blocker.AddComponent<Image>().color.a = 0;
  Tap(front);
  CHECK(above == 2);
  blocker.AddComponent<AlphaGroup>().touchable = false;
  Tap(front);
  CHECK(above == 3);
}

TEST_CASE_FIXTURE(UITest, "a long press is heard on a button that does nothing") {
  class Slot : public Component, public PointerHandler {
   public:
    void OnPointerDown(const Pointer&) override { told += "down "; }
    void OnPointerUp(const Pointer&) override { told += "up "; }
    void OnPointerClick(const Pointer&) override { told += "click "; }
    std::string told;
  };
  GameObject& o = Add("slot", {}, {400, 100});
  o.AddComponent<Button>().SetInteractable(false);
  Slot& slot = o.AddComponent<Slot>();
  GameObject& icon = Add("icon", {}, {400, 100}, &o);
  icon.AddComponent<Image>();
  icon.SetTag("Icon");

  const auto hits = HitAll({400, 180});
  // The slot has no image of its own, so only the icon is hit. Its touches reach the handler on
  // the parent.
  REQUIRE(hits.size() == 1);
  CHECK(hits[0]->Tag() == "Icon");
  TheInput().Press(4, {310, 180});
  Frame();
  // The slot spans 300 to 500 pixels, so both ends of this move lie on it.
  TheInput().Move(4, {490, 180});  // however far, as long as it is the same object
  Frame();
  TheInput().Release(4);
  Frame();
  CHECK(std::exchange(slot.told, "") == "down up click ");
  TheInput().Press(4, {400, 180});
  Frame();
  // The slot is only 50 pixels high, so this leaves it: the press still ends with an up, but
  // without a click.
  TheInput().Move(4, {400, 10});
  TheInput().Release(4);
  Frame();
  CHECK(slot.told == "down up ");
}

TEST_CASE_FIXTURE(UITest, "toggles, sliders and fields tell of real changes only") {
  std::string told;
  GameObject& holder = Add("holder", {}, {600, 400});
  ToggleGroup& group = holder.AddComponent<ToggleGroup>();
  Toggle* toggles[2];
  for (int i = 0; i < 2; ++i) {
    GameObject& o = Add("toggle", {0, 100.f * i}, {200, 50}, &holder);
    // Inactive until the group, the bound parts and the callback are in place, so that the toggle
    // does not start up half finished.
    o.SetActive(false);
    Toggle::DefaultLook(o, "x");
    Toggle& t = *(toggles[i] = &o.AddComponent<Toggle>());
    BindByName(t, o);
    t.group = &group;
    // The index is captured by value, as the loop variable is gone when the callback runs.
    t.on_changed = [&told, i](bool on) { told += std::to_string(i) + (on ? "+ " : "- "); };
    o.SetActive(true);
  }
  toggles[0]->Set(true);
  Tap(toggles[1]->Owner());
  Tap(toggles[1]->Owner());
  // The group turns the old toggle off before the new one reports on. The second tap on the same
  // toggle changes nothing and is not told.
  CHECK(told == "0+ 0- 1+ ");
  CHECK(!toggles[0]->mark->IsActive());

  GameObject& s = Add("slider", {0, -100}, {336, 50});
  Slider::DefaultLook(s, "");
  Slider& slider = s.AddComponent<Slider>();
  BindByName(slider, s);
  std::vector<float> values;
  slider.on_changed = [&](float v) {
    values.push_back(v);
    // Calls on_changed once more with 0.5; setting 0.5 again is then no change, which ends the
    // recursion.
    slider.Set(0.5f);  // clamps from inside
  };
  TheInput().Press(0, PlaceOnScreen(s).Apply({75, 0}));
  Frame();
  TheInput().Release(0);
  // The touch is 75 units right of the middle. A value of 0.75 means that 300 of the 336 units
  // stand for the whole range: 0.5 + 75 / 300.
  CHECK(values == std::vector<float>{0.75f, 0.5f});
  CHECK(slider.bar->fill == 0.5f);
  Frame();

  GameObject& f = Add("field", {0, -200}, {300, 50});
  InputField::DefaultLook(f, "Name");
  InputField& field = f.AddComponent<InputField>();
  BindByName(field, f);
  field.limit = 3;
  int changes = 0, ends = 0;
  field.on_changed = [&](const std::string&) { ++changes; };
  field.on_end_edit = [&](const std::string&) { ++ends; };
  CHECK(field.hint->Get() == "Name");
  Tap(f);
  TheInput().Type("한국어말");
  Frame();
  // The limit counts characters, not bytes: each of these takes three bytes in UTF-8, and the
  // fourth is cut off.
  CHECK(field.Get() == "한국어");
  TheInput().Press(Key::Backspace);
  Frame();
  CHECK(field.Get() == "한국");
  TheInput().Type("<");
  Frame();
  CHECK(field.label->Lines()[0].runs[0].text == "한국<");
  field.Set("<b>");  // no tag, but what was typed
  CHECK(field.label->Lines()[0].runs[0].text == "<b>");
  field.Set("한국");
  // Gives the counter a known value; neither leaving the field nor setting the same text may raise
  // it.
  changes = 2;
  Tap({5, 5});
  CHECK(ends == 1);
  field.Set("한국");
  CHECK(changes == 2);
}

TEST_CASE("text breaks at words, in Thai too, and keeps its markup") {
  const auto lines = [](std::string_view text, float width) {
    std::string out;
    for (const TextLine& line : BreakLines(text, 10, false, width)) {
      for (const TextRun& run : line.runs) out += run.text;
      out += '/';
    }
    return out;
  };
  // Letters of size 10 are 5 wide here, so 40 holds the eight characters of "one two " and the
  // next word starts a line.
  CHECK(lines("one two three", 40) == "one two /three/");
  // A word longer than the line is cut where the room ends, after 30 / 5 = 6 letters.
  CHECK(lines("toolongword a", 30) == "toolon/gword /a/");
  CHECK(lines("a\n\nb", 100) == "a//b/");
  // The tags split "two," into several runs, but a change of style is no place to break.
  CHECK(lines("one <b>tw</b>o, six", 30) == "one /two, /six/");
  // Thai is written without spaces between words, so the break must be found by knowing the words.
  CHECK(lines("สวัสดีครับ", 36) == "สวัสดี/ครับ/");
  const auto evenly = BreakEvenly("one two three four five", 10, false, 100);
  REQUIRE(evenly.size() == 2);
  // Filling the first line to 100 would leave "five" alone on the second. Split here, the lines
  // are 65 and 45 wide.
  CHECK(evenly[1].runs[0].text == "four five");
  // The long word needs 55 of the 60, so evening out must not narrow the lines so far that it is
  // cut.
  CHECK(BreakEvenly("toolongword a", 10, false, 60).size() == 2);
  // Only known tags go, even with a space before the bracket; anything else in angle brackets is
  // kept as text.
  CHECK(WithoutMarkup("<color=#FF0000>red</color > <b>x</b> <3 <unknown>") == "red x <3 <unknown>");
  const auto runs = BreakLines("a<#00FF0080>b<size=20>c</size></color>d", 10, false)[0].runs;
  REQUIRE(runs.size() == 4);
  // The last two digits are the opacity: hexadecimal 80 is 128 of 255.
  CHECK(runs[1].color == Color{0, 1, 0, 128 / 255.f});
  CHECK(runs[2].size == 20);
  CHECK(!runs[3].color);
  // White that was asked for is a colour that is set, unlike the last run above, which has none.
  CHECK(BreakLines("<#FFFFFF>white", 10, false)[0].runs[0].color == Color());
}

namespace {

class ShopRow : public Component {
 public:
  // The default layout is made from the type alone, so Fields is where it learns which parts the
  // screen needs.
  void Fields(FieldVisitor& f) {
    f(FIELD(_NameText));
    f(FIELD(_BuyBtn));
    f(FIELD(_Owner));
  }
  Ref<Text> _NameText;
  Ref<Button> _BuyBtn;
  // Naming the class here also declares it in this unnamed namespace, so row and shop can refer to
  // each other.
  Ref<class Shop> _Owner;
};

class Shop : public Component {
 public:
  void Fields(FieldVisitor& f) {
    f(FIELD(_CloseBtn));
    // The number says how many rows to make, since an empty vector cannot tell.
    f(FIELD(_Rows), 5);
    f(FIELD(_Tabs));
    f(FIELD(_Notice), optional);
  }
  Ref<Button> _CloseBtn;
  std::vector<Ref<ShopRow>> _Rows;
  std::array<Ref<Toggle>, 2> _Tabs;
  Ref<GameObject> _Notice;
};

}  // namespace

TEST_CASE_FIXTURE(UITest, "a screen without a layout can be used all the same") {
  GameObject* layout = nullptr;
  // The layout is built as a template among the templates, and what the player sees is a copy of
  // it.
  engine.BuildInto(engine.TemplateScene(), [&] { layout = &MakeDefaultLayout(TypeOf<Shop>()); });
  GameObject& screen = Instantiate(*layout, root);
  Frame();
  Shop& shop = *screen.GetComponent<Shop>();
  REQUIRE(shop._Rows.size() == 5);
  // The copy's rows must point to the copy's shop and not to the one in the template.
  CHECK(shop._Rows[4]->_Owner == &shop);
  CHECK(shop._Rows[0]->_NameText->Get() == "Name");
  CHECK(shop._Tabs[1]->mark);
  CHECK(!shop._Notice);
  int bought = 0;
  shop._Rows[1]->_BuyBtn->on_click = [&] { ++bought; };
  Tap(shop._Rows[1]->_BuyBtn->Owner());
  CHECK(bought == 1);
}

TEST_CASE_FIXTURE(UITest, "a text tells its height, grows its box and knows its links") {
  GameObject& bubble = Add("bubble", {}, {220, 10});
  Flow& flow = bubble.AddComponent<Flow>();
  flow.padding = {10, 10};
  flow.fit = true;
  Text& text = Add("text", {}, {0, 0}, &bubble).AddComponent<Text>();
  text.size = 20;  // letters 10 wide, lines 26 high
  text.fit = true;
  text.Set("see <link=npc7>the old master</link> at dawn");
  Frame();
  // 200 units hold 20 letters. "see the old master" has 18, so "at dawn" goes to a second line: 2
  // × 26 = 52 high.
  CHECK(SizeOf(text.Owner()) == Vec2{200, 52});
  // The bubble adds its padding of 10 above and below: 52 + 20 = 72.
  CHECK(SizeOf(bubble) == Vec2{220, 72});
  CHECK(text.HeightAt(1000) == 26);
  const auto at = [&](Vec2 p) { return text.LinkAt(PlaceOnScreen(text.Owner()).Apply(p)); };
  // Points are measured from the middle of the text, so -80 is 20 units from the left, inside the
  // first 40 that "see " takes.
  CHECK(at({-80, 13}) == "");      // "see "
  CHECK(at({-55, 13}) == "npc7");  // "the old master"
  CHECK(at({60, -13}) == "");      // behind the second line
  text.Set("short");
  Frame();
  CHECK(SizeOf(bubble).y == 46);
}

TEST_CASE_FIXTURE(UITest, "a flow gives the rest of its room to who grows") {
  GameObject& row = Add("row", {}, {500, 80});
  Flow& flow = row.AddComponent<Flow>();
  flow.way = Flow::Way::Right;
  flow.gap = 10;
  flow.middle = true;
  GameObject& icon = Add("icon", {}, {60, 60}, &row);
  GameObject& name = Add("name", {}, {0, 30}, &row);
  name.Rect().grow = 1;
  GameObject& price = Add("price", {}, {100, 40}, &row);
  Frame();
  // The icon, the price and two gaps take 60 + 100 + 20 = 180 of the 500, which leaves 320. The
  // height of 30 is kept.
  CHECK(SizeOf(name) == Vec2{320, 30});
  CHECK(PivotInParent(icon) == Vec2{-220, 0});
  CHECK(PivotInParent(price) == Vec2{200, 0});
  price.SetActive(false);
  Frame();
  // A hidden child gives up its gap as well: 500 - 60 - 10 = 430.
  CHECK(SizeOf(name).x == 430);
}

TEST_CASE_FIXTURE(UITest, "lines share the height, and windows use that of a tablet") {
  GameObject& board = Add("board", {}, {310, 210});
  Flow& flow = board.AddComponent<Flow>();
  flow.way = Flow::Way::Wrap;
  flow.gap = 10;
  flow.lines = 2;
  GameObject* cells[4];
  for (GameObject*& cell : cells) cell = &Add("cell", {}, {150, 20}, &board);
  GameObject &window = Add("window", {}, {800, 400}), &wide = Add("wide", {}, {1500, 400}),
             &side = Add("side", {300, 0}, {100, 100});
  for (GameObject* o : {&window, &wide, &side}) o->AddComponent<GrowWithScreen>();
  Frame();
  // Two cells and a gap fill the 310 of width, making two lines; each gets (210 - 10) / 2 = 100 of
  // the height.
  CHECK(SizeOf(*cells[3]) == Vec2{150, 100});
  CHECK(PivotInParent(*cells[3]) == Vec2{80, -55});
  // The canvas is only 720 high here, but a window is not made smaller than it was laid out.
  CHECK(window.LocalScale().x == 1);
  TheServices().device->SetScreen({1200, 900});
  Frame();
  // The canvas is now 1200 units high, and the scale is that height over 900.
  CHECK(window.LocalScale().x == doctest::Approx(1200.f / 900));
  // The same scale would make it 2000 wide on a canvas of 1600, so it stops at 1540, 30 short of
  // either edge.
  CHECK(wide.LocalScale().x == doctest::Approx(1540.f / 1500));
  CHECK(side.LocalScale().x == 1);
}

TEST_CASE_FIXTURE(UITest, "a field is edited at its caret, and scrolls with it") {
  GameObject& f = Add("field", {}, {132, 50});  // 100 for the text, letters 13 wide
  InputField::DefaultLook(f, "Name");
  InputField& field = f.AddComponent<InputField>();
  BindByName(field, f);
  const auto press = [&](Key key) {
    TheInput().Press(key);
    Frame();
  };
  const auto type = [&](const char* text) {
    TheInput().Type(text);
    Frame();
  };
  Tap(f);
  type("abcd");
  press(Key::Left);
  press(Key::Backspace);
  type("한");
  press(Key::Home);
  press(Key::Delete);
  press(Key::Left);
  type("x");
  press(Key::End);
  press(Key::Delete);
  type("y");
  // Backspace takes the c and 한 replaces it; Delete at the start takes the a. Left at the start
  // and Delete at the end have nothing to act on.
  CHECK(field.Get() == "xb한dy");

  press(Key::Left);
  TheInput().Compose("그");
  Frame();
  CHECK(field.Get() == "xb한dy");
  // Unfinished input is shown at the caret but is not part of the value yet.
  CHECK(field.label->Get() == "xb한d그y");
  TheInput().Compose("");
  type("글");
  CHECK(field.label->Get() == "xb한d글y");
  TheInput().Compose("자");  // still unfinished when the player taps elsewhere
  Frame();
  // Losing the focus takes over the unfinished 자 as if it had been completed.
  InputField::FocusOn(nullptr);
  CHECK(field.Get() == "xb한d글자y");
  CHECK(TheInput().Composed().empty());
  InputField::FocusOn(&f);

  field.Set("abcdefghijklmnop");
  press(Key::End);
  // Sixteen letters of 13 make 208, of which 100 fit, so the end is in sight only after scrolling
  // by about 108.
  CHECK(field.label->scroll > 100);                       // 208 wide
  TheInput().Press(0, PlaceOnScreen(f).Apply({-50, 0}));  // the first letter in sight
  Frame();
  TheInput().Release(0);
  Frame();
  type("|");
  // The touch is on the left edge of the text, where about eight letters are scrolled away.
  // Without counting the scroll, the caret would land at 0.
  CHECK(field.Get().find('|') > 5);
  press(Key::Home);
  CHECK(field.label->scroll == 0);

  // Code that shortens what is typed leaves the caret alone.
  field.Set("abc");
  press(Key::Home);
  field.on_changed = [&](const std::string& text) { field.Set(text.substr(0, 3)); };
  type("1");
  type("2");
  // "1abc" is cut to "1ab" with the caret still behind the 1, so the 2 gives "12ab", cut to "12a".
  // A caret sent to the end would have lost the 2.
  CHECK(field.Get() == "12a");
  Tap({5, 5});
  CHECK(!field.IsFocused());
}

TEST_CASE_FIXTURE(UITest, "a press is a tap, long, or neither") {
  GameObject& slot = Add("slot", {}, {100, 100});
  slot.AddComponent<Image>();
  PressGesture& press = slot.AddComponent<PressGesture>();
  std::string told;
  press.on_tap = [&] { told += "tap "; };
  press.on_long_press = [&] { told += "long "; };
  press.on_end = [&](Vec2 moved) { told += moved.y > 30 ? "up " : "end "; };
  // Time passes only in the middle frame, so seconds is exactly how long the finger is held; the
  // frames of 0 just deliver events.
  const auto play = [&](double seconds, Vec2 moved) {
    told.clear();
    TheInput().Press(0, {400, 180});
    Frame(0);
    TheInput().Move(0, Vec2{400, 180} + moved);
    Frame(seconds);
    Frame(0);
    TheInput().Release(0);
    Frame(0);
    return told;
  };
  CHECK(play(0.2, {}) == "tap end ");
  // The slot reaches 25 pixels from its middle, so 40 leads out of it. That spoils the tap, but
  // the end is still told.
  CHECK(play(0.2, {0, 40}) == "up ");
  CHECK(play(2, {}) == "long end ");
  press.long_after = 1.2f;
  // One second is too long for a tap and too short for the new limit of 1.2, so only the end is
  // heard.
  CHECK(play(1, {}) == "end ");
}
