/*
 * Makes the list of mails that the player can open, words their remaining time and sends the
 * request to take one. ListOf() filters and sorts, but each entry keeps its place in the mailbox
 * it was made from. Take() sends that place on, so a list is good only as long as the mailbox
 * keeps its order.
 */
#include "client/VHUI/VHUIGame/VHUIMail/VHMailBag.h"

#include <algorithm>

#include "client/VHDataTable/VHItemDataTable.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHUtils/VHContentUtils/VHInvenUtil.h"
#include "client/VHUtils/VHStringUtil.h"
#include "engine/base/Clock.h"
#include "engine/base/Format.h"

using engine::Format;

static ITEM_FACTOR ItemOf(const MAILBOX_FACTOR& mail) {
  // Filled by position, so the order has to follow the fields of ITEM_FACTOR.
  return {mail.mItemIndex,       mail.mItemDuplication, mail.mItemImprove,     mail.mItemMelt,
          mail.mItemSocketCount, mail.mItemSocketInfo,  mail.mItemRandomCount, mail.mItemRandomInfo,
          mail.mItemExperience,  mail.mItemUniqueNumber};
}

std::vector<UI_MAIL_INFO> VHMailBag::ListOf(std::span<const MAILBOX_FACTOR> mails) {
  std::vector<UI_MAIL_INFO> list;
  const std::int64_t now = engine::TheClock().UtcMilliseconds() / 1000;
  const std::string& me = VH_GLOBAL_DATA::CUR_AVATAR().mAvatarName;
  for (int i = 0; i < std::ssize(mails); ++i) {
    const MAILBOX_FACTOR& mail = mails[i];
    // Seconds, added up in 64 bits so that a late sending time plus a long limit can't overflow.
    const std::int64_t left = std::int64_t{mail.mSendTime} + mail.mLimitTime - now;
    const bool isMine = mail.mReceiver.empty() || mail.mReceiver == me;
    // A mail without a receiver is for the whole account and passes; one for another character
    // doesn't.
    if (left <= 0 || mail.mSender.empty() || !isMine || mail.mItemDuplication < 1) continue;
    const VH_ITEM_DATA* item = nullptr;
    // Index 0 means there is no item row to look up, and the entry gets a fixed name. Any other
    // index without a row drops the mail.
    if (mail.mItemIndex != 0 && !VHItemDataTable::TRY_GET_ITEM_DATA(mail.mItemIndex, item))
      continue;
    list.push_back({i, VHStringUtil::GetMailTitle(mail.mTitle, mail.mSender),
                    static_cast<int>(left / 60), mail.mSender,
                    mail.mReceiver.empty() ? ACCOUNT : CHARACTER, mail.mSendTime,
                    VHStringTable::Get(item ? item->mNameID : 11151_str), ItemOf(mail)});
  }
  // Newest first; mails of the same second keep their order in the mailbox.
  std::ranges::stable_sort(list, std::greater(), &UI_MAIL_INFO::SendTime);
  return list;
}

std::string VHMailBag::TimeText(int minutes) {
  constexpr int kDay = 1440;
  return VHStringTable::Get(11627_str) + "\n" +
         (minutes >= kDay ? Format(VHStringTable::Get(10344_str), minutes / kDay)
                          : Format(VHStringTable::Get(10351_str), minutes / 60) +
                                Format(VHStringTable::Get(10346_str), minutes % 60));
}

VHMailBag::E_TAKE VHMailBag::Take(const UI_MAIL_INFO& mail) {
  const ITEM_FACTOR& item = mail.itemfactor;
  const bool isMoney = item.mIndex <= 1 && item.mDuplication > 0;  // it needs no room
  const int slot =
      isMoney ? -1 : VHInvenUtil::GetAvailableSlotIndexInInven(item.mIndex, item.mDuplication);
  // For money -1 is the slot that is sent, for other items it means that no room was found.
  if (!isMoney && slot == -1) return BAG_FULL;
  return VH_NETWORK_OBJECT::Instance().T_MAILBOX_TO_INVENTORY(mail.Index, slot) ? SENT : NOT_SENT;
}
