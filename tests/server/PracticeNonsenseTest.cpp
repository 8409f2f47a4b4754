// Whatever a client sends: the server goes on, and the others notice nothing of it.
#include <bit>
#include <limits>

#include "server/practice/Dice.h"
#include "tests/server/TableRig.h"

using ID = VHPacketID;
using T = VHRequestID;

namespace {

struct Scribbler {
  WireGroup& group;
  Dice dice;
  WireClient* client = &group.Enter("Anna");

  // Three times in four a small number that may well name a real slot or step, otherwise an
  // extreme. The fields are filled four bytes at a time, so the bits of NaN and infinity become
  // such floats where the server reads coordinates.
  int Number() {
    constexpr float kNoNumber = std::numeric_limits<float>::quiet_NaN(),
                    kEndless = std::numeric_limits<float>::infinity();
    const int odd[] = {std::numeric_limits<int>::min(),
                       std::numeric_limits<int>::max(),
                       std::bit_cast<int>(kNoNumber),
                       std::bit_cast<int>(kEndless),
                       -1,
                       0,
                       1'000'000};
    return dice.Roll(0, 3) ? dice.Roll(0, 15) : odd[dice.Roll(0, std::size(odd) - 1)];
  }
  void Ask() {
    const VHRequestInfo& request = VHWait::Requests[dice.Roll(0, std::size(VHWait::Requests) - 1)];
    if (request.id == T::T_LOAD || request.id == T::T_ZONE_2) return;
    std::string message;
    wire::Append(message, static_cast<int>(request.id));
    while (message.size() < static_cast<std::size_t>(request.size)) wire::Append(message, Number());
    // The filling may run past the request's size, so it is cut to the exact length; the server
    // gets a complete request of which only the contents are odd.
    client->Send(std::string_view(message).substr(0, request.size));
  }
  // Into the zone where its last request led, or anew with its first character.
  void ComeBack() {
    const std::string ticket = group.tickets[client];
    client->Disconnect();
    group.Frame();
    client->Connect(50'003);
    client->Ask(T::T_ZONE_2, wire::Utf8<101>(ticket));
    group.Wait(0.1);
    // The ticket may not be accepted. Then a new client signs in and takes the place of the old
    // one, which is why client is a pointer.
    if (client->IsConnected()) return;
    client = &group.Add();
    group.Login(*client, "Anna");
    client->Ask(T::T_ZONE_1, 1, 0);
    group.Follow(*client);
  }
};

}  // namespace

TEST_CASE_FIXTURE(TableRig, "requests full of nonsense harm nobody") {
  const WireClient& bora = Enter("Bora");
  Scribbler anna{*this, Dice()};
  for (int i = 0; i < 20'000; ++i) {
    if (i % 200 == 0 || !anna.client->IsConnected()) anna.ComeBack();
    anna.Ask();
    if (i % 4 == 0) Frame();
  }
  CHECK(bora.IsConnected());
}

TEST_CASE_FIXTURE(WireRig, "a monster follows nobody out of the world") {
  WireClient& anna = Enter("Anna");
  const auto& [names, monster] = *anna.monsters.begin();
  // A copy, while monster still refers to the client's live record, so the distance at the end is
  // how far it has gone. Had it followed Anna, that would be infinite or NaN, and neither is below
  // 100.
  const Place there = monster.mG_ACTION_INFO.mCoord_1;
  anna.Ask(T::T_HIT, 1, there, ObjectName{ObjectName::kMonster, names.first, names.second}, 0, 0);
  Wait(1);
  const float away = std::numeric_limits<float>::infinity();
  anna.Ask(T::T_COORD, Place{away, 0, away});
  Wait(3);
  CHECK(Distance(monster.mG_ACTION_INFO.mCoord_1, there) < 100);
}
