#pragma once

#include <vector>

#include "engine/ui/Graphics.h"

// Lies over the screen from the countdown of a duel to its result. It goes by itself, also when the
// duel is broken off.
class VHUIBimuUI : public engine::Component {
 public:
  // The present one, or a new one; null if there is no layout for it.
  static VHUIBimuUI* GetBimuUI();

  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void OnUpdate() override;
  void OnDestroyed() override { RemoveEffect(); }

  void SetRemainTime(int time);  // of the countdown
  void StartBimu();
  void SetResult(bool iswin);

  engine::Ref<engine::GameObject> _Blocker, _StartBG, _WinImage, _FailImage;
  engine::Ref<engine::Text> _RemainTime;
  std::vector<engine::Ref<engine::GameObject>> _TribeBG;

 private:
  void RemoveEffect();

  static inline engine::Ref<VHUIBimuUI> _BimuUI;
  engine::Ref<engine::GameObject> _BimuEffect;  // where the duel began
  enum E_STATE { COUNTDOWN, FIGHT, RESULT };
  E_STATE _State = COUNTDOWN;
  double _LastNews = 0;  // game time when the duel was seen to go on
};
