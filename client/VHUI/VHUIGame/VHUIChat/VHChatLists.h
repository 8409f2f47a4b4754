#pragma once

#include <array>
#include <cstdint>
#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "client/VHDefine/E_CHAT_TYPE.h"

// The last lines of a channel, the oldest first. Their places are made once and used again.
class VHChatList {
 public:
  static constexpr int MAX_SIZE = 200;

  struct ListItem {
    std::int64_t Number = 0;  // counts all lines of the process: their order across channels
    std::string ChatMsg;      // with markup
  };

  void Add(std::string_view chatMsg, std::int64_t number);  // a full list forgets its oldest line
  void Clear() { _Head = _Count = 0; }
  int Count() const { return _Count; }
  const ListItem& operator[](int index) const { return _ListItem[(_Head + index) % MAX_SIZE]; }

 private:
  std::vector<ListItem> _ListItem = std::vector<ListItem>(MAX_SIZE);
  int _Head = 0, _Count = 0;
};

// A few lines that the window lists as one entry.
struct VHChatData {
  std::string ChatText;
  int ChatCount = 0;
  float CellSize = 0;  // 0: the window has yet to measure it
};

// What was said: by channel, and as one list of the channels that are shown. It outlives windows and
// zones.
class VHChatLists {
 public:
  static constexpr int MAX_CHAT_DATA_COUNT = 40, CHAT_COUNT_PER_DATA = 5;
  using IsShown = std::function<bool(VHEnum::E_CHAT_TYPE)>;

  void Add(VHEnum::E_CHAT_TYPE chatType, std::string_view line, bool isShown);
  void Rebuild(const IsShown& isShown);
  void Clear();

  const VHChatList& Shown() const { return _Shown; }
  // In groups; the first is empty and only fills the window above the lines.
  std::vector<VHChatData>& Groups() { return _Groups; }

 private:
  void Append(std::string_view line);
  void ClearShown();

  std::array<VHChatList, static_cast<std::size_t>(VHEnum::E_CHAT_TYPE::MAX)> _Typed;
  VHChatList _Shown;
  std::vector<VHChatData> _Groups{1};
  std::int64_t _LastNumber = 0;
};
