/*
 * Keeps chat lines in a ring for each channel and in one merged list, which is also cut into
 * groups for the window. Add numbers hidden lines too, so that Rebuild can merge the channels in
 * spoken order when the choice changes.
 */
#include "client/VHUI/VHUIGame/VHUIChat/VHChatLists.h"

#include <algorithm>

using VHEnum::E_CHAT_TYPE;

void VHChatList::Add(std::string_view chatMsg, std::int64_t number) {
  // In a full ring this is the oldest place, which is overwritten before _Head moves on.
  ListItem& place = _ListItem[(_Head + _Count) % MAX_SIZE];
  place.Number = number;
  place.ChatMsg = chatMsg;
  if (_Count < MAX_SIZE)
    ++_Count;
  else
    _Head = (_Head + 1) % MAX_SIZE;
}

void VHChatLists::Add(E_CHAT_TYPE chatType, std::string_view line, bool isShown) {
  _Typed[static_cast<std::size_t>(chatType)].Add(line, ++_LastNumber);
  if (!isShown) return;
  _Shown.Add(line, _LastNumber);
  Append(line);
}

void VHChatLists::Append(std::string_view line) {
  // Group 0 is the empty spacer, so real text starts at group 1 and the oldest text is erased
  // there. Forty groups thus hold at most 39 times 5, or 195 lines.
  if (_Groups.size() < 2 || _Groups.back().ChatCount >= CHAT_COUNT_PER_DATA) {
    _Groups.emplace_back();
    if (_Groups.size() > MAX_CHAT_DATA_COUNT) _Groups.erase(_Groups.begin() + 1);
  }
  VHChatData& last = _Groups.back();
  if (last.ChatCount++ > 0) last.ChatText += '\n';
  last.ChatText += line;
  last.CellSize = 0;
}

void VHChatLists::Rebuild(const IsShown& isShown) {
  ClearShown();
  std::vector<const VHChatList::ListItem*> lines;
  for (int channel = 0; channel < static_cast<int>(E_CHAT_TYPE::MAX); ++channel) {
    const VHChatList& typed = _Typed[channel];
    if (!isShown(static_cast<E_CHAT_TYPE>(channel))) continue;
    for (int i = 0; i < typed.Count(); ++i) lines.push_back(&typed[i]);
  }
  std::ranges::sort(lines, {}, [](const auto* line) { return line->Number; });
  // Several channels can yield more than one ring holds; the newest 200 stay.
  if (lines.size() > VHChatList::MAX_SIZE)
    lines.erase(lines.begin(), lines.end() - VHChatList::MAX_SIZE);
  for (const auto* line : lines) {
    _Shown.Add(line->ChatMsg, line->Number);
    Append(line->ChatMsg);
  }
}

void VHChatLists::Clear() {
  for (VHChatList& typed : _Typed) typed.Clear();
  ClearShown();
}

void VHChatLists::ClearShown() {
  _Shown.Clear();
  _Groups.assign(1, {});
}
