/*
 * Draws the icons as lists of simple marks and hands them out by name. Weapons, things and signs
 * are each made by a function of their own, and Glyph joins them with the goods into one table on
 * first use. Coordinates lie in a square of 32 units with y pointing up, and marks are listed from
 * back to front. Larger icons are put together from smaller lists by turning, scaling, moving and
 * joining them.
 */
#include "tools/content/art/Glyphs.h"

#include <map>
#include <stdexcept>
#include <string>

#include "tools/content/art/Goods.h"
#include "tools/content/art/Palette.h"

using namespace palette;
using engine::Color;
using engine::Vec2;

// The middle of the square, and the pivot for turning and scaling. A drawing that is off this
// point swings to the side when it is turned.
static constexpr Vec2 kMiddle = {16, 16};

// Turns without scaling or moving, so what is drawn upright around the middle line can be tilted
// and still stay within the square.
static Marks Turned(const Marks& marks, float degrees) {
  return Placed(marks, degrees, 1, kMiddle);
}

// Around the middle, as the petals of a flower.
static Marks Around(const Marks& marks, int count) {
  // Draw the first copy above the middle; it stays as it is and the others follow at equal steps.
  // With a count of 5 these are 72 degrees apart. A count of zero gives an empty list.
  Marks all;
  for (int i = 0; i < count; ++i) {
    all = all + Turned(marks, 360.f * static_cast<float>(i) / static_cast<float>(count));
  }
  return all;
}

// Shared by the bladed weapons. The shaft runs from `top` down to y = 4 and ends in a gold knob.
// Callers pass a top one unit below where the blade begins, and the stroke of the guard hides the
// joint.
static Marks Grip(float top, Color color) {
  return {Line(color, 2.4f, {{16, top}, {16, 4}}), Dot(kGold, {16, 3.5f}, 1.5f)};
}

// Weapons are drawn upright, with the tip towards larger y, and tilted just when they enter the
// table. That keeps their points easy to read and lets one drawing serve several icons.
static std::map<std::string_view, Marks> MakeWeapons() {
  // The blade comes first, then a bright ridge on it and the guard across its foot. The grip is
  // joined on with +, which appends its marks, so they are painted last.
  const Marks sword =
      Marks{Area(kSteel, {{14.4f, 10}, {17.6f, 10}, {17.6f, 26}, {16, 29.5f}, {14.4f, 26}}),
            Line(kWhite, 0.7f, {{16, 11}, {16, 27}}),
            Line(kGold, 2.2f, {{11.5f, 10}, {20.5f, 10}})} +
      Grip(9, kWood);
  // The uneven outline gives the curve: the edge swells out to x = 19.5 at y = 20 while the back
  // stays nearly straight.
  const Marks blade =
      Marks{Area(kSteel, {{14.3f, 10}, {17.6f, 10}, {19.5f, 20}, {18.5f, 29.5f}, {15.2f, 23}}),
            Line(kGold, 2.4f, {{12.8f, 10}, {19.2f, 10}})} +
      Grip(9, kRed);
  // Wider than the blade above, up to 22 at y = 21, with a dark groove along it. Its guard sits at
  // y = 11, so the grip starts at 10.
  const Marks sabre =
      Marks{Area(kSteel, {{14, 11}, {18, 11}, {22, 21}, {20, 29.5f}, {13.5f, 24}}),
            Line(kIron, 0.9f, {{15, 12}, {17, 24}}), Line(kGold, 2.6f, {{12, 11}, {20, 11}})} +
      Grip(10, kLeather);
  // The red tuft comes before the steel head, so that the head covers its upper middle and the
  // tuft seems tied on behind.
  const Marks spear = {Line(kWood, 2, {{16, 2}, {16, 22}}),
                       Line(kRed, 2.6f, {{14.2f, 19}, {16, 21.5f}, {17.8f, 19}}),
                       Area(kSteel, {{13.6f, 23}, {16, 21.5f}, {18.4f, 23}, {16, 30}})};
  // One shape for three instruments that differ in their two colours. The neck is painted before
  // the body, which hides its lower end, and the strings come last so that they run over both.
  const auto lute = [](Color body, Color face) {
    return Marks{Line(kWood, 2.4f, {{16, 14}, {16, 28}}),
                 Line(kGold, 1.6f, {{13.4f, 27}, {18.6f, 27}}),
                 Area(body, {{16, 18}, {10.5f, 10}, {12, 5}, {20, 5}, {21.5f, 10}}, 1.6f),
                 Dot(face, {16, 9.5f}, 2.2f),
                 Line(kWhite, 0.5f, {{15.3f, 6}, {15.3f, 26}}),
                 Line(kWhite, 0.5f, {{16.7f, 6}, {16.7f, 26}})};
  };
  // Made smaller around the middle, so that two of them can cross there without crowding the
  // square.
  const Marks slim = Placed(sword, 0, 0.9f, kMiddle);
  // The twin swords are the same drawing turned by 40 and by -40, so they cross at the middle. The
  // broad sabre is the great one made 1.05 times as large and leaning the other way, which tells
  // the two apart.
  return {{"sword", Turned(sword, -45)},
          {"blade", Turned(blade, -40)},
          {"lute", Turned(lute(kLeather, kInk), -35)},
          {"great sabre", Turned(sabre, -40)},
          {"twin swords", Turned(slim, 40) + Turned(slim, -40)},
          {"mandolin", Turned(lute(kTeal, kGold), -35)},
          {"broad sabre", Turned(Placed(sabre, 0, 1.05f, kMiddle), 38)},
          {"spear", Turned(spear, -45)},
          {"dark lute", Turned(lute(kViolet, kInk), 35)}};
}

static std::map<std::string_view, Marks> MakeThings() {
  // Drawn around the origin and not around the middle of the square, so that the offset given to
  // Placed is simply where the coin ends up. The money bag uses this too: at a scale of 0.7 its
  // coin has a radius of 3.5 around (16, 12).
  const Marks coin = {Dot(kGold, {0, 0}, 5), Arc(kOrange, 1, {0, 0}, 3.4f),
                      Area(kOrange, {{-1, -1}, {1, -1}, {1, 1}, {-1, 1}})};
  const auto coins = [&](Color color, Color hole) {
    // Works on a copy, so the coin itself stays gold for the money bag.
    Marks one = coin;
    // The marks are picked by their position in the coin: 0 is the disc, 1 the ring and 2 the
    // square hole. Changing the order there means changing these indices as well.
    one[0].color = color;
    one[1].color = one[2].color = hole;
    // Two coins lie side by side and a third, slightly larger, is listed last, so it rests on top
    // of both.
    return Placed(one, 0, 1, {0, 0}, {11, 11}) + Placed(one, 0, 1, {0, 0}, {21, 12}) +
           Placed(one, 0, 1.1f, {0, 0}, {16, 20});
  };
  // The liquid lies inside the glass and stops at y = 13, while the glass goes up to 18, so the
  // flask looks partly filled. The neck, the cork and a streak of light follow, so that they stay
  // visible.
  const auto flask = [](Color liquid) {
    return Marks{
        Area(kSky, {{14, 18}, {18, 18}, {22, 11}, {20, 6}, {12, 6}, {10, 11}}, 1.8f),
        Area(liquid, {{11.5f, 13}, {20.5f, 13}, {21, 10}, {19.5f, 6.5f}, {12.5f, 6.5f}, {11, 10}},
             1),
        Line(kSky, 4, {{16, 18}, {16, 23}}), Line(kWood, 4.6f, {{16, 25}, {16, 26.5f}}),
        Line(kWhite, 1, {{13, 9}, {13.5f, 13}})};
  };
  // Lies flat here and is tilted in the table. For two tickets the turned one comes first, and the
  // level one covers part of it.
  const Marks ticket = {Area(kPaper, {{6, 11}, {26, 11}, {26, 21}, {6, 21}}, 1.2f),
                        Line(kRed, 1.4f, {{10, 12}, {10, 20}}), Dot(kRed, {19, 16}, 2.6f)};
  // The box ends at y = 17 and the lid starts at 18; the gold band at 17.5 is wide enough to cover
  // the gap. The lock goes over the band, and the keyhole over the lock.
  const Marks chest = {Area(kWood, {{6, 7}, {26, 7}, {26, 17}, {6, 17}}, 1),
                       Area(kLeather, {{6, 18}, {26, 18}, {24, 24}, {8, 24}}, 1),
                       Line(kGold, 1.8f, {{6, 17.5f}, {26, 17.5f}}), Dot(kGold, {16, 16}, 2.4f),
                       Line(kInk, 1, {{16, 16}, {16, 14.8f}})};
  // The table also makes the costume from these marks by index: 0 is the cloth, which is changed
  // from teal to rose, 1 the collar and 2 the belt. Keep this order, and keep the cloth in one
  // teal mark.
  const Marks robe = {Area(kTeal,
                           {{12, 25},
                            {20, 25},
                            {27, 17},
                            {23, 14},
                            {21, 17},
                            {22, 6},
                            {10, 6},
                            {11, 17},
                            {9, 14},
                            {5, 17}},
                           0.6f),
                      Line(kWhite, 1.6f, {{12.5f, 25}, {16.5f, 17}, {19.5f, 25}}),
                      Line(kGold, 2, {{11.5f, 14}, {20.5f, 14}})};
  // A single boot, left of the middle. The table uses it twice, moved by (-3, 2) and by (7, -1),
  // so the second stands 10 units to the right, a little lower and in front.
  const Marks boots = {
      Area(kLeather, {{8, 24}, {13, 24}, {13, 12}, {17, 10}, {17, 7}, {8, 7}}, 0.8f),
      Line(kGold, 1.8f, {{7.6f, 22}, {13.4f, 22}})};
  // Fingers and thumb have the colour of the palm and start on or inside it, so they merge into
  // one hand. Strokes 2.6 wide at steps of 3 leave gaps of 0.4 between the first three fingers.
  // The gold cuff is last and covers the lower edge.
  const Marks glove = {Area(kLeather, {{11, 8}, {20, 8}, {21, 19}, {11, 19}}, 1.2f),
                       Line(kLeather, 2.6f, {{12, 19}, {12, 24}}),
                       Line(kLeather, 2.6f, {{15, 19}, {15, 26}}),
                       Line(kLeather, 2.6f, {{18, 19}, {18, 25.5f}}),
                       Line(kLeather, 2.6f, {{20.7f, 19}, {21, 23}}),
                       Line(kLeather, 2.8f, {{11, 13}, {7.5f, 17}}),
                       Line(kGold, 2.2f, {{10, 8}, {21, 8}})};
  // Three flat tones stand for cut faces: the whole outline first, then a lighter lower facet and
  // a white upper one that meet along y = 18.
  const Marks gem = {Area(kTeal, {{16, 5}, {26, 18}, {21, 25}, {11, 25}, {6, 18}}),
                     Area(kSky, {{16, 5}, {20.5f, 18}, {11.5f, 18}}),
                     Area(kWhite, {{11.5f, 18}, {20.5f, 18}, {18.5f, 25}, {13.5f, 25}})};
  // The tie at y = 20.5 covers the gap between the sack, which ends at 20, and the frill, which
  // starts at 22. The lower half is left plain, and there the money bag puts its coin.
  const Marks bag = {
      Area(kLeather, {{13, 20}, {19, 20}, {25, 11}, {22, 6}, {10, 6}, {7, 11}}, 1.5f),
      Line(kGold, 2, {{12.5f, 20.5f}, {19.5f, 20.5f}}),
      Area(kLeather, {{13, 22}, {19, 22}, {21, 26}, {16, 24.5f}, {11, 26}}, 0.5f)};
  // One pad and four toes, the inner pair higher and slightly larger than the outer one. They
  // mirror each other around x = 16.
  const Marks paw = {Area(kOrange, {{11, 9}, {21, 9}, {19, 15}, {13, 15}}, 2.4f),
                     Dot(kOrange, {8.5f, 18}, 2.6f), Dot(kOrange, {13, 22.5f}, 2.8f),
                     Dot(kOrange, {19, 22.5f}, 2.8f), Dot(kOrange, {23.5f, 18}, 2.6f)};
  // The rods reach from x = 7 to 25, two units past the paper on either side, and hide its upper
  // and lower edges. Two lines of writing and a red seal go on top.
  const Marks scroll = {Area(kPaper, {{9, 8}, {23, 8}, {23, 24}, {9, 24}}),
                        Line(kWood, 3, {{7, 24.5f}, {25, 24.5f}}),
                        Line(kWood, 3, {{7, 7.5f}, {25, 7.5f}}),
                        Line(kInk, 1.2f, {{12, 20}, {20, 20}}),
                        Line(kInk, 1.2f, {{12, 16.5f}, {20, 16.5f}}),
                        Dot(kRed, {18.5f, 12}, 2)};
  // The keys are views of string literals, which last as long as the program. A name put together
  // at run time would leave its key dangling.
  return {
      {"gold", coins(kGold, kOrange)},
      {"silver", coins(kSteel, kIron)},
      {"potion", flask(kRed)},
      {"flask", flask(kBlue)},
      {"bag", bag},
      {"money bag", bag + Placed(coin, 0, 0.7f, {0, 0}, {16, 12})},
      {"scroll", scroll},
      {"letter",
       {Area(kPaper, {{5, 9}, {27, 9}, {27, 23}, {5, 23}}, 0.8f),
        Line(kLeather, 1.2f, {{5, 23}, {16, 14.5f}, {27, 23}}), Dot(kRed, {16, 14}, 3)}},
      {"book",
       {Area(kRed, {{8, 5}, {24, 5}, {24, 27}, {8, 27}}, 0.8f),
        Line(kPaper, 2, {{9, 5.8f}, {24, 5.8f}}), Line(kGold, 1.4f, {{11, 6}, {11, 27}}),
        Arc(kGold, 1.6f, {17.5f, 17}, 3.6f), Dot(kGold, {17.5f, 17}, 1)}},
      {"tassel",
       {Line(kRed, 1.4f, {{16, 27}, {16, 22}}), Arc(kGreen, 2.8f, {16, 18}, 4),
        Area(kRed, {{14, 13}, {18, 13}, {20, 4}, {12, 4}}, 0.5f),
        Line(kGold, 2, {{13.5f, 12.5f}, {18.5f, 12.5f}})}},
      {"necklace",
       {Arc(kGold, 1.8f, {16, 20}, 8, 170, 370), Dot(kTeal, {16, 9.5f}, 3.6f),
        Dot(kWhite, {15, 10.7f}, 1), Dot(kGold, {9.8f, 14.8f}, 1.5f),
        Dot(kGold, {22.2f, 14.8f}, 1.5f)}},
      {"cloak",
       {Area(kRed, {{12, 25}, {20, 25}, {26, 6}, {20, 8}, {16, 5.5f}, {12, 8}, {6, 6}}, 0.6f),
        Line(kInk, 0.8f, {{14, 22}, {12, 9}}), Line(kInk, 0.8f, {{18, 22}, {20, 9}}),
        Line(kGold, 2.6f, {{12.4f, 25}, {19.6f, 25}})}},
      {"robe", robe},
      {"costume",
       Recolored({robe[0]}, kTeal, kRose) + Marks{robe[1], robe[2], Dot(kGold, {16, 9.5f}, 1.6f),
                                                  Dot(kGold, {8, 17}, 1), Dot(kGold, {24, 17}, 1)}},
      {"gloves", glove},
      {"ring",
       {Arc(kGold, 3, {16, 13}, 7), Area(kRed, {{16, 18}, {20, 23}, {18, 27}, {14, 27}, {12, 23}}),
        Line(kWhite, 0.9f, {{14.6f, 25.5f}, {17.4f, 25.5f}})}},
      {"boots", Placed(boots, 0, 1, kMiddle, {-3, 2}) + Placed(boots, 0, 1, kMiddle, {7, -1})},
      {"paw", paw},
      {"ticket", Turned(ticket, 15)},
      {"two tickets", Turned(ticket, 40) + Turned(ticket, 0)},
      {"gem", gem},
      {"gift",
       {Area(kBlue, {{7, 6}, {25, 6}, {25, 18}, {7, 18}}, 0.6f), Line(kSky, 4, {{7, 19}, {25, 19}}),
        Line(kGold, 3, {{16, 6}, {16, 20}}), Arc(kGold, 2, {12.6f, 23.5f}, 2.6f),
        Arc(kGold, 2, {19.4f, 23.5f}, 2.6f)}},
      {"chest", chest},
      {"dragon chest",
       Marks{Dot(kOrange, {16, 22}, 8)} + Placed(chest, 0, 0.95f, kMiddle, {0, -2})},
      {"pill",
       {Dot(kOrange, {16, 15}, 8), Arc(kGold, 1.4f, {16, 15}, 5, 100, 200),
        Dot(kWhite, {13.4f, 18.4f}, 1.5f)}},
      {"map",
       {Area(kPaper, {{5, 9}, {12, 7}, {20, 9}, {27, 7}, {27, 23}, {20, 25}, {12, 23}, {5, 25}}),
        Line(kLeaf, 1.3f, {{8, 20}, {12, 16}, {17, 18}}), Line(kRed, 1.7f, {{20, 12}, {24, 16}}),
        Line(kRed, 1.7f, {{24, 12}, {20, 16}})}},
      {"key", Turned({Arc(kGold, 2.8f, {16, 23}, 4), Line(kGold, 2.6f, {{16, 19}, {16, 5}}),
                      Line(kGold, 2.2f, {{16, 6}, {20.5f, 6}}),
                      Line(kGold, 2.2f, {{16, 10}, {19.5f, 10}})},
                     -35)},
      {"fan",
       Placed(
           Marks{
               Area(kRose, {{16, 6}, {5, 20}, {10, 24.5f}, {16, 26}, {22, 24.5f}, {27, 20}}, 0.6f),
               Line(kWhite, 0.9f, {{16, 7}, {10.5f, 23}}), Line(kWhite, 0.9f, {{16, 7}, {16, 25}}),
               Line(kWhite, 0.9f, {{16, 7}, {21.5f, 23}}), Dot(kGold, {16, 7}, 1.6f)},
           0, 1, kMiddle)},
      {"hammer", Turned({Line(kWood, 2.8f, {{16, 3}, {16, 22}}),
                         Area(kSteel, {{8, 19}, {24, 19}, {24, 27}, {8, 27}}, 0.8f),
                         Line(kIron, 1.6f, {{9, 20.5f}, {23, 20.5f}})},
                        -40)},
      {"cauldron",
       {Dot(kSky, {12, 25}, 1.6f), Dot(kSky, {17, 27}, 2), Dot(kSky, {20.5f, 24}, 1.3f),
        Area(kIron, {{7, 19}, {25, 19}, {25, 11}, {20, 6}, {12, 6}, {7, 11}}, 1),
        Line(kTeal, 2.6f, {{8, 19.5f}, {24, 19.5f}}), Line(kIron, 2, {{10, 6}, {8.5f, 3.5f}}),
        Line(kIron, 2, {{22, 6}, {23.5f, 3.5f}})}},
      {"cup",
       {Arc(kGold, 2, {9.5f, 21}, 4), Arc(kGold, 2, {22.5f, 21}, 4),
        Area(kGold, {{9, 27}, {23, 27}, {21.5f, 17}, {16, 13}, {10.5f, 17}}, 0.8f),
        Line(kOrange, 2.4f, {{16, 14}, {16, 7}}), Line(kWood, 3, {{11, 5.5f}, {21, 5.5f}})}},
      {"token",
       {Line(kRed, 1.2f, {{16, 28}, {16, 23}}),
        Area(kGreen, {{10, 8}, {22, 8}, {22, 21}, {16, 24}, {10, 21}}, 1),
        Arc(kWhite, 1.4f, {16, 15}, 3.4f)}},
  };
}

// Signs for skills, buffs and marks; each also reads well in a single colour.
static std::map<std::string_view, Marks> MakeSigns() {
  // One petal above the middle, with its foot at y = 17, so it can go straight into Around. Six of
  // them make the flower at steps of 60 degrees. The lotus fans out five by hand, from -85 to 85,
  // and moves them down by 5.5, since nothing fills its lower half.
  const Mark petal = Area(kWhite, {{16, 17}, {12.8f, 22}, {16, 28}, {19.2f, 22}}, 0.4f);
  // Five narrow triangles, 72 degrees apart. Their bases lie at y = 15, just past the middle, so
  // they overlap there and leave no hole in the star.
  const Marks star = Around({Area(kWhite, {{16, 29}, {12, 15}, {20, 15}})}, 5);
  // A single outline with two peaks, the right one higher at 26 against 22, so that it does not
  // look like a plain zigzag.
  const Marks mountain = {Area(kWhite, {{4, 7}, {12, 22}, {16, 15}, {20, 26}, {28, 7}}, 0.4f)};
  // Three feathers that become shorter and thinner downwards. They start close together at the
  // lower left and spread out to the right.
  const Marks wing = {Line(kWhite, 2.6f, {{8, 8}, {14, 20}, {26, 26}}),
                      Line(kWhite, 2.4f, {{11, 13}, {18, 18.5f}, {25, 20.5f}}),
                      Line(kWhite, 2.2f, {{9.5f, 9.5f}, {16, 13.5f}, {22, 15}})};
  // One closed outline in which the two halves are shifted sideways against each other; the steps
  // at y = 15 and y = 18.5 make the kink.
  const Marks bolt = {
      Area(kWhite, {{18, 29}, {8, 15}, {15, 15}, {12, 3}, {24, 18.5f}, {17, 18.5f}})};
  const Marks drop = {Area(kWhite, {{16, 28}, {10, 15}, {12, 9}, {20, 9}, {22, 15}}, 1.2f)};
  // Also the ground of the guard sign, which adds a cross in ink. The cross ends inside the
  // outline, so the edge of the shield stays whole.
  const Marks shield = {
      Area(kWhite, {{7, 24}, {16, 27}, {25, 24}, {23, 12}, {16, 5}, {9, 12}}, 0.8f)};
  // Points up. The table turns it by 180 degrees for the downward arrow, which works because its
  // ends at 28 and 5 lie at nearly the same distance from the middle.
  const Marks arrow = {
      Area(kWhite, {{16, 28}, {7, 18}, {13, 18}, {13, 5}, {19, 5}, {19, 18}, {25, 18}}, 0.5f)};
  // Two round lobes over a triangle. At y = 17 the lobes end near x = 15.9 and 16.1, so a thin
  // slit would show between them; the small dot at the end closes it.
  const Marks heart = {Dot(kWhite, {11.4f, 19}, 4.9f), Dot(kWhite, {20.6f, 19}, 4.9f),
                       Area(kWhite, {{8.4f, 16.6f}, {23.6f, 16.6f}, {16, 7}}, 1.2f),
                       Dot(kWhite, {16, 17}, 2)};
  // The outline leans a little: the left shoulder lies at y = 18 and the right one at 17, with
  // different widths, so the flame does not look like the even drop above.
  const Marks flame = {
      Area(kWhite,
           {{16, 29}, {14, 21}, {10, 18}, {9, 11}, {13, 6}, {19, 6}, {23, 11}, {22, 17}, {19, 21}},
           0.6f)};
  // Three dots of different size make the billows. The thick line along y = 12 fills the space
  // between them and gives the cloud a flat underside near y = 9.5.
  const Marks cloud = {Dot(kWhite, {10, 14}, 4.4f), Dot(kWhite, {16.5f, 18}, 5.8f),
                       Dot(kWhite, {23, 14}, 4), Line(kWhite, 5, {{10, 12}, {23, 12}})};
  // The fingers are parted by ink strokes on one solid shape. The last line, which bends down at x
  // = 17, marks the thumb folded across them.
  const Marks fist = {Area(kWhite, {{9, 9}, {22, 9}, {23, 20}, {9, 20}}, 2),
                      Line(kInk, 0.9f, {{12.7f, 16}, {12.7f, 21.5f}}),
                      Line(kInk, 0.9f, {{16, 16}, {16, 21.5f}}),
                      Line(kInk, 0.9f, {{19.4f, 16}, {19.4f, 21.5f}}),
                      Line(kInk, 0.9f, {{9, 15.5f}, {17, 15.5f}, {17, 12.5f}})};
  // Two posts with a beam that rises at its ends, and a thinner bar below it. The beam reaches
  // past the posts on both sides, from x = 4 to 28.
  const Marks gate = {Line(kWhite, 3, {{9, 5}, {9, 22}}), Line(kWhite, 3, {{23, 5}, {23, 22}}),
                      Line(kWhite, 3.2f, {{4, 25}, {10, 23.5f}, {22, 23.5f}, {28, 25}}),
                      Line(kWhite, 2, {{9, 18.5f}, {23, 18.5f}})};
  // Arc angles are in degrees, counted from the right and going up. From -75 to 75 the bow bulges
  // to the right and stays open on the left. The shackle of the lock, from 0 to 180, is the upper
  // half of a circle in the same way.
  const Marks crescent = {Arc(kWhite, 3, {14, 16}, 9, -75, 75)};
  // Most signs are white with details in ink, so the details must lie inside a white shape to
  // show. Those made with Around give just one spoke, drawn above the middle: eight for the burst,
  // the sun and the gear are 45 degrees apart. Their centre is added afterwards with +, so that it
  // covers the inner ends of the spokes.
  return {
      {"slash", {Area(kWhite, {{5, 6}, {18, 14}, {27, 27}, {14.5f, 19}})}},
      {"chain",
       {Arc(kWhite, 2.8f, {11, 12}, 5), Arc(kWhite, 2.8f, {21, 20}, 5),
        Line(kWhite, 2.8f, {{13, 14}, {19, 18}})}},
      {"whirl", Around({Arc(kWhite, 2.6f, {20, 18}, 7, 60, 190)}, 3)},
      {"mountain", mountain},
      {"waves",
       {Arc(kWhite, 2.6f, {10, 18}, 5, 20, 160), Arc(kWhite, 2.6f, {21, 18}, 5, 20, 160),
        Arc(kWhite, 2.6f, {10, 9}, 5, 20, 160), Arc(kWhite, 2.6f, {21, 9}, 5, 20, 160)}},
      {"wing", wing},
      {"claws", Placed({Area(kWhite, {{7, 27}, {10, 27}, {12, 5}}),
                        Area(kWhite, {{14, 28}, {17.5f, 28}, {19, 4}}),
                        Area(kWhite, {{21.5f, 27}, {24.5f, 27}, {25.5f, 6}})},
                       0, 1, kMiddle)},
      {"bolt", bolt},
      {"tempest",
       {Line(kWhite, 2.8f, {{6, 25}, {26, 25}}), Line(kWhite, 2.8f, {{9, 20}, {23, 20}}),
        Line(kWhite, 2.6f, {{13, 15}, {23, 15}}), Line(kWhite, 2.4f, {{13, 10}, {19, 10}}),
        Dot(kWhite, {15, 5.5f}, 1.4f)}},
      {"cross", {Line(kWhite, 3.4f, {{7, 7}, {25, 25}}), Line(kWhite, 3.4f, {{7, 25}, {25, 7}})}},
      {"comet", {Area(kWhite, {{27, 28}, {9, 15}, {14, 9}}, 0.4f), Dot(kWhite, {11, 11}, 5)}},
      {"infinity", {Arc(kWhite, 3, {10.5f, 16}, 5), Arc(kWhite, 3, {21.5f, 16}, 5)}},
      {"lotus", Placed(Turned({petal}, 85) + Turned({petal}, -85) + Turned({petal}, 45) +
                           Turned({petal}, -45) + Marks{petal},
                       0, 1.02f, kMiddle, {0, -5.5f})},
      {"flower", Around({petal}, 6) + Marks{Dot(kGold, kMiddle, 2.6f)}},
      {"feather",
       {Area(kWhite, {{8, 8}, {10, 17}, {25, 27}, {22, 15}, {13, 8}}, 0.6f),
        Line(kInk, 0.9f, {{6, 5}, {20, 21}})}},
      {"arrow", arrow},
      {"arrow down", Turned(arrow, 180)},
      {"lock",
       {Arc(kWhite, 2.8f, {16, 18}, 5, 0, 180),
        Area(kWhite, {{9, 7}, {23, 7}, {23, 17}, {9, 17}}, 1), Dot(kInk, {16, 12.5f}, 1.8f)}},
      {"open lock",
       {Arc(kWhite, 2.8f, {22, 18}, 5, 0, 180),
        Area(kWhite, {{7, 7}, {20, 7}, {20, 17}, {7, 17}}, 1), Dot(kInk, {13.5f, 12.5f}, 1.8f)}},
      {"burst",
       Around({Area(kWhite, {{14, 19}, {16, 29}, {18, 19}})}, 8) + Marks{Dot(kWhite, kMiddle, 5)}},
      {"star", star},
      {"shield", shield},
      {"guard", shield + Marks{Line(kInk, 1.6f, {{16, 9}, {16, 23}}),
                               Line(kInk, 1.6f, {{10.5f, 18}, {21.5f, 18}})}},
      {"fist", fist},
      {"kick", {Area(kWhite, {{7, 27}, {14, 27}, {15, 15}, {26, 12}, {26, 8}, {10, 8}}, 1)}},
      {"heart", heart},
      {"drop", drop},
      {"flame", flame},
      {"wall",
       {Area(kWhite, {{5, 6}, {27, 6}, {27, 22}, {5, 22}}, 0.5f),
        Line(kInk, 1, {{5, 14}, {27, 14}}), Line(kInk, 1, {{13, 6}, {13, 14}}),
        Line(kInk, 1, {{20, 14}, {20, 22}}), Line(kWhite, 3, {{6.5f, 24}, {6.5f, 25}}),
        Line(kWhite, 3, {{16, 24}, {16, 25}}), Line(kWhite, 3, {{25.5f, 24}, {25.5f, 25}})}},
      {"eye",
       {Area(kWhite, {{4, 16}, {11, 22}, {21, 22}, {28, 16}, {21, 10}, {11, 10}}, 0.6f),
        Dot(kInk, kMiddle, 4), Dot(kWhite, {17.4f, 17.4f}, 1.2f)}},
      {"cloud", cloud},
      {"gate", gate},
      {"portal",
       {Arc(kWhite, 2.6f, kMiddle, 10), Arc(kWhite, 2.2f, kMiddle, 5.6f, 0, 270),
        Dot(kWhite, kMiddle, 1.6f)}},
      {"moon", crescent},
      {"sun", Around({Line(kWhite, 2, {{16, 25}, {16, 28}})}, 8) + Marks{Dot(kWhite, kMiddle, 6)}},
      {"menu",
       {Line(kWhite, 3, {{6, 24}, {26, 24}}), Line(kWhite, 3, {{6, 16}, {26, 16}}),
        Line(kWhite, 3, {{6, 8}, {26, 8}})}},
      {"gear", Around({Line(kSteel, 4.4f, {{16, 23}, {16, 26.5f}})}, 8) +
                   Marks{Arc(kSteel, 5, kMiddle, 6)}},
      {"call", {Line(kWhite, 4.6f, {{16, 26}, {16, 14}}), Dot(kWhite, {16, 7}, 2.7f)}},
      {"question",
       {Arc(kWhite, 4, {16, 20}, 5.4f, -60, 180), Line(kWhite, 4, {{17, 14.6f}, {16, 12.5f}}),
        Dot(kWhite, {16, 6}, 2.6f)}},
      {"skull",
       {Dot(kWhite, {16, 18}, 8.6f),
        Area(kWhite, {{11.5f, 6}, {20.5f, 6}, {20.5f, 13}, {11.5f, 13}}, 1),
        Dot(kInk, {12.6f, 17}, 2.3f), Dot(kInk, {19.4f, 17}, 2.3f),
        Line(kInk, 1, {{14.3f, 5.5f}, {14.3f, 9}}), Line(kInk, 1, {{17.7f, 5.5f}, {17.7f, 9}})}},
      {"hourglass",
       {Area(kWhite, {{8, 26}, {24, 26}, {17, 16}, {24, 6}, {8, 6}, {15, 16}}, 0.4f),
        Line(kGold, 2.4f, {{7, 26.5f}, {25, 26.5f}}), Line(kGold, 2.4f, {{7, 5.5f}, {25, 5.5f}})}},
      {"person",
       {Dot(kWhite, {16, 22}, 5), Area(kWhite, {{7, 5}, {25, 5}, {22, 14}, {10, 14}}, 1.2f)}},
      {"people",
       {Dot(kWhite, {10, 20}, 3.6f), Dot(kWhite, {22, 20}, 3.6f),
        Area(kWhite, {{5.5f, 7}, {14.5f, 7}, {13, 14}, {7, 14}}, 1),
        Area(kWhite, {{17.5f, 7}, {26.5f, 7}, {25, 14}, {19, 14}}, 1)}},
      {"banner",
       {Line(kWood, 2.2f, {{8, 4}, {8, 28}}),
        Area(kWhite, {{9, 27}, {26, 25}, {21, 20}, {26, 14}, {9, 13}})}},
      {"tower",
       {Area(kWhite, {{11, 5}, {21, 5}, {20, 22}, {12, 22}}),
        Area(kWhite, {{8, 22}, {24, 22}, {16, 29}}), Line(kInk, 1, {{11, 16}, {21, 16}}),
        Line(kInk, 1, {{11, 11}, {21, 11}})}},
  };
}

// The reference points into a table that stays for the rest of the program, so callers may keep
// it. They must not expect a fresh list, though; to change a glyph, copy it first, as the coins
// do.
const Marks& Glyph(std::string_view name) {
  // Built once, at the first call, and only read from then on. The language makes other threads
  // wait while the first one builds it.
  static const auto glyphs = [] {
    auto all = MakeWeapons();
    // Merging leaves out a name that is already there, without a word. The earlier table wins: if
    // the signs also had a "sword", the weapon would stay and the sign would never be seen. Give
    // new glyphs a name that none of the four tables uses.
    all.merge(MakeThings());
    all.merge(MakeSigns());
    all.merge(MakeGoods());
    return all;
  }();
  const auto found = glyphs.find(name);
  // An unknown name throws and does not yield an empty picture, so a misspelt one shows up with
  // its name in the message. The view is copied into a string because it cannot be joined to a
  // literal directly.
  if (found == glyphs.end()) throw std::out_of_range("no glyph \"" + std::string(name) + "\"");
  return found->second;
}
