#pragma once

#include "client/VHUI/VHUICommon/VHUIDlgBox.h"
#include "client/VHUI/VHUIGame/VHUIQigong/VHQigongPage.h"
#include "client/VHUI/VHUIGame/VHUISkill/VHUISkillEffectButton.h"
#include "engine/scene/Tween.h"

// What the points of a page add to one stat.
class VHUIQigongStat : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  void Show(int total, bool isRate, bool hasGrown);

  engine::Ref<engine::Text> _StatTxt, _StatNumTxt;
  engine::Ref<engine::GameObject> _StatFx;  // it has just grown
};

// An item that a try uses up.
class VHUIQigongMaterial : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  void Show(int item, int needed, std::int64_t held);

  engine::Ref<engine::Image> _MatImg, _MatImgBorder;
  engine::Ref<engine::Text> _MatNumTxt, _MatInvenTxt;
};

// Where the points of qigong are opened, page by page.
class VHUIQigongDlg : public VHUIDlgBox {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void OnDisabled() override;

  // ---- The page and its points; the children of each are its signs of success and of failure
  std::vector<engine::Ref<VHUISkillEffectButton>> _MenuBtns;
  engine::Ref<VHUIButton> _LMacPageBtn, _RMacPageBtn;
  engine::Ref<engine::Text> _CurMacTxt, _CurTryTxt;
  std::vector<engine::Ref<engine::Image>> _Macs;
  std::vector<engine::Ref<engine::GameObject>> _MainBgImgs;    // one for four pages each
  std::vector<engine::Ref<engine::GameObject>> _MainBodyImgs;  // of the first menus and the last
  engine::Ref<engine::GameObject> _FxMain_idle, _FxMain_comp, _TipTxtObj;

  // ---- What it gives
  std::vector<engine::Ref<VHUIQigongStat>> _Stats;
  engine::Ref<engine::Image> _SkillImg;
  engine::Ref<engine::Text> _SkillNameTxt, _SkillSukTxt, _SkillNumTxt;
  engine::Ref<engine::GameObject> _FxSkill;

  // ---- What it takes
  std::vector<engine::Ref<VHUIQigongMaterial>> _Mats;
  std::vector<engine::Ref<engine::Text>> _SuccessRateTxt;
  engine::Ref<engine::Text> _SilverTxt, _GoldTxt;
  engine::Ref<engine::GameObject> _BtnPanel, _CompleteTxt;
  engine::Ref<VHUIButton> _TryBtn, _JCBtn, _TryClearBtn;
  engine::Ref<engine::GameObject> _BlockImg;  // until the answer has come and been shown

 protected:
  void RegisterMsgListeners(VHMsnLRT val) override;
  void OnOpen() override;
  void OnReopen() override { Init(); }

 private:
  void OpenPage(int slot);
  void Init();
  void ShowPoints();
  void ShowGains();
  void ShowBonusSkill();
  void ShowPrices();

  void OnTryBtnClick(bool isSpecial);
  void OnTryClearBtnClick();
  void Send(int sort, int special);
  void R_TRY_QIGONG_OK(int result, int sort, int qigongInfoIndex);
  engine::Task<> StartTatongAnim();
  void ShowMark(int point, bool isSuccess, bool isOn);

  VHQigongPage _Page;           // as it is shown
  VHQigongPage _PageBeforeTry;  // what grows from there is lit
  bool _IsAwaiting = false;     // the answer to a request of this opening
  engine::TaskHandle _Anim;
  engine::TweenHandle _Fade;
};
