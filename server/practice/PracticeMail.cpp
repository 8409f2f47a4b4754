// The mails of an account. Each character has a box of its own, and sees those to all of them, too.
#include <algorithm>

#include "server/practice/PracticeGame.h"

using ID = VHPacketID;

static constexpr int kPlaces = 50;

static int Now() {
  return static_cast<int>(engine::TheClock().UtcMilliseconds() / 1000);
}

static bool IsFor(const MAILBOX_FACTOR& mail, const std::string& name) {
  return mail.mReceiver.empty() || mail.mReceiver == name;
}

// Taken, or past its time. The place stays until another mail comes, for a client counts by places.
static bool IsGone(const MAILBOX_FACTOR& mail) {
  return mail.mSender.empty() || std::int64_t{mail.mSendTime} + mail.mLimitTime <= Now();
}

// Whose place another mail to that character may take.
static bool IsFree(const MAILBOX_FACTOR& mail, const std::string& name) {
  return mail.mReceiver == name && IsGone(mail);
}

static bool HasRoom(const std::vector<MAILBOX_FACTOR>& mails, const std::string& name, int count) {
  const auto stays = [&](const auto& mail) { return IsFor(mail, name) && !IsFree(mail, name); };
  return std::ranges::count_if(mails, stays) + count <= kPlaces;
}

bool PracticeGame::CheckRoomForMail(int count) {
  const bool has_room = HasRoom(mails, Avatar().mAvatarName, count);
  if (!has_room) Send(ID::R_NEW_MAIL_SIGNAL);
  return has_room;
}

bool PracticeGame::SendMail(const std::string& title, const ITEM_FACTOR& item, std::string to) {
  constexpr int kMonth = 30 * 86'400;
  if (to.empty()) to = Avatar().mAvatarName;
  if (!HasRoom(mails, to, 1)) return false;
  auto place = std::ranges::find_if(mails, [&](const auto& mail) { return IsFree(mail, to); });
  if (place == mails.end()) place = mails.emplace(place);
  *place =
      MAILBOX_FACTOR({"Orvanel", title, Now(), kMonth, to, item.mIndex, item.mDuplication,
                      item.mImprove, item.mMelt, item.mSocketCount, item.mSocketInfo,
                      item.mRandomCount, item.mRandomInfo, item.mExperience, item.mUniqueNumber});
  if (to == Avatar().mAvatarName) Send(ID::R_NEW_MAIL_SIGNAL);
  return true;
}

// At the character select, the mails of all are told.
bool PracticeGame::Sees(const MAILBOX_FACTOR& mail) const {
  return !zone || IsFor(mail, Avatar().mAvatarName);
}

bool PracticeGame::HasMail() const {
  return std::ranges::any_of(mails, [&](const auto& mail) { return Sees(mail) && !IsGone(mail); });
}

// Only while no client counts by their places.
void PracticeGame::DropGoneMail() {
  std::erase_if(mails, IsGone);
}

G_MEMBER_INFO PracticeGame::MemberWithMail() const {
  G_MEMBER_INFO told = member;
  auto place = told.mMailboxInfo.begin();
  for (const MAILBOX_FACTOR& mail : mails)
    if (Sees(mail) && place != told.mMailboxInfo.end()) *place++ = mail;
  return told;
}

MAILBOX_FACTOR* PracticeGame::MailAt(int place) {
  for (MAILBOX_FACTOR& mail : mails)
    if (Sees(mail) && place-- == 0) return IsGone(mail) ? nullptr : &mail;
  return nullptr;
}
