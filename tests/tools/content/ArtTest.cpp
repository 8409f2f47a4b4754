/*
 * Loads the art that the tables and catalogs name through the asset server, from the packed
 * bundles, and reports each asset that comes back null. Further cases search the navigation meshes
 * for ways between the people and portals of a zone, and count the triangles that each scene
 * draws. Each case makes a PackedWorld of its own first, because the server and the tables are
 * empty until that has filled them. Where a case ends with the log, whatever was logged in the
 * meantime counts as a failure too.
 */
#include <doctest/doctest.h>

#include <set>

#include "client/VHAsset/VHAssetServer.h"
#include "client/VHDataTable/VHAssetDataTable/VHMonsterAnimDataTable.h"
#include "client/VHDataTable/VHAssetDataTable/VHNPCAnimDataTable.h"
#include "client/VHDataTable/VHAssetDataTable/VHVehicleAnimDataTable.h"
#include "client/VHDataTable/VHMonsterDataTable.h"
#include "client/VHDataTable/VHPortalDataTable.h"
#include "client/VHDataTable/VHZoneDataTable.h"
#include "client/VHDataTable/VHZoneMoveDataTable.h"
#include "client/VHDefine/VHAssetID/VHBulletID.h"
#include "engine/base/Format.h"
#include "engine/world/Draw.h"
#include "tests/tools/content/PackedWorld.h"
#include "tools/content/Catalogs.h"
#include "tools/content/Lands.h"

using engine::Format;
using engine::TheAssets;
using Server = VHAssetServer;

TEST_CASE("everything that a catalog names is there") {
  PackedWorld world;
  // Takes whatever converts to bool, so the same check serves every kind of asset. FAIL_CHECK
  // notes the failure and goes on, so one run lists all that is missing.
  const auto has = [](const std::string& what, int id, const auto& asset) {
    if (!asset) FAIL_CHECK(what, " ", id, " is missing");
  };
  for (const auto& row : IconRows()) {
    // A missing atlas is passed on as null, so it's reported for each of its icons instead of
    // being dereferenced.
    const auto atlas = Server::LoadAtlas(row.mAtlasName);
    has("icon", row.mIconID, atlas ? atlas->GetSprite(row.mSpriteName) : nullptr);
  }
  for (int mark = 0; mark <= 25; ++mark)
    has("guild mark", mark, Server::LoadGuildMarkTexture(mark));
  for (int country = 0; country < 3; ++country)
    has("flag", country, Server::LoadNationalFlagTexture(static_cast<E_COUNTRY_CODE>(country)));

  for (const auto& row : SoundRows()) has("sound", row.mSoundID, Server::LoadSound(row.mSoundID));
  // Both ends belong to the range: 217 sounds from the first pair and 14 from the second.
  for (const auto& [first, last] : {std::pair{1, 217}, {501, 514}})
    for (int number = first; number <= last; ++number)
      has("extra sound", number, Server::LoadExtraSound(number));
  for (const int track : {0, 1, 2, 3, 4, 5, 6, 7, 8, 11, 37, 38, 43, 55, 81, 91, 143})
    has("music", track, Server::LoadBGMSound(track));

  for (const auto& row : EffectRows())
    has("effect", row.mEffectID, Server::LoadEffect(row.mEffectID));
  for (const int number : VHBulletID::MONSTER_BULLET_LIST)
    has("bullet", number, Server::LoadBullet(VHBulletID::GetMonsterBulletID(number)));
  for (int tribe = 1; tribe <= 3; ++tribe)
    for (const int number : VHBulletID::PC_BULLET_LIST)
      has("bullet", number, Server::LoadBullet(VHBulletID::GetPCBulletID(tribe, number)));
  has("bullet", 0, Server::LoadBullet(0));
  has("bullet", 115, Server::LoadBullet(VHBulletID::GetCatapultBulletID()));

  for (const auto& row : VHMonsterDataTable::MonsterDataDic) {
    // A monster of type WOMAN is loaded in skins 0 to 3, the others in skin 0 only.
    const int skins = row.mType == VHEnum::E_MONSTER_TYPE::WOMAN ? 4 : 1;
    for (int skin = 0; skin < skins; ++skin)
      has("monster", row.mIndex, Server::LoadMonsterObj(row.mDataSortNumber, skin));
  }
  for (const int model : MonsterModels()) {
    for (int action = 1; action <= 7; ++action) {
      const VH_MONSTER_ANIM_DATA* motion;
      VHMonsterAnimDataTable::TRY_GET_MONSTER_ANIM_DATA(model, action, motion);
      has("monster motion", motion->mAnimID, Server::LoadMonsterAnimation(motion));
      // Zero in the sound or effect field means that the motion has none, so nothing is looked up
      // for it.
      if (motion->mSoundID) has("sound", motion->mSoundID, Server::LoadSound(motion->mSoundID));
      if (motion->mEffectID)
        has("effect", motion->mEffectID, Server::LoadEffect(motion->mEffectID));
    }
  }
  for (int action = 1; action <= 2; ++action) {
    for (int model = 1; model <= kNumNPCModels; ++model) {
      const VH_NPC_ANIM_DATA* motion;
      VHNPCAnimDataTable::TRY_GET_NPC_ANIM_DATA(model, action, motion);
      has("NPC", model, Server::LoadNPCObj(model));
      has("NPC motion", motion->mAnimID, Server::LoadNPCAnimation(motion));
    }
    for (int model = 1; model <= kNumVehicleModels; ++model) {
      const VH_VEHICLE_ANIM_DATA* motion;
      VHVehicleAnimDataTable::TRY_GET_VEHICLE_ANIM_DATA(model, action, motion);
      has("vehicle", model, Server::LoadVehicleObj(model));
      has("vehicle motion", motion->mAnimID, Server::LoadVehicleAnimation(motion));
    }
  }
  // The shop flags are loaded as NPC models: tribe 2, for example, has model 302.
  for (int tribe = 1; tribe <= 3; ++tribe) has("shop flag", tribe, Server::LoadNPCObj(300 + tribe));
  for (int kind = 1; kind <= 28; ++kind) has("dropped item", kind, Server::LoadDropItem(kind));
  // Has to come before TargetMat is read, as the check of the material relies on it.
  Server::LoadDefAssets();
  has("material", 0, Server::TargetMat);
  // Catches complaints about assets that were returned all the same and so passed the checks
  // above.
  for (const std::string& line : world.log.Lines()) FAIL_CHECK(line);
}

// Whether the way leads through somebody who doesn't step aside.
static bool IsBarred(const std::vector<engine::Vec3>& way, engine::Vec3 person) {
  constexpr float kRoom = 0.9f;  // for two bodies beside each other
  // Each step looks at the piece between two neighbouring points. A way with fewer than two points
  // has no piece and so is never barred.
  for (std::size_t i = 1; i < way.size(); ++i) {
    const engine::Vec3 along = way[i] - way[i - 1], to = person - way[i - 1];
    // Where on the piece the person is nearest: 0 is its start, 1 its end. A piece without length
    // would mean a division by zero, so it counts as its starting point.
    const float part = along.SqrLength() > 0 ? Dot(along, to) / along.SqrLength() : 0;
    // Clamping keeps the nearest point on the piece itself. On a piece from (0, 0, 0) to (4, 0,
    // 0), a person at (2, 0, 0.5) gives part 0.5 and a distance of 0.5, which bars the way. One at
    // (5, 0, 0.5) gives 1.25, clamped to 1, and a distance of about 1.12, which doesn't.
    if ((to - along * std::clamp(part, 0.f, 1.f)).Length() < kRoom) return true;
  }
  return false;
}

TEST_CASE("every zone has its pictures, and ways to all who stand there and to each portal") {
  PackedWorld world;
  // Kept by map number, since zones can share a map; the mesh is then looked up once for all of
  // them.
  std::map<int, std::shared_ptr<const engine::NavMesh>> meshes;
  for (const VH_ZONE_DATA& zone : VHZoneDataTable::ZoneDataDic) {
    CAPTURE(zone.mIndex);
    // The number is padded to three digits, so map 7 is the scene "z007".
    const std::string scene = Format("z{0:D3}", zone.mMapIndex);
    CHECK(Server::LoadMiniMapTexture(zone.mMapIndex));
    CHECK(Server::LoadZoneLoadingTexture(zone.mLoadingImgName));
    REQUIRE(TheAssets().FindScene(scene));
    auto& mesh = meshes[zone.mMapIndex];
    if (!mesh) mesh = TheAssets().FindNavMesh(scene);
    // REQUIRE ends the case here, as everything below goes through this pointer.
    REQUIRE(mesh);

    // Collects where the zone's people and other listed occupants stand, then its portals. Each of
    // these places serves below both as a start and as a goal.
    std::vector<engine::Vec3> places;
    std::vector<VH_ZONE_MOVE_DATA*> people;
    VHZoneMoveDataTable::TRY_GET_ZONE_MOVE_DATA(zone.mIndex, people);
    for (const auto* row : people)
      places.push_back({row->mAutoMove[0], row->mAutoMove[1], row->mAutoMove[2]});
    const std::vector<VH_PORTAL_DATA>* portals;
    // A zone without a portal list isn't a failure here; its places are then just those of the
    // move table.
    if (VHPortalDataTable::TRY_GET_PORTAL_DATA_LIST(zone.mIndex, portals))
      for (const auto& portal : *portals) places.push_back(portal.mPos);
    for (const engine::Vec3 place : places) {
      CAPTURE(place.x);
      CAPTURE(place.z);
      // A way needs a start and an end, so fewer than two points count as no way. This first
      // search starts from the middle of the map.
      CHECK(mesh->FindPath({0, 0, 0}, place).size() >= 2);
      for (const engine::Vec3 from : places) {
        // Skips the place itself, and others at the very same position, where there is no distance
        // to walk.
        if (from == place) continue;
        CAPTURE(from.x);
        CAPTURE(from.z);
        const auto way = mesh->FindPath(from, place);
        REQUIRE(way.size() >= 2);
        // A way may stop short of its goal, but no farther from it than this.
        constexpr float kTalks = 1.9f;
        CHECK((way.back() - place).Length() < kTalks);
        for (const auto* row : people) {
          const engine::Vec3 at = {row->mAutoMove[0], row->mAutoMove[1], row->mAutoMove[2]};
          // Whoever stands at the start or the goal is necessarily close to the way, so only the
          // people in between are tested.
          const bool is_end = at == from || at == place;
          // Only rows of area kind 0 can bar a way, the kind under which quests look for their
          // NPCs.
          if (row->mAreaType[0] == 0 && !is_end) CHECK_FALSE(IsBarred(way, at));
        }
      }
    }
  }
}

// The rest of the picture's triangles belongs to the figures.
TEST_CASE("no scene has more triangles than a picture can bear, or a thing without its mesh") {
  PackedWorld world;
  engine::Engine& engine = engine::Engine::Get();
  std::set<int> maps;
  // The set drops repeated map numbers, so a scene that several zones use is loaded and counted
  // once.
  for (const VH_ZONE_DATA& zone : VHZoneDataTable::ZoneDataDic) maps.insert(zone.mMapIndex);
  for (const int map : maps) {
    CAPTURE(map);
    engine.LoadScene(Format("z{0:D3}", map), engine::LoadMode::Single);
    engine.Frame();
    engine.Frame();
    std::size_t triangles = 0;
    const engine::DrawList& list = engine::DrawWorld();
    // Three indices make one triangle, so a mesh with 300 of them adds 100. Items that are hidden
    // or have no mesh add nothing.
    for (const engine::DrawItem& item : list.items)
      if (item.shown && item.mesh) triangles += item.mesh->indices.size() / 3;
    // The lower bound catches a scene that loads but stays almost empty, which the upper bound
    // would let pass.
    CHECK(triangles > 10'000);
    CHECK(triangles < 250'000);
    // The second pair of parentheses is needed because doctest can't take apart an expression with
    // && in it.
    CHECK((list.air && list.air->heaven));
  }
  // An item without its mesh was passed over in the count, so it shows up here if the log
  // complained about it.
  for (const std::string& line : world.log.Lines()) FAIL_CHECK(line);
}
