#pragma once

#include <functional>
#include <optional>

#include "client/VHUI/VHUICommon/VHUIButton.h"
#include "client/VHUI/VHUICommon/VHUIWindow.h"

// A modal question or notice. The scene UI opens it; the answer comes through the callback, once.
class VHUIMsgBox : public VHUIWindow {
 public:
  static constexpr int BT_OK = 0, BT_NO = 0, BT_YES = 1;
  using CloseAction = std::function<void(VHUIMsgBox& box, int button)>;
  using Color = std::optional<engine::Color>;  // of the message; none: as the layout has it

  void Open(std::string_view msg, int userData, CloseAction onClose, Color msgColor = {});
  void Open(std::string_view title, std::string_view msg, std::string_view warning, int userData,
            CloseAction onClose, Color msgColor = {});
  void Close(int btnID);
  bool OnABB() override;  // the same as OK or No

  void Fields(engine::FieldVisitor& f) { f(FIELD(MsgLbl)); }

  int UserData = 0;
  engine::Ref<engine::Text> MsgLbl, TilteLbl, WarningLbl;

 private:
  CloseAction _OnClose;
};

class VHUIMsgBox_OK : public VHUIMsgBox {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  engine::Ref<VHUIButton> OKBtn;
};

class VHUIMsgBox_YesNo : public VHUIMsgBox {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  // Of a question just opened, or null: its yes destroys something, and no longer invites.
  static void WarnOfYes(VHUIMsgBox* question);
  engine::Ref<VHUIButton> YesBtn, NoBtn;
};

class VHUIMsgBox_YesNo_Has_Title : public VHUIMsgBox_YesNo {
 public:
  void Fields(engine::FieldVisitor& f);
};

class VHUIMsgBox_YesNo_Big : public VHUIMsgBox_YesNo_Has_Title {
 public:
  void Fields(engine::FieldVisitor& f);
};
