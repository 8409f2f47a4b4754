/*
 * Builds the pets' models and the three clips that they share. MakePetModels stores the clips
 * once, then makes a model for each pet and form from its row in kSpecies. PetOf lists shapes
 * under the names of five bones, Body, Head, Tail, LeftWing and RightWing, and PetClip writes its
 * tracks for the same names. That is why one set of clips fits each of the animals, and why a bone
 * must be renamed in both.
 */
#include <cmath>

#include "client/VHDataTable/VHAssetDataTable/VHPetAssetDataTable.h"
#include "tools/content/Items.h"
#include "tools/content/art/Art.h"
#include "tools/content/art/Shapes.h"

using engine::Color;
using engine::Value;
using engine::Vec3;

// A small animal of a few shapes. Its pieces are bones of their own, so that it can wag and flap.
struct Species {
  Color fur, belly, accent;
  float long_neck, ears, tail, wings, horns;  // sizes; 0: it has none
};
// The row at pet - 1 belongs to that pet, so the order has to follow kPets.
static const Species kSpecies[std::size(kPets)] = {
    {Color::Rgb(0xB5713C), Color::Rgb(0xF1DFC2), Color::Rgb(0x7A4526), 0, .8f, 1.6f, 0, 0},
    {Color::Rgb(0xE07A34), Color::Rgb(0xFBF1E2), Color::Rgb(0x3A2622), 0, 1.3f, 1.5f, 0, 0},
    {Color::Rgb(0xF2F4F5), Color::Rgb(0xFFFFFF), Color::Rgb(0xC7372F), 1, 0, .5f, 1, 0},
    {Color::Rgb(0x76808C), Color::Rgb(0xDCE1E4), Color::Rgb(0x39424E), 0, 1.1f, 1.1f, 0, 0},
    {Color::Rgb(0xEFA63A), Color::Rgb(0xFFF3DD), Color::Rgb(0x2B211E), 0, .7f, .9f, 0, 0},
    {Color::Rgb(0xE2512F), Color::Rgb(0xF9C74F), Color::Rgb(0xF9E27D), .6f, 0, 1.6f, 1.3f, .5f},
    {Color::Rgb(0xBE2E2E), Color::Rgb(0xF0C27A), Color::Rgb(0xE8BF55), .5f, .6f, 1.5f, .9f, 1},
    {Color::Rgb(0x2F6FB8), Color::Rgb(0xCFE6F2), Color::Rgb(0xC9D6E2), .5f, .6f, 1.5f, .9f, 1},
    {Color::Rgb(0xE8692A), Color::Rgb(0xFFE08A), Color::Rgb(0xFFF0B8), .5f, .6f, 1.7f, 1.1f, 1.2f},
    {Color::Rgb(0xE0B23C), Color::Rgb(0xFFF0B5), Color::Rgb(0x9A6B1E), 0, 0, 0, 0, 0},
};

// It grows through five forms: larger, then with a collar, a gem and a shine.
static Value PetOf(const Species& kind, int form) {
  const Color eye = Color::Rgb(0x1D1B22);
  // The neck lifts the head and moves it a little forward. With 0.5 it is 0.07 long, and the head
  // comes to {0, 0.16, 0.151} instead of {0, 0.09, 0.13}. Shapes of the Head follow by their bone,
  // but those of the Body that depend on the neck must add it themselves.
  const float neck = kind.long_neck * .14f;
  const Vec3 head{0, .09f + neck, .13f + neck * .3f};
  ShapeList list;
  list.Add("Body", "sphere", kind.fur, {{}, {.2f, .19f, .28f}});
  list.Add("Body", "sphere", kind.belly, {{0, -.035f, .025f}, {.17f, .15f, .22f}});
  list.AddPair("Body", "Body", "capsule", kind.fur, {{.055f, -.1f, .07f}, {.045f, .045f, .05f}});
  list.AddPair("Body", "Body", "capsule", kind.fur, {{.06f, -.1f, -.07f}, {.05f, .045f, .06f}});
  if (neck > 0)
    list.Add("Body", "capsule", kind.fur,
             {{0, .06f + neck / 2, .13f}, {.07f, neck * .7f, .07f}, {14, 0, 0}});
  list.Add("Head", "sphere", kind.fur, {{0, 0, 0}, {.18f, .165f, .17f}});
  list.Add("Head", "sphere", kind.belly, {{0, -.025f, .07f}, {.085f, .065f, .08f}});
  list.Add("Head", "sphere", eye, {{0, -.005f, .11f}, {.024f, .018f, .016f}});
  list.AddPair("Head", "Head", "sphere", eye,
               {{.048f, .02f, .068f}, {.032f, .042f, .02f}, {0, 34, 0}});
  // A glint in each eye, a little higher and further forward so that the eye doesn't hide it.
  list.AddPair("Head", "Head", "sphere", {1, 1, 1, 1},
               {{.046f, .031f, .078f}, {.01f, .012f, .008f}});
  if (kind.ears > 0) {
    const float size = kind.ears;
    // The middle rises along with the height, so that larger ears grow mostly upward and not into
    // the head.
    list.AddPair("Head", "Head", "cone", kind.fur,
                 {{.055f, .07f + size * .03f, 0}, {.06f, .085f * size, .035f}, {0, 0, -18}});
    list.AddPair("Head", "Head", "cone", kind.accent,
                 {{.055f, .066f + size * .03f, .008f}, {.036f, .06f * size, .03f}, {0, 0, -18}});
  }
  if (kind.horns > 0) {
    const float size = kind.horns * .55f;
    list.AddPair("Head", "Head", "horn", kind.accent,
                 {{.04f, .07f, -.02f}, {size, size, size}, {-30, 0, -14}});
  }
  if (kind.tail > 0) {
    const float size = kind.tail;
    // Place and shape grow together, so that the tail stays joined to the body at each size. The
    // coloured tip sits further up and back.
    list.Add("Tail", "sphere", kind.fur,
             {{0, .05f * size, -.06f}, {.07f * size, .15f * size, .08f * size}, {-35, 0, 0}});
    list.Add("Tail", "sphere", kind.accent,
             {{0, .12f * size, -.11f}, {.055f * size, .08f * size, .06f * size}, {-20, 0, 0}});
  }
  if (kind.wings > 0) {
    const float size = kind.wings;
    list.Add("LeftWing", "wing", kind.accent, {{}, Vec3{.18f, 1, 1} * size, {0, 0, 62}});
    list.Add("RightWing", "wing", kind.accent, {{}, Vec3{.18f, 1, 1} * size, {0, 0, -62}});
  }
  // Each form keeps what the ones before it had, so form 4 has collar, gem and the stone on its
  // head.
  if (form >= 2)
    list.Add("Body", "cylinder", Color::Rgb(0xC0392B),
             {{0, .045f + neck * .2f, .105f}, {.15f, .022f, .14f}, {32, 0, 0}});
  if (form >= 3)
    list.Add("Body", "sphere", Color::Rgb(0xF1C84B), {{0, .01f, .165f}, {.04f, .04f, .04f}});
  if (form >= 4)
    list.Add("Head", "sphere", Color::Rgb(0x63D2E6), {{0, .068f, .062f}, {.026f, .034f, .018f}});
  // The shine hangs on the Body, above the head, so that it stays level when the head nods.
  if (form >= 5)
    list.Add("Body", "cylinder", Color::Rgb(0xFFE9A0),
             {{0, .25f + neck, .1f}, {.15f, .012f, .15f}});

  const auto bone = [](const char* name, Vec3 at) {
    return Value::Members{{"name", name}, {"at", Short(at)}};
  };
  // From 0.94 for form 1 to 1.3 for form 5.
  const float size = .85f + static_cast<float>(form) * .09f;
  // The other bones are children of the Body, so they follow when it hops or spins and need only
  // their own turns on top.
  Value::Members body = bone("Body", {});
  body.push_back({"children", Value::List{bone("Head", head), bone("Tail", {0, .03f, -.13f}),
                                          bone("LeftWing", {-.08f, .05f, 0}),
                                          bone("RightWing", {.08f, .05f, 0})}});
  // The scale sits above the Body, so that the heights in the clips grow with the pet: a leap of
  // 0.2 becomes 0.26 for form 5.
  Value::Members model = {{"name", "Model"},
                          {"scale", Short({size, size, size})},
                          {"SkinnedRenderer", list.Renderer()},
                          {"children", Value::List{body}}};
  // MakePetModels must store these three under the same bundle and names.
  const auto clip = [](const char* name) {
    return Value::Members{{"clip", std::string("pet@motion/clip/") + name}};
  };
  return Value::Members{
      {"name", "Pet"},
      {"VHPetActor", Value::Members{}},
      {"ClipPlayer",
       Value::Members{{"clips", Value::List{clip("float"), clip("leap"), clip("spin")}}}},
      {"children", Value::List{model}}};
}

// Keys are spread over the time evenly; each is the height of the body and the turns of the body,
// the head, the tail and the wings.
struct PetKey {
  float height, body_x, body_y, head, tail, wings;
};
static Value PetClip(float seconds, bool loops, const std::vector<PetKey>& keys) {
  Value::List places, bodies, heads, tails, left, right;
  for (std::size_t i = 0; i < keys.size(); ++i) {
    // The first key is at 0 and the last at the end: five keys over 1.6 seconds fall on 0, 0.4,
    // 0.8, 1.2 and 1.6. It takes at least two keys, as one would divide by zero. Times are rounded
    // to thousandths, which also drops the noise of the float.
    const double time = seconds * static_cast<double>(i) / static_cast<double>(keys.size() - 1);
    const auto add = [&](Value::List& list, float x, float y, float z) {
      list.push_back(Value::List{std::round(time * 1000) / 1000, x, y, z});
    };
    const PetKey& key = keys[i];
    // The Body rests at height 0, so the key's height can be used as its place directly.
    places.push_back(
        Value::List{std::round(time * 1000) / 1000, 0, std::round(key.height * 1000) / 1000.0, 0});
    add(bodies, key.body_x, key.body_y, 0);
    add(heads, key.head, 0, 0);
    add(tails, 0, 0, key.tail);
    // Opposite signs make the wings beat as mirror images.
    add(left, 0, 0, -key.wings);
    add(right, 0, 0, key.wings);
  }
  const auto turns = [](Value::List list) { return Value::Members{{"turns", std::move(list)}}; };
  // Only the Body has a track for its place; the others would need their own offsets repeated in
  // each key.
  return Value::Members{
      {"length", std::round(seconds * 1000) / 1000.0},
      {"wrap", loops ? "loop" : "once"},
      {"tracks", Value::Members{{"Body", Value::Members{{"positions", places}, {"turns", bodies}}},
                                {"Head", turns(heads)},
                                {"Tail", turns(tails)},
                                {"LeftWing", turns(left)},
                                {"RightWing", turns(right)}}}};
}

void MakePetModels(World& world) {
  const auto clip = [&](const char* name, const Value& clip) {
    world.Put("pet@motion", engine::AssetType::Clip, name, clip);
  };
  // The last key equals the first, so that the loop has no jump.
  clip("float", PetClip(1.6f, true,
                        {{0, 0, 0, 0, -16, 24},
                         {.03f, 0, 0, 4, 16, -22},
                         {.05f, 0, 0, 0, -16, 24},
                         {.03f, 0, 0, -4, 16, -22},
                         {0, 0, 0, 0, -16, 24}}));
  // It crouches below its rest at 0.3 seconds, is highest at 0.6 and lands on the pose it started
  // from.
  clip("leap", PetClip(1.2f, false,
                       {{0, 0, 0, 0, 0, 0},
                        {-.04f, 8, 0, -10, 30, 40},
                        {.2f, -24, 0, 10, -30, -30},
                        {.16f, 20, 0, 10, 30, 40},
                        {0, 0, 0, 0, 0, 0}}));
  // A full turn in quarters. Each step is under 180 degrees, so the direction is clear, and 360
  // looks the same as the 0 it began with.
  clip("spin", PetClip(1.4f, false,
                       {{0, 0, 0, 0, 0, 0},
                        {.06f, 0, 90, 8, 30, 40},
                        {.1f, 0, 180, 8, -30, -20},
                        {.06f, 0, 270, 8, 30, 40},
                        {0, 0, 360, 0, 0, 0}}));
  for (int pet = 1; pet <= std::ssize(kPets); ++pet) {
    for (int form = 1; form <= 5; ++form) {
      const VH_ASSET_DATA* asset;
      VHPetAssetDataTable::TRY_GET_PET_ASSET_DATA(pet, form, asset);
      // Bundle and name come from the client's own table, so that the model lies where the table
      // points. The table needs an entry for each pet and each of the five forms, counted from 1.
      world.Put(asset->mBundleName, engine::AssetType::Template, asset->mAssetName,
                PetOf(kSpecies[pet - 1], form));
    }
  }
}
