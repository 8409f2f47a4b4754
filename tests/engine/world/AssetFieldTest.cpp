/*
 * Follows the clip of an AudioSource from a name in a layout to the loaded asset. The field is
 * read and written through its type description, then Clip looks the name up through the source
 * given to SetAssetSource.
 */
#include "engine/scene/AssetField.h"

#include <doctest/doctest.h>

#include "engine/scene/Engine.h"
#include "engine/world/AudioSource.h"

using namespace engine;

TEST_CASE("a layout names its assets, which are looked up when needed") {
  Engine engine;
  AudioSource& source = GameObject::Create("Source").AddComponent<AudioSource>();
  const Field& clip_field = source.Type().Fields()[0];
  REQUIRE(clip_field.name == "clip");
  // Reaches the member by its offset, as there is only its description to go by.
  void* clip = reinterpret_cast<char*>(&source) + clip_field.offset;
  CHECK(clip_field.type->read(clip, Value("sound/clip/hit")));
  // A number is refused and leaves the name read before in place.
  CHECK(!clip_field.type->read(clip, Value(3)));
  CHECK(clip_field.type->write(clip).AsText() == "sound/clip/hit");

  // Copied before anything was found, so the copy has to carry the name and look it up itself.
  GameObject& copy = Instantiate(source.Owner());
  CHECK(!source.Clip());  // no bundle is open yet
  source.Play();
  CHECK(!source.IsPlaying());

  const auto hit = std::make_shared<AudioClip>();
  hit->length = 1;
  SetAssetSource([&](std::string_view name, const std::type_info& type) {
    return name == "sound/clip/hit" && type == typeid(AudioClip) ? hit : nullptr;
  });
  CHECK(source.Clip() == hit);
  CHECK(copy.GetComponent<AudioSource>()->Clip() == hit);
  // The function refers to the local hit, so it must be gone before the test ends. A clip already
  // found is kept.
  SetAssetSource({});
  CHECK(source.Clip() == hit);

  source.Play();
  CHECK(source.IsPlaying());
  source.Owner().SetActive(false);
  CHECK(!source.IsPlaying());
}
