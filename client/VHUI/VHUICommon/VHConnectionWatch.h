#pragma once

// Tells the player, once, that the connection to the server is gone. Scenes ask on every frame on
// which they need one.
struct VHConnectionWatch {
  // Whether it still stands. The critical box leads back to the start, whose reset ends the
  // silence.
  static bool CheckNetwork();
};
