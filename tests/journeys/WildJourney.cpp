// Whatever comes: nonsense from the server, taps without a plan.

#include <doctest/doctest.h>

#include <algorithm>
#include <random>
#include <set>

#include "client/VHDataTable/VHAssetDataTable/VHUIAssetDataTable.h"
#include "engine/ui/Widgets.h"
#include "tests/journeys/Traveller.h"

using State = VH_GLOBAL_DATA;
using ID = VHPacketID;
using VHEnum::E_DLG_ID;

namespace {

// SEED, ZONE and TAPS in the environment send a test elsewhere, or on for longer:
// SEED=7 TAPS=100000 build/debug/bin/journeys -tc="*wherever the player taps*"
int Asked(const char* name, int usual) {
  const char* value = std::getenv(name);
  return value ? std::atoi(value) : usual;
}

struct Wild : Traveller {
  std::mt19937 random{static_cast<unsigned>(Asked("SEED", 1))};

  VH_NETWORK_OBJECT& Net() { return VH_NETWORK_OBJECT::Instance(); }
  int Below(std::size_t count) { return static_cast<int>(random() % count); }

  void Enter() {
    auto& hero = world.server.game.avatars[0];
    hero.mLevel = 60;
    hero.mInventorySilverMoney = 500'000'000;
    EnterZone(Asked("ZONE", 1));
    WaitForGame();
    client.Frames(30);
  }

  // Those that need no value to open with, and don't wait for something to happen.
  static std::vector<E_DLG_ID> Dialogs() {
    using enum E_DLG_ID;
    const std::set<E_DLG_ID> others = {COMPOSE, FORGE, PET, TRIBE_CHANGE, INDICATOR, GACHA, REVIVE};
    std::vector<E_DLG_ID> found;
    for (int id = 1; id <= static_cast<int>(EVENTRANK); ++id) {
      const VH_ASSET_DATA* row = nullptr;
      if (VHUIAssetDataTable::TRY_GET_UI_ASSET_DATA(id, row) &&
          !others.contains(static_cast<E_DLG_ID>(id)))
        found.push_back(static_cast<E_DLG_ID>(id));
    }
    return found;
  }
};

// Messages of all sorts whose fields hold anything.
class Nonsense {
 public:
  explicit Nonsense(std::mt19937& random) : random_(random) {
    constexpr int kNumbers[] = {-1, 5, 7, 21, 33, 50, 99, 255, 1000, 1 << 30, 1 << 31, ~(1 << 31)};
    for (int i = 0; i < kLongest / 2; ++i)  // twice as long: each message begins elsewhere
      wire::Append(numbers_, random_() % 3 ? static_cast<int>(random_() % 5)
                                           : kNumbers[random_() % std::size(kNumbers)]);
    // These name a place in the player's own lists, and a wrong one ends the connection; the last
    // one sends the player home.
    const std::set<ID> ending = {ID::R_STORE_INFO,
                                 ID::R_CHANGE_AVATAR_NAME_OR_SHAPE_OK,
                                 ID::R_SKILL_INFO,
                                 ID::R_QIGONG_INFO,
                                 ID::R_FRIEND_INFO,
                                 ID::R_ITEM_HOTKEY_INFO,
                                 ID::R_SKILL_HOTKEY_INFO,
                                 ID::R_SET_AUTO_HUNT_INFO_OK,
                                 ID::R_SET_COMMUNITY_OPTION_INFO_OK,
                                 ID::R_ZONE_851_TYPE_TIME_INFO};
    for (int id = 7; id <= static_cast<int>(ID::R_MARKET_BUY_OK); ++id)
      if (VHPacketName(id).front() != '(' && !ending.contains(static_cast<ID>(id)))
        ids.push_back(static_cast<ID>(id));
  }

  std::vector<ID> ids;  // of all messages that the game must stand
  // Some reach little without a kind of news that exists, or a player who does.
  std::string Say(ID id, ObjectName player) {
    std::string message;
    wire::Append(message, 8 + kLongest, static_cast<int>(id));
    if (id == ID::R_WORLD_INFO) wire::Append(message, static_cast<int>(random_() % 410));
    if (id == ID::R_OBJECT_GUILD_INFO || id == ID::R_OBJECT_PARTY_INFO)
      wire::Append(message, player.index, player.unique, static_cast<int>(random_() % 46));
    const std::size_t rest = 8 + kLongest - message.size();
    return message.append(numbers_, random_() % (kLongest / 4) * 4, rest);
  }

 private:
  static constexpr int kLongest = 480'000;
  std::mt19937& random_;
  std::string numbers_;
};

}  // namespace

TEST_CASE_FIXTURE(Wild, "whatever numbers the server sends, the game goes on") {
  Nonsense nonsense(random);
  Enter();
  const auto hear = [&](ID id) {
    CAPTURE(VHPacketName(static_cast<int>(id)));
    const std::string message = nonsense.Say(id, world.server.game.name);
    for (int times = Below(2) + 1; times > 0; --times) world.server.Push(message);
    client.Frames(2);
    CAPTURE(client.log.Lines());
    REQUIRE(Net().IsSocketAlive());
  };
  for (int round = 0; round < 8; ++round)
    for (const ID id : nonsense.ids) hear(id);
  for (const E_DLG_ID dialog : Dialogs()) {
    CAPTURE(static_cast<int>(dialog));
    VHUIScene::Current()->OpenDlgBox(dialog);
    for (int i = 0; i < 20; ++i) hear(nonsense.ids[Below(nonsense.ids.size())]);
    VHUIScene::Current()->DestroyAllDlgBoxes();
  }
  client.Frames(60);
  CHECK(Boxes() == 0);
  CHECK_FALSE(VHGame::Instance->IsChangingZone);
}

TEST_CASE_FIXTURE(Wild, "wherever the player taps, nothing fails or waits for ever") {
  const int taps = Asked("TAPS", 4000);
  Enter();
  const auto path_at = [](engine::Vec2 at) {  // of a button there
    std::string path;
    const auto hits = engine::HitAll(at);
    for (const auto* o = hits.empty() ? nullptr : hits[0]; o; o = o->Parent())
      if (!path.empty() || o->GetComponent<engine::Button>() || o->GetComponent<engine::Toggle>())
        path = o->Name() + "/" + path;
    return path;
  };
  std::string way;  // since the last dialog
  for (int tap = 0; tap < taps; ++tap) {
    if (tap % 80 == 0) {
      way.clear();
      if (State::PowerSaveMode) VHGame::Instance->PowerSave.ExitPowerSaveMode();
      VHUIScene::Current()->DestroyAllDlgBoxes();
      const auto dialogs = Dialogs();
      VHUIScene::Current()->OpenDlgBox(dialogs[Below(dialogs.size())]);
    }
    engine::Vec2 at;
    std::string path;
    for (int tries = 0; tries < 60 && path.empty(); ++tries) {
      at = {static_cast<float>(Below(1600)), static_cast<float>(Below(720))};
      path = path_at(at);
    }
    way += "\n  " + path;
    CAPTURE(way);
    const auto leads_to = [&](const char* part) { return path.find(part) != path.npos; };
    if (leads_to("QuitBox") || leads_to("LogGoutBtn")) {  // out of the game
      engine::TheInput().Back();
    } else {
      engine::TheInput().Press(1, at);
      client.Frame();
      engine::TheInput().Release(1);
      if (Below(10) == 0) engine::TheInput().Type("7");
      if (Below(25) == 0) engine::TheInput().Back();
    }
    client.Frames(3);
    std::string errors;
    for (const std::string& line : NewErrors()) errors += line + "\n";
    REQUIRE(errors == "");
    if (tap % 80 != 79) continue;
    Until([&] {
      return !Net().CHECK_NETWORK_LOCK_FOR_ITEM() &&
             !VHUIScene::Current()->NetProcessPanel->Owner().IsActive();
    });
    WaitForGame();  // it may have been on its way to another zone
    const auto owned = [](const G_AVATAR_INFO& a) {
      std::string bytes;
      wire::Append(bytes, a.mInventoryInfo, a.mStoreInfo, a.mEquipInfo, a.mInventorySilverMoney,
                   a.mGoldMoney, a.mSkillInfo, a.mStatPoint, a.mAutoHuntInfo, a.mQigongInfo);
      return bytes;
    };
    CHECK(owned(State::CUR_AVATAR()) == owned(world.server.game.Avatar()));
  }
}
