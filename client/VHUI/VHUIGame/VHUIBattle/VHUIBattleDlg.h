#pragma once

#include "client/VHUI/VHUICommon/VHUIDlgBox.h"
#include "client/VHUI/VHUICommon/VHUIEffectButton.h"
#include "engine/ui/ScrollView.h"

struct VH_WARZONE_DATA;

// When the wars of the player's level begin, who holds the places that are fought over, and where
// the tribes' stones stand.
class VHUIBattleDlg : public VHUIDlgBox {
 public:
  using Label = engine::Ref<engine::Text>;

  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;

  engine::Ref<engine::ScrollView> _ContentScroll;
  Label _JeongStoneLabel, _SaStoneLabel, _MaStoneLabel, _MonStoneLabel;
  Label _Zone38OccupyTribe, _Zone38NextTimeLabel;
  Label _Zone49WarFieldTitle, _Zone49WarFieldLv, _Zone49CantPartipate, _Zone49CurOccupyTribe,
      _Zone49NextTimeLabel;
  Label _Zone160WarFieldTitle, _Zone160WarFieldLv, _Zone160CantPartipate, _Zone160NextTimeLabel;
  Label _Zone851Title, _Zone851Lv, _Zone851CantPartipate;
  Label _Zone801Title, _Zone801Lv, _Zone801CantPartipate, _Zone801NextTimeLabel;

 protected:
  void RegisterMsgListeners(VHMsnLRT val) override;
  void OnOpen() override;

 private:
  void ShowStones();
  void ShowZone38();
  void ShowZone49();
  void ShowZone160();
  void ShowZone801();
  void ShowZone851();
  void ShowTribeWars();  // those whose start is announced
  void UI_TUTO_MSG(int);
};

// A button with a picture of its own while it is chosen, and another while it isn't.
class VHUIBattleButton : public VHUIEffectButton {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void SetEffect(bool isOn) override;

  engine::Ref<engine::Image> _EffectBattleOnImage, _EffectBattleOffImage, _EffectSelectBtnImage,
      _EffectImage2;
};
