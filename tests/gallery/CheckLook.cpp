/*
 * Walks down the widgets of each visible canvas and writes down what looks or works wrong.
 * FaultFinder::Visit measures each object as an upright box on the screen (Area) and compares it
 * with the screen, the picture it stands on and the place to be kept free. That picture, and
 * whether a mask lies above, travel down in a Frame. Limits are in units, so lengths on the screen
 * are divided by the canvas scale, or the slack is multiplied by it.
 */
#include "tests/gallery/CheckLook.h"

#include <algorithm>

#include "client/VHUI/VHUICommon/VHUIButton.h"
#include "engine/base/Format.h"
#include "engine/ui/Widgets.h"

using namespace engine;

namespace {

constexpr float kSlack = 2;  // units

struct Area {
  Vec2 low, high;
  // The slack widens this area on all sides, so b may stick out by that much.
  bool Holds(const Area& b, float slack) const {
    return b.low.x >= low.x - slack && b.low.y >= low.y - slack && b.high.x <= high.x + slack &&
           b.high.y <= high.y + slack;
  }
};

// Takes all four corners, since the transform may turn or mirror the rectangle and any corner can
// then be the lowest. It begins with the first corner as both ends and grows by the other three.
Area AreaOf(const Affine2& place, const Rect& r) {
  Area b{place.Apply({r.x, r.y}), place.Apply({r.x, r.y})};
  for (const Vec2 corner :
       {Vec2{r.x + r.width, r.y}, Vec2{r.x, r.y + r.height}, Vec2{r.x + r.width, r.y + r.height}}) {
    const Vec2 p = place.Apply(corner);
    b.low = {std::min(b.low.x, p.x), std::min(b.low.y, p.y)};
    b.high = {std::max(b.high.x, p.x), std::max(b.high.y, p.y)};
  }
  return b;
}

// What the letters cover, and the size of the smallest.
struct Letters {
  Rect rect{};
  // Starts huge, so a text without a visible run can't count as too small.
  float size = 1e9f;
};

// The width is that of the widest line and the height the sum of all lines. The alignment shares
// out the space left: letters 60 wide in a box of 100 with align.x 0.5 start 20 in. If the letters
// are wider than the box that space is negative, and they stick out.
Letters Measure(const Text& text) {
  Letters letters;
  for (const TextLine& line : text.Lines()) {
    letters.rect.width = std::max(letters.rect.width, line.width);
    letters.rect.height += line.height;
    for (const TextRun& run : line.runs)
      if (run.text.find_first_not_of(' ') != run.text.npos)
        letters.size = std::min(letters.size, run.size);
  }
  const Rect box = RectOf(text.Owner());
  letters.rect.x = box.x + (box.width - letters.rect.width) * text.align.x;
  letters.rect.y = box.y + (box.height - letters.rect.height) * text.align.y;
  return letters;
}

class FaultFinder {
 public:
  // missing is kept by reference and must outlive the finder. The free area is measured once,
  // here; with no kept_free, or one without a parent, nothing is held against it.
  FaultFinder(const std::string& missing, const GameObject* kept_free) : missing_(missing) {
    if (!kept_free) return;
    free_ = AreaOf(PlaceOnScreen(*kept_free), RectOf(*kept_free));
    free_users_ = kept_free->Parent();
  }

  // The scale belongs to the canvas, so it is set anew for each one. The screen serves as the
  // first box.
  void Check(Canvas& canvas) {
    const Vec2 screen = Canvas::ScreenSize();
    scale_ = canvas.Scale();
    screen_ = {{0, 0}, screen};
    Visit(canvas.Owner(), canvas.Owner().Name(), {screen_, false});
  }
  std::vector<std::string> faults;

 private:
  struct Frame {
    Area box;
    bool scrolls;
  };

  // frame comes by value: what is changed here reaches the children but not the siblings. Inactive
  // or fully faded objects are skipped with everything below them, as are the parent of the kept
  // free object and its children.
  void Visit(GameObject& object, const std::string& path, Frame frame) {
    const AlphaGroup* group = object.GetComponent<AlphaGroup>();
    if (!object.IsActive() || (group && group->alpha <= 0) || &object == free_users_) return;
    // The visits of the children point this at their own paths and don't put it back, so all
    // faults of this object must be added before the loop over them.
    path_ = &path;
    const Affine2 place = PlaceOnScreen(object);
    const Area area = AreaOf(place, RectOf(object));
    // Compared with the box from above; the object's own picture becomes the box only further
    // down, for its children.
    if (Matters(object)) CheckPlace(area, frame, "");
    const Vec2 size = (area.high - area.low) * (1 / scale_);
    // The shorter side decides: 200 x 60 is reported, while 63.5 still passes.
    if (object.GetComponent<PointerHandler>() && std::min(size.x, size.y) < kLeastTapSize - 0.5f)
      Add(Format("is hard to tap: {0:0} x {1:0}", size.x, size.y));
    if (IsDeadButton(object)) Add("does nothing when it is tapped");
    if (const Text* text = object.GetComponent<Text>(); text && text->IsActive())
      CheckText(*text, place, frame);
    const Image* image = object.GetComponent<Image>();
    if (image && image->IsActive() && image->color.a > 0.1f && image->outline == 0)
      frame.box = area;
    // What is below a mask may lie outside, so CheckPlace returns early there. The mask itself is
    // therefore tested here against the free place.
    if (object.GetComponent<Mask>()) {
      CheckFree(area, "");
      frame.scrolls = true;
    }
    for (GameObject* child : object.Children()) Visit(*child, path + "/" + child->Name(), frame);
  }

  void CheckText(const Text& text, const Affine2& place, const Frame& frame) {
    if (text.color.a <= 0 || text.Get().find_first_not_of(" \n") == std::string::npos) return;
    const std::string start = text.Get().substr(0, 40);
    if (text.Get().find(missing_) != std::string::npos) Add("lacks its text: " + start);
    const Letters letters = Measure(text);
    // The length of the y axis holds all scaling from the parents. Letters of 24 on a widget at
    // 0.75 come out as 18 and are reported, whatever the canvas scale.
    const float size = letters.size * place.y.Length() / scale_;
    if (size < kLeastTextSize - 0.01f) Add(Format("has letters of {0:0.#}: {1}", size, start));
    const Area area = AreaOf(place, letters.rect);
    CheckPlace(area, frame, ": " + start);
  }

  // What a player taps, and pictures that tell something.
  static bool Matters(const GameObject& object) {
    const Image* image = object.GetComponent<Image>();
    return object.GetComponent<PointerHandler>() ||
           (image && image->IsActive() && image->color.a > 0.1f && image->sprite.Get());
  }

  // What stands beside the button on its object may act in its place.
  static bool IsDeadButton(const GameObject& object) {
    const Button* button = object.GetComponent<Button>();
    // A button that can't be used at present is not dead, nor is one with a handler.
    if (!button || !button->IsInteractable() || button->on_click) return false;
    const auto* own = dynamic_cast<const VHUIButton*>(button);
    return !(own && (own->onClickDown || own->onClickUp)) &&
           std::ranges::none_of(object.Components(), [=](const Component* c) {
             return c != button && dynamic_cast<const PointerHandler*>(c);
           });
  }

  void CheckPlace(const Area& area, const Frame& frame, const std::string& what) {
    // What covers the whole screen, such as a backdrop, may reach beyond it.
    if (frame.scrolls || area.Holds(screen_, kSlack * scale_)) return;
    CheckFree(area, what);
    const Vec2 middle = (area.low + area.high) * 0.5f;  // outside: it stands beside the box
    // The screen goes first, so an area gets at most one of these two faults.
    if (!screen_.Holds(area, kSlack * scale_))
      Add("leaves the screen" + what);
    else if (frame.box.Holds({middle, middle}, 0) && !frame.box.Holds(area, kSlack * scale_))
      Add("runs over the edge of its box" + what);
  }

  void CheckFree(const Area& area, const std::string& what) {
    // The areas must overlap by more than the slack both across and down; touching edges are fine.
    const float slack = kSlack * scale_;
    if (free_users_ && area.low.x < free_.high.x - slack && area.high.x > free_.low.x + slack &&
        area.low.y < free_.high.y - slack && area.high.y > free_.low.y + slack)
      Add("lies where messages stand" + what);
  }

  void Add(const std::string& what) { faults.push_back(*path_ + " " + what); }

  const std::string& missing_;
  const std::string* path_ = nullptr;
  float scale_ = 1;
  Area screen_, free_;
  const GameObject* free_users_ = nullptr;
};

}  // namespace

// Joins the faults of all visible canvases into one list, in the order of the canvases.
std::vector<std::string> CheckLook(const std::string& missing, const GameObject* kept_free) {
  FaultFinder finder(missing, kept_free);
  for (Canvas* canvas : Canvas::Visible()) finder.Check(*canvas);
  return std::move(finder.faults);
}
