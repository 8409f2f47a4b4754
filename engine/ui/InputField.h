#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "engine/ui/Graphics.h"
#include "engine/ui/Pointer.h"

namespace engine {

// A line of text that the player edits at its caret. What is longer than the field scrolls in it,
// and what the keyboard still composes shows where it will stand. Changes are told for typed and
// for set text alike; the end of the edit only when the player leaves the field or enters the text.
class InputField : public Component, public PointerHandler {
 public:
  void Fields(FieldVisitor& f);
  static void DefaultLook(GameObject& object, std::string_view caption);
  void OnCreated() override { Show(); }
  void OnLateUpdate() override;
  void OnDisabled() override;
  void OnPointerDown(const Pointer& p) override;  // puts the caret under the finger

  const std::string& Get() const { return text_; }
  void Set(std::string_view text);
  bool IsFocused() const;

  std::function<void(const std::string&)> on_changed, on_submit, on_end_edit;
  Ref<Text> label, hint;  // the hint shows while there is no text
  bool editable = true;
  bool secret = false;  // shows dots
  int limit = 0;        // letters; 0: any number

  // For the pointer router.
  static void FocusOn(GameObject* hit);
  static void RouteKeys();
  // Where the caret of the field with the focus stands, in screen pixels: the keyboard's list of
  // candidates belongs there. Empty without one.
  static Rect CaretOnScreen();

 private:
  void Show();
  void Insert(std::string_view typed);
  void Press(Key key);
  std::string Shown(std::size_t from, std::size_t to) const;  // of the text, dots for a secret
  float WidthOf(std::string_view shown) const;
  Image& Line(Ref<Image>& line, const char* name);

  std::string text_;
  std::size_t caret_ = 0;  // in bytes, before a letter or at the end
  std::string composed_;
  Ref<Image> caret_line_, composed_line_;
  double moved_at_ = 0;  // real time; the caret blinks from then on
};

}  // namespace engine
