#pragma once

#include "client/VHUI/VHUIGame/VHUIStore/SurpriseStore/VHEventExchange.h"
#include "client/VHUI/VHUIGame/VHUIStore/VHUIStoreOrder.h"

// Exchanges the event's currency for the reward that it was opened with.
class VHUISurpriseStoreBuyPopup : public VHUIStoreOrder {
 public:
  void Open(const VHUIDT::EVENT_INFO& info);
  std::function<void(int text)> OnEnd;  // the exchange can't go on; text: why

 protected:
  void OnBuyButtonClick() override;

 private:
  VHUIDT::EVENT_INFO _EventInfo;
};
