/*
 * Shows what a quest gives in three slots. SetReward reads a pair of kind and value for each slot
 * and hands it either to SetRewardNonItem, for an icon with an amount, or to SetRewardRealItem,
 * for an item. Both go through InitItem first, so a slot can be filled again and again without
 * traces of its last content.
 */
#include "client/VHUI/VHUIGame/VHUIQuest/VHUIQuestReward.h"

#include "client/VHUtils/VHContentUtils/VHItemRow.h"
#include "client/VHUtils/VHContentUtils/VHUIUtil.h"
#include "engine/base/Format.h"

COMPONENT(VHUIQuestRewardItem);
COMPONENT(VHUIQuestReward);

void VHUIQuestRewardItem::Fields(engine::FieldVisitor& f) {
  f(FIELD(_NoneItemImage));
  f(FIELD(_NoneItemBorder));
  f(FIELD(_ItemAmount));
  f(FIELD(_UIItem));
}

// Shows the slot itself but hides all its parts; the caller then turns on just those it needs.
void VHUIQuestRewardItem::InitItem() {
  Owner().SetActive(true);
  _UIItem->Owner().SetActive(false);
  // The casts give the list one element type, as images and texts are different classes.
  for (engine::Component* part : {static_cast<engine::Component*>(_NoneItemImage.Get()),
                                  static_cast<engine::Component*>(_NoneItemBorder.Get()),
                                  static_cast<engine::Component*>(_ItemAmount.Get())})
    part->SetEnabled(false);
}

void VHUIQuestRewardItem::SetRewardRealItem(int id) {
  // An id without an item row hides the whole slot.
  if (!VHItemRow(id)) return Owner().SetActive(false);
  InitItem();
  _UIItem->Owner().SetActive(true);
  _UIItem->InitializeOrReset(ITEM_FACTOR{.mIndex = id});
  _UIItem->SetForgeMode();
}

void VHUIQuestRewardItem::SetRewardNonItem(int id, int count) {
  InitItem();
  VHUIUtil::SetImageSprite(_NoneItemImage.Get(), id);
  _NoneItemBorder->color = engine::Color{88 / 255.f, 164 / 255.f, 59 / 255.f, 1};
  // A single piece shows no number.
  _ItemAmount->Set(count > 1 ? engine::Format("{0:n0}", count) : "");
  _NoneItemImage->SetEnabled(true);
  _NoneItemBorder->SetEnabled(true);
  _ItemAmount->SetEnabled(true);
}

void VHUIQuestReward::SetReward(const Rewards& reward) {
  enum E_QUEST_REWARD_TYPE { MONEY = 2, EXP = 4, SKILLPOINT = 5, ITEM = 6 };
  constexpr int kSilver = 600002, kSkillPoint = 610001, kExperience = 610002;
  for (int i = 0; i < NUM_REWARDS; ++i) {
    VHUIQuestRewardItem& item = *_RewradItems[i];
    // With {2, 500} the slot shows the silver icon and 500, with {6, id} the item of that id; a
    // kind not named above, such as 0, hides the slot.
    const auto& [kind, value] = reward[i];
    if (kind == MONEY)
      item.SetRewardNonItem(kSilver, value);
    else if (kind == SKILLPOINT)
      item.SetRewardNonItem(kSkillPoint, value);
    else if (kind == EXP)
      item.SetRewardNonItem(kExperience, value);
    else if (kind == ITEM)
      item.SetRewardRealItem(value);
    else
      item.Owner().SetActive(false);
  }
}
