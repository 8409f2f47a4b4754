#pragma once

#include "client/VHUI/VHUICommon/VHUIButton.h"
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIHotKeyPanel/VHHotKeyKind.h"
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIKeyParts.h"
#include "client/VHUI/VHUIGame/VHUIInventory/VHUIItem.h"

class VHUIHotKeyPanel;

// One quick slot: shows its row of the avatar's list, which the server alone changes. A tap uses what
// lies on it, a swipe up or down switches automatic use, and a long press chooses something else.
class VHUIHotKey : public engine::Component {
 public:
  enum E_SORT { EMPTY = 0, SKILL = 1, ITEM = 2 };

  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;

  void Init(VHUIHotKeyPanel& owner, int index);
  void UpdateKeyInfo(bool forcedly);  // forcedly: even if the same thing lies on it still
  void Item_UpdateItemCount();
  void StartCoolTime();
  void UpdateEx();

  bool IsEmpty() const { return ItemSort == EMPTY; }
  bool IsAutoUsed() const { return AutoUseState == 1; }
  bool CheckKeyType(int bits) const { return (Kind.KeyType & bits) != 0; }

  engine::Ref<VHUIItem> ItemUI;
  engine::Ref<engine::Image> SkillIcon, CoolImg;
  engine::Ref<engine::GameObject> DisableImg;
  engine::Ref<engine::GameObject> AutoUseFx;   // while it is used automatically
  engine::Ref<engine::GameObject> AutoUseImg;  // while it could be

  int ItemSort = EMPTY;
  int ItemIndex = 0;  // of the item or the skill
  int ItemCount = 0;
  VHHotKeyKind Kind;
  int AutoUseState = -1;
  int AutoUseTime = 0;  // a smaller one was switched on earlier

 private:
  void ClearKeyInfo();
  void Item_ResetKeyInfo();
  void Skill_ResetKeyInfo();
  void ShowState();
  void OnSelfClick();
  void UseItem();
  void DO_SKILL(bool speak);
  void ToggleAutoUse();
  void ProcessAutoUse();
  bool NeedsMana() const;
  bool IsBuffOver() const;

  engine::Ref<VHUIHotKeyPanel> _Owner;
  int _KeyIndex = -1;
  VHUICoolTime _CoolTime;
  double _NextAutoUse = 0;  // game time: a potion that the server refuses isn't asked for at once
};
