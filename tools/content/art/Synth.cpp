/*
 * Turns notes into an Ogg Vorbis file in memory. PlayNotes makes a buffer long enough for the last
 * note and the echo, lets Add mix each note into it, adds the echo, lowers the whole if it is too
 * loud and hands it to Encode. Voices with partials are sums of fading sine waves, while Hiss is
 * filtered noise. Seed and stream number are fixed, so that equal notes give equal bytes.
 */
#include "tools/content/art/Synth.h"

#include <vorbis/vorbisenc.h>

#include <algorithm>
#include <cmath>
#include <complex>
#include <cstdint>
#include <stdexcept>

namespace {

constexpr int kRate = 22050;
constexpr float kTurn = 6.2831853f;

struct Partial {
  float pitch, volume, fading;  // of the note's pitch; how fast it dies away
};

void Add(std::vector<float>& sound, const Note& note) {
  // Indexed by Voice, so the rows must keep the order of the enum.
  static const std::vector<Partial> kPartials[] = {
      {{1, 1, 5}, {2, 0.5f, 8}, {3, 0.25f, 12}, {4, 0.12f, 16}},  // Pluck
      {{1, 0.7f, 3}, {2.76f, 0.5f, 5}, {5.4f, 0.25f, 9}},         // Bell
      {{1, 0.8f, 0.4f}, {2, 0.18f, 0.6f}, {3, 0.06f, 1}},         // Flute
      {{1, 1.2f, 9}, {1.5f, 0.4f, 16}},                           // Drum
      {},                                                         // Hiss
  };
  const int first = static_cast<int>(note.at * kRate),
            count = static_cast<int>(note.length * kRate);
  const float attack = note.voice == Voice::Flute ? 0.12f : 0.004f;
  const auto envelope = [&](float time) {
    const float left = note.length - time;
    // Starts and ends at 0, so that a note doesn't click; the fall takes at least 0.02 s even
    // where the attack is shorter.
    return std::min({time / attack, left / std::max(attack, 0.02f), 1.f});
  };
  for (const Partial& partial : kPartials[static_cast<int>(note.voice)]) {
    // A pointer that turns and shrinks; how fast it turns is settled every few samples.
    std::complex<float> wave = partial.volume * note.volume, turn;
    for (int i = 0; i < count; ++i) {
      const float time = static_cast<float>(i) / kRate;
      if (i % 64 == 0) {
        const float pitch =
            note.pitch * partial.pitch * (1 + (note.glide - 1) * time / note.length);
        // Its length is the fading of one sample, which makes exp(-fading) over a second. Only the
        // speed changes here, never the wave itself, so a glide has no breaks.
        turn = std::polar(std::exp(-partial.fading / kRate), kTurn * pitch / kRate);
      }
      wave *= turn;
      sound[static_cast<std::size_t>(first + i)] += wave.imag() * envelope(time);
    }
  }
  if (note.voice != Voice::Hiss) return;
  std::uint32_t random = 12345;
  float low = 0, band = 0;
  for (int i = 0; i < count; ++i) {
    const float time = static_cast<float>(i) / kRate, part = time / note.length;
    random = random * 1664525 + 1013904223;
    const float noise = static_cast<float>(random >> 8) / (1 << 23) - 1;
    // The cap is reached at about 4200 Hz; higher pitches sound no higher.
    const float width = std::min(1.2f, kTurn * note.pitch * (1 + (note.glide - 1) * part) / kRate);
    // The filter needs this order: `low` takes the old `band`, then `band` takes the new `low`.
    low += width * band;
    band += width * (noise - low - 0.6f * band);
    sound[static_cast<std::size_t>(first + i)] +=
        band * envelope(time) * std::exp(-part * 4) * note.volume;
  }
}

std::string Encode(const std::vector<float>& sound) {
  std::string file;
  vorbis_info info;
  vorbis_info_init(&info);
  if (vorbis_encode_init_vbr(&info, 1, kRate, 0.1f) != 0)
    throw std::runtime_error("the sound encoder can't be set up");
  vorbis_comment comment;
  vorbis_comment_init(&comment);
  vorbis_dsp_state state;
  vorbis_analysis_init(&state, &info);
  vorbis_block block;
  vorbis_block_init(&state, &block);
  ogg_stream_state stream;
  ogg_stream_init(&stream, 1);

  ogg_page page;
  const auto write = [&](auto next) {
    while (next(&stream, &page) != 0) {
      file.append(reinterpret_cast<char*>(page.header), static_cast<std::size_t>(page.header_len));
      file.append(reinterpret_cast<char*>(page.body), static_cast<std::size_t>(page.body_len));
    }
  };
  ogg_packet heads[3], packet;
  vorbis_analysis_headerout(&state, &comment, &heads[0], &heads[1], &heads[2]);
  for (ogg_packet& head : heads) ogg_stream_packetin(&stream, &head);
  // Vorbis wants the sound to begin on a fresh page after its three heads, so the page is forced
  // out though it isn't full.
  write(ogg_stream_flush);

  constexpr std::size_t kAtOnce = 4096;
  for (std::size_t at = 0;; at += kAtOnce) {
    const std::size_t count = at < sound.size() ? std::min(kAtOnce, sound.size() - at) : 0;
    if (count > 0) {
      float* const buffer = vorbis_analysis_buffer(&state, static_cast<int>(count))[0];
      std::copy_n(sound.begin() + static_cast<std::ptrdiff_t>(at), count, buffer);
    }
    vorbis_analysis_wrote(&state, static_cast<int>(count));  // 0 ends the stream
    while (vorbis_analysis_blockout(&state, &block) == 1) {
      vorbis_analysis(&block, nullptr);
      vorbis_bitrate_addblock(&block);
      while (vorbis_bitrate_flushpacket(&state, &packet) != 0) {
        ogg_stream_packetin(&stream, &packet);
        write(ogg_stream_pageout);
      }
    }
    // Leaves only after the end was announced and the last blocks were fetched; otherwise the
    // sound would lose its tail.
    if (count == 0) break;
  }
  write(ogg_stream_flush);

  // The block goes before the state it belongs to, and the info last, as the state refers to it.
  ogg_stream_clear(&stream);
  vorbis_block_clear(&block);
  vorbis_dsp_clear(&state);
  vorbis_comment_clear(&comment);
  vorbis_info_clear(&info);
  return file;
}

}  // namespace

std::string PlayNotes(const std::vector<Note>& notes, float echo) {
  float end = 0;
  for (const Note& note : notes) end = std::max(end, note.at + note.length);
  // The extra sample makes up for rounding and leaves one sample even for an empty list.
  std::vector<float> sound(static_cast<std::size_t>((end + echo * 2) * kRate) + 1);
  for (const Note& note : notes) Add(sound, note);
  for (const float seconds : {0.23f, 0.37f}) {
    const auto delay = static_cast<std::size_t>(seconds * kRate);
    // Reads samples that already hold an echo, so it returns ever weaker: an `echo` of 0.6 gives
    // 0.24, then about 0.058.
    for (std::size_t i = delay; i < sound.size(); ++i) sound[i] += sound[i - delay] * echo * 0.4f;
  }
  // Starting at 0.9 leaves quiet sounds as they are; a peak of 1.8 halves everything.
  float loudest = 0.9f;
  for (const float sample : sound) loudest = std::max(loudest, std::fabs(sample));
  for (float& sample : sound) sample *= 0.9f / loudest;
  return Encode(sound);
}
