/*
 * Draws the toast and the queued banners. The toast is a small state machine stepped by OnUpdate,
 * while a queued banner runs one task that works through its messages and then hides the object. A
 * queued banner that has to wait for a sibling turns transparent and stops counting its show time.
 */
#include "client/VHUI/VHUICommon/VHUIBanners.h"

#include <algorithm>

COMPONENT(VHUICommonMsg);
COMPONENT(VHUINoticeMsg);
COMPONENT(VHUISystemMsg);

// On one line, on a ground no wider than that.
static void Write(std::string message, engine::Text& label, engine::Image& ground) {
  std::ranges::replace(message, '\n', ' ');
  label.Set(message);
  constexpr float kMargin = 80;
  float width = 0;
  for (const engine::TextLine& line : label.Lines()) width = std::max(width, line.width);
  engine::UIRect& rect = ground.Owner().Rect();
  // The ground is resized only if its x anchors coincide; a widest line of 300 then gives 300 + 80
  // = 380.
  if (rect.anchor_min.x == rect.anchor_max.x) rect.size.x = width + kMargin;
}

void VHUICommonMsg::Fields(engine::FieldVisitor& f) {
  f(FIELD(MsgBG));
  f(FIELD(MsgLbl));
}

void VHUICommonMsg::ShowMessage(std::string_view message, engine::Color color) {
  Owner().SetActive(true);
  Write(std::string(message), *MsgLbl, *MsgBG);
  MsgLbl->color = color;
  MsgBG->tint = engine::Color();
  // The fade starts from the alpha of the given color: from 1, at a speed of 2, it takes half a
  // second.
  _CurAlpha = color.a;
  _State = EState::SHOW;
  _StateTime = 0;
}

void VHUICommonMsg::OnUpdate() {
  const float delta = engine::TheClock().DeltaTime();
  if (_State == EState::SHOW) {
    _StateTime += delta;
    if (_StateTime > SHOW_TIME) _State = EState::FADE_OUT;
  } else if (_State == EState::FADE_OUT) {
    _CurAlpha = std::max(0.f, _CurAlpha - FADE_SPEED * delta);
    MsgLbl->color.a = MsgBG->tint.a = _CurAlpha;
    if (_CurAlpha > 0) return;
    _State = EState::READY;
    Owner().SetActive(false);
  }
}

void VHUIQueuedMsg::Fields(engine::FieldVisitor& f) {
  f(FIELD(MsgBG));
  f(FIELD(MsgLbl));
}

void VHUIQueuedMsg::ShowMessage(std::string_view message, int topic) {
  Owner().SetActive(true);
  // While the task runs, the front message is already drawn, and a new text there would not
  // appear. With three messages queued, only the last two are searched.
  const auto waiting = _MsgQ.begin() + (_ShowRoutine.IsRunning() && !_MsgQ.empty());
  const auto older = std::find_if(waiting, _MsgQ.end(), [=](const Message& other) {
    return topic != 0 && other.topic == topic;
  });
  // A replacement keeps the place of the older message and gets in even when the queue is full.
  if (older != _MsgQ.end())
    older->text = message;
  else if (_MsgQ.size() < MAX_MESSAGES)
    _MsgQ.push_back({std::string(message), topic});
  if (!_ShowRoutine.IsRunning() && Owner().IsActive()) _ShowRoutine = StartTask(ShowAll());
}

bool VHUIQueuedMsg::HasTheWord() const {
  const engine::GameObject* strip = Owner().Parent();
  if (!strip) return true;
  // Goes from the last child down to this one, so earlier siblings are never looked at.
  for (std::size_t i = strip->Children().size(); i-- > 0;) {
    const engine::GameObject* message = strip->Children()[i];
    if (message == &Owner()) break;
    if (message->IsActiveSelf()) return false;
  }
  return true;
}

void VHUIQueuedMsg::SetAlpha(float alpha) {
  MsgLbl->tint.a = MsgBG->tint.a = alpha;
}

engine::Task<> VHUIQueuedMsg::ShowAll() {
  while (!_MsgQ.empty()) {
    Write(_MsgQ.front().text, *MsgLbl, *MsgBG);
    for (float rest = _ShowTime; rest > 0;) {
      const bool isSeen = HasTheWord();
      SetAlpha(isSeen ? 1 : 0);
      co_await engine::NextFrame();
      // Only time in view counts. The flag from before the wait is used, since it set the alpha
      // for that frame.
      if (isSeen) rest -= engine::TheClock().DeltaTime();
    }
    // Unlike the show time, the fade runs on while a sibling has the word.
    for (float alpha = 1; _FadeSpeed > 0 && alpha > 0;) {
      alpha = std::max(0.f, alpha - _FadeSpeed * engine::TheClock().DeltaTime());
      SetAlpha(HasTheWord() ? alpha : 0);
      co_await engine::NextFrame();
    }
    // Removed only now, because ShowMessage takes the front for the one on screen. A message cut
    // off by hiding the banner is still queued and gets its full time again.
    _MsgQ.pop_front();
  }
  Owner().SetActive(false);
}
