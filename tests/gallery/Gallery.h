#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/base/Math.h"

// Every screen and dialog with what the practice account makes them show, in each of three shapes
// of display. A new screen gets a step in tour.play; a dialog is found by itself once it has a
// layout, and gets a line in Gallery.cpp if it needs a value to open with.
inline constexpr engine::Vec2 kShapes[] = {{1280, 720}, {2340, 1080}, {1024, 768}};

// Goes past all of them in one language, by the device's number for it. `see` is called for each
// view and shape, once it is there to be drawn. Gives what is wrong with the looks, named by view,
// shape and object.
using SeeView = std::function<void(const std::string& view, int shape)>;
std::vector<std::string> WalkGallery(int language, const SeeView& see = {});
