#pragma once

#include <functional>

#include "client/VHUI/VHUICommon/VHUIBanners.h"
#include "client/VHUI/VHUICommon/VHUIButton.h"
#include "client/VHUI/VHUICommon/VHUIWindow.h"

// What the back key opens when no window takes it: leave for the start, for the characters, or for
// good, or stay.
class VHUIAppQuitBox : public VHUIWindow {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  bool OnABB() override;
  void Open();

  // Set while the game scene runs with a local player.
  static inline std::function<void()> GotoCharSelectScene;

  engine::Ref<VHUIButton> CloseBtn, GoToStartSceneBtn, GoToCharSceneBtn, GameEndBtn;
  engine::Ref<VHUINoticeMsg> NoticeMsg;  // for refusals
  engine::Ref<engine::Image> BgMain;
  std::vector<engine::AssetRef<engine::Sprite>> BgImgs;  // one of the first four, by chance
  std::vector<engine::Ref<engine::GameObject>> _Titles;  // the second one shows

 private:
  void LeaveFor(const std::function<void()>& scene);  // not in battle, and not stunned
};
