#pragma once

#include <functional>

#include "client/VHUI/VHUICommon/VHUIButton.h"
#include "client/VHUI/VHUICommon/VHUIWindow.h"

// A question that answers no by itself when its bar has run empty.
class VHUITimedPopup : public VHUIWindow {
 public:
  using CloseAction = std::function<void(int answer)>;  // 1 yes, 0 no or too late

  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  bool OnABB() override;

  engine::Ref<VHUIButton> YesBtn, NoBtn;
  engine::Ref<engine::Image> ProgressBar;
  engine::Ref<engine::Text> ContentLabel, TitleLabel;

 protected:
  void Start(std::string_view title, std::string_view contents, float duration,
             CloseAction onClose);
  void Answer(int answer);  // once; then the popup goes
  void Forget() { _OnClose = nullptr; }

 private:
  engine::Task<> CountDown();
  float _Duration = 0, _RemainT = 0;
  CloseAction _OnClose;
  engine::TaskHandle _UpdateRoutine;
};

class VHUIGaugePopup : public VHUITimedPopup {
 public:
  void Open(std::string_view title, std::string_view contents, std::string_view subscript,
            float duration, CloseAction onClose);
  void Close(int btnID) { Answer(btnID); }
};

// For what players ask of one another.
class VHUICommunityGaugePopup : public VHUITimedPopup {
 public:
  void AcceptorOpen(std::string_view title, std::string_view contents, float duration,
                    CloseAction onClose);
  void RequesterOpen(std::string_view title, std::string_view contents, float duration,
                     CloseAction onClose);  // who asked can only cancel
  void QuickDestory();                      // without an answer
};
