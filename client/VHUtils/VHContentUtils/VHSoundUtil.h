#pragma once

// Which sound belongs to what.
struct VHSoundUtil {
  static int GetBGMIndex();  // the music of the current zone; -1: none of its own
  // What is heard when a player's action hits; 0: nothing.
  static int GetHitSoundIndexFromPCAction(int hitActionIndex);
};
