#pragma once

#include <span>

// How a scene tells the player that a request was refused: a row for each result.
struct VHResultMsg {
  enum Form {
    BANNER,
    ERROR_BANNER,
    UPDATE_BOX,    // leads to the store, and ends the client
    CRITICAL_BOX,  // leads back to the start
  };
  static constexpr int ANY_OTHER = -1'000'000;

  int result;
  Form form;
  int textID;  // {0}: the result

  // On the current scene UI. A result without a row, like success, shows nothing.
  static void Show(std::span<const VHResultMsg> table, int result);

  static const std::span<const VHResultMsg> PATCH;   // the locator's results, or the loader's own
  static const std::span<const VHResultMsg> LOAD;    // the login
  static const std::span<const VHResultMsg> ZONE_1;  // a character enters the game
  static const std::span<const VHResultMsg> CREATE_AVATAR;  // a new character
  static const std::span<const VHResultMsg> CHANGE_AVATAR;  // another name or other looks
};
