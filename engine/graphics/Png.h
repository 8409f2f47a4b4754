#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "engine/graphics/Texture.h"

namespace engine {

// The picture in the bytes of a PNG file; null if they hold none.
std::shared_ptr<Texture> ReadPng(std::string_view bytes);

// The same, but only its size is read at once. The owner keeps the bytes while they are needed.
std::shared_ptr<Texture> OpenPng(std::string_view bytes, std::shared_ptr<const void> owner);

// The bytes of a PNG file; the same picture always gives the same ones.
std::string PackPng(const Texture& picture);

// Returns what went wrong, empty when all went well.
std::string WritePng(const std::string& path, const Texture& picture);

}  // namespace engine
