#pragma once

#include <map>
#include <string>
#include <string_view>
#include <variant>

namespace engine {

// Small values that the device keeps by key. A value has the type that it was set with: asked for
// as another type it counts as absent.
class Preferences {
 public:
  virtual ~Preferences() = default;
  virtual int GetInt(std::string_view key, int fallback = 0) const = 0;
  virtual float GetFloat(std::string_view key, float fallback = 0) const = 0;
  virtual std::string GetString(std::string_view key, std::string_view fallback = {}) const = 0;
  virtual void SetInt(std::string_view key, int value) = 0;
  virtual void SetFloat(std::string_view key, float value) = 0;
  virtual void SetString(std::string_view key, std::string_view value) = 0;
  virtual bool HasKey(std::string_view key) const = 0;
  virtual void DeleteKey(std::string_view key) = 0;
  virtual void Save() = 0;
};

// Forgets everything with the process.
class MemoryPreferences : public Preferences {
 public:
  int GetInt(std::string_view key, int fallback = 0) const override;
  float GetFloat(std::string_view key, float fallback = 0) const override;
  std::string GetString(std::string_view key, std::string_view fallback = {}) const override;
  void SetInt(std::string_view key, int value) override { Set(key, value); }
  void SetFloat(std::string_view key, float value) override { Set(key, value); }
  void SetString(std::string_view key, std::string_view value) override {
    Set(key, std::string(value));
  }
  bool HasKey(std::string_view key) const override { return values_.contains(key); }
  void DeleteKey(std::string_view key) override;
  void Save() override {}

 protected:
  using Value = std::variant<int, float, std::string>;
  void Set(std::string_view key, Value value);

  std::map<std::string, Value, std::less<>> values_;
  bool changed_ = false;
};

// Kept in a file, written by Save and at the end of its life.
class FilePreferences : public MemoryPreferences {
 public:
  explicit FilePreferences(std::string path);
  ~FilePreferences() override;
  void Save() override;

 private:
  std::string path_;
  bool damaged_ = false;  // the file there can't be read in full, and is put aside, never replaced
};

// The preferences of the process: in memory until others are put in their place.
Preferences& ThePreferences();
void UsePreferences(Preferences* preferences);  // null: back to those in memory

}  // namespace engine
