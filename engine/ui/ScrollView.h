#pragma once

#include "engine/ui/Pointer.h"

namespace engine {

// A window on something longer. A finger drags it and it runs on by itself; the mouse wheel turns
// it. A drag that starts on a button inside scrolls and taps nothing.
class ScrollView : public Component, public PointerHandler, public DragHandler {
 public:
  void Fields(FieldVisitor& f);
  void OnCreated() override;
  void OnDisabled() override;
  void OnLateUpdate() override;
  void OnPointerDown(const Pointer&) override;  // holds what runs
  bool TakesDrag(Vec2 way) const override;
  void OnDragBegin(const Pointer&) override;
  void OnDrag(const Pointer& p) override;
  void OnDragEnd(const Pointer&) override { dragging_ = false; }

  // Units from the start. Setting it keeps within the content and ends all movement.
  float Offset() const { return offset_; }
  void SetOffset(float offset);
  void ShowEnd() { SetOffset(MostOffset()); }
  float MostOffset() const;
  float ViewLength() const;
  bool IsMoving() const { return dragging_ || speed_ != 0 || wheel_ != 0; }

  enum class Way { Down, Right };
  Way way = Way::Down;
  Ref<GameObject> content;  // takes the view's breadth; its length is its own
  Ref<GameObject> thumb;    // shows what part is seen, while there is more

 protected:
  GameObject& Content();  // made if the layout has none
  float Along(Vec2 v) const { return way == Way::Down ? v.y : v.x; }

 private:
  void Move(float seconds);
  void TurnWheel();
  void Place();

  float offset_ = 0;
  float speed_ = 0;    // units a second
  float dragged_ = 0;  // in this frame
  float wheel_ = 0;    // what the wheel still has to move
  bool dragging_ = false;
};

}  // namespace engine
