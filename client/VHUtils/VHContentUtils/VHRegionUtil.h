#pragma once

#include <span>
#include <string>

#include "client/VHDefine/E_COUNTRY_CODE.h"
#include "engine/scene/GameObject.h"

namespace VHEnum {
enum class E_WEB_VEIW_TYPE {
  NONE = 0,
  ANNOUNCEMENT = 1,
  HOME = 2,
  SERVICE_CENTER = 3,
  OPERATION = 4,
  TERMS = 5,
  PRIVACY = 6,
  RANDOMINFO = 7,
  HELP = 8,
};
}  // namespace VHEnum

// What differs by country. Ten worlds each belong to one.
struct VHRegionUtil {
  static int GET_COUNTRY_CODE(int worldNumber) {
    return worldNumber > 0 ? (worldNumber - 1) / 10 : 0;
  }
  static bool IsMyRegionServer(int worldNumber);
  static int GetCountryImage(E_COUNTRY_CODE code);
  // Shows the first of the objects at home and the second abroad.
  static void SetCountryConditionImage(std::span<const engine::Ref<engine::GameObject>> obj);
  static const std::string& GET_WEB_VEIW_URL(VHEnum::E_WEB_VEIW_TYPE webViewType);
};
