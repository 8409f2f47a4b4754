#pragma once

#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIHudContent/VHUIWar/VHUIWarPvpDamageRatio.h"
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIHudContent/VHUIWar/VHUIWarUI.h"

// The wars that tribes, worlds and guilds win by scores or by holding a place.

// Tribe war: each tribe's line shows the seconds that it still has to hold the field.
class VHUIWarZone49TypeUI : public VHUIWarUI {
 public:
  void OnCreated() override;
  void Init();
  void SetScoreBoard(int score, int tribe);
  void SetResult(int winTribe);

 private:
  void RegisterMsgListeners(VHMsnLRT val) override;
};

// Total war, by bands of levels.
class VHUIWarZone160TypeUI : public VHUIWarUI {
 public:
  void OnCreated() override;
  void Init();
  void EndTimeUpdate(int index, int seconds);
  void ScoreUpdate(int index, int value);
  void SetResult(int index, int winTribe);

 private:
  void RegisterMsgListeners(VHMsnLRT val) override;
  int _BattleIdx = -1;  // my band
};

// War of the worlds.
class VHUIWarZone801TypeUI : public VHUIWarUI {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void Init();
  void EndTimeUpdate(int zone, int seconds);
  void ScoreUpdate(int zone, int score1, int score2, int score3);
  void SetResult(int zone, int winNation);

  engine::Ref<engine::Text> _MyRankLabel;
  std::vector<engine::Ref<engine::Text>> _ScoreBoards;

 private:
  void RegisterMsgListeners(VHMsnLRT val) override;
  void R_NEWS_INFO_FOR_MY_WORLD_RANK(int rank);
  void SetOffResultImage() override;
  int _BattleIdx = -1;  // the zone of my war
};

// The gate that one tribe holds.
class VHUIWarZone38TypeUI : public VHUIWarUI {
 public:
  void Close() { CloseGauge(); }
};

// Raid of the guilds.
class VHUIWarZone601TypeUI : public VHUIWarUI {
 public:
  void OnCreated() override;
  void SetMyRaidIndex();
  void ZONE601_TYPE_START(int index);
  void EndTimeUpdate(int index, int seconds);
  void SetSuccessResult(int index) { SetResult(index, true); }
  void SetFailResult(int index) { SetResult(index, false); }

 private:
  void SetResult(int index, bool isWon);
  int _myActivatedRaidIndex = -1;
};

// War of the stones.
class VHUIWarTribeStoneTypeUI : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f) { f(FIELD(_PvpDamageRatio)); }
  void OpenStoneTypeUI() { _PvpDamageRatio->Init(); }
  void CloseStoneTypeUI();

  engine::Ref<VHUIWarPvpDamageRatio> _PvpDamageRatio;
};
