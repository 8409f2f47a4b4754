/*
 * Gives the names of asset bundles as compile-time constants, which need no object or allocation;
 * a misspelt constant fails to compile, where a misspelt literal would not.
 */
#pragma once

#include <string_view>

struct VHBundleName {
  static constexpr std::string_view STRING_TABLE = "localization@string_table";
  static constexpr std::string_view DROP_ITEM = "drop_item";
  static constexpr std::string_view EFFECT_COMMON = "effect@common";
  static constexpr std::string_view SOUND_BGM = "sound@bgm";
  static constexpr std::string_view UI_TEXTURE_ATLAS = "ui@texture@atlas";
  static constexpr std::string_view UI_TEXTURE_MINI_MAP = "ui@texture@mini_map";
  static constexpr std::string_view UI_TEXTURE_LOADING = "ui@texture@loading";
};
