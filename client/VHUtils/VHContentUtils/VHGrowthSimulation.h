#pragma once

#include <cstdint>
#include <random>
#include <string>
#include <string_view>

#include "client/VHDefine/E_FORGE_TYPE.h"

struct VH_ITEM_UPWARD_DATA;
struct VH_QIGONG_DATA;

// What growing an item or opening a page of qigong costs on average, found by trying it. A trial is
// made of attempts, one call each, so that whoever runs them can stop at any time.

// Rolls from 0 to 999,999 against chances in millionths.
struct VHDice {
  std::mt19937 Random;
  int Roll() { return std::uniform_int_distribution<int>(0, 999'999)(Random); }
};

struct VHForgeTrial {
  int Level = 0;
  std::int64_t Attempts = 0, Successes = 0, Failures = 0, Breaks = 0, Silver = 0;

  void operator+=(const VHForgeTrial& other);

  // One attempt. False, with nothing done, once the goal is reached or the design data ends.
  bool Enhance(int material, VHDice& dice);   // to +40
  bool Refine(int targetType, VHDice& dice);  // to step 12; type 0: an item of grade 3, else 4
  bool Upward(const VH_ITEM_UPWARD_DATA& row, VHDice& dice);

  static int UpwardRow(int targetType, int itemLevel);  // the index of the row for an item
};

struct VHQigongTrial {
  int Points = 0, PageAttempts = 0;
  std::int64_t Attempts = 0, Resets = 0, ResetGold = 0;
  std::int64_t MainMaterial = 0, SubMaterial = 0, Silver = 0;

  void operator+=(const VHQigongTrial& other);
  bool Open(const VH_QIGONG_DATA& page, VHDice& dice);  // to 30 points
};

// The texts of the tool, in Korean.
struct VHSimulationTexts {
  static std::string_view ForgeTypeName(VHEnum::E_FORGE_TYPE type);
  static std::string_view MaterialName(int material);
  static std::string_view GradeName(int targetType) { return targetType == 0 ? "명" : "신"; }

  // `title` stands in the heading; `trials` is the number by which the totals are divided.
  static std::string Report(VHEnum::E_FORGE_TYPE type, std::string_view title,
                            const VHForgeTrial& total, int trials);
  static std::string Report(int page, int pageAttempts, const VHQigongTrial& total, int trials);
  static std::string EachLog(VHEnum::E_FORGE_TYPE type, int number, const VHForgeTrial& trial);
};
