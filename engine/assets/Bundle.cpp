/*
 * Packs named assets into one run of bytes and opens such bytes again for lookup by type and name.
 * Opening checks the whole layout once and builds a sorted list of views into the bytes, so that a
 * lookup is a binary search and copies nothing. Bundles and the assets found in them share one
 * File, which lives until its last holder lets go. Unloading therefore frees nothing by itself: it
 * sets flags in the File that its holders look at.
 */
#include "engine/assets/Bundle.h"

#include <algorithm>
#include <tuple>
#include <vector>

namespace engine {
namespace {

// A bundle file, little-endian:
//   "ORB1", number of entries (4 bytes)
//   each entry, sorted by type and name: type (1), length of the name (2), name, size (4)
//   the contents in the same order, with nothing between or after them
constexpr std::string_view kMagic = "ORB1";

// Several extensions share a type, and a bundle tells assets apart by type and name alone:
// "hint.txt" and "hint.csv" in one folder would be the same asset.
constexpr std::pair<std::string_view, AssetType> kExtensions[] = {
    {"txt", AssetType::Text},          {"csv", AssetType::Text},
    {"ini", AssetType::Text},          {"json", AssetType::Text},
    {"png", AssetType::Texture},       {"atlas", AssetType::Atlas},
    {"ogg", AssetType::Sound},         {"wav", AssetType::Sound},
    {"clip", AssetType::Clip},         {"material", AssetType::Material},
    {"mesh", AssetType::Mesh},         {"template", AssetType::Template},
    {"scene", AssetType::Scene},       {"animator", AssetType::Animator},
    {"timeline", AssetType::Timeline}, {"navmesh", AssetType::NavMesh},
};

// Writes the low byte first, whatever the processor's own order: 258 in 2 bytes becomes 02 01.
// Bits that don't fit into the size are dropped.
void AppendNumber(std::string& out, std::size_t number, int size) {
  for (int i = 0; i < size; ++i) out += static_cast<char>(number >> (8 * i));
}

// Reads from the front of the bytes. A failure sticks, so a caller may read on and ask Failed once
// at the end.
class Reader {
 public:
  explicit Reader(std::string_view bytes) : rest_(bytes) {}
  std::string_view Take(std::size_t size) {
    if (size > rest_.size()) {
      failed_ = true;
      // With the rest emptied, a later read of one byte or more fails too, instead of picking up
      // from a wrong place.
      return rest_ = {};
    }
    const auto taken = rest_.substr(0, size);
    rest_.remove_prefix(size);
    return taken;
  }
  std::size_t Number(std::size_t size) {
    std::size_t number = 0, shift = 0;
    for (const char c : Take(size)) {
      // The way through unsigned char keeps a byte such as FF at 255 where char is signed.
      number |= std::size_t{static_cast<unsigned char>(c)} << shift;
      shift += 8;
    }
    return number;
  }
  bool Failed() const { return failed_; }
  bool AtEnd() const { return rest_.empty(); }

 private:
  std::string_view rest_;
  bool failed_ = false;
};

}  // namespace

std::optional<AssetType> AssetTypeOf(std::string_view extension) {
  for (const auto& [name, type] : kExtensions)
    if (name == extension) return type;
  return std::nullopt;
}

struct Asset::Entry {
  AssetType type;
  std::string_view name, bytes;
  // Type first, then name: the order that BundleContent has as a map, and the one Find searches
  // by.
  auto Key() const { return std::tie(type, name); }
};

// Entries are views into `bytes`, so the bytes must stay as they are once ReadEntries has run.
struct Asset::File {
  std::string name, bytes;
  std::vector<Entry> entries;
  bool open = true, destroyed = false;

  // What is wrong with the bytes; empty when nothing is.
  std::string_view ReadEntries() {
    Reader reader(bytes);
    if (reader.Take(kMagic.size()) != kMagic) return "is no bundle";
    std::vector<std::size_t> sizes;
    // Stops at the first failure, so a false count in a short file doesn't keep the loop running.
    for (std::size_t left = reader.Number(4); left > 0 && !reader.Failed(); --left) {
      const auto type = static_cast<AssetType>(reader.Number(1));
      const auto entry_name = reader.Take(reader.Number(2));
      entries.push_back({type, entry_name, {}});
      sizes.push_back(reader.Number(4));
    }
    // The contents begin only after the last entry, so they can be cut out only when the sizes are
    // known.
    for (std::size_t i = 0; i < entries.size(); ++i) entries[i].bytes = reader.Take(sizes[i]);
    if (reader.Failed()) return "is cut off";
    // Neighbours must strictly ascend. This refuses equal keys as well as a wrong order, and the
    // binary search in Find relies on it.
    const auto disordered = [](const Entry& a, const Entry& b) { return !(a.Key() < b.Key()); };
    if (!reader.AtEnd() || std::ranges::adjacent_find(entries, disordered) != entries.end())
      return "is damaged";
    return {};
  }
};

Asset::operator bool() const {
  // A default Asset has neither entry nor file; testing the entry first keeps the null file from
  // being read.
  return entry_ && !file_->destroyed;
}
std::string_view Asset::Name() const {
  return *this ? entry_->name : std::string_view();
}
std::string_view Asset::Bytes() const {
  return *this ? entry_->bytes : std::string_view();
}

Bundle Bundle::Open(std::string name, std::string bytes, std::string* error) {
  auto file = std::make_shared<Asset::File>();
  file->name = std::move(name);
  file->bytes = std::move(bytes);
  const auto problem = file->ReadEntries();
  // Only the pointer moves. The File stays where it is, and with it the text its entries point
  // into.
  if (problem.empty()) return Bundle(std::move(file));
  if (error) *error = file->name + " " + std::string(problem);
  return {};
}

Bundle::operator bool() const {
  return file_ && file_->open;
}

const std::string& Bundle::Name() const {
  static const std::string none;
  return file_ ? file_->name : none;
}

Asset Bundle::Find(AssetType type, std::string_view name) const {
  if (!*this) return {};
  const auto& entries = file_->entries;
  const auto key = std::tie(type, name);
  // Gives the first entry not below the key, which may be a different one or the end; hence the
  // test that follows.
  const auto found = std::ranges::lower_bound(entries, key, {}, &Asset::Entry::Key);
  if (found == entries.end() || found->Key() != key) return {};
  // The asset shares the File, so its pointer into the entries holds even when the last Bundle is
  // gone.
  return Asset(file_, &*found);
}

void Bundle::Unload(bool destroy_assets) {
  if (!file_) return;
  // The flag lies in the shared File, so copies of this Bundle read as unloaded too.
  file_->open = false;
  if (destroy_assets) file_->destroyed = true;
}

std::string PackBundle(const BundleContent& content) {
  // The map's order is the order ReadEntries demands, so nothing is sorted here. A single text "a"
  // containing "hi" takes 18 bytes: 8 for the head, 8 for its entry and 2 of content.
  std::string file(kMagic);
  AppendNumber(file, content.size(), 4);
  for (const auto& [key, bytes] : content) {
    AppendNumber(file, static_cast<std::size_t>(key.first), 1);
    AppendNumber(file, key.second.size(), 2);
    file += key.second;
    AppendNumber(file, bytes.size(), 4);
  }
  for (const auto& [key, bytes] : content) file += bytes;
  return file;
}

}  // namespace engine
