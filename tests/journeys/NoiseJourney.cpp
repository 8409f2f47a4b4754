// A server that has lost its mind: the dialogs of other players' affairs bear whatever it says.

#include <doctest/doctest.h>

#include <algorithm>
#include <climits>
#include <cstdlib>
#include <random>

#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHUI/VHUICommon/VHUIScene.h"
#include "tests/journeys/PlayedClient.h"

// FUZZ_ROUNDS=100000 build/debug/bin/journeys -tc="*senseless answers*" runs it for long.
TEST_CASE("senseless answers, twice and at any time, do an open dialog no harm") {
  using enum VHEnum::E_DLG_ID;
  // GUILD and TRIBE_VOTE stand here twice, so each is opened in 2 of 15 draws on average, the
  // others in 1 of 15.
  constexpr VHEnum::E_DLG_ID kDialogs[] = {FRIEND,
                                           RANK_OTHER_GUILD_INFO,
                                           GUILD_CREATE,
                                           GUILD,
                                           GUILD,
                                           MAIL,
                                           PARTY_SEARCHING,
                                           RANK,
                                           TRIBE_STORAGE,
                                           TRIBE_VOTE,
                                           TRIBE_VOTE,
                                           EVENTRANK,
                                           TRIBE_CHANGE,
                                           TRIBE_SUBMASTER_INFO,
                                           PARTY_DEFAULT_OPTION_SETTING};
  constexpr int kEdges[] = {0, 1, -1, INT_MIN, INT_MAX, 2, 50};
  std::vector<int> ids;
  const auto add = [&](int id) {
    // Both ends of a range belong to it: 25 and 26 are taken, 27 is not.
    constexpr std::pair<int, int> kSocial[] = {{7, 7},     {25, 26},   {81, 82},   {85, 85},
                                               {87, 121},  {301, 301}, {308, 319}, {329, 329},
                                               {401, 401}, {421, 422}, {480, 480}};
    for (const auto& [first, last] : kSocial)
      if (id >= first && id <= last) ids.push_back(id);
  };
// The included list expands VH_REPLY once for each reply, so ids holds the known replies that lie
// in the ranges above. A reply added to that list within a range joins the test by itself.
#define VH_REPLY(id, name) add(id);
#include "client/VHNetwork/VHPacketID.def"
#undef VH_REPLY

  const char* asked = std::getenv("FUZZ_ROUNDS");
  const int rounds = asked ? std::atoi(asked) : 400;
  // The fixed seed gives the same numbers on each run, so a failing round can be reached again. An
  // additional draw anywhere shifts all that follow.
  std::mt19937 random(5);
  const auto below = [&](unsigned n) { return static_cast<int>(random() % n); };
  PlayedWorld world;
  PlayedClient client(world);
  client.EnterWorld();
  const std::size_t said = client.log.Lines().size();  // on the way here
  const ObjectName& me = world.server.game.name;
  std::vector<int> fields(80'000);  // more than any of them reads
  for (int round = 0; round < rounds; ++round) {
    // A dialog stays for up to eight rounds, so that answers meet what earlier ones left in it.
    // The guild name changes too, since a dialog may depend on having one.
    if (round % 8 == 0) {
      VHUIScene::Current()->DestroyAllDlgBoxes();
      VH_GLOBAL_DATA::CUR_AVATAR().mGuildName = below(2) ? "Cranes" : "";
      VHUIScene::Current()->OpenDlgBox(kDialogs[below(std::size(kDialogs))], below(2));
    }
    // Small numbers, edges, or letters; now and then none.
    const int kind = below(3);
    // The kind is drawn once for a message, but each field still has one chance in nine of being
    // 0.
    for (int& field : fields)
      field = below(9) == 0 ? 0 : kind == 0 ? below(9) : kind == 1 ? kEdges[below(7)] : 0x420041;
    // A result, or the kind of news; where an object comes first, it is mostly the player.
    const auto id = static_cast<VHPacketID>(ids[below(ids.size())]);
    fields[0] = below(16);
    fields[1] = below(16);
    if (id == VHPacketID::R_WORLD_INFO) {
      fields[0] = below(410);
      fields[1] = kEdges[below(7)];
    }
    // The player's own index and unique number make the news concern the player and not a
    // stranger.
    if (id == VHPacketID::R_OBJECT_GUILD_INFO || id == VHPacketID::R_OBJECT_PARTY_INFO) {
      fields[0] = me.index;
      fields[1] = me.unique;
      fields[2] = below(46);
    }
    std::string message;
    // The length counts the header too: two numbers of 4 bytes and 80,000 fields make 320,008
    // bytes.
    wire::Append(message, static_cast<int>(8 + fields.size() * 4), static_cast<int>(id));
    message.append(reinterpret_cast<const char*>(fields.data()), fields.size() * 4);
    for (int times = below(2) + 1; times > 0; --times) world.server.Push(message);
    // The answer gets three frames to take effect before a finger comes down somewhere on the 1600
    // by 720 screen. It stays for two frames, so that the press and the release are seen apart.
    client.Frames(3);
    engine::TheInput().Press(0, {static_cast<float>(below(1600)), static_cast<float>(below(720))});
    client.Frames(2);
    engine::TheInput().Release(0);
    client.Frames(2);
    if (client.Scene() == VHSceneName::LOADING)  // a tap has sent the player on a journey
      client.Play("wait scene 08_Game\n wait widget SkillPanel");
    CAPTURE(round);
    CAPTURE(VHPacketName(static_cast<int>(id)));
    // Stops at the first round that costs the connection, since the rounds after it would test
    // nothing.
    REQUIRE(VH_NETWORK_OBJECT::Instance().IsSocketAlive());
  }
  // Of all that was logged since entering the world, only lines that mention ICON_DATA are
  // accepted.
  for (std::size_t i = said; i < client.log.Lines().size(); ++i) {
    const std::string& line = client.log.Lines()[i];
    CHECK_MESSAGE(line.find("ICON_DATA") != line.npos, line);
  }
}
