#pragma once

#include "engine/scene/Component.h"

// Markers that stand in a zone's scene while its design is made: what appears where. They hold
// data and do nothing.

struct VHSpawnZone : engine::Component {
  void Fields(engine::FieldVisitor& f) {
    f(FIELD(CubeSize));
    f(FIELD(CubeColor));
  }
  engine::Vec3 CubeSize = {0.3f, 0.3f, 0.3f};
  engine::Color CubeColor = {1, 0.2f, 0.2f, 1};
};

// Something that comes back some time after its death.
struct VHSpawnZone_Area : VHSpawnZone {
  explicit VHSpawnZone_Area(engine::Color radiusColor) : RadiusColor(radiusColor) {}
  void Fields(engine::FieldVisitor& f) {
    VHSpawnZone::Fields(f);
    f(FIELD(SpawnRadius));
    f(FIELD(SpawnCount));
    f(FIELD(ReSpawnTime));
    f(FIELD(RadiusColor));
  }
  float SpawnRadius = 0;
  int SpawnCount = 0;
  float ReSpawnTime = 0;
  engine::Color RadiusColor;
};

struct VHSpawnZone_Boss : VHSpawnZone_Area {
  VHSpawnZone_Boss() : VHSpawnZone_Area({0, 0, 1}) {}
  void Fields(engine::FieldVisitor& f) {
    VHSpawnZone_Area::Fields(f);
    f(FIELD(BossIndex));
  }
  int BossIndex = 0;
};

struct VHSpawnZone_Guard : VHSpawnZone_Area {
  VHSpawnZone_Guard() : VHSpawnZone_Area({1, 235 / 255.f, 4 / 255.f}) {}
  void Fields(engine::FieldVisitor& f) {
    VHSpawnZone_Area::Fields(f);
    f(FIELD(GuardIndex));
  }
  int GuardIndex = 0;
};

struct VHSpawnZone_Monster : VHSpawnZone_Area {
  VHSpawnZone_Monster() : VHSpawnZone_Area({1, 0, 0}) {}
  void Fields(engine::FieldVisitor& f) {
    VHSpawnZone_Area::Fields(f);
    f(FIELD(MonsterIndex));
  }
  int MonsterIndex = 0;
};

struct VHSpawnZone_NPC : VHSpawnZone {
  void Fields(engine::FieldVisitor& f) {
    VHSpawnZone::Fields(f);
    f(FIELD(NPCIndex));
    f(FIELD(Angle));
    f(FIELD(DirLen));
  }
  int NPCIndex = 0;
  float Angle = 0;      // where it looks
  float DirLen = 0.5f;  // of the line that shows it
};

struct VHSpawnZone_Portal : VHSpawnZone {
  void Fields(engine::FieldVisitor& f) {
    VHSpawnZone::Fields(f);
    f(FIELD(PortalType));
    f(FIELD(ZoneNumber));
    f(FIELD(MinimapIcon));
  }
  int PortalType = 0;
  int ZoneNumber = 0;  // where it leads
  int MinimapIcon = 0;
};

// The root of the scene in which characters are tried out.
struct VHCTRoot : engine::Component {};
