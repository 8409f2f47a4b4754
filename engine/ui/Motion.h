#pragma once

#include "engine/scene/Tween.h"
#include "engine/ui/Graphics.h"

namespace engine {

// The usual tweens of widgets, for Tweens::Start; loop and callbacks can be added. Each begins with
// what it finds when its turn comes.
Tween MoveTo(GameObject& widget, Vec2 position, double seconds, Ease ease = Ease::OutQuad);
Tween ScaleTo(GameObject& widget, float scale, double seconds, Ease ease = Ease::OutQuad);
Tween FadeTo(Graphic& graphic, float alpha, double seconds, Ease ease = Ease::OutQuad);
Tween FillTo(Image& image, float fill, double seconds);
// Endless; below zero it turns clockwise.
Tween Spin(GameObject& widget, double seconds_per_turn);

}  // namespace engine
