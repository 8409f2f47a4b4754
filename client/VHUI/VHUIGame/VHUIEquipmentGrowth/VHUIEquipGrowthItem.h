#pragma once

#include <span>

#include "client/VHUI/VHUIGame/VHUIInventory/VHUIInventoryItem.h"
#include "client/VHUtils/VHContentUtils/VHItemAbility.h"
#include "engine/base/Format.h"

// A place on the forge for one item. It only draws: what lies there is known to the tab.
class VHUIEquipGrowthItem : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);

  void ResetItem(std::string_view label = {});  // empty; the label tells what belongs there
  void SetItem(const ITEM_FACTOR& item, std::string_view label);

  engine::Ref<VHUIButton> _ItemButton;  // takes the item off
  engine::Ref<VHUIItem> _Item;
  engine::Ref<engine::Text> _ItemLabel;
};

// For what is used up: whetstones, jewels, other equipment.
class VHUIEquipGrowthMaterialItem : public VHUIEquipGrowthItem {
 public:
  void Fields(engine::FieldVisitor& f);

  void SetMaterial(const ITEM_FACTOR& item);  // with its count
  void SetLimit(bool isOn);                   // a jewel that doesn't go with the others

  engine::Ref<engine::GameObject> _LimitImage;
};

// One line about the object: an ability or a skill with its value.
class VHUIEquipGrowthStatTextSet : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);

  void SetStatLabel(const VHItemAbility& ability);
  void SetSkillLabel(int titleid, int value) { Set(titleid, engine::Format("+{0}", value)); }
  void Set(int titleid, std::string_view value);

  engine::Ref<engine::Text> _StatTitle, _Stat;
};

// For what grows, with its values now and after the next step.
class VHUIEquipGrowthObjItem : public VHUIEquipGrowthItem {
 public:
  void Fields(engine::FieldVisitor& f);

  void Clear();
  // What growth raises, from `steps` on: a title, the step of now and, if there is one, the next
  // with the item as it will be.
  void SetItemAll(const ITEM_FACTOR& item, int titleid, int step, const ITEM_FACTOR* next);
  void SetItemUpDownWard(const ITEM_FACTOR& item);  // all its abilities
  void SetItemWakeUp(const ITEM_FACTOR& item);      // … and the skills that it raises
  void SetItemWithJewel(const ITEM_FACTOR& item);

  std::vector<engine::Ref<VHUIEquipGrowthStatTextSet>> _CurrStat, _NextStat, _SkillLabels;
  engine::Ref<engine::GameObject> _MaxLvLabel;

 private:
  using Rows = std::span<const engine::Ref<VHUIEquipGrowthStatTextSet>>;
  static void Fill(Rows rows, const std::vector<VHItemAbility>& abilities);
  static void FillSteps(Rows rows, int titleid, int step, const ITEM_FACTOR& item);
};
