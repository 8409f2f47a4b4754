/*
 * Composes a Land step by step: the ground methods add marks, Raise turns these into heights, and
 * the placing methods add things. The open marks are shared by both halves, since ground and
 * things reserve room there and IsFree looks them up. Squares, roads, water and goals have to come
 * before Raise, and ScatterInWater after it, as it reads the heights. Random numbers start from
 * the map number, so adding or moving a call that draws them shifts whatever is strewn later.
 */
#include "tools/content/art/LandBuilder.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Format.h"
#include "tools/content/Lands.h"
#include "tools/content/art/Palette.h"

using engine::Color;
using engine::Format;
using engine::Vec2;

// All that a region has; a scene keeps what it uses.
static std::map<std::string, Prop> Stock(const Region& r) {
  std::map<std::string, Prop> stock = {{"hall", Hall(r, 20, 2)},
                                       {"temple", Hall(r, 26, 3)},
                                       {"pavilion", Pavilion(r)},
                                       {"street", Street(r)},
                                       {"arch", Arch(r, 9)},
                                       {"wide_arch", Arch(r, 14)},
                                       {"wall", Wall(r, 12, 6)},
                                       {"tower", Tower(r, 7, 2)},
                                       {"pagoda", Tower(r, 9, 5)},
                                       {"crates", Crates(r)},
                                       {"well", Well(r)},
                                       {"flower_bed", FlowerBed(r)},
                                       {"fence", Fence(r)},
                                       {"stone_lantern", StoneLantern(r)},
                                       {"lantern_post", LanternPost(r)},
                                       {"portal", PortalStones(r)},
                                       {"statue", Statue(r)},
                                       {"blossom", BlossomTree(r)},
                                       {"bamboo", Bamboo(r)},
                                       {"dead_tree", DeadTree(r)},
                                       {"bush", Bush(r)},
                                       {"grass", GrassPatch(r, false)},
                                       {"meadow", GrassPatch(r, true)},
                                       {"reeds", Reeds(r)},
                                       {"lotus", Lotus(r)},
                                       {"crystals", Crystals(r)},
                                       {"spikes", Spikes(r)},
                                       {"watchtower", Watchtower(r)},
                                       {"brazier", Brazier(r)},
                                       {"seats", Seats(r, 16)}};
  // Kind 2 has no pine, crag or stalagmite, so a name like "pine2" makes Put throw.
  for (int kind = 0; kind < 3; ++kind) {
    const std::string n = std::to_string(kind);
    stock["house" + n] = House(r, kind);
    stock["stall" + n] = Stall(r, kind);
    stock["tree" + n] = Tree(r, kind);
    stock["rock" + n] = Rock(r, kind);
    stock["goal" + n] = Goal(r, palette::kTribes[kind]);
    stock["tent" + n] = Tent(r, palette::kTribes[kind]);
    stock["banner" + n] = Banner(r, palette::kTribes[kind], 9);
    if (kind == 2) continue;
    stock["pine" + n] = Pine(r, kind);
    stock["crag" + n] = Crag(r, kind);
    stock["stalagmite" + n] = Stalagmite(r, kind);
  }
  stock["goal"] = Goal(r, palette::kGold);
  stock["banner"] = Banner(r, r.trim, 7);
  return stock;
}

// Zones may list a portal at the same place twice; the first one found decides which zone the way
// leads to. The y of the ground is the z of the portal.
LandBuilder::LandBuilder(int map, const Region& region, const std::vector<int>& zones)
    : land{.map = map, .region = region}, random_(static_cast<unsigned>(map)) {
  land.props = Stock(region);
  for (const int zone : zones)
    for (const VH_PORTAL_DATA& portal : PortalsOf(zone)) {
      const Vec2 at = {portal.mPos.x, portal.mPos.z};
      if (std::ranges::find(portals_, at) != portals_.end()) continue;
      portals_.push_back(at);
      land.ways.emplace_back(at, portal.mZoneNumber);
    }
}

// ---- The ground

void LandBuilder::Square(Vec2 middle, float radius, Color color, Floor floor) {
  Mark square = Dot(color, middle, radius);
  square.rough = 0.8f;
  Mark rim = Dot(Mix(color, land.region.ground, 0.45f), middle, radius + 1.6f);
  rim.rough = 2;
  land.paint.insert(land.paint.end(), {rim, square});
  // Slabs are things, so they are only remembered here and laid by Raise.
  if (floor != Floor::Earth) paved_.push_back({middle, radius, floor});
  // Level ground reaches 4 beyond the square, so hills don't start right at its edge.
  land.level.push_back(Dot({}, middle, radius + 4));
  land.open.push_back(Dot({}, middle, radius));
}

void LandBuilder::Road(const std::vector<Vec2>& points, float width) {
  // The leading colons pick the free function that makes a mark; the class has a Line of its own,
  // which sets props.
  Mark road = ::Line(land.region.path, width, points);
  road.rough = 0.9f;
  Mark rim = ::Line(Mix(land.region.path, land.region.ground, 0.5f), width + 3, points);
  rim.rough = 1.8f;
  // Rims first, so that roads flow into each other.
  land.paint.insert(land.paint.begin(), rim);
  // Last in the list, while the rim went in front of all earlier paint, including that of squares.
  land.paint.push_back(road);
  land.level.push_back(::Line({}, width + 5, points));
  land.open.push_back(::Line({}, width + 1.5f, points));
}

// Each road runs straight to 80, swerves aside by up to 9 at 118 and 60% of that at 150, then ends
// at the portal. This suits a start below 80 and portals beyond 150; none may lie at 0, 0, as its
// length is divided by.
void LandBuilder::RoadsToPortals(float from, float width) {
  for (const Vec2 portal : portals_) {
    const Vec2 way = portal * (1 / portal.Length()), aside = {way.y, -way.x};
    const float bend = Random(-9, 9);
    Road(
        {way * from, way * 80, way * 118 + aside * bend, way * 150 + aside * (bend * 0.6f), portal},
        width);
    Square(portal, 9, land.region.path);
  }
}

void LandBuilder::Bed(Vec2 middle, Vec2 size, float turn, Color color) {
  const Vec2 half = size * 0.5f;
  Marks bed = {Area(color, {middle - half, middle + Vec2{half.x, -half.y}, middle + half,
                            middle + Vec2{-half.x, half.y}})};
  bed = Placed(bed, -turn, 1, middle);
  bed[0].rough = 0.5f;
  land.paint.push_back(bed[0]);
  // The same turned rectangle serves as paint, as even ground and as reserved room.
  land.level.push_back(bed[0]);
  land.open.push_back(bed[0]);
}

// Adds no level mark, because that would fill the pond up again; the hollow comes from the water
// mark when the ground is raised. The 3 around it keep the shore free.
void LandBuilder::Pond(Vec2 middle, float radius) {
  land.water.push_back(Dot({}, middle, radius));
  land.open.push_back(Dot({}, middle, radius + 3));
}

void LandBuilder::River(const std::vector<Vec2>& points, float width) {
  land.water.push_back(::Line({}, width, points));
  land.open.push_back(::Line({}, width + 6, points));
}

// Call this once, when marks and goals are complete: a second call would put portals, goals and
// slabs there again.
void LandBuilder::Raise() {
  land.Raise();
  for (const Vec2 portal : portals_) PutFacing("portal", portal, {});
  // A single goal gets the neutral prop. Several take goal0, goal1 and goal2 in turn, so a fourth
  // is goal0 again.
  for (std::size_t i = 0; i < land.goals.size(); ++i)
    Put(land.goals.size() == 1 ? "goal" : "goal" + std::to_string(i % 3), land.goals[i]);
  for (const auto& [middle, radius, floor] : paved_) {
    const std::string slabs =
        Format("paving{0}_{1}", static_cast<int>(radius), static_cast<int>(floor));
    // Squares with the same whole part of the radius and the same floor share one prop, the one
    // made first.
    land.props.try_emplace(slabs, Paving(land.region, radius, floor));
    Put(slabs, middle);
  }
}

void LandBuilder::Pave(Vec2 from, Vec2 to) {
  const Vec2 way = to - from;
  constexpr float kPiece = 12;  // as long as the prop
  const float length = way.Length();
  // Pieces are centred at 6, 18, 30 and so on. A way of 36 is covered exactly, one of 40 ends 4
  // short, and one of 31 is overshot by 5.
  for (float at = kPiece / 2; at < length; at += kPiece)
    Put("street", from + way * (at / length), Facing(from, to));
}

// ---- What stands on it

void LandBuilder::Put(const std::string& prop, Vec2 at, float turn, float size, float room) {
  // A misspelt name stops the build here instead of leaving a thing without a prop.
  if (!land.props.contains(prop)) throw std::logic_error("no region has a " + prop);
  land.things.push_back({prop, at, turn, size, {}});
  // Without room the thing reserves nothing, and later ones may be put into it.
  if (room > 0) land.open.push_back(Dot({}, at, room));
}

bool LandBuilder::PutIfFree(const std::string& prop, Vec2 at, float turn, float size, float room) {
  // The room asked for here is also what Put then reserves. On false nothing has changed.
  if (!IsFree(at, room)) return false;
  Put(prop, at, turn, size, room);
  return true;
}

void LandBuilder::PutFacing(const std::string& prop, Vec2 at, Vec2 to, float size, float room) {
  Put(prop, at, Facing(at, to), size, room);
}

// Spreads the props evenly, all facing the middle of the land: 4 from 45 degrees stand at 45, 135,
// 225 and 315.
void LandBuilder::Ring(const std::string& prop, int count, float first, float radius, float size) {
  for (int i = 0; i < count; ++i)
    PutFacing(prop, Around(first + 360 * static_cast<float>(i) / static_cast<float>(count), radius),
              {}, size);
}

void LandBuilder::Line(const std::string& prop, Vec2 from, Vec2 to, float aside, float step,
                       float room, bool inwards) {
  const Vec2 way = to - from;
  const float length = way.Length();
  const Vec2 along = way * (1 / length), across = {along.y, -along.x};
  // Starts half a step in, so both ends keep the same gap when the step fits: length 40 and step
  // 10 give pairs at 5, 15, 25 and 35. The step must be above 0, or the loop wouldn't end.
  for (float at = step / 2; at < length; at += step)
    for (const float side : {-1.f, 1.f}) {
      const Vec2 place = from + along * at + across * (side * aside);
      const float turn = inwards ? Facing(place, from + along * at) : Facing(from, to);
      // With room, taken places are skipped and leave gaps in the row; without it every prop is
      // put, whatever is there.
      if (room > 0)
        PutIfFree(prop, place, turn, 1, room);
      else
        Put(prop, place, turn);
    }
}

void LandBuilder::Scatter(const std::vector<std::string>& props, int count, float room, float from,
                          float to, float small, float large) {
  // The limit on tries ends the search when the land is full, so fewer than count may be placed.
  for (int tries = 0; count > 0 && tries < 20'000; ++tries) {
    const Vec2 at = {Random(-to, to), Random(-to, to)};
    const float out = at.Length();
    // Points are drawn from a square; this cuts them down to the ring between from and to.
    if (out < from || out > to || !IsFree(at, room)) continue;
    const float size = Random(small, large), tone = Random(0.84f, 1);
    // The upper bound keeps the index in range: 3 props give at most 2.99, cut to 2. The list must
    // not be empty.
    Put(props[static_cast<std::size_t>(Random(0, static_cast<float>(props.size()) - 0.01f))], at,
        Random(0, 360), size, room);
    // Relies on Put having just appended the thing. Green and blue never exceed red, so the tints
    // vary in brightness and lean warm.
    land.things.back().tint = {tone, tone * Random(0.95f, 1), tone * Random(0.92f, 1), 1};
    --count;
  }
}

void LandBuilder::ScatterInWater(const std::string& prop, int count, float low, float high) {
  // IsFree is not asked, since ponds and rivers are themselves open marks and would refuse every
  // place.
  for (int tries = 0; count > 0 && tries < 20'000; ++tries) {
    const Vec2 at = {Random(-190, 190), Random(-190, 190)};
    const float height = land.Height(at);
    // Behind the hills the ground falls below 0 too, so height alone could mistake it for water.
    if (height < low || height > high || at.Length() > 190) continue;
    if (std::ranges::any_of(land.level, [&](const Mark& m) { return DistanceTo(m, at) < 1; }))
      continue;
    Put(prop, at, Random(0, 360), Random(0.7f, 1.3f));
    --count;
  }
}

// Builds a square whose sides lie reach from the middle. Only open marks are added, so the ground
// under the walls has to be made even by other marks before Raise.
void LandBuilder::Walls(float reach, float height, float gate, bool north, bool east, bool south,
                        bool west) {
  const std::string gatehouse = "gatehouse" + std::to_string(static_cast<int>(gate));
  land.props[gatehouse] = Gatehouse(land.region, gate, height + 1);
  // In the order of the turns: 0 degrees is north, 90 east, 180 south and 270 west.
  const bool gates[] = {north, east, south, west};
  for (int side = 0; side < 4; ++side) {
    const float turn = 90 * static_cast<float>(side);
    const Vec2 out = Around(turn, 1), along = {out.y, -out.x};
    // Whole pieces that overlap a little.
    const float from = gates[side] ? gate / 2 + 4 : 0, length = reach - from;
    // Rounded up, so pieces are never more than 11.5 apart. Reach 60 and gate 12 leave 50 on each
    // half, which makes 5 pieces 10 apart, at 15 to 55.
    const int pieces = static_cast<int>(std::ceil(length / 11.5f));
    for (int piece = 0; piece < pieces; ++piece)
      for (const float half : {-1.f, 1.f}) {
        const float at =
            from + (static_cast<float>(piece) + 0.5f) * length / static_cast<float>(pieces);
        Put("wall", out * reach + along * (half * at), turn);
      }
    if (gates[side]) Put(gatehouse, out * reach, turn);
    // Each side sets only the corner at the end of along, which gives every corner one tower.
    Put("tower", (out + along) * reach, 0, 1.2f, 8);
    // The strip spans the gate as well, so nothing is strewn into the passage.
    land.open.push_back(::Line({}, 7, {out * reach - along * reach, out * reach + along * reach}));
  }
}

// ---- Numbers

float LandBuilder::Random(float from, float to) {
  // Moves in 10,000 steps and stays just below the upper end.
  return from + (to - from) * static_cast<float>(random_() % 10'000) / 10'000;
}
bool LandBuilder::IsFree(Vec2 at, float room) const {
  return std::ranges::none_of(land.open,
                              [&](const Mark& mark) { return DistanceTo(mark, at) < room; });
}
// Degrees count from the y axis towards x: 0 gives (0, radius) and 90 gives (radius, 0).
Vec2 LandBuilder::Around(float degrees, float radius) {
  return {std::sin(degrees * engine::kDegToRad) * radius,
          std::cos(degrees * engine::kDegToRad) * radius};
}
// The reverse of Around, from -180 to 180. Two equal points give 0, so a prop at the middle can
// face the middle.
float LandBuilder::Facing(Vec2 from, Vec2 to) {
  return std::atan2(to.x - from.x, to.y - from.y) / engine::kDegToRad;
}
