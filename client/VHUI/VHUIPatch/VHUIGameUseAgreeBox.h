#pragma once

#include <array>
#include <functional>
#include <vector>

#include "client/VHUI/VHUICommon/VHUIButton.h"
#include "client/VHUI/VHUICommon/VHUIWindow.h"

// Asks once per device for the consents: terms of use, privacy policy and operation policy, which
// are required, and notifications by day and by night, which are options.
class VHUIGameUseAgreeBox : public VHUIWindow {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void Open(std::function<void()> onClose);
  void Close();
  bool OnABB() override;  // the same as OK

  // One for each line.
  std::vector<engine::Ref<VHUIButton>> _AgreeBoxBtns;  // its details
  std::vector<engine::Ref<VHUIButton>> _AgreeToggleBtns;
  std::vector<engine::Ref<engine::GameObject>> _AgreeToggleImgs;  // the check mark

  engine::Ref<engine::GameObject> _EssentialAgreeObj;  // reminds of a required consent
  engine::Ref<engine::GameObject> _PushInfoObj;
  engine::Ref<engine::Text> _PushInfoTxt;
  engine::Ref<VHUIButton> _AllAgreeBtn, _OKBtn;

 private:
  static constexpr std::size_t kLines = 5, kRequired = 3;

  void OnAgreeBoxBtnClick(std::size_t line);
  void OnAgreeToggleBtnClick(std::size_t line);
  void On_AllAgreeBtnClick();
  engine::Task<> Remind();

  std::function<void()> _OnClose;
  engine::TaskHandle _Reminder;
  std::array<bool, kRequired> _IsEssentialAgree{true, true, true};
};
