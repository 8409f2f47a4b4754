/*
 * Turns JSON values and raw sound bytes into engine objects. The mesh reader takes flat number
 * lists apart with ReadNumbers, and the material reader maps its kind with ReadWord. ReadSound
 * doesn't decode: it picks a length reader by the first four bytes, then copies the whole file.
 * The length readers return 0 when they find no length, which ReadSound turns into an error.
 */
#include "engine/content/ReadAssets.h"

#include <cstring>
#include <stdexcept>

#include "engine/content/MeshFile.h"

namespace engine {
namespace {

// The first pair is also the default: a null value gets its meaning, so the order of the pairs
// matters.
template <typename E>
E ReadWord(const Value& value, std::initializer_list<std::pair<std::string_view, E>> words) {
  for (const auto& [word, meaning] : words)
    if (value.AsText() == word) return meaning;
  if (!value.IsNull()) throw std::runtime_error("unknown word " + WriteJson(value, false));
  return words.begin()->second;
}

// The count is checked before the first call of add, so a list of 7 numbers in groups of 3 throws
// without adding any. An empty list adds nothing.
void ReadNumbers(const Value& list, std::size_t group, auto add) {
  const auto& numbers = list.AsList();
  if (numbers.size() % group != 0) throw std::runtime_error("a number is missing in a list");
  for (std::size_t i = 0; i < numbers.size(); i += group) add(&numbers[i]);
}

float Number(const Value& value) {
  return static_cast<float>(value.AsNumber());
}
Vec3 Vector(const Value* numbers) {
  return {Number(numbers[0]), Number(numbers[1]), Number(numbers[2])};
}

// Little-endian, from a place that was checked.
std::uint64_t Unsigned(std::string_view bytes, std::size_t at, int size) {
  std::uint64_t number = 0;
  // Starts with the highest byte, which comes last: 44 AC 00 00 gives 0xAC44 = 44100.
  for (int i = size - 1; i >= 0; --i)
    number = number << 8 | static_cast<unsigned char>(bytes[at + static_cast<std::size_t>(i)]);
  return number;
}

// The last page tells how many samples there are, the first one how many a second has.
double OggLength(std::string_view bytes) {
  const std::size_t head = bytes.find("\x01vorbis"), last = bytes.rfind("OggS");
  if (head == bytes.npos || head + 16 > bytes.size() || last + 14 > bytes.size()) return 0;
  // The rate comes after the packet type, "vorbis", the version and the channel count: 1 + 6 + 4 +
  // 1 = 12 bytes.
  const auto rate = Unsigned(bytes, head + 12, 4);
  return rate ? static_cast<double>(Unsigned(bytes, last + 6, 8)) / static_cast<double>(rate) : 0;
}

double WavLength(std::string_view bytes) {
  std::uint64_t per_second = 0;
  for (std::size_t at = 12; at + 8 <= bytes.size();) {
    const auto chunk = bytes.substr(at, 4);
    const auto size = Unsigned(bytes, at + 4, 4);
    // The byte rate lies 8 bytes into the chunk's content. It has to be known before the data
    // chunk: 176400 bytes at 88200 per second last 2 seconds.
    if (chunk == "fmt " && at + 20 <= bytes.size()) per_second = Unsigned(bytes, at + 16, 4);
    if (chunk == "data" && per_second)
      return static_cast<double>(size) / static_cast<double>(per_second);
    // Content of odd size is followed by a filler byte that its size doesn't count: 5 bytes take 8
    // + 5 + 1 = 14.
    at += 8 + size + size % 2;
  }
  return 0;
}

}  // namespace

std::shared_ptr<AudioClip> ReadSound(std::string_view bytes) {
  auto clip = std::make_shared<AudioClip>();
  clip->length = bytes.starts_with("RIFF") ? WavLength(bytes) : OggLength(bytes);
  if (clip->length <= 0) throw std::runtime_error("no sound");
  clip->data.assign(bytes.begin(), bytes.end());
  return clip;
}

std::shared_ptr<Mesh> ReadMesh(const Value& value) {
  auto mesh = std::make_shared<Mesh>();
  const auto add_to = [](std::vector<Vec3>& list) {
    return [&list](const Value* numbers) { list.push_back(Vector(numbers)); };
  };
  ReadNumbers(value["positions"], 3, add_to(mesh->positions));
  ReadNumbers(value["normals"], 3, add_to(mesh->normals));
  ReadNumbers(value["uvs"], 2, [&](const Value* numbers) {
    mesh->uvs.push_back({Number(numbers[0]), Number(numbers[1])});
  });
  for (const Value& number : value["colors"].AsList()) {  // 0xAARRGGBB
    std::uint32_t color = 0;
    if (!number.To(color)) throw std::runtime_error("no color of a corner");
    // The top byte is the opacity: 0x80FF0000 gives 128 / 255, about 0.5.
    mesh->colors.push_back(Color::Rgb(color, static_cast<float>(color >> 24) / 255));
  }
  ReadNumbers(value["indices"], 3, [&](const Value* numbers) {
    for (int i = 0; i < 3; ++i) {
      std::uint32_t index = 0;
      if (!numbers[i].To(index)) throw std::runtime_error("a triangle has no such corner");
      mesh->indices.push_back(index);
    }
  });
  CheckMesh(*mesh);
  return mesh;
}

std::shared_ptr<Material> ReadMaterial(const Value& value) {
  auto material = std::make_shared<Material>();
  Look& look = material->look;
  look.kind = ReadWord<Look::Kind>(
      value["kind"],
      {{"lit", Look::Kind::Lit}, {"unlit", Look::Kind::Unlit}, {"outline", Look::Kind::Outline}});
  value["color"].To(look.color);
  value["back"].To(look.back);
  value["transparent"].To(look.transparent);
  value["strokes_size"].To(look.strokes_size);
  return material;
}

std::shared_ptr<AudioMixer> ReadMixer(const Value& value) {
  auto mixer = std::make_shared<AudioMixer>();
  for (const Value& group : value["groups"].AsList()) mixer->groups.emplace_back(group.AsText());
  return mixer;
}

}  // namespace engine
