#pragma once

#include <iterator>

// The pictures on the HUD's buttons and in its menu, in the order of their ids.
struct MenuIcon {
  const char* glyph;  // of the art's small drawings
  unsigned color;     // in place of its main one; 0: as it is drawn
};

constexpr MenuIcon kMenuIcons[] = {
    {"menu", 0},          {"bag", 0},  {"money bag", 0xD9534A},  // store
    {"letter", 0},        {"gift", 0}, {"scroll", 0},            // quests
    {"people", 0x9CCBEA},                                        // party
    {"book", 0},                                                 // skills
    {"hammer", 0},                                               // forge
    {"cauldron", 0},                                             // compose
    {"lotus", 0xE58BAA},                                         // breath training
    {"chest", 0},                                                // collection
    {"shield", 0x4F8FD9},                                        // guild
    {"heart", 0xE58BAA},                                         // friends
    {"tower", 0xF2B84B},                                         // tribe
    {"cup", 0},                                                  // rankings
    {"gold", 0},                                                 // auction
    {"ticket", 0},                                               // battle pass
    {"gem", 0},                                                  // special shop
    {"sun", 0xF2B84B},                                           // awaken
    {"gear", 0},                                                 // options
    {"star", 0xF2B84B},                                          // events
    {"twin swords", 0},                                          // battles
};

constexpr int kFirstMenuIcon = 650001, kNumMenuIcons = std::size(kMenuIcons);
