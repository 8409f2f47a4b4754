/*
 * Puts the real user interface scene over PlayerRig's world and lets a test act as both thumb and
 * server. The constructor packs the layout files into a bundle, builds the scene from it and loads
 * the few texts that panels need. Press works a key, Reply delivers a packet and Sent reads back
 * the requests; they all advance frames, because input, messages and panels take effect as frames
 * pass.
 */
#pragma once

#include <filesystem>
#include <fstream>

#include "client/VHDataTable/VHAssetDataTable/VHUIAssetDataTable.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHUI/VHUICommon/VHUIScene.h"
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIHUDPanel.h"
#include "engine/assets/Resources.h"
#include "engine/content/AssetLibrary.h"
#include "engine/scene/Layout.h"
#include "engine/ui/PressGesture.h"
#include "tests/client/VHGame/PlayerRig.h"

// Panels of the HUD over the player's world, as players see them, and a thumb.
struct KeysRig : PlayerRig {
  engine::Ref<VHUIScene> scene;
  std::vector<VHUIHUDPanel*> panels;

  KeysRig() {
    engine::UseResources("content/builtin");
    engine::BundleContent layouts;
    // Templates are keyed by file name without the extension, the name by which Make and the asset
    // table ask for them.
    for (const auto& file : std::filesystem::directory_iterator("content/bundles/ui@layout")) {
      std::ifstream stream(file.path());
      layouts[{engine::AssetType::Template, file.path().stem()}] = {
          std::istreambuf_iterator<char>(stream), {}};
    }
    VHAssetServer::SetBundle("ui@layout", OpenPacked(layouts));
    rules.Load<VHUIAssetDataTable>({{70, "buff", "ui@layout"},
                                    {80, "hot_key_register", "ui@layout"},
                                    {1101, "bimu_ui", "ui@layout"}});
    engine.BuildInto(*engine.ActiveScene(), [&] {
      std::vector<std::string> problems;
      scene = engine::BuildLayout(engine::ParseJson(R"({"use": "ui/scene_ui", "VHUIScene": {}})"),
                                  problems)
                  .GetComponent<VHUIScene>();
    });
    for (const auto& [id, text] : {std::pair{10346, "{0} min"},
                                   {10347, "{0} s"},
                                   {10510, "{0} min {1} s"},
                                   {10913, "{0} h {1} min"},
                                   {92075, "{0} points"}})
      VHStringTable::Set(id, text);
    // The lambda keeps a pointer to this rig, so it is valid only while the rig lives.
    TheRulesScene.MyPlayer = [this] { return &me->AvatarInfo; };
  }

  template <class Panel>
  Panel& Make(const char* layout) {
    engine::GameObject* original = engine::TheAssets().LoadTemplate("ui@layout", layout, true);
    REQUIRE(original);
    auto* panel = engine::Instantiate(*original, scene->ContentsParent.Get()).GetComponent<Panel>();
    REQUIRE(panel);
    // Only HUD panels are remembered: Frame calls their UpdateEx by hand, after the world has
    // moved.
    if constexpr (std::is_base_of_v<VHUIHUDPanel, Panel>) panels.push_back(panel);
    return *panel;
  }
  void Frame(double seconds = 1 / 60.0) {
    PlayerRig::Frame(seconds);
    for (VHUIHUDPanel* panel : panels) panel->UpdateEx();
  }
  void Run(double seconds) {
    // The half keeps rounding errors from adding a frame. For 0.05 seconds the limit is 3 - 0.5,
    // so i runs over 0, 1 and 2: three frames.
    for (int i = 0; i < seconds * 60 - 0.5; ++i) Frame();
  }
  // Holds a key for so long and moves the thumb by so many pixels.
  void Press(const engine::Component& key, double seconds = 0.05, engine::Vec2 moved = {}) {
    auto& press = *key.Owner().GetComponent<engine::PressGesture>();
    press.OnPointerDown({0, {100, 100}, {}, nullptr});
    Run(seconds);
    press.OnPointerUp({0, engine::Vec2{100, 100} + moved, moved, nullptr});
  }
  template <typename... T>
  void Reply(VHPacketID id, const T&... fields) {
    std::string message;
    // The length counts the 8 bytes of the two leading ints, itself and the id, as well as the
    // fields. Two int fields give 16; the fold's 0 lets a message have none.
    wire::Append(message, static_cast<int>(8 + (wire::Size<T> + ... + 0)), static_cast<int>(id),
                 fields...);
    server->Send(message);
    // Two frames, so that what the message sets going in the first is finished before the caller
    // checks.
    Frame();
    Frame();
  }
  // The numbers of each such request since the last call: "3 1; 4 0".
  template <std::size_t count>
  std::string Sent(VHRequestID id) {
    Frame();
    std::string all;
    // Takes the whole queue, so requests with other ids are lost to later calls. The count must
    // match the number of ints the request carries.
    for (const Request& request : std::exchange(sent, {})) {
      if (request.id != id) continue;
      if (!all.empty()) all += "; ";
      const auto [numbers] = request.Get<std::array<int, count>>();
      for (std::size_t i = 0; i < count; ++i) all += (i ? " " : "") + std::to_string(numbers[i]);
    }
    return all;
  }
  VHUIDlgBox* Dialog() const { return scene->CurrentDlgBox(); }
};
