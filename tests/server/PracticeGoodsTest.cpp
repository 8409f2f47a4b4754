/*
 * Checks what goods do for one character on a practice server: using them, paying with them, and
 * getting them by mail. The Goods fixture loads the tables, fits the realm to them, creates a hero
 * and enters a zone. Its cases then call the game or hand it requests, and look at the bag, the
 * mails or the saved state. The longest one collects the obtainable items, uses each on the
 * server, and compares that with what the client would offer. The last case goes through real
 * client connections instead.
 */
#include <doctest/doctest.h>

#include <filesystem>
#include <set>

#include "client/VHDataTable/VHAccumulatePayInfoDataTable.h"
#include "client/VHDataTable/VHAttendCheckDataTable.h"
#include "client/VHDataTable/VHBattlePassDataTable.h"
#include "client/VHDataTable/VHEventComposeDataTable.h"
#include "client/VHDataTable/VHEventDataTable.h"
#include "client/VHDataTable/VHGachaDataTable.h"
#include "client/VHDataTable/VHQuestDataTable.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHUtils/VHContentUtils/VHComposeUtil.h"
#include "client/VHUtils/VHContentUtils/VHEventUtil.h"
#include "client/VHUtils/VHContentUtils/VHItemUse.h"
#include "client/VHUtils/VHContentUtils/VHItemUtil.h"
#include "engine/base/Log.h"
#include "server/practice/Bag.h"
#include "tests/server/WireClient.h"

namespace {

using Sort = VHEnum::E_ITEM_SORT;

// The network stands before the server, which is built from it, and the game is a reference into
// that server. The order of the members therefore matters.
struct Goods {
  const engine::LogCapture log;
  engine::MemoryNetwork network;
  PracticeServer server{network, {.password = "pass"}};
  PracticeGame& game = server.game;

  Goods() {
    LoadTables(std::filesystem::read_symlink("/proc/self/exe").parent_path() / "../content");
    // Needs the loaded tables, and comes before the avatar is created.
    server.realm.FitToTables();
    Ask(VHRequestID::T_CREATE_AVATAR, 1, wire::Utf8<61>("Hero"), 1, 1, 1, 1, 1);
    game.zone_number = 1;
    REQUIRE(game.EnterZone());
  }
  // Writes the fields in the order given and calls the handler directly, so the answer is complete
  // on return and no frame has to run. The types of the arguments decide the bytes, so they must
  // match what the request expects.
  template <typename... F>
  void Ask(VHRequestID id, const F&... fields) {
    std::string request;
    wire::Append(request, fields...);
    game.Handle(id, wire::Reader(request));
  }
  // Adds up the stacks in all slots, not the number of slots.
  int Count(int item) {
    int count = 0;
    for (const ITEM_FACTOR& each : game.Avatar().mInventoryInfo)
      if (each.mIndex == item) count += each.mDuplication;
    return count;
  }
  int Mails(std::string_view title) {
    return static_cast<int>(std::ranges::count(game.mails, title, &MAILBOX_FACTOR::mTitle));
  }

  // All that a player can come by.
  std::set<int> Obtainable() {
    std::set<int> all;
    const auto& realm = server.realm;
    for (const auto& row : realm.silver_shop.mSHOP_SILVER_FACTOR) all.insert(row.sItemIndex);
    for (const auto& row : realm.gold_shop.mSHOP_GOLD_FACTOR) all.insert(row.sGetItem[0]);
    for (const auto& row : realm.point_shop.mSHOP_POINT_FACTOR) all.insert(row.sItemIndex[0]);
    for (const auto& row : realm.event_shop.mSHOP_EVENT_FACTOR) all.insert(row.sItemIndex[0]);
    for (const auto& listing : realm.market) all.insert(listing.tItemFactor.mIndex);
    for (const ITEM_FACTOR& item : game.Avatar().mInventoryInfo) all.insert(item.mIndex);
    for (const auto& row : VHEventDataTable::EventDataTable)
      all.insert(std::begin(row.mEventRewardItemIndex), std::end(row.mEventRewardItemIndex));
    for (const auto& row : VHEventComposeDataTable::EventComposeDataTable)
      all.insert(std::begin(row.mRewardItem), std::end(row.mRewardItem));
    for (const auto& row : VHAccumulatePayInfoDataTable::AccumulatePayInfoDataDic)
      for (const auto& reward : row.mReward) all.insert(reward[0]);
    const VH_ATTEND_CHECK_DATA* day;
    const VH_BATTLE_PASS_DATA* task;
    const VH_QUEST_DATA* quest;
    // The numbers may have gaps. Each pointer is read only after its lookup has succeeded.
    for (int i = 1; i < 1000; ++i) {
      if (VHAttendCheckDataTable::TRY_GET_ATTEND_CHECK_DATA(i, day))
        all.insert({day->mRewardItem_1[0], day->mRewardItem_2[0]});
      if (VHBattlePassDataTable::TRY_GET_BATTLE_PASS_DATA(i, task))
        all.insert({task->mPremiumRewars[0], task->mPremiumRewars[2]});
      // A reward is a pair of kind and value, and the value is taken as an item only for kind 6.
      if (VHQuestDataTable::TRY_GET_QUEST_DATA(i, quest))
        for (const auto& [kind, value] : quest->mReward)
          if (kind == 6) all.insert(value);
    }
    all.insert(VHComposeUtil::SkillMaterialResultItem);
    // Repeats until a round adds nothing: a box that can be had brings its contents, and these may
    // be boxes or materials that lead further. Zero as the first size makes sure of one round.
    for (std::size_t before = 0; before != all.size();) {  // and what comes of these
      before = all.size();
      for (const auto& box : VHGachaDataTable::GachaDataTable)
        if (all.contains(box.mUseItemIndex))
          all.insert(std::begin(box.mReward), std::end(box.mReward));
      // Walks over a copy, so that a round looks only at what was there when it began. What it
      // adds has its turn in the next.
      for (const int item : std::set(all))
        all.insert(VHComposeUtil::GetMaterialNextItemFactor(item).mIndex);
    }
    // Rows may hold 0 or 1 in a place for an item, and these are no goods to test.
    std::erase_if(all, [](int item) { return item <= 1; });
    return all;
  }
};

}  // namespace

TEST_CASE_FIXTURE(Goods, "whatever can be bought, found or made does something, or stays") {
  constexpr int kSlot = 50, kCount = 2, kRefiningEssence = 99672, kOpen = 2;
  // The client's choices further down get only the item as argument, so zone, world and avatar
  // have to be in its global data beforehand.
  VH_GLOBAL_DATA::Initialize();
  VH_GLOBAL_DATA::CUR_ZONE_NUMBER = 1;
  VH_GLOBAL_DATA::G_WORLD_INFO = server.realm.world;
  VH_GLOBAL_DATA::G_WORLD_INFO.mZone094TypeState.fill(kOpen);
  // Put back before each item, so that no use can help or hinder the next one.
  const G_AVATAR_INFO newcomer = game.Avatar();
  int used = 0;
  for (const int item : Obtainable()) {
    const VH_ITEM_DATA& data = DataOf(item);
    CAPTURE(item);
    REQUIRE(data.mIndex == item);
    CHECK(data.mDescribe > 0);
    const bool is_event = data.mSort == Sort::EVENT_ITEM;
    if (is_event) CHECK(VHEventUtil::GET_EVENT_ENDDATE(item) > 0);

    // Somebody who can use it.
    G_AVATAR_INFO& a = game.Avatar();
    a = newcomer;
    // Turns the item's tribe into a hero's, from 1 to 3: a value of 1 gives 0 and is raised to 1,
    // while 4 gives 3.
    const int tribe = std::clamp(data.mEquipTribe - 1, 1, 3);
    a.mTribe = game.me.mTribe = {tribe, tribe};
    const bool is_for_beginners =
        data.mSort == Sort::LEVEL_JUMP || data.mSort == Sort::JIGAKSU_SUNG;
    // High enough for the item's own level, and at least 120. The two sorts for beginners get a
    // hero of level 1 instead.
    a.mLevel = game.me.mLevel = is_for_beginners ? 1 : std::max(120, data.mLevel);
    a.mSkillPoint = 1000;
    a.mEquipInfo[0] = {30'300, 1};
    const bool is_fine = item >= 99707 && item <= 99718;
    for (int* drunk : {&a.mStrengthPotion, &a.mWisdomPotion, &a.mElementAttackPotion,
                       &a.mElementDefensePotion, &a.mLifePotion, &a.mManaPotion})
      *drunk = is_fine ? 100 : 0;
    game.FitVitals();
    // Lowered after FitVitals, so that anything which restores life or mana has a visible effect.
    game.me.mLifeInfo[1] = game.me.mManaInfo[1] = 1;
    // Two of them, so that a use which takes one leaves a stack that can be compared.
    const ITEM_FACTOR stack{.mIndex = item, .mDuplication = kCount};
    a.mInventoryInfo[kSlot] = stack;
    VH_GLOBAL_DATA::CUR_AVATAR() = a;

    const std::string before = server.Save();
    const auto life = game.me.mLifeInfo, mana = game.me.mManaInfo;
    const bool worked = game.UseItem(kSlot);
    // A refused item must leave the saved state exactly as it was, with nothing half done.
    if (!worked) CHECK(server.Save() == before);
    if (worked) {
      ++used;
      CHECK(a.mInventoryInfo[kSlot].mDuplication < kCount);
      // The stack is made whole again before the comparison. Otherwise the spent item alone would
      // count as a change, and an item without any effect would pass.
      a.mInventoryInfo[kSlot] = stack;
      // Life and mana are compared by themselves, besides the saved state. Items that lead home
      // are let through, as their effect shows in none of these.
      const bool changes = server.Save() != before || game.me.mLifeInfo != life ||
                           game.me.mManaInfo != mana || VHItemUtil::IsReturnHomeItem(item);
      CHECK(changes);
    }
    if (item == kRefiningEssence) continue;  // its text says that the forge takes it
    // From here on the client has its say: what it offers to open or use must also have worked on
    // the server, and an offer to use must lead to some action.
    const auto offered = VHBagActions::Of(stack).First;
    if (offered == VHBagActions::OPEN) CHECK(worked);
    if (offered != VHBagActions::USE) continue;
    const auto use = VHItemUse::Of(stack).Do;
    CHECK(use != VHItemUse::NOTHING);
    if (use == VHItemUse::USE) CHECK(worked);
  }
  // Guards against a loop that passes because nearly everything was refused.
  CHECK(used > 40);
}

TEST_CASE_FIXTURE(Goods, "a guardian charm burns in place of the experience that a defeat costs") {
  constexpr int kCharm = 99153, kMonster = 21;
  G_AVATAR_INFO& a = game.Avatar();
  a.mExperience = 100;
  game.AddItem({.mIndex = kCharm, .mDuplication = 1});
  game.Died(0);  // by a player, who takes nothing
  CHECK(Count(kCharm) == 1);
  // The first defeat by a monster takes the charm and leaves the experience at 100. Only the
  // second one, without a charm, costs some.
  game.Died(kMonster);
  CHECK(Count(kCharm) == 0);
  CHECK(a.mExperience == 100);
  game.Died(kMonster);
  CHECK(a.mExperience < 100);
}

TEST_CASE_FIXTURE(Goods, "scrolls pay for a new name and new looks, and stay when it is refused") {
  constexpr int kName = 1, kLooks = 2, kNameScroll = 99194, kLooksScroll = 99705;
  G_AVATAR_INFO& a = game.Avatar();
  const auto change = [&](int sort, const char* name, int head) {
    Ask(VHRequestID::T_CHANGE_AVATAR_NAME, sort, 1, wire::Utf8<61>(name), 1, head, 1);
  };
  game.LeaveZone();
  // Without scrolls both requests must leave name and looks alone.
  change(kName, "Other", 0);
  change(kLooks, "", 3);
  CHECK(a.mAvatarName == "Hero");
  CHECK(a.mHead == 1);
  // Two of each, so that the counts show that a change takes just one, and only of its own kind.
  for (const int scroll : {kNameScroll, kLooksScroll})
    game.AddItem({.mIndex = scroll, .mDuplication = 2});
  change(kName, "Sora", 0);  // whom the server plays
  change(kName, "Hero", 0);
  change(kName, "", 0);
  // A name in use, the hero's own and an empty one are all refused, and none of them costs a
  // scroll.
  CHECK(Count(kNameScroll) == 2);
  change(kName, "Other", 0);
  CHECK(a.mAvatarName == "Other");
  CHECK(Count(kNameScroll) == 1);
  CHECK(Count(kLooksScroll) == 2);
  change(kLooks, "", 3);
  CHECK(a.mHead == 3);
  CHECK(Count(kLooksScroll) == 1);
}

TEST_CASE_FIXTURE(Goods, "spent gold counts, and pays each bonus once, even if the mail was full") {
  // A reference into the avatar, so it shows the current counters after each change.
  const auto& counters = game.Avatar().mGoldEventInfo;
  // Received gold isn't counted. Then 499 spent stays one short of the first bonus, and one more
  // makes 500, which brings two mails.
  game.AddGold(10'000);
  CHECK(counters[3] == 0);
  game.AddGold(-499);
  CHECK(Mails("GOLD_EVENT_2") == 0);
  game.AddGold(-1);
  CHECK(counters[3] == 500);
  CHECK(Mails("GOLD_EVENT_2") == 2);

  while (game.SendMail("Full", {.mDuplication = 1})) REQUIRE(game.mails.size() <= 50);
  // Brings the sum to 2000, which earns the next bonus, but the full mail box can't take it.
  game.AddGold(-1500);
  CHECK(Mails("GOLD_EVENT_2") == 2);
  for (const int place : {10, 11, 12}) Ask(VHRequestID::T_MAILBOX_TO_INVENTORY, place, -1);
  // With three places freed, entering the zone delivers what was held back. Spending one more
  // afterwards must not pay it a second time.
  REQUIRE(game.EnterZone());
  CHECK(Mails("GOLD_EVENT_2") == 4);
  game.AddGold(-1);
  CHECK(Mails("GOLD_EVENT_2") == 4);
}

TEST_CASE("a newcomer is welcomed with gold, and spoken to in the language of its world") {
  const engine::LogCapture log;
  WireRig rig;
  WireClient& thai = rig.Enter("Somchai");
  const MAILBOX_FACTOR welcome = rig.server.game.MemberWithMail().mMailboxInfo[0];
  CHECK(welcome.mItemDuplication == 500);
  // The time is in seconds, and is widened before it is multiplied, as the product wouldn't fit
  // into 32 bits. The mail must have been sent within the last day.
  CHECK(std::int64_t{welcome.mSendTime} * 1000 > engine::TheClock().UtcMilliseconds() - 86'400'000);
  CHECK(welcome.mTitle == "GROWTH_SUPPORT_REWARD");  // a key, which clients translate

  rig.server.game.me.mWorldNumber = 11;
  // Nobody here asks for the chat line: the server says it by itself, so the test has to wait for
  // it.
  REQUIRE(rig.Until([&] { return thai.heard[VHPacketID::R_CHAT_INFO] > 0; }, 1200));
  wire::Reader said(thai.last[VHPacketID::R_CHAT_INFO]);
  // The words begin behind these 46 bytes.
  said.Skip(4 + 42);
  const std::string words = said.Text<engine::TextCodec::Utf16, 202>();
  CAPTURE(words);
  // In UTF-8 the Thai letters from U+0E00 to U+0E3F begin with these two bytes, so the check holds
  // for any sentence that starts with one of them.
  CHECK(words.starts_with("\xE0\xB8"));
}
