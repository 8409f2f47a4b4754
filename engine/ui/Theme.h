#pragma once

#include "engine/base/Math.h"

// The colours and measures that all screens share: black lacquer, brass, text as pale as
// paper, one accent.
namespace engine::theme {

inline constexpr Color kInk = Color::Rgb(0x120E0D);
inline constexpr Color kPanel = Color::Rgb(0x241A17);
inline constexpr Color kRaised = Color::Rgb(0x46332A);
inline constexpr Color kLine = Color::Rgb(0x7C6243);
inline constexpr Color kText = Color::Rgb(0xF7EFE0);
inline constexpr Color kDim = Color::Rgb(0xC0B098);
inline constexpr Color kAccent = Color::Rgb(0xE8B44E);
inline constexpr Color kOnAccent = Color::Rgb(0x2A1803);
inline constexpr Color kDanger = Color::Rgb(0xEA6250);
inline constexpr Color kHarm = Color::Rgb(0xA5342B);  // a button that destroys

inline constexpr Color kSeal = Color::Rgb(0x7E2A23);  // the red of seals: what is chosen

inline constexpr struct {
  const char* name;
  Color color;
} kNames[] = {
    {"ink", kInk},
    {"panel", kPanel},
    {"raised", kRaised},
    {"line", kLine},
    {"text", kText},
    {"dim", kDim},
    {"accent", kAccent},
    {"on_accent", kOnAccent},
    {"danger", kDanger},
    {"harm", kHarm},
    {"seal", kSeal},
    {"clear", {0, 0, 0, 0}},
    // Words that texts with markup use, also those of a server
    {"white", {1, 1, 1, 1}},
    {"red", {1, 0, 0, 1}},
    {"green", {0, 0.5f, 0, 1}},
    {"blue", {0, 0, 1, 1}},
    {"yellow", {1, 0.92156863f, 0.015686275f, 1}},
    {"orange", {1, 0.65f, 0, 1}},
    {"lime", {0, 1, 0, 1}},
    {"cyan", {0, 1, 1, 1}},
};

inline constexpr float kRadius = 10;
inline constexpr float kTextSize = 26;
inline constexpr float kTitleSize = 36;
inline constexpr float kRowHeight = 64;  // comfortable under a thumb
inline constexpr float kGap = 12;

}  // namespace engine::theme
