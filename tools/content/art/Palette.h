#pragma once

#include "engine/base/Math.h"

// The colours that all pictures and figures share.
namespace palette {

inline constexpr auto kInk = engine::Color::Rgb(0x1B2030), kLacquer = engine::Color::Rgb(0x1C1412),
                      kWhite = engine::Color::Rgb(0xF7F3E8), kPaper = engine::Color::Rgb(0xEEDDB8),
                      kSteel = engine::Color::Rgb(0xC9D3DE), kIron = engine::Color::Rgb(0x7D8B9C),
                      kStone = engine::Color::Rgb(0x9A958A), kGold = engine::Color::Rgb(0xF2B84B),
                      kWood = engine::Color::Rgb(0x96613B), kLeather = engine::Color::Rgb(0xB9794A),
                      kSkin = engine::Color::Rgb(0xEBC09A), kRed = engine::Color::Rgb(0xD9534A),
                      kOrange = engine::Color::Rgb(0xEE8A3C), kGreen = engine::Color::Rgb(0x5BB56A),
                      kLeaf = engine::Color::Rgb(0x4E8F4B), kTeal = engine::Color::Rgb(0x3FA9A5),
                      kBlue = engine::Color::Rgb(0x4F8FD9), kSky = engine::Color::Rgb(0x9CCBEA),
                      kViolet = engine::Color::Rgb(0x9B6BD3), kRose = engine::Color::Rgb(0xE58BAA);

// Of the three tribes, from 0.
inline constexpr engine::Color kTribes[] = {kBlue, kViolet, kRed};
// Of the four grades of items, from 0: those of the frames that the client draws around them.
inline constexpr engine::Color kGrades[] = {engine::Color::Rgb(0x8D8578), kGreen,
                                            engine::Color::Rgb(0xC99A2E), kViolet};

}  // namespace palette
