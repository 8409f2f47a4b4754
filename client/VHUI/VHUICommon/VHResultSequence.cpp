/*
 * Runs each sequence as one task on its owner: a scoped guard blocks touches, the show is awaited,
 * the guard goes, and then the follow-up runs. The timed Play wraps its callback in a wait and
 * uses the other one.
 */
#include "client/VHUI/VHUICommon/VHResultSequence.h"

#include "client/VHUI/VHUICommon/VHUIScene.h"

namespace {

struct TouchBlock {
  TouchBlock() { Set(true); }
  ~TouchBlock() { Set(false); }
  TouchBlock(const TouchBlock&) = delete;
  static void Set(bool on) {
    if (VHUIScene* scene = VHUIScene::Current()) scene->ActivateTouchBlockObj(on);
  }
};

engine::Task<> Wait(std::function<void()> show, double seconds) {
  if (show) show();
  co_await engine::Seconds(seconds);
}

engine::Task<> Run(engine::Task<> show, std::function<void()> then) {
  {
    const TouchBlock block;  // goes with the task, however that ends
    co_await std::move(show);
  }
  if (then) then();  // may block anew
}

}  // namespace

void VHResultSequence::Play(engine::Component& owner, std::function<void()> show, double seconds,
                            std::function<void()> then) {
  Play(owner, Wait(std::move(show), seconds), std::move(then));
}

void VHResultSequence::Play(engine::Component& owner, engine::Task<> show,
                            std::function<void()> then) {
  // The old sequence must end first, or its guard would lift the block that the new one has just
  // set.
  Cancel();
  _Task = owner.StartTask(Run(std::move(show), std::move(then)));
}
