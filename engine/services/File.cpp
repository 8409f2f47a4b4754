#include "engine/services/File.h"

#include <fcntl.h>
#include <sys/mman.h>
#include <sys/stat.h>
#include <unistd.h>

#include <cerrno>
#include <cstdint>
#include <cstring>
#include <filesystem>
#include <system_error>

namespace engine {
namespace {

// Asks for fresh memory in one go: page by page it takes longer than reading the file into it.
void Populate(char* memory, std::size_t size) {
  constexpr std::uintptr_t kPage = 4096;
  const auto begin = reinterpret_cast<std::uintptr_t>(memory);
  const std::uintptr_t first = (begin + kPage - 1) / kPage * kPage,
                       last = (begin + size) / kPage * kPage;
  // An older kernel refuses, and the pages come one by one.
  if (first < last) madvise(reinterpret_cast<void*>(first), last - first, MADV_POPULATE_WRITE);
}

}  // namespace

std::optional<std::string> ReadFile(const std::string& path) {
  const int file = open(path.c_str(), O_RDONLY | O_CLOEXEC);
  if (file < 0) return std::nullopt;
  struct stat facts {};
  std::string bytes;
  if (fstat(file, &facts) != 0 || !S_ISREG(facts.st_mode)) {
    close(file);
    return std::nullopt;
  }
  const auto whole = static_cast<std::size_t>(facts.st_size);
  bytes.reserve(whole);
  Populate(bytes.data(), whole);
  bytes.resize(whole);
  std::size_t size = 0;
  while (size < bytes.size()) {
    const ssize_t n = read(file, bytes.data() + size, bytes.size() - size);
    if (n < 0 && errno == EINTR) continue;
    if (n < 0) {
      close(file);
      return std::nullopt;
    }
    if (n == 0) break;
    size += static_cast<std::size_t>(n);
  }
  close(file);
  bytes.resize(size);
  return bytes;
}

std::string WriteFile(const std::string& path, std::string_view bytes) {
  std::error_code ignored;  // a folder that can't be made shows when the file is opened
  const auto folder = std::filesystem::path(path).parent_path();
  if (!folder.empty()) std::filesystem::create_directories(folder, ignored);

  const std::string fresh = path + ".new";
  const int file = open(fresh.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0644);
  if (file < 0) return std::strerror(errno);
  int error = 0;
  while (!bytes.empty() && !error) {
    const ssize_t n = write(file, bytes.data(), bytes.size());
    if (n >= 0) {
      bytes.remove_prefix(static_cast<std::size_t>(n));
    } else if (errno != EINTR) {
      error = errno;
    }
  }
  // The bytes must be on the disk before the name points to them.
  if (!error && fsync(file) != 0) error = errno;
  if (close(file) != 0 && !error) error = errno;
  if (!error && rename(fresh.c_str(), path.c_str()) != 0) error = errno;
  if (!error) return {};
  unlink(fresh.c_str());
  return std::strerror(error);
}

}  // namespace engine
