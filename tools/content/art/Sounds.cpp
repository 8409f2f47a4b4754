/*
 * Composes sounds as lists of notes, turns them into files and stores them in the world.
 * MakeSounds first collects a bundle, a name and notes for each sound: music from Tune, numbered
 * sounds from ExtraSound and its table, the rest straight from the small makers. PlayNotes then
 * encodes them in parallel, and at last they are stored one by one in the order they were
 * collected. The only random numbers are seeded by the track, so a track keeps its tune.
 */
#include <random>

#include "client/VHDataTable/VHAssetDataTable/VHSoundDataTable.h"
#include "engine/base/Format.h"
#include "tools/content/Catalogs.h"
#include "tools/content/Lands.h"
#include "tools/content/art/Art.h"
#include "tools/content/art/Parallel.h"
#include "tools/content/art/Synth.h"

using engine::AssetType;
using engine::Format;
using Notes = std::vector<Note>;
using enum Voice;

namespace {

// Up the scale of five notes, from a deep A.
float Tone(int step) {
  static constexpr int kScale[] = {0, 3, 5, 7, 10};
  // Rounds down for negative steps too, which keeps the index into the scale within 0..4. Step 8
  // is octave 1, index 3: 12 + 7 = 19 half tones above 110 Hz, about 330 Hz. Step -1 is octave -1,
  // index 4: two half tones below, about 98 Hz.
  const int octave = step >= 0 ? step / 5 : (step - 4) / 5;
  return 110 * std::pow(2.f, static_cast<float>(octave * 12 + kScale[step - octave * 5]) / 12);
}

Notes Run(Voice voice, std::initializer_list<int> steps, float gap, float length) {
  Notes notes;
  for (const int step : steps) {
    // The number of notes so far gives the start, so the first begins at 0.
    notes.push_back({voice, static_cast<float>(notes.size()) * gap, length, Tone(step)});
  }
  return notes;
}

// The kinds of sounds; `high` makes each of a kind differ a little.
Notes Click(float high) {
  // The values are voice, start, length, pitch, volume and glide; this drum slides down to half
  // its pitch within 0.06 s.
  return {{Drum, 0, 0.06f, 900 * high, 0.5f, 0.5f}, {Hiss, 0, 0.03f, 3000 * high, 0.3f}};
}
Notes Strike(float high) {
  return {{Hiss, 0, 0.16f, 2600 * high, 0.7f, 0.3f}, {Drum, 0.05f, 0.18f, 170 * high, 0.6f, 0.5f}};
}
Notes Blade(float high) {
  return {{Hiss, 0, 0.2f, 3500 * high, 0.7f, 0.4f}, {Bell, 0.04f, 0.35f, 1500 * high, 0.2f}};
}
Notes Strings(float high) {
  return {{Pluck, 0, 0.45f, 440 * high},
          {Pluck, 0.04f, 0.45f, 660 * high},
          {Hiss, 0, 0.1f, 1800, 0.3f}};
}
Notes Swing(float high) {
  // The glide of 3 lets the noise rise, at a `high` of 1 from 900 to 2700 Hz.
  return {{Hiss, 0, 0.25f, 900 * high, 0.8f, 3}};
}
Notes Voices(float high) {
  return {{Flute, 0, 0.3f, 200 * high, 0.6f, 0.6f}, {Hiss, 0, 0.25f, 500 * high, 0.5f, 0.5f}};
}
Notes Steps(float high) {
  return {{Drum, 0, 0.09f, 120 * high, 0.5f},
          {Hiss, 0, 0.07f, 700 * high, 0.4f},
          {Drum, 0.25f, 0.09f, 110 * high, 0.5f},
          {Hiss, 0.25f, 0.07f, 650 * high, 0.4f}};
}
Notes Chime(float high) {
  return {{Bell, 0, 0.6f, 660 * high, 0.4f}, {Bell, 0.1f, 0.7f, 990 * high, 0.4f}};
}
Notes Paper(float high) {
  return {{Hiss, 0, 0.12f, 2200 * high, 0.5f, 1.6f}, {Hiss, 0.1f, 0.12f, 2800 * high, 0.4f, 0.6f}};
}
Notes Success(float) {
  // Takes a `high` that it doesn't use, because kExtra needs makers of one signature.
  return Run(Bell, {10, 12, 14, 15}, 0.09f, 0.6f);
}
Notes Failure(float) {
  return Run(Pluck, {7, 5, 3}, 0.13f, 0.4f);
}
Notes Breaking(float) {
  return {{Hiss, 0, 0.5f, 3500, 0.8f, 0.2f},
          {Bell, 0.02f, 0.5f, 1250, 0.3f},
          {Drum, 0.1f, 0.4f, 90, 0.7f}};
}
Notes Fanfare(float high) {
  Notes notes = Run(Flute, {7, 10, 12, 10, 15}, 0.18f, 0.5f);
  // Scales only the flutes, as the drums are added later. The second drum falls together with the
  // last flute, at 4 * 0.18 = 0.72 s.
  for (Note& note : notes) note.pitch *= high;
  notes.push_back({Drum, 0, 0.5f, 80, 0.7f});
  notes.push_back({Drum, 0.72f, 0.6f, 80, 0.8f});
  return notes;
}
// Something wants out of a box, ever faster, and bursts it.
Notes Rising(float) {
  Notes notes = {{Flute, 0, 1.7f, 220, 0.3f, 3}};
  float at = 0;
  // The gaps would add up to no more than 0.24 / 0.14 = 1.71 s, so with a limit above that the
  // loop would not end. With 1.5 there are 14 beats, the last at about 1.47 s, shortly before the
  // burst at 1.55 s.
  for (float gap = 0.24f; at < 1.5f; at += gap, gap *= 0.86f)
    notes.push_back({Drum, at, 0.2f, 90 + 40 * at, 0.3f + 0.2f * at});
  notes.push_back({Hiss, 1.55f, 0.7f, 1800, 0.6f, 0.3f});
  notes.push_back({Bell, 1.55f, 1.2f, 660, 0.4f});
  notes.push_back({Bell, 1.6f, 1.2f, 990, 0.3f});
  return notes;
}
Notes Gong(float high) {
  return {{Bell, 0, 1.8f, 130 * high, 0.7f},
          {Bell, 0, 1.4f, 197 * high, 0.4f},
          {Hiss, 0, 0.3f, 900, 0.3f}};
}
Notes Coins(float high) {
  return {{Bell, 0, 0.25f, 2100 * high, 0.3f},
          {Bell, 0.06f, 0.3f, 2500 * high, 0.3f},
          {Bell, 0.13f, 0.3f, 2250 * high, 0.3f}};
}
Notes Drink(float) {
  return {{Drum, 0, 0.1f, 260, 0.5f, 2},
          {Drum, 0.13f, 0.1f, 300, 0.5f, 2},
          {Drum, 0.26f, 0.12f, 340, 0.5f, 2}};
}

// The client's own sounds by number. The first range that holds a number counts.
constexpr struct {
  // Both ends belong to the range. Exceptions must stand before the wide range around them: 37
  // gives Strings only because {37, 38} comes before {33, 52}, and so do 211 and 214 before {209,
  // 216}.
  int first, last;
  Notes (*make)(float high);
} kExtra[] = {
    {1, 1, Chime},       {2, 3, Click},       {4, 9, Paper},       {10, 29, Swing},
    {30, 32, Voices},    {37, 38, Strings},   {45, 46, Strings},   {53, 59, Strings},
    {33, 52, Blade},     {60, 79, Strike},    {80, 81, Gong},      {82, 82, Success},
    {83, 83, Failure},   {84, 84, Breaking},  {85, 85, Success},   {86, 86, Failure},
    {87, 87, Breaking},  {88, 90, Chime},     {91, 100, Fanfare},  {101, 102, Gong},
    {103, 104, Paper},   {105, 106, Fanfare}, {107, 114, Chime},   {115, 180, Strike},
    {181, 208, Chime},   {211, 211, Strings}, {214, 214, Strings}, {217, 217, Strings},
    {209, 216, Blade},   {501, 501, Coins},   {502, 502, Drink},   {503, 504, Paper},
    {505, 505, Blade},   {506, 506, Paper},   {507, 508, Click},   {509, 509, Fanfare},
    {510, 510, Chime},   {511, 511, Rising},  {512, 512, Chime},   {513, 513, Success},
    {514, 514, Fanfare},
};

Notes ExtraSound(int number) {
  // Gives 0.85 to 1.15 in seven steps, so neighbours within a range differ: 37 % 7 is 2, which
  // makes 0.95.
  const auto high = 0.85f + 0.05f * static_cast<float>(number % 7);
  for (const auto& [first, last, make] : kExtra) {
    if (number >= first && number <= last) return make(high);
  }
  // A number outside all ranges still gets a sound.
  return Click(high);
}

// A slow tune over a low string. It wanders, but comes back to its first phrase.
Notes Tune(int track) {
  std::mt19937 random(static_cast<unsigned>(track) + 7);  // its numbers are the same everywhere
  const auto pick = [&](int count) {
    // A plain remainder, because the standard distributions may give other results with another
    // library.
    return static_cast<int>(random() % static_cast<unsigned>(count));
  };
  constexpr int kPhrases = 8, kBeats = 8;
  const bool is_war = track == 38 || track == 81 || track == 91;
  const float beat = is_war ? 0.5f : 0.62f + 0.04f * static_cast<float>(track % 4);
  // Shifts the tune by -3 to 3 half tones; track 1 gives 5 % 7 - 3 = 2.
  const float key = std::pow(2.f, static_cast<float>(track * 5 % 7 - 3) / 12);
  const Voice lead = track % 3 == 1 ? Flute : track % 3 == 2 ? Bell : Pluck;
  std::vector<std::pair<int, int>> phrase;  // beat, step
  Notes notes;
  for (int p = 0; p < kPhrases; ++p) {
    const float start = static_cast<float>(p * kBeats) * beat;
    // Phrases 2 and 6 keep the melody of the phrase before them, but over root 0 instead of 2; the
    // others get a new one.
    if (p % 4 != 2 || phrase.empty()) {
      int step = 8 + pick(4);
      phrase.clear();
      for (int b = 0; b < kBeats - 1; b += 1 + pick(2)) {
        phrase.push_back({b, step});
        // Moves by two steps at most and stays within 5..15, which is 220 to 880 Hz before the key
        // is applied.
        step = std::clamp(step + pick(5) - 2, 5, 15);
      }
    }
    for (const auto& [at, step] : phrase) {
      notes.push_back({lead, start + static_cast<float>(at) * beat, beat * 2.4f, Tone(step) * key,
                       lead == Bell ? 0.16f : 0.26f});
    }
    const int root = p % 4 == 3 ? 3 : p % 2 == 1 ? 2 : 0;
    for (int b = 0; b < kBeats; b += 2) {
      const float at = start + static_cast<float>(b) * beat;
      // The bass changes every two beats between the root and three steps above it.
      notes.push_back({Pluck, at, beat * 3, Tone(root + (b % 4 == 2 ? 3 : 0)) * key, 0.28f});
      if (is_war) notes.push_back({Drum, at, 0.4f, 75, 0.5f});
    }
    notes.push_back({Flute, start, beat * kBeats, Tone(root + 5) * key, 0.07f});
  }
  return notes;
}

}  // namespace

void MakeSounds(World& world) {
  struct Sound {
    std::string bundle, name;
    Notes notes;
    float echo;
    std::string file = {};
  };
  std::vector<Sound> sounds;
  const auto add = [&](const std::string& bundle, const std::string& name, Notes notes,
                       float echo = 0) {
    sounds.push_back({bundle, name, std::move(notes), echo});
  };
  for (const int track : {0, 1, 2, 3, 4, 5, 6, 7, 8, 11, 37, 38, 43, 55, 81, 91, 143}) {
    add("sound@bgm", Format("z{0:D3}", track), Tune(track), 0.6f);
  }
  for (const auto& [first, last] : {std::pair{1, 217}, {501, 514}}) {
    for (int i = first; i <= last; ++i)
      add("sound@extra", Format("e{0:D3}001001", i), ExtraSound(i));
  }
  for (const VH_SOUND_DATA& row : SoundRows()) {
    const auto high = 0.9f + 0.06f * static_cast<float>(row.mSoundID % 5);
    add(row.mBundleName, row.mAssetName,
        row.mSoundID == 30  ? Voices(1.4f)
        : row.mSoundID < 30 ? Swing(high)
                            : Steps(high));
  }
  for (const int model : MonsterModels()) {
    const std::string bundle = Format("monster@m_{0:D3}", model);
    const auto high = 0.7f + 0.1f * static_cast<float>(model % 8);
    add(bundle, Format("m{0:D3}001006", model), Strike(high));
    add(bundle, Format("m{0:D3}001009", model), Voices(high * 1.3f));
    add(bundle, Format("m{0:D3}001013", model), Voices(high * 0.8f));
  }
  for (int model = 1; model <= kNumNPCModels; ++model) {
    add(Format("npc@n_{0:D3}", model), Format("n{0:D3}001002", model),
        Chime(0.6f + 0.05f * static_cast<float>(model)));
  }
  // Each task writes only the file of its own entry, and the list no longer grows, so no lock is
  // needed here.
  InParallel(static_cast<int>(sounds.size()), [&](int i) {
    Sound& sound = sounds[i];
    sound.file = PlayNotes(sound.notes, sound.echo);
  });
  for (Sound& sound : sounds)
    world.Put(sound.bundle, AssetType::Sound, sound.name, std::move(sound.file));
}
