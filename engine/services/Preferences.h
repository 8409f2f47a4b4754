#pragma once

#include <future>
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
  virtual void Update() {}  // once a frame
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

// Kept in a file: a change is written soon after it was made, beside the frames, so that it outlives
// whatever ends the process; Save waits until it is.
class FilePreferences : public MemoryPreferences {
 public:
  // Seconds: changes that come together are written once; a disk that fails is left alone a while.
  static constexpr double kPatience = 0.3, kRetry = 30;

  explicit FilePreferences(std::string path);
  ~FilePreferences() override;
  void Save() override;
  void Update() override;
  bool IsWriting() const { return writing_.valid(); }

 private:
  std::string ToText() const;
  bool PutDamagedAside();
  void StartWriting();
  void FinishWriting();
  void TryLater();

  std::string path_;
  double due_ = -1;                   // in real time; below 0: not planned
  std::future<std::string> writing_;  // what went wrong
  bool damaged_ = false;  // the file there can't be read in full, and is put aside, never replaced
};

// The preferences of the process: in memory until others are put in their place.
Preferences& ThePreferences();
void UsePreferences(Preferences* preferences);  // null: back to those in memory

}  // namespace engine
