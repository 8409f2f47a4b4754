#pragma once

#include <array>
#include <optional>
#include <string>
#include <vector>

#include "client/VHCommon/VHMessenger/VHMessenger.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHUtils/VHContentUtils/VHComposeUtil.h"

namespace VHEnum {
enum class E_UI_COMBINE_TYPE {
  Pet_Combine = 0,
  Equip_Combine = 1,
  Material_Combine = 2,
  Skill_Combine = 3,
  Jewel_Combine = 4,
  Event_Combine = 5,
  None = 100,
};
}  // namespace VHEnum

struct VHComposePrice {
  int Amount = 0;  // in silver, or in gold
  bool IsGold = false;
};

struct VHComposeChance {
  int Item;
  float Percent;
};

// One way of making one item of four: all by which the tabs of the compose dialog differ. Texts are
// numbers of the string table.
struct VHComposeKind {
  using List = VHComposeUtil::List;
  enum CHECK : std::uint8_t { DONE, COUNT, ROOM, RECIPE, MONEY };

  bool (*Takes)(const ITEM_FACTOR& item);
  bool IsByPiece = false;              // each touch takes one piece of a stack
  bool (*GoTogether)(List) = nullptr;  // asked after each touch
  int DontGoTogether = 0;              // the text for that
  std::array<CHECK, 4> Checks{};       // before the request, in this order
  int TooFew = 0, TooFewForChances = 0;
  bool (*HasRecipe)(List) = nullptr;
  int NoRecipe = 0;  // 0: nothing is said
  std::optional<VHComposePrice> (*Price)(List);
  std::string (*Outcome)(List);
  std::string (*Score)(List);
  std::vector<VHComposeChance> (*Chances)(List);

  bool (VH_NETWORK_OBJECT::*Ask)(int, int, int, int);  // with four slots of the bag
  VHMessenger<int>::Event Reply;
  int WorkSort;                 // with which the new item comes
  bool KeepsCount = false;      // of the new item; otherwise one is shown
  bool CanFail = false;         // result 3: something lesser came of it
  bool MindsNewPieces = false;  // a stack that grows ends the choice from it

  static const VHComposeKind Pet, Equip, Event, Skill, Jewel;
};

// Whether a tab lists an item of the bag.
bool VHIsComposable(VHEnum::E_UI_COMBINE_TYPE type, const ITEM_FACTOR& item);
