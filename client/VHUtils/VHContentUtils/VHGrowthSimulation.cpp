/*
 * Plays out forging and qigong with dice and the game's own tables, and writes the results as
 * coloured text. Each attempt method makes one try and returns false, with nothing changed, when
 * there is no further one, so a loop can run on it. The += operators gather single trials into a
 * total, and the reports divide that total by the number of trials. Level, Points and PageAttempts
 * are the state of one run and stay out of the totals.
 */
#include "client/VHUtils/VHContentUtils/VHGrowthSimulation.h"

#include <algorithm>

#include "client/VHDataTable/VHItemEnhanceDataTable.h"
#include "client/VHDataTable/VHItemRefineDataTable.h"
#include "client/VHDataTable/VHItemUpwardDataTable.h"
#include "client/VHDataTable/VHQigongDataTable.h"
#include "client/VHUtils/VHContentUtils/VHQigongUtil.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"
#include "engine/base/Format.h"

using engine::Format;
using VHEnum::E_FORGE_TYPE;

void VHForgeTrial::operator+=(const VHForgeTrial& other) {
  Attempts += other.Attempts;
  Successes += other.Successes;
  Failures += other.Failures;
  Breaks += other.Breaks;
  Silver += other.Silver;
}

bool VHForgeTrial::Enhance(int material, VHDice& dice) {
  constexpr int kGoal = 40, kFirstLossy = 6, kLossless = 4;  // one material never loses a level
  const VH_ITEM_ENHANCE_DATA* row = nullptr;
  if (Level >= kGoal || !VHItemEnhanceDataTable::TRY_GET_ITEM_ENHANCE_DATA(Level + 1, row)) {
    return false;
  }
  const int* const materials[] = {row->mMaterial_1, row->mMaterial_2, row->mMaterial_3,
                                  row->mMaterial_4, row->mMaterial_5};
  // A number outside the range uses the fifth slot, so the index stays within the array.
  const int* used = materials[IsBetween(material, 0, 3) ? material : 4];
  ++Attempts;
  Silver += used[2];
  if (dice.Roll() < used[1]) {
    ++Successes;
    // Below level 6 a miss costs the attempt and the silver but isn't counted in Failures, so
    // Successes and Failures may add up to less than Attempts. At level 6 a miss leads back to 5.
    ++Level;
  } else if (Level >= kFirstLossy) {
    ++Failures;
    if (material != kLossless) {
      // A second roll decides on the break, which is only counted: the run goes on one level
      // lower. Material 4 skips both the roll and the loss.
      Breaks += dice.Roll() <= row->mDestroyRate;
      --Level;
    }
  }
  return true;
}

bool VHForgeTrial::Refine(int targetType, VHDice& dice) {
  constexpr int kGoal = 12;
  const VH_ITEM_REFINE_DATA* row = nullptr;
  if (Level >= kGoal || !VHItemRefineDataTable::TRY_GET_ITEM_REFINE_DATA(Level + 1, row)) {
    return false;
  }
  const auto& [chance, silver, raise, drop] = targetType == 0 ? row->mTier_1 : row->mTier_2;
  ++Attempts;
  Silver += silver;
  // A miss rolls again for the drop. Only a drop counts as a failure, even at level 0, where the
  // level can't fall further.
  if (dice.Roll() < chance) {
    ++Successes;
    ++Level;
  } else if (dice.Roll() < drop) {
    ++Failures;
    Level = std::max(Level - 1, 0);
  }
  return true;
}

bool VHForgeTrial::Upward(const VH_ITEM_UPWARD_DATA& row, VHDice& dice) {
  // Level serves as a mark here: the first success sets it to 1 and ends the run.
  if (Level > 0) return false;
  ++Attempts;
  Silver += row.mReward[1];
  if (dice.Roll() < row.mMaterial[1]) {
    ++Successes;
    ++Level;
  }
  return true;
}

int VHForgeTrial::UpwardRow(int targetType, int itemLevel) {
  // The last level of each row but the last one.
  static constexpr int kGrade3[] = {45,  55,  65,  75,  85,  95,  105, 114, 117,
                                    120, 123, 126, 129, 132, 135, 138, 141};
  static constexpr int kGrade4[] = {100, 110, 115, 118, 121, 124, 127, 130, 133, 136, 139};
  const auto place = [&](const auto& last) {
    // The lists must stay sorted for this search, which finds the first last level that isn't
    // below the item's. For targetType 0, level 45 gives row 1, 46 gives row 2 and anything above
    // 141 gives row 18. The other list covers rows 20 to 31.
    return static_cast<int>(std::ranges::lower_bound(last, itemLevel) - std::begin(last));
  };
  return targetType == 0 ? 1 + place(kGrade3) : 20 + place(kGrade4);
}

void VHQigongTrial::operator+=(const VHQigongTrial& other) {
  Attempts += other.Attempts;
  Resets += other.Resets;
  ResetGold += other.ResetGold;
  MainMaterial += other.MainMaterial;
  SubMaterial += other.SubMaterial;
  Silver += other.Silver;
}

bool VHQigongTrial::Open(const VH_QIGONG_DATA& page, VHDice& dice) {
  if (Points >= VHQigongUtil::QiqongMaxStpe) return false;
  // A used-up page is reset only when another attempt follows, and that attempt is made in the
  // same call. A run that reaches its goal on the last attempt of a page pays for no reset.
  if (PageAttempts >= page.mMaxStep[0]) {
    Points = PageAttempts = 0;
    ++Resets;
    ResetGold += page.mPrice[0];
  }
  ++PageAttempts;
  ++Attempts;
  const int roll = dice.Roll();
  // One roll is split into bands. With 100 in mRate[2] and 300 in mRate[1], a roll below 100 gives
  // three points, 100 to 399 gives two and the rest one.
  Points += roll < page.mRate[2] ? 3 : roll < page.mRate[2] + page.mRate[1] ? 2 : 1;
  MainMaterial += page.mMaterial[1];
  SubMaterial += page.mMaterial[3];
  Silver += page.mMaterial[4];
  return true;
}

std::string_view VHSimulationTexts::ForgeTypeName(E_FORGE_TYPE type) {
  constexpr std::string_view kNames[] = {"강화", "제련", "상향", "하향"};
  return ElementOr(kNames, static_cast<int>(type), "다시 선택해주세요");
}

std::string_view VHSimulationTexts::MaterialName(int material) {
  constexpr std::string_view kNames[] = {"주석", "현철석", "묵묵철", "만년한철", "만년백금"};
  return ElementOr(kNames, material, kNames[0]);
}

namespace {

// The grouped pattern shows no decimals; the plain one leaves the number as it is.
constexpr std::string_view kGrouped = "[{0:n0}]", kPlain = "[{0}]";

void AddHeading(std::string& out, std::string_view text) {
  out += Format("<color=#EC6A6A>{0}</color>\n", text);
}

template <class T>
void AddLine(std::string& out, std::string_view label, T value,
             std::string_view format = kGrouped) {
  // The value gets its own pattern first and then goes into the coloured line as finished text.
  out += Format("<color=#6AF841>{0}: </color><color=#FFFFFF>{1}</color>\n", label,
                Format(format, value));
}

std::int64_t Average(std::int64_t total, int trials) {
  // Whole division drops the rest: 7 attempts in 2 trials give 3, where RealAverage gives 3.5. No
  // trials give 0 in both.
  return trials ? total / trials : 0;
}
float RealAverage(std::int64_t total, int trials) {
  return trials ? static_cast<float>(total) / static_cast<float>(trials) : 0;
}

}  // namespace

std::string VHSimulationTexts::Report(E_FORGE_TYPE type, std::string_view title,
                                      const VHForgeTrial& total, int trials) {
  std::string out;
  AddHeading(out, Format("### 총 평균 정보<color=#FFFFFF>{0}</color>###", title));
  if (type == E_FORGE_TYPE::UpWard) {
    AddLine(out, "상향 성공까지 평균 횟수", RealAverage(total.Attempts, trials));
  } else {
    // The 40 and 12 in these texts are the goals in Enhance and Refine and have to change with
    // them.
    const std::string goal = type == E_FORGE_TYPE::ENHANCE ? "40강화까지 평균" : "12제련까지 평균";
    AddLine(out, goal + " 횟수", Average(total.Attempts, trials));
    AddLine(out, goal + " 성공 횟수", Average(total.Successes, trials));
    AddLine(out, goal + " 실패 횟수", Average(total.Failures, trials));
  }
  if (type == E_FORGE_TYPE::ENHANCE) {
    // Breaks can average less than one per trial, so the fraction is kept and the plain pattern
    // shows it.
    AddLine(out, "평균 파괴(방파부) 횟수(소수점 유의)", RealAverage(total.Breaks, trials), kPlain);
  }
  AddLine(out, "평균 사용 은화량", Average(total.Silver, trials));
  AddHeading(out, "### 총합 정보 ###");
  AddLine(out, "총 시도 횟수", total.Attempts);
  return out;
}

std::string VHSimulationTexts::Report(int page, int pageAttempts, const VHQigongTrial& total,
                                      int trials) {
  std::string out;
  AddHeading(out, Format("### 결과<color=#FFFFFF>[{0}] 페이지</color>###", page));
  AddLine(out, "현재 페이지 시도 가능 횟수", pageAttempts);
  AddLine(out, "평균 시도 횟수", Average(total.Attempts, trials));
  // Resets and their gold are printed as sums over all trials, while the attempts, materials and
  // silver are averages.
  AddLine(out, "총 초기화 횟수", total.Resets);
  AddLine(out, "총 초기화 골드량", total.ResetGold);
  AddLine(out, "평균 소모 메인 재료량", Average(total.MainMaterial, trials));
  AddLine(out, "평균 소모 서브 재료량", Average(total.SubMaterial, trials));
  AddLine(out, "평균 소모 은화량", Average(total.Silver, trials), kPlain);
  return out;
}

// Prints the counters of a single trial as they are, with nothing divided.
std::string VHSimulationTexts::EachLog(E_FORGE_TYPE type, int number, const VHForgeTrial& trial) {
  constexpr std::string_view kGoals[] = {"40 강화", "12 제련", "최대 상향", "최대 하향"};
  const std::string goal(ElementOr(kGoals, static_cast<int>(type), "최대"));
  std::string out;
  AddHeading(out, Format("### 회차: <color=#FFFFFF>[{0}]</color> ###", number));
  AddLine(out, goal + "까지 시도 횟수", trial.Attempts);
  AddLine(out, goal + "까지 성공 횟수", trial.Successes);
  AddLine(out, goal + "까지 실패 횟수", trial.Failures);
  if (type == E_FORGE_TYPE::ENHANCE) {
    AddLine(out, "40강화까지 파괴(방파부) 횟수", trial.Breaks, kPlain);
  }
  AddLine(out, "사용 은화량", trial.Silver);
  AddHeading(out, "#############################");
  return out;
}
