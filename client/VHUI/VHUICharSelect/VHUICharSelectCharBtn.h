#pragma once

#include "client/VHUI/VHUICommon/VHUIButton.h"

class VHUICharSelectPanel;

// One slot in the list of characters: its avatar, or a plus sign.
class VHUICharSelectCharBtn : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;

  void Init(VHUICharSelectPanel* owner, int index);
  void Selected(bool on);
  void Deleted(std::string_view msg);  // the line about the avatar's deletion; none if empty

  engine::Ref<engine::GameObject> _InfoObj, _PlusObj;
  engine::Ref<engine::Text> _LevelTxt, _NameTxt, _DeleteTxt;
  engine::Ref<VHUIButton> _SelectBtn, _PlusBtn;
  engine::Ref<engine::Image> _TribeImg;
  std::vector<engine::AssetRef<engine::Sprite>> _TribeImgs;  // tribe by tribe
  engine::Ref<engine::GameObject> _SelectedObj;              // the selected slot's frame

 private:
  void OnSelectBtnClick();
  void OnPlusBtnClick();

  engine::Ref<VHUICharSelectPanel> _Owner;
  int _CharBtnIndex = -1;
};
