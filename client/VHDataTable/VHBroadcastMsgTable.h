#pragma once

#include "client/VHDataTable/RowMap.h"

// Where each kind of world notice is shown.
struct VH_BROADCAST_MSG_DATA {
  int mIndex = 0;            // of VHEnum::E_BRODCAST_MSG_TYPE
  bool mShowTitle = false;   // as a banner
  bool mShowChat = false;    // as a line of the chat
  bool mShowCommon = false;  // in a message box
  int mMessageIndex = 0;     // string id
};

class VHBroadcastMsgTable {
 public:
  static const TableFile<VH_BROADCAST_MSG_DATA> File;

  static void Setup();
  static bool TRY_GET_BROADCAST_MESSAGE_DATA(int index, const VH_BROADCAST_MSG_DATA*& data) {
    return _BroadcastMsgDataDic.TryGet(index, data);
  }

 private:
  static RowMap<VH_BROADCAST_MSG_DATA> _BroadcastMsgDataDic;
};
