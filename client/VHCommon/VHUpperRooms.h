#pragma once

#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

// What common code asks of the rooms above it. Each owner puts its answer in when it starts; until
// then the answers are empty.
struct VHUpperRooms {
  // The parts that the start and every reset of the client have up there (see VHApp).
  static inline std::function<void()> CreateNetwork = [] {};
  static inline std::function<void()> CreateSounds = [] {};
  static inline std::function<void()> CloseNetwork = [] {};  // if there is one
  static inline std::function<void()> ClearAssets = [] {};
  static inline std::function<void()> InitGlobalData = [] {};

  // A text file among the built-in resources, by path, or in an open bundle, by name.
  static inline std::function<std::optional<std::string>(std::string_view path)> ResourceText =
      [](auto) { return std::nullopt; };
  static inline std::function<std::optional<std::string>(std::string_view bundle,
                                                         std::string_view asset)>
      BundleText = [](auto, auto) { return std::nullopt; };

  static inline std::function<std::string()> CurAvatarName = [] { return std::string(); };
  static inline std::function<int()> SelectedServerNumber = [] { return 0; };

  // Calls f for every row of the list of banned words, in its order.
  using TakesBanWord =
      std::function<void(const std::string& badWord, const std::string& changeWord)>;
  static inline std::function<void(const TakesBanWord& f)> ForEachBanWord = [](const auto&) {};

  // The content switch that moves server time away from UTC, by country; nothing while it is off.
  struct TimeOffsets {
    std::vector<int> hours, tenths;
  };
  static inline std::function<std::optional<TimeOffsets>()> ServerTimeOffsets = [] {
    return std::nullopt;
  };
};
