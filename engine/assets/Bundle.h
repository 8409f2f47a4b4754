#pragma once

#include <cstdint>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <utility>

namespace engine {

enum class AssetType : std::uint8_t {  // in bundle files: never renumber
  Text,
  Texture,  // a PNG picture
  Atlas,    // sprites: parts of textures
  Sound,
  Clip,  // an animation
  Material,
  Mesh,
  Template,  // an object tree
  Scene,
  Animator,
  Timeline,
  NavMesh,  // where characters can walk in the scene of that name
};

// By the extension of a source file, without the dot.
std::optional<AssetType> AssetTypeOf(std::string_view extension);

// One entry of a bundle, held by value. It reads as absent once its bundle was unloaded with its
// assets; bytes that a holder has already taken stay readable as long as it keeps the Asset.
class Asset {
 public:
  Asset() = default;
  explicit operator bool() const;
  std::string_view Name() const;
  std::string_view Bytes() const;
  friend bool operator==(const Asset&, const Asset&) = default;  // the same entry, not equal bytes

 private:
  friend class Bundle;
  struct File;
  struct Entry;
  Asset(std::shared_ptr<const File> file, const Entry* entry)
      : file_(std::move(file)), entry_(entry) {}
  std::shared_ptr<const File> file_;
  const Entry* entry_ = nullptr;
};

// An opened bundle, or none. Copies mean the same one.
class Bundle {
 public:
  Bundle() = default;
  // None, with the reason in `error`, when the bytes are no whole bundle.
  static Bundle Open(std::string name, std::string bytes, std::string* error);

  explicit operator bool() const;  // false once unloaded
  const std::string& Name() const;
  Asset Find(AssetType type, std::string_view name) const;  // names are case-sensitive
  // With `destroy_assets` those found earlier read as absent from then on.
  void Unload(bool destroy_assets);

 private:
  explicit Bundle(std::shared_ptr<Asset::File> file) : file_(std::move(file)) {}
  std::shared_ptr<Asset::File> file_;
};

// The content of a bundle before it is packed. The same content always gives the same bytes.
using BundleContent = std::map<std::pair<AssetType, std::string>, std::string>;
std::string PackBundle(const BundleContent& content);

}  // namespace engine
