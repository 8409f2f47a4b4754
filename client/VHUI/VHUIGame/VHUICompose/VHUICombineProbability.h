#pragma once

#include "client/VHUI/VHUICommon/VHUIButton.h"
#include "client/VHUI/VHUIGame/VHUICompose/VHComposeKind.h"
#include "client/VHUI/VHUIGame/VHUIInventory/VHUIItem.h"
#include "engine/ui/ScrollView.h"

class VHUIProbabilityItem : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  void SetItem(const VHComposeChance& chance);

  engine::Ref<VHUIItem> _Item;
  engine::Ref<engine::Text> _NameLabel, _ProbalityLabel;
};

// What a composition can give, and how likely that is. Its layout is "combine_probability".
class VHUICombineProbability : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;

  void Open(const std::vector<VHComposeChance>& chances);
  void Close() { Owner().SetActive(false); }

  engine::Ref<VHUIProbabilityItem> _ProbabilityItem;  // the model of all rows
  engine::Ref<VHUIButton> _CloseBtn;
  engine::Ref<engine::ScrollView> _ContentRect;

 private:
  std::vector<engine::Ref<VHUIProbabilityItem>> _Rows;  // as many as were ever needed
};
