#pragma once

#include <map>
#include <string>
#include <vector>

#include "client/VHDataTable/TableFile.h"
#include "engine/assets/ContentPacker.h"
#include "engine/base/Value.h"

// One text in the three languages of the client.
struct Words {
  std::string kor, eng, thai;
  auto operator<=>(const Words&) const = default;
};
// "Iron" + "sword"; a Thai attribute stands behind its noun.
Words operator+(const Words& attribute, const Words& noun);

std::string MeshBytes(const engine::Value& mesh);  // as bundles hold it

// The game world as the client's bundles hold it: the design tables, the catalogs and the texts
// that they name.
class World {
 public:
  template <class Row>
  void Put(const TableFile<Row>& file, const std::vector<Row>& rows) {
    Put(file, rows, std::string(file.info.asset));
  }
  template <class Row>
  void Put(const TableFile<Row>& file, const std::vector<Row>& rows, const std::string& asset) {
    _Bundles[std::string(file.info.bundle)][{engine::AssetType::Text, asset}] =
        WriteTable(file, rows);
  }
  // Any other asset; a description becomes JSON, or the short form of its mesh.
  void Put(const std::string& bundle, engine::AssetType type, const std::string& name,
           std::string bytes) {
    _Bundles[bundle][{type, name}] = std::move(bytes);
  }
  void Put(const std::string& bundle, engine::AssetType type, const std::string& name,
           const engine::Value& description) {
    Put(bundle, type, name,
        type == engine::AssetType::Mesh ? MeshBytes(description)
                                        : engine::WriteJson(description, false));
  }
  int Text(const Words& words);  // its string id; equal texts share one
  // One whose id the client's code names. False when the id is taken.
  bool PutText(int id, const Words& words) { return _ScreenTexts.emplace(id, words).second; }

  bool HasText(int id) const { return _ScreenTexts.contains(id); }

  engine::Content Bundles() const;

 private:
  engine::Content _Bundles;
  std::vector<Words> _Texts;
  std::map<Words, int> _TextIDs;
  std::map<int, Words> _ScreenTexts;
};

// Each part of the world, in files of their own.
void MakeItems(World& world);
void MakeItemGrowth(World& world);
void MakeCharacters(World& world);
void MakeCreatures(World& world);
void MakeZones(World& world);
void MakeQuests(World& world);
void MakeShops(World& world);
void MakeEvents(World& world);
void MakeSwitches(World& world);
void MakeCatalogs(World& world);

inline void MakeWorld(World& world) {
  for (const auto make : {MakeItems, MakeItemGrowth, MakeCharacters, MakeCreatures, MakeZones,
                          MakeQuests, MakeShops, MakeEvents, MakeSwitches, MakeCatalogs}) {
    make(world);
  }
}
