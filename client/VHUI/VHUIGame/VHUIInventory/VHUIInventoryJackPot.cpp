/*
 * Runs three reels for a jackpot win, then announces it. ShowJackPot() ends a spin that is still
 * going, fills in the item and starts Spin() as a task. Spin() writes numbers on the reels, lets
 * Step() shift all three by one anchor and waits as long as that shift takes. Afterwards
 * Announce() shows the messages, and the close button, locked since the start, works again.
 */
#include "client/VHUI/VHUIGame/VHUIInventory/VHUIInventoryJackPot.h"

#include "client/VHDataTable/VHBroadcastMsgTable.h"
#include "client/VHDefine/E_BRODCAST_MSG_TYPE.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHUI/VHUICommon/VHUIScene.h"
#include "client/VHUtils/VHContentUtils/VHItemUtil.h"
#include "client/VHUtils/VHContentUtils/VHUIUtil.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "engine/ui/Motion.h"

using engine::Format;

COMPONENT(VHUIInventoryJackPot);

enum { BEFORE = 0, MIDDLE = 1, NEXT = 2 };  // anchors of the reels

void VHUIInventoryJackPot::Fields(engine::FieldVisitor& f) {
  f(FIELD(_MoveParents), 3);
  f(FIELD(_JackPotTxts), 3);
  f(FIELD(ItemBorder));
  f(FIELD(ItemImg));
  f(FIELD(_ItemName));
  f(FIELD(_Effect));
  f(FIELD(_CloseBtn));
}

void VHUIInventoryJackPot::OnCreated() {
  _CloseBtn->onClick = [this] { OnCloseBtnClick(); };
}

void VHUIInventoryJackPot::ShowJackPot(const std::string& avatarName, int jackpotItemIndex,
                                       int jackpotItemNum, int japotMinNum, int jackpotMaxNum) {
  Owner().SetActive(true);
  // If an earlier spin still runs, both tasks would write to the same reels, so the old one ends
  // first. Its effect may be on too.
  _Corotine.Stop();
  _Effect->SetActive(false);
  const VHItemRow row = jackpotItemIndex;
  _CloseBtn->SetInteractable(!row);  // nothing will run that could free it
  if (!row)
    return engine::LogError(
        Format("##### [mIndex:[{0}]]-아이템 데이터가 잘못되었습니다.", jackpotItemIndex));
  const std::string name = VHItemUtil::GetItemName(row);
  ItemBorder->color = VHItemUtil::GetItemGradeBorderColor(row);
  VHUIUtil::SetImageSprite(ItemImg.Get(), row->mDataNumber2D);
  _ItemName->Set(name);
  _Corotine = StartTask(Spin({avatarName, name, jackpotItemNum, japotMinNum, jackpotMaxNum}));
}

// The win comes by value because the task lives on after ShowJackPot() has returned.
engine::Task<> VHUIInventoryJackPot::Spin(Win win) {
  const std::string form = VHStringTable::Get(13310_str);
  const auto write = [&](int anchor, int move, int number) {
    // Before this step's move reel m stands last, m + 1 in the middle, m + 2 comes next.
    _JackPotTxts[(move + anchor) % 3]->Set(Format(form, number));
  };
  // Picks from the lower bound to one below the upper: 100 and 500 give 100 to 499. Without a gap
  // the remainder would divide by zero, so the larger bound is used.
  const auto any = [&] {
    const int span = win.Below - win.Least;
    return span > 0 ? win.Least + static_cast<int>(_Random() % static_cast<unsigned>(span))
                    : std::max(win.Least, win.Below);
  };
  co_await engine::Seconds(0.5);
  int move = 0;
  float seconds = 0.05f;
  // Five moves of 0.05 s, four of 0.1 s, down to one of 0.25 s. That makes 15, a multiple of
  // three, so the reels end on the anchors where the next spin expects them.
  for (int steps = 5; steps > 0; --steps, seconds += 0.05f) {
    for (int i = 0; i < steps; ++i, move = (move + 1) % 3) {
      if (steps > 1) write(BEFORE, move, any());
      // This reel is about to glide into the middle, so the single move of the last round brings
      // the amount won.
      write(NEXT, move, steps > 1 ? any() : win.Count);
      Step(move, seconds);
      co_await engine::Seconds(seconds);
    }
  }
  co_await engine::Seconds(0.5);
  Announce(win);
  co_await engine::Seconds(0.5);
  _CloseBtn->SetInteractable(true);
}

void VHUIInventoryJackPot::Step(int move, float seconds) {
  // Changes a reel's anchor without a visible jump: the offset between the two anchors is added to
  // its position, and the glide starts from there. The old anchor must be read before SetParent()
  // replaces it.
  const auto put = [&](int reel, int anchor) -> engine::GameObject& {
    engine::GameObject& object = _JackPotTxts[(move + reel) % 3]->Owner();
    const engine::Vec2 from = object.Parent()->Rect().position;
    object.SetParent(_MoveParents[anchor].Get());
    object.Rect().position = object.Rect().position + from - _MoveParents[anchor]->Rect().position;
    return object;
  };
  const auto glide = [&](engine::GameObject& reel, float scale) {
    auto& tweens = engine::Engine::Get().TheTweens();
    tweens.Start(engine::MoveTo(reel, {}, seconds, engine::Ease::Linear));
    tweens.Start(engine::ScaleTo(reel, scale, seconds, engine::Ease::Linear));
  };
  // The reel that stood last goes round to the other end at once, without a glide.
  put(0, NEXT).Rect().position = {};
  glide(put(1, BEFORE), 0.6f);
  glide(put(2, MIDDLE), 1);
}

void VHUIInventoryJackPot::Announce(const Win& win) {
  _Effect->SetActive(true);
  VHUIScene& scene = *VHUIScene::Current();
  const VH_BROADCAST_MSG_DATA* msg = nullptr;
  // Without a table row only the broadcast is left out; the common message still comes.
  if (VHBroadcastMsgTable::TRY_GET_BROADCAST_MESSAGE_DATA(VHEnum::JACKPOT, msg))
    scene.ShowBroadcastMsg(msg, {win.Winner, win.Item, Format("{0:n0}", win.Count)});
  scene.ShowCommonMsg(Format(VHStringTable::Get(12973_str), win.Item));
}
