#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "engine/ui/Graphics.h"

namespace engine {

// A line of text that the player edits. Changes are told for typed and for set text alike; the end
// of the edit only when the player leaves the field or enters the text.
class InputField : public Component {
 public:
  void Fields(FieldVisitor& f);
  static void DefaultLook(GameObject& object, std::string_view caption);
  void OnCreated() override { Show(); }
  void OnDisabled() override;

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

 private:
  void Show();
  std::string text_;
};

}  // namespace engine
