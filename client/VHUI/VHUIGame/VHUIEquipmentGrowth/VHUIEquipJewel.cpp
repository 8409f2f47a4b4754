/*
 * Works on the sockets of one item: opening them, setting a jewel and removing it again. Work
 * holds the object, the chosen socket and the jewel laid ready, and Draw shows them anew after a
 * change. OnAction gets an answer and starts a run of a single request; the three replies meet in
 * OnReply, which plays an effect and then reports to the run. The effects call SetResultItem
 * themselves, so the changed object is drawn before the run is told.
 */
#include "client/VHUI/VHUIGame/VHUIEquipmentGrowth/VHUIEquipJewel.h"

#include "client/VHDefine/E_EXTRA_SOUND_TYPE.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHSoundManager/VHSoundManager.h"
#include "client/VHUtils/VHContentUtils/VHInvenUtil.h"
#include "client/VHUtils/VHContentUtils/VHItemUtil.h"
#include "client/VHUtils/VHContentUtils/VHJewelUtil.h"
#include "client/VHUtils/VHContentUtils/VHUIUtil.h"

COMPONENT(VHUIJewelSocket);
COMPONENT(VHUIJewelButton);
COMPONENT(VHUIEquipJewel);

using Rules = VHJewelWork;
using Step = VHRequestRun::Step;
constexpr int kSockets = VHJewelUtil::MAX_SOCKET_SIZE;

// ---- A socket

void VHUIJewelSocket::Fields(engine::FieldVisitor& f) {
  f(FIELD(_ThisButton));
  f(FIELD(_LockIcon));
  f(FIELD(_ClickEffect));
  f(FIELD(_JewelIcon));
  f(FIELD(_Effects));
}

void VHUIJewelSocket::Init(bool isOpen, int jewel, bool isChosen) {
  _LockIcon->SetActive(!isOpen);
  _ClickEffect->SetActive(isChosen);
  SetJewelItem(jewel);
}

void VHUIJewelSocket::SetJewelItem(int itemIndex) {
  const VHItemRow jewel = itemIndex;
  // An index without an item row hides the icon; PlayEffect_EquipJewel passes 0 for a socket that
  // has been emptied.
  _JewelIcon->Owner().SetActive(static_cast<bool>(jewel));
  if (jewel) VHUIUtil::SetImageSprite(_JewelIcon.Get(), jewel->mDataNumber2D);
}

void VHUIJewelSocket::Play(std::string_view effect) {
  // Only these two effects change the lock; the others leave it as Init set it.
  if (effect == "open" || effect == "close") _LockIcon->SetActive(effect == "close");
  _Effects->SetTrigger(effect);
}

// ---- An action

void VHUIJewelButton::Fields(engine::FieldVisitor& f) {
  f(FIELD(_Button));
  f(FIELD(_Silver));
  f(FIELD(_SilverLabel));
  f(FIELD(_Gold));
  f(FIELD(_GoldLabel));
}

void VHUIJewelButton::SetPrice(const VHJewelWork::Price& price) {
  // A currency with a price of zero is hidden, so an action may show one of them, both or neither.
  _Silver->SetActive(price.Silver > 0);
  _Gold->SetActive(price.Gold > 0);
  VHUIUtil::SetPrice(*_SilverLabel, price.Silver, VHInvenUtil::HaveEnoughSilverMoney(price.Silver));
  VHUIUtil::SetPrice(*_GoldLabel, price.Gold, VHInvenUtil::HaveEnoughGoldMoney(price.Gold));
}

// ---- The tab

void VHUIEquipJewel::Fields(engine::FieldVisitor& f) {
  VHUIEquipGrowthFundamentalUI::Fields(f);
  f(FIELD(_JewelSocket), kSockets);
  f(FIELD(_ActionBtns), Rules::NUM_ACTIONS);
  f(FIELD(_JewelDesCriptionLabel));
  f(FIELD(_JewelAbilityLabel), 3);
  f(FIELD(_InventoryItemInfoPopup));
  f(FIELD(_WholeEffect));
}

void VHUIEquipJewel::OnCreated() {
  for (int i = 0; i < static_cast<int>(_JewelSocket.size()); ++i)
    _JewelSocket[i]->_ThisButton->onClick = [this, i] { SelectSocket(i); };
  for (int i = 0; i < static_cast<int>(_ActionBtns.size()); ++i)
    _ActionBtns[i]->_Button->onClick = [this, i] { OnAction(static_cast<Rules::E_ACTION>(i)); };
  // Takes off only the jewel; the object and the chosen socket stay.
  _GrowthMaterialItem->_ItemButton->onClick = [this] {
    Work.Jewel = {};
    Draw();
  };
}

void VHUIEquipJewel::RegisterMsgListeners(VHMsnLRT val) {
  using Tab = VHUIEquipJewel;
  VHMessenger<int, int>::RegisterListener(val, VHMsgID::R_ITEM_HOLE_OK,
                                          {this, &Tab::R_ITEM_HOLE_OK});
  VHMessenger<int, int, int>::RegisterListener(val, VHMsgID::R_ITEM_HOLE_PLUS_OK,
                                               {this, &Tab::R_ITEM_HOLE_PLUS_OK});
  VHMessenger<int, int>::RegisterListener(val, VHMsgID::R_ITEM_HOLE_MINUS_OK,
                                          {this, &Tab::R_ITEM_HOLE_MINUS_OK});
}

void VHUIEquipJewel::ReSetUI() {
  StopRun();
  Work = {};
  // An unlocking effect that is cut short would otherwise leave this on.
  _WholeEffect->SetActive(false);
  Draw();
  RefreshBagUI();
}

void VHUIEquipJewel::OnInvenItemSelect(const VHSlotRef& item) {
  if (IsBusy() || !VHItemRow(item.Item)) return;
  const bool isJewel = VHItemUtil::IsJewelItem(VHItemRow(item.Item).Sort());
  // A jewel needs an object to go into, so tapping one first empties the tab.
  if (isJewel) return Work.Object ? SetOnMaterialItemInfo(item) : ReSetUI();
  // Tapping the same item again keeps the chosen socket, while another item drops the choice. The
  // old reference is asked whether it still holds, so a different item that has come into the same
  // slot isn't taken for the same one.
  const bool isSame =
      Work.Object.Place == item.Place && Work.Object.Slot == item.Slot && Work.Object.StillThere();
  if (!isSame) Work.Socket = -1;
  Work.Object = item;
  Work.Jewel = {};
  Draw();
}

void VHUIEquipJewel::SetOnMaterialItemInfo(const VHSlotRef& jewel) {
  const int reason = Work.RefusalOfJewel();
  // A refused jewel also takes off the one that lay there before.
  Work.Jewel = reason ? VHSlotRef() : jewel;
  if (reason) TheRulesScene.ShowCommonMsg(VHStringTable::Get(reason));
  Draw();
}

void VHUIEquipJewel::SelectSocket(int slot) {
  if (!Work.Object || IsBusy()) return;
  Work.Socket = slot;
  // A jewel laid ready stays only if the newly chosen socket is free to take it.
  if (Work.State() != Rules::FREE) Work.Jewel = {};
  Draw();
}

// ---- Drawing

void VHUIEquipJewel::Draw() {
  if (Work.Object)
    _GrowthObjectItem->SetItemWithJewel(Work.Object.Item);
  else
    _GrowthObjectItem->Clear();
  // Has to follow SetItem, which has just switched the button on.
  _GrowthObjectItem->_ItemButton->SetInteractable(false);  // another item takes its place
  // The open sockets are the first ones: with two open, 0 and 1 show no lock and the rest do.
  for (int i = 0; i < static_cast<int>(_JewelSocket.size()); ++i)
    _JewelSocket[i]->Init(i < Work.OpenSockets(), Work.JewelIn(i), Work.Object && i == Work.Socket);
  DrawJewel();
  DrawButtons();
  _JewelDesCriptionLabel->Set(Description());
  // The popup draws an item, but a socket holds only an index, so a single piece is made up from
  // it.
  const ITEM_FACTOR there = {.mIndex = Work.JewelIn(Work.Socket), .mDuplication = 1};
  const bool isShown = Work.State() == Rules::FILLED && VHItemRow(there);
  _InventoryItemInfoPopup->Owner().SetActive(isShown);
  if (isShown) _InventoryItemInfoPopup->SetInfo(-1, there, VHEnum::E_ITEM_INFO_FROM::ENHANCED);
}

void VHUIEquipJewel::DrawJewel() {
  // Blanked first, so that a jewel with fewer abilities than lines shows nothing of the one before
  // it.
  for (const auto& line : _JewelAbilityLabel) line->Set("");
  const ITEM_FACTOR& jewel = Work.Jewel.Item;
  // Set ahead of the early return, so that an emptied place loses its mark too.
  _GrowthMaterialItem->SetLimit(Work.Jewel && Work.ClashWith(jewel) != 0);
  if (!Work.Jewel) return _GrowthMaterialItem->ResetItem(VHStringTable::Get(99712_str));
  _GrowthMaterialItem->SetItem(jewel, VHItemUtil::GetItemName(jewel));
  const auto abilities = VHItemUtil::GetItemAbilityList(jewel, jewel);
  for (std::size_t i = 0; i < std::min(abilities.size(), _JewelAbilityLabel.size()); ++i) {
    const VHItemAbility& ability = abilities[i];
    const std::string name = VHStringTable::Get(ability.LabelID);
    // A special ability is described in words after its name; any other shows its number, such as
    // +30 for a value of 30.
    _JewelAbilityLabel[i]->Set(VHItemUtil::IsSpecialItemAbility(ability.Kind)
                                   ? name + ":" +
                                         VHItemUtil::GetSpecialItemAbilityScription(ability.Kind)
                                   : engine::Format("{0} +{1}", name, ability.Value));
  }
}

void VHUIEquipJewel::DrawButtons() {
  for (int i = 0; i < static_cast<int>(_ActionBtns.size()); ++i) {
    const auto action = static_cast<Rules::E_ACTION>(i);
    _ActionBtns[i]->Owner().SetActive(Work.IsOffered(action));
    _ActionBtns[i]->SetPrice(Rules::PriceOf(action));
    // All actions are dead during a run, which is why the buttons are drawn again after it starts
    // and after the reply.
    _ActionBtns[i]->_Button->SetInteractable(!IsBusy() && Work.CanStart(action));
  }
}

std::string VHUIEquipJewel::Description() const {
  if (!Work.Object) return VHStringTable::Get(99708_str);
  switch (Work.State()) {
    case Rules::NONE:
      return VHStringTable::Get(99719_str);
    case Rules::CLOSED:
      // An item without a single open socket gets a different text from a closed socket beside
      // open ones.
      return VHStringTable::Get(Work.OpenSockets() > 0 ? 99717_str : 99707_str);
    case Rules::FILLED:
      return VHItemUtil::GetItemName(Work.JewelIn(Work.Socket));
    default:
      return Work.Jewel ? VHItemUtil::GetItemName(Work.Jewel.Item) : VHStringTable::Get(13020_str);
  }
}

// ---- Requests and results

void VHUIEquipJewel::OnAction(Rules::E_ACTION action) {
  // Work is copled with the question and put back on a Yes, so the request is about the socket and
  // jewel that were asked about.
  Answer(Work.Start(action), [this, action, asked = Work] {
    Work = asked;
    _Sent = action;
    _IsSent = false;
    StartRun([this] {
      // One action is one request: the first call finds false and goes on, and the next finds true
      // and ends the run.
      if (std::exchange(_IsSent, true)) return Step::NOTHING_LEFT;
      if (const int reason = Work.Obstacle(_Sent)) {
        TheRulesScene.ShowCommonMsg(VHStringTable::Get(reason));
        return Step::REFUSED;
      }
      return Work.Send(_Sent) ? Step::SENT : Step::REFUSED;
    });
    DrawButtons();
  });
}

void VHUIEquipJewel::OnReply(int result, engine::Task<> effect) {
  if (!IsAwaiting()) return;
  // A result of 0 is told in words and empties the tab. ReSetUI stops the run as well, so the run
  // needs no report on this path.
  if (result == 0) {
    TheRulesScene.ShowCommonMsg(VHStringTable::Get(99718_str));
    return ReSetUI();
  }
  // The run hears of the reply only after the effect, so the tab stays busy while it plays.
  _Result.Play(*this, std::move(effect), [this] {
    _Run.OnReply(true);
    DrawButtons();
  });
}

void VHUIEquipJewel::R_ITEM_HOLE_OK(int result, int holes) {
  // The clamp keeps the loop over the sockets within the list whatever number arrives. Work still
  // has the old count here, because the object is reloaded only at the end of the effect.
  OnReply(result, PlayEffect_UnlockSocket(Work.OpenSockets(), std::clamp(holes, 0, kSockets)));
}
void VHUIEquipJewel::R_ITEM_HOLE_PLUS_OK(int result, int hole, int jewel) {
  OnReply(result, PlayEffect_EquipJewel(jewel, hole));
}
void VHUIEquipJewel::R_ITEM_HOLE_MINUS_OK(int result, int hole) {
  // A jewel of 0 means that the socket becomes empty.
  OnReply(result, PlayEffect_EquipJewel(0, hole));
}

// The sockets are dealt out anew, not added to. From 2 to 3, the two old ones lock together after
// 0.5 seconds, and 0.8 later sockets 0, 1 and 2 open 0.4 seconds apart; with the last 0.5 that
// makes 3 seconds.
engine::Task<> VHUIEquipJewel::PlayEffect_UnlockSocket(int before, int after) {
  _WholeEffect->SetActive(true);
  VHSoundManager::PLAY_EXTRA_SOUND(VHEnum::EXTRA_SOUND_509);
  co_await engine::Seconds(0.5);
  if (before > 0) {
    while (before > 0) _JewelSocket[--before]->Play("close");
    VHSoundManager::PLAY_EXTRA_SOUND(VHEnum::EXTRA_SOUND_508);
    co_await engine::Seconds(0.8);
  }
  for (int i = 0; i < after; ++i) {
    _JewelSocket[i]->Play("open");
    VHSoundManager::PLAY_EXTRA_SOUND(VHEnum::EXTRA_SOUND_507);
    co_await engine::Seconds(0.4);
  }
  // The old sockets are locked by now and none has opened, so the player is told in words.
  if (after == 0) TheRulesScene.ShowCommonMsg(VHStringTable::Get(991159_str));
  SetResultItem();
  co_await engine::Seconds(0.5);
  _WholeEffect->SetActive(false);
}

engine::Task<> VHUIEquipJewel::PlayEffect_EquipJewel(int jewel, int hole) {
  // A hole number without a socket leaves out the animation and the icon; the sound, the waits and
  // the reload still take place.
  VHUIJewelSocket* socket = ElementOr(_JewelSocket, hole).Get();
  VHSoundManager::PLAY_EXTRA_SOUND(jewel ? VHEnum::JEWEL_SET : VHEnum::EXTRA_SOUND_507);
  // Taking back and destroying share one reply, so the action that was sent tells which effect to
  // play.
  if (socket) socket->Play(jewel ? "equip" : _Sent == Rules::TAKE_BACK ? "unequip" : "destroy");
  co_await engine::Seconds(0.25);
  // The icon changes a quarter of a second in, and the object is read again after 0.8 seconds in
  // all.
  if (socket) socket->SetJewelItem(jewel);
  co_await engine::Seconds(0.55);
  SetResultItem();
}

void VHUIEquipJewel::SetResultItem() {
  // An object that has gone empties the tab, which stops the run too.
  if (!Reload(Work.Object)) return ReSetUI();
  // The place for the jewel starts empty again after any action, while the chosen socket is kept
  // for the next one.
  Work.Jewel = {};
  Draw();
  RefreshBagUI();
}
