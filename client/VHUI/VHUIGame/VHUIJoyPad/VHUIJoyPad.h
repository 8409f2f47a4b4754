#pragma once

#include <vector>

#include "client/VHGame/IVHGameUI.h"
#include "engine/scene/GameObject.h"
#include "engine/ui/Input.h"

// The player's fingers on the world. The move pad steers with a stick that follows the finger; the
// rotate pad, all that no widget covers, turns the camera, pinches it closer and taps the world.
class VHUIJoyPad : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  void Process(VHTouchWish& wish);  // in each frame

  engine::Ref<engine::GameObject> _RotPad, _MovePad;
  engine::Ref<engine::GameObject> _JoyStick;  // the knob, in the move pad
  float _JoyStickMoveRadius = 150;

 private:
  using Vec2 = engine::Vec2;
  struct Under {  // what lies under a finger
    engine::Ref<engine::GameObject> Object;
    engine::Vec3 Point;
  };
  void TakeFinger(const engine::Touch& touch);
  void DropFingers();
  void Zoom(VHTouchWish& wish);
  void Rotate(VHTouchWish& wish) const;
  void Move(VHTouchWish& wish);
  void Pick();
  void EndTap(const engine::Touch& touch);
  void HandOver(const Under& tapped, bool isSteering) const;
  bool IsPad(const engine::GameObject* object) const;
  Under LookUp(Vec2 position) const;

  int _MoveFingerID = -1;
  std::vector<int> _RotFingerID;  // in the order in which they came
  float _LastZoomTouchDist = 0;

  // The tap that is being watched.
  int _PickFingerID = -1;
  double _PickTime = 0;
  Vec2 _PickPos;
  Under _HitObj;
};
