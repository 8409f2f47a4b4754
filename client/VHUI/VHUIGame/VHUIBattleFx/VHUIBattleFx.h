#pragma once

#include "client/VHCommon/VHObjectPool/VHPooledObject.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHGame/IVHGameUI.h"
#include "engine/ui/Graphics.h"
#include "engine/world/ClipPlayer.h"

// A text that rises over a place in the world and goes back to its pool when its clip has run. It
// stays at the place on the screen where it began.
class VHUIBattleFx : public VHPooledObject {
 public:
  // Shows one. A kind that shows a value needs one above 0.
  static void Show(IVHGameUI::BattleFx kind, float val, engine::Vec3 pos);

  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void OnUpdate() override;
  virtual void Activate(int val, engine::Vec3 pos);
  void Deactivate();

  engine::Ref<engine::ClipPlayer> Anim;

 private:
  enum class E_STATE { READY = 0, PLAYING = 1 };
  E_STATE _State = E_STATE::PLAYING;
  float _AnimLength = 0;
  double _AnimStartTime = 0;  // unscaled
};

class VHUIBattleFx_Kill : public VHUIBattleFx {};
class VHUIBattleFx_Miss : public VHUIBattleFx {};

// With a number, and perhaps what it counts.
class VHUIBattleFx_Hit : public VHUIBattleFx {
 public:
  explicit VHUIBattleFx_Hit(int caption = 0) : _Caption(caption) {}
  void Fields(engine::FieldVisitor& f);
  void Activate(int val, engine::Vec3 pos) override;

  engine::Ref<engine::Text> _Text;

 private:
  int _Caption;  // a string id
};
class VHUIBattleFx_CriticalHit : public VHUIBattleFx_Hit {};
class VHUIBattleFx_Damage : public VHUIBattleFx_Hit {};
class VHUIBattleFx_Exp : public VHUIBattleFx_Hit {
 public:
  VHUIBattleFx_Exp() : VHUIBattleFx_Hit(10457_str) {}
};
class VHUIBattleFx_Silver : public VHUIBattleFx_Hit {
 public:
  VHUIBattleFx_Silver() : VHUIBattleFx_Hit(11597_str) {}
};

// In letters of the country: the first at home, the second abroad.
class VHUIBattleFx_JumHyeol : public VHUIBattleFx {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;

  std::vector<engine::Ref<engine::GameObject>> _LocalImgs;
};
class VHUIBattleFx_HaHyeol : public VHUIBattleFx_JumHyeol {};
