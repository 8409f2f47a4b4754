/*
 * Times how the client takes in packets: one large login reply, or 20,000 small messages at once.
 * Channel connects the client to a server end in memory, Add collects packets in one buffer, and
 * Run sends the buffer anew for each iteration and times the client's update.
 */
#include <benchmark/benchmark.h>

#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHNetwork/VHPacketID.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "engine/net/MemoryNetwork.h"
#include "engine/scene/Task.h"

namespace {

// A client's channel and the server's end of its connection.
struct Channel {
  engine::MemoryNetwork network;
  // Has to listen before the constructor connects.
  std::unique_ptr<engine::Listener> listener = network.Listen("10.0.0.1", 1);
  VH_NETWORK_OBJECT net;
  std::unique_ptr<engine::Socket> server;
  std::string bytes;

  Channel() {
    // Must be set before Connect_2, which goes through this network.
    VH_NETWORK_OBJECT::Network = &network;
    engine::TaskScheduler tasks;
    const auto connect = [](VH_NETWORK_OBJECT& n) -> engine::Task<> {
      co_await n.Connect_2("10.0.0.1", 1);
    };
    tasks.Start(connect(net));
    server = listener->Accept();
  }
  template <typename... T>
  void Add(VHPacketID id, const T&... fields) {
    // The length counts the whole packet: 4 bytes for itself, 4 for the id, then the fields. Three
    // ints make 8 + 12 = 20.
    wire::Append(bytes, static_cast<int>(8 + (wire::Size<T> + ... + 0)), static_cast<int>(id),
                 fields...);
  }
  void Run(benchmark::State& state) {
    for (auto _ : state) {
      state.PauseTiming();
      // Sent while the clock stands, so only the client's side is timed.
      server->Send(bytes);
      state.ResumeTiming();
      net.OnUpdate();
    }
    // A packet that the client rejects could end the connection, and later updates would then
    // measure nothing.
    if (!net.IsSocketAlive()) state.SkipWithError("the connection ended");
    state.SetBytesProcessed(state.iterations() * static_cast<std::int64_t>(bytes.size()));
  }
};

void LoginReply(benchmark::State& state) {
  Channel channel;
  // Nine full avatar records are large, so they are kept on the heap rather than the stack.
  auto avatars = std::make_unique<std::array<G_AVATAR_INFO, 9>>();
  for (auto& avatar : *avatars) {
    // A Hangul syllable takes two bytes in CP949 and three in UTF-8, so these names aren't plain
    // ASCII copies.
    avatar.mAvatarName = avatar.mGuildName = "강호의무사";
    for (int i = 0; i < 30; ++i) avatar.mFriendInfo[i] = "친구이름" + std::to_string(i);
    for (auto& item : avatar.mInventoryInfo) item.mIndex = 1000;
  }
  channel.Add(VHPacketID::R_LOAD_OK, 0, 100, 2, G_MEMBER_INFO(), wire::Cp949<101>("id"), *avatars,
              std::array<int, 4>{}, G_WORLD_INFO(), G_TRIBE_INFO());
  channel.Run(state);
}
BENCHMARK(LoginReply)->Unit(benchmark::kMicrosecond);

// 20,000 of them in one frame.
void SmallMessages(benchmark::State& state) {
  Channel channel;
  // Four kinds in turn, 5000 times, with bodies of one to four ints, so headers are a large part
  // of the bytes.
  for (int i = 0; i < 5000; ++i) {
    channel.Add(VHPacketID::R_ITEM_MELT_OK, 0, 0, 0, 0);
    channel.Add(VHPacketID::R_SKILL_POINT, i);
    channel.Add(VHPacketID::R_TRIBE_POINT_INFO, i, i, i);
    channel.Add(VHPacketID::R_GUILD_MONEY_INFO, i, i);
  }
  channel.Run(state);
}
BENCHMARK(SmallMessages)->Unit(benchmark::kMicrosecond);

}  // namespace
