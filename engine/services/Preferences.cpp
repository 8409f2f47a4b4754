/*
 * Keeps typed values in a map and, in the file variant, mirrors them as JSON on disk. Set and
 * DeleteKey only raise `changed_`; Update notices it, waits a moment and hands a text snapshot to
 * a background write, whose outcome a later Update or Save collects. While `writing_` is valid a
 * write is still uncollected, and Update starts no second one.
 */
#include "engine/services/Preferences.h"

#include <chrono>
#include <filesystem>
#include <limits>
#include <nlohmann/json.hpp>
#include <utility>

#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/services/File.h"

namespace engine {
namespace {

// Null both for a missing key and for a value of another type, so the getters fall back in either
// case.
template <typename T, typename Map>
const T* Find(const Map& values, std::string_view key) {
  const auto found = values.find(key);
  return found == values.end() ? nullptr : std::get_if<T>(&found->second);
}

}  // namespace

int MemoryPreferences::GetInt(std::string_view key, int fallback) const {
  const int* value = Find<int>(values_, key);
  return value ? *value : fallback;
}

float MemoryPreferences::GetFloat(std::string_view key, float fallback) const {
  const float* value = Find<float>(values_, key);
  return value ? *value : fallback;
}

std::string MemoryPreferences::GetString(std::string_view key, std::string_view fallback) const {
  const std::string* value = Find<std::string>(values_, key);
  return value ? *value : std::string(fallback);
}

// Variants of different types are never equal: setting float 1 over int 1 replaces the value and
// counts as a change, while setting int 1 again costs no write.
void MemoryPreferences::Set(std::string_view key, Value value) {
  const auto found = values_.find(key);
  if (found == values_.end()) {
    values_.emplace(key, std::move(value));
  } else if (found->second == value) {
    return;
  } else {
    found->second = std::move(value);
  }
  changed_ = true;
}

void MemoryPreferences::DeleteKey(std::string_view key) {
  const auto found = values_.find(key);
  if (found == values_.end()) return;
  values_.erase(found);
  changed_ = true;
}

FilePreferences::FilePreferences(std::string path) : path_(std::move(path)) {
  std::error_code error;
  // A file that surely doesn't exist is a normal first start. If even that can't be told, reading
  // goes on, and a failure there marks the file as damaged.
  if (!std::filesystem::exists(path_, error) && !error) return;
  const auto text = ReadFile(path_);
  const auto json = nlohmann::json::parse(text.value_or(""), nullptr, /*allow_exceptions=*/false);
  damaged_ = !json.is_object();
  if (!damaged_) {
    // Fills the map directly, not through Set, so loading alone causes no write. A float 3 was
    // written as 3.0 and so comes back as a float, not an int.
    for (const auto& [key, value] : json.items()) {
      if (value.is_string()) {
        values_[key] = value.get<std::string>();
      } else if (value.is_number_float()) {
        values_[key] = value.get<float>();
      } else if (value.is_number_integer() && std::in_range<int>(value.get<std::int64_t>())) {
        values_[key] = value.get<int>();
      } else if (!value.is_null()) {  // null: a float that was no number
        damaged_ = true;
      }
    }
  }
  if (damaged_) LogError("FilePreferences> " + path_ + " is damaged, what is missing starts anew");
}

FilePreferences::~FilePreferences() {
  Save();
}

// The first wait collects a write that may hold older values; the second covers what changed
// since. A failed first one raises `changed_` again, so it is retried here at once, without the
// pause.
void FilePreferences::Save() {
  FinishWriting();
  StartWriting();
  FinishWriting();
}

void FilePreferences::Update() {
  if (writing_.valid() && writing_.wait_for(std::chrono::seconds(0)) == std::future_status::ready)
    FinishWriting();
  if (!changed_ || writing_.valid()) return;
  const double now = TheClock().RealTime();
  // Set once for a series of changes: noticed at 10.0 they are written from 10.3 on, however many
  // follow. After a failure the later time from TryLater stands.
  if (due_ < 0) due_ = now + kPatience;
  if (now >= due_) StartWriting();
}

void FilePreferences::StartWriting() {
  due_ = -1;
  if (!changed_) return;
  if (!PutDamagedAside()) return TryLater();
  // Cleared before the write, so a change made meanwhile raises it again. ToText runs here, on the
  // calling thread; the worker gets only copies.
  changed_ = false;
  writing_ = std::async(std::launch::async, WriteFile, path_, ToText());
}

void FilePreferences::FinishWriting() {
  if (!writing_.valid()) return;
  const std::string error = writing_.get();
  if (error.empty()) return;
  changed_ = true;
  TryLater();
  LogError("FilePreferences.Save> " + path_ + ": " + error);
}

void FilePreferences::TryLater() {
  due_ = TheClock().RealTime() + kRetry;
}

std::string FilePreferences::ToText() const {
  nlohmann::json json = nlohmann::json::object();
  for (const auto& [key, value] : values_)
    std::visit([&, &name = key](const auto& v) { json[name] = v; }, value);
  // Text that isn't UTF-8 loses its bad bytes, not the whole file.
  return json.dump(2, ' ', false, nlohmann::json::error_handler_t::replace) + "\n";
}

bool FilePreferences::PutDamagedAside() {
  if (!damaged_) return true;
  std::string aside = path_ + ".damaged";
  // Earlier copies are kept: the names tried are .damaged, .damaged2, .damaged3. While the rename
  // fails `damaged_` stays set, and StartWriting doesn't touch the file.
  for (int n = 2; std::filesystem::exists(aside); ++n)
    aside = path_ + ".damaged" + std::to_string(n);
  std::error_code error;
  std::filesystem::rename(path_, aside, error);
  if (error) LogError("FilePreferences.Save> " + path_ + ": " + error.message());
  damaged_ = static_cast<bool>(error);
  return !damaged_;
}

namespace {
Preferences* current = nullptr;
}

Preferences& ThePreferences() {
  static MemoryPreferences memory;
  return current ? *current : memory;
}

// Only the pointer is kept: the object must outlive its use here, and the caller has to pass
// another or null before destroying it.
void UsePreferences(Preferences* preferences) {
  current = preferences;
}

}  // namespace engine
