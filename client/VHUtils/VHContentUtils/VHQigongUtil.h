#pragma once

#include <array>

struct G_AVATAR_INFO;

namespace VHEnum {
enum class E_QIQONG_STAT_TYPE {
  None = 0,
  ATTACK_POWER = 1,
  DEFENSE_POWER = 2,
  LIFE = 3,
  MANA = 4,
  ATTACK_SUCCESS = 5,
  ATTACK_BLOCK = 6,
  ELEMENT_ATTACK_POWER = 7,
  ELEMENT_DEFENSE_POWER = 8,
  CRITICAL = 9,
  CRITICAL_DEFENSE = 10,
};
}  // namespace VHEnum

// Qigong: a book of pages, each with 30 steps that the current avatar opens one by one.
struct VHQigongUtil {
  static constexpr int QiqongMaterial_Bon = 90033, RE_QiqongMaterial_Bon = 99339;
  static constexpr int QiqongMaterial_Bo = 90034, RE_QiqongMaterial_Bo = 99340;
  static constexpr int QiqongMaterial_Myung = 90035, RE_QiqongMaterial_Myung = 99341;
  static constexpr int QiqongMaterial_02_Bon = 90324, RE_QiqongMaterial_02_Bon = 90329;
  static constexpr int QiqongMaterial_02_Bo = 90325, RE_QiqongMaterial_02_Bo = 90330;
  static constexpr int QiqongMaterial_02_Myung = 90323, RE_QiqongMaterial_02_Myung = 90328;
  static constexpr int QiqongMaterial_JC = 99323, RE_QiqongMaterial_JC = 99325;
  static constexpr int QiqongMaxStpe = 30;     // steps of a page
  static constexpr int CurQIqongMaxPage = 20;  // pages in play

  // What the opened steps add to the character.
  using Abilities = std::array<int, 11>;  // by E_QIQONG_STAT_TYPE
  static Abilities GetAbilities(const G_AVATAR_INFO& avatar);
  static int GetAbilityForQigong(VHEnum::E_QIQONG_STAT_TYPE qiqongType);

  static int GetSkillBounsForQiqong(int skillIndex);  // levels, from complete pages
  static int GetSkillBounsForQiqong(int skillIndex, const G_AVATAR_INFO& avatar);
  static bool ISQiqongAllClear();
  static bool ISQiqongAllClear(const G_AVATAR_INFO& avatar);
  static bool IsAbleToTryQigong();  // with the materials in the bag
};
