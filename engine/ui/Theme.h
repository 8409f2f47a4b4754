#pragma once

#include "engine/base/Math.h"

// The colours and measures that all screens share: dark ink, pale text, one accent.
namespace engine::theme {

inline constexpr Color kInk = Color::Rgb(0x0E1219);
inline constexpr Color kPanel = Color::Rgb(0x19202C);
inline constexpr Color kRaised = Color::Rgb(0x2A3547);
inline constexpr Color kLine = Color::Rgb(0x44536B);
inline constexpr Color kText = Color::Rgb(0xEEF2F8);
inline constexpr Color kDim = Color::Rgb(0x9AA8BF);
inline constexpr Color kAccent = Color::Rgb(0xE9B44C);
inline constexpr Color kOnAccent = Color::Rgb(0x211703);
inline constexpr Color kDanger = Color::Rgb(0xE25C54);
inline constexpr Color kHarm = Color::Rgb(0xA83A36);  // a button that destroys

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
