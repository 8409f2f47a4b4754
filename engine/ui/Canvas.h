#pragma once

#include <vector>

#include "engine/scene/GameObject.h"
#include "engine/ui/Paint.h"

namespace engine {

// The root of a piece of user interface. It fills the screen; its units are chosen so that the
// reference size always fits in. Canvases of a higher order lie on top.
class Canvas : public Component {
 public:
  void Fields(FieldVisitor& f);
  void OnEnabled() override;
  void OnDisabled() override;

  Vec2 Size() const { return ScreenSize() * (1 / Scale()); }
  float Scale() const;  // screen pixels per unit

  int order = 0;
  Vec2 reference{1600, 720};

  static Vec2 ScreenSize();  // the device's
  // Canvases whose root object lies on one of these layers are drawn and touched.
  static void SetVisibleLayers(std::uint32_t mask);
  // The canvases to draw, from below. Holds until the next call.
  static const std::vector<Canvas*>& Visible();
};

// Something to see. What the object's rectangle shows is drawn by its graphics in their order, then
// by its children.
class Graphic : public Component {
 public:
  void Fields(FieldVisitor& f);
  virtual void Paint(Painter& painter, const Affine2& place, Rect rect, Color color) = 0;
  Color color;
  Color tint;              // of a button's state, on top of the colour
  bool hit_target = true;  // takes touches
};

// Fades and shuts off all that lies below.
class AlphaGroup : public Component {
 public:
  void Fields(FieldVisitor& f);
  float alpha = 1;
  bool touchable = true;
};

// Shows and lets touch only what lies inside the object's rectangle.
class Mask : public Component {};

// Geometry. Sizes follow from the anchors up to the canvas, whenever they are asked for.
Vec2 SizeOf(const GameObject& object);
Rect RectOf(const GameObject& object);         // around the pivot
Vec2 PivotInParent(const GameObject& object);  // from the parent's pivot
void SetPivotInParent(GameObject& object, Vec2 place);
Affine2 PlaceOnScreen(const GameObject& object);  // from around the pivot to screen pixels
Vec2 ToLocalPoint(const GameObject& object, Vec2 screen_point);
bool IsOnScreenPoint(const GameObject& object, Vec2 screen_point);  // inside its rectangle
void Fill(GameObject& object, Vec2 margin = {});                    // over the whole parent

// All that a touch at this point could mean, topmost first.
std::vector<GameObject*> HitAll(Vec2 screen_point);

void PaintAll(Painter& painter);

}  // namespace engine
