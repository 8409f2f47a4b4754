#pragma once

#include <array>
#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "client/VHGlobalData/AvatarRecords.h"
#include "client/VHGlobalData/SocialRecords.h"
#include "client/VHNetwork/VHRequestID.h"
#include "server/practice/Handshakes.h"
#include "server/practice/PracticeRealm.h"

// One account and the player whom its client plays. It knows no sockets: requests come in and
// messages go out. A stand-in, not a game: what it doesn't know it answers with a plain success.
class PracticeGame : public ZonePlayer {
 public:
  using Deliver = std::function<void(const PracticeGame& to, const std::string& message)>;
  PracticeGame(PracticeRealm& realm, Deliver deliver);
  ~PracticeGame() override;

  // `war` is the kind of world war that the client wants to join, or 0.
  void Login(const std::string& id, int war = 0);
  bool EnterZone();  // the one with zone_number; false without a character
  void LeaveZone();
  void Handle(VHRequestID id, wire::Reader fields);
  // Success as most replies put it: a result, then what was asked.
  void Confirm(VHRequestID id, wire::Reader fields, int result = 0);

  // ---- The account; tests set what they need before the client asks.
  PracticeRealm& realm;
  std::vector<VHUIDT::AUCTION_INFO>& market = realm.market;
  int zone_number = 1;   // where the player is, or goes next
  G_MEMBER_INFO member;  // without the mails
  std::array<G_AVATAR_INFO, 9> avatars;
  int slot = 0;
  int home_world = 1;                  // of all its characters
  std::array<G_GUILD_INFO, 9> guilds;  // of each character
  std::vector<MAILBOX_FACTOR> mails;   // of all of them
  Handshakes handshakes{*this};

  G_AVATAR_INFO& Avatar() { return avatars[slot]; }
  const G_AVATAR_INFO& Avatar() const { return avatars[slot]; }
  G_GUILD_INFO& Guild() { return guilds[slot]; }
  const G_GUILD_INFO& Guild() const { return guilds[slot]; }
  // For another character, with all that was this one's; the account's storage stays.
  void Vacate(int which);
  int GradeOf(int skill) const;
  int MasteryOf(int skill) const;  // with the levels that gear and qigong add to it
  bool Learn(int skill, int points);
  void AddExperience(float gained, int monster);
  void RiseTo(int level);

  // ---- What it owns. Each tells the client of the change; `work` is the reason that it shows.
  void SetBag(int bag_slot, const ITEM_FACTOR& item, int work = 0);
  void SetEquip(int equip_slot, const ITEM_FACTOR& item);
  void SetStore(int store_slot, const ITEM_FACTOR& item);
  void AddSilver(int amount, int work = 2);
  void AddGold(int amount);
  bool AddItem(ITEM_FACTOR item, int work = 5);  // false: the bag is full
  void TellBagFull();
  bool HasMail() const;
  bool CheckRoomForMail(int count);  // false: there is none, and the player is told of the old ones
  // To that character of the account, or the one that plays; false: its box is full.
  bool SendMail(const std::string& title, const ITEM_FACTOR& item, std::string to = {});
  G_MEMBER_INFO MemberWithMail() const;  // with the box of the playing character
  MAILBOX_FACTOR* MailAt(int place);     // of that box; null: none
  // With luck: so many of one thing, by mail, and everybody hears of it.
  void TryJackpot(int least, int most);
  ITEM_FACTOR TakeFromBag(int bag_slot, int count, int work = 6);
  // The forge's object lies in one of two slots; false when neither holds an item.
  bool ChangeObject(int equip_slot, int bag_slot, const std::function<void(ITEM_FACTOR&)>& change);
  bool UseItem(int bag_slot);  // one of those there; false: it would do nothing, and stays

  // ---- Its player in a zone
  void GoToTown();
  void GoTo(int zone);  // tells the client where that is; 0: nowhere
  int ZoneOfSlot();     // where the chosen character is
  Place entrance{};
  void Heal(int life, int mana);
  void FitVitals();          // to all that makes the character strong
  void CastBuff(int skill);  // that of a party's array goes to all members around
  void SetInvincible(int seconds);
  bool CanRevive() const { return IsDead() && revive_seconds_ < 0; }
  void GoHomeSoon();                                   // by a scroll, which takes its time
  void StayHere() { home_at_ = 0; }                    // it doesn't go home after all
  void SetFriend(int index, const ZonePlayer* other);  // null: no more

  bool IsClient() const override { return true; }
  void Hear(const std::string& message) override { deliver_(*this, message); }
  void Step(double now) override;
  Strengths FightsWith() override;
  Blessings Blessed() const override { return Blessings::Of(*this); }
  void HasUsedBuff(int buff) override { SetBuff(buff, 0, 0); }
  void Won(int monster, const Prey& prey) override;
  void Died(int monster) override;
  void GoHome() override;
  bool Agrees(Question question, const ZonePlayer& by) override {
    return handshakes.IsAsked(question, by);
  }
  void Befriend(const ZonePlayer& other) override;
  bool HasRoomFor(const Offer& offer) const override;
  Offer HandOver() override;
  void Receive(const Offer& offer) override;

 private:
  bool Sees(const MAILBOX_FACTOR& mail) const;
  void DropGoneMail();
  void GrowUp();
  void SetBuff(int buff, int strength, int seconds);
  void ReportBuff(int buff, int strength, int seconds);
  void CountBuffsDown(double now);

  Deliver deliver_;
  int war_ = 0;
  int came_from_ = 0;  // zone

  // When something is due; 0 for never.
  double passes_run_at_ = 0, recovers_at_ = 0, revive_report_at_ = 0, home_at_ = 0, safe_until_ = 0;
  double greeting_at_ = 0, drinks_at_ = 0;
  int revive_seconds_ = -1;
  std::array<double, 22> buff_until_{};
  std::optional<Strengths> strengths_;  // until something changes them
};
