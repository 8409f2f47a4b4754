#pragma once

#include "client/VHCommon/VHMessenger/VHListening.h"
#include "engine/scene/Component.h"

// A page, tab or other part of a screen.
class VHUIPanel : public VHListening<engine::Component> {};
