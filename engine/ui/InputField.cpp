/*
 * Edits a line of text with a caret. RouteKeys gives the frame's input to the focused field, where
 * Insert and Press build a new text and pass it to Set, which corrects the caret, redraws and
 * tells on_changed. The caret is a byte offset into text_ and has to lie between letters. What is
 * still being composed stays out of text_ and is only shown, until it is typed or the focus moves
 * on.
 */
#include "engine/ui/InputField.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/base/TextBreaks.h"
#include "engine/ui/Input.h"
#include "engine/ui/Theme.h"

namespace engine {
namespace {

constexpr float kCaretWidth = 2.5f;

// Shared by all fields, so no more than one has the focus.
Ref<InputField> focused;

// Handlers may be replaced, and the text changed, from inside.
void Tell(const std::function<void(const std::string&)> handler, const std::string text) {
  if (handler) CallSafely("InputField", [&] { handler(text); });
}

}  // namespace

COMPONENT(InputField);

void InputField::Fields(FieldVisitor& f) {
  f(FIELD(label));
  f(FIELD(hint), optional);
  f(FIELD(editable));
  f(FIELD(secret));
  f(FIELD(limit));
}

void InputField::DefaultLook(GameObject& object, std::string_view caption) {
  object.AddComponent<Image>().color = theme::kInk;
  object.GetComponent<Image>()->radius = theme::kRadius;
  // The children are named after the fields label and hint. Only the hint gets the caption; the
  // label shows what is typed.
  for (const char* name : {"label", "hint"}) {
    GameObject& line = GameObject::Create(name, &object);
    Fill(line, {16, 4});
    Text& text = line.AddComponent<Text>();
    text.wrap = false;
    if (std::string_view(name) != "hint") continue;
    text.color = theme::kDim;
    text.Set(caption);
  }
}

void InputField::OnDisabled() {
  if (focused == this) focused = nullptr;
}

bool InputField::IsFocused() const {
  return focused == this;
}

void InputField::Set(std::string_view text) {
  if (text_ == text) return;
  text_ = text;
  // Code that shortens what is typed leaves the caret where it was; other texts are new.
  caret_ = IsFocused() ? std::min(caret_, text_.size()) : text_.size();
  // Brings a caret that fell inside a letter of several bytes back to its start: on to the
  // letter's end, then one letter back.
  if (caret_ < text_.size()) caret_ = PreviousLetter(text_, NextLetter(text_, caret_));
  Show();
  Tell(on_changed, text_);
}

std::string InputField::Shown(std::size_t from, std::size_t to) const {
  const std::string part = text_.substr(from, to - from);
  if (!secret) return part;
  std::string dots;
  for (std::size_t i = CountLetters(part); i > 0; --i) dots += "•";
  return dots;
}

float InputField::WidthOf(std::string_view shown) const {
  return TheFonts().Width(shown, label->size, label->bold);
}

// Made on first use, as a child of the label's object, so that the label's mask clips it too.
Image& InputField::Line(Ref<Image>& line, const char* name) {
  if (!line) {
    GameObject& object = GameObject::Create(name, &label->Owner());
    line = &object.AddComponent<Image>();
    line->hit_target = false;
    line->color = theme::kAccent;
  }
  return *line;
}

void InputField::Show() {
  if (hint) hint->Owner().SetActive(text_.empty() && !IsFocused());
  if (!label) return;
  GameObject& box = label->Owner();
  if (!box.GetComponent<Mask>()) box.AddComponent<Mask>();
  label->markup = label->shrink = label->wrap = false;  // what is typed is no tag
  const std::string before = Shown(0, caret_), behind = Shown(caret_, text_.size());
  label->Set(before + composed_ + behind);

  // The caret stays in sight, and no room is left behind the text.
  const float room = SizeOf(box).x, width = WidthOf(label->Get());
  const float composed_from = WidthOf(before), caret = WidthOf(before + composed_);
  const float centred = (room - width) * label->align.x;  // where the text would start
  float start = centred;
  if (width + kCaretWidth > room) {
    start = std::clamp(centred - label->scroll, room - kCaretWidth - width, 0.f);
    // With a room of 200, a text of 300 and the caret at its end, start becomes -102.5, which puts
    // the caret's right edge at 200. The clamp before it starts from the old scroll, so the text
    // moves no further than the caret needs.
    start = std::clamp(start, -caret, room - kCaretWidth - caret);
    if (!IsFocused()) start = 0;
  }
  label->scroll = centred - start;

  const auto place = [&](Image& line, float x, float y, Vec2 size) {
    line.Owner().Rect() = {{0, 0.5f}, {0, 0.5f}, {0, 0.5f}, {start + x, y}, size};
  };
  const float height = label->size * 1.2f;
  if (IsFocused()) place(Line(caret_line_, "caret"), caret, 0, {kCaretWidth, height});
  if (caret_line_) caret_line_->Owner().SetActive(IsFocused());
  if (!composed_.empty())
    place(Line(composed_line_, "composed"), composed_from, -height / 2, {caret - composed_from, 2});
  if (composed_line_) composed_line_->Owner().SetActive(!composed_.empty());
  // Starts the blinking anew, so the caret is visible right after each change.
  moved_at_ = TheClock().RealTime();
}

void InputField::OnLateUpdate() {
  if (!caret_line_ || !IsFocused()) return;
  const double since = TheClock().RealTime() - moved_at_;
  // Lit for the first 0.55 of every second.
  caret_line_->color.a = std::fmod(since, 1.0) < 0.55 ? 1 : 0;
}

void InputField::OnPointerDown(const Pointer& p) {
  if (!IsFocused() || !label) return;
  const Rect box = RectOf(label->Owner());
  const float centred = (box.width - WidthOf(label->Get())) * label->align.x;
  // Undoes the alignment and scroll that Show applied, which leaves the distance from the text's
  // left end.
  const float x = ToLocalPoint(label->Owner(), p.position).x - box.x - centred + label->scroll;
  // The gap between two letters that lies nearest.
  caret_ = 0;
  // With letters 10 wide and x at 14, the caret passes the first middle, 5, and stops before the
  // second, 15: it lands after the first letter. Widths come from Shown, so a secret is measured
  // by its dots.
  for (float left = 0; caret_ < text_.size();) {
    const std::size_t next = NextLetter(text_, caret_);
    const float right = WidthOf(Shown(0, next));
    if (x < (left + right) / 2) break;
    caret_ = next;
    left = right;
  }
  Show();
}

void InputField::FocusOn(GameObject* hit) {
  InputField* next = hit ? hit->GetComponentInParents<InputField>() : nullptr;
  // A field that can't be edited counts as a touch beside all fields and takes the focus away.
  if (next && !next->editable) next = nullptr;
  // The focus moves before the old field is finished, so that its Show hides the caret and its
  // handlers already see the new state.
  const Ref<InputField> last = std::exchange(focused, next);
  if (last == next) return;
  if (last) {
    // A letter that is still being composed counts as typed.
    TheInput().Compose("");
    // composed_ is emptied before Insert runs, or Show would draw the letter twice.
    last->Insert(std::exchange(last->composed_, {}));
    last->Show();
    Tell(last->on_end_edit, last->text_);
  }
  // Read again, because the handlers above may have moved the focus.
  if (!focused) return;
  focused->caret_ = focused->text_.size();
  focused->Show();
}

void InputField::RouteKeys() {
  const Ref<InputField> field = focused;
  if (!field) return;
  const Input& input = TheInput();
  if (field->composed_ != input.Composed()) {
    field->composed_ = input.Composed();
    field->Show();
  }
  if (!input.Typed().empty()) field->Insert(input.Typed());
  // Typed text goes in before the keys. The focus is tested for each key, since Enter gives it up
  // and a handler may do so too.
  for (const Key key : input.Keys())
    if (field && field->IsFocused()) field->Press(key);
}

void InputField::Insert(std::string_view typed) {
  std::string added(typed);
  const std::size_t known = CountLetters(text_);
  // Letters are counted, not bytes, and only the new text is cut: with a limit of 10 and 8 letters
  // present, "abcd" adds "ab". A limit of zero means none.
  while (limit > 0 && !added.empty() &&
         known + CountLetters(added) > static_cast<std::size_t>(limit))
    added.resize(PreviousLetter(added, added.size()));
  if (added.empty()) return;
  std::string text = text_;
  text.insert(caret_, added);
  // Moved before Set, which leaves the caret of a focused field in place.
  caret_ += added.size();
  Set(text);
}

void InputField::Press(Key key) {
  const auto erase = [&](std::size_t from, std::size_t to) {
    std::string text = text_;
    text.erase(from, to - from);
    caret_ = from;
    Set(text);
  };
  // At either end of the text the range is empty; the text then stays equal and Set returns
  // without telling anyone.
  const std::size_t before = caret_ > 0 ? PreviousLetter(text_, caret_) : 0;
  const std::size_t behind = caret_ < text_.size() ? NextLetter(text_, caret_) : caret_;
  switch (key) {
    case Key::Backspace:
      return erase(before, caret_);
    case Key::Delete:
      return erase(caret_, behind);
    case Key::Enter:
      // on_submit comes while the field still has the focus; losing it then brings on_end_edit.
      Tell(on_submit, text_);
      return FocusOn(nullptr);
    case Key::Left:
      caret_ = before;
      break;
    case Key::Right:
      caret_ = behind;
      break;
    case Key::Home:
      caret_ = 0;
      break;
    case Key::End:
      caret_ = text_.size();
      break;
  }
  Show();
}

Rect InputField::CaretOnScreen() {
  // Empty without a focused field or before Show has made the caret.
  if (!focused || !focused->caret_line_) return {};
  const GameObject& line = focused->caret_line_->Owner();
  const Affine2 place = PlaceOnScreen(line);
  const Rect r = RectOf(line);
  // Two opposite corners are enough as long as nothing above the caret is rotated.
  const Vec2 low = place.Apply({r.x, r.y}), high = place.Apply({r.x + r.width, r.y + r.height});
  return {low.x, low.y, high.x - low.x, high.y - low.y};
}

}  // namespace engine
