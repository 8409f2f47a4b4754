/*
 * Builds a table of small drawings by name, each a list of coloured marks on a plane of 32 × 32
 * whose y grows upward. Four helpers make one group each and MakeGoods merges them; no table is
 * kept between calls, so every call builds all of it anew. Within a drawing the marks run from
 * back to front, and the colour of the first is the one a caller swaps, so both the order and the
 * choice of the first mark matter. The keys are views of string literals, which live as long as
 * the program, so the map can outlast the call.
 */
#include "tools/content/art/Goods.h"

#include "tools/content/art/Palette.h"

using namespace palette;
using engine::Color;
using engine::Vec2;

// Over the main colour, so that a good of another colour keeps its light.
static constexpr Color kLight = {1, 1, 1, 0.34f}, kShade = {0, 0, 0, 0.26f};

// A colour that is repeated ties marks together when the main colour is swapped. The knot's loops
// and cords use the red of its body and change with it, while its gold stays; the catapult's three
// wooden beams go together, but its leather arm does not.
static std::map<std::string_view, Marks> MakeTools() {
  // Translucent marks must follow the surface they lie on: the whetstone's light face and shaded
  // side come after the stone and would vanish beneath it if listed first. The last number of an
  // Area rounds its outline outward. The mask's points span 8 to 24 in x, and 1.8 more on each
  // side makes the mask reach from 6.2 to 25.8.
  return {
      {"whetstone",
       {Area(kStone, {{4, 10}, {20, 6}, {28, 12}, {28, 18}, {12, 22}, {4, 16}}, 0.5f),
        Area(kLight, {{4, 16}, {20, 12}, {28, 18}, {12, 22}}, 0.3f),
        Area(kShade, {{20, 6}, {28, 12}, {28, 18}, {20, 12}}),
        Line(kWhite, 1.1f, {{11, 17.5f}, {21, 15}}), Line(kGold, 1.7f, {{22, 21}, {22, 28}}),
        Line(kGold, 1.7f, {{18.5f, 24.5f}, {25.5f, 24.5f}}), Dot(kWhite, {22, 24.5f}, 1.2f)}},
      {"talisman",
       {Area(kGold, {{10, 4}, {22, 4}, {22, 28}, {10, 28}}, 0.5f),
        Line(kRed, 1.7f, {{12.5f, 25.5f}, {19.5f, 25.5f}}), Line(kRed, 1.7f, {{16, 25}, {16, 19}}),
        Arc(kRed, 1.7f, {16, 16}, 3),
        Line(kRed, 1.7f, {{13, 11.5f}, {19, 10}, {13, 8}, {19, 6.5f}}),
        Line(kLight, 1.6f, {{11, 5}, {11, 27}})}},
      {"incense",
       {Area(kTeal, {{7, 14}, {25, 14}, {23, 7}, {9, 7}}, 1.4f),
        Line(kGold, 2.4f, {{6, 15}, {26, 15}}), Line(kGold, 2.2f, {{10, 6}, {9, 4}}),
        Line(kGold, 2.2f, {{22, 6}, {23, 4}}), Line(kRed, 1.6f, {{12.5f, 16}, {12.5f, 22}}),
        Line(kRed, 1.6f, {{19.5f, 16}, {19.5f, 22}}), Line(kRed, 1.6f, {{16, 16}, {16, 24}}),
        Arc(kWhite, 1.5f, {18, 26.5f}, 2.4f, 60, 230), Dot(kOrange, {12.5f, 22.5f}, 1.1f),
        Dot(kOrange, {19.5f, 22.5f}, 1.1f)}},
      {"catapult",
       {Line(kWood, 2.8f, {{5, 9}, {27, 9}}), Line(kWood, 2.6f, {{16, 9}, {19, 18}}),
        Line(kWood, 2.6f, {{23, 9}, {19, 18}}), Line(kLeather, 2.4f, {{25, 12}, {9, 23}}),
        Dot(kStone, {8.5f, 24}, 3.8f), Dot(kIron, {9, 6.5f}, 3.2f), Dot(kIron, {23, 6.5f}, 3.2f),
        Dot(kGold, {9, 6.5f}, 1), Dot(kGold, {23, 6.5f}, 1)}},
      {"horn",
       {Area(kPaper, {{4, 24}, {9, 27}, {15, 17}, {23, 13}, {28, 14}, {27, 9}, {19, 6}, {9, 12}},
             1),
        Line(kGold, 2.8f, {{3.6f, 23.6f}, {9.4f, 27.4f}}), Line(kRed, 2.2f, {{11, 12}, {15, 17}}),
        Line(kGold, 2.4f, {{27.6f, 14.4f}, {26.6f, 8.6f}}),
        Line(kShade, 2, {{8, 18}, {12, 11.5f}, {20, 7.5f}})}},
      {"page",
       {Area(kPaper, {{8, 5}, {12, 7}, {16, 4.5f}, {20, 7}, {24, 5}, {24, 27}, {8, 27}}, 0.3f),
        Line(kInk, 1.3f, {{20.5f, 24}, {20.5f, 11}}), Line(kInk, 1.3f, {{16.5f, 24}, {16.5f, 13}}),
        Line(kInk, 1.3f, {{12.5f, 24}, {12.5f, 17}}), Dot(kRed, {12.5f, 11.5f}, 2)}},
      {"knot",
       {Area(kRed, {{16, 27}, {25, 18}, {16, 9}, {7, 18}}, 0.8f),
        Line(kGold, 1.3f, {{11.5f, 22.5f}, {20.5f, 13.5f}}),
        Line(kGold, 1.3f, {{20.5f, 22.5f}, {11.5f, 13.5f}}), Dot(kGold, {16, 18}, 2.2f),
        Arc(kRed, 1.7f, {6.8f, 18}, 2.4f), Arc(kRed, 1.7f, {25.2f, 18}, 2.4f),
        Line(kRed, 1.5f, {{14.5f, 9}, {13.5f, 3.5f}}),
        Line(kRed, 1.5f, {{17.5f, 9}, {18.5f, 3.5f}})}},
      {"mask",
       {Area(kWhite, {{8, 24}, {24, 24}, {24, 14}, {19, 6}, {13, 6}, {8, 14}}, 1.8f),
        Line(kInk, 1.7f, {{10, 18}, {14, 17}}), Line(kInk, 1.7f, {{18, 17}, {22, 18}}),
        Line(kRed, 1.5f, {{9.5f, 22.5f}, {14, 20}}), Line(kRed, 1.5f, {{22.5f, 22.5f}, {18, 20}}),
        Area(kRed, {{13, 10}, {19, 10}, {16, 8}}, 0.6f), Dot(kRose, {10.5f, 13.5f}, 1.6f),
        Dot(kRose, {21.5f, 13.5f}, 1.6f)}},
  };
}

// What carries a sign of its own in the middle.
static std::map<std::string_view, Marks> MakeCarriers() {
  // The lower part runs from y = 5 to 18, so its middle is 11.5, and Icons.cpp puts the carried
  // sign at just that height; a change of shape here needs a change of place there. The lid
  // repeats the red of the body so that both take another colour together, and the light over it
  // still sets it off.
  const Marks box = {Area(kRed, {{5, 5}, {27, 5}, {27, 18}, {5, 18}}, 0.8f),
                     Area(kRed, {{4.5f, 19}, {27.5f, 19}, {25, 26}, {7, 26}}, 0.8f),
                     Area(kLight, {{4.5f, 19}, {27.5f, 19}, {25, 26}, {7, 26}}, 0.8f),
                     Line(kGold, 2, {{4.5f, 18.5f}, {27.5f, 18.5f}}),
                     Line(kGold, 1.8f, {{5.5f, 6}, {5.5f, 17}}),
                     Line(kGold, 1.8f, {{26.5f, 6}, {26.5f, 17}}),
                     Line(kGold, 1.6f, {{6, 5.2f}, {26, 5.2f}})};
  // The sign is laid on the centre of this dot, {16, 15.5}, so the highlight keeps to the upper
  // left, near the rim. Its angles are degrees counted from the right towards the top: 95 to 185
  // goes from just past the top to just past the left.
  const Marks pill = {Dot(kOrange, {16, 15.5f}, 9.6f), Arc(kLight, 2, {16, 15.5f}, 7.4f, 95, 185)};
  // The other carriers leave room for a sign as well. The pass is free between its string at the
  // bottom and its slanted top; the manual's label spans 13 to 22.5 in x and 9 to 24 in y, which
  // gives the place near {17.8, 16.5} in Icons.cpp. The fine pill is the small one with a stand
  // and a ring of radius 10.6 round its body of 9.6, so a change to the body reaches both.
  return {
      {"box", box},
      {"pass",
       {Area(kWood, {{8, 4}, {24, 4}, {24, 21}, {20, 24}, {12, 24}, {8, 21}}, 0.8f),
        Line(kGold, 1.2f,
             {{9, 5}, {23, 5}, {23, 20.5f}, {19.7f, 23}, {12.3f, 23}, {9, 20.5f}, {9, 5}}),
        Line(kRed, 1.8f, {{16, 23}, {14, 28}}), Line(kRed, 1.8f, {{16, 23}, {18, 28}})}},
      {"small pill", pill},
      {"fine pill",
       pill + Marks{Line(kGold, 3, {{7, 5.5f}, {25, 5.5f}}), Arc(kGold, 1.7f, {16, 15.5f}, 10.6f)}},
      {"rolled scroll",
       {Area(kPaper, {{6, 8}, {26, 8}, {26, 24}, {6, 24}}),
        Line(kRed, 4, {{5.5f, 6.5f}, {5.5f, 25.5f}}),
        Line(kRed, 4, {{26.5f, 6.5f}, {26.5f, 25.5f}}), Dot(kGold, {5.5f, 27}, 1.5f),
        Dot(kGold, {5.5f, 5}, 1.5f), Dot(kGold, {26.5f, 27}, 1.5f), Dot(kGold, {26.5f, 5}, 1.5f)}},
      {"manual",
       {Area(kBlue, {{7, 4.5f}, {25, 4.5f}, {25, 27.5f}, {7, 27.5f}}, 0.7f),
        Line(kPaper, 1.7f, {{8.5f, 4.6f}, {25, 4.6f}}),
        Area(kPaper, {{13, 9}, {22.5f, 9}, {22.5f, 24}, {13, 24}}, 0.4f),
        Line(kWhite, 1, {{9.7f, 6}, {9.7f, 27}}), Line(kWhite, 1, {{7, 11}, {9.7f, 11}}),
        Line(kWhite, 1, {{7, 16}, {9.7f, 16}}), Line(kWhite, 1, {{7, 21}, {9.7f, 21}})}},
  };
}

// The main colour can be a small part of a drawing here. The five pills begin with the red one,
// and no other mark has that red, so another main colour alters a single pill; the gourd has its
// orange in both bulbs, and they change together.
static std::map<std::string_view, Marks> MakeTreasures() {
  // Arcs may start below 0 or run past 360: the pearl's goes from 270 to 380, which is 110 degrees
  // across the right side, and 270 to 20 would not say the same. The melon's stripes are a
  // mirrored pair about x = 13, the middle of the fruit, so they are written out, as Both mirrors
  // about 16 only. The egg is a small polygon rounded by 6.6: 5 units wide by its points, it comes
  // out 18.2 wide. The coin's hole is painted with ink, so nothing shows through it.
  return {
      {"breath stone",
       {Area(kStone, {{10, 8}, {22, 7}, {25, 15}, {21, 22}, {12, 23}, {7, 16}}, 2),
        Arc(kWhite, 1.7f, {16, 15.5f}, 4.6f, -40, 200),
        Arc(kWhite, 1.7f, {14.4f, 14.8f}, 2.2f, 20, 300),
        Line(kShade, 2.2f, {{10, 7.5f}, {22, 6.5f}, {25.5f, 14}})}},
      {"jade ring",
       {Arc(kGreen, 6.4f, {16, 15}, 7.4f), Arc(kLight, 1.6f, {16, 15}, 8.4f, 80, 190),
        Line(kRed, 1.6f, {{16, 24}, {16, 28.5f}})}},
      {"pearl",
       {Area(kRose, {{4, 13}, {28, 13}, {24, 6}, {16, 4}, {8, 6}}, 1),
        Dot(kWhite, {16, 17.5f}, 7.6f), Arc(kSky, 1.6f, {16, 17.5f}, 5.4f, 270, 380),
        Dot({1, 1, 1, 1}, {13.4f, 20.4f}, 1.7f), Line(kShade, 1, {{16, 4.5f}, {16, 9}}),
        Line(kShade, 1, {{10, 6}, {11.5f, 10}}), Line(kShade, 1, {{22, 6}, {20.5f, 10}})}},
      {"cracked stone",
       {Area(kIron, {{9, 6}, {23, 6}, {27, 15}, {21, 25}, {11, 25}, {5, 16}}, 0.8f),
        Line(kOrange, 2.6f, {{17, 25}, {14, 19}, {19, 15}, {15, 6}}),
        Line(kGold, 1.1f, {{17, 25}, {14, 19}, {19, 15}, {15, 6}}),
        Line(kOrange, 1.6f, {{19, 15}, {25, 17}}), Line(kOrange, 1.6f, {{14, 19}, {7.5f, 18}})}},
      {"spirit orb",
       {Dot(kGold, {16, 16}, 8.4f), Arc(kWhite, 2, {16, 16}, 4.6f, 30, 210),
        Arc(kWhite, 2, {13.8f, 14.8f}, 2.1f, 20, 210), Arc(kOrange, 1.6f, {16, 16}, 11.4f, 20, 100),
        Arc(kOrange, 1.6f, {16, 16}, 11.4f, 140, 220),
        Arc(kOrange, 1.6f, {16, 16}, 11.4f, 260, 340)}},
      {"vial",
       {Area(kTeal, {{13, 19}, {19, 19}, {23, 12}, {20, 5}, {12, 5}, {9, 12}}, 1.2f),
        Area(kLight, {{12.5f, 14}, {14.5f, 14}, {13.5f, 7}, {11.5f, 9}}, 0.6f),
        Line(kGold, 3, {{12.5f, 20.5f}, {19.5f, 20.5f}}), Line(kGold, 3.6f, {{16, 23}, {16, 25}}),
        Dot(kRed, {16, 27.5f}, 1.5f)}},
      {"gourd",
       {Dot(kOrange, {16, 11}, 7.4f), Dot(kOrange, {16, 20.5f}, 4.6f),
        Line(kRed, 2, {{12, 17}, {20, 17}}), Line(kWood, 3, {{16, 25.5f}, {16, 27.5f}}),
        Arc(kLight, 1.9f, {16, 11}, 5, 100, 190), Line(kRed, 1.5f, {{20, 17}, {23, 12.5f}})}},
      {"egg",
       {Area(kRose, {{16, 21}, {13.5f, 14}, {16, 12.5f}, {18.5f, 14}}, 6.6f),
        Dot(kWhite, {12.4f, 18}, 1.8f), Dot(kWhite, {19.5f, 16}, 2), Dot(kWhite, {14, 10}, 1.7f),
        Dot(kWhite, {17.5f, 23}, 1.5f), Dot(kWhite, {20, 10.5f}, 1.1f)}},
      {"five pills",
       {Dot(kRed, {16, 22}, 4.6f), Dot(kGold, {8.8f, 16.8f}, 4.6f),
        Dot(kBlue, {23.2f, 16.8f}, 4.6f), Dot(kGreen, {11.6f, 8.6f}, 4.6f),
        Dot(kViolet, {20.4f, 8.6f}, 4.6f), Dot(kLight, {14.8f, 23.4f}, 1.4f),
        Dot(kLight, {7.6f, 18.2f}, 1.4f), Dot(kLight, {22, 18.2f}, 1.4f),
        Dot(kLight, {10.4f, 10}, 1.4f), Dot(kLight, {19.2f, 10}, 1.4f)}},
      {"melon",
       {Dot(kLeaf, {13, 17}, 9), Arc(kGreen, 1.8f, {7.5f, 17}, 6.6f, -55, 55),
        Arc(kGreen, 1.8f, {18.5f, 17}, 6.6f, 125, 235),
        Area(kRed, {{13, 5}, {29, 5}, {27, 13}, {21, 16}, {15, 13}}, 0.5f),
        Line(kWhite, 1.2f, {{13, 5.6f}, {29, 5.6f}}), Line(kGreen, 1.6f, {{13, 4.2f}, {29, 4.2f}}),
        Dot(kInk, {19, 10}, 0.9f), Dot(kInk, {23, 10}, 0.9f), Dot(kInk, {21, 13}, 0.9f)}},
      {"coin",
       {Dot(kGold, {16, 16}, 11), Arc(kOrange, 1.5f, {16, 16}, 9),
        Area(kInk, {{13.2f, 13.2f}, {18.8f, 13.2f}, {18.8f, 18.8f}, {13.2f, 18.8f}}),
        Line(kOrange, 1.4f, {{16, 20.6f}, {16, 23.2f}}),
        Line(kOrange, 1.4f, {{16, 8.8f}, {16, 11.4f}}),
        Line(kOrange, 1.4f, {{8.8f, 16}, {11.4f, 16}}),
        Line(kOrange, 1.4f, {{20.6f, 16}, {23.2f, 16}})}},
      {"round gem",
       {Dot(kTeal, {16, 16}, 9.6f),
        Area(kLight, {{16, 23}, {21, 20}, {21, 13}, {16, 9}, {11, 13}, {11, 20}}),
        Line(kWhite, 1, {{11, 20}, {16, 23}, {21, 20}}), Dot(kWhite, {12.5f, 19}, 1.3f)}},
      {"long gem",
       {Area(kTeal, {{12, 4}, {20, 4}, {24, 9}, {24, 23}, {20, 28}, {12, 28}, {8, 23}, {8, 9}}),
        Area(kLight, {{13, 9}, {19, 9}, {19, 23}, {13, 23}}),
        Area(kShade, {{12, 4}, {20, 4}, {24, 9}, {19, 9}, {13, 9}, {8, 9}}),
        Line(kWhite, 1, {{13, 23}, {19, 23}}), Dot(kWhite, {14.6f, 20}, 1.1f)}},
  };
}

// The eyes lie apart units to each side of x = 16, so apart is half the distance between them.
// Eyes(4.4f, 16.5f) puts the pupils at 11.6 and 20.4 and the glints at 12 and 20.8.
static Marks Eyes(float apart, float y, float size = 1.3f) {
  // Both glints lie 0.4 to the right of their pupils, as from one light. That is why this does not
  // go through Both, which would turn the second glint to the left. They come last, or the pupils
  // would cover them.
  return {Dot(kInk, {16 - apart, y}, size), Dot(kInk, {16 + apart, y}, size),
          Dot(kWhite, {16.4f - apart, y + 0.5f}, size * 0.35f),
          Dot(kWhite, {16.4f + apart, y + 0.5f}, size * 0.35f)};
}

// Takes the half at the left and adds its mirror image about x = 16, so that a point at 9 gets a
// partner at 23. Marks on the middle line belong outside: they would be laid twice, and a
// translucent one would come out stronger.
static Marks Both(const Marks& left) {
  // The mirrored marks all follow the given ones, so where the halves overlap, the right one lies
  // on top.
  return left + Mirrored(left, 16);
}

// Heads are put together with + because the order of layers matters: first the head, then pairs
// from Both, then what lies on the middle line or over the pairs. The crane and the phoenix are
// seen from the side and are plain lists.
static std::map<std::string_view, Marks> MakeBeasts() {
  // Snout and nose are for the tiger. They stand here as single marks so that they can be set
  // between its own marks in the last layer, after the cheeks that the snout partly covers.
  const Mark snout = Area(kWhite, {{12, 7}, {20, 7}, {18.5f, 13}, {13.5f, 13}}, 1.4f);
  // It lies within the snout, 9.6 to 11.4 against 7 to 13 in y, so it has to be listed after it.
  const Mark nose = Area(kInk, {{14.4f, 11.4f}, {17.6f, 11.4f}, {16, 9.6f}}, 0.5f);
  // The red head comes first and so is the main colour; horns, mane and whiskers keep theirs. In
  // the half given to Both each eye's gold precedes its pupil. The light down the nose is at x =
  // 16 and translucent, so it is added once, outside Both.
  const Marks dragon =
      Marks{Area(kRed, {{9, 21}, {23, 21}, {22, 11}, {19, 5}, {13, 5}, {10, 11}}, 1.6f)} +
      Both({Line(kGold, 2.2f, {{11, 22}, {8, 26}, {9, 29}}),
            Line(kGold, 1.6f, {{8.4f, 25.5f}, {5, 26}}),
            Area(kOrange, {{8, 20}, {3.5f, 18}, {7, 15}, {3.8f, 12}, {9, 11.5f}}, 0.4f),
            Line(kGold, 1.2f, {{13, 7.5f}, {8, 6}, {5, 8}}),
            Area(kGold, {{10.5f, 18}, {14.5f, 16}, {11, 15.4f}}, 0.5f),
            Dot(kInk, {12.4f, 16.4f}, 0.8f), Dot(kInk, {14.4f, 9.8f}, 0.8f),
            Line(kWhite, 1.3f, {{13.6f, 6.4f}, {13.2f, 4.4f}})}) +
      Marks{Line(kLight, 1.6f, {{16, 20}, {16, 12}})};
  // The fox and the wolf share this head. The coat is the first colour and returns in the ears, so
  // another main colour takes head and ears together. The dark inside of an ear must follow the
  // ear, and the eyes come after the white cheeks so that these cannot cover them.
  const auto dog = [&](Color coat, Color dark) {
    return Marks{Area(coat, {{7, 20}, {25, 20}, {22, 11}, {16, 5.5f}, {10, 11}}, 1.4f)} +
           Both({Area(coat, {{6.5f, 17}, {7, 28}, {14, 21.5f}}, 0.5f),
                 Area(dark, {{8.2f, 20}, {8.4f, 25}, {11.6f, 21.6f}}, 0.3f),
                 Area(kWhite, {{7.5f, 15.5f}, {13, 13}, {15.6f, 6}, {10.4f, 10}}, 0.5f)}) +
           Eyes(4.4f, 16.5f) + Marks{Area(kInk, {{14.4f, 7.8f}, {17.6f, 7.8f}, {16, 5.6f}}, 0.5f)};
  };
  // The squirrel starts with its tail, so that the head hides where the tail begins; its main
  // colour is therefore that of the tail, not of the fur on its face. The wolf differs from the
  // fox by its coat and by two slanted brows, laid over the finished head. The toad's eyes are
  // stacked in three dots, lid, white and pupil, which shrink from 3.7 to 1.3 and need that order.
  return {
      {"squirrel",
       Marks{Dot(kWood, {24, 22}, 6.4f), Arc(kWood, 6.4f, {22, 15}, 6, -80, 60)} +
           Both({Area(kLeather, {{8.8f, 18}, {9.6f, 24}, {12.8f, 21.2f}}, 1.4f)}) +
           Marks{Dot(kLeather, {16, 13.5f}, 8.2f)} + Both({Dot(kWhite, {13.6f, 9.6f}, 2.9f)}) +
           Marks{Area(kWhite, {{14.8f, 8}, {17.2f, 8}, {17.2f, 5.4f}, {14.8f, 5.4f}}, 0.3f),
                 Dot(kInk, {16, 11.6f}, 1.1f), Line(kInk, 0.7f, {{16, 7.6f}, {16, 5.6f}})} +
           Eyes(4.2f, 15.6f, 1.7f)},
      {"fox", dog(kOrange, kInk)},
      {"wolf", dog(kIron, kInk) + Both({Line(kInk, 1.2f, {{9, 19.6f}, {13.4f, 18}})})},
      {"crane",
       {Line(kWhite, 5.4f, {{20, 4}, {22, 12}, {18, 19}}), Dot(kWhite, {17, 20.5f}, 5),
        Area(kIron, {{13.4f, 22}, {13.4f, 18}, {3, 17}}, 0.5f),
        Arc(kRed, 2.8f, {17, 20.5f}, 4.6f, 50, 130), Dot(kInk, {15.4f, 20.8f}, 1.1f),
        Line(kInk, 2.2f, {{21.8f, 5}, {23.4f, 12}})}},
      {"tiger",
       Marks{Dot(kOrange, {16, 15}, 9.8f)} +
           Both({Dot(kOrange, {8, 23}, 3), Dot(kInk, {8, 23}, 1.4f),
                 Area(kWhite, {{8, 11}, {14, 13}, {14, 7}, {10, 7}}, 1),
                 Line(kInk, 1.5f, {{6.5f, 17}, {10, 16}}), Line(kInk, 1.5f, {{7, 13}, {9.6f, 13}}),
                 Line(kInk, 1.4f, {{13, 24}, {13.6f, 21}})}) +
           Marks{Line(kInk, 1.5f, {{16, 24.6f}, {16, 20}}), snout, nose,
                 Line(kInk, 0.9f, {{16, 9.6f}, {16, 7.6f}})} +
           Eyes(4.2f, 16.4f, 1.5f)},
      {"phoenix",
       {Area(kRed, {{11, 4}, {24, 6}, {24, 14}, {19, 22}, {12, 20}}, 1.6f),
        Line(kGold, 2, {{15, 22}, {13, 28}}), Line(kOrange, 2, {{18, 22}, {18.5f, 28.5f}}),
        Line(kGold, 2, {{20.5f, 20}, {24, 26}}),
        Area(kGold, {{11.5f, 19}, {12, 14.6f}, {5, 14}}, 0.6f), Dot(kWhite, {15, 18}, 1.9f),
        Dot(kInk, {14.6f, 18}, 1), Line(kGold, 1.5f, {{15, 6}, {22.5f, 8}}),
        Line(kOrange, 1.5f, {{16, 10}, {22.5f, 12}})}},
      {"dragon", dragon},
      {"toad", Marks{Area(kGold, {{6, 8}, {26, 8}, {24, 19}, {8, 19}}, 2.4f)} +
                   Both({Dot(kGold, {9.6f, 22}, 3.7f), Dot(kWhite, {9.6f, 22.4f}, 2.3f),
                         Dot(kInk, {9.8f, 22.4f}, 1.3f), Dot(kOrange, {8.4f, 15.6f}, 1.2f)}) +
                   Marks{Line(kInk, 1.3f, {{7, 13}, {12, 11}, {20, 11}, {25, 13}}),
                         Dot(kRed, {16, 8.4f}, 3),
                         Area(kInk, {{15.2f, 7.6f}, {16.8f, 7.6f}, {16.8f, 9.2f}, {15.2f, 9.2f}})}},
  };
}

std::map<std::string_view, Marks> MakeGoods() {
  // merge moves entries over without copying their marks, and leaves behind those whose name is
  // already taken. If two groups used one name, the earlier group would win without any error, so
  // names have to differ across all four.
  auto all = MakeTools();
  all.merge(MakeCarriers());
  all.merge(MakeTreasures());
  all.merge(MakeBeasts());
  return all;
}
