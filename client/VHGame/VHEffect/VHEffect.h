#pragma once

#include "client/VHCommon/VHObjectPool/VHPooledObject.h"

// Something to see that plays for its duration and then hides. Whoever holds it gives it back.
class VHEffect : public VHPooledObject {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override { Init(); }
  void OnEnabled() override;
  void OnUpdate() override;
  void OnDisabled() override { _InnerState = EState::NONE; }

  virtual void Init() { _InnerState = EState::NONE; }
  virtual void Play();  // from the start
  virtual void Stop();  // fades out
  virtual void Kill();  // at once
  virtual void UpdateInner(float deltaTime);
  virtual void DestroySelf();  // back to its pool
  bool IsPlaying() const { return _InnerState != EState::NONE; }

  void Despawned() override {
    VHPooledObject::Despawned();
    ++NumReturns;
  }
  int NumReturns = 0;  // to the pool: tells one use from the next

  bool PlayOnAwake = false;  // whenever it is enabled
  bool IsLoop = false;
  float PlayTime = 0, Duration = 0;  // seconds

 protected:
  enum class EState { NONE, PLAYING, DYING };
  EState _InnerState = EState::NONE;

 private:
  float _KillTime = 0;
};
