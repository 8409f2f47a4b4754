#pragma once

#include "engine/scene/Component.h"

// Tells a player who is elsewhere that the download is complete. Sits beside the loader.
class VHAssetBundleNotification : public engine::Component {
 public:
  void OnCreated() override;
  void OnDestroyed() override;

  void SendBLCNotification();  // in three seconds, in place of an earlier one
  void CancelBLCNotification();

 private:
  void RegisterNotificationChannel();
  int _Receiver = 0;
};
