#pragma once

struct ITEM_FACTOR;

// Enhancement: stones raise an item level by level.
struct VHEnhanceUtil {
  // The stones. Each has a twin with the same effect.
  static constexpr int EnhanceMaterial_Bon = 138, R_EnhanceMaterial_Bon = 99334;
  static constexpr int EnhanceMaterial_Bo = 139, R_EnhanceMaterial_Bo = 99335;
  static constexpr int EnhanceMaterial_ManYunBak = 99251, R_EnhanceMaterial_ManYunBak = 99338;

  static bool IsEnhanceOK(int tImprove);               // whether the level after this one is open
  static int GetRealMaterialIndex(int materialIndex);  // the stone for itself or its twin, or -1
  static int EnhancePrice(int tImprove, int materialIndex);  // in silver; -1: not with this
  static int EnhanceDestoryRate(int tImprove);               // in millionths, or -1
  static bool IsManYunBeockGum(int itemIndex);
  static bool IsPreventMaterial(int itemIndex);  // keeps the item from being destroyed

  // What the item's level adds to its abilities, as a part of them.
  static float GetEnhanceUpRatio(const ITEM_FACTOR& itemFactor);
};
