/*
 * Plays the server against the mail and friend dialogs. A test fills the mailbox or the friend
 * list, opens a dialog, feeds it packets with Reply and compares what the client asked for with
 * Sent, which gives the request's fields as text and uses the record up, so a second look finds
 * nothing. The member record is shared by Mail and Box: Mail writes slots into it, and the dialog
 * sees them only after the next Box.
 */
#include "client/VHUI/VHUIGame/VHUIFriend/VHUIFriendDlg.h"
#include "client/VHUI/VHUIGame/VHUIMail/VHUIMailDlg.h"
#include "tests/client/VHUI/VHUIGame/VHUIInventory/InventoryRig.h"

namespace {

using State = VH_GLOBAL_DATA;
constexpr int kNow = 1'000'000, kHour = 3600;

struct MailRig : InventoryRig {
  G_MEMBER_INFO member;

  MailRig() {
    // The clock is set in milliseconds, while the mail times below are in seconds.
    engine::TheClock().SetUtc(kNow * std::int64_t{1000});
    rules.Load<VHUIAssetDataTable>({{60, "friend", "ui@layout"}, {140, "mail", "ui@layout"}});
    rules.avatar.mAvatarName = "Mira";
  }
  void Mail(int slot, int item, int count, const char* receiver = "", int sent = kNow) {
    MAILBOX_FACTOR& mail = member.mMailboxInfo[slot];
    mail.mSender = "Elder";
    mail.mReceiver = receiver;
    // The limit is a span counted from the send time: a mail sent at kNow - kHour with a limit of
    // kHour ends exactly at kNow and is already too late.
    mail.mSendTime = sent;
    mail.mLimitTime = kHour;
    mail.mItemIndex = item;
    mail.mItemDuplication = count;
  }
  template <class Dlg>
  Dlg& Open(VHEnum::E_DLG_ID id) {
    auto* dlg = dynamic_cast<Dlg*>(scene->OpenDlgBox(id));
    REQUIRE(dlg);
    Frame();
    return *dlg;
  }
  void Box() { Reply(VHPacketID::R_GET_MAILBOX_INFO_OK, 0, member); }
  std::string Taken() { return Sent<2>(VHRequestID::T_MAILBOX_TO_INVENTORY); }
};

}  // namespace

TEST_CASE_FIXTURE(MailRig, "mails that this character can take, the newest first") {
  Mail(0, 0, 500);
  Mail(1, kPotion, 3, "Mira", kNow + 5);
  Mail(2, kPotion, 3, "Somebody");
  Mail(3, kPotion, 3, "", kNow - kHour);  // too late
  Mail(4, kPotion, 0);
  Mail(5, 987'654, 1);  // nobody knows this item
  // 2'000'000'000 + 2'000'000'000 is past the int maximum of 2'147'483'647, so the end must be
  // reckoned in a wider type, or this mail would look expired.
  Mail(6, kSword, 1, "", 2'000'000'000);
  member.mMailboxInfo[6].mLimitTime = 2'000'000'000;  // an end that no int holds
  const auto list = VHMailBag::ListOf(member.mMailboxInfo);
  REQUIRE(list.size() == 3);
  CHECK(list[0].Index == 6);
  CHECK(list[1].Receiver == VHMailBag::CHARACTER);
  // Slot 0 comes last, being the oldest of slots 6, 1 and 0. Its 3600 seconds are given as 60
  // minutes.
  CHECK(list[2].RemainTime == 60);
}

TEST_CASE_FIXTURE(MailRig, "all mails are taken one by one, until the bag is full") {
  // Slots 1 to 99 are taken, so only bag slot 0 is left for the first sword.
  for (int slot = 1; slot < 100; ++slot) Put(slot, kSword);
  Mail(0, kSword, 1, "", kNow + 3);
  Mail(1, 0, 500, "", kNow + 2);
  Mail(2, kRing, 1, "", kNow + 1);
  auto& mail = Open<VHUIMailDlg>(VHEnum::E_DLG_ID::MAIL);
  Box();
  CHECK(mail._MailCountLabel->Get() == "3/50");
  mail._AllReceiveBtn->onClick();
  CHECK(Taken() == "0 0");
  // The sword reaches the bag before the answer. From here on there is no free slot, yet mail 1
  // can still be taken: its item 0 needs none and is asked for with bag slot -1.
  Put(0, kSword);
  for (int i = 0; i < 2; ++i) {
    member.mMailboxInfo[i] = {};
    Reply(VHPacketID::R_MAILBOX_TO_INVENTORY_OK, 0, i, 0);
    CHECK(Taken().empty());  // first the list
    Box();
    if (i == 0) CHECK(Taken() == "1 -1");
  }
  // The ring needs a slot, so the run ends here with a banner and leaves that mail in the box.
  CHECK(Taken().empty());
  CHECK(Banner() == "10388_!S|");
  CHECK(mail._MailCountLabel->Get() == "1/50");
  Reply(VHPacketID::R_NEW_MAIL_SIGNAL);
  CHECK(mail.IsActive());
}

TEST_CASE_FIXTURE(MailRig, "friends come and go in an open list") {
  rules.avatar.mFriendInfo[2] = "Sora";
  rules.avatar.mFriendInfo[5] = "Jun";
  auto& friends = Open<VHUIFriendDlg>(VHEnum::E_DLG_ID::FRIEND);
  CHECK(friends._FriendCountLabel->Get() == "2/30");
  // Rows follow the order of the friend slots: row 0 is Sora in slot 2, row 1 is Jun in slot 5.
  const auto row = [&](int index) {
    return friends._Scroller->RowShown<VHUIFriendCellView>(index);
  };
  CHECK_FALSE(row(0)->_WhisperBtn->IsActive());
  CHECK(Sent<3>(VHRequestID::T_COMMUNITY) == "14 0 0");
  Reply(VHPacketID::R_COMMUNITY_OK, 0, 14, 0, 0);
  const auto news = [&](int work, int slot, const char* name, int level) {
    Reply(VHPacketID::R_FRIEND_INFO, work, slot, wire::Name<42>(name), 1, std::array{1, 1}, level,
          wire::Name<42>(""), 0, 0);
  };
  news(5, 5, "Jun", 12);
  CHECK(row(1)->_UserLevelLabel->Get().starts_with("12"));
  CHECK(row(1)->_WhisperBtn->IsActive());

  row(0)->OnClickRemoveFriend();
  scene->MsgBoxParent->GetComponentInChildren<VHUIMsgBox_YesNo>()->YesBtn->onClick();
  // The request names the friend's slot, 2, and not the row, 0.
  CHECK(Sent<3>(VHRequestID::T_COMMUNITY) == "13 2 0");
  CHECK(row(1)->_UserLevelLabel->Get().starts_with("12"));  // the others stay as they are
  // The news shrinks the list while the removal is still unanswered; the answer that follows makes
  // the client ask for the list again.
  news(3, 2, "", 0);  // before the answer to the request itself
  CHECK(friends.IsActive());
  CHECK(friends._FriendCountLabel->Get() == "1/30");
  Reply(VHPacketID::R_COMMUNITY_OK, 0, 13, 0, 0);
  CHECK(Sent<3>(VHRequestID::T_COMMUNITY) == "14 0 0");
}
