/*
 * Fills the purchase popup for one event reward and starts the exchange when the player buys. Open
 * keeps the reward, and the button handler sends it together with the count chosen by then. The
 * two results that end the matter go out through OnEnd; on the others the handler does nothing
 * more.
 */
#include "client/VHUI/VHUIGame/VHUIStore/SurpriseStore/VHUISurpriseStoreBuyPopup.h"

#include "client/VHDefine/VHStrID.h"
#include "client/VHUtils/VHContentUtils/VHInvenUtil.h"
#include "client/VHUtils/VHContentUtils/VHItemUtil.h"
#include "engine/base/Format.h"

COMPONENT(VHUISurpriseStoreBuyPopup);

void VHUISurpriseStoreBuyPopup::Open(const VHUIDT::EVENT_INFO& info) {
  _EventInfo = info;
  const VHItemRow item = info.RewardItemIndex, currency = info.CurrecnyIndex;
  // Both rows are read below, so an unknown reward or currency stops here and nothing is shown.
  if (!item || !currency) return;
  const bool isStacking = VHItemUtil::IsDuplicateItem(item);
  _SliderRoot->SetActive(isStacking);
  // The count is bounded by the currency held: with 25 held and a price of 10, a stacking reward
  // can go up to 2, any other up to 1.
  Show({.Name = VHItemUtil::GetCountedName(item, info.RewarditemCount),
        .Item = {.mIndex = info.RewardItemIndex, .mDuplication = info.RewarditemCount},
        .PriceIcon = currency->mDataNumber2D,
        .HasEffects = true,
        .Amount = VHStoreAmount::Of(VHInvenUtil::GetItemTotalAmountInInven(info.CurrecnyIndex),
                                    info.RewarditemPrice, isStacking)});
}

void VHUISurpriseStoreBuyPopup::OnBuyButtonClick() {
  const auto result = VHEventExchange::Exchange(_EventInfo, Amount().Count);
  if (result == VHEventExchange::OVER) OnEnd(233128_str);
  if (result == VHEventExchange::LOST) OnEnd(10557_str);
}
