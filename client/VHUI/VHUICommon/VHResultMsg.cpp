/*
 * Turns the result of a request into a text and a way to show it, with one constant table per kind
 * of request. Show walks the given table from the top, takes the first row that fits, formats the
 * result into its text and passes that to the current scene. The same number means different
 * things in different tables, so the caller must pass the one that belongs to its request.
 */
#include "client/VHUI/VHUICommon/VHResultMsg.h"

#include "client/VHApp/VHApp.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHUI/VHUICommon/VHUIScene.h"
#include "engine/base/Format.h"

namespace {

using R = VHResultMsg;
using ID = VHStrID;

// The ANY_OTHER row has to stay last, as Show stops at the first match and would never reach rows
// below it.
constexpr R kPatch[] = {
    {1, R::CRITICAL_BOX, ID::NET_ERR_SYSTEM},         {2, R::CRITICAL_BOX, ID::NET_ERR_NETWORK},
    {3, R::CRITICAL_BOX, ID::NET_ERR_MAINTENANCE},    {4, R::UPDATE_BOX, ID::NET_ERR_VERSION},
    {5, R::CRITICAL_BOX, ID::NET_ERR_NETWORK},        {6, R::CRITICAL_BOX, ID::NET_ERR_NO_SERVER},
    {R::ANY_OTHER, R::CRITICAL_BOX, ID::LOCAL_ERROR},
};

// Result 14 has no row of its own and ends at NET_ERR_UNKNOWN.
constexpr R kLoad[] = {
    {1, R::BANNER, ID::NET_ERR_MAINTENANCE},
    {2, R::UPDATE_BOX, ID::NET_ERR_VERSION},
    {3, R::BANNER, ID::NET_ERR_TOO_MANY_USERS},
    {4, R::CRITICAL_BOX, ID::NET_ERR_INVALID_ACCOUNT},
    {5, R::CRITICAL_BOX, ID::NET_ERR_DELETED_ACCOUNT},
    {6, R::CRITICAL_BOX, ID::NET_ERR_UNVERIFIED_ACCOUNT},
    {7, R::CRITICAL_BOX, ID::NET_ERR_WRONG_PASSWORD},
    {8, R::BANNER, ID::NET_ERR_LIMITED_ACCOUNT},
    {9, R::BANNER, ID::NET_ERR_UNUSABLE_ACCOUNT},
    {10, R::CRITICAL_BOX, ID::NET_ERR_CONNECTED_ACCOUNT},
    {11, R::BANNER, ID::NET_ERR_SYSTEM},
    {12, R::BANNER, ID::NET_ERR_CHECKING_ACCOUNT},
    {13, R::BANNER, ID::NET_ERR_INVALID_IP},
    {R::ANY_OTHER, R::CRITICAL_BOX, ID::NET_ERR_UNKNOWN},
};

constexpr R kZone1[] = {
    {1, R::ERROR_BANNER, ID::NET_ERR_NO_ZONE_TO_MOVE},
    {2, R::ERROR_BANNER, ID::NET_ERR_LIMITED_NUM_PLAYERS},
    {3, R::ERROR_BANNER, ID::NET_ERR_CAN_NOT_HANDLE},
    {4, R::ERROR_BANNER, ID::NET_ERR_GUARD_MONSTER_EXIST},
    {R::ANY_OTHER, R::ERROR_BANNER, ID::NET_ERR_NETWORK},
};

// The next two tables share three of these texts, but not always under the same result: kNameTaken
// is 3 for a new character and 2 for a change.
constexpr int kBannedName = 100091_str, kNoFreeSlot = 100092_str, kNameTaken = 100093_str,
              kRefused = 100012_str;

constexpr R kCreateAvatar[] = {
    {1, R::ERROR_BANNER, kBannedName},
    {2, R::ERROR_BANNER, kNoFreeSlot},
    {3, R::ERROR_BANNER, kNameTaken},
    {R::ANY_OTHER, R::ERROR_BANNER, kRefused},
};

// There is no ANY_OTHER row here, so a result of 4 stays silent.
constexpr R kChangeAvatar[] = {
    {1, R::ERROR_BANNER, kBannedName},
    {2, R::ERROR_BANNER, kNameTaken},
    {3, R::ERROR_BANNER, kRefused},
};

}  // namespace

// The spans own nothing; they point at the arrays above, which last for the whole run.
const std::span<const VHResultMsg> VHResultMsg::PATCH = kPatch, VHResultMsg::LOAD = kLoad,
                                   VHResultMsg::ZONE_1 = kZone1,
                                   VHResultMsg::CREATE_AVATAR = kCreateAvatar,
                                   VHResultMsg::CHANGE_AVATAR = kChangeAvatar;

void VHResultMsg::Show(std::span<const VHResultMsg> table, int result) {
  VHUIScene* scene = VHUIScene::Current();
  // Success has to leave before the loop, or it would match an ANY_OTHER row and be shown as an
  // error.
  if (!scene || result == 0) return;
  for (const VHResultMsg& row : table) {
    if (row.result != result && row.result != ANY_OTHER) continue;
    const std::string text = engine::Format(VHStringTable::Get(row.textID), result);
    switch (row.form) {
      case BANNER:
        return scene->ShowCommonMsg(text);
      case ERROR_BANNER:
        return scene->ShowErrorMsg(text);
      case UPDATE_BOX:
        scene->OpenOKMsgBox(text, 0, [](VHUIMsgBox&, int) { VHApp::GotoStorePage(); });
        return;
      case CRITICAL_BOX:
        return scene->OpenCriticalErrorMsgBox(text);
    }
  }
}
