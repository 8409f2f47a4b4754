#pragma once

#include "engine/scene/Component.h"

// Shows one text of the string table on the label of its object.
class VHUILocalize : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f) { f(FIELD(Key)); }
  void OnCreated() override { OnLocalize(); }
  void ChangeKey(int newKey);
  void OnLocalize();

  int Key = 0;
};
