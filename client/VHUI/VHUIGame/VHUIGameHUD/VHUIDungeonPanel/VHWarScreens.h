/*
 * Gives each kind of zone war its own panel reference and a group of handlers that carry the same
 * zone number in their names. The handlers are private, so other classes reach a war through
 * Build, the panel references and ZONE801_UPDATE_STATE. A reference stays empty while its war
 * isn't fought in the current zone, so it has to be tested before it is used.
 */
#pragma once

#include <string>

#include "client/VHCommon/VHMessenger/VHMessenger.h"
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIHudContent/VHUIWar/VHUIWarStones.h"
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIHudContent/VHUIWar/VHUIWarZone451TypeUI.h"
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIHudContent/VHUIWar/VHUIWarZones.h"

// Builds the panel of the war whose zone the player is in, and tells it what happens there.
class VHWarScreens : public VHListener {
 public:
  void Build();
  void RegisterMsgListeners(VHMsnLRT val);
  // Public, unlike the handlers of the other wars, so a caller can hand in the state directly. The
  // info comes by mutable reference, so a temporary can't be passed.
  void ZONE801_UPDATE_STATE(VHUIDT::WORLD_TOTAL_WAR_INFO& info);

  // Of these at most those are there whose war is fought in this zone.
  engine::Ref<VHUIWarZone38TypeUI> Zone38;
  engine::Ref<VHUIWarZone49TypeUI> Zone49;
  engine::Ref<VHUIWarZone91TypeUI> Zone91;
  engine::Ref<VHUIWarZone160TypeUI> Zone160;
  engine::Ref<VHUIWarZone451TypeUI> Zone451;
  engine::Ref<VHUIWarZone481TypeUI> Zone481;
  engine::Ref<VHUIWarZone601TypeUI> Zone601;
  engine::Ref<VHUIWarZone801TypeUI> Zone801;

 private:
  void ZONE49_TYPE_ENDTIME_UPDATE(int index, int seconds);
  void ZONE49_TYPE_OCCUPATION_START(int index, int tribe);
  void ZONE49_TYPE_OCCUPATION_FAIL(int index);
  void ZONE49_TYPE_END(int index, int winTribe);
  void R_NEWS_INFO_ZONE49_OCCUPY(int tribe, std::string guildName, std::string avatarName, int);

  // The handlers of this group take no index, unlike those that start, time or end the other wars,
  // so the two kinds of signature can't be swapped when listeners are registered.
  void ZONE38_TYPE_OCCUPATION(int value);
  void ZONE38_TYPE_OCCUPATION_FAIL();
  void ZONE38_TYPE_OCCUPATION_SUCESS(int);

  void ZONE160_TYPE_ENDTIME_UPDATE(int index, int seconds);
  void ZONE160_SCORE_UPDATE(int index, int value);
  void ZONE160_TYPE_END(int index, int winTribe);

  void ZONE91_TYPE_ENDTIME_UPDATE(int index, int seconds);
  void ZONE91_TYPE_OCCUPATION_START(int index, int tribe);
  void ZONE91_TYPE_OCCUPATION_FAIL(int index);
  void ZONE91_TYPE_DOOR_OPEN(int index);
  void ZONE91_TYPE_END(int index, int value);
  void R_NEWS_INFO_ZONE91_OCCUPY(int tribe, std::string guildName, std::string avatarName, int);

  void ZONE481_TYPE_START(int index);
  void ZONE481_TYPE_ENDTIME_UPDATE(int index, int seconds);
  void ZONE481_TYPE_END(int index, int value);
  void ZONE481_BUFF_UPDATE(int);

  void ZONE451_START(int index);
  void ZONE451_COUNTING(int index);
  void ZONE451_SCORE(int index);
  void ZONE451_END(int index, int winSide);

  void ZONE601_TYPE_START(int index);
  void ZONE601_TYPE_TIME_UPDATE(int index, int seconds);
  void ZONE601_TYPE_FAIL(int index);
  void ZONE601_TYPE_SUCCESS(int index);
};
