#pragma once

#include "client/VHUI/VHUICommon/VHUIButton.h"
#include "client/VHUI/VHUICommon/VHUIWindow.h"

// Owns the page that is shown over the game, and the button beside it that closes it.
class VHUIWebView : public VHUIWindow {
 public:
  void Fields(engine::FieldVisitor& f) {
    f(FIELD(CloseBtn));
    f(FIELD(_Text), engine::optional);
  }
  void OnCreated() override;
  bool OnABB() override;
  void Open(std::string_view url);
  void Close();

  static constexpr float RIGHT_MARGIN = 60;  // canvas units, for the button

  engine::Ref<VHUIButton> CloseBtn;
  engine::Ref<engine::Text> _Text;  // where pages open in a browser
};
