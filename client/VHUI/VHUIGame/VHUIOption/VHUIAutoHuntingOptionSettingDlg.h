#pragma once

#include "client/VHUI/VHUICommon/VHUIDlgBox.h"
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIHotKeyPanel/VHUIHotKeyRegisterDlgItem.h"
#include "client/VHUI/VHUIGame/VHUIOption/VHUIOptionContent.h"
#include "engine/ui/ListView.h"

// The attack skills that automatic hunting may use, for one target or for many.
class VHUIOptionSkillListPopup : public engine::Component,
                                 public engine::ListSource,
                                 public VHListener {
 public:
  enum E_Select_Type { None = -1, Single = 1000, Multi = 1001 };

  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void OnEnabled() override { Listen(VHMsnLRT::ADD_LISTENER); }
  void OnDisabled() override { Listen(VHMsnLRT::REMOVE_LISTENER); }

  void Open(E_Select_Type type);
  void Reset();  // hidden, for nothing

  int GetNumberOfCells() override;
  float GetCellViewSize(int) override { return CellSize; }
  engine::Component* GetCellView(int row) override;

  engine::Ref<VHUIButton> CloseBtn;
  engine::Ref<engine::ListView> Scroller;
  engine::Ref<VHUIHotKeyRegisterDlgCellView> Row;
  engine::Ref<engine::GameObject> EmptyObj;
  float CellSize = 164;
  int NumberOfCellsPerRow = 2;

 private:
  void Listen(VHMsnLRT val);
  void UI_AUTO_HUNTING_REGISTER_SKILL(int skill);

  std::vector<VHHotKeyChoice> AttackSkillList;
  E_Select_Type CurrSelectAutoHuntingSkillSlotIndex = None;
};

// How the character hunts by itself. Each choice goes to the server at once, the two shares of life
// and mana when the dialog goes.
class VHUIAutoHuntingOptionSettingDlg : public VHUIDlgBox {
 public:
  enum E_AUTO_HUNT_UI_ORDER {
    HUNT_MODE,
    HUNT_SKILL,
    SKILL_RANGE,
    GAIN_ITEM_GRADE,
    HP_POSITION,
    MP_POSITION,
    NUM_ROWS
  };
  // Slots of the server's list. Those below are skills: two for each kind of weapon.
  enum E_AUTO_HUNT_NET {
    NET_HUNT_MODE = 6,
    NET_SKILL_RANGE = 7,
    NET_ITEMGRADE_BON = 8,
    NET_ITEMGRADE_SIN = 11
  };

  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void OnDisabled() override;
  bool OnABB() override;  // closes the list of skills first

  static int SlotOf(VHUIOptionSkillListPopup::E_Select_Type type);  // for the weapon in hand

  std::vector<engine::Ref<VHUIOptionContent>> UIOptions;
  engine::Ref<engine::Slider> HPPositionSlider, MPPositionSlider;
  engine::Ref<engine::Text> HPPositionSliderShowLabel, MPPositionSliderShowLabel;
  engine::Ref<VHUIButton> OneTargetSkillBtn, OneTargetSkillRemoveBtn, MultiTargetSkillBtn,
      MultiTargetSkillRemoveBtn, CloseBtn;
  engine::Ref<engine::Image> OneTargetSkillImg, MultiTargetSkillImg;
  engine::Ref<VHUIOptionSkillListPopup> VHUISkillOption;

 protected:
  void RegisterMsgListeners(VHMsnLRT val) override;

 private:
  void SetUpRows();
  void SetUpRatio(engine::Slider& slider, engine::Text& label, int& percent);
  void ShowSkills();
  void R_SET_AUTO_HUNT_INFO_OK(int slot, int value);

  int _LifePercent = 0, _ManaPercent = 0;
};
