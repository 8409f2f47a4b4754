/*
 * Schedules a single local notification for a finished download and withdraws it when it is out of
 * date. Sending and cancelling use one fixed id, so a cancel needs no record of what was sent. The
 * channel is registered on creation, before anything can be sent through it.
 */
#include "client/VHAsset/VHAssetBundleNotification.h"

#include "client/VHDefine/VHStrID.h"
#include "client/VHLocalization/VHStringTable.h"
#include "engine/base/Clock.h"
#include "engine/services/Services.h"

COMPONENT(VHAssetBundleNotification);

static constexpr const char* _ChannelID = "VHR_G_BundleLoader";
static constexpr int _NID_BULDLE_LOAD_COMPLETE = 1000001;

void VHAssetBundleNotification::OnCreated() {
  // The id is the same in every session, so this also removes a notification left by an earlier
  // one.
  CancelBLCNotification();
  RegisterNotificationChannel();
  // One that comes while the app is open has nothing to tell.
  _Receiver = engine::TheServices().notifications->AddReceiver([](const auto& notification) {
    // The receiver is told of other channels' notifications too, and must leave those alone.
    if (notification.channel == _ChannelID)
      engine::TheServices().notifications->Cancel(notification.id);
  });
}

void VHAssetBundleNotification::OnDestroyed() {
  engine::TheServices().notifications->RemoveReceiver(_Receiver);
  // Also stops one that is still waiting: if the component is destroyed 1000 ms after sending, the
  // notification due at 3000 ms is withdrawn.
  CancelBLCNotification();
}

void VHAssetBundleNotification::SendBLCNotification() {
  engine::TheServices().notifications->Schedule(
      {.id = _NID_BULDLE_LOAD_COMPLETE,
       .channel = _ChannelID,
       .title = VHStringTable::Get(VHStrID::DOWNLOAD_COMPLETE_TITLE),
       .text = VHStringTable::Get(VHStrID::DOWNLOAD_COMPLETE),
       .fire_time = engine::TheClock().UtcMilliseconds() + 3000,
       .small_icon = "app_noti_icon_s",
       .large_icon = "app_noti_icon_l"});
}

void VHAssetBundleNotification::CancelBLCNotification() {
  engine::TheServices().notifications->Cancel(_NID_BULDLE_LOAD_COMPLETE);
}

void VHAssetBundleNotification::RegisterNotificationChannel() {
  engine::TheServices().notifications->RegisterChannel(
      {_ChannelID, "Default Channel", "Generic notifications", 4});
}
