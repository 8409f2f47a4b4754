#pragma once

#include "client/VHDataTable/VHZoneDataTable.h"

// Where the places of a zone lie on its map's picture, from the middle of it.
struct VHMapProjection {
  VHMapProjection() = default;
  VHMapProjection(const VH_ZONE_DATA& zone, engine::Vec2 picture)
      : Rate{PerUnit(picture.x, zone.mTerrainSize.x), PerUnit(picture.y, zone.mTerrainSize.z)},
        Correction(zone.mMapCorrectionPos) {}

  engine::Vec2 ToMap(engine::Vec3 world) const {
    return {(world.x + Correction.x) * Rate.x, (world.z + Correction.y) * Rate.y};
  }

  // On the ground plane. A picture without a size has only its middle.
  engine::Vec3 ToWorld(engine::Vec2 map) const {
    return {PerUnit(map.x, Rate.x) - Correction.x, 0, PerUnit(map.y, Rate.y) - Correction.y};
  }

  engine::Vec2 Rate;  // units of the picture for one of the world
  engine::Vec2 Correction;

 private:
  static float PerUnit(float part, float whole) { return whole > 0 ? part / whole : 0; }
};
