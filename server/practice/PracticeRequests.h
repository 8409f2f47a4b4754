#pragma once

#include <optional>
#include <span>

#include "server/practice/PracticeGame.h"

struct G_RANK_INFO;

using Game = PracticeGame;
using Message = wire::Reader;
using ID = VHPacketID;
using T = VHRequestID;

struct PracticeRequest {
  VHRequestID id;
  void (*answer)(Game& game, Message& fields);
};

// The requests that are more than confirmed, by area.
extern const std::span<const PracticeRequest> CharacterRequests, ComposeRequests, ForgeRequests,
    GrowthRequests, ItemRequests, MarketRequests, QigongRequests, ShopRequests, StorageRequests;
// Those need a player in a zone.
extern const std::span<const PracticeRequest> WorldRequests, CommunityRequests, GuildRequests,
    QuestRequests, TribeRequests;

// Uses of an item of the bag: four pieces become something better, the equipped pet eats one.
bool ComposeMaterial(PracticeGame& game, int bag_slot);
bool FeedPet(PracticeGame& game, int bag_slot);

// Its guild answers an application after a while.
void HearFromGuild(PracticeGame& game);

// Where its guild's raid of that kind, 1 to 3, is; 0: it can't go. The master opens one for tokens;
// until it begins, the members may follow.
int RaidZoneFor(PracticeGame& game, int raid);

// What items gave for some time has a minute less.
void RunPasses(PracticeGame& game);

// The training pass: the tasks that are done give their rewards, and the next one begins.
bool StartTraining(PracticeGame& game, int pass);
void CountForTraining(PracticeGame& game, int kills);

// Into another tribe, by the item in that slot.
bool JoinTribe(PracticeGame& game, int bag_slot, int tribe);
// What the rankings tell of the tribes' masters, sub-masters and candidates.
void AddOffices(const PracticeRealm& realm, G_RANK_INFO& ranks);

// A monster that the running quest may ask for is dead.
void CountForQuest(PracticeGame& game, int monster);
// The war in the player's zone is over.
void CountBattleForQuest(PracticeGame& game);
// Where in this zone its monsters are.
std::optional<Place> QuestAreaOf(const PracticeGame& game);

void SendRankings(PracticeGame& game);
