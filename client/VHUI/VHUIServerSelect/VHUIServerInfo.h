/*
 * Declares the entry for one world, which keeps what a click has to pass on along with the
 * layout's original look, to which each update returns.
 */
#pragma once

#include <array>

#include "client/VHUI/VHUICommon/VHUIButton.h"
#include "client/VHUI/VHUIServerSelect/SERVER_INFO.h"

// One world of the list.
class VHUIServerInfo : public engine::Component {
 public:
  using Object = engine::Ref<engine::GameObject>;

  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void SetServerInfo(const VHDT::SERVER_INFO& info);
  void SetSelect(bool selected);
  void OnClickSelf();

  // Copied from the last SetServerInfo, so that a click can be handled from the entry alone.
  int ServerNumber = 0, ServerEventExperience = 0, ServerEventDrop = 0;

  Object _SelectImg, _UnSelectImg;
  std::array<Object, 3> _ConditionImgs;  // how full it is: little, half, nearly or unknown
  engine::Ref<engine::Text> NameLabel, _CheckingText;
  engine::Ref<VHUIButton> ServerBtn;
  Object _ExpUpObj, _DropUpObj, _NewServerObj;
  engine::Ref<engine::Text> _ExpUpLabel, _DropLabel;

 private:
  void ShowUnderName(int textID);

  // Recorded once in OnCreated; the two named as widths hold the full size.
  engine::Vec2 _DefaultNamePos, _DefaultExpObjWidth, _DefaultDropObjWidth;
  engine::Color _DefaultNameColor;
};
