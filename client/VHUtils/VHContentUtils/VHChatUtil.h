#pragma once

#include "client/VHDefine/E_CHAT_TYPE.h"

struct VHChatUtil {
  // The lowest level that may write to the channel in this world.
  static int GetChatLimitLevel(int serverIndex, VHEnum::E_CHAT_TYPE chatType);
  static constexpr bool IsWorldZoneChatType(VHEnum::E_CHAT_TYPE chatType) {
    return chatType == VHEnum::E_CHAT_TYPE::COUNTRY;
  }
};
