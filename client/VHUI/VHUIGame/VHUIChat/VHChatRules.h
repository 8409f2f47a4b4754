#pragma once

#include <optional>
#include <string>

#include "client/VHDefine/E_CHAT_TYPE.h"

// Why a line isn't sent. An empty text says nothing to the player.
struct VHChatRefusal {
  std::string Text;
  bool IsError = false;
  bool EmptiesField = false;
};

// Who says the same again and again on the normal channel has to be silent for a while, each time
// for longer.
class VHChatRepeatRule {
 public:
  // Nothing if the line may go out now (real time, in seconds).
  std::optional<VHChatRefusal> Check(const std::string& text, double now);
  void OnSent(const std::string& text, double now);

 private:
  VHChatRefusal Ban(double now);

  std::string _PrevChatMsg;  // without its blanks
  double _LastChatTime = 0;
  int _SameChatCount = 0;
  bool _IsChatBan = false;
  int _CurBanCount = 0;  // in the present run of growing bans
  double _ChatBanTime = 0, _ChatBanDuration = 0;
};

struct VHChatRules {
  struct Channel {
    int Name;      // string id
    int WireKind;  // of the messages on it
  };
  static const Channel& Of(VHEnum::E_CHAT_TYPE chatType);  // one of the six

  // Whether the player may speak there, and may say this. Banned words may be replaced in `text`.
  static std::optional<VHChatRefusal> Check(VHEnum::E_CHAT_TYPE chatType,
                                            const std::string& whisperTarget, std::string& text);
  // As much of a text as the request has room for, in whole letters.
  static std::string Cut(const std::string& text);
};
