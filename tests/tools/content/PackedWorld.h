/*
 * Fills the asset server with the bundles that the packed manifest lists, then sets the built-in
 * resources and loads the tables, and empties the server and the resources again at the end. A
 * test only has to keep one alive while it uses them.
 */
#pragma once

#include <filesystem>

#include "client/VHAsset/VHAssetServer.h"
#include "client/VHDataTable/VHTableLoad.h"
#include "engine/assets/Manifest.h"
#include "engine/assets/Resources.h"
#include "engine/base/Log.h"
#include "engine/services/File.h"

// A client with the content that the build has packed.
struct PackedWorld {
  PackedWorld() {
    VHAssetServer::Initialize(engine);
    const auto program = std::filesystem::read_symlink("/proc/self/exe");
    // The content lies beside the program's folder: /out/bin/test reads /out/content.
    const std::string folder = program.parent_path().parent_path() / "content";
    const auto open = [&](const std::string& name) {
      return engine::Bundle::Open(name, engine::ReadFile(folder + "/" + name).value(), nullptr);
    };
    for (const auto& entry : engine::ReadManifest(open("Android")))
      VHAssetServer::SetBundle(entry.name, open(entry.name));
    engine::UseResources(folder + "/builtin");
    VHTableLoad::LoadData();
  }
  ~PackedWorld() {
    VHAssetServer::Clear();
    engine::UseResources(engine::Bundle());
  }
  // Both members exist before the constructor's body runs, so the log also captures complaints
  // from loading, and both outlive the destructor's body.
  engine::Engine engine;
  engine::LogCapture log;
};
