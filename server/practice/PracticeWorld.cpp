// The part of the practice game that happens in a zone: objects, movement and fights.
#include <algorithm>

#include "engine/base/Clock.h"
#include "server/practice/PracticeGame.h"

using ID = VHPacketID;
using Message = wire::Reader;

namespace {

// These numbers go over the wire, both in the messages sent and in the target that Hit reads.
enum Sort { kPlayer = 1, kNpc = 2, kMonster = 3, kItem = 4 };
enum MonsterAction { kStand = 2, kWalk = 3, kDie = 7 };
constexpr int kPlayerIdle = 2;

G_ACTION_INFO ActionAt(int index, const PracticeGame::Position& position) {
  G_ACTION_INFO action;
  action.mIndex = index;
  // Start and goal are the same, so the object stands still.
  action.mCoord_1 = action.mCoord_2 = position;
  return action;
}

}  // namespace

bool PracticeGame::EnterZone() {
  const auto& a = Avatar();
  if (a.mAvatarName.empty()) return false;
  // The zone's number is still that of the place left, while zone_number is already the new one;
  // FitZone needs both to find the portal back. It must run before entrance, NPCs and monsters are
  // used.
  if (fitted_) FitZone(zone.number);
  me = {};
  me.mWorldNumber = a.mWorldNumber;
  me.mAvatarName = a.mAvatarName;
  me.mTribe = a.mTribe;
  me.mGender = a.mGender;
  me.mHead = a.mHead;
  me.mFace = a.mFace;
  me.mWeapon = a.mWeapon;
  me.mLevel = a.mLevel;
  me.mEquipInfo = a.mEquipInfo;
  me.mPartyName = party.mPartyName;
  me.mGuildName = a.mGuildName;
  me.mLifeInfo = me.mManaInfo = {1000, 1000};
  me.mG_ACTION_INFO = ActionAt(kPlayerIdle, zone.entrance);
  // Set before the answer, which carries the avatar, and read again by ZoneOfSlot.
  Avatar().mLogoutInfo[0] = static_cast<float>(zone_number);
  Send(ID::R_ZONE_2_OK, 100, 2, world, tribe, a, party, guild, int{kMe}, int{kMe}, me,
       std::array<int, 3>{});

  int number = 0;
  for (const auto& [index, position] : zone.npcs) {
    Send(ID::R_INSERT_NPC_OBJECT, ++number, number,
         G_OBJECT_FOR_NPC{index, 0, ActionAt(1, position)});
  }
  monsters_.clear();
  drops_.clear();
  for (const auto& [index, position] : zone.monsters) {
    const int life = StrengthOf(index).life;
    monsters_.push_back({0, {index, ActionAt(kStand, position), {life, life}, 0}, position});
    InsertMonster(static_cast<int>(monsters_.size()) - 1);
  }
  partner.mG_ACTION_INFO =
      ActionAt(kPlayerIdle, {zone.entrance[0] + 2, zone.entrance[1], zone.entrance[2] + 2});
  InsertPartner();
  in_zone_ = true;
  return true;
}

void PracticeGame::InsertPartner() {
  Send(ID::R_INSERT_AVATAR_OBJECT, int{kPartner}, int{kPartner}, partner);
}
void PracticeGame::RemovePartner() {
  Send(ID::R_DELETE_AVATAR_OBJECT, int{kPartner}, int{kPartner});
}

void PracticeGame::InsertMonster(int index) {
  auto& monster = monsters_[index];
  // A fresh number at each return makes Hit ignore blows that were meant for the monster's former
  // life.
  monster.unique = next_unique_++;
  monster.record.mLifeInfo[1] = monster.record.mLifeInfo[0];
  monster.record.mG_ACTION_INFO = ActionAt(kStand, monster.home);
  // The index spreads the first moves: monster 0 waits 3, monster 4 waits 7, so they don't all
  // start at once.
  monster.next = engine::TheClock().RealTime() + 3 + index;
  Send(ID::R_INSERT_MONSTER_OBJECT, index, monster.unique, monster.record);
}

// Each monster walks to and fro before its home; a dead one leaves and comes back.
void PracticeGame::Tick() {
  const double now = engine::TheClock().RealTime();
  for (int i = 0; in_zone_ && i < static_cast<int>(monsters_.size()); ++i) {
    auto& [unique, record, home, next] = monsters_[i];
    if (now < next) continue;
    if (record.mLifeInfo[1] <= 0) {
      // The client knows the dead monster by its old number, so it must be deleted before
      // InsertMonster assigns a new one.
      Send(ID::R_DELETE_MONSTER_OBJECT, i, unique);
      InsertMonster(i);
      continue;
    }
    auto& action = record.mG_ACTION_INFO;
    const bool away = action.mCoord_2 != home;
    action.mIndex = kWalk;
    // The last goal becomes the new start. From a home at x 10 it walks to 13, next time back to
    // 10; 3 units at speed 2 are done well within the wait of 6.
    action.mCoord_1 = action.mCoord_2;
    action.mCoord_2 = home;
    if (!away) action.mCoord_2[0] += 3;
    action.mSpeed = 2;
    next = now + 6;
    Send(ID::R_G_ACTION_INFO_OK, int{kMonster}, i, unique, action);
  }
}

void PracticeGame::Act(Message& m) {
  m.Read(me.mG_ACTION_INFO);
  Send(ID::R_G_ACTION_INFO_OK, int{kPlayer}, int{kMe}, int{kMe}, me.mG_ACTION_INFO);
}

void PracticeGame::MoveTo(Message& m) {
  // Unlike Act, this and Coord only update the stored position and send nothing back.
  m.Read(me.mG_ACTION_INFO.mIndex, me.mG_ACTION_INFO.mFront, me.mG_ACTION_INFO.mCoord_1);
}

void PracticeGame::Coord(Message& m) {
  m.Read(me.mG_ACTION_INFO.mCoord_1);
}

void PracticeGame::Hit(Message& m) {
  const int state = m.Get();
  // Read before the state is checked, so the position is kept even if nothing was hit.
  m.Read(me.mG_ACTION_INFO.mCoord_1);
  const auto [sort, index, unique, action, skill] = m.Get<std::array<int, 5>>();
  if (state != 1) return;
  if (sort == kMonster && index >= 0 && index < static_cast<int>(monsters_.size()) &&
      monsters_[index].unique == unique) {
    HitMonster(monsters_[index], action);
  }
  if (sort == kItem) {  // picked up
    const auto drop = std::find_if(drops_.begin(), drops_.end(),
                                   [i = index](const Drop& d) { return d.index == i; });
    // If the bag can't take the item, it stays on the ground. A drop that is already gone is
    // ignored.
    if (drop == drops_.end() || !AddItem(drop->record.mITEM_FACTOR)) return;
    Send(ID::R_DELETE_ITEM_OBJECT, index, index);
    drops_.erase(drop);
  }
}

void PracticeGame::HitMonster(Monster& monster, int action) {
  // At level 1 this is 60, so an ordinary monster of level 1 with its 120 life falls at the second
  // blow.
  const int damage = 45 + 15 * Avatar().mLevel;
  // Worked out from the address, so the monster must be an element of monsters_ and not a copy.
  const int index = static_cast<int>(&monster - monsters_.data());
  auto& life = monster.record.mLifeInfo;
  // A dead monster stays in the list until Tick replaces it; without this check further blows
  // would pay again.
  if (life[1] <= 0) return;
  life[1] = std::max(0, life[1] - damage);
  Send(ID::R_HIT_INFO, int{kMonster}, index, monster.unique, 1, int{kPlayer}, int{kMe}, int{kMe},
       action, damage);
  Send(ID::R_OBJECT_LIFE_INFO, int{kMonster}, index, monster.unique, life);
  if (life[1] > 0) return;

  const auto position = monster.record.mG_ACTION_INFO.mCoord_1;
  Send(ID::R_G_ACTION_INFO_OK, int{kMonster}, index, monster.unique, ActionAt(kDie, position));
  // Tick takes the body away and brings the monster back once this time has come.
  monster.next = engine::TheClock().RealTime() + 5;
  auto& a = Avatar();
  const Strength strength = StrengthOf(monster.record.mIndex);
  a.mExperience += strength.experience;
  // Sent before GrowUp, which may set the experience to 0, so the client sees the gain first.
  Send(ID::R_EXPERIENCE_INFO, a.mExperience, a.mEquipInfo[0].mExperience, monster.record.mIndex,
       strength.experience);
  GrowUp();
  AddSilver(strength.silver, 1);
  if (zone.drop) {
    const Drop& drop = drops_.emplace_back(Drop{next_unique_++, {}});
    drops_.back().record = {{zone.drop, 1}, 0, {}, ActionAt(0, position)};
    Send(ID::R_INSERT_ITEM_OBJECT, drop.index, drop.index, drop.record);
  }
}

void PracticeGame::Revive(Message&) {
  me.mLifeInfo[1] = me.mLifeInfo[0];
  me.mG_ACTION_INFO = ActionAt(kPlayerIdle, zone.entrance);
  Send(ID::R_OBJECT_LIFE_INFO, int{kPlayer}, int{kMe}, int{kMe}, me.mLifeInfo);
  Send(ID::R_G_ACTION_INFO_OK, int{kPlayer}, int{kMe}, int{kMe}, me.mG_ACTION_INFO);
}

void PracticeGame::Teleport(Message& m) {
  constexpr int kToNpc = 2, kToPoint = 4;
  const auto [sort, index] = m.Get<std::array<int, 2>>();
  auto to = m.Get<Position>();
  // A point is taken from the message. Otherwise the entrance is the fallback, which also serves
  // for an NPC that isn't in this zone.
  if (sort != kToPoint) to = zone.entrance;
  for (const auto& npc : zone.npcs) {
    if (sort == kToNpc && npc.index == index) to = npc.position;
  }
  me.mG_ACTION_INFO = ActionAt(kPlayerIdle, to);
  Send(ID::R_ZONE_TELEPORT_OK, 0);
  Send(ID::R_INSERT_AVATAR_OBJECT, int{kMe}, int{kMe}, me);
}
