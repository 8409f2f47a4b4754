#pragma once

#include "client/VHCommon/VHSingletonObj.h"
#include "engine/base/DateTime.h"

// The application: starts the client once, and resets it on every return to the logo scene.
class VHApp : public VHSingletonObj<VHApp> {
 public:
  void OnCreated() override;  // the start, the first reset included
  void ResetApp();            // leaves the options and the design tables as they are

  static void GotoStartScene();  // where the client is reset
  static void GotoStorePage();   // to update the client, which quits
  static void QuitApp();

  static void ResetTargetFrameRate();  // by the user's option
  static void SetTargetFrameRateByIndex(int index);
  static constexpr int POWER_SAVE = -1;  // of these indexes

  static void OnAppQuitting();
  static inline bool IsQuitting = false;  // a lost connection is then no news

  // Server time minus local time, fixed when the player goes on to choose a character.
  static inline engine::TimeSpan TIME_DIFF_WITH_SVR{0};
};
