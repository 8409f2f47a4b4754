#pragma once

#include "client/VHUI/VHUICharSelect/VHUICharCreateView.h"
#include "client/VHUI/VHUICharSelect/VHUICharSelectView.h"

// In the backdrop of the character screens: leads them to its views.
class VHUICharSelectMap : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);

  engine::Ref<VHUICharSelectView> CharSelectView;
  engine::Ref<VHUICharCreateView> CharCreateView;
};
