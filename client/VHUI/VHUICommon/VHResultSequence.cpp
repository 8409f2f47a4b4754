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

engine::Task<> Run(std::function<void()> show, double seconds, std::function<void()> then) {
  const TouchBlock block;  // goes with the task, however that ends
  if (show) show();
  co_await engine::Seconds(seconds);
  if (then) then();
}

}  // namespace

void VHResultSequence::Play(engine::Component& owner, std::function<void()> show, double seconds,
                            std::function<void()> then) {
  Cancel();
  _Task = owner.StartTask(Run(std::move(show), seconds, std::move(then)));
}
