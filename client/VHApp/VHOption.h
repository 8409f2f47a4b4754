#pragma once

#include <functional>
#include <string_view>
#include <utility>

#include "engine/services/Preferences.h"

// One option that the device keeps, as an integer. It reads like a plain value; setting it to
// another one stores it and then tells who depends on it.
template <typename T>
class VHOption {
 public:
  VHOption(std::string_view key, T fallback) : _Key(key), _Fallback(fallback), _Value(fallback) {}
  VHOption(const VHOption&) = delete;
  VHOption& operator=(const VHOption&) = delete;

  operator T() const { return _Value; }
  VHOption& operator=(T value) {
    if (value == _Value) return *this;
    _Value = value;
    engine::ThePreferences().SetInt(_Key, value);
    if (OnChanged) OnChanged(value);
    return *this;
  }

  void Load() { Load(_Fallback); }
  void Load(T fallback) {
    const int stored = engine::ThePreferences().GetInt(_Key, fallback);
    if constexpr (std::is_same_v<T, bool>)
      _Value = stored == 1;
    else
      _Value = stored;
  }
  void Take(T value) { _Value = value; }  // without storing or telling

  std::function<void(T)> OnChanged;

 private:
  std::string_view _Key;
  T _Fallback;
  T _Value;
};
