/*
 * Drives the weapon collection dialog as a player would and plays the server's part as well. The
 * rig loads three sets and clears the avatar's collection; the case then fills inventory slots,
 * opens the dialog, enrolls items by message and checks both the request sent and the rows shown
 * after the replies. The avatar's own data changes through those replies, so the collection reply
 * goes out before the one that confirms the registration.
 */
#include "client/VHDataTable/VHWeaponCollectionDataTable.h"
#include "client/VHUI/VHUIGame/VHUICollectItem/VHUICollectItemDlg.h"
#include "tests/client/VHUI/VHUIGame/VHUIInventory/InventoryRig.h"

namespace {

struct CollectionRig : InventoryRig {
  CollectionRig() {
    rules.Load<VHUIAssetDataTable>({{340, "collection", "ui@layout"}});
    const auto set = [](int index, int tribe, std::array<int, 6> items) {
      VH_WEAPON_COLLECTION_DATA row{.mIndex = index, .mTitle = 1, .mCollectionInfo = {tribe, 1}};
      std::ranges::copy(items, row.mListInfo);
      row.mBonusRate[0] = 50;
      return row;
    };
    // The first two sets count for the player and the third does not, which is why the dialog's
    // total reads 0/2 and not 0/3.
    rules.Load<VHWeaponCollectionDataTable>({set(1, 3, {kRing}),
                                             set(2, kTribe - 1, {kSword, kDivineSword}),
                                             set(3, 0, {kSword})});  // of another tribe
    rules.avatar.mWeaponCollection = {};
  }
  VHUICollectItemDlg& Open() {
    auto* dlg = dynamic_cast<VHUICollectItemDlg*>(scene->OpenDlgBox(VHEnum::E_DLG_ID::COLLECTION));
    REQUIRE(dlg);
    Frame();
    return *dlg;
  }
  // The slot here is the place within the set, not the inventory slot. The item sent along is a
  // blank one, so the request has to be built from the place alone.
  void Enroll(int slot) {
    ITEM_FACTOR item;
    VHRefMessenger1<int, ITEM_FACTOR>::Broadcast(VHMsgID::UI_ITEM_COLLECT_ENROLL_OK, slot, item);
  }
  std::string Asked() { return Sent<3>(VHRequestID::T_REGISTER_WEAPON_COLLECTION); }
};

}  // namespace

TEST_CASE_FIXTURE(CollectionRig, "an item goes into its set once, and completes it") {
  Put(7, kSword);
  Put(9, kDivineSword);
  VHUICollectItemDlg& dlg = Open();
  CHECK(dlg.ColletionRatioLabel2->Get() == "0/2");
  const auto first = [&] { return dlg.Scroller->RowShown<VHUIItemCollection>(0); };
  CHECK(first()->CollectionItem[1]->NewMarkImage->IsActive());  // what can be filled comes first
  first()->CollectionItem[0]->ThisButton->onClick();
  CHECK(dlg.ItemInfoPopup->IsActive());
  Enroll(0);
  // Set 2, inventory slot 7, place 0: the dialog has found the slot that holds the wanted sword by
  // itself.
  CHECK(Asked() == "2 7 0");
  Put(7, 0, 0);
  Reply(VHPacketID::R_WEAPON_COLLECTION, 0, 2, 0);
  Reply(VHPacketID::R_REGISTER_WEAPON_COLLECTION_OK, 0);
  CHECK(first()->CollectionItem[0]->CompleteEffect->IsActive());
  Enroll(0);  // there already
  CHECK(Asked().empty());

  Enroll(1);  // a valuable one: the player is asked
  CHECK(Asked().empty());
  scene->MsgBoxParent->GetComponentInChildren<VHUIMsgBox_YesNo>()->YesBtn->onClick();
  CHECK(Asked() == "2 9 1");
  Reply(VHPacketID::R_WEAPON_COLLECTION, 0, 2, 1);
  Reply(VHPacketID::R_REGISTER_WEAPON_COLLECTION_OK, 0);
  CHECK(dlg.ColletionRatioLabel2->Get() == "1/2");
  CHECK(scene->TouchBlockObj->IsActive());
  CHECK(first()->Effect->IsActive());  // where it stands; the order changes behind it
  dlg.Close(0);                        // in the middle of the celebration
  Run(0.1);
  // The touch block went up when the set was completed. Closing has to lift it, or the screen
  // would stay blocked with no dialog left to end the effect.
  CHECK_FALSE(scene->TouchBlockObj->IsActive());
}
