/*
 * Gathers assets and texts and writes the texts out as one string table per language. Ids from
 * Text follow the order of its first calls, so moving a call changes the ids of later texts.
 */
#include "tools/content/World.h"

#include <stdexcept>

#include "engine/content/MeshFile.h"
#include "engine/content/ReadAssets.h"

// The client's own texts have lower numbers.
constexpr int kFirstTextID = 1'000'000;

Words operator+(const Words& attribute, const Words& noun) {
  return {attribute.kor + " " + noun.kor, attribute.eng + " " + noun.eng,
          noun.thai + attribute.thai};
}

std::string MeshBytes(const engine::Value& mesh) {
  return engine::PackMesh(*engine::ReadMesh(mesh));
}

int World::Text(const Words& words) {
  // The size is taken before the push, so an id is kFirstTextID plus the index in _Texts: the
  // first text gets 1000000, the second 1000001. Bundles rebuilds the ids by that rule.
  const auto [found, is_new] =
      _TextIDs.try_emplace(words, kFirstTextID + static_cast<int>(_Texts.size()));
  if (is_new) _Texts.push_back(words);
  return found->second;
}

engine::Content World::Bundles() const {
  static constexpr struct {
    const char* suffix;
    std::string Words::*text;
  } kLanguages[] = {{"kor", &Words::kor}, {"eng", &Words::eng}, {"thai", &Words::thai}};
  // The tables go into a copy, which leaves the world as it was and lets it be bundled again.
  engine::Content bundles = _Bundles;
  for (const auto& [suffix, text] : kLanguages) {
    std::string table = "id,text\n";
    for (const auto& [id, words] : _ScreenTexts) {
      table += std::to_string(id) + "," + words.*text + "\n";
    }
    for (std::size_t i = 0; i < _Texts.size(); ++i) {
      // Quotes would be lost and a line end would cut the text.
      if ((_Texts[i].*text).find_first_of("\"\n") != std::string::npos) {
        throw std::invalid_argument("a string table can't hold this text: " + _Texts[i].*text);
      }
      table += std::to_string(kFirstTextID + i) + "," + _Texts[i].*text + "\n";
    }
    bundles["localization@string_table"]
           [{engine::AssetType::Text, std::string("str_table_") + suffix}] = table;
  }
  return bundles;
}
