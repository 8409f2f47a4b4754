/*
 * Plays a text script of taps, drags, typing, waits and screenshots against the user interface.
 * The constructor turns the lines into steps, so a malformed one throws before anything is played.
 * Each call of Play carries out one queued finger move or else tries the current step, whose
 * function returns an empty string when done and otherwise the problem; it is tried again at the
 * next call until its patience runs out. Taps and moves only fill the queue, which empties before
 * the next step starts.
 */
#include "engine/window/PlayScript.h"

#include <algorithm>
#include <charconv>
#include <sstream>
#include <stdexcept>

#include "engine/base/Clock.h"
#include "engine/scene/Engine.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Input.h"
#include "engine/ui/ListView.h"

namespace engine {
namespace {

// How long a step may go on reporting a problem before the script fails.
constexpr double kPatience = 30;  // seconds
constexpr int kFinger = 0;

[[noreturn]] void Fail(int number, const std::string& line, const std::string& why) {
  throw std::runtime_error("line " + std::to_string(number) + ", \"" + line + "\": " + why);
}

// True only if the whole text is a number, so "12px" and "" are refused; out may have been written
// even then.
template <typename Number>
bool ReadNumber(std::string_view text, Number& out) {
  const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), out);
  return error == std::errc() && end == text.data() + text.size();
}

// Tells whether a path such as "Shop/Buy" leads to the object, reading it from its end. The last
// part must fit the object itself, while the rest may fit any ancestor, not just the parent.
// Numbers count from 1 and need the direct parent: "Shop/3" is the child of Shop with sibling
// index 2.
bool Matches(const GameObject& object, std::string_view path) {
  const std::size_t slash = path.rfind('/');
  const std::string_view name = path.substr(slash == path.npos ? 0 : slash + 1);
  const std::string_view above = slash == path.npos ? "" : path.substr(0, slash);
  const GameObject* parent = object.Parent();
  int number;
  const ListView* list = parent ? parent->GetComponentInParents<ListView>() : nullptr;
  // Rows go by their index in the list, not among their siblings, and the part above names the
  // list itself instead of its content object.
  if (list && list->content == parent && ReadNumber(name, number))
    return list->IndexOf(object) == number - 1 && Matches(list->Owner(), above);
  if (ReadNumber(name, number) && parent && !above.empty() && object.SiblingIndex() == number - 1 &&
      Matches(*parent, above))
    return true;
  if (object.Name() != name) return false;
  if (above.empty()) return true;
  for (; parent; parent = parent->Parent())
    if (Matches(*parent, above)) return true;
  return false;
}

// Takes numbers from the end of a line and gives what stands before them; nothing if they are
// missing.
std::string CutNumbers(std::string line, std::initializer_list<float*> numbers) {
  // Goes backwards, so that the path may contain spaces: "Buy Now 0 -0.5" with two numbers reads
  // -0.5, then 0, and leaves "Buy Now".
  for (auto number = std::rbegin(numbers); number != std::rend(numbers); ++number) {
    const std::size_t space = line.rfind(' ');
    if (space == line.npos || !ReadNumber(std::string_view(line).substr(space + 1), **number))
      return {};
    line.resize(space);
  }
  return line;
}

template <typename Visit>
void VisitShown(GameObject& object, const Visit& visit) {
  if (!object.IsActive()) return;
  visit(object);
  for (GameObject* child : object.Children()) VisitShown(*child, visit);
}

std::vector<GameObject*> FindShown(std::string_view path) {
  std::vector<GameObject*> found;
  for (Canvas* canvas : Canvas::Visible())
    VisitShown(canvas->Owner(), [&](GameObject& o) {
      if (Matches(o, path)) found.push_back(&o);
    });
  return found;
}

bool IsTextShown(std::string_view wanted) {
  bool shown = false;
  for (Canvas* canvas : Canvas::Visible())
    VisitShown(canvas->Owner(), [&](GameObject& o) {
      const Text* text = o.GetComponent<Text>();
      shown = shown || (text && text->Get().find(wanted) != std::string::npos);
    });
  return shown;
}

bool IsPartOf(const GameObject* object, const GameObject* whole) {
  while (object && object != whole) object = object->Parent();
  return object;
}

Vec2 MiddleOf(const GameObject& object) {
  const Rect r = RectOf(object);
  return PlaceOnScreen(object).Apply({r.x + r.width / 2, r.y + r.height / 2});
}

}  // namespace

PlayScript::PlayScript(std::string_view steps, TakePicture take_picture)
    : take_picture_(std::move(take_picture)) {
  std::istringstream lines{std::string(steps)};
  int number = 0;
  for (std::string line; std::getline(lines, line);) {
    // Counts blank lines and remarks too, so that failures name the true line of the script.
    ++number;
    line.erase(0, line.find_first_not_of(" \t"));
    line.erase(line.find_last_not_of(" \t\r") + 1);
    if (!line.empty() && line[0] != '#') Read(line, number);
  }
}

void PlayScript::Read(const std::string& line, int number) {
  // Gives what follows the verb, or nothing if the line starts otherwise or ends there, which lets
  // the chain below try the next verb.
  const auto rest = [&](std::string_view verb) -> std::string {
    return line.starts_with(verb) && line.size() > verb.size() ? line.substr(verb.size()) : "";
  };
  const auto add = [&](std::function<std::string()> play, double patience = kPatience) {
    steps_.push_back({number, line, std::move(play), patience});
  };
  double seconds;
  if (const std::string scene = rest("wait scene "); !scene.empty()) {
    add([scene] {
      const auto found = Engine::Get().FindScene(scene);
      return found && found->live ? "" : "there is no such scene";
    });
  } else if (const std::string widget = rest("wait widget "); !widget.empty()) {
    add([widget] { return FindShown(widget).empty() ? "it is not shown" : ""; });
  } else if (const std::string text = rest("wait text "); !text.empty()) {
    add([text] { return IsTextShown(text) ? "" : "no text contains it"; });
  } else if (ReadNumber(rest("wait "), seconds) && seconds >= 0) {
    // Waits by reporting a problem. The patience grows by the same seconds, so "wait 40" has 70
    // and isn't cut off at 30.
    add([this, seconds] { return TheClock().RealTime() - since_ < seconds ? "waiting" : ""; },
        seconds + kPatience);
  } else if (const std::string place = rest("tap at"); !place.empty()) {
    Vec2 at;
    // The "at" is put back so that a good line leaves something behind: "tap at 0.5 0.5" leaves
    // "at". Both numbers are shares of the screen, hence the scaling when the step is played.
    if (CutNumbers("at" + place, {&at.x, &at.y}) != "at") Fail(number, line, "where is that?");
    add([this, at] {
      const Vec2 screen = Canvas::ScreenSize();
      return TapAt({at.x * screen.x, at.y * screen.y}, {}), "";
    });
  } else if (const std::string target = rest("tap "); !target.empty()) {
    add([this, target] { return Tap(target, {}); });
  } else if (const std::string drag = rest("drag "); !drag.empty()) {
    Vec2 way;
    const std::string widget = CutNumbers(drag, {&way.x, &way.y});
    if (widget.empty()) Fail(number, line, "a drag needs a widget and two numbers");
    add([this, widget, way] { return Tap(widget, way); });
  } else if (const std::string wheel = rest("wheel "); !wheel.empty()) {
    float notches;
    const std::string widget = CutNumbers(wheel, {&notches});
    if (widget.empty()) Fail(number, line, "the wheel needs a widget and a number");
    add([this, widget, notches] {
      Vec2 at;
      const std::string problem = Reach(widget, at);
      if (problem.empty()) TheInput().TurnWheel(at, notches);
      return problem;
    });
  } else if (line.starts_with("press ") || line.starts_with("move ") ||
             line.starts_with("release ")) {
    ReadFinger(line, number);
  } else if (const std::string row = rest("row "); !row.empty()) {
    float index;
    const std::string list = CutNumbers(row, {&index});
    if (list.empty()) Fail(number, line, "a row needs a list and a number");
    // Scripts count rows from 1, the list from 0: "row Shop 3" asks for RowAt(2).
    add([list, index = static_cast<int>(index)] {
      for (const GameObject* found : FindShown(list))
        if (auto* view = found->GetComponent<ListView>(); view && view->RowAt(index - 1)) return "";
      return "there is no such row";
    });
  } else if (const std::string composed = rest("compose "); !composed.empty()) {
    add([composed] { return TheInput().Compose(composed), ""; });
  } else if (const std::string typed = rest("type "); !typed.empty()) {
    add([typed] { return TheInput().Type(typed), ""; });
  } else if (line == "enter") {
    add([] { return TheInput().Press(Key::Enter), ""; });
  } else if (line == "back") {
    add([] { return TheInput().Back(), ""; });
  } else if (const std::string file = rest("shot "); !file.empty()) {
    add([this, file] { return take_picture_(file), ""; });
  } else {
    Fail(number, line, "there is no such step");
  }
}

void PlayScript::ReadFinger(const std::string& line, int number) {
  std::istringstream words(line);
  std::string verb, widget, more;
  int finger = -1;
  Vec2 way;
  words >> verb >> finger;
  if (verb == "press") std::getline(words >> std::ws, widget);
  if (verb == "move") words >> way.x >> way.y;
  // Words left over are an error too, as in "release 1 2".
  if (words.fail() || finger < 0 || words >> more)
    Fail(number, line, "press FINGER WIDGET, move FINGER X Y or release FINGER");
  const auto play = [=, this]() -> std::string {
    const auto& touches = TheInput().Touches();
    const auto touch = std::ranges::find(touches, finger, &Touch::id);
    // A press needs the finger up, the other two need it down; one comparison catches both
    // mistakes.
    if ((touch == touches.end()) != (verb == "press"))
      return verb == "press" ? "that finger is down already" : "that finger isn't down";
    if (verb == "move") return MoveFinger(finger, touch->position, way), "";
    if (verb == "release") return TheInput().Release(finger), "";
    Vec2 at;
    const std::string problem = Reach(widget, at);
    if (problem.empty()) TheInput().Press(finger, at);
    return problem;
  };
  steps_.push_back({number, line, play, kPatience});
}

bool PlayScript::Play() {
  if (!moves_.empty()) {
    // Only one move is made per call, so with one call a frame the interface sees press, moves and
    // release in separate frames.
    const auto move = std::move(moves_.front());
    moves_.pop_front();
    move();
    return true;
  }
  if (next_ == steps_.size()) return false;
  const double now = TheClock().RealTime();
  // Below 0 means that the step has just begun. Its time starts here, after the queued moves of
  // the step before.
  if (since_ < 0) since_ = now;
  const Step& step = steps_[next_];
  const std::string problem = step.play();
  if (problem.empty()) {
    ++next_;
    since_ = -1;
  } else if (now - since_ > step.patience) {
    Fail(step.line, step.text, problem);
  }
  return true;
}

// Gives an empty string and the middle of the first matching widget that a touch there would
// really hit, else the problem with the last one tried.
std::string PlayScript::Reach(const std::string& widget, Vec2& middle) const {
  std::string problem = "it is not shown";
  for (const GameObject* found : FindShown(widget)) {
    const Vec2 screen = Canvas::ScreenSize();
    middle = MiddleOf(*found);
    if (!Rect{0, 0, screen.x, screen.y}.Contains(middle)) {
      problem = "it lies outside the screen";
      continue;
    }
    const std::vector<GameObject*> hits = HitAll(middle);
    // The topmost hit may also be a descendant, such as a label on a button.
    if (!hits.empty() && IsPartOf(hits[0], found)) return "";
    problem = hits.empty() ? "it takes no touches" : "\"" + hits[0]->Name() + "\" lies over it";
  }
  return problem;
}

std::string PlayScript::Tap(const std::string& widget, Vec2 drag) {
  Vec2 at;
  const std::string problem = Reach(widget, at);
  if (problem.empty()) TapAt(at, drag);
  return problem;
}

// A tap takes three calls of Play: press, release and an empty one. A drag adds twelve moves
// between press and release.
void PlayScript::TapAt(Vec2 at, Vec2 drag) {
  moves_.push_back([at] { TheInput().Press(kFinger, at); });
  if (drag != Vec2{}) MoveFinger(kFinger, at, drag);
  moves_.push_back([] { TheInput().Release(kFinger); });
  moves_.push_back([] {});  // the frame that answers it
}

void PlayScript::MoveFinger(int finger, Vec2 from, Vec2 way) {
  constexpr int kMoves = 12;
  const Vec2 screen = Canvas::ScreenSize();
  // Each target is reckoned from the start, so rounding doesn't add up and the last one has the
  // full way. With a way of 0.5 on a screen 1200 wide, the targets lie 50 pixels apart.
  for (int i = 1; i <= kMoves; ++i) {
    const float part = static_cast<float>(i) / kMoves;
    const Vec2 to = from + Vec2{way.x * screen.x, way.y * screen.y} * part;
    moves_.push_back([=] { TheInput().Move(finger, to); });
  }
}

}  // namespace engine
