/*
 * Declares the row for one party member, which is filled with a Member and then keeps itself up to
 * date from that player's actor.
 */
#pragma once

#include "client/VHGame/VHActors/VHPlayerActor/VHPlayerActor.h"
#include "client/VHUI/VHUICommon/VHUIButton.h"

// Another member of the party. While they are in sight, their row follows them.
class VHUIPartyMemberInfo : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void OnUpdate() override;

  // The defaults describe a member of whom only the name is known: offline, with no level or life.
  struct Member {
    std::string Name;
    int Level = 0, MaxHP = 0, HP = 0;
    bool IsLogIn = false, IsSameZone = false;
  };
  void SetActivePartyMember(Member member);
  void OnClickPartyMemeberKickOFF();

  engine::Ref<engine::Text> _LvLabel, _NameLabel;
  engine::Ref<VHUIButton> _MemberkickOffBtn;
  engine::Ref<engine::Image> _HpProgressBar;

 private:
  void ShowLevel();
  void ShowLife();
  void SetInSight(bool val);

  Member _Member;
  // Null while the member has not been found among the game's players.
  engine::Ref<VHPlayerActor> _TargetPlayer;
  bool _IsInSightRange = false;
};
