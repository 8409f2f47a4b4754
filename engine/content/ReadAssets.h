#pragma once

#include <memory>
#include <string_view>

#include "engine/base/Value.h"
#include "engine/world/Audio.h"
#include "engine/world/AudioSource.h"
#include "engine/world/Material.h"

namespace engine {

// From the bytes of an asset to the object that the engine uses. They throw std::runtime_error for
// bytes that hold no such thing.

// An Ogg Vorbis or WAV file; it stays packed, only its length is read.
std::shared_ptr<AudioClip> ReadSound(std::string_view bytes);

// {"positions": [x,y,z, …], "normals": […], "uvs": [u,v, …], "indices": […]}
std::shared_ptr<Mesh> ReadMesh(const Value& mesh);

// {"kind": "lit", "color": "#FFFFFF", "transparent": false}: kind is "lit", "unlit" or "outline".
// A "back" colour is optional, and so is a "texture", which the caller finds.
std::shared_ptr<Material> ReadMaterial(const Value& material);

// {"groups": ["SFX"]}
std::shared_ptr<AudioMixer> ReadMixer(const Value& mixer);

}  // namespace engine
