#pragma once

#include "client/VHUI/VHUICommon/VHUIButton.h"
#include "client/VHUtils/VHContentUtils/VHItemRow.h"

// A line of the item information: a name and its value.
class VHUIInfoTabOneLine : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  void Set(std::string_view left, std::string_view right);  // and shows it

  engine::Ref<engine::Text> Left, Right;
};

// One of an item's sockets: locked, empty, or with a jewel.
class VHUIInfoTabSocket : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  void SetOn(VHItemRow jewel);
  void SetEmpty(bool isLocked);

  engine::Ref<engine::Image> Jewel;
  engine::Ref<engine::GameObject> Lock;
  std::vector<engine::Ref<engine::Text>> InfoText;
};

// What an item does, in sections that show as far as it has something to tell.
class VHUIItemInfoTabs : public engine::Component {
 public:
  enum E_INFO_TAB { BUTTON = 0, SOKET = 1, ABILITY = 2, SKILL = 3, EFFECT = 4, EXPLAIN = 5 };

  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void Show(const ITEM_FACTOR& item);

  std::vector<engine::Ref<engine::GameObject>> _InfoTabObjs;  // by E_INFO_TAB
  std::vector<engine::Ref<VHUIButton>> _InfoTabButtons;       // abilities, sockets
  std::vector<engine::Ref<VHUIInfoTabSocket>> _InfoTabSockets;
  std::vector<engine::Ref<VHUIInfoTabOneLine>> _InfoTabAbilitys, _InfoTabSkills;
  engine::Ref<VHUIInfoTabOneLine> _InfoTabEffect;
  engine::Ref<engine::Text> _InfoTabExplainTxt;

 private:
  void ShowSections();
  void ShowSocketView();
  void FillSockets();
  void FillAbilities(VHItemRow row);
  void FillSkills(VHItemRow row);
  void FillEffect(VHItemRow row);
  void FillDescription(VHItemRow row);
  void Open(E_INFO_TAB section) { _InfoTabObjs[section]->SetActive(true); }

  ITEM_FACTOR _ItemFactor;
};
