#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <typeinfo>
#include <utility>

#include "engine/base/Log.h"
#include "engine/scene/Field.h"

namespace engine {

// Finds an asset by its name, "bundle/type/name". Null if it is missing or isn't of that C++ type.
using AssetSource =
    std::function<std::shared_ptr<const void>(std::string_view name, const std::type_info& type)>;
void SetAssetSource(AssetSource source);
std::shared_ptr<const void> FindAsset(std::string_view name, const std::type_info& type);

// A field that holds an asset: a clip, a sprite, a material … A layout gives the asset's name,
// which is looked up on first use, or the asset itself if its class can Read one; so may code. Assets
// never change, so all share them.
template <typename T>
class AssetRef {
 public:
  AssetRef() = default;
  AssetRef(std::shared_ptr<const T> asset) : asset_(std::move(asset)) {}
  explicit AssetRef(std::string name) : name_(std::move(name)) {}

  // Null if there is none. One that is missing is looked for again: its bundle may open later.
  const std::shared_ptr<const T>& Get() const {
    if (!asset_ && !name_.empty())
      asset_ = std::static_pointer_cast<const T>(FindAsset(name_, typeid(T)));
    return asset_;
  }
  explicit operator bool() const { return Get() != nullptr; }
  friend bool operator==(const AssetRef& a, const AssetRef& b) { return a.Get() == b.Get(); }
  const std::string& Name() const { return name_; }  // as the layout has it

 private:
  std::string name_;
  mutable std::shared_ptr<const T> asset_;
};

namespace detail {

template <typename T>
struct MakeFieldType<AssetRef<T>> {
  using M = AssetRef<T>;
  static FieldType Make() {
    FieldType t{.kind = FieldKind::Asset};
    t.asset = &typeid(T);
    t.copy = CopyPlain<M>;
    t.read = [](void* to, const Value& v) {
      std::string name;
      if constexpr (requires { T::Read(v); }) {
        if (!v.AsMembers().empty()) {
          CallSafely("AssetRef", [&] { *static_cast<M*>(to) = M(T::Read(v)); });
          return static_cast<M*>(to)->Get() != nullptr;
        }
      }
      if (!v.To(name)) return false;
      *static_cast<M*>(to) = M(std::move(name));
      return true;
    };
    t.write = [](const void* from) { return Value(static_cast<const M*>(from)->Name()); };
    return t;
  }
};

}  // namespace detail
}  // namespace engine
