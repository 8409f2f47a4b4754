#pragma once

#include <span>
#include <string>
#include <vector>

#include "client/VHGlobalData/AvatarRecords.h"

// One mail as the player sees it.
struct UI_MAIL_INFO {
  int Index = 0;  // among the account's mails
  std::string Title;
  int RemainTime = 0;  // whole minutes
  std::string SenderName;
  int Receiver = 0;
  int SendTime = 0;
  std::string ItemName;
  ITEM_FACTOR itemfactor;
};

struct VHMailBag {
  enum E_RECEIVER { CHARACTER = 1, ACCOUNT = 2 };

  // What this character can still take out of them, the newest first.
  static std::vector<UI_MAIL_INFO> ListOf(std::span<const MAILBOX_FACTOR> mails);
  static std::string TimeText(int minutes);

  enum E_TAKE { NOT_SENT, SENT, BAG_FULL };
  static E_TAKE Take(const UI_MAIL_INFO& mail);  // asks for what is in it
};
