#pragma once

#include "client/VHUI/VHUICommon/VHUIButton.h"
#include "client/VHUI/VHUICommon/VHUIPanel.h"
#include "client/VHUI/VHUIGame/VHUIOption/VHUIOptionContent.h"
#include "engine/ui/InputField.h"

// The pages of the options. Each sets its rows up when it is first shown. What the server keeps
// changes only when it says so.

// Picture, costume, sound and notifications.
class VHUIDefaultOptionSetting : public VHUIPanel {
 public:
  enum E_Show_Window_Order {
    FPS,
    WAR_COSTUME,
    CHAR_COSTUME,
    SOUND_EFFECT,
    SOUND_BGM,
    PUSH_MORING,
    PUSH_NIGHT,
    NUM_ROWS
  };
  void Fields(engine::FieldVisitor& f) { f(FIELD(UIOptions), NUM_ROWS); }
  void OnCreated() override;

  std::vector<engine::Ref<VHUIOptionContent>> UIOptions;

 protected:
  void RegisterMsgListeners(VHMsnLRT val) override;

 private:
  void SetFrameRate(int index);
  void SetUniform(bool isOn);
  void R_CHANGE_COSTUME_USE_STATE_OK(int result, int state);
};

// How one walks, and what others may ask.
class VHUIGameOptionSetting : public VHUIPanel {
 public:
  enum E_Show_Window_Order {
    TerrainPickMove,
    RequestFriend,
    Wisper,
    RequestTrade,
    RequestPvp,
    GuildFlagVisible,
    NUM_ROWS
  };
  void Fields(engine::FieldVisitor& f) { f(FIELD(UIOptions), NUM_ROWS); }
  void OnCreated() override;

  std::vector<engine::Ref<VHUIOptionContent>> UIOptions;

 protected:
  void RegisterMsgListeners(VHMsnLRT val) override;

 private:
  void R_SET_COMMUNITY_OPTION_INFO_OK(int index, int value);
};

class VHUICouponOption : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  engine::Ref<engine::InputField> CouponField;
  engine::Ref<VHUIButton> CouponBtn;
};

// Who plays, pages of the help centre, and the way out.
class VHUIAccountOptionSetting : public VHUIPanel {
 public:
  static constexpr int NUM_ROWS = 4;
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;

  std::vector<engine::Ref<VHUIOptionContent>> UIOptions;
  engine::Ref<VHUIButton> HomePageBtn, CustomerCenterBtn, ManagePolicyBtn, TermsConditions,
      PersnalInfoRemedy, RandomInfoBtn, LogGoutBtn, OpenAppQuitBoxBtn;
  engine::Ref<VHUIButton> GameGradeBtn, GameGradeBGBtn, GameGradeOutBtn;
  engine::Ref<engine::GameObject> GameGradeImage;
  engine::Ref<VHUICouponOption> CouponOption;

 protected:
  void RegisterMsgListeners(VHMsnLRT val) override;

 private:
  void R_USE_COUPON_OK(int result);
};
