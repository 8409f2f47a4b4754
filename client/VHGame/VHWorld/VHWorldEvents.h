#pragma once

#include "client/VHNetwork/IVHGame.h"

class VHGame;

// What the zone server reports of the world, put into its objects. The news stand in VHWorldNews.
class VHWorldEvents : public IVHGame {
 public:
  explicit VHWorldEvents(VHGame& game) : _Game(game) {}

  G_ACTION_INFO& MyPlayerAction() override;
  bool IsMyPlayerGM() override;

 private:
  VHGame& _Game;
};
