#pragma once

#include "engine/ui/Graphics.h"

// A buff of the player's, which blinks in its last seconds.
class VHUIMyCharBuffIcon : public engine::Component {
 public:
  void Init();
  void SetIcon(int iconID);
  void UpdateBuffInfo(int seconds);  // 0: it is over
  void UpdateEx();

  bool IsValid = false;  // the buff is active

 private:
  enum E_STATE { STEADY, FADING_OUT, FADING_IN };
  void SetAlpha(float alpha);

  E_STATE _State = STEADY;
  float _Alpha = 1;
};
