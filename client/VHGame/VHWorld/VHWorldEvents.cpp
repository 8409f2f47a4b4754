#include "client/VHGame/VHWorld/VHWorldEvents.h"

#include "client/VHGame/VHGame.h"

G_ACTION_INFO& VHWorldEvents::MyPlayerAction() {
  return _Game.MyPlayer->AvatarInfo.mG_ACTION_INFO;
}

bool VHWorldEvents::IsMyPlayerGM() {
  return _Game.MyPlayer->IsGM();
}
