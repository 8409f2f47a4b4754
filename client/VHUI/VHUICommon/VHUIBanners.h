#pragma once

#include <deque>
#include <string>

#include "engine/ui/Graphics.h"

// All messages stand in one strip along the lower edge, which every screen keeps free: so none
// covers what a player reads. The later sibling speaks first, the others wait for it.

// The toast for results and refusals: a new message takes the place of the one before.
class VHUICommonMsg : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnUpdate() override;
  void ShowMessage(std::string_view message, engine::Color color);

  static constexpr float SHOW_TIME = 3;   // seconds
  static constexpr float FADE_SPEED = 2;  // alpha a second

  engine::Ref<engine::Image> MsgBG;
  engine::Ref<engine::Text> MsgLbl;

 private:
  enum class EState { READY, SHOW, FADE_OUT } _State = EState::READY;
  float _StateTime = 0;
  float _CurAlpha = 0;
};

// Shows messages one after the other, each for its time.
class VHUIQueuedMsg : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnEnabled() override { _ShowRoutine = {}; }  // hiding the banner has ended it
  // Of those with the same topic only the newest waits; 0 is none.
  void ShowMessage(std::string_view message, int topic = 0);

  static constexpr std::size_t MAX_MESSAGES = 100;  // more are dropped

  engine::Ref<engine::Image> MsgBG;
  engine::Ref<engine::Text> MsgLbl;

 protected:
  VHUIQueuedMsg(float showTime, float fadeSpeed) : _ShowTime(showTime), _FadeSpeed(fadeSpeed) {}

 private:
  engine::Task<> ShowAll();
  bool HasTheWord() const;
  void SetAlpha(float alpha);

  const float _ShowTime;
  const float _FadeSpeed;  // 0: the message goes at once
  struct Message {
    std::string text;
    int topic;
  };
  std::deque<Message> _MsgQ;  // the first one is shown
  engine::TaskHandle _ShowRoutine;
};

class VHUINoticeMsg : public VHUIQueuedMsg {
 public:
  VHUINoticeMsg() : VHUIQueuedMsg(5, 0) {}
};

class VHUISystemMsg : public VHUIQueuedMsg {
 public:
  VHUISystemMsg() : VHUIQueuedMsg(3, 2) {}
};
