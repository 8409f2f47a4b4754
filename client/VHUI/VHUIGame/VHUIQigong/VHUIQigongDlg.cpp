/*
 * Runs the qigong screen: it shows one page, sends tries and resets to the server and plays the
 * outcome. OpenPage picks the slot and Init rebuilds _Page from the avatar's data, from which the
 * Show methods fill the widgets. A click passes the page's own checks, and for special tries and
 * resets a question, before Send blocks the screen and waits. The answer arrives in
 * R_TRY_QIGONG_OK, which starts the animation after a successful request to try and otherwise
 * lifts the block itself. _IsAwaiting ties an answer to a request of the present opening.
 */
#include "client/VHUI/VHUIGame/VHUIQigong/VHUIQigongDlg.h"

#include <algorithm>
#include <utility>

#include "client/VHDefine/E_EXTRA_SOUND_TYPE.h"
#include "client/VHDefine/VHPPK.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHSoundManager/VHSoundManager.h"
#include "client/VHUI/VHUIGame/VHUIGame/VHUIGame.h"
#include "client/VHUtils/VHContentUtils/VHItemUtil.h"
#include "client/VHUtils/VHContentUtils/VHSkillUtil.h"
#include "client/VHUtils/VHContentUtils/VHUIUtil.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "engine/services/Preferences.h"
#include "engine/ui/Motion.h"

using engine::Format;
using Page = VHQigongPage;

COMPONENT(VHUIQigongStat);
COMPONENT(VHUIQigongMaterial);
COMPONENT(VHUIQigongDlg);

namespace {

// Sent with the request and compared again when the answer comes back.
enum Sort { kTry = 1, kReset = 2 };
constexpr int kStats = 10, kFirstRate = 9;  // the kinds from here on count tenths of a percent
constexpr int kMostAtOnce = 3;              // points that a try can open

void Tell(const std::string& text) {
  TheRulesScene.ShowCommonMsg(text);
}
void Play(int sound) {
  VHSoundManager::PLAY_EXTRA_SOUND(sound);
}
void SetAlpha(engine::Graphic& graphic, float alpha) {
  graphic.color.a = alpha;
}

}  // namespace

// ---- Parts

void VHUIQigongStat::Fields(engine::FieldVisitor& f) {
  f(FIELD(_StatTxt));
  f(FIELD(_StatNumTxt));
  f(FIELD(_StatFx));
}

// A total of zero or less dims the stat and leaves its number blank. Rates are given in tenths, so
// 15 reads "+1.5%", while a plain 15 reads "+15".
void VHUIQigongStat::Show(int total, bool isRate, bool hasGrown) {
  const engine::Color color = total > 0 ? engine::Color{0, 1, 1, 1} : engine::Color{1, 1, 1, 0.5f};
  _StatTxt->color = _StatNumTxt->color = color;
  _StatNumTxt->Set(total <= 0 ? ""
                   : isRate   ? Format("+{0:0.#}%", total * 0.1)
                              : Format("+{0}", total));
  _StatFx->SetActive(hasGrown);
}

void VHUIQigongMaterial::Fields(engine::FieldVisitor& f) {
  f(FIELD(_MatImg));
  f(FIELD(_MatImgBorder));
  f(FIELD(_MatNumTxt));
  f(FIELD(_MatInvenTxt));
}

void VHUIQigongMaterial::Show(int item, int needed, std::int64_t held) {
  const VHItemRow row = item;
  // Set both ways, since the same entry serves page after page: hidden where there is no item, and
  // back again where there is one.
  Owner().SetActive(static_cast<bool>(row));
  if (!row) return;
  VHUIUtil::SetImageSprite(_MatImg.Get(), row->mDataNumber2D);
  _MatImgBorder->color = _MatInvenTxt->color = VHItemUtil::GetItemGradeBorderColor(row);
  _MatNumTxt->Set(Format("×{0:n0}", needed));
  _MatInvenTxt->Set(Format("{0} ({1:n0})", VHStringTable::Get(row->mNameID), held));
}

// ---- The dialog

void VHUIQigongDlg::Fields(engine::FieldVisitor& f) {
  VHUIDlgBox::Fields(f);
  f(FIELD(_MenuBtns), Page::MENUS);
  f(FIELD(_LMacPageBtn));
  f(FIELD(_RMacPageBtn));
  f(FIELD(_CurMacTxt));
  f(FIELD(_CurTryTxt));
  f(FIELD(_Macs), Page::POINTS);
  f(FIELD(_MainBgImgs));
  f(FIELD(_MainBodyImgs));
  f(FIELD(_FxMain_idle));
  f(FIELD(_FxMain_comp));
  f(FIELD(_TipTxtObj));
  f(FIELD(_Stats), kStats);
  f(FIELD(_SkillImg));
  f(FIELD(_SkillNameTxt));
  f(FIELD(_SkillSukTxt));
  f(FIELD(_SkillNumTxt));
  f(FIELD(_FxSkill));
  f(FIELD(_Mats), 2);
  f(FIELD(_SuccessRateTxt), kMostAtOnce);
  f(FIELD(_SilverTxt));
  f(FIELD(_GoldTxt));
  f(FIELD(_BtnPanel));
  f(FIELD(_CompleteTxt));
  f(FIELD(_TryBtn));
  f(FIELD(_JCBtn));
  f(FIELD(_TryClearBtn));
  f(FIELD(_BlockImg));
}

void VHUIQigongDlg::OnCreated() {
  for (int menu = 0; menu < std::ssize(_MenuBtns); ++menu)
    _MenuBtns[menu]->_Button->onClick = [this, menu] {
      // The button of the menu already open reloads the current page, the others go to the first
      // page of theirs. From slot 10, the second button stays at 10 and the third opens 20.
      OpenPage(Page::MenuOf(_Page.Slot) == menu ? _Page.Slot : Page::FIRST_PAGES[menu]);
    };
  _LMacPageBtn->onClick = [this] { OpenPage(_Page.Slot - 1); };
  _RMacPageBtn->onClick = [this] { OpenPage(_Page.Slot + 1); };
  _TryBtn->onClick = [this] { OnTryBtnClick(false); };
  _JCBtn->onClick = [this] { OnTryBtnClick(true); };
  _TryClearBtn->onClick = [this] { OnTryClearBtnClick(); };
  _BlockImg->SetActive(false);
}

void VHUIQigongDlg::OnDisabled() {
  VHUIDlgBox::OnDisabled();
  // Closing can cut the animation off before its last line, which would lift the block, so the
  // block is taken away here. With _IsAwaiting cleared, a late answer starts no animation.
  _Anim.Stop();
  _Fade.Kill();
  _BlockImg->SetActive(false);
  _IsAwaiting = false;
}

void VHUIQigongDlg::RegisterMsgListeners(VHMsnLRT val) {
  VHMessenger<int, int, int>::RegisterListener(val, VHMsgID::R_TRY_QIGONG_OK,
                                               {this, &VHUIQigongDlg::R_TRY_QIGONG_OK});
}

void VHUIQigongDlg::OnOpen() {
  if (VHUIGame::Instance)
    VHUIGame::Instance->OpenTopMenuBar(*this, VHStringTable::Get(200162_str),
                                       VHUITopMenuBar::E_BAR_TYPE::TYPE0);
  const int last = Page::LastFor(VH_GLOBAL_DATA::CUR_AVATAR().mLevel);
  // The remembered slot may belong to another character, so it is held to what this level may open
  // with. At level 100, a stored 25 becomes 7, and OpenPage then stores the 7.
  OpenPage(std::clamp(engine::ThePreferences().GetInt(VHPPK::QIQONG_MENU), 0, last));
}

void VHUIQigongDlg::OpenPage(int slot) {
  // Just the slot is set here; Init reads it and builds the rest of the page.
  _Page.Slot = std::clamp(slot, 0, Page::PAGES - 1);
  engine::ThePreferences().SetInt(VHPPK::QIQONG_MENU, _Page.Slot);
  // Forgets the last try, so that ShowGains does not light stats by comparing with an earlier
  // state.
  _PageBeforeTry = {};
  Init();
  Play(VHEnum::EXTRA_SOUND_509);
}

// ---- What it shows

void VHUIQigongDlg::Init() {
  // Rebuilt from the avatar's data on each call, because a page is a snapshot. If the table has no
  // such page, the slot is still kept but the widgets stay as they were, and the try and reset
  // handlers return at once.
  const Page& page = _Page = Page(_Page.Slot);
  if (!page) return engine::LogError(Format("VHUIQigongDlg.Init> no page {0}", page.Slot + 1));
  const int menu = Page::MenuOf(page.Slot);
  for (int i = 0; i < std::ssize(_MenuBtns); ++i) _MenuBtns[i]->SetEffect(i == menu);
  // The arrows stay within a menu: in the second one, slot 8 hides the left arrow and slot 19 the
  // right one. Going on to another menu takes its button.
  _LMacPageBtn->Owner().SetActive(page.Slot > Page::FIRST_PAGES[menu]);
  _RMacPageBtn->Owner().SetActive(page.Slot < Page::LastOf(menu));
  _CurMacTxt->Set(Format(VHStringTable::Get(95603_str), page.Row->mPage));
  _CurTryTxt->Set(Format("{0} / {1}", page.Tries, page.Row->mMaxStep[0]));
  ShowPoints();
  ShowGains();
  ShowBonusSkill();
  ShowPrices();
}

void VHUIQigongDlg::ShowPoints() {
  constexpr int kPagesOfBg = 4;
  // Slots 0 to 3 share the first picture, 4 to 7 the second, and so on; the last picture serves
  // whatever slots remain.
  const int bg = std::min(_Page.Slot / kPagesOfBg, static_cast<int>(_MainBgImgs.size()) - 1);
  for (int i = 0; i < std::ssize(_MainBgImgs); ++i) _MainBgImgs[i]->SetActive(i == bg);
  for (int i = 0; i < std::ssize(_MainBodyImgs); ++i)
    _MainBodyImgs[i]->SetActive(i == static_cast<int>(_Page.IsOfLastMenu()));
  _TipTxtObj->SetActive(!_Page.IsOfLastMenu());
  _FxMain_idle->SetActive(!_Page.IsComplete());
  _FxMain_comp->SetActive(_Page.IsComplete());
  for (int i = 0; i < std::ssize(_Macs); ++i) {
    const bool isOpen = i < _Page.Opened;
    SetAlpha(*_Macs[i], isOpen ? 1 : 0);
    ShowMark(i, true, isOpen);
    // Wipes the sign of failure that an animation may have left on the point.
    ShowMark(i, false, false);
  }
}

void VHUIQigongDlg::ShowGains() {
  for (int i = 0; i < std::ssize(_Stats); ++i) {
    // Ability kinds count from 1 and the widgets from 0, so the last two of the ten widgets show
    // rates.
    const int kind = i + 1, total = _Page.Total(kind);
    // Without a page from before a try, nothing counts as grown.
    const bool hasGrown = _PageBeforeTry && total > _PageBeforeTry.Total(kind);
    _Stats[i]->Show(total, kind >= kFirstRate, hasGrown);
  }
}

void VHUIQigongDlg::ShowBonusSkill() {
  const auto [skill, levels] = _Page.BonusSkill();
  const VH_SKILL_DATA* row = nullptr;
  // If the lookup fails, picture, name and levels keep what they showed before.
  if (VHSkillDataTable::TRY_GET_SKILL_DATA(skill, row)) {
    VHUIUtil::SetImageSprite(_SkillImg.Get(), row->mDataNumber2D);
    _SkillNameTxt->Set(VHStringTable::Get(row->mNameID));
    _SkillNumTxt->Set(Format("+ {0}", levels));
  } else {
    engine::LogError(Format("VHUIQigongDlg.Init> no skill {0}", skill));
  }
  // The bonus belongs to the complete page, so until then it is shown at half strength.
  const float alpha = _Page.IsComplete() ? 1 : 0.5f;
  SetAlpha(*_SkillImg, alpha);
  SetAlpha(*_SkillSukTxt, alpha);
  SetAlpha(*_SkillNumTxt, alpha);
  _FxSkill->SetActive(_Page.IsComplete());
}

void VHUIQigongDlg::ShowPrices() {
  // So many units of mRate make one percent: a rate of 350,000 shows as 35%.
  constexpr int kMillionthsOfPercent = 10'000;
  for (int i = 0; i < std::ssize(_Mats); ++i)
    _Mats[i]->Show(_Page.Material(i), _Page.Needed(i), _Page.Held(i));
  for (int i = 0; i < std::ssize(_SuccessRateTxt); ++i)
    _SuccessRateTxt[i]->Set(Format("{0}%", _Page.Row->mRate[i] / kMillionthsOfPercent));
  _SilverTxt->Set(Format("{0:n0}", _Page.Row->mMaterial[4]));
  _GoldTxt->Set(Format("{0:n0}", _Page.Row->mPrice[0]));
  _JCBtn->Label->Set(VHStringTable::Get(_Page.IsOfLastMenu() ? 201717_str : 201295_str));
  // With no point opened there is nothing to reset.
  _TryClearBtn->SetInteractable(_Page.Opened > 0);
  // A complete page takes no more tries, so the buttons give way to the text that says so.
  _BtnPanel->SetActive(!_Page.IsComplete());
  _JCBtn->Owner().SetActive(!_Page.IsComplete());
  _CompleteTxt->SetActive(_Page.IsComplete());
}

// ---- Tries

void VHUIQigongDlg::OnTryBtnClick(bool isSpecial) {
  if (!_Page) return;
  // Checked here first, so that a try that cannot succeed costs no request and the player learns
  // the reason.
  if (const std::string reason = _Page.ReasonNotToTry(isSpecial); !reason.empty())
    return Tell(reason);
  // An ordinary try goes out without a question; a special one has to be confirmed.
  if (!isSpecial) return Send(kTry, 0);
  const bool isLast = _Page.IsOfLastMenu();
  VHUIScene::Current()->OpenYesNoMsgBox(
      VHStringTable::Get(isLast ? 95648_str : 95618_str), 0,
      [self = engine::Ref(this), isLast](VHUIMsgBox&, int button) {
        // The answer may come after the dialog is gone, hence the test of self. The 2 or 1 follows
        // the same split by menu as HeldSpecial, which picks the item.
        if (self && button == VHUIMsgBox::BT_YES) self->Send(kTry, isLast ? 2 : 1);
      });
}

void VHUIQigongDlg::OnTryClearBtnClick() {
  if (!_Page) return;
  if (const std::string reason = _Page.ReasonNotToReset(); !reason.empty()) return Tell(reason);
  VHUIMsgBox_YesNo::WarnOfYes(VHUIScene::Current()->OpenYesNoMsgBox(
      VHStringTable::Get(95610_str), 0, [self = engine::Ref(this)](VHUIMsgBox&, int button) {
        if (self && button == VHUIMsgBox::BT_YES) self->Send(kReset, 0);
      }));
}

// The block goes up only if the request went out, because it is the answer that takes it away
// again. After a failed send the player can still use the screen.
void VHUIQigongDlg::Send(int sort, int special) {
  _IsAwaiting = VH_NETWORK_OBJECT::Instance().T_TRY_QIGONG(sort, _Page.Slot, special);
  if (_IsAwaiting) _BlockImg->SetActive(true);
}

void VHUIQigongDlg::R_TRY_QIGONG_OK(int result, int sort, int) {
  constexpr int kRefused = 1, kBagFull = 2;
  // Reads and clears the flag in one step, so that one request accepts one answer. While an
  // animation runs, Init is left to its end, or the points would jump ahead of it.
  if (!std::exchange(_IsAwaiting, false)) {
    // The screen was closed meanwhile, or this is the second answer: nothing opens anew.
    if (!_Anim.IsRunning()) Init();
    return;
  }
  if (result == kBagFull) Tell(VHStringTable::Get(10301_str));
  const bool isDone = result != kRefused && result != kBagFull;
  if (isDone && sort == kTry) {
    // The block stays on here, and the animation lifts it when it is through.
    _Anim = StartTask(StartTatongAnim());
    return;
  }
  // Loads the emptied page and, through OpenPage, also forgets the last try, so no stat is lit.
  if (isDone && sort == kReset) OpenPage(_Page.Slot);
  _BlockImg->SetActive(false);
}

// ---- The points open one after the other, until one stays shut

void VHUIQigongDlg::ShowMark(int point, bool isSuccess, bool isOn) {
  // The first child is the sign of success, the second that of failure; a point lacking one is
  // simply skipped.
  const auto marks = _Macs[point]->Owner().Children();
  const std::size_t which = isSuccess ? 0 : 1;
  if (which < marks.size()) marks[which]->SetActive(isOn);
}

// Plays up to three points from the old count on and stops at the first that stays shut. With 4
// before and 6 after, points 4 and 5 succeed, 6 fades in and out again, and the message reports 2.
// With 28 before, the limit of 30 leaves two points to play.
engine::Task<> VHUIQigongDlg::StartTatongAnim() {
  engine::Tweens& tweens = engine::Engine::Get().TheTweens();
  // A copy, since _Page is replaced by Init, and the old count is needed to the end.
  const Page before = _Page;
  const auto opened = [&] { return Page(before.Slot).Opened; };  // the report may come later
  const int last = std::min(before.Opened + kMostAtOnce, static_cast<int>(_Macs.size()));
  for (int i = before.Opened; i < last; ++i) {
    _Fade = tweens.Start(engine::FadeTo(*_Macs[i], 1, 0.5));
    // As long as the fade, so the sign appears when the point is fully visible.
    co_await engine::Seconds(0.5);
    // Asked anew for each point, so progress that arrives during the animation still counts.
    const bool isSuccess = i < opened();
    ShowMark(i, isSuccess, true);
    Play(isSuccess ? VHEnum::EXTRA_SOUND_507 : VHEnum::EXTRA_SOUND_508);
    if (isSuccess) {
      co_await engine::Seconds(0.2);
      continue;
    }
    _Fade = tweens.Start(engine::FadeTo(*_Macs[i], 0, 0.3));
    co_await engine::Seconds(0.5);
    break;
  }
  Tell(Format(VHStringTable::Get(95607_str), std::max(opened() - before.Opened, 0)));
  // Has to be set before Init, whose ShowGains lights the stats that have grown since.
  _PageBeforeTry = before;
  Init();
  _BlockImg->SetActive(false);
}
