/*
 * Decides whether a chat line may go out. VHChatRules::Check tests the channel, the level and the
 * words, and Cut shortens the text to a byte limit. VHChatRepeatRule holds state between lines:
 * Check compares a line with the last one given to OnSent, so OnSent has to follow each line that
 * goes out, and repeats lead to Ban.
 */
#include "client/VHUI/VHUIGame/VHUIChat/VHChatRules.h"

#include <algorithm>

#include "client/VHDataTable/VHContentDataTable.h"
#include "client/VHDefine/VHPPK.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHUtils/VHContentUtils/VHChatUtil.h"
#include "client/VHUtils/VHContentUtils/VHPCUtil.h"
#include "client/VHUtils/VHContentUtils/VHTribeUtil.h"
#include "client/VHUtils/VHContentUtils/VHZoneUtil.h"
#include "client/VHUtils/VHStringUtil.h"
#include "engine/base/DateTime.h"
#include "engine/base/Format.h"
#include "engine/base/TextBreaks.h"
#include "engine/services/Preferences.h"

using engine::Format;
using enum VHEnum::E_CHAT_TYPE;
using State = VH_GLOBAL_DATA;

static std::string Text(int id) {
  return VHStringTable::Get(id);
}

static std::string WithoutBlanks(std::string text) {
  std::erase(text, ' ');
  return text;
}

// ---- Repeating oneself

static std::string WaitText(int seconds) {
  // 90 seconds are given as 1 and 30; below a minute the number stands before its unit.
  return seconds >= 60 ? Format(Text(10510_str), seconds / 60, seconds % 60)
                       : Format("{0}{1}", seconds, Text(10260_str));
}

std::optional<VHChatRefusal> VHChatRepeatRule::Check(const std::string& text, double now) {
  constexpr double kTooSoon = 10;
  constexpr int kWarnings = 3;  // the last one is a ban
  if (_IsChatBan) {
    const double left = _ChatBanDuration - (now - _ChatBanTime);
    if (left >= 0) return VHChatRefusal{Format(Text(10511_str), WaitText(static_cast<int>(left)))};
    _IsChatBan = false;
    // Forgetting the old line lets the player say it again after the ban without it counting as a
    // repeat.
    _PrevChatMsg.clear();
  }
  // Blanks don't make a line new: "a b" equals "ab". A different line leaves the count alone until
  // OnSent clears it.
  if (WithoutBlanks(text) != _PrevChatMsg) return std::nullopt;
  // Within ten seconds a repeat is refused but not counted, and the time isn't moved, so hasty
  // tapping doesn't lead to a ban.
  if (now - _LastChatTime <= kTooSoon) return VHChatRefusal{Text(10512_str), false, true};
  // A counted repeat is refused as well and starts another ten seconds. The first two warn, the
  // third bans.
  _LastChatTime = now;
  if (++_SameChatCount >= kWarnings) return Ban(now);
  return VHChatRefusal{Format(Text(10514_str), _SameChatCount), false, true};
}

VHChatRefusal VHChatRepeatRule::Ban(double now) {
  constexpr int kLongest = 3600;
  _IsChatBan = true;
  _ChatBanTime = now;
  // The count rises first, so bans last 60, 120, 240, 480, 960 and 1920 seconds. The seventh would
  // be 3840: it is cut to 3600 and the run starts over at 60.
  const int duration = 30 << ++_CurBanCount;
  _ChatBanDuration = std::min(duration, kLongest);
  if (duration >= kLongest) _CurBanCount = 0;

  engine::Preferences& kept = engine::ThePreferences();
  // The avatar's name is part of the key, so characters on one device keep separate bans.
  const auto key = [](const auto& name) {
    return Format("{0}_{1}", name, State::CUR_AVATAR().mAvatarName);
  };
  const auto today = engine::DateTime::Now();
  const auto second = static_cast<long>(today.TimeOfDay().count() / 1000);
  kept.SetString(key(VHPPK::CHAT_BAN_TIME),
                 Format("{0}-{1:D2}-{2:D2} {3:D2}:{4:D2}:{5:D2}", today.Year(), today.Month(),
                        today.Day(), second / 3600, second / 60 % 60, second % 60));
  // Saved after the possible return to 0, so the stored count matches the one in memory.
  kept.SetInt(key(VHPPK::CHAT_BAN_COUNT), _CurBanCount);
  kept.SetFloat(key(VHPPK::CHAT_BAN_DURATION), static_cast<float>(_ChatBanDuration));
  return {Format(Text(10513_str), std::exchange(_SameChatCount, 0)), false, true};
}

void VHChatRepeatRule::OnSent(const std::string& text, double now) {
  _PrevChatMsg = WithoutBlanks(text);
  _LastChatTime = now;
  _SameChatCount = 0;
}

// ---- Channels and texts

const VHChatRules::Channel& VHChatRules::Of(VHEnum::E_CHAT_TYPE chatType) {
  // Indexed by the value of the channel, so the rows must keep the order of the enum.
  static constexpr Channel kChannels[] = {{11434_str, 1}, {11304_str, 4},  {11229_str, 5},
                                          {11333_str, 3}, {11404_str, 11}, {98200_str, 12}};
  return kChannels[static_cast<int>(chatType)];
}

std::optional<VHChatRefusal> VHChatRules::Check(VHEnum::E_CHAT_TYPE chatType,
                                                const std::string& whisperTarget,
                                                std::string& text) {
  const G_AVATAR_INFO& me = State::CUR_AVATAR();
  const auto error = [](int id) { return VHChatRefusal{Text(id), true}; };
  if (chatType == PARTY && me.mPartyName.empty()) return error(10508_str);
  if (chatType == GUILD && me.mGuildName.empty()) return error(10509_str);
  if (chatType == WHISPER && whisperTarget.empty()) return error(10507_str);
  // Whispering to oneself is dropped silently: the refusal has no text, and the field keeps what
  // was typed.
  if (chatType == WHISPER && whisperTarget == me.mAvatarName) return VHChatRefusal{};
  if (chatType == TRIBE && !VHTribeUtil::IsTribeMaster() && !VHTribeUtil::IsTribeSubMaster())
    return error(12708_str);
  if (chatType == COUNTRY && !VHZoneUtil::IsWorldWarZone()) return VHChatRefusal{Text(96019_str)};

  const int limit = VHChatUtil::GetChatLimitLevel(State::SelectedServerNumber, chatType);
  if (me.mLevel < limit)
    return VHChatRefusal{Format(Text(12486_str), VHPCUtil::GetLevelText(limit)), false, true};

  // In a world war zone the words aren't looked at; the channel and level rules above still hold
  // there.
  if (VHZoneUtil::IsWorldWarZone()) return std::nullopt;
  // With this content active, banned words are replaced in the caller's text and the line passes,
  // so the caller must send the changed text. Otherwise one such word refuses the line.
  if (VHContentDataTable::IS_CONTENT_ACTIVE(VH_CONTENT_KEY::_331))
    text = VHStringUtil::SwapBanWord(text);
  else if (VHStringUtil::CheckBanWord(text))
    return VHChatRefusal{Text(100675_str)};
  return std::nullopt;
}

std::string VHChatRules::Cut(const std::string& text) {
  // Counted in bytes, not letters: 40 letters of three bytes are 120 bytes, and stepping back
  // letter by letter ends at 99 bytes, or 33 letters, with none split.
  constexpr std::size_t kMostBytes = 100;
  std::size_t end = text.size();
  while (end > kMostBytes) end = engine::PreviousLetter(text, end);
  return text.substr(0, end);
}
