/*
 * Grows one item with a material and, where the panel has a place for it, a bonus item; a row of
 * kRows and the answers of VHForgeWork set the kinds of work apart. A tap in the bag fills a place
 * and redraws. A button gets an answer from Work, and Ask starts a run that sends step after step.
 * Each awaited reply is shown by ShowResult, after which UpdateResult reads the items afresh and
 * lets the run go on. Work and _ImproveCount are the state that the next step is sent from.
 */
#include "client/VHUI/VHUIGame/VHUIEquipmentGrowth/VHUIEquipGrowthTab.h"

#include "client/VHDefine/E_EXTRA_SOUND_TYPE.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHSoundManager/VHSoundManager.h"
#include "client/VHUtils/VHContentUtils/VHItemUtil.h"
#include "client/VHUtils/VHContentUtils/VHUIUtil.h"

COMPONENT(VHUIEquipGrowthTab);

using enum VHEnum::E_FORGE_TYPE;
using Step = VHRequestRun::Step;

namespace {

constexpr int kNumCodes = 4, kFailed = 0, kDone = 1, kDestroyed = 3;

// A zero or null field leaves out its part: no sound, no animation or no message.
struct Outcome {
  int sound = 0;
  const char* trigger = nullptr;
  int message = 0;
};
constexpr Outcome kSuccess = {VHEnum::UP_DOWN_SUCCESS, "success"};
constexpr Outcome kFailure = {VHEnum::UP_DOWN_FAIL, "fail"};
constexpr Outcome kKept = {VHEnum::ENHANCE_FAIL_ETC, "fail_broken"};

constexpr Outcome Told(int message, const char* trigger = nullptr) {
  return {VHEnum::UP_DOWN_FAIL, trigger, message};
}

}  // namespace

// A row that lists fewer than four outcomes leaves the rest empty: code 3 on the UpWard tab shows
// nothing, yet its 2.3 seconds are still waited for.
struct VHUIEquipGrowthTab::Row {
  VHEnum::E_FORGE_TYPE type;
  VHMessenger<int>::Event reply;
  Outcome outcomes[kNumCodes];  // by the reply's code
  double seconds;               // that they are shown
  double wholeSeconds;          // … and an effect over the whole panel after a success
  int noMaterial, usedUp;       // texts of the empty place
};

// MELT alone has different texts for a place not yet filled and for one whose material has run
// out. ENHANCE shows codes 0 and 2 alike and has effects of its own for code 3, which ends the
// run.
const VHUIEquipGrowthTab::Row VHUIEquipGrowthTab::kRows[] = {
    {ENHANCE,
     VHMsgID::R_ITEM_IMPROVE_OK,
     {kKept,
      {VHEnum::ENHANCE_SUCCESS_ETC, "success"},
      kKept,
      {VHEnum::ENHANCE_DESTORY_ETC, "fail"}},
     2.1,
     0,
     13063_str,
     13063_str},
    {MELT,
     VHMsgID::R_ITEM_MELT_OK,
     {kFailure, kSuccess, kFailure, kFailure},
     2.1,
     0,
     13166_str,
     13165_str},
    {UpWard,
     VHMsgID::R_ITEM_UPGRADE_OK,
     {kFailure, kSuccess, kFailure},
     2.3,
     0,
     12846_str,
     12846_str},
    {DownWard,
     VHMsgID::R_ITEM_DOWNGRADE_OK,
     {Told(96709_str, "fail"), kSuccess},
     2.3,
     0,
     12847_str,
     12847_str},
    {WAKEUP,
     VHMsgID::R_ITEM_WAKEUP_OK,
     {Told(96104_str), kSuccess, Told(991152_str)},
     1.5,
     0.8,
     96103_str,
     96103_str},
    {TRANSFER,
     VHMsgID::R_ITEM_TRANSITION_OK,
     {Told(96711_str), kSuccess},
     1.5,
     0.8,
     96701_str,
     96701_str},
};

const VHUIEquipGrowthTab::Row& VHUIEquipGrowthTab::MyRow() const {
  const Row* row = FirstRow(kRows, [this](const Row& r) { return r.type == Work.Tab; });
  // A kind without a row gets the first one, so callers can use the result without a test.
  return row ? *row : kRows[0];
}

void VHUIEquipGrowthTab::Fields(engine::FieldVisitor& f) {
  VHUIEquipGrowthFundamentalUI::Fields(f);
  f(FIELD(ForgeType));
  f(FIELD(_GrowthAddBonustItem), engine::optional);
  f(FIELD(_ContentScriptLabel));
  f(FIELD(_AlertLabel), engine::optional);
  f(FIELD(_LeftBtn));
  f(FIELD(_RightBtn));
  f(FIELD(_FiveImproveBtn), engine::optional);
  f(FIELD(_Cost));
  f(FIELD(_CurrencyICon));
  f(FIELD(_RightLabelAmount));
  f(FIELD(_ResultAnimator));
  f(FIELD(_WholeEffect), engine::optional);
}

void VHUIEquipGrowthTab::OnCreated() {
  _LeftBtn->onClick = [this] { ReSetUI(); };
  _RightBtn->onClick = [this] { OnRightButtonClick(); };
  if (_FiveImproveBtn) _FiveImproveBtn->onClick = [this] { OnFiveImproveBtnClick(); };
  // The places are held by reference. They are members of Work, so they stay valid even when Ask
  // assigns a whole new Work.
  const auto takesOff = [this](VHSlotRef& place) {
    return [this, &place] {
      place = {};
      Draw();
    };
  };
  _GrowthObjectItem->_ItemButton->onClick = takesOff(Work.Object);
  _GrowthMaterialItem->_ItemButton->onClick = takesOff(Work.Material);
  if (_GrowthAddBonustItem) _GrowthAddBonustItem->_ItemButton->onClick = takesOff(Work.Bonus);
}

void VHUIEquipGrowthTab::OnEnabled() {
  // The kind has to be known before RegisterMsgListeners runs, since MyRow goes by it to find the
  // reply to listen for.
  Work.Tab = static_cast<VHEnum::E_FORGE_TYPE>(ForgeType);
  VHUIEquipGrowthFundamentalUI::OnEnabled();
}

void VHUIEquipGrowthTab::RegisterMsgListeners(VHMsnLRT val) {
  VHMessenger<int>::RegisterListener(val, MyRow().reply, {this, &VHUIEquipGrowthTab::OnReply});
}

// ---- What lies there

void VHUIEquipGrowthTab::OnInvenItemSelect(const VHSlotRef& item) {
  // Taps are dropped during a run, so that they can't change Work between a request and its reply.
  if (IsBusy() || !VHItemRow(item.Item)) return;
  switch (Work.PlaceOf(item)) {
    case VHForgeWork::OBJECT:
      // A refused object empties the whole tab, just as an item that belongs nowhere does.
      if (const int reason = Work.RefusalOf(item.Item)) {
        TheRulesScene.ShowCommonMsg(VHStringTable::Get(reason));
        return ReSetUI();
      }
      Work.Object = item;
      break;
    case VHForgeWork::MATERIAL:
      Work.Material = item;
      break;
    case VHForgeWork::BONUS:
      Work.Bonus = item;
      break;
    case VHForgeWork::NOWHERE:
      return ReSetUI();
  }
  Draw();
}

void VHUIEquipGrowthTab::ReSetUI() {
  StopRun();
  // Emptied before the bag is refreshed, because the dialog clears the border in the bag only if
  // IsEmpty holds.
  Work.Object = Work.Material = Work.Bonus = {};
  // A result that is cut short never gets to hide its effect, so that is done here.
  if (_WholeEffect) _WholeEffect->SetActive(false);
  Draw();
  RefreshBagUI();
}

void VHUIEquipGrowthTab::Draw() {
  DrawObject();
  DrawMaterial(*_GrowthMaterialItem, Work.Material, MyRow().noMaterial);
  if (_GrowthAddBonustItem) DrawMaterial(*_GrowthAddBonustItem, Work.Bonus, 96702_str);
  ShowState();
}

void VHUIEquipGrowthTab::DrawMaterial(VHUIEquipGrowthMaterialItem& place, const VHSlotRef& item,
                                      int emptyText) {
  if (item)
    place.SetMaterial(item.Item);
  else
    place.ResetItem(VHStringTable::Get(emptyText));
}

void VHUIEquipGrowthTab::DrawObject() {
  _ContentScriptLabel->Owner().SetActive(!Work.Object);
  if (!Work.Object) return _GrowthObjectItem->Clear();
  const ITEM_FACTOR& item = Work.Object.Item;
  ITEM_FACTOR next = item;
  // Null once the work is completed, which makes SetItemAll show the limit label. Otherwise next
  // is a copy with its step raised by one: an item at 9 shows its values at 9 and at 10.
  const ITEM_FACTOR* shownNext = Work.IsCompleted() ? nullptr : &next;
  switch (Work.Tab) {
    case ENHANCE:
      ++next.mImprove;
      return _GrowthObjectItem->SetItemAll(item, 13222_str, item.mImprove, shownNext);
    case MELT:
      ++next.mMelt;
      return _GrowthObjectItem->SetItemAll(item, 100195_str, item.mMelt, shownNext);
    case WAKEUP:
    case TRANSFER:
      return _GrowthObjectItem->SetItemWakeUp(item);
    default:
      return _GrowthObjectItem->SetItemUpDownWard(item);
  }
}

void VHUIEquipGrowthTab::ShowState() {
  constexpr int kGoldIcon = 600001, kSilverIcon = 600002;
  const VHForgeWork::Cost cost = Work.Price();
  // An amount of -1 stands for no price and hides the cost; a price of 0 is still shown.
  _Cost->SetActive(cost.Amount != -1);
  VHUIUtil::SetPrice(*_RightLabelAmount, cost.Amount, cost.CanPay());
  VHUIUtil::SetImageSprite(_CurrencyICon.Get(), cost.IsGold ? kGoldIcon : kSilverIcon);
  _LeftBtn->SetInteractable(Work.Object || Work.Material || Work.Bonus);
  // Depends on IsBusy, so this has to run again whenever a run starts or ends.
  _RightBtn->SetInteractable(!IsBusy() && Work.CanStart());
  if (_FiveImproveBtn) _FiveImproveBtn->SetInteractable(!IsBusy() && Work.CanStartFive());
  if (!_AlertLabel) return;
  const int risk = Work.RiskText();
  _AlertLabel->Set(risk ? VHStringTable::Get(risk) : "");
}

// ---- Requests and results

constexpr engine::Color kWarning = engine::Color::Rgb(0xFFEB04);

void VHUIEquipGrowthTab::OnRightButtonClick() {
  Ask(Work.Start(), 1);
}
void VHUIEquipGrowthTab::OnFiveImproveBtnClick() {
  Ask(Work.StartFive(), VHForgeWork::MOST_STEPS);
}

void VHUIEquipGrowthTab::Ask(const VHForgeAnswer& answer, int steps) {
  // The question may stay open for a while, so Work is copied along with it. A Yes puts that copy
  // back, and the run works on the very items that the question was about.
  const auto begin = [this, steps, asked = Work] {
    Work = asked;
    // Set before StartRun, because SendStep reads it to tell whether anything is left to do.
    _ImproveCount = steps;
    StartRun([this] { return SendStep(); });
    ShowState();
  };
  Answer(answer, begin, Work.Tab == ENHANCE ? std::optional(kWarning) : std::nullopt);
}

Step VHUIEquipGrowthTab::SendStep() {
  // The count falls with each request sent: a run of five sends at 5, 4, 3, 2 and 1 and ends at 0.
  // Full places with a completed object end it sooner, as finished and not as refused.
  if (_ImproveCount == 0 || (Work.IsFull() && Work.IsCompleted())) return Step::NOTHING_LEFT;
  if (const int reason = Work.Obstacle(_ImproveCount)) {
    TheRulesScene.ShowCommonMsg(VHStringTable::Get(reason));
    return Step::REFUSED;
  }
  if (!Work.Send()) return Step::REFUSED;
  --_ImproveCount;
  return Step::SENT;
}

void VHUIEquipGrowthTab::OnReply(int result) {
  // Ignores a reply that comes without a run or while another result is still being shown.
  if (!IsAwaiting()) return;
  _Result.Play(*this, ShowResult(result), [this, result] { UpdateResult(result); });
}

// Work still holds the item as it was before the request; UpdateResult takes over the new values
// once this has ended.
engine::Task<> VHUIEquipGrowthTab::ShowResult(int result) {
  // The distance from a weapon's sound to that of other equipment. It is taken from the success
  // sounds but applied to all outcomes of ENHANCE, so the enum has to keep the same distance for
  // each.
  constexpr int kWeaponSounds = VHEnum::ENHANCE_SUCCESS_ETC - VHEnum::ENHANCE_SUCCESS_WEAPON;
  const Row& row = MyRow();
  const Outcome outcome = ElementOr(row.outcomes, result);
  const bool isWeapon = VHItemUtil::IsWeaponItem(VHItemRow(Work.Object.Item).Sort());
  if (outcome.message) TheRulesScene.ShowCommonMsg(VHStringTable::Get(outcome.message));
  if (outcome.sound)
    VHSoundManager::PLAY_EXTRA_SOUND(outcome.sound -
                                     (Work.Tab == ENHANCE && isWeapon ? kWeaponSounds : 0));
  if (outcome.trigger) _ResultAnimator->SetTrigger(outcome.trigger);
  co_await engine::Seconds(row.seconds);
  // Only WAKEUP and TRANSFER go on from here. They wait the further 0.8 seconds after a failure
  // too, 2.3 in all, but show the effect only after a success.
  if (row.wholeSeconds == 0) co_return;
  if (_WholeEffect) _WholeEffect->SetActive(result == kDone);
  co_await engine::Seconds(row.wholeSeconds);
  if (_WholeEffect) _WholeEffect->SetActive(false);
}

void VHUIEquipGrowthTab::UpdateResult(int result) {
  // Read first, because Reload overwrites the item.
  const int before = Work.Object.Item.mIndex;
  const bool isThere = Reload(Work.Object);
  // A run must not go on with something else that came to lie in the slot.
  const bool isLost =
      Work.Tab == ENHANCE && (result == kDestroyed || Work.Object.Item.mIndex != before);
  // A transfer empties the tab whatever its result. A changed index ends only an enhancement; the
  // other tabs accept the new item and carry on with it.
  if (!isThere || isLost || Work.Tab == TRANSFER) return ReSetUI();
  if (result == kDone) CheckCeleBration();
  // What is left of a stack is taken over with its new count, and a place whose item has gone
  // becomes empty.
  for (VHSlotRef* used : {&Work.Material, &Work.Bonus}) {
    if (used->StillThere())
      used->Item = *used->Now();
    else
      *used = {};
  }
  Draw();
  // Draw has just written the text for a place not yet filled; this replaces it with the one for
  // used-up material.
  if (!Work.Material) _GrowthMaterialItem->ResetItem(VHStringTable::Get(MyRow().usedUp));
  RefreshBagUI();
  // The items must be up to date by now, as the run may send its next step from here. ShowState
  // follows to match the buttons to the run.
  _Run.OnReply(true);
  ShowState();
}

void VHUIEquipGrowthTab::CheckCeleBration() const {
  constexpr int kFamousLevel = 40, kEnhanced = 2;
  const ITEM_FACTOR& item = Work.Object.Item;
  // Tests for exactly 40, after a success only, so the news goes out when an item of grade 3 or 4
  // arrives there and not again at 41.
  if (Work.Tab == ENHANCE && item.mImprove == kFamousLevel &&
      IsBetween(VHItemRow(item).Grade(), 3, 4))
    VH_NETWORK_OBJECT::Instance().T_NEWS(kEnhanced, item);
}
