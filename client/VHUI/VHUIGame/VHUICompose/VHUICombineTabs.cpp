/*
 * Runs the compose tabs: it takes touched bag items into _Choice, shows price, outcome and score,
 * sends the request and plays the result. What differs between the tabs comes from _Kind, and
 * VHUIPetCombine adds only its jackpot and news. After a request _IsWaiting blocks further touches
 * until the choice is cleared. R_INVENTORY_INFO has to deliver the new item before OnReply, which
 * hides that item in the bag and starts the effects.
 */
#include "client/VHUI/VHUIGame/VHUICompose/VHUICombineTabs.h"

#include "client/VHDefine/E_EXTRA_SOUND_TYPE.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHSoundManager/VHSoundManager.h"
#include "client/VHUI/VHUIGame/VHUICompose/VHUIComposeDlg.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"
#include "client/VHUtils/VHContentUtils/VHShopUtil.h"
#include "client/VHUtils/VHContentUtils/VHUIUtil.h"
#include "engine/base/Format.h"
#include "engine/world/ClipPlayer.h"

COMPONENT(VHUIPetCombine);
COMPONENT(VHUIEquipCombine);
COMPONENT(VHUIEventCombine);
COMPONENT(VHUISkillCombine);
COMPONENT(VHUIJewelCombine);

static void Say(int text) {
  TheRulesScene.ShowCommonMsg(VHStringTable::Get(text));
}

void VHUICombineTab::Fields(engine::FieldVisitor& f) {
  f(FIELD(_CombineObjectItems), VHComposeChoice::kPlaces);
  f(FIELD(_CombinebBtn));
  f(FIELD(_ConfirmAbilityBtn));
  f(FIELD(_CombineCostLabel));
  f(FIELD(_CombineCostImage));
  f(FIELD(_CombinResultLabel));
  f(FIELD(_CombineScoreLabel));
  f(FIELD(_WholeEffect));
  f(FIELD(_ItemEffects), VHComposeChoice::kPlaces);
}

void VHUICombineTab::OnCreated() {
  _CombinebBtn->onClick = [this] { OnClickCombineBtn(); };
  _ConfirmAbilityBtn->onClick = [this] { OnProabilityBtn(); };
  for (int place = 0; place < VHComposeChoice::kPlaces; ++place) {
    // The place is captured by value, because each of the four needs its own number after the loop
    // has ended.
    _CombineObjectItems[place]->OnTouch = [this, place] { SetOffObjectItem(place); };
    _CombineObjectItems[place]->OnLongPress = [this](const ITEM_FACTOR& item) {
      _Owner->SetOnItemInfoPopup(item);
    };
  }
}

void VHUICombineTab::RegisterMsgListeners(VHMsnLRT val) {
  using Tab = VHUICombineTab;
  // The reply is the one named by the kind, so a tab doesn't hear the answers meant for the
  // others.
  VHMessenger<int>::RegisterListener(val, _Kind.Reply, {this, &Tab::OnReply});
  VHRefMessenger1<int, int, ITEM_FACTOR>::RegisterListener(val, VHMsgID::R_INVENTORY_INFO,
                                                           {this, &Tab::R_INVENTORY_INFO});
  VHMessenger<int>::RegisterListener(val, VHMsgID::COMBINE_REFRESH, {this, &Tab::COMBINE_REFRESH});
}

// ---- The choice

void VHUICombineTab::Clear() {
  _IsWaiting = false;
  _Choice.Clear();
  // Effects of a result that is still playing are left alone; the end of PlayResult switches them
  // off.
  if (!_Result.IsPlaying()) SetEffects(false);
  Refresh();
}

// Draws everything from _Choice and _IsWaiting, so it must follow each change of either.
void VHUICombineTab::Refresh() {
  for (int place = 0; place < VHComposeChoice::kPlaces; ++place) {
    ITEM_FACTOR shown;
    if (const ITEM_FACTOR* item = _Choice.At(place)) shown = *item;
    // The item was copied with the count of its whole stack, but only one piece of it lies here.
    if (_Kind.IsByPiece) shown.mDuplication = 1;
    // An empty place keeps index 0 and is passed on as null.
    _CombineObjectItems[place]->SetItem(shown.mIndex ? &shown : nullptr);
  }
  const auto price = _Kind.Price(_Choice.Items());
  using Cost = VHEnum::E_SHOP_ITEM_COST_TYPE;
  // The icon is changed only if there is a price; otherwise the image is hidden below and its old
  // icon doesn't matter.
  if (price)
    VHUIUtil::SetImageSprite(
        _CombineCostImage.Get(),
        VHShopUtil::GetIconIdFromPointType(price->IsGold ? Cost::GOLD_ITEM : Cost::SILVER_ITEM));
  _CombinebBtn->SetInteractable(!_IsWaiting && _Choice.Items().size() == VHComposeChoice::kPlaces);
  _CombineCostImage->Owner().SetActive(price.has_value());
  _CombineCostLabel->Set(price ? engine::Format("{0:N0}", price->Amount) : "");
  _CombinResultLabel->Set(_Kind.Outcome(_Choice.Items()));
  _CombineScoreLabel->Set(_Kind.Score(_Choice.Items()));
}

// True only if the item now lies on the tab; an item given back counts as false, like a refused
// one.
bool VHUICombineTab::SetOnObjectItem(int slotIndex, const ITEM_FACTOR& itemFactor) {
  const auto answer = _Choice.Offer(slotIndex, itemFactor);
  if (answer == VHComposeChoice::DONT_GO_TOGETHER) {
    Say(_Kind.DontGoTogether);
    // Offer has kept the misfit among the others, so the whole choice is dropped.
    ResetData();
    return false;
  }
  Refresh();
  const bool isTaken = answer == VHComposeChoice::TAKEN;
  // A stack stays usable after one piece is taken, so the bag is told how many remain.
  if (isTaken && _Kind.IsByPiece) _Owner->OnRestBagItem(slotIndex, _Choice.LeftInBag(slotIndex));
  return isTaken;
}

void VHUICombineTab::SetOffObjectItem(int place) {
  // The server has been asked for exactly these items, so none may leave before the answer.
  if (_IsWaiting) return;
  const int slot = _Choice.TakeOut(place);
  if (slot < 0) return;
  _Owner->OnRestBagItem(slot, _Choice.LeftInBag(slot));
  Refresh();
}

// Matters only to a kind that minds new pieces, and only if the slot that changed is one the
// choice was taken from.
void VHUICombineTab::COMBINE_REFRESH(int slotIndex) {
  if (_IsWaiting || !_Kind.MindsNewPieces || _Choice.CountFrom(slotIndex) == 0) return;
  ResetData();
  Say(99721_str);
}

// ---- Composing

void VHUICombineTab::OnProabilityBtn() {
  if (_Choice.Items().size() < VHComposeChoice::kPlaces) return Say(_Kind.TooFewForChances);
  const auto chances = _Kind.Chances(_Choice.Items());
  if (!chances.empty())
    _Owner->_Probability->Open(chances);
  else if (_Kind.NoRecipe)
    Say(_Kind.NoRecipe);
}

void VHUICombineTab::OnClickCombineBtn() {
  if (_IsWaiting) return;
  if (const auto text = _Choice.Obstacle()) {
    // 0 is a refusal without words; the request is stopped all the same.
    if (*text) Say(*text);
    return;
  }
  OnCombine();
}

void VHUICombineTab::OnCombine() {
  // The bag may have changed since the items were laid down, so they are compared with it once
  // more just before the request.
  if (!_Choice.IsStillThere()) {
    Say(VHStrID::NOT_NOW);
    return ResetData();
  }
  // If sending fails, the choice stays and the tab isn't waiting, so the player can simply try
  // again.
  if (!_Choice.Ask()) return Say(VHStrID::FAIL_SEND_PACKET);
  // Set before Refresh, which turns the button off because of it.
  _IsWaiting = true;
  Refresh();
  OnAsked();
}

void VHUICombineTab::R_INVENTORY_INFO(int inventoryIndex, int workSort, ITEM_FACTOR& itemFactor) {
  // Inventory news arrives for many reasons; only the sort of work that belongs to this kind
  // concerns the item made here.
  if (workSort != _Kind.WorkSort) return;
  _Owner->_GachaResultPage->SetItem(workSort, itemFactor,
                                    _Kind.KeepsCount ? itemFactor.mDuplication : 1);
  _MadeSlot = inventoryIndex;
  OnMade(itemFactor);
}

void VHUICombineTab::OnReply(int tResult) {
  enum { kDone = 0, kBagFull = 2, kFailed = 3 };
  // Result 3 counts as a lesser success only for kinds that can fail. For the others it just
  // resets the tab.
  const bool failed = tResult == kFailed && _Kind.CanFail;
  if (tResult == kBagFull) Say(VHStrID::BAG_FULL);
  // Played before the reset, because the test of IsPlaying below depends on it.
  if (tResult == kDone || failed) PlayResult(failed);
  ResetData();
  // The new item is already in the bag, so its slot is shown as empty until the end of PlayResult
  // clears the bag view.
  if (_Result.IsPlaying()) _Owner->OnRestBagItem(_MadeSlot, {});  // it is still to be a surprise
  if (tResult != kDone) _Owner->_GachaResultPage->UI_GHCHA_END();
}

// Lights the effects at once; after 1.2 seconds they go out, the bag is shown anew and the result
// page is told to finish. The text about a failure waits until then, so as not to give the outcome
// away.
void VHUICombineTab::PlayResult(bool failed) {
  constexpr double kSeconds = 1.2;
  VHSoundManager::PLAY_EXTRA_SOUND(failed ? VHEnum::EXTRA_SOUND_509 : VHEnum::EXTRA_SOUND_192);
  _Result.Play(
      *this, [this] { SetEffects(true); }, kSeconds,
      [this, failed] {
        SetEffects(false);
        _Owner->OnClearBag();
        _Owner->_GachaResultPage->UI_GHCHA_END();
        if (failed) Say(96563_str);
      });
}

void VHUICombineTab::SetEffects(bool isOn) {
  const auto set = [isOn](engine::GameObject& effect) {
    effect.SetActive(isOn);
    // A motion is started only when switching on; an effect without a player is merely shown or
    // hidden.
    if (auto* motion = effect.GetComponent<engine::ClipPlayer>(); motion && isOn) motion->Play();
  };
  for (const auto& effect : _ItemEffects) set(*effect);
  set(*_WholeEffect);
}

// ---- Pets

bool VHUIPetCombine::Init(VHUIComposeDlg* owner) {
  if (!VHUICombineTab::Init(owner)) return false;
  // A winner announced before the tab was opened must not appear after a later composition.
  _JackPotMsg.clear();
  return true;
}

void VHUIPetCombine::RegisterMsgListeners(VHMsnLRT val) {
  // The common listeners are still needed; without this call the tab would never hear its reply.
  VHUICombineTab::RegisterMsgListeners(val);
  VHMessenger<std::string, int, int>::RegisterListener(val, VHMsgID::UI_R_JACKPOT_INFO,
                                                       {this, &VHUIPetCombine::UI_R_JACKPOT_INFO});
}

// Both limits depend on the chosen pets, so they are kept now, before the reply resets the choice.
void VHUIPetCombine::OnAsked() {
  _JackPotMinNum = VHComposeUtil::GetPetComPoseJackPotMin(_Choice.Items());
  _JackPotMaxNum = VHComposeUtil::GetPetComPoseJackPotMax(_Choice.Items());
}

void VHUIPetCombine::OnMade(const ITEM_FACTOR& item) {
  constexpr int kComposed = 1;
  using Rules = VHComposeUtil;
  // Only these three are announced through the server; other results pass quietly.
  if (IsOneOf(item.mIndex, Rules::RedDragon, Rules::BlueDragon, Rules::FireDragon))
    VH_NETWORK_OBJECT::Instance().T_NEWS(kComposed, item);
}

// Only stores the news; ShowJackPot presents it later.
void VHUIPetCombine::UI_R_JACKPOT_INFO(std::string msg, int jackpotItemIndex, int jackpotItemNum) {
  _JackPotMsg = std::move(msg);
  _JackPotItemIndex = jackpotItemIndex;
  _JackPotItemCount = jackpotItemNum;
}

void VHUIPetCombine::ShowJackPot() {
  // Taking the message out empties it, so one win is shown at most once, even if the test below
  // then drops it.
  const std::string winner = std::exchange(_JackPotMsg, {});
  if (winner.empty() || _JackPotItemIndex == -1 || _JackPotItemCount <= 0) return;
  _Owner->_JackPotResultPage->ShowJackPot(winner, _JackPotItemIndex, _JackPotItemCount,
                                          _JackPotMinNum, _JackPotMaxNum);
}
