/*
 * Plays scripts of written steps against widgets in a test scene and checks what the widgets and
 * the fingers did. Run feeds a PlayScript and advances one frame of 0.1 after each Play that
 * returns true; clicks and picture names gather in taps and shots. A failing step surfaces as a
 * runtime_error, whose text Run returns, so an empty string means success.
 */
#include "engine/window/PlayScript.h"

#include <doctest/doctest.h>

#include "engine/ui/InputField.h"
#include "engine/ui/Widgets.h"
#include "tests/engine/ui/UITest.h"

using namespace engine;

namespace {

struct Play : UITest {
  // What ended the play, empty when all steps were fulfilled.
  std::string Run(std::string_view steps) {
    try {
      // Made inside the try, because reading the steps can throw as well as playing them.
      PlayScript script(steps, [this](const std::string& file) { shots.push_back(file); });
      while (script.Play()) Frame(0.1);
      return {};
    } catch (const std::runtime_error& e) {
      return e.what();
    }
  }
  // The click handler keeps the bare pointer, so name must outlive the button, as a literal does.
  Button& AddButton(const char* name, Vec2 at, GameObject* parent = nullptr) {
    GameObject& object = Add(name, at, {100, 60}, parent);
    object.AddComponent<Image>();
    Button& button = object.AddComponent<Button>();
    button.on_click = [this, name] { taps.push_back(name); };
    return button;
  }
  std::vector<std::string> taps, shots;
};

}  // namespace

TEST_CASE_FIXTURE(Play, "steps wait, tap, drag, type and take pictures, in their order") {
  GameObject& rows = Add("_Rows", {0, 0}, {400, 400});
  AddButton("first", {0, 100}, &rows);
  AddButton("second", {0, -100}, &rows);
  AddButton("_CloseBtn", {300, 0});
  GameObject& slider = Add("_Volume", {-400, 0}, {200, 60});
  Slider::DefaultLook(slider, "");
  GameObject& field = Add("_Name", {-400, 200}, {300, 60});
  field.AddComponent<InputField>();
  InputField::DefaultLook(field, "");
  GameObject& late = Add("_Late", {300, 200}, {200, 60});
  late.AddComponent<Text>().Set("Welcome back");
  late.SetActive(false);
  // The text appears only after about fifty frames, so the steps that wait for it can't succeed at
  // once.
  rows.AddComponent<Image>().CallLater("show", 5, [&] { late.SetActive(true); });

  // Blank lines, indentation and comments are passed over. A number in a path counts children from
  // 1, so _Rows/2 is "second"; "come ba" is found inside "Welcome back"; and type writes into the
  // field tapped before it.
  CHECK(Run(R"(
    # a comment
    tap _Rows/2
    wait text come ba
    wait widget _Late
    tap _CloseBtn
    shot a.png
    tap _Name
    type Ana Lee
    wait 2
    drag _Rows/first 0.4 0
    tap Canvas/_Rows/first
    shot b.png)") == "");
  // "first" was dragged and later tapped but is listed once, so the drag didn't count as a click.
  CHECK(taps == std::vector<std::string>{"second", "_CloseBtn", "first"});
  CHECK(shots == std::vector<std::string>{"a.png", "b.png"});
  CHECK(field.GetComponent<InputField>()->Get() == "Ana Lee");
}

TEST_CASE_FIXTURE(Play, "fingers stay down by their numbers, and the wheel stands for two") {
  GameObject& pad = Add("_Pad", {0, 0}, {800, 400});
  pad.AddComponent<Image>();
  AddButton("_Attack", {600, 0});
  std::string seen;
  // Notes the distance in each frame that has exactly two fingers down. It stays in place for the
  // later runs too, which is why seen is cleared between them.
  engine.BeforeUpdates([&] {
    const auto& touches = TheInput().Touches();
    if (touches.size() != 2) return;
    const float apart = (touches[0].position - touches[1].position).Length();
    seen += std::to_string(std::lround(apart)) + " ";
  });
  CHECK(Run(R"(
    press 1 _Pad
    press 7 _Attack
    move 1 -0.125 0
    release 7
    release 1)") == "");
  // Moving by -0.125 takes the distance from 300 to 400. The steps are about 8.3 each, giving 308
  // and 317, which fits twelve frames.
  CHECK(seen.starts_with("300 300 308 317 "));
  CHECK(seen.ends_with("400 400 "));
  CHECK(taps == std::vector<std::string>{"_Attack"});

  for (const char* turn : {"wheel _Pad 2", "wheel _Pad -1"}) {
    seen.clear();
    CHECK(Run(std::string(turn) + "\nwait 5") == "");
    // seen ends with a space, so the search for the one before the last number starts two places
    // from the end; stoi skips the space it finds.
    const int first = std::stoi(seen),
              last = std::stoi(seen.substr(seen.rfind(' ', seen.size() - 2)));
    // Each notch changes the distance by 48, and its sign decides between apart and together.
    // Character 11 is the first of the number.
    CHECK(last - first == (turn[11] == '2' ? 96 : -48));
    CHECK(TheInput().Touches().empty());
  }
  seen.clear();
  CHECK(Run("wheel _Attack 1\nwait 1") == "");  // a button never takes it
  CHECK(seen.empty());
  CHECK(taps.size() == 1);
}

TEST_CASE_FIXTURE(Play, "a step that fails names its line and the reason") {
  AddButton("_Below", {0, 0});
  Add("_Cover", {0, 0}, {300, 300}).AddComponent<Image>();
  AddButton("_Outside", {5000, 0});
  const std::pair<const char*, const char*> cases[] = {
      {"\ntap _Below", R"(line 2, "tap _Below": "_Cover" lies over it)"},
      {"tap _Outside", R"(line 1, "tap _Outside": it lies outside the screen)"},
      {"tap _Nobody", R"(line 1, "tap _Nobody": it is not shown)"},
      {"wait scene 99", R"(line 1, "wait scene 99": there is no such scene)"},
      {"wait text Hi", R"(line 1, "wait text Hi": no text contains it)"},
      {"shot x\njump", R"(line 2, "jump": there is no such step)"},
      {"press 1 _Nobody", R"(line 1, "press 1 _Nobody": it is not shown)"},
      {"release 1", R"(line 1, "release 1": that finger isn't down)"},
      {"move 1 0.5",
       R"(line 1, "move 1 0.5": press FINGER WIDGET, move FINGER X Y or release FINGER)"},
      {"drag _Below 1", R"(line 1, "drag _Below 1": a drag needs a widget and two numbers)"},
  };
  for (const auto& [steps, expected] : cases) CHECK(Run(steps) == expected);
  CHECK(taps.empty());
  CHECK(shots.empty());  // a script with a wrong line doesn't begin
}
