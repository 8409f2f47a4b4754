#pragma once

#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIHudContent/VHUIWar/VHUIWarUI.h"

// Wars in which each tribe guards a stone, whose life is shown.
class VHUIStoneWarUI : public VHUIWarUI {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  virtual void SetUI(bool on);

  engine::Ref<engine::GameObject> _SungSukPanel;
  engine::Ref<engine::Text> _JeongSuckStoneLabel, _SaSuckStoneLabel, _MaSuckStoneLabel;

 protected:
  virtual int FirstStone() const = 0;  // a monster; the other tribes' follow it

 private:
  void UpdateStoneHPValue();
};

// The three armies: the stones can be reached once my tribe's door is broken.
class VHUIWarZone91TypeUI : public VHUIStoneWarUI {
 public:
  void OnCreated() override;
  void Init();
  void SetUI(bool on) override;
  void ZONE91_TYPE_DOOR_OPEN(int index);
  void SetScoreBoard(int score, int tribe);
  void SetResult(int winTribe);

 private:
  int FirstStone() const override { return 1382; }
};

// The war of the sections, in which tribes win blessings.
class VHUIWarZone481TypeUI : public VHUIStoneWarUI {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void SetUI(bool on) override;
  void ZONE481_TYPE_START(int) { SetUI(true); }
  void ZONE481_BUFF_UPDATE();
  void SetResult(int winTribe);

  std::vector<engine::Ref<engine::GameObject>> BuffObjs;  // a mark for each blessing

 private:
  void RegisterMsgListeners(VHMsnLRT val) override;
  int FirstStone() const override { return 1517; }
};
