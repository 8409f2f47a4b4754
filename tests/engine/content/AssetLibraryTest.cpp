/*
 * Opens packed bundles in an AssetLibrary and checks the textures, atlases, sounds, clips,
 * materials, meshes, templates and scenes it builds from them. Load takes a bundle and a name,
 * builds the object on first use and hands out the same one afterwards; what can't be built comes
 * back empty. The first cases use libraries of their own, while the last works on the shared
 * TheAssets() and connects it to an Engine, because templates and scenes consist of that engine's
 * objects.
 */
#include "engine/content/AssetLibrary.h"

#include <doctest/doctest.h>

#include "engine/assets/Resources.h"
#include "engine/base/Log.h"
#include "engine/content/MeshFile.h"
#include "engine/content/ReadAssets.h"
#include "engine/content/SpriteAtlas.h"
#include "engine/services/File.h"
#include "engine/world/AnimationClip.h"
#include "engine/world/Renderer.h"
#include "tests/engine/content/Samples.h"
#include "tests/engine/services/TempFolder.h"

using namespace engine;

TEST_CASE("assets become what the engine uses, once") {
  AssetLibrary library;
  // Texture and atlas share the name "icons", so the type has to tell them apart. The atlas names
  // a texture for its sprites; "lost" overrides it with one that doesn't exist.
  library.Open("b", OpenPacked({
                        {{AssetType::Texture, "icons"}, RedBluePng()},
                        {{AssetType::Atlas, "icons"},
                         R"({"texture": "icons", "sprites": {"blue": {"area": [1, 0, 1, 1]},
                             "all": {}, "lost": {"texture": "none"}}})"},
                        {{AssetType::Sound, "quiet"}, SecondOfWav()},
                        {{AssetType::Clip, "run"},
                         R"({"length": 0.5, "wrap": "loop",
                             "tracks": {"Hip": {"turns": [[0, 0, 90, 0]]}}})"},
                        {{AssetType::Material, "outline"},
                         R"({"kind": "outline", "color": "#FF0000", "texture": "icons"})"},
                        {{AssetType::Mesh, "flat"},
                         R"({"positions": [0,0,0, 1,0,0, 0,1,0], "indices": [0, 1, 2]})"},
                    }));
  const auto icons = library.Load<Texture>("b", "icons");
  REQUIRE(icons);
  CHECK(icons->width == 2);
  CHECK(icons->Pixel(0, 0) == Color{1, 0, 0, 1});
  // Compares pointers: the second Load must return the same object, not an equal one.
  CHECK(library.Load<Texture>("b", "icons") == icons);

  const auto atlas = library.Load<SpriteAtlas>("b", "icons");
  REQUIRE(atlas);
  const auto blue = atlas->GetSprite("blue");
  REQUIRE(blue);
  CHECK(blue->texture == icons);
  CHECK(blue->area == Rect{1, 0, 1, 1});
  // A sprite without an area covers the whole picture, 2 x 1 here.
  CHECK(atlas->GetSprite("all")->area == Rect{0, 0, 2, 1});
  CHECK(!atlas->GetSprite("lost"));
  CHECK(!atlas->GetSprite("green"));
  // The full name is bundle, kind and asset, and for a sprite the atlas comes before the sprite's
  // own name. The asked type must fit the kind, and a name without its bundle finds nothing.
  CHECK(library.LoadNamed("b/sprite/icons/blue", typeid(Sprite)) == blue);
  CHECK(!library.LoadNamed("b/clip/icons", typeid(Texture)));  // a texture is no clip
  CHECK(!library.LoadNamed("icons", typeid(Texture)));

  // 8000 samples at 8000 a second make a length of 1.
  CHECK(library.Load<AudioClip>("b", "quiet")->length == 1);
  const auto run = library.Load<AnimationClip>("b", "run");
  CHECK(run->name == "run");
  CHECK(run->wrap == ClipWrap::Loop);
  CHECK(run->tracks.at(0).rotations.size() == 1);
  const auto outline = library.Load<Material>("b", "outline");
  CHECK(outline->look.kind == Look::Kind::Outline);
  CHECK(outline->look.texture == icons);
  CHECK(library.Load<Mesh>("b", "flat")->indices.size() == 3);

  // The temporary pointer is gone after this line, so the library alone holds the mesh and
  // FreeUnused may drop it. The clip is still held by run and has to stay the same object.
  const std::weak_ptr<const Mesh> unused = library.Load<Mesh>("b", "flat");
  library.FreeUnused();
  CHECK(unused.expired());
  CHECK(library.Load<AnimationClip>("b", "run") == run);

  library.CloseAll();
  CHECK(!library.Load<Texture>("b", "icons"));
  CHECK(icons->width == 2);  // holders keep theirs
}

TEST_CASE("a mesh is the same in its short form, and any damage to that is found") {
  Mesh mesh;
  for (int i = 0; i < 3; ++i) mesh.positions.push_back({static_cast<float>(i), 0.1f, -1e3f});
  mesh.normals = {3, Vec3{0, -1, 0}};
  mesh.colors = {3, Color{0, 1, 0.2f, 1}};
  mesh.indices = {2, 1, 0};
  const std::string bytes = PackMesh(mesh);
  const auto read = UnpackMesh(bytes);
  // Compared exactly, so packing may not round: even 0.1, which has no exact binary form, must
  // come back bit for bit.
  CHECK(read->positions == mesh.positions);
  CHECK(read->normals == mesh.normals);
  CHECK(read->uvs.empty());
  CHECK(read->colors == mesh.colors);
  CHECK(read->indices == mesh.indices);

  for (std::size_t size = 0; size < bytes.size(); ++size)
    CHECK_THROWS(UnpackMesh(bytes.substr(0, size)));
  CHECK_THROWS(UnpackMesh(bytes + "x"));
  std::string wrong = bytes;
  // The bytes end with the last index, which is 0. Setting its high byte makes it point far beyond
  // the three vertices.
  wrong.back() = 1;  // a corner that isn't there
  CHECK_THROWS(UnpackMesh(wrong));
}

TEST_CASE("what is damaged is missing, and told once") {
  LogCapture log;
  // The later entries parse as JSON but break a rule: a length of zero, an unknown wrap, a turn of
  // two numbers where a time and three angles belong, half an area, indices outside the single
  // vertex, and two uvs for one position.
  const std::pair<AssetType, const char*> damaged[] = {
      {AssetType::Texture, "png"},
      {AssetType::Sound, "RIFF"},
      {AssetType::Sound, "OggS"},
      {AssetType::Clip, "{"},
      {AssetType::Clip, R"({"length": 0})"},
      {AssetType::Clip, R"({"length": 1, "wrap": "twice"})"},
      {AssetType::Clip, R"({"length": 1, "tracks": {"a": {"turns": [[0, 1]]}}})"},
      {AssetType::Atlas, R"({"sprites": {"a": {"area": [1, 2]}}})"},
      {AssetType::Mesh, R"({"positions": [0,0,0], "indices": [0, 0, 1]})"},
      {AssetType::Mesh, R"({"positions": [0,0,0], "indices": [0, 0, -1]})"},
      {AssetType::Mesh, R"({"positions": [0,0,0], "uvs": [0,0,1,1], "indices": [0, 0, 0]})"},
  };
  std::size_t lines = 0;
  for (const auto& [type, bytes] : damaged) {
    CAPTURE(bytes);
    AssetLibrary library;
    library.Open("b", OpenPacked({{{type, "a"}, bytes}}));
    // The entry is asked for as five types, twice over. Types the bundle doesn't have stay silent,
    // and the second round must not report the failure again.
    for (int i = 0; i < 2; ++i) {
      CHECK(!library.Load<Texture>("b", "a"));
      CHECK(!library.Load<AudioClip>("b", "a"));
      CHECK(!library.Load<AnimationClip>("b", "a"));
      CHECK(!library.Load<SpriteAtlas>("b", "a"));
      CHECK(!library.Load<Mesh>("b", "a"));
    }
    // The log spans the whole loop while the library is new for each entry, so the total grows by
    // one per entry.
    CHECK(log.Lines().size() == ++lines);
  }
}

TEST_CASE("templates and scenes come from layouts in any open bundle") {
  TempFolder folder;
  REQUIRE(
      WriteFile(folder / "ui/button.template", R"({"name": "Button", "Renderer": {}})").empty());
  // Makes ui/button a resource, which the orc's layout uses by its plain path. The eye comes from
  // the open bundle and is named with bundle and kind.
  UseResources(folder / "");
  TheAssets().Open(
      "models", OpenPacked({{{AssetType::Template, "orc"},
                             R"({"name": "Orc", "Renderer": {"materials": ["models/material/skin"]},
                       "children": [{"use": "ui/button"}, {"use": "models/template/eye"}]})"},
                            {{AssetType::Template, "eye"}, R"({"name": "Eye"})"},
                            {{AssetType::Material, "skin"}, R"({"color": "#00FF00"})"},
                            {{AssetType::Scene, "z001"},
                             R"({"name": "Zone", "children": [{"name": "Hill"}]})"}}));
  // This reference turns empty when its object is destroyed, which shows when a template dies
  // without keeping it alive.
  Ref<GameObject> old_template;
  for (int run = 0; run < 2; ++run) {  // a template goes with its engine, and is built again
    Engine engine;
    ConnectAssets(engine);
    // In the second run this proves that the template of the first one went with its Engine.
    CHECK(!old_template);
    GameObject* orc = TheAssets().LoadTemplate("models", "orc");
    REQUIRE(orc);
    CHECK(TheAssets().LoadTemplate("models", "orc") == orc);
    old_template = orc;
    CHECK(orc->Children().size() == 2);
    CHECK(orc->Child("Button"));
    GameObject& copy = Instantiate(*orc);
    const auto skin = copy.GetComponent<Renderer>()->SharedMaterials().at(0);
    // The copy shares the library's material instead of having one of its own.
    CHECK(skin == TheAssets().Load<Material>("models", "skin"));

    // The scene is named without its bundle and has to be found among the open ones. It is looked
    // at after a Frame has run.
    engine.LoadScene("z001", LoadMode::Single);
    engine.Frame();
    REQUIRE(engine.ActiveScene()->name == "z001");
    CHECK(engine.ActiveScene()->roots.at(0)->Child("Hill"));
    if (run == 1) {
      // Closing the library destroys the template at once, while its engine is still alive.
      TheAssets().CloseAll();
      CHECK(!old_template);
      CHECK(!TheAssets().LoadTemplate("models", "orc"));
    }
  }
  UseResources(folder / "ui");
}
