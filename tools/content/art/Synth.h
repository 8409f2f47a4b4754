#pragma once

#include <string>
#include <vector>

// Sounds made of notes.
enum class Voice {
  Pluck,  // a string
  Bell,
  Flute,
  Drum,  // its pitch falls
  Hiss,  // noise around the pitch
};

struct Note {
  Voice voice;
  float at, length;  // seconds
  float pitch;       // Hz
  float volume = 0.5f;
  float glide = 1;  // by what the pitch is multiplied until the end
};

// An Ogg Vorbis file; the same notes always give the same bytes. `echo` is how much of the sound
// comes back from the walls, 0..1.
std::string PlayNotes(const std::vector<Note>& notes, float echo = 0);
