/*
 * Checks the figures computed for a player: attack, life and other stats, the level shown, and
 * whether name or tribe may change. Fighter loads a small but complete set of tables and equips
 * the avatar so that each source adds a recognisable amount to the attack. The cases then change
 * one source at a time and compare the new sum. The rename case collects its reasons step by step,
 * from the one checked last to the one checked first.
 */
#include "client/VHDataTable/VHItemEnhanceDataTable.h"
#include "client/VHDataTable/VHItemRefineDataTable.h"
#include "client/VHDataTable/VHLevelDataTable.h"
#include "client/VHDataTable/VHPetDataTable.h"
#include "client/VHDataTable/VHQigongDataTable.h"
#include "client/VHDataTable/VHStatDataTable.h"
#include "client/VHDataTable/VHWeaponCollectionDataTable.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHUtils/VHContentUtils/VHPCUtil.h"
#include "engine/base/Clock.h"
#include "engine/scene/Engine.h"
#include "tests/client/VHUtils/VHContentUtils/RulesRig.h"

using Sort = VHEnum::E_ITEM_SORT;
using U = VHPCUtil;

namespace {

struct Fighter : RulesRig {
  // The pets kPet and kDragon get equal rows, so any difference between their results comes from
  // the number kDragon itself.
  static constexpr int kSword = 5, kJewel = 6, kPet = 7, kDragon = 90185;
  G_OBJECT_FOR_AVATAR player;

  Fighter() {
    const auto grade4 = VHEnum::E_ITEM_GRADE::GRADE_4;
    const int rest[] = {kPet, kDragon};
    std::vector<VH_ITEM_DATA> items = {{.mIndex = kSword,
                                        .mType = grade4,
                                        .mSort = Sort::JUNG_SWORD,
                                        .mStrength = 10,
                                        .mAttackPower = 1000,
                                        .mCritical = 25},
                                       {.mIndex = kJewel,
                                        .mSort = Sort::JEWEL,
                                        .mAttackPower = 33,
                                        .mElementAttackPower = 4,
                                        .mSkillStun = 150}};
    std::vector<VH_PET_DATA> pets;
    for (int pet : rest) {
      items.push_back({.mIndex = pet, .mSort = Sort::MYSTIC});
      pets.push_back({.mIndex = pet,
                      .mItemIndex = pet,
                      .mMaxExp = 100,
                      .mUseStat = {1, 0, 1, 0},
                      .mAddAtk = {0, 5000, 1000},
                      .mAddHp = {0, 900, 0}});
    }
    Load<VHItemDataTable>(items);
    Load<VHPetDataTable>(pets);
    // The sword's level 10 reads row 11 and its step 4 reads row 5: 300 per thousand and 200'000
    // per million are together the half by which it grows.
    Load<VHItemEnhanceDataTable>({{.mIndex = 11, .mLevelUpValue = 300}});
    Load<VHItemRefineDataTable>({{.mIndex = 5, .mTier_2 = {0, 0, 200'000}}});
    // Both collections want the sword's row alone and are complete, so 300 and 200 per ten
    // thousand add 5%, which is 50 of 1000.
    Load<VHWeaponCollectionDataTable>({{.mIndex = 1, .mListInfo = {5}, .mBonusRate = {300}},
                                       {.mIndex = 2, .mListInfo = {5}, .mBonusRate = {200}}});
    VH_QIGONG_DATA page{.mIndex = 1, .mMaxStep = {20, 1}};
    for (auto& step : page.mGetAbility_1) step[1] = 1, step[2] = 2;
    Load<VHQigongDataTable>({page});
    // The middle value belongs to tribe 2. Had the wrong column been read, 9 would appear in place
    // of 120.
    Load<VHLevelDataTable>({{.mIndex = 1, .mAttackPower = {9, 120, 9}, .mLife = {0, 300, 0}}});
    std::vector<VH_STAT_DATA> gains;
    // Row 1 gives 0.5 for a point of vitality and row 3 gives 1.5 for a point of strength. The
    // second value, 2, is for each potion, so 5 potions make 10.
    for (int i = 1; i <= 6; ++i) gains.push_back({.mIndex = i, .mGetAttackPower = {i * 0.5f, 2}});
    Load<VHStatDataTable>(gains);

    avatar.mLevel = 1;
    avatar.mTribe[0] = 2;
    avatar.mVitality = 1, avatar.mStrength = 30;
    avatar.mManaPotion = 5;
    // The sword's own 10 strength joins the avatar's 30, which makes the 40 points. Two sockets
    // are open and the second is empty, so the jewel in the third adds nothing.
    avatar.mEquipInfo[5] = {.mIndex = kSword,
                            .mImprove = 10,
                            .mMelt = 4,
                            .mSocketCount = 2,
                            .mSocketInfo = {kJewel, 0, kJewel}};
    avatar.mEquipInfo[0] = {.mIndex = kPet, .mExperience = 100};
    avatar.mWeaponCollection[0] = {1, {1}};
    avatar.mWeaponCollection[1] = {2, {1}};
    avatar.mQigongInfo[0][1] = 30;
  }
};

}  // namespace

TEST_CASE_FIXTURE(Fighter, "attack from everything that adds to it") {
  // Level 120, sword 1000 with half as much again and collections 50, points 0.5 + 40 * 1.5,
  // potions 10: 1740.5 in all. The pet would add 6000.
  constexpr float kOwn = 120 + 1000 + 500 + 50 + 60.5f + 10;
  constexpr int kLater = 33 + 60;  // one jewel lies in an open socket; 30 steps
  // The pet can't add more than the player has without it, so its 6000 shrink to kOwn: 2 * 1740.5
  // + 93 = 3574. Jewel and steps come after this limit and aren't doubled.
  CHECK(U::GET_ATTACK_POWER_FROM_MY_CHAR(avatar, false) == static_cast<int>(2 * kOwn + kLater));

  // Buffs raise neither pet nor jewels. Without a game scene there are none.
  CHECK(U::GET_ATTACK_POWER_FROM_MY_CHAR(avatar, true) == static_cast<int>(2 * kOwn + kLater));
  // A buff of 150 is 15%. It raises the player's own part alone, while the pet stays limited by
  // the value before the buff: 2001.575 + 1740.5 + 93 gives 3835.
  player.mSkillBuffInfo[1][0] = 150;
  TheRulesScene.MyPlayer = [&] { return &player; };
  CHECK(U::GET_ATTACK_POWER_FROM_MY_CHAR(avatar, true) ==
        static_cast<int>(kOwn * 1.15f + kOwn + kLater));
  CHECK(U::GET_ATTACK_POWER_FROM_MY_CHAR(avatar, false) == static_cast<int>(2 * kOwn + kLater));

  // Only the index changes, so the experience stays full. This pet isn't held to the limit.
  avatar.mEquipInfo[0].mIndex = kDragon;  // adds all it has
  CHECK(U::GET_ATTACK_POWER_FROM_MY_CHAR(avatar, false) == static_cast<int>(kOwn + 6000 + kLater));
  avatar.mEquipInfo[0] = {};
  CHECK(U::GET_ATTACK_POWER_FROM_MY_CHAR(avatar, false) == static_cast<int>(kOwn + kLater));
  // One missing row drops the whole share of points and potions, even the vitality that row 1
  // could still give: 120 + 1000 + 500 + 50 = 1670.
  Load<VHStatDataTable>({{.mIndex = 1, .mGetAttackPower = {5, 5}}});  // the others are missing
  CHECK(U::GET_ATTACK_POWER_FROM_MY_CHAR(avatar, false) == 1670 + kLater);
}

TEST_CASE_FIXTURE(Fighter, "life, critical, elements and resistances") {
  // The level gives 300, and the pet's 900 are limited to as much again.
  CHECK(U::GET_LIFE_FROM_MY_CHAR(avatar) == 600);
  // Critical is stored in tenths, so 25 reads 2.5, and stun in hundredths, so 150 reads 1.5. Both
  // the 4 and the 1.5 come from the single jewel that counts.
  CHECK(U::GET_CRITICAL_FROM_MY_CHAR_BY_FLOAT(avatar, false) == 2.5f);
  CHECK(U::GET_ELEMENT_ATTACK_POWER_FROM_MY_CHAR(avatar, false) == 4);
  CHECK(U::GET_ELEMENT_DEFENSE_POWER_FROM_MY_CHAR(avatar, false) == 0);
  CHECK(U::GET_SKILL_STUN(avatar) == 1.5f);
}

TEST_CASE_FIXTURE(Fighter, "a record that makes no sense is shown, not followed") {
  // Tribe 0 has no column in the level table, so life starts at 0 and the pet, limited to that,
  // adds nothing.
  avatar.mTribe[0] = 0;
  // The count claims more sockets than the item has, and the largest int has no next row to look
  // up. Neither may lead to a read outside the tables.
  avatar.mEquipInfo[5].mSocketCount = 99;
  avatar.mEquipInfo[5].mImprove = 2'147'483'647;
  avatar.mEquipInfo[1].mIndex = 12345;
  avatar.mStrength = 2'147'483'647;
  avatar.mQigongInfo[0][1] = 1000;
  CHECK(U::GET_LIFE_FROM_MY_CHAR(avatar) == 0);
  // The strength alone would exceed an int, so the result stops at the largest one.
  CHECK(U::GET_ATTACK_POWER_FROM_MY_CHAR(avatar, false) == 2'147'483'647);
}

TEST_CASE("levels are counted anew in each band") {
  const struct {
    // The bands begin at 1, 113, 146 and 158, and the level shown is what lies above the band
    // before: 145 - 112 = 33 and 157 - 145 = 12.
    int level, shown, name;
  } cases[] = {{0, 0, 10405},   {112, 112, 10405}, {113, 1, 12108}, {145, 33, 12108},
               {146, 1, 12169}, {157, 12, 12169},  {158, 1, 100406}};
  for (const auto& [level, shown, name] : cases) {
    CHECK(U::GetPCDisplayLevel(level) == shown);
    CHECK(U::GetPCGradeName(level) == std::to_string(name) + "_!S");
  }
}

TEST_CASE_FIXTURE(RulesRig, "who may take another name or tribe") {
  G_AVATAR_INFO other;
  avatar.mAvatarName = "Mira";
  avatar.mTribe[0] = 1;
  CHECK(U::IsOkReAvatarTribeOrName(other, true));
  CHECK(banners.empty());
  // Banners are cleared first, so the one returned belongs to this call. A refusal without a
  // banner fails at at(0).
  const auto refusal = [&](bool rename) {
    banners.clear();
    CHECK_FALSE(U::IsOkReAvatarTribeOrName(other, rename));
    return banners.at(0);
  };
  // From the last reason to the first.
  other.mGuildNameForPermit = "G";
  CHECK(refusal(true) == "97208_!S");
  other.mGuildName = "G";
  CHECK(refusal(true) == "97207_!S");
  other.mPartyName = "P";
  CHECK(refusal(true) == "97206_!S");
  avatar.mFriendInfo[29] = "F";
  CHECK(refusal(true) == "97211_!S");

  const int now = static_cast<int>(engine::TheClock().UtcMilliseconds() / 1000);
  engine::Engine engine;
  auto& mails = VH_NETWORK_OBJECT::Instance().mG_MEMBER_INFO_FOR_PACKET.mMailboxInfo;
  // None of the three mails counts: the first runs out exactly now, the second has no sender and
  // the third is for someone else. The friend therefore remains the reason.
  mails[0] = {.mSender = "S", .mSendTime = now - 10, .mLimitTime = 10, .mReceiver = "Mira"};
  mails[1] = {.mSendTime = now, .mLimitTime = 100, .mReceiver = "Mira"};
  mails[2] = {.mSender = "S", .mSendTime = now, .mLimitTime = 100, .mReceiver = "Other"};
  CHECK(refusal(true) == "97211_!S");
  // One second longer and the first mail is still valid. It blocks a new name, but not a new
  // tribe.
  mails[0].mLimitTime = 11;
  CHECK(refusal(true) == "99736_!S");
  CHECK(refusal(false) == "97211_!S");
  // Names of the avatar's tribe 1 stand at index 0.
  VH_GLOBAL_DATA::G_TRIBE_INFO.mTribeVoteName[0][3] = "Mira";
  CHECK(refusal(false) == "97205_!S");
  VH_GLOBAL_DATA::G_TRIBE_INFO.mTribeMaster_2[0][3] = "Mira";
  CHECK(refusal(false) == "97204_!S");
  VH_GLOBAL_DATA::G_TRIBE_INFO = {};
}
