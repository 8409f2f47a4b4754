#pragma once

#include <string_view>

// Zone scenes are named "z{0:D3}" after their map.
struct VHSceneName {
  static constexpr std::string_view START = "01_Start";
  static constexpr std::string_view LOGO = "02_Logo";
  static constexpr std::string_view PATCH = "03_Patch";
  static constexpr std::string_view LOGIN = "04_Login";
  static constexpr std::string_view SERVER_SELECT = "05_ServerSelect";
  static constexpr std::string_view CHAR_SELECT = "06_CharSelect";
  static constexpr std::string_view LOADING = "07_Loading";
  static constexpr std::string_view GAME = "08_Game";

  // The tools for balancing. They need the game's data, and open in place of the sign-in.
  static constexpr std::string_view SIMULATIONS = "Simulations";
  static constexpr std::string_view SIMULATIONS_TATONG = "Simulations_tatong";
};
