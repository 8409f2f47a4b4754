/*
 * Checks the rules of choosing items for a composition without any dialog. A choice has four
 * places; Offer fills or frees one, TakeOut empties one, and Obstacle names what still stands in
 * the way. The avatar's bag and money are the other half of the state: they are read again at each
 * question, so the tests change them between two calls and expect a different answer.
 */
#include "client/VHUI/VHUIGame/VHUICompose/VHComposeChoice.h"

#include "engine/base/Format.h"
#include "tests/client/VHUI/VHUIGame/VHUICompose/ComposeRules.h"

using Kind = VHComposeKind;

namespace {

struct Chooser : RulesRig {
  Chooser() { LoadRecipes(*this); }
  void Put(int slot, int item, int count = 1) {
    avatar.mInventoryInfo[slot] = {.mIndex = item, .mDuplication = count};
  }
  // Turns the optional text id into a string, so that "none" stands for a choice that can go
  // ahead.
  static std::string Told(const VHComposeChoice& choice) {
    const auto text = choice.Obstacle();
    return text ? std::to_string(*text) : "none";
  }
  static std::string Chances(const Kind& kind, const VHComposeChoice& choice) {
    std::string all;
    for (const auto& [item, percent] : kind.Chances(choice.Items()))
      all += engine::Format("{0}:{1:F2} ", item, percent);
    return all;
  }
};

}  // namespace

TEST_CASE_FIXTURE(Chooser, "each kind of composition has its recipe, price, chances and refusals") {
  const struct {
    const Kind& kind;
    int item;
    VHComposePrice price;
    // The first two are the text ids expected while places are empty and while the money is short.
    const char *too_few, *no_money, *chances;
  } kinds[] = {
      {Kind::Pet, kPet, {300}, "95717", "10528", "31:75.00 32:25.00 "},
      {Kind::Equip, kRing, {200}, "95722", "10528", "12:30.50 11:69.50 "},
      {Kind::Event, kEventItem, {7, true}, "95722", "10527", "11:25.00 31:25.00 12:50.00 "},
      {Kind::Skill, kBook, {500'000}, "96562", "10528", ""},
      {Kind::Jewel, kJewel, {100}, "96025", "10528", "21:100.00 "},
  };
  for (const auto& row : kinds) {
    CAPTURE(row.item);
    VHComposeChoice choice(row.kind);
    // The obstacle is asked for before each offer, that is with 0, 1, 2 and 3 places filled.
    for (int slot = 0; slot < 4; ++slot) {
      Put(slot, row.item);
      CHECK(Told(choice) == row.too_few);
      CHECK(choice.Offer(slot, avatar.mInventoryInfo[slot]) == VHComposeChoice::TAKEN);
    }
    Put(4, row.item);
    CHECK(choice.Offer(4, avatar.mInventoryInfo[4]) == VHComposeChoice::REFUSED);
    const auto price = row.kind.Price(choice.Items());
    REQUIRE(price);
    CHECK(price->Amount == row.price.Amount);
    CHECK(price->IsGold == row.price.IsGold);
    CHECK(Chances(row.kind, choice) == row.chances);

    // Both purses hold the same amount, one short of the price, so the text id alone shows which
    // of them was looked at: 10527 for gold, 10528 for silver.
    avatar.mInventorySilverMoney = avatar.mGoldMoney = row.price.Amount - 1;
    CHECK(Told(choice) == row.no_money);
    avatar.mInventorySilverMoney = avatar.mGoldMoney = row.price.Amount;
    CHECK(Told(choice) == "none");
    // Slots 0 to 4 are filled already, so this leaves none of the 100 free for the result.
    for (int slot = 5; slot < 100; ++slot) Put(slot, kOre);
    CHECK(Told(choice) == "10227");
    avatar.mInventoryInfo.fill({});
  }
}

// Bag slots 0, 1 and 2 land in places 3, 2 and 1. Offering slot 1 again frees place 2, and the
// others don't move up. TakeOut returns the bag slot the item came from, or -1 for an empty place.
TEST_CASE_FIXTURE(Chooser, "items fill the places from the last, and keep them") {
  VHComposeChoice choice(Kind::Equip);
  for (int slot = 0; slot < 3; ++slot) choice.Offer(slot, {.mIndex = kRing, .mDuplication = 1});
  CHECK(choice.At(3));
  CHECK(!choice.At(0));
  CHECK(choice.Offer(1, {.mIndex = kRing, .mDuplication = 1}) == VHComposeChoice::GIVEN_BACK);
  CHECK(!choice.At(2));
  CHECK(choice.At(1));
  CHECK(choice.TakeOut(1) == 2);
  CHECK(choice.TakeOut(1) == -1);
  CHECK(choice.Offer(5, {.mIndex = kFineRing, .mDuplication = 1}) ==
        VHComposeChoice::DONT_GO_TOGETHER);
}

TEST_CASE_FIXTURE(Chooser, "of two equal stacks, the pieces go back to where they came from") {
  Put(0, kBook, 3);
  Put(1, kBook, 9);
  VHComposeChoice choice(Kind::Skill);
  // The pieces fill places 3, 2, 1 and 0 in this order, so place 2 holds the only one from slot 1.
  for (const int slot : {0, 1, 0, 0}) choice.Offer(slot, choice.LeftInBag(slot));
  CHECK(choice.LeftInBag(0).mDuplication == 0);
  CHECK(choice.TakeOut(2) == 1);
  CHECK(choice.LeftInBag(1).mDuplication == 9);
  CHECK(choice.Offer(0, choice.LeftInBag(0)) == VHComposeChoice::REFUSED);  // nothing is left there
  CHECK(choice.IsStillThere());
  CHECK(choice.IsStillThere());  // asking twice counts nothing twice
  // Three pieces are chosen from this slot, and now it holds just two.
  Put(0, kBook, 2);
  CHECK(!choice.IsStillThere());
}
