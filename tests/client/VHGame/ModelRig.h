/*
 * Provides an engine, tables and made-up bundles from which a character can be dressed. A test
 * changes the avatar record, mostly through Wear, and loads a model from it; Frames lets time
 * pass. Names of parts, items and effects follow number patterns, so a test can tell from a number
 * which asset must appear.
 */
#pragma once

#include "client/VHAsset/VHAssetServer.h"
#include "client/VHDataTable/VHAssetDataTable/VHEffectDataTable.h"
#include "client/VHDataTable/VHItemDataTable.h"
#include "client/VHDataTable/VHPetDataTable.h"
#include "engine/base/Clock.h"
#include "engine/base/Format.h"
#include "tests/client/VHUtils/VHContentUtils/RulesRig.h"
#include "tests/engine/content/Samples.h"

// Just enough models for men of the second tribe: each part has a renderer on the spine and a thing
// without one; items have the model of their index less 1000.
struct ModelRig {
  // Members are built in the order they stand: the engine, then the asset server that needs it,
  // then the tables and the log. Moving one breaks the start.
  engine::Engine engine;
  // Before the tables, which find their files in another way.
  const bool ready = (VHAssetServer::Initialize(engine), true);
  RulesRig rules;
  engine::LogCapture log;
  G_AVATAR_INFO avatar;

  static constexpr int kItem = 1000;
  // "Junk" and "Wing" are there on purpose: one has no renderer, the other names a bone that the
  // skeleton below lacks.
  static constexpr const char* kPart =
      R"({"name": "Part", "ClipPlayer": {}, "children": [{"name": "Junk"},
          {"name": "Body", "SkinnedRenderer": {"root_bone": "Spine",
                                               "parts": [{"bone": "Spine"}, {"bone": "Wing"}]}}]})";

  ModelRig() {
    using engine::AssetType;
    using engine::Format;
    engine::BundleContent skin, motions, effects, pets;
    skin[{AssetType::Template, "c_002_001_000_000"}] =
        R"({"name": "Skeleton", "VHPCSkeleton": {}, "ClipPlayer": {}, "children": [{"name": "Bip01",
            "children": [{"name": "Spine"}, {"name": "Sword"}, {"name": "L_SSang"},
                         {"name": "R_SSang"}, {"name": "R_ForeArm"}]}]})";
    for (const int kind : {1, 2, 3, 4, 5, 6, 7, 10, 12, 13, 17, 23}) {
      // Models end at 5 while the items below go up to 9, so items 1006 to 1009 exist in the table
      // but have nothing to show.
      for (int model = 0; model <= 5; ++model)
        skin[{AssetType::Template, Format("c_002_001_{0:D3}_{1:D3}", kind, model)}] = kPart;
    }
    for (const int motion : {2, 3, 4, 10, 13, 42, 43, 44, 100}) {
      // Doubled braces stand for single ones in the pattern. Motion 42 lasts two seconds, the
      // others one.
      motions[{AssetType::Clip, Format("a_{0:D3}", motion)}] =
          Format(R"({{"length": {0}}})", motion == 42 ? 2 : 1);
    }
    for (int model = 1; model <= 5; ++model) {
      pets[{AssetType::Template, Format("p_003_{0:D3}", model)}] =
          R"({"name": "Pet", "VHPetActor": {}})";
    }
    pets[{AssetType::Template, "p_004_001"}] = R"({"name": "Stone"})";
    std::vector<VH_EFFECT_DATA> rows;
    for (int id = 601; id <= 695; ++id) {
      rows.push_back({id, Format("fx_{0}", id), "effect"});
      // The object is named after the bare id, which lets a test read from the scene which effect
      // was chosen.
      effects[{AssetType::Template, rows.back().mAssetName}] = Format(R"({{"name": "{0}"}})", id);
    }
    VHAssetServer::SetBundle("character@c_002_001_skin", OpenPacked(skin));
    VHAssetServer::SetBundle("character@c_002_001_motion", OpenPacked(motions));
    VHAssetServer::SetBundle("pet@p_003", OpenPacked(pets));
    VHAssetServer::SetBundle("pet@p_004", OpenPacked(pets));
    VHAssetServer::SetBundle("effect", OpenPacked(effects));
    rules.Load<VHEffectDataTable>(rows);
    std::vector<VH_ITEM_DATA> items;
    for (int model = 0; model <= 9; ++model) {
      items.push_back({});
      items.back().mIndex = kItem + model;
      items.back().mDataNumber3D = model;
    }
    rules.Load<VHItemDataTable>(items);
    // Only item 1003 is a pet; 1004 has a row as an item but none here.
    rules.Load<VHPetDataTable>({{.mIndex = kItem + 3, .mMaxExp = 100}});

    avatar.mAvatarName = "Hero";
    avatar.mTribe = {2, 0};
    avatar.mGender = avatar.mHead = avatar.mFace = avatar.mWeapon = avatar.mLevel = 1;
  }
  ~ModelRig() { VHAssetServer::Clear(); }

  void Wear(int slot, int model, int improve = 0) {
    // Replaces the whole entry, so experience or sockets must be set after this call. A model
    // already loaded doesn't change.
    avatar.mEquipInfo[slot] = {.mIndex = kItem + model, .mImprove = improve};
  }
  void Frames(int count, double seconds = 0.1) {
    for (int i = 0; i < count; ++i) engine.Frame(seconds);
  }
};
