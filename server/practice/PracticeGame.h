#pragma once

#include <array>
#include <functional>
#include <map>
#include <string>
#include <vector>

#include "client/VHGlobalData/AvatarRecords.h"
#include "client/VHGlobalData/ObjectRecords.h"
#include "client/VHGlobalData/ShopRecords.h"
#include "client/VHGlobalData/SocialRecords.h"
#include "client/VHGlobalData/TribeRecords.h"
#include "client/VHGlobalData/WorldRecords.h"
#include "client/VHNetwork/VHPacketID.h"
#include "client/VHNetwork/VHRequestID.h"
#include "client/VHNetwork/VHUIDTRecords.h"

// One message of a server, ready to be sent.
template <typename... T>
std::string MakeMessage(VHPacketID id, const T&... fields) {
  std::string message;
  wire::Append(message, static_cast<int>(8 + (wire::Size<T> + ... + 0)), static_cast<int>(id),
               fields...);
  return message;
}

// Reads the design tables from the folder of the packed content; throws if they can't be read.
void LoadTables(const std::string& content);

// One account and the small world around its character. It knows no sockets: requests come in and
// messages go out. A stand-in, not a game: what it doesn't know it answers with a plain success.
class PracticeGame {
 public:
  using Position = std::array<float, 3>;
  struct Thing {  // what every zone has, around the place where characters enter
    int index;    // row of its table
    Position position;
  };
  struct Zone {
    int number = 1;  // where new characters begin
    Position entrance{};
    std::vector<Thing> npcs{{1, {4, 0, 4}}, {2, {-4, 0, 4}}};
    std::vector<Thing> monsters{
        {1, {12, 0, 12}}, {1, {15, 0, 9}}, {1, {9, 0, 15}}, {2, {-14, 0, 12}}};
    int drop = 0;  // the item that monsters leave behind, if any
  };

  explicit PracticeGame(std::function<void(const std::string& message)> deliver);

  template <typename... T>
  void Send(VHPacketID id, const T&... fields) {
    deliver_(MakeMessage(id, fields...));
  }

  // From now on shops, zones and newcomers are as in the design tables, which must be loaded.
  void FitToTables();

  void Login(const std::string& id);
  int ZoneOfSlot();  // where the chosen character is
  bool EnterZone();  // the one with zone_number; false without a character
  void Handle(VHRequestID id, wire::Reader fields);
  // Success as most replies put it: a result, then what was asked.
  void Confirm(VHRequestID id, wire::Reader fields, int result = 0);
  void Tick();  // the world goes on

  // The account between two runs. What another version wrote is left alone.
  std::string Save() const;
  void Restore(std::string_view saved);

  // ---- The account; tests set what they need before the client asks.
  Zone zone;
  int zone_number = 1;
  G_MEMBER_INFO member;
  std::array<G_AVATAR_INFO, 9> avatars;
  int slot = 0;
  G_WORLD_INFO world;
  G_TRIBE_INFO tribe;
  G_PARTY_INFO party;
  G_GUILD_INFO guild;
  G_SHOP_SILVER_INFO silver_shop;
  G_SHOP_GOLD_INFO gold_shop;
  G_SHOP_POINT_INFO point_shop;
  G_SHOP_EVENT_INFO event_shop;
  std::vector<VHUIDT::AUCTION_INFO> market;

  // ---- Objects: index and unique number
  static constexpr int kMe = 1, kPartner = 2;
  static constexpr int kPartnerOffer = 100;  // silver, in every trade
  G_OBJECT_FOR_AVATAR me;
  G_OBJECT_FOR_AVATAR partner;  // a second player who agrees to everything
  void InsertPartner();
  void RemovePartner();

  G_AVATAR_INFO& Avatar() { return avatars[slot]; }
  // Each tells the client of the change. `work` is the reason that it shows.
  void SetBag(int bag_slot, const ITEM_FACTOR& item, int work = 0);
  void SetEquip(int equip_slot, const ITEM_FACTOR& item);
  void AddSilver(int amount, int work = 2);
  void AddGold(int amount);
  bool AddItem(ITEM_FACTOR item, int work = 5);  // false: the bag is full

 private:
  struct Strength {  // of a monster, and what it leaves
    int life = 300;
    float experience = 50;
    int silver = 25;
  };
  Strength StrengthOf(int monster_index);
  void GrowUp();
  void FitZone(int from);
  void Outfit(G_AVATAR_INFO& newcomer);

  struct Monster {
    int unique;
    G_OBJECT_FOR_MONSTER record;
    Position home;
    double next = 0;  // when it moves, or comes back to life
  };
  struct Drop {
    int index;
    G_OBJECT_FOR_ITEM record;
  };
  using Handler = void (PracticeGame::*)(wire::Reader& m);
  static const std::map<VHRequestID, Handler>& Handlers();

  // Login server
  void CreateAvatar(wire::Reader& m);
  void DeleteAvatar(wire::Reader& m);
  void ChangeAvatar(wire::Reader& m);
  // World
  void Act(wire::Reader& m);
  void MoveTo(wire::Reader& m);
  void Coord(wire::Reader& m);
  void Hit(wire::Reader& m);
  void Revive(wire::Reader& m);
  void Teleport(wire::Reader& m);
  void HitMonster(Monster& monster, int action);
  void InsertMonster(int index);
  // Items
  void UseItem(wire::Reader& m);
  void Equip(wire::Reader& m);
  void Unequip(wire::Reader& m);
  void Store(wire::Reader& m);
  void Unstore(wire::Reader& m);
  void OfferTrade(wire::Reader& m);
  void Sell(wire::Reader& m);
  void Buy(wire::Reader& m);
  void Improve(wire::Reader& m);
  void Melt(wire::Reader& m);
  void OpenSocket(wire::Reader& m);
  void SetGem(wire::Reader& m);
  void RemoveGem(wire::Reader& m);
  void Compose(wire::Reader& m);
  void TakeMail(wire::Reader& m);
  // Growth and settings
  void UseStatPoint(wire::Reader& m);
  void UseSkillPoint(wire::Reader& m);
  void SetItemHotkey(wire::Reader& m);
  void SetSkillHotkey(wire::Reader& m);
  void TryQigong(wire::Reader& m);
  void Quest(wire::Reader& m);
  void Attend(wire::Reader& m);
  // Others
  void Chat(wire::Reader& m);
  void Community(wire::Reader& m);
  void CreateParty(wire::Reader& m);
  void LeaveParty(wire::Reader& m);
  void CreateGuild(wire::Reader& m);
  void LeaveGuild(wire::Reader& m);
  void Ranks(wire::Reader& m);
  void Mailbox(wire::Reader& m);
  void Shop(wire::Reader& m);
  void Safe(wire::Reader& m);
  void Register(wire::Reader& m);
  void Search(wire::Reader& m);
  void CancelListing(wire::Reader& m);
  void BuyListing(wire::Reader& m);

  // Whose offer a trade report is about.
  enum TradeWork { kOwnSilver = 1, kOwnItem = 3, kPartnerSilver = 5 };
  void SendTradeItem(int work, int trade_slot, const ITEM_FACTOR& item);
  void SetTradeState(bool open, bool locked);
  void EndTrade(bool give_back);

  ITEM_FACTOR TakeFromBag(int bag_slot, int count, int work = 6);
  // The forge's object lies in one of two slots; false when neither holds an item.
  bool ChangeObject(int equip_slot, int bag_slot, const std::function<void(ITEM_FACTOR&)>& change);
  void SendGuild(int work);
  void SendParty(int work);

  std::function<void(const std::string&)> deliver_;
  std::vector<Monster> monsters_;
  std::vector<Drop> drops_;
  int next_unique_ = 1000;
  VHRequestID request_{};  // being answered
  bool in_zone_ = false;
  bool fitted_ = false;
};
