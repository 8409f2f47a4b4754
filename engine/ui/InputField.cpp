#include "engine/ui/InputField.h"

#include "engine/base/Log.h"
#include "engine/base/TextBreaks.h"
#include "engine/ui/Input.h"
#include "engine/ui/Theme.h"

namespace engine {
namespace {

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
  Show();
  Tell(on_changed, text_);
}

void InputField::Show() {
  std::string shown = text_;
  if (secret) {
    shown.clear();
    for (std::size_t i = CountLetters(text_); i > 0; --i) shown += "•";
  }
  if (IsFocused()) shown += "|";
  if (label) {
    label->markup = false;  // what is typed is no tag
    label->Set(shown);
  }
  if (hint) hint->Owner().SetActive(text_.empty() && !IsFocused());
}

void InputField::FocusOn(GameObject* hit) {
  InputField* next = hit ? hit->GetComponentInParents<InputField>() : nullptr;
  if (next && !next->editable) next = nullptr;
  const Ref<InputField> last = std::exchange(focused, next);
  if (last == next) return;
  if (last) {
    last->Show();
    Tell(last->on_end_edit, last->text_);
  }
  if (focused) focused->Show();
}

void InputField::RouteKeys() {
  const Ref<InputField> field = focused;
  if (!field) return;
  if (const std::string& typed = TheInput().Typed(); !typed.empty()) {
    std::string text = field->text_ + typed;
    while (field->limit > 0 && CountLetters(text) > static_cast<std::size_t>(field->limit))
      text.resize(PreviousLetter(text, text.size()));
    field->Set(text);
  }
  for (const Key key : TheInput().Keys()) {
    if (!field) return;
    if (key == Key::Backspace)
      field->Set(field->text_.substr(0, PreviousLetter(field->text_, field->text_.size())));
    if (key != Key::Enter) continue;
    Tell(field->on_submit, field->text_);
    FocusOn(nullptr);
  }
}

}  // namespace engine
