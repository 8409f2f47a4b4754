#pragma once

#include <functional>

#include "client/VHGame/VHActors/VHMonsterActor.h"
#include "client/VHGame/VHActors/VHNPCActor.h"
#include "client/VHGame/VHActors/VHPlayerActor/VHPlayerActor.h"
#include "client/VHUI/VHUICommon/VHUIButton.h"
#include "client/VHUI/VHUICommon/VHUITribeIcon.h"
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUILifeBar.h"

// What the screen tells of the present target, by its kind, and what can be done with it. All have a
// button that drops it.
class VHUITargetInfo : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  virtual void UpdateInfo() {}  // in each frame

  engine::Ref<engine::Text> NameLbl;
  engine::Ref<VHUIButton> OffBtn;
};

class VHUITargetInfo_Monster : public VHUITargetInfo {
 public:
  void Fields(engine::FieldVisitor& f);
  void ResetInfo(VHMonsterActor& targetMob);
  void UpdateInfo() override;

  engine::Ref<engine::Image> HPBar;

 protected:
  virtual void ShowName(const VH_MONSTER_DATA& mob);

 private:
  engine::Ref<VHMonsterActor> _TargetMonster;
  VHUILifeBar _Life;
};

class VHUITargetInfo_Boss : public VHUITargetInfo_Monster {
 protected:
  void ShowName(const VH_MONSTER_DATA& mob) override;
};

class VHUITargetInfo_NPC : public VHUITargetInfo {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void ResetInfo(const VHNPCActor& targetNPC);

  engine::Ref<VHUITribeIcon> TribeIcon;
  engine::Ref<VHUIButton> StorageBtn, TribeManageBtn, TribeStorageBtn, AdvBtn;
};

class VHUITargetInfo_Player : public VHUITargetInfo {
 public:
  // What the social screens do with the player whom the scene has chosen. The game's screen puts
  // them in.
  struct Actions {
    std::function<void()> Trade = [] {}, RequestFriend = [] {}, RequestPvp = [] {};
    std::function<void(const std::string& avatarName)> Whisper = [](const auto&) {};
  };
  static Actions Social;

  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void ResetInfo(VHPlayerActor& targetPlayer, bool bimuMode);
  void UpdateInfo() override;

  engine::Ref<VHUITribeIcon> TribeMark;
  engine::Ref<engine::Image> HPBar;
  engine::Ref<VHUIButton> TradeBtn, FriendBtn, WisperBtn, PvpBtn;

 private:
  bool IsThere() const { return _TargetPlayer && _TargetPlayer->ValidState; }

  engine::Ref<VHPlayerActor> _TargetPlayer;
  VHUILifeBar _Life;
};
