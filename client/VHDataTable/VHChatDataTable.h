#pragma once

#include "client/VHDataTable/RowMap.h"

// The level needed to speak on each channel, by world server.
struct VH_CHAT_DATA {
  int mIndex = 0;
  int mNormalChat = 0;
  int mTradeChat = 0;
  int mTribeChat = 0;
  int mPartyChat = 0;
  int mGuildChat = 0;
  int mAlianceChat = 0;
  int mWisperChat = 0;
};

class VHChatDataTable {
 public:
  static const TableFile<VH_CHAT_DATA> File;

  static void Setup();
  static bool TRY_GET_CHAT_DATA(int index, const VH_CHAT_DATA*& data) {
    return _ChatDataDic.TryGet(index, data);
  }

 private:
  static RowMap<VH_CHAT_DATA> _ChatDataDic;
};
