/*
 * Writes what the server reports into the actors that stand for it, and lets the UI, sounds and
 * effects follow. An object is found by its index and unique number in the slot table of its sort;
 * inserting fills or refreshes a slot, and deleting switches its actor off. Some values of the
 * local player are kept twice, in the actor and in VH_GLOBAL_DATA, and the handlers concerned
 * update both. Where a change matters, such as a rise in level or a gain of silver, the old value
 * is read before the new one replaces it.
 */
#include "client/VHGame/VHWorld/VHWorldEvents.h"

#include "client/VHDataTable/VHFieldBossDataTable.h"
#include "client/VHDataTable/VHItemDataTable.h"
#include "client/VHDataTable/VHLevelDataTable.h"
#include "client/VHDataTable/VHSkillDataTable.h"
#include "client/VHDefine/E_EXTRA_SOUND_TYPE.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHFirebaseManager/VHFirebaseManager.h"
#include "client/VHGame/VHActors/VHObjectSort.h"
#include "client/VHGame/VHGame.h"
#include "client/VHGame/VHGameDef/VHGameDef.h"
#include "client/VHGame/VHWorld/VHGuildReport.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHSoundManager/VHSoundManager.h"
#include "client/VHUI/VHUICommon/VHUIScene.h"
#include "client/VHUtils/VHContentUtils/VHMonsterUtil.h"
#include "client/VHUtils/VHContentUtils/VHPetUtil.h"
#include "client/VHUtils/VHContentUtils/VHSkillUtil.h"
#include "client/VHUtils/VHContentUtils/VH_ITEM_DATA_EXTENSIONS.h"
#include "engine/base/Format.h"

using engine::Format;
using State = VH_GLOBAL_DATA;
using BattleFx = IVHGameUI::BattleFx;

namespace {

constexpr int kLevelUpEffect = 310;
// The pet's number serves as its index in mEquipInfo too.
constexpr int kPetSlot = 0, kCostumeSlot = 7, kGuildMark = 17;  // parts of a player's model

// Only the heading is taken from the action, so the object stays upright.
void Place(engine::GameObject& object, const G_ACTION_INFO& action, engine::Vec3 at) {
  object.SetLocalPosition(at);
  object.SetLocalRotation(engine::Quat::Euler({0, action.mFront, 0}));
}

engine::Vec3 Coord(const G_ACTION_INFO& action) {
  const auto& [x, y, z] = action.mCoord_1;
  return {x, y, z};
}

// Refreshes the actor that shows the object already, or gives it a free slot. Null when all are
// taken: then the object isn't shown.
template <class Actor, class Record>
Actor* Insert(const SlotTable<Actor>& table, int first, int index, int unique, const Record& record,
              engine::Vec3 at, void (*refresh)(Actor&, const Record&)) {
  // Looked up first, so that a second insert of the same object doesn't take a second slot.
  if (Actor* known = table.Find(index, unique)) {
    Place(known->Owner(), record.mG_ACTION_INFO, at);
    refresh(*known, record);
    // Goes in after the refresh, by the same way as an ordinary action report, so the actor can
    // change over from the action it still holds.
    known->R_G_ACTION_INFO_OK(record.mG_ACTION_INFO);
    return known;
  }
  // Players pass 1 as the first slot, which keeps slot 0 from being given to a reported player;
  // the other sorts start at 0.
  const int slot = table.FindInvalid(first);
  if (slot < 0) return nullptr;
  Place(table[slot].Owner(), record.mG_ACTION_INFO, at);
  table[slot].Set(index, unique, record);
  return &table[slot];
}

template <class Actor>
void Delete(const SlotTable<Actor>& table, int index, int unique) {
  if (Actor* actor = table.Find(index, unique)) actor->Off();
}

bool IsDeath(int actionIndex) {
  return IsOneOf(actionIndex, 33, 108);
}

// The flags belong to the zone, not to one monster. The two checks are independent, and a monster
// that is neither kind leaves both flags alone.
void SetBossAlive(int monsterIndex, bool alive) {
  if (VHFieldBossDataTable::IS_FIELD_BOSS(monsterIndex)) State::CUR_ZONE_FIELD_BOSS_ALIVE = alive;
  if (VHMonsterUtil::IsEventMonster(monsterIndex)) State::SetCUR_ZONE_FIELD_EVENTBOSS_ALIVE(alive);
}

void ShowCommonMsg(const std::string& text) {
  IVHGameUI::Instance->Scene().ShowCommonMsg(text);
}

}  // namespace

G_ACTION_INFO& VHWorldEvents::MyPlayerAction() {
  return _Game.MyPlayer->AvatarInfo.mG_ACTION_INFO;
}

bool VHWorldEvents::IsMyPlayerGM() {
  return _Game.MyPlayer->IsGM();
}

int VHWorldEvents::FindPlayerClientIndex(int index, int unique) {
  return _Game.Objects.Players.FindClientIndex(index, unique);
}

VHPlayerActor* VHWorldEvents::FindPlayer(int sort, int index, int unique) const {
  return sort == VHObjectSort::PLAYER ? _Game.Objects.Players.Find(index, unique) : nullptr;
}

// ---- Objects come and go

void VHWorldEvents::R_INSERT_AVATAR_OBJECT(int index, int unique,
                                           const G_OBJECT_FOR_AVATAR& record) {
  const auto refresh = [](VHPlayerActor& p, const G_OBJECT_FOR_AVATAR& r) {
    // Saved because the record brings its own action along. With the old one put back, the call at
    // the end of Insert meets the action that was really playing.
    const G_ACTION_INFO present = p.Action();  // the new one begins where this one ends
    p.TakeRecord(r);
    p.Action() = present;
  };
  // Asked before Insert, because afterwards a new player would be found as well.
  const bool known = _Game.Objects.Players.Find(index, unique);
  VHPlayerActor* player = Insert<VHPlayerActor, G_OBJECT_FOR_AVATAR>(
      _Game.Objects.Players, 1, index, unique, record, Coord(record.mG_ACTION_INFO), refresh);
  // When the player was known, Insert has returned that same actor, so the pointer isn't null
  // here. One who lies dead is shown at the end of the animation instead of falling again.
  if (known && IsDeath(player->GetActionIndex())) player->View.SetAnimToEnd();
}

void VHWorldEvents::R_INSERT_NPC_OBJECT(int index, int unique, const G_OBJECT_FOR_NPC& record) {
  engine::Vec3 at = Coord(record.mG_ACTION_INFO);
  // The search starts 2 above the reported point, so ground that lies a little higher is found
  // too: with y at 5 it starts at 7, and ground at 5.5 lifts the NPC to 5.5. Without ground the
  // reported height stays.
  if (const auto ground = TheRulesScene.GroundBelow({at.x, at.y + 2, at.z}, 1002)) at.y = ground->y;
  Insert<VHNPCActor, G_OBJECT_FOR_NPC>(
      _Game.Objects.NPCs, 0, index, unique, record, at,
      [](VHNPCActor& n, const G_OBJECT_FOR_NPC& r) { n.SetNPCInfo(r); });
  // The icons are set on the actors present, so a newcomer has to be compared with the current
  // quest at once instead of waiting for the next quest reply.
  _Game.Notices.UpdateNPCsForQuest();
}

void VHWorldEvents::R_INSERT_MONSTER_OBJECT(int index, int unique,
                                            const G_OBJECT_FOR_MONSTER& record) {
  const auto refresh = [](VHMonsterActor& m, const G_OBJECT_FOR_MONSTER& r) {
    m.SetMonsterInfo(r);
  };
  // The flag is raised only if the monster got an actor; with all slots taken it stays as it was.
  if (Insert<VHMonsterActor, G_OBJECT_FOR_MONSTER>(_Game.Objects.Monsters, 0, index, unique, record,
                                                   Coord(record.mG_ACTION_INFO), refresh))
    SetBossAlive(record.mIndex, true);
}

void VHWorldEvents::R_INSERT_ITEM_OBJECT(int index, int unique, const G_OBJECT_FOR_ITEM& record) {
  engine::Vec3 at = Coord(record.mG_ACTION_INFO);
  at.y += 0.1f;  // on the ground, not in it
  Insert<VHItemActor, G_OBJECT_FOR_ITEM>(
      _Game.Objects.Items, 0, index, unique, record, at,
      [](VHItemActor& i, const G_OBJECT_FOR_ITEM& r) { i.ItemInfo = r; });
}

void VHWorldEvents::R_DELETE_AVATAR_OBJECT(int index, int unique) {
  Delete(_Game.Objects.Players, index, unique);
}

void VHWorldEvents::R_DELETE_NPC_OBJECT(int index, int unique) {
  Delete(_Game.Objects.NPCs, index, unique);
}

void VHWorldEvents::R_DELETE_MONSTER_OBJECT(int index, int unique) {
  VHMonsterActor* monster = _Game.Objects.Monsters.Find(index, unique);
  if (!monster) return;
  // The report doesn't say which monster it was, so the number comes from the actor's record, and
  // it is read before the actor is switched off.
  SetBossAlive(monster->MonsterInfo.mIndex, false);
  monster->Off();
}

void VHWorldEvents::R_DELETE_ITEM_OBJECT(int index, int unique) {
  Delete(_Game.Objects.Items, index, unique);
}

// ---- What they do

void VHWorldEvents::R_G_ACTION_INFO_OK(int sort, int index, int unique,
                                       const G_ACTION_INFO& action) {
  // Generic, since each table holds another type of actor. A sort that matches none of the four
  // checks below changes nothing.
  const auto apply = [&](const auto& table) {
    if (auto* actor = table.Find(index, unique)) actor->R_G_ACTION_INFO_OK(action);
  };
  if (sort == VHObjectSort::PLAYER) apply(_Game.Objects.Players);
  if (sort == VHObjectSort::NPC) apply(_Game.Objects.NPCs);
  if (sort == VHObjectSort::MONSTER) apply(_Game.Objects.Monsters);
  if (sort == VHObjectSort::ITEM) apply(_Game.Objects.Items);
}

void VHWorldEvents::R_EXPERIENCE_INFO(float, int, int, float addLevelExperience) {
  IVHGameUI::Instance->ShowBattleFx(BattleFx::Exp, addLevelExperience, _Game.MyPlayer->GetCoord1());
}

// ---- Their state

void VHWorldEvents::R_OBJECT_INVINCIBILITY_INFO(int sort, int index, int unique, int state,
                                                int time) {
  VHPlayerActor* player = FindPlayer(sort, index, unique);
  if (!player) return;
  player->AvatarInfo.mInvincibilityState = {state, time};
  // State and time are stored whatever they are, but only state 1 starts the effect.
  if (state == 1) player->View.PlayInvincibleEffect(static_cast<float>(time));
}

void VHWorldEvents::R_OBJECT_LIFE_INFO(int sort, int index, int unique, int maximum, int present) {
  if (sort == VHObjectSort::MONSTER) {
    if (VHMonsterActor* monster = _Game.Objects.Monsters.Find(index, unique)) {
      monster->MonsterInfo.mLifeInfo = {maximum, present};
      // Takes no arguments and so goes by the actor's own record, which is why the new life is
      // stored first.
      monster->ConditionalChangeMesh();
    }
  } else if (VHPlayerActor* player = FindPlayer(sort, index, unique)) {
    // Judged against the state before this report. A living player who drops from 30 to 0 dies
    // here, while another 0 for one who is dead already doesn't call Died again.
    const bool dies = present <= 0 && !player->IsDead();
    player->AvatarInfo.mLifeInfo = {maximum, present};
    if (dies && player->IsMyPlayer()) _Game.OnMyPlayer.Died();
  }
}

void VHWorldEvents::R_OBJECT_MANA_INFO(int sort, int index, int unique, int maximum, int present) {
  if (VHPlayerActor* player = FindPlayer(sort, index, unique))
    player->AvatarInfo.mManaInfo = {maximum, present};
}

void VHWorldEvents::R_OBJECT_SKILL_BUFF_INFO(int sort, int index, int unique, int slot, int value,
                                             int time) {
  VHPlayerActor* player = FindPlayer(sort, index, unique);
  // The slot comes from the report and is used as an index, so it is checked against the array:
  // with ten entries, 0 to 9 pass.
  if (!player || !IsBetween(slot, 0, std::ssize(player->AvatarInfo.mSkillBuffInfo) - 1)) return;
  player->AvatarInfo.mSkillBuffInfo[slot] = {value, time};
  // Other players' buffs are only stored; the icons and the dialog show the local player's.
  if (!player->IsMyPlayer()) return;
  IVHGameUI::Instance->UpdateBuffIcon(slot, time);
  VHMessenger<int, int, int>::Broadcast(VHMsgID::UI_BUFF_DLG_REFRESH, slot, value, time);
}

void VHWorldEvents::R_OBJECT_PET_EXPERIENCE_INFO(int sort, int index, int unique,
                                                 int petExperience) {
  VHPlayerActor* player = FindPlayer(sort, index, unique);
  if (!player) return;
  ITEM_FACTOR& pet = player->AvatarInfo.mEquipInfo[kPetSlot];
  // An index of 0 means that no pet is equipped, so there is nothing to store the experience in.
  if (pet.mIndex == 0) return;
  const int before = std::exchange(pet.mExperience, petExperience);
  // The model is rebuilt only if the step from the old experience to the new one changes it, which
  // is why the old value was kept.
  if (VHPetUtil::IsChangeMysticModel(pet.mIndex, before, petExperience))
    player->View.ResetEquipItem(kPetSlot);
}

// Stores the level before anything is broadcast, so that listeners who read the global record find
// the new one. The broadcasts go out on a fall and on an unchanged level too.
static void OnMyLevel(int level, bool rises) {
  State::SetCurAvatarLevel(level);
  if (rises) {
    // Only a rise that ends exactly at the level is logged; falling back to 20 logs nothing.
    if (level == 51) VHFirebaseManager::LogEvent_Lv51();
    if (level == 20) VHFirebaseManager::LogEvent_Lv20();
    // There may be no current scene, and then the notice is left out.
    if (VHUIScene* scene = VHUIScene::Current())
      scene->ShowNoticeMsg(VHStringTable::Get(96801_str));
  }
  VHMessenger<>::Broadcast(VHMsgID::UI_REWARD_DUNGEON_REFRESH);
  VHMessenger<>::Broadcast(VHMsgID::R_STAT_POINT);
  VHMessenger<int>::Broadcast(VHMsgID::ZONE451_INIT, 0);
}

void VHWorldEvents::R_OBJECT_LEVEL_INFO(int sort, int index, int unique, int level) {
  VHPlayerActor* player = FindPlayer(sort, index, unique);
  if (!player) return;
  const int before = std::exchange(player->AvatarInfo.mLevel, level);
  // The effect and the sound go with a rise of any player in view, not just the local one. An
  // equal or lower level passes silently.
  if (level > before) {
    _Game.Fx.CreatePCEffect(*player, kLevelUpEffect, 0);
    VHSoundManager::PLAY_EXTRA_SOUND(VHEnum::LEVEL_UP);
  }
  if (!player->IsMyPlayer()) return;
  const VH_LEVEL_DATA* row = nullptr;
  // A rise starts the experience at 0. After a fall it becomes the first range value in the row of
  // the level just lost: from 30 to 29, the row of 30 is read. That works only because OnMyLevel,
  // which replaces the global level, comes last. An unchanged level leaves the experience alone.
  if (level > before)
    State::SetCurAvatarExperience(0);
  else if (level < before && VHLevelDataTable::TRY_GET_LEVEL_DATA(State::CUR_AVATAR().mLevel,
                                                                  row))  // the old level's
    State::SetCurAvatarExperience(static_cast<float>(row->mRangeInfo[0]));
  OnMyLevel(level, level > before);
}

void VHWorldEvents::R_OBJECT_KILL_PLAYER_POINT_INFO(int sort, int index, int unique, int point1,
                                                    int point2) {
  VHPlayerActor* player = FindPlayer(sort, index, unique);
  if (!player) return;
  // Generic so that the same two numbers can go into the actor's record and, for the local player,
  // into the global one.
  const auto store = [=](auto& points) {
    points[0] = point1;
    points[1] = point2;
  };
  store(player->AvatarInfo.mKillPlayerPoint);
  if (player->IsMyPlayer()) store(State::CUR_AVATAR().mKillPlayerPoint);
}

void VHWorldEvents::R_OBJECT_COSTUME_STATE(int sort, int index, int unique, int costumeViewState) {
  VHPlayerActor* player = FindPlayer(sort, index, unique);
  if (!player) return;
  player->AvatarInfo.mCostumeViewState = costumeViewState;
  // Comes after the new state is stored, because the part is rebuilt from the actor's record.
  player->View.ResetEquipItem(kCostumeSlot);
}

void VHWorldEvents::R_OBJECT_GUILD_FLAG_STATE(int index, int unique, int guildFlagState) {
  VHPlayerActor* player = _Game.Objects.Players.Find(index, unique);
  if (!player) return;
  player->AvatarInfo.mGuildFlagState = guildFlagState;
  player->View.ResetEquipItem(kGuildMark);
}

void VHWorldEvents::R_OBJECT_EQUIP_INFO(int sort, int index, int unique, int equipInfoIndex,
                                        ITEM_FACTOR& item) {
  VHPlayerActor* player = FindPlayer(sort, index, unique);
  // An index outside the equipment slots is dropped before it reaches the actor or the listeners.
  if (!player || !IsBetween(equipInfoIndex, 0, VHGameDef::EQUIP_SLOT_COUNT - 1)) return;
  player->ResetEquipInfo(equipInfoIndex, item);
  // Broadcast after the actor has taken the item, so a listener that looks at the actor sees the
  // new equipment.
  if (player->IsMyPlayer())
    VHRefMessenger1<int, ITEM_FACTOR>::Broadcast(VHMsgID::R_MY_PLAYER_EQUIP_INFO, equipInfoIndex,
                                                 item);
}

void VHWorldEvents::R_OBJECT_COMMUNITY_INFO(int index, int unique, int info1, int info2, int info3,
                                            int info4, const std::string& name, float x, float y,
                                            float z) {
  VHPlayerActor* player = _Game.Objects.Players.Find(index, unique);
  if (!player) return;
  player->AvatarInfo.mCommunityObjectInfo = {info1, info2, info3, info4};
  player->AvatarInfo.mCommunityObjectName = name;
  player->AvatarInfo.mCommunityCoordInfo = {x, y, z};
}

// ---- Party and guild

void VHWorldEvents::R_OBJECT_PARTY_INFO(int workSort, int index, int unique, G_PARTY_INFO& party) {
  VHPlayerActor* player = _Game.Objects.Players.Find(index, unique);
  // False as well when the player isn't in view; the party itself may still be updated below.
  const bool isMe = player && player->IsMyPlayer();
  // Three groups of sorts: 1, 6 and 7 give the player the party's name, 8 and 10 take it away, and
  // both need the actor. 2, 5 and 9 carry the party itself and do without one.
  if (IsOneOf(workSort, 1, 6, 7) && player) {  // in a party
    if (isMe) {
      State::SetCurAvatarPartyName(party.mPartyName);
      State::SetPartyInfo(party);
    }
    player->AvatarInfo.mPartyName = party.mPartyName;
  } else if (IsOneOf(workSort, 2, 5, 9)) {  // the party has changed
    State::SetPartyInfo(party);
  } else if (IsOneOf(workSort, 8, 10) && player) {  // out of it
    if (isMe) {
      State::SetCurAvatarPartyName("");
      State::SetPartyName("");
    }
    player->AvatarInfo.mPartyName.clear();
  }
  // Sent for each work sort, even one that matched no group, and only after the global party data
  // is up to date, so that the UI can read it.
  VHRefMessenger1<int, bool, G_PARTY_INFO>::Broadcast(VHMsgID::UI_PARTY_INFO_UPDATE, workSort, isMe,
                                                      party);
}

void VHWorldEvents::R_OBJECT_GUILD_INFO(int workSort, int index, int unique, int guildMemberIndex,
                                        int guildCreateTime, int guildPermitTime,
                                        const std::string& guildNameForPermit, int guildEnterTime,
                                        int guildLeaveTime, const G_GUILD_INFO& guild) {
  // The player is null when the one concerned isn't in view; the report is applied all the same,
  // as the guild's data comes with it.
  VHGuildReport{.player = _Game.Objects.Players.Find(index, unique),
                .member = guildMemberIndex,
                .createTime = guildCreateTime,
                .permitTime = guildPermitTime,
                .nameForPermit = guildNameForPermit,
                .enterTime = guildEnterTime,
                .leaveTime = guildLeaveTime,
                .guild = guild}
      .Apply(workSort);
}

void VHWorldEvents::UpdateRankEffect() {
  _Game.Objects.UpdateRankEffect();
}

// ---- What the local player gains; the old state still stands

void VHWorldEvents::R_INVENTORY_INFO_UI(int inventoryInfoIndex, int workSort, ITEM_FACTOR& item) {
  const G_AVATAR_INFO& me = State::CUR_AVATAR();
  // Worked out once for the sorts that concern a slot. Silver has none, so sorts 1 and 8 don't
  // look at it.
  const bool isSlot = IsBetween(inventoryInfoIndex, 0, std::ssize(me.mInventoryInfo) - 1);
  // The report carries the new total, not the gain. With 500 silver on record and 620 reported,
  // the gain is 120. Once the record has been updated the same sum would give 0.
  const auto gained = [&item](std::int64_t before) {
    return Truncated(item.mDuplication - before);
  };
  const auto announce = [&](int count) {
    VHRefMessenger1<int, int, int, ITEM_FACTOR>::Broadcast(VHMsgID::UI_R_INVENTORY_INFO, workSort,
                                                           inventoryInfoIndex, count, item);
  };
  const auto noSlot = [] { ShowCommonMsg(VHStringTable::Get(10388_str)); };
  switch (workSort) {
    case 1:  // silver
      IVHGameUI::Instance->ShowBattleFx(BattleFx::Silver,
                                        static_cast<float>(gained(me.mInventorySilverMoney)),
                                        _Game.MyPlayer->GetCoord1());
      _Game.Sound.PLAY_EXTRA_SOUND(VHEnum::EXTRA_SOUND_501);
      break;
    case 5: {  // an item, picked up
      // Refused before anything is announced, so a bad index gives one message, not two.
      if (!isSlot) return noSlot();
      ShowCommonMsg(
          Format(VHStringTable::Get(10440_str), VH_ITEM_DATA_EXTENSIONS::GetItemName(item)));
      const VH_ITEM_DATA* row = nullptr;
      // An item that the table doesn't know is still announced, only without the potion's sound.
      if (VHItemDataTable::TRY_GET_ITEM_DATA(item.mIndex, row) &&
          row->mSort == VHEnum::E_ITEM_SORT::POTION)
        _Game.Sound.PLAY_EXTRA_SOUND(VHEnum::EXTRA_SOUND_502);
      break;
    }
    case 8:  // silver, from a box or a trade
      announce(gained(me.mInventorySilverMoney));
      break;
    case 9:
    case 10:  // more of an item
      if (!isSlot) return noSlot();
      // The slot's record still has the old amount: 3 there and 8 in the report announce 5.
      announce(gained(me.mInventoryInfo[inventoryInfoIndex].mDuplication));
      break;
  }
}

void VHWorldEvents::R_SKILL_INFO(int, int slot, int skillNumber, int) {
  const G_AVATAR_INFO& me = State::CUR_AVATAR();
  const VH_SKILL_DATA* row = nullptr;
  // The skill looked for depends on the tribe and on the weapon, so three numbers are compared,
  // one for each of the weapons 1 to 3.
  const auto isOf = [&](int weapon) {
    return skillNumber == VHSkillUtil::GetAttack08SkillIndex(me.RealTribe(), weapon);
  };
  // Announces the skill only while the player's record doesn't contain it yet, so a further report
  // of a skill already held stays silent. The table is asked last, and its row supplies the name.
  if ((isOf(1) || isOf(2) || isOf(3)) && IsBetween(slot, 0, std::ssize(me.mSkillInfo) - 1) &&
      !VHSkillUtil::IsContainNetSkillInfo(skillNumber) &&
      VHSkillDataTable::TRY_GET_SKILL_DATA(skillNumber, row))
    ShowCommonMsg(Format(VHStringTable::Get(94009_str), VHStringTable::Get(row->mNameID)));
}
