#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "engine/ui/Graphics.h"

// Conveniences of the screens. What is missing is noted in the log and leaves all as it was.
struct VHUIUtil {
  static void SetLabelColor(engine::Text* text, std::string_view msg, engine::Color color);
  static void SetPrice(engine::Text& label, int amount, bool canPay);  // red when it is too high
  static engine::GameObject& CreateUIObject(std::string name);         // will fill its parent
  static std::shared_ptr<const engine::Sprite> GetSprite(std::string_view atlasName,
                                                         std::string_view spriteName);
  static void SetImageSprite(engine::Image* image, int iconID);
  static void SetImageSprite(engine::Image* image, int iconID, engine::Color color);
};
